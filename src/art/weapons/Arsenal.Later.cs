using System;
using System.Linq;

namespace Art;

public static partial class Arsenal
{
    /// <summary>
    /// Later models of the weapons, and special ones. They wear the colours of their grade (bright steel, a camouflage of the family's own,
    /// ivory and gold) or of their name. Each has another outline than the first: a stock, a magazine, a sight or a barrel of its own.
    /// </summary>
    public static class Later
    {
        internal static readonly Finish
            Carbon = new(0x98A2AC, 0x3A4148, 0x15181C), Teal = new(0xB0F4E8, 0x2E9C90, 0x104A44), Lime = new(0xF0FFB8, 0xA8C83C, 0x506814),
            Ember = new(0xFFD4A8, 0xD0682C, 0x6C2E10), Ice = new(0xF4FCFF, 0x94C8DC, 0x407088), Ivory = new(0xFFFFFF, 0xE8E0CC, 0x9C9078),
            Gold = new(0xFFF0A8, 0xE0A828, 0x805810), Coal = new(0x7A8490, 0x23282E, 0x0A0C0F), Slate = new(0xA8B4C0, 0x4C5863, 0x20272E),
            Crimson = new(0xFF9080, 0xB82418, 0x5C0E08);

        static readonly (Finish, Finish)[]
            second = [.. Coated(Carbon), (Gun, Steel)],
            third = Coated(Teal),
            fourth = [.. Coated(Ivory), (Gun, Gold), (Orange, Red)],
            red = [.. Coated(Crimson), (Gun, Coal), (Orange, Brass)],
            black = [.. Coated(Coal), (Gun, Slate), (Steel, Gun), (Orange, Red), (Bone, Red)],
            white = [.. Coated(White), (Orange, Blue)],
            golden = [(Olive, Coal), (Gun, Gold), (Orange, Red)];

        static readonly float[] boar2Grip = [15, 26.4f, 35, 4.4f, 21, 25.8f, 33.2f, 4.8f, 29, 23.6f, 31.8f, 4.8f];

        public static readonly Figure
        Kestrel2 = From(Less(Kestrel, 0, 5, 24, 30), "Kestrel II", second, [.. Skeleton(29, 12.6f), .. Reflex(36, 7), Foregrip(70, 18),
            B(Orange, 29, 13.4f, 5, 2.6f, .6f)]),
        Kestrel3 = From(Less(Less(Kestrel, 92, 11, 7, 6), 45, 24, 30, 26), "Kestrel III", third, [.. Scope(30, 2.6f, 28, 7), .. Brake(90, 13.7f, 20, 6),
            Bent(Resin, 79.4f, 18, 25, 34.4f, 0, 36, 6.6f), Bent(Dark, 90.6f, 18, 25, 33.8f, 3, 36, 6.6f),
            .. Row(4, i => Bent(Gun, 90.6f, 18, 26.6f, 32.2f, 8 + i * 6.4f, 9.8f + i * 6.4f, 6.9f)),
            P(Orange, 46.2f, 28.4f, 67.5f, 26.6f, 69.3f, 30.4f, 47.7f, 32.2f) with { Across = (0, 7.1f) }]),     // two magazines, and tape close round both
        Kestrel4 = From(Less(Kestrel, 45, 24, 30, 26), "Kestrel IV", fourth, [.. Reflex(36, 7), .. Drum(57, 30, 11), Foregrip(70, 18)]) with { Held = Ahead(Kestrel, 7) },
        DrillRifle = From(Kestrel, "Training rifle", [(Wood, Sand)], [Tape(66.4f, 10.6f, 19.4f, 68.6f, 10.7f, 19.3f, 6),
            Tape(9, 11.3f, 25.9f, 11, 11.1f, 25, 5.7f)]),

