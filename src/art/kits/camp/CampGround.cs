using System;
using System.Numerics;
using System.Threading.Tasks;
using static Art.Decals;

namespace Art;

/// What lies on the camp's sand.
static class CampGround
{
    const int Rings = 8;
    const float Course = .56f, Joint = .035f, Way = 21;

    /// A paved court around its middle. Its outer ring has the colours of the districts that lie that way,
    /// and from it a worn path leads to each.
    public static void Court(MeshBuilder b)
    {
        string[] names = ["CAMP", "SPICE", "OASIS", "FORT"];
        var chance = new Random(5);
        using (b.Place(0, Coat, 0, 0, 90))      // drawn upright and laid flat
        {
            b.Spot(Palette.StoneDark.Tint(.62f), 0, 0, Coat / 2, Rings * Course, 32);       // what shows in the joints
            for (int ring = 1; ring <= Rings; ring++) Ring(b, ring, names, chance);
            for (int side = 0; side < 4; side++)
                using (b.Place(0, 0, 0, 0, 0, side * 90)) Path(b, chance);
        }
    }

    /// Where people walk, in the first of four quarters that are alike: pairs of places from the middle towards +x and +z.
    static readonly Vector2[] ways =
    [
        new(-.8f, 7.3f), new(-.1f, 14.4f), new(-.1f, 14.4f), new(1.4f, 20.5f), new(-.8f, 7.3f), new(7.3f, .8f),
        new(4.9f, 5.5f), new(9.9f, 11.9f), new(9.9f, 11.9f), new(15.5f, 15.6f), new(-.1f, 14.4f), new(5.3f, 14.9f),
        new(5.3f, 14.9f), new(9.9f, 11.9f), new(9.9f, 11.9f), new(11.4f, 6.3f), new(11.4f, 6.3f), new(14.4f, .1f),
        new(1.4f, 20.5f), new(8.3f, 20.9f), new(8.3f, 20.9f), new(15.5f, 15.6f), new(15.5f, 15.6f), new(18.3f, 7.7f),
        new(18.3f, 7.7f), new(20.5f, -1.4f),
    ];

    /// Sand, trodden pale where people walk.
    public static void Sand(MeshBuilder b, Paint sand, float size)
    {
        const int tiles = 20;
        const float yard = 26;
        sand = sand with { Rough = 1 };
        float half = size / 2;
        int first = b.Vertices.Count;
        for (int j = 0; j <= tiles; j++)
            for (int i = 0; i <= tiles; i++)
            {
                var at = new Vector2(i, j) * (yard * 2 / tiles) - new Vector2(yard);
                b.Paint = Lying(sand, at);
                b.Add(new(at.X, 0, at.Y), Vector3.UnitY, at);
            }
        for (int j = 0; j < tiles; j++)
            for (int i = 0; i < tiles; i++)
            {
                int a = first + j * (tiles + 1) + i;
                b.Quad(a, a + 1, a + tiles + 2, a + tiles + 1);
            }
        b.Paint = sand;
        for (int side = 0; side < 4; side++)
            using (b.Place(0, 0, 0, side * 90)) b.Sheet(-yard, yard, half, half, 0, 12);      // behind the wall
        for (int side = 0; side < 4; side++)
            using (b.Place(0, 0, 0, side * 90))
            {
                for (int i = 0; i < ways.Length; i += 2)
                {
                    b.Footprints(ways[i], ways[i + 1], .56f);
                    Gravel(b, ways[i], ways[i + 1], new(i * 4 + side));
                }
                foreach (var (x, z, turn, wide, deep) in houses)
                    using (b.Place(x, 0, z, turn))
                        foreach (int back in FrontAndBack)
                            using (b.Place(0, 0, 0, back)) CampCarpets.SandBow(b, -wide / 2 - .5f, wide / 2 + .3f, -deep / 2 - .1f, .55f, .36f);
            }
        foreach (var (from, by, to) in ((Vector2, Vector2, Vector2)[])[(new(-24, -9), new(-9, -15), new(7, -24)), (new(24, 6), new(13, 11), new(10, 24)),
            (new(-22, 16), new(-10, 9), new(-21, -3)),
            (new(2.4f, 24), new(7, 18.6f), new(18, 20)), (new(-24, -2.4f), new(-13, -4), new(-11.4f, -17)), (new(-2, 23), new(-9, 17), new(-24, 11.5f)),
            (new(11, -24), new(9, -9), new(24, -10))])
            WheelTracks(b, from, by, to);
        var chance = new Random(12);
        Span<Vector2> pans = stackalloc Vector2[13];
        for (int side = 0; side < 4; side++)
            using (b.Place(0, 0, 0, side * 90))
            {
                int count = 0;
                for (int tries = 0; tries < 900 && count < pans.Length; tries++)
                {
                    Vector2 at = new(chance.Between(0, 23), chance.Between(0, 23));
                    // The ways to the court, and the drill ground.
                    bool isPaved = MathF.Min(at.X, at.Y) < 3.2f || side == 2 && at.X < 15.5f && at.Y > 15.8f;
                    if (isPaved || !IsBare(at, beside: .6f, cover: 1.2f) || IsNear(pans[..count], at)) continue;
                    pans[count++] = at;
                    Pan(b, at, chance.Between(1.2f, 1.9f), chance);
                }
                foreach (var (x, z, turn) in CampCarpets.Spread.AsSpan(0, side switch { 0 => 3, 3 => 0, _ => 1 }))
                    using (b.Place(x, 0, z, turn)) b.Cover(CampCarpets.Size.X, CampCarpets.Size.Y + .16f);
            }
        b.Relief = Relief();

        static bool IsNear(ReadOnlySpan<Vector2> pans, Vector2 at)
        {
            foreach (var pan in pans) if (Vector2.Distance(pan, at) < 3) return true;
            return false;
        }
    }

