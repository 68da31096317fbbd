using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What the press makes of cars: bales of folded sheet steel, each bound with two bands. Every side still shows what part of a car it was.
static class RepairCrushed
{
    static readonly Paint
        inside = Rust.Tint(.62f) with { Gloss = 0 }, dark = Hollow.Tint(.8f), band = Zinc.Tint(.42f), chrome = Zinc.Tint(1.2f) with { Gloss = .5f },
        glow = Ivory with { Rgb = 0xD8CC9C, Gloss = .9f }, glass = Pane.Tint(1.15f) with { Gloss = .7f }, red = Palette.Orange with { Rgb = 0xA83C28, Gloss = .6f };

    // As calm as what lies behind them: nobody is to look for an enemy among bright cars.
    static readonly uint[] faded = [0xA07828, 0x4C7468, 0x9C9484, 0x34608C, 0x7C6850, 0x5C7488];

    /// On a pallet.
    public static void Loose(MeshBuilder b, Vector3 size, int seed)
    {
        const float pallet = .1f;
        b.Slab(Palette.Wood, 0, .05f, 0, size.X, pallet - .05f, size.Z);
        foreach (int side in LeftAndRight) b.Slab(Palette.WoodDark, side * size.X * .4f, 0, 0, .16f, .05f, size.Z - .02f);
        using (b.Place(0, pallet, 0)) Build(b, size with { Y = size.Y - pallet }, seed);
    }

    /// Two in each course, of which one is longer.
    public static void Build(MeshBuilder b, Vector3 size, int seed)
    {
        var chance = new Random(seed);
        int courses = Math.Max(2, (int)MathF.Round(size.Y / .75f));
        float high = size.Y / courses;
        b.Slab(inside, 0, 0, 0, size.X * .4f, size.Y - .06f, size.Z - .13f);       // nobody sees through between them
        for (int course = 0; course < courses; course++)
        {
            float joint = size.X * ((course + seed) % 2 == 0 ? .07f : -.05f);
            foreach (int side in LeftAndRight)
            {
                float length = size.X / 2 - side * joint;
                using (b.Place(joint + side * length / 2, course * high, 0, chance.Within(1)))
                    new Bale(b, new(length - .025f, high - .008f, size.Z - .01f), seed * 5 + course * 2 + (side + 1) / 2).Build(side);
            }
        }
    }

    /// Its skin is a box of corners, each a little pressed in: there the sheets have folded. Between them lie sharp, broken creases.
    sealed class Bale(MeshBuilder b, Vector3 size, int seed)
    {
        readonly (int X, int Y, int Z) cells = b.Coarse ? (3, 2, 2) : (6, Math.Max(3, (int)MathF.Round(size.Y / .16f)), 5);
        readonly Paint body = Mint with { Rgb = faded[seed % faded.Length], Grain = Grain.Rust, Gloss = .45f, Rough = .5f };

        /// Its end towards the other way touches its neighbour.
        public void Build(int way)
        {
            for (int j = 0; j < cells.Y; j++)
            {
                foreach (int k in (ReadOnlySpan<int>)[0, cells.Z])
                    for (int i = 0; i < cells.X; i++) Panel(k == 0 ? -Vector3.UnitZ : Vector3.UnitZ, (i, j, k), (i + 1, j, k), (i + 1, j + 1, k), (i, j + 1, k));
                foreach (int i in (ReadOnlySpan<int>)[0, cells.X])
                    for (int k = 0; k < cells.Z; k++) Panel(i == 0 ? -Vector3.UnitX : Vector3.UnitX, (i, j, k), (i, j, k + 1), (i, j + 1, k + 1), (i, j + 1, k));
            }
            for (int i = 0; i < cells.X; i++)
                for (int k = 0; k < cells.Z; k++) Panel(Vector3.UnitY, (i, cells.Y, k), (i + 1, cells.Y, k), (i + 1, cells.Y, k + 1), (i, cells.Y, k + 1));
            if (b.Coarse) return;
            foreach (int side in LeftAndRight) Band(side * size.X * .24f);
            foreach (int turn in AllRound)
                using (b.Place(0, 0, 0, turn))
                    if (Vector3.TransformNormal(-Vector3.UnitZ, MeshBuilder.Turn(turn)).X * way > -.5f)
                        Remains(seed + turn / 90, turn % 180 == 0 ? size.X : size.Z, turn % 180 == 0 ? size.Z : size.X);
        }

