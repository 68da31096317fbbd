using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What the press makes of cars: bales of sheet steel that lies in folds. Out of every side still looks what part of a car it was.
static class RepairCrushed
{
    static readonly Paint
        inside = Hollow.Mixed(Rust, .25f) with { Gloss = 0 }, dark = Hollow.Tint(.8f), chrome = Zinc.Tint(.95f) with { Gloss = .7f },
        glow = Ivory with { Rgb = 0xD8CC9C, Gloss = .9f }, glass = Pane.Tint(1.15f) with { Gloss = .7f }, red = Palette.Orange with { Rgb = 0xA83C28, Gloss = .6f };

    // As calm as what lies behind them: nobody is to look for an enemy among bright cars.
    static readonly uint[] faded = [0xB8841C, 0x3C7468, 0x7C9098, 0x2C609C, 0x4C8C74, 0x5884A0];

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
        b.Slab(inside, 0, 0, 0, size.X * .4f, size.Y - .1f, size.Z - .3f);       // nobody sees through between them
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

    /// Its skin is a box of corners in rows, of which every other one is pressed in: the sheets lie in folds around it.
    sealed class Bale(MeshBuilder b, Vector3 size, int seed)
    {
        readonly (int X, int Y, int Z) cells = b.Coarse ? (2, 4, 2) : (5, 2 * Math.Max(3, (int)MathF.Round(size.Y / .21f)), 4);
        readonly Paint body = Mint with { Rgb = faded[seed % faded.Length], Grain = Grain.Rust, Gloss = .5f, Rough = .35f };

        /// Its end towards the other way touches its neighbour, and stays open.
        public void Build(int way)
        {
            for (int j = 0; j < cells.Y; j++)
            {
                foreach (int k in (ReadOnlySpan<int>)[0, cells.Z])
                    for (int i = 0; i < cells.X; i++) Panel(k == 0 ? -Vector3.UnitZ : Vector3.UnitZ, (i, j, k), (i + 1, j, k), (i + 1, j + 1, k), (i, j + 1, k));
                int end = way > 0 ? cells.X : 0;
                for (int k = 0; k < cells.Z; k++) Panel(Vector3.UnitX * way, (end, j, k), (end, j, k + 1), (end, j + 1, k + 1), (end, j + 1, k));
            }
            for (int i = 0; i < cells.X; i++)
                for (int k = 0; k < cells.Z; k++) Panel(Vector3.UnitY, (i, cells.Y, k), (i + 1, cells.Y, k), (i + 1, cells.Y, k + 1), (i, cells.Y, k + 1));
            if (b.Coarse) return;
            foreach (int turn in AllRound)
                using (b.Place(0, 0, 0, turn))
                    if (Vector3.TransformNormal(-Vector3.UnitZ, MeshBuilder.Turn(turn)).X * way > -.5f)
                        Remains(seed + (turn % 180 == 0 ? turn / 90 : 1), turn % 180 == 0 ? size.X : size.Z, turn % 180 == 0 ? size.Z : size.X);
        }

        // From 0 to 1, the same for every face that meets there.
        float Chance(int i, int j, int k, int what) => (uint)((i * 73 + j * 179 + k * 283 + what * 419 + seed * 547) * 2654435761u) / (float)uint.MaxValue;

        Vector3 At((int I, int J, int K) corner)
        {
            var (i, j, k) = corner;
            float deep = (j % 2 == 1 ? .08f : .012f) + .035f * Chance(i, j, k, 0);
            var at = new Vector3(i / (float)cells.X - .5f, j / (float)cells.Y, k / (float)cells.Z - .5f) * size;
            if (i == 0 || i == cells.X) at.X -= MathF.Sign(at.X) * deep;
            else at.X += (Chance(i, j, k, 1) - .5f) * size.X / cells.X * .6f;
            if (k == 0 || k == cells.Z) at.Z -= MathF.Sign(at.Z) * deep;
            else at.Z += (Chance(i, j, k, 2) - .5f) * size.Z / cells.Z * .6f;
            if (j == cells.Y) at.Y -= .003f + .05f * Chance(i, j, k, 3);
            else if (j > 0) at.Y += (Chance(i, j, k, 4) - .5f) * size.Y / cells.Y * .9f;
            return at;
        }

