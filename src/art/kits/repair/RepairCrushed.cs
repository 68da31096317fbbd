using System;
using System.Numerics;
using System.Runtime.InteropServices;
using static Art.RepairKit;

namespace Art;

/// Cars that the press has pushed together from nose to tail and from above. Each keeps its full width and what one knows a car by.
static class RepairCrushed
{
    // As calm as what lies behind them: nobody is to look for an enemy among bright cars.
    static readonly uint[] faded = [0x44685C, 0xA07424, 0x7C888C, 0x345880, 0x86705C, 0x5C7C8C];

    /// Pressed flat, on a pallet.
    public static void Loose(MeshBuilder b, Vector3 size, int seed)
    {
        const float pallet = .1f;
        b.Slab(Palette.Wood, 0, .05f, 0, size.X, pallet - .05f, size.Z);
        foreach (int side in LeftAndRight) b.Slab(Palette.WoodDark, side * size.X * .4f, 0, 0, .16f, .05f, size.Z - .02f);
        using (b.Place(0, pallet, 0)) Pile(b, size with { Y = size.Y - pallet }, .56f, seed, isOnWheels: false);
    }

    /// The lowest still stands on its wheels.
    public static void Build(MeshBuilder b, Vector3 size, int seed) => Pile(b, size, .9f, seed, isOnWheels: true);

    static void Pile(MeshBuilder b, Vector3 size, float about, int seed, bool isOnWheels)
    {
        int count = Math.Max(1, (int)MathF.Round(size.Y / about));
        float high = size.Y / count;
        for (int i = 0; i < count; i++)
            using (b.Place(0, i * high, 0, (i + seed) % 2 * 180))
                new Pressed(b, size with { Y = high }, seed + i * 2, isOnWheels && i == 0, isCovered: i + 1 < count).Build();
    }

    /// Its nose looks to -z.
    sealed class Pressed(MeshBuilder b, Vector3 size, int seed, bool isOnWheels, bool isCovered)
    {
        static readonly Paint
            dark = Hollow.Tint(.7f), chrome = Zinc.Tint(.8f) with { Gloss = .7f },
            glass = new(0x1A262E, .5f), sky = new(0x40606F, .6f), crack = new(0x9CB4BC, .4f), red = Palette.Orange with { Rgb = 0x98382A, Gloss = .6f };

        /// A line around the body: its height, and how far it lies within the widest one.
        readonly record struct Line(float Y, float X, float Z);

        readonly Paint body = Mint with { Rgb = faded[seed % faded.Length], Grain = Grain.Rust, Gloss = .45f, Rough = .3f };
        readonly float wide = size.X / 2 - .08f, deep = size.Z / 2 - .06f, high = size.Y;
        readonly float sill = isOnWheels ? .18f : .02f, belt = size.Y * (size.Y > 1 ? .6f : .7f);
        readonly int way = seed % 2 * 2 - 1;

        const float Round = .1f;        // of its corners

        float Foot => belt + .06f;
        float Eaves => high - .1f;
        float Back => deep * .4f;       // from the nose to the windscreen
        bool IsFlat => high < 1;
        float Folds => MathF.Round(size.Z / .3f);

        public void Build()
        {
            int first = b.Vertices.Count;
            Line low = new(sill, .06f, .07f), shoulder = new(belt - .02f, .035f, .04f), deck = new(belt + .02f, .1f, .12f), foot = new(Foot, .19f, Back + .03f),
                eaves = new(MathF.Min(Eaves - .025f, high - .14f), .16f, Back + .01f), edge = new(high - .04f, .17f, Back + .02f),
                crown = new(high, .24f, Back + .08f), hollow = new(high, wide * .6f, deep * .75f), middle = new(high, wide - .01f, deep - .01f);
            Skin(IsFlat ? [low, At(.36f, 0, .01f), At(.7f, 0, 0), shoulder, deck, foot]
                : [low, At(.25f, .01f, .015f), At(.5f, 0, 0), At(.75f, 0, .01f), shoulder, deck, foot],
                (row, _) => row == 0 ? body.Towards(Rust.Tint(.6f), .6f) : body);
            if (Eaves - Foot > .05f)
                Skin([new(Foot - .08f, .15f, Back - .02f), new(Eaves, .2f, Back + .06f)], (row, isPost) => isPost ? body : row == 0 ? glass : sky);
            Skin(isCovered ? [eaves, edge with { Y = high }] : [eaves, edge, crown, hollow, middle], (_, _) => body);
            if (!b.Coarse)
                foreach (int turn in FrontAndBack)
                    using (b.Place(0, 0, 0, turn))
                    {
                        Cracks(turn / 180 + seed);
                        Bumper();
                        Seam();
                    }
            if (!b.Coarse)
                foreach (int side in LeftAndRight) Trim(side);
            Bend(first);
            b.Upright(dark, 0, 0, 0, wide * 1.4f, belt, deep * 1.2f);          // nobody sees through below it
            foreach (int side in LeftAndRight)
                using (b.Place(side * (wide - (isOnWheels ? 0 : .02f)), 0, 0, side * -90)) Wheels(side);
            if (b.Coarse) return;
            Nose();
            Tail();

            Line At(float share, float x, float z) => new(float.Lerp(sill, belt, share), x, z);
        }

