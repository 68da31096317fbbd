using System;
using System.Numerics;
using static Art.RepairAircraft;
using static Art.RepairKit;

namespace Art;

/// What has been taken off the Pelican, or off her sister for her: it stands around her as cover until she flies again.
/// Low pieces fill 2 x 1.2 x 0.8 m, high ones 2.4 x 2.4 x 1.2 m.
static class PelicanParts
{
    static readonly Paint trolley = Palette.Yellow.Tint(.92f);

    // A fuselage's outline from the keel to its spine: how high, how far out, and the paint from there up.
    static readonly (float Up, float Out, Paint Paint)[] outline =
    [
        (0, .3f, Keel), (.07f, .66f, Keel), (.19f, .92f, Keel), (.3f, 1, Gold),
        (.36f, 1, Stripe), (.45f, 1, White), (.7f, .985f, White), (.82f, .9f, White),
        (.91f, .74f, White), (.975f, .5f, White), (1, .22f, White),
    ];

    /// A stretch of fuselage on its cradle, sawn off behind and before its ribs. It lies along x.
    public static void Fuselage(MeshBuilder b, Vector3 size)
    {
        const float keel = .12f, rib = .09f, deep = .34f;
        float half = size.X / 2, high = size.Y - keel, wide = size.Z / 2;
        int step = b.Distant ? 2 : 1;
        b.BothSides(way =>
        {
            for (int i = 0; i + 1 < outline.Length; i += step)
            {
                int next = Math.Min(i + step, outline.Length - 1);
                b.Paint = outline[b.Distant ? next - 1 : i].Paint;
                b.Quad(Skin(i, -half), Skin(i, half), Skin(next, half), Skin(next, -half));
            }
            b.Pool(White, 0, size.Y, -wide * outline[^1].Out / 2, size.X, wide * outline[^1].Out);
            Ports(way);
        });
        foreach (int end in LeftAndRight) using (b.Place(end * half, 0, 0, end * -90)) Sawn();
        foreach (int end in LeftAndRight)
        {
            b.Slab(trolley, end * half * .62f, 0, 0, .18f, .3f, size.Z * .84f);
            if (!b.Coarse) foreach (int side in LeftAndRight) b.Slab(Tread, end * half * .62f, .28f, side * wide * .62f, .2f, .12f, .3f);
        }
        b.Slab(Hollow, 0, 0, 0, size.X * .9f, .2f, wide * .6f);         // nobody sees through below it

        int Skin(int corner, float x)
        {
            var (below, at, above) = (outline[Math.Max(corner - 1, 0)], outline[corner], outline[Math.Min(corner + 1, outline.Length - 1)]);
            Vector3 normal = new(0, (below.Out - above.Out) * wide, (below.Up - above.Up) * high);
            return b.Add(new(x, keel + at.Up * high, -at.Out * wide), Vector3.Normalize(normal), new(x, -at.Up * high));
        }

        // Round windows above the stripe; before them a wide body has its number.
        void Ports(int way)
        {
            int ports = size.X > 3 ? 3 : 2;
            float y = keel + high * .585f, face = -wide - .008f;
            for (int i = 0; i < ports; i++)
            {
                float x = way * ((i - (ports - 1) / 2f) * .92f + (ports > 2 ? -.5f : 0));
                if (!b.Coarse) b.Hoop(Zinc.Tint(1.2f), x, y, -wide + .01f, .2f, .05f, .035f, 16);
                b.Spot(Pane, x, y, face, .215f, b.Coarse ? 8 : 16);
                if (!b.Coarse) b.Decal(Pane.Tint(1.7f), face - .006f, [new(x - .13f, y + .02f), new(x + .02f, y + .16f), new(x + .09f, y + .15f), new(x - .15f, y - .07f)]);
            }
            if (ports > 2) b.Words(Stripe, "07", way * 1.52f, y, face, .42f);
        }

        // One looks in past the first rib at the freight that has been forgotten there.
        void Sawn()
        {
            int corners = outline.Length * 2;
            float back = b.Distant ? .01f : deep;
            Span<Vector2> inside = stackalloc Vector2[corners];
            for (int i = 0; i < corners; i++)
            {
                Vector3 from = At(i, 0), to = At((i + 1) % corners, 0), fromIn = At(i, rib), toIn = At((i + 1) % corners, rib);
                inside[i] = new(fromIn.X, fromIn.Y);
                b.Paint = Primer;
                b.Flat(-Vector3.UnitZ, from, to, toIn, fromIn);
                if (b.Distant) continue;
                b.Paint = Primer.Tint(.5f);
                b.Flat(new(-from.X, keel + high / 2 - from.Y, 0), fromIn, toIn, toIn + Vector3.UnitZ * deep, fromIn + Vector3.UnitZ * deep);
            }
            b.Decal(b.Distant ? Hollow : Primer.Towards(Ivory, .2f).Tint(.72f), back, inside);
            if (b.Coarse) return;
            float floor = keel + high * .2f;
            b.Slab(Hollow, 0, floor - .05f, back - .14f, wide * 1.6f, .05f, .26f);
            b.Patch(Palette.Lamp with { Glow = .8f }, 0, keel + high * .84f, back - .02f, wide * .6f, .05f);
            b.Words(Ivory, "MAIL", 0, keel + high * .66f, back - .012f, .17f);
            for (int bag = 0; bag < 3; bag++) using (b.Place((bag - 1) * wide * .46f, floor, back - .14f, scale: .66f + bag % 2 * .16f)) MailBag(b, bag);
        }

        // A place on the cut: up on one side and down on the other, so far within the skin.
        Vector3 At(int corner, float within)
        {
            var (up, away, _) = outline[corner < outline.Length ? corner : outline.Length * 2 - 1 - corner];
            return new((corner < outline.Length ? 1 : -1) * away * (wide - within), keel + high / 2 + (up - .5f) * (high - within * 2), 0);
        }
    }

