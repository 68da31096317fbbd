using System;
using System.Numerics;
using static Art.Footing;

namespace Art;

/// The foundry: cold steel and a colour for each bay, between red bricks in the west and green ones in the east; above them yellow cranes and
/// the blue dusk. Only molten iron and open fire are orange.
static class FoundryKit
{
    public static readonly Paint
        Blinding = new(0xFFE8B4, 0, Glow: 1),       // the heart of what is white-hot
        WhiteHot = new(0xFFC458, 0, Glow: 1),
        Molten = new(0xE46214, 0, Glow: .8f),
        RedHot = new(0xB8480E, 0, Glow: .5f),
        Cooling = new(0x782E0E, 0, Glow: .35f),
        Charred = new(0x1C1A20, 0, Glow: .02f),     // steel beside what glows
        Iron = Palette.Steel with { Rgb = 0x7C8084 },
        Soot = Palette.Steel with { Rgb = 0x4A4C50 },
        Shell = Iron with { Rgb = 0x465264, Rough = .8f },
        Enamel = Palette.Teal with { Rgb = 0x50707C },
        Plate = Iron with { Grain = Grain.Plates, Rough = .8f },
        Cast = Plate with { Rgb = 0x4A5668 },
        DarkIron = Plate with { Rgb = 0x2C394C, Gloss = .32f },            // blue, so that it stays iron in the light of a fire
        RawIron = new(0x5C686E, .4f, Grain.Concrete, 1),     // as it comes out of the sand
        Firebrick = Palette.Concrete with { Rgb = 0xA8A89C, Rough = .55f },
        Rust = Palette.Steel with { Rgb = 0x7A5A44, Gloss = .1f },
        Masonry = Firebrick with { Grain = Grain.Brick, Rough = .8f },
        Hearthstone = Masonry with { Rgb = 0x6C6058 },      // smoked for years
        Lifting = Palette.Steel with { Rgb = 0xD09A2C, Rough = .6f },      // cranes, and what hangs on their hooks
        MouldSand = Palette.Sand with { Rgb = 0x746050 },
        Bronze = new(0xC09448, .7f, Grain.Scratches, .4f),
        BellMetal = new(0x3C5C50, .26f, Grain.Scratches, .5f);       // green from the weather it hung in

    // Red, ochre and slate in the west, sea green, moss and blue in the east: by them one knows where one is, and none is so strong that it
    // draws the eye from the fires.
    static readonly Paint[] bays = [Enamel with { Rgb = 0x7C403A }, Enamel with { Rgb = 0x806A44 }, Enamel with { Rgb = 0x46546A },
        Enamel with { Rgb = 0x34686C }, Enamel with { Rgb = 0x50684C }, Enamel with { Rgb = 0x385474 }];

    /// The colour of a bay from 1 to 6, in which its posts, its board and its boxes are painted.
    public static Paint OfBay(int number) => bays[number - 1];

