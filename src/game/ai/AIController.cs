namespace Game;

public enum EReferenceMoveStateType { Ambush = 0, OneMove = 1, MultyMove = 2, StepMove = 3, GuardMove = 4 }

// Drives a character of the computer's: finds it a target and lets it use its skills.
// It thinks only on the client that is master of the character; elsewhere it replays what that one relays.
public partial class AIController : NetController
{
    [Stored] public bool diableHealing;                 // team heals pass this character over
    public GameTrigger? connectTrigger;                 // ends with the character
    public GameCharacter? summonCalledCharacter;
    public float tempUseValueBySpawner;                 // what it means is up to the kind of controller
    public bool bCarried;
    public SceneObject? carryTr;
    float waitsUntil;

    // For code that runs only while a character is possessed.
    protected GameCharacter Body => controlledCharacter!;

    public override void Possess(GameCharacter? target)
    {
        base.Possess(target);
        if (target == null) return;
        target.bAIControlled = true;
        ActorEventListener.RegisterListener(EActorEvent.Attacked, this);
        ActorEventListener.RegisterListener(EActorEvent.HealthChanged, this);
    }

    [Handler]
    public void SpawnCompleted()
    {
        if (controlledCharacter == null) return;
        Body.InitSkill();
        Run(ScanInitialTime());
        AISkillStart();
    }

    public override void OnUpdate(float timeDelta)
    {
        base.OnUpdate(timeDelta);
        if (controlledCharacter == null) return;
        if (targetEnemy != null && targetEnemy.IsDead()) targetEnemy = null;
        CheckMovePath();
    }

    public override void OnActorEvent(ActorEvent acEvent)
    {
        if (controlledCharacter == null) return;
        switch (acEvent.eEventID)
        {
            case EActorEvent.Attacked: HelpAlly(acEvent.senderActor, acEvent.instigator); break;
            case EActorEvent.AIWayPointGroup: TakeRoutes(acEvent.actorVar1 as AIWayPointGroup, acEvent.actorVar2 as AIWayPointGroup); break;
            case EActorEvent.AI_Pause: Pause = true; break;
            case EActorEvent.AI_Resume when bCutsceneMoveOccured: bAIPauseResumeByArrived = true; break;
            case EActorEvent.AI_Resume: Pause = false; break;
            case EActorEvent.SkillControl: SkillControlEvent(acEvent.intVar1, acEvent.intVar2); break;
        }
    }

    public override void OnCharacterDead()
    {
        if (controlledCharacter == null) return;
        if (MoveStartByNavi) Body.StopMove();
        StopAll();
        bChangeTargetEnemyByAttacked = false;       // its timer has just been stopped
        if (connectTrigger != null) connectTrigger.EndTrigger();
        if (!Body.bPlayerRagdollEnable) UnableCollider();
    }

    public void UnableCollider()
    {
        foreach (var box in Body.Object.AllInChildren<BoxCollider>()) box.Enabled = false;
        if (Body.naviAgent != null) Body.naviAgent.Enabled = false;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        controlledCharacter = null;
    }

    [Handler] public void AIPause(bool flag) => Pause = flag;

    public void AIPauseDurationTime(float durationTime, bool targetLost)
    {
        Pause = true;
        if (targetLost) (Body.bTargetLost, targetEnemy) = (true, null);
        After(durationTime, ComeRound);
    }

    protected void ComeRound() => Pause = Body.bTargetLost = false;

    // Of several waits the one that ends last counts.
    public void AIWait(float time)
    {
        if (isinSkillstate) Skills.ForceSkillEnd();
        bool isWaiting = Clock.Now < waitsUntil;
        waitsUntil = MathF.Max(waitsUntil, Clock.Now + time);
        if (!isWaiting) Run(WaitProc());
    }

    // It stands, and then goes on from there, whatever moves it.
    Steps WaitProc()
    {
        Body.StopMove();
        bool wasOnPath = StartMoveByPath;
        (StartMoveByPath, Pause) = (false, true);
        if (moveByMakePath != null) moveByMakePath.bPause = true;
        float since = Clock.Now;
        while (Clock.Now < waitsUntil) yield return Wait.Frame;
        startTime += Clock.Now - since;
        if (moveByMakePath != null) moveByMakePath.bPause = false;
        if (Body.IsMoving() && Body.naviAgent != null) Body.naviAgent.Resume();
        (StartMoveByPath, Pause) = (wasOnPath, false);
    }

    // A carrier dies with the last of those it carries.
    [Handler]
    public void CarryCheck()
    {
        if (Body.bCarryParent) Run(CarryingCheck());
    }

    Steps CarryingCheck()
    {
        const float Deadly = 100_000;
        while (!Body.IsDead() && CarriesAnybody()) yield return Wait.Seconds(1);
        if (Body.IsDead()) yield break;
        Body.ModifyHealth(-Deadly);
        Body._ProcessDead(null);
    }

    bool CarriesAnybody()
    {
        foreach (var rider in Body.carryChar)
            if (rider != null) return true;
        return false;
    }

    [Handler]
    public void ShakeCameraByEvent(float force, float shakeTime)
    {
        if (GameCamera.Current != null) GameCamera.Current.StartShakeCamera(force, shakeTime);
    }
}
