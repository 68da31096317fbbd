/*
 * Plays and stops an actor's sounds by tag. The play methods pick a source, positional or at the
 * ears, and pass it through Fetch, which rejects a missing one and moves the rest into place.
 * Looped fire takes its own path: its source is kept after the first use, because stopping also
 * changes its volume. FindSounds must have run first, which StartActor sees to; before that, play
 * calls do nothing.
 */
using System.Diagnostics.CodeAnalysis;

namespace Game;

// The actor's sounds, by their tags in its EventSound. Without one it is silent.
public partial class GameActor
{
    const float LowestShotPitch = .95f;

    protected SoundManager? _soundManager;
    protected EventSound? _eventSound;
    Sound? _loopshotsound;
    float _loopshotvolume;

    protected void FindSounds() => (_soundManager, _eventSound) = (Core.Presenter.Get<SoundManager>(), Object.Get<EventSound>());

    Sound? Positional([Listed] string tag) => _eventSound == null ? null : _eventSound.GetAudioSource(tag);
    Sound? AtTheEars([Listed] string tag) => _eventSound == null ? null : _eventSound.GetAudioSource2D(tag);

    public void PlaySoundQZ([Listed] string tag)
    {
        if (Fetch(Positional(tag), out var sound)) sound.Play();
    }

    public void Play2DSoundQZ([Listed] string tag)
    {
        if (Fetch(AtTheEars(tag), out var sound)) sound.Play();
    }

    // Shots, each a little different.
    public void Play2DSoundPitchRandomQZ([Listed] string tag, bool bfusilade = false)
    {
        if (!Fetch(ShotSource(tag), out var sound)) return;
        sound.Pitch = Chance.Effects.Range(LowestShotPitch, 1);
        sound.VelocityInSteps = true;
        bool muted = _soundManager != null && (_soundManager._EffectMute || _soundManager._CutSceneMute);
        // A loop that is already running is left to run, so calling this for each shot does not
        // start it afresh.
        if (!muted && !(tag == SoundTag.FireLoop && sound.Playing)) sound.Play();
    }

    Sound? ShotSource(string tag)
    {
        if (tag == SoundTag.FireLoop) return LoopSource();
        var sound = AtTheEars(tag);
        // A weapon without a sound for the first shot falls back on its plain shot.
        return sound == null && tag == SoundTag.FireStart ? AtTheEars(SoundTag.Fire) : sound;
    }

    // Stopping silences the loop, so each start gives it back the volume that it came with.
    Sound? LoopSource()
    {
        if (_loopshotsound == null)
        {
            _loopshotsound = AtTheEars(SoundTag.FireLoop);
            if (_loopshotsound == null) return null;
            // Read once, before any stop can have zeroed it: a source that came with .8 is set to
            // 0 by StopSoundQZ and gets .8 back at the next start.
            _loopshotvolume = _loopshotsound.Volume;
        }
        _loopshotsound.Volume = _loopshotvolume;
        return _loopshotsound;
    }

    public void StopSoundQZ([Listed] string tag)
    {
        if (_eventSound != null) _eventSound.Silence(tag);
        if (tag != SoundTag.FireLoop || _loopshotsound == null) return;
        _loopshotsound.Stop();
        _loopshotsound.Volume = 0;
    }

    // Brings a source to where the actor is.
    bool Fetch(Sound? source, [NotNullWhen(true)] out Sound? sound)
    {
        sound = source;
        if (sound == null) return false;
        // A source on the actor's own object is already there; another is moved at this call only.
        if (sound.Object != Object) sound.Object.Position = position;
        return true;
    }
}
