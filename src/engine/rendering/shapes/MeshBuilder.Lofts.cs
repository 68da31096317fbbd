using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

public sealed partial class MeshBuilder
{
    /// Skin stretched over rings along y. Two equal rings in a row make a hard edge. Ends are closed with a small bevel.
    public void Loft(ReadOnlySpan<Ring> rings, int sides = 12, float endBevel = .006f, bool closeStart = true, bool closeEnd = true)
    {
        float thick = 0;
        foreach (var r in rings) thick = MathF.Max(thick, MathF.Min(r.Rx, r.Rz) * 2);
        if (thick < MinSize) return;
        if (rings[0].Square == 2) sides = SidesOf(sides, thick / 2);
        sides = Math.Max(Coarse ? 3 : 4, (int)MathF.Round(sides * Roundness));
        if (Roundness < 1 && rings.Length > 4) rings = Thinned(rings);

        if (Coarse && endBevel <= MinBevel)
        {
            rings = WithSharpEnds(rings, endBevel, closeStart, closeEnd);
            endBevel = 0;
        }

        int n = rings.Length, first = Vertices.Count;
        float girth = MathF.Max(.05f, (rings[0].Rx + rings[n / 2].Rx + rings[n / 2].Rz) * 2.1f);
        float staves = MathF.Round(girth / BoardWidth + .5f) * BoardWidth;
        if (Paint.Grain == Grain.Plates) girth = MathF.Max(1, MathF.Round(girth / PlateWidth)) * PlateWidth;
        float up = rings[n - 1].Y < rings[0].Y ? -1 : 1, run = 0;
        for (int i = 0; i < n; i++)
        {
            if (i > 0) run += MathF.Abs(rings[i].Y - rings[i - 1].Y) + MathF.Abs(rings[i].Rx - rings[i - 1].Rx);
            int low = i > 0 && !Same(rings[i], rings[i - 1]) ? i - 1 : i, high = i < n - 1 && !Same(rings[i], rings[i + 1]) ? i + 1 : i;
            if (low == high) (low, high) = (Math.Max(0, i - 1), Math.Min(n - 1, i + 1));
            var fat = rings[i] with { Rx = MathF.Max(rings[i].Rx, .001f), Rz = MathF.Max(rings[i].Rz, .001f) };
            for (int s = 0; s <= sides; s++)
            {
                float u = s / (float)sides;
                var along = On(rings[high], u) - On(rings[low], u);
                var around = On(fat, u + .02f) - On(fat, u - .02f);
                var normal = Vector3.Cross(along, around) * up;
                // A closed tip has no radius of its own: it simply points along the axis.
                if (normal.LengthSquared() < 1e-12f || rings[i].Rx < 1e-4f) normal = new(0, i == 0 ? -up : up, 0);
                Add(On(rings[i], u), Vector3.Normalize(normal), Paint.Grain == Grain.Wood ? new(run, u * staves) : new(u * girth, run));
            }
        }
        for (int i = 0; i + 1 < n; i++)
            if (!Same(rings[i], rings[i + 1])) Join(first + i * (sides + 1), first + (i + 1) * (sides + 1), sides);
        if (closeStart && rings[0].Rx > 1e-3f) Close(rings[0], first, -up, sides, endBevel);
        if (closeEnd && rings[n - 1].Rx > 1e-3f) Close(rings[n - 1], first + (n - 1) * (sides + 1), up, sides, endBevel);
    }

    /// What is meant to be round has no corners that show: the larger it is, the more sides it gets beyond those asked for.
    /// With less than eight it is meant to have corners, and from afar nobody sees them.
    /// <param name="off">Metres by which a side may miss the circle; as it stands, two pixels in three metres' distance.</param>
    public int SidesOf(int sides, float radius, float off = .006f) =>
        sides < 8 || Coarse || radius < off * 30 ? sides
        : Math.Max(sides, Math.Min(32, (int)MathF.Round(MathF.PI / MathF.Acos(1 - off / radius) / 4) * 4));

