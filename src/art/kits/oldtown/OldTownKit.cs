using System;
using System.Collections.Generic;
using System.Numerics;

namespace Art;

/// The old quarter: its drum tower and market, and the lanes and courts of four trades around them. Fronts look to -z.
static class OldTownKit
{
    public static readonly Paint
        Plaster = new(0xD9D0BE, .06f, Grain.Plaster, .13f),
        Brick = new(0x8C9092, .1f, Grain.Stone, .2f),
        GreyBrick = new(0x848A90, .1f, Grain.Brick, .8f),
        BareBrick = new(0xB07860, .05f, Grain.Brick, .9f),
        Tile = new(0xB07860, .05f, Grain.Stone, .5f),
        Granite = new(0xB4AC9C, .12f, Grain.Stone, .2f),
        Timber = new(0x6C5C50, .15f, Grain.Wood, .8f),
        Lacquer = new(0x84403A, .35f, Grain.Wood, .4f),
        Slate = new(0x505C68, .3f, Grain.Plaster, .2f),
        Jade = new(0x3F7C6C, .45f, Grain.Plaster, .4f),
        Gold = new(0xD8A848, .6f),
        Indigo = new(0x4C6884, .05f, Grain.Cloth, .6f),
        Bamboo = new(0xC8A870, .1f, Grain.Wood, .6f),
        Boards = new(0xAC9880, .1f, Grain.Wood, .6f),
        Paper = new(0xE8A060, 0, Glow: .22f),
        Mirrored = new(0x7C90B4, .5f),
        Silk = new(0xE04C28, 0, Glow: .16f),
        SilkLit = new(0xFFA850, 0, Glow: .32f),
        SilkEnd = new(0x9C2C20, 0, Glow: .04f);

    public static void Register()
    {
        Shapes.Add("OldTown/Tower", (b, o) => OldTownTower.Tower(b));
        Shapes.Add("OldTown/Skyline", (b, o) => OldTownLandmarks.Skyline(b));
        Shapes.Add("OldTown/Archway", (b, o) => OldTownGates.Archway(b, o.SizeOr(4.4f, 0, 0).X), hangs: true);
        Shapes.Add("OldTown/Lanterns", (b, o) => OldTownMarket.Lanterns(b, o.SizeOr(20, 0, 0).X));
        Shapes.Add("Ground/OldTown", (b, o) => OldTownHouses.Paving(b));

        // The mark of these names their trade.
        Add("Gate", (b, trade, o) => OldTownGates.OfHonour(b, trade));
        Add("TownGate", (b, trade, o) => OldTownGates.OfTheTown(b, trade));
        Add("MoonGate", (b, trade, o) => OldTownGates.Moon(b, trade));
        Add("Wall", (b, trade, o) => OldTownGates.Wall(b, trade, o.SizeOr(4, 0, 0).X));
        Add("Pavilion", (b, trade, o) => OldTownLandmarks.Pavilion(b, trade));
        Add("TreeBed", (b, trade, _) => OldTownGarden.TreeBed(b, trade));
        Add("Tree", (b, trade, o) => OldTownGarden.Tree(b, trade, trade.Seed + o.Seed));
        Add("House", (b, trade, o) => OldTownHouses.Detached(b, trade, o.SizeOr(9, 6, 4), trade.Seed + o.Seed));
        Add("Houses", (b, trade, o) => OldTownHouses.Row(b, trade, o.SizeOr(21, 0, 0).X, trade.Seed + o.Seed));
        Add("Stall", (b, trade, o) => OldTownMarket.Stall(b, o.SizeOr(2.4f, 2.4f, 1.2f), trade));
        Add("Landmark", (b, trade, o) => trade.Landmark(b));
        Add("Counter", (b, trade, o) => OldTownMarket.Counter(b, trade));
        Add("Cart", (b, trade, o) => OldTownMarket.Cart(b, trade));
        Add("Planter", (b, trade, o) => OldTownGarden.Planter(b, trade));
        Add("Pile", (b, trade, o) => trade.Pile(b));
        Add("Goods", (b, trade, o) => trade.Goods(b));
        Add("Stock", (b, trade, o) => trade.Stock(b));
        Add("Bunting", (b, trade, o) => OldTownMarket.Bunting(b, trade, o.SizeOr(10, 0, 0).X));
    }

