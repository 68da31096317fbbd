using System.Numerics;

namespace Game;

// A soldier: my player, another client's player, a bot, or a mercenary. He runs from way point to way point and takes cover there;
// beside that he does one action at a time. This file holds his life as an actor, the others one area each.
[Order(Order.Actors, Order.PoseFix)]
public sealed partial class CharacterHuman : GameCharacter
{
    const int LockRunOn = 100, LockRunOff = 101;    // arguments of the event ActionControl
    const float BlastMuffle = 3.6f;

    float staggersUntil;

    static readonly bool reset = Statics.OnReset(() =>
        (LastKiller, LastVictim, ShotmodeState, WeaponTypeState) = (null, null, default, default));

    public UserSlotType userSlotType { get; set; }
    public UserSlotType backUpuserSlotType;         // his own seat, while the computer plays for him
    public int playerSeatIndex;
    public bool bEnd;                               // frozen by death or a cut scene
    public GunSkillManager gunSkillManager;
    public PlayerRagdoll? playerRagdollComp;
    public readonly Harm Harm = new();              // to a person

    bool IsMine => GamePlayerStatus == ePlayerStatus.Mine;
    public bool Staggers => Clock.Now < staggersUntil;
    public bool IsInSkill => skillManager.IsInSkillState;

    static bool HasFineGraphics => Core.Singleton.Get<Option>() is { GraphicQuality: > eGraphicQuality.NormalLow };

    public override bool IsDead() => base.IsDead() || IsEscaped;
    public override bool IsFriendActor() => userSlotType == UserSlotType.Friend;
    public override GameActor? GetSkillTarget() => IsMine ? null : base.GetSkillTarget();

    public override void AwakeActor()
    {
        base.AwakeActor();
        if (naviAgent != null) naviAgent.TurnsBody = false;
        defaultViewLimit.CopyFrom(rViewRotationLimit);
        rootTr = GetBoneTransform("Root");
        userSlotType = UserSlotType.DisableSlot;
        bAvoidDeadState = humanComp = true;
        CreateVirtualWayPoint();
        gunSkillManager = new GunSkillManager(this);
        bStartFirstMove = bGodMode = true;
        HoldInput(InputHold.Run);
        HoldView(InputHold.Run);
        BindRagdoll();
        SetShowTargetWaypoint(false);
    }

    void BindRagdoll()
    {
        playerRagdollComp = Object.Get<PlayerRagdoll>();
        if (playerRagdollComp == null) return;
        playerRagdollComp.InitialPlayerRagdoll(this);
        bPlayerRagdollEnable = Util.IsPVPModePlay() && HasFineGraphics;
    }

    public override void StartActor()
    {
        base.StartActor();
        FindAnimLayers();
        if (IsMine) StartAsMyPlayer();
        originAimOffsetAdj = AimOffsetAdj;
        backupRotationSpeed = fRotationSpeed;       // before the first run, which changes it
        bEnd = false;
        if (Util.GetCurrBattleInfo() is var battle && battle != null)
        {
            bConflictBetweenCharacter = battle.conflictBetweenCharacter;
            SetObstacleAvoidance(bConflictBetweenCharacter ? MediumAvoidance : 0);
        }
        if (Controller is not MercenaryAIController mercenary) return;
        adjustFireFrom = 0;                         // he shoots from the muzzle, not from a camera
        mercenary.SendFirstMoveEvent();
    }

    void StartAsMyPlayer()
    {
        (LastKiller, LastVictim) = (null, null);
        NoteMyWeapon();
        SetBlend("WinPoseType", Chance.Game.Range(0, 100) % 2 == 0 ? 1 : 0);
    }

    public override void OnActorDestroy()
    {
        base.OnActorDestroy();
        virtualWayPoint.Object.Destroy();           // the lobby keeps the body and drops the soldier
    }

    protected override void Deactivated()
    {
        base.Deactivated();
        HoldBreath();
    }

    public override void ActorTick(float timeDelta, float timeCurrent)
    {
        base.ActorTick(timeDelta, timeCurrent);
        BlendUpperBody(timeDelta);
        NoteStandOff();
        if (!bEnd) UpdateAction(timeDelta);
        if (IsDecidedHere && Util.IsDemolitionModePlay()) CheckBombInReach();
        if (!IsMine) UpdateTargetUI();
        else if (!SpectatingHelper.IsSpectating) UpdateMyUI();
    }

    protected override void PhysicsStep()
    {
        if (IsMine) StepRecoil();
        PlaceMapMarks();
    }

