/*
 * Takes the place of a sound device: after each step of the game `Hear` has the mixer make that
 * step's sound and measures its loudness. `Compare` then renders each voice once more by itself,
 * from the same orders, to sum them by bundle and to set each step or hit against the rest.
 * `Begin` opens a record when a voice gets a new sound, and `Follow` fills it over several calls
 * until it can be judged. The arrays `voices`, `numbers`, `clips` and `open` share the mixer's
 * voice index.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using System.Threading;
using Engine;
using Voice = Engine.Voice;

namespace Figures;

/// Hears the game without a sound device: mixes it by the frames' clock, and notes how well each step and hit stands out.
sealed class Listener : IDisposable
{
    public const int Rate = 48000;
    const float Moment = .2f, Held = .891f;     // seconds of a sound that are judged; 1 dB down

    /// A step or hit: how far away, and the share of it above all else and above all but guns.
    public readonly record struct Heard(string Clip, float Distance, float Clear, float ClearWithoutShots);

    sealed class Open(string clip, float distance)
    {
        public readonly string Clip = clip;
        public readonly float Distance = distance;
        /// <summary>
        /// Mono, 9,600 values each: the sound itself, all else, and all else without the sounds of
        /// the fight.
        /// </summary>
        public readonly float[] Own = new float[(int)(Moment * Rate)], Rest = new float[(int)(Moment * Rate)], Quiet = new float[(int)(Moment * Rate)];
        public int Filled;
    }

    readonly Voice[] voices = [.. Audio.Mixer.Orders.ToArray().Select(_ => new Voice())];   // beside the mixer's, to hear each alone
    /// <summary>
    /// Starts with the present numbers, so that sounds already playing are not taken for new ones.
    /// </summary>
    readonly int[] numbers = [.. Audio.Mixer.Orders.ToArray().Select(order => order.Number)];
    readonly string[] clips = new string[Audio.Mixer.Orders.Length];
    readonly Open?[] open = new Open?[Audio.Mixer.Orders.Length];
    readonly Loudness loudness = new(Rate);
    readonly SortedDictionary<string, Loudness> bundles = [];
    int frames, heldFrames;

    public List<Heard> All { get; } = [];
    public double Lufs => loudness.Integrated;
    public double HeldShare => 100.0 * heldFrames / frames;
    /// What each bundle of sounds adds: "SND_Weapon -19.2".
    public string Parts => string.Join(", ", bundles.Select(bundle => FormattableString.Invariant($"{bundle.Key} {bundle.Value.Integrated:0.0}")));

    public Listener()
    {
        // Sounds from before the listener have no known clip; this name puts them into a bundle
        // called "earlier".
        Array.Fill(clips, "earlier/");
        Audio.HasDevice = true;
    }

    public void Dispose() => Audio.HasDevice = false;

    /// After each step of the game, with its seconds.
    public void Hear(float seconds)
    {
        foreach (var playback in Audio.Playing)     // the game runs faster than sounds are made
        {
            var clip = playback.Clip;
            if (clip == null || clip.Samples != null) continue;
            clip.Prepare();
            // Blocks until the samples are there. Otherwise the sound would be missing from the
            // mix for a time that depends on the machine.
            SpinWait.SpinUntil(() => clip.Samples != null);
        }
        // Two values a frame, left and right: .02 s gives 960 frames and 1,920 values.
        var output = new float[(int)MathF.Round(seconds * Rate) * 2];
        Audio.Mixer.Mix(output, Rate);
        loudness.Add(output);
        frames++;
        if (Audio.Mixer.Level < Held) heldFrames++;
        // Comes after the mix, because it reads the orders that the mix has just used.
        Compare(output.Length);
    }

    void Compare(int length)
    {
        var single = new float[voices.Length][];
        float[] all = new float[length / 2], quiet = new float[length / 2];
        // Known bundles get a buffer even if they are silent now, so that their meters go on
        // through the silence.
        var sums = bundles.Keys.ToDictionary(bundle => bundle, _ => new float[length]);
        for (int i = 0; i < voices.Length; i++)
        {
            var order = Audio.Mixer.Orders[i];
            if (order.Samples == null) continue;
            // Another number means that the mixer has given this voice to another sound.
            if (order.Number != numbers[i]) Begin(i, order.Number);
            var own = new float[length];
            voices[i].Take(order);
            voices[i].Add(own, Rate);
            // The folder part of the clip's name, such as "SND_Weapon".
            string bundle = Path.GetDirectoryName(clips[i])!;
            if (!sums.TryGetValue(bundle, out var sum))
            {
                sums[bundle] = sum = new float[length];
                bundles[bundle] = new(Rate);
            }
            Add(sum, own);
            single[i] = [.. own.Chunk(2).Select(pair => (pair[0] + pair[1]) / 2)];
            Add(all, single[i]);
            if (!IsFight(clips[i])) Add(quiet, single[i]);
        }
        foreach (var (bundle, sum) in sums) bundles[bundle].Add(sum);
        // Needs a loop of its own, since `all` and `quiet` are complete only after the last voice.
        for (int i = 0; i < voices.Length; i++)
            if (open[i] is { } sound) Follow(ref open[i], sound, single[i], all, quiet);
    }

    void Begin(int voice, int number)
    {
        numbers[voice] = number;
        // A sound replaced before its .2 s are full is dropped without a judgement.
        open[voice] = null;
        if (Audio.Mixer.OwnerOf(voice) is not { } playback) return;
        string clip = clips[voice] = playback.Clip!.Name;
        var source = playback.Source;
        if (source != null && source.Positional && (IsStep(clip) || IsHit(clip)))
            open[voice] = new(clip, Vector3.Distance(source.Object.Position, Audio.Ears!.Object.Position));
    }

    void Follow(ref Open? place, Open sound, float[] own, float[] all, float[] quiet)
    {
        // Takes no more than the record still lacks: at 960 frames a call it is full after ten
        // calls.
        int count = Math.Min(own.Length, sound.Own.Length - sound.Filled);
        for (int i = 0; i < count; i++, sound.Filled++)
        {
            sound.Own[sound.Filled] = own[i];
            sound.Rest[sound.Filled] = all[i] - own[i];
            // A hit is a sound of the fight itself and so was never added to `quiet`; taking it
            // out would put its inverse in. A step was added and must come out.
            sound.Quiet[sound.Filled] = quiet[i] - (IsFight(sound.Clip) ? 0 : own[i]);
        }
        if (sound.Filled < sound.Own.Length) return;
        All.Add(new(sound.Clip, sound.Distance, Spectrum.Clear(sound.Own, sound.Rest), Spectrum.Clear(sound.Own, sound.Quiet)));
        // Empties the caller's slot through the reference, so that the rest of the sound is not
        // followed.
        place = null;
    }

    static void Add(float[] sum, float[] part)
    {
        for (int i = 0; i < sum.Length; i++) sum[i] += part[i];
    }

    public static bool IsStep(string clip) => clip.StartsWith("SND_Character/FootStep");
    public static bool IsHit(string clip) => clip.StartsWith("SND_Effect/ImpactBody");
    static bool IsFight(string clip) => clip.StartsWith("SND_Weapon/") || clip.StartsWith("SND_Effect/") || clip.StartsWith("SND_Skill/");
}
