using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Art;

/// What tells metal from paint and plastic on a stage: bright steel and blued steel mirror the room each in its own way, parts are joined by
/// collars and dark where they meet, and edges are worn down to the bare metal.
static partial class WeaponShape
{
    /// Round and bright, it mirrors floor, horizon and sky; blued it has a thin line of the lamp, and a second one from the floor.
    static readonly (float End, float Tint)[]
        bright = [(0, .42f), (.09f, .8f), (.3f, .92f), (.4f, .4f), (.47f, .44f), (.52f, .88f), (.7f, 1.05f), (.715f, 1.9f), (.83f, 1.9f), (.845f, 1), (1, .85f)],
        dark = [(0, .42f), (.13f, .66f), (.14f, 1.35f), (.2f, 1.25f), (.21f, .62f), (.6f, .84f), (.82f, 1.1f), (.83f, 2.5f), (.875f, 2.5f), (.885f, 1), (1, .95f)],
        thin = [(0, .42f), (.5f, .8f), (.69f, 1), (.7f, 1.9f), (.84f, 1.9f), (1, .9f)];       // it has room for one

    /// A flat side is lighter above, and has no line along it.
    static readonly (float End, float Tint)[] side = [(0, .62f), (.35f, .86f), (1, 1.2f)];

    /// Across all flat sides of a weapon run the same slanting reflections: a broad one, and a narrow one behind it. As shares of its length.
    static readonly (float End, float Tint)[] panes =
    [
        (.2f, 1), (.262f, 1.42f), (.275f, 1), (.287f, 1.42f), (.49f, 1), (.56f, 1.42f), (.574f, 1), (.588f, 1.42f),
        (.79f, 1), (.84f, 1.42f), (.853f, 1), (.865f, 1.42f), (9, 1),
    ];

    static void Polish(MeshBuilder mesh, int from, int corner, FigurePart part, Figure figure, in Matrix4x4 place)
    {
        if (part.Form is FigureForm.Tube or FigureForm.Turned or FigureForm.Chambers)
        {
            Shade(mesh, from, corner, Vector3.UnitY, part.Shape.Bounds.H < 4 ? thin : IsBright(part, figure) ? bright : dark, cut: true);
            return;
        }
        Shade(mesh, from, corner, Vector3.UnitY, side, cut: false);
        if (part.Form is not (FigureForm.Plate or FigureForm.Block)) return;
        float start = Vector3.Transform(default, place).Z, length = figure.Width * ScaleOf(figure);
        Cut(mesh, from, new(1, .55f, 0), Array.ConvertAll(panes, pane => (start + pane.End * length, pane.Tint)));
    }

    static bool IsBright(FigurePart part, Figure figure) => (Shown(part, figure).Paint.Rgb >> 8 & 255) > 0x54;

    /// Where a part comes out of a thicker one: the end of that, and whether the part goes on to the front of it.
    readonly record struct Joint(float X, bool Ahead, bool Narrow);

    /// From the rear to the front, and never two so near each other that their shadows meet.
    static List<Joint> JointsOf(FigurePart part, FigurePart[] parts)
    {
        const float Short = 4, Apart = 3.2f;
        var joints = new List<Joint>();
        var area = part.Shape.Bounds;
        foreach (var other in parts)
        {
            if (!Covers(other, area)) continue;
            var at = other.Shape.Bounds;
            if (IsOpen(at.Right, 1)) joints.Add(new(at.Right, true, at.W < Short));
            if (IsOpen(at.X, -1)) joints.Add(new(at.X, false, at.W < Short));
        }
        joints.Sort((a, b) => a.X.CompareTo(b.X));
        for (int i = joints.Count - 1; i > 0; i--) if (joints[i].X - joints[i - 1].X < Apart) joints.RemoveAt(i);
        return joints;

        bool IsOpen(float x, int way)
        {
            const float Least = 1.5f;
            if (x - area.X is var from && (from < (way > 0 ? .2f : Least) || from > area.W - (way > 0 ? Least : .2f))) return false;
            return !Array.Exists(parts, part => Covers(part, area) && part.Shape.Holds(new(x + way * Least, area.Centre.Y)));
        }
    }

    /// What is thicker on both sides, and solid.
    static bool Covers(FigurePart part, in Area area)
    {
        const float Thicker = .5f;
        var at = part.Shape.Bounds;
        return part.Finish != Arsenal.Hollow && part.Across.Apart == 0 && at.Y < area.Y - Thicker && at.Bottom > area.Bottom + Thicker
            && part.Form is not (FigureForm.Bar or FigureForm.Bow or FigureForm.Drum or FigureForm.Can);
    }

