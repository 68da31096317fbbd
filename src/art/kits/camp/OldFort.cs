/*
 * Builds the ruined fort district's geometry: breastwork, powder kegs, a cannon, pieces of wall
 * and gate, a beacon turret and a paved yard. The masonry props rest on Hewn, which shapes an
 * irregular stone from a number, usually laid over a dark core that shows in the joints; Bag does
 * the like for sandbags. All output goes into the given MeshBuilder, whose Paint has to be set
 * before shapes without a paint argument, and whose Place holds until disposed. Random sources
 * have fixed seeds, so rebuilding gives the same shapes as long as the order of draws is kept.
 */
using System;
using System.Numerics;
using static Art.CampWall;

namespace Art;

/// South: what is left of the garrison that built the walls.
sealed class OldFort() : District("FORT", Limed(0xBC8E6A), Limed(0x84523E), Painted(0x644838), Woven(0xA8603C), Woven(0xDCC8A0))
{
    static readonly Paint masonry = new(0xB48460, .08f, Grain.Stone, .7f), bronze = new(0x6C4C1C, .8f, Grain.Scratches, .9f),
        iron = Palette.SteelDark, ember = new(0xFF9038, 0, Glow: .8f);

    /// <summary>
    /// Six bays in order, the gate being the fourth. The array is made once per instance and handed
    /// out itself, not as a copy.
    /// </summary>
    public override WallBay[] Rampart { get; } =
        [new(HighWall, Windows), new(Breach, OldBricks), new(Merlons, Awning), Gate, new(HighWall, Windows), new(Breach, OldBricks)];

    public override bool HasBarredGate => true;

    /// A breastwork of fallen stones, with sandbags on it.
    public override void Baskets(MeshBuilder b)
    {
        const float course = .287f, top = 3 * course;
        // Narrower and 3 cm lower than the stones around it, so it stays inside them and is seen
        // only through the gaps.
        b.Slab(masonry.Tint(.4f), 0, 0, 0, 1.9f, top - .03f, .68f);                                                         // what is seen in the joints
        for (int row = 0; row < 3; row++)
        {
            // Each row begins 15 mm further in than the one below. The widths listed for it must
            // add up to 2 - .03 * row (2, 1.97 and 1.94), or the right end would no longer match
            // the left. They are also chosen so that joints don't stand above one another.
            float left = -1 + row * .015f;
            foreach (float wide in row == 1 ? (ReadOnlySpan<float>)[.4f, .7f, .5f, .37f] : row == 0 ? [.72f, .56f, .72f] : [.58f, .8f, .56f])
            {
                // The last argument picks the stone's shape and shade. It comes from row and
                // width, so equal widths in one row, such as the two of .72, give the same stone
                // twice.
                Hewn(b, left + wide / 2, row * course, 0, wide - .022f, course - .016f, .8f - row * .025f, row * 5 + (int)(wide * 50));
                left += wide;
            }
        }
        b.BothSides(side =>
        {
            // Four bags below and three above, the upper ones moved by half a bag so that they lie
            // over the gaps. When coarse, the condition ends the loop at once for the other side,
            // because Bag then makes one bag that reaches through to both faces.
            for (int row = 0; row < 2; row++)
                for (int i = 0; i < 4 - row && (side == 1 || !b.Coarse); i++)           // from afar one is as deep as two
                    Bag(b, (i - (3 - row) / 2f) * .485f, top + .08f + row * .158f, i + row * 3 + side * 2);
        });
    }

