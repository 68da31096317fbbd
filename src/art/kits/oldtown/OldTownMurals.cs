/*
 * Paints flat pictures for a wall out of thin layers, each a little nearer the viewer than the one
 * before; the faces look along -z, so a smaller z lies in front. Paint lays frame and ground,
 * moves the origin forward, and hands over to one motif, which draws its parts from back to front
 * through the helpers for strokes, leaves, flowers and discs. Where a shape needs shaded corners,
 * b.Paint is set before b.Add, and quads then count back from a remembered vertex index, so no
 * other vertices may slip in between. Coarse and Distant meshes get fewer parts and corners.
 * Random choices are seeded by the trade, so the same trade gives the same picture at the same
 * level of detail.
 */
using System;
using System.Numerics;
using static Art.OldTownKit;

namespace Art;

/// What is painted on the walls between the courts, in the colours of the trade: a few large shapes under one red sun or a moon.
static class OldTownMurals
{
    /// <summary>
    /// Moon also serves as the mist in the evening sky and in the night, so a change to it shifts
    /// those grounds too; red is Silk with its glow taken out, and colours suns, one carp and the
    /// blossoms.
    /// </summary>
    static readonly Paint red = Silk with { Glow = 0 }, moon = new(0xF4D088), parchment = new(0xD0A060);

    /// By the middle of its lower edge. Numbers give motifs.
    public static void Paint(MeshBuilder b, Trade trade, float w, float h, int number)
    {
        // Half plaster and half parchment, with a tenth of the trade's cloth, so pictures of one
        // motif still differ from trade to trade.
        Paint sky = Plaster.Towards(parchment, .5f).Towards(trade.Cloth, .1f).Tint(.84f), ink = trade.Cloth.Tint(.62f);
        // The plain patch reaches .06 past the picture at the sides and top and .12 below: it
        // starts at -.12 and is h + .18 high. At -.012 it lies behind the ground at -.018.
        if (b.Coarse) b.Patch(Timber, 0, -.12f, -.012f, w + .12f, h + .18f);                                    // frame
        else Casing(b, 0, 0, .05f, w, h);                  // half sunk in: it leaves the wall its light
        // This choice and the one below must agree, or a motif lands on the wrong ground. Number 7
        // leaves 2, night and bamboo. A negative remainder, such as -1, falls to the default in
        // both and gives plum.
        switch (number % 5)
        {
            case 0 or 1:                                                                                        // an evening, pale over the land
                Paint above = sky.Towards(trade.Cloth, .3f).Tint(.86f), below = sky.Towards(moon, .6f).Tint(1.1f);
                b.Blend(-Vector3.UnitZ, (new(-w / 2, 0, -.018f), below), (new(w / 2, 0, -.018f), below),
                    (new(w / 2, h, -.018f), above), (new(-w / 2, h, -.018f), above));
                break;
            // Night and Carp cover this with shaded colours of their own at -.029 + .006 = -.023,
            // a little in front of it.
            case 2 or 3: b.Patch(ink, 0, 0, -.018f, w, h); break;                                               // night, and deep water
            default:
                b.Patch(sky, 0, 0, -.018f, w, h);
                if (!b.Coarse) Wash(b, sky, w, h);
                break;
        }
        // Holds until the method returns, so depths inside the motifs count from here. Their
        // backgrounds at +.006 still clear the ground at -.018 and the wash at -.0225.
        using var _ = b.Place(0, 0, -.029f);
        switch (number % 5)
        {
            case 0: Peaks(b, trade, sky, w, h); break;
            case 1: Waves(b, sky, ink, w, h); break;
            case 2: Bamboo(b, trade, sky, ink, w, h); break;
            case 3: Carp(b, trade, sky, ink, w, h); break;
            default: Plum(b, sky, ink, w, h); break;
        }
    }

