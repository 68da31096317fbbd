using System;
using System.Numerics;
using static Art.OldTownKit;

namespace Art;

/// Roofs that sag in the middle and turn their corners up. Their eaves lie at y = 0.
static class TiledRoofs
{
    /// As a course: a face without rows of tiles, for those that are hardly seen.
    const float Plain = float.PositiveInfinity;

    /// One face, by its half widths and its distances from the middle, at the eaves and at the top.
    readonly record struct Slope(float Half, float TopHalf, float Out, float TopOut, float Height, float Lift)
    {
        /// How much of the eaves runs level.
        public const float Level = .6f;

        /// Across runs from -1 to 1, up from 0 to 1.
        public Vector3 At(float across, float up)
        {
            float lifted = Lift * MathF.Max(0, MathF.Abs(across) - Level) / (1 - Level) * (1 - up) * (1 - up);
            return new(across * float.Lerp(Half, TopHalf, up), Height * up * (.45f + .55f * up) + lifted, -float.Lerp(Out, TopOut, up));
        }
    }

    /// A hipped roof with its ridge along x; course is the width of a row of tiles.
    public static void Hipped(MeshBuilder b, Paint tiles, float w, float d, float height, float course = .45f)
    {
        float ridge = MathF.Max(.05f, w / 2 - d * .35f), lift = MathF.Min(.5f, d * .12f), thick = MathF.Min(.26f, d * .08f);
        foreach (int turn in FrontAndBack)
        {
            using (b.Place(0, 0, 0, turn)) Face(b, tiles, new(w / 2, ridge, d / 2, 0, height, lift), course);
            using (b.Place(0, 0, 0, turn + 90)) Face(b, tiles, new(d / 2, 0, w / 2, ridge, height, lift), d < 3 ? Plain : course);
        }
        b.Paint = tiles.Tint(.75f);
        b.Block(0, height - thick / 2, 0, ridge * 2 + thick, thick * 1.3f, thick, 0);                   // ridge
        if (b.Coarse) return;
        foreach (int side in LeftAndRight)
            b.Bar(new(side * ridge, height, 0),
                new(side * (ridge + thick * 1.5f), height + thick * 2.4f, 0), thick * .6f, .02f, 4);    // horn
    }

    /// The same for a gatehouse that is seen only from the street: it has no back.
    public static void OverStreet(MeshBuilder b, Paint tiles, float w, float d, float height)
    {
        float ridge = w / 2 - d * .3f;
        Face(b, tiles, new(w / 2, ridge, d / 2, 0, height, .5f), .75f);
        foreach (int side in LeftAndRight)
            using (b.Place(0, 0, 0, side * 90)) Face(b, tiles, new(d / 2, 0, w / 2, ridge, height, .5f), Plain);
        b.Patch(tiles.Tint(.75f), 0, height - .1f, -.1f, ridge * 2 + .4f, .35f);    // ridge
    }

    /// The street's half of a roof between two party walls.
    public static void Terraced(MeshBuilder b, Paint tiles, float w, float d, float height)
    {
        Shed(b, tiles, new(w / 2, w / 2, d / 2, 0, height, 0), 1.2f);
        b.Patch(tiles.Tint(.75f), 0, height - .1f, -.1f, w, .35f);      // ridge
    }

    /// A narrow roof around a square house of the given half width, its corners turned up.
    public static void Skirt(MeshBuilder b, Paint tiles, float half, ReadOnlySpan<int> turns)
    {
        foreach (int turn in turns)
            using (b.Place(0, 0, 0, turn)) Face(b, tiles, new(half + .95f, half, half + .95f, half, .6f, .25f), .8f);
    }

