using System;
using System.Numerics;

namespace Engine;

/// A band of light on what stands about somebody, as high as his chest. From other sides spikes point at him.
public sealed class Rampart : Renderer, IHasCards
{
    public const int Sides = 48;
    const float Breadth = .34f, Spike = .26f, Edge = 1.2f, Swell = .15f, BeatsASecond = 1.6f;      // the first two in metres

    public Color Whole = Theme.Sky, Broken = Theme.Ember;

    /// Its upper edge: side i runs from corner i to the next.
    public readonly Vector3[] Corners = new Vector3[Sides];

    /// How much of it stands on each side, and how much of a spike there is; 0 to 1.
    public readonly float[] Standing = new float[Sides], Spikes = new float[Sides];

    /// Where the spikes point to, and how far from it they are.
    public Vector3 Middle;
    public float Distance = 1;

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
            if (Spikes[i] <= 0) continue;
            var way = Way(i);
            float size = Spike * (1 + Swell * MathF.Sin(Clock.Now * BeatsASecond * MathF.Tau)) * Spikes[i], turn = MathF.Atan2(way.X, -way.Z);
            var place = Middle + way * Distance;
            cards.Level(place, size * Edge, CardShape.Arrow, default, .7f * Spikes[i], turn);
            cards.Level(place, size, CardShape.Arrow, broken * Spikes[i], Spikes[i], turn);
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
