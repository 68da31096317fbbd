using System;
using System.Numerics;

namespace Engine;

/// What lies on the ground, on a wall or along an edge: shade, marks, and rings that tell how far something reaches.
sealed partial class Cards
{
    const float ReachLine = .965f, ReachBreadth = .17f, ThinnestReach = .1f, BroadestReach = .9f, Large = 2;     // of its radius; metres
    const float LineBright = 1.25f, InnerCover = .45f;
    static readonly Vector3 lineLight = new(.12f, .17f, .1f);
    const int FewestPieces = 6;
    const float SignsApart = 5.2f;      // breadths of the ring: see Reaches

    /// A card that lies level, or a ring: what tells how far something reaches.
    public void Level(Vector3 at, float radius, CardShape shape, Vector3 colour, float cover = 0, float turn = 0, float wall = 0)
    {
        if (IsReach(shape))
        {
            Encircle(at, radius, shape, colour, cover, turn, wall);
            return;
        }
        var (s, c) = MathF.SinCos(turn);
        int n = hidingCount;
        Add(at, new Vector3(c, 0, s) * radius, new Vector3(-s, 0, c) * radius, Thinnest, shape, colour, cover, isGround: true);
        if (n < hidingCount && !WearsAway(shape) && view.Depths != default && Quality.SoftEffects) Mould(hiding.AsSpan(n * 6, 6), eye - at);

        // See card.frag.
        void Mould(Span<CardVertex> corners, Vector3 eye)
        {
            var (u0, u1) = Across(shape);
            var foot = new Vector2(eye.X * c + eye.Z * s, eye.Z * c - eye.X * s) / radius * .5f + new Vector2(.5f);
            foreach (ref var corner in corners)
                corner = corner with { Depth = Moulded, Rise = eye.Y, Clear = float.Lerp(u0, u1, foot.X), Light = foot.Y };
        }
    }

    const float Moulded = -1;       // as a card's depth: it follows the ground's form

    /// A card that lies on a wall or a floor, in the outline of a patch there: its middle, and the corners around it.
    public void Against(ReadOnlySpan<Vector3> patch, Vector3 normal, float radius, CardShape shape, Vector3 colour, float cover, float turn)
    {
        var (level, up) = SurfacePatch.Across(normal);
        var (s, c) = MathF.SinCos(turn);
        Vector3 middle = patch[0], x = (level * c + up * s) / radius, y = (up * c - level * s) / radius;
        var (u0, u1) = Across(shape);
        uint ink = Pack(colour, cover);
        for (int i = 1; i < patch.Length && hidingCount < Most; i += 2)
        {
            int at = hidingCount * 6;
            Quad(hiding, at, middle, patch[i], patch[i + 1], patch[i + 2 < patch.Length ? i + 2 : 1], ink, default, Thinnest);
            foreach (ref var corner in hiding.AsSpan(at, 6)) corner = corner with { Uv = Place(corner.Position - middle) };
            Lay();
        }

        Vector2 Place(Vector3 off) => new(float.Lerp(u0, u1, .5f + .5f * Math.Clamp(Vector3.Dot(off, x), -1, 1)), .5f + .5f * Vector3.Dot(off, y));
    }

    /// A ring, piece by piece: one card for all of it would blur its line. It glows inwards, or upwards as a wall so many metres high.
    void Encircle(Vector3 at, float radius, CardShape shape, Vector3 colour, float cover, float turn, float wall)
    {
        float breadth = wall > 0 ? wall : Math.Clamp(radius * ReachBreadth, ThinnestReach, BroadestReach);
        float outer = radius * ReachLine + (wall > 0 ? 0 : breadth * Reaches.Line), inner = wall > 0 ? outer : outer - breadth;
        var rise = new Vector3(0, wall, 0);
        int parts = radius > Large ? 8 : 4;         // of each sign: else the ring's corners would show
        int pieces = Math.Max(FewestPieces, (int)(MathF.Tau * radius / breadth / SignsApart)) * parts;
        var (u0, u1) = Across(shape);
        float part = (u1 - u0) / parts;
        // The line is brighter, as what glows is, and hides the ground a little; inwards there is only light in the ring's own colour.
        uint ink = Pack(colour, cover * InnerCover), line = Pack(colour * LineBright + lineLight * cover, cover);
        var from = Way(0);
        for (int i = 1; i <= pieces && hidingCount < Most; i++)
        {
            var to = Way(i);
            int piece = wall > 0 ? 0 : (i - 1) % parts;       // a wall has no signs
            Border(at + from * outer, at + to * outer, at + to * inner + rise, at + from * inner + rise, line, ink,
                u0 + piece * part, u0 + (piece + 1) * part);
            from = to;
        }

        Vector3 Way(int corner)
        {
            var (s, c) = MathF.SinCos(turn + corner * MathF.Tau / pieces);
            return new(c, 0, s);
        }
    }

    void Border(Vector3 a, Vector3 b, Vector3 beyondB, Vector3 beyondA, uint line, uint glow, float from, float to)
    {
        int at = hidingCount * 6;
        Quad(hiding, at, a, b, beyondB, beyondA, glow, new(from, 0, to, 1), Thinnest);
        foreach (int corner in (ReadOnlySpan<int>)[0, 1, 3]) hiding[at + corner] = hiding[at + corner] with { Color = line };
        Lay();
    }

    /// A piece of a band of light: bright along its line, and fainter as far as `breadth`. At its two ends it covers more or less.
    public void Fence(Vector3 a, Vector3 b, Vector3 breadth, Vector3 colour, float coverA, float coverB)
    {
        if (hidingCount == Most || coverA <= 0 && coverB <= 0) return;
        var (u0, u1) = Across(CardShape.Reach);
        float thin = (u1 - u0) / 8;         // its sign is in the middle
        int at = hidingCount * 6;
        Border(a, b, b + breadth, a + breadth, Pack(colour * coverA, coverA), Pack(colour * coverA, coverA * InnerCover), u0, u0 + thin);
        hiding[at + 1] = hiding[at + 1] with { Color = Pack(colour * coverB, coverB) };
        foreach (int corner in (ReadOnlySpan<int>)[2, 4]) hiding[at + corner] = hiding[at + corner] with { Color = Pack(colour * coverB, coverB * InnerCover) };
    }

    /// What lies on the ground comes before all else, in its own order.
    void Lay()
    {
        nearness[hidingCount] = UnderAll + hidingCount;
        order[hidingCount] = hidingCount;
        hidingCount++;
    }

    public static bool IsReach(CardShape shape) => shape >= CardShape.Reach;
}