    /// Her load: sacks on a cart, with the letters that are to fly first.
    public static void Mail(MeshBuilder b)
    {
        const float half = 1, deep = .4f, bed = .3f, side = .46f;
        b.Slab(trolley.Tint(.8f), 0, bed - .1f, 0, half * 2 - .04f, .1f, deep * 2 - .08f);
        b.Upright(Hollow, 0, 0, 0, half * 1.5f, bed - .1f, deep);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                b.Slab(Stripe, 0, bed, .025f - deep, half * 2 - .02f, side, .05f);
                b.Patch(Gold, 0, bed + side - .07f, -deep - .008f, half * 2 - .02f, .05f);
                b.Words(White, "AIR MAIL", 0, bed + side * .44f, -deep - .008f, .2f);
                foreach (int end in LeftAndRight)
                    if (b.Distant) b.Spot(Tread, end * .68f, .14f, -deep, .14f, 8);
                    else b.RoadWheel(Zinc, end * .68f, .14f, -deep, .14f, .1f);
            }
        foreach (int end in LeftAndRight) using (b.Place(end * half, 0, 0, end * -90)) b.Slab(Stripe.Tint(.85f), 0, bed, .025f, deep * 2 - .06f, side - .02f, .05f);
        for (int bag = 0; bag < 5; bag++) using (b.Place((bag - 2) * .385f, bed + .06f, bag % 2 * .1f - .05f, bag * 40)) MailBag(b, bag);
    }

    // Tied at its neck. 0.84 m high.
    static void MailBag(MeshBuilder b, int number)
    {
        Paint cloth = (number % 3 == 1 ? Keel : Palette.Sack.Tint(1.1f)) with { Gloss = .05f, Grain = Grain.Worn, Rough = .6f };
        float high = .84f - number % 3 * .05f;
        if (b.Distant)
        {
            b.Vessel(15, [(0, .24f, cloth.Tint(.6f)), (high * .4f, .27f, cloth), (high * .84f, .08f, cloth.Tint(.6f)), (high, .13f, cloth.Tint(1.2f))]);
            return;
        }
        b.Vessel(b.Coarse ? 12 : 14, [(0, .24f, cloth.Tint(.6f)), (high * .3f, .27f, cloth), (high * .62f, .23f, cloth.Tint(1.1f)), (high * .84f, .08f, cloth.Tint(.6f)),
            (high, .13f, cloth.Tint(1.2f)), (high - .03f, 0, cloth.Tint(.5f))], at => at with { X = at.X * (1 + .05f * MathF.Sin(at.Y * 9 + number)) });
    }

    /// An engine on its trolley, the spinner towards +x. Its cowls are off in the middle.
    public static void Engine(MeshBuilder b)
    {
        const float middle = .74f, high = .44f, wide = .4f;
        int sides = Round(b, 20);
        using (b.Place(0, middle, 0, 0, 0, -90))
        {
            b.Paint = White;
            b.Loft([new(-1, high * .72f, wide * .72f), new(-.86f, high * .9f, wide * .9f), new(-.28f, high, wide)], sides);
            b.Paint = Hollow.Tint(1.3f);
            b.Loft([new(-.28f, high * .8f, wide * .8f), new(.34f, high * .8f, wide * .8f)], sides, 0, false, false);
            b.Paint = Stripe;
            b.Loft([new(.34f, high, wide), new(.56f, high, wide), new(.68f, high * .8f, wide * .8f)], sides);
            b.Paint = Gold;
            b.Loft([new(.68f, high * .62f, wide * .62f), new(.84f, high * .5f, wide * .5f), new(.96f, high * .24f, wide * .24f), new(1, .02f, .02f)], sides, 0, false, false);
            if (!b.Distant) Cylinders();
        }
        foreach (int end in LeftAndRight)
        {
            b.Slab(trolley, end * .62f, .1f, 0, .12f, .34f, .72f);
            if (!b.Coarse) foreach (int side in LeftAndRight) using (b.Place(end * .78f, .1f, side * .33f - .04f)) b.RoadWheel(Zinc, 0, 0, 0, .1f, .08f);
        }
        b.Slab(trolley.Tint(.8f), 0, .1f, 0, 1.9f, .1f, .74f);
        b.Slab(Hollow, 0, .2f, 0, 1.3f, .2f, .5f);

        // Two stars of them, with their pipes.
        void Cylinders()
        {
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
        const float radius = .6f, thick = .4f;
        foreach (int side in LeftAndRight)
            using (b.Place(side * .4f, radius, side * .19f))
            {
                int sides = Round(b, 28);
                using (b.Place(0, 0, 0, 0, 90))
                {
                    b.Paint = Tread.Tint(1.15f);
                    b.Loft([new(-thick / 2, radius * .86f, radius * .86f), new(-thick * .3f, radius, radius), new(thick * .3f, radius, radius),
                        new(thick / 2, radius * .86f, radius * .86f)], sides, 0, b.Distant, b.Distant);
                }
                b.BothSides(_ => Face(side));
            }
        foreach (int side in LeftAndRight)
            using (b.Place(side * .92f, 0, side * .19f, side > 0 ? 180 : 0))
            {
                b.Profile(trolley, .34f, [new(-.08f, 0), new(.2f, 0), new(-.08f, .2f)]);        // chock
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
        b.Slab(wood, 0, .16f, 0, half * 2 - post, 2.1f, board);
        foreach (int side in LeftAndRight)
        {
            foreach (int end in LeftAndRight)
            {
                b.Paint = wood.Tint(.86f);
                b.Block(side * (half - post / 2), .16f, end * (deep - post / 2), post, 2.24f, post, .02f);
                if (!b.Distant) b.Slab(dark, side * (half - post / 2), 1.2f, end * deep / 2, post * .6f, post, deep - post);
            }
            b.Slab(wood.Tint(.94f), side * (half - post / 2), 2.26f, 0, post, .139f, deep * 2 - post * 2);
        }
        b.BothSides(way =>
        {
            b.Slab(wood.Tint(.94f), 0, 2.26f, -deep + post / 2, half * 2 - post * 2, .139f, post);
            using var _ = b.Place(0, 1.2f, -.3f);
            foreach (int blade in AllRound)
                using (b.Place(0, 0, 0, 0, 0, 45 + blade))
                using (b.Place(0, 0, 0, 24))
                {
                    ReadOnlySpan<Vector2> outline = [new(-.07f, .14f), new(.07f, .14f), new(.17f, .6f), new(.15f, 1.02f), new(-.15f, 1.02f), new(-.17f, .6f)];
                    if (b.Distant) b.Decal(Hollow.Tint(1.15f), 0, outline);
                    else b.Profile(Hollow.Tint(1.15f), .06f, outline);
                    if (b.Distant) b.Patch(Gold, 0, 1.02f, 0, .3f, .2f);
                    else b.Slab(Gold, 0, 1.02f, 0, .3f, .2f, .064f);
                }
            using (b.Place(0, 0, .02f, 0, -90))
            {
                b.Paint = Gold;
                b.Loft([new(-.1f, .24f, .24f), new(.06f, .23f, .23f), new(.2f, .14f, .14f), new(.27f, .01f, .01f)], Round(b, 20), 0, false, false);
            }
        });
    }

    // A loft loses sides with distance; one that is as large as a man stays round.
    static int Round(MeshBuilder b, int sides) => b.Coarse ? (int)(12 / b.Roundness) : sides;
}
