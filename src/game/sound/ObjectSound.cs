/*
 * Borrows a sound from the level's shared set and plays it at this object's place. Activated
 * starts it for the OnEnable trigger, while Custom waits for a call to _Play. If no sound comes
 * back, the object waits on the static Lostplay event and tries again when the set is loaded. For
 * a loop, PhysicsStep keeps place and volume up to date.
 */
namespace Game;

// Plays one of the level's sounds at its object, while that is shown or on request.
public sealed class ObjectSound : SoundPresenter
{
    public enum Trigger { Custom = 0, OnEnable = 1 }

    [Stored] public string PlayTag = "";
    [Stored] public Trigger trigger = Trigger.OnEnable;
    ObjectSoundMgr? _ObjSoundMgr;
    Sound? _sound;
    float floopSoundVolume;

    protected override void Created()
    {
        base.Created();
        if (mSoundManager == null) return;
        SoundManager.SoundOff += _SoundOff;
        _ObjSoundMgr = mSoundManager.ObjectSoundMgr;
    }

    public override void Generate() { }     // the sounds are shared

    protected override void Activated()
    {
        if (trigger == Trigger.OnEnable) _Play();
    }

    protected override void Deactivated() => _Stop();

    public void _Play()
    {
        if (_ObjSoundMgr == null || PlayTag == "") return;
        _sound = _ObjSoundMgr.Play(PlayTag, Object.Position, out float volume);
        ObjectSoundMgr.Lostplay -= _LostPlay;       // however often it fails, it asks once
        if (_sound == null) ObjectSoundMgr.Lostplay += _LostPlay;
        else if (_sound.Loop) floopSoundVolume = volume;
    }

    public void _Stop()
    {
        // A sound begun on request is not stopped here, even when the object is hidden.
        if (trigger == Trigger.OnEnable && _sound != null) _sound.Stop();
    }

    void _SoundOff()
    {
        if (_sound != null && _sound.Loop) _sound.Volume = 0;
    }

    void _LostPlay()
    {
        // The object may have been hidden or destroyed while it waited.
        if (this != null && IsOn) _Play();
    }

    protected override void PhysicsStep()
    {
        if (_sound == null || !_sound.Loop || mSoundManager == null) return;
        _sound.Object.Position = Object.Position;
        _sound.Volume = mSoundManager._EffectMute || mSoundManager._CutSceneMute ? 0 : floopSoundVolume;
    }

    protected override void Destroyed()
    {
        _Stop();
        // Static events would otherwise keep calling, and holding on to, a destroyed object.
        SoundManager.SoundOff -= _SoundOff;
        ObjectSoundMgr.Lostplay -= _LostPlay;
    }
}