        // A star in what is left of the windscreen.
        void Cracks(int number)
        {
            if (Eaves - Foot < .1f) return;
            b.Paint = crack;
            Vector2 heart = new((number % 2 * 2 - 1) * wide * .35f, .45f);
            for (int ray = 0; ray < 9; ray++)
            {
                var way = Around(ray + ray * 5 % 3 * .2f, 9) * new Vector2(.42f, 1.1f) * (.5f + ray * 7 % 5 * .12f);
                Vector2 end = heart + way, across = Vector2.Normalize(new(-way.Y, way.X)) * new Vector2(.014f, .05f);
                end.Y = Math.Clamp(end.Y, .03f, .97f);
                b.Triangle(On(heart - across), On(heart + across), On(end));
            }

            int On(Vector2 at) => b.Add(new(at.X, float.Lerp(Foot, Eaves, at.Y), float.Lerp(Back - .02f, Back + .06f, at.Y) - deep - .016f), -Vector3.UnitZ, default);
        }

        // Around the body from line to line: along its nose, round a corner, along its flank, and so on.
        void Skin(Line[] lines, Func<int, bool, Paint> paintAt)
        {
            int across = b.Coarse ? 1 : 8, along = b.Coarse ? 1 : (int)Folds * 2, around = 2 * (across + along) + 8;
            var corners = new Vector3[lines.Length, around];
            var isPost = new bool[around];
            for (int row = 0; row < lines.Length; row++)
            {
                float x = wide - lines[row].X, z = deep - lines[row].Z, r = MathF.Min(Round, MathF.Min(x, z) * .8f);
                int at = 0;
                for (int side = 0; side < 4; side++)
                {
                    int steps = side % 2 == 0 ? across : along;
                    float half = side % 2 == 0 ? x : z, off = side % 2 == 0 ? z : x;
                    for (int i = 0; i <= steps; i++)
                        Put(float.Lerp(r - half, half - r, i / (float)steps), -off, i == steps || (side % 2 == 1 && i == steps / 2 && size.Z > 1));
                    Put(half - r * .3f, -off + r * .3f, true);

                    void Put(float u, float v, bool post)
                    {
                        isPost[at] = post;
                        var place = side switch { 0 => new Vector2(u, v), 1 => new(-v, u), 2 => new(-u, -v), _ => new(v, -u) };
                        corners[row, at++] = new(place.X, lines[row].Y, place.Y);
                    }
                }
            }
            // Neighbours share their corners where they have one paint.
            var made = new int[lines.Length, around, 2];
            for (int row = 1; row < lines.Length; row++)
                for (int i = 0; i < around; i++)
                {
                    int next = (i + 1) % around;
                    b.Quad(Corner(row - 1, i, i), Corner(row - 1, next, i), Corner(row, next, i), Corner(row, i, i));
                }

            int Corner(int row, int i, int cell)
            {
                ref int known = ref made[row, i, isPost[cell] ? 1 : 0];
                if (known > 0) return known;
                b.Paint = paintAt(row, isPost[cell]);
                Vector3 aside = corners[row, (i + 1) % around] - corners[row, (i + around - 1) % around],
                    up = corners[Math.Min(row + 1, lines.Length - 1), i] - corners[Math.Max(row - 1, 0), i];
                var at = corners[row, i];
                return known = b.Add(at, Vector3.Normalize(Vector3.Cross(up, aside)), new(at.X + at.Z, at.Y));
            }
        }