    // A broad brush has been over it, with much water and little colour.
    static void Wash(MeshBuilder b, Paint sky, float w, float h)
    {
        // The remainders scatter the five strokes without chance, so the wash is the same in each
        // picture of one size. Stroke 1 gets 3 % 5 = 3 and 2 % 5 = 2, and so runs from -.32 w to
        // .36 w.
        for (int stroke = 0; stroke < 5; stroke++)
        {
            // High is half the height of a stroke, for the points below go from y - high to y +
            // high.
            float y = h * (.06f + stroke * .185f), high = h * (.04f + stroke * 3 % 4 * .01f), from = (stroke * 3 % 5 * .06f - .5f) * w,
                to = (.5f - stroke * 2 % 5 * .07f) * w;
            int first = b.Vertices.Count;
            const int steps = 7;
            for (int step = 0; step <= steps; step++)
            {
                // The wave is a fixed length, not a share of h. Both ends shrink to .4 of the
                // height, as a brush leaves them.
                float x = float.Lerp(from, to, step / (float)steps), wave = .03f * MathF.Sin(step * 1.4f + stroke * 2), thin = step is 0 or steps ? .4f : 1;
                // Only the middle of the three points is lighter or darker; the edges keep the
                // colour of the sky, so the stroke melts into the ground.
                foreach (var (up, light) in (ReadOnlySpan<(float, float)>)[(0, 1), (.5f, stroke % 2 == 0 ? 1.07f : .92f), (1, 1)])
                {
                    b.Paint = sky.Tint(step is 0 or steps ? 1 : light);
                    // The wave can carry the lowest stroke under the picture when h is small, so y
                    // is held between 0 and h.
                    b.Add(new(x, Math.Clamp(y + wave + (up - .5f) * 2 * high * thin, 0, h), -.0225f), -Vector3.UnitZ, default);
                }
                if (step == 0) continue;
                // Three points were added per step, so here is the lowest of this column and here
                // - 3 the lowest of the last one.
                int here = first + step * 3;
                b.Quad(here - 3, here, here + 1, here - 2);
                b.Quad(here - 2, here + 1, here + 2, here - 1);
            }
        }
    }

    // Mountains in the mist.
    static void Peaks(MeshBuilder b, Trade trade, Paint sky, float w, float h)
    {
        var ridge = sky.Towards(trade.Cloth, .3f);
        // The seed picks one of four places for the sun: a seed of 6 leaves 2, and (2 - 1.5) * .18
        // puts it .09 w right of the middle.
        b.Spot(red, w * (trade.Seed % 4 - 1.5f) * .18f, h * .78f, 0, h * .14f, 14);
        // The order of the draws below decides the shapes; one more draw in between changes every
        // mountain after it.
        var chance = new Random(trade.Seed + 3);
        // From the farthest to the nearest: each next one stands .005 further forward, is lower by
        // .12 before chance has its say, and takes more of the cloth's colour.
        for (int i = 0; i < 5; i++)
        {
            float half = chance.Between(.14f, .26f), top = .86f - i * .12f + chance.Within(.08f), lean = chance.Within(.08f);
            // The remainder spreads the mountains as -.4, 0, .4, -.2, .2, so that neighbours in
            // depth do not stand side by side. The clamp keeps both feet within .49 w of the
            // middle; it needs half below .49, since it throws when its lower bound passes the
            // upper.
            float at = Math.Clamp(((i * 2 + .5f) % 5 / 5 - .5f) * (1 - half * 2) * 1.2f, half - .49f, .49f - half);
            b.Decal(ridge.Towards(trade.Cloth, i * .2f), -.006f - i * .005f, [new((at + lean) * w, top * h), new((at - half * .45f) * w, top * h * .55f),
                new((at - half) * w, 0), new((at + half) * w, 0), new((at + half * .6f) * w, top * h * .4f)]);
        }
    }

    // Three rows of them, each a fan of rings, before a great low sun.
    static void Waves(MeshBuilder b, Paint sky, Paint ink, float w, float h)
    {
        Dome(b, red, 0, h * .4f, 0, h * .46f, 14);
        for (int row = 0; row < 3; row++)
        {
            // The middle row has one fan more, so its crests fall between those of the others: a
            // width of 2.6 gives 4, 5 and 4. Below .62 the other two rows have none; wide is then
            // infinite, but no fan uses it.
            int count = (int)(w / .62f) + row % 2;
            float wide = w / count, y = h * (.3f - row * .15f);
            for (int i = 0; i < count; i++)
                for (int ring = 0; ring < (b.Distant ? 1 : 3); ring++)
                    Dome(b, ring % 2 == 0 ? ink.Tint(1 + row * .1f) : sky.Tint(1.05f), (i + .5f) * wide - w / 2, y, -.006f - (row * 3 + ring) * .004f,
                        wide * (.5f - ring * .13f), 10);
            // Fills the water under the fans, at the depth of their innermost ring. The rows stand
            // at .3, .15 and 0 of h, so for the last one, on the frame itself, the height comes
            // out as zero.
            b.Patch(ink.Tint(1 + row * .1f), 0, MathF.Max(0, y - h * .15f), -.006f - (row * 3 + 2) * .004f, w, MathF.Min(y, h * .15f));
        }
    }

