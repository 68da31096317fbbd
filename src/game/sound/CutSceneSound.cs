namespace Game;

// A sound of a cut scene.
[Stored]
public sealed class SoundInfo
{
    public eSoundCategory Category = eSoundCategory.SND_None;
    public SceneObject? Prefabs;
    public bool loop;
    public RollOff RolloffMode;
    public float MinDistance = 1, MaxDistance = 500;
}

// Plays one, at the place of its object. It may take over as the music.
public sealed class CutSceneSound : SoundPresenter
{
    public SoundInfo sndInfo = new();
    public Sound? _audioSource;     // the newest copy
    bool _bChangeBGM;
    bool isWanted;                  // its bundle may come only after it has been stopped

    bool IsMusic => _bChangeBGM || sndInfo.Category == eSoundCategory.SND_BGM;

    public void PlaySound(bool bChangeBGM)
    {
        (_bChangeBGM, isWanted) = (bChangeBGM, true);
        Fetch(sndInfo.Category);
    }

    public override void Generate()
    {
        if (!isWanted || mSoundManager == null || Make(sndInfo.Category, sndInfo.Prefabs) is not Sound sound) return;
        if (_audioSource != null && _audioSource.Loop && _audioSource != mSoundManager.GetBGMSource()) _audioSource.Stop();
        _audioSource = sound;
        (sound.Loop, sound.RollOff, sound.Object.Position) = (sndInfo.loop, sndInfo.RolloffMode, Object.Position);
        (sound.MinDistance, sound.MaxDistance) = (sndInfo.MinDistance, sndInfo.MaxDistance);
        if (_bChangeBGM) mSoundManager.SetCurrentBGM(sound);
        if (!(_bChangeBGM ? mSoundManager._BGMMute : mSoundManager._EffectMute)) sound.Play();
    }

    // Music plays on.
    public void StopCutsceneSound()
    {
        if (IsMusic) return;
        isWanted = false;
        if (_audioSource != null) _audioSource.Stop();
    }
}
