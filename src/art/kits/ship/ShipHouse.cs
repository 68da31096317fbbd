/*
 * Builds the ship's deckhouse as coloured geometry in a MeshBuilder. Build draws the main deck in
 * house coordinates, then stacks three cabin storeys, the bridge, mast, funnel and lifeboats
 * inside Place scopes, so those methods measure from their own origin. Block, Strut and Loft take
 * their colour from the builder's shared Paint, which must be set before them, while Slab, Patch
 * and Decal are handed theirs. The front faces -z, so flat details lie at small negative offsets
 * from their wall, and the smaller z covers the larger. Radar stands outside Build, as the scanner
 * has to turn.
 */
using System;
using System.Numerics;
using static Art.ShipKit;

namespace Art;

/// The white house at the stern, with the bridge on top and the funnel behind. Its front lies at z = 0 and faces -z.
static class ShipHouse
{
    /// <summary>
    /// The 4 counts the main deck and the three cabin storeys, so it must agree with the storey
    /// loop in Build. The bridge floor comes to 11.2 and the roof to 14.
    /// </summary>
    const float Storey = 2.8f, Width = 17, Depth = 11, BridgeFloor = 4 * Storey, Roof = BridgeFloor + Storey;

    public static void Build(MeshBuilder b, string name)
    {
        MainDeck(b);
        for (int storey = 1; storey < 4; storey++)
            using (b.Place(0, storey * Storey, 0)) Cabins(b, storey, name);
        using (b.Place(0, BridgeFloor, 0)) Bridge(b);
        using (b.Place(0, Roof, 2.5f)) Mast(b);
        // The base lies at 11, which is .2 below the bridge floor, so the funnel starts inside the
        // top cabin storey and shows no gap at its foot.
        using (b.Place(-5.2f, Roof - 3, 9)) Funnel(b);
        foreach (int side in LeftAndRight)
            using (b.Place(side * 10.9f, Storey, 4.2f)) Lifeboat(b, side);
        // Lifeboat leaves Paint white, and Block has no paint argument, so the hull below the
        // house needs its colour set here.
        b.Paint = Navy;
        b.Block(0, -Freeboard - 1, 9, 2 * HalfBeam + .6f, Freeboard + 1, 18, 0);
    }

    static void MainDeck(MeshBuilder b)
    {
        b.Bulkhead(Storey, Depth);
        b.Slab(Navy, 0, Storey - .1f, Depth / 2 - .25f, 2 * HalfBeam + .7f, .22f, Depth + .5f);     // deck's edge
        b.Railing(White, new(-HalfBeam, Storey + .1f, -.4f), new(HalfBeam, Storey + .1f, -.4f));
        foreach (int side in LeftAndRight)
        {
            b.ShipDoor(Navy, side * 2.6f, 0, 0);
            b.ShipDoor(Grey, side * 10.8f, 0, 0);
            b.Lifebuoy(Rescue, side * 4.2f, 1.5f, 0);
            foreach (float x in (float[])[6, 7.5f, 9])
            {
                b.Porthole(side * x, 1.7f, 0, .24f);
                // The remainder binds before the sum, so the last value is .6, 1.05 and .9 for x =
                // 6, 7.5 and 9, and neighbouring streaks differ.
                b.RustStreak(White, side * x, 1.42f, 0, .6f + x % 2 * .3f);
            }
        }
        foreach (int side in LeftAndRight)
        {
            Companionway(b, side);
            b.Slab(Buff, side * 5.1f, .75f, -.08f, .62f, .7f, .16f);                                // hose box
            b.Rungs(Grey, side * 12.2f, .2f, 0, Storey - .2f);
            b.Slab(Grey, side * 9.85f, .25f, -.05f, .1f, Storey - .4f, .1f);                        // pipes
            b.Slab(Buff, side * 9.65f, .25f, -.05f, .07f, Storey - .4f, .07f);
        }
        b.Patch(Green, 0, 1.3f, -.01f, 2.6f, .7f);                                                  // name board
        b.Words(White, "MUSTER", 0, 1.65f, -.02f, .34f);
        Octopus(b);
        Surf(b);
    }

