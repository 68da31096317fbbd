/*
 * Drops bombs over time during the action named Bombing, then deals the real damage in one blow
 * from ExitSkill. CheckSkillUsable writes place and direction into the parameters, EnterSkill
 * turns them into a drop point and a rectangle, and UpdateAction spends RemainInterval and
 * RemainCount on spawning. Since the bombs have their damage zeroed, DamageAll alone settles who
 * is hurt, however many bombs have fallen by then.
 */
using System.Numerics;

namespace Game;

// Rains bombs on a rectangle ahead of the owner. They are for show: at its end the skill itself hits every enemy, wherever he is.
[Stored]
public sealed class ovSkillBombing : ovSkillInfo, ILoadProjectileInterface
{
    public int BombCount = 20;
    [Refer(typeof(ovProjectileInfo))] public int ProjectileIndex;
    public float BombHeight = 20, BombInterval = .1f, ProjectileSpeed = 25;
    public float bombAreaDistance = 8;                      // from the owner to the rectangle
    public float forwardLineDistance, sideLineDistance;     // its length and width
    public DamageInfoStruct DamageInfo = new();

    [RunTime] public int RemainCount;
    float RemainInterval;
    Vector3 bombStart;                                      // all fall from here
    Vector3 bombPosition, bombForwardLine, bombSideLine;    // a corner of the rectangle, and the directions of its sides

    /// <summary>
    /// UpdateAction looks for the name "Bombing", so renaming that action only here would stop the
    /// bombs.
    /// </summary>
    public ovSkillBombing() => UseActions("Ready", "Bombing", "End");

    ovProjectileInfo? projInfo => GameFactory.Find<ovProjectileInfo>(ProjectileIndex);

    public int[] GetProjectileIndex() => [ProjectileIndex];

    public override void OnLoad()
    {
        base.OnLoad();
        if (projInfo is var bomb && bomb != null)
            Resources.RegistGameObjectPool(bomb.objPrefabName, bomb.objPrefab, null, BombCount, BombCount);
    }

    // The place travels with the parameters, so that all players see the same.
    public override bool CheckSkillUsable(SkillParam param, bool bForceUse)
    {
        bool usable = base.CheckSkillUsable(param, bForceUse);
        // Height is dropped before normalising, so the rectangle lies level even if the owner
        // looks up or down. The slots are filled even when the answer is false.
        var ahead = Vectors.Normalise(ownerCharacter.forward with { Y = 0 });
        (param.vectorVar[0], param.vectorVar[1]) = (ownerCharacter.position + ahead * bombAreaDistance, ahead);
        return usable;
    }

    public override void EnterSkill(SkillParam param)
    {
        base.EnterSkill(param);
        var target = param.vectorVar[0];
        bombStart = target + Vector3.UnitY * BombHeight;
        bombForwardLine = param.vectorVar[1];
        // A horizontal unit vector across the line of attack: forward (0,0,1) gives (-1,0,0).
        bombSideLine = Vectors.Normalise(Vector3.Cross(bombForwardLine, Vector3.UnitY));
        // Steps back half the width, so the rectangle is centred sideways: a width of 10 runs from
        // -5 to +5. Lengthwise it begins at the target and goes forward.
        bombPosition = target - bombSideLine * sideLineDistance / 2;
        (RemainCount, RemainInterval) = (BombCount, 0);
    }

    public override ESkillUpdateResult UpdateAction(ActionInSkill action, GameInput? ownerInput, float timeDelta)
    {
        var result = base.UpdateAction(action, ownerInput, timeDelta);
        if (action.ActionName != "Bombing" || projInfo is var record && record == null) return result;
        // What is left of a frame carries over. From 0, with BombInterval 0.1 and a frame of 0.25,
        // the value runs -0.25, -0.15, -0.05, 0.05, so three bombs fall at once.
        for (RemainInterval -= timeDelta; RemainInterval < 0 && RemainCount > 0; RemainInterval += BombInterval, RemainCount--)
            _SkillHelperSpawnProjectile(record);
        return result;
    }

    void _SkillHelperSpawnProjectile(ovProjectileInfo record)
    {
        var end = bombPosition
            + bombForwardLine * Chance.Game.Range(0, forwardLineDistance) + bombSideLine * Chance.Game.Range(0, sideLineDistance);
        var bomb = TakeProjectile(record, bombStart, end - bombStart);
        if (bomb == null) return;
        var harmless = bomb.currentDamageInfo;
        // Must come before the amounts are zeroed, or it would fill them in again.
        SetupDamageInfo(harmless, DamageInfo);
        (harmless.fAbsoluteDamage, harmless.applyRatio, harmless.damageRatioPerMaxHp) = (0, 0, 0);
        bomb.SetBaseStatus(ownerCharacter.Status);
        bomb.SetInfomation(bombStart, end, end - bombStart, 0, ProjectileSpeed, null);
    }

    public override void ExitSkill()
    {
        base.ExitSkill();
        DamageAll();
    }

    void DamageAll()
    {
        // Filled once for the whole loop; adding the item's power inside it would pile up from
        // enemy to enemy.
        SetupDamageInfo(DamageBuffer, DamageInfo).fAbsoluteDamage += ItemDamagePower;
        bool ignoreStats = Util.IsSinglePlay() && IsMine;
        foreach (var enemy in Enemies())
            if (enemy != null && enemy.Object.Tag != GameTags.Guard && !enemy.IsDead())
                ownerCharacter.ExecuteAttackGameCharacter(enemy, DamageBuffer, enemy.position, Vector3.UnitY, EHitBox.None, null, "",
                    ignoreStats);
    }
}
