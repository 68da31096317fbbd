using System;
using System.Numerics;

namespace Art;

/// <summary>
/// What lies on the sand on one side of a camp's cover, where people kneel: so low that nobody stumbles over it, and there from a few steps only.
/// </summary>
/// <param name="half">Of the ground that the cover fills around the origin. This side of it looks to -z.</param>
/// <param name="hasMat">Somebody has knelt there for long, and made himself comfortable.</param>
sealed class CampStrewn(MeshBuilder b, District district, Vector2 half, bool hasMat, int seed)
{
    /// Metres: so far the wind has banked the sand against a cover, and buried what lay there.
    const float Bank = .5f;

    /// Metres around the middle of a mat that stay free.
    const float Clear = .95f;

    static readonly Paint straw = new(0xD8B860, .05f), cinnamon = new(0xA84C30, .05f), brass = new(0xC89030, .7f), paper = new(0xDCD0B0, .05f),
        leaf = new(0x7C9048, .1f), petal = new(0xE4A0A8, .05f);

    readonly Random chance = new(seed);

    /// <param name="hasMat">On one side. Not where flagstones lie.</param>
    public static void Around(MeshBuilder b, District district, Vector2 half, bool hasMat, int seed) =>
        b.BothSides(side => new CampStrewn(b, district, half, side > 0 && hasMat && district.Name != "FORT", seed * 8 + side + 1 + district.Seed).Build());

    void Build()
    {
        Stirred();
        if (hasMat && !b.Distant) Mat();
        if (b.Coarse) return;
        Stones(3, district.Name == "FORT" ? 1.7f : 1.2f);
        switch (district.Name)
        {
            case "SPICE":
                Scatter(6, straw, .18f, .014f);
                Scatter(6, cinnamon, .06f, .014f);
                break;
            case "CAMP":
                Scatter(9, brass, .075f, .026f);
                Scatter(3, paper, .16f, .11f);
                break;
            case "FORT":
                Scatter(12, straw, .24f, .016f);
                break;
            default:
                Scatter(8, petal, .05f, .04f);
                Scatter(5, leaf, .11f, .045f);
                break;
        }
        using (b.Place((chance.Next(2) * 2 - 1) * (half.X + chance.Between(.1f, .5f)), 0, -half.Y - Bank - chance.NextSingle() * .2f, chance.Next(360)))
            CampKit.Grass(b, chance.Between(.26f, .4f), 5, chance);
    }

    // Rather near the cover than far from it.
    Vector2 Anywhere()
    {
        float x = chance.Within(half.X + .4f);
        if (hasMat && MathF.Abs(x) < Clear) x += MathF.CopySign(Clear, x);
        return new(x, -half.Y - Bank - chance.NextSingle() * chance.NextSingle() * 1.2f);
    }

    // Boots and knees have dug into the sand.
    void Stirred()
    {
        for (int i = 0; i < 9; i++)
        {
            Vector2 heel = new(chance.Within(half.X), -half.Y - chance.Between(.35f, 1.3f));
            var (sin, cos) = MathF.SinCos(chance.Within(.8f));
            Vector2 way = new(sin, cos);
            b.Groove(heel, heel + way * .04f, .1f, .55f);
            b.Groove(heel + way * .16f, heel + way * .25f, .12f, .55f);
        }
    }

    void Mat()
    {
        float z = -half.Y - Bank - .6f;
        if (district.Name != "CAMP")
            using (b.Place(chance.Within(.1f), 0, z, 90 + chance.Within(9))) CampCarpets.Carpet(b, district, 1, 1.5f, chance.Next(9));
        else for (int board = 0; board < 3; board++)        // of a broken chest
            using (b.Place(chance.Within(.06f), board * .005f, z + (board - 1) * .2f, chance.Within(3)))
                b.Slab(Palette.Wood.Towards(CampGround.Slate, .3f).Tint(chance.Between(.75f, 1)), 0, 0, 0, chance.Between(.8f, 1.2f), .024f, .17f);
    }

    void Stones(int count, float scale)
    {
        for (int i = 0; i < count; i++)
        {
            var at = Anywhere();
            float size = chance.Between(.022f, .05f) * scale;
            using var _ = b.Place(at.X, -.004f, at.Y, chance.Next(360));
            b.Paint = CampGround.Slate.Tint(chance.Between(.9f, 1.5f));
            b.Loft([new(0, size, size * .75f), new(size * .75f, size * .55f, size * .4f)], 4, 0, closeStart: false);
        }
    }

    // Flat things that have fallen as they liked, none quite level.
    void Scatter(int count, Paint paint, float length, float width)
    {
        for (int i = 0; i < count; i++)
        {
            var at = Anywhere();
            float l = length * chance.Between(.6f, 1.2f) / 2, w = width / 2, bent = chance.Within(l * .3f);
            using (b.Place(at.X, Decals.Coat + .01f, at.Y, chance.Next(360), 90 + chance.Within(9), chance.Within(9)))
                b.Decal(paint.Tint(chance.Between(.75f, 1.15f)), 0, [new(-l, 0), new(bent, w), new(l, w * .3f), new(bent, -w)]);
        }
    }
}
