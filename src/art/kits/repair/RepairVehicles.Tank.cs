/*
 * Builds a tank from simple shapes, added one after another to the caller's MeshBuilder. Tank is
 * the entry: it lays down belly and hull, then turret and gun in a turned frame, then both flanks,
 * and last the stern and the bow, in frames whose -z points out of the hull. The helpers draw in
 * the frame their caller has set with Place, so they have to be called inside its using. Shapes
 * without a paint argument, such as Bar, Loft, Strut and Hose, take the colour in b.Paint, which
 * must be set before them. When b.Coarse is set, small parts are left out.
 */
using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// The tank: on its tracks, its turret turned aside.
static partial class RepairVehicles
{
    // Where the tank's turret turns, and by how much it looks aside.
    const float Ring = -.3f, Aside = 18;

    public static void Tank(MeshBuilder b, Paint paint, string number)
    {
        paint = paint with { Grain = Grain.Plates, Rough = .6f };
        b.Slab(paint.Tint(.6f), 0, Sill + .04f, 0, 5, .8f, 1.44f);                                                      // belly
        b.Profile(paint, Width, [new(-3, 1.36f), new(3, 1.36f), new(2.95f, 1.7f), new(2.2f, 1.95f), new(-2.95f, 1.95f)], .06f);  // hull
        // Moving to Ring, turning, and moving back by -Ring turns the turret about x = -.3, so
        // Turret and Gun can be written in the hull's own coordinates: a point at x = -.3, z = 0
        // stays where it is and the rest swings round it by Aside degrees.
        using (b.Place(Ring, 0, 0, Aside))
        using (b.Place(-Ring, 0, 0))
        {
            Turret(b, paint);
            Gun(b, paint);
        }
        // The block runs once for either flank, with -z pointing outwards both times. The second
        // flank is the first turned round, not mirrored, so places along the hull carry way as a
        // factor: the tool box at way * -1.7 lands towards the stern on both.
        b.BothSides(way =>
        {
            Track(b);
            for (int i = 0; i < 6; i++) b.RoadWheel(paint.Tint(1.1f), -2.2f + i * .87f, 1.02f, Side + .02f, .35f, .3f);
            b.Lath(paint.Tint(.66f), 0, 1.33f, Side, 6.02f, .08f, .045f);                                               // mudguard's edge
            foreach (int end in LeftAndRight)
            {
                b.Slab(Tread.Tint(.8f), end * 3.02f, .98f, Side + .3f, .05f, .4f, .56f);                                 // its flap
                Stand(b, end * 1.9f, Side + .3f);
            }
            b.Words(Ivory, number, way * .8f, 1.66f, Side - .022f, .32f);
            b.Slab(paint.Tint(.8f), way * -1.7f, 1.48f, Side, 1.3f, .34f, .1f);                                         // tool box
            // Leaves this flank's block, not Tank: stern and bow are still built for a coarse
            // mesh.
            if (b.Coarse) return;
            Kit(b, paint, way);
            Skirt(b, paint, way);
        });
        // With this turn the local -z points out of the stern and local x runs across the hull;
        // the bow below takes the opposite turn, so both ends can share TowHooks.
        using (b.Place(-2.97f, 0, 0, 90)) Stern(b, paint);
        using (b.Place(2.97f, 0, 0, -90))
        {
            foreach (int side in LeftAndRight)                                                                          // masked, with a slit
            {
                b.Headlamp(side * .86f, 1.54f, 0, .12f, isBroken: true);
                b.Patch(Ivory with { Rgb = 0xD8CC9C, Gloss = .9f }, side * .86f, 1.525f, -.03f, .15f, .034f);
            }
            b.Slab(paint.Tint(.82f), 0, Sill + .12f, .27f, 1.38f, .66f, .5f);                                           // lower bow
            if (b.Coarse) return;
            for (int link = -2; link <= 2; link++)                                                                      // spare links across it
            {
                b.Slab(Tread.Tint(1.3f), link * .2f, 1, -.02f, .17f, .24f, .08f);
                b.Slab(Hollow, link * .2f, 1.08f, -.065f, .07f, .08f, .02f);
            }
            b.Slab(Zinc.Tint(.8f), 0, 1.1f, -.01f, 1.1f, .035f, .05f);                                                  // the rail that holds them
            TowHooks(b);
            Bow(b, paint, number);
        }
    }

