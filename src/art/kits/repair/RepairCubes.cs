/*
 * Fills a box with a wall of pressed cubes, one cube deep, in as many columns and tiers as fit its
 * size. The outer Build places them and hands each its number and its random source; Cube then
 * makes four creased sides, a bent top, steel bands and a few car parts. The number picks colours
 * and parts, while the random source shapes the rest. That source is shared through the whole
 * cube, so an added or moved draw changes all that is drawn after it.
 */
using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// Whole cars, pressed to cubes and bound with steel band: sheets of several colours in folds, here a wheel, there a lamp.
static class RepairCubes
{
    static readonly Paint band = Hollow with { Gloss = .5f }, lens = Ivory.Tint(1.2f) with { Gloss = .5f }, amber = Palette.Orange with { Gloss = .5f },
        glass = new(0x2C4654, .4f), chrome = Zinc.Tint(1.15f) with { Gloss = .7f };

    // Neighbours differ in hue and in tone.
    static readonly uint[] sheets = [0x2E8478, 0xD89A28, 0xC8BCA0, 0x2F66A0, 0xB8683C, 0x7C94A0];

    public static void Build(MeshBuilder b, Vector3 size, int seed)
    {
        const float Gap = .04f;
        // Rounding lets the cubes stretch to fill the box: 4.6 across gives 4 cubes of 1.15. At
        // least one is made, however small the box.
        int across = Math.Max(1, (int)MathF.Round(size.X / 1.1f)), tiers = Math.Max(1, (int)MathF.Round(size.Y / 1.2f));
        Vector3 room = new(size.X / across, size.Y / tiers, size.Z);
        b.Slab(Hollow, 0, 0, 0, size.X - .4f, size.Y - .2f, size.Z * .5f);          // closes the gaps between them
        for (int tier = 0; tier < tiers; tier++)
            for (int i = 0; i < across; i++)
            {
                // A cube uses sheets number and number + 1 of six. Steps of 2 sideways and 3
                // upwards keep direct neighbours from sharing one: 0 and 1 beside 2 and 3, below 3
                // and 4. A negative seed would break the index into sheets.
                int number = seed + tier * 3 + i * 2;
                var chance = new Random(number * 7 + tier);
                float shrunk = tier > 0 ? .04f : 0;
                // Only a half turn keeps the footprint within its room. It is drawn before the
                // cube draws anything, so coarse and full versions stand alike.
                using var _ = b.Place((i + .5f - across / 2f) * room.X, tier * room.Y, 0, chance.Next(2) * 180 + chance.Within(tier > 0 ? 2.5f : 1));
                new Cube(b, room - new Vector3(Gap + shrunk, tier + 1 < tiers ? .01f : 0, Gap + shrunk), number, chance).Build();
            }
    }

    sealed class Cube(MeshBuilder b, Vector3 size, int number, Random chance)
    {
        /// How high a fold runs, as a share, and how far it lies in at the corners.
        readonly record struct Fold(float Up, float In);

        /// <summary>
        /// Shares must rise from 0 to 1, since Side spans neighbouring folds and Top takes its
        /// inset from the last.
        /// </summary>
        readonly Fold[] folds = b.Coarse
            ? [new(0, 0), new(.34f, .03f), new(.62f, 0), new(1, .02f)]
            : [new(0, .03f), new(.2f, 0), new(.42f, .06f), new(.63f, 0), new(.83f, .045f), new(1, .02f)];
        readonly Paint[] paints = [Sheet(number), Sheet(number + 1)];

        static Paint Sheet(int number) => CarPaint(0) with { Rgb = sheets[number % sheets.Length], Gloss = .5f, Rough = .25f };

        public void Build()
        {
            foreach (int turn in AllRound)
            {
                // Faces after a quarter turn look along x, so width and depth change places.
                float wide = turn % 180 == 0 ? size.X : size.Z, deep = turn % 180 == 0 ? size.Z : size.X;
                using var _ = b.Place(0, 0, 0, turn);
                Side(wide, deep);
                if (b.Shows(.05f)) Finds(turn / 90, wide, deep);
            }
            Top();
            // The bands are slightly larger than the cube, to lie on its sheets and not in them.
            foreach (int side in LeftAndRight)
                if (b.Shows(.05f)) b.Slab(band, side * size.X * .27f, 0, 0, .045f, size.Y + .004f, size.Z + .01f);
        }

