/*
 * Runs a charge by keeping the owner's BodyCheckBox children active while the skill lasts.
 * EnterSkill switches the boxes on, UpdateSkill turns the owner to his enemy, and NotifyAttackBox
 * strikes whomever a box reports. ExitSkill hides the boxes again, and the controller is told at
 * both ends.
 */
using System.Numerics;

namespace Game;

// A monster's charge: whoever it runs into is hit.
[Stored]
public sealed class ovSkillBodyCheck : ovSkillInfo
{
    public DamageInfoStruct damageInfo = new();
    public bool autoRotateToTarget = true;
    public float hitShakeValue = 1, hitShakeTime = 2;       // of my player's camera

    /// <summary>
    /// Unforced use is only for owners under AI control; bForceUse skips that test but not the base
    /// one.
    /// </summary>
    public override bool CheckSkillUsable(SkillParam param, bool bForceUse) =>
        base.CheckSkillUsable(param, bForceUse) && (bForceUse || ownerCharacter.bAIControlled);

    public override void EnterSkill(SkillParam param)
    {
        base.EnterSkill(param);
        ShowBoxes(true);
        Tell(SkillStartInformation.BodyCheck);
    }

    // A box forgets whom it has hit when it is shown anew.
    void ShowBoxes(bool on)
    {
        foreach (var box in ownerCharacter.Object.AllInChildren<BodyCheckBox>())
        {
            // Off first, even when turning on: a box that is already active would see no change
            // and keep its old victims.
            box.Object.Active = false;
            box.Object.Active = on;
        }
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
        ShowBoxes(false);
        Tell(SkillStartInformation.BodyCheckEnd);
    }
}
