using System;
using System.Numerics;

namespace Engine;

/// A band of light on what stands about somebody, as high as his chest. Where it is breached, pales stand in another colour.
public sealed class Rampart : Renderer, IHasCards
{
    public const int Sides = 48;
    const float Breadth = .34f, Swell = .15f, BeatsASecond = 1.6f;      // the first in metres
    const int PaleParts = 2;

    static readonly int[] pales = [-4, -1, 2];          // one gap between two, so that it is told from the band without its colour

    public Color Whole = Theme.Sky, Broken = Theme.Ember;

    /// Its upper edge: side i runs from corner i to the next.
    public readonly Vector3[] Corners = new Vector3[Sides];

    /// How much of it stands on each side, and how much of a breach there is in that direction; 0 to 1.
    public readonly float[] Standing = new float[Sides], Breaches = new float[Sides];

    /// What it stands about, and how far from it the pales are.
    public Vector3 Middle;
    public float Distance = 1;

    Vector3 Post(int corner) => Middle + Way(corner) * Distance;

    public static Vector3 Way(int corner)
    {
        var (s, c) = MathF.SinCos(corner * MathF.Tau / Sides);
        return new(c, 0, s);
    }

    /// The corner in that direction.
    public static int Towards(Vector3 way) => (int)MathF.Round((MathF.Atan2(way.Z, way.X) / MathF.Tau + 1) * Sides) % Sides;

    void IHasCards.Show(Cards cards)
    {
        Vector3 whole = new(Whole.R, Whole.G, Whole.B), broken = new(Broken.R, Broken.G, Broken.B);
        for (int i = 0; i < Sides; i++)
        {
            cards.Fence(Corners[i], Corners[(i + 1) % Sides], -Breadth, whole, Standing[i] * Whole.A);
            if (Breaches[i] <= 0) continue;
            float height = Breadth * (1 + Swell * MathF.Sin(Clock.Now * BeatsASecond * MathF.Tau));
            foreach (int pale in pales)
                for (int part = 0; part < PaleParts; part++)
                    cards.Fence(Post(i + pale + part), Post(i + pale + part + 1), -height, broken, Breaches[i]);
        }
    }

    protected override Bounds OwnBounds
    {
        get
        {
            var bounds = new Bounds(Middle, Middle).Grow(Distance);
            foreach (var corner in Corners) bounds = bounds.Join(corner);
            return bounds.Grow(Breadth);
        }
    }
}
