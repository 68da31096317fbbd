using System;
using System.Numerics;

namespace Engine;

enum TrackKind { Place, Turn, Scale, Number }

/// How one thing of one part changes: as many values as the clip has moments, or a curve for a number.
sealed class Track(string part, TrackKind kind)
{
    public readonly string Part = part;
    public readonly TrackKind Kind = kind;
    public string Field = "";
    public Vector3[]? Vectors;
    public Quaternion[]? Turns;
    public Curve? Value;

    /// The part that it is about, seen from the animated object.
    public static SceneObject? Find(SceneObject home, string part) =>
        part == "" ? home : part.Contains('/') ? home.Find(part) : home.Descendant(part);

    /// `time`: 0 to 1.
    public Vector3 VectorAt(float time)
    {
        float at = time * (Vectors!.Length - 1);
        int moment = Math.Min((int)at, Vectors.Length - 2);
        return Vector3.Lerp(Vectors[moment], Vectors[moment + 1], at - moment);
    }

    /// Not yet of length 1.
    public Quaternion TurnAt(float time)
    {
        float at = time * (Turns!.Length - 1);
        int moment = Math.Min((int)at, Turns.Length - 2);
        return Turns[moment] + (Turns[moment + 1] - Turns[moment]) * (at - moment);
    }
}
