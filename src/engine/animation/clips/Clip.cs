using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// A movement: how parts of an object move, turn, grow or change a value over time, and what is told on the way.
public sealed class Clip : EngineObject
{
    internal readonly List<Track> Tracks = [];
    readonly List<ClipEvent> events = [];

    public Clip(string name, float length, bool loop = false)
    {
        Name = name;
        Length = MathF.Max(length, .001f);
        Loop = loop;
    }

    /// In seconds.
    public float Length { get; }
    /// Begins again at its end.
    public bool Loop { get; }
    public IReadOnlyList<ClipEvent> Events => events;

    /// What its file says about a body; other clips may build on it.
    internal Script? Script;
    /// Movements are kept as so many moments, between which straight lines serve.
    internal int Moments => Math.Max(2, (int)MathF.Ceiling(Length * 40) + 1);

    /// Where it puts a part in its first moment, seen from what the part hangs on.
    public Vector3 PlaceOf(string part) => Find(part, TrackKind.Place)?.Vectors![0] ?? default;
    public Quaternion TurnOf(string part) => Find(part, TrackKind.Turn)?.Turns![0] ?? Quaternion.Identity;

    /// The same in its last moment.
    public Vector3 LastPlaceOf(string part) => Find(part, TrackKind.Place)?.Vectors![^1] ?? default;
    public Quaternion LastTurnOf(string part) => Find(part, TrackKind.Turn)?.Turns![^1] ?? Quaternion.Identity;

    Track? Find(string part, TrackKind kind) => Tracks.Find(track => track.Part == part && track.Kind == kind);

    public Clip Tell(ClipEvent told)
    {
        int at = events.Count;
        while (at > 0 && events[at - 1].Time > told.Time) at--;
        events.Insert(at, told);
        return this;
    }

    /// Moves a part of the object; "" is the object itself, "A/B" a child's child, a plain name the first one below that has it.
    public Clip Move(string part, Func<float, Vector3> place) => Add(part, TrackKind.Place, Sample(place));
    public Clip Scale(string part, Func<float, Vector3> scale) => Add(part, TrackKind.Scale, Sample(scale));
    public Clip Turn(string part, Func<float, Quaternion> turn) => Add(part, Sample(turn));

    internal Clip Add(string part, TrackKind kind, Vector3[] vectors) { Tracks.Add(new(part, kind) { Vectors = vectors }); return this; }

    internal Clip Add(string part, Quaternion[] turns)
    {
        for (int i = 1; i < turns.Length; i++) if (Quaternion.Dot(turns[i - 1], turns[i]) < 0) turns[i] = -turns[i];  // the short way round
        Tracks.Add(new(part, TrackKind.Turn) { Turns = turns });
        return this;
    }

    /// Changes a component's number: "Lamp.Intensity".
    public Clip Set(string part, string field, Curve value)
    {
        Tracks.Add(new(part, TrackKind.Number) { Field = field, Value = value });
        return this;
    }

    T[] Sample<T>(Func<float, T> at)
    {
        var samples = new T[Moments];
        for (int i = 0; i < samples.Length; i++) samples[i] = at(Length * i / (samples.Length - 1));
        return samples;
    }

    Clip? mirrored, difference;

    /// The same movement seen in a mirror.
    internal Clip Mirrored => mirrored != null ? mirrored : mirrored = Mirror();

    /// What the movement changes against its own beginning, to be added to others.
    internal Clip Difference => difference != null ? difference : difference = Subtract();

    Clip Mirror()
    {
        var other = new Clip(Name + "~", Length, Loop);
        foreach (var track in Tracks)
        {
            string part = Anatomy.Known?.Opposite(track.Part) ?? track.Part;
            other.Tracks.Add(new(part, track.Kind)
            {
                Field = track.Field, Value = track.Value,
                Turns = track.Turns == null ? null : Array.ConvertAll(track.Turns, q => new Quaternion(q.X, -q.Y, -q.Z, q.W)),
                Vectors = track.Vectors == null || track.Kind == TrackKind.Scale
                    ? track.Vectors : Array.ConvertAll(track.Vectors, v => v with { X = -v.X })
            });
        }
        other.events.AddRange(events);
        return other;
    }

    Clip Subtract()
    {
        var other = new Clip(Name + "+", Length, Loop);
        foreach (var track in Tracks)
            other.Tracks.Add(new(track.Part, track.Kind)
            {
                Field = track.Field, Value = track.Value,
                Turns = track.Turns == null ? null : Array.ConvertAll(track.Turns, q => Quaternion.Inverse(track.Turns[0]) * q),
                Vectors = track.Vectors == null ? null : Array.ConvertAll(track.Vectors,
                    v => track.Kind == TrackKind.Scale ? Engine.Vectors.Divide(v, track.Vectors[0]) : v - track.Vectors[0])
            });
        other.events.AddRange(events);
        return other;
    }
}

