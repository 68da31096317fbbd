/*
 * Checks the way of a web call from its parameters to the stored data: the query text, sending
 * again, error codes, waiting in line, encryption and the filling of the registry. A test scripts
 * the replies, lets Finish or calls.Run play the call, and then reads web.Queries, calls.ErrorCode
 * or the registry. Tell passes the outcome on to the test, while Nobody is for calls whose outcome
 * does not matter.
 */
using static Game.eErrorCode;
using static Game.eProtocol;
using static Game.Tests.ScriptedWeb;

namespace Game.Tests;

public class WebCallTests : WebTest
{
    /// <summary>
    /// Looked up at each use, because a static field would keep the processor of whichever test
    /// came first.
    /// </summary>
    static WebProcessor engine => Core.Presenter.Get<WebProcessor>()!;

    /// <summary>
    /// Pairs a query with the call that must produce it. The table is static, so the calls are
    /// functions that get their WebProtocols later. Where no user number is passed, the query
    /// carries 1234. In an account key "&amp;" and "=" become %26 and %3D, so "a&amp;u5=1" stays
    /// one value. An empty list still sends its parameter, as "u2=".
    /// </summary>
    public static readonly TheoryData<string, Func<WebProtocols, Steps>> Queries = new()
    {
        { "u1=1&u2=N", c => c.ResearchItem("1.2", false, Nobody) },
        { "u1=132&u2=G&u3=abc", c => c.CheckPlatformUSN(eLoginType.TYPE_KAKAO, "abc", (_, _) => { }) },
        { "u1=16&u2=5&u3=%EA%B0%80%A", c => c.SetNickName(5, "가\n", (_, _, _) => { }) },
        { "u1=87&u2=5&u3=FZ006201&u4=9876543210&u5=가a b", c => c.ChangeNickName(5, "FZ006201", 9876543210, "가a b", (_, _, _) => { }) },
        { "u1=59&u2=1234&u3=2&u4=2&u5=Y&u6=N", c => c.Setting_Alarm(2, 2, true, false, Nobody) },
        { "u1=59&u2=1234&u3=1&u4=0", c => c._Setting_Alarm(true, false, Nobody) },
        { "u1=89&u2=7", c => c.Save_VipLevel(5, 7, Nobody) },
        { "u1=55&u2=5&u3=A&u4=tok&u5=", c => c.SaveGcmToken(5, "tok", "", Nobody) },
        { "u1=60&u2=1234&u3=id&u4=G", c => c.Save_ADID("id", Nobody) },
        { "u1=92&u2=5&u3=F&u4=a%26u5%3D1", c => c.Account_Link(5, "F", "a&u5=1", (_, _, _) => { }) },
        { "u1=92&u2=1234&u3=F&u4=key&u5=G", c => c.AccountLoadForAccountLink("key", eLoginType.TYPE_FACEBOOK, Nobody) },
        { "u1=2&u2=5&u3=0", c => c.GetUserInfo(5, Nobody) },
        { "u1=124&u2=11,12,13", c => c.GetCartridgeAllUser([11, 12, 13], Nobody) },
        { "u1=124&u2=", c => c.GetCartridgeAllUser([], Nobody) },
        { "u1=88&u2=5&u3=AR00501&u4=6&u5=1&u6=2&u7=3&u8=4&u9=5&u10=0",
            c => c.Equip_Cartridge_To_Weapon(5, "AR00501", 6, 1, 2, 3, 4, 5, 0, Nobody) },
        { "u1=33&u2=5&u3=0&u4=KZ200001&u5=6&u6=1", c => c.UseItem(5, "KZ200001", 6, 1, Nobody) },
        { "u1=32&u2=5&u3=2&u4=KZ200002&u5=7&u6=KZ200001&u7=8&u8=&u9=0",
            c => c.SaveSkillEquipInfo(5, 2, "KZ200002", 7, "KZ200001", 8, "", 0, Nobody) },
        { "u1=18&u2=5&u3=1&u4=AR1&u5=2&u6=AS3&u7=4&u8=5&u9=6&u10=RA&u11=RB&u12=7&u13=8&u14=9&u15=Y",
            c => c.SaveEquipInfo(5, 1, "AR1", 2, "AS3", 4, 5, 6, "RA", "RB", 7, 8, 9, 'Y', Nobody) },
        { "u1=127&u2=1", c => c.GetPvP_RankingTop100(true, Nobody) },
        { "u1=40", c => c.GetSeasonInfo(Nobody) },
    };