    // The crew's work on a quiet Sunday: it looks over the board, and holds it.
    static void Octopus(MeshBuilder b)
    {
        // Layers from back to front: name board -.01, head -.02, dark arms -.026, skin arms and
        // eyes -.032, pupils -.044. Keep the gaps when moving one, or shapes in the same plane
        // will fight. The brow is .02 below the board's top edge at 2.0, so head and board
        // overlap.
        const float brow = 1.98f, z = -.032f;
        if (!b.Shows(.1f)) return;
        Paint skin = new(0x2C7C88, .2f), dark = skin.Tint(.66f), pale = skin.Towards(White, .55f);
        Span<Vector2> head = stackalloc Vector2[15];
        for (int i = 0; i < head.Length; i++)
        {
            // Fifteen points run over half a turn, from (.56, 1.98) through the crown at (0, 2.64)
            // to (-.56, 1.98). The sine term bulges the sides, so the head is wider above the brow
            // than at it.
            var (sin, cos) = MathF.SinCos(i * MathF.PI / (head.Length - 1));
            head[i] = new(cos * (.56f + .16f * sin), brow + .66f * sin);
        }
        b.Decal(skin, z + .012f, head);
        foreach (int side in LeftAndRight)
        {
            Arm(dark, z + .006f, new(side * .5f, 2.2f), new(side * 1.5f, 2.75f), new(side * 2.1f, 2f), new(side * 1.56f, 1.74f));
            Arm(skin, z, new(side * .46f, 2.08f), new(side * 1.1f, 2.3f), new(side * 1.34f, 1.95f), new(side * 1.06f, 1.72f));     // over the board
            Arm(skin, z, new(side * .75f, 1.3f), new(side * .8f, .5f), new(side * 1.8f, .66f), new(side * 1.6f, 1.2f));            // from under it
            b.Spot(White.Tint(1.15f), side * .24f, 2.26f, z, .14f, 14);
            b.Spot(Navy.Tint(.4f), side * .21f, 2.24f, z - .012f, .07f, 10);
        }

        // Draws a tapering ribbon along a cubic Bezier curve from root to tip, with out1 and out2
        // pulling it sideways. Root must differ from out1, and out2 from tip: otherwise the
        // direction at that end is zero and Normalize gives NaN. Paint is left at the arm's
        // colour.
        void Arm(Paint paint, float z, Vector2 root, Vector2 out1, Vector2 out2, Vector2 tip)
        {
            // A coarse mesh gets 5 segments instead of 10; last holds the previous step's second
            // vertex.
            int steps = b.Coarse ? 5 : 10, last = 0;
            for (int step = 0; step <= steps; step++)
            {
                float t = step / (float)steps, u = 1 - t;
                var at = root * (u * u * u) + out1 * (3 * u * u * t) + out2 * (3 * u * t * t) + tip * (t * t * t);
                var way = Vector2.Normalize((out1 - root) * (u * u) + (out2 - out1) * (2 * u * t) + (tip - out2) * (t * t));
                // Half the width, at right angles to the curve: .13 at the root, .08 halfway, .03
                // at the tip. The sign follows the root's side, so left and right arms are mirror
                // images with the pale edge on matching sides.
                Vector2 aside = new Vector2(-way.Y, way.X) * MathF.CopySign(.13f - .1f * t, root.X);
                b.Paint = pale;
                b.Add(new(at - aside, z), -Vector3.UnitZ, default);
                b.Paint = paint;
                int here = b.Add(new(at + aside, z), -Vector3.UnitZ, default);
                // The pair's pale vertex is added just before the coloured one, so its index is
                // one less. Adding a vertex between them would break this quad. Step 0 has no
                // earlier pair to join.
                if (step > 0) b.Quad(last - 1, here - 1, here, last);
                last = here;
            }
        }
    }

    // Painted waves along the foot of the wall, from side to side.
    static void Surf(MeshBuilder b)
    {
        const float low = .3f, wide = 1.3f;
        Paint sea = Navy.Towards(White, .3f);
        b.Patch(sea, 0, low, -.016f, 2 * HalfBeam, .2f);
        // Starting half a wave in puts the first wave's left edge on -HalfBeam. The waves stand on
        // the strip's top edge, low + .2. The last one ends less than .25 past HalfBeam.
        for (float x = wide / 2 - HalfBeam; x < HalfBeam - .4f; x += wide)
            b.Decal(sea, -.016f, [new(x - wide / 2, low + .2f), new(x + wide / 2, low + .2f), new(x + wide * .3f, low + .3f),
                new(x + wide * .24f, low + .42f), new(x + wide * .05f, low + .4f), new(x - wide * .2f, low + .28f)]);
    }