        // What the press has done: flanks and bonnet lie in folds, the roof has caved in, and one corner of the nose has given way.
        void Bend(int first)
        {
            Matrix4x4.Invert(b.At, out var inwards);
            var vertices = CollectionsMarshal.AsSpan(b.Vertices)[first..];
            foreach (ref var vertex in vertices)
            {
                const float e = .02f;
                Vector3 at = Vector3.Transform(vertex.Position, inwards), normal = Vector3.TransformNormal(vertex.Normal, inwards), to = Pushed(at);
                Vector3 x = Slope(Vector3.UnitX * e), y = Slope(Vector3.UnitY * e), z = Slope(Vector3.UnitZ * e);
                normal = Vector3.Cross(y, z) * normal.X + Vector3.Cross(z, x) * normal.Y + Vector3.Cross(x, y) * normal.Z;
                // What lies deep is dark, and the paint has come off what stands out.
                vertex = vertex.Tint(1.06f - 4 * new Vector2(to.X - at.X, to.Z - at.Z).Length());
                vertex.Position = Vector3.Transform(to, b.At);
                vertex.Normal = Vector3.Normalize(Vector3.TransformNormal(normal, b.At));

                Vector3 Slope(Vector3 step) => Pushed(at + step) - Pushed(at - step);
            }
        }

        Vector3 Pushed(Vector3 at)
        {
            float side = Ease(.55f, 1, MathF.Abs(at.X) / wide), end = Ease(.4f, 1, MathF.Abs(at.Z) / deep);
            side *= float.Lerp(.3f, 1, Ease(belt + .16f, belt, at.Y));       // its cabin has kept its shape better
            float phase = (at.Z / (2 * deep - 2 * Round) + .5f) * Folds + .5f + .04f * MathF.Sin(at.Y * 5 + seed);
            at.X -= MathF.Sign(at.X) * side * .075f * Fold(phase);
            // Bonnet and boot rise in a fold each.
            float deck = Ease(belt - .08f, belt + .03f, at.Y) * (1 - Ease(belt + .1f, belt + .2f, at.Y));
            at.Y += deck * .06f * Bump((MathF.Abs(at.Z) / deep - .75f) / .3f) * (1 + .5f * MathF.Sin(at.X * 2.6f + seed));
            at.Y -= (IsFlat ? .1f : .2f) * Ease(high - .25f, high, at.Y) * Bump((at.X - way * .15f) / (wide * .85f)) * Bump(at.Z / (deep * .8f));
            // The nose and the tail have each a crease across, and a dent.
            float crease = (at.Y - sill) / (belt - sill) + at.X * .12f * way;
            at.Z -= MathF.Sign(at.Z) * end * (.055f * (1 - Fold(crease)) * Ease(belt + .05f, belt - .05f, at.Y)
                + .1f * Bump((at.X - way * MathF.Sign(at.Z) * wide * .5f) / .7f) * Bump((at.Y - belt * .9f) / .5f));
            return at;

            static float Fold(float t)
            {
                float saw = MathF.Abs(t - MathF.Floor(t) - .5f) * 2;
                return float.Lerp(saw, saw * saw * (3 - 2 * saw), .6f);
            }
        }

        static float Ease(float from, float to, float at)
        {
            float share = Math.Clamp((at - from) / (to - from), 0, 1);
            return share * share * (3 - 2 * share);
        }

        // 1 in its middle, 0 from 1 on.
        static float Bump(float t) => MathF.Abs(t) >= 1 ? 0 : (1 - t * t) * (1 - t * t);

        float Middle => float.Lerp(sill, belt, .6f);
        float Tall => (belt - sill) * .44f;

        // A place on its nose or tail as it is now. What is built there faces -z.
        MeshBuilder.Scope On(bool isTail, float x, float y)
        {
            const float e = .12f;
            int to = isTail ? -1 : 1;
            Vector3 at = new(x * to, y, -deep * to);
            var right = Vector3.Normalize(Pushed(at + Vector3.UnitX * e) - Pushed(at - Vector3.UnitX * e)) * to;
            var inwards = Vector3.Normalize(Vector3.Cross(right, Pushed(at + Vector3.UnitY * e) - Pushed(at - Vector3.UnitY * e)));
            return b.Place(MeshBuilder.Frame(right, Vector3.Cross(inwards, right), inwards, Pushed(at)));
        }

        void Nose()
        {
            bool isNarrow = seed % 3 == 0;
            float across = wide * (isNarrow ? .6f : .95f);
            using (On(false, 0, Middle))
            {
                b.Slab(chrome, 0, -Tall / 2, 0, across, Tall, .1f);
                b.Patch(dark, 0, .025f - Tall / 2, -.06f, across - .05f, Tall - .05f);
                for (int bar = 0; bar < 3; bar++) b.Patch(chrome, 0, Tall * (bar * .22f - .27f), -.07f, across - .05f, Tall * .09f);
            }
            foreach (int side in LeftAndRight)
            {
                using (On(false, side * wide * .77f, Middle)) b.Headlamp(0, 0, -.02f, MathF.Min(.14f, Tall * .52f), isBroken: side == way);
                if (isNarrow) using (On(false, side * wide * .49f, Middle)) b.Headlamp(0, 0, -.02f, MathF.Min(.11f, Tall * .44f), isBroken: false);
            }
        }

