using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What the press has left of cars: flat and short, on top of each other. Each still has its face on one side and its tail on the other,
/// its roof bent into the windows, and whatever the press could not fold sticks out.
static class RepairBales
{
    const float Pallet = .1f;

    /// Its sheet, and the bonnet or door of another.
    static readonly (Paint Sheet, Paint Other)[] cars =
        [(Sky, Ivory), (Butter, Petrol), (Mint, Ivory), (Clay, Butter), (Ivory, Clay), (Petrol, Butter)];

    public static void Build(MeshBuilder b, Vector3 size, int seed)
    {
        var chance = new Random(seed);
        int count = (int)MathF.Round(size.Y / .6f);
        float high = (size.Y - Pallet) / count;
        b.Slab(Palette.Wood, 0, .05f, 0, size.X, Pallet - .05f, size.Z);
        foreach (int side in LeftAndRight) b.Slab(Palette.WoodDark, side * size.X * .4f, 0, 0, .16f, .05f, size.Z - .02f);
        b.Slab(Hollow, 0, Pallet, 0, size.X - .3f, size.Y - Pallet - .1f, size.Z - .42f);                       // what shows between them
        for (int i = 0; i < count; i++)
        {
            bool isTop = i == count - 1;
            float lean = isTop || i == 0 || !b.Shows(.03f) ? 0 : (i % 2 * 2 - 1) * chance.Between(.7f, 1.6f);
            using var _ = b.Place(0, Pallet + i * high, 0, (seed + i) % 2 * 180 + chance.Within(1), 0, lean);
            var (sheet, other) = cars[(seed + i * 5) % cars.Length];
            new Pressed(b, size with { Y = high }, sheet with { Gloss = .6f, Rough = .4f }, other with { Gloss = .6f }, chance, isTop, (seed + i) % 3).Build();
        }
    }

    /// One car, its face towards -z.
    /// <param name="make">0 shows its teeth, 1 is a lorry with a tall radiator, 2 a small round one.</param>
    sealed class Pressed(MeshBuilder b, Vector3 size, Paint sheet, Paint other, Random chance, bool isTop, int make)
    {
        readonly int along = b.Coarse ? 2 : 5, across = b.Coarse ? 1 : 2;
        readonly Paint chrome = Zinc.Tint(1.2f) with { Gloss = .8f };

        // From its floor to its roof: the height as a share, how far it lies back, how much that varies, and the paint up to there.
        (float High, float Back, float Dents, Paint Paint)[] Folds => b.Shows(.03f)
            ?
            [
                (0, .09f, 0, sheet), (.1f, .04f, .03f, sheet.Tint(.7f)), (.44f, .03f, .05f, sheet), (.57f, .12f, .04f, sheet.Tint(1.15f)),
                (.72f, .15f, .02f, Hollow), (.78f, .02f, .05f, Hollow.Tint(1.3f)), (1, .03f, .05f, sheet.Tint(1.08f)),
            ]
            : [(0, 0, 0, sheet), (.55f, 0, 0, sheet), (.76f, 0, 0, Hollow.Tint(1.3f)), (1, 0, 0, sheet.Tint(1.08f))];

        public void Build()
        {
            var folds = Folds;
            Vector3[]? below = null;
            Vector3 heart = new(0, size.Y / 2, 0);
            for (int fold = 0; fold < folds.Length; fold++)
            {
                var (high, back, dents, paint) = folds[fold];
                var ring = Ring(high * size.Y, back, dents, isLid: fold == folds.Length - 1, isRoof: high > .6f);
                for (int i = 0, next = 1; i < ring.Length && below != null; i++, next = (i + 1) % ring.Length)
                {
                    // A crease runs now this way, now that.
                    var worn = paint.Tint(chance.Between(.86f, 1.1f));
                    if ((i + fold) % 2 == 0)
                    {
                        b.Facing(heart, below[i], below[next], ring[next], worn);
                        b.Facing(heart, below[i], ring[next], ring[i], paint);
                    }
                    else
                    {
                        b.Facing(heart, below[i], below[next], ring[i], worn);
                        b.Facing(heart, below[next], ring[next], ring[i], paint);
                    }
                }
                below = ring;
            }
            if (isTop) Roof(below!, heart);
            if (!b.Shows(.03f)) return;
            if (!b.Coarse) Posts();
            Face();
            using (b.Place(0, 0, 0, 180)) Tail();
            foreach (int side in LeftAndRight)
                using (b.Place(side * (size.X / 2 - .03f), size.Y * .3f, chance.Within(.12f), side * -90, 0, chance.Within(20))) Wheel(.17f);
        }

