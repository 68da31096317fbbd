/*
 * Runs the damage of a machine whose weak hit boxes change as its health falls. StartActor binds
 * the marker control and starts a delay, after which SetCurrentWeakGroup picks the group for the
 * present health and flags its boxes. OnAttacked scales a hit by the box it met, takes it from the
 * health and ends in AfterDamage, which shuts the marks down on death or else moves on to the next
 * group. SetWeakGroupInfo has to come before StartActor if the first group's ratio is to count
 * during the delay.
 */
namespace Game;

// A boss machine. Which of its hit boxes are weak depends on the health that it has left.
public sealed partial class MechCharacter : BreakableCharacter
{
    [Stored] public bool bIgnorePlayerAttack;
    public WeakMarkControl? weakMarkCtrl;
    public WeakLevelInfo? currentWeakLevelInfo;
    public readonly List<int> weakBoxIndexList = [];    // the weak ones among its hit boxes, for bots to aim at
    public bool bWeakGroup;
    public bool bAfterSkillAddDamage;                   // it has laid itself open with a skill
    public bool bWeakMarkDelayStart;                    // no group is weak yet
    float tempDefenceRatio = 1;
    WeakLevelInfo[] weakLevelInfo = [];

    public void SetWeakGroupInfo(WeakLevelInfo[] wInfos) => weakLevelInfo = wInfos;

    /// <summary>
    /// The first match in array order wins; null if the health lies in no group's range.
    /// </summary>
    public WeakLevelInfo? GetWeakGroupByHP() => Array.Find(weakLevelInfo, info => info.IsGroupByHP(fHealth_s));

    public WeakLevelInfo? GetWeakGroupByGroupType(EWeakGroup weakGroup)
    {
        foreach (var info in weakLevelInfo)
            if (info.IsGroupByGroupType(weakGroup)) return info;
        return null;
    }

    // The place of its weak-point marker; -1 without one, or without a HUD.
    public int CheckWeakPointExist() => DynamicUI.instance == null
        ? -1
        : Array.FindIndex(myTraceUI, marker => marker.uiType == ETraceUIType.WeakPoint && marker.uiInstanced == null);

    public override void StartActor()
    {
        base.StartActor();
        // Without a marker the delay never starts, bWeakGroup stays false, and hits count in full.
        if (CheckWeakPointExist() == -1) return;
        weakMarkCtrl = Object.Get<WeakMarkControl>();
        if (weakMarkCtrl == null || !weakMarkCtrl.Enabled) return;
        weakMarkCtrl.InitialWeakMarkControl(ETraceUIType.WeakPoint, hitBoxArray, this);
        bWeakMarkDelayStart = true;
        // Until the delay is over no box is weak, and this ratio applies to each hit, wherever it
        // lands.
        if (weakLevelInfo.Length > 0) tempDefenceRatio = weakLevelInfo[0].defenceRatio;
        Run(ShowWeakPointsLater(weakMarkCtrl));
    }

    // The delay stands still during cut scenes.
    Steps ShowWeakPointsLater(WeakMarkControl marks)
    {
        for (float waited = 0; waited < marks.startDelayTime;)
        {
            if (CutSceneControl.instance == null || !CutSceneControl.instance.IsCutscenePlaying()) waited += Clock.Delta;
            yield return Wait.Frame;
        }
        bWeakMarkDelayStart = false;
        // It may have died during the delay; its marks must not come up then.
        if (IsDead()) yield break;
        marks.InitialValue();
        SetCurrentWeakGroup();
    }

    public void SetCurrentWeakGroup()
    {
        currentWeakLevelInfo = GetWeakGroupByHP();
        bWeakGroup = currentWeakLevelInfo != null;
        // With no group for this health the boxes and the list keep their last state, but
        // bWeakGroup is false and so no hit counts as weak.
        if (currentWeakLevelInfo == null) return;
        weakBoxIndexList.Clear();
        foreach (var box in hitBoxArray)
        {
            box.bWeakPoint = box.weakGroup != EWeakGroup.None && box.weakGroup == currentWeakLevelInfo.weakGroup;
            if (box.bWeakPoint) weakBoxIndexList.Add(box.arrayIndex);
        }
        if (weakMarkCtrl != null) weakMarkCtrl.ChangeTransformWeakMark(hitBoxArray, currentWeakLevelInfo.hideMark);
    }

