/*
 * Models the tops of the camp's houses into a MeshBuilder. Top makes the choice: from the roof's
 * size and the seed it takes a further storey, a canopy, a parapet with a creeper or jars, or a
 * ruined wall, and the methods below build it, Canopy closing its ends with GableCloth. A roof is
 * centred on the origin with its floor near y = 0, so half of size.X and size.Z are its edges.
 * Drawing calls that take no paint of their own rely on b.Paint, which has to be set before them.
 * Distant and Coarse leave out detail.
 */
using System;
using System.Numerics;

namespace Art;

/// What people do with their roofs.
static partial class CampHouses
{
    /// <summary>
    /// The choice rests on size.X, the seed and the district's Seed alone, so a house keeps its
    /// kind of roof from one build to the next. A width of exactly 3 still counts as narrow.
    /// </summary>
    static void Top(MeshBuilder b, District district, Paint wall, Vector3 size, int seed)
    {
        if (size.X > 3)
        {
            // Compared with 0 and not with 1, because the remainder of an odd negative difference
            // is -1.
            bool isByThePalm = (seed - district.Seed) % 2 != 0;         // so the plan numbers them
            if (isByThePalm) district.OverArcade(b, wall, size);
            else UpperFloor(b, district, wall, size);       // the town's two-storey houses
            return;
        }
        if (seed % 2 == 0)
        {
            // The seed is even here, so a district can match just one of the two numbers: 4 if its
            // Seed is even, 7 if it is odd. With Seed 10 that is house 14, with Seed 11 it is
            // house 18.
            if (seed - district.Seed is 4 or 7) district.HighHouse(b, wall, size);
            else Canopy(b, district, size);     // over a stall
            return;
        }
        // Odd seeds come here, and halving lets them take turns: 1, 3 and 5 give 0, 1 and 2, and 7
        // begins again, as 7 / 2 = 3 and 3 % 3 = 0.
        switch (seed / 2 % 3)               // on a wall with seats
        {
            case 0: Parapet(b, wall, size); Creeper(b, district, size, seed); break;
            case 1: BrokenStorey(b, wall, size, 1.5f); break;
            default: Parapet(b, wall, size); Jars(b, size); break;
        }
    }

    // Two slopes of striped cloth that sag between ridge and eaves, high enough to walk and aim under. The district's sign hangs in both gables.
    static void Canopy(MeshBuilder b, District district, Vector3 size)
    {
        const float ridge = 1.25f, eaves = -.06f, sag = .42f;
        float reach = size.Z / 2 + .8f, half = size.X / 2 + .3f;
        // An odd count puts an even stripe at both ends. For size.X = 2.4 the cloth is 3 wide, 3 /
        // .5 = 6 becomes 7, and step shrinks to about .43 so that the stripes still fill the
        // width.
        int stripes = (int)MathF.Round(half * 2 / .5f) | 1;
        float step = half * 2 / stripes;
        b.BothSides(side =>
        {
            for (int i = 0; i < stripes; i++)
            {
                float left = i * step - half, right = left + step;
                var cloth = district.Stripe(i);
                // The sag is in middle: at .45 of the reach it hangs at 1.25 * .42 = .525, where a
                // straight slope would be at about .66. The gables below follow these same points.
                Vector3 top = new(left, ridge, 0), middle = new(left, ridge * sag, -reach * .45f), edge = new(left, eaves, -reach), wide = new(step, 0, 0), thick = new(0, .03f, 0);
                b.Paint = cloth;
                b.Flat(Vector3.UnitY, top, top + wide, middle + wide, middle);
                b.Flat(Vector3.UnitY, middle, middle + wide, edge + wide, edge);
                b.Paint = cloth.Tint(.8f);
                // Faces look one way, so the underside needs its own. The outer stretch is enough,
                // since the flat cloth hung below hides the inner one.
                if (!b.Distant) b.Flat(-Vector3.UnitY, middle - thick, middle + wide - thick, edge + wide - thick, edge - thick);
                b.Decal(cloth, -reach - .005f, [new(left, eaves), new(left, eaves - .14f),
                    new((left + right) / 2, eaves - .23f), new(right, eaves - .14f), new(right, eaves)]);      // its hem
            }
            foreach (int end in LeftAndRight) Stay(b, district, new(end * (size.X / 2 - .13f), -.6f, -size.Z / 2), new(end * (half - .1f), eaves, -reach + .04f), .035f);
        });
        float wide = half - .05f, deep = reach * .8f;
        b.Paint = district.OtherCloth.Tint(.6f);
        b.Flat(-Vector3.UnitY, new(-wide, .1f, -deep), new(wide, .1f, -deep), new(wide, .1f, deep), new(-wide, .1f, deep));     // a cloth below: nobody looks into the roof
        foreach (int side in LeftAndRight)
            using (b.Place(side * (half - .05f), 0, 0, side * -90))
            {
                // Up to the slopes, or one would look in below them.
                const float gap = .004f, upper = ridge * (1 - (1 - sag) / 2.25f) - gap, bend = ridge * sag - gap;
                // The slope's height at deep, .8 of the reach, where .2 / .55 of the lower stretch
                // is left: -.06 + .585 * .364 = .153, less gap. The value upper is found likewise
                // at .2 of the reach, .2 / .45 = 1 / 2.25 of the way down from the ridge. If the
                // slope's points move, both must follow.
                float foot = eaves + (ridge * sag - eaves) * .2f / .55f - gap;
                GableCloth(b, district, [(-deep, foot), (-reach * .45f, bend), (-reach * .2f, upper), (0, ridge - gap),
                    (reach * .2f, upper), (reach * .45f, bend), (deep, foot)]);
                // Folds come forward to -.035 and tongues .012 further, so at -.055 the sign
                // clears them.
                using (b.Place(0, .36f, -.055f, scale: .46f)) district.Emblem(b, district.Cloth);
            }
        b.Paint = district.Wood;
        b.Bar(new(-half - .2f, ridge, 0), new(half + .2f, ridge, 0), .05f, sides: 5, closed: true);
    }