    // What one sees of its bow from close by: bare steel along the edge, mud, a number between the lamps' guards, and flaps on their strips.
    static void Bow(MeshBuilder b, Paint paint, string number)
    {
        const float low = 1.37f, edge = 1.7f;
        Paint mud = paint.Towards(Rust.Tint(.6f), .7f);
        b.Slab(paint.Tint(1.5f) with { Gloss = .5f }, 0, edge - .015f, .018f, Width - .1f, .03f, .03f);
        for (int i = 0; i < 5; i++)
        {
            // Five strips of .452 run from -1.13 to 1.13. Neighbours meet in the same upper
            // corner, since next with place i + 1 is the following strip's x with its own i, so
            // the mud's edge has no steps.
            float x = (i / 5f - .5f) * (Width - .1f), next = x + (Width - .1f) / 5;
            b.Blend(-Vector3.UnitZ, (new(x, low, -.04f), mud), (new(next, low, -.04f), mud), (At(next, i + 1), paint), (At(x, i), paint));
        }
        b.Words(Ivory, number, 0, 1.6f, -.05f, .13f);
        foreach (int side in LeftAndRight)
        {
            for (int bolt = 0; bolt < 2; bolt++) b.Slab(paint.Tint(.7f), side * (.34f + bolt * .26f), 1.62f, 0, .04f, .04f, .05f);
            foreach (float bar in (ReadOnlySpan<float>)[-.1f, .1f])
            {
                b.Slab(paint.Tint(.7f), side * .86f + bar, 1.37f, -.13f, .025f, .34f, .025f);
                b.Slab(paint.Tint(.7f), side * .86f + bar, 1.68f, -.06f, .025f, .025f, .16f);
            }
            // This frame ends with the loop's pass, so the second flap is not placed inside the
            // first one's. Its x of side * .88 is the Side + .3 of the mudguard flaps, seen from
            // the front.
            using var _ = b.Place(side * (-Side - .3f), 0, -.075f);
            b.Blend(-Vector3.UnitZ, (new(-.27f, .99f, -.008f), Rust.Tint(.6f)), (new(.27f, .99f, -.008f), Rust.Tint(.6f)),
                (new(.27f, 1.2f, -.008f), Tread), (new(-.27f, 1.16f, -.008f), Tread));
            for (int rib = -1; rib <= 1; rib++) b.Patch(Tread.Tint(1.4f), rib * .15f, 1, -.016f, .03f, .29f);
            b.Slab(Zinc.Tint(.8f), 0, 1.3f, -.005f, .56f, .06f, .03f);
            for (int bolt = -1; bolt <= 1; bolt++) b.Spot(Hollow, bolt * .2f, 1.33f, -.028f, .018f, 6);
        }

        // The remainder makes the edge uneven but repeatable: places 0 to 5 give steps of 0, 3, 2,
        // 1, 0, 3, so heights of 1.47, 1.56, 1.53, 1.5, 1.47 and 1.56.
        static Vector3 At(float x, int place) => new(x, 1.47f + place * 3 % 4 * .03f, -.025f);
    }

    static void TowHooks(MeshBuilder b)
    {
        foreach (int side in LeftAndRight)
        {
            b.Slab(Zinc.Tint(.7f), side * .5f, .78f, -.04f, .12f, .12f, .12f);
            b.Hoop(Zinc.Tint(.6f), side * .5f, .77f, -.11f, .09f, .035f, .05f);
        }
    }