    // A few stems before the moon, their leaves to one side: there is a wind. Each joint is one stroke of a broad brush, wet on its left, dry on its right.
    static void Bamboo(MeshBuilder b, Trade trade, Paint sky, Paint ink, float w, float h)
    {
        Night(b, ink, w, h, new(w * .2f, h * .58f), h * .34f);
        var chance = new Random(trade.Seed + 5);
        // Listed from far to near, because the place in the list sets the depth. Far fades a stem
        // into the night and shortens its leaves.
        ReadOnlySpan<(float X, float Thick, float Far)> stems = [(-.1f, .042f, .7f), (-.43f, .05f, .62f), (.3f, .048f, .5f),
            (.04f, .065f, .25f), (-.33f, .075f, .1f), (.39f, .08f, 0)];
        for (int stem = 0; stem < stems.Length; stem++)
        {
            var (x, thick, far) = stems[stem];
            if (b.Distant && far > .4f) continue;
            // The step of .011 between stems leaves room for the leaves, which reach at most .009
            // before their own stem and so stay behind the next one.
            float z = -.008f - stem * .011f, lean = chance.Within(.05f), high = h / 4.4f;
            var green = Jade.Towards(sky, .3f).Towards(ink, far * .75f) with { Gloss = 0, Grain = Grain.None };
            // Starts up to one joint below the picture, so that the knots of neighbouring stems do
            // not line up. The .022 left out at the top of each joint is the dark gap at the knot.
            for (float low = -high * chance.NextSingle(); low < h; low += high)
                Joint(b, green, x * w, MathF.Max(0, low), MathF.Min(h, low + high - .022f), thick * .8f, lean, z);
            for (int leaf = 0; leaf < (b.Coarse ? 4 : 6); leaf++)
            {
                // Whole division sets leaves in pairs: leaves 2 and 3 both hang at .73 h on an
                // even stem. The angle below the level, in radians, goes round .12, .46 and .8.
                float up = h * (.95f - leaf / 2 * .22f - stem % 2 * .09f), fall = .12f + leaf % 3 * .34f, reach = chance.Between(.24f, .4f) * (1 - far * .3f);
                Vector2 from = new(x * w + lean * up / h, up), to = from + new Vector2(MathF.Cos(fall), -MathF.Sin(fall)) * reach;
                // A leaf whose tip would cross the frame is left out whole. Leaves point right and
                // down, so only those two sides are tested.
                if (to.X < w / 2 - .03f && to.Y > .03f) Leaf(b, green.Tint(.84f + leaf % 3 * .2f), from, to, reach * .1f, z - .004f - leaf % 3 * .0025f);
            }
        }
    }