    // A stone as the mason has left it: flat in its middle, and chipped off towards its edges, each its own way.
    static void Hewn(MeshBuilder b, float x, float y, float z, float wide, float high, float deep, int number)
    {
        // The number spreads the shade: up to .36 of the way to lime, and a tint from .8 to 1.07.
        // x and z give the stone's middle, y its underside.
        var stone = masonry.Towards(Palette.Lime, number * 7 % 5 * .09f).Tint(.8f + number * 3 % 7 * .045f);
        if (b.Coarse)
        {
            b.Slab(stone, x, y, z, wide, high, deep);
            return;
        }
        // Seeded by the number, so a stone is the same at each build. Every draw below takes the
        // next value in turn; adding or moving one reshapes all stones.
        var chance = new Random(number);
        Vector3 half = new Vector3(wide, high, deep) / 2, heart = new(x, y + half.Y, z);
        Span<Vector3> corners = stackalloc Vector3[8];
        for (int i = 0; i < 8; i++)
        {
            var chipped = new Vector3(chance.Between(.012f, .036f), chance.Between(.006f, .02f), chance.Between(.012f, .036f));
            // The bits of i are the signs along x, y and z: i = 5 is right, bottom, back. Each
            // corner is drawn in from the full box by its own amounts, less in height than in
            // breadth and depth. Corners are relative to heart.
            corners[i] = new Vector3((i & 1) * 2 - 1, (i & 2) - 1, (i >> 2) * 2 - 1) * (half - chipped);
        }
        Span<Vector3> rim = stackalloc Vector3[4], face = stackalloc Vector3[4];
        for (int side = 0; side < 6; side++)
        {
            // Two sides per axis, sign 0 for the lower and 1 for the upper. next and last are the
            // two other axes in cyclic order; for y (1) they are z (2) and x (0).
            int axis = side / 2, next = (axis + 1) % 3, last = (axis + 2) % 3, sign = side % 2;
            if (axis == 1 && sign == 0) continue;       // it lies on that one
            for (int i = 0; i < 4; i++)
            {
                // Builds the corner's index from its bits. As i goes 0, 1, 2, 3 the pair (next,
                // last) goes 00, 10, 11, 01, which walks round the face without crossing it.
                int corner = sign << axis | (i is 1 or 2 ? 1 : 0) << next | (i > 1 ? 1 : 0) << last;
                rim[i] = face[i] = corners[corner];
                // The inner corner is pushed out to the full box along the axis and 2 to 7.5 cm
                // towards the middle along the other two. The face is thus flat at its full size,
                // while its edges fall back to the chipped corners, which neighbouring faces
                // share, so no cracks open.
                face[i][axis] = (sign * 2 - 1) * half[axis];
                face[i][next] -= MathF.Sign(face[i][next]) * chance.Between(.02f, .075f);
                face[i][last] -= MathF.Sign(face[i][last]) * chance.Between(.02f, .075f);
            }
            Cut(face[0], face[1], face[2], 1);
            Cut(face[0], face[2], face[3], 1);
            for (int i = 0; i < 4; i++)
            {
                // One tone for both triangles of a slanted edge: its four points need not lie in a
                // plane, and two tones would show the fold.
                float tone = chance.Between(.86f, 1.16f);
                Cut(rim[i], rim[(i + 1) % 4], face[(i + 1) % 4], tone);
                Cut(rim[i], face[(i + 1) % 4], face[i], tone);
            }
        }

        // Corners run round opposite faces in opposite senses as seen from outside, so the stone's
        // middle goes along as a point to face away from.
        void Cut(Vector3 p, Vector3 q, Vector3 r, float tone) => b.Facing(heart, heart + p, heart + q, heart + r, stone.Tint(tone));
    }

