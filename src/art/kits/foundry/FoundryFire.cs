using System;
using System.Linq;
using System.Numerics;
using static Art.FoundryKit;

namespace Art;

/// Fires and molten iron. Their heat blends from corner to corner, so that none of them looks cut from paper.
static class FoundryFire
{
    /// The mouth of a fire in a wall that faces -z, by the middle of its sill.
    /// <param name="Rise">How far its arch rises; without one it is a half circle.</param>
    public readonly record struct Mouth(float Sill, float Width, float Height, float Depth, float Rise = 0, Blaze Blaze = Blaze.Embers);

    public enum Blaze { Embers, Flames, Out }

    static readonly Paint
        soot = new(0x2C2420),
        clinker = new(0x34282A, .05f, Glow: .02f),
        ash = new(0x6C6864, 0), coldVault = Hearthstone.Tint(.62f) with { Gloss = 0, Glow = .02f }, sootyVault = coldVault.Tint(.36f),
        firelight = new(0xC87040),
        vault = Molten with { Grain = Grain.Brick, Rough = .8f },
        smokedVault = vault with { Rgb = 0x5C2814 };

    /// Iron at a heat from 0, when it has set, to 1, when it is poured.
    public static Paint Heated(float heat)
    {
        float step = Math.Clamp(heat, 0, 1) * (heats.Length - 1);
        int from = Math.Min((int)step, heats.Length - 2);
        var (cooler, hotter) = (heats[from], heats[from + 1]);
        return cooler.Towards(hotter, step - from) with { Glow = float.Lerp(cooler.Glow, hotter.Glow, step - from) };
    }

    static readonly Paint[] heats = [new(0x2C1C18, 0, Glow: .03f), Cooling, RedHot, Molten, WhiteHot];