    // Deep blue above, paler where the mist lies; round the moon the colour has run.
    static void Night(MeshBuilder b, Paint ink, float w, float h, Vector2 middle, float radius)
    {
        const int corners = 20;
        // Each level is a row of two corners across the picture, and the colours run between them;
        // Mist is the share of moonlight mixed into the ink.
        ReadOnlySpan<(float Up, float Light, float Mist)> levels = [(0, 1.25f, .34f), (.16f, 1.2f, .2f), (.42f, 1.02f, .05f), (1, .72f, 0)];
        for (int i = 0; i < levels.Length; i++)
        {
            b.Paint = ink.Towards(moon, levels[i].Mist).Tint(levels[i].Light) with { Gloss = 0 };
            int left = b.Add(new(-w / 2, levels[i].Up * h, .006f), -Vector3.UnitZ, default);
            b.Add(new(w / 2, levels[i].Up * h, .006f), -Vector3.UnitZ, default);
            if (i > 0) b.Quad(left - 2, left - 1, left + 1, left);
        }
        b.Paint = moon.Tint(1.08f);
        // The brightest point sits a little up and left of the middle, which makes the moon look
        // less like a flat disc. The rings start at the index after it.
        int first = b.Add(new(middle + new Vector2(-.1f, .12f) * radius, -.002f), -Vector3.UnitZ, default);
        // From .96 to 1.02 of the radius the colour jumps from mostly moon to mostly ink, which
        // draws the edge; from there to 1.25 it fades slowly as a halo.
        foreach (var (share, blue) in (ReadOnlySpan<(float, float)>)[(.96f, .12f), (1.02f, .62f), (1.25f, .97f)])
            for (int i = 0; i < corners; i++)
            {
                b.Paint = moon.Towards(ink, blue + .05f * MathF.Sin(i * 1.9f));
                var at = middle + Around(i, corners) * radius * share * (1 + .014f * MathF.Sin(i * 2.3f));
                // The halo can pass the frame: in Bamboo it reaches .58 + .34 * 1.25 = 1.005 of h
                // even before the wobble.
                b.Add(new(Vector2.Clamp(at, new(-w / 2, 0), new(w / 2, h)), -.002f), -Vector3.UnitZ, default);
            }
        b.JoinTo(first, first + 1, corners);
        for (int ring = 0; ring < 2; ring++)
            for (int i = 0; i < corners; i++)
            {
                // Inner is the first corner of the nearer ring, and the same corner of the next
                // ring lies 20 further on. The remainder joins the last corner to the first.
                int inner = first + 1 + ring * corners, next = (i + 1) % corners;
                b.Quad(inner + i, inner + corners + i, inner + corners + next, inner + next);
            }
    }

    // Wider at both ends, where the brush was set down and stopped.
    static void Joint(MeshBuilder b, Paint green, float x, float low, float high, float half, float lean, float z)
    {
        // Drops the scraps the frame leaves over. It also catches a joint wholly below the
        // picture, whose top, at most 0, is not above its bottom, raised to 0.
        if (high - low < .02f) return;
        ReadOnlySpan<(float Up, float Wide)> rows = b.Coarse ? [(0, 1), (1, 1)] : [(0, 1.16f), (.14f, .92f), (1, 1.16f)];
        int first = b.Vertices.Count;
        foreach (var (up, wide) in rows)
            foreach (var (across, light) in (ReadOnlySpan<(float, float)>)[(-1, .6f), (-.3f, 1.3f), (1, .82f)])
            {
                float y = float.Lerp(low, high, up);
                // Ends are darker, which marks the knots. A coarse joint has only ends, so it is
                // darker as a whole.
                b.Paint = green.Tint(light * (up is 0 or 1 ? .8f : 1));
                // The lean goes by the height in the picture and not within the joint, so the
                // joints of one stem stay in line.
                b.Add(new(x + lean * y + across * wide * half, y, z), -Vector3.UnitZ, default);
            }
        for (int row = 1; row < rows.Length; row++)
            for (int part = 0; part < 2; part++)
            {
                int here = first + row * 3 + part;
                b.Quad(here - 3, here - 2, here + 1, here);
            }
    }

    // Pressed down, drawn out and lifted: it bends under its own weight, and one half of it is paler.
    static void Leaf(MeshBuilder b, Paint green, Vector2 from, Vector2 to, float half, float z)
    {
        const int steps = 3;
        // The two places must differ, or the direction is not a number and neither are the
        // corners.
        var along = Vector2.Normalize(to - from);
        Vector2 across = new(-along.Y, along.X);
        int first = b.Vertices.Count;
        for (int step = 0; step <= steps; step++)
        {
            // The power moves the widest place towards the stalk: at the four steps the width is
            // about 0, .99, .7 and 0 of half. The added .002 keeps the ends from closing to
            // nothing.
            float gone = step / (float)steps, wide = half * MathF.Sin(MathF.PI * MathF.Pow(gone, .7f)) + .002f;
            var at = Vector2.Lerp(from, to, gone) + across * half * 1.4f * MathF.Sin(gone * MathF.PI);
            foreach (int side in (ReadOnlySpan<int>)[-1, 0, 1])
            {
                b.Paint = green.Tint(side < 0 ? .7f : side == 0 ? 1 : 1.35f);
                b.Add(new(at + across * side * wide, z), -Vector3.UnitZ, default);
            }
            if (step == 0) continue;
            int here = first + step * 3;
            b.Quad(here - 3, here, here + 1, here - 2);
            b.Quad(here - 2, here + 1, here + 2, here - 1);
        }
    }