    // A short heavy sandbag along the front: it sinks into those below it, and is sewn flat at its ends.
    void Bag(MeshBuilder b, float x, float y, int number)
    {
        const float half = .255f, high = .092f, round = .15f;       // about as thick as it is, so that its weave is even
        // Fine bags are .2 in half depth and moved forward by the same, so each fills one half of
        // the wall. The coarse bag is .39 and stays in the middle, standing for both.
        float deep = b.Coarse ? .39f : .2f, back = b.Coarse ? 0 : deep;
        var cloth = new Paint(0xC2A276, .05f, Grain.Cloth, .7f).Tint(.88f + number * 5 % 4 * .06f);
        (float Along, float Girth, float Light)[] rings = b.Coarse
            ? [(-half, 0, .5f), (-.17f, .95f, 1), (.17f, .95f, 1), (half, 0, .5f)]
            : [(-half, 0, .8f), (-half, .8f, .8f), (-.21f, .92f, .9f), (-.1f, .99f, 1), (.1f, 1, 1), (.21f, .93f, .9f), (half, .78f, .8f), (half, 0, .8f)];
        // Girth is a share of round here, and Settled divides by round again to get it back. The
        // doubled rings at both ends, girth 0 and then about .8, close the bag with a flat end.
        var skin = new (float, float, Paint)[rings.Length];
        for (int i = 0; i < rings.Length; i++) skin[i] = (rings[i].Along, rings[i].Girth * round, cloth.Tint(rings[i].Light));
        using var _ = b.Place(x, y, .004f * (number % 3) - back, number * 5 % 3 * 3 - 3, 0, number * 7 % 5 - 2);
        // The vessel stands along y; this turn lays it along x. Its local x becomes height and its
        // y becomes -x, which is why Seam negates Along.
        using (b.Place(0, 0, 0, 0, 0, 90)) b.Vessel(12, skin, Settled);
        if (b.Coarse) return;
        b.Paint = cloth.Tint(.62f);
        // Starts and stops so that the two end rings, whose girth is 0, are left out; the seam
        // would run to a point there.
        for (int i = 2; i < rings.Length - 1; i++)                                                      // its seam
            b.Quad(Seam(i - 1, -.0035f), Seam(i, -.0035f), Seam(i, .0035f), Seam(i - 1, .0035f));

        // Puts the seam 3 mm before the skin. At that angle, -90 degrees, Settled's wrinkle is
        // sin(-540°) = 0 and its squaring has no effect, so the skin lies at just girth * deep.
        int Seam(int ring, float up) => b.Add(new(-rings[ring].Along, up, -rings[ring].Girth * deep - .003f), -Vector3.UnitZ, default);

        // Flat where it lies on others, and like a cushion towards its ends, with wrinkles there.
        Vector3 Settled(Vector3 at)
        {
            // gathered is 0 up to .125 from the middle and reaches 1 at .25, near the ends. At the
            // closed ends the radius is 0, where Atan2 gives 0 and the girth is 0, so the point
            // stays on the axis.
            float turn = MathF.Atan2(at.Z, at.X), girth = new Vector2(at.X, at.Z).Length() / round, gathered = Math.Clamp(MathF.Abs(at.Y) * 8 - 1, 0, 1);
            var (sin, cos) = MathF.SinCos(turn);
            // Dividing by the cubic norm makes the round section a rounded square: 1 along the
            // axes, but 1.12 at 45 degrees, which gives the flat top and bottom. Then come six
            // wrinkles of up to 5 percent.
            float square = girth / MathF.Pow(MathF.Abs(sin * sin * sin) + MathF.Abs(cos * cos * cos), 1 / 3f) * (1 + gathered * .05f * MathF.Sin(turn * 6));
            // Thins the bag towards its ends: full height in the middle, at the tips the root of
            // .12, about .35 of it. The lower bound keeps the ends from closing to an edge.
            float along = at.Y / half, full = b.Coarse ? 1 : MathF.Max(.12f, 1 - along * along * .97f);
            return new(cos * square * high * MathF.Sqrt(full), at.Y, sin * square * deep);
        }
    }

