/*
 * Plays matches without a battle scene and checks how quests and event missions count, pay and
 * reset on the server. Play asks for a game id, lets time pass, feeds kills to MissionCore and
 * uploads the result; Claim then asks for a reward and waits for the answer. Both end by awaiting
 * open answers, so the tests can compare Me's mission data and gold straight afterwards.
 */
using System.IO;
using Game;
using Game.Tests;

namespace WholeClient.Tests;

/// What a player does counts on the real servers, and is paid there.
public class QuestProgressTests : ClientOnServers
{
    /// <summary>
    /// Less 6000, the match type gives the game mode: 6003 is mode 3.
    /// </summary>
    const int FreeForAll = 6003, ThreeMatches = 1001, TwentyKills = 1003;

    public QuestProgressTests()
    {
        LogIn();
        Registry.SetGameMode(FreeForAll - 6000);
        var bundle = new AssetBundleContainer("MS_UI");
        Core.Presenter.Get<ResourceManager>()!.BundleManager.RegistBundle("MS_UI", bundle);
        // The bundle must be registered and filled before GlobalUI can be created from it.
        bundle.Fill(Bundle.FromFolder("MS_UI", Path.Combine(Client.Content, "ModelShareds/MS_UI")));
        Scene.Create(bundle.Get<SceneObject>("GlobalUI")!);
    }

    static st_MissionData Quest(int number) => Me.missiondata.Find(quest => quest.mission_Key == number)!;

    // Kills wait in the engine until the match is uploaded.
    void Play(int kills)
    {
        // The game id is taken before the five minutes pass, so the match has a length by the time
        // it is uploaded.
        Assert.True(Ask(done => Calls.GetGameID(Me.USN, FreeForAll, done)));
        Pass(TimeSpan.FromMinutes(5));
        for (int i = 0; i < kills; i++)
            MissionCore.InputData(new Quest_CheckValueData(ENewCondition.KillCount, 1, FreeForAll, (eMissionLayer)(-9)));
        Seen(MatchOutcome.Won, kills);
        Assert.True(Ask(done =>
            Data.SaveGamePlay(new() { usn = Me.USN, game_type_index = FreeForAll, clear_rate = 1, kills = kills }, done)));
        AwaitAnswers();
    }

    bool Claim(int quest)
    {
        // Null means no answer yet, which keeps a refusal, false, apart from waiting.
        bool? told = null;
        MissionCore.Reward(eMissionManager.Mission, quest, ok => told = ok);
        client.Until(() => told != null);
        AwaitAnswers();
        return told!.Value;
    }

    [Fact]
    public void Matches_lead_to_rewards_and_those_to_more()
    {
        Play(kills: 12);
        Assert.Equal((1, 12, false), (Quest(ThreeMatches).clear_count, Quest(TwentyKills).clear_count, Quest(TwentyKills).clear_f));
        Play(kills: 12);
        Play(kills: 0);
        Have();     // none of what the matches have paid
        AwaitAnswers();
        // Kills stop at the goal: 12 + 12 + 0 makes 24, but the count stays at 20. Matches without
        // kills still count toward the three.
        Assert.Equal((3, 20, true), (Quest(ThreeMatches).clear_count, Quest(TwentyKills).clear_count, Quest(TwentyKills).clear_f));
        int claimable = Me.missioncount;
        Assert.True(claimable >= 2);

        Assert.True(Claim(ThreeMatches));
        Assert.Equal((3000, claimable - 1), (Me.GOLD, Me.missioncount));
        // A second claim is refused and the gold stays at 3000.
        Assert.False(Claim(ThreeMatches));
        Assert.Equal(3000, Me.GOLD);
        Assert.Equal(1, Quest(99).clear_count);        // asks for daily quests that are over

        Pass(TimeSpan.FromDays(1));
        Assert.True(Ask((WebProtocols.OnProtocolComplete done) => MissionCore.Get(eMissionManager.Mission).Refresh(false, ok => done(ok))));
        // The next day clears both the progress and the claimed flag, so the same quests count
        // again from zero.
        Assert.Equal((0, 0, false), (Quest(ThreeMatches).clear_count, Quest(99).clear_count, Quest(ThreeMatches).end_f));
        Play(kills: 3);
        Assert.Equal((1, 3), (Quest(ThreeMatches).clear_count, Quest(TwentyKills).clear_count));
    }

    [Fact]
    public void An_event_counts_beside_the_quests_and_pays_by_mail()
    {
        Pass(TimeSpan.FromDays(4));     // Saturday
        Restart();
        LogIn();
        Registry.SetGameMode(FreeForAll - 6000);
        // Ten matches without a kill are enough, as this mission counts matches played.
        for (int i = 0; i < 10; i++) Play(kills: 0);
        var mission = Me.eventMissiondata.Find(data => data.mission_Key == 101)!;
        Assert.Equal((10, true), (mission.clear_count, mission.clear_f));
        Assert.True(Me.evtMissionCnt > 0);
    }
}