    // It hangs from the roof's edge in folds, bound with a broad hem, and ends in tongues.
    static void GableCloth(MeshBuilder b, District district, ReadOnlySpan<(float X, float Y)> edge)
    {
        const float hem = .13f, deep = .035f;
        Paint cloth = district.OtherCloth, bound = district.Cloth;
        for (int i = 1; i < edge.Length; i++)
        {
            Vector3 left = new(edge[i - 1].X, edge[i - 1].Y, Fold(i - 1)), right = new(edge[i].X, edge[i].Y, Fold(i));
            // Square to the strip, seen from above. The edge has to run by rising X: two points
            // with the same X would divide by zero here.
            Vector3 lean = Vector3.Normalize(new((right.Z - left.Z) / (right.X - left.X), 0, -1)), down = new(0, -hem, -.01f);
            b.Blend(lean, (left with { Y = 0 }, Lit(cloth, i - 1)), (right with { Y = 0 }, Lit(cloth, i)), (right, Lit(cloth, i)), (left, Lit(cloth, i - 1)));
            if (b.Distant) continue;
            b.Blend(lean, (left + down, Lit(bound, i - 1)), (right + down, Lit(bound, i)), (right - new Vector3(0, 0, .01f), Lit(bound, i)),
                (left - new Vector3(0, 0, .01f), Lit(bound, i - 1)));
            if (b.Coarse) continue;
            b.Paint = i % 2 == 0 ? bound : cloth;
            Vector3 tip = (left + right) / 2, proud = new(0, 0, -.012f);
            b.Flat(lean, left with { Y = .07f } + proud, right with { Y = .07f } + proud, Vector3.Lerp(tip, right, .4f) with { Y = -.12f } + proud,
                Vector3.Lerp(tip, left, .4f) with { Y = -.12f } + proud);
        }

        // Depth and shade go by the point, not by the strip, so neighbouring strips share both
        // where they meet and the cloth shows no crack.
        static float Fold(int i) => i % 2 == 0 ? 0 : -deep;
        static Paint Lit(Paint paint, int i) => paint.Tint(i % 2 == 0 ? .84f : 1.08f);
    }

    /// Somebody waters it: it grows over the parapet and hangs down on both sides.
    public static void Creeper(MeshBuilder b, District district, Vector3 size, int seed)
    {
        // One generator serves the bushes first and the vines after them. A seed gives the same
        // plant again, but another order of calls would change it.
        var chance = new Random(seed);
        Paint green = new(0x688C40, .1f), flowers = district.Cloth.Tint(1.25f) with { Grain = Grain.None };
        int clumps = (int)(size.X / 1.1f);
        float half = size.X / 2 - .4f;
        b.Bushes(green, flowers, [new(-half * .8f, .26f, .04f, .4f), new(half * .04f, .28f, -.06f, .46f), new(half * .84f, .24f, .05f, .38f)], .34f, chance);
        b.BothSides(side =>
        {
            // The one added gives even a roof narrower than 1.1 a vine. At size.X = 2.4 there are
            // 3, near -.69, 0 and .69 before chance shifts them.
            int vines = clumps + 1;
            for (int i = 0; i < vines; i++)
                b.Vine(green, flowers, new(((i + .5f) / vines - .5f) * size.X * .86f * side + chance.Within(.1f), .42f, -size.Z / 2 - .064f), i % 2 == 0 ? 1.15f : .7f, chance);
        });
    }