    /// A roof of two faces with its ridge along x.
    public static void Gabled(MeshBuilder b, Paint tiles, float w, float d, float height, float course = 1.1f)
    {
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                Shed(b, tiles, new(w / 2, w / 2, d / 2, 0, height, 0), course);
                if (b.Coarse || height < .6f) b.Patch(tiles.Tint(.75f), 0, height - .05f, -.01f, w, .17f);    // ridge
            }
        if (b.Coarse || height < .6f) return;
        // The ridge's tiles lie in each other; of a long one nobody sees them from so near.
        int ridge = w < 5 ? (int)(w / .55f) : 1;
        for (int i = 0; i < ridge; i++)
        {
            float left = (i / (float)ridge - .5f) * (w + .1f);
            b.Paint = tiles.Tint(.8f + i % 3 * .05f);
            b.Bar(new(left, height + .03f, 0), new(left + (w + .1f) / ridge, height + .03f, 0), .115f, ridge > 1 ? .088f : .115f, 7, closed: i == 0 || i == ridge - 1);
        }
    }

    /// A narrow roof against a wall at z = 0.
    public static void Pent(MeshBuilder b, Paint tiles, float w) => Shed(b, tiles, new(w / 2, w / 2, .95f, 0, .55f, 0), .8f);

    // A straight face whose ends are boarded up.
    static void Shed(MeshBuilder b, Paint tiles, Slope slope, float course)
    {
        Face(b, tiles, slope, course);
        if (b.Coarse) return;
        b.Paint = Timber;
        foreach (int side in LeftAndRight)
        {
            Vector3 eaves = slope.At(side, 0), top = slope.At(side, 1);
            b.Flat(Vector3.UnitX * side, eaves, top, top with { Y = -.1f }, eaves with { Y = -.1f });
        }
    }

    /// A roof of eight faces, from one distance off the middle in to another.
    public static void Octagonal(MeshBuilder b, Paint tiles, float outer, float inner, float height)
    {
        var slope = new Slope(outer * HalfSide, inner * HalfSide, outer, inner, height, .5f);
        for (int turn = 0; turn < 360; turn += 45)
            using (b.Place(0, 0, 0, turn))
            {
                Face(b, tiles, slope, .7f);
                b.Paint = Gold;
                if (!b.Coarse)
                    b.Bar(slope.At(1, .1f), slope.At(1, 0) * new Vector3(1.06f, 1.9f, 1.06f), .1f, .02f, 3);    // corner's horn
                if (turn % 90 == 0) b.Lantern(slope.Half * .97f, .38f, -outer * .97f, .3f, aloft: true);
            }
    }

    /// Half the side of an octagon whose faces are a metre off its middle.
    public const float HalfSide = .4142f;

    static void Face(MeshBuilder b, Paint tiles, Slope slope, float course)
    {
        course *= b.Coarse ? 1.6f : .36f;
        if (b.Distant && slope.Height < .7f) course = Plain;

        // In fives, so that a row ends where the eaves begin to rise. From close by every second row is a rib, and all ribs are alike.
        int rows = course == Plain ? 1 : 5 * Math.Max(1, (int)MathF.Round(slope.Half * 2 / course / 5));
        bool near = !b.Coarse && rows > 1, bends = slope.Lift != 0;
        if (near && bends) rows = Math.Max(10, (rows + 5) / 10 * 10);
        else if (near && rows % 2 == 0) rows++;
        float step = near ? 1 / MathF.Round(Math.Clamp(Vector3.Distance(slope.At(0, 0), slope.At(0, 1)) / .8f, 1, 3))
            : b.Distant || slope.Height < (b.Coarse ? 2.4f : 1.6f) ? 1 : .5f;
        for (int i = 0; i < rows; i++)
        {
            bool rib = i % 2 == 1;
            float left = Edge(i), right = Edge(i + 1);
            if (near && rib)
            {
                b.Paint = tiles.Tint(1.1f);
                Rib(b, slope, left, right, step);
                continue;
            }
            for (int k = 0; k < 1 / step - .01f; k++)
            {
                if (near && !bends)
                {
                    Courses(b, slope, left, right, k * step, (k + 1) * step, tiles, i * 3 + k * 5);
                    continue;
                }
                b.Paint = rows == 1 ? tiles : tiles.Tint(rib ? 1.14f : near ? .8f + (i * 3 + k * 5) % 7 * .035f : .88f);
                Row(b, slope, left, right, k * step, (k + 1) * step, rows == 1 ? 0 : rib ? .7f : -.35f);
            }
        }
        if (slope.Lift == 0 || rows == 1)
        {
            Eaves(b, tiles, slope, -1, 1);
            return;
        }
        Eaves(b, tiles, slope, -1, -Slope.Level);
        Eaves(b, tiles, slope, -Slope.Level, Slope.Level);
        Eaves(b, tiles, slope, Slope.Level, 1);

        // Ribs are narrower than what lies between them. Where the eaves bend, a rib ends.
        float Edge(int row)
        {
            float moved = row % 2 == 1 ? .25f : -.25f;
            if (near && bends) moved += .25f;
            else if (row == 0 || row == rows || !near && row * 5 % rows == 0) moved = 0;
            return (row + moved) * 2 / rows - 1;
        }
    }

    // The flat tiles between two ribs: each lies in the shade of the next one up.
    static void Courses(MeshBuilder b, in Slope slope, float left, float right, float from, float to, Paint tiles, int number)
    {
        const float tile = .42f;
        Vector3 p = slope.At(left, from), q = slope.At(right, from), r = slope.At(right, to), s = slope.At(left, to);
        var normal = Vector3.Normalize(Vector3.Cross(s - p, q - p));
        int count = Math.Clamp((int)MathF.Round(Vector3.Distance(p, s) / tile), 1, 4);
        for (int i = 0; i < count; i++)
        {
            float low = i / (float)count, high = (i + 1f) / count, tone = .86f + (number + i * 4) % 7 * .03f;
            Paint lit = tiles.Tint(tone * 1.12f), shaded = tiles.Tint(tone * .42f);
            b.Blend(normal, (Vector3.Lerp(p, s, low), lit), (Vector3.Lerp(q, r, low), lit), (Vector3.Lerp(q, r, high), shaded), (Vector3.Lerp(p, s, high), shaded));
        }
    }

    // Round tiles, one above the other, which end in a disc at the eaves.
    static void Rib(MeshBuilder b, in Slope slope, float left, float right, float step)
    {
        float middle = (left + right) / 2, radius = (right - left) * slope.Half / 2;
        var up = Vector3.Normalize(new(0, slope.Out - slope.TopOut, -slope.Height)) * radius * .8f;
        int first = b.Vertices.Count;
        // It bends where the tiles beside it do: else one sees through between them.
        for (int i = 0; i < 1 / step + .99f; i++)
        {
            float at = i * step;
            b.Add(slope.At(left, at), new(-.9f, .4f, -.1f), new(left, at));
            b.Add(slope.At(middle, at) + up, Vector3.Normalize(up), new(middle, at));
            b.Add(slope.At(right, at), new(.9f, .4f, -.1f), new(right, at));
        }
        for (int row = first; row < b.Vertices.Count - 3; row += 3)
            for (int side = 0; side < 2; side++) b.Quad(row + side, row + side + 1, row + side + 4, row + side + 3);
        var end = slope.At(middle, 0);
        var tile = b.Paint;
        b.Spot(tile.Tint(1.15f), end.X, end.Y - radius * .08f, end.Z - .03f, radius * 1.06f, 11);
        b.Spot(tile.Tint(.86f), end.X, end.Y - radius * .08f, end.Z - .04f, radius * .7f, 8);
    }

    // Its normals lean outwards by the bend: light runs over it as over a round tile.
    static void Row(MeshBuilder b, in Slope slope, float left, float right, float from, float to, float bend)
    {
        Vector3 p = slope.At(left, from), q = slope.At(right, from), r = slope.At(right, to), s = slope.At(left, to);
        var normal = Vector3.Normalize(Vector3.Cross(s - p, q - p));
        var aside = Vector3.Normalize(q - p) * bend;
        b.Quad(Corner(p, -1), Corner(q, 1), Corner(r, 1), Corner(s, -1));

        int Corner(Vector3 at, int side) => b.Add(at, normal + aside * side, new(at.X, at.Z));
    }

    // The roof's edge and its underside.
    static void Eaves(MeshBuilder b, Paint tiles, Slope slope, float left, float right)
    {
        var drop = new Vector3(0, -.1f, 0);
        Vector3 from = slope.At(left, 0), to = slope.At(right, 0);
        b.Paint = tiles.Tint(.7f);
        b.Flat(-Vector3.UnitZ, from, to, to + drop, from + drop);
        b.Paint = Timber.Tint(1.25f);
        b.Flat(-Vector3.UnitY, from + drop, to + drop, slope.At(right, 1) with { Y = drop.Y }, slope.At(left, 1) with { Y = drop.Y });
    }
}