    public static void Register()
    {
        Shapes.Add("Foundry/Hall", Standing((b, o) => FoundryHall.Bays(b)));
        Shapes.Add("Foundry/Gable", (b, o) => FoundryHall.Gable(b, o.Mark));
        Shapes.Add("Foundry/Yard", (b, o) => FoundryHall.Yard(b));
        Shapes.Add("Foundry/BlastFurnace", (b, o) => FoundryGiants.BlastFurnace(b));
        Shapes.Add("Foundry/Catwalk", (b, o) => FoundryGiants.Catwalk(b));
        Shapes.Add("Foundry/Stove", Standing((b, o) => FoundryGiants.Stove(b, o.Mark)));
        Shapes.Add("Foundry/Converter", (b, o) => FoundryGiants.Converter(b));
        Shapes.Add("Foundry/Hood", (b, o) => FoundryGiants.Hood(b));
        Shapes.Add("Foundry/Pour", (b, o) => FoundryGiants.Pour(b));
        Shapes.Add("Foundry/Crane", (b, o) => FoundryGiants.Crane(b));
        Shapes.Add("Foundry/GreatMould", Standing((b, o) => FoundryGiants.GreatMould(b)));
        Shapes.Add("Foundry/Heap", Standing((b, o) => FoundryGiants.Heap(b, o.PaintOr(MouldSand), o.Seed)));
        Shapes.Add("Foundry/Runner", (b, o) => FoundryHeat.Runner(b, o.SizeOr(0, 0, 10).Z, o.Seed));
        Shapes.Add("Foundry/Grate", (b, o) => FoundryHeat.Grate(b, o.SizeOr(0, 0, 3.6f).Z));
        Shapes.Add("Foundry/Furnace", Standing((b, o) => FoundryHeat.Furnace(b, o.SizeOr(2.4f, 2.8f, 2.4f),
            Hearthstone with { Rgb = o.PaintOr(Hearthstone).Rgb }, isAtWall: o.Mark == "WALL")));
        Shapes.Add("Foundry/Flue", (b, o) => FoundryHeat.Flue(b, o.SizeOr(0, 10, 0).Y));
        Shapes.Add("Foundry/Cupola", (b, o) => FoundryStacks.Cupola(b, o.SizeOr(0, 13, 0).Y));
        Shapes.Add("Foundry/Kiln", (b, o) => FoundryStacks.Kiln(b));
        Shapes.Add("Foundry/Ladle", Standing((b, o) => FoundryHeat.Ladle(b)));
        Shapes.Add("Foundry/Hoist", (b, o) => FoundryHeat.Hoist(b, o.SizeOr(0, 3, 0).Y));
        Shapes.Add("Foundry/IngotMoulds", Standing((b, o) => FoundryHeat.IngotMoulds(b, o.SizeOr(2.4f, 0, 0).X)));
        Shapes.Add("Foundry/Crucibles", Standing((b, o) => Crucibles.Build(b)));
        Shapes.Add("Foundry/Billets", Standing((b, o) => FoundryHeat.Billets(b)));
        Shapes.Add("Foundry/Pigs", Standing((b, o) => FoundryStock.Pigs(b, o.PaintOr(Palette.SteelBright))));
        Shapes.Add("Foundry/Flasks", Standing((b, o) => FoundryStock.Flasks(b, o.PaintOr(Enamel), o.SizeOr(2, 1.2f, .8f), o.Mark)));
        Shapes.Add("Foundry/Skip", Standing((b, o) => FoundryStock.Skip(b, o.PaintOr(Enamel), o.Mark)));
        Shapes.Add("Foundry/Bricks", Standing((b, o) => FoundryStock.Bricks(b, o.SizeOr(2, 1.2f, .8f))));
        Shapes.Add("Foundry/Switchgear", Standing((b, o) => FoundryStock.Switchgear(b, o.PaintOr(Enamel), o.SizeOr(2.4f, 0, 0).X, o.Mark)));
        Shapes.Add("Foundry/Ingots", Standing((b, o) => FoundryCastings.Ingots(b)));
        Shapes.Add("Foundry/CoolingRack", Standing((b, o) => CoolingRack.Build(b, o.PaintOr(Enamel))));
        Shapes.Add("Foundry/Brazier", Standing((b, o) => Brazier.Build(b)));
        Shapes.Add("Foundry/Tools", (b, o) => FoundryTools.Build(b));
        Shapes.Add("Foundry/Bell", Standing((b, o) => FoundryCastings.Bell(b)));
        Shapes.Add("Foundry/Hammer", Standing((b, o) => FoundryCastings.Hammer(b)));
        Shapes.Add("Ground/Foundry", (b, o) => FoundryFloor.Build(b));
    }

    extension(Paint paint)
    {
        /// As it is beside what glows: a gloss would shine where it turns into a glow.
        public Paint Matt => paint with { Gloss = 0, Glow = .02f };
    }

    extension(MeshBuilder b)
    {
        /// A painted steel sheet towards -z, scorched along its upper edge; rust has run down from its rivets.
        public void Sheet(Paint paint, float x, float y, float z, float w, float h, int seed, float scorched = .3f)
        {
            paint = paint with { Grain = Grain.Plates, Rough = .8f };
            b.Stained(paint, paint.Towards(Soot, scorched), paint.Towards(Rust, .75f).Tint(.8f), x, y, z, w, h, b.Coarse ? 0 : Math.Max(1, (int)(w * .9f)), seed);
        }

        /// A broken lump around the origin: eight faces, each with a tone of its own.
        public void Ore(Paint paint, float size)
        {
            float half = size / 2;
            for (int i = 0; i < 8; i++)
            {
                Vector3 x = new(i % 2 == 0 ? half : -half, half * .4f, half * .2f), y = new(half * .45f, i / 2 % 2 == 0 ? half * .75f : half * -.7f, half * -.2f);
                Vector3 z = new(half * -.4f, half * .3f, i < 4 ? half : -half);
                b.Facing(default, x, y, z, paint.Tint(.8f + i * 3 % 4 * .16f));
            }
        }

        /// Lettering that is too small to be read from afar, on the front and on the back.
        public void Label(string text, float y, float face)
        {
            foreach (int turn in FrontAndBack)
                using (b.Place(0, 0, 0, turn)) b.Words(Palette.Cream, text, 0, y, -face - .01f, .22f);
        }
    }
}
