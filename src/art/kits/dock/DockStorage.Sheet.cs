using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;

namespace Art;

/// The folded sheet of a container, and what is sprayed on it.
static partial class DockStorage
{
    // Towards its foot the sheet is dull with dirt.
    static Paint SheetAt(Paint paint, float y) =>
        IsPale(paint) ? paint.Towards(dirt, .4f * MathF.Max(0, (y - Band) / (Height - Post - Band)))       // soot lies below the upper rail
            : paint.Towards(paint.Towards(dirt, .3f).Tint(.76f), (Height - Post - y) / (Height - 2 * Post));

    static Paint Lettering(Paint on) => IsPale(on) ? navy.Tint(1.1f) : Palette.Cream;

    // How high the dark foot of a pale container reaches: all white, it would be a glaring blank.
    const float Band = .92f;

    static bool IsPale(Paint paint) => (paint.Rgb >> 8 & 255) > 0xB0;

    // About so long is one fold of the sheet.
    const float Pitch = .42f;

    // How much of a face its bent edge takes.
    const float Bend = .016f;

    // One fold, along the sheet and into it.
    static readonly (float X, float Z)[] fold = [(0, 0), (.36f, 0), (.5f, .06f), (.86f, .06f), (1, 0)];

    // What other containers and lift trucks have left in a long side, below its name: where, how wide and high to each side, and how deep.
    static readonly (float X, float Y, float Half, float High, float Deep)[] dents =
        [(-1.7f, .86f, .72f, .5f, .085f), (.95f, .74f, .6f, .46f, .075f), (1.75f, .92f, .66f, .42f, .08f)];

    // One flank has the light and one the shade, also where no sun comes; what lies between them is a little darker than what stands out.
    static float LightOn(float from, float to) => from < to ? .66f : from > to ? 1.16f : from > 0 ? .8f : 1;

    // Letters sprayed on the sheet take its light and shade, but go less far in: or whoever looks along the side would see scraps of them.
    static void OnFolds(MeshBuilder b, Paint ink, string text, float x, float y, float high, float length)
    {
        if (b.Coarse) b.Words(ink, text, x, y, -.015f, high);
        else Sprayed(b, ink, letters => Markings.Stencil(letters, text, high), new(x, y), 1, length);
    }

    // Any flat drawing, around its middle.
    static void Sprayed(MeshBuilder b, Paint ink, Action<MeshBuilder> draw, Vector2 middle, float scale, float length, float coat = 0)
    {
        var letters = new MeshBuilder();
        draw(letters);
        for (int i = 0; i < letters.Indices.Count; i += 3)
        {
            int[] corners = [.. letters.Indices[i..(i + 3)]];
            if (i + 3 < letters.Indices.Count && letters.Indices[i + 3] == corners[0])       // a stroke's two halves, in one
            {
                int[] other = [.. letters.Indices[(i + 3)..(i + 6)]];
                int second = Array.Find(corners, corner => !other.Contains(corner)), third = Array.Find(corners, corner => corner != corners[0] && corner != second);
                corners = [corners[0], second, third, Array.Find(other, corner => corner != corners[0] && corner != third)];
                i += 3;
            }
            Spray(b, ink, [.. corners.Select(At)], length, coat);
        }

        Vector2 At(int corner) => middle + new Vector2(letters.Vertices[corner].Position.X, letters.Vertices[corner].Position.Y) * scale;
    }

