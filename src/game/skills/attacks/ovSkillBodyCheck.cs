using System.Numerics;

namespace Game;

// A monster's charge: whoever it runs into is hit.
[Stored]
public sealed class ovSkillBodyCheck : ovSkillInfo
{
    public DamageInfoStruct damageInfo = new();
    public bool autoRotateToTarget = true;
    public float hitShakeValue = 1, hitShakeTime = 2;       // of my player's camera

    public override bool CheckSkillUsable(SkillParam param, bool bForceUse) =>
        base.CheckSkillUsable(param, bForceUse) && (bForceUse || ownerCharacter.bAIControlled);

    public override void EnterSkill(SkillParam param)
    {
        base.EnterSkill(param);
        Tell(SkillStartInformation.BodyCheck);
    }

    public override ESkillUpdateResult UpdateSkill(float timeDelta)
    {
        var result = base.UpdateSkill(timeDelta);
        if (autoRotateToTarget && Enemy is var enemy && enemy != null) ownerCharacter.RotateFaceTo(enemy.position, Vector3.UnitY, false);
        return result;
    }

    public override void NotifyAttackBox(GameActor? attacked, EHitBox hitboxtype)
    {
        if (attacked == null) return;
        Strike(attacked, damageInfo, hitboxtype);
        if (attacked.IsMyPlayerActor() && GameCamera.Current != null) GameCamera.Current.StartShakeCamera(hitShakeValue, hitShakeTime);
    }

    public override void ExitSkill()
    {
        base.ExitSkill();
        Tell(SkillStartInformation.BodyCheckEnd);
    }
}