    // Two that circle each other in a pond. Where they turn, rings run over the water; leaves and a lotus float at the rim.
    static void Carp(MeshBuilder b, Trade trade, Paint sky, Paint ink, float w, float h)
    {
        Paint water = ink.Towards(new(0x2C6C78), .55f) with { Gloss = 0 }, leaf = Jade.Towards(new(0x8CB050), .35f) with { Gloss = 0, Grain = Grain.None };
        ReadOnlySpan<(float Up, float Light)> levels = [(0, .62f), (.5f, 1), (1, 1.5f)];
        for (int i = 0; i < levels.Length; i++)
        {
            b.Paint = water.Tint(levels[i].Light);
            int left = b.Add(new(-w / 2, levels[i].Up * h, .006f), -Vector3.UnitZ, default);
            b.Add(new(w / 2, levels[i].Up * h, .006f), -Vector3.UnitZ, default);
            if (i > 0) b.Quad(left - 2, left - 1, left + 1, left);
        }
        // The second disc is darker, smaller by .024 h and lies in front, so only a thin pale rim
        // of the first is seen.
        for (int ring = 0; ring < 2; ring++)
            b.Spot(water.Tint(ring == 0 ? 1.6f : 1.12f), 0, h * .5f, -.004f * ring, h * (.47f - ring * .024f), b.Coarse ? 14 : 32);
        // Leaves and lotus are sized by the height; in a picture narrower than twice its height
        // they shrink with the width. At 1.5 by 1 they keep .75 of their size.
        float small = MathF.Min(1, w / h / 2);
        ReadOnlySpan<(float X, float Y, float Size, float Turn)> leaves = [(-.44f, .26f, .16f, .4f), (-.4f, .04f, .11f, 2), (-.46f, .88f, .11f, 4),
            (.44f, .78f, .17f, 3.4f), (.41f, .98f, .1f, 5), (.46f, .12f, .13f, 1)];
        foreach (var (x, y, size, turn) in leaves) Floating(b, leaf, new(x * w, y * h), size * h * small, turn, new(w, h));
        // Sits on the first leaf of the list, so the two places must move together.
        if (!b.Distant) using (b.Place(0, 0, -.006f)) Flower(b, trade.Petals.Towards(Plaster, .3f), -.43f * w, .26f * h, h * .09f * small, 1);
        // One drawing serves both: the left fish is turned by half a circle in the plane of the
        // picture, so they swim round each other while the order of their layers stays.
        foreach (int fish in LeftAndRight)
            using (b.Place(fish * h * .3f, h * .5f, -.018f, 0, 0, fish > 0 ? 0 : 180))
            {
                const int steps = 12;
                float size = h * .32f;
                var scales = fish > 0 ? red : Plaster.Tint(1.05f);
                // From head to tail, in units of size. Girth gives half the breadth at each of
                // these places, so both lists must have the same length.
                Vector3[] spine = [new(-.5f, 1.05f, 0), new(-.12f, .74f, 0), new(.1f, .3f, 0), new(.1f, -.2f, 0), new(-.1f, -.6f, 0), new(-.42f, -.86f, 0)];
                float[] girth = [.05f, .22f, .3f, .27f, .14f, .05f];
                // Fins and tail are single strokes of the brush, below the body.
                foreach (var (from, to, wide) in (ReadOnlySpan<(Vector2, Vector2, float)>)[(new(-.36f, -.8f), new(-.62f, -1.3f), .1f),
                    (new(-.38f, -.82f), new(-.86f, -1.14f), .1f),
                    (new(-.38f, -.8f), new(-1, -.86f), .08f), (new(.26f, .3f), new(.56f, -.34f), .13f), (new(.22f, -.1f), new(.4f, -.6f), .08f),
                    (new(-.22f, .42f), new(-.56f, .16f), .09f), (new(-.12f, -.24f), new(-.42f, -.34f), .07f), (new(-.46f, 1.02f), new(-.8f, .98f), .014f),
                    (new(-.4f, 1.06f), new(-.66f, 1.24f), .014f)])
                    Stroke(b, scales.Tint(.82f), from * size, to * size, wide * size);
                using (b.Place(0, 0, -.006f))
                {
                    int first = b.Vertices.Count;
                    for (int i = 0; i <= steps; i++)
                        foreach (var (across, light) in (ReadOnlySpan<(float, float)>)[(-1, 1.5f), (-.25f, 1.12f), (1, .72f)])
                        {
                            b.Paint = scales.Tint(light);
                            b.Add(new(On(i / (float)steps, across) * size, 0), -Vector3.UnitZ, default);
                        }
                    // Each row across the body has three corners, so i + 3 is the same place one
                    // row nearer the tail.
                    for (int i = first; i < first + steps * 3; i += 3)
                        for (int half = 0; half < 2; half++) b.Quad(i + half, i + half + 1, i + half + 4, i + half + 3);
                }
                for (int i = 0; i < 17 && !b.Coarse; i++)
                {
                    // Three scales to a row, the rows .1 apart along the body. Scale 16 is in row
                    // 5 and ends up at .793, well before the tail.
                    var at = On(.26f + i / 3 * .1f + i % 3 * .033f, i % 3 * .5f - .42f) * size;
                    float scale = size * (.1f - i * .003f);
                    // The paler spot in front is smaller and shifted by .26 of the radius, so a
                    // dark crescent of this one is left along one side.
                    b.Spot(scales.Tint(.62f), at.X, at.Y, -.012f, scale, 8);
                    b.Spot(scales.Tint(1.16f - i % 3 * .14f), at.X, at.Y + scale * .26f, -.0165f, scale * .86f, 8);
                }
                var eye = On(.1f, -.1f) * size;
                b.Spot(sky.Tint(1.5f), eye.X, eye.Y, -.021f, .07f * size, 8);
                b.Spot(ink.Tint(.3f), eye.X, eye.Y, -.026f, .035f * size, 6);

                // A place on its body, from head to tail and from belly to back.
                Vector2 On(float along, float across)
                {
                    float part = Math.Clamp(along, 0, 1) * (spine.Length - 1);
                    // At the very tail part is 5; held to 4, the share becomes 1 and the last
                    // girth is reached without reading past the end.
                    int i = Math.Min((int)part, spine.Length - 2);
                    float share = part - i;
                    var at = MeshBuilder.OnCurve(spine, part);
                    var way = Vector3.Normalize(MeshBuilder.OnCurve(spine, part + .05f) - MeshBuilder.OnCurve(spine, part - .05f));
                    // Eases from one girth to the next, so the outline has no kinks at the places
                    // of the spine. The eye, at .1, has part .5 and thus half the breadth (.05 +
                    // .22) / 2 = .135.
                    float wide = float.Lerp(girth[i], girth[i + 1], share * share * (3 - 2 * share));
                    return new Vector2(at.X - way.Y * across * wide, at.Y + way.X * across * wide);
                }
            }
    }

