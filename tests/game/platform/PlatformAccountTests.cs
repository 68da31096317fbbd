/*
 * Checks platform log-ins, the account text, the start of the services and the games service, with
 * small fakes in place of the networks. Each test gets a started client, and callbacks write their
 * outcome as text into answers, so both the wording and the number of calls can be compared.
 * Network plays the social service and GamesService the games service; a test sets their fields
 * before it triggers the plugin that talks to them. The plugins find their fakes through static
 * Service properties.
 */
using static Game.eLoginType;

namespace Game.Tests;

public sealed class PlatformAccountTests : IDisposable
{
    readonly Client client = new();
    readonly Network network = new();
    readonly List<string> answers = [];

    PluginManager Hub => Core.Presenter.Get<PluginManager>()!;
    static User User => GameRegistry.Current!.User;

    public PlatformAccountTests()
    {
        client.Start();
        FacebookPlugin.Service = network;
    }

    public void Dispose() => client.Dispose();

    /// <summary>
    /// Returns the newest answer, so the callback has to run before Request_PlatformLogin returns.
    /// A later callback would make this throw on an empty list or hand back the answer of an
    /// earlier log in. Trimming turns a success without a message into "4 True".
    /// </summary>
    string LogIn(eLoginType type)
    {
        Hub.Request_PlatformLogin(type, (from, ok, message) => answers.Add($"{(int)from} {ok} {message}".Trim()));
        return answers[^1];
    }

    /// <summary>
    /// The last two types cannot be logged in to through this request, but the caller still hears a
    /// refusal that names the type's number instead of waiting for nothing.
    /// </summary>
    [Theory]
    [InlineData(TYPE_GOOGLE, "4 True")]
    [InlineData(TYPE_GAMECENTER, "7 False can't use gamecenter.")]
    [InlineData(TYPE_GUEST, "6 False Invalid login type: 6")]
    [InlineData(TYPE_LOGOUT, "-1 False Invalid login type: -1")]
    public void Every_way_to_log_in_gets_an_answer(eLoginType type, string answer) => Assert.Equal(answer, LogIn(type));

    [Fact]
    public void A_guest_has_an_account_text_of_his_own_even_after_its_file_was_emptied()
    {
        // An empty file must not lead to an empty account: the text comes from the device's
        // InstallationId, and the login type turns from guest to TYPE_DEVICE.
        Files.Write("GuestAccountInfo", "", Files.Utf16);
        Hub.SetAccountInfo(TYPE_GUEST);
        string account = User.Account;
        Assert.Equal((Device.Current.InstallationId, TYPE_DEVICE, 5), (account, User.LoginType, PluginUtils.GetPlatformCode()));
        Hub.SetAccountInfo(TYPE_LINE);
        Assert.Equal(account, User.Account);
    }

    [Fact]
    public void The_social_network_brings_profile_and_friends_and_refusals_are_told()
    {
        network.Refusal = "no line";
        Assert.Contains("no line", LogIn(TYPE_FACEBOOK));
        (network.Refusal, network.Cancels) = ("", true);
        // A cancelled log in comes with neither an error nor a result, so it has to be recognised
        // by the empty answer alone.
        Assert.StartsWith("1 False", LogIn(TYPE_FACEBOOK));
        network.Cancels = false;
        // There is no last name and the second friend has no name. Both must come out as empty
        // text rather than break the reading.
        network.Profile =
            """{"first_name":"Ada","picture":{"data":{"url":"https://face"}},"friends":{"data":[{"id":"7","name":"Bo"},{"id":"8"}]}}""";
        Assert.Equal("1 True", LogIn(TYPE_FACEBOOK));
        Assert.Equal(("42", "Ada", "", "https://face"),
            (Hub.Info_FacebookAccount!.ID, Hub.Info_FacebookAccount.First_Name,
                Hub.Info_FacebookAccount.Last_Name, Hub.Info_FacebookAccount.Pic_URL));
        Assert.Equal(["7 Bo", "8 "], Hub.FacebookFriends.ConvertAll(friend => $"{friend.id} {friend.name}"));

        // The emptied profile works as a probe: two friends still listed means it was not read
        // again. After the log out it is read, and the friends are gone.
        network.Profile = "{}";
        Assert.Equal("1 True", LogIn(TYPE_FACEBOOK));       // he is in already: nothing is asked again
        Assert.Equal(2, Hub.FacebookFriends.Count);
        Hub.PlatformLogout(TYPE_FACEBOOK);
        Assert.Null(Hub.Info_FacebookAccount);
        Assert.Equal("1 True", LogIn(TYPE_FACEBOOK));
        Assert.Empty(Hub.FacebookFriends);
    }