    extension(MeshBuilder b)
    {
        /// A wall of that size around x, with a chamber in it that is white with heat. The wall is warm around the mouth.
        public void FireWall(Paint wall, float x, float y, float z, float width, float height, in Mouth mouth)
        {
            const float collar = .1f, proud = .06f;
            float half = mouth.Width / 2, sill = mouth.Sill, depth = mouth.Depth, high = mouth.Height;
            bool isOut = mouth.Blaze == Blaze.Out;
            Paint white = isOut ? coldVault.Tint(1.2f) : WhiteHot, coals = isOut ? ash : Molten, embers = isOut ? ash.Tint(.6f) : RedHot;
            Paint cold = wall with { Glow = .02f }, warm = isOut ? wall.Towards(soot, .2f) with { Glow = .02f } : wall.Towards(firelight, .6f) with { Glow = .2f },
                smoked = wall.Towards(soot, .3f) with { Glow = .02f };
            using var _ = b.Place(x, y, z);
            var edge = Outline(mouth, b.Coarse ? 4 : 8, 0);
            var outside = Outline(mouth, b.Coarse ? 4 : 8, collar);
            foreach (int side in LeftAndRight)
            {
                float near = side * half, far = side * width / 2, spring = edge[1].Y;
                b.Band([(At(near, 0), cold), (At(near, sill), warm), (At(near, spring), warm), (At(near, height), smoked)],
                    [At(far, 0), At(far, sill), At(far, spring), At(far, height)], cold);
            }
            var arch = edge[1..^1];
            b.Band([.. arch.Select(p => (At(p.X, p.Y), Smoke(p.Y)))], [.. arch.Select(p => At(p.X, height))], smoked);
            b.Blend(-Vector3.UnitZ, (At(-half, 0), cold), (At(-half, sill), warm), (At(half, sill), warm), (At(half, 0), cold));

            Vector3 hottest = At(0, sill + high * .3f, depth);
            Paint lip = isOut ? Soot : Charred.Towards(Cooling, .8f) with { Glow = .2f };
            for (int i = 1; i < edge.Length; i++)
            {
                Vector2 p = edge[i - 1], q = edge[i], outerP = outside[i - 1], outerQ = outside[i];
                var outwards = Vector3.Normalize(new(q.Y - p.Y, p.X - q.X, 0));
                b.Blend(-Vector3.UnitZ, (At(p.X, p.Y, -proud), lip), (At(q.X, q.Y, -proud), lip),
                    (At(outerQ.X, outerQ.Y, -proud), Soot.Matt), (At(outerP.X, outerP.Y, -proud), Soot.Matt));  // iron collar
                if (!b.Coarse) b.Blend(outwards, (At(outerP.X, outerP.Y, -proud), Soot), (At(outerQ.X, outerQ.Y, -proud), Soot),
                    (At(outerQ.X, outerQ.Y), Soot), (At(outerP.X, outerP.Y), Soot));                            // its side
                b.Blend(-outwards, (At(p.X, p.Y, -proud), Shine(p.Y)), (At(q.X, q.Y, -proud), Shine(q.Y)),
                    (At(q.X, q.Y, depth), Warmth(q.Y)), (At(p.X, p.Y, depth), Warmth(p.Y)));                    // vault
                // The back lies deep: dark where the vault meets it, and ever hotter towards its heart.
                Vector3 farP = Vector3.Lerp(At(p.X, p.Y, depth), hottest, .42f), farQ = Vector3.Lerp(At(q.X, q.Y, depth), hottest, .42f);
                b.Blend(-Vector3.UnitZ, (farP, coals), (At(p.X, p.Y, depth), Deep(p.Y)), (At(q.X, q.Y, depth), Deep(q.Y)), (farQ, coals));
                b.Blend(-Vector3.UnitZ, (hottest, white), (farP, coals), (farQ, coals));
            }
            b.Blend(-Vector3.UnitZ, (hottest, white), (At(-half, sill, depth), Warmth(sill)), (At(half, sill, depth), Warmth(sill)), (hottest, white));
            float bed = depth * .42f, heap = sill + high * .16f;
            b.Blend(-Vector3.UnitZ, (At(-half, sill, -proud), Shine(sill)), (At(half, sill, -proud), Shine(sill)), (At(half, heap, bed), coals),
                (At(-half, heap, bed), coals));   // the coals' slope
            b.Blend(Vector3.UnitY, (At(-half, heap, bed), coals), (At(half, heap, bed), coals), (At(half, sill, depth), embers), (At(-half, sill, depth), embers));
            if (b.Coarse) b.Patch(Soot, 0, sill - collar, -proud, mouth.Width + 2 * collar, collar);            // sill
            else b.Slab(Soot, 0, sill - collar, 0, mouth.Width + 2 * collar, collar - .015f, proud * 2);
            if (mouth.Blaze == Blaze.Flames) Flames(b, mouth);
            if (!b.Coarse) Coals(b, mouth, rows: mouth.Blaze == Blaze.Flames ? 2 : 3);

            // It comes out under the crown of the arch and blackens the bricks there.
            Paint Smoke(float y)
            {
                float up = Math.Clamp((y - edge[1].Y) / half * 1.2f, 0, 1);
                return warm.Towards(soot, up * .85f) with { Glow = warm.Glow * (1 - .75f * up) };
            }

            // The bricks are the hotter the nearer they are to the coals; under the crown they are dark with soot.
            Paint Warmth(float height) => Bricks(height, .6f);

            Paint Shine(float height) => Bricks(height, .3f);

            Paint Deep(float height) => isOut ? Warmth(height) : Warmth(height).Towards(smokedVault, .55f) with { Glow = .12f };

            Paint Bricks(float height, float glow)
            {
                float up = MathF.Sqrt(Math.Clamp((height - sill) / high, 0, 1));
                if (isOut) return coldVault.Towards(sootyVault, up);
                return vault.Towards(smokedVault, up) with { Glow = float.Lerp(glow, .07f, up) };
            }
        }

        /// A strip of wall that faces -z, between a painted edge and a plain one. Its faces share their corners, and with them the light.
        void Band(ReadOnlySpan<(Vector3 At, Paint Paint)> edge, ReadOnlySpan<Vector3> other, Paint plain)
        {
            int first = b.Vertices.Count;
            for (int i = 0; i < edge.Length; i++)
            {
                b.Paint = edge[i].Paint;
                b.Add(edge[i].At, -Vector3.UnitZ, new(edge[i].At.X, edge[i].At.Y));
                b.Paint = plain;
                b.Add(other[i], -Vector3.UnitZ, new(other[i].X, other[i].Y));
            }
            for (int at = first; at + 2 < b.Vertices.Count; at += 2) b.Quad(at, at + 1, at + 3, at + 2);
        }

