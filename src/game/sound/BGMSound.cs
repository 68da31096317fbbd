/*
 * Makes the music that suits the scene, hands it to the sound manager as the current one and plays
 * it on request. Play may come before the music exists; the wish is then kept in _wanted and
 * Generate fulfils it. Tick sets the volume of the manager's current music, which may belong to
 * another presenter such as a cut scene.
 */
namespace Game;

// Plays a scene's music, and keeps the volume of whatever music is heard.
public sealed class BGMSound : SoundPresenter
{
    // Members name the templates.
    public enum eType { SND_BGM_Lobby = 0, SND_BGM_IngameAct = 1, SND_BGM_IngameBGM = 2, SND_BGM_IngameBoss = 3 }

    const eSoundCategory Category = eSoundCategory.SND_BGM;

    Sound? _audioSource;
    float _fResourceVolume;
    bool _wanted;       // asked for before it was there

    // That of the music which is heard now, whoever plays it.
    public float Volume
    {
        get => Current is var music && music != null ? music.Volume : 0;
        set
        {
            if (Current is var music && music != null) music.Volume = value;
        }
    }

    Sound? Current => mSoundManager == null ? null : mSoundManager.GetBGMSource();

    protected override void Created()
    {
        base.Created();
        Fetch(Category);
    }

    public override void Generate()
    {
        var type = Core.ScenePresenter is BaseScene { IsMatch: true } ? eType.SND_BGM_IngameAct : eType.SND_BGM_Lobby;
        var music = Make(Category, Template(Category, type.ToString()));
        if (music == null) return;
        _audioSource = music;
        music.Loop = true;
        _fResourceVolume = music.Volume;
        // Must come before Play: the manager notes the music's volume here as its own, and Play
        // then overwrites it with the scaled one. The other way round, Tick would scale it twice.
        mSoundManager!.SetCurrentBGM(music);
        if (_wanted) Play();
    }

    public void Play()
    {
        _wanted = _audioSource == null;
        if (_wanted) return;
        _audioSource!.Volume = mSoundManager!.Scaled(_fResourceVolume, mSoundManager._BGMSoundVolume);
        // While music is muted the volume is set but nothing starts, and the request is not
        // remembered.
        if (!mSoundManager._BGMMute) _audioSource.Play();
    }

    public void Pause()
    {
        if (_audioSource != null) _audioSource.Pause();
    }

    public void Stop()
    {
        _wanted = false;
        if (_audioSource != null) _audioSource.Stop();
    }

    protected override void Tick()
    {
        // Works from the volume noted at the takeover, not the present one, so the scaling does
        // not pile up from tick to tick.
        if (Current != null) Volume = mSoundManager!.Scaled(mSoundManager._CurrentBGMSourceVolume, mSoundManager._BGMSoundVolume);
    }
}