        // Folds run through from face to face, so that these meet at the corners. Between them the sheets are crumpled.
        void Side(float wide, float deep)
        {
            ReadOnlySpan<float> columns = b.Coarse ? [-1, 1] : [-1, chance.Between(-.5f, -.2f), chance.Between(.15f, .5f), 1];
            var points = new Vector3[folds.Length, columns.Length];
            // The other car's strip is 1 or 2 and never meets the glass in 4. Strips count from 1,
            // so pane 0 means no glass.
            int other = chance.Next(1, 3), pane = b.Coarse ? 0 : 4;
            for (int fold = 0; fold < folds.Length; fold++)
                for (int i = 0; i < columns.Length; i++)
                {
                    var (up, inwards) = folds[fold];
                    bool isInner = i > 0 && i < columns.Length - 1;
                    // Only inner points are dented at random. Edge points keep the fold's own
                    // inset and height, because the next face computes the same corner: at width
                    // 1.1 and inset .06 it lies at .49.
                    float dent = isInner ? chance.Between(0, .1f) : inwards, slip = isInner && fold > 0 && fold < folds.Length - 1 ? chance.Within(.05f) : 0;
                    points[fold, i] = new(columns[i] * (wide / 2 - inwards), (up + slip) * size.Y, dent - deep / 2);
                }
            for (int fold = 1; fold < folds.Length; fold++)
                for (int i = 1; i < columns.Length; i++)
                {
                    // Most of it is one car's, with what is left of its windows; a strip of another has been pressed in.
                    var paint = fold == other && i > 1 ? paints[1] : fold == pane && i < 3 ? glass : paints[0];
                    b.Paint = paint.Tint(chance.Between(.88f, 1.1f));
                    b.Flat(-Vector3.UnitZ, points[fold - 1, i - 1], points[fold - 1, i], points[fold, i], points[fold, i - 1]);
                }
        }

        void Top()
        {
            // The same inset as the last fold makes the top's corners meet those of the sides.
            float x = size.X / 2 - folds[^1].In, z = size.Z / 2 - folds[^1].In, y = size.Y, bent = b.Coarse ? 0 : .05f;
            float ridge = chance.Within(.3f) * x;
            Vector3 near = new(ridge, y - bent, -z), far = new(-ridge, y - bent, z);
            b.Paint = paints[0].Tint(1.1f);
            b.Flat(Vector3.UnitY, new(-x, y, -z), near, far, new(-x, y, z));
            b.Paint = paints[1].Tint(1.05f);
            b.Flat(Vector3.UnitY, near, new(x, y, -z), new(x, y, z), far);
        }

        // What one still knows: a wheel, a lamp, a number plate.
        void Finds(int side, float wide, float deep)
        {
            // Just in front of the deepest face, as dents only go inwards.
            float face = -deep / 2 - .012f;
            using (b.Place(0, size.Y * .24f, face, 0, 0, side % 2 * 9 - 5)) b.Slab(chrome, 0, 0, 0, wide * .84f, .075f, .05f);      // a bumper
            // Four successive sides hit four different cases, so a cube shows one wheel, one lamp
            // and one plate; the side with remainder 3 has only its bumper.
            switch ((number + side) % 4)
            {
                case 0:
                    b.Turned(-wide * .04f, size.Y * .47f, face, 14, (size.Y * .2f, .06f, Tread), (size.Y * .2f, 0, Tread.Tint(1.3f)), (size.Y * .12f, 0, Ivory), (size.Y * .05f, .02f, Hollow));
                    b.Spot(Hollow, -wide * .04f, size.Y * .47f, face - .004f, size.Y * .045f, 8);
                    break;
                case 1:
                    b.Headlamp(wide * .1f, size.Y * .5f, face, .1f, isBroken: number % 3 == 0);
                    b.Patch(amber, -wide * .16f, size.Y * .46f, face, .2f, .1f);
                    break;
                case 2:
                    b.Patch(lens, 0, size.Y * .45f, face, .4f, .12f);
                    // Adding 10 to a remainder below 90 keeps both numbers at two digits: 7 gives
                    // H11-33.
                    b.Words(Petrol.Tint(.5f), $"{(char)('A' + number % 8)}{number * 13 % 90 + 10}-{number * 29 % 90 + 10}", 0, size.Y * .45f + .06f, face - .01f, .07f);
                    break;
            }
        }
    }
}