    [Theory]
    [InlineData(true, TYPE_FACEBOOK, "True ")]
    [InlineData(false, TYPE_FACEBOOK, "False TYPE_FACEBOOKinitialize failed.\nFacebook Initialize Time Out")]
    [InlineData(true, TYPE_LINE, "False TYPE_LINEinitialize failed.\nSDK type error")]
    public void The_start_hears_once_whether_all_services_are_ready(bool ready, eLoginType second, string told)
    {
        // With Starts false the service still calls onComplete but stays uninitialized, so the
        // initializer has to run into its time limit. Twenty frames of half a second leave it ten
        // seconds for that.
        network.Starts = ready;
        var start = new SceneObject("start").Add<SDK_Initializer>();
        start.Run(start.Start_SDK_Initializer([TYPE_GOOGLE, second], (ok, message) => answers.Add($"{ok} {message}")));
        client.Frames(20, .5f);
        // Two services are started, yet exactly one answer is expected, either for both together
        // or with the failure. "True " keeps its blank because this text is not trimmed.
        Assert.Equal([told], answers);
    }

    sealed class Network : ISocialService
    {
        public string Refusal = "", Profile = "{}";
        public bool Starts = true, Cancels;

        public bool Initialized { get; private set; }
        public bool LoggedIn { get; private set; }
        public string AppId => "app";
        public string UserId => "42";
        public string Token => "secret";

        public void Initialize(Action onComplete, Action<bool> onHide)
        {
            Initialized = Starts;
            onComplete();
        }

        public void Activate() { }
        public void LogOut() => LoggedIn = false;
        public void Graph(string path, ISocialService.Answer onComplete) => onComplete("", Profile);
        public void Invite(string message, string title, ISocialService.Answer onComplete) => onComplete("", "");

        /// <summary>
        /// Refusal gives an error text, Cancels an empty error with an empty result, and success an
        /// empty error with a result. LoggedIn follows the same two switches.
        /// </summary>
        public void LogIn(string[] permissions, ISocialService.Answer onComplete)
        {
            LoggedIn = Refusal == "" && !Cancels;
            onComplete(Refusal, Cancels ? "" : "{}");
        }
    }

    [Fact]
    public void A_games_service_answers_each_log_in_once_and_adds_to_an_achievement()
    {
        var (service, manager) = (new GamesService(), new SceneObject("Games").Add<iOSGameCenterManager>());
        iOSGameCenterManager.Service = service;
        foreach (bool lets in (bool[])[false, true])
        {
            service.IsAuthenticated = lets;
            manager.InitAndLogin((_, ok, message) => answers.Add($"{ok} {message}".Trim()));
        }
        // The same manager logs in twice. Were a handler of the first round to answer again in the
        // second, the list would hold more than two entries.
        Assert.Equal(["False 2: cancelled", "True"], answers);
        Assert.Equal("G:7", manager.AccountInfo!.ID);
        manager.UpdateAchievement("first", 15);
        // Submit overwrites the stored value, so the manager itself has to add: 10 held plus 15
        // gives 25.
        Assert.Equal(25, service.Progress["first"]);
    }

    sealed class GamesService : IGameCenter
    {
        public readonly Dictionary<string, float> Progress = new() { ["first"] = 10 };

        public event Action<IGameCenter.Answer>? AuthFinished, AchievementsLoaded;

        public bool IsAuthenticated { get; set; }
        public string Id => "G:7";
        public string Alias => "Falcon";
        public string DisplayName => "Falcon 7";
        public IReadOnlyDictionary<string, float> Achievements => Progress;

        /// <summary>
        /// Both events are raised before this returns, so a listener must have subscribed
        /// beforehand. The log in is reported ahead of the achievements.
        /// </summary>
        public void Initialize()
        {
            AuthFinished?.Invoke(IsAuthenticated ? new(true) : new(false, 2, "cancelled"));
            AchievementsLoaded?.Invoke(new(IsAuthenticated));
        }

        public void Submit(string achievement, float progress) => Progress[achievement] = progress;
        public void ShowAchievements() { }
        public void ShowLeaderboards(string id) { }
        public void ResetAchievements() => Progress.Clear();
        public void ShowMessage(string title, string text) { }
    }

    [Fact]
    public void Without_a_log_in_the_wait_for_a_token_ends_after_five_seconds()
    {
        var plugin = Core.Presenter.Get<GooglePlayPlugin>()!;
        plugin.Run(plugin.GetAccountToken((ok, token) => answers.Add($"{ok} {token}".Trim())));
        client.Frames(240);
        // The wait must outlast the first 240 frames and end within the next 30, with one refusal
        // and an empty token.
        Assert.Empty(answers);
        client.Frames(30);
        Assert.Equal(["False"], answers);
    }
}
