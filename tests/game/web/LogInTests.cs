/*
 * Plays whole log-ins and patch checks against scripted replies, then compares the outcome, the
 * protocol numbers asked and what the registry holds. A test first sets device, account and
 * replies, because Run starts the log-in at once and steps frames until the callback fills end.
 * Asked cuts a query such as "u1=138&u2=D" down to "138", so an expected text shows the path
 * taken. Scripts added later are found first, so a test calls Answer and then puts its own
 * exception in front.
 */
using static Game.Tests.ScriptedWeb;

namespace Game.Tests;

public class LogInTests : WebTest
{
    /// <summary>
    /// Sniper and Second share an item code and differ only in isn, so a query shows which of the
    /// two was picked.
    /// </summary>
    const string Soldier = """{"isn":10,"itemcode":"CZ00001"}""", Rifle = """{"isn":21,"itemcode":"AR00501"}""",
        Sniper = """{"isn":22,"itemcode":"AS01101"}""", Second = """{"isn":23,"itemcode":"AS01101"}""";

    /// <summary>
    /// The result stays null until the callback reports. Run waits for that, and a log-in that
    /// hangs therefore fails the comparison.
    /// </summary>
    readonly WebProc_Login login;
    (eLoginState State, bool Ok)? end;

    public LogInTests() => login = new SceneObject("login").Add<WebProc_Login>();

    void Run()
    {
        login.Run(login.ProcessLogin((state, ok) => end = (state, ok)));
        // The limit of 1000 rounds keeps a log-in that never reports from blocking the test run.
        for (int i = 0; i < 1000 && end == null; i++) client.Frames();
    }

    // The protocols of the queries, in their order.
    string Asked => string.Join(' ', web.Queries.ConvertAll(query => query.Split('&')[0][3..]));

    /// <summary>
    /// The ampersand ends the number: "u1=3" alone would also catch "u1=32&amp;". The equipment row
    /// names c_isn 10, the isn of Soldier, so the two replies fit together. Other queries succeed
    /// without rows.
    /// </summary>
    void Answer(string newAccount) => web
        .On("u1=138&", Rows(
            $$"""{"usn":"77","user_token":"secret","new_f":"{{newAccount}}","cur_datetime":"20240131120000","tx_idx":"9"}"""))
        .On("u1=3&", Rows(Soldier)).On("u1=4&", Rows(Rifle, Sniper, Second))
        .On("u1=17&", Rows("""{"c_isn":10,"helper_f":"N","slot_no":0}"""));

    [Fact]
    public void A_new_player_gets_his_equipment_and_then_all_that_is_his()
    {
        // The ampersand in the account must arrive as %26, or the server would read a further
        // parameter.
        registry.User.Account = "guest&1";
        Device.Current = new PlainDevice { Language = DeviceLanguage.Korean };
        Answer("Y");
        Run();
        Assert.Equal((eLoginState.LoginComplete, true), end);
        // With new_f "Y" the equipment is made (18, 121, nine times 32) before it is read with 17.
        Assert.Equal("138 99 142 2 3 4 5 18 121 32 32 32 32 32 32 32 32 32 17 31 4 5 47 47 47 47 47 47 47 47 54 29 44 321 322 75 75 75 35 42 114 93 116 123 50 219 301", Asked);
        Assert.Equal($"u1=138&u2=D&u3=guest%261&u4=2&u5=12&u6=kr&u7=KO&u8=5&u9=Seoul&u10={PluginManager.timeZoneOffset}", web.Queries[0]);
        Assert.Equal((77, "secret", "9"), (registry.User.USN, registry.User.AuthKey, registry.User.Tx_idx));
        // Two weapons of the same item code both stay in the inventory.
        Assert.Equal(["AR00501", "AS01101", "AS01101"], registry.User.WeaponInvenData.ConvertAll(weapon => weapon.itemcode));
        Assert.DoesNotContain(client.Problems, line => line.Contains("secret"));
    }

