/*
 * Runs the clocks of sounds on the frame loop and turns them into orders for the mixer. Play lists
 * a playback, Advance moves its clock by real time in the input phase, and Listen weighs it
 * against the ears in the prepare phase. What Listen and Stop ask of the mixer reaches the
 * device's thread only with Mixer.Tell. Stopped playbacks stay listed until the next Advance
 * sweeps them out.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// Keeps the clocks of all that plays and tells the mixer what the ears hear of it.
public static class Audio
{
    const float Inaudible = 0.001f;

    static readonly List<Playback> playing = [];
    /// <summary>
    /// Playbacks without a source, kept for PlayOnce to use again; Advance puts them here only once
    /// they have left the list.
    /// </summary>
    static readonly Stack<Playback> spare = new();
    static readonly bool reset = Statics.OnReset(Reset);

    internal static readonly Mixer Mixer = new();
    internal static Ears? Ears;
    internal static IReadOnlyList<Playback> Playing => playing;

    /// Whether somebody can hear.
    public static bool HasDevice { get; internal set; }

    /// Plays a clip once at the ears, as the interface does.
    public static void PlayOnce(SoundClip? clip, float volume = 1, float pitch = 1)
    {
        if (clip == null) return;
        var playback = spare.Count > 0 ? spare.Pop() : new Playback();
        playback.Source = null;
        playback.Loop = false;
        playback.Volume = volume;
        playback.Pitch = pitch;
        Play(playback, clip, 0);
    }

    internal static void Install()
    {
        Assets.Register(".sound", SoundRecipe.Read);
        Assets.Register(".wav", file => SoundFile.Read(file, ".wav"));
        Assets.Register(".ogg", file => SoundFile.Read(file, ".ogg"));
        foreach (string extension in (string[])[".sound", ".wav", ".ogg"]) Assets.Register(extension, Template);
        Loop.On(Phase.Input, Advance);
        Loop.On(Phase.Prepare, Listen);
    }

    /// A clip's file is also the template of an object that plays it at the ears.
    static SceneObject Template(AssetFile file)
    {
        var template = SceneObject.NewTemplate(System.IO.Path.GetFileName(file.Name), null);
        template.Add<Sound>().Clip = Assets.Get<SoundClip>(file.Name);
        return template;
    }

    /// <summary>
    /// Starts from the beginning even if the playback is already running. A voice it still holds is
    /// not released here, so a caller that wants the sound itself to begin anew has to call Stop
    /// first.
    /// </summary>
    internal static void Play(Playback playback, SoundClip clip, float delay)
    {
        clip.Prepare();
        playback.Running = true;
        playback.Clip = clip;
        playback.Position = 0;
        playback.Delay = delay;
        playback.Paused = false;
        // A playback stopped and started again before the next sweep is still in the list; a
        // second entry would move its clock twice a frame.
        if (!playback.Listed) playing.Add(playback);
        playback.Listed = true;
    }

    /// <summary>
    /// Leaves the playback in the list, so it can be called while the list is being walked, as
    /// Advance and Reset do.
    /// </summary>
    internal static void Stop(Playback playback)
    {
        if (!playback.Running) return;
        playback.Running = false;
        playback.Position = 0;
        playback.Paused = false;
        Mixer.Release(playback);
    }

    internal static void Seek(Playback playback, float position)
    {
        if (!playback.Running) return;
        playback.Position = Math.Clamp(position, 0, playback.Clip!.Length);
        // A voice reads its start only when it is assigned, so the old one is given up and the
        // next Listen asks for another at the new position.
        Mixer.Release(playback);
    }

    static void Advance()
    {
        // Closes the gaps in place: those still running move down to kept, in their old order, and
        // the leftover tail is cut off at the end.
        int kept = 0;
        for (int i = 0; i < playing.Count; i++)
        {
            var playback = playing[i];
            if (playback.Running) Advance(playback);
            if (playback.Running) playing[kept++] = playback;
            else
            {
                playback.Listed = false;
                if (ReferenceEquals(playback.Source, null)) spare.Push(playback);   // that of a destroyed source goes with it
            }
        }
        playing.RemoveRange(kept, playing.Count - kept);
    }

    static void Advance(Playback playback)
    {
        var clip = playback.Clip;
        if (clip == null)   // unloaded with its bundle
        {
            Stop(playback);
            return;
        }
        var source = playback.Source;
        // Loop and pitch are taken from the source each frame, before the pause check, so changes
        // made during play have effect.
        if (source != null) (playback.Loop, playback.Pitch) = (source.Loop, source.Pitch);
        if (playback.Paused) return;
        float time = Clock.RealDelta;
        if (playback.Delay > 0)
        {
            playback.Delay -= time;
            if (playback.Delay > 0) return;
            // Only what the frame has left after the delay counts: a delay of 0.01 in a frame of
            // 0.016 seconds starts the clip at 0.006.
            time = -playback.Delay;
        }
        playback.Position += time * Math.Max(0, playback.Pitch);
        if (playback.Position < clip.Length) return;
        // The remainder keeps the loop in time: 2.01 seconds into a clip of 2 becomes 0.01. A clip
        // of no length ends instead, as there is nothing to divide by.
        if (playback.Loop && clip.Length > 0) playback.Position %= clip.Length;
        else
        {
            // Must come before Stop. RunOut takes the voice away without silencing it, so Release
            // inside Stop finds none and the device can play the last samples.
            Mixer.RunOut(playback);
            Stop(playback);
        }
    }

    /// Weighs every sound at the ears.
    static void Listen()
    {
        // Without a device only the weighing is left out; Advance still moves the clocks and ends
        // the sounds.
        if (!HasDevice) return;
        var ears = Ears;
        var place = ears == null ? default : ears.Object.Position;
        var right = ears == null ? Vector3.UnitX : ears.Object.Right;
        var forward = ears == null ? Vector3.UnitZ : ears.Object.Forward;
        var speed = ears == null ? default : ears.Velocity.Measure(place, Clock.RealNow);
        foreach (var playback in playing)
        {
            if (!playback.Running) continue;
            var source = playback.Source;
            if (source != null) playback.Volume = source.Volume;
            var heard = new Hearing(playback.Volume, playback.Pitch);
            if (source != null && source.Positional && ears != null) heard.Place(source, place, right, forward, speed);
            // A sound too quiet to hear loses its voice but not its clock, so it can come back
            // later at the point it would have reached.
            if (playback.Paused || playback.Delay > 0 || heard.Loudness < Inaudible) Mixer.Release(playback);
            else Mixer.Hear(playback, heard);
        }
        var lowPass = ears == null ? null : ears.Object.Get<LowPass>();
        var reverb = ears == null ? null : ears.Object.Get<Reverb>();
        Mixer.Tell(lowPass != null && lowPass.IsOn ? lowPass.Cutoff : 0, reverb != null && reverb.IsOn ? reverb.Room : Room.None);
    }

    static void Reset()
    {
        foreach (var playback in playing)
        {
            Stop(playback);
            playback.Listed = false;
        }
        playing.Clear();
        Ears = null;
        // Stop has changed only the frames' side of the mixer; this hands the silence over without
        // waiting for another Listen.
        Mixer.Tell(0, Room.None);
    }
}