    /// As long as with their bevels, which would take half of a plain bar's triangles.
    static Ring[] WithSharpEnds(ReadOnlySpan<Ring> rings, float bevel, bool start, bool end)
    {
        Ring[] sharp = [.. rings];
        float up = sharp[^1].Y < sharp[0].Y ? -1 : 1;
        if (start) sharp[0] = sharp[0] with { Y = sharp[0].Y - up * EndBevel(sharp[0], bevel) };
        if (end) sharp[^1] = sharp[^1] with { Y = sharp[^1].Y + up * EndBevel(sharp[^1], bevel) };
        return sharp;
    }

    static float EndBevel(Ring ring, float wanted) => MathF.Min(wanted, MathF.Min(ring.Rx, ring.Rz) * .5f);

    /// Faces between two rows of vertices.
    void Join(int row, int next, int sides)
    {
        for (int s = 0; s < sides; s++) Quad(row + s, row + s + 1, next + s + 1, next + s);
    }

    void Close(Ring ring, int rim, float up, int sides, float bevel)
    {
        bevel = EndBevel(ring, bevel);
        var flat = ring with { Rx = ring.Rx - bevel, Rz = ring.Rz - bevel, Y = ring.Y + up * bevel };
        int start = Vertices.Count;
        for (int s = 0; s <= sides; s++)
        {
            var p = On(flat, s / (float)sides);
            Add(p, new(0, up, 0), new(p.X, p.Z));
        }
        for (int s = 0; s < sides; s++) Bevel(rim + s, rim + s + 1, start + s + 1, start + s);
        for (int s = 1; s + 1 < sides; s++) Triangle(start, start + s, start + s + 1);
    }

    /// The point of a ring after the share u of its way round.
    static Vector3 On(Ring r, float u)
    {
        var (s, c) = MathF.SinCos(u * MathF.Tau);
        return new(r.Cx + r.Rx * Squared(c, r.Square), r.Y, r.Cz + r.Rz * Squared(s, r.Square));
    }

    /// A sine or cosine bent so that the circle it draws becomes squarer.
    static float Squared(float v, float square) => MathF.CopySign(MathF.Pow(MathF.Abs(v), 2 / square), v);

    static bool Same(Ring a, Ring b) => MathF.Abs(a.Y - b.Y) + MathF.Abs(a.Rx - b.Rx) + MathF.Abs(a.Rz - b.Rz) < 1e-5f;

    /// The rings that matter most for the outline, as many as the roundness allows.
    Ring[] Thinned(ReadOnlySpan<Ring> rings)
    {
        var kept = new List<int> { 0, rings.Length - 1 };
        int wanted = Math.Max(3, (int)MathF.Ceiling((rings.Length - 1) / MathF.Round(1.1f / Roundness)) + 1);
        while (kept.Count < Math.Min(wanted, rings.Length))
        {
            int best = 0, place = 0;
            float most = -1;
            for (int k = 1; k < kept.Count; k++)
                for (int i = kept[k - 1] + 1; i < kept[k]; i++)
                {
                    Ring a = rings[kept[k - 1]], b = rings[kept[k]], r = rings[i];
                    float t = a.Y == b.Y ? 0 : (r.Y - a.Y) / (b.Y - a.Y);
                    float off = MathF.Abs(float.Lerp(a.Rx, b.Rx, t) - r.Rx)
                        + MathF.Abs(float.Lerp(a.Rz, b.Rz, t) - r.Rz) + MathF.Abs(float.Lerp(a.Cz, b.Cz, t) - r.Cz);
                    if (off > most) (most, best, place) = (off, i, k);
                }
            if (most < 0) break;
            kept.Insert(place, best);
        }
        var few = new Ring[kept.Count];
        for (int i = 0; i < few.Length; i++) few[i] = rings[kept[i]];
        return few;
    }