    protected override void LateTick()
    {
        UpdateViewOffset();
        TurnFigure();
        gunSkillManager.LateUpdate();
        if (!IsMine && eActionState != EActionState.Fire && Util.IsMultiPlay()) SetFlag("Fire", false);
        UpdateHpUI();
    }

    public override void OnAttacked(GameActor? attacker, DamageInstance? dmgInstance, bool bNetWork)
    {
        if (bGodMode) return;
        if (bPlayerRagdollEnable && playerRagdollComp != null) playerRagdollComp.dmgInstance = dmgInstance;
        base.OnAttacked(attacker, dmgInstance, bNetWork);
        if (!IsInSkill) Flinch();
        if (eActionState != EActionState.Fire) LeaveWhereHeIsHit();
        if (IsMine && dmgInstance != null) FeelHit(attacker, dmgInstance.eDamageType);
    }

    // Before whoever controls him hears of the hit: he is not to go on as if nothing were.
    protected override void AfterHit(GameActor? attacker, DamageInstance hit)
    {
        if (IsPlayedByPerson) Harm.Note(hit);
        NoteFightWith(attacker);
        if (!IsDead() && hit.eDamageType is EDamageType.Grenade or EDamageType.Rocket or EDamageType.ObjectExplosion) Stagger(hit);
        base.AfterHit(attacker, hit);
    }

    void Flinch()
    {
        const float Jerked = .24f, Seconds = .04f;      // the share of a jerk after which the next hit shows, too
        ClearFlags("Cover", "AfterDamage");
        SetFlag("Damage", true);
        // The player's own aim is not shaken more often than that.
        if (!IsMine && Animator != null && Animator.State(iDamageAnimLayerIndex) is var now && now.Time > Jerked && (now.Is("Hit") || now.Is("HitAgain")))
            Animator.Go("HitAgain", iDamageAnimLayerIndex, Seconds);
    }

    // Not from the last breath of a blast, nor from each pulse of a fire.
    void Stagger(DamageInstance blast)
    {
        const float LeastShare = .15f, Seconds = .8f;
        if (Status is not { } full || blast.fDamageAmount < full.MaxHealth * LeastShare) return;
        staggersUntil = Clock.Now + Seconds;
        SetTrigger("Stagger");
    }

    /// He loses his footing for a moment, since he sees nothing.
    public void Reel() => SetTrigger("Stagger");

    // By a blast that he lives through. He lies there until somebody has him get up.
    public void ThrowDown(Vector3 blast)
    {
        if (!bPlayerRagdollEnable || playerRagdollComp == null)
        {
            Reel();
            return;
        }
        StopAnimatorTransition(ikDisable: true);
        playerRagdollComp.ThrowDown(blast);
    }

    void FeelHit(GameActor? attacker, EDamageType type)
    {
        if (attacker is GameCharacter character && GameUI.instance != null) GameUI.instance.ShowDamagedEffect(character, type);
        if (type > EDamageType.Radiant && currentCamera != null) currentCamera.SetLowPassFilter(BlastMuffle);
    }

    public override void OnActorEvent(ActorEvent eventfromactor)
    {
        switch (eventfromactor.eEventID)
        {
            case EActorEvent.GameStart:
                if (userSlotType != UserSlotType.DisableSlot) EnterMatch();
                break;
            case EActorEvent.MoveTo:
                if (eventfromactor.actorVar1 is WayPoint goal) MoveByForce(goal);
                break;
            case EActorEvent.ActionControl:
                if (eventfromactor.intVar1 is LockRunOn or LockRunOff) bDisableKeyInputInMoving = eventfromactor.intVar1 == LockRunOn;
                break;
            case EActorEvent.CoverNodeWarp:
                if ((bAIControlled ? eventfromactor.actorVar2 : eventfromactor.actorVar1) is WayPoint place) WarpToWaypoint(place);
                break;
            default:
                base.OnActorEvent(eventfromactor);
                break;
        }
    }

    public override void AddGunSkills(WeaponInven[] weaponInven)
    {
        if (IsAIPlayerActor()) return;
        foreach (var weapon in weaponInven)
        {
            var record = GameFactory.Find<ovWeaponInfo>(QZManager.GetFactoryIndexFromItemCode(weapon.itemcode));
            var skill = record == null ? null : GameFactory.Find<ovSkillInfo>(record.gunSkillInfo.skillFactoryIndex);
            if (skill != null) skillManager.AddSkill(skill, true, weapon.level, -1, -1);
        }
    }
}