    /// A ring of the other metal where a barrel or a tube goes into something larger.
    static List<FigurePart> Collars(FigurePart[] parts)
    {
        const float Wide = 1.5f, Proud = .42f;
        var collars = new List<FigurePart>();
        foreach (var part in parts)
        {
            var area = part.Shape.Bounds;
            if (part.Form != FigureForm.Tube || part.Across != default || part.Central || part.Finish == Arsenal.Hollow || area.H is < 3 or > 13 || area.W < 6) continue;
            foreach (var (x, ahead, narrow) in JointsOf(part, parts))
                if (!narrow) collars.Add(Arsenal.Ring(part.Finish == Arsenal.Steel ? Arsenal.Gun : Arsenal.Steel, ahead ? x - .2f : x + .2f - Wide, area, Wide, Proud));
        }
        return collars;
    }

    /// No light gets into the corner between two parts.
    static void Darken(MeshBuilder mesh, int from, FigurePart part, FigurePart[] parts, in Matrix4x4 place)
    {
        const float Deep = .7f, Soft = 1.5f;
        if (part.Form is not (FigureForm.Tube or FigureForm.Turned or FigureForm.Stock)) return;
        var joints = JointsOf(part, parts);
        if (joints.Count == 0) return;
        var placed = place;
        var bands = new List<(float, float)>();
        foreach (var (x, ahead, _) in joints)
            if (part.Across.Apart > 0) bands.AddRange(ahead ? [(At(x), 1), (At(x + Deep), .5f)] : [(At(x - Deep), 1), (At(x), .5f)]);     // there are many of them
            else bands.AddRange(ahead ? [(At(x), 1), (At(x + Deep), .42f), (At(x + Soft), .72f)] : [(At(x - Soft), 1), (At(x - Deep), .72f), (At(x), .42f)]);
        Cut(mesh, from, Vector3.UnitX, [.. bands, (99, 1)]);

        float At(float x) => Vector3.Transform(new(0, 0, x), placed).Z;
    }

    /// Paints what lies between lines across a part; faces that no line meets stay as they are.
    static void Cut(MeshBuilder mesh, int from, Vector3 way, (float End, float Tint)[] bands)
    {
        var faces = CollectionsMarshal.AsSpan(mesh.Indices)[from..].ToArray();
        mesh.Indices.RemoveRange(from, faces.Length);
        for (int i = 0; i < faces.Length; i += 3)
        {
            Vertex a = mesh.Vertices[faces[i]], b = mesh.Vertices[faces[i + 1]], c = mesh.Vertices[faces[i + 2]];
            float atA = Along(a, way), atB = Along(b, way), atC = Along(c, way), low = MathF.Min(atA, MathF.Min(atB, atC)), high = MathF.Max(atA, MathF.Max(atB, atC));
            int band = 0;
            while (band < bands.Length - 1 && bands[band].End <= low) band++;
            if (bands[band].Tint == 1 && high <= bands[band].End) mesh.Indices.AddRange([faces[i], faces[i + 1], faces[i + 2]]);
            else Band(mesh, a, b, c, way, bands);
        }
    }

    /// Each cut has left corners that are alike, and a mesh counts no more than 65,535.
    static void Join(MeshBuilder mesh)
    {
        var known = new Dictionary<(Vector3, Vector3, Vector2, uint, uint), int>();
        var kept = new List<Vertex>();
        foreach (ref int index in CollectionsMarshal.AsSpan(mesh.Indices))
        {
            var corner = mesh.Vertices[index];
            ref int at = ref CollectionsMarshal.GetValueRefOrAddDefault(known, (corner.Position, corner.Normal, corner.Uv, corner.Color, corner.Baked), out bool isKnown);
            if (!isKnown)
            {
                at = kept.Count;
                kept.Add(corner);
            }
            index = at;
        }
        mesh.Vertices.Clear();
        mesh.Vertices.AddRange(kept);
    }

