namespace Game;

public sealed partial class SoundManager
{
    public bool _EnableVolumeSetting;       // off: sounds keep the volume that they were made with
    // Per cent of that volume.
    public int _BGMSoundVolume = 100, _AmbienceSoundVolume = 100, _SkillSoundVolume = 100;
    public int _EffectSoundVolume = 100, _ObjectSoundVolume = 100, _EventSoundVolume = 100;
}