    /// Powder kegs.
    public override void Wares(MeshBuilder b)
    {
        // Staves, rim and lid share this number of sides; Lid reads it too, so that its edge meets
        // the ring it lies in.
        const int sides = 11;
        for (int i = -1; i <= 1; i++)
            using (b.Place(i * .67f, 0, 0))
            {
                b.Paint = Palette.Wood.Tint(.72f + (i & 1) * .12f);
                // Height, then half breadth and half depth: the kegs are oval and widest at .6.
                // Both ends stay open, since rim and sunken lid follow as pieces of their own.
                b.Loft([new(0, .29f, .34f), new(.6f, .333f, .4f), new(1.2f, .29f, .34f)], sides, 0, closeStart: false, closeEnd: false);
                b.Paint = Palette.Wood.Tint(1.12f);                                                             // its worn rim, and the lid sunk into it
                b.Loft([new(1.2f, .29f, .34f), new(1.2f, .262f, .31f)], sides, 0, false, false);
                b.Paint = Palette.Wood.Tint(.62f);
                b.Loft([new(1.2f, .262f, .31f), new(1.14f, .262f, .31f)], sides, 0, false, false);
                using (b.Place(0, 1.14f, 0, 0, 90)) b.Decal(Palette.Wood.Tint(.86f), 0, Lid());
                foreach (var (y, high) in (ReadOnlySpan<(float, float)>)[(.16f, .09f), (.34f, .05f), (.86f, .05f), (1, .09f)])
                {
                    if (b.Coarse && high < .06f) continue;
                    // How far out the belly is at the hoop's middle: 1 at height .6, 0 at either
                    // end. The hoop at .16 has its middle at .205 and gets .34. The factors .043
                    // and .06 are the belly's own swelling, and the base radii are 8 mm over the
                    // staves', so hoops stand out evenly.
                    float bulge = 1 - MathF.Abs(y + high / 2 - .6f) / .6f;
                    b.Paint = iron;
                    b.Loft([new(y, .298f + bulge * .043f, .348f + bulge * .06f), new(y + high, .298f + bulge * .043f, .348f + bulge * .06f)], sides, 0, false, false);
                    if (!b.Coarse && high > .06f) b.BothSides(side => b.Spot(Palette.Steel, side * .02f, y + high / 2, -.356f - bulge * .06f, .014f, 5));
                }
                b.BothSides(_ => Brand(b, .333f, .4f));
                // The outer kegs show an end of the row, so they get a brand there too. Seen from
                // that side the oval's breadth and depth change places, hence the swapped
                // arguments.
                if (i != 0) using (b.Place(0, 0, 0, i * -90)) Brand(b, .4f, .333f);
                if (b.Coarse) continue;
                // The lid is oval, so the seams beside the middle are shorter. They lie 7 mm over
                // it.
                for (int seam = -1; seam <= 1; seam++) b.Pool(Palette.WoodDark.Tint(.6f), seam * .13f, 1.147f, 0, .012f, seam == 0 ? .6f : .52f);
                using (b.Place(.06f, 1.15f, -.12f, 0, 90)) b.Spot(Palette.WoodDark, 0, 0, 0, .045f, 8);          // bung
            }

        // The tower again, burnt into the staves: it goes round with them.
        void Brand(MeshBuilder b, float across, float deep)
        {
            b.Paint = OtherCloth with { Grain = Grain.Wood };
            // The same six rectangles as in Emblem, given as middle, bottom, width and height. A
            // change to the emblem has to be made in both.
            foreach (var (x, y, wide, high) in (ReadOnlySpan<(float, float, float, float)>)[(0, -.45f, .7f, .12f), (0, -.33f, .46f, .5f), (0, .17f, .66f, .12f),
                (-.24f, .29f, .16f, .16f), (0, .29f, .16f, .16f), (.24f, .29f, .16f, .16f)])
            {
                // Wide parts are cut in four so that they bend with the staves; a single flat
                // piece would sink into the curve. Small ones, and all when coarse, stay whole.
                int pieces = wide > .2f && !b.Coarse ? 4 : 1;
                for (int piece = 0; piece < pieces; piece++)
                {
                    float left = x + (piece / (float)pieces - .5f) * wide, right = left + wide / pieces;
                    b.Quad(On(left, y), On(right, y), On(right, y + high), On(left, y + high));
                }
            }

            int On(float x, float y)
            {
                (x, y) = (x * .3f, .62f + y * .3f);
                // Places the mark at .3 of its size about height .62. round is the oval's depth at
                // x, as a share: 1 in the middle. It needs |x| below across, or the root would be
                // of a negative number; the widest part reaches .105 against .333.
                float belly = 1 - MathF.Abs(y - .6f) * .2f, round = MathF.Sqrt(1 - x * x / (across * across));
                return b.Add(new(x, y, -deep * belly * round - .006f), new(x / across, 0, -round), new(x, y));
            }
        }

        static Vector2[] Lid()
        {
            var rim = new Vector2[sides];
            for (int i = 0; i < rim.Length; i++) rim[i] = Around(i, rim.Length) * new Vector2(.262f, .31f);
            return rim;
        }
    }

