/*
 * Builds three kinds of foundry cover into the MeshBuilder it is given: a stack of iron bars, a
 * wheeled tub and strapped packs of bricks. Pigs, Skip and Bricks are the entry points, and each
 * lays out big solids first, then hands faces to private helpers for surface detail. The helpers
 * draw in the frame opened by the caller's b.Place, with outwards as -z, and each using closes its
 * frame again. The builder also carries b.Paint and b.Edge from call to call, so they must be set
 * before the shapes that use them. Scatter comes from fixed seeds or plain arithmetic, so the same
 * arguments give the same piece. Where b.Coarse is set, small details are dropped and shapes get
 * fewer parts.
 */
using System;
using System.Numerics;
using static Art.FoundryKit;

namespace Art;

/// The foundry's stock. Low cover is 2 x 1.2 x 0.8 m; each piece stands on its origin.
static partial class FoundryStock
{
    static readonly Paint
        overfired = Firebrick with { Rgb = 0x7C6254 },
        rim = Cast with { Rgb = 0x384A5C, Gloss = .22f },
        embers = new(0x4C1E12, 0, Glow: .14f),
        coldIron = new(0x58708C),            // in the light of a fire that is grey: grey would be wood
        sheet = new(0x4E5A50, .3f, Grain.Cloth, .5f);

    /// Low cover: bars of metal, stacked crosswise on two skids.
    public static void Pigs(MeshBuilder b, Paint metal)
    {
        const int layers = 4;
        // One bar's height, 1.1 / 4 = .275; on skids of .1 the stack comes to 1.2. The fixed leans
        // further down (4, 7.3 and 4.9 degrees) follow the bars' sloping faces at this height, so
        // they have to change along with the number of layers.
        const float pig = 1.1f / layers;
        var chance = new Random(31);
        // The caller's metal only lends its hue: it is drawn well towards coldIron and darkened,
        // while gloss, grain and roughness are set here.
        metal = RawIron with { Rgb = metal.Towards(coldIron, .64f).Tint(.57f).Rgb, Gloss = .3f, Grain = Grain.Concrete, Rough = 1 };
        foreach (int side in LeftAndRight) b.Slab(Palette.WoodDark, side * .7f, 0, 0, .16f, .1f, .8f);                              // skids
        // A dark core, from .1 up to 1.15, closes the view through the gaps between the bars.
        if (!b.Coarse) b.Slab(Soot.Tint(.5f), 0, .1f, 0, 1.86f, layers * pig - .05f, .62f);
        for (int layer = 0; layer < layers; layer++)
        {
            // Even layers hold two long bars, each .4 deep; odd layers hold four short ones, each
            // .5 wide. With four layers the top one is crosswise, and only that kind gets the
            // hollow which Mark draws on top.
            bool along = layer % 2 == 0;
            int count = along ? 2 : 4;
            float wide = (along ? .8f : 2) / count, y = .1f + layer * pig;
            for (int i = 0; i < count; i++)
            {
                // Centres the row on the origin: four bars of .5 stand at -.75, -.25, .25 and .75.
                // Both random values are drawn for each bar at either level of detail, so coarse
                // and fine stacks lie alike.
                float at = (i + .5f - count / 2f) * wide, slip = chance.Within(.015f), turn = chance.Within(along ? .5f : 1.6f);
                using var _ = b.Place(along ? slip : at, y, along ? at : slip, turn);
                // Neighbours in a layer are two steps apart in the cycle of four, so their tints
                // differ by .22: in layer 0 they are .82 and 1.04.
                var cast = metal.Tint(.82f + (i * 2 + layer) % 4 * .11f);
                b.Paint = cast;
                b.Edge = cast.Tint(1.5f) with { Gloss = .6f };
                if (along) b.Block(0, 0, 0, 1.95f, pig, wide - .016f, .022f, .98f, .88f);
                else b.Block(0, 0, 0, wide - .016f, pig, .78f, .024f, .86f, .94f);
                // Edge stays on the builder until it is cleared, and the marks drawn next must not
                // take on the bright edge.
                b.Edge = null;
                // i * 2 - 1 gives -1 for the front bar and 1 for the back one, so that each shows
                // its panel on the outer side and not towards its neighbour.
                if (along) Maker(b, cast, wide, pig, i * 2 - 1, layer);
                if (!along) Mark(b, cast, wide, pig, i, layer == layers - 1);
                // What looks out at the ends of the stack.
                if (along)
                    foreach (int end in LeftAndRight)
                        using (b.Place(end * .975f, 0, 0, end * -90, 4)) Skin(b, cast, wide - .05f, pig, $"{layer + i * 2 + 3}", layer + i + end);
                else if (i is 0 or 3)
                    using (b.Place(i == 0 ? .008f - wide / 2 : wide / 2 - .008f, 0, 0, i == 0 ? 90 : -90, 7.3f)) Skin(b, cast, .72f, pig, layer == 1 ? "IRON" : "FE 99", layer + i);
            }
        }
    }