        Hornet2 = From(Less(Hornet, 0, 5, 13, 20), "Hornet II", second, [.. Window(26, 3.6f), .. Silencer(70, 12, 20, 6.2f),
            Stock(Dark, 1.4f, 8.4f, 26, 4.6f, 5, 8, 25, 5, 10, 8, 17.4f, 4.8f, 16, 8.4f, 15, 4.6f)]),
        Badger2 = From(Less(Badger, 40.2f, 17, 21, 24), "Badger II", Coated(Ember), [.. Reflex(38, 7), .. Brake(84, 12.5f, 16, 6.2f),
            P(Gun, 45, 18, 54, 18, 55, 43, 46, 43), .. Grooves(Dark, 4, 46.4f, 25, 7, 4, -.2f)]),
        Bison2 = From(Less(Less(Bison, 0, 5, 22, 25), 28, 2, 7, 6), "Bison II", [(Tawny, Olive), .. Coated(Lime)],
            [.. Skeleton(27, 11), .. Hood(28, 7), .. Brake(90, 10.7f, 16, 6)]),
        BlackBison = From(Less(Bison, 28, 2, 7, 6), "Black Bison", [(Tawny, Ivory), (Umber, Shell), .. black], [.. Hood(28, 7)]),
        Jackal2 = From(Less(Less(Jackal, 90, 11, 8, 6), 44, 24, 14, 8), "Jackal II", fourth, [.. Drum(55, 30, 10), .. Brake(88, 13.7f, 18, 6)]) with { Held = Ahead(Jackal, 7) },
        RedJackal = From(Less(Jackal, 90, 11, 8, 6), "Red Jackal", red, [.. Brake(88, 13.7f, 18, 6)]),

        Osprey2 = From(Less(Less(Osprey, 110, 10, 14, 8), 44.6f, 22, 10, 4), "Osprey II", Coated(Ice),
            [.. Silencer(98, 13.7f, 34, 6.4f), Handle(Dark, 18, 44, 54.2f, 4, 28, 44.6f, 55, 4, 36, 45.6f, 56.6f, 4),
            .. Grooves(Gun, 3, 46, 24.6f, 7.4f, 3.2f, -.4f), .. Well(Gun, 44.2f, 18, 10)]),
        Osprey3 = From(Osprey, "Osprey III", fourth, [.. Drum(50, 27, 7.4f)]),
        BlackOsprey = From(Less(Osprey, 110, 10, 14, 8), "Black Osprey", black, [.. Silencer(106, 13.7f, 26, 6.2f)]),
        Heron2 = From(Less(Heron, 0, 7, 26, 26), "Heron II", second, [.. Skeleton(30, 13), .. Silencer(95, 15, 22, 6.2f), .. Bipod(82, 19),
            B(Orange, 31, 13.4f, 5, 2.6f, .6f), .. Grooves(Dark, 5, 33, 21.6f, 5.6f, 2.7f, .5f), .. Pins(44.6f, 18, 32.4f, 18.2f)]),
        WhiteHeron = From(Heron, "White Heron", white, [.. Silencer(95, 15, 22, 6.2f)]),
        Lynx2 = From(Lynx, "Lynx II", second, [.. Silencer(79, 13.7f, 20, 6),
            // In place of the spots a plate that claws have torn.
            P(Orange, 6, 9.6f, 24, 9, 27, 12, 25, 18, 17, 19, 6, 20) with { Across = (0, 12.2f) },
            .. Row(3, i => P(Dark, 9 + i * 5, 17.6f, 11.6f + i * 5, 11, 12.8f + i * 5, 11.2f, 11 + i * 5, 17.8f) with { Across = (0, 13.2f) })]),