    // Stairs up to the walkway of the next deck.
    static void Companionway(MeshBuilder b, int side)
    {
        // The head at 9.3 falls just inside the end of the second storey's walkway, which reaches
        // 9.4.
        const float foot = 12.2f, head = 9.3f, z = .1f;
        foreach (float edge in (float[])[-.35f, .35f])
        {
            b.Paint = Grey;
            b.Strut(new(side * foot, Storey + .1f, z + edge), new(side * head, 2 * Storey, z + edge), .08f);        // stringer
            b.Paint = White;
            b.Strut(new(side * foot, Storey + 1, z + edge), new(side * head, 2 * Storey + .9f, z + edge), .035f);   // handrail
        }
        // Nine rises of .3 climb the 2.7 from Storey + .1 to 2 * Storey. Only eight treads are
        // drawn, from 3.2 to 5.3, because the ninth would be the walkway itself.
        for (int step = 1; step < 9; step++)
            b.Slab(Green, side * float.Lerp(foot, head, step / 9f), Storey + .1f + step * .3f, z, .3f, .04f, .66f);
    }

    static void Walkway(MeshBuilder b, float half, float wall)
    {
        b.Slab(Green, 0, -.02f, wall - .55f, 2 * half - .04f, .1f, 1.1f);                    // floor
        b.Slab(White, 0, -.16f, wall - 1.1f, 2 * half, .26f, .06f);                         // its edge
        b.Railing(White, new(-half, .08f, wall - 1.08f), new(half, .08f, wall - 1.08f));
    }

    static void Cabins(MeshBuilder b, int storey, string name)
    {
        const float front = .8f;
        if (storey == 2) Walkway(b, Width / 2 + .9f, front);
        // Centred on Depth / 2 and shortened at both ends, the walls run from z = .8 to 10.2,
        // which leaves room for the walkway in front.
        b.Slab(White, 0, 0, Depth / 2, Width, Storey, Depth - 2 * front);                                       // walls
        b.Slab(White.Tint(.88f), 0, Storey - .14f, Depth / 2, Width + .5f, .14f, Depth - 2 * front + .5f);      // deck
        // The top storey carries the ship's name where the others have doors and windows, hence
        // the early return.
        if (storey == 3)
        {
            b.Words(Navy, name, 0, 1.3f, front - .02f, 1.3f);
            foreach (int side in LeftAndRight)
            {
                b.Slab(Palette.Lamp, side * 7.4f, 2.1f, front - .1f, .5f, .2f, .2f);                            // floodlight
                b.RustStreak(White, side * 7.9f, 2.6f, front, 1.6f);
            }
            return;
        }
        foreach (int side in LeftAndRight) b.ShipDoor(Navy, side * 8.05f, .08f, front, isFar: true);
        for (int cabin = -3; cabin <= 3; cabin++)
        {
            b.Patch(Grey, cabin * 1.95f, 1.14f, front - .01f, .86f, 1.02f);                                      // window frame
            b.Patch(Glass, cabin * 1.95f, 1.22f, front - .02f, .7f, .86f);                                       // pane
            // Storey 1 gets streaks at cabins -1 and 2, storey 2 at -2 and 1, so they don't line
            // up from deck to deck.
            if ((cabin + storey) % 3 == 0) b.RustStreak(White, cabin * 1.95f + .25f, 1.14f, front, 1);
        }
    }

    static void Bridge(MeshBuilder b)
    {
        const float wide = 15;
        b.Paint = White;
        b.Block(0, 0, 1.9f, 2 * HalfBeam + 1.6f, 1.15f, 4, .06f);                                                           // wings
        b.Patch(Navy, 0, .2f, -.12f, 2 * HalfBeam + 1.4f, .3f);                                                             // stripe
        b.Paint = Glass;
        // The glass widens towards the top by 1.02 across and 1.12 in depth, so its front leans
        // out from z = .2 to about -.14. The mullions repeat this slope by hand, with .102 for
        // 1.02 / 10, and must change with it.
        b.Block(0, 1.15f, 3, wide, 1.3f, 5.6f, 0, 1.02f, 1.12f);                                                            // windows
        b.Paint = White;
        b.Block(0, Storey - .35f, 3, wide + 1.2f, .35f, 7.2f, .06f);                                                        // roof
        // mullions
        for (int post = -5; post <= 5; post++) b.Strut(new(post * wide / 10, 1.1f, .18f), new(post * wide * .102f, 2.5f, -.16f), .09f);
        foreach (int side in LeftAndRight)
        {
            b.Paint = White;
            // Starts 3.6 below the bridge floor, at the side wall of the second cabin storey, and
            // props the wing's overhang.
            b.Strut(new(side * Width / 2, -3.6f, 1.8f), new(side * (HalfBeam - .2f), .1f, 1.8f), .24f);                     // brace
            // The colours are not mirrored: green at -x, red at +x.
            b.Slab(new(side < 0 ? 0x30E080u : 0xF04030u, Glow: .5f), side * (HalfBeam + .3f), 1.15f, .2f, .4f, .4f, .4f);   // side light
            b.Paint = White;
            b.Strut(new(side * 5.8f, Storey, 1), new(side * 5.8f, Storey + 1.2f, 1), .16f);                                 // dome's post
            using (b.Place(side * 5.8f, Storey + 1.1f, 1))
                b.Loft([new(0, .5f, .5f), new(.4f, .72f, .72f), new(1.05f, .58f, .58f), new(1.42f, .12f, .12f)], 16, 0);     // dome
        }
    }