    static void Add(string name, Action<MeshBuilder, Trade, ShapeOptions> build) =>
        Shapes.Add("OldTown/" + name, (b, o) => build(b, Trade.Named(o.Mark), o));

    // Four boards that stand out from the wall by a hand's breadth.
    public static void Casing(MeshBuilder b, float x, float y, float z, float w, float h)
    {
        const float board = .08f, deep = .12f;
        foreach (int turn in AllRound)
        {
            var (wide, half) = turn % 180 == 0 ? (w, h / 2) : (h, w / 2);
            using var side = b.Place(x, y + h / 2, z, 0, 0, turn);
            b.Patch(Timber, 0, -half - board, -deep, wide + 2 * board, board);                  // front
            b.Pool(Timber.Tint(.7f), 0, -half, -deep / 2, wide, deep);                          // reveal
            using (b.Place(0, -half - board, -deep / 2, 0, -90)) b.Patch(Timber.Tint(.85f), 0, -deep / 2, 0, wide + 2 * board, deep);
        }
    }

    // By day some have their paper screen half shut or their blind half down. The others mirror the sky.
    static void Unlit(MeshBuilder b, float x, float y, float z, float w, float h)
    {
        using var _ = b.Place(x, y, z);
        switch ((int)MathF.Abs(b.At.M41 * 1.3f + b.At.M42 * 2 + b.At.M43 * 1.9f) % 4)
        {
            case 0:
                b.Patch(Plaster.Tint(.86f), -w * .25f, 0, 0, w * .5f, h);
                break;
            case 1:
                b.Patch(Bamboo.Tint(1.1f), 0, h * .56f, 0, w, h * .44f);
                for (int cane = 0; cane < 2; cane++) b.Patch(Bamboo.Tint(cane == 0 ? .5f : .8f), 0, h * (.56f + cane * .14f), -.006f, w, cane == 0 ? .045f : .02f);
                break;
            default:
                b.Decal(Mirrored.Tint(1.25f), 0, [new(-w * .3f, 0), new(-w * .12f, 0), new(w * .22f, h), new(w * .04f, h)]);
                break;
        }
    }

    // What one makes out behind a lit window: curtains, a branch in a vase, or somebody's cat.
    static void Behind(MeshBuilder b, Paint pane, float x, float y, float z, float w, float h)
    {
        Paint shade = pane.Tint(.5f) with { Glow = .06f };
        using var _ = b.Place(x, y, z);
        switch ((int)MathF.Abs(b.At.M41 * 1.7f + b.At.M42 * 3 + b.At.M43 * 2.3f) % 9)
        {
            case 0 or 3 or 6:
                foreach (int side in LeftAndRight)
                    b.Decal(pane.Tint(.74f), 0, [new(side * w * .5f, 0), new(side * w * .5f, h), new(side * w * .16f, h),
                        new(side * w * .34f, h * .4f),
                        new(side * w * .3f, 0)]);
                break;
            case 1:
                b.Decal(shade, 0, [new(0, 0), new(.09f, 0), new(.13f, .18f), new(.05f, .34f), new(-.05f, .34f), new(-.13f, .18f),
                    new(-.09f, 0)]);
                foreach (var bloom in (ReadOnlySpan<Vector2>)[new(-.16f, .58f), new(.02f, .78f), new(.17f, .62f)])
                {
                    b.Decal(shade, 0, [new(-.015f, .32f), bloom - new Vector2(.012f, 0), bloom + new Vector2(.012f, 0), new(.015f, .32f)]);
                    b.Spot(shade, bloom.X, bloom.Y, -.004f, .075f, 7);
                }
                break;
            case 2:
                b.Decal(shade, 0, [new(.02f, 0), new(.2f, 0), new(.2f, .16f), new(.1f, .34f), new(.12f, .52f), new(.05f, .46f),
                    new(-.03f, .46f),
                    new(-.1f, .52f), new(-.09f, .32f), new(-.12f, 0)]);
                break;
        }
    }