    // Water has stood there once. The clay that it left has dried into plates, whose gaps close towards the rim.
    static void Pan(MeshBuilder b, Vector2 middle, float radius, Random chance)
    {
        const float plate = .25f;
        float high = plate * 1.5f, wide = plate * 1.732f, first = chance.Between(0, 6);
        int reach = (int)(radius * 1.4f / high) + 1, seed = chance.Next(1000);
        b.Draw(middle - new Vector2(radius * .3f, 0), middle + new Vector2(radius * .3f, 0), radius * 1.1f, 1.14f, radius * .4f);
        for (int row = -reach; row <= reach; row++)
            for (int column = -reach; column <= reach; column++)
            {
                // Each plate draws three of its six sides: the others are its neighbours'.
                Vector2 heart = new((column + (row & 1) * .5f) * wide, row * high);
                Vector2 top = heart + new Vector2(0, -plate), right = heart + new Vector2(wide / 2, -plate / 2), low = heart + new Vector2(wide / 2, plate / 2),
                    left = heart + new Vector2(-wide / 2, -plate / 2);
                Gap(left, top);
                Gap(top, right);
                Gap(right, low);
            }

        void Gap(Vector2 from, Vector2 to)
        {
            Vector2 at = (from + to) / 2;
            float away = at.Length() / (radius * (1 + .22f * MathF.Sin(MathF.Atan2(at.Y, at.X) * 3 + first)));
            if (away > 1 || chance.NextSingle() < away * away * .5f) return;
            b.Groove(middle + Astir(from), middle + Astir(to), .05f * (1 - away), float.Lerp(.28f, .7f, away * away));
        }

        // The same for all plates that meet there.
        Vector2 Astir(Vector2 corner)
        {
            float x = MathF.Round(corner.X * 50), y = MathF.Round(corner.Y * 50);
            return corner + new Vector2(MathF.Sin(x * 12.7f + y * 7.3f + seed), MathF.Sin(x * 5.9f - y * 9.1f + seed)) * (plate * .34f);
        }
    }

    // What each district's walls and trade have left in it, from the middle towards +z, +x, -z and -x: cinnamon, olive loam, red grit of
    // the fort's stones, and pale silt at the water.
    static readonly (Vector2 Way, Paint Earth)[] earths =
        [(new(0, 1), new(0xA06C44)), (new(1, 0), new(0x7C7848)), (new(0, -1), new(0xA45430)), (new(-1, 0), new(0xA89C80))];

    /// What it is made of, before feet and neighbours colour it.
    public static readonly Paint Golden = Palette.SandGolden.Tint(.63f);

    /// The sand as it lies there.
    public static Paint Lying(Paint sand, Vector2 at) => Coloured(sand, at).Tint(Trodden(at) + .03f * MathF.Sin(at.X * .9f + at.Y * .4f));

