/*
 * Claims quest rewards through MissionCore on a pop-up stage, with a scripted web that can hold
 * back its answers. The tests look at three traces: what the callback was told, which queries went
 * out and in which order, and which pop-ups are left. A last test refreshes the quest list and
 * reads the lobby's mark.
 */
namespace Game.Tests;

/// Rewards of quests, claimed in the lobby.
public sealed class QuestClaimTests : IDisposable
{
    readonly PopUpStage stage = new(Client.Content);
    readonly ScriptedWeb web = new();

    static User User => GameRegistry.Current!.User;

    /// <summary>
    /// MissionCore is added to a scene object for each test, as the claims below go through its
    /// static methods.
    /// </summary>
    public QuestClaimTests() => new SceneObject("MissionCore").Add<MissionCore>();

    public void Dispose() => stage.Dispose();

    // A claim, then what it may have changed: the family's quests, items, characters and the account, or the mail.
    [Theory]
    [InlineData(eMissionManager.Mission, 1003, "46 44 5 3 2", "MatchMaking SingleGetWnd")]
    [InlineData(eMissionManager.EventMission, 103, "324 322 35", "MatchMaking")]
    [InlineData(eMissionManager.GunMission, 101, "333 5 3 2 35", "MatchMaking")]
    public void A_reward_is_claimed_once_and_what_it_changes_is_fetched(eMissionManager family, int quest, string protocols, string left)
    {
        web.On("u1=46&", ScriptedWeb.Rows("""{"vitemcode":"TK05201","vgive_count":5}"""));
        stage.Ui.PopUpClick(EPopUpMenu.POP_MatchMaking);        // whatever the player has open
        // Answers are held back while the claim is made twice, so the second call comes when the
        // first is still under way. Without this the first might be over, and nothing would be
        // tested.
        web.Holds = true;
        int told = 0;
        // A success adds 1 and a failure 100. The expected 1 therefore means exactly one success
        // and no failure; the second call is dropped without a word.
        for (int i = 0; i < 2; i++) MissionCore.Reward(family, quest, ok => told += ok ? 1 : 100);
        stage.Frames(3);
        web.Release();
        stage.Frames(60);
        Assert.Equal((1, protocols, left),
            (told, string.Join(' ', web.Queries.ConvertAll(query => query.Split('&')[0][3..])), stage.Stack));
        // The flag must be down again at the end, or the family could not be claimed from any
        // more.
        Assert.False(MissionCore.Get(family).isRewarding);
    }

    [Theory]
    [InlineData(eMissionManager.Mission, "46", "Message")]
    [InlineData(eMissionManager.EventMission, "324", "")]
    [InlineData(eMissionManager.GunMission, "333", "Message")]
    public void A_refusal_changes_nothing(eMissionManager family, string protocol, string left)
    {
        web.On($"u1={protocol}&", ScriptedWeb.Refusal(-100));
        // Starts as null, so that a callback which never came is told apart from one that said
        // false.
        bool? told = null;
        MissionCore.Reward(family, 1003, ok => told = ok);
        stage.Frames(20);
        // One query means that nothing was fetched after the refusal. Two of the families leave a
        // message open; the event's does not.
        Assert.Equal((false, left, 1), (told, stage.Stack, web.Queries.Count));
    }

    [Fact]
    public void The_lobby_marks_what_waits_to_be_claimed()
    {
        var mark = stage.Lobby.objNewMissionMark = new("mark");
        // Ready to claim, already claimed, and not yet reached. The first lights the mark, so the
        // second also shows that it goes out again.
        foreach (var (state, waits) in ((string, bool)[])[("\"clear_f\":\"Y\"", true),
            ("\"clear_f\":\"Y\",\"end_f\":\"Y\"", false), ("\"clear_f\":\"N\"", false)])
        {
            web.On("u1=44&", ScriptedWeb.Rows($$"""{"mission_no":1003,"clear_count":20,{{state}}}"""));
            // Refresh gives a routine, which the manager has to run; the five frames below let the
            // answer come in.
            MissionCore.Get(eMissionManager.Mission).Run(MissionCore.Get(eMissionManager.Mission).Refresh(true, null));
            stage.Frames(5);
            Assert.Equal((waits, waits ? 1 : 0), (mark.Active, User.missioncount));
        }
    }
}