    /// A gun of the old garrison: a bronze barrel on a stepped wooden carriage with four small wheels. It points to +x.
    public override void Supplies(MeshBuilder b)
    {
        const float axis = .9f, cheek = .24f, wheel = .2f;
        Paint beam = Palette.Wood.Tint(.78f), bright = bronze.Tint(1.35f);
        // Laid on its side, the vessel's y becomes the gun's +x and its -x points up. Shine
        // depends on that.
        using (b.Place(0, axis, 0, 0, 0, -90))
        {
            Paint worn = bronze.Tint(1.5f), old = bronze.Tint(.8f), soot = new(0x2C2420, .02f);
            // From the knob behind the breech along the outside to the muzzle, then back inside
            // the bore, which ends at .7 with radius 0. Rings given twice change the paint
            // sharply.
            b.Vessel(16, [(-1, 0, worn), (-1, .03f, worn), (-.965f, .075f, worn), (-.91f, .075f, bronze), (-.875f, .045f, old), (-.85f, .045f, old),
                (-.85f, .17f, old), (-.76f, .25f, bronze), (-.2f, .235f, bronze), (.2f, .2f, bronze),
                (.76f, .155f, old), (.88f, .2f, bronze), (.97f, .215f, worn), (.99f, .19f, worn), (.99f, .19f, worn), (.99f, .145f, worn), (.99f, .145f, worn),
                (.965f, .122f, bright), (.965f, .122f, old.Tint(.6f)), (.86f, .118f, soot), (.7f, .115f, soot.Tint(.3f)), (.7f, 0, soot.Tint(.3f))], tone: Shine);
            foreach (var (at, radius, wide) in (ReadOnlySpan<(float, float, float)>)[(-.76f, .285f, .07f), (-.63f, .262f, .03f), (-.24f, .268f, .05f),
                (.18f, .232f, .05f), (.28f, .212f, .025f), (.72f, .19f, .05f)])
            {
                if (b.Coarse) break;
                // Begins and ends 5 cm below its outer radius, inside the barrel, so its flanks
                // leave no gap where the barrel tapers.
                b.Vessel(16, [(at, radius - .05f, old), (at, radius, old), (at, radius, worn), (at + wide, radius, worn), (at + wide, radius, old),
                    (at + wide, radius - .05f, old)], tone: Shine);
            }
        }
        if (!b.Coarse)
        {
            b.Paint = bright;
            foreach (int side in LeftAndRight)                                                                              // handles to lift it by
                b.Hose([new(-.16f, axis + .19f, side * .09f), new(-.12f, axis + .3f, side * .1f), new(.06f, axis + .29f, side * .1f),
                    new(.1f, axis + .17f, side * .09f)], .022f, 5, 2);
            using (b.Place(-.45f, axis + .252f, 0, 90, 86, 0, .2f)) Emblem(b, bright.Tint(1.3f));
            b.Pool(iron.Tint(.4f), -.69f, axis + .262f, 0, .04f, .04f);                                                     // where the match goes
        }
        b.Slab(Palette.WoodDark, -.04f, .24f, 0, 1.3f, .24f, cheek * 2);                                                    // bed
        b.Chunk(beam.Tint(1.1f), -.62f, .47f, 0, .3f, .17f, .3f, .8f);                                                      // wedge under the breech
        b.BothSides(side =>
        {
            using (b.Place(0, 0, -cheek - .05f))
            {
                // The second pass is turned half round, which would swap front and back.
                // Multiplying x by side undoes that, so the steps climb the same way on both
                // cheeks. Straps, pin and wheels do likewise.
                b.Profile(beam, .1f, [new(-.86f * side, .18f), new(-.86f * side, .46f), new(-.56f * side, .46f), new(-.56f * side, .6f),
                    new(-.28f * side, .6f), new(-.28f * side, .74f), new(0, .74f), new(0, .9f),
                    new(.46f * side, .9f), new(.62f * side, .74f), new(.66f * side, .18f)], .014f);
                b.Patch(iron, .23f * side, .2f, -.056f, .07f, .7f);                                                         // straps
                b.Patch(iron, -.44f * side, .2f, -.056f, .07f, .4f);
                b.Spot(bright, .23f * side, .86f, -.1f, .085f, 10);                                                         // the pin that the barrel turns on
                b.Hoop(iron, .23f * side, .86f, -.05f, .085f, .035f, .05f, 10);
                foreach (float x in (ReadOnlySpan<float>)[-.62f, .42f]) CampStores.Truck(b, beam.Tint(1.15f), x * side, wheel, -.052f);
            }
        });
        if (b.Coarse) return;
        b.Paint = OtherCloth.Tint(.5f);
        b.Hose([new(.04f, .62f, -.37f), new(-.4f, .5f, -.385f), new(-.86f, .76f, -.2f), new(-.9f, .86f, 0), new(-.86f, .76f, .2f),
            new(-.4f, .5f, .385f), new(.04f, .62f, .37f)], .026f, 5, 3);                                                        // the rope that holds it back

        // Hands and sand have polished its upper side, where the sky lies on it as a bright streak.
        static float Shine(Vector3 at)
        {
            // The height on the barrel's round: 1 on top, -1 below. The least divisor of .01
            // covers points on the axis, which get 0 and so a tone of .84.
            float up = -at.X / MathF.Max(.01f, new Vector2(at.X, at.Z).Length());
            // The bright streak reaches about 26 degrees to either side of the top; the underside
            // falls to .64.
            return up > .9f ? 1.7f : up > .6f ? 1.15f : .84f + up * .2f;
        }
    }