    [Theory, MemberData(nameof(Queries))]
    public void A_call_sends_its_parameters_in_their_order(string query, Func<WebProtocols, Steps> call)
    {
        // Some queries take the log-in type from the registry: Save_ADID gets only an id and still
        // sends u4=G.
        registry.User.LoginType = eLoginType.TYPE_GOOGLE;
        calls.Run(call(calls));
        client.Frames(3);
        Assert.Equal([query], web.Queries);
    }

    /// <summary>
    /// The number is how often the query goes out. Any positive result is a success, so 7 counts
    /// like 1, but 0 does not. Refusals -98 and -99, an empty text, silence and a broken line lead
    /// to three attempts and then to ERR_OVER_MAX_REQUEST_COUNT. Unreadable JSON counts as an
    /// answer and is not asked again.
    /// </summary>
    [Theory]
    [InlineData("""{"result":7,"rows":[{"nick":"x"}]}""", 1, SUCCESS)]
    [InlineData("""{"result":"1"}""", 1, SUCCESS)]
    [InlineData("""{"result":0,"rows":[{"nick":"x"}]}""", 1, (eErrorCode)0)]
    [InlineData("""{"result":"no number","rows":[]}""", 1, (eErrorCode)0)]
    [InlineData("""{"result":-65535,"rows":[]}""", 1, ERR_UNKNOWN)]
    [InlineData("""{"result":-61,"rows":[]}""", 1, ERR_OVERLAP_USER_NICKNAME)]
    [InlineData("""{"result":-98,"rows":[]}""", 3, ERR_OVER_MAX_REQUEST_COUNT)]
    [InlineData("""{"result":-99,"rows":[]}""", 3, ERR_OVER_MAX_REQUEST_COUNT)]
    [InlineData("""{"rows":[]}""", 1, ERR_UNKNOWN_DATA)]
    [InlineData("[1]", 1, ERR_JSON_READ_ERROR)]
    [InlineData("""{"result":1,"rows":[{"a":1}""", 1, ERR_JSON_READ_ERROR)]
    [InlineData("", 3, ERR_OVER_MAX_REQUEST_COUNT)]
    [InlineData(Silence, 3, ERR_OVER_MAX_REQUEST_COUNT)]
    [InlineData(Broken, 3, ERR_OVER_MAX_REQUEST_COUNT)]
    public void Only_what_got_no_answer_is_sent_again(string? reply, int sends, eErrorCode code)
    {
        // The last reply of a script stays, so this one meets all the attempts.
        web.On("u1=2&", reply);
        Assert.Equal(code == SUCCESS, Finish(calls.GetUserInfo(5, Tell), 0.2f));
        Assert.Equal(sends, web.Queries.Count);
        Assert.Equal(code, calls.ErrorCode);
    }

    // The letters tell the support where it happened.
    [Theory]
    [InlineData(false, true, "(E4)")]
    [InlineData(false, false, "(E3)")]
    [InlineData(true, true, "")]
    [InlineData(true, false, "(E6)")]
    public void Who_gets_no_answer_is_asked_to_start_anew(bool ignoresIt, bool reachable, string reason)
    {
        web.On("u1=127&", Broken);
        web.On("u1=2&", Broken);
        // Held back so that the network can change between sending and failing; the reason depends
        // on its state after the query has gone out.
        web.Holds = true;
        calls.Run(ignoresIt ? calls.GetPvP_RankingTop100(true, Tell) : calls.GetUserInfo(5, Tell));
        client.Frames(2);
        Network.Reachable = reachable;
        web.Holds = false;
        web.Release();
        client.Frames(20);
        Assert.EndsWith(reason, Scene.First<Pop_OneButton>() is var box && box != null ? box.uiMessage.Text : "");
        // Needed besides the line above, since any text ends with an empty reason.
        Assert.Equal(reason == "", Scene.First<Pop_OneButton>() == null);
    }