    /// <summary>
    /// With new_f "N" the equipment is read first. A stored ResourceIndex of 0 then leads to 18 and
    /// 121 and a second reading by 2, 3 and 17; with 1 the log-in goes straight on to 5.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void An_old_account_without_equipment_gets_it_once(int content, bool repaired)
    {
        Preferences.Set("ResourceIndex", content);
        Answer("N");
        Run();
        Assert.True(end!.Value.Ok);
        Assert.StartsWith("138 99 142 2 3 17 31 4 " + (repaired ? "18 121 2 3 17 5 47" : "5 47"), Asked);
        // Of the two weapons with code AS01101 the repair takes isn 23, the later row.
        if (repaired)
            Assert.StartsWith("u1=18&u2=0&u3=0&u4=AR00501&u5=21&u6=AS01101&u7=23&", web.Queries.Find(query => query.StartsWith("u1=18&")));
    }

    /// <summary>
    /// The number is the step expected in errLoginState; -1 marks a failure that does not stop the
    /// log-in.
    /// </summary>
    [Theory]
    [InlineData("u1=3&", 6)]
    [InlineData("u1=93&", 25)]
    [InlineData("u1=35&", -1)]          // without mail the player still gets in
    [InlineData("u1=17&", 10)]
    public void A_step_that_fails_is_named_if_it_matters(string query, int failed)
    {
        Answer("N");
        // Must follow Answer, which scripts some of the same queries: the script added last is
        // found first.
        web.On(query, Refusal(-100));
        Run();
        Assert.Equal((failed == -1 ? eLoginState.LoginComplete : eLoginState.Error, failed == -1), end);
        Assert.Equal(failed, login.errLoginState);
    }

    [Fact]
    public void An_account_about_to_be_deleted_stops_at_the_door()
    {
        web.On("u1=138&", Rows("""{"ustatus":"U","usn":77}"""));
        Run();
        Assert.Equal((eLoginState.Error, false), end);
        // Here errLoginState is -1 although the log-in ended in an error, so -1 alone does not
        // prove success. The user number is already taken over.
        Assert.Equal((-1, 77), (login.errLoginState, registry.User.USN));
        Assert.True(((BeginScene)Core.ScenePresenter!).isWaitingDropOut);
        Assert.Single(web.Queries);
    }

    /// <summary>
    /// Query 1 fetches the list and follows only for "9.0.0"; "0.0.0" and an empty version both end
    /// after 0 and 40.
    /// </summary>
    [Theory]
    [InlineData("9.0.0", "0 40 1")]
    [InlineData("0.0.0", "0 40")]
    [InlineData("", "0 40")]
    public void The_shops_list_comes_again_when_it_has_changed(string version, string asked)
    {
        web.On("u1=0&", Rows($$"""{"key_no":99,"server_url":"players","item_version_no":"{{version}}"}"""));
        var patch = new SceneObject("patch").Add<WebProc_Patch>();
        (ePatchState, bool)? told = null;
        patch.Run(patch.ProcessPatch((state, ok) => told = (state, ok)));
        client.Frames(8);
        Assert.Equal((ePatchState.PatchComplete, true), told);
        Assert.Equal(asked, Asked);
    }

    [Fact]
    public void Without_a_season_nobody_gets_in()
    {
        // The season query has no further parameters, so a script with an ampersand at its end
        // would not match it.
        web.On("u1=40", Refusal(-100));
        var patch = new SceneObject("patch").Add<WebProc_Patch>();
        (ePatchState, bool)? told = null;
        patch.Run(patch.ProcessPatch((state, ok) => told = (state, ok)));
        client.Frames(8);
        Assert.Equal((ePatchState.Error, false), told);
    }