    /// A stump of the inner wall, with a loophole.
    public override void Stock(MeshBuilder b)
    {
        const float depth = 1.2f, course = .455f, wall = 4 * course, face = -depth / 2;
        b.Slab(masonry.Tint(.4f), 0, 0, 0, 2.2f, wall + .1f, depth - .14f);                                                         // what is seen in the joints
        for (int row = 0; row < 4; row++)
        {
            // The lowest row is 4 cm longer at each end and makes a plinth. The shares in each
            // list must add up to 1 to fill the row, and the two lists alternate so that joints
            // are staggered.
            float wide = row == 0 ? 2.4f : 2.32f, left = -wide / 2;
            foreach (float share in row % 2 == 0 ? (ReadOnlySpan<float>)[.3f, .42f, .28f] : [.2f, .36f, .44f])
            {
                Hewn(b, left + share * wide / 2, row * course, 0, share * wide - .02f, course - .018f, depth - (row == 0 ? 0 : .05f), row * 7 + (int)(share * 50));
                left += share * wide;
            }
        }
        b.Slab(masonry.Tint(.7f), 0, wall + .05f, 0, 2.24f, .14f, depth - .16f);
        for (int i = -1; i <= 1; i++)
        {
            Hewn(b, i * .8f, wall, 0, .79f, .15f, depth, i + 5);
            // The height is what remains up to 2.4 once the wall and the 14.5 cm below are taken
            // off, so the top stays there if course changes.
            Hewn(b, i * .84f, wall + .145f, 0, .7f, 2.4f - wall - .145f, depth - .08f, i + 9);                                              // battlements
        }
        b.BothSides(side =>
        {
            // Flat layers, each nearer and darker than the last, make the opening look deep. As
            // side multiplies x, the loopholes of both faces lie at the same end of the wall, and
            // the banners at the other.
            b.Lath(masonry.Tint(1.12f), side * .72f, .62f, face + .04f, .42f, 1.02f, .05f);                                                // loophole
            b.Arch(masonry.Tint(.6f), side * .72f, .72f, face - .016f, .24f, .84f);
            b.Arch(masonry.Tint(.2f), side * .72f, .72f, face - .022f, .13f, .79f);
            b.Slab(Palette.WoodDark, side * -.42f, 1.72f, face - .005f, .94f, .05f, .05f);                                                  // banner
            using (b.Place(side * -.42f, 1.73f, face + .008f)) b.Drape(Cloth, OtherCloth, .8f, 1.22f, 3, .04f);
            using (b.Place(side * -.42f, 1.18f, face - .048f, scale: .5f)) Emblem(b, OtherCloth);
        });
    }

    /// A leaf of the old gate, still hung in its stones.
    public override void Pile(MeshBuilder b)
    {
        const float depth = 1.2f;
        foreach (int side in LeftAndRight)
        {
            Hewn(b, side * .6f, 0, 0, 1.19f, .3f, depth, side + 4);
            b.Slab(masonry.Tint(.4f), side * .98f, .28f, 0, .34f, 1.76f, depth - .16f);                                      // what is seen in the joints
        }
        foreach (int side in LeftAndRight)
            // jambs
            for (int i = 0; i < 5; i++)
            {
                // The outer edges stay almost in line while the inner ones step between .68 and
                // .775. The gate reaches to .8 and so always ends behind the jambs. The fifth
                // stone is lower, to stop at 1.978 under the lintel at 1.99.
                float wide = i % 2 == 0 ? .52f : .4f;
                Hewn(b, side * (1.2f - i % 2 * .025f - wide / 2), .29f + i * .347f, 0, wide, i == 4 ? .3f : .337f, depth - (i & 1) * .06f, i * 3 + side + 1);
            }
        Hewn(b, 0, 1.99f, 0, 2.4f, .41f, depth, 2);                                                                         // lintel
        b.Slab(Palette.WoodDark, 0, .28f, 0, 1.6f, 1.76f, depth - .24f);                                                    // gate
        b.BothSides(_ =>
        {
            // The gate is .24 thinner than the stones, so its surface lies 12 cm behind theirs;
            // the fittings are placed from it.
            const float face = .12f - depth / 2;
            for (int i = 0; i < 2; i++) b.Patch(iron, 0, .62f + i * .9f, face - .015f, 1.44f, .13f);
            // Two rows of four: i % 4 picks the column, and the whole-number division i / 4 the
            // row. The heights .685 and 1.585 are the middles of the iron bands.
            for (int i = 0; i < 8; i++) b.Spot(Palette.Steel, (i % 4 - 1.5f) * .36f, .685f + i / 4 * .9f, face - .03f, .045f, 5);     // studs
            b.Spot(iron, .42f, 1.13f, face - .015f, .13f, 9);                                                               // ring
            // A smaller disc in the gate's colour over the iron one leaves a ring.
            b.Spot(Palette.WoodDark, .42f, 1.13f, face - .03f, .085f, 9);
            using (b.Place(0, 2.21f, -depth / 2 - .012f, scale: .3f)) Emblem(b, masonry.Tint(.55f));
        });
        foreach (int side in LeftAndRight)
            using (b.Place(0, 0, 0, side * 90))
            {
                b.Slab(Palette.WoodDark, 0, 1.86f, -1.22f, .86f, .05f, .05f);                                                   // a banner on each end
                using (b.Place(0, 1.87f, -1.206f)) b.Drape(Cloth, OtherCloth, .72f, 1.3f, 3, .04f);
                using (b.Place(0, 1.28f, -1.262f, scale: .46f)) Emblem(b, OtherCloth);
            }
    }

