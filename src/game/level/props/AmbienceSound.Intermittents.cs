/*
 * Plays a level's occasional sounds beside its loop. Generate passes each entry of the chosen
 * template through Copy, which fills Made with sounds built by Make, and then runs one
 * _StartIntermittent for each copy. That coroutine pauses for a random time, plays through Play as
 * PlayType says, and starts over.
 */
namespace Game;

public sealed partial class AmbienceSound
{
    public enum eIntermittentType
    {
        OneSource = 0,              // one of them by chance
        ContinuousSource = 1,       // the first one, several times
        AllSource = 2,              // each of them, forwards or backwards
    }

    // Sounds that come after pauses by chance, in seconds.
    [Stored]
    public sealed class Intermittent
    {
        public eIntermittentType PlayType;
        public float MinInterval, MaxInterval;
        public int ContinuousCount;
        public float ContinuousTerm;        // seconds from one time to the next
        public List<SceneObject> Sounds = [];
        [RunTime] public readonly SoundVariants Made = new();
    }

    Intermittent Copy(Intermittent entry)
    {
        var copy = new Intermittent
        {
            PlayType = entry.PlayType,
            MinInterval = entry.MinInterval,
            MaxInterval = entry.MaxInterval,
            ContinuousCount = entry.ContinuousCount,
            ContinuousTerm = entry.ContinuousTerm,
        };
        // Only Made is filled. The copy's own Sounds stays empty, and the coroutine reads nothing
        // but Made.
        foreach (var template in entry.Sounds) copy.Made.Add(Make(Category, template));
        return copy;
    }

    Steps _StartIntermittent(Intermittent entry)
    {
        var sounds = entry.Made;
        // An entry without sounds ends here at once, before any pause or draw.
        while (sounds.Count > 0)
        {
            yield return Wait.Seconds(Chance.Effects.Range(entry.MinInterval, entry.MaxInterval));
            switch (entry.PlayType)
            {
                case eIntermittentType.OneSource:
                    Play(sounds, Chance.Effects.Range(0, sounds.Count));
                    break;
                case eIntermittentType.ContinuousSource:
                    for (int i = 0; i < entry.ContinuousCount; i++)
                    {
                        Play(sounds, 0);
                        yield return Wait.Seconds(entry.ContinuousTerm);
                    }
                    break;
                case eIntermittentType.AllSource:
                    // The whole second of the real clock picks the direction: 12.7 becomes 12,
                    // which is even, so three sounds go 0, 1, 2; at 13 they go 2, 1, 0.
                    bool forwards = (int)Clock.RealNow % 2 == 0;
                    // Play answers the length, and waiting for it keeps the sounds from
                    // overlapping.
                    for (int i = 0; i < sounds.Count; i++) yield return Wait.Seconds(Play(sounds, forwards ? i : sounds.Count - 1 - i));
                    break;
            }
        }
    }

    // Around the player's head. Answers its length.
    float Play(SoundVariants sounds, int index)
    {
        var sound = sounds.At(index, mSoundManager!, mSoundManager!._AmbienceSoundVolume);
        if (sound == null) return 0;
        if (GameCamera.Current is var ears && ears != null) sound.Object.Position = ears.Object.Position;
        // Muting skips only the playing. The length is still answered, so AllSource keeps its
        // timing.
        if (!mSoundManager._EffectMute) sound.Play();
        return sound.Length;
    }
}
