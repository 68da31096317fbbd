/*
 * Takes the events of the character's clips and hands them on. Skill events reach the skill
 * manager only while a skill runs, and custom events go to the controller, if there is one. Sounds
 * are sorted here: 2D for the player's own character, PlaySoundQZ for others.
 */
namespace Game;

// What the character's clips tell it.
public partial class GameCharacter
{
    bool IsTaggedBoss => objectTag is GameTags.Boss or "boss";

    [Handler]
    public virtual void OnAnimEvent(string eventparam)
    {
        if (skillManager.IsInSkillState) skillManager.OnAnimEvent(eventparam);
    }

    [Handler]
    public virtual void OnSkillSoundEvent(string eventname)
    {
        if (skillManager.IsInSkillState) skillManager.OnSkillSoundEvent(eventname);
    }

    [Handler]
    public virtual void OnCustomAnimEvent(string eventName)
    {
        if (Controller != null) Controller.OnCustomAnimEvent(eventName);
    }

    [Handler]
    public virtual void OnSoundEvent(string eventname)
    {
        // A boss with an animator sounds its step only while MoveDirection is 0. It returns either
        // way, so the step is not played again below.
        if (eventname == SoundTag.FootStep && IsTaggedBoss && Animator != null)
        {
            if (Animator.GetFloat("MoveDirection") == 0) PlaySoundQZ(eventname);
            return;
        }
        if (eventname == SoundTag.Damage && _soundManager != null && _soundManager._2DSoundMute) return;
        if (eventname == SoundTag.Dead) StopSoundQZ(SoundTag.Idle);
        if (IsMyPlayerActor()) Play2DSoundQZ(eventname);
        else PlaySoundQZ(eventname);
    }

    public virtual void SetAnimatorSpeed(float speed)
    {
        if (Animator != null) Animator.Speed = speed;
    }

    public virtual bool IsUpperAnimBlendTransition() => false;
    public virtual void UpperAnimBlend(bool bOn, bool bApplyImmediate) { }

    protected void SetFlag(string name, bool on)
    {
        if (Animator != null) Animator.SetBool(name, on);
    }
}