        // From 0 to 1, the same for every face that meets there.
        float Chance(int i, int j, int k, int what) => (uint)((i * 73 + j * 179 + k * 283 + what * 419 + seed * 547) * 2654435761u) / (float)uint.MaxValue;

        Vector3 At((int I, int J, int K) corner)
        {
            var (i, j, k) = corner;
            float deep = .03f + .03f * Chance(i, j, k, 0);
            var at = new Vector3(i / (float)cells.X - .5f, j / (float)cells.Y, k / (float)cells.Z - .5f) * size;
            if (i == 0 || i == cells.X) at.X -= MathF.Sign(at.X) * deep;
            else at.X += (Chance(i, j, k, 1) - .5f) * size.X / cells.X * .8f;
            if (k == 0 || k == cells.Z) at.Z -= MathF.Sign(at.Z) * deep;
            else at.Z += (Chance(i, j, k, 2) - .5f) * size.Z / cells.Z * .8f;
            if (j == cells.Y) at.Y -= .003f + .024f * Chance(i, j, k, 3);
            else if (j > 0) at.Y += (Chance(i, j, k, 4) - .5f) * size.Y / cells.Y * .55f;
            return at;
        }

        // Two triangles that meet in a fold; what lies deeper is darker.
        void Panel(Vector3 outward, (int I, int J, int K) p, (int I, int J, int K) q, (int I, int J, int K) r, (int I, int J, int K) s)
        {
            var paint = (int)(Chance(p.I, p.J, p.K, 5) * 26) switch { 0 => body.Mixed(Rust, .35f), 1 => body.Mixed(Zinc, .5f), _ => body };
            Vector3 a = At(p), c = At(r);
            Half(a, At(q), c);
            Half(a, c, At(s));

            void Half(Vector3 one, Vector3 two, Vector3 three)
            {
                var normal = Vector3.Normalize(Vector3.Cross(three - one, two - one));
                if (Vector3.Dot(normal, outward) < 0) (normal, two, three) = (-normal, three, two);
                normal = Vector3.Normalize(normal + outward * .2f);
                b.Triangle(Corner(one), Corner(two), Corner(three));

                int Corner(Vector3 at)
                {
                    float deep = Vector3.Dot(outward, outward * size / 2 - (at - new Vector3(0, size.Y / 2, 0)));
                    b.Paint = paint.Tint(1.1f - deep * 7);
                    return b.Add(at, normal, new(at.X + at.Z, at.Y));
                }
            }
        }

        // Drawn tight over all that is left of the car; a buckle holds it.
        void Band(float x)
        {
            const float wide = .035f, sunk = -.026f;
            foreach (int turn in FrontAndBack)
                using (b.Place(0, 0, 0, turn))
                {
                    float at = turn == 0 ? x : -x;
                    b.Lath(band, at, 0, sunk - size.Z / 2 + .008f, wide, size.Y - .004f, .008f);
                    if (turn == 0) b.Slab(band.Tint(1.7f), at, size.Y * .56f, sunk - size.Z / 2, wide + .03f, .07f, .02f);
                }
            b.Slab(band, x, size.Y - .02f, 0, wide, .026f, size.Z - sunk * 2);
        }

        // What one can still tell, on the side towards -z. The press has shortened it and bent it: one is its width, and its height.
        void Remains(int number, float wide, float deep)
        {
            float lean = (number * 37 % 9 - 4) * .012f;
            var pressed = Matrix4x4.Identity with { M11 = wide, M12 = lean, M22 = size.Y, M42 = .02f, M43 = .016f - deep / 2 };
            using (b.Place(pressed))
                switch (number % 3)
                {
                    case 0: Nose(number % 2 == 0 ? 1 : -1); break;
                    case 1: Flank(number % 2 == 0 ? 1 : -1); break;
                    default: Tail(number * 37 % 90 + 10); break;
                }
        }

        // Two lamps beside a grille, under a bonnet that has buckled.
        void Nose(int way)
        {
            Buckled(body.Tint(1.16f), .43f, .6f, .95f, way * .07f);
            b.Patch(dark, way * .02f, .27f, -.002f, .36f, .27f);
            for (int bar = 0; bar < 4; bar++)
                using (b.Place(way * .02f, .3f + bar * .06f, -.008f, 0, 0, way * (bar * 5 - 6))) b.Patch(chrome, 0, 0, 0, .34f, .026f);
            Lamp(way * .34f, .42f, glow);
            Lamp(way * -.33f, .37f, dark);
            Bumper(way);
        }

