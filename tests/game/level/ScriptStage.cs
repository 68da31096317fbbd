/*
 * Builds a small training level from XML, with the test's own script inserted, and starts a
 * LocalMatch in it. The constructor returns only when the player has reached his first point and
 * accepts input, so a test can act at once. Send hands events straight to named actors, Spawn and
 * Play build on it, and ScriptEar records which triggers fired and when. Dispose ends the match
 * and fails the test if problems were reported.
 */
namespace Game.Tests;

/// A training on a bare floor with a script written in place. The player stands at "A"; "B" lies 7 m ahead.
/// "@/Ear" is a receiver that only listens; "@/Operator" is a dialog.
public sealed class ScriptStage : IDisposable
{
    public sealed class ScriptEar : GameActor
    {
        public readonly List<(string Sender, float Time)> Heard = [];

        public override void OnActorEvent(ActorEvent news)
        {
            // Events whose sender is not a trigger are dropped, so an order that a test sends by
            // hand does not count as heard.
            if (news.senderActor is GameTrigger trigger) Heard.Add((trigger.Object.Name, Clock.Now));
        }
    }

    public const int Raider = 5, Anvil = 8;

    public readonly LocalMatch Match;

    public CharacterHuman Me => Match.Me;
    public CutSceneControl Director => CutSceneControl.instance!;
    public List<(string Sender, float Time)> Heard => Scene.First<ScriptEar>()!.Heard;
    public List<string> Fired => Heard.ConvertAll(heard => heard.Sender);

    const string Soldier = """
        <Soldier CharacterItemCode="CZ00001" Level="1">
          <_DevUserInventory><Rifle iInvenFactoryIndex="501" /><Launcher iInvenFactoryIndex="3401" /></_DevUserInventory>
        </Soldier>
        """;

    const string Squad = $"""
        <GameEngineDev SimulatedUser="@" />
        <OnlineUserDev><DevPlayers>{Soldier}{Soldier}{Soldier}</DevPlayers></OnlineUserDev>
        """;

    const string SquadPoints = """
        <Object name="Left" use="Plan/Low" at="-4 0 0" to="LeftAhead" /><Object name="LeftAhead" use="Plan/Low" at="-4 0 7" />
        <Object name="Right" use="Plan/Low" at="4 0 0" to="RightAhead" /><Object name="RightAhead" use="Plan/Low" at="4 0 7" />
        <Object name="MateStart" use="Plan/Start" at="-4 0 -2" to="Left"><PlayerStart SlotType="Mercenary1" /></Object>
        <Object name="FriendStart" use="Plan/Start" at="4 0 -2" to="Right"><PlayerStart SlotType="Mercenary2" /></Object>
        """;

    public CharacterHuman Mate => CutSceneControl.GetMercenary(UserSlotType.Mercenary1, false)!;
    /// <summary>
    /// Found by slot type, so it depends on the constructor giving the third soldier the slot
    /// Friend.
    /// </summary>
    public CharacterHuman Friend => CutSceneControl.GetMercenary(UserSlotType.Friend, false)!;

    /// With a squad a mercenary stands at "Left" and a friend at "Right"; "LeftAhead" and "RightAhead" lie beside "B".
    public ScriptStage(string script, bool withSquad = false)
    {
        // A plain text search: a script that names Script/Director anywhere must bring its own
        // director, because the default one is then left out.
        string director = script.Contains("Script/Director") ? "" : """<Object name="Director" use="Script/Director" />""";
        Match = LocalMatch.OfTheLevel("Stage", 1, ("Levels/Stage.xml", $"""
            <Object name="Stage">
              <Object name="Engine" use="Match/GameEngineDev" mode="Training_Mode">{(withSquad ? Squad : "")}</Object>
              <Object name="LevelInfo" tag="LevelInfo"><LevelInfo /></Object>
              <Object name="Floor" layer="Floor"><BoxCollider size="30 1 40" centre="0 -0.5 12" /></Object>
              <Object name="Plan">
                <LevelPlan /><PlanPart team="0" />
                <Object name="A" use="Plan/Low" to="B"><Object name="Arrow" use="Plan/Arrow" /></Object>
                <Object name="B" use="Plan/Low" at="0 0 7"><Object name="Arrow" use="Plan/Arrow" /></Object>
                <Object name="Start" use="Plan/Start" at="0 0 -2" to="A" />
                {(withSquad ? SquadPoints : "")}
              </Object>
              <Object name="Ear"><ScriptEar /></Object>
              <Object name="Operator" use="Script/Dialog" />
              {director}
              {script}
            </Object>
            """));
        Match.Until(() => Me.bFirstMoveArrived && !Me.bLockInput);
        if (withSquad) Match.Soldiers[2].userSlotType = UserSlotType.Friend;       // only the lobby hires a real one
    }

    /// With one cut scene, which `Play` begins: so many frames of those events.
    public static ScriptStage WithScene(int frames, string events, string objects = "", bool withSquad = false) => new($"""
        <Object name="Director" use="Script/Director" scenes="@Scene">
          <Object name="Scene" use="Script/CutScene" length="{frames}">{events}</Object>
        </Object>
        {objects}
        """, withSquad);

    public void Play(int scene = 0) => Send("Director", EActorEvent.CutScenePlay, scene);
    /// <summary>
    /// Needs a scene that has already begun, because currentSequence is read on each poll.
    /// </summary>
    public void UntilFrame(int frame) => Match.Until(() => Director.currentSequence!.sequence.Frame >= frame);
    public void UntilTheEnd() => Match.Until(() => !Director.IsCutscenePlaying());

    public static T Get<T>(string name) where T : class => Scene.FindAny(name)!.Get<T>()!;

    /// <summary>
    /// Calls the actor's handler directly, so whatever that does at once has happened when Send
    /// returns.
    /// </summary>
    public void Send(string name, EActorEvent what = EActorEvent.Activate, int number = 0) =>
        Get<GameActor>(name).OnActorEvent(new(what) { intVar1 = number });

    /// Its actors stand still and do nothing.
    public GameCharacter[] Spawn(string spawner)
    {
        Send(spawner);
        Match.Frames(3);
        // A copy of the list, so later changes at the spawner do not alter the result. An actor
        // that is no GameCharacter makes the cast throw.
        var wave = Get<ActorSpawner>(spawner).spawnedList.ConvertAll(actor => (GameCharacter)actor);
        wave.ForEach(monster => monster.skillManager.AllSkillEnable(false));
        return [.. wave];
    }

    /// <summary>
    /// When the player is the victim no attacker is passed, as he would otherwise be his own.
    /// </summary>
    public void Kill(GameCharacter victim) => victim.OnAttacked(victim == Me ? null : Me, new() { fDamageAmount = 1e6f }, false);

    public void RunAhead()
    {
        Match.Hold(Key.W);
        // Waits both for B as his way point and for the end of the movement, so a test that goes
        // on from here finds him at rest.
        Match.Until(() => Me.waypointCurrent == Get<WayPoint>("B") && !Me.IsMoving());
    }

    public void Dispose()
    {
        // The problems are copied before the match is disposed and asserted after it, so a failure
        // still leaves the match closed.
        string[] problems = [.. Match.Problems];
        Match.Dispose();
        Assert.Empty(problems);
    }
}
