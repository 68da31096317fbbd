/*
 * Gives an actor up to four positional sound sources, one for each channel, kept in Audios by the
 * channel's number. Started makes the sources for the channels that Sounds uses, and the tagged
 * PlaySoundQZ relies on that, since it does not make one itself. The other PlaySoundQZ takes a
 * clip directly and makes its source when needed. Both end in Play, where a new clip replaces the
 * channel's last.
 */
namespace Game;

// Plays clips on an actor's own object, one at a time on each of four channels.
public sealed class ActorSound : Component
{
    public enum ActorSoundChannel { Action = 0, Walk = 1, Hit = 2, State = 3 }

    [Stored]
    public sealed class ActorSoundInfo
    {
        public string Tag = "";
        public ActorSoundChannel channel;
        public bool Loop;
        public SoundClip?[] clips = [];
    }

    [Stored] public ActorSoundInfo[] Sounds = [];
    /// <summary>
    /// The length must cover the highest value of ActorSoundChannel, which is used as the index.
    /// </summary>
    public readonly Sound?[] Audios = new Sound?[4];

    protected override void Started()
    {
        foreach (var info in Sounds) Source(info.channel).Stop();
    }

    public Sound? getAudio(ActorSoundChannel channel, bool bCreateIfNull) => bCreateIfNull ? Source(channel) : Audios[(int)channel];

    Sound Source(ActorSoundChannel channel)
    {
        // A reference to the array's slot, so the assignment below stores the new source in
        // Audios.
        ref var source = ref Audios[(int)channel];
        if (source != null) return source;
        source = Object.Add<Sound>();
        source.Positional = true;
        return source;
    }

    public bool HasSound(string tag) => Find(tag) != null;

    /// <summary>
    /// The first entry with the tag wins; later ones with the same tag are not reached.
    /// </summary>
    ActorSoundInfo? Find(string tag)
    {
        foreach (var info in Sounds)
            if (info.Tag == tag) return info;
        return null;
    }

    public void PlaySoundQZ(string tag, float delay)
    {
        if (Find(tag) is not { clips.Length: > 0 } info) return;
        var source = getAudio(info.channel, false);
        var clip = info.clips[Chance.Effects.Range(0, info.clips.Length)];
        // Checked before Stop, so an empty clip slot leaves the channel's present sound playing.
        if (source == null || clip == null) return;
        source.Stop();
        source.Volume = Chance.Effects.Range(.85f, 1);
        Play(source, clip, info.Loop, MathF.Max(0, delay));
    }

    public void PlaySoundQZ(ActorSoundChannel channel, SoundClip? clip, bool bLoop)
    {
        if (clip != null) Play(Source(channel), clip, bLoop, 0);
    }

    static void Play(Sound source, SoundClip clip, bool loop, float delay)
    {
        (source.Clip, source.Loop, source.RollOff) = (clip, loop, RollOff.Logarithmic);
        source.Play(delay);
    }

    // Without a clip, whatever the channel plays.
    public void StopSoundQZ(ActorSoundChannel channel, SoundClip? clip)
    {
        var source = getAudio(channel, false);
        // With a clip given, a late request does not cut off another sound that has since taken
        // the channel.
        if (source != null && (clip == null || source.Clip == clip)) source.Stop();
    }
}