    static Paint Coloured(Paint sand, Vector2 at)
    {
        const float most = .55f;
        float far = at.Length(), begun = Smoothing.Step(4, 17, far);
        foreach (var (way, earth) in earths)
            sand = sand.Towards(earth, most * begun * Smoothing.Step(.5f, .95f, Vector2.Dot(at, way) / MathF.Max(far, 1) + .06f * MathF.Sin(far * 1.1f)));
        return sand;
    }

    // The houses of a quarter, where the wind lays sand: place, turn, breadth and depth.
    static readonly (float X, float Z, float Turn, float Wide, float Deep)[] houses =
        [(-3.7f, 1.1f, 170, 3.6f, 1.2f), (5.7f, 9.8f, 70, 2.4f, 1.2f), (-4.2f, 14.1f, 55, 2.4f, 1.2f), (10.1f, 15.5f, 120, 2.4f, 2.4f), (2.5f, 11.9f, 45, 3.6f, 1.2f),
            (-3.8f, 17.4f, 115, 2.4f, 1.2f)];

    // Feet push what is coarse aside: gravel, more here, less there, lies along both sides of a way.
    static void Gravel(MeshBuilder b, Vector2 from, Vector2 to, Random chance)
    {
        const float apart = .16f, aside = .8f;
        Vector2 way = Vector2.Normalize(to - from), right = new(way.Y, -way.X);
        foreach (int side in LeftAndRight)
        {
            float first = chance.Between(0, 6), length = Vector2.Distance(from, to);
            for (float along = 0; along < length; along += apart)
            {
                if (MathF.Sin(along * 1.3f + first) < chance.Between(-.4f, .9f)) continue;
                Vector2 at = from + way * along + right * side * (aside + chance.Within(.3f)), half = new(chance.Within(.04f), chance.Within(.04f));
                float thick = chance.Between(.04f, .11f);
                b.Draw(at - half + new Vector2(.02f, .03f), at + half + new Vector2(.02f, .03f), thick * 1.1f, .62f, .02f);
                b.Draw(at - half, at + half, thick, 1.35f, .015f);
            }
        }
    }

    // Long ripples across the wind, each with a sharp crest, over broad swells. Feet have trodden them flat and pushed the sand aside, so that a smooth,
    // pale track with a low bank on both sides leads from stall to stall.
    static Func<Vector2, (float Up, float Tone)> Relief()
    {
        const float reach = 26, apart = .25f, ripple = .46f, contrast = .42f;
        const int side = (int)(reach * 2 / apart) + 2;
        var astray = new float[side * side];
        Parallel.For(0, side, row =>
        {
            for (int column = 0; column < side; column++) astray[row * side + column] = Astray(new Vector2(column, row) * apart - new Vector2(reach));
        });
        Vector2 wind = Vector2.Normalize(new(.83f, .56f));
        return at =>
        {
            float along = Vector2.Dot(at, wind), across = at.Y * wind.X - at.X * wind.Y;
            float bend = MathF.Sin(across * .52f + 1.7f * MathF.Sin(along * .31f)), swell = MathF.Sin(along * .83f + bend * 1.1f + across * .2f);
            float away = Away(at) + .12f * MathF.Sin(along * 1.9f + bend) * MathF.Sin(across * 1.6f);
            float wild = Smoothing.Step(.62f, .85f, away), calm = Smoothing.Step(-.9f, -.3f, MathF.Sin(across * .34f - along * .21f + 1.2f * bend));
            float grit = MathF.Sin(across * .41f + along * .13f) * MathF.Sin(along * .37f - across * .09f + bend * .6f);       // coarse dark sand lies in some of the calm
            // From its dark hollow a ripple gets lighter up to its crest, where it breaks off: that edge is sharp from close by, too.
            float phase = along / ripple + bend * .7f + .3f * MathF.Sin(across * 1.3f + along * .6f), up = phase - MathF.Floor(phase);
            float bank = Math.Clamp(1 - MathF.Abs(away - .68f) / .2f, 0, 1);
            return (swell * .045f + bank * bank * (3 - 2 * bank) * .055f, (1 + (up * up - .4f) * contrast * wild * calm)
                * (1 + .24f * (1 - Smoothing.Step(.5f, .66f, away))) * (1 - .12f * wild * Smoothing.Step(.1f, .6f, grit)));
        };

        float Away(Vector2 at)
        {
            at = Vector2.Clamp((at + new Vector2(reach)) / apart, Vector2.Zero, new(side - 1.01f));
            int x = (int)at.X, y = (int)at.Y, i = y * side + x;
            float right = at.X - x, down = at.Y - y;
            return float.Lerp(float.Lerp(astray[i], astray[i + 1], right), float.Lerp(astray[i + side], astray[i + side + 1], right), down);
        }
    }