    public override void OverArcade(MeshBuilder b, Paint wall, Vector3 size) => CampHouses.Ruined(b, this, wall, size);

    /// The keep's last turret, with its beacon lit.
    public override void Landmark(MeshBuilder b)
    {
        const float half = .84f, height = 3.6f;
        b.Chunk(masonry.Tint(.9f), 0, -.05f, 0, 2.6f, .3f, 2.6f);
        b.Chunk(masonry, 0, .2f, 0, half * 2, height, half * 2, .92f, .92f);
        b.Chunk(masonry.Tint(1.1f), 0, height + .1f, 0, half * 2 + .3f, .3f, half * 2 + .3f);
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
            {
                // battlements
                foreach (int side in LeftAndRight) b.Slab(masonry.Tint(1.04f), side * .44f, height + .38f, -half + .04f, .42f, .5f, .34f);
                // torn banner
                b.Decal(Cloth, .01f - half, [new(-.5f, 3), new(.5f, 3), new(.46f, 1.2f), new(.2f, .8f), new(.04f, 1.1f), new(-.3f, .6f),
                    new(-.46f, 1)]);
                using (b.Place(0, 2.2f, -half - .01f, scale: .8f)) Emblem(b, OtherCloth);
            }
        b.Paint = iron;
        b.Loft([new(height + .4f, .2f, .2f), new(height + 1.15f, .62f, .62f)], 8, 0, false, false);    // brazier
        b.Paint = ember.Tint(.8f);
        // The coals start 5 cm below the brazier's brim and within it, then close almost to a
        // point, since neither piece has a lid.
        b.Loft([new(height + 1.1f, .58f, .58f), new(height + 1.28f, .3f, .3f), new(height + 1.32f, .02f, .02f)], 8, 0, false, false);        // coals
    }