        // A door with its handle, the window pressed to a slit above it, and a wheel beside it.
        void Flank(int way)
        {
            float door = way * -.2f, wheel = way * .27f;
            using (b.Place(door, 0, 0))
            {
                b.Patch(dark, 0, .08f, .006f, .5f, .87f);                                          // its joint
                Buckled(body.Tint(1.14f), .235f, .1f, .66f, way * -.06f);
                b.Decal(chrome, -.002f, [new(-.24f, .67f), new(.24f, .67f), new(.19f, .94f), new(-.17f, .94f)]);
                b.Decal(glass, -.008f, [new(-.2f, .7f), new(.2f, .7f), new(.165f, .91f), new(-.145f, .91f)]);
                b.Decal(glass.Tint(1.7f), -.014f, [new(-.05f, .7f), new(.02f, .7f), new(.1f, .91f), new(.06f, .91f)]);      // the sky in it
                b.Patch(dark, way * .13f, .5f, -.022f, .15f, .07f);
                b.Slab(chrome, way * .13f, .52f, -.03f, .13f, .035f, .016f);                        // handle
            }
            b.Spot(dark, wheel, .42f, .004f, .205f, 14);                                            // under the wing
            b.Turned(wheel, .39f, -.024f, 14, (.18f, .04f, Tread), (.18f, 0, Tread));
            b.Spot(Tread.Tint(1.25f), wheel, .39f, -.024f, .18f, 14);
            b.Spot(Zinc.Tint(1.15f), wheel, .39f, -.03f, .11f, 12);
            for (int hole = 0; hole < 5; hole++)
            {
                var at = Around(hole, 5) * .072f;
                b.Spot(dark, wheel + at.X, .39f + at.Y, -.036f, .02f, 5);
            }
        }

        void Lamp(float x, float y, Paint glass)
        {
            b.Spot(chrome, x, y, -.01f, .115f, 14);
            b.Spot(glass, x, y, -.018f, .09f, 12);
        }

        // Two red lamps and a number plate, under the lid of the boot.
        void Tail(int number)
        {
            int way = number % 2 == 0 ? 1 : -1;
            Buckled(body.Tint(1.14f), .3f, .34f, .95f, way * .05f);
            b.Slab(chrome, way * .02f, .56f, -.03f, .15f, .035f, .016f);                            // its handle
            foreach (int side in LeftAndRight)
                using (b.Place(side * .39f, .42f + side * way * .04f, 0, 0, 0, side * way * 8))
                {
                    b.Slab(chrome, 0, 0, .004f, .13f, .34f, .02f);
                    b.Patch(red, 0, .025f, -.012f, .095f, .2f);
                    b.Patch(Palette.Orange.Tint(1.1f), 0, .235f, -.012f, .095f, .08f);
                }
            Bumper(-way);
            using var _ = b.Place(way * -.03f, .31f, -.036f, 0, 0, way * 5);
            b.Patch(Ivory.Tint(1.15f), 0, 0, 0, .38f, .16f);
            b.Words(Petrol, $"RY {number}", 0, .08f, -.006f, .08f);
        }

        // A sheet that stands out in a sharp fold from its lower to its upper edge.
        void Buckled(Paint paint, float half, float low, float high, float fold)
        {
            Vector3 foot = new(fold, low - .02f, -.026f), head = new(-fold, high, -.024f);
            b.Paint = paint;
            b.Flat(-Vector3.UnitZ, new(-half, low, -.007f), foot, head, new(-half * .94f, high - .03f, -.008f));
            b.Paint = paint.Tint(.84f);
            b.Flat(-Vector3.UnitZ, foot, new(half, low + .02f, -.008f), new(half * .92f, high - .01f, -.007f), head);
        }

        void Bumper(int way)
        {
            b.Paint = chrome;
            b.Hose([new(way * -.47f, .2f, .01f), new(way * -.16f, .14f, .004f), new(way * .08f, .2f, .004f), new(way * .46f, .1f, .01f)], .034f, 6, 1);
        }
    }
}