    // A wheel leaves no edge round a belly: beside its widest place the outline bows out.
    static ReadOnlySpan<(float Y, float Radius)> Bellied(ReadOnlySpan<(float Y, float Radius)> profile)
    {
        var round = new List<(float, float)>();
        for (int i = 0; i < profile.Length; i++)
        {
            if (i > 0 && profile[i].Y - profile[i - 1].Y > .05f && (IsBelly(profile, i) || IsBelly(profile, i - 1)))
            {
                var (below, above) = (profile[i - 1], profile[i]);
                round.Add(((below.Y + above.Y) / 2, (below.Radius + above.Radius) / 2 + MathF.Abs(below.Radius - above.Radius) * .26f));
            }
            round.Add(profile[i]);
        }
        return round.ToArray();

        static bool IsBelly(ReadOnlySpan<(float Y, float Radius)> profile, int i) =>
            i > 0 && i < profile.Length - 1 && profile[i].Radius > profile[i - 1].Radius && profile[i].Radius > profile[i + 1].Radius;
    }

    extension(MeshBuilder b)
    {
        /// For what is seen from more than 10 m: only what is a hand's breadth or more across.
        public bool Distant => b.MinSize > .05f;

        /// The front of a small thing that was made on a wheel, by its radius at some heights. From afar it is a flat card with its outline.
        public void Turned(Paint paint, params ReadOnlySpan<(float Y, float Radius)> profile)
        {
            float widest = 0;
            foreach (var (_, radius) in profile) widest = MathF.Max(widest, radius);
            if (b.Distant)
            {
                b.Patch(paint, 0, profile[0].Y, -widest, widest * 1.7f, profile[^1].Y - profile[0].Y);
                return;
            }
            b.Paint = paint;
            if (b.Coarse)
            {
                // Light runs over it as over something round.
                int first = b.Vertices.Count;
                foreach (var (y, radius) in profile)
                    foreach (int side in LeftAndRight) b.Add(new(side * radius, y, -widest), new(side * .8f, .1f, -.6f), default);
                for (int i = first; i < b.Vertices.Count - 2; i += 2) b.Quad(i, i + 1, i + 3, i + 2);
                return;
            }
            const int corners = 8;
            profile = Bellied(profile);
            int row = b.Vertices.Count;
            for (int i = 0; i < profile.Length; i++)
            {
                var (below, above) = (profile[Math.Max(0, i - 1)], profile[Math.Min(profile.Length - 1, i + 1)]);
                float slope = (below.Radius - above.Radius) / MathF.Max(.01f, above.Y - below.Y);
                for (int k = 0; k < corners; k++) Corner(k, profile[i], slope);
            }
            for (int i = 1; i < profile.Length; i++, row += corners)
                for (int k = 1; k < corners; k++) b.Quad(row + k - 1, row + k, row + corners + k, row + corners + k - 1);
            if (profile[^1].Radius < .04f) return;
            row += corners;
            const int round = (corners - 1) * 2;
            for (int k = 0; k < round; k++) Corner(k, profile[^1], 100);                    // what one sees of it from above is whole
            for (int k = 1; k < round - 1; k++) b.Triangle(row, row + k, row + k + 1);

            void Corner(int number, (float Y, float Radius) at, float slope)
            {
                var (sin, cos) = MathF.SinCos((number - (corners - 1) / 2f) * MathF.PI / (corners - 1));
                b.Add(new(sin * at.Radius, at.Y, -cos * at.Radius), new(sin, slope, -cos), new(number * .1f, at.Y));
            }
        }

        /// A full shelf of a trade's wares, put down as people do.
        public void Shelve(Trade trade, float width, int first, float pitch = .3f, bool open = false)
        {
            if (b.Distant) pitch = .5f;
            int count = (int)(width / pitch);
            float size = MathF.Min(pitch / .3f, 1.25f);
            for (int i = 0; i < count; i++)
                using (b.Place(((i + .5f) / count - .5f) * width, 0, i * 5 % 3 * .03f, 0, 0, 0, size * (.92f + i * 3 % 4 * .06f)))
                    if (open) trade.Offer(b, first + i);
                    else trade.Ware(b, first + i);
        }

        /// The same at the back of a room, where nobody gets to see its sides.
        public void ShelveBehind(Trade trade, float width, int first, float pitch)
        {
            if (b.Coarse)
            {
                b.Shelve(trade, width, first, .46f);
                return;
            }
            var cards = Shapes.Limits("", Detail.Far);
            cards.At = b.At;
            cards.Shelve(trade, width, first, pitch);
            int start = b.Vertices.Count;
            b.Vertices.AddRange(cards.Vertices);
            foreach (int index in cards.Indices) b.Indices.Add(start + index);
        }