    /// What holds several rounds and turns: hollowed between its chambers, whose mouths are open to the front. Each hollow ends in a round wall.
    static void Chambers(MeshBuilder mesh, Vector3 from, Vector3 to, float radius, int count)
    {
        const float Hollowed = .62f, Depth = .2f, Ring = .66f, Mouth = .2f, Ends = .46f, Wall = .03f;
        float length = Vector3.Distance(from, to), bevel = radius * .06f;
        int sides = count * (mesh.MinSize == 0 ? 18 : 6);
        float half = MathF.PI / count * radius * Hollowed, end = length * Ends, floor = end + length * Wall;
        // Twice where there is an edge, so that each side of it has its own light.
        ReadOnlySpan<(float Y, float In, float Cut, float Round)> rows =
        [
            (0, bevel, 0, 0), (bevel, 0, 0, 0), (end, 0, 0, half), (end, 0, 0, half), (floor, 0, 1, half), (floor, 0, 1, half),
            (length - bevel, 0, 1, 0), (length, bevel, 1, 0)
        ];
        using var _ = mesh.Place(MeshBuilder.Along(from, to));
        var paint = mesh.Paint;
        int first = mesh.Vertices.Count;
        for (int row = 0; row < rows.Length; row++)
            for (int i = 0; i <= sides; i++)
            {
                float turn = i * MathF.Tau / sides;
                mesh.Paint = paint.Tint(1 - .5f * Hollow(turn) * rows[row].Cut);
                var along = Of(rows[Math.Min(row + 1, rows.Length - 1)], turn) - Of(rows[Math.Max(row - 1, 0)], turn);
                mesh.Add(Of(rows[row], turn), Vector3.Cross(Of(rows[row], turn + .02f) - Of(rows[row], turn - .02f), along), new(turn * radius, rows[row].Y));
                if (row > 0 && i > 0 && rows[row] != rows[row - 1]) mesh.Quad(first + row * (sides + 1) + i, first + row * (sides + 1) + i - 1,
                    first + (row - 1) * (sides + 1) + i - 1, first + (row - 1) * (sides + 1) + i);
            }
        mesh.Paint = paint.Tint(.8f);
        foreach (var (row, way) in (ReadOnlySpan<((float, float, float, float), int)>)[(rows[0], -1), (rows[^1], 1)])
        {
            int middle = mesh.Add(new(0, row.Item1, 0), new(0, way, 0), default);
            for (int i = 0; i <= sides; i++)
            {
                var at = Of(row, i * MathF.Tau / sides);
                mesh.Add(at, new(0, way, 0), new(at.X, at.Z));
                if (i > 0) mesh.Triangle(middle, middle + i, middle + i + 1);
            }
        }
        for (int i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / count);
            using var chamber = mesh.Place(sin * radius * Ring, length, cos * radius * Ring);
            mesh.Paint = new(0xB08038, .6f);
            mesh.Cylinder(-.002f, .0012f, radius * Mouth * 1.2f, sides: 16, bevel: 0);      // a brass rim
            mesh.Paint = materials[Arsenal.Hollow].Paint;
            mesh.Cylinder(-.002f, .002f, radius * Mouth, sides: 16, bevel: 0);
        }
        mesh.Paint = paint;

        // How deep it is there, from 0 to 1.
        float Hollow(float turn)
        {
            float pitch = MathF.Tau / count, off = MathF.Abs(turn / pitch - MathF.Floor(turn / pitch) - .5f) * 2;
            return MathF.Max(0, 1 - off * off / (Hollowed * Hollowed));
        }

        Vector3 Of((float Y, float In, float Cut, float Round) row, float turn)
        {
            var (sin, cos) = MathF.SinCos(turn);
            float deep = Hollow(turn), reach = radius * (1 - Depth * deep * row.Cut) - row.In;
            return new(sin * reach, row.Y - row.Round * MathF.Sqrt(deep), cos * reach);
        }
    }

    /// A bore ends where the muzzle around it does: further out it would be a plug.
    static FigurePart Flush(FigurePart bore, float under, ReadOnlySpan<FigurePart> before, float[] halves, float scale)
    {
        const float Shown = .0006f;
        var area = bore.Shape.Bounds;
        if (bore.Form != FigureForm.Tube || area.W > 1.2f || bore.Across.Apart > 0) return bore;
        float end = 0;
        for (int i = 0; i < before.Length; i++)
        {
            var part = before[i];
            if (part.Finish == Arsenal.Hollow || !part.Shape.Holds(new(area.X - .6f, area.Centre.Y))) continue;
            if (part.Form is not (FigureForm.Tube or FigureForm.Block)) return bore;
            float beyond = part.Form == FigureForm.Block ? 0 : Rim(halves[i]).Bevel + (ReachBelow(part, before[..i], halves, scale) > 0 ? Proud : 0);
            end = MathF.Max(end, part.Shape.Bounds.Right * scale + beyond);
        }
        if (end == 0) return bore;
        float own = Rim(area.H * scale / 2).Bevel + (under > 0 ? Proud : 0);
        return bore with { Measures = [(end + Shown - own) / scale - area.W, .. bore.Measures[1..]] };
    }
}