        void Tail()
        {
            foreach (int side in LeftAndRight)
                using (On(true, side * wide * .77f, Middle))
                {
                    b.Slab(chrome, 0, -Tall / 2, 0, .27f, Tall, .09f);
                    b.Patch(red, 0, .025f - Tall / 2, -.058f, .22f, Tall * .52f - .025f);
                    b.Patch(Palette.Orange.Tint(1.1f), 0, Tall * .1f, -.058f, .22f, Tall * .28f);
                }
            using (On(true, way * .08f, Middle))
            using (b.Place(0, 0, -.03f, 0, 0, way * 8))
            {
                b.Slab(Ivory, 0, -.07f, .01f, .5f, .13f, .05f);
                if (isOnWheels) b.Words(Petrol.Tint(.6f), $"RY {seed * 17 % 90 + 10}", 0, -.005f, -.028f, .08f);
                else b.Patch(Petrol.Tint(.6f), 0, -.035f, -.028f, .36f, .06f);
            }
            if (belt - sill > .4f) using (On(true, 0, belt - .09f)) b.Slab(chrome, 0, 0, 0, .22f, .035f, .09f);      // the boot's handle
        }

        void Bumper()
        {
            float y = sill + .06f, sag = way * .03f;
            b.Paint = chrome;
            using (b.Place(0, 0, -deep))
                b.Hose([new(-wide + .02f, y + sag, .09f), new(-wide * .93f, y + sag, -.01f), new(-wide * .5f, y + sag, -.04f), new(0, y, -.035f),
                    new(wide * .5f, y - sag, -.04f), new(wide * .93f, y - sag, -.01f), new(wide - .02f, y - sag, .09f)], .048f, 6, 1);
        }

        // A strip of chrome along a flank, in all its folds.
        void Trim(int side)
        {
            int steps = (int)Folds * 2;
            float half = deep - Round, y = float.Lerp(sill, belt, .74f), x = side * (wide + .012f);
            b.Paint = chrome.Tint(1.15f);
            for (int i = 0; i < steps; i++)
            {
                float from = float.Lerp(-half, half, i / (float)steps), to = float.Lerp(-half, half, (i + 1f) / steps);
                b.Quad(At(from, y), At(to, y), At(to, y + .035f), At(from, y + .035f));
            }

            int At(float z, float up) => b.Add(new(x, up, z), Vector3.UnitX * side, default);
        }

        // Below the lid.
        void Seam()
        {
            const int steps = 8;
            float half = wide - Round * 1.6f, y = belt - .055f, z = -deep - .012f;
            b.Paint = body.Tint(.35f);
            for (int i = 0; i < steps; i++)
            {
                float from = float.Lerp(-half, half, i / (float)steps), to = float.Lerp(-half, half, (i + 1f) / steps);
                b.Quad(At(from, y), At(to, y), At(to, y + .02f), At(from, y + .02f));
            }

            int At(float x, float up) => b.Add(new(x, up, z), -Vector3.UnitZ, default);
        }

        // Those that still bear it stand below it; of the others one is left on each side, squeezed out.
        void Wheels(int side)
        {
            float radius = isOnWheels ? .3f : MathF.Min(.28f, high * .5f), squeezed = isOnWheels ? .95f : .82f;
            foreach (int end in LeftAndRight)
            {
                if (end != way * side && (!isOnWheels || size.Z < 1)) continue;
                float off = MathF.Max(.03f, deep - radius + (isOnWheels ? .02f : -.06f));
                using var there = b.Place(end * off, radius * squeezed, 0, end * 6, isOnWheels ? 3 : 7);
                using var pressed = b.Place(Matrix4x4.CreateScale(1, squeezed, 1));
                if (b.Coarse)
                {
                    b.Turned(0, 0, -.06f, 7, (radius, .2f, Tread), (radius, 0, Tread), (0, 0, Tread));
                    continue;
                }
                b.Turned(0, 0, -.075f, 12, (radius, .2f, Tread), (radius, .02f, Tread.Tint(1.25f)),
                    (radius * .62f, 0, chrome), (radius * .55f, .03f, chrome));
                b.Spot(chrome.Tint(.85f), 0, 0, -.046f, radius * .56f, 12);
                b.Spot(body, 0, 0, -.06f, radius * .26f, 9);
                for (int hole = 0; hole < 5; hole++)
                {
                    var at = Around(hole, 5) * radius * .41f;
                    b.Spot(dark, at.X, at.Y, -.053f, radius * .07f, 5);
                }
            }
        }
    }
}
