/*
 * Moves objects by clips: activated players stand in one shared list, and PlayAll advances those
 * that are playing by the frame's time. Advance turns seconds into passes, gathers the events that
 * fall due, poses the parts through Show and only then tells the events. Show looks the parts up
 * once for a clip and keeps them until a clip is set again.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// Plays one clip on the object and the parts below it, from the beginning whenever it is shown.
public sealed class ClipPlayer : Component
{
    static readonly List<ClipPlayer?> players = [];
    static readonly List<(float At, ClipEvent Told)> due = [];
    static readonly bool reset = Statics.OnReset(players.Clear);

    [Stored] Clip? clip;
    /// Of every clip that it plays.
    [Stored] public float Speed = 1;
    /// Starts when the object is shown.
    [Stored] public bool PlayWhenShown = true;

    (SceneObject? Part, Component? Component, Action<Component, float>? Set)[]? parts;
    /// <summary>
    /// True from Play to the next Advance, so that an event at time 0 is told too; after that, an
    /// event at exactly the last time counts as told.
    /// </summary>
    bool fresh;

    /// What it plays; another clip waits for Play.
    public Clip? Clip { get => clip; set { clip = value; parts = null; Playing = false; } }

    public bool Playing { get; private set; }

    /// Passes since the start.
    public float Time { get; set; }

    /// From the beginning.
    public void Play() => (Playing, Time, fresh) = (clip != null, 0, true);

    public void Play(Clip clip) { Clip = clip; Play(); }

    /// Leaves everything as it stands.
    public void Stop() => Playing = false;

    /// Goes on after a stop, unless the end was reached.
    public void Resume() => Playing = clip != null && (clip.Loop || Time < 1);

    protected override void Activated() { players.Add(this); if (PlayWhenShown) Play(); }
    /// <summary>
    /// The place is emptied, not removed, because PlayAll may be walking the list and its indices
    /// must hold; PlayAll drops the empty places afterwards.
    /// </summary>
    protected override void Deactivated() { if (players.IndexOf(this) is >= 0 and var i) players[i] = null; }

    internal static void PlayAll()
    {
        for (int i = 0; i < players.Count; i++)
            if (players[i] != null && players[i]!.Playing)
                try { players[i]!.Advance(Clock.Delta * players[i]!.Speed); } catch (Exception e) { Log.Error(e); }
        players.RemoveAll(static p => p == null);
    }

    void Advance(float seconds)
    {
        if (clip == null) { Playing = false; return; }
        var played = clip;
        // With Speed 1, .1 seconds of a clip of 2 seconds make .05 passes. A looping clip's time
        // grows on past 1, and Show gets the fraction: 2.25 shows .25.
        float goal = Time + seconds / played.Length;
        if (!played.Loop) goal = MathF.Min(goal, 1);
        due.Clear();
        ClipEvent.Gather(due, played.Events, Time, fresh, goal, played.Loop);
        fresh = false;
        Time = goal;
        Show(played, played.Loop ? goal - MathF.Floor(goal) : goal);
        // Set before the events are told, so that a handler that calls Play is not stopped again.
        if (!played.Loop && goal >= 1) Playing = false;
        for (int i = 0; i < due.Count && this != null; i++) Object.Call(due[i].Told.Operation, due[i].Told.Value);
    }

    void Show(Clip played, float time)
    {
        parts ??= [.. played.Tracks.ConvertAll(t =>
        {
            var part = Track.Find(Object, t.Part);
            var access = t.Kind == TrackKind.Number ? Numbers.Find(t.Field) : null;
            return (part, part != null && access is { } a ? part.Get(a.Type) : null, access?.Set);
        })];
        for (int i = 0; i < parts.Length; i++)
        {
            var track = played.Tracks[i];
            var (part, component, set) = parts[i];
            if (part == null) continue;
            switch (track.Kind)
            {
                case TrackKind.Place: part.LocalPosition = track.VectorAt(time); break;
                case TrackKind.Scale: part.LocalScale = track.VectorAt(time); break;
                case TrackKind.Turn: part.LocalRotation = Quaternion.Normalize(track.TurnAt(time)); break;
                // The curve of a number runs in seconds, the other tracks in parts of the clip's
                // length.
                default: if (component != null) set!(component, track.Value!.At(time * played.Length)); break;
            }
        }
    }
}
