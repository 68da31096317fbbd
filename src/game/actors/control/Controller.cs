using System.Numerics;

namespace Game;

// Drives one character at a time: for the player, for the computer, or for a player on another client.
public class Controller : Component, iActorEventHandleInterface
{
    public GameCharacter? controlledCharacter;
    public bool bExitSkillOccur;                // a skill of its character has just ended
    [Stored] public SceneObject? headObjectTr;  // where its character is aimed at
    public bool bObjectRotateInBot;             // a skill turns the body itself
    public bool bIdle;
    public Vector3 fowardDirOrigin;             // where its character faced at the start

    public bool Pause { get; set; }             // those who honour it test it themselves
    public bool MoveStartByNavi { get; set; }
    public bool StartMoveByPath { get; set; }

    public bool IsMaster() => controlledCharacter != null && controlledCharacter.IsMaster();
    public bool IsAIControlled() => this is AIController;

    protected override void Started()
    {
        MoveStartByNavi = StartMoveByPath = false;
        Run(RestOneFrame());
        OnStart();
    }

    // So that its character has started before it is told anything.
    Steps RestOneFrame()
    {
        Enabled = false;
        try { yield return Wait.Frame; }
        finally { Enabled = true; }
    }

    protected override void Tick() => OnUpdate(Clock.Delta);

    public virtual void OnStart()
    {
        if (controlledCharacter != null) fowardDirOrigin = controlledCharacter.forward;
    }

    public virtual void OnUpdate(float timeDelta)
    {
        if (controlledCharacter == null) Enabled = false;
    }

    // Does not switch on a controller that has let a character go: whoever hands it another does that.
    public virtual void Possess(GameCharacter? target)
    {
        if (controlledCharacter != null) UnPossess();
        controlledCharacter = target;
        if (target != null) target.Controller = this;
    }

    // The character keeps its reference until it takes another controller.
    public virtual void UnPossess()
    {
        controlledCharacter = null;
        Enabled = false;
    }

    // What its character tells it.
    public virtual void OnActorEvent(ActorEvent acEvent) { }
    public virtual void OnCharacterAttacked(GameActor? attacker, DamageInstance? dmgInstance) { }
    public virtual void OnCharacterDead() { }
    public virtual void OnResurrect() { }
    public virtual void OnArrived() { }
    public virtual void OnCustomAnimEvent(string eventName) { }
    public virtual void SkillStateInfo(SkillStartInformation info) { }

    // What skills ask of it.
    public virtual GameActor? GetTargetEnemy() => null;
    public virtual Vector3 MakeDestination(string skillname) => Vector3.Zero;
    public virtual List<Vector3>? MakeSpawnPathTo() => null;
    public virtual List<Vector3>? MakePathTo(Vector3 destination) =>
        [controlledCharacter == null ? Vector3.Zero : controlledCharacter.position, destination];

    public virtual void MoveTo(Vector3 targetPosition) { }
    public virtual void MoveViaPath(List<Vector3> pathPoints) { }
    public virtual void MoveViaPath(List<Vector3> pathPoints, MoveByMakePath makePath) { }
    public virtual void CheckMovePath() { }
    public virtual void SetCharacterHeadPosition() { }

    // A character that is carried leaves its carrier.
    public virtual void GetOff() { }
}