    /// <summary>
    /// The columns are the installation's id, the text in the file, the texts the server knows, the
    /// account chosen and the queries. If both are known the written one wins (0124). If neither
    /// is, 01X3 is kept, but a text with a letter outside ASCII gives way to the installation's id.
    /// </summary>
    [Theory]
    [InlineData("0123", "0123", "", "0123", "138")]         // nothing to doubt
    [InlineData("0123", "01X3", "0123", "0123", "132 132 138")]
    [InlineData("0123", "0124", "0123 0124", "0124", "132 132 138")]
    [InlineData("0123", "01X3", "", "01X3", "132 132 138")]
    [InlineData("0123", "01\u0a33", "", "0123", "132 132 138")]
    public void A_guest_whose_account_file_is_damaged_is_found_by_what_the_server_knows(
        string installation, string written, string known, string account, string asked)
    {
        Device.Current = new PlainDevice { InstallationId = installation };
        GuestAccountData.Keep(written);
        registry.User.Account = written;
        foreach (string text in known.Split(' ')) web.On($"u1=132&u2=D&u3={text}", Rows("""{"usn":77}"""));
        // Splitting an empty text yields one empty entry, so the loop has just scripted a hit for
        // any guest. This script lies in front of it and answers without rows.
        if (known == "") web.On("u1=132&", Rows());
        Answer("N");
        Run();
        Assert.StartsWith(asked + " 99", Asked);
        // The account chosen must stand in the file too, or the next log-in would start from the
        // damaged text again.
        Assert.Equal((account, account), (registry.User.Account, GuestAccountData.LoadGuestAccountData()));
    }

    [Theory]
    [InlineData("G", eLoginType.TYPE_GOOGLE, "132 138")]            // he has an account there
    [InlineData("D", eLoginType.TYPE_DEVICE, "132 132 138")]        // only as a guest: the note of his last log-in is damaged
    [InlineData("F", eLoginType.TYPE_GOOGLE, "132 132 138")]        // nowhere: he is new
    public void Who_is_known_as_a_guest_only_does_not_get_a_new_account_elsewhere(string known, eLoginType type, string asked)
    {
        PluginManager.LastLoginType = registry.User.LoginType = eLoginType.TYPE_GOOGLE;
        registry.User.Account = "g-1";
        GuestAccountData.Keep("guest-1");
        // The general script comes first, so that the one for the known type lies in front of it.
        web.On("u1=132&", Rows()).On($"u1=132&u2={known}&", Rows("""{"usn":77}"""));
        Answer("N");
        Run();
        Assert.StartsWith(asked + " 99", Asked);
        Assert.Equal((type, type == eLoginType.TYPE_DEVICE ? "guest-1" : "g-1"), (registry.User.LoginType, registry.User.Account));
    }

    /// <summary>
    /// A refusal is not the same as an answer without rows: the log-in ends after a single 132,
    /// asks for no account and leaves the file as it was.
    /// </summary>
    [Fact]
    public void Without_an_answer_about_a_damaged_account_file_nothing_is_made_or_written()
    {
        Device.Current = new PlainDevice { InstallationId = "0123" };
        GuestAccountData.Keep("01X3");
        web.On("u1=132&", Refusal(-100));
        Run();
        Assert.Equal((eLoginState.Error, false), end);
        Assert.Equal("132", Asked);
        Assert.Equal("01X3", GuestAccountData.LoadGuestAccountData());
    }

    [Fact]
    public void A_guest_is_known_by_a_text_of_this_installation()
    {
        Device.Current = new PlainDevice { InstallationId = "0123456789abcdef" };
        Assert.False(GuestAccountData.IsFileExists());
        GuestAccountData.CreateGeustAccountData();
        Assert.Equal("0123456789abcdef", GuestAccountData.LoadGuestAccountData());
        // The id of 16 characters takes 32 bytes in the file, so the stored form is checked apart
        // from the text read back.
        Assert.Equal(32, Files.ReadBytes("GuestAccountInfo")!.Length);
    }
}
