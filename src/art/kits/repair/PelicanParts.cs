/*
 * Draws the loose aircraft parts that stand about as cover: a mail cart, an engine on a trolley,
 * two wheels and a crate of propellers. Each public method adds its piece to the MeshBuilder about
 * a local origin with the ground at y = 0, and leaves it to the caller where that stands. Inside,
 * nested Place scopes turn parts of a piece, so that sides are drawn facing -z and lofts along y.
 * Lofts, bars and blocks take the colour last put into b.Paint, so it has to be set before them.
 * Coarse and Distant drop small parts or swap them for flat ones. MailBag fills the cart and also
 * lies in the cut ends of the sister aircraft.
 */
using System;
using System.Numerics;
using static Art.RepairAircraft;
using static Art.RepairKit;

namespace Art;

/// What has been taken off the Pelican: it stands around her as cover until she flies again.
/// Low pieces fill 2 x 1.2 x 0.8 m, high ones 2.4 x 2.4 x 1.2 m.
static class PelicanParts
{
    /// <summary>
    /// The cradles under P-06 take this colour too, so a change here shows there.
    /// </summary>
    public static readonly Paint Trolley = Palette.Yellow.Tint(.92f);

    /// Her load: sacks on a cart, with the letters that are to fly first.
    public static void Mail(MeshBuilder b)
    {
        // The sacks decide the height: the tallest stands at bed + .06 = .36 and is .84 * .9 =
        // .756 high, so it ends near 1.12, below the 1.2 of a low piece.
        const float half = 1, deep = .4f, bed = .3f, side = .46f;
        b.Slab(Trolley.Tint(.8f), 0, bed - .1f, 0, half * 2 - .04f, .1f, deep * 2 - .08f);
        b.Upright(Hollow, 0, 0, 0, half * 1.5f, bed - .1f, deep);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                // Centred .025 within the edge and .05 thick, the board has its outer face at
                // -deep. Stripe and letters lie .008 before that, or they would flicker against
                // it.
                b.Slab(Stripe, 0, bed, .025f - deep, half * 2 - .02f, side, .05f);
                b.Patch(Gold, 0, bed + side - .07f, -deep - .008f, half * 2 - .02f, .05f);
                b.Words(White, "AIR MAIL", 0, bed + side * .44f, -deep - .008f, .2f);
                foreach (int end in LeftAndRight)
                    if (b.Distant) b.Spot(Tread, end * .68f, .14f, -deep, .14f, 8);
                    else b.RoadWheel(Zinc, end * .68f, .14f, -deep, .14f, .1f);
            }
        // The end boards are .02 lower than the long ones, so where they run into each other at
        // the corners their tops do not share a plane.
        foreach (int end in LeftAndRight) using (b.Place(end * half, 0, 0, end * -90)) b.Slab(Stripe.Tint(.85f), 0, bed, .025f, deep * 2 - .06f, side - .02f, .05f);
        // Sacks stand from x = -.69 to .69, by turns .05 before and behind the middle. With a
        // radius of about .27 after scaling, the outer ones still end within the boards at 1.
        for (int bag = 0; bag < 5; bag++) using (b.Place((bag - 2) * .345f, bed + .06f, bag % 2 * .1f - .05f, bag * 40, scale: .9f)) MailBag(b, bag);
    }

    /// Half full, so it has sunk to one side; tied at its neck. 0.84 m high.
    public static void MailBag(MeshBuilder b, int number)
    {
        // The number alone decides how a sack looks, so it is the same at each build: 1 and 4 get
        // the other cloth, and the heights go .84, .77, .70 and round again.
        Paint cloth = (number % 3 == 1 ? Keel : Palette.Sack.Tint(1.1f)) with { Gloss = .05f, Grain = Grain.Worn, Rough = .6f };
        float high = .84f - number % 3 * .07f;
        if (b.Distant)
        {
            b.Vessel(15, [(0, .24f, cloth.Tint(.6f)), (high * .4f, .27f, cloth), (high * .84f, .08f, cloth.Tint(.6f)), (high, .13f, cloth.Tint(1.2f))]);
            return;
        }
        Paint cord = Palette.WoodDark.Tint(.7f);
        // The last ring goes back down to radius 0 below the mouth, which closes the sack and
        // makes it look open at the top. In the finer one, two rings at .75 make a step from cloth
        // to cord.
        if (b.Coarse)
            b.Vessel(12, [(0, .25f, cloth.Tint(.55f)), (high * .16f, .295f, cloth), (high * .48f, .25f, cloth), (high * .78f, .07f, cloth.Tint(.6f)),
                (high, .13f, cloth.Tint(1.15f)), (high * .95f, 0, cloth.Tint(.5f))], Sunk, tone: Folded);
        else
            b.Vessel(16, [(0, .22f, cloth.Tint(.45f)), (high * .05f, .28f, cloth.Tint(.82f)), (high * .16f, .3f, cloth),
                (high * .34f, .287f, cloth.Tint(1.03f)), (high * .5f, .24f, cloth), (high * .64f, .155f, cloth.Tint(.92f)),
                (high * .75f, .068f, cloth.Tint(.55f)), (high * .75f, .076f, cord), (high * .8f, .076f, cord),
                (high * .86f, .095f, cloth.Tint(.8f)), (high, .15f, cloth.Tint(1.2f)), (high * .88f, 0, cloth.Tint(.35f))], Sunk, tone: Folded);

        // Above what is in it the cloth hangs over to one side; below a parcel presses it out, and beside that it is slack.
        Vector3 Sunk(Vector3 at)
        {
            // Shares of the height keep the folds in place on sacks of different heights. The
            // number shifts the angle, so that neighbours do not show the same side or lean the
            // same way.
            float up = at.Y / high, turn = MathF.Atan2(at.X, at.Z) + number * 2.1f, falls = number * 2.4f + 1;
            // Nothing at the base, full from .2 to .47 of the height, and nothing again from .72.
            // So the sack stands flat on its base, and the tied neck is not pressed out of shape.
            float slack = Math.Clamp(up * 5, 0, 1) * Math.Clamp((.72f - up) * 4, 0, 1);
            float wide = 1 + slack * (.07f * MathF.Sin(turn * 2) - .2f * Dent(turn, up)) + Gathered(up) * .1f * MathF.Sin(turn * 5);
            // The lean grows with the square of the height, from 0 at the base to .075 at the top.
            // Only the mouth, above .85, is ruffled.
            float lean = up * up * .075f, ruffled = up > .85f ? .03f * MathF.Sin(turn * 4) : 0;
            return new(at.X * wide + lean * MathF.Sin(falls), at.Y + ruffled - .035f * slack * MathF.Sin(turn), at.Z * wide + lean * MathF.Cos(falls));
        }

        float Folded(Vector3 at)
        {
            // The same angle as in Sunk, so the dark falls into the dent and between the pleats
            // that are bent there. Change both together.
            float up = at.Y / high, turn = MathF.Atan2(at.X, at.Z) + number * 2.1f;
            return 1 + .3f * Gathered(up) * MathF.Sin(turn * 5) - .22f * Dent(turn, up);
        }

        // No pleats up to .36 of the height, all of their depth from about .69, just below the
        // cord.
        static float Gathered(float up) => Math.Clamp((up - .36f) * 3, 0, 1);

        // A dent in the side that one sees, slanting downwards.
        static float Dent(float turn, float up)
        {
            // Half the angle, squared below, comes out the same after a full turn, so no seam
            // shows where Atan2 jumps. It is deepest at .4 of the height: there turn = -.64 gives
            // 1, which takes .2 off the breadth in Sunk.
            float aside = MathF.Sin((turn + up * 1.6f) / 2), above = (up - .4f) * 4;
            return MathF.Exp(-aside * aside * 9 - above * above);
        }
    }

    /// An engine on its Trolley, the spinner towards +x. Its cowls are off in the middle.
    public static void Engine(MeshBuilder b)
    {
        const float middle = .74f, high = .44f, wide = .4f;
        // Coarse gives 12 divided by Roundness, cut to a whole number, in place of 20. The bands
        // in Cowling must use this same count: they lie only .005 above the cowl, and with other
        // corners its edges would come through.
        int sides = Round(b, 20);
        using (b.Place(0, middle, 0, 0, 0, -90))
        {
            b.Paint = White;
            b.Loft([new(-1, high * .72f, wide * .72f), new(-.86f, high * .9f, wide * .9f), new(-.28f, high, wide)], sides);
            b.Paint = Hollow.Tint(1.3f);
            // The core in the gap between the cowls, a fifth narrower than they are; the cylinders
            // are rooted in it.
            b.Loft([new(-.28f, high * .8f, wide * .8f), new(.34f, high * .8f, wide * .8f)], sides, 0, false, false);
            b.Paint = Stripe;
            b.Loft([new(.34f, high, wide), new(.56f, high, wide), new(.68f, high * .8f, wide * .8f)], sides);
            b.Paint = Gold;
            b.Loft([new(.68f, high * .62f, wide * .62f), new(.84f, high * .5f, wide * .5f), new(.96f, high * .24f, wide * .24f), new(1, .02f, .02f)], sides, 0, false, false);
            // Both draw in the turned frame, where y runs along the engine, so they have to be
            // called before this scope closes.
            if (!b.Distant) Cylinders();
            if (!b.Coarse) Cowling();
        }
        b.BothSides(way =>
        {
            if (b.Distant) return;
            // This comes to z = -.4, as far out as the cowl's widest ring. The cowl tapers here,
            // to about -.378 at x = -.6, and letters set to that would sink in at their forward
            // end.
            b.Words(Petrol, "P-07", way * -.6f, middle, -wide * .965f - .014f, .17f);
            b.Patch(Palette.Orange, way * -.6f, middle - .18f, -wide * .9f - .012f, .3f, .03f);                     // here it is lifted
            for (int pipe = 0; pipe < 3 && !b.Coarse; pipe++)
            {
                b.Paint = Clay.Tint(.8f);
                b.Bar(new(way * (.24f - pipe * .17f), middle - .2f, -.33f), new(way * (.06f - pipe * .17f), middle - .3f, -.39f), .045f, .05f, 9);     // exhaust
            }
        });
        foreach (int end in LeftAndRight)
        {
            b.Slab(Trolley, end * .62f, .1f, 0, .12f, .34f, .72f);
            if (!b.Coarse) foreach (int side in LeftAndRight) using (b.Place(end * .78f, .1f, side * .33f - .04f)) b.RoadWheel(Zinc, 0, 0, 0, .1f, .08f);
        }
        b.Slab(Trolley.Tint(.8f), 0, .1f, 0, 1.9f, .1f, .74f);
        b.Slab(Hollow, 0, .2f, 0, 1.3f, .2f, .5f);

        // The seams of its sheets with a latch here and there, and bands in the Pelican's colours.
        void Cowling()
        {
            foreach (var (along, broad, paint) in (ReadOnlySpan<(float, float, Paint)>)[(-.865f, .018f, Zinc.Tint(.5f)), (-.8f, .06f, Gold), (-.34f, .018f, Zinc.Tint(.5f)),
                (.35f, .035f, Zinc.Tint(1.3f)), (.5f, .05f, White)])
            {
                // The rear cowl widens from .9 at -.86 to 1 at -.28, which is .1 in .58, or 1 in
                // 5.8. The band at -.34 thus gets .9 + .52 / 5.8 = .99. Those in front stay at 1
                // and must end before .56, where the cowl narrows.
                float share = along < 0 ? .9f + (along + .86f) / 5.8f : 1, far = along < 0 ? share + broad / 5.8f : 1;
                b.Paint = paint;
                b.Loft([new(along, high * share + .005f, wide * share + .005f), new(along + broad, high * far + .005f, wide * far + .005f)], sides, 0, false, false);
            }
            for (int latch = 0; latch < 10; latch++)
            {
                var way = Around(latch + .5f, 10);
                using (b.Place(MeshBuilder.Along(new(way.X * high, -.33f, way.Y * wide), new(way.X, -.33f, way.Y)))) b.Slab(Zinc.Tint(1.35f), 0, 0, 0, .035f, .014f, .07f);
            }
        }

        // Two stars of them, with their pipes.
        void Cylinders()
        {
            // Even ones stand in the rear star and odd ones in the front, so the count has to be
            // even, or two of one star would meet where the ring closes.
            int count = b.Coarse ? 8 : 12;
            for (int i = 0; i < count; i++)
            {
                var way = Around(i + .5f, count);
                float along = i % 2 == 0 ? -.12f : .17f;
                using var _ = b.Place(MeshBuilder.Along(new(way.X * high * .7f, along, way.Y * wide * .7f), new(way.X, along, way.Y)));
                b.Slab(i % 2 == 0 ? Zinc : Zinc.Tint(.8f), 0, 0, 0, .2f, .13f, .15f);
                if (!b.Coarse) b.Slab(Clay, 0, .05f, i % 2 == 0 ? .09f : -.09f, .05f, .05f, .07f);
            }
        }
    }

    /// Her main wheels, as high as a soldier's chest, one before the other.
    public static void Wheels(MeshBuilder b)
    {
        // The two wheels fill the box of a low piece: .4 + .6 = 1 to each end, 1.2 high, and .19 +
        // .2 = .39 to each side.
        const float radius = .6f, thick = .4f;
        foreach (int side in LeftAndRight)
            using (b.Place(side * .4f, radius, side * .19f))
            {
                int sides = Round(b, 28);
                using (b.Place(0, 0, 0, 0, 90))
                {
                    b.Paint = Tread.Tint(1.15f);
                    // The ends are closed only at a distance, where Face adds no more than a small
                    // spot. Nearer, its turned disc covers them out to the same .86 of the radius.
                    b.Loft([new(-thick / 2, radius * .86f, radius * .86f), new(-thick * .3f, radius, radius), new(thick * .3f, radius, radius),
                        new(thick / 2, radius * .86f, radius * .86f)], sides, 0, b.Distant, b.Distant);
                }
                b.BothSides(_ => Face(side));
            }
        foreach (int side in LeftAndRight)
            using (b.Place(side * .92f, 0, side * .19f, side > 0 ? 180 : 0))
            {
                // The upright back ends at x = 1 on either side, flush with the wheels' box, and
                // the slope runs down towards the tyre.
                b.Profile(Trolley, .34f, [new(-.08f, 0), new(.2f, 0), new(-.08f, .2f)]);        // chock
            }

        void Face(int side)
        {
            Paint rim = side > 0 ? Gold : White;
            if (b.Distant)
            {
                b.Spot(rim, 0, 0, -thick / 2 - .01f, radius * .5f, 8);
                return;
            }
            int sides = b.Coarse ? 14 : 28;
            b.Turned(0, 0, -thick / 2, sides, (radius * .86f, 0, Tread.Tint(1.5f)), (radius * .58f, -.01f, rim), (radius * .5f, .05f, rim.Tint(.8f)),
                (radius * .2f, .07f, Zinc.Tint(1.2f)), (radius * .15f, -.01f, Zinc), (0, -.01f, Zinc));
            for (int hole = 0; hole < 8 && !b.Coarse; hole++)
            {
                var way = Around(hole + .5f, 8) * radius * .36f;
                // At .36 of the radius the dish lies about .059 deep, so .045 keeps the holes just
                // before it.
                b.Spot(Hollow, way.X, way.Y, -thick / 2 + .045f, .042f, 8);
            }
        }
    }

    /// A new propeller to each side, in the crate that it came in.
    public static void Propellers(MeshBuilder b)
    {
        const float half = 1.2f, deep = .6f, post = .14f, board = .08f;
        Paint wood = Palette.Wood with { Rgb = 0x9C8C74 }, dark = Palette.WoodDark with { Rgb = 0x74624C };
        b.Slab(dark, 0, 0, 0, half * 2, .16f, deep * 2);
        // This wall parts the two propellers and closes the crate to sight from front to back.
        b.Slab(wood, 0, .16f, 0, half * 2 - post, 2.1f, board);
        foreach (int side in LeftAndRight)
        {
            foreach (int end in LeftAndRight)
            {
                b.Paint = wood.Tint(.86f);
                b.Block(side * (half - post / 2), .16f, end * (deep - post / 2), post, 2.24f, post, .02f);
            }
            // The rails end at 2.399, a hair below the posts at 2.4, so that their tops do not
            // flicker where they meet.
            b.Slab(wood.Tint(.94f), side * (half - post / 2), 2.26f, 0, post, .139f, deep * 2 - post * 2);
            // Its ends are boarded up: what stops a shot must not be seen through.
            using var _ = b.Place(side * (half - .04f), 0, 0, side * -90);
            b.Slab(wood, 0, .16f, .02f, deep * 2 - post * 2, 2.1f, .04f);
            b.Words(dark.Tint(.6f), "P-07", 0, 1.82f, -.008f, .24f);
            if (!b.Distant) Stencils(b, dark.Tint(.6f));
        }
        b.BothSides(way =>
        {
            b.Slab(wood.Tint(.94f), 0, 2.26f, -deep + post / 2, half * 2 - post * 2, .139f, post);
            using var _ = b.Place(0, 1.2f, -.3f);
            foreach (int blade in AllRound)
                using (b.Place(0, 0, 0, 0, 0, 45 + blade))
                using (b.Place(0, 0, 0, 24))
                {
                    // On a diagonal a tip 1.22 out reaches only about .86 up or down, which keeps
                    // it between floor and rail; an upright one would reach 2.42 and come through.
                    // The turn of 24 is the inner one, so it twists each blade about its own
                    // length.
                    ReadOnlySpan<Vector2> outline = [new(-.07f, .14f), new(.07f, .14f), new(.17f, .6f), new(.15f, 1.02f), new(-.15f, 1.02f), new(-.17f, .6f)];
                    if (b.Distant) b.Decal(Hollow.Tint(1.15f), 0, outline);
                    else b.Profile(Hollow.Tint(1.15f), .06f, outline);
                    if (b.Distant) b.Patch(Gold, 0, 1.02f, 0, .3f, .2f);
                    else b.Slab(Gold, 0, 1.02f, 0, .3f, .2f, .064f);
                }
            using (b.Place(0, 0, .02f, 0, -90))
            {
                b.Paint = Gold;
                // Tipped over, the loft points to -z. Its end comes to -.3 + .02 - .27 = -.55,
                // still within the crate's .6.
                b.Loft([new(-.1f, .24f, .24f), new(.06f, .23f, .23f), new(.2f, .14f, .14f), new(.27f, .01f, .01f)], Round(b, 20), 0, false, false);
            }
        });
    }

    // On a crate's end: what it holds, which way is up, and who wants it.
    static void Stencils(MeshBuilder b, Paint ink)
    {
        // Two layers, .006 apart: what lies on the yellow patch or is stuck on later must use the
        // outer one, or it would flicker.
        const float wall = -.008f, over = -.014f;
        b.Patch(Gold.Tint(.9f), 0, .3f, wall, .9f, .46f);
        foreach (int side in LeftAndRight)
            b.Decal(ink, over, [new(side * .2f, .7f), new(side * .2f - .11f, .56f), new(side * .2f - .04f, .56f), new(side * .2f - .04f, .37f),
                new(side * .2f + .04f, .37f), new(side * .2f + .04f, .56f), new(side * .2f + .11f, .56f)]);
        using (b.Place(0, 1.22f, 0))
            foreach (int blade in AllRound)
                using (b.Place(0, 0, 0, 0, 0, 45 + blade)) b.Decal(ink, wall, [new(0, .03f), new(.05f, .1f), new(.085f, .3f), new(.05f, .37f), new(-.05f, .37f), new(-.07f, .3f)]);
        if (b.Coarse) return;
        using (b.Place(.26f, .84f, 0, 0, 0, 5))
        {
            b.Patch(Ivory.Tint(1.2f), 0, 0, over, .3f, .2f);
            // Each line is .04 shorter and moved by .02, so all three begin at -.11: they end at
            // .11, .07 and .03, like an address.
            for (int line = 0; line < 3; line++) b.Patch(Petrol.Tint(.6f), line * -.02f, .04f + line * .05f, over - .006f, .22f - line * .04f, .018f);
        }
    }

    // A loft loses sides with distance; one that is as large as a man stays round.
    static int Round(MeshBuilder b, int sides) => b.Coarse ? (int)(12 / b.Roundness) : sides;
}
