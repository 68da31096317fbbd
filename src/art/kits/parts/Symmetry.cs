using System;
using System.Numerics;

namespace Art;

/// The ways in which a part is repeated. Every shape of this project knows them by their bare names.
static class Symmetry
{
    /// The signs of x.
    public static readonly int[] LeftAndRight = [-1, 1];

    /// The turns that bring what is built on the front to the front and to the back.
    public static readonly int[] FrontAndBack = [0, 180];

    /// The turns that bring it to all four sides.
    public static readonly int[] AllRound = [0, 90, 180, 270];

    /// The way to a corner of a regular polygon.
    public static Vector2 Around(float corner, int corners) =>
        new(MathF.Cos(corner * MathF.Tau / corners), MathF.Sin(corner * MathF.Tau / corners));

    /// Builds the same on the front and on the back. It is told -1 on the back, where x runs the other way.
    public static void BothSides(this MeshBuilder b, Action<int> build)
    {
        build(1);
        using (b.Place(0, 0, 0, 180)) build(-1);
    }
}