        // Bent down to a broken sun roof. The cars below bear the next one there.
        void Roof(Vector3[] edge, Vector3 heart)
        {
            float drop = size.Y - .035f, x = chance.Within(size.X * .06f);
            Vector3 pit = new(x + chance.Within(.1f), size.Y - .07f, chance.Within(.05f));
            for (int i = 0, next = 1; i < edge.Length; i++, next = (i + 1) % edge.Length)
            {
                Vector3 p = Inner(edge[i]), q = Inner(edge[next]);
                var worn = sheet.Tint(chance.Between(.8f, 1.04f));
                b.Facing(heart, edge[i], edge[next], q, worn);
                b.Facing(heart, edge[i], q, p, worn.Tint(1.06f));
                b.Facing(heart, p, q, pit, Hollow.Tint(chance.Between(.9f, 1.5f)));
            }

            Vector3 Inner(Vector3 at) => new(at.X * .44f + x, drop, at.Z * .5f);
        }

        // Its outline at a height, pressed in here and there.
        Vector3[] Ring(float y, float back, float dents, bool isLid, bool isRoof)
        {
            var ring = new Vector3[2 * (along + across)];
            for (int i = 0; i < ring.Length; i++)
            {
                var at = Corner(i);
                float depth = back + chance.NextSingle() * dents, bend = chance.Within(dents * .5f);
                // The press came down on the middle of the roof.
                if (isRoof && !b.Coarse) bend -= (1 - MathF.Abs(at.X)) * .05f - .02f;
                if (isLid) bend = isTop ? -.01f * chance.NextSingle() : MathF.Min(bend, 0);
                bool isCorner = MathF.Abs(at.X) == 1 && MathF.Abs(at.Y) == 1;
                float aside = isCorner && !b.Coarse ? depth + .03f : MathF.Min(depth, .02f + dents);
                ring[i] = new(at.X * (size.X / 2 - aside), y + bend, at.Y * (size.Z / 2 - depth));
            }
            return ring;
        }

        // On the square from -1 to 1, all round.
        Vector2 Corner(int i)
        {
            float x = i < along ? i : i < along + across ? along : i < 2 * along + across ? 2 * along + across - i : 0;
            float z = i < along ? 0 : i < along + across ? i - along : i < 2 * along + across ? across : 2 * (along + across) - i;
            return new(x * 2 / along - 1, z * 2 / across - 1);
        }

        // What held the roof.
        void Posts()
        {
            b.Paint = sheet.Tint(1.1f);
            b.BothSides(_ =>
            {
                for (int post = -1; post <= 1; post++)
                {
                    float x = post * size.X * .36f + chance.Within(.08f), foot = -size.Z / 2 + .1f;
                    b.Strut(new(x, size.Y * .54f, foot), new(x + chance.Within(.2f), size.Y * .8f, foot - .03f), .025f);
                }
            });
        }

        // What the press has left of the windscreen, under a roof in its own colour.
        void Glass()
        {
            float low = size.Y * .57f, high = size.Y * .79f, face = -size.Z / 2 + .004f, wide = size.X * .3f;
            b.Decal(Pane.Tint(1.25f), face, [new(-wide, low), new(wide * .1f, low), new(-wide * .1f, high * .97f), new(-wide * .88f, high)]);
            b.Decal(Pane.Tint(1.6f), face, [new(wide * .3f, low), new(wide, low), new(wide * .84f, high * .95f), new(wide * .22f, high)]);
        }

        // A bonnet that has sprung open, folded down over its nose.
        void Bonnet(float face)
        {
            using var _ = b.Place(0, size.Y * .53f, face - .012f, 0, 4);
            Paint lid = sheet.Tint(1.18f);
            b.Profile(lid, .04f, [new(-size.X * .24f, 0), new(-size.X * .2f, -size.Y * .3f), new(-size.X * .1f, -size.Y * .37f), new(size.X * .1f, -size.Y * .37f),
                new(size.X * .2f, -size.Y * .3f), new(size.X * .24f, 0)]);
            b.Decal(lid.Tint(.8f), -.026f, [new(-.09f, -.03f), new(-.05f, -size.Y * .33f), new(.05f, -size.Y * .33f), new(.09f, -.03f)]);
        }

