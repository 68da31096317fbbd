/*
 * Checks the ranking, the results and the actor events on a bare session, without a level. Add
 * puts players into the battle room of the session's registry, which the static functions of Util
 * read and sort. The listeners are static as well, so the session is disposed of after each test.
 */
namespace Game.Tests;

public sealed class StandingTests : IDisposable
{
    readonly Session session = new();

    sealed class Ear(Action<ActorEvent> hear) : iActorEventHandleInterface
    {
        public void OnActorEvent(ActorEvent actorEvent) => hear(actorEvent);
    }

    /// <summary>
    /// Only a soldier has kills, deaths and assists; for any other character the numbers given are
    /// ignored.
    /// </summary>
    Player Add(string name, bool soldier, short kills = 0, short deaths = 0, short assists = 0, bool left = false)
    {
        var player = new Player(new()) { NickName = name };
        var body = new SceneObject(name, null);
        player.GameCharacter = soldier ? body.Add<CharacterHuman>() : body.Add<GameCharacter>();
        player.GameCharacter.IsEscaped = left;
        if (player.GameCharacter is CharacterHuman human) (human.kill, human.death, human.assist) = (kills, deaths, assists);
        session.Registry.BattleRoom.Players.Add(player);
        return player;
    }

    [Fact]
    public void Kills_then_deaths_then_assists_decide_and_equals_share_a_place()
    {
        var left = Add("left", true, 900, left: true);
        var second = Add("b", true, 10, 2, 5);
        var fourth = Add("c", true, 10, 3, 9);
        var first = Add("a", true, 10, 2, 5);
        var drone = Add("drone", false);
        Util.UpdateScore_Individual();
        // A and b are equal with 10, 2 and 5, so they share place 2 and the next gets 4. C has
        // more assists but also one death more, and deaths are compared first. The drone stands on
        // top with rank 0, and whoever has left comes last even with 900 kills.
        Assert.Equal([drone, first, second, fourth, left], session.Registry.BattleRoom.Players);
        Assert.Equal((0, 2, 2, 4, 5),
            (drone.GameResultRanking, first.GameResultRanking, second.GameResultRanking, fourth.GameResultRanking, left.GameResultRanking));
        Assert.Equal((eResult.Win, eResult.Lose), (Util.GetGameResult_FFA(second), Util.GetGameResult_FFA(fourth)));
    }

    [Theory]
    [InlineData(0, true, eResult.Win), InlineData(1, false, eResult.Lose)]
    [InlineData(2, true, eResult.Draw), InlineData(255, false, eResult.Draw)]
    public void A_team_wins_loses_or_draws(byte team, bool win, eResult result) => Assert.Equal(result, Util.GetGameResult_Team(team, win));

    [Fact]
    public void Without_a_match_all_answers_are_no()
    {
        Assert.False(Util.IsOffenceTeam() || Util.IsDefenceTeam()
            || Util.IsWinTeam(ETeam.Red) || Util.IsLoseTeam(ETeam.Blue) || Util.IsHost());
        // This listener fails the test when it is called: without a match no pause may be sent at
        // all, besides the answer being false.
        ActorEventListener.RegisterListener(EActorEvent.AI_Pause, new Ear(_ => Assert.Fail("nobody is there to pause")));
        Assert.False(Util.PauseAllAI());
    }

    [Fact]
    public void Events_reach_who_listens_in_their_order()
    {
        var heard = new List<string>();
        Ear? once = null;
        // Takes itself off the list while the event is being handed round. The next listener moves
        // up into its place and misses this event, which is why "skipped" is heard only the second
        // time.
        once = new(_ => { heard.Add("once"); ActorEventListener.UnRegisterListener(EActorEvent.Dead, once); });
        var last = new Ear(e => heard.Add("last " + e.eEventID));
        // The last one is registered twice but heard once per event.
        foreach (var ear in (Ear[])[once, new(_ => heard.Add("skipped")), last, last])
            ActorEventListener.RegisterListener(EActorEvent.Dead, ear);
        ActorEventListener.OnActorEvent(EActorEvent.Dead);
        // Nobody listens for Alarm, so nothing may be added to the list.
        ActorEventListener.OnActorEvent(EActorEvent.Alarm);
        Assert.Equal(["once", "last Dead"], heard);
        ActorEventListener.OnActorEvent(EActorEvent.Dead);
        Assert.Equal(["once", "last Dead", "skipped", "last Dead"], heard);
    }

    public void Dispose() => session.Dispose();
}
