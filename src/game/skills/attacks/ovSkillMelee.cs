/*
 * Turns animation events into changes of the owner's one attack box. OnAnimEvent hands each row
 * with a matching name to TriggerAttckEvent, which opens the box, closes it or resets whom it has
 * hit. Opening also picks currentDamageInfo, which NotifyAttackBox uses when the box reports a
 * touch. Entering pauses the enemy scan and leaving resumes it.
 */
using System.Numerics;

namespace Game;

// A swing: events of its animation open and close the owner's attack box, and whoever that touches is hit.
[Stored]
public sealed class ovSkillMelee : ovSkillInfo
{
    public enum EAttackBoxEvent { StartAttack, EndAttack, ResetAttacked }

    [Stored]
    public sealed class AttackBoxEvent
    {
        public EAttackBoxEvent eEventType;
        public string eventName = "";
        public float duration;
        public string attachedBoneName = "";
        public DamageInfoStruct DamageInfo = new();
        public Vector3 attackBoxSize = Vector3.One, attackBoxOffset;
    }

    public AttackBoxEvent[] attackEvents = [];
    public bool bAutoRotateToTarget;
    /// <summary>
    /// Null until the first StartAttack; EndAttack does not clear it, so the last opened row's
    /// damage stays in force.
    /// </summary>
    [RunTime] public DamageInfoStruct? currentDamageInfo;

    public override void EnterSkill(SkillParam param)
    {
        base.EnterSkill(param);
        if (ownerCharacter.attackBox != null) ownerCharacter.attackBox.ResetAttacked();
        if (bAutoRotateToTarget) ownerCharacter.RotateFaceTo(SkillTargetPosition, Vector3.UnitY, false);
        Tell(SkillStartInformation.ScanEnemyPause);
    }

    public override void OnAnimEvent(string eventName)
    {
        base.OnAnimEvent(eventName);
        // The loop does not stop at the first match: rows sharing an event name all run, in array
        // order, so a ResetAttacked can stand before a StartAttack.
        foreach (var attack in attackEvents)
            if (attack.eventName == eventName) TriggerAttckEvent(attack);
    }

    public void TriggerAttckEvent(AttackBoxEvent? attack)
    {
        var box = ownerCharacter.attackBox;
        if (attack == null || box == null) return;
        switch (attack.eEventType)
        {
            case EAttackBoxEvent.StartAttack: Open(box, attack); break;
            case EAttackBoxEvent.EndAttack: box.EndAttackBox(); break;
            case EAttackBoxEvent.ResetAttacked: box.ResetAttacked(); break;
        }
    }

    void Open(AttackBox box, AttackBoxEvent attack)
    {
        (box.Object.LocalScale, box.Object.LocalPosition) = (attack.attackBoxSize, attack.attackBoxOffset);
        box.StartAttackBox(attack.duration);
        currentDamageInfo = attack.DamageInfo;
        // Without a bone name the box stays on its present parent, which may be the bone of an
        // earlier row.
        if (attack.attachedBoneName != "") ownerCharacter.AttachObjectAt(box.Object, attack.attachedBoneName);
    }

    public override void NotifyAttackBox(GameActor? attacked, EHitBox hitboxtype)
    {
        if (attacked != null) Strike(attacked, currentDamageInfo, hitboxtype);
    }

    public override void ExitSkill()
    {
        base.ExitSkill();
        // Closes the box here too, since a swing cut short may never reach its EndAttack event.
        if (ownerCharacter.attackBox is var box && box != null)
        {
            box.ResetAttacked();
            box.EndAttackBox();
        }
        Tell(SkillStartInformation.ScanEnemyResume);
    }
}