        void Face()
        {
            float face = -size.Z / 2 + .03f, y = size.Y * .29f;
            if (make > 0 && !b.Coarse) Glass();
            if (make == 1)
            {
                b.Slab(Hollow, 0, y - .12f, face, size.X * .3f, .24f, .06f);
                for (int bar = 0; bar < 4; bar++) b.Patch(Zinc.Tint(1.2f), 0, y - .1f + bar * .057f, face - .034f, size.X * .27f, .026f);
                foreach (int side in LeftAndRight)
                {
                    b.Slab(Zinc, side * size.X * .3f, y - .08f, face, .26f, .17f, .08f);
                    b.Patch(Ivory.Tint(1.35f), side * size.X * .3f, y - .055f, face - .048f, .2f, .12f);
                }
                b.Slab(Hollow.Tint(1.3f), chance.Within(.06f), size.Y * .04f, face - .01f, size.X * .8f, .08f, .07f);
                return;
            }
            if (make == 2)
            {
                foreach (int side in LeftAndRight) b.Headlamp(side * size.X * .3f, y, face - .035f, .14f, isBroken: side > 0);
                if (!b.Coarse) Bonnet(face);
                return;
            }
            bool winks = chance.Next(2) == 0;
            b.Slab(Hollow, 0, y - .065f, face, size.X * .4f, .14f, .05f);
            using (b.Place(0, y, face - .02f, 0, 0, chance.Within(5)))
                for (int tooth = -3; tooth <= 3; tooth++) b.Patch(chrome, tooth * size.X * .056f, -.065f, -.02f, .035f, .13f);
            foreach (int side in LeftAndRight)
                using (b.Place(side * size.X * .33f, y + chance.Within(.02f), face, side * chance.Between(2, 14), chance.Between(-6, 12)))
                    if (b.Coarse) b.Spot(winks && side > 0 ? Hollow : Ivory.Tint(1.3f), 0, 0, -.035f, .115f, 7);
                    else b.Turned(0, 0, 0, 10, (.115f, .1f, sheet), (.115f, -.02f, chrome), (.092f, -.03f, winks && side > 0 ? Hollow : Ivory.Tint(1.35f)),
                        (0, winks && side > 0 ? .03f : -.045f, Ivory));
            Bumper(size.Y * .08f, face - .03f);
            using (b.Place(chance.Within(.2f), size.Y * .12f, face - .08f, 0, -8, chance.Within(14)))
            {
                b.Slab(Ivory.Tint(1.3f), 0, -.05f, 0, .34f, .1f, .015f);
                b.Words(Petrol.Tint(.5f), $"{(char)('A' + chance.Next(8))}{chance.Next(10, 99)}-{chance.Next(10, 99)}", 0, 0, -.014f, .06f);
            }
        }

        void Tail()
        {
            float face = -size.Z / 2 + .03f, y = size.Y * .3f;
            foreach (int side in LeftAndRight)
                using (b.Place(side * size.X * .38f, y, face, 0, 0, chance.Within(8)))
                {
                    b.Slab(Hollow, 0, -.06f, 0, .25f, .12f, .05f);
                    b.Slab(Palette.Orange with { Gloss = .7f }, 0, -.045f, -.02f, .21f, .09f, .04f);
                }
            Bumper(size.Y * .1f, face - .03f);
            float x = chance.Within(size.X * .2f);
            using (b.Place(x, size.Y * .37f, face - .02f, chance.Within(14), chance.Between(4, 12), chance.Within(30)))
                Wheel(.18f);        // the spare one
        }

        // Torn off at one end.
        void Bumper(float y, float z)
        {
            if (make == 1) return;      // it went for scrap before
            int torn = chance.Next(2) * 2 - 1;
            float reach = size.X / 2 - .01f, drop = chance.Between(.04f, .09f);
            if (b.Coarse)
            {
                b.Slab(chrome, 0, y - .03f, z, size.X - .04f, .07f, .07f);
                return;
            }
            b.Paint = chrome;
            b.Hose([new(-torn * reach, y + .03f, z + .07f), new(-torn * reach * .8f, y + .03f, z), new(chance.Within(.15f), y - .01f, z + .02f),
                new(torn * reach * .55f, y + .05f, z - .01f), new(torn * reach, y - drop, z - .02f)], .04f, 5, 1);
        }

        // What the press could not fold. It faces -z.
        void Wheel(float radius)
        {
            using var _ = b.Place(Matrix4x4.CreateScale(1.1f, .85f, 1));
            if (b.Coarse)
            {
                b.Spot(Tread.Tint(1.2f), 0, 0, -.01f, radius, 8);
                b.Spot(other, 0, 0, -.022f, radius * .6f, 6);
                return;
            }
            b.Turned(0, 0, 0, 12, (radius, .14f, Tread), (radius, -.01f, Tread.Tint(1.35f)), (radius * .6f, -.02f, other));
            b.Spot(other, 0, 0, -.012f, radius * .61f, 10);
            b.Spot(chrome, 0, 0, -.02f, radius * .25f, 6);
        }
    }
}
