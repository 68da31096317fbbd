using System;
using System.Numerics;

namespace Engine;

/// A thin line of light along an edge behind which somebody is safe. It fades towards both ends, so that it never stops dead.
public sealed class EdgeLight : Renderer, IHasCards
{
    public const int Most = 48;
    const float Faded = .4f;                            // metres at either end
    const float SeenFrom = .8f;                         // metres before what has the edge: there it is as bright as it gets

    public Color Colour = Theme.Sky;

    /// The edge, of which the first points count, and how far the light lies over what has it.
    public readonly Vector3[] Line = new Vector3[Most];
    public int Count;
    public Vector3 Breadth;

    /// From who is safe there to what has the edge. From beyond it there is no light: it would pass before him.
    public Vector3 Inward;

    /// 0 to 1.
    public float Strength;

    public float Length
    {
        get
        {
            float length = 0;
            for (int i = 1; i < Count; i++) length += Vector3.Distance(Line[i - 1], Line[i]);
            return length;
        }
    }

    void IHasCards.Show(Cards cards)
    {
        float whole = Length, gone = 0, before = 0, seen = Strength * Colour.A * Smooth(Vector3.Dot(Line[0] - cards.Eye, Inward) / SeenFrom);
        if (seen <= 0) return;
        for (int i = 1; i < Count; i++)
        {
            gone += Vector3.Distance(Line[i - 1], Line[i]);
            float light = seen * Smooth(MathF.Min(gone, whole - gone) / MathF.Min(Faded, whole / 2));
            cards.Fence(Line[i - 1], Line[i], Breadth, new(Colour.R, Colour.G, Colour.B), before, light);
            before = light;
        }

        static float Smooth(float share) => Math.Clamp(share, 0, 1) is var part ? part * part * (3 - 2 * part) : 0;
    }

    protected override Bounds OwnBounds
    {
        get
        {
            var bounds = new Bounds(Line[0], Line[0]);
            for (int i = 1; i < Count; i++) bounds = bounds.Join(Line[i]);
            return bounds.Grow(Breadth.Length());
        }
    }
}
