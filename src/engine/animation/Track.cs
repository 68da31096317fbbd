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
}