    [Fact]
    public void An_answer_to_the_third_attempt_is_good_enough()
    {
        // The three replies are used up in turn, one for each attempt.
        web.On("u1=5&", Refusal(-99), Broken, Rows("""{"isn":8,"itemcode":"FZ000001","startdate":"20240131235959"}"""));
        Assert.True(Finish(calls.GetInvenInfo(5, Tell)));
        // KZ200002 is in no reply: the call itself puts it before the items received.
        Assert.Equal(["KZ200002", "FZ000001"], registry.User.ItemInvenData.ConvertAll(item => item.itemCode));
    }

    /// <summary>
    /// Both cases use up their attempts, so the message tells them apart: 10054 after refusals of
    /// -99, 10000 after a broken line.
    /// </summary>
    [Fact]
    public void A_server_that_cannot_save_is_not_taken_for_one_that_cannot_be_reached()
    {
        web.On("u1=5&", Refusal(-99));
        Finish(calls.GetInvenInfo(5, Tell));
        Assert.Equal(Util.GetStringLanguageTable(10054), engine.Trouble);
        web.On("u1=5&", Broken);
        Finish(calls.GetInvenInfo(5, Tell));
        Assert.Equal(Util.GetStringLanguageTable(10000), engine.Trouble);
    }

    [Fact]
    public void Without_a_network_nothing_is_sent_and_nobody_is_held_up()
    {
        Network.Reachable = false;
        Assert.False(Finish(calls.GetWeaponInfo(5, Tell)));
        Assert.Equal(ERR_CANT_USE_NETWORK, calls.ErrorCode);
        Assert.Contains("_GetWeaponInfo() - Can't use network", client.Problems);
        Assert.Empty(web.Queries);
        Network.Reachable = true;
        // The failed call must not leave the processor busy, or this one would wait for ever.
        Assert.True(Finish(calls.GetWeaponInfo(5, Tell)));
    }

    [Fact]
    public void Calls_wait_for_one_another_and_end_well_when_their_caller_goes_away()
    {
        web.Holds = true;
        web.On("u1=4&", Rows("""{"isn":8,"itemcode":"AR00501"}"""));
        var screen = new SceneObject("screen").Add<Witness>();
        // The callback belongs to the destroyed screen and must not be called, though the answer
        // still has to be stored.
        screen.Run(calls.GetWeaponInfo(5, _ => Assert.Fail("the screen has gone")));
        client.Frames(2);
        screen.Object.Destroy();
        calls.Run(calls.GetInvenInfo(5, Tell));
        client.Frames(2);
        // The second call waits while the first has no answer, so only one query has gone out.
        Assert.Single(web.Queries);
        web.Release();
        client.Frames(4);
        Assert.Equal(8, Assert.Single(registry.User.WeaponInvenData).isn);
        Assert.True(result);
    }

    [Fact]
    public void A_row_that_cannot_be_read_is_left_out_and_its_content_stays_out_of_the_log()
    {
        // The first row fails by its date, and the one with isn 0 is left out as well; only 9
        // remains, and the call still succeeds.
        web.On("u1=4&", Rows("""{"isn":8,"enddate":"secret"}""", """{"isn":9}""", """{"isn":0}"""));
        Assert.True(Finish(calls.GetWeaponInfo(5, Tell)));
        Assert.Equal(9, Assert.Single(registry.User.WeaponInvenData).isn);
        Assert.DoesNotContain(client.Problems, line => line.Contains("secret"));
    }