    // Two smooth ruts, each between the sand that the wheel has thrown up. The marks of a tread would run together from a few steps away.
    public static void WheelTracks(MeshBuilder b, Vector2 from, Vector2 by, Vector2 to)
    {
        const float step = .8f;
        int pieces = (int)((Vector2.Distance(from, by) + Vector2.Distance(by, to)) / step);
        Vector2 last = from;
        for (int i = 1; i <= pieces; i++)
        {
            float along = i / (float)pieces, deep = MathF.Min(1, MathF.Min(i, pieces - i) / 5f);           // the wind has filled both ends
            Vector2 here = Vector2.Lerp(Vector2.Lerp(from, by, along), Vector2.Lerp(by, to, along), along), way = Vector2.Normalize(here - last), aside = new(way.Y, -way.X);
            foreach (int side in LeftAndRight)
            {
                b.Draw(last + aside * side * .78f, here + aside * side * .78f, .34f, Worn(.8f), .05f);
                if (deep == 1) b.Groove(last + aside * side * .7f, here + aside * side * .7f, .05f, .5f);           // the side that lies in the shade
                foreach (float edge in (ReadOnlySpan<float>)[.55f, 1]) b.Draw(last + aside * side * edge, here + aside * side * edge, .1f, Worn(1.3f), .03f);
            }
            last = here;

            float Worn(float tone) => float.Lerp(1, tone, deep);
        }
    }

    /// Whether nobody gets there, and nothing stands there: by a place in the first quarter.
    /// <param name="beside">How near a way may be.</param>
    /// <param name="cover">How near a cover.</param>
    public static bool IsBare(Vector2 at, float beside = 1.5f, float cover = 2.9f)
    {
        if (MathF.Max(MathF.Abs(at.X), MathF.Abs(at.Y)) > 23.6f || at.Length() < 5.4f || Astray(at) < beside) return false;
        for (int quarter = 0; quarter < 4; quarter++, at = new(-at.Y, at.X))
        {
            foreach (var point in ways) if (Vector2.Distance(at, point) < cover) return false;
            foreach (var (x, z, _, wide, _) in houses) if (Vector2.Distance(at, new(x, z)) < wide / 2 + .7f) return false;
        }
        return true;
    }

    /// How pale the sand is there.
    public static float Trodden(Vector2 at) => .9f + .24f * Math.Clamp(1.75f - Astray(at), 0, 1);

    // Metres to the next way.
    static float Astray(Vector2 at)
    {
        float least = float.MaxValue;
        for (int quarter = 0; quarter < 4; quarter++, at = new(-at.Y, at.X))
            for (int i = 0; i < ways.Length; i += 2)
            {
                Vector2 way = ways[i + 1] - ways[i], from = at - ways[i];
                least = MathF.Min(least, Vector2.Distance(from, way * Math.Clamp(Vector2.Dot(from, way) / way.LengthSquared(), 0, 1)));
            }
        return least;
    }

    static void Ring(MeshBuilder b, int ring, string[] names, Random chance)
    {
        float inner = ring * Course, outer = inner + Course - Joint;
        int stones = (int)(inner * MathF.Tau / .82f / 4) * 4 + 4;
        for (int i = 0; i < stones; i++)
        {
            bool worn = ring == Rings && chance.Next(3) == 0;
            if (worn) continue;
            float gap = Joint / inner / MathF.Tau * stones / 2, from = i + gap, to = i + 1 - gap;
            // Counted from the east, so that a quarter of the ring looks at each district.
            var district = District.Named(names[(int)((i + .5f) / stones * 4 + .5f) % 4]);
            var paint = ring == Rings - 2 ? district.Dado : Slate;
            Vector2 a = Around(from, stones), c = Around(to, stones);
            if (ring == Rings)      // the last ones lie on the sand, each with a dark edge
            {
                const float edge = .05f;
                Vector2 left = Around(from - gap * 1.4f, stones), right = Around(to + gap * 1.4f, stones);
                b.Decal(Slate.Tint(.56f), Coat / 2, [left * (inner + .005f), left * (outer + edge), right * (outer + edge), right * (inner + .005f)]);
            }
            b.Decal(paint.Tint((ring == Rings ? .84f : 1) + chance.NextSingle() * .24f), 0, [a * inner, a * outer, c * outer, c * inner]);
        }
    }

