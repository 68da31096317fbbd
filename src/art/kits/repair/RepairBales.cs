using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What the press has left of cars: flat parcels, one on another, each still to be known by its doors, its windows or its grille.
static class RepairBales
{
    const float Deepest = .075f;    // metres that a dent reaches into a side

    static readonly Paint[] paints = [Mint.Tint(1.1f), Butter.Tint(1.08f), Sky.Tint(1.1f), Ivory.Tint(1.1f), Petrol.Tint(1.12f), Clay];

    /// From the sill to the roof: how high each line of a car's side lies, how deep, and how bright its paint has been worn there.
    readonly record struct Line(float Up, float Depth, float Worn, Paint? Own = null);

    /// A stack on a pallet.
    public static void Build(MeshBuilder b, Vector3 size, int seed)
    {
        const float pallet = .12f, gap = .02f;
        var chance = new Random(seed);
        int cars = (int)MathF.Round(size.Y / .56f);
        float height = (size.Y - pallet) / cars;
        b.Slab(Palette.Wood, 0, .05f, 0, size.X, pallet - .05f, size.Z);                                        // pallet
        foreach (int side in LeftAndRight) b.Slab(Palette.WoodDark, side * size.X * .4f, 0, 0, .16f, .06f, size.Z - .02f);
        b.Slab(Hollow, 0, .01f, 0, size.X - .3f, size.Y - .2f, size.Z - .3f);                                   // what shows in the gaps
        for (int car = 0; car < cars; car++)
        {
            bool top = car == cars - 1;
            using var _ = b.Place(chance.Within(.012f), pallet + car * height, 0, (car + seed) % 2 * 180 + chance.Within(.8f));
            var paint = paints[(seed + car) % paints.Length] with { Gloss = .7f, Rough = .45f };
            new Pressed(b, paint, new(size.X - .04f, height - gap, size.Z - .04f), chance).Build(lengthways: (seed + car) % 3 != 1, top);
        }
    }

    /// One car. Its sheet and all that sits on it give way together, so that nothing stands off.
    sealed class Pressed(MeshBuilder b, Paint paint, Vector3 size, Random chance)
    {
        // Where its sheet is bent, from one end of a side to the other: how deep, and how far up or down.
        readonly (float In, float Up)[] bends = new (float, float)[6];
        float wide, half;
        int across;

        static readonly Line[] door =
            [new(0, .06f, .5f), new(.1f, .012f, .8f), new(.5f, 0, 1), new(.57f, .004f, 1.3f), new(.6f, .05f, .7f), new(.82f, .075f, 0, Pane.Tint(.55f)),
             new(.84f, .03f, 1.32f), new(.97f, .014f, 1.14f), new(1, .05f, 1.2f)];

        static readonly Line[] bonnet =
            [new(0, .06f, .5f), new(.1f, .03f, .75f), new(.52f, .03f, .95f), new(.55f, 0, 1.34f), new(.7f, .05f, 1.12f), new(.72f, .07f, .5f),
             new(.86f, .09f, 0, Pane.Tint(.55f)), new(.88f, .035f, 1.3f), new(1, .045f, 1.16f)];

        public void Build(bool lengthways, bool top)
        {
            foreach (int turn in AllRound)
            {
                bool along = turn % 180 == 0;
                (wide, half) = along ? (size.X, size.Z / 2) : (size.Z, size.X / 2);
                across = b.Coarse ? 1 : along ? 5 : 2;
                Array.Clear(bends);
                for (int i = 1; i < across; i++) bends[i] = (chance.Between(.1f, 1) * Deepest, chance.Within(.07f));
                using var _ = b.Place(0, 0, 0, turn);
                bool side = along == lengthways;
                Sheet(side ? door : bonnet);
                if (side) Doors();
                else if (turn < 180) Front();
                else Rear();
            }
            if (top) Roof();
        }

        // A place on the side that is being built: along it from -1 to 1, and up from 0 to 1.
        Vector3 On(float along, float up, float depth)
        {
            float step = (along + 1) / 2 * across, most = 1 - MathF.Abs(up * 2 - 1);
            int i = Math.Clamp((int)step, 0, across - 1);
            var (from, to) = (bends[i], bends[i + 1]);
            return new(along * (wide / 2 - depth), up * size.Y + float.Lerp(from.Up, to.Up, step - i) * most,
                float.Lerp(from.In, to.In, step - i) * most + depth - half);
        }

        void Sheet(Line[] lines)
        {
            for (int line = 1; line < lines.Length; line++)
                for (int i = 0; i < across; i++)
                {
                    Line low = lines[line - 1], high = lines[line];
                    float left = i * 2f / across - 1, right = (i + 1) * 2f / across - 1;
                    Face(On(left, low.Up, low.Depth), On(right, low.Up, low.Depth), On(right, high.Up, high.Depth), On(left, high.Up, high.Depth),
                        high.Own ?? paint.Tint(low.Worn == 0 ? high.Worn * .8f : low.Worn), high.Own ?? paint.Tint(high.Worn));
                }
        }

        void Face(Vector3 p, Vector3 q, Vector3 r, Vector3 s, Paint low, Paint high)
        {
            var normal = Vector3.Normalize(Vector3.Cross(r - p, q - s));
            if (normal.Z > 0) normal = -normal;
            b.Paint = low;
            int first = b.Add(p, normal, new(p.X, p.Y)), second = b.Add(q, normal, new(q.X, q.Y));
            b.Paint = high;
            b.Quad(first, second, b.Add(r, normal, new(r.X, r.Y)), b.Add(s, normal, new(s.X, s.Y)));
        }

