namespace Game;

public sealed partial class SoundManager
{
    public Sound? _BGMSource, _BeforeBGMSource, _CurrentEventSource;
    public float _CurrentBGMSourceVolume;       // the music's own, from when it took over

    public void SetCurrentBGM(Sound bgm)
    {
        if (_BGMSource != null) _BeforeBGMSource = _BGMSource;
        _BGMSource = bgm;
        _CurrentBGMSourceVolume = bgm.Volume;
    }

    public Sound? GetBGMSource() => _BGMSource == null ? null : _BGMSource;

    public void StopBGMSound()
    {
        if (_BGMSource != null) _BGMSource.Stop();
    }

    // Back to the music before, if there was any: the player lives again.
    public void ResetResurrectionBGM()
    {
        if (_BeforeBGMSource == null) return;
        StopBGMSound();
        _BeforeBGMSource.Play();
        SetCurrentBGM(_BeforeBGMSource);
    }

    public void SetCurrentEventSound(Sound source) => _CurrentEventSource = source;
    public Sound? GetCurrentEventSound() => _CurrentEventSource == null ? null : _CurrentEventSource;
}