    /// Flagstones that the sand takes back: the farther out, the fewer are left.
    static void Path(MeshBuilder b, Random chance)
    {
        const float wide = 1.16f, deep = .94f;
        for (float y = (Rings + 1) * Course + .5f; y < Way; y += deep)
            for (int i = 0; i < 2; i++)
            {
                if (chance.NextSingle() < .24f + y / Way * .46f) continue;
                Vector2 at = new((i - .5f) * wide + chance.Within(.05f), y + (i * .3f) + chance.Within(.04f));
                Flagstone(b, at, new(wide / 2 - .04f, deep / 2 - .04f), chance);
            }
    }

    /// An old road from place to place. The sand has taken most of it back: here and there some slabs lie bare, flush with the ground.
    public static void Road(MeshBuilder b, params ReadOnlySpan<Vector2> places)
    {
        const float slab = .86f;
        var chance = new Random(places.Length + 2);
        for (int i = 1; i < places.Length; i++)
        {
            Vector2 way = places[i] - places[i - 1], along = Vector2.Normalize(way), across = new(along.Y, -along.X);
            int rows = (int)(way.Length() / slab);
            for (int row = 0; row < rows; row++)
                for (int column = -1; column <= 1; column++)
                {
                    float bare = .62f + .5f * MathF.Sin((row + i * 5) * .75f + column);
                    if (chance.NextSingle() > bare) continue;
                    Vector2 middle = places[i - 1] + along * (row + .5f + chance.Within(.04f)) * slab + across * (column * slab + (row % 2 - .5f) * .3f);
                    Slab(b, middle, along * (slab / 2 - .035f), across * (slab / 2 - .035f), Coat * (1 + i % 2 * .5f), bare, chance);      // at bends they overlap
                }
        }
    }

    // One corner lies under the sand.
    static void Slab(MeshBuilder b, Vector2 middle, Vector2 along, Vector2 across, float up, float bare, Random chance)
    {
        Paint stone = Slate.Tint(chance.Between(.9f, 1.1f)), sand = CampCarpets.Drifted;
        Span<Vector2> corners = stackalloc Vector2[4];
        int buried = chance.Next(4), first = b.Vertices.Count;
        for (int corner = 0; corner < 4; corner++)
        {
            float x = corner is 0 or 3 ? -1 : 1, z = corner < 2 ? -1 : 1;
            var at = corners[corner] = middle + (along * x + across * z) * (1 - chance.NextSingle() * .1f);
            b.Paint = stone.Towards(sand, corner == buried ? .7f : (1 - Math.Clamp(bare, 0, 1)) * .2f);
            b.Add(new(at.X, up, at.Y), Vector3.UnitY, at);
        }
        b.Quad(first, first + 1, first + 2, first + 3);
        for (int corner = 0; corner < 4; corner++)
            if (corner != buried && (corner + 1) % 4 != buried) b.Groove(corners[corner], corners[(corner + 1) % 4], tone: .4f);
    }

    /// Darker and greyer than the sand, or in the sun the two would be one.
    public static readonly Paint Slate = Palette.Stone with { Rgb = 0x84705C };

    // Sand that has run over a slab, drawn upright as it is: a low tongue with bays, which ends where it meets the stone.
    static void Blown(MeshBuilder b, Vector2 middle, float reach, float seed) => b.Heap(ground =>
    {
        const int sides = 9;
        ground.Paint = CampCarpets.Drifted.Tint(1.08f);
        int first = ground.Vertices.Count;
        foreach (var (share, up) in (ReadOnlySpan<(float, float)>)[(1.15f, -.012f), (.5f, .052f)])
            for (int i = 0; i < sides; i++)
            {
                float turn = i * MathF.Tau / sides, far = reach * share * (1 + .2f * MathF.Sin(turn * 2 + seed) + .13f * MathF.Sin(turn * 3 + seed * 2));
                var way = Around(i, sides);
                ground.Add(new(middle + way * far, -up), Vector3.Normalize(new(way * .16f, -1)), middle + way * far);
            }
        int tip = ground.Add(new(middle, -.095f), -Vector3.UnitZ, middle);
        for (int i = 0; i < sides; i++)
        {
            int next = (i + 1) % sides;
            ground.Quad(first + i, first + next, first + sides + next, first + sides + i);
            ground.Triangle(tip, first + sides + i, first + sides + next);
        }
    });