    /// Joins rings of so many corners, whose vertices follow one another from the first on, and closes the last one.
    public void JoinRings(int first, int rings, int corners, bool closed = true)
    {
        for (int ring = 1; ring < rings; ring++)
            for (int i = 0; i < corners; i++)
            {
                int here = first + ring * corners + i, next = first + ring * corners + (i + 1) % corners;
                Quad(here, next, next - corners, here - corners);
            }
        first += (rings - 1) * corners;
        for (int i = 2; i < corners && closed; i++) Triangle(first, first + i - 1, first + i);
    }

    /// A round bar along y from y0 to y1.
    public void Cylinder(float y0, float y1, float r0, float r1 = -1, int sides = 12, float bevel = .006f) =>
        Loft([new(y0, r0, r0), new(y1, r1 < 0 ? r0 : r1, r1 < 0 ? r0 : r1)], sides, bevel);

    /// An egg with its own three radii; square above 2 makes it boxier.
    public void Ball(float cx, float cy, float cz, float rx, float ry, float rz, int sides = 12, float square = 2)
    {
        int steps = Math.Max(4, (int)(sides * .6f * Roundness));
        Span<Ring> rings = stackalloc Ring[steps + 1];
        for (int i = 0; i <= steps; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.PI / steps);
            float r = Squared(MathF.Max(s, 0), square);
            if (r < .02f) r = 0;
            rings[i] = new(cy - ry * Squared(c, square), rx * r, rz * r, cx, cz, square);
        }
        Loft(rings, sides);
    }

    /// A round bar between two points; its ends stay open unless asked for, as they mostly end inside something.
    public void Bar(Vector3 a, Vector3 b, float r0, float r1 = -1, int sides = 8, bool closed = false)
    {
        if (r0 * 2 < MinSize) return;
        float length = Vector3.Distance(a, b);
        using (Place(Along(a, b))) Loft([new(0, r0, r0), new(length, r1 < 0 ? r0 : r1, r1 < 0 ? r0 : r1)], sides, .004f, closed, closed);
    }

    /// A hose through points, rounded between them. With another radius at its end it tapers, as a branch does.
    public void Hose(ReadOnlySpan<Vector3> points, float radius, int sides = 7, int steps = 5, float end = -1)
    {
        if (radius * 2 < MinSize) return;
        sides = Math.Max(4, (int)(sides * Roundness));
        var path = new Vector3[(points.Length - 1) * steps + 1];
        for (int i = 0; i < path.Length; i++) path[i] = OnCurve(points, i / (float)steps);
        int first = Vertices.Count;
        var side = Vector3.UnitX;
        for (int i = 0; i < path.Length; i++)
        {
            var along = Vector3.Normalize(path[Math.Min(i + 1, path.Length - 1)] - path[Math.Max(i - 1, 0)]);
            if (i == 0) side = MathF.Abs(along.X) > .8f ? Vector3.UnitY : Vector3.UnitX;
            side = Vector3.Normalize(side - along * Vector3.Dot(side, along));
            var other = Vector3.Cross(along, side);
            float thick = end < 0 ? radius : float.Lerp(radius, end, i / (path.Length - 1f));
            for (int s = 0; s <= sides; s++)
            {
                var (sin, cos) = MathF.SinCos(s * MathF.Tau / sides);
                var normal = side * cos + other * sin;
                Add(path[i] + normal * thick, normal, new(s * radius, i * .1f));
            }
            if (i > 0) Join(first + (i - 1) * (sides + 1), first + i * (sides + 1), sides);
        }
    }

    /// A smooth curve through all points; t counts them.
    public static Vector3 OnCurve(ReadOnlySpan<Vector3> p, float t)
    {
        int i = Math.Min((int)t, p.Length - 2);
        return Smoothing.Through(p[Math.Max(i - 1, 0)], p[i], p[i + 1], p[Math.Min(i + 2, p.Length - 1)], t - i);
    }
}