        /// The foot of a wall that faces -z: grey bricks under a course of stone.
        public void Foot(float z, float width)
        {
            const float high = .7f, course = .1f;
            b.Patch(GreyBrick, 0, 0, z, width, high - course);
            b.Patch(Granite.Tint(1.08f), 0, high - course, z - .006f, width, course);
        }

        /// A box of flowers below a window, by the middle of its upper edge. It is as narrow as a hand: the player's camera comes by, and a leaf before its
        /// lens would hang over half of the picture.
        public void WindowBox(Trade trade, float x, float y, float z, float width)
        {
            const float deep = .09f, high = .18f;
            if (b.Distant) return;
            b.Slab(trade.Cloth with { Grain = Grain.Wood }, x, y - high, z - deep / 2, width, high, deep);
            int sprays = (int)(width * (b.Coarse ? 6 : 16));
            var chance = new Random((int)(x * 10));
            var green = new Paint(0x6C9450, .1f);
            b.Patch(green.Tint(.5f) with { Grain = Grain.Leaves, Rough = .9f }, x, y, z - .04f, width * .98f, .1f);      // what is dark between them
            for (int i = 0; i < sprays; i++)
            {
                int row = i % 3;                                               // the first hangs over the edge, the last stands behind
                float lean = chance.Within(2.2f), at = x + ((i + .5f) / sprays - .5f) * width * .96f + chance.Within(.05f),
                    size = chance.Between(.14f, .21f) * (b.Coarse ? 2 : 1);
                bool hangs = row == 0;
                Vector3 middle = new(at, y + row * .065f - .01f + chance.Within(.05f), z - (hangs ? deep + .01f : .094f - row * .02f));
                Vector3 face = new(lean * .3f, .25f, -1), along = Vector3.Normalize(new(lean, hangs ? -.9f : .9f, -.04f));
                var leaf = green.Tint((.84f + row * .13f) + chance.Within(.08f));
                if (b.Coarse) b.Spray(leaf, middle, face, along, size);
                else b.Leaflet(leaf, middle, face, along, size);
                if (row != 1 || b.Coarse) continue;
                b.Paint = trade.Petals;
                b.Blossom(middle + new Vector3(lean * .06f, .04f, -.022f), Vector3.Normalize(new(lean * .4f, .5f, -1)), .036f);
            }
        }

        /// A lit lantern that hangs from the given place.
        /// <param name="aloft">So high up that nobody gets near it.</param>
        public void Lantern(float x, float y, float z, float radius = .24f, bool aloft = false)
        {
            bool coarse = b.Coarse || aloft;
            float r = radius;
            if (r * 2 < b.MinSize) return;
            // The flame shows through the silk halfway up.
            ReadOnlySpan<(float Y, float Radius, Paint Paint)> near = [(0, .34f, SilkEnd), (.42f, .86f, Silk), (.95f, 1, SilkLit),
                (1.48f, .86f, Silk), (1.9f, .34f, SilkEnd)],
                far = [(0, .36f, SilkEnd), (.62f, 1, SilkLit), (1.28f, 1, SilkLit), (1.9f, .36f, SilkEnd)],
                distant = [(.05f, .46f, SilkEnd), (.95f, 1.1f, SilkLit), (1.85f, .46f, SilkEnd)];
            var rings = b.Distant ? distant : coarse ? far : near;
            int sides = b.Distant ? 5 : coarse ? 6 : radius < .15f ? 6 : 10;
            using (b.Place(x, y - r * 1.9f, z))
                for (int ring = 0; ring < rings.Length; ring++)
                    for (int side = 0; side <= sides; side++)
                    {
                        var (up, wide, paint) = rings[ring];
                        var (sin, cos) = MathF.SinCos(side * MathF.Tau / sides);
                        b.Paint = side % 2 == 0 || coarse ? paint : paint.Tint(.8f);                      // ribs
                        int corner = b.Add(new Vector3(cos * wide, up, sin * wide) * r, new(cos, up - .95f, sin), default);
                        if (ring > 0 && side > 0) b.Quad(corner - sides - 2, corner - sides - 1, corner, corner - 1);
                    }
            b.Paint = Gold;
            if (!coarse) b.Bar(new(x, y + .1f, z), new(x, y - r * 2.7f, z), .01f, r * .16f, 3);    // cord and tassel
        }