        /// A gap that faces -z, with the fire behind it: yellow in its middle and red along its rims.
        public void HotSlot(float x, float y, float z, float w, float h)
        {
            bool isUpright = h > w;
            Vector3 from = isUpright ? At(x - w / 2, y, z) : At(x - w / 2, y + h, z), along = isUpright ? At(0, h) : At(w, 0), across = isUpright ? At(w, 0) : At(0, -h);
            Vector3 heart = from + across / 2, end = from + across;
            if (b.Coarse) b.Blend(-Vector3.UnitZ, (from, Molten), (from + along, Molten), (end + along, Molten), (end, Molten));
            else
            {
                b.Blend(-Vector3.UnitZ, (from, Cooling), (from + along, Cooling), (heart + along, WhiteHot), (heart, WhiteHot));
                b.Blend(-Vector3.UnitZ, (heart, WhiteHot), (heart + along, WhiteHot), (end + along, Cooling), (end, Cooling));
            }
        }

        // As many as the vessel around it has in this version.
        public int SidesOf(int sides) => Math.Max(4, (int)MathF.Round(sides * b.Roundness));

        /// The top of molten iron: white in the middle, with a crust where it touches the vessel. The vessel's rim around it is as high:
        /// one that lay above the other would pierce it from afar.
        /// <param name="heap">How high it stands above the rim in its middle, so that it is seen from below.</param>
        /// <param name="lean">How far along z its middle is brightest.</param>
        public void Bath(float y, float radius, int sides, float rim = 0, float heap = 0, float lean = 0)
        {
            ReadOnlySpan<(float Size, float Up, float Heat)> rings = heap > 0
                ? [(.3f, .98f, 1), (.58f, .91f, .84f), (.8f, .72f, .56f), (.94f, .36f, .42f), (1, 0, .95f)]
                : [(.32f, 0, 1), (.78f, 0, .75f), (1, 0, .25f)];
            sides = b.SidesOf(sides);
            b.Paint = Blinding;
            int inner = b.Add(new(0, y + heap, lean), Vector3.UnitY, default);
            foreach (var (size, up, heat) in rings)
            {
                int ring = b.Vertices.Count;
                for (int i = 0; i < sides; i++)
                {
                    b.Paint = Heated(heat + (heap > 0 ? .13f : .06f) * MathF.Sin(i * 2.9f + size * 23)).Towards(Blinding, MathF.Max(0, .85f - size * 1.3f));     // skin, in shreds
                    float wander = size < 1 ? 1 + (heap > 0 ? MathF.Min(.08f, (1 - size) * .6f) : .16f) * MathF.Sin(i * 2.4f + size * 9) : 1;
                    var at = Around(i, sides) * radius * size * wander;
                    b.Add(new(at.X, y + heap * up, at.Y + lean * (1 - size)), Vector3.UnitY, at);
                }
                b.JoinTo(inner, ring, sides);
                inner = ring;
            }
            if (heap > 0 && !b.Coarse) b.Dross(y, radius, heap, rings);
            if (rim == 0) return;
            for (int i = 0; i < sides; i++)
            {
                Vector2 p = Around(i, sides), q = Around(i + 1, sides);
                b.Blend(Vector3.UnitY, (At(p.X * radius, y, p.Y * radius), Cooling), (At(p.X * rim, y, p.Y * rim), Charred),
                    (At(q.X * rim, y, q.Y * rim), Charred), (At(q.X * radius, y, q.Y * radius), Cooling));
            }
        }