    /// Where the old gate came down, 3.4 m wide: one post still carries the spring of its arch, the other is a stump. Between them lie
    /// the arch's stones, and shot that nobody fired.
    public static void Ruin(MeshBuilder b)
    {
        const float course = .4f;
        // One source serves posts, arch and fallen stones in turn, so a further course or stone
        // changes the looks of those after it.
        var chance = new Random(3);
        foreach (int side in LeftAndRight)
        {
            b.Chunk(masonry.Tint(.8f), side * 1.2f, 0, .1f, 1.05f, .32f, 1.05f);
            // The left post keeps four courses and carries the arch; the right one is the stump
            // with two.
            int courses = side < 0 ? 4 : 2;
            for (int i = 0; i < courses; i++)
                using (b.Place(side * 1.2f, .3f + i * course, .1f, chance.Within(3)))
                    b.Chunk(masonry.Tint(chance.Between(.88f, 1.1f)), i % 2 * .04f, 0, 0, i % 2 == 0 ? .84f : .76f, course, i % 2 == 0 ? .8f : .84f);
        }
        b.Chunk(masonry.Tint(1.12f), -1.2f, .3f + 4 * course, .1f, 1, .16f, .96f);
        // of the arch
        foreach (var (x, y, roll, deep) in (ReadOnlySpan<(float, float, float, float)>)[(-1.2f, 2.04f, -10, .7f), (-1.13f, 2.45f, -30, .62f),
            (-.92f, 2.81f, -50, .67f)])
            using (b.Place(x, y, .1f, 0, 0, roll)) b.Chunk(masonry.Tint(chance.Between(.9f, 1.08f)), 0, 0, 0, .52f, .44f, deep, .9f);
        foreach (var (x, y, z, yaw, roll) in (ReadOnlySpan<(float, float, float, float, float)>)[(-.3f, 0, .2f, 24, 0), (.3f, .02f, .1f, -32, 8),
            (-.02f, .36f, .16f, 60, 14), (.6f, 0, -.7f, 12, 0)])
            using (b.Place(x, y, z, yaw, 0, roll)) b.Chunk(masonry.Tint(chance.Between(.86f, 1.06f)), 0, 0, 0, .5f, .38f, .6f, .84f);
        // Hangs 1 cm before the post's deeper courses, whose front is at -.32.
        b.Decal(Woven(0x8C4630), -.33f, [new(-1.5f, 1.86f), new(-.94f, 1.86f), new(-.98f, .9f), new(-1.1f, .66f),
            new(-1.2f, .86f), new(-1.34f, .56f), new(-1.48f, .82f)]);
        b.Paint = iron;
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-.6f, .14f), (-.33f, .14f), (-.06f, .14f), (-.33f, .36f)])
            b.Ball(x, y, -.8f, .14f, .14f, .14f, b.Coarse ? 12 : 7);                                                        // shot
    }

    public override void HighHouse(MeshBuilder b, Paint wall, Vector3 size) => CampHouses.WindShaft(b, this, wall, size);

    public override void Giant(MeshBuilder b) => CampGiants.Keep(b, this);

    /// Merlons all round.
    public override void HouseRoof(MeshBuilder b, Paint wall, Vector3 size)
    {
        // Merlons stand in the middles of four equal parts of the length, at -.375 to .375 of it,
        // so they spread with the house.
        for (int i = 0; i < 4; i++)
            foreach (int side in LeftAndRight) b.Slab(wall.Tint(1.08f), ((i + .5f) / 4 - .5f) * size.X, .2f, side * (size.Z / 2 - .1f), size.X * .14f, .5f, .3f);
    }

    public override void TurretRoof(MeshBuilder b, Paint wall, Vector2 size)
    {
        // size.Y is the depth along z here. One block stands on each corner, its middle 10 cm
        // inside both edges.
        foreach (int x in LeftAndRight)
            foreach (int z in LeftAndRight) b.Slab(wall, x * (size.X / 2 - .1f), 0, z * (size.Y / 2 - .1f), .46f, .5f, .5f);
    }

    /// What is left of the drill ground.
    public override void Yard(MeshBuilder b)
    {
        const float slab = 1.5f, deep = 1.2f;
        var chance = new Random(9);
        CampCarpets.Spreads(b, this, 1, 4);
        for (int i = 0; i < 40; i++)
        {
            int column = i % 8, row = i / 8;
            // The paving thins out sideways: a slab is missing with a chance of about .2 in the
            // two middle columns of the eight and .6 in the outermost. Flagstone is handed the
            // same source, so the draws it makes also decide which later slabs are missing.
            if (chance.NextSingle() < .14f + .13f * MathF.Abs(column - 3.5f)) continue;
            using (b.Place(3.2f + column * slab, Decals.Coat, 17.5f + row * deep, chance.Within(2.5f), 90))
                CampGround.Flagstone(b, default, new(slab / 2 - .05f, deep / 2 - .05f), chance);
        }
    }

    /// A tower with three battlements.
    public override void Emblem(MeshBuilder b, Paint paint)
    {
        // Patches are given by their bottom edge, so each part stands on the one before, from -.45
        // up to .45. Brand holds a copy of these numbers.
        b.Patch(paint, 0, -.45f, 0, .7f, .12f);
        b.Patch(paint, 0, -.33f, 0, .46f, .5f);
        b.Patch(paint, 0, .17f, 0, .66f, .12f);
        for (int i = -1; i <= 1; i++) b.Patch(paint, i * .24f, .29f, 0, .16f, .16f);
    }
}
