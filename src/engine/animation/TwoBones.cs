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

    /// <summary>Bends the two objects above `end` so that it comes to a point of the world, in the plane that the joint lies in now.</summary>
    /// <param name="bend">Where the joint points by nature: it strays from there only so far.</param>
    public static void Reach(SceneObject first, SceneObject middle, SceneObject end, Vector3 goal, Vector3 bend = default)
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
        if (bend != default) side = Within(side, bend, to);
        float along = (upper * upper + far * far - lower * lower) / (2 * far);
        var joint = a + to * along + Vector3.Normalize(side) * MathF.Sqrt(MathF.Max(0, upper * upper - along * along));
        first.Rotation = Rotations.Between(Vector3.Transform(b - a, swing), joint - a) * swing * first.Rotation;
        middle.Rotation = Rotations.Between(end.Position - middle.Position, a + to * far - middle.Position) * middle.Rotation;
    }

    /// Turns a joint's side about the line that the limb reaches along, until it is near enough to where it points by nature.
    static Vector3 Within(Vector3 side, Vector3 bend, Vector3 to)
    {
        const float Farthest = 1;       // radians
        bend = Vector3.Normalize(bend);
        var natural = bend - to * Vector3.Dot(bend, to);
        float clear = natural.Length();         // a limb that reaches just that way may bend to any side
        if (clear < .05f) return side;
        float away = MathF.Atan2(Vector3.Dot(Vector3.Cross(natural, side), to), Vector3.Dot(natural, side));
        float most = float.Lerp(MathF.PI, Farthest, MathF.Min(1, clear * 2));
        float back = Math.Clamp(away, -most, most) - away;
        return back == 0 ? side : Vector3.Transform(side, Quaternion.CreateFromAxisAngle(to, back));
    }
}