        // What has set on it and torn: plates that drift towards the brim, dark in their middles and red along their edges; between them it is white.
        void Dross(float y, float radius, float heap, ReadOnlySpan<(float Size, float Up, float Heat)> slope)
        {
            int seed = (int)(radius * 10);
            Span<Vector2> outline = stackalloc Vector2[7];
            foreach (var (near, far, plates) in (ReadOnlySpan<(float, float, int)>)[(.4f, .64f, 7), (.67f, .93f, 11)])
                for (int plate = 0; plate < plates; plate++)
                {
                    if ((plate * 5 + seed) % 7 == 0) continue;
                    ReadOnlySpan<Vector2> corners =
                        [new(0, near), new(.45f, near - .02f), new(1, near), new(1, far), new(.62f, far + .025f), new(.25f, far - .02f), new(0, far)];
                    var middle = Vector2.Zero;
                    for (int i = 0; i < corners.Length; i++)
                    {
                        // Neighbours share the way their edges run, and draw back from them.
                        const float drawn = .05f;
                        var corner = corners[i];
                        float edge = plate + corner.X, away = corner.Y + .03f * MathF.Sin(edge * 4.1f + seed), size = float.Lerp(away, (near + far) / 2, drawn * 1.6f);
                        float turn = plate + float.Lerp(corner.X, .5f, drawn) + .16f * MathF.Sin(MathF.Round(edge) * 2.7f + near * 9);
                        outline[i] = Around(turn, plates) * size;
                        middle += outline[i] / corners.Length;
                    }
                    Paint dark = clinker.Tint(.8f + (plate * 3 + seed) % 4 * .2f);
                    int inner = On(middle, dark, .02f, slope);
                    foreach (var (share, paint, above) in (ReadOnlySpan<(float, Paint, float)>)
                        [(.66f, dark.Towards(Cooling, .3f) with { Glow = .1f }, .015f), (1, Heated(.56f), 0)])
                    {
                        int ring = b.Vertices.Count;
                        foreach (var corner in outline) On(Vector2.Lerp(middle, corner, share), paint, above, slope);
                        b.JoinTo(inner, ring, outline.Length);
                        inner = ring;
                    }

                    int On(Vector2 at, Paint paint, float above, ReadOnlySpan<(float Size, float Up, float Heat)> heights)
                    {
                        b.Paint = paint;
                        const float Clear = .03f;       // of the round heap below
                        return b.Add(new(at.X * radius, y + heap * Up(at.Length(), heights) + Clear + heap * .06f + above, at.Y * radius), Vector3.UnitY, at);
                    }
                }

            static float Up(float size, ReadOnlySpan<(float Size, float Up, float Heat)> slope)
            {
                int ring = 1;
                while (ring < slope.Length - 1 && slope[ring].Size < size) ring++;
                var (low, high) = (slope[ring - 1], slope[ring]);
                return float.Lerp(low.Up, high.Up, (size - low.Size) / (high.Size - low.Size));
            }
        }

        /// Iron that has run down a wall towards -z and ends in a round drop, which is the last to cool.
        /// <param name="ledge">Below this height it lies on a wall at `under`, above at `over`.</param>
        public void Drip(float x, float top, float length, float wide, float over, float ledge, float under)
        {
            ReadOnlySpan<(float Down, float Half, float Heat)> rows = [(0, 1.9f, .7f), (.07f, 1.15f, .62f), (.2f, .7f, .48f), (.45f, .5f, .3f), (.7f, .42f, .2f),
                (.8f, .62f, .28f), (.88f, .98f, .38f), (.95f, .86f, .34f), (1, .3f, .22f)];
            int done = 0;
            for (int row = 0; row < rows.Length; row++)
            {
                var (down, half, heat) = rows[row];
                float y = top - down * length;
                if (row > 0 && y < ledge && top - rows[row - 1].Down * length > ledge)      // it hangs over the ledge's edge before it goes on below
                {
                    var (last, wider, hotter) = rows[row - 1];
                    float edge = (top - ledge) / length, share = (edge - last) / (down - last);
                    Across(edge + .012f / length, float.Lerp(wider, half, share), float.Lerp(hotter, heat, share), over);
                    Across(edge + .03f / length, float.Lerp(wider, half, share), float.Lerp(hotter, heat, share), under);
                }
                Across(down, half, heat, y < ledge ? under : over);
            }

            void Across(float down, float half, float heat, float away)
            {
                float y = top - down * length, aside = x + wide * .35f * MathF.Sin(down * 5 + x * 7);
                for (int side = -1; side <= 1; side++)
                {
                    b.Paint = Heated(side == 0 ? MathF.Min(1, heat * 1.5f + .06f) : heat * .3f);         // white in its middle, crust along its edges
                    int here = b.Add(new(aside + side * half * wide, y, -away - (side == 0 ? .012f : 0)), Vector3.Normalize(new(side * .8f, 0, -1)), new(side, y));
                    if (done > 0 && side > -1) b.Quad(here - 1, here, here - 3, here - 4);
                }
                done++;
            }
        }