    // Round, with a notch to the stalk. It ends at the frame.
    static void Floating(MeshBuilder b, Paint leaf, Vector2 middle, float radius, float turn, Vector2 picture)
    {
        const float notch = .3f;
        int corners = b.Coarse ? 7 : 14;
        Span<Vector2> outline = stackalloc Vector2[corners + 1];
        // First a darker, larger leaf as a rim, then the leaf itself in front of it.
        foreach (var (light, share, z) in (ReadOnlySpan<(float, float, float)>)[(.6f, 1.06f, -.008f), (1.05f, .96f, -.012f)])
        {
            outline[0] = middle;
            for (int i = 0; i < corners; i++)
            {
                // Divided by corners - 1, so the first and last corner fall on the two sides of
                // the notch. With the middle as a corner of the outline, the notch is cut right to
                // the centre.
                var (sin, cos) = MathF.SinCos(turn + notch / 2 + (MathF.Tau - notch) * i / (corners - 1));
                outline[i + 1] = Vector2.Clamp(middle + new Vector2(cos, sin) * radius * share, new(-picture.X / 2, 0), new(picture.X / 2, picture.Y));
            }
            b.Decal(leaf.Tint(light), z, outline);
        }
    }

    // Broad in its first half, and pointed where the brush was lifted.
    static void Stroke(MeshBuilder b, Paint paint, Vector2 from, Vector2 to, float half)
    {
        var along = Vector2.Normalize(to - from);
        var across = new Vector2(-along.Y, along.X) * half;
        // Runs up one side to the point and back down the other, with half, full and .7 of the
        // breadth. Like a leaf, a stroke needs two different ends.
        b.Decal(paint, 0, [from - across * .5f, Vector2.Lerp(from, to, .3f) - across, Vector2.Lerp(from, to, .65f) - across * .7f, to,
            Vector2.Lerp(from, to, .65f) + across * .7f, Vector2.Lerp(from, to, .3f) + across, from + across * .5f]);
    }

