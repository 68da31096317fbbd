using System;
using System.Numerics;

namespace Art;

/// Sacks that stand open for customers.
static class Sacks
{
    /// Full to its rolled rim, below which the cloth gathers. A stripe in the colour of the goods is woven in.
    /// 0.67 x 1.13 x 0.78 m. Number 2 has a scoop.
    public static void OpenSack(this MeshBuilder b, Paint sacking, Paint goods, int number)
    {
        Paint cloth = sacking.Tint(.96f + number % 2 * .08f), stripe = goods.Tint(.78f) with { Grain = Grain.Cloth };
        if (b.Coarse)
        {
            b.Vessel(12, [(0, .31f, cloth.Tint(.7f)), (.17f, .365f, cloth.Tint(1.04f)), (.33f, .355f, cloth)], Sag);
            b.Vessel(12, [(.33f, .355f, stripe), (.47f, .35f, stripe)], Sag);
            b.Vessel(12, [(.47f, .35f, cloth), (.84f, .3f, cloth.Tint(.6f))], Sag, tone: Crease);
            b.Vessel(12, [(.82f, .35f, cloth.Tint(1.2f)), (.97f, .35f, cloth.Tint(1.3f)), (.97f, .35f, goods), (1.12f, 0, goods.Tint(1.15f))], Sag);
            return;
        }
        const int sides = 18;
        b.Vessel(sides, [(0, .29f, cloth.Tint(.6f)), (.05f, .345f, cloth.Tint(.84f)), (.17f, .365f, cloth.Tint(1.04f)), (.33f, .355f, cloth), (.33f, .355f, stripe),
            (.47f, .35f, stripe), (.47f, .35f, cloth)], Sag, tone: Crease);
        b.Vessel(sides, [(.47f, .35f, cloth), (.62f, .34f, cloth.Tint(.96f)), (.84f, .3f, cloth.Tint(.62f))], Sag, tone: Crease);
        b.Vessel(sides, [(.8f, .3f, cloth.Tint(.8f)), (.83f, .35f, cloth.Tint(1.1f)), (.92f, .36f, cloth.Tint(1.25f)), (.985f, .33f, cloth.Tint(1.3f)),
            (.96f, .29f, cloth.Tint(.8f))], Sag);                                                                               // rolled down
        b.Vessel(sides, [(.95f, .31f, goods.Tint(.78f)), (1.02f, .235f, goods), (1.09f, .13f, goods.Tint(1.12f)), (1.13f, 0, goods.Tint(1.2f))],
            at => Sag(at) + new Vector3(.03f, 0, 0) * (at.Y - .95f) * 5, tone: at => 1 + .06f * MathF.Sin(at.X * 31 + at.Z * 23));
        if (number == 2) Scoop(b, goods);

        Vector3 Sag(Vector3 at)
        {
            float turn = MathF.Atan2(at.X, at.Z) + number, gathered = Math.Clamp((at.Y - .4f) * 3, 0, 1), slack = Math.Clamp(at.Y * 4, 0, 1);
            float wide = 1 + (at.Y < .85f ? .075f * gathered * MathF.Sin(turn * 6) : 0) + .025f * MathF.Sin(turn * 2) + .02f * MathF.Sin(turn * 3 + at.Y * 9) * slack;
            return new(at.X * wide, at.Y + (.026f * MathF.Sin(turn * 2) + (at.Y < .7f ? .022f * MathF.Sin(turn * 3 + 1) : 0)) * slack, at.Z * wide * 1.13f);
        }

        float Crease(Vector3 at) => 1 + .26f * Math.Clamp((at.Y - .4f) * 3, 0, 1) * MathF.Sin((MathF.Atan2(at.X, at.Z) + number) * 6);
    }

    /// A low one, its mouth rolled down around what is in it. 0.68 x 0.34 x 0.68 m.
    public static void ShortSack(this MeshBuilder b, Paint cloth, Paint goods)
    {
        int sides = b.Coarse ? 10 : 20;
        b.Vessel(sides, [(-.02f, .27f, cloth.Tint(.55f)), (.03f, .315f, cloth.Tint(.84f)), (.09f, .33f, cloth.Tint(1.02f)),
            (.15f, .315f, cloth), (.19f, .285f, cloth.Tint(.7f))], Settled, tone: at => 1 + .12f * MathF.Sin(MathF.Atan2(at.X, at.Z) * 9));
        b.Vessel(sides, [(.18f, .275f, cloth.Tint(.75f)), (.195f, .3f, cloth.Tint(1.1f)), (.23f, .305f, cloth.Tint(1.25f)), (.255f, .285f, cloth.Tint(1.3f)),
            (.24f, .25f, cloth.Tint(.8f))], Settled);
        b.Vessel(sides, [(.235f, .265f, goods.Tint(.78f)), (.28f, .19f, goods), (.32f, .09f, goods.Tint(1.12f)), (.335f, 0, goods.Tint(1.2f))], Settled);

        static Vector3 Settled(Vector3 at)
        {
            float turn = MathF.Atan2(at.X, at.Z), wide = 1 + .03f * MathF.Sin(turn * 2 + 1) + (at.Y is > 0 and < .17f ? .02f * MathF.Sin(turn * 5) : 0);
            return new(at.X * wide, at.Y + .008f * MathF.Sin(turn * 3), at.Z * wide);
        }
    }

    // Of wood, left in the heap and half full.
    static void Scoop(MeshBuilder b, Paint goods)
    {
        using var _ = b.Place(.02f, 1.11f, -.1f, 35, -28);
        Paint wood = Palette.Wood.Tint(.8f), rim = Palette.Wood.Tint(1.05f), hollow = Palette.WoodDark.Tint(.8f);
        b.Paint = wood;
        b.Bar(new(0, .02f, -.08f), new(0, .02f, -.3f), .02f, .026f, 6, closed: true);
        b.Vessel(12, [(-.05f, 0, wood), (-.045f, .05f, wood), (0, .086f, wood), (.045f, .1f, rim), (.045f, .082f, rim), (.045f, .082f, hollow), (.012f, .07f, hollow),
            (.012f, .07f, goods.Tint(.8f)), (.042f, .03f, goods.Tint(1.05f)), (.046f, 0, goods.Tint(1.1f))]);
    }
}
