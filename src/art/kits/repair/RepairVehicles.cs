/*
 * Builds a bus, a lorry, a tanker and a van on axle stands, as shapes added to the caller's
 * MeshBuilder. The entry methods stack body, windows and roof (lorry and tanker through Cab), let
 * BothSides add what belongs to the flanks, and close the ends with Front and with Rear or, on the
 * tanker, TankEnd. Ends and flanks are drawn in frames whose -z points out of the vehicle, so a
 * smaller z lies on top, and thin layers differ by thousandths to keep their order. Shapes that
 * take no paint use b.Paint, which must be set before them. b.Coarse leaves small parts out.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;
using static Art.RepairKit;

namespace Art;

/// Vehicles on axle stands, their noses along x. The large ones fill 6 x 2.4 m from the sill upwards.
static partial class RepairVehicles
{
    /// Below this height there is only air and stands: shots pass, and boots show.
    const float Sill = .6f;
    /// <summary>
    /// Side is half the width taken as a negative z, since flanks are built facing -z; things
    /// further out therefore subtract from Side, and things further in add to it.
    /// </summary>
    const float Width = 2.36f, Side = -Width / 2;

    /// <summary>
    /// Windows stand on the body's top at 1.75 and the roof begins where they end, at 2.52. A
    /// change to one of these heights has to be made in the neighbouring parts too, also in what
    /// Front is given and in LastRow, which has its own 1.75.
    /// </summary>
    public static void Bus(MeshBuilder b, Paint paint, string line)
    {
        Paint cream = Ivory.Tint(1.2f) with { Gloss = .6f };
        paint = paint with { Gloss = .6f };
        Body(b, paint, -3, 3, 1.75f, Width, 1.9f);
        RepairWindows.All(b, Ivory, -3, 3, Width, 1.75f, 2.52f, 6);
        b.Profile(Ivory, Width, [new(-3, 2.52f), new(3, 2.52f), new(2.95f, 2.64f),
            new(2.6f, 2.9f), new(-2.7f, 2.9f), new(-3, 2.64f)], .1f);                                       // roof
        // The second flank is the first one turned round, so x is multiplied by way to keep a
        // thing at the same place along the bus: the entrance at way * .49 is towards the nose on
        // both flanks.
        b.BothSides(way =>
        {
            b.Patch(cream, 0, 1.49f, Side - .01f, 5.92f, .24f);                                             // belt
            // Rails are given as from, to and height along the first flank, then turned into a
            // middle and a length: .94 to 2.99 gives 2.05 around way * 1.965. The gap from .04 to
            // .94 is left for Entrance, which spans .06 to .92.
            foreach (var (from, to, y) in (ReadOnlySpan<(float, float, float)>)[(-2.99f, .04f, 1.43f), (.94f, 2.99f, 1.43f), (-1.22f, .04f, 1.03f)])
                b.Lath(Tread, way * (from + to) / 2, y, Side, to - from, .07f, .035f);                      // what takes the knocks
            b.Words(Tread, line, way * -.62f, 1.25f, Side - .012f, .16f);
            Stripped(b, paint, way * -.62f);
            Entrance(b, way * .49f);
            Axles(b, way, 1.9f, Side);
        });
        Front(b, Face.Bus, 3, Width, 1.75f, paint, cream);
        using (b.Place(3, 0, 0, -90))
        {
            b.Slab(Hollow, 0, 2.5f, .03f, 1.5f, .26f, .12f);                                                // where it went
            b.Words(Butter, line, 0, 2.63f, -.035f, .14f);
        }
        Rear(b, -3, Width);
        BackDoor(b, paint);
    }

    // A sheet is off below the windows: ribs, a cable and what the damp has done; the next one has been hit.
    static void Stripped(MeshBuilder b, Paint paint, float x)
    {
        // The bare patch is .33 high from just above Sill, and its top at 1 stays below the rail
        // at 1.03. Nothing is cut: the hole is a dark patch lying .016 out from the side, with
        // ribs and cable in front of it.
        const float low = Sill + .07f, high = .33f, wide = 1.06f, face = Side - .016f;
        b.Patch(Hollow.Tint(.8f), x, low, face, wide, high);
        if (b.Coarse) return;
        for (int rib = 0; rib < 4; rib++) b.Patch(Rust.Tint(rib % 2 == 0 ? .9f : 1.1f), x + (rib - 1.5f) * .29f, low, face - .008f, .07f, high);
        b.Slab(Zinc.Tint(.9f), x, low + .15f, face - .01f, wide, .035f, .03f);
        b.Paint = Palette.Orange;
        b.Hose([new(x - .46f, low + .28f, face - .03f), new(x - .2f, low + .08f, face - .04f), new(x + .1f, low + .26f, face - .03f),
            new(x + .2f, low - .12f, face - .04f)], .014f, 4, 3);
        foreach (int side in LeftAndRight) b.Patch(paint.Tint(1.3f), x + side * (wide / 2 + .012f), low, face - .004f, .024f, high);        // its bright edge
    }

    // The way in stands open: its leaves are folded to both sides. Lit steps lead up to the floor, past a pole, and behind it is a seat.
    static void Entrance(MeshBuilder b, float x)
    {
        // The doorway is painted on the flank and not cut out: floor, steps and seat are flat
        // patches on or just before face, and glowing paints give the light inside.
        const float low = Sill + .05f, floor = 1.2f, high = 2.48f, half = .43f, face = Side - .014f;
        Paint far = new(0xB8B094, 0, Glow: .1f), ceiling = far with { Rgb = 0xECE4C8, Glow = .16f }, step = new(0x8C8474, 0, Glow: .06f);
        b.Blend(-Vector3.UnitZ, (new(x - half, floor, face), far), (new(x + half, floor, face), far),
            (new(x + half, high, face), ceiling), (new(x - half, high, face), ceiling));
        for (int i = 0; i < 3; i++)
        {
            // Each step takes a third of the way from .65 to 1.2, about .183: a riser, then the
            // top .07 as the tread in a lighter tint, with a yellow edge laid over where they
            // meet. Dividing by 3f matters, since i / 3 in integers would give 0 for the three
            // steps.
            float up = float.Lerp(low, floor, i / 3f), top = float.Lerp(low, floor, (i + 1) / 3f);
            b.Patch(step.Tint(.5f + i * .14f), x, up, face, half * 2, top - up - .07f);
            b.Patch(step.Tint(1.1f + i * .15f), x, top - .07f, face, half * 2, .07f);
            b.Patch(Palette.Yellow, x, top - .085f, face - .006f, half * 2, .02f);
        }
        b.Decal(Clay.Tint(1.1f), face - .006f, [new(x + .02f, floor), new(x + .34f, floor), new(x + .34f, 1.92f), new(x + .28f, 1.98f),
            new(x + .1f, 1.98f), new(x + .04f, 1.92f)]);
        b.Patch(Ivory.Tint(1.2f), x + .19f, 1.78f, face - .012f, .22f, .17f);
        b.Patch(Palette.Yellow, x - .1f, floor, face - .012f, .035f, high - floor);
        foreach (int side in LeftAndRight)
        {
            b.Slab(Tread, x + side * half, low, Side - .02f, .045f, high - low, .07f);
            for (int leaf = 0; leaf < 2 && !b.Coarse; leaf++)
            {
                float at = x + side * (half - .055f - leaf * .065f);
                b.Slab(Ivory.Tint(leaf == 0 ? 1.15f : .8f), at, low + .04f, Side - .015f, .05f, high - low - .06f, .06f - leaf * .015f);
                // The leaves differ in depth, so the pane's z follows: leaf * .0075 is half the
                // lost depth, which keeps the glass .004 in front of either leaf.
                b.Patch(Pane.Tint(1.5f), at, 1.35f, Side - .049f + leaf * .0075f, .024f, 1);
            }
        }
        b.Slab(Tread, x, high - .02f, Side - .02f, half * 2 + .05f, .05f, .07f);
    }

    /// <summary>
    /// Cab builds the front and the chassis; the box from x = -3 to 1.2 then ends just before the
    /// cab's back at 1.25. firm is lettered large on both flanks and small on the tail.
    /// </summary>
    public static void Lorry(MeshBuilder b, Paint paint, string firm)
    {
        Cab(b, paint, Face.Lorry);
        b.Chunk(Ivory with { Grain = Grain.Plates, Rough = .5f }, -.9f, 1.25f, 0, 4.2f, 1.65f, Width);           // box
        b.BothSides(way =>
        {
            // Its stripe, dark towards the road with what the wheels throw up.
            float from = way * -.9f - 2.06f, to = from + 4.12f;
            Paint dirt = paint.Towards(Rust.Tint(.5f), .62f);
            // Two quads share the slanting line from 1.52 to 1.56: the lower one fades from dirt
            // to clean paint, the upper is plain, so the dirt's edge is slightly askew without a
            // gap in the stripe.
            b.Blend(-Vector3.UnitZ, (new(from, 1.3f, Side - .01f), dirt), (new(to, 1.3f, Side - .01f), dirt),
                (new(to, 1.56f, Side - .01f), paint),
                (new(from, 1.52f, Side - .01f), paint));
            b.Blend(-Vector3.UnitZ, (new(from, 1.52f, Side - .01f), paint), (new(to, 1.56f, Side - .01f), paint),
                (new(to, 1.86f, Side - .01f), paint),
                (new(from, 1.86f, Side - .01f), paint));
            b.Words(paint.Tint(.75f), firm, way * -.9f + .42f, 2.36f, Side - .0135f, .46f);
            // The picture hangs on this exact, case-sensitive name; a firm with another name gets
            // the lemon.
            if (firm == "MOVERS") Armchair(b, paint, way * -.9f - 1.5f, 2.36f, Side - .0135f);
            else Lemon(b, way * -.9f - 1.5f, 2.36f, Side - .0135f);
            if (b.Coarse) return;
            // Layers beyond Side are the sheets at .0045, their ribs at .009, the stripe at .01
            // and the letters at .0135. Ribs must stay under the stripe, so there is hardly room
            // to bring them further out.
            Pressed(b, way * -.9f, Side - .0045f);
            // From here to the block's end, x counts from the box's middle and y from just above
            // its foot, so Grille, primer and rivets use small local numbers.
            using var _ = b.Place(way * -.9f, 1.36f, Side - .022f);
            Grille(b, paint, 1.2f);
            // One sheet is being mended: in primer between strips of tape.
            b.Patch(Primer.Tint(.86f), -.2f, .02f, 0, 1, .4f);
            foreach (int end in LeftAndRight) b.Patch(Butter.Tint(1.1f), end * .5f - .2f, -.02f, -.012f, .07f, .5f);
            for (int rivet = 0; rivet < 17; rivet++) b.Spot(paint.Tint(.55f), rivet * .25f - 2, .475f, -.004f, .014f, 5);
        });
        Rear(b, -3, Width);
        using (b.Place(-3, 0, 0, 90))
            foreach (int side in LeftAndRight)
            {
                Paint door = Ivory.Tint(.92f);
                b.Slab(door, side * .55f, 1.35f, 0, 1.04f, 1.45f, .05f);
                b.Patch(paint, side * .55f, 1.68f, -.029f, 1.03f, .18f);                                    // the sides' stripe runs on, too narrow for a window
                if (b.Coarse) continue;
                b.Blend(-Vector3.UnitZ, (new(side * .55f - .5f, 1.36f, -.0335f), Rust.Tint(.5f)), (new(side * .55f + .5f, 1.36f, -.0335f), Rust.Tint(.6f)),
                    (new(side * .55f + .5f, 1.5f, -.0335f), door), (new(side * .55f - .5f, 1.54f + side * .03f, -.0335f), door));        // what the wheels throw up
                foreach (float at in (ReadOnlySpan<float>)[.14f, .44f])
                {
                    b.Slab(Zinc.Tint(1.25f), side * at, 1.3f, -.06f, .035f, 1.55f, .035f);                  // bolts, from top to bottom
                    foreach (float y in (ReadOnlySpan<float>)[1.4f, 1.98f, 2.62f]) b.Slab(Zinc.Tint(.75f), side * at, y, -.045f, .1f, .06f, .05f);
                }
                b.Slab(Hollow, side * .32f, 1.72f, -.085f, .3f, .05f, .03f);                                // handle
                foreach (float y in (ReadOnlySpan<float>)[1.5f, 2, 2.5f]) b.Slab(Hollow, side * 1.02f, y, -.03f, .12f, .1f, .04f);    // hinges
            }
        using (b.Place(-3, 0, 0, 90))
        {
            b.Words(paint.Tint(.75f), firm, -.77f, 2.4f, -.035f, .095f);
            b.Spot(Hollow, .75f, 2.36f, -.035f, .15f, 18);                                                  // how fast it may go
            b.Spot(Ivory.Tint(1.2f), .75f, 2.36f, -.042f, .125f, 18);
            b.Words(Hollow, "80", .75f, 2.36f, -.05f, .12f);
        }
    }

    // What the movers carry, by its middle.
    static void Armchair(MeshBuilder b, Paint paint, float x, float y, float z)
    {
        Paint cloth = paint.Tint(.75f);
        b.Arch(cloth, x, y - .16f, z, .54f, .5f);                                                                  // back
        b.Patch(cloth.Tint(1.35f), x, y - .14f, z - .006f, .5f, .13f);                                             // cushion
        foreach (int side in LeftAndRight)
        {
            b.Patch(cloth, x + side * .33f, y - .27f, z, .15f, .34f);
            b.Patch(Hollow, x + side * .3f, y - .35f, z, .06f, .08f);
        }
        b.Patch(cloth, x, y - .27f, z, .52f, .12f);
    }

    // The door before the cold store's engine: slats that throw the rain off, on two hinges, with a lock.
    static void Grille(MeshBuilder b, Paint paint, float x)
    {
        // x is the middle of the door, in the frame the lorry has set. Slats are pitch apart and
        // .7 of it high, so a dark gap of about .019 shows between them.
        const float wide = 1.24f, high = .46f, pitch = .062f;
        b.Lath(paint.Tint(.7f), x, -.01f, .01f, wide, high, .03f);
        b.Patch(Hollow.Tint(.7f), x, .025f, -.026f, wide - .09f, high - .07f);
        for (int slat = 0; slat < 6; slat++)
        {
            float low = .035f + slat * pitch, left = x - wide / 2 + .05f, right = x + wide / 2 - .05f;
            // The lower edge stands out by .018 more than the upper, and the normal leans upwards
            // to match, so the slat shades as a sloping blade; the darker upper edge gives the
            // shadow of the slat above.
            b.Blend(new(0, .4f, -1), (new(left, low, -.048f), paint.Tint(1.12f)), (new(right, low, -.048f), paint.Tint(1.12f)),
                (new(right, low + pitch * .7f, -.03f), paint.Tint(.5f)), (new(left, low + pitch * .7f, -.03f), paint.Tint(.5f)));
        }
        // Hinges.
        foreach (float y in (ReadOnlySpan<float>)[.05f, .33f]) b.Slab(Zinc.Tint(.8f), x - wide / 2, y, -.03f, .1f, .07f, .05f);
        // Lock.
        b.Slab(Zinc.Tint(1.2f), x + wide / 2 - .03f, .19f, -.04f, .045f, .12f, .05f);
        b.Decal(Rust.Tint(.6f), -.004f, [new(x - .42f, -.01f), new(x - .34f, -.01f), new(x - .37f, -.06f)]);
    }

    // Half of one, as the sun has left it.
    static void Lemon(MeshBuilder b, float x, float y, float z)
    {
        const float radius = .42f;
        Paint rind = Butter.Tint(1.05f), flesh = Butter.Towards(Ivory, .45f).Tint(1.1f);
        b.Spot(rind, x, y, z, radius, b.Coarse ? 10 : 20);
        if (b.Coarse) return;
        b.Spot(Ivory.Tint(1.1f), x, y, z - .005f, radius * .86f, 20);
        // Eight segments run from .1 to .9 of their eighth of the circle, so a fifth of an eighth,
        // 9 degrees, stays open between neighbours and lets the pale disc below show as skin.
        for (int part = 0; part < 8; part++)
        {
            Vector2 at = new(x, y), from = Around(part + .1f, 8), to = Around(part + .9f, 8), middle = Around(part + .5f, 8);
            b.Decal(flesh.Tint(part % 2 == 0 ? .96f : 1.04f), z - .01f, [at + middle * .06f, at + from * radius * .72f, at + middle * radius * .8f, at
                + to * radius * .72f]);
        }
    }

    // The sheets of a box body: ribs pressed into them, the yard's warm ground on their lower half, scratches of gates and branches, and rust below
    // the roof's rivets.
    static void Pressed(MeshBuilder b, float x, float z)
    {
        const float half = 2.06f, low = 1.87f, high = 2.88f;
        Paint sheet = Ivory with { Grain = Grain.Plates, Rough = .5f }, warm = sheet.Towards(Rust, .3f).Tint(.86f);
        b.Blend(-Vector3.UnitZ, (new(x - half, low, z), warm), (new(x + half, low, z), warm), (new(x + half, 2.3f, z), sheet),
            (new(x - half, 2.3f, z), sheet));
        for (int rib = 0; rib <= 10; rib++)
        {
            float at = x + (rib / 5f - 1) * (half - .06f);
            b.Patch(sheet.Tint(.62f), at, low, z - .0045f, .022f, high - low);
            b.Patch(sheet.Tint(1.3f), at + .022f, low, z - .0045f, .02f, high - low);
            // Ribs 1, 4, 7 and 10 get a rust run, a triangle pointing down. Its length grows with
            // rib, from .34 to .7, so the runs are not alike.
            if (rib % 3 == 1)
                b.Blend(-Vector3.UnitZ, (new(at + .08f, high, z - .0045f), Rust), (new(at + .15f, high, z - .0045f), Rust.Towards(sheet, .4f)),
                    (new(at + .12f, high - .3f - rib * .04f, z - .0045f), sheet));
        }
        // scratch * 7 % 5 gives 0, 2, 4, 1, so the scratches start at -1.48, 0, 1.48 and -.74 from
        // x, without a visible order. Turned by 86 to 92 degrees, the thin upright strip lies
        // almost level.
        for (int scratch = 0; scratch < 4; scratch++)           // below the lettering
            using (b.Place(x + (scratch * 7 % 5 - 2) * .74f, low + .06f + scratch * .03f, z - .012f, 0, 0, 86
                + scratch * 2)) b.Patch(sheet.Tint(1.16f), 0, -.2f, 0, .011f, .3f + scratch % 3 * .14f);
    }

    /// <summary>
    /// Builds the cab and then the tank, a loft along x whose cross-section is a rounded oblong
    /// 1.68 high and 2.36 wide. Bands, seams, stripes and rivets must follow that section, which
    /// Hoop gives as rings and Out as a depth.
    /// </summary>
    public static void Tanker(MeshBuilder b, Paint paint, string load)
    {
        int sides = b.Coarse ? (int)(14 / b.Roundness) : 44;        // its end is as high as a man, and round from everywhere
        Cab(b, paint, Face.Tanker);
        b.Paint = Ivory.Towards(paint, .5f) with { Grain = Grain.Plates, Rough = .5f };
        // Loft stacks its rings upwards; the turn by 90 degrees lays that axis along x, with the
        // middle at (-.9, 2). The ends at -2.1 and 2.1 thus come to x = -3 and 1.2.
        using (b.Place(-.9f, 2, 0, 0, 0, 90))
            b.Loft([Hoop(-2.1f, .8f), Hoop(-2.02f, .93f), Hoop(-1.88f, 1), Hoop(1.88f, 1), Hoop(2.1f, .8f)], sides);     // tank
        b.Paint = paint;
        // Sizes above 1 lift bands and seams off the tank: 1.02 is about .024 at the flank, 1.005
        // about .006. They are open hoops, since their ends would lie inside the tank.
        foreach (float x in (float[])[-2.5f, .7f])
            using (b.Place(x, 2, 0, 0, 0, 90))
                b.Loft([Hoop(-.14f, 1.02f), Hoop(.14f, 1.02f)], sides, closeStart: false, closeEnd: false);    // bands
        b.Slab(paint, -.9f, 2.8f, 0, .7f, .16f, .7f);                                                       // manhole
        using (b.Place(-3.02f, 0, 0, 90))
        {
            b.Stripes(0, Sill + .2f, .02f, Width - .2f, .3f);
            TankEnd(b, paint);
        }
        b.Paint = Zinc.Tint(.6f);
        foreach (float x in (ReadOnlySpan<float>)[-1.95f, -.9f, .15f])
            if (!b.Coarse)
                using (b.Place(x, 2, 0, 0, 0, 90)) b.Loft([Hoop(-.011f, 1.005f), Hoop(.011f, 1.005f)], sides, closeStart: false, closeEnd: false);      // seams
        b.BothSides(way =>
        {
            b.Words(Petrol, load, way * -.9f, 2, Side - .012f, .33f);
            if (b.Distant) return;
            Stripe(way, .4f, .07f, Ivory.Tint(1.3f));           // the sky on its shoulder
            Stripe(way, -.46f, .15f, paint);
            Stripe(way, -.54f, .04f, Palette.Yellow);
            // rivet * .1 - .3 is the height above the tank's middle at 2, the same as 1.7 + rivet
            // * .1 for y, so Out sets a rivet on the curve at its own height.
            for (int rivet = 0; rivet < 8 && !b.Coarse; rivet++)
                foreach (float x in (ReadOnlySpan<float>)[-1.95f, -.9f, .15f])
                    foreach (int side in LeftAndRight)
                        b.Spot(Zinc.Tint(1.1f), way * x + side * .05f, 1.7f + rivet * .1f, -Out(rivet * .1f - .3f) - .007f, .014f, 5);
        });

        // Along its side, so far above its middle.
        void Stripe(int way, float up, float high, Paint colour)
        {
            // Lower and upper edge get their own depth from Out, as the flank curves back; one
            // depth for both would let an edge sink into the tank or float before it.
            float low = -Out(up) - .01f, top = -Out(up + high) - .01f, from = way * -.9f - 1.7f, to = from + 3.4f;
            b.Blend(Vector3.Normalize(new(0, up * .5f, -1)), (new(from, 2 + up, low), colour), (new(to, 2 + up, low), colour),
                (new(to, 2 + up + high, top), colour), (new(from, 2 + up + high, top), colour));
        }

        // Half the tank's width at a height up from its middle: a superellipse, 1.18 at 0 and
        // about 1.145 at .4. up must stay within .84 either way, since beyond it the root is taken
        // of a negative number and the result is NaN. Hoop repeats the .84, the half width and the
        // 3.2, so change them together.
        static float Out(float up) => Width / 2 * MathF.Pow(1 - MathF.Pow(MathF.Abs(up) / .84f, 3.2f), 1 / 3.2f);

        static Ring Hoop(float along, float size) => new(along, .84f * size, Width / 2 * size, Square: 3.2f);
    }

    // Where hoses are coupled: it is as high as a man, and one kneels before it.
    static void TankEnd(MeshBuilder b, Paint paint)
    {
        // Drawn in the frame Tanker has set at the tank's end. x is the axis shared by warning
        // sign and coupling, valve the coupling's height, which bolts and handwheel follow.
        const float x = -.42f, valve = 1.5f;
        b.Patch(paint, 0, 1.46f, -.006f, 1.7f, .16f);                                                           // band
        b.Spot(Tread, x, 2.12f, -.006f, .4f, 4);                                                                // warning sign
        b.Spot(Palette.Yellow, x, 2.12f, -.014f, .35f, 4);
        b.Decal(Tread, -.022f, [new(x, 2.31f), new(x - .085f, 2.13f), new(x - .1f, 2.04f), new(x - .06f, 1.96f), new(x, 1.93f), new(x + .06f, 1.96f),
            new(x + .1f, 2.04f), new(x + .085f, 2.13f)]);                                                       // a drop
        b.Paint = Palette.Yellow;
        foreach (int rail in LeftAndRight) b.Strut(new(.45f + rail * .2f, 1.15f, -.07f), new(.45f + rail * .2f, 2.9f, -.07f), .025f);     // ladder
        for (int rung = 0; rung < 6 && !b.Coarse; rung++) b.Slab(Palette.Yellow, .45f, 1.25f + rung * .28f, -.07f, .38f, .035f, .04f);
        // Pairs are radius and depth, from the flange's edge to the cap's middle, and negative
        // depths come out towards the viewer. Two pairs with one depth make a flat ring, two with
        // one radius a tube.
        b.Turned(x, valve, -.01f, b.Coarse ? 6 : 16, (.2f, 0, Hollow), (.2f, -.05f, Zinc.Tint(.8f)), (.11f, -.05f, Zinc), (.11f, -.15f, Zinc.Tint(1.1f)),
            (.13f, -.15f, Palette.Orange.Tint(.8f)), (.125f, -.22f, Palette.Orange.Tint(1.2f)), (.085f, -.22f, Palette.Orange), (.08f, -.2f, Palette.Orange.Tint(.5f)),
            (0, -.2f, Palette.Orange.Tint(.75f)));                                                              // valve, and its cap
        b.Slab(Palette.Orange.Tint(1.1f), x, valve - .02f, -.225f, .16f, .04f, .05f);                           // by which one turns it
        foreach (int side in LeftAndRight)                                                                      // tail lamps
        {
            b.Slab(Hollow, side * .92f, 1.14f, .01f, .36f, .15f, .1f);
            b.Patch(Palette.Orange.Tint(1.15f), side * .99f, 1.165f, -.046f, .15f, .1f);
            b.Patch(Ivory.Tint(1.2f), side * .83f, 1.165f, -.046f, .12f, .1f);
        }
        if (b.Coarse) return;
        for (int bolt = 0; bolt < 6; bolt++)
        {
            var at = Around(bolt, 6) * .155f;
            b.Spot(Hollow, x + at.X, valve + at.Y, -.068f, .022f, 6);
        }
        b.Hoop(Palette.Orange, -.84f, valve + .08f, -.1f, .1f, .022f, .02f, 12);                                // handwheel
        foreach (float turn in (ReadOnlySpan<float>)[20, 110]) using (b.Place(-.84f, valve + .08f, -.106f, 0, 0, turn)) b.Patch(Palette.Orange, 0, -.1f, 0, .025f, .2f);
        b.Paint = Zinc;
        b.Strut(new(-.84f, valve + .08f, 0), new(-.84f, valve + .08f, -.11f), .02f);
        b.Slab(Hollow, 0, 1.13f, .01f, .5f, .17f, .08f);                                                        // number plate
        b.Patch(Ivory.Tint(1.2f), 0, 1.145f, -.036f, .46f, .14f);
        b.Words(Petrol.Tint(.6f), "RY 61", 0, 1.215f, -.046f, .085f);
        // Each row has nine places; 1 to 3 are left out, where the ladder's near rail and rungs
        // run.
        foreach (var (y, wide) in (ReadOnlySpan<(float, float)>)[(2.55f, .62f), (1.36f, .66f)])                 // rivets
            for (int rivet = -4; rivet <= 4; rivet++) if (rivet is < 1 or > 3) b.Spot(Zinc.Tint(.8f), rivet * wide / 4, y, -.006f, .018f, 6);
    }

    public static void Van(MeshBuilder b, Paint paint, string firm)
    {
        Body(b, paint, -2.1f, 2.1f, 1.55f, 1.8f, 1.25f, .8f, RepairWares.Hatch);
        RepairWindows.All(b, Ivory, .95f, 2.1f, 1.8f, 1.55f, 2.2f, 1);
        // Body and the profile below are both notched between -hatch and hatch, one down to
        // RepairWares.Floor and the other up to RepairWares.Top, so together they leave one
        // opening; their edges must agree on hatch and on the seam at 1.55.
        const float hatch = RepairWares.Hatch / 2;
        b.Profile(Ivory, 1.8f, [new(-2.1f, 1.55f), new(-hatch, 1.55f), new(-hatch, RepairWares.Top), new(hatch, RepairWares.Top), new(hatch, 1.55f),
            new(.97f, 1.55f), new(.97f, 2.19f), new(2.1f, 2.19f), new(2.06f, 2.27f), new(1.7f, 2.45f), new(-1.9f, 2.45f), new(-2.1f, 2.25f)], .04f);     // roof and hold
        RepairWares.Sign(b, firm, 2.44f);
        b.BothSides(way =>
        {
            b.Words(paint.Tint(.7f), firm, way * -.55f, 1.99f, -.912f, .3f);
            using (b.Place(0, 0, -.9f)) RepairWares.Show(b, firm);
            foreach (int end in LeftAndRight) b.Patch(Zinc.Tint(1.2f), end * 1.34f, 1.43f, -.912f, 1.4f, .05f);     // trim
            Axles(b, way, 1.25f, -.9f, .8f);
        });
        Front(b, Face.Van, 2.1f, 1.8f, 1.55f, paint);
        Rear(b, -2.1f, 1.8f);
        using (b.Place(-2.1f, 0, 0, 90))
            foreach (int side in LeftAndRight)
            {
                Paint door = Ivory.Tint(.9f);
                b.Slab(door, side * .41f, .95f, 0, .76f, 1.2f, .05f);
                if (b.Coarse) continue;
                b.Patch(Tread, side * .41f, 1.56f, -.031f, .56f, .46f);                                             // its window
                b.Mirroring(Pane, side * .41f, 1.59f, -.037f, .5f, .4f);
                foreach (float y in (ReadOnlySpan<float>)[1.46f, 1.98f]) b.Slab(Zinc.Tint(.8f), side * .78f, y, -.03f, .1f, .08f, .05f);      // hinges
                using (b.Place(side * .41f, 0, 0)) Road(b, door, .74f, .96f, 1.18f, -.031f);
            }
        if (b.Coarse) return;
        using (b.Place(-2.1f, 0, 0, 90))
        {
            b.Slab(Zinc.Tint(1.3f), .14f, 1.38f, -.05f, .16f, .05f, .05f);                                          // handle
            b.Patch(paint, 0, 1.25f, -.033f, 1.5f, .06f);
            // Dent draws at a fixed depth of -.012; moving the frame by -.024 brings it to -.036,
            // in front of the door's face at -.025 and the dirt at -.031.
            using (b.Place(0, 0, -.024f)) Dent(b, Ivory.Tint(.9f), -.45f, 1.44f, .08f);
        }
    }

    // The lower half, cut out over its wheels.
    static void Body(MeshBuilder b, Paint paint, float from, float to, float top, float width, float reach, float size = 1, float hatch = 0)
    {
        int steps = Arc(b);
        float half = .6f * size, high = .72f * size;
        // The outline goes round counter-clockwise: along the top to the tail, down it, then along
        // the foot with an arch over an axle. The arches are added left to right, which counts on
        // LeftAndRight giving -1 first; the other order would make the outline cross itself.
        var outline = new List<Vector2> { new(to, top) };
        // A hatch above 0 dents the top edge down to RepairWares.Floor, its right side first to
        // keep the outline's order; 0 leaves the edge straight.
        if (hatch > 0) outline.AddRange([new(hatch / 2, top), new(hatch / 2, RepairWares.Floor), new(-hatch / 2, RepairWares.Floor), new(-hatch / 2, top)]);
        outline.AddRange([new(from, top), new(from, Sill)]);
        foreach (int end in LeftAndRight)
        {
            float axle = end * reach;
            if (axle - half < from) continue;       // a cab has only the front one
            for (int step = 0; step <= steps; step++)
            {
                // steps * 2 parts make the full circle, so 0 to steps is the upper half; counting
                // down from steps goes from the left foot over the top to the right one, and both
                // feet lie on Sill.
                var way = Around(steps - step, steps * 2);
                outline.Add(new(axle + way.X * half, Sill + way.Y * high));
            }
        }
        outline.Add(new(to, Sill));
        // Remembering the count before Profile tells Bulge which vertices are new; the list may
        // already hold other shapes, which must not be shaded.
        int first = b.Vertices.Count;
        b.Profile(paint, width, CollectionsMarshal.AsSpan(outline), .04f);
        Bulge(b, first, Sill, top);
        b.Slab(Hollow, (from + to) / 2, Sill + .01f, 0, to - from - .1f, top - Sill - .02f, width - .64f);      // what is seen in the cut-outs
    }

    // Sheet steel is pressed round: a flat side shades like one that turns up to the sky at its top and down to the ground at its foot, where it is dirty.
    static void Bulge(MeshBuilder b, int first, float low, float high)
    {
        const float bent = .42f;
        // The span looks straight into the list's storage, so nothing may be added to b.Vertices
        // while it is in use; the loop merely changes entries in place.
        var vertices = CollectionsMarshal.AsSpan(b.Vertices)[first..];
        foreach (ref var vertex in vertices)
        {
            // Roughly level faces, such as top edge and underside, keep their shading; upright
            // ones are bent.
            if (MathF.Abs(vertex.Normal.Y) > .3f) continue;
            // Positions are already moved by the current frame, so its vertical shift, M42, comes
            // off before the height is turned into 0 at low and 1 at high. high must differ from
            // low.
            float up = (vertex.Position.Y - b.At.M42 - low) / (high - low);
            // Brightness goes from .74 at the foot to 1.08 at the top. The normal is tilted by
            // -.21 to +.21 and not at all halfway up, then brought back to length 1.
            vertex = vertex.Tint(.74f + .34f * up);
            vertex.Normal = Vector3.Normalize(vertex.Normal + Vector3.UnitY * ((up - .5f) * bent));
        }
    }

    // With the chassis behind it.
    static void Cab(MeshBuilder b, Paint paint, Face face)
    {
        const float back = 1.25f;
        Body(b, paint, back, 3, 1.8f, Width, 2.1f);
        RepairWindows.All(b, paint, back, 3, Width, 1.8f, 2.5f, 1);
        b.Profile(paint, Width, [new(back, 2.5f), new(3, 2.5f), new(2.94f, 2.6f), new(2.6f, 2.8f), new(back, 2.8f)], .06f);     // roof
        b.Slab(Palette.Steel, -.85f, Sill, 0, 4.2f, .66f, Width - .7f);                                                         // chassis
        foreach (float x in (float[])[-2.95f, -1.2f]) b.Slab(Hollow, x, Sill, 0, .06f, .65f, Width - .06f);                     // mud flaps
        b.BothSides(way =>
        {
            b.Patch(Hollow, way * 2.1f, 1.335f, Side - .005f, 1.25f, .47f);                                                     // door's joint
            b.Slab(paint.Tint(1.12f), way * 2.1f, 1.36f, Side, 1.2f, .42f, .03f);                                               // door
            b.Slab(Zinc.Tint(1.3f), way * 1.65f, 1.62f, Side - .01f, .2f, .045f, .05f);                                                  // its handle
            if (!b.Coarse) Doorway(b, paint, way);
            FuelTank(b, way * .1f);
            Axles(b, way, 2.1f, Side, isCab: true);
        });
        Front(b, face, 3, Width, 1.8f, paint);
    }

    // What a driver uses to get in: hinges, a rail to hold on to, a step; and the road's dirt along the door's foot.
    static void Doorway(MeshBuilder b, Paint paint, int way)
    {
        // Cab calls this within BothSides, for a fine mesh: way * 2.1 is the door's middle, and
        // way * .28 or way * .6 from there lead towards the nose on either flank.
        const float face = Side - .016f, low = 1.36f;
        float middle = way * 2.1f;
        Paint dirty = paint.Towards(Rust.Tint(.5f), .7f);
        b.Patch(Ivory.Tint(1.1f), middle, 1.5f, face - .004f, 1.2f, .07f);                                                      // stripes
        b.Patch(Ivory.Tint(1.1f), middle, 1.6f, face - .004f, 1.2f, .025f);
        b.Blend(-Vector3.UnitZ, (new(middle - .6f, low, Side - .02f), dirty), (new(middle + .6f, low, Side - .02f), dirty),
            (new(middle + .6f, low + .1f, Side - .02f), paint.Tint(1.12f)), (new(middle - .6f, low + .13f, Side - .02f), paint.Tint(1.12f)));
        foreach (int side in LeftAndRight) b.Patch(Hollow, middle + side * .62f, 1.8f, Side - .006f, .02f, .72f);                // the joint runs on round the window
        b.Patch(Hollow, middle, 2.51f, Side - .006f, 1.26f, .02f);
        b.Slab(paint.Tint(.7f), middle, 2.55f, Side - .02f, 1.5f, .04f, .07f);                                                  // gutter
        b.Slab(Hollow, middle + way * .28f, 1.8f, Side + .02f, .035f, .7f, .05f);                                               // quarter light
        foreach (float hinge in (ReadOnlySpan<float>)[1.42f, 1.68f]) b.Slab(Hollow, middle + way * .6f, hinge, Side - .02f, .08f, .07f, .05f);
        b.Paint = Zinc.Tint(1.3f);
        b.Hose([new(way * 1.36f, 1.3f, Side), new(way * 1.36f, 1.34f, Side - .08f), new(way * 1.36f, 2.2f, Side - .08f), new(way * 1.36f, 2.24f, Side)], .018f, 5, 1);
        b.Slab(Zinc.Tint(.7f), way * 2.86f, .78f, Side - .05f, .24f, .04f, .12f);                                               // step
        b.Slab(Palette.Orange.Tint(1.1f), way * 2.87f, 1.2f, Side - .01f, .1f, .06f, .04f);                                     // side lamp
        b.Paint = Hollow;
        b.Block(way * 2.9f, 1.92f, Side - .15f, .07f, .42f, .2f, .03f);                                                         // mirror, on two arms
        // The turn carries way as a factor, so that the glass, facing local -z, looks to the tail
        // on both flanks; a fixed 90 would face it forwards on one.
        using (b.Place(way * 2.85f, 1.92f, Side - .15f, way * 90))
            b.Blend(-Vector3.UnitZ, (new(-.08f, .03f, 0), Pane.Tint(.7f)), (new(.08f, .03f, 0), Pane.Tint(.8f)),
                (new(.08f, .39f, 0), Pane.Tint(1.9f)), (new(-.08f, .39f, 0), Pane.Tint(1.7f)));
        foreach (float arm in (ReadOnlySpan<float>)[1.98f, 2.26f]) b.Slab(Hollow, way * 2.9f, arm, Side - .04f, .025f, .025f, .14f);
    }

    // Hung up in two straps, and oily below its cap.
    static void FuelTank(MeshBuilder b, float x)
    {
        // The slab's front lies exactly on Side, half of .34 out from Side + .17, so oil stains
        // and lettering count their small offsets from there. Straps are .37 deep and thus stand
        // .015 proud of it.
        const float low = .7f, high = .46f, face = Side - .006f;
        b.Slab(Zinc, x, low, Side + .17f, 1.3f, high, .34f);
        if (b.Coarse) return;
        Paint oily = Zinc.Towards(Hollow, .6f);
        b.Blend(-Vector3.UnitZ, (new(x - .64f, low, face), oily), (new(x + .64f, low, face), oily),
            (new(x + .64f, low + .3f, face), Zinc), (new(x - .64f, low + .3f, face), Zinc));
        foreach (int side in LeftAndRight) b.Slab(Hollow, x + side * .42f, low - .01f, Side + .17f, .07f, high + .02f, .37f);
        b.Turned(x + .27f, low + .33f, Side, 12, (.085f, 0, Hollow), (.085f, -.04f, Zinc.Tint(1.3f)), (0, -.04f, Zinc));
        b.Words(Ivory, "DIESEL", x - .12f, low + .33f, face - .006f, .085f);
    }

    // Into how many parts a cut-out over a wheel is bent.
    static int Arc(MeshBuilder b) => b.Coarse ? 7 : 12;

    // The rim of such a cut-out.
    static void Rim(MeshBuilder b, float x, float side, float size)
    {
        int steps = Arc(b);
        b.Paint = Tread.Tint(1.2f);
        // Factors 1 and 1.11 make a band that begins at the cut-out's edge and reaches 11 percent
        // beyond; At uses Body's .6 and .72, so these numbers belong together.
        for (int i = 0; i < steps; i++) b.Quad(At(i, 1), At(i + 1, 1), At(i + 1, 1.11f), At(i, 1.11f));

        int At(int step, float wide)
        {
            var way = Around(step, steps * 2);
            return b.Add(new(x + way.X * .6f * size * wide, Sill + way.Y * .72f * size * wide, side - .025f), -Vector3.UnitZ, default);
        }
    }

    // One side's: a wheel on one axle, a bare brake disc on the other.
    static void Axles(MeshBuilder b, int way, float reach, float side, float size = 1, bool isCab = false)
    {
        foreach (int end in LeftAndRight)
        {
            // On a cab the arch is at the front alone, and the front is end 1 on the flank with
            // way 1 but end -1 on the turned one, hence end == way.
            if (!b.Coarse && (!isCab || end == way)) Rim(b, end * reach, side, size);
            // end is not multiplied by way, so the wheel is at the front on one flank and at the
            // rear on the other, and each axle has one wheel and one bare disc.
            if (end > 0)
            {
                b.RoadWheel(Ivory, end * reach, .74f, side - .04f, .46f * size, .3f);
                using (b.Place(end * reach, .74f, side + .26f, 180)) b.Spot(Tread.Tint(.8f), 0, 0, 0, .46f * size, b.Coarse ? 8 : 28);    // seen from below the bumper
            }
            else
                b.Turned(end * reach, .84f, side + .07f, b.Coarse ? 6 : 16, (.27f * size, .06f, Zinc.Tint(.7f)), (.27f * size, 0, way > 0 ? Zinc.Tint(1.15f) : Rust),
                    (.16f * size, 0, Zinc.Tint(.8f)), (.15f * size, -.07f, Zinc.Tint(.9f)), (.07f * size, -.07f, Hollow), (.06f * size, -.12f, Zinc), (0, -.12f, Zinc));
            if (end < 0)
            {
                // Middle and depth are chosen so that the axle runs from side + .12 to the
                // vehicle's middle at 0: for side = -1.18 it is 1.06 deep around -.53.
                b.Slab(Zinc.Tint(.6f), end * reach, .78f, side / 2 + .06f, .13f, .13f, -side - .12f);                           // its axle
                if (!b.Coarse) b.Chunk(Clay.Tint(.8f), end * reach + .2f * size, .84f - .05f * size, side + .09f, .15f * size, .26f * size, .17f);      // its brake
                for (int stud = 0; stud < 5 && b.Shows(.05f); stud++)
                {
                    var at = Around(stud, 5) * (.11f * size);
                    b.Spot(Hollow, end * reach + at.X, .84f + at.Y, side - .008f, .018f, 5);
                }
            }
            Stand(b, end * (reach - .8f * size), side + .3f);
        }
    }

    /// <summary>
    /// Puts a stand on the ground of the current frame, its top at Sill where the vehicle rests. It
    /// changes b.Paint, so a caller has to set its own paint again afterwards. Coarse meshes get a
    /// single block instead.
    /// </summary>
    static void Stand(MeshBuilder b, float x, float z)
    {
        if (b.Coarse)
        {
            b.Paint = Palette.Yellow;
            b.Block(x, 0, z, .4f, Sill, .4f, 0, .25f, .25f);
            return;
        }
        using var _ = b.Place(x, 0, z);
        foreach (int side in LeftAndRight)
        {
            b.Paint = Palette.Yellow;
            foreach (int end in LeftAndRight) b.Bar(new(side * .19f, 0, end * .19f), new(side * .05f, .4f, end * .05f), .034f, .03f, 4);    // legs
            b.Paint = Palette.Yellow.Tint(.8f);                                                                         // and what keeps them apart
            b.Bar(new(side * .18f, .06f, -.18f), new(side * .18f, .06f, .18f), .026f, sides: 3);
            b.Bar(new(-.18f, .06f, side * .18f), new(.18f, .06f, side * .18f), .026f, sides: 3);
        }
        b.Slab(Palette.Yellow, 0, .3f, 0, .15f, .12f, .15f);
        // The post starts at .38, is Sill - .47 = .13 high and ends at .51, within the saddle,
        // which fills the last .1 up to Sill.
        b.Slab(Zinc, 0, .38f, 0, .075f, Sill - .47f, .075f);                                                            // post, drawn out by its notches
        b.Slab(Zinc.Tint(.7f), 0, Sill - .1f, 0, .2f, .1f, .14f);                                                       // saddle
    }

    /// <summary>
    /// Chooses the nose that Front draws; Front also gives mirrors to Bus and Van, and Tanker is
    /// its default case.
    /// </summary>
    enum Face { Bus, Van, Lorry, Tanker }

    /// <summary>
    /// x is the nose's position and sill the height of the windows' lower edge, not the constant
    /// Sill at the vehicle's foot. Without a bib, a fine mesh gets a bonnet joint just below the
    /// windows.
    /// </summary>
    static void Front(MeshBuilder b, Face face, float x, float width, float sill, Paint paint, Paint? bib = null)
    {
        using var facing = b.Place(x, 0, 0, -90);
        if (bib != null)
            b.Decal(bib, -.008f, [new(-width / 2 + .04f, 1.73f), new(width / 2 - .04f, 1.73f), new(width / 2 - .04f, 1.53f),
                new(.5f, 1.42f), new(-.5f, 1.42f), new(.04f - width / 2, 1.53f)]);
        b.Chunk(Zinc.Tint(1.1f), 0, Sill, -.02f, width + .02f, .2f, .16f);                                          // bumper
        b.Patch(Ivory, 0, .63f, -.105f, .5f, .13f);                                                                 // number plate
        // The cast to int comes before the remainder, so the plate shows two digits from 10 to 99
        // which depend on size and place: for the bus 94.4 + 21 gives 115, 25 after the remainder,
        // and RY 35.
        if (!b.Coarse) b.Words(Petrol.Tint(.6f), $"RY {(int)(width * 40 + x * 7) % 90 + 10}", 0, .695f, -.117f, .085f);
        foreach (int side in LeftAndRight)
        {
            b.Paint = Hollow;
            b.Strut(new(side * .2f, sill + .05f, -.03f), new(side * .5f, sill + .36f, -.03f), .016f);               // wiper
            if (!b.Coarse) b.Slab(Tread, side * .42f, Sill - .03f, -.11f, .1f, .26f, .05f);                          // what meets a ramp first
            if (face is not (Face.Bus or Face.Van)) continue;                                                       // a cab has its mirrors on its doors
            b.Slab(Hollow, side * (width / 2 + .12f), 1.85f, .12f, .16f, .34f, .06f);                               // mirror
            b.Slab(Hollow, side * (width / 2 + .03f), 2.06f, .12f, .1f, .03f, .03f);
        }
        switch (face)
        {
            case Face.Bus: Radiator(b, width); break;
            case Face.Van: Nose(b, width); break;
            case Face.Lorry: Band(b, width, paint); break;
            default: Shield(b, width, paint); break;
        }
        if (b.Coarse) return;
        Road(b, paint.Tint(.86f), width - .08f, Sill + .2f, .98f, -.005f);
        if (bib == null) b.Patch(Hollow, 0, sill - .1f, -.006f, width * .8f, .018f);                                 // bonnet's joint
        foreach (int side in LeftAndRight)
        {
            b.Slab(Hollow, side * width * .35f, .83f, -.01f, .26f, .09f, .03f);                                     // indicator
            b.Patch(Palette.Orange.Tint(1.1f), side * width * .35f, .845f, -.032f, .22f, .06f);
        }
    }

    static void Badge(MeshBuilder b, float y, float z)
    {
        if (b.Coarse) return;
        b.Spot(Zinc.Tint(1.4f), 0, y, z, .1f, 12);
        b.Spot(Petrol, 0, y, z - .012f, .065f, 10);
    }

    // Round lamps beside a low grille.
    static void Radiator(MeshBuilder b, float width)
    {
        b.Patch(Hollow, 0, .92f, -.01f, width * .44f, .48f);
        for (int bar = 0; bar < 4; bar++) b.Slab(Zinc, 0, .93f + bar * .13f, 0, width * .46f, .05f, .09f);
        foreach (int side in LeftAndRight) b.Headlamp(side * width * .35f, 1.15f, 0, .18f, isBroken: false);
        Badge(b, 1.5f, -.022f);
    }

    // The roof's colour runs down between round lamps to a point above the grille.
    static void Nose(MeshBuilder b, float width)
    {
        b.Decal(Ivory, -.01f, [new(-width * .47f, 1.5f), new(width * .47f, 1.5f), new(width * .12f, 1.08f), new(0, 1.04f), new(-width * .12f, 1.08f)]);
        b.Patch(Hollow, 0, .84f, -.01f, width * .36f, .13f);
        foreach (int side in LeftAndRight) b.Headlamp(side * width * .34f, 1.1f, -.02f, .16f, isBroken: false);
        Badge(b, 1.3f, -.022f);
    }

    // Square lamps in one dark band below the bonnet's raised edge; lights on its brow.
    static void Band(MeshBuilder b, float width, Paint paint)
    {
        b.Patch(Hollow, 0, .95f, -.01f, width * .92f, .42f);
        b.Chunk(paint.Tint(1.12f), 0, 1.4f, -.01f, width * .94f, .1f, .16f);
        foreach (float y in (ReadOnlySpan<float>)[1.05f, 1.19f]) b.Slab(Zinc.Tint(1.3f), 0, y, -.01f, width * .46f, .045f, .05f);
        foreach (int side in LeftAndRight)
        {
            b.Chunk(Zinc.Tint(1.4f), side * width * .35f, 1, -.01f, .42f, .32f, .08f);
            Paint glass = Ivory with { Gloss = .9f };
            // left is the pane's left edge, .17 from the lamp's middle; the three ribs at quarters
            // of its width of .34 count from there, whichever side the lamp is on.
            float left = side * width * .35f - .17f;
            b.Blend(-Vector3.UnitZ, (new(left, 1.045f, -.062f), glass.Tint(.78f)), (new(left + .34f, 1.045f, -.062f), glass.Tint(.78f)),
                (new(left + .34f, 1.275f, -.062f), glass.Tint(1.35f)), (new(left, 1.275f, -.062f), glass.Tint(1.35f)));
            for (int rib = 1; rib < 4; rib++) b.Patch(glass.Tint(.86f), left + rib * .085f, 1.045f, -.074f, .014f, .23f);
        }
        Badge(b, 1.17f, -.05f);
        if (b.Coarse) return;
        for (int lamp = -1; lamp <= 1; lamp++) b.Chunk(Palette.Orange.Tint(1.15f), lamp * .7f, 2.62f, .1f, .2f, .09f, .12f);
    }

    // A tall radiator in a bright frame between lamps that stand out, and a visor.
    static void Shield(MeshBuilder b, float width, Paint paint)
    {
        // half is .472 for a width of 2.36. The dark core repeats the frame's six corners with
        // smaller factors, which leaves a bright edge all round.
        float half = width * .2f;
        b.Decal(Zinc.Tint(1.4f), -.012f, [new(-half * .8f, .84f), new(half * .8f, .84f), new(half, 1.3f), new(half * .72f, 1.62f), new(-half * .72f, 1.62f), new(-half, 1.3f)]);
        b.Decal(Hollow, -.024f, [new(-half * .68f, .9f), new(half * .68f, .9f), new(half * .86f, 1.28f), new(half * .62f, 1.54f),
            new(-half * .62f, 1.54f), new(-half * .86f, 1.28f)]);
        // Bars get shorter from the middle outwards, .6, .55 and .5, because the shield narrows
        // towards its top: the highest ends at 1.52, below the core's 1.54.
        for (int bar = -2; bar <= 2; bar++) b.Slab(Zinc.Tint(1.1f), bar * half * .28f, .92f, -.02f, .045f, .6f - MathF.Abs(bar) * .05f, .05f);
        foreach (int side in LeftAndRight)
        {
            b.Chunk(paint.Tint(1.15f), side * width * .35f, .95f, 0, .5f, .44f, .14f);
            b.Headlamp(side * width * .35f, 1.17f, -.08f, .16f, isBroken: false);
            if (!b.Coarse) b.Spot(Butter.Tint(1.2f), side * width * .24f, .71f, -.115f, .07f, 10);                   // against fog
        }
        Badge(b, 1.58f, -.03f);
        b.Chunk(paint.Tint(.8f), 0, 2.46f, -.06f, width * .92f, .07f, .3f);
    }

    static void Rear(MeshBuilder b, float x, float width)
    {
        using var facing = b.Place(x, 0, 0, 90);
        b.Slab(Zinc, 0, Sill, -.01f, width + .02f, .2f, .1f);                                                       // bumper
        b.Stripes(0, Sill + .02f, -.075f, width - .2f, .16f);
        foreach (int side in LeftAndRight)
        {
            // Lamps sit .2 in from the corner. The three glasses share one depth on the dark slab,
            // so they must not overlap: they fill .93 to 1.04, 1.06 to 1.15 and 1.17 to 1.36.
            float at = side * (width / 2 - .2f);
            b.Slab(Hollow, at, .9f, 0, .17f, .5f, .08f);                                                            // lamps, one below the other
            b.Patch(Palette.Orange.Tint(1.15f), at, 1.17f, -.052f, .13f, .19f);
            b.Patch(Ivory.Tint(1.25f), at, 1.06f, -.052f, .13f, .09f);
            b.Patch(Palette.Orange.Tint(.8f), at, .93f, -.052f, .13f, .11f);
        }
        b.Slab(Hollow, 0, .86f, 0, .56f, .17f, .1f);                                                               // number plate
        b.Patch(Ivory.Tint(1.2f), 0, .875f, -.062f, .52f, .14f);
        b.Words(Petrol.Tint(.6f), $"RY {(int)(width * 40 + x * 7) % 90 + 10}", 0, .945f, -.074f, .085f);
    }

    // The way out at the back of a bus, above the grille of its engine.
    static void BackDoor(MeshBuilder b, Paint paint)
    {
        using var facing = b.Place(-3, 0, 0, 90);
        Paint seam = paint.Tint(.45f);
        foreach (int side in LeftAndRight) b.Patch(seam, side * .48f, 1.08f, -.008f, .025f, .66f);
        b.Patch(seam, 0, 1.08f, -.01f, .97f, .025f);
        b.Slab(Zinc.Tint(1.3f), .32f, 1.4f, -.02f, .2f, .05f, .06f);                                                // handle
        Road(b, paint.Tint(.9f), Width - .1f, .8f, 1.2f, -.004f);
        LastRow(b);
        b.Words(Palette.Orange, "EXIT", -.12f, 1.58f, -.012f, .13f);
        foreach (int side in LeftAndRight)
            for (int slat = 0; slat < 4; slat++) b.Patch(seam, side * .74f, 1.48f + slat * .06f, -.01f, .36f, .03f);     // air for the engine
        b.Patch(Zinc, 0, 1.72f, -.012f, Width - .06f, .05f);                                                        // trim
        foreach (int side in LeftAndRight)
            foreach (float x in (ReadOnlySpan<float>)[.5f, .86f])                                                   // what flashes while children get off
            {
                b.Spot(Hollow, side * x, 2.585f, -.006f, .075f, 14);
                b.Spot(x < .6f ? Palette.Orange.Tint(1.2f) : Butter.Tint(1.3f), side * x, 2.585f, -.012f, .052f, 14);
            }
        if (b.Coarse) return;
        Dent(b, paint.Tint(.93f), .7f, 1.24f, .13f);
        Dent(b, paint.Tint(.93f), -.16f, 1.25f, .12f);
        b.Paint = Zinc.Tint(1.2f);
        foreach (int rail in LeftAndRight)                                                                          // the ladder to its roof
            b.Hose([new(-.62f + rail * .17f, 1.1f, -.01f), new(-.62f + rail * .17f, 1.14f, -.09f), new(-.62f + rail * .17f, 2.76f, -.09f),
                new(-.62f + rail * .17f, 2.88f, .12f)], .022f, 6, 2);
        for (int rung = 0; rung < 6; rung++) b.Slab(Zinc.Tint(1.1f), -.62f, 1.22f + rung * .27f, -.09f, .34f, .035f, .035f);
        b.Slab(Zinc.Tint(.8f), .62f, Sill - .1f, .06f, .1f, .1f, .3f);                                              // exhaust
    }

    // What wheels throw up at a back: brown at its foot, gone at the height of a hand.
    static void Road(MeshBuilder b, Paint paint, float width, float from, float to, float z)
    {
        const int steps = 6;
        Paint mud = paint.Towards(Rust.Tint(.5f), .7f);
        // Six strips across, none when coarse. x starts at -width / 2, and the cast of steps to
        // float is needed, as i / steps in integers would be 0 throughout.
        for (int i = 0; i < steps && !b.Coarse; i++)
        {
            float x = (i / (float)steps - .5f) * width, next = x + width / steps;
            b.Blend(-Vector3.UnitZ, (new(x, from, z), mud), (new(next, from, z), mud), (new(next, High(i + 1), z), paint), (new(x, High(i), z), paint));
        }

        // The remainder runs 0, 2, 1 and repeats, so heights are to - .08, to + .08 and to.
        // Neighbouring strips ask with the same step for the corner they share and so meet.
        float High(int step) => to + (step * 5 % 3 - 1) * .08f;
    }

    // A shallow one: its upper half lies in shade, its lower rim catches the light.
    public static void Dent(MeshBuilder b, Paint paint, float x, float y, float radius, float deep = .3f)
    {
        const int sides = 12;
        // Two rings of quads: from the paint around it to the shade at .6 of the radius, then to
        // .9 of the paint's brightness in the middle, where share 0 draws the corners together in
        // one point.
        for (int i = 0; i < sides; i++)
        {
            Vector2 p = Around(i, sides), q = Around(i + 1, sides);
            b.Blend(-Vector3.UnitZ, (At(p, 1), paint), (At(q, 1), paint), (At(q, .6f), Shade(q)), (At(p, .6f), Shade(p)));
            b.Blend(-Vector3.UnitZ, (At(p, .6f), Shade(p)), (At(q, .6f), Shade(q)), (At(q, 0), paint.Tint(.9f)), (At(p, 0), paint.Tint(.9f)));
        }

        // way.Y is 1 at the top, so with deep = .3 the tint is .62 there and 1.22 at the bottom.
        Paint Shade(Vector2 way) => paint.Tint(.92f - way.Y * deep);
        // Dents are 1.3 times as wide as high and lie .012 out from the current frame's z = 0;
        // whoever needs another depth moves the frame, as Van does.
        Vector3 At(Vector2 way, float share) => new(x + way.X * radius * share * 1.3f, y + way.Y * radius * share, -.012f);
    }

    // Through the two panes at the back one sees the last seats, a satchel that was left there, and the sky.
    static void LastRow(MeshBuilder b)
    {
        // Here glass is a positive z, behind the tail's surface. Seats lie deepest, then the strip
        // on them, the sky and at last the rubber, .02 nearer to the viewer than the seats; the
        // sky must keep its place between seats and rubber.
        const float sill = 1.75f, high = .77f, wide = 1, glass = .048f;
        if (b.Coarse) return;
        foreach (int side in LeftAndRight)
        {
            float pane = side * .56f;
            for (int seat = 0; seat < 2; seat++)
            {
                float x = pane + (seat - .5f) * .46f;
                b.Decal(Petrol, glass, [new(x - .2f, sill), new(x + .2f, sill), new(x + .19f, sill + .36f),
                    new(x + .13f, sill + .44f), new(x - .13f, sill + .44f), new(x - .19f, sill + .36f)]);
                b.Patch(Petrol.Tint(.7f), x, sill + .33f, glass - .006f, .3f, .035f);
            }
            foreach (int edge in LeftAndRight) b.Patch(Tread, pane + edge * (wide / 2 - .015f), sill, glass - .02f, .03f, high);         // rubber round the pane
            foreach (float y in (ReadOnlySpan<float>)[sill, sill + high - .03f]) b.Patch(Tread, pane, y, glass - .02f, wide, .03f);
            b.SkyOnGlass(pane, sill + .03f, glass - .012f, wide - .06f, high - .06f);
        }
        b.Decal(Palette.Teal.Tint(1.2f), glass - .006f, [new(.3f, sill), new(.66f, sill), new(.62f, sill + .26f), new(.34f, sill + .26f)]);
        b.Patch(Butter.Tint(1.2f), .48f, sill + .1f, glass - .01f, .12f, .06f);
    }
}