    // The sand has left it mottled, its upper edge is chipped to the bare metal, and the founder's stamp is sunk in.
    static void Skin(MeshBuilder b, Paint cast, float wide, float high, string stamp, int seed)
    {
        // The narrowest face passed in is .35 wide, which gives top = .147. Blots and chips are
        // kept within that half-width at whatever height they sit.
        float half = wide / 2, panel = MathF.Min(.3f, half * .72f), top = half * .84f;      // it narrows upwards: nothing may stick out at its corners
        if (b.Coarse)
        {
            b.Patch(cast.Tint(.7f), 0, high * .24f, -.021f, panel * 2, high * .5f);
            return;
        }
        // The constants added to seed keep each remainder from going negative, as Pigs passes -1
        // for the left end of its first bar. Layers of paint step outwards from -.008 to -.03,
        // since patches in one plane would flicker.
        for (int blot = 0; blot < 3; blot++)
        {
            float w = wide * (.1f + (seed + blot + 3) % 3 * .035f), h = high * .1f;
            // The remainder, 0 to 6, is spread over -1 to 1 and scaled by the room that is left
            // beside the blot. Seed 1, blot 0 gives 12 % 7 = 5, which is two thirds of the way to
            // the right limit.
            float x = ((blot * 5 + seed * 3 + 9) % 7 / 6f - .5f) * 2 * (top - w), y = high * (.24f + blot * .25f);
            b.Decal(cast.Tint(blot == 1 ? 1.16f : .78f), blot * -.004f - .008f,
                [new(x - w, y), new(x - w * .3f, y - h), new(x + w * .7f, y - h * .8f), new(x + w, y + h * .3f), new(x + w * .2f, y + h), new(x - w * .8f, y + h * .7f)]);
        }
        b.Patch(cast.Tint(.7f), 0, high * .24f, -.021f, panel * 2, high * .5f);
        b.Patch(cast.Tint(1.35f), 0, high * .24f, -.026f, panel * 2, .01f);
        b.Words(cast.Tint(1.2f), stamp, 0, high * .5f, -.03f, .105f);
        for (int chip = 0; chip < 2; chip++)
        {
            // Math.Clamp throws if its lower bound exceeds the upper, so w must not be larger than
            // top. The widest chip is .054, which needs a face at least .13 wide. Chips share the
            // panel's depth, but start at high - .05 = .225, above the panel's upper edge at
            // .2035.
            float w = .03f + (seed + chip + 2) % 3 * .012f, x = Math.Clamp((chip - .5f + (seed + 3) % 4 * .12f) * wide * .6f, w - top, top - w);
            b.Decal(cast.Tint(1.75f) with { Gloss = .6f }, -.021f,
                [new(x - w, high - .014f), new(x - w * .2f, high - .05f), new(x + w * .7f, high - .036f), new(x + w, high - .014f)]);
        }
    }

    // On the long side of one that shows it: the maker's panel, sunk in, and a stripe that tells its heat.
    static void Maker(MeshBuilder b, Paint cast, float wide, float high, int side, int layer)
    {
        using var _ = b.Place(0, 0, 0, side < 0 ? 0 : 180);
        // Moves to the foot of the bar's outer face, then tilts with it. The face recedes by .06
        // of the bar's depth: .023 over a height of .275 is about 4.8 degrees. The turn above has
        // to come first, because this move is made along the turned axis.
        using var leant = b.Place(0, 0, (.016f - wide) / 2, 0, MathF.Atan2((wide - .016f) * .06f, high) * 180 / MathF.PI);
        float face = -.006f;
        b.Patch(cast.Tint(.55f), -.12f, high * .24f, face, 1.2f, high * .52f);
        if (b.Coarse) return;
        b.Patch(cast.Tint(1.4f), -.12f, high * .24f, face - .005f, 1.2f, .014f);
        if (b.Shows(.03f)) b.Words(cast.Tint(1.3f), layer == 0 ? "IRON WORKS" : "GREY 26", -.12f, high * .51f, face - .008f, .085f);
        b.Patch(layer == 0 ? Palette.Teal : Palette.Cream.Tint(.85f), .68f, .02f, face, .1f, high - .04f);
    }

