using System;

namespace Art;

/// The old quarter: its drum tower and market, and the lanes and courts of four trades around them. Fronts look to -z.
static class OldTownKit
{
    public static readonly Paint
        Plaster = new(0xD9D0BE, .06f, Grain.Plaster, .35f),
        Brick = new(0x8C9092, .1f, Grain.Plaster, .7f),
        Granite = new(0xB0AA9C, .12f, Grain.Plaster, .7f),
        Timber = new(0x705440, .15f, Grain.Wood, .8f),
        Lacquer = new(0x86402F, .35f, Grain.Wood, .4f),
        Slate = new(0x56626E, .35f, Grain.Plaster, .5f),
        Jade = new(0x3F7C6C, .45f, Grain.Plaster, .4f),
        Gold = new(0xD8A848, .6f),
        Indigo = new(0x4C6884, .05f, Grain.Cloth, .6f),
        Bamboo = new(0xC8A870, .1f, Grain.Wood, .6f),
        Boards = new(0xB89C78, .1f, Grain.Wood, .6f),
        Paper = new(0xE89C50, 0, Glow: .3f),
        Silk = new(0xE0401C, 0, Glow: .4f);

    public static void Register()
    {
        Shapes.Add("OldTown/Tower", (b, o) => OldTownLandmarks.Tower(b));
        Shapes.Add("OldTown/Skyline", (b, o) => OldTownLandmarks.Skyline(b));
        Shapes.Add("OldTown/Archway", (b, o) => OldTownGates.Archway(b, o.SizeOr(4.4f, 0, 0).X));
        Shapes.Add("OldTown/Lanterns", (b, o) => OldTownMarket.Lanterns(b, o.SizeOr(20, 0, 0).X));
        Shapes.Add("OldTown/Counter", (b, o) => OldTownMarket.Counter(b));
        Shapes.Add("OldTown/Cart", (b, o) => OldTownMarket.Cart(b));
        Shapes.Add("OldTown/Planter", (b, o) => OldTownMarket.Planter(b));
        Shapes.Add("Ground/OldTown", (b, o) => OldTownHouses.Paving(b));

        // The mark of these names their trade.
        Add("Gate", (b, trade, o) => OldTownGates.OfHonour(b, trade));
        Add("TownGate", (b, trade, o) => OldTownGates.OfTheTown(b, trade));
        Add("MoonGate", (b, trade, o) => OldTownGates.Moon(b, trade));
        Add("Wall", (b, trade, o) => OldTownGates.Wall(b, trade, o.SizeOr(4, 0, 0).X));
        Add("Pavilion", (b, trade, o) => OldTownLandmarks.Pavilion(b, trade));
        Add("Tree", (b, trade, o) => OldTownLandmarks.Tree(b, trade.Leaves, trade.Seed + o.Seed));
        Add("House", (b, trade, o) => OldTownHouses.Detached(b, trade, o.SizeOr(9, 6, 4), trade.Seed + o.Seed));
        Add("Houses", (b, trade, o) => OldTownHouses.Row(b, trade, o.SizeOr(21, 0, 0).X, trade.Seed + o.Seed));
        Add("Stall", (b, trade, o) => OldTownMarket.Stall(b, o.SizeOr(2.4f, 2.4f, 1.2f), trade.Cloth));
        Add("Shrine", (b, trade, o) => OldTownMarket.Shrine(b, trade));
        Add("Screen", (b, trade, o) => OldTownMarket.Screen(b, trade));
        Add("Goods", (b, trade, o) => trade.Goods(b));
        Add("Stock", (b, trade, o) => trade.Stock(b));
        Add("Bunting", (b, trade, o) => OldTownMarket.Bunting(b, trade, o.SizeOr(10, 0, 0).X));
    }

    static void Add(string name, Action<MeshBuilder, Trade, ShapeOptions> build) =>
        Shapes.Add("OldTown/" + name, (b, o) => build(b, Trade.Named(o.Mark), o));

    extension(MeshBuilder b)
    {
        /// A lit lantern that hangs from the given place.
        public void Lantern(float x, float y, float z, float radius = .24f)
        {
            float r = radius, end = radius * .4f;
            b.Paint = Silk;
            using (b.Place(x, y - r * 1.7f, z))
                if (b.Coarse) b.Loft([new(0, end, end), new(r * .85f, r * 1.2f, r * 1.2f), new(r * 1.7f, end, end)], 10, 0, false, false);
                else b.Loft([new(0, end, end), new(r * .45f, r, r), new(r * 1.25f, r, r), new(r * 1.7f, end, end)], 7, 0, closeEnd: false);
        }

        /// A shut double door with a frame; z is the wall.
        public void Door(Paint leaves, float x, float z, float w, float h)
        {
            b.Patch(Granite.Tint(.85f), x, 0, z - .06f, w + .5f, h + .3f);
            b.Patch(Timber.Tint(.4f), x, 0, z - .075f, w, h);
            foreach (int side in DockKit.LeftAndRight)
            {
                b.Patch(leaves, x + side * w / 4, .04f, z - .09f, w / 2 - .05f, h - .08f);
                using (b.Place(x + side * .16f, h * .45f, z - .11f, 0, 0, 45)) b.Patch(Gold, 0, -.07f, 0, .14f, .14f);
            }
        }

        /// A dark board with a gilded rim and lit letters, by its middle.
        public void Plaque(string text, float y, float z, float w, float h)
        {
            b.Patch(Gold, 0, y - h / 2, z - .02f, w, h);
            b.Patch(Timber.Tint(.45f), 0, y - h / 2 + .06f, z - .04f, w - .12f, h - .12f);
            b.Words(Paper, text, 0, y, z - .07f, h * .42f);
        }

        /// A window behind wooden bars; y is its lower edge.
        public void Lattice(Paint pane, float x, float y, float z, float w, float h)
        {
            b.Patch(Timber.Tint(.8f), x, y - .08f, z - .02f, w + .16f, h + .16f);
            b.Patch(pane, x, y, z - .04f, w, h);
            int bars = (int)(w / .5f) + 1;
            for (int i = 1; i < bars; i++) b.Patch(Timber, x - w / 2 + w * i / bars, y, z - .06f, .06f, h);
            b.Patch(Timber, x, y + h * .72f, z - .06f, w, .05f);
        }
    }
}