        /// An open round skin of steel about y. What it holds has heated no more than its rim, at the second height.
        public void HotShell(float y0, float r0, float y1, float r1, int sides)
        {
            sides = b.SidesOf(sides);
            Paint cold = (Shell with { Rgb = 0x2C4262 }).Matt;
            ReadOnlySpan<(float Share, Paint Paint)> rows = b.Coarse
                ? [(0, cold), (.6f, cold), (.9f, Charred), (.9f, RedHot), (1, Molten)]
                : [(0, cold), (.6f, cold), (.8f, Charred), (.91f, Charred), (.91f, RedHot), (1, Molten)];
            for (int row = 0; row < rows.Length; row++)
            {
                float y = float.Lerp(y0, y1, rows[row].Share), radius = float.Lerp(r0, r1, rows[row].Share);
                b.Paint = rows[row].Paint;
                for (int i = 0; i <= sides; i++)
                {
                    var way = Around(i, sides);
                    int here = b.Add(new(way.X * radius, y, way.Y * radius), new(way.X, 0, way.Y), new(i * radius, y));
                    if (row > 0 && i > 0) b.Quad(here - sides - 2, here - sides - 1, here, here - 1);
                }
            }
        }

        /// A broken lump that lies among others, by the middle of its foot, as they leave it to be seen from above.
        public void Lump(Paint crown, Paint skin, Paint rim, float size, int number)
        {
            const int corners = 5;
            b.Paint = crown;
            int inner = b.Add(new(size * .1f, size * .5f, 0), Vector3.UnitY, default);
            foreach (var (share, high, paint) in (ReadOnlySpan<(float, float, Paint)>)[(.62f, .4f, skin), (1, -.05f, rim)])
            {
                int ring = b.Vertices.Count;
                b.Paint = paint;
                for (int corner = 0; corner < corners; corner++)
                {
                    var at = Around(corner + number * .37f, corners) * size * share * (.86f + (corner * 5 + number * 3) % 4 * .08f);
                    float up = high + (share < 1 ? (corner * 3 + number) % 3 * .06f : 0);
                    b.Add(new(at.X, size * up, at.Y * .82f), Vector3.Normalize(new(at.X, size, at.Y)), at);
                }
                b.JoinTo(inner, ring, corners);
                inner = ring;
            }
        }

        /// A block of hot iron that stands on y. It cools from its edges.
        public void HotBlock(Paint heart, Paint edge, float x, float y, float z, float w, float h, float d)
        {
            using var _ = b.Place(x, y, z);
            foreach (int turn in AllRound)
            {
                float wide = turn % 180 == 0 ? w : d, deep = turn % 180 == 0 ? d : w;
                using var side = b.Place(0, 0, 0, turn);
                Vector3 low = new(-wide / 2, 0, -deep / 2), high = low with { Y = h }, middle = new(0, h, 0), front = new(0, h * .5f, -deep / 2);
                Vector3 lowEnd = low with { X = -low.X }, highEnd = high with { X = -high.X };
                b.Blend(Vector3.UnitY, (middle, heart), (high, edge), (highEnd, edge), (middle, heart));
                b.Blend(-Vector3.UnitZ, (front, heart), (low, edge), (high, edge), (front, heart));
                b.Blend(-Vector3.UnitZ, (front, heart), (high, edge), (highEnd, edge), (front, heart));
                b.Blend(-Vector3.UnitZ, (front, heart), (highEnd, edge), (lowEnd, edge), (front, heart));
                b.Blend(-Vector3.UnitZ, (front, heart), (lowEnd, edge), (low, edge), (front, heart));
            }
        }
    }