        /// A shut double door with a frame; z is the wall.
        public void Door(Paint leaves, float x, float z, float w, float h, bool hasRings = true)
        {
            leaves = leaves with { Grain = Grain.Wood };
            Paint stone = (Granite with { Rgb = 0xB89C78 }).Tint(.95f);
            if (b.Distant)
            {
                b.Patch(stone, x, 0, z - .06f, w + .5f, h + .3f);
                b.Patch(leaves, x, .04f, z - .09f, w, h - .04f);
                return;
            }
            // Its frame and a small roof board stand out from the wall, the leaves lie deep between them, and a worn step lies before it.
            const float deep = .2f;
            b.Patch(Timber.Tint(.3f), x, 0, z - .066f, w, h);
            foreach (int side in LeftAndRight)
            {
                b.Slab(stone, x + side * (w / 2 + .12f), 0, z - deep / 2, .24f, h, deep);
                if (!b.Coarse) b.Slab(stone.Tint(.82f), x + side * (w / 2 + .12f), 0, z - deep / 2 - .02f, .3f, .3f, deep + .04f);
                b.Patch(leaves, x + side * w / 4, .04f, z - .08f, w / 2 - .035f, h - .06f);
            }
            b.Slab(stone.Tint(1.08f), x, h, z - deep / 2 - .02f, w + .66f, .24f, deep + .06f);
            b.Slab(Granite.Tint(.94f), x, 0, z - .2f, w + .36f, .09f, .4f);
            if (b.Coarse) return;
            foreach (int side in LeftAndRight)
            {
                for (int i = 0; i < 2; i++)                                                                         // sunk panels
                {
                    b.Patch(leaves.Tint(.6f), x + side * w / 4, h * (.12f + i * .5f), z - .092f, w * .34f, h * .34f);
                    b.Patch(leaves.Tint(1.16f), x + side * w / 4, h * (.12f + i * .5f) + .03f, z - .104f, w * .34f - .06f, h * .34f - .07f);
                }
                if (!hasRings) continue;
                using (b.Place(x + side * .11f, h * .5f, z - .116f)) b.Spot(Gold, 0, 0, 0, .075f, 8);
                b.Hoop(Gold.Tint(.85f), x + side * .11f, h * .5f - .085f, z - .116f, .055f, .022f, .03f, 8);        // ring to knock with
            }
        }

        /// A dark board with a gilded rim and lit letters, by its middle.
        public void Plaque(string text, float y, float z, float w, float h)
        {
            b.Patch(Gold, 0, y - h / 2, z - .02f, w, h);
            b.Patch(Timber.Tint(.45f), 0, y - h / 2 + .06f, z - .04f, w - .12f, h - .12f);
            b.Words(Paper, text, 0, y, z - .07f, h * .42f);
        }

        /// A paper window behind wooden bars, set into a casing; y is its lower edge. The lamp behind it lights its foot.
        public void Lattice(Paint pane, float x, float y, float z, float w, float h, bool aloft = false)
        {
            bool coarse = b.Coarse || aloft;
            if (coarse) b.Patch(Timber.Tint(.8f), x, y - .08f, z - .02f, w + .16f, h + .16f);
            else Casing(b, x, y, z, w, h);
            Vector3 foot = new(x - w / 2, y, z - .04f), top = foot with { Y = y + h }, across = new(w, 0, 0);
            Paint high = pane.Glow > 0 ? pane.Tint(.62f) : Mirrored;
            b.Blend(-Vector3.UnitZ, (foot, pane), (foot + across, pane), (top + across, high), (top, high));
            if (pane.Glow == 0 && !aloft && !b.Distant) Unlit(b, x, y, z - .05f, w, h);
            if (pane.Glow > 0 && w < 2 && !aloft && !b.Distant) Behind(b, pane, x, y, z - .05f, w, h);
            int bars = (int)(w / (coarse ? .8f : .4f)) + 1;
            for (int i = 1; i < bars; i++) b.Patch(Timber, x - w / 2 + w * i / bars, y, z - .06f, .05f, h);
            if (coarse) return;
            foreach (float up in (ReadOnlySpan<float>)[.26f, .74f]) b.Patch(Timber, x, y + h * up, z - .065f, w, .05f);
        }
    }
}