    // The mould leaves a hollow on top with the founder's wheel in it, and a number at both ends.
    static void Mark(MeshBuilder b, Paint cast, float wide, float high, int number, bool isTop)
    {
        foreach (int turn in FrontAndBack)
            using (b.Place(0, high * .5f, 0, turn))
            using (b.Place(0, 0, -.388f, 0, 4.9f))
                if (b.Coarse)
                {
                    b.Patch(Palette.Cream.Tint(.64f), 0, -.05f, -.01f, .14f, .1f);
                    b.Patch(cast.Tint(1.5f), 0, high * .5f - .03f, -.01f, wide - .03f, .024f);
                }
                else b.Words(Palette.Cream.Tint(.72f), $"{(isTop ? 31 : 17) + number * 4}", 0, 0, 0, .11f);
        if (!isTop || b.Coarse) return;
        // A lean of 90 lays the drawing plane flat on the bar, so that -z now points up and
        // smaller z means a higher layer. Odd bars are turned round to face the other way.
        using var _ = b.Place(0, high + .004f, 0, number % 2 * 180, 90);
        float w = wide * .29f;
        b.Decal(cast.Tint(.5f), 0, Hollow(w, .27f, 0));
        // The smaller, lighter shape is shifted down by .014. It leaves a dark strip of .029 at
        // one end and only .001 at the other, which reads as the shadow of a sunken wall.
        b.Decal(cast.Tint(.8f), -.005f, Hollow(w - .012f, .255f, -.014f));
        b.Spot(cast.Tint(.5f), 0, .09f, -.01f, .085f, 14);
        b.Spot(cast.Tint(1.15f), 0, .094f, -.015f, .07f, 14);
        // Each patch runs right through the hub, so three of them at 0, 60 and 120 degrees make
        // six spokes.
        for (int spoke = 0; spoke < 180; spoke += 60)
            using (b.Place(0, .094f, -.02f, 0, 0, spoke)) b.Patch(cast.Tint(.5f), 0, -.07f, 0, .016f, .14f);
        b.Words(cast.Tint(.5f), "FE", 0, -.13f, -.01f, .1f);

        // A rectangle with its corners cut off by .06, given by half-width and half-height around
        // a centre at down. Both halves must exceed .06, or the points cross over.
        static Vector2[] Hollow(float w, float h, float down) =>
            [new(w, down - h + .06f), new(w - .06f, down - h), new(.06f - w, down - h), new(-w, down - h + .06f), new(-w, down + h - .06f),
                new(.06f - w, down + h), new(w - .06f, down + h), new(w, down + h - .06f)];
    }