    static Vector3 At(float x, float y, float z = 0) => new(x, y, z);

    // From the right end of the sill over the arch to the left one, so far outside.
    static Vector2[] Outline(in Mouth mouth, int steps, float outside)
    {
        float half = mouth.Width / 2, rise = mouth.Rise > 0 ? mouth.Rise : half, spring = mouth.Sill + mouth.Height - rise;
        var outline = new Vector2[steps + 3];
        (outline[0], outline[^1]) = (new(half + outside, mouth.Sill), new(-half - outside, mouth.Sill));
        for (int step = 0; step <= steps; step++)
            outline[step + 1] = new Vector2(0, spring) + Around(step, steps * 2) * new Vector2(half + outside, rise + outside);
        return outline;
    }

    // A bed of coals: each has a dark crust and glows along its rim, where it lies against the next.
    static void Coals(MeshBuilder b, in Mouth mouth, int rows)
    {
        const int across = 5;
        bool isOut = mouth.Blaze == Blaze.Out;
        for (int row = rows - 1; row >= 0; row--)
            for (int i = 0; i < across; i++)
            {
                int lump = row * across + i;
                float size = mouth.Width / across * (.58f + lump * 5 % 4 * .09f);
                float x = ((i + .5f + (row % 2 - .5f) * .4f) / across - .5f) * mouth.Width * .94f;
                Paint dark = isOut ? ash.Tint(.4f + lump % 4 * .14f) : clinker.Towards(Cooling, lump * 3 % 5 * .13f);
                Paint skin = isOut ? dark.Tint(.75f) : dark.Towards(RedHot, .3f) with { Glow = .12f };
                Paint rim = isOut ? dark.Tint(.35f) : lump % 3 == 0 ? WhiteHot : Molten;
                using var _ = b.Place(x, mouth.Sill + mouth.Height * (.07f + row * .085f) + lump * 3 % 4 * .012f,
                    mouth.Depth * (.12f + row * .19f), lump * 17 % 50 - 25, -32);
                b.Lump(dark, skin, rim, size, lump);
            }
    }

    // Tongues at the back of the chamber: their rims are as bright as what is behind them, so that none has an outline. Others move before them.
    static void Flames(MeshBuilder b, in Mouth mouth)
    {
        const int tongues = 5;
        Paint tip = Molten with { Rgb = 0xC8540F, Glow = .6f };
        ReadOnlySpan<(float Up, float Half, float Aside)> shape = [(0, .9f, 0), (.3f, 1, .4f), (.6f, .56f, .3f), (.84f, .2f, -.4f), (1, 0, -1)];
        for (int i = 0; i < tongues; i++)
        {
            float x = ((i + .5f) / tongues - .5f) * mouth.Width * .8f, half = mouth.Width * .13f, lean = half * (i * 3 % 4 - 1.5f) * .6f;
            float foot = mouth.Sill + mouth.Height * .08f, high = mouth.Height * (.42f + i * 2 % 5 * .06f), z = mouth.Depth * (.7f + i % 2 * .12f);
            for (int part = 1; part < shape.Length; part++)
                foreach (int side in LeftAndRight)
                    b.Blend(-Vector3.UnitZ, (On(shape[part - 1], 0), Heart(part - 1)), (On(shape[part - 1], side), Rim(part - 1)),
                        (On(shape[part], side), Rim(part)), (On(shape[part], 0), Heart(part)));

            Vector3 On((float Up, float Half, float Aside) at, int side) => At(x + at.Aside * lean + side * at.Half * half, foot + at.Up * high, z);
        }

        Paint Heart(int part) => WhiteHot.Towards(tip, part / 4f * part / 4f) with { Glow = 1 - part * .1f };
        Paint Rim(int part) => Molten.Towards(tip, part / 4f) with { Glow = .8f - part * .05f };
    }
}
