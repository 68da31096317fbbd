/*
 * Builds repair-yard props by issuing shapes to a MeshBuilder: stacked tyres, an engine in a
 * cradle and a jack with its ram. Tyres, Motor and Jack lay out the whole piece, open a Place
 * scope where a detail belongs, and call private helpers that draw around their own origin, mostly
 * facing -z. Loft, Hose, Bar, Strut and Flat take no paint argument, so b.Paint has to be set
 * before them and stays set for what follows. b.Coarse swaps in fewer and flatter shapes, whose
 * depths are often different from the detailed ones.
 */
using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// Cover from the mechanics' stock: low pieces fill 2 x 1.2 x 0.8 m, high ones 2.4 x 2.4 x 1.2 m.
static partial class RepairStock
{
    /// <summary>
    /// Handles, spanners, the oiler's spout and the vice tint this one paint, so a change here
    /// shifts them together.
    /// </summary>
    static readonly Paint steel = Zinc with { Rgb = 0x68747E, Gloss = .4f };

    /// <summary>
    /// Three stacks of four: a pitch of .665 and a radius of about .335 give the 2 m width, and
    /// four tyres of .3 give the 1.2 m height.
    /// </summary>
    public static void Tyres(MeshBuilder b)
    {
        for (int stack = -1; stack <= 1; stack++)
            for (int tyre = 0; tyre < 4; tyre++)
            {
                // Remainders stand in for chance, so the piece comes out the same each time. The
                // added 1 and 2 keep the sums from going negative for stack -1, where % would
                // return a negative remainder. aside is -.012, 0 or .012 from left to right; ahead
                // is one of -.05, -.015, .02 and .055, so tyre 1 of the left stack gets 5 % 4 = 1,
                // hence -.015.
                float aside = (tyre * 3 + stack + 1) % 3 * .012f - .012f, ahead = (tyre * 5 + stack * 2 + 2) % 4 * .035f - .05f;        // nobody stacks them straight
                using (b.Place(stack * .665f + aside, tyre * .3f, ahead, tyre * 31 + stack * 13))
                {
                    var rubber = (Tread with { Gloss = .1f }).Tint(.95f + tyre % 2 * .15f);
                    if (tyre == 2) rubber = Butter.Towards(Tread, .8f) with { Gloss = .1f, Rough = .8f };         // once painted, long ago
                    b.Paint = rubber.Tint(.72f);
                    // Radius at which the top face ends. Lower tyres carry it in to .17 because
                    // the one above lies shifted; the uppermost stops at .25, where Mouth takes
                    // over from .252.
                    float side = tyre < 3 ? .17f : .25f;        // it shows beside the one that lies on it
                    // Coarse tyres swell to .335, the reach of the lugs they go without. Detailed
                    // ones stop at .3 and let Lug make up the rest. The coarse top is closed on
                    // the uppermost tyre, as a ground for the dark spot from Mouth.
                    if (b.Coarse)
                        b.Loft([new(0, .26f, .26f), new(.06f, .335f, .335f), new(.24f, .335f, .335f), new(.3f, .26f, .26f)], 12, 0,
                            closeStart: false, closeEnd: tyre == 3);
                    else
                        b.Vessel(18, [(0, .245f, rubber.Tint(.4f)), (.06f, .3f, rubber.Tint(.6f)), (.24f, .3f, rubber.Tint(.6f)),
                            (.3f, .245f, rubber.Tint(1.2f)), (.3f, side, rubber.Tint(.6f))]);
                    if (tyre == 3) Mouth(b, rubber);
                    const int lugs = 18;
                    // Touches needs the lug's whole turn: its own 20 degree step and tyre * 7,
                    // plus the tyre * 31 + stack * 13 of the enclosing Place, which makes tyre *
                    // 38 + stack * 13. Change one of these turns and this sum must follow.
                    for (int lug = 0; lug < lugs && !b.Coarse; lug++)
                        if (!Touches(lug * 360f / lugs + tyre * 38 + stack * 13, tyre, stack)) using (b.Place(0, 0, 0, lug * 360f / lugs + tyre * 7)) Lug(b, rubber);
                }
            }
    }