    static void Mast(MeshBuilder b)
    {
        b.Paint = Buff;
        b.Block(0, 0, 0, .9f, 6.5f, .9f, 0, .3f, .3f);                                                  // mast
        b.Block(0, 2.2f, -.8f, 1.6f, .16f, 2, 0);                                                       // platform
        b.Strut(new(-2.8f, 4.8f, 0), new(2.8f, 4.8f, 0), .09f);                                         // yard
        foreach (int side in LeftAndRight) b.Strut(new(side * 2.4f, 4.8f, 0), new(0, 3.4f, 0), .05f);   // braces
    }

    /// The scanner, which turns on the mast's platform.
    public static void Radar(MeshBuilder b)
    {
        // Both slabs are centred on x = 0 and z = 0, so a turn about the vertical axis keeps the
        // scanner in place.
        b.Slab(Grey, 0, 0, 0, .45f, .45f, .45f);        // gearbox
        b.Slab(White, 0, .45f, 0, 2.2f, .26f, .2f);     // scanner
    }

    static void Funnel(MeshBuilder b)
    {
        Band(Navy, 0, 6.2f);
        Band(Buff, 6.2f, 7.8f);
        Band(Palette.Black, 7.8f, 9);

        // Neighbouring bands share a height, 6.2 or 7.8, and Around gives the same ring for the
        // same height, so they meet without a step.
        void Band(Paint paint, float from, float to)
        {
            b.Paint = paint;
            b.Loft([Around(from), Around(to)], 16);
        }

        // The ring shrinks evenly with height, from 2.3 by 3 at the foot to 1.85 by 2.37 at 9.
        static Ring Around(float y) => new(y, 2.3f - y * .05f, 3 - y * .07f, 0, y * .1f, 3);
    }

    /// <summary>
    /// The hull is the same on both sides; side only serves to put the davits inboard, at -side.
    /// The rings of hull, fender and canopy meet at 2.1 and 2.25, so move those heights together.
    /// </summary>
    static void Lifeboat(MeshBuilder b, int side)
    {
        b.Paint = White;
        b.Loft([new(1, .08f, 2.2f), new(1.4f, .95f, 2.9f), new(2.1f, 1.3f, 3.4f)], 14);                 // hull
        b.Paint = Palette.Black;
        b.Loft([new(2.1f, 1.36f, 3.46f), new(2.25f, 1.36f, 3.46f)], 14);                                // fender
        b.Paint = Rescue;
        b.Loft([new(2.25f, 1.26f, 3.3f), new(2.85f, 1.1f, 2.8f), new(3.1f, .6f, 2.2f)], 14);            // canopy
        b.Block(0, 2.9f, -1.2f, 1.2f, .8f, 1.4f, .1f, .9f, .9f);                                        // cockpit
        b.Slab(Glass, 0, 3.25f, -1.3f, 1.18f, .26f, 1.2f);                                              // its windows
        b.Paint = White;
        foreach (int end in LeftAndRight)
        {
            b.Strut(new(-side * 1.8f, 0, end * 2.2f), new(-side * 1.5f, 4.2f, end * 2.2f), .17f);       // davit
            b.Strut(new(-side * 1.6f, 4.1f, end * 2.2f), new(side * .2f, 4.7f, end * 2.2f), .15f);      // its arm
            // Hangs from the arm's outer end over the boat's middle line and ends inside the
            // canopy.
            b.Strut(new(0, 4.6f, end * 2.2f), new(0, 2.8f, end * 2.2f), .04f);                          // fall
        }
    }
}
