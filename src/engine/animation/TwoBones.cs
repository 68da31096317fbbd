using System;
using System.Numerics;

namespace Engine;

/// An arm or a leg that reaches for something.
public static class TwoBones
{
    /// How far the limb reaches for a point at that distance: it comes to rest softly before it is quite straight.
    public static float Distance(float wanted, float upper, float lower)
    {
        float most = (upper + lower) * .998f, soft = most * .97f;
        if (wanted > soft) wanted = most - (most - soft) * MathF.Exp((soft - wanted) / (most - soft));
        return MathF.Max(wanted, MathF.Abs(upper - lower) + .02f);
    }

    /// Moves the whole limb towards a point that is too far for it, by no more than `most`.
    public static void Follow(SceneObject first, SceneObject middle, SceneObject end, Vector3 goal, float most)
    {
        var to = goal - first.Position;
        float length = Vector3.Distance(first.Position, middle.Position) + Vector3.Distance(middle.Position, end.Position);
        float lack = MathF.Min(to.Length() - length * .97f, most);
        if (lack > 0) first.Position += Vector3.Normalize(to) * lack;
    }

    /// Bends the two objects above `end` so that it comes to a point of the world, in the plane that the joint lies in now.
    public static void Reach(SceneObject first, SceneObject middle, SceneObject end, Vector3 goal)
    {
        Vector3 a = first.Position, b = middle.Position, c = end.Position;
        float upper = Vector3.Distance(a, b), lower = Vector3.Distance(b, c);
        Vector3 to = goal - a, now = c - a;
        if (upper * lower == 0 || to.LengthSquared() < 1e-8f || now.LengthSquared() < 1e-8f) return;
        float far = Distance(to.Length(), upper, lower);
        to = Vector3.Normalize(to);
        // The joint stays on the side where it is, turned along with the line from shoulder to hand.
        var swing = Rotations.Between(now, to);
        var side = Vector3.Transform(b - a, swing);
        side -= to * Vector3.Dot(side, to);
        side = side.LengthSquared() < 1e-8f ? Vector3.Cross(to, MathF.Abs(to.Y) < .9f ? Vector3.UnitY : Vector3.UnitX) : side;
        float along = (upper * upper + far * far - lower * lower) / (2 * far);
        var joint = a + to * along + Vector3.Normalize(side) * MathF.Sqrt(MathF.Max(0, upper * upper - along * along));
        first.Rotation = Rotations.Between(Vector3.Transform(b - a, swing), joint - a) * swing * first.Rotation;
        middle.Rotation = Rotations.Between(end.Position - middle.Position, a + to * far - middle.Position) * middle.Rotation;
    }
}