    // What is seen from above: the side wall with its raised edge, the bead, and the hole down through the stack.
    static void Mouth(MeshBuilder b, Paint rubber)
    {
        Paint inside = Tread.Tint(.45f) with { Gloss = 0 }, dark = new(0x050506);
        // Tipped by 90 degrees at the tyre's top, so that -z points up: negative depths stand
        // proud of the side wall, and a depth of .3 is the tyre's own base. The scope lasts to the
        // end of the method.
        using var _ = b.Place(0, .3f, 0, 0, 90);
        if (b.Coarse) b.Spot(dark, 0, 0, -.01f, .18f, 14);
        else
            b.Turned(0, 0, 0, 24, (.252f, 0, rubber.Tint(1.5f)), (.242f, -.014f, rubber.Tint(1.25f)), (.226f, -.014f, rubber.Tint(.55f)),
                (.218f, .002f, rubber.Tint(.8f)), (.19f, -.004f, rubber.Tint(1.4f)), (.173f, .014f, inside), (.173f, .26f, dark), (0, .3f, dark));
    }

    // Whether a lug at that turn presses against the next stack, where only the uppermost ones are seen.
    static bool Touches(float turn, int tyre, int stack)
    {
        // A lug points to -z before it is turned, so the sideways part of its direction is minus
        // the sine.
        float across = -MathF.Sin(turn * MathF.PI / 180);
        // Beyond .93 a lug lies within about 21 degrees of the line between stacks. In the middle
        // stack, lug 4 of tyre 0 has turn 80 and across -.98, so it is dropped; on the outer side
        // of an end stack there is no neighbour and it stays.
        return tyre < 3 && (across > .93f && stack < 1 || across < -.93f && stack > -1);
    }

    // A block of tread towards -z. It rises from one shoulder and runs out on the other.
    static void Lug(MeshBuilder b, Paint rubber)
    {
        const float half = .04f, slant = .2f;
        for (int i = 1; i < 4; i++)
        {
            b.Paint = rubber.Tint(i == 2 ? 1 : i == 3 ? 1.2f : .8f);
            // The three faces share one direction although the outer two slope, so the tints above
            // are what tells them apart.
            b.Flat(-Vector3.UnitZ, At(i - 1, -1), At(i - 1, 1), At(i, 1), At(i, -1));
        }
        b.Paint = rubber.Tint(.8f);
        // One flat face is enough for four corners, because At shifts x in proportion to height
        // and so keeps them in one plane.
        foreach (int side in LeftAndRight) b.Flat(Vector3.UnitX * side, At(0, side), At(1, side), At(2, side), At(3, side));

        Vector3 At(int corner, int side)
        {
            float up = corner switch { 0 => -.12f, 1 => -.065f, 2 => .065f, _ => .12f };
            // The block spans .03 to .27 of the tyre's .3 height. At both ends the tyre's wall is
            // about .2725 out, so corners at .275 start almost flush with it and no end faces are
            // needed.
            return new(side * half + up * slant, .15f + up, corner is 0 or 3 ? -.275f : -.336f);
        }
    }