        Boar2 = From(Less(Boar, 0, 8, 31, 26), "Boar II", third, [.. Skeleton(32, 11), .. Window(36, 7), T(Dark, 60, 6.6f, 26, 6.4f, 1),
            Grip(Dark, boar2Grip), .. Wound(Orange, boar2Grip, 19, 28), .. Slits(Hollow, 5, 62, 8, 2.6f, 2.4f, 4.8f)]),
        Mammoth2 = From(Less(Less(Mammoth, 45, 22, 26, 20), 88.2f, 0, 13, 13.4f), "Mammoth II", [(Olive, Ember)],
            [D(Dark, 58, 31, 11.4f), D(Gun, 58, 31, 9.4f), D(Orange, 58, 31, 5.6f), D(Dark, 58, 31, 3), T(Dark, 88.6f, 9.6f, 13, 7.4f, 1),
            .. Row(3, i => T(Orange, 90.6f + i * 3.6f, 9.2f, 1.6f, 8.2f, .4f))]),
        RedMammoth = From(Less(Mammoth, 30, 2, 8, 6), "Red Mammoth", [(Umber, Coal), .. red], [.. Scope(36, -2.4f, 26, 7)]),
        Cyclone2 = From(Cyclone, "Cyclone II", [(Dark, Coal), (Olive, Ivory), (Gun, Gold), (Orange, Red)], [
            .. Hood(38, 9.6f), T(Coal, 71, 11.4f, 17, 20.2f, 1), .. Row(3, i => T(Gold, 73.4f + i * 5, 11, 1.8f, 21))]),      // a jacket round its barrels
        DarkCyclone = From(Cyclone, "Black Cyclone", black),
        GoldCyclone = From(Cyclone, "Golden Cyclone", golden),
        Comet2 = From(Less(Comet, 58, 0, 13, 5), "Comet II", [.. Coated(Ice), (Red, Orange)], [.. Finder(54, 8)]),
        RedComet = From(Less(Comet, 58, 0, 13, 5), "Red Comet", [(Wood, Coal), (Olive, Crimson), (Red, White)], [.. Notch(54, 8, 6), .. Post(72, 8.4f, 6.4f)]),
        Toad2 = From(Less(Less(Toad, 66, 2, 8, 6.4f), 0, 5, 20, 25), "Toad II", fourth, [.. Skeleton(27, 9.6f),
            .. Carry(45, 6, 17, 7)]),        // an open stock, and a handle over the drum
        BlackToad = From(Less(Toad, 28, 0, 8, 4.4f), "Black Toad", black, [.. Hood(29, 5)]);

        static (Finish, Finish)[] Coated(Finish colour) => [(Wood, colour), (Sand, colour), (Olive, colour), (Tawny, colour), (Umber, colour)];

        /// Held with the left hand so far ahead of where it is on the first model: a drum is in its place.
        static Handling Ahead(Figure first, float by) => first.Held! with { Fore = first.Held.Fore with { X = first.Held.Fore.X + by } };

        /// Without the parts whose middle lies within a box of the sheet.
        static Figure Less(Figure first, float x, float y, float w, float h)
        {
            return first with { Parts = Array.FindAll(first.Parts, Stays), Fittings = Array.FindAll(first.Fittings, Stays) };

            bool Stays(FigurePart part) => part.Shape.Bounds.Centre is var at && (at.X < x || at.X > x + w || at.Y < y || at.Y > y + h);
        }

        static Figure From(Figure first, string name, (Finish From, Finish To)[] worn, params FigurePart[] more)
        {
            var kept = Array.FindAll(first.Fittings, fitting => !Array.Exists(more, part => part.Shape.Holds(fitting.Shape.Bounds.Centre)));
            // A silencer is as hollow as the muzzle that it hides.
            var bores = Array.ConvertAll(Array.FindAll(more, IsAtMuzzle), part => part.Shape.Bounds is var end
                ? Bore(end.Right + .4f, end.Centre.Y, end.H * .28f) : part);      // its rounded end stands out
            return first with
            {
                Name = name, Parts = [.. Array.ConvertAll(first.Parts, Dyed), .. more],
                Fittings = [.. Array.ConvertAll(kept, Dyed), .. bores, .. Array.FindAll(more, IsCartridge).SelectMany(Base)],
            };

            bool IsCartridge(FigurePart part) => part.Form == FigureForm.Drum && part.Finish == Brass;

            // A groove within its rim, and the primer, which is too small to be built in a match.
            static FigurePart[] Base(FigurePart cartridge) =>
                cartridge.Measures is var at ? [D(Hollow, at[0], at[1], at[2] * .74f), D(Brass, at[0], at[1], at[2] * .6f), D(Steel, at[0], at[1], at[2] * .26f)] : [];

            bool IsAtMuzzle(FigurePart part) => part.Form == FigureForm.Tube && part.Shape.Bounds.Centre.X > first.Width * .85f;

            FigurePart Dyed(FigurePart part)
            {
                foreach (var (from, to) in worn)
                    if (part.Finish == from) return part with { Finish = to };
                return part;
            }
        }