    /// A corner of the upper floor still stands.
    static void BrokenStorey(MeshBuilder b, Paint wall, Vector3 size, float height)
    {
        const float thick = .3f;
        float w = size.X / 2, d = size.Z / 2, end = -w + thick / 2;
        b.Chunk(wall.Tint(1.12f), 0, -.06f, 0, size.X + .1f, .14f, size.Z + .1f);                   // the upper floor
        ReadOnlySpan<Vector2> torn = [new(-w, 0), new(-w, height), new(-w * .5f, height * .97f), new(-w * .42f, height * .72f),
            new(-w * .02f, height * .7f), new(w * .1f, height * .45f), new(w * .5f, height * .4f), new(w * .58f, height * .2f), new(w, height * .16f), new(w, 0)];
        Span<Vector2> bare = stackalloc Vector2[torn.Length];                   // its bricks stand out of the plaster
        for (int i = 0; i < torn.Length; i++)
        {
            // Just the broken edge, points 2 to 7, is jagged: even ones move by -.04, odd ones by
            // .08. The upper points also rise by .2, while those at the foot stay at 0.
            float jagged = i is > 1 and < 8 ? i % 2 * .12f - .04f : 0;
            bare[i] = new(torn[i].X * (1 - .06f / w) + jagged, torn[i].Y > 0 ? torn[i].Y + .2f : 0);
        }
        using (b.Place(0, -.04f, d - thick / 2))
        {
            b.Profile(wall, thick, torn);
            // At .18 thick inside a wall of .3 the bricks are buried .06 deep on either face, and
            // show where their outline rises above the plaster's.
            b.Profile(bricks.Tint(.94f), thick - .12f, bare);
        }
        // It ends within the other: two faces in one place would flicker.
        using (b.Place(end + .01f, -.04f, 0, 90))
            b.Profile(wall, thick, [new(thick / 2 - d, 0), new(thick / 2 - d, height * .98f), new(0, height * .9f),
                new(d * .2f, height * .5f), new(d, height * .4f), new(d, 0)]);
        b.Slab(Palette.Stone, w * .4f, 0, -size.Z * .2f, .5f, .16f, .3f);                           // rubble
        b.Slab(Palette.StoneDark, w * .1f, 0, -size.Z * .1f, .3f, .2f, .34f);
    }

    static void Parapet(MeshBuilder b, Paint wall, Vector3 size)
    {
        if (b.Distant)
        {
            b.Upright(wall, 0, 0, 0, size.X, .4f, size.Z);
            return;
        }
        foreach (int side in LeftAndRight)
        {
            b.Slab(wall, 0, 0, side * (size.Z / 2 - .11f), size.X, .4f, .22f);
            b.Slab(wall, side * (size.X / 2 - .11f), 0, 0, .22f, .4f, size.Z - .44f);     // between them: faces in one place would flicker
            // Set in by half its width of .34, a horn is flush with the outer faces. It starts .04
            // below the wall's top, so no gap opens under it.
            foreach (int other in LeftAndRight)
                b.Chunk(wall, side * (size.X / 2 - .17f), .36f, other * (size.Z / 2 - .17f), .34f, .42f, .34f, .5f, .5f);     // horn
        }
    }

    static void Jars(MeshBuilder b, Vector3 size)
    {
        for (int i = 0; i < 2; i++)
            using (b.Place(size.X * (.18f - i * .34f), 0, 0, scale: 1.3f)) Jar(b, clay.Tint(1 - i * .15f), clay.Tint(.7f));
    }

    /// A jar that was lost on the way: half in the sand, with its shards beside it.
    public static void LostJar(MeshBuilder b, Random chance)
    {
        Paint skin = clay.Tint(chance.Between(.85f, 1.15f));
        using (b.Place(0, .06f, 0, 0, 74)) Jar(b, skin, Palette.Lime.Tint(.9f));
        if (b.Coarse) return;
        // Decals are drawn upright, so a tilt of 74 to 86 degrees lays a shard nearly flat. Each
        // lies .004 higher than the last, which keeps overlapping shards out of one plane.
        for (int shard = 0; shard < 5; shard++)
            using (b.Place(chance.Within(.3f), .02f + shard * .004f, chance.Between(.62f, .95f), chance.Next(360), 90 - chance.Between(4, 16)))
                b.Decal(skin.Tint(chance.Between(.7f, 1.2f)), 0, [new(-.08f, -.04f), new(.05f, -.06f), new(.09f, .03f), new(-.02f, .07f)]);
    }

    // For water, 0.65 m high, with a painted shoulder.
    static void Jar(MeshBuilder b, Paint skin, Paint band)
    {
        const int sides = 10;
        b.Paint = skin;
        if (b.Coarse)
        {
            b.Loft([new(0, .12f, .12f), new(.3f, .235f, .235f), new(.54f, .11f, .11f), new(.65f, .14f, .14f)], 7, 0, false, false);
            return;
        }
        b.Loft([new(0, .12f, .12f), new(.16f, .21f, .21f), new(.3f, .235f, .235f), new(.38f, .225f, .225f)], sides, 0, false, false);
        b.Loft([new(.45f, .19f, .19f), new(.54f, .11f, .11f), new(.6f, .1f, .1f), new(.65f, .145f, .145f)], sides, 0, false);
        // This band bridges the two lofts and repeats their end rings, .225 at .38 and .19 at .45;
        // change one and the other must follow. The coarse jar runs through in one loft and has no
        // band.
        b.Shell(band, .38f, .225f, .45f, .19f, sides);
        using (b.Place(0, .656f, 0, 0, 90)) b.Spot(skin.Tint(.26f), 0, 0, 0, .112f, 9);         // its mouth
    }
}
