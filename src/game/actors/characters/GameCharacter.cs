namespace Game;

// A body that moves and fights. It decides nothing: its controller does.
public partial class GameCharacter : GameActor
{
    public string Nickname { get; set; } = "";
    public ePlayerStatus GamePlayerStatus { get; set; }
    public bool IsEscaped { get; set; }                 // its player has left the match
    [Stored] public eSexKind eSex;                      // picks the voice of its skills

    public Animator? Animator { get; set; }
    public CharacterCollider? physComp;
    [Stored] public AttackBox? attackBox;
    public GameCamera? currentCamera;                   // the one that follows it
    [Stored] public bool bChangeCameraSetUnable;
    public SceneObject? Marker, DeadMark;               // on the minimap

    public bool bStartFuncExcute;
    public bool humanComp;
    public bool bRadollState, bPlayerRagdollEnable;
    [Stored] public bool bBoarding;                     // it rides on another
    [Stored] public bool bCarryParent;                  // others ride on it
    [Stored] public List<GameCharacter> carryChar = [];
    public EActionState eCurrentActionState = EActionState.None;

    public virtual EActionState CurrentActionEnum => eCurrentActionState;

    public override bool IsMyPlayerActor() => GamePlayerStatus == ePlayerStatus.Mine;
    public override bool IsAIPlayerActor() => GamePlayerStatus == ePlayerStatus.AI;
    public override bool IsOpponentPlayerActor() => GamePlayerStatus == ePlayerStatus.Opponent;
    public override bool IsMercenaryPlayerActor() =>
        Controller is MercenaryAIController { aiControllerType: AIControllerType.MERCENARY_AI };
    public override bool IsMySummonedActor() => IsDrone && IsMyPlayerTeam();

    // Neither the computer's nor lent to it.
    public bool IsPlayedByPerson => !IsAIPlayerActor() && !bMercenaryAIControlled;

    public bool IsDrone => Controller is SummonDroneAIController;

    // Nothing of a drone travels but its hits, so every client flies its own copy; the server counts those of the owner's.
    public override bool IsMaster() => IsDrone || base.IsMaster();

    // Whether the other clients follow what it does here: my own character, and the computer's players on the host.
    public bool IsDecidedHere => IsMyPlayerActor() || IsAIPlayerActor() && Util.IsHost();

    // Another client decides for it. What it does here, it has been told.
    public bool IsCopy => Util.IsMultiPlay() && !IsLocalPlay && !IsDecidedHere;

    public override void AwakeActor()
    {
        base.AwakeActor();
        Animator = Object.Get<Animator>();
        if (Animator != null) Animator.RootMotion = false;
        InventoryManager = Object.Get<InventoryManager>();
        physComp = Object.Get<CharacterCollider>();
        naviAgent = Object.Get<Agent>();
        if (naviAgent != null) (naviAgent.Speed, naviAgent.Acceleration) = (fMoveSpeed_s, fAcceleration);
        bGodMode = IsEscaped = false;
        Run(LoadEffects());
        ovSkillSound = Object.GetOrAdd<SkillSound>();
    }

    public override void StartActor()
    {
        base.StartActor();
        InitRotations();
        FindViewBones();
        ChangeMoving(EMovingState.Idle);
        BindContactBoxes();
        ActorEventListener.RegisterListener(EActorEvent.AI_Pause, this);
        ActorEventListener.RegisterListener(EActorEvent.AI_Resume, this);
        InitialHitEffectShader();
        InitialImmuneEffectShader();
        if (Status != null) backupStatus.CopyFrom(Status);
        InitBackupMaterial();
        if (eActorRole is ActorRole.Monster or ActorRole.BossMonster) ShowSide();
        bStartFuncExcute = true;
    }

    void BindContactBoxes()
    {
        if (attackBox != null) attackBox.Init(this);
        foreach (var box in Object.AllInChildren<BodyCheckBox>()) box.Init(this);
    }

    public override void ActorTick(float timeDelta, float timeCurrent)
    {
        base.ActorTick(timeDelta, timeCurrent);
        if (!IsDead()) UpdateRotationAndView(timeDelta, timeCurrent);
        if (Controller == null || !Controller.Pause) skillManager.Update(timeDelta);
        OnCheckLatency(timeDelta);
        OnDeadProc();
    }

    protected override void LateTick() => UpdateHpUI();

    public override void OnActorDestroy()
    {
        base.OnActorDestroy();
        targetWaypointPrefab.Destroy();
        if (DestroyEffectPrefab != null && !DestroyEffectPrefab.Active) DestroyEffectPrefab.Destroy();
        ClearSkills();
    }

    public void EnableTraceUI(bool bFlag)
    {
        foreach (var marker in myTraceUI)
            if (marker.uiInstanced != null) marker.uiInstanced.Active = bFlag;
    }

    [Handler] public void SetCamera(GameCamera gamecamobject) => currentCamera = gamecamobject;
    [Handler] public void ReleaseCamera() => currentCamera = null;

    public void ChangeCameraSet(string strTag, float fTransitionTime, GameInput? input)
    {
        if (!bChangeCameraSetUnable && currentCamera != null) currentCamera.StartCameraTransition(strTag, fTransitionTime, input);
    }
}