    // It faces -z: the engine's grille, beside it the silencer with its pipe, and below them what the tank is towed by.
    static void Stern(MeshBuilder b, Paint paint)
    {
        const float skin = -.035f, middle = .32f, wide = 1.24f;
        b.Slab(paint.Tint(.82f), 0, Sill + .12f, .27f, 1.38f, .66f, .5f);
        b.Patch(Hollow.Tint(.6f), middle, 1.44f, skin, wide, .42f);
        for (int slat = 0; slat < 4; slat++) b.Lath(paint.Tint(1.1f), middle, 1.465f + slat * .1f, skin, wide, .055f, .035f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 0, 1]) b.Lath(paint.Tint(.75f), middle + side * wide / 2, 1.41f, skin, .07f, .48f, .05f);
        b.Paint = Zinc with { Rgb = 0x54504C };
        b.Bar(new(-1, 1.56f, -.1f), new(-.42f, 1.56f, -.1f), .11f, sides: b.Coarse ? 6 : 12, closed: true);              // silencer
        b.Bar(new(-.9f, 1.6f, -.1f), new(-.94f, 1.86f, -.13f), .05f, sides: 8, closed: true);                           // its pipe
        foreach (int side in LeftAndRight) b.Slab(Palette.Orange with { Rgb = 0xB83428 }, side * 1.09f, 1.78f, skin, .09f, .07f, .05f);     // tail lamps
        if (b.Coarse) return;
        b.Paint = Hollow;
        foreach (float strap in (ReadOnlySpan<float>)[-.87f, -.55f])
            b.Bar(new(strap - .025f, 1.56f, -.1f), new(strap + .025f, 1.56f, -.1f), .12f, sides: 12, closed: true);
        TowHooks(b);
    }

    // The side of its hull: plates that meet in welded seams, bolts, paint that boots and crates have knocked off its upper edge, mud, and an axe.
    static void Skirt(MeshBuilder b, Paint paint, int way)
    {
        const float low = 1.4f, high = 1.69f, face = Side - .008f;
        Paint bare = paint.Towards(Zinc, .5f).Tint(1.1f), mud = paint.Towards(Rust.Tint(.62f), .75f);
        for (int plate = -2; plate <= 1; plate++)
        {
            float x = plate * 1.2f + .1f;
            b.Patch(paint.Tint(.42f), x, low, face, .028f, high - low);
            b.Patch(paint.Tint(1.4f), x + .028f, low, face, .016f, high - low);
            foreach (int bolt in LeftAndRight) b.Spot(Hollow, x + bolt * .1f, high - .06f, face, .02f, 5);
            // C# keeps the sign of the left operand in a remainder, so plates -2, -1, 0 and 1 are
            // shifted by -.18, -.27, 0 and .27, which puts the bare patches at -2.14, -1.03, .44
            // and 1.91 instead of at even distances.
            float worn = x + .34f + plate * 3 % 4 * .09f;
            b.Decal(bare, face - .002f,
                [new(worn - .17f, high), new(worn - .1f, high - .045f), new(worn + .03f, high - .025f), new(worn + .09f, high - .06f), new(worn + .2f, high)]);
            b.Blend(-Vector3.UnitZ, (new(x + .05f, low - .03f, face), mud), (new(x + 1.1f, low - .03f, face), mud),
                (new(x + 1, low + .07f + plate * 5 % 3 * .03f, face), paint), (new(x + .2f, low + .12f, face), paint));
        }
        b.Slab(Palette.Wood, way * .1f, 1.74f, Side + .06f, .86f, .045f, .045f);
        b.Slab(Zinc.Tint(.8f), way * .1f + .4f, 1.69f, Side + .05f, .09f, .15f, .05f);
    }

    // Cast in one piece, with a white band round it; one of its hatches stands open.
    static void Turret(MeshBuilder b, Paint paint)
    {
        int sides = b.Coarse ? 10 : 18;
        Paint skin = paint with { Grain = Grain.None };
        b.Paint = skin;
        // Rings go upwards, their first number being the height. The lowest, at 1.93, is sunk into
        // the deck at 1.95, so its open start is not seen.
        b.Loft([new(1.93f, 1.18f, .86f, -.3f, 0, 2.6f), new(2.12f, 1.36f, .98f, -.34f, 0, 2.8f),
            new(2.5f, 1.18f, .88f, -.34f, 0, 2.8f), new(2.72f, .92f, .68f, -.36f, 0, 2.6f),
            new(2.76f, .7f, .5f, -.36f, 0, 2.4f)], sides, 0, closeStart: false);
        b.Paint = Ivory.Tint(1.1f);
        // Between the rings at 2.12 and 2.5 the wall measures about 1.32 by .96 at a height of
        // 2.2, so the band stands out by less than .03. Whoever reshapes those rings must move the
        // band with them, or it sinks into the wall.
        b.Loft([new(2.2f, 1.35f, .985f, -.34f, 0, 2.8f), new(2.3f, 1.303f, .96f, -.34f, 0, 2.8f)], sides, 0, false, false);
        Stowage(b, skin.Tint(.85f));
        if (!b.Coarse)
            b.BothSides(way =>
            {
                Cast(b, skin, way);
                foreach (float x in (ReadOnlySpan<float>)[-.75f, .1f]) b.Slab(paint.Tint(1.15f), way * x, 2.2f, -.86f, .3f, .05f, .12f);     // steps up
            });
        using (b.Place(-.6f, 2.72f, .3f)) b.Drum(skin.Tint(.9f), Hollow, .36f, .24f, 12);                               // look-out
        using (b.Place(-.3f, 2.74f, -.34f))
        {
            b.Disc(Hollow, 0, .03f, .28f, 10);                                                                          // hatch
            using (b.Place(-.3f, .02f, 0, 0, 0, 72)) b.Disc(skin.Tint(1.15f), 0, .06f, .3f, 10);                         // its lid
        }
        b.Paint = Hollow;
        b.Strut(new(-1.3f, 2.5f, -.5f), new(-1.5f, 4.1f, -.52f), .018f);                                                // aerial
    }

    // Where the halves of the turret were welded, and an eye by which a crane lifts it.
    static void Cast(MeshBuilder b, Paint skin, int way)
    {
        b.Paint = skin.Tint(.5f);
        Vector3 before = default;
        for (int part = 0; part <= 5; part++)
        {
            // Six points follow the turret's flank. The cube keeps the seam nearly straight in the
            // middle and pulls in its ends: .77 out at part 0, .895 at part 1 and .929 at part 2.
            float x = way * -.34f + part * .34f - .85f, out_ = .93f - MathF.Pow(MathF.Abs(part - 2.5f) / 2.5f, 3) * .16f;
            var here = new Vector3(x, 2.44f + part % 2 * .015f, -out_);
            // Part 0 merely sets the start; a strut drawn then would come from the origin.
            if (part > 0) b.Strut(before, here, .014f);
            before = here;
        }
        b.Hoop(skin.Tint(.7f), way * -.34f + .5f, 2.36f, -.93f, .07f, .025f, .04f, 8);
    }

    // A box behind the turret, its lid held by two clasps, a spade on it; on top the tent, rolled up and strapped.
    static void Stowage(MeshBuilder b, Paint paint)
    {
        Paint canvas = Palette.Wood with { Rgb = 0xB09468, Gloss = 0 };
        b.Chunk(paint, -1.78f, 2.08f, 0, .5f, .4f, 1.3f);
        b.Paint = canvas;
        b.Bar(new(-1.8f, 2.58f, -.6f), new(-1.8f, 2.58f, .6f), .13f, sides: b.Coarse ? 6 : 10, closed: true);
        if (b.Coarse) return;
        b.Paint = Palette.Wood.Tint(.5f);
        foreach (int side in LeftAndRight) b.Bar(new(-1.8f, 2.58f, side * .34f - .035f), new(-1.8f, 2.58f, side * .34f + .035f), .142f, sides: 10, closed: true);
        // The box's back lies at -1.78 - .25 = -2.03, so from here to the method's end local -z
        // points out of it, and clasps and spade can be laid on flat.
        using var _ = b.Place(-2.03f, 0, 0, 90);
        b.Patch(Hollow, 0, 2.37f, -.006f, 1.24f, .018f);
        foreach (int side in LeftAndRight) b.Slab(Hollow, side * .42f, 2.33f, -.02f, .08f, .1f, .04f);
        b.Slab(Palette.Wood, -.12f, 2.2f, -.035f, .62f, .04f, .04f);
        b.Slab(Zinc.Tint(.9f), .32f, 2.14f, -.03f, .26f, .16f, .03f);
    }

    static void Gun(MeshBuilder b, Paint paint)
    {
        // The barrel's parts are measured as distances from root along way, a unit vector that
        // rises by about 13.5 degrees; the muzzle at 3.35 is thus near x = 4.06, y = 3.12 before
        // the turret's turn.
        Vector3 root = new(.8f, 2.34f, 0), way = Vector3.Normalize(new(3, .72f, 0));
        b.Paint = paint.Tint(.72f);
        b.Ball(.84f, 2.33f, 0, .36f, .32f, .52f, b.Coarse ? 6 : 10, 3);                                                 // mantlet
        b.Paint = paint;
        Part(0, 1.25f, .2f, .18f);
        Part(1.2f, 3, .145f, .13f);
        b.Paint = paint.Tint(.7f);
        Part(1.75f, 2.2f, .2f);
        b.Paint = Tread;
        // A coarse mesh stops below, so its muzzle is closed here; otherwise it stays open for the
        // bore that Turned adds.
        b.Bar(root + way * 2.85f, root + way * 3.35f, .2f, .2f, 14, closed: b.Coarse);
        if (b.Coarse) return;
        // The frame's z points back along the barrel, so positive depths in the turned profile go
        // into the muzzle, down to .3.
        using (b.Place(MeshBuilder.Frame(Vector3.UnitZ, new(-way.Y, way.X, 0), -way, root + way * 3.35f)))
            b.Turned(0, 0, 0, 14, (.2f, 0, Tread.Tint(1.7f)), (.125f, .01f, Zinc.Tint(.7f)), (.11f, .03f, Hollow.Tint(.5f)),
                (.1f, .3f, Hollow.Tint(.2f)), (0, .3f, Hollow));
        b.Paint = Zinc.Tint(.8f);
        Part(3.02f, 3.1f, .21f);

        // An end of 0 stands for no taper: the part keeps thick to its far end. The colour is what
        // b.Paint holds at the call.
        void Part(float from, float to, float thick, float end = 0) => b.Bar(root + way * from, root + way * to, thick, end > 0 ? end : thick, 9, closed: true);
    }

    // What its crew has lashed to one side.
    static void Kit(MeshBuilder b, Paint paint, int way)
    {
        foreach (int latch in LeftAndRight) b.Slab(Hollow, way * -1.7f + latch * .4f, 1.66f, Side - .05f, .07f, .1f, .03f);
        b.Paint = Zinc.Tint(.7f);
        b.Hose([new(way * 2.5f, 1.78f, Side - .02f), new(way * 1.7f, 1.84f, Side - .04f), new(way * .5f, 1.85f, Side - .04f), new(way * -.9f, 1.9f, Side - .02f)],
            .035f, 5, 2);                                                                                               // tow rope
        for (int link = 0; link < 3; link++)                                                                            // spare links
            b.Slab(Tread.Tint(1.2f), way * (1.95f + link * .24f), 1.42f, Side - .01f, .2f, .26f, .07f);
    }

    // One side's belt, link by link, around a dark hollow for its wheels.
    static void Track(MeshBuilder b)
    {
        const float thick = .07f, link = .24f, edge = Side + .03f, inner = -.72f;
        // The corners go round counter-clockwise, seen with x to the right and y up. The loop
        // relies on that: (way.Y, -way.X) points out of the belt for this order, for instance
        // downwards on the lowest run.
        Vector2[] belt = [new(-2.5f, Sill), new(2.4f, Sill), new(3, 1.1f), new(2.85f, 1.4f), new(-2.9f, 1.4f), new(-3, 1.05f)];
        for (int i = 0; i < belt.Length; i++)
        {
            Vector2 from = belt[i], way = belt[(i + 1) % belt.Length] - from, outwards = Vector2.Normalize(new(way.Y, -way.X));
            // Rounding up keeps a link no longer than link and lets a whole number fill the run:
            // 4.9 / .24 gives 21 links of .233. A coarse mesh has one piece per run.
            int links = b.Coarse ? 1 : (int)MathF.Ceiling(way.Length() / link);
            for (int k = 0; k < links; k++)
            {
                // A link's plate covers p to q, four fifths of its share, and q to next is the
                // sunken gap; when coarse, q equals next and the gap has no width.
                Vector2 p = from + way * k / links, q = from + way * (k + (b.Coarse ? 1 : .8f)) / links, next = from + way * (k + 1) / links;
                Face(Tread.Tint(1.15f), outwards, p, q, 0);
                Face(Hollow, outwards, q, next, thick * .4f);
                Face(Tread, -outwards, p, next, thick);
                b.Decal(Tread.Tint(1.3f), edge, [p, q, q - outwards * thick, p - outwards * thick]);
                b.Decal(Hollow, edge, [q - outwards * thick * .4f, next - outwards * thick * .4f, next - outwards * thick, q - outwards * thick]);
            }

            void Face(Paint paint, Vector2 normal, Vector2 p, Vector2 q, float deep)
            {
                b.Paint = paint;
                p -= outwards * deep; q -= outwards * deep;
                b.Quad(At(p, edge), At(q, edge), At(q, inner), At(p, inner));

                int At(Vector2 at, float z) => b.Add(new(at, z), new(normal, 0), new(at.X + at.Y, z));
            }
        }
        b.Decal(Hollow, inner - .02f, belt);
    }
}