    [Fact]
    public void The_version_server_hands_out_the_address_and_the_key()
    {
        const string key = "0123456789abcdef0123456789ABCDEF";
        Settings.Set("VersionServer", "http://versions/");
        Settings.Set("TransportKey.4", key);
        // Comes after the settings, so that the addresses are read with the new value in place.
        ResourceManager.ServerInit();
        // An empty beginning matches any query. An encrypted one cannot be found by its number, so
        // this catches it, and the script for "u1=0&" must be added later to lie in front.
        web.On("", CryptoAES256.AES_encrypt(Rows("""{"season_no":3,"startdate":"20240131235959"}"""), key));
        web.On("u1=0&", Rows("""{"key_no":4,"server_url":"players:80","session_check_time":"300","version_no":"1.1"}"""));
        Assert.True(Finish(calls.CheckVersion(Tell)));

        Assert.Equal("u1=0&u2=1.1", web.Queries[0]);
        // Only the first query is readable; the season is asked for with the key that key_no has
        // just named.
        Assert.Equal("u1=40", CryptoAES256.AES_decrypt(web.Queries[1], key));
        Assert.Equal("http://players:80/USER/udata.aspx?", engine.LobbyServerURL);
        Assert.Equal(3, data.SeasonInfo!.season_no);
        Assert.Equal(300, Core.Presenter.Get<PluginManager>()!.GetUserTokenCheckTerm_Sec());
        // The reply has no item_version_no, so the item version is empty.
        Assert.Equal(("1.1", ""), (calls.Version, calls.ItemVersion));
    }

    [Fact]
    public void Without_its_key_nothing_goes_out_in_clear()
    {
        Settings.Set("TransportKey.4", "too short");
        web.On("u1=0&", Rows("""{"key_no":4,"server_url":"players"}"""));
        Assert.False(Finish(calls.CheckVersion(Tell)));
        // The second query is sent empty: without a usable key its text is dropped instead of
        // going out readable.
        Assert.Equal("", web.Queries[1]);
    }

    [Fact]
    public void What_no_server_keeps_is_answered_at_once_and_without_rows()
    {
        // Leaves two rows in the last reply, so that the count of 0 below proves they do not
        // linger.
        web.On("u1=4&", Rows("{}", "{}"));
        Finish(calls.GetWeaponInfo(5, Tell));
        Assert.True(Finish(calls.OnSend_Packet(PROTOCOL_GUNRECORD_INFO, new ParamList(PROTOCOL_GUNRECORD_INFO) { 5 }, false, Tell)));
        Assert.Single(web.Queries);
        Assert.Equal(0, engine.RecvInfo.result.GetIndexLength());
    }

    /// <summary>
    /// Both refusals carry a word, but only -35 passes it on; with -61 the callback gets an empty
    /// text.
    /// </summary>
    [Theory]
    [InlineData(-35, "bad")]
    [InlineData(-61, "")]
    public void A_refused_name_comes_back_with_its_reason(int code, string word)
    {
        web.On("u1=16&", Refusal(code, """{"slang":"bad"}"""));
        (bool, int, string)? told = null;
        calls.Run(calls.SetNickName(5, "x", (ok, error, slang) => told = (ok, error, slang)));
        client.Frames(3);
        Assert.Equal((false, code, word), told);
    }

    [Fact]
    public void Equipment_finds_its_slots()
    {
        web.On("u1=3&",
            Rows("""{"isn":10,"itemcode":"CZ00001"}""", """{"isn":11,"itemcode":"CY00001"}""", """{"isn":12,"itemcode":"CY00002"}"""));
        // Helpers take the place in slot_no: 11 stands in 1. Its other row, with helper_f "N" and
        // slot 3, leaves place 3 empty, and c_isn 0 leaves 2 empty. Slot 5 lies behind the five
        // lobby players and is reached by GetEquipData.
        web.On("u1=17&", Rows("""{"c_isn":10,"helper_f":"N","slot_no":0}""",
            """{"c_isn":11,"helper_f":"N","slot_no":3}""", """{"c_isn":11,"helper_f":"Y","slot_no":1}""",
            """{"c_isn":12,"helper_f":"Y","slot_no":5}""", """{"c_isn":0,"helper_f":"Y","slot_no":2}"""));
        // The characters must be there first, as the equipment rows name them only by isn.
        Finish(calls.GetCharacterInfo(5, Tell));
        Assert.True(Finish(calls.GetEquipInfo(5, Tell)));
        Assert.Equal([10, 11, 0, 0, 0], Array.ConvertAll(registry.GetLobbyPlayers(), player => player?.EquipData.c_isn ?? 0));
        Assert.Equal(12, registry.GetEquipData(5).c_isn);
    }