    /// Worn at its edges, with a corner or two broken off. It has tilted: one side stands out of the sand, which runs over the other.
    public static void Flagstone(MeshBuilder b, Vector2 at, Vector2 half, Random chance)
    {
        const float thick = .05f, edge = .03f, round = .5f;
        Span<Vector2> corners = stackalloc Vector2[8];
        int count = 0;
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(-1, -1), (1, -1), (1, 1), (-1, 1)])
        {
            Vector2 corner = new(x * (half.X + chance.Within(.04f)), y * (half.Y + chance.Within(.04f)));
            if (chance.Next(5) > 1)
            {
                corners[count++] = corner;
                continue;
            }
            Vector2 along = new(-x * chance.Between(.14f, .42f), 0), across = new(0, -y * chance.Between(.14f, .34f));
            (corners[count], corners[count + 1]) = x == y ? (corner + across, corner + along) : (corner + along, corner + across);
            count += 2;
        }
        Paint stone = Slate.Tint(chance.Between(.94f, 1.16f)), foot = stone.Tint(.46f);
        float buried = chance.Between(.35f, .65f);
        var (sin, cos) = MathF.SinCos(chance.Between(0, MathF.Tau));
        Vector2 down = new Vector2(cos, sin) * (.8f / half.Length());
        Span<Vector2> slopes = stackalloc Vector2[count];          // which way each edge slopes down
        for (int i = 0; i < count; i++)
        {
            Vector2 along = Vector2.Normalize(corners[(i + 1) % count] - corners[i]);
            slopes[i] = new(along.Y, -along.X);
        }
        if (!b.Coarse) Blown(b, at + new Vector2(cos, sin) * half * .74f, half.Length() * .62f, chance.Between(0, 6));
        int top = b.Vertices.Count;
        for (int i = 0; i < count; i++)
        {
            float under = Math.Clamp(buried + Vector2.Dot(corners[i], down), 0, 1);
            b.Paint = stone.Tint(.9f).Towards(CampCarpets.Drifted, under * under);
            Vector2 outward = (slopes[i] + slopes[(i + count - 1) % count]) * (round * (1 - under));
            b.Add(new(at + corners[i], -thick * (1 - under)), Vector3.Normalize(new(outward, -1)), at + corners[i]);
        }
        b.Paint = stone.Tint(1.05f);         // worn pale in its middle, so that it shows from all sides
        int heart = b.Add(new(at, -thick * (1 - buried)), -Vector3.UnitZ, at);
        for (int i = 0; i < count; i++) b.Triangle(heart, top + i, top + (i + 1) % count);
        if (chance.Next(3) == 0)
            using (b.Place(0, 0, 0, 0, -90))        // the stone is drawn upright
            {
                var middle = at + new Vector2(chance.Within(.12f), chance.Within(.12f));
                b.Groove(at + (corners[0] + corners[1]) / 2, middle, tone: .5f);
                b.Groove(middle, at + (corners[count / 2] + corners[count / 2 + 1]) / 2, tone: .5f);
            }
        for (int i = 0; i < count; i++)
        {
            Vector2 p = corners[i], q = corners[(i + 1) % count], outward = slopes[i];
            Vector3 normal = Vector3.Normalize(new Vector3(outward * .25f, -1)), high = b.Vertices[top + i].Position, after = b.Vertices[top + (i + 1) % count].Position;
            if (MathF.Max(high.Y, after.Y) < Coat * 1.5f) continue;
            b.Paint = stone.Tint(.8f);
            int first = b.Add(new(at + p, -Rise(i)), normal, p), second = b.Add(new(at + q, -Rise((i + 1) % count)), normal, q);
            b.Paint = foot;
            b.Quad(first, second, b.Add(new(at + q + Meet(outward, slopes[(i + 1) % count]), Coat), normal, q),
                b.Add(new(at + p + Meet(slopes[(i + count - 1) % count], outward), Coat), normal, p));
        }

        // Where the feet of two edges meet, from their corner.
        static Vector2 Meet(Vector2 one, Vector2 other) => (one + other) * (edge / (1 + Vector2.Dot(one, other)));

        // Above the sand, as it was laid.
        float Rise(int corner) => b.Vertices[top + corner].Position.Y - Coat;
    }
}