    /// Low cover: a tub of coke on wheels.
    public static void Skip(MeshBuilder b, Paint paint, string mark)
    {
        // The mark decides the contents too: "SLAG" swaps the caller's paint for tempered iron,
        // heats the lip and fills the tub with Crust. With other marks the paint is kept and Load
        // fills it with coke.
        bool burns = mark == "SLAG";
        if (burns) paint = tempered with { Gloss = .2f, Glow = 0 };
        b.Slab(Soot, 0, .05f, 0, 1.7f, .25f, .6f);              // undercarriage
        b.Paint = paint;
        b.Block(0, .3f, 0, 1.7f, .75f, .72f, 0, 1.14f);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                if (burns) Annealed(b, .32f, -.372f, 1.68f, .71f);
                else b.Sheet(paint, 0, .32f, -.372f, 1.68f, .71f, turn / 90 + mark.Length);
                foreach (int side in LeftAndRight) b.Lath(paint.Tint(.75f), side * .74f, .32f, -.372f, .09f, .71f, .035f);
                if (burns && !b.Coarse) b.Lath(paint.Tint(.6f), 0, .34f, -.372f, 1.42f, .07f, .03f);
            }
        // The tub widens by 1.14 towards the top, which is .119 at each end over a height of .75,
        // or 9 degrees: hence the lean. The plates start at .852, just clear of the body's .85.
        foreach (int side in LeftAndRight)                      // its ends lean outwards
            using (b.Place(0, .3f, 0, side * 90))
            using (b.Place(0, 0, -.852f, 0, -9))
            {
                if (burns) Annealed(b, .02f, -.006f, .7f, .73f);
                else b.Sheet(paint.Tint(.94f), 0, .02f, -.006f, .7f, .73f, side + 5);
                if (b.Coarse) continue;
                foreach (int edge in LeftAndRight) b.Lath(paint.Tint(.7f), edge * .31f, .02f, -.006f, .08f, .72f, .03f);
                b.Lath(Soot.Tint(.7f), 0, .1f, -.006f, .2f, .2f, .06f);                                                 // coupling
                b.Hoop(Iron.Tint(1.1f), 0, .2f, -.06f, .045f, .025f, .035f, 10);
            }
        foreach (int side in LeftAndRight)                      // rim
        {
            Paint lip = burns ? Charred.Towards(Cooling, .14f) with { Glow = .03f } : paint.Tint(.8f);
            b.Chunk(lip, 0, 1.04f, side * .365f, 2, .12f, .07f);
            b.Slab(lip, side * .965f, 1.04f, 0, .07f, .115f, .66f);
            if (!burns) continue;
            // What lies in it lights the inner edges.
            float inner = .365f - .047f;
            b.Blend(new Vector3(0, 0, -side), (new(-.93f, 1.04f, side * inner), Cooling), (new(.93f, 1.04f, side * inner), Cooling),
                (new(.93f, 1.172f, side * inner), embers), (new(-.93f, 1.172f, side * inner), embers));
            // Uses the same embers edge as the strip above, then fades to the lip's own paint
            // across the top, so the glow has no hard border.
            b.Blend(Vector3.UnitY, (new(-.93f, 1.172f, side * inner), embers), (new(.93f, 1.172f, side * inner), embers),
                (new(.96f, 1.172f, side * .385f), lip), (new(-.96f, 1.172f, side * .385f), lip));
        }
        if (burns) Crust(b);
        else Load(b);
        // The lean lays Wheel's y axis along the axle, and the half turn for the second end
        // mirrors it, so both wheels have their flange on the inner side.
        foreach (int side in LeftAndRight)
            using (b.Place(side * .55f, .2f, 0, 0, 90))
            {
                foreach (int end in LeftAndRight)
                    using (b.Place(0, 0, 0, 0, 0, end > 0 ? 0 : 180)) Wheel(b, .31f);
            }
        b.Label(mark, .7f, .376f);
        // Seeded by the length of the mark, so tubs whose marks are equally long have the same
        // spill. C# evaluates arguments from left to right: moving a draw, or adding one, changes
        // each lump after it.
        var spilt = new Random(mark.Length);
        for (int lump = 0; lump < 7 && !b.Coarse; lump++)
        {
            // Alternates between -1 and 1, which puts four lumps in front and three behind.
            int side = lump % 2 * 2 - 1;
            float size = spilt.Between(.06f, .13f);
            using (b.Place(spilt.Within(1.1f), size * .3f, side * spilt.Between(.5f, 1), spilt.Next(360), spilt.Within(30)))
                b.Ore(new Paint(0x12161E).Tint(spilt.Between(.8f, 1.4f)), size);
        }
    }

    // Iron that has held slag for years, towards -z: black at its foot, then brown as heat tints it, and dull red below the lip.
    static void Annealed(MeshBuilder b, float y, float z, float w, float h)
    {
        // Up is a share of the height h and has to rise from 0 to 1, or bands would overlap or
        // leave part of the wall bare.
        ReadOnlySpan<(float Up, Paint Paint)> heat = [(0, tempered.Tint(.8f)), (.36f, tempered), (.6f, tempered.Towards(new(0x4A444C), .5f)),
            (.8f, tempered.Towards(new(0x6C4834), .4f)), (1, Cooling.Tint(.5f) with { Glow = .04f })];
        // Each band ends in the colour the next begins with, so the heat runs on without a seam.
        // With y = .32 and h = .71, the first band ends at .32 + .36 * .71 = .576.
        for (int row = 1; row < heat.Length; row++)
        {
            var (low, below) = heat[row - 1];
            var (high, above) = heat[row];
            b.Blend(-Vector3.UnitZ, (new(-w / 2, y + low * h, z), below), (new(w / 2, y + low * h, z), below),
                (new(w / 2, y + high * h, z), above), (new(-w / 2, y + high * h, z), above));
        }
    }

    static readonly Paint tempered = new(0x343C48, 0, Grain.Plates, .8f, .02f);

    // Of cast iron, on an axle along y: its flange from that height on, then the tread, worn bright, and a dished disc around the hub.
    static void Wheel(MeshBuilder b, float y)
    {
        int sides = b.Coarse ? 9 : 16;
        const float flange = .215f, tread = .175f, web = .125f, hub = .05f;
        Paint iron = DarkIron.Tint(.75f), worn = Iron.Tint(.62f);
        // Three rings make the profile from the inside out: flange to tread, the level tread, then
        // back inwards to the disc, which lies .03 deeper than the tread's outer edge.
        b.Shell(iron, y, flange, y + .035f, tread, sides);
        b.Shell(worn, y + .035f, tread, y + .085f, tread, sides);
        b.Shell(iron.Tint(1.4f), y + .085f, tread, y + .055f, web, sides);
        // From here on the flat parts are drawn with -z pointing along the axle, so the disc at
        // -.055 closes the ring that ended at y + .055.
        using var _ = b.Place(0, y, 0, 0, 90);
        b.Spot(iron.Tint(.55f), 0, 0, -.055f, web, sides);
        if (b.Coarse) return;
        for (int spoke = 0; spoke < 3; spoke++)
            using (b.Place(0, 0, 0, 0, 0, spoke * 60)) b.Patch(iron.Tint(1.3f), 0, -web, -.06f, .036f, web * 2);
        // Shell works along y, so the lean is undone for the hub alone. The spot below caps it at
        // the same distance and radius.
        using (b.Place(0, 0, 0, 0, -90)) b.Shell(iron.Tint(1.2f), .055f, hub, .1f, hub * .9f, 8);
        b.Spot(worn, 0, 0, -.1f, hub * .9f, 8);
    }

    // Lumps of coke on a mound that fills the tub.
    static void Load(MeshBuilder b)
    {
        var chance = new Random(3);
        Paint coal = Palette.Rubber with { Rgb = 0x0C1016, Gloss = .12f };
        b.Paint = coal.Tint(.6f);
        b.Block(0, 1.04f, 0, 1.86f, .09f, .66f, 0, .75f, .5f);
        if (b.Coarse)
        {
            for (int i = 0; i < 6; i++)
                using (b.Place(i * .3f - .75f, 1 + i % 3 * .014f, chance.Within(.1f), chance.Within(40)))
                    b.Slab(coal.Tint(chance.Between(.8f, 1.3f)), 0, 0, 0, .3f, .17f, .46f);
            return;
        }
        for (int i = 0; i < 21; i++)
        {
            // Seven by three lumps on a grid, each nudged a little off its place.
            float x = (i % 7 - 3) * .265f + chance.Within(.04f), z = (i / 7 - 1) * .205f + chance.Within(.025f), size = chance.Between(.15f, .2f);
            // Makes the heap a mound: 1.12 in the middle, about 1.095 at the ends (x = .795), and
            // a further .033 lower in the outer rows.
            float high = 1.075f + (1 - MathF.Abs(x) * .7f) * .045f - MathF.Abs(z) * .16f;
            var crown = coal.Tint(chance.Between(.75f, 1.5f));
            using (b.Place(x, high, z, chance.Next(360), chance.Within(16), chance.Within(16)))
                b.Lump(crown, crown.Tint(.8f), crown.Tint(.4f), size, i);
        }
    }

    // Slag that has set: a black crust, which has cracked into plates, and in the cracks it is still molten.
    static void Crust(MeshBuilder b)
    {
        const float half = .925f, deep = .315f, bed = 1.09f, plate = .125f;
        // Spacing of hexagons that stand on a point: rows are 1.5 radii apart, and columns the
        // square root of 3 times the radius. Gap is taken off each plate, so a crack is roughly
        // twice as wide.
        float gap = b.Coarse ? .016f : .009f, high = plate * 1.5f, wide = plate * 1.732f;
        Paint melt = RedHot;        // it is about to set: the open iron beside it is far brighter
        b.Paint = melt;
        b.Sheet(-half, -deep, half, deep, bed, 2);
        ReadOnlySpan<Vector2> hexagon = [new(0, -plate), new(wide / 2, plate / -2), new(wide / 2, plate / 2), new(0, plate), new(wide / -2, plate / 2), new(wide / -2, plate / -2)];
        Span<Vector2> corners = stackalloc Vector2[6];
        for (int row = -2; row <= 2; row++)
            for (int column = -5; column <= 5; column++)
            {
                // row & 1 is 1 for row -1 as well, where % would give -1, so odd rows shift the
                // same way.
                Vector2 heart = new((column + (row & 1) * .5f) * wide, row * high);
                // Drops plates whose centre lies too far outside the tub. Rows -2 and 2 go, at
                // .375 against a limit of .34; nine plates stay in the middle row and eight in
                // each row beside it.
                if (MathF.Abs(heart.X) > half + wide * .2f || MathF.Abs(heart.Y) > deep + plate * .2f) continue;
                for (int i = 0; i < 6; i++)
                {
                    // The corner is moved first and pulled towards its own plate afterwards. The
                    // other way round, neighbours would start from different points and the cracks
                    // would vary or close.
                    var corner = Astir(heart + hexagon[i]);
                    corner += Vector2.Normalize(heart - corner) * gap;
                    corners[i] = Vector2.Clamp(corner, new(-half, -deep), new(half, deep));
                }
                // The centre is kept .05 inside the tub, so that it does not fall on the edge to
                // which corners are clamped. Eleven columns to a row make the number unique.
                CrustPlate(b, Vector2.Clamp(heart, new(.05f - half, .05f - deep), new(half - .05f, deep - .05f)), corners, bed, melt, row * 11 + column);
            }

        // The same for all plates that meet there.
        static Vector2 Astir(Vector2 corner)
        {
            // Rounding to steps of .02 hides the tiny differences between neighbours that work out
            // the same corner from different centres. The sines then give them all the same
            // offset, at most .0575 each way.
            float x = MathF.Round(corner.X * 50), z = MathF.Round(corner.Y * 50);
            return corner + new Vector2(MathF.Sin(x * 12.7f + z * 7.3f), MathF.Sin(x * 5.9f - z * 9.1f)) * (plate * .46f);
        }
    }

    static void CrustPlate(MeshBuilder b, Vector2 heart, ReadOnlySpan<Vector2> corners, float bed, Paint melt, int number)
    {
        // Number can be negative, and so can the remainder, from -6 to 6. The plate still stands
        // .019 to .091 above the bed.
        float up = bed + .055f + number * 5 % 7 * .006f;
        Paint top = new Paint(0x262022, .1f, Glow: .02f).Tint(.75f + (number * 7 & 15) * .05f);
        b.Paint = top.Tint(1.25f);
        int middle = b.Add(new(heart.X, up + .02f, heart.Y), Vector3.UnitY, heart);
        b.Paint = top;
        // Must be read before the rim's vertices are added: JoinTo gets the index of the first one
        // and expects the rest to follow it in order.
        int rim = b.Vertices.Count;
        foreach (var corner in corners) b.Add(new(corner.X, up, corner.Y), Vector3.Normalize(new((corner - heart).X, .16f, (corner - heart).Y)), corner);
        b.JoinTo(middle, rim, corners.Length);
        if (b.Coarse) return;
        for (int i = 0; i < corners.Length; i++)
        {
            // The remainder joins the last corner to the first. Outward points from the centre to
            // the middle of the edge, which needs a centre inside the outline.
            Vector2 from = corners[i], to = corners[(i + 1) % corners.Length], outward = (from + to) / 2 - heart;
            Vector3 normal = Vector3.Normalize(new(outward.X, 0, outward.Y));
            b.Blend(normal, (new(from.X, up, from.Y), Cooling), (new(to.X, up, to.Y), Cooling), (new(to.X, bed, to.Y), melt), (new(from.X, bed, from.Y), melt));
        }
    }

    /// Firebricks strapped to pallets. A sheet is tied over the upper one.
    public static void Bricks(MeshBuilder b, Vector3 size)
    {
        // Splits the height into packs of about 1.2: 2.4 gives two. Below .6 it rounds to zero and
        // nothing is built.
        int packs = (int)MathF.Round(size.Y / 1.2f);
        float high = size.Y / packs;
        for (int pack = 0; pack < packs; pack++)
            using (b.Place(0, pack * high, 0, pack * 180)) Pack(b, size with { Y = high }, pack, hooded: pack == packs - 1);
    }

    static void Pack(MeshBuilder b, Vector3 size, int number, bool hooded)
    {
        const float pallet = .12f;
        // Height of the brickwork above the deck. Its top, at size.Y - .02, is also the top of the
        // dark core, which shows as joints between the bricks.
        float high = size.Y - pallet - .02f;
        b.Slab(Palette.WoodDark, 0, .07f, 0, size.X, pallet - .07f, size.Z);                                // pallet's deck
        for (int foot = -1; foot <= 1 && !b.Coarse; foot++)
            b.Upright(Palette.WoodDark.Tint(.8f), foot * (size.X / 2 - .1f), 0, 0, .2f, .07f, size.Z - .02f);
        b.Slab(Firebrick.Tint(.48f), 0, .02f, 0, size.X - .03f, size.Y - .04f, size.Z - .06f);              // bricks
        foreach (int turn in AllRound)
        {
            // Sides turned by 0 or 180 run along x, the others along z. Either way the face lies
            // .01 outside the core.
            float wide = turn % 180 == 0 ? size.X - .03f : size.Z - .06f, face = turn % 180 == 0 ? size.Z / 2 - .02f : size.X / 2 - .005f;
            using var _ = b.Place(0, pallet, 0, turn);
            Courses(b, wide, high, face, number + turn / 90, hooded);
            if (hooded) Hood(b, wide + .064f, high, face + .016f, turn);
        }
        if (hooded) Folded(b, size);
        // Each strap is a slab right through the pack, of which only the skin shows. Under a hood
        // it must be thicker, to come out over the sheet.
        foreach (int side in LeftAndRight)
            b.Slab(Palette.Blue, side * size.X * .3f, pallet, 0, .06f, size.Y - pallet + (hooded ? .012f : .002f), size.Z
                + (hooded ? .034f : .01f));          // straps
        // Under a hood the label sits low, so the sheet does not cover it: at a brickwork height
        // of 1.06 it ends at .41, while the longest hem comes down to about .44.
        foreach (int turn in FrontAndBack)
            using (b.Place(0, pallet, 0, turn)) Waybill(b, size.X * .3f - .34f, high * (hooded ? .14f : .5f), -size.Z / 2 - .018f);
    }

    // The sheet on top, tucked in as round a parcel: its ends lie over its sides.
    static void Folded(MeshBuilder b, Vector3 size)
    {
        b.Pool(sheet, 0, size.Y - .002f, 0, size.X - .01f, size.Z - .02f);
        if (b.Coarse) return;
        float half = size.X / 2 - .005f, deep = size.Z / 2 - .01f, tuck = size.Z * .42f;
        foreach (int end in LeftAndRight)
            using (b.Place(0, size.Y + .004f, 0, end > 0 ? 0 : 180))
                foreach (var (rim, tint) in (ReadOnlySpan<(float, float)>)[(0, .66f), (.014f, .92f)])
                {
                    b.Paint = sheet.Tint(tint);
                    float up = rim * .4f;
                    // The dark flap is drawn first. The lighter one stops .014 short of it and
                    // lies .0056 higher, leaving a dark edge along the fold.
                    b.Flat(Vector3.UnitY, new(half, up, -deep), new(half, up, deep), new(half - tuck + rim, up, .04f), new(half - tuck + rim, up, -.04f));
                }
    }

    // What the maker has stuck on.
    static void Waybill(MeshBuilder b, float x, float y, float z)
    {
        b.Patch(Palette.Cream.Tint(1.05f), x, y, z, .34f, .26f);
        if (b.Coarse) return;
        b.Patch(Palette.Teal, x, y + .19f, z - .006f, .34f, .07f);
        for (int line = 0; line < 3; line++) b.Patch(Soot, x - .03f * line, y + .14f - line * .05f, z - .006f, .26f - .06f * line, .022f);
    }

    // How far down the sheet hangs at the corners, from the front's left one on: somebody has pulled it aside to look.
    static readonly float[] hems = [.2f, .6f, .3f, .24f];

    // What hangs over its sides: soft folds between the ties, and a hem with eyelets.
    static void Hood(MeshBuilder b, float width, float high, float face, int turn)
    {
        // Neighbouring sides read the same entry at the corner they share: turn 0 uses entries 0
        // and 1, turn 90 uses 3 and 0. Without that the hem would jump at the corners.
        float left = hems[(4 - turn / 90) % 4], right = hems[(5 - turn / 90) % 4];
        int ties = Math.Max(2, (int)MathF.Round(width / .5f)), columns = b.Coarse ? ties : ties * 4;
        (float Down, float Light)[] rows = b.Coarse ? [(0, 1.1f), (1, .9f)] : [(0, 1.15f), (.5f, .96f), (.9f, .9f), (.9f, .66f), (1, .74f)];
        int first = b.Vertices.Count;
        for (int column = 0; column <= columns; column++)
            foreach (var (down, light) in rows)
            {
                // Slack is zero at each tie and greatest midway, where it lifts the hem by .05 of
                // the height.
                float across = column / (float)columns, slack = MathF.Abs(MathF.Sin(across * ties * MathF.PI));
                // The first factor fades the folds to nothing at both ends, so that two sides meet
                // cleanly at the corner; it reaches 1 about 15 % of the way in. Turn only shifts
                // the waves, to make the sides differ.
                float fold = MathF.Min(1, 8 * across * (1 - across))
                    * (MathF.Sin(across * ties * MathF.Tau + turn) * .6f + MathF.Sin(across * 17 + turn * 3 + down) * .4f);
                float x = (across - .5f) * width, y = high + .02f - down * high * (Hem(across) - (b.Coarse ? 0 : .05f * slack));
                b.Paint = sheet.Tint(light * (1 + .22f * fold * down));
                // Fold stays between -1 and 1, so the cloth swings outwards by 0 to .024 and does
                // not dip behind face.
                b.Add(new(x, y, -face - .012f * down * (1 + fold)), Vector3.Normalize(new(fold * -.9f * down, .15f, -1)), new(x, y));
            }
        // Vertices were added column by column, as Weave is told by rows.Length. Row 3 is the
        // second of two rows at .9: same place, darker tone, which gives the hem a sharp upper
        // edge.
        b.Weave(first, rows.Length, seam: 3);
        for (int tie = 0; tie <= ties && !b.Coarse; tie++)
        {
            float x = Math.Clamp((tie / (float)ties - .5f) * width, .05f - width / 2, width / 2 - .05f), y = high * (1.03f - Hem(tie / (float)ties));
            b.Spot(Bronze, x, y, -face - .016f, .024f, 8);
            b.Spot(Soot.Tint(.4f), x, y, -face - .021f, .011f, 6);
        }

        // An S-curve from one corner's hem to the other's: level at both ends, and halfway between
        // the two at the middle.
        float Hem(float across) => float.Lerp(left, right, across * across * (3 - 2 * across));
    }

    // In courses, each begun half a brick later. Some stand out from the others. Chalk strokes count them.
    static void Courses(MeshBuilder b, float width, float height, float face, int seed, bool hooded)
    {
        // Rounds to whole courses and bricks, then stretches them to fit: a height of 1.06 gives
        // nine courses, a width of 1.97 eight bricks.
        int courses = (int)MathF.Round(height / (b.Coarse ? .21f : .118f)),
            across = b.Distant ? 1 : (int)MathF.Round(width / (b.Coarse ? .56f : .25f));
        float course = height / courses, brick = width / across;
        for (int row = 0; row < courses; row++)
            for (int i = 0; i <= across; i++)
            {
                if (b.Distant && i > 0) continue;
                float shift = b.Distant ? 0 : row % 2 * .5f;
                // Odd rows start half a brick early, so clamping leaves a half brick at each end;
                // that is why i runs up to across. In even rows the extra one has no length and is
                // skipped below.
                float begin = MathF.Max(0, (i - shift) * brick), end = MathF.Min(width, (i + 1 - shift) * brick);
                if (end - begin < .05f) continue;
                int kiln = (i * 5 + row * 3 + seed) % 11;       // some stood nearer to the fire
                // Those in the middle of the kiln are pale, those around them smoked.
                float smoked = .5f + .5f * MathF.Sin(row * .7f + i * .55f + seed * 2);
                var fired = (kiln == 0 ? overfired : Firebrick.Towards(overfired, smoked * .55f)).Tint(.8f + kiln % 5 * .06f);
                float x = (begin + end - width) / 2, y = row * course + .01f, wide = end - begin - .016f;
                if (!b.Coarse && kiln is 3 or 8) b.Lath(fired.Tint(1.08f), x, y, -face, wide, course - .018f, .009f);
                else b.Patch(fired, x, y, -face, wide, course - .018f);
            }
        // Chalk goes only on bare sides with an even seed, so on two opposite sides of a pack.
        if (b.Coarse || across < 3 || seed % 2 == 1 || hooded) return;
        for (int stroke = 0; stroke < 4; stroke++)
            using (b.Place(stroke * .07f - .1f, height * .3f, -face - .006f, 0, 0, stroke * 3 - 6)) b.Patch(Palette.Cream, 0, 0, 0, .014f, .16f);
        // The fifth stroke crosses the other four and lies .005 in front of them.
        using (b.Place(.1f, height * .3f + .03f, -face - .011f, 0, 0, 62)) b.Patch(Palette.Cream, 0, 0, 0, .014f, .26f);
    }
}
