namespace Art;

/// The old quarter: its drum tower, the houses around the square, and the market on it. Fronts look to -z.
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
        Paper = new(0xF0AC60, 0, Glow: .4f),
        Silk = new(0xE85428, 0, Glow: .5f);

    public static void Register()
    {
        Shapes.Add("OldTown/Tower", (b, o) => OldTownLandmarks.Tower(b));
        Shapes.Add("OldTown/Pier", (b, o) => OldTownLandmarks.Pier(b));
        Shapes.Add("OldTown/Gate", (b, o) => OldTownLandmarks.Gate(b, o.PaintOr(Jade)));
        Shapes.Add("OldTown/MoonGate", (b, o) => OldTownLandmarks.MoonGate(b));
        Shapes.Add("OldTown/Tree", (b, o) => OldTownLandmarks.Tree(b, o.PaintOr(Palette.Olive), o.Seed));
        Shapes.Add("OldTown/Skyline", (b, o) => OldTownLandmarks.Skyline(b));
        Shapes.Add("OldTown/Houses", (b, o) => OldTownHouses.Row(b, o.SizeOr(21, 0, 0).X, o.PaintOr(Plaster), o.Seed));
        Shapes.Add("OldTown/Lanterns", (b, o) => OldTownMarket.Lanterns(b, o.SizeOr(20, 0, 0).X));
        Shapes.Add("OldTown/Stall", (b, o) => OldTownMarket.Stall(b, o.SizeOr(2.4f, 2.4f, 1.2f), o.PaintOr(Indigo)));
        Shapes.Add("OldTown/Shrine", (b, o) => OldTownMarket.Shrine(b));
        Shapes.Add("OldTown/Screen", (b, o) => OldTownMarket.Screen(b, o.SizeOr(3.6f, 0, 0).X));
        Shapes.Add("OldTown/Chests", (b, o) => OldTownMarket.Chests(b));
        Shapes.Add("OldTown/Counter", (b, o) => OldTownMarket.Counter(b));
        Shapes.Add("OldTown/Jars", (b, o) => OldTownMarket.Jars(b));
        Shapes.Add("OldTown/Planter", (b, o) => OldTownMarket.Planter(b));
        Shapes.Add("Ground/OldTown", (b, o) => OldTownHouses.Paving(b));
    }

    extension(MeshBuilder b)
    {
        /// A lit lantern that hangs from the given place.
        public void Lantern(float x, float y, float z, float radius = .24f)
        {
            float r = radius, end = radius * .45f;
            b.Paint = Silk;
            using (b.Place(x, y - r * 1.7f, z))
                b.Loft([new(0, end, end), new(r * .45f, r, r), new(r * 1.25f, r, r), new(r * 1.7f, end, end)], 7, 0, closeEnd: false);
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