    // Plum in flower, across the sun.
    static void Plum(MeshBuilder b, Paint sky, Paint ink, float w, float h)
    {
        Sun(b, sky, w * .5f - h * .56f, h * .56f, h * .35f);
        foreach (int side in LeftAndRight)                                                                      // a line of the brush all round
        {
            // A patch is placed by its lower edge but by its middle across. Hence the .01 taken
            // off here to centre the line .08 from the frame, and not in the upright ones.
            b.Patch(ink, 0, h / 2 + side * (h / 2 - .08f) - .01f, 0, w - .14f, .02f);
            b.Patch(ink, side * (w / 2 - .08f), .07f, 0, .02f, h - .14f);
        }
        // The trunk comes in from the left frame; the thinner boughs below begin on or close to a
        // stroke drawn before them. Moving one of its places means moving their first ones.
        Bough(b, ink, w, h, .062f, new(-.5f, .16f), new(-.36f, .3f), new(-.22f, .31f), new(-.06f, .42f), new(.08f, .62f), new(.24f, .66f), new(.42f, .82f));
        Bough(b, ink, w, h, .034f, new(-.3f, .29f), new(-.27f, .48f), new(-.31f, .66f), new(-.24f, .9f));
        Bough(b, ink, w, h, .022f, new(-.285f, .56f), new(-.22f, .64f), new(-.16f, .78f));
        Bough(b, ink, w, h, .03f, new(-.1f, .38f), new(.04f, .36f), new(.13f, .26f), new(.27f, .24f));
        Bough(b, ink, w, h, .022f, new(.06f, .58f), new(.05f, .76f), new(.1f, .9f));
        Bough(b, ink, w, h, .022f, new(.22f, .65f), new(.32f, .56f), new(.42f, .55f));
        ReadOnlySpan<(float X, float Y, float Size)> flowers = [(-.29f, .7f, .1f), (-.25f, .87f, .075f), (-.25f, .54f, .07f), (-.17f, .76f, .085f), (-.4f, .33f, .06f),
            (-.04f, .5f, .085f), (.06f, .8f, .1f), (.1f, .3f, .095f), (.19f, .22f, .07f), (.27f, .26f, .055f), (.23f, .73f, .1f), (.32f, .56f, .085f), (.4f, .81f, .07f)];
        // Blossoms right of .15 w, towards the sun, are white to stand out from its red; of the
        // others every third is.
        for (int i = 0; i < flowers.Length; i++)
            Flower(b, flowers[i].X > .15f || i % 3 == 1 ? Plaster.Tint(1.2f) : red.Towards(Plaster, .42f), flowers[i].X * w, flowers[i].Y * h, flowers[i].Size * h, i);
    }

    // The brush was full at its top and nearly dry below, and its edge is not quite round.
    static void Sun(MeshBuilder b, Paint sky, float x, float y, float radius)
    {
        int corners = b.Coarse ? 12 : 32;
        b.Paint = sky.Towards(red, .7f);
        int middle = b.Add(new(x, y, 0), -Vector3.UnitZ, default);
        for (int i = 0; i < corners; i++)
        {
            var away = Around(i, corners);
            // Red makes up .92 of the colour at the top and .32 at the bottom.
            b.Paint = sky.Towards(red, .62f + away.Y * .3f);
            b.Add(new(new Vector2(x, y) + away * radius * (1 + .022f * MathF.Sin(i * 2.3f)), 0), -Vector3.UnitZ, default);
        }
        b.JoinTo(middle, middle + 1, corners);
    }