    // An outline without hollows, on a folded sheet of such a length. A second coat lies on the first. What rain has washed down fades towards its foot.
    static void Spray(MeshBuilder b, Paint ink, Vector2[] piece, float length, float coat = 0, Paint? washedInto = null)
    {
        const float followed = .06f;
        float proud = .022f + coat;
        if (b.Coarse)
        {
            b.Decal(ink, -.015f - coat, piece);
            return;
        }
        float pitch = length / (int)(length / Pitch), left = piece.Min(corner => corner.X), right = piece.Max(corner => corner.X);
        float foot = piece.Min(corner => corner.Y), high = piece.Max(corner => corner.Y) - foot;
        for (int at = (int)((left + length / 2) / pitch); at * pitch - length / 2 < right; at++)
            for (int k = 1; k < fold.Length; k++)
                Piece(piece, (at + fold[k - 1].X) * pitch - length / 2, (at + fold[k].X) * pitch - length / 2, fold[k - 1].Z, fold[k].Z);

        void Piece(Vector2[] whole, float from, float to, float near, float far)
        {
            var cut = Cut(Cut(whole, from, 1), to, -1);
            if (cut.Count < 3) return;
            b.Paint = ink.Tint(LightOn(near, far));
            int first = b.Vertices.Count;
            var normal = Vector3.Normalize(new((far - near) * followed, 0, from - to));
            foreach (var corner in cut)
            {
                if (washedInto != null) b.Paint = washedInto.Towards(ink, (corner.Y - foot) / high).Tint(LightOn(near, far));
                b.Add(new(corner, float.Lerp(near, far, (corner.X - from) / (to - from)) * followed - proud), normal, corner);
            }
            for (int corner = 2; corner < cut.Count; corner++) b.Triangle(first, first + corner - 1, first + corner);
        }
    }

    // What of an outline lies to one side of an upright line.
    static List<Vector2> Cut(IReadOnlyList<Vector2> outline, float x, int side)
    {
        var kept = new List<Vector2>();
        for (int i = 0; i < outline.Count; i++)
        {
            Vector2 here = outline[i], next = outline[(i + 1) % outline.Count];
            float inside = (here.X - x) * side, then = (next.X - x) * side;
            if (inside >= 0) kept.Add(here);
            if (inside * then < 0) kept.Add(Vector2.Lerp(here, next, inside / (inside - then)));
        }
        return kept;
    }