    /// A lorry's engine in its cradle: the fan at +x, the gearbox at -x, an exhaust pipe to each cylinder.
    public static void Motor(MeshBuilder b, Paint paint)
    {
        Paint iron = Zinc.Tint(.62f), exhaust = Zinc with { Rgb = 0x68747C, Gloss = .6f };
        foreach (int end in LeftAndRight) b.Slab(Palette.Yellow, end * .62f, 0, 0, .14f, .2f, .8f);                 // cradle
        foreach (int side in LeftAndRight) b.Slab(Palette.Yellow, 0, 0, side * .34f, 1.9f, .1f, .1f);
        // From here up each casting starts at or just below the top of the last: the sump ends at
        // .36 and the block starts at .35, the head starts at .77 where the block ends, and the
        // cover starts at .9 under the head's .91. Move one and its neighbours must follow, or a
        // gap opens.
        b.Chunk(iron, 0, .1f, 0, 1.3f, .26f, .46f, 1, 1.1f);                                                        // sump
        b.Slab(paint, 0, .35f, 0, 1.36f, .42f, .58f);                                                               // block
        b.Chunk(iron.Tint(1.3f), 0, .77f, 0, 1.32f, .14f, .5f);                                                     // cylinder head
        b.Chunk(paint.Tint(1.12f), 0, .9f, 0, 1.24f, .16f, .34f, .97f, .7f);                                        // its cover
        // Rolled so that up becomes -x: heights in this scope are distances out from the block's
        // end, and the last disc ends at .38, or x = -1.06.
        using (b.Place(-.68f, .58f, 0, 0, 0, 90))
        {
            int sides = b.Coarse ? 10 : 24;
            b.Disc(iron, 0, .1f, .37f, sides);                                                                      // flywheel housing
            b.Shell(Zinc.Tint(.85f), .1f, .3f, .3f, .17f, sides);                                                   // gearbox
            b.Disc(iron, .28f, .04f, .2f, sides);
            b.Disc(Hollow, .32f, .012f, .12f, sides);                                                               // where the shaft comes out
            if (!b.Coarse) b.Disc(Zinc.Tint(1.2f), .33f, .05f, .055f, 12);
        }
        using (b.Place(.7f, .62f, 0, 0, 0, -90)) b.Disc(Hollow, 0, .1f, .15f, 10);                                  // pulley
        // Fan faces -z, and a turn of -90 points it to +x. Its back, .16 behind, comes to x = .76,
        // so the pulley's end at .8 is inside the shroud.
        using (b.Place(.92f, .62f, 0, -90)) Fan(b, iron);
        using (b.Place(.2f, 1.05f, 0)) AirFilter(b);
        for (int bolt = 0; bolt < 3 && !b.Coarse; bolt++)
            using (b.Place(bolt * .15f - .38f, 1.055f, 0)) b.Disc(Zinc.Tint(1.3f), 0, .025f, .028f, 6);
        if (!b.Coarse) Ignition(b);
        // The body draws the -z side and leaves way unused; BothSides repeats it for the other.
        b.BothSides(way =>
        {
            for (int cylinder = 0; cylinder < 4; cylinder++)
            {
                float x = (cylinder - 1.5f) * .32f;
                // Midway to the next cylinder, and .006 before the block's face at -.29 so that
                // the two don't flicker.
                b.Patch(paint.Tint(.72f), x + .16f, .37f, -.296f, .05f, .36f);                                      // rib
                if (b.Coarse)
                {
                    b.Paint = exhaust;
                    b.Strut(new(x - .05f, .7f, -.36f), new(x - .12f, .46f, -.35f), .048f);
                    continue;
                }
                b.Slab(iron.Tint(1.5f), x, .765f, -.262f, .17f, .15f, .03f);                                         // its flange
                // The hose starts at z -.22, inside the head, and ends on the manifold's axis,
                // where a radius of .065 swallows its .046. Neither end shows.
                b.Paint = exhaust;
                // out of the head and down
                b.Hose([new(x, .84f, -.22f), new(x - .02f, .82f, -.33f), new(x - .06f, .7f, -.37f), new(x - .12f, .44f, -.35f)], .046f, 6, 2);
            }
            b.Paint = iron.Tint(1.5f);
            // Pipes come down at x - .12, from -.6 to .36, so the bar overshoots them at both
            // ends.
            b.Bar(new(-.72f, .44f, -.35f), new(.42f, .44f, -.35f), .065f, sides: 8, closed: !b.Coarse);             // manifold
            // The filter overlaps the last rib, which lies at -.296; .001 more puts it in front.
            b.Spot(Butter, .56f, .56f, -.297f, .09f, 10);                                                           // oil filter
            b.Spot(Hollow, .56f, .56f, -.302f, .035f, 6);
        });
    }

    // From a distributor at the cover's end to each plug beside it, in a bow.
    static void Ignition(MeshBuilder b)
    {
        const float x = -.53f, y = 1.05f;
        using (b.Place(x, y, 0))
        {
            b.Disc(Hollow, 0, .07f, .062f, 10);
            b.Disc(Palette.Orange, .068f, .02f, .04f, 8);
        }
        for (int plug = 0; plug < 4; plug++)
        {
            // Plugs fall at -.4, -.08, .24 and .56, each .08 past its cylinder's middle. The bow
            // widens from -.15 to -.198 to keep the leads apart where they run side by side.
            float to = (plug - 1.5f) * .32f + .08f, bow = -.15f - plug * .016f;
            b.Paint = Palette.Orange;
            b.Hose([new(x, y + .08f, -.02f), new(x + .08f, y + .08f + plug * .012f, bow), new((x + to) / 2 + .04f, y + .03f + plug * .012f, bow - .05f),
                new(to, .95f, -.24f)], .014f, 4, 1);
            using (b.Place(to, .9f, -.24f)) b.Disc(Ivory, 0, .07f, .026f, 6);
        }
    }

