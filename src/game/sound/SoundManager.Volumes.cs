namespace Game;

public sealed partial class SoundManager
{
    public bool _EnableVolumeSetting;       // off: sounds keep the volume that they were made with
    // Per cent of that volume. That of the music is also its switch.
    public int _BGMSoundVolume = 100, _AmbienceSoundVolume = 100, _SkillSoundVolume = 100;
    public int _EffectSoundVolume = 100, _ObjectSoundVolume = 100, _EventSoundVolume = 100;

    public bool _BGMMute = true, _EffectMute = true;        // until the options say otherwise
    public bool _CutSceneMute;                              // a film scene has taken over from the match
    public bool _2DSoundMute;

    // A sound's own volume, at a setting in per cent.
    public float Scaled(float volume, int setting) => _EnableVolumeSetting ? volume * (setting / 100f) : volume;

    // The player's own switch has the last word in both.
    public void OnEffectSound(bool bOn)
    {
        _EffectMute = !bOn || !Options.Sound;
        ClickSound.Loudness = _EffectMute ? 0 : 1;
        if (_EffectMute) SoundOff?.Invoke();
    }

    public void OnBGMSound(bool bOn)
    {
        _BGMMute = !bOn || !Options.Bgm;
        if (_BGMSource == null) return;
        if (!bOn)
        {
            _BGMSource.Volume = 0;         // plays on in silence
            _BGMSoundVolume = 0;
        }
        else if (!_BGMMute)
        {
            if (_BGMSoundVolume == 0) _BGMSoundVolume = 100;        // 0 stands for off
            _BGMSource.Volume = Scaled(_CurrentBGMSourceVolume, _BGMSoundVolume);
            if (!_BGMSource.Playing) _BGMSource.Play();
        }
    }

    public void SoundPause()
    {
        OnBGMSound(false);
        OnEffectSound(false);
    }
}
