/*
 * Brings a grenade from the pool into the hand and on to its flight. InitSkill makes the first
 * copy and turns the skill off if it gets none; EnterSkill clears the state of the last throw. The
 * create event calls SpawnGrenade, which fills instancedProj, and for a player or a relayed throw
 * BeginAiming halts the animation. UpdateSkill then aims until LetGo lets it run on to the throw
 * event, which calls Release. ExitSkill cleans up whichever step was reached.
 */
using System.Numerics;

namespace Game;

// One event of the animation puts a grenade into the hand, another lets it go. Between the two a player holds still and aims.
[Stored]
public sealed partial class ovSkillThrow : ovSkillInfo, ILoadProjectileInterface
{
    [Stored]
    public sealed class SkillEvent
    {
        public string eventName = "";
    }

    [Refer(typeof(ovProjectileInfo))] public int ProjectileIndex;
    public float ProjectileSpeed = 10;
    public DamageInfoStruct DamageInfo = new();
    public SkillEvent CreateEvent = new(), ThrowEvent = new();
    public string createBoneName = "", createBoneName_Flip = "";

    [RunTime] public ovProjectileInfo? projInfo;
    [RunTime] public Grenade? instancedProj;                // the one in the hand
    [RunTime] public Vector3 finalTargetPosition;
    readonly List<Grenade> grenades = [];                   // one that still flies or burns cannot be thrown again

    public int[] GetProjectileIndex() => [ProjectileIndex];

    public override void InitSkill(GameCharacter owner)
    {
        base.InitSkill(owner);
        projInfo = GameFactory.Find<ovProjectileInfo>(ProjectileIndex);
        if (FreeGrenade() == null) SkillEnabled = false;
    }

    /// <summary>
    /// Hands out an inactive grenade before it makes another, so the list grows only when no known
    /// one is free. It gives null when the row, its prefab or the prefab's Grenade is missing.
    /// </summary>
    Grenade? FreeGrenade()
    {
        foreach (var known in grenades)
            if (known != null && !known.Object.Active) return known;
        if (projInfo == null || projInfo.objPrefab == null || projInfo.objPrefab.Get<Grenade>() == null) return null;
        grenades.Add(HiddenCopy(projInfo.objPrefab).Get<Grenade>()!);
        return grenades[^1];
    }

    bool isInHand;

    protected override bool IsInHand => isInHand;

    public override void EnterSkill(SkillParam param)
    {
        // Set before base.EnterSkill, so IsInHand is already true while the base enters. LeaveHand
        // clears it once, at the release or on exit.
        isInHand = true;
        base.EnterSkill(param);
        (instancedProj, inputCommand, finalTargetPosition, bThrowTargeting, isAimed) = (null, EInputCommand.None, SkillTargetPosition, false, false);
        ownerCharacter.SetIKEnable(false);
        ownerCharacter.UpperAnimBlend(false, true);
        ownerCharacter.bCheckOwnerActiveOnThrow = false;
        Tell(SkillStartInformation.ScanEnemyPause);
    }

    public override void OnAnimEvent(string eventName)
    {
        base.OnAnimEvent(eventName);
        if (eventName == CreateEvent.eventName && instancedProj == null)
        {
            // Aiming begins before the grenade exists. If SpawnGrenade then fails, the next
            // UpdateSkill finds no grenade and ends the aiming, which lets the animation run
            // again.
            if (bPlayerSkill || bSyncThrowSkill) BeginAiming();
            SpawnGrenade();
            if (bPlayerSkill && !bSyncThrowSkill && instancedProj != null) Aim(instancedProj);
        }
        else if (eventName == CreateEvent.eventName && bThrowTargeting) Animate(false);     // drawn back anew, with the other arm
        // Not an else: if both events bear the same name, one call creates the grenade and throws
        // it.
        if (eventName == ThrowEvent.eventName && instancedProj != null) Release(instancedProj);
    }