    // A pan on the neck of the intake, pleated paper in it, and a lid that a wing nut holds.
    static void AirFilter(MeshBuilder b)
    {
        int sides = b.Coarse ? 10 : 24;
        b.Disc(Zinc, 0, .05f, .09f, b.Coarse ? 6 : 14);
        b.Paint = Tread;
        // Left open on top, since the wider lid reaches down to .11 and hides the edge at .13.
        b.Loft([new(.04f, .15f, .15f), new(.13f, .15f, .15f)], sides, 0, closeEnd: false);
        b.Paint = Butter;
        b.Loft([new(.11f, .18f, .18f), new(.14f, .18f, .18f), new(.155f, .165f, .165f), new(.16f, .13f, .13f)], sides, 0);
        if (b.Coarse) return;
        b.Disc(Zinc.Tint(.8f), .16f, .012f, .05f, 12);
        b.Slab(Zinc.Tint(1.3f), 0, .17f, 0, .09f, .025f, .02f);
    }

    // It faces -z.
    static void Fan(MeshBuilder b, Paint iron)
    {
        const int blades = 6;
        // shroud
        if (b.Coarse) b.Turned(0, 0, 0, 10, (.37f, .16f, iron), (.37f, 0, Hollow), (0, .04f, Hollow));
        else b.Turned(0, 0, 0, 16, (.37f, .16f, iron), (.37f, 0, iron), (.34f, 0, Hollow), (.34f, .14f, Hollow), (0, .14f, Hollow));
        // A spot faces -z, so it is turned about to close the shroud from behind.
        using (b.Place(0, 0, .16f, 180)) b.Spot(Hollow, 0, 0, 0, .365f, b.Coarse ? 10 : 16);                        // its back
        // The coarse shroud is a shallow dish, .04 deep against .14, so blades and hub move
        // forward to stay in front of it.
        for (int blade = 0; blade < blades && b.Shows(.03f); blade++)
            using (b.Place(0, 0, b.Coarse ? -.01f : .05f, 0, 0, blade * 360f / blades))
                b.Decal(Zinc.Tint(1.2f), 0, [new(-.03f, .06f), new(.05f, .06f), new(.13f, .32f), new(-.06f, .32f)]);
        b.Spot(Butter, 0, 0, b.Coarse ? -.02f : .03f, .09f, 8);                                                                        // hub
    }

    // On two sides of a jack's house: louvres, and the hoses that run from a pump's flange up to the ram.
    static void Pump(MeshBuilder b)
    {
        const float face = -1.16f;
        Paint dirt = Sky.Towards(Hollow, .6f);
        b.Slats(Petrol, Sky.Tint(.8f), .6f, .74f, face, .74f, .62f, 5);
        // Dirt at the two lower corners blends into the wall's own paint at the upper two, so the
        // stain has no hard upper edge.
        b.Blend(-Vector3.UnitZ, (new(-1.05f, .53f, face - .006f), dirt), (new(.1f, .53f, face - .006f), dirt), (new(-.2f, 1.1f, face - .006f), Sky),
            (new(-.9f, 1.2f, face - .006f), Sky));                                                              // oil has run down here
        b.Slab(Petrol, -.56f, .84f, face - .03f, .86f, .34f, .07f);                                             // flange
        foreach (int end in LeftAndRight)
            foreach (float y in (ReadOnlySpan<float>)[.89f, 1.13f]) b.Spot(Zinc.Tint(1.3f), end * .37f - .56f, y, face - .07f, .026f, 6);
        foreach (int hose in LeftAndRight)
        {
            float x = hose * .19f - .56f;
            b.Spot(Zinc, x, 1.01f, face - .07f, .1f, 6);
            b.Paint = hose > 0 ? Palette.Orange with { Rgb = 0xC87830 } : Tread;
            // Both hoses draw together towards the corner and end at y 2.2 behind the wall's face,
            // under the roof, which hides their ends.
            b.Hose([new(x, 1.01f, face - .05f), new(x, 1.05f, face - .15f), new(x - .12f, 1.5f, face - .1f), new(-.98f + hose * .06f, 2.02f, face - .07f),
                new(-.98f + hose * .06f, 2.2f, face + .03f)], .038f, 6, b.Coarse ? 1 : 3);
        }
    }