        // Two triangles that meet in a crease; what lies deeper is darker. Some folds are of bare steel, from within the car.
        void Panel(Vector3 outward, (int I, int J, int K) p, (int I, int J, int K) q, (int I, int J, int K) r, (int I, int J, int K) s)
        {
            int fold = outward.Y > 0 ? -1 : (int)(Chance(0, (p.J + 1) / 2, 0, 5) * 7);
            var paint = fold switch { 0 => body.Mixed(Zinc.Tint(.55f), .6f), 1 => body.Tint(.72f), _ => body };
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
                    b.Paint = paint.Tint(MathF.Max(.3f, 1.2f - deep * 7.5f));
                    return b.Add(at, normal, new(at.X + at.Z, at.Y));
                }
            }
        }

        // What one can still tell, on the side towards -z. The press has shortened it and bent it: one is its width, and its height.
        void Remains(int number, float wide, float deep)
        {
            float lean = (number * 37 % 9 - 4) * .02f;
            var pressed = Matrix4x4.Identity with { M11 = wide, M12 = lean, M22 = size.Y, M42 = .02f, M43 = .016f - deep / 2 };
            using (b.Place(pressed))
                switch (number % 3)
                {
                    case 0: Nose(number % 2 == 0 ? 1 : -1); break;
                    case 1: Flank(number % 2 == 0 ? 1 : -1); break;
                    default: Tail(number % 2 == 0 ? 1 : -1); break;
                }
        }

        // Two lamps, of which one is broken, askew beside a grille that has given way.
        void Nose(int way)
        {
            using (b.Place(way * .03f, .32f, .02f, way * 7, 0, way * -5))
            {
                b.Slab(chrome, 0, 0, .03f, .4f, .3f, .08f);
                b.Patch(dark, 0, .035f, -.016f, .36f, .23f);
                for (int bar = 0; bar < 3; bar++)
                    using (b.Place(0, .07f + bar * .065f, -.022f, 0, 0, way * (bar * 6 - 7))) b.Patch(chrome, 0, 0, 0, .34f, .024f);
            }
            Lamp(way * .35f, .5f, way * 16, glow);
            Lamp(way * -.32f, .36f, way * 24, dark);
            Bumper(way);
        }

        void Lamp(float x, float y, float turn, Paint glass)
        {
            using var _ = b.Place(x, y, .01f, turn, -8);
            b.Turned(0, 0, 0, 10, (.125f, .1f, chrome.Tint(.8f)), (.125f, -.03f, chrome), (.1f, -.01f, chrome));
            b.Spot(glass, 0, 0, -.014f, .102f, 10);
        }

        // A wheel that has been squeezed out, and beside it a window that has burst in its frame.
        void Flank(int way)
        {
            using (b.Place(way * .24f, .36f, .02f, way * 17, 9))
            {
                b.Turned(0, 0, -.07f, 13, (.25f, .16f, Tread), (.25f, .01f, Tread), (.15f, 0, Zinc.Tint(.7f)), (.13f, .03f, Zinc.Tint(.7f)));
                b.Spot(Zinc.Tint(.8f), 0, 0, -.045f, .135f, 12);
                b.Spot(chrome, 0, 0, -.055f, .05f, 8);
                for (int hole = 0; hole < 5; hole++)
                {
                    var at = Around(hole, 5) * .09f;
                    b.Spot(dark, at.X, at.Y, -.052f, .022f, 5);
                }
            }
            using var _ = b.Place(way * -.23f, .5f, .005f, way * -5, 6, way * 6);
            b.Slab(body.Tint(1.15f), 0, -.03f, .03f, .46f, .4f, .08f);
            b.Decal(dark, -.016f, [new(-.2f, 0), new(.2f, .02f), new(.17f, .33f), new(-.15f, .3f)]);
            b.Decal(glass, -.022f, [new(-.19f, .01f), new(.06f, .02f), new(.01f, .13f), new(.05f, .2f), new(-.03f, .31f), new(-.14f, .29f)]);
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-.17f, .04f), (-.1f, .3f), (.03f, .17f), (-.02f, .03f), (-.16f, .2f)])       // cracks
                b.Decal(chrome.Tint(1.2f), -.028f, [new(-.07f, .15f), new(x - .006f, y), new(x + .008f, y + .01f)]);
            b.Slab(body, way * -.02f, -.3f, .03f, .44f, .25f, .07f);                                // what is left of its door
            b.Slab(chrome, way * .1f, -.14f, -.02f, .13f, .045f, .03f);
        }

        // Its lamps have turned away from each other, under the lid of the boot.
        void Tail(int way)
        {
            using (b.Place(0, 0, 0, 0, 0, way * 4)) Buckled(body.Tint(1.15f), .27f, .46f, .9f, way * .07f);
            b.Slab(chrome, way * .02f, .56f, -.03f, .13f, .035f, .03f);                             // its handle
            foreach (int side in LeftAndRight)
                using (b.Place(side * .38f, .36f + side * way * .06f, .01f, side * 14, 0, side * 9 + way * 12))
                {
                    b.Slab(chrome, 0, 0, .03f, .15f, .3f, .1f);
                    b.Patch(red, 0, .03f, -.026f, .11f, .16f);
                    b.Patch(Palette.Orange.Tint(1.1f), 0, .2f, -.026f, .11f, .07f);
                }
            Bumper(-way);
        }

        // A sheet that stands out in a sharp fold from its lower to its upper edge.
        void Buckled(Paint paint, float half, float low, float high, float fold)
        {
            Vector3 foot = new(fold, low - .02f, -.036f), head = new(-fold, high, -.03f);
            b.Paint = paint;
            b.Flat(-Vector3.UnitZ, new(-half, low, .01f), foot, head, new(-half * .94f, high - .03f, .01f));
            b.Paint = paint.Tint(.8f);
            b.Flat(-Vector3.UnitZ, foot, new(half, low + .02f, .01f), new(half * .92f, high - .01f, .01f), head);
        }

        void Bumper(int way)
        {
            b.Paint = chrome;
            b.Hose([new(way * -.49f, .26f, .04f), new(way * -.2f, .11f, -.02f), new(way * .04f, .2f, -.035f),
                new(way * .24f, .08f, -.02f), new(way * .48f, .16f, .04f)], .042f, 5, 1);
        }
    }
}