        // Something flat on the sheet, between two places along it and two heights.
        void Part(Paint of, float left, float right, float low, float high, float depth, float lean = 0)
        {
            if (!b.Shows(MathF.Min((right - left) * wide / 2, (high - low) * size.Y))) return;
            while (left < right)
            {
                float bend = (MathF.Floor((left + 1) / 2 * across + .001f) + 1) * 2 / across - 1, to = MathF.Min(right, bend);
                Face(On(left, low, depth), On(to, low, depth), On(to + lean, high, depth), On(left + lean, high, depth), of, of);
                left = to;
            }
        }

        void Doors()
        {
            bool isLong = wide > 1.5f;
            float lean = chance.Within(.05f);
            foreach (float pillar in isLong ? (ReadOnlySpan<float>)[-.62f, .02f, .6f] : [-.05f])
                Part(paint.Tint(1.16f), pillar - .035f, pillar + .035f, .58f, .85f, .026f, lean - pillar * .08f);
            foreach (float joint in isLong ? (ReadOnlySpan<float>)[-.56f, .02f, .54f] : [-.6f, .5f])
            {
                Part(paint.Tint(.34f), joint - .008f, joint + .008f, .08f, .56f, -.006f, lean * .5f);
                Part(Zinc.Tint(1.3f), joint - .17f, joint - .06f, .45f, .5f, -.012f);                          // handle
            }
            Part(Zinc.Tint(1.2f), isLong ? -.54f : -.97f, isLong ? .54f : .97f, .27f, .315f, -.008f);         // trim
            if (isLong) foreach (int end in LeftAndRight) Wheel(end * .74f);
        }

        // Pressed flat into its arch.
        void Wheel(float along)
        {
            var at = On(along, .31f, -.014f);
            using var _ = b.Place(Matrix4x4.CreateScale(1.18f, .8f, 1) * MeshBuilder.Turn(0, 0, chance.Within(14)) * Matrix4x4.CreateTranslation(at));
            float radius = size.Y * .33f;
            if (b.Coarse) b.Spot(Tread, 0, 0, -.03f, radius, 8);
            else
            {
                b.Spot(paint.Tint(.5f), 0, .03f, .006f, radius * 1.16f, 9);
                b.Turned(0, 0, 0, 10, (radius, .01f, Tread), (radius, -.03f, Tread), (radius * .6f, -.03f, Tread));
            }
            b.Spot(Zinc.Tint(1.25f), 0, 0, b.Coarse ? -.042f : -.03f, radius * .61f, 10);
            b.Spot(Hollow, 0, 0, b.Coarse ? -.054f : -.042f, radius * .22f, 6);
        }

        void Front()
        {
            Part(Hollow.Tint(.7f), -.58f, .58f, .2f, .5f, .022f);                                             // grille
            for (int bar = 0; bar < 3; bar++) Part(Zinc.Tint(1.25f), -.56f, .56f, .24f + bar * .09f, .27f + bar * .09f, .012f);
            foreach (int lamp in LeftAndRight) Lamp(lamp * .76f, .36f, broken: lamp > 0);
            Bumper();
        }

        void Rear()
        {
            foreach (int lamp in LeftAndRight) Part(Palette.Orange, lamp * .76f - .12f, lamp * .76f + .12f, .3f, .46f, .02f);
            Part(paint.Tint(.4f), -.6f, .6f, .5f, .515f, .022f);                                              // boot's joint
            Bumper();
        }

        void Lamp(float along, float up, bool broken)
        {
            using var _ = b.Place(Matrix4x4.CreateTranslation(On(along, up, .02f)));
            float radius = MathF.Min(size.Y * .17f, wide * .09f);
            var glass = broken ? Hollow : Ivory.Tint(1.25f);
            if (!b.Coarse) b.Turned(0, 0, 0, 10, (radius, .01f, Zinc.Tint(1.2f)), (radius, -.03f, Zinc.Tint(1.2f)), (radius * .78f, -.03f, glass));
            b.Spot(glass, 0, 0, -.029f, radius * .79f);
        }

        // Bent once, with its number plate.
        void Bumper()
        {
            float bend = chance.Within(.4f);
            b.Paint = Zinc.Tint(1.25f);
            Vector3 middle = On(bend, .1f, .012f);
            b.Strut(On(-.96f, .17f, .012f), middle, .032f);
            b.Strut(middle, On(.96f, .15f, .012f), .032f);
            using var _ = b.Place(-bend * .2f * wide, .2f * size.Y, -half - .03f);
            b.Patch(Ivory.Tint(1.25f), 0, -.05f, 0, wide > 1.5f ? .48f : .3f, .115f);
            if (wide > 1.5f) b.Words(Petrol.Tint(.5f), $"{(char)('A' + chance.Next(16))}{chance.Next(10, 99)} {chance.Next(10, 99)}", 0, .0075f, -.006f, .07f);
        }

        // Creased from corner to corner, with the hole of its sun roof.
        void Roof()
        {
            float x = size.X / 2 - .05f, z = size.Z / 2 - .05f, low = size.Y - .045f, bend = chance.Within(.3f) * x;
            Vector3 ridge = new(bend - .12f, size.Y, -z), end = new(bend + .16f, size.Y, z);
            Top(new(-x, size.Y, -z), ridge, end, new(-x, size.Y, z), new(bend - x * .55f, low, 0));
            Top(ridge, new(x, size.Y, -z), new(x, size.Y, z), end, new(bend + x * .5f, low, 0));
        }

        // Four slopes down to a place that has been pressed in.
        void Top(Vector3 p, Vector3 q, Vector3 r, Vector3 s, Vector3 pit)
        {
            ReadOnlySpan<Vector3> rim = [p, q, r, s];
            for (int i = 0; i < 4; i++)
                b.Facet(rim[i], rim[(i + 1) % 4], pit, (at, normal) => paint.Tint(at == pit ? .95f : 1.25f));
        }
    }
}
