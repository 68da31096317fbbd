using System.Numerics;

namespace Engine;

/// A letter that the game draws itself. Lengths are heights of a capital, y up from the base line; what lies within a curve against the
/// clock is a hole.
public sealed record DrawnLetter(float Advance, Vector2[][] Curves)
{
    internal void Trace(LetterPen pen, Matrix3x2 place)
    {
        foreach (var curve in Curves)
        {
            pen.Move(Vector2.Transform(curve[0], place));
            for (int i = 1; i < curve.Length; i++) pen.Line(Vector2.Transform(curve[i], place));
            pen.Close();
        }
    }
}