    // On the other two: a door in two leaves, and what the jack can bear.
    static void Doorway(MeshBuilder b)
    {
        const float face = -1.16f, low = .6f, high = .88f;
        Paint leaf = Sky.Tint(1.12f), edge = Hollow.Tint(.9f);
        // Backs both leaves and shows as a dark rim about .02 wide, and as the .03 seam between
        // them: leaves of .95 stand .98 apart.
        b.Patch(edge, -.02f, low - .02f, face - .006f, 1.98f, high + .04f);
        foreach (int side in LeftAndRight)
        {
            float x = side * .49f - .02f;
            b.Lath(leaf, x, low, face, .95f, high, .035f);
            b.Patch(Sky.Towards(Hollow, .4f), x, low, face - .041f, .95f, .12f);                                // kicked shut
            b.Patch(leaf.Tint(.82f), x, low + .2f, face - .041f, .74f, .55f);                                   // pressed panel
            foreach (float y in (ReadOnlySpan<float>)[low + .14f, high + low - .26f]) b.Slab(Petrol, x + side * .45f, y, face - .045f, .07f, .14f, .05f);     // hinge
            b.Slab(Hollow, x - side * .4f, low + .36f, face - .06f, .045f, .2f, .05f);                 // handle
        }
        // Layers on the door step out by .006: the leaf's front at .035, panels at .041, plates at
        // .047, print at .053. A new layer needs its own step.
        b.Patch(Palette.Yellow, -.51f, low + .33f, face - .047f, .56f, .3f);
        b.Words(Hollow, "40 T", -.51f, low + .48f, face - .053f, .13f);
        b.Patch(Ivory, .47f, low + .3f, face - .047f, .3f, .36f);                                               // who has looked at it, and when
        b.Patch(Palette.Orange, .47f, low + .58f, face - .053f, .3f, .08f);
        for (int line = 0; line < 3; line++) b.Patch(Petrol, .47f, low + .35f + line * .07f, face - .053f, .22f, .022f);
    }

    /// A pump house of 2.4 m each way, whose ram reaches up to that height.
    public static void Jack(MeshBuilder b, float height, string number)
    {
        // height must be above the roof's 2.4, where cylinder and ram begin. The saddle's top ends
        // .1 above height.
        b.Slab(Palette.Concrete, 0, 0, 0, 2.4f, .5f, 2.4f);                                                         // plinth
        b.Chunk(Sky with { Grain = Grain.Plates, Rough = .7f }, 0, .5f, 0, 2.32f, 1.7f, 2.32f);                       // house
        b.Slab(Petrol, 0, 2.2f, 0, 2.4f, .2f, 2.4f);                                                                // roof
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
            {
                b.Stripes(0, .1f, -1.21f, 2.2f, .3f);
                // Left off the pump sides, where the hoses climb through this place.
                if (turn % 180 != 0) b.Words(Ivory, number, -.56f, 1.79f, -1.17f, .42f);
                if (b.Coarse) b.Spot(Ivory, .6f, 1.8f, -1.168f, .18f, 10);                                           // gauge
                else b.Turned(.6f, 1.8f, -1.16f, 14, (.2f, 0, Zinc), (.2f, -.03f, Zinc), (.165f, -.03f, Hollow), (.155f, -.015f, Ivory), (0, -.015f, Ivory));
                b.Decal(Tread, -1.18f, [new(.58f, 1.77f), new(.61f, 1.75f), new(.69f, 1.91f)]);                      // its needle
                if (b.Coarse)
                {
                    for (int slat = 0; slat < 4; slat++) b.Patch(Tread, .6f, .8f + slat * .16f, -1.17f, .7f, .07f);     // louvres
                    b.Patch(turn % 180 == 0 ? Petrol : Palette.Yellow, -.56f, .76f, -1.17f, turn % 180 == 0 ? .8f : .42f, .36f);
                }
                else if (turn % 180 == 0) Pump(b);
                else Doorway(b);
                b.Paint = Palette.Yellow;
                // Four turns give a brace from each roof corner. They meet the axis at .7 of the
                // rise, just under the cylinder's end at .72: with a height of 6 that is 4.92
                // against 4.99.
                b.Strut(new(1, 2.4f, 1), new(0, float.Lerp(2.4f, height, .7f), 0), .09f);                           // brace
            }
        b.Shell(Palette.Yellow, 2.4f, .3f, float.Lerp(2.4f, height, .72f), .24f, 8);                                // cylinder
        b.Shell(Palette.SteelBright, 2.4f, .15f, height, .15f, 8);                                                  // ram
        b.Slab(Tread, 0, height - .2f, 0, .9f, .3f, .9f);                                                           // saddle
    }
}
