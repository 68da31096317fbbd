using System;
using System.Threading;

namespace Engine;

/// Adds up what is heard. The frames give orders; Mix runs on the sound device's thread, where it never waits, allocates or throws.
sealed class Mixer
{
    const int VoiceCount = 64, BlockFrames = 256;
    const float LateStart = 0.15f;  // a clip whose samples come later than this is joined where its clock stands

    readonly Lock gate = new();
    readonly VoiceOrder[] wanted = new VoiceOrder[VoiceCount];  // the frames' side
    readonly Playback?[] owners = new Playback?[VoiceCount];
    readonly VoiceOrder[] told = new VoiceOrder[VoiceCount];    // shared, behind the gate
    float toldCutoff;
    Room toldRoom;

    readonly Voice[] voices = new Voice[VoiceCount];            // the device's side
    readonly float[] dry = new float[BlockFrames * 2], ringing = new float[BlockFrames * 2];
    readonly RoomRing ring = new();
    float cutoff, lowLeft, lowRight, level = 1;
    Room room;

    /// What each voice was last told, for whoever measures; and whose voice it is.
    public ReadOnlySpan<VoiceOrder> Orders => told;
    public Playback? OwnerOf(int voice) => owners[voice];

    /// What loud moments leave of the loudness, 1 for all.
    public float Level => level;

    public Mixer()
    {
        for (int i = 0; i < VoiceCount; i++) voices[i] = new Voice();
    }

    /// Lets a sound be heard like this from now on, if a voice can be had for it.
    public void Hear(Playback playback, in Hearing heard)
    {
        int voice = playback.Voice;
        if (voice < 0)
        {
            if (playback.Clip!.Samples is not { Length: > 0 } || (voice = FindVoice(heard.Loudness)) < 0) return;
            playback.Voice = voice;
            owners[voice] = playback;
            wanted[voice].Number++;
            wanted[voice].Samples = playback.Clip.NextTake()!;
            wanted[voice].Channels = playback.Clip.Channels;
            wanted[voice].Rate = playback.Clip.Rate;
            wanted[voice].Start = playback.Position < LateStart ? 0 : playback.Position;
        }
        ref var order = ref wanted[voice];
        order.Playing = true;
        order.Loop = playback.Loop;
        order.Left = heard.Left;
        order.Right = heard.Right;
        order.Pitch = heard.Pitch;
        order.Dullness = heard.Dullness;
    }

    /// Falls silent for this sound.
    public void Release(Playback playback)
    {
        if (playback.Voice < 0) return;
        wanted[playback.Voice].Playing = false;
        RunOut(playback);
    }

    /// The sound's clock has ended: what the device has not yet played may be heard.
    public void RunOut(Playback playback)
    {
        if (playback.Voice >= 0) owners[playback.Voice] = null;
        playback.Voice = -1;
    }

    /// Hands the frame's orders over. The cutoff is in hertz, 0 for none.
    public void Tell(float lowPass, Room where)
    {
        lock (gate)
        {
            Array.Copy(wanted, told, VoiceCount);
            (toldCutoff, toldRoom) = (lowPass, where);
        }
    }

    int FindVoice(float loudness)
    {
        int quietest = -1;
        float least = loudness * 0.7f;
        for (int i = 0; i < VoiceCount; i++)
        {
            if (owners[i] == null && voices[i].Ended == wanted[i].Number) return i;
            float other = MathF.Max(wanted[i].Left, wanted[i].Right);
            if (other >= least) continue;
            (quietest, least) = (i, other);
        }
        if (quietest >= 0 && owners[quietest] is { } loser) loser.Voice = -1;
        return quietest;
    }

    /// Adds the next moment to an interleaved stereo buffer.
    public void Mix(Span<float> output, int rate)
    {
        if (gate.TryEnter())    // else the last orders hold a little longer
            try
            {
                for (int i = 0; i < VoiceCount; i++) voices[i].Take(told[i]);
                (cutoff, room) = (toldCutoff, toldRoom);
            }
            finally
            {
                gate.Exit();
            }
        for (; output.Length > 0; output = output[Math.Min(output.Length, BlockFrames * 2)..])
            MixBlock(output[..Math.Min(output.Length, BlockFrames * 2)], rate);
    }

    void MixBlock(Span<float> output, int rate)
    {
        Span<float> bed = dry.AsSpan(0, output.Length), world = ringing.AsSpan(0, output.Length);
        bed.Clear();
        world.Clear();
        foreach (var voice in voices) voice.Add(voice.Channels == 1 ? world : bed, rate);   // music and ambience are stereo, and stay dry
        ring.Add(world, room, rate);
        float follow = cutoff > 0 ? 1 - MathF.Exp(-MathF.Tau * cutoff / rate) : 1;
        for (int i = 0; i < output.Length; i += 2)
        {
            lowLeft += follow * (bed[i] + world[i] - lowLeft);
            lowRight += follow * (bed[i + 1] + world[i + 1] - lowRight);
            float peak = MathF.Max(MathF.Abs(lowLeft), MathF.Abs(lowRight)) * level;
            if (peak > 0.95f) level *= 0.95f / peak;    // many shots at once are held down, not cut off
            else level += (1 - level) * 0.00004f;
            output[i] += lowLeft * level;
            output[i + 1] += lowRight * level;
        }
    }
}