    // Corrugated sheet that faces -z. From afar stripes do as well.
    /// <param name="knocks">Which of the dents it has, if any.</param>
    static void Folds(MeshBuilder b, Paint paint, float length, int knocks = 0)
    {
        int count = (int)(length / Pitch);
        float pitch = length / count;
        Paint low = IsPale(paint) ? Palette.Blue.Tint(.9f) : paint, crest = low.Towards(Palette.Teal.Tint(1.5f), .6f);
        if (b.Coarse)
        {
            Bands(0, length, .05f, 1, 1);                                                                       // side
            for (int i = 0; i < count; i++) Bands((i + .68f) * pitch - length / 2, pitch * .52f, 0, .62f, .92f);        // fold
            if (low == paint || b.Distant) return;
            float left = -length / 2, step = length / 4;
            b.Decal(crest, -.006f, [new(left, Band - .02f), new(-left, Band - .02f), new(-left, Band + .05f),
                new(left + step * 3, Band + .13f),
                new(0, Band + .04f), new(left + step, Band + .13f), new(left, Band + .05f)]);
            return;
        }
        for (int i = 0; i < count; i++)
            for (int k = 1; k < fold.Length; k++)
            {
                Vector3 from = At(i, fold[k - 1]), to = At(i, fold[k]), along = Vector3.Normalize(to - from) * Bend;
                bool isBentAfter = fold[k].Z == 0;
                Column(i + k > 1 && fold[k - 1].Z == 0 ? from + along : from, isBentAfter ? to - along : to, Facing(from, to), Facing(from, to), LightOn(from.Z, to.Z));
                if (!isBentAfter) continue;
                // What stands out is bent, not sharp, and rubbed there.
                Vector3 next = k + 1 < fold.Length ? At(i, fold[k + 1]) : At(i + 1, fold[1]);
                Column(to - along, to + Vector3.Normalize(next - to) * Bend, Facing(from, to), Facing(to, next), 1.22f);
            }

        void Column(Vector3 from, Vector3 to, Vector3 normal, Vector3 nextNormal, float light)
        {
            if (low != paint)
            {
                // The company's colours meet in waves.
                float start = Wave(from.X, 0), end = Wave(to.X, 0);
                Strip(from, to, normal, nextNormal, Post, Post, start, end, low.Towards(dirt, .3f).Tint(light * .84f), low.Tint(light));
                Strip(from, to, normal, nextNormal, start, end, start = Wave(from.X, 1), end = Wave(to.X, 1), crest.Tint(light), crest.Tint(light));
                Strip(from, to, normal, nextNormal, start, end, Height - Post, Height - Post, paint.Tint(light), SheetAt(paint, Height - Post).Tint(light));
            }
            else Strip(from, to, normal, nextNormal, Post, Post, Height - Post, Height - Post, SheetAt(paint, Post).Tint(light), paint.Tint(light));
        }

        static Vector3 Facing(Vector3 from, Vector3 to) => Vector3.Normalize(new(to.Z - from.Z, 0, from.X - to.X));
        Vector3 At(int i, (float X, float Z) corner) => new((i + corner.X) * pitch - length / 2, 0, corner.Z);
        float Wave(float x, int line) => Band - .1f + line * .13f + (.1f + line * .035f) * MathF.Sin(x * 2.6f + line * .5f);

        // From its left edge to its right one the light changes as on a bent sheet.
        void Bands(float x, float wide, float z, float leftLight, float rightLight)
        {
            if (!b.Shows(wide)) return;
            float top = Height - Post, from = low == paint ? Post : Band;
            if (low != paint) Lit(low, low, Post, Band);
            Lit(SheetAt(paint, from), paint, from, top);

            void Lit(Paint below, Paint above, float foot, float head) => b.Blend(-Vector3.UnitZ,
                (new(x - wide / 2, foot, z), below.Tint(leftLight)), (new(x + wide / 2, foot, z), below.Tint(rightLight)),
                (new(x + wide / 2, head, z), above.Tint(rightLight)), (new(x - wide / 2, head, z), above.Tint(leftLight)));
        }

        void Strip(Vector3 from, Vector3 to, Vector3 normal, Vector3 nextNormal, float fromFoot, float toFoot, float fromHead, float toHead, Paint below, Paint above)
        {
            int steps = knocks > 0 ? StepsIn(from.X, to.X, fromFoot, fromHead) : 1;
            int left = Corner(from, fromFoot, normal, below), right = Corner(to, toFoot, nextNormal, below);
            for (int step = 1; step <= steps; step++)
            {
                float up = step / (float)steps;
                var paint = steps == 1 ? above : below.Towards(above, up);
                int nextLeft = Corner(from, float.Lerp(fromFoot, fromHead, up), normal, paint), nextRight = Corner(to, float.Lerp(toFoot, toHead, up), nextNormal, paint);
                b.Quad(left, right, nextRight, nextLeft);
                (left, right) = (nextLeft, nextRight);
            }

            int Corner(Vector3 at, float y, Vector3 facing, Paint of)
            {
                float deep = knocks > 0 ? Dent(at.X, y) : 0, slope = deep > 0 ? (Dent(at.X, y + .02f) - Dent(at.X, y - .02f)) / .04f : 0;
                b.Paint = deep > 0 ? of.Tint(Math.Clamp(1 + slope * 1.4f, .5f, 1.4f)) : of;
                return b.Add(new(at.X, y, at.Z + deep), deep > 0 ? Vector3.Normalize(facing + new Vector3(0, slope, 0)) : facing, new(at.X, y));
            }
        }

        // Only where the sheet is bent does it need more than one face from foot to head.
        int StepsIn(float from, float to, float foot, float head)
        {
            var (x, y, half, high, _) = dents[knocks - 1];
            return from < x + half && to > x - half && foot < y + high && head > y - high ? Math.Clamp((int)((head - foot) / .18f), 1, 6) : 1;
        }

        float Dent(float x, float y)
        {
            var (middle, up, half, high, deep) = dents[knocks - 1];
            float aside = (x - middle) / half, above = (y - up) / high, inside = 1 - aside * aside - above * above;
            return inside > 0 ? deep * inside * inside : 0;
        }
    }

    // The sheet is welded to both rails: without its seams light would lie on the rails in shreds between the folds.
    static void Ledges(MeshBuilder b, Paint frame, float length)
    {
        const float near = -.0305f, far = .065f, high = .075f;
        foreach (var (rail, seam, tint) in (ReadOnlySpan<(float, float, float)>)[(Post, Post + high, .62f), (Height - Post, Height - Post - high, .5f)])
        {
            b.Paint = frame.Tint(tint) with { Gloss = 0 };
            b.Flat(-Vector3.UnitZ, new(-length / 2, rail, near), new(length / 2, rail, near), new(length / 2, seam, far), new(-length / 2, seam, far));
        }
    }
}
