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
            if (news.senderActor is GameTrigger trigger) Heard.Add((trigger.Object.Name, Clock.Now));
        }
    }

    public const int Raider = 5, Anvil = 8;

    public readonly LocalMatch Match;

    public CharacterHuman Me => Match.Me;
    public CutSceneControl Director => CutSceneControl.instance!;
    public List<(string Sender, float Time)> Heard => Scene.First<ScriptEar>()!.Heard;
    public List<string> Fired => Heard.ConvertAll(heard => heard.Sender);

    public ScriptStage(string script)
    {
        string director = script.Contains("Script/Director") ? "" : """<Object name="Director" use="Script/Director" />""";
        Match = LocalMatch.OfTheLevel("Stage", 1, ("Levels/Stage.xml", $"""
            <Object name="Stage">
              <Object name="Engine" use="Match/GameEngineDev" mode="Training_Mode" />
              <Object name="LevelInfo" tag="LevelInfo"><LevelInfo /></Object>
              <Object name="Floor" layer="Floor"><BoxCollider size="30 1 40" centre="0 -0.5 12" /></Object>
              <Object name="Plan">
                <LevelPlan /><PlanPart team="0" />
                <Object name="A" use="Plan/Low" to="B"><Object name="Arrow" use="Plan/Arrow" /></Object>
                <Object name="B" use="Plan/Low" at="0 0 7"><Object name="Arrow" use="Plan/Arrow" /></Object>
                <Object name="Start" use="Plan/Start" at="0 0 -2" to="A" />
              </Object>
              <Object name="Ear"><ScriptEar /></Object>
              <Object name="Operator" use="Script/Dialog" />
              {director}
              {script}
            </Object>
            """));
        Match.Until(() => Me.bFirstMoveArrived && !Me.bLockInput);
    }

    public static T Get<T>(string name) where T : class => Scene.FindAny(name)!.Get<T>()!;

    public void Send(string name, EActorEvent what = EActorEvent.Activate, int number = 0) =>
        Get<GameActor>(name).OnActorEvent(new(what) { intVar1 = number });

    /// Its actors stand still and do nothing.
    public GameCharacter[] Spawn(string spawner)
    {
        Send(spawner);
        Match.Frames(3);
        var wave = Get<ActorSpawner>(spawner).spawnedList.ConvertAll(actor => (GameCharacter)actor);
        wave.ForEach(monster => monster.skillManager.AllSkillEnable(false));
        return [.. wave];
    }

    public void Kill(GameCharacter victim) => victim.OnAttacked(victim == Me ? null : Me, new() { fDamageAmount = 1e6f }, false);

    public void RunAhead()
    {
        Match.Hold(Key.W);
        Match.Until(() => Me.waypointCurrent == Get<WayPoint>("B") && !Me.IsMoving());
    }

    public void Dispose()
    {
        string[] problems = [.. Match.Problems];
        Match.Dispose();
        Assert.Empty(problems);
    }
}