    // One stroke through those places, in shares of the picture: gnarled, and thinner to its end. Light catches its upper edge.
    static void Bough(MeshBuilder b, Paint ink, float w, float h, float thick, params ReadOnlySpan<Vector2> places)
    {
        // Seven places give 24 steps, or 6 when coarse. At least two places are needed: with one
        // there are no steps, and gone would be zero divided by zero.
        int each = b.Coarse ? 1 : 4, steps = (places.Length - 1) * each, first = b.Vertices.Count;
        Span<Vector3> line = stackalloc Vector3[places.Length];
        for (int i = 0; i < line.Length; i++) line[i] = new(places[i].X * w, places[i].Y * h, -.006f);
        for (int step = 0; step <= steps; step++)
        {
            // Tapers to .14 of the first thickness, while the sine swells and pinches it by up to
            // a fifth for the gnarls.
            float gone = step / (float)steps, half = h * thick * (1 - gone * .86f) * (1 + .2f * MathF.Sin(step * 2.1f));
            Vector3 at = On(gone, line), way = Vector3.Normalize(On(gone + .02f, line) - On(gone - .02f, line));
            // The first end is cut upright, whatever way the bough sets out, so the trunk meets
            // the frame squarely.
            var across = step == 0 ? Vector3.UnitY : new Vector3(-way.Y, way.X, 0);
            foreach (int side in LeftAndRight)
            {
                b.Paint = ink.Tint(side > 0 ? 1.25f : .72f);
                b.Add(at + across * side * half, -Vector3.UnitZ, default);
            }
            if (step > 0) b.Quad(first + step * 2 - 2, first + step * 2, first + step * 2 + 1, first + step * 2 - 1);
        }

        // Held to the ends of the line, so the look ahead and back for the direction works at the
        // first and last step too.
        static Vector3 On(float gone, ReadOnlySpan<Vector3> line) => MeshBuilder.OnCurve(line, Math.Clamp(gone, 0, 1) * (line.Length - 1));
    }

    // Five round petals, deeper in colour towards the heart.
    static void Flower(MeshBuilder b, Paint petals, float x, float y, float size, int turn)
    {
        const int petal = 5;
        // Odd and even flowers lie at two depths, so neighbours in a list that overlap do not
        // share one plane.
        float z = -.012f - turn % 2 * .005f;
        if (b.Coarse)
        {
            b.Spot(petals, x, y, z, size, 5);
            return;
        }
        int corners = petal * 5;
        // This colour is for the middle corner alone; the rim gets the plain one, and the shade
        // between them runs outwards.
        b.Paint = petals.Towards(red, .6f).Tint(.8f);
        int middle = b.Add(new(x, y, z), -Vector3.UnitZ, default);
        b.Paint = petals;
        for (int i = 0; i < corners; i++)
        {
            // Five corners make one petal. The first is drawn in to .62 as the cleft between two
            // petals, the others round it off.
            float reach = (i % petal) switch { 0 => .62f, 1 or 4 => .95f, _ => 1.04f };
            b.Add(new(new Vector2(x, y) + Around(i + turn * 1.7f, corners) * size * reach, z), -Vector3.UnitZ, default);
        }
        b.JoinTo(middle, middle + 1, corners);
        b.Spot(Gold with { Gloss = 0 }, x, y, z - .01f, size * .2f, 6);
    }

    // The upper half of a disc.
    static void Dome(MeshBuilder b, Paint paint, float x, float y, float z, float radius, int steps)
    {
        // A coarse mesh overrides the number the caller asks for. The outline has one point more
        // than steps, from the right end over the top to the left, and its closing edge is the
        // flat side.
        if (b.Coarse) steps = 6;
        Span<Vector2> outline = stackalloc Vector2[steps + 1];
        for (int i = 0; i <= steps; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / steps);
            outline[i] = new(x + cos * radius, y + sin * radius);
        }
        b.Decal(paint, z, outline);
    }
}