        /// A stock that is hardly more than its outline, from the butt to the receiver at x.
        static FigurePart[] Skeleton(float x, float y) =>
            [L(Dark, 4, y, x, y, 3.2f), L(Dark, 4, y + 13, x, y + 4.4f, 2.6f), Stock(Orange, 1, y - 2.4f, y + 16, 5, 5, y - 2.2f, y + 15.4f, 5.4f)];

        /// A strip around wood, from one x to another with the upper and the lower edge there.
        static FigurePart Tape(float x0, float top0, float low0, float x1, float top1, float low1, float thick) =>
            Stock(Blue, x0, top0, low0, thick, x0 + .3f, top0, low0, thick, x1 - .3f, top1, low1, thick, x1, top1, low1, thick);

        /// A short sight with a lens in its hood; it stands on y.
        static FigurePart[] Reflex(float x, float y) =>
            [B(Dark, x, y - 2, 13, 3, .6f), T(Dark, x + 1, y - 6.8f, 10, 5.4f, 1), T(Gun, x + 9, y - 7.2f, 3.4f, 6.2f, 1), T(Glass, x + 11.8f, y - 6.4f, 1, 4.6f, 1)];

        /// An open frame with a slanted pane, on which a lamp behind it throws a dot; it stands on y.
        static FigurePart[] Window(float x, float y) =>
        [
            B(Dark, x, y - 2, 13, 2.8f, .8f) with { Across = (0, 5.6f) }, B(Gun, x + .8f, y - 3.8f, 4, 2.4f, .8f) with { Across = (0, 3.6f) },
            P(Glass, x + 8.6f, y - 2, x + 9.6f, y - 8.2f, x + 10.3f, y - 8.2f, x + 9.3f, y - 2) with { Across = (0, 6) },
            P(Dark, x + 7.6f, y - 1.6f, x + 8.6f, y - 8.6f, x + 11, y - 8.6f, x + 10.6f, y - 1.6f) with { Across = (3.5f, 1.2f) },
            B(Dark, x + 8.5f, y - 9.4f, 2.6f, 1.3f, .4f) with { Across = (0, 8.2f) },
        ];

        /// A broad box that one looks through, with wings that guard its pane; it stands on y.
        static FigurePart[] Hood(float x, float y) =>
        [
            B(Gun, x, y - 4.6f, 14, 5.2f, 1) with { Across = (0, 7.4f) },
            P(Dark, x + 4, y - 4, x + 6, y - 9.6f, x + 13.4f, y - 10.2f, x + 13.4f, y - 4) with { Across = (3.6f, 1.1f) },
            B(Dark, x + 6, y - 10.6f, 7.8f, 1.2f, .5f) with { Across = (0, 8.3f) }, B(Glass, x + 10.6f, y - 9.6f, .8f, 5.2f, .2f) with { Across = (0, 6.2f) },
        ];