    void SpawnGrenade()
    {
        var owner = ownerCharacter;
        var hand = FreeHand;
        // Without a hand bone no grenade is taken from the pool. instancedProj then stays null and
        // the throw event does nothing.
        var grenade = hand != null ? FreeGrenade() : null;
        if (hand == null || grenade == null) return;
        grenade.Object.Active = true;
        grenade.Initialize(false, null);
        grenade.OwnerActor = owner;
        grenade.SetBaseStatus(owner.Status);
        grenade.currentDamageInfo.CopyFrom(SetupDamageInfo(DamageBuffer, DamageInfo));
        if (grenade.ColliderObj != null) grenade.ColliderObj.Enabled = false;
        grenade.SetPosition(hand, hand.Position, Rotations.Look(owner.forward));
        Enlist(grenade);
        (instancedProj, owner.grenadeObj, owner.bCheckOwnerActiveOnThrow) = (grenade, grenade, true);
        isWeaponInLeft = owner.bHandFlip;
    }

    // Who turns round at a corner takes his weapon in the other hand, and the grenade in the one that is free now.
    void ChangeHands(Grenade grenade)
    {
        var (owner, hand) = (ownerCharacter, FreeHand);
        // Noted before the early return, or UpdateSkill would call this again on each frame while
        // the hand or the animator is missing.
        isWeaponInLeft = owner.bHandFlip;
        if (hand == null || owner.Animator == null) return;
        grenade.SetPosition(hand, hand.Position, grenade.rotation);
        owner.Animator.Go(owner.Animator.State(0).Hash);
        Animate(true);
    }

    bool isWeaponInLeft;

    SceneObject? FreeHand => ownerCharacter.GetBoneTransform(ownerCharacter.bHandFlip ? createBoneName_Flip : createBoneName);

    void Release(Grenade grenade)
    {
        var owner = ownerCharacter;
        grenade.Object.SetParent(null);
        if (grenade.ColliderObj != null) MakeSolid(grenade.ColliderObj);
        grenade.MaxFlyDistance = SkillMaxRange;
        grenade.SetBaseStatus(owner.Status);
        // An aimed throw starts where Aim last put vStartPos, so it keeps to the line that was
        // calculated. Others, such as a monster's or a relayed one, start from where the grenade
        // is now.
        grenade.SetInfomation(isAimed ? grenade.vStartPos : grenade.position, finalTargetPosition, (SceneObject?)null, 0, ProjectileSpeed, null);
        if (!bPlayerSkill) owner.OnCustomAnimEvent("ThrowGrenade");
        (instancedProj, owner.bCheckOwnerActiveOnThrow) = (null, false);
        LeaveHand();
    }

    // For all but the thrower.
    void MakeSolid(Collider shell)
    {
        shell.Enabled = true;
        foreach (var part in ownerCharacter.Object.AllInChildren<Collider>(hidden: false))
            if (part.Enabled) Physics.Ignore(shell, part);
    }

    public override void ExitSkill()
    {
        // Comes before PutAway, which clears instancedProj: StopAiming still needs it to wipe the
        // drawn arc.
        StopAiming();
        PutAway();
        LeaveHand();
        base.ExitSkill();
        ownerCharacter.SetIKEnable(true);
        ownerCharacter.HoldView(InputHold.Throw, false);
        Tell(SkillStartInformation.ScanEnemyResume);
    }

    void LeaveHand()
    {
        if (!isInHand) return;
        isInHand = false;
        ShowUses();
    }

    // Of a grenade that was not thrown.
    void PutAway()
    {
        if (instancedProj == null) return;
        instancedProj.ClearProjectile();
        instancedProj.Object.Active = false;
        (instancedProj, ownerCharacter.grenadeObj, ownerCharacter.bCheckOwnerActiveOnThrow) = (null, null, false);
    }

    /// <summary>
    /// Destroys each pooled copy, even one still in flight.
    /// </summary>
    public override void DestroyItem()
    {
        foreach (var grenade in grenades)
            if (grenade != null) grenade.Object.Destroy();
        base.DestroyItem();
    }
}