    [Fact]
    public void A_new_player_gets_what_he_begins_with()
    {
        web.On("u1=3&", Rows("""{"isn":10,"itemcode":"CZ00001"}""", """{"isn":11,"itemcode":"CY00001"}"""));
        web.On("u1=4&",
            Rows("""{"isn":1,"itemcode":"AR00501"}""", """{"isn":2,"itemcode":"AS01101"}""", """{"isn":3,"itemcode":"AS01101"}"""));
        Finish(calls.GetCharacterInfo(1234, Tell));
        Finish(calls.GetWeaponInfo(1234, Tell));
        // Drops the two loading queries, so that the indexes below count from the first save.
        web.Queries.Clear();
        Assert.True(Finish(calls.MakeEquipInfo(Tell)));
        Assert.Equal("u1=18&u2=1234&u3=0&u4=AR00501&u5=1&u6=AS01101&u7=2&u8=0&u9=0&u10=&u11=&u12=0&u13=0&u14=10&u15=N", web.Queries[0]);
        Assert.Equal("u1=121&u2=1234&u3=10", web.Queries[1]);
        Assert.StartsWith("u1=32&u2=1234&u3=9&u4=KZ200002&", web.Queries[10]);
        // The helper gets isn 3, the weapon that character 10 has left over, and an empty second
        // place.
        Assert.Equal("u1=18&u2=1234&u3=1&u4=AS01101&u5=3&u6=&u7=0&u8=0&u9=0&u10=&u11=&u12=0&u13=0&u14=11&u15=Y", web.Queries[11]);
        // Two saves of equipment, one 121 and nine times 32 make 12.
        Assert.Equal(12, web.Queries.Count);

        // Matches only the save for place 0; its refusal makes the whole call fail.
        web.On("u1=18&u2=1234&u3=0", Refusal(-100));
        Assert.False(Finish(calls.MakeEquipInfo(Tell)));
    }

    /// <summary>
    /// The count runs to 25. The 26th reply comes while the lobby's refresh is loading and leaves
    /// the text alone; the next one, without it, brings text 189, which has no count.
    /// </summary>
    [Fact]
    public void The_wait_overlay_counts_the_replies_of_a_log_in_unless_the_lobbys_refresh_speaks()
    {
        var boxes = Core.Presenter.Get<UI_BeforeLoadBundle>()!;
        boxes.Start_LoadWaitUI("", false);
        Assert.Equal($"{Util.GetStringLanguageTable(188)}(1/25)", After(1));
        Assert.Equal($"{Util.GetStringLanguageTable(188)}(25/25)", After(24));
        boxes.RefreshLobbyData_Loading = true;
        Assert.Equal($"{Util.GetStringLanguageTable(188)}(25/25)", After(1));
        boxes.RefreshLobbyData_Loading = false;
        Assert.Equal(Util.GetStringLanguageTable(189), After(1));

        string After(int replies)
        {
            for (int i = 0; i < replies; i++) Finish(calls.Save_VipLevel(5, 7, Tell));
            return Scene.First<LoadWait>(true)!._msgLabel.Text;
        }
    }

    /// <summary>
    /// Even a caller who accepts any answer gets a failure here, because without a network there is
    /// none.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_packet_without_a_network_fails_even_for_one_who_takes_any_answer(bool anyAnswer)
    {
        Network.Reachable = false;
        Assert.False(Finish(calls.OnSend_Packet(PROTOCOL_GUNRECORD_INFO, null, anyAnswer, Tell)));
        Assert.Equal((ERR_CANT_USE_NETWORK, 0), (calls.ErrorCode, web.Queries.Count));
    }
}