        /// <param name="foot">Where its mounts stand.</param>
        static FigurePart[] Scope(float x, float y, float w, float foot) =>
        [
            B(Dark, x + 5, y + 3, 3, foot - y - 2), B(Dark, x + w - 9, y + 3, 3, foot - y - 2),
            T(Dark, x, y, w, 4.8f, 2), T(Dark, x, y - .8f, 6, 6.4f, 2),
            Turned(Dark, y + 2.4f, x + w - 7, y, x + w - 3, y - 1.8f, x + w + 3, y - 1.8f),
            T(Glass, x + w + 2, y - 1, 1.6f, 6.8f, 1), T(Glass, x - .7f, y - .3f, 1, 5.4f, .4f),
        ];

        /// A range finder: a box under a hood, with a yellow pane and a wheel to turn; it stands on y.
        static FigurePart[] Finder(float x, float y) =>
        [
            B(Gun, x + 4, y - 2.4f, 8, 3.4f, .6f) with { Across = (0, 5) }, B(Dark, x, y - 10, 15, 8, 1.6f) with { Across = (0, 7.4f) },
            B(Orange, x + 13, y - 10.8f, 4.4f, 9.2f, 1) with { Across = (0, 8.6f) }, B(Amber, x + 17, y - 9.4f, .9f, 6.4f, .3f) with { Across = (0, 6) },
            D(Steel, x + 6, y - 6, 2.3f) with { Across = (0, 9) }, D(Hollow, x + 6, y - 6, 1) with { Across = (0, 9.3f) },
        ];

        /// An assault rifle's muzzle brake: a thin neck, then a block with slanting ports.
        static FigurePart[] Brake(float x, float axis, float w, float thick) =>
        [
            T(Gun, x, axis - thick * .3f, w * .5f, thick * .6f, 1), T(Steel, x + w * .4f, axis - thick / 2, w * .6f, thick, 1),
            .. Row(3, i => L(Hollow, x + w * .54f + i * w * .15f, axis + thick * .28f, x + w * .6f + i * w * .15f, axis - thick * .28f, 1.1f)),
        ];

        /// Smooth and long, between two rings of another metal.
        static FigurePart[] Silencer(float x, float axis, float w, float thick) =>
        [
            T(Dark, x, axis - thick / 2, w, thick, 1.4f), T(Steel, x + w * .08f, axis - thick / 2 - .2f, 1.6f, thick + .4f),
            T(Brass, x + w * .78f, axis - thick / 2 - .2f, 1.6f, thick + .4f),
        ];

        static FigurePart Foregrip(float x, float y) => Handle(Dark, y, x, x + 7, 4, y + 5, x + .6f, x + 6, 4.6f, y + 12, x, x + 6, 4.6f);

        /// Plain, with round windows on the cartridges in it.
        static FigurePart[] Drum(float x, float y, float r) =>
            [D(Dark, x, y, r), D(Gun, x, y, r * .84f), .. Windows(Hollow, x, y, r, .2f), .. Windows(Brass, x, y, r, .16f), D(Dark, x, y, r * .24f)];

        static FigurePart[] Windows(Finish m, float x, float y, float r, float size) =>
            Row(5, i => D(m, x + r * .55f * MathF.Sin(i * 1.2566f), y - r * .55f * MathF.Cos(i * 1.2566f), r * size));

        /// Folded forward below the barrel: two legs on a hinge, each in two pieces, with a broad foot.
        static FigurePart[] Bipod(float x, float y) =>
        [
            B(Gun, x - 3, y - 2.6f, 7, 3.4f, .8f) with { Across = (0, 5.4f) }, D(Steel, x, y + .9f, 2.1f) with { Across = (0, 7.4f) },
            T(Dark, x, y, 13, 2.2f, .6f, 2.1f), T(Steel, x + 11, y - .3f, 2, 2.8f, .4f, 2.1f), T(Gun, x + 12, y + .3f, 8, 1.6f, .6f, 2.1f),
            P(Dark, x + 19, y - .6f, x + 22, y - 1.4f, x + 22.8f, y + 3.6f, x + 19, y + 2.8f) with { Across = (2.1f, 3.2f) },
        ];
    }
}
