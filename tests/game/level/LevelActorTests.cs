/*
 * Builds small scenes from inline XML, takes actors out of them and checks what an event or a
 * direct call does to them. Depot.Teams starts a match around the objects with the wanted number
 * of bots, while the boss test uses a ScriptStage that spawns and sends by object name. Where time
 * matters, Until plays the match on until a condition holds, and its result is compared in
 * seconds.
 */
namespace Game.Tests;

/// The small actors that a level brings.
public sealed class LevelActorTests
{
    static readonly ActorEvent activate = new(EActorEvent.Activate);

    [Fact]
    public void An_action_wakes_the_weather_which_then_flashes_by_itself()
    {
        using var match = Depot.Teams("""
            <Object name="Order"><LevelAction command="Activate" TargetType="specific" TargetActors="@/Sky" /></Object>
            <Object name="Sky">
              <Weather>
                <thunderInfo enable="true" intensity="1" minCoolTime="2" maxCoolTime="3" />
                <rainInfo enable="true" Object="@Rain" />
              </Weather>
              <Object name="Rain" active="false" />
            </Object>
            <Object name="Scaffold"><DevDestroy /></Object>
            """, bots: 0);
        var weather = Scene.First<Weather>()!;
        // Rain begins inactive, so Find must miss it here and find it after the event. Scaffold
        // carries DevDestroy and must be gone even for FindAny.
        Assert.True(Scene.Find("Rain") == null && Scene.FindAny("Scaffold") == null);

        Scene.First<LevelAction>()!.OnActorEvent(activate);
        Assert.NotNull(Scene.Find("Rain"));
        // The first flash must fall between the two cool times, 2 and 3 s, with .1 s to spare for
        // the last step.
        Assert.InRange(match.Until(() => weather.bThunderOccur), 2, 3.1f);
        // This wait begins where the last one ended, so it measures the flash alone.
        Assert.Equal(1, match.Until(() => !weather.bThunderOccur), .05f);
        Assert.Empty(match.Problems);
    }

    [Fact]
    public void A_respite_heals_the_player_and_his_mates_but_wakes_no_dead()
    {
        using var match = Depot.Teams("""<Object name="Rest"><Respite /></Object>""", bots: 5);
        var me = (CharacterHuman)GameRegistry.Current!.MyCharacter!;
        var squad = me.teamInfo!.actorPlayers.ConvertAll(actor => (CharacterHuman)actor);
        Assert.True(squad.Count > 2);
        // The last of the squad gets no health and so counts as dead; the others are hurt, which
        // lets one event show both outcomes.
        foreach (var one in squad) one.SetCurrentHealth(one == squad[^1] ? 0 : 5);

        Scene.First<Respite>()!.OnActorEvent(activate);
        Assert.All(squad, one => Assert.Equal(one == squad[^1] ? 0 : one.CurrentStatus!.MaxHealth, one.fHealth_s));
    }

    [Fact]
    public void The_boss_waits_walks_and_uses_a_skill_when_he_is_told_to()
    {
        using var stage = new ScriptStage($"""
            <Object name="Boss" use="Script/Wave" at="0 0 25" turn="0 180 0" monster="{ScriptStage.Anvil}" />
            <Object name="Wait"><LevelAction command="Wait" WaitTime="1" /></Object>
            <Object name="Move" at="4 0 25"><LevelAction command="Move" MovePath="@/Boss; @" /></Object>
            <Object name="Claw">
              <LevelAction command="Skill"><SkillCommands><Order skillName="Claw" /></SkillCommands></LevelAction>
            </Object>
            """);
        var boss = stage.Spawn("Boss")[0];
        stage.Send("Wait");
        // Had he not paused at all, Until would end at once, near 0; a result near 1 shows both
        // the pause and its end.
        Assert.Equal(1, stage.Match.Until(() => !boss.Controller!.Pause), .1f);
        stage.Send("Move");
        // He starts at x = 0 and the path ends where Move lies, at x = 4, so 3.8 means that he has
        // all but arrived.
        stage.Match.Until(() => boss.position.X > 3.8f, 4);
        stage.Send("Claw");
        stage.Match.Until(() => boss.Animator!.State(0).Is("Claw"), 2);
    }

    /// <summary>
    /// Counts the alarms that reach it. The scene's XML names it like any other component.
    /// </summary>
    sealed class AlarmEar : GameActor
    {
        public int Heard;

        /// <summary>
        /// Subscribing here, at the actor's start, is what is tried: if the battle's set-up emptied
        /// the listeners afterwards, Heard would stay 0.
        /// </summary>
        public override void StartActor() => ActorEventListener.RegisterListener(EActorEvent.Alarm, this);
        public override void OnActorEvent(ActorEvent? news) => Heard += news!.eEventID == EActorEvent.Alarm ? 1 : 0;
    }

    [Fact]
    public void What_a_levels_actor_subscribes_to_at_its_start_outlasts_the_set_up_of_the_battle()
    {
        using var match = Depot.Teams("""<Object name="Ear"><AlarmEar /></Object>""", bots: 0);
        ActorEventListener.OnActorEvent(EActorEvent.Alarm);
        Assert.Equal(1, Scene.First<AlarmEar>()!.Heard);
    }

    [Fact]
    public void A_start_moves_through_its_later_places_which_belong_to_no_team()
    {
        using var match = Depot.Teams("""
            <Object name="First"><PlayerStart iActorID="20" TeamID="0" Order="9" subInfo="@/Second; @/Third" /></Object>
            <Object name="Second" at="1 0 0"><PlayerStart iActorID="21" TeamID="0" thisIsChildInformation="true" /></Object>
            <Object name="Third" at="2 0 0"><PlayerStart iActorID="22" TeamID="0" thisIsChildInformation="true" /></Object>
            """, bots: 0);
        var start = match.Battle.teamInfos[0].playerStarts[^1];
        // Six are First and five others. Second and Third are marked as child information; had
        // they been counted as starts, there would be eight.
        Assert.Equal((6, "First"), (match.Battle.teamInfos[0].playerStarts.Count, start.Object.Name));
        // The first call moves the start to Second at x = 1, the next to Third at x = 2; the last
        // finds no further place and leaves it there.
        foreach (float x in (float[])[1, 2, 2])
        {
            start.SetChildInfomation();
            Assert.Equal(x, start.Object.Position.X);
        }
    }

    [Fact]
    public void The_closest_way_point_is_one_that_the_team_may_use()
    {
        using var match = Depot.Teams("""
            <Object name="Red" tag="WayPoint" at="1 0 0"><WayPoint TeamID="0" /></Object>
            <Object name="Anybody" tag="WayPoint" at="5 0 0"><WayPoint /></Object>
            """, bots: 0);
        // Seen from the origin Red is nearer, 1 m against 5 m. Team 1 may not use it and gets
        // Anybody, while -1, for no team, still gets Red.
        Assert.Equal(["Red", "Red", "Anybody"],
            Array.ConvertAll([-1, 0, 1], team => match.Battle.currentLevelInfo!.FindClosestWayPoint(default, team)!.Object.Name));
    }
}