    public void CheckCurrentWeakGroup()
    {
        // Without a current group the comparison with null is false, and nothing changes.
        if (fHealth_s < currentWeakLevelInfo?.HP_Range.minHP) SetCurrentWeakGroup();
    }

    public override void ActorTick(float timeDelta, float timeCurrent)
    {
        base.ActorTick(timeDelta, timeCurrent);
        if (!skillManager.bAfterSkillAddDamageOccur) return;
        // Cleared at once, so that one signal opens it one time and not on each tick.
        skillManager.bAfterSkillAddDamageOccur = false;
        if (skillManager.currentSkill is var skill && skill != null) Run(StayOpen(skill.afterSkillDamageTime));
    }

    Steps StayOpen(float seconds)
    {
        bAfterSkillAddDamage = true;
        yield return Wait.Seconds(seconds);
        bAfterSkillAddDamage = false;
    }

    // It counts its health itself, also for a hit that the server tells of.
    public override void OnAttacked(GameActor? attacker, DamageInstance? dmgInstance, bool bNetWork)
    {
        if (bGodMode || dmgInstance == null || IsDead()) return;
        if (bIgnorePlayerAttack && attacker != null && attacker.eActorRole == ActorRole.Player) return;
        bool weakPoint = bWeakGroup && dmgInstance.IsHitWeakPoint();
        float amount = dmgInstance.fDamageAmount * DamageRatio(dmgInstance.hitBox, weakPoint);
        // A hit that the ratio brings below 1 still costs 1, while 0 stays 0. The result is
        // written back, since the effect and the score read it from there.
        dmgInstance.fDamageAmount = amount is > 0 and < 1 ? 1 : amount;
        ModifyHealth(-dmgInstance.fDamageAmount);
        HitEffect(dmgInstance, IsCritical(dmgInstance), true, weakPoint);
        AfterDamage(attacker, dmgInstance);
    }

    /// <summary>
    /// Called for damage to a parasite part. The amount is taken as it comes, without ratio or hit
    /// effect.
    /// </summary>
    public override void OnAttackedParasite(GameActor? attacker, DamageInstance? dmgInstance, bool bNetWork)
    {
        if (bGodMode || dmgInstance == null || IsDead()) return;
        ModifyHealth(-dmgInstance.fDamageAmount);
        AfterDamage(attacker, dmgInstance);
    }

    // A splash has no hit box, and so meets no armour of a group.
    float DamageRatio(HitBox? box, bool weakPoint)
    {
        if (!bWeakGroup || currentWeakLevelInfo == null) return bWeakMarkDelayStart ? tempDefenceRatio : 1;
        if (weakPoint) return bAfterSkillAddDamage ? 1 + currentWeakLevelInfo.afterSkillAddDamageRatio : 1;
        return box == null ? 1 : GetWeakGroupByGroupType(box.weakGroup)?.defenceRatio ?? 1;
    }

    void AfterDamage(GameActor? attacker, DamageInstance hit)
    {
        AfterHit(attacker, hit);
        // Before the group check: ShutDown clears bWeakGroup, so a dead machine doesn't choose a
        // new group and show marks again.
        if (IsDead()) ShutDown();
        if (bWeakGroup) CheckCurrentWeakGroup();
        SetDamageScore(attacker, hit.fDamageAmount);
    }

    void ShutDown()
    {
        bWeakGroup = false;
        if (disableParticle) DisableParticle();
        if (weakMarkCtrl == null) return;
        weakMarkCtrl.DisableMark();
        weakMarkCtrl.Enabled = false;
    }
}
