/*
 * Builds two kinds of open sack from lathe-like profiles of height, radius and paint, which Vessel
 * turns into rings and a mould function bends out of true. Both go from the outside inwards: body,
 * rolled mouth, then the heap of goods, each layer starting slightly below the end of the last so
 * that no gap shows. In OpenSack `number` shifts the phase of the waves, so sacks differ without
 * chance, and shading and stitches reuse the cloth's own angles or moulds to stay in step with it.
 */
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
        Paint cloth = sacking.Tint(.96f + number % 2 * .08f) with { Grain = Grain.Worn, Rough = .62f };
        Paint stripe = goods.Tint(.7f) with { Grain = Grain.Worn, Rough = .62f };
        goods = goods with { Grain = Grain.Leaves, Rough = .8f };
        if (b.Coarse)
        {
            // From afar the stripe is one broad band, and the roll and heap share one profile;
            // folds remain, but stitches and scoop are left out.
            b.Vessel(12, [(0, .31f, cloth.Tint(.7f)), (.17f, .365f, cloth.Tint(1.04f)), (.33f, .355f, cloth)], Sag);
            b.Vessel(12, [(.33f, .355f, stripe), (.47f, .35f, stripe)], Sag);
            b.Vessel(12, [(.47f, .35f, cloth), (.84f, .3f, cloth.Tint(.6f))], Sag, tone: Crease);
            b.Vessel(12, [(.82f, .35f, cloth.Tint(1.05f)), (.97f, .35f, cloth.Tint(1.16f)), (.97f, .35f, goods), (1.12f, 0, goods.Tint(1.15f))], Sag);
            return;
        }
        const int sides = 20;
        // Where two rings share height and radius but not paint, as at .31, the colour changes
        // sharply; a single ring would let cloth and stripe run into each other.
        b.Vessel(sides, [(0, .28f, cloth.Tint(.5f)), (.04f, .345f, cloth.Tint(.78f)), (.16f, .37f, cloth.Tint(1.02f)), (.31f, .36f, cloth), (.31f, .36f, stripe),
            (.34f, .36f, stripe), (.34f, .36f, cloth), (.37f, .36f, cloth), (.37f, .36f, stripe), (.47f, .352f, stripe), (.47f, .352f, cloth),
            (.62f, .342f, cloth.Tint(.98f)), (.76f, .318f, cloth.Tint(.8f)), (.85f, .29f, cloth.Tint(.42f))], Sag, tone: Crease);
        // The roll climbs outside to .975, then turns back down inside to .945, which gives the
        // rim its thickness.
        b.Vessel(sides, [(.83f, .3f, cloth.Tint(.6f)), (.835f, .345f, cloth.Tint(.86f)), (.875f, .372f, cloth.Tint(1.04f)), (.93f, .37f, cloth.Tint(1.14f)),
            (.972f, .345f, cloth.Tint(1.18f)), (.975f, .315f, cloth.Tint(1.05f)), (.945f, .29f, cloth.Tint(.6f))], Rolled, tone: Bunched);
        // The heap starts wider than the roll's inner edge, so its border is hidden in the cloth.
        // The added shift grows with height: at 1.115 it is .165 * 5 * .03, about 2.5 cm towards
        // +x.
        b.Vessel(sides, [(.945f, .315f, goods.Tint(.6f)), (.985f, .27f, goods.Tint(.86f)), (1.055f, .175f, goods.Tint(1.02f)), (1.1f, .08f, goods.Tint(1.14f)),
            (1.115f, 0, goods.Tint(1.18f))], at => Sag(at) + new Vector3(.03f, 0, 0) * (at.Y - .95f) * 5, tone: at => 1 + .1f * MathF.Sin(at.X * 31 + at.Z * 23));
        Paint yarn = cloth.Tint(.42f);
        for (int stitch = 0; stitch < 20; stitch++) Sewn(yarn, stitch * MathF.Tau / 20, .905f, .37f, .046f, .011f, 12, Rolled);       // hem
        // Stitches climb from .08 to .696; from the tenth on they use a smaller radius, because
        // the sack narrows there.
        foreach (float seam in (ReadOnlySpan<float>)[.5f, 3.6f])
            for (int stitch = 0; stitch < 12; stitch++) Sewn(yarn, seam, .08f + stitch * .056f, stitch > 8 ? .345f : .364f, .052f, .011f, 24, Sag);
        if (number == 2) Scoop(b, goods);

        // A short thread on the cloth, lying on its round form.
        void Sewn(Paint thread, float turn, float y, float radius, float wide, float high, float roll, Func<Vector3, Vector3> mould)
        {
            // Needs the same mould as the cloth beneath, or the thread would float or sink; the
            // extra .007 keeps it just outside. A turn of 0 faces -z.
            var at = mould(new(MathF.Sin(turn) * (radius + .007f), y, -MathF.Cos(turn) * (radius + .007f)));
            using (b.Place(at.X, at.Y, at.Z, turn * -180 / MathF.PI, 0, roll)) b.Patch(thread, 0, -high / 2, 0, wide, high);
        }

        // Its mouth was turned down by hand: here the roll is thick, there it slips.
        Vector3 Rolled(Vector3 at)
        {
            float turn = MathF.Atan2(at.X, at.Z) + number * 2;
            var sagged = Sag(at);
            float slip = .02f * MathF.Sin(turn * 3) + .012f * MathF.Sin(turn * 7 + 1);
            // Only outward slips droop, and the lower edge droops three times as far: a slip of
            // .03 lowers it by .045 but the top by .015, so the roll thickens there.
            return sagged with { X = sagged.X * (1 + slip * .8f), Z = sagged.Z * (1 + slip * .8f), Y = sagged.Y - MathF.Max(0, slip) * (at.Y < .9f ? 1.5f : .5f) };
        }

        float Bunched(Vector3 at)
        {
            float turn = MathF.Atan2(at.X, at.Z) + number * 2;
            // Same angle and waves as in Rolled; change them together. Runs from .82 to 1.08.
            return 1 + .13f * MathF.Sin(turn * 7 + 1) * MathF.Sin(turn * 3) - .05f;
        }

        Vector3 Sag(Vector3 at)
        {
            // Folds grow from none at .4 to full at .733. Slack is 0 at the ground and 1 from .25
            // up, which keeps the foot level.
            float turn = MathF.Atan2(at.X, at.Z) + number, gathered = Math.Clamp((at.Y - .4f) * 3, 0, 1), slack = Math.Clamp(at.Y * 4, 0, 1);
            // The six folds end at .85, so the rim and goods above stay unpleated.
            float wide = 1 + (at.Y < .85f ? .075f * gathered * MathF.Sin(turn * 6) : 0) + .025f * MathF.Sin(turn * 2) + .02f * MathF.Sin(turn * 3 + at.Y * 9) * slack;
            return new(at.X * wide, at.Y + (.026f * MathF.Sin(turn * 2) + (at.Y < .7f ? .022f * MathF.Sin(turn * 3 + 1) : 0)) * slack, at.Z * wide * 1.13f);
        }

        // Matches the six folds in Sag, so bulges are light and hollows dark.
        float Crease(Vector3 at) => 1 + .26f * Math.Clamp((at.Y - .4f) * 3, 0, 1) * MathF.Sin((MathF.Atan2(at.X, at.Z) + number) * 6);
    }

    /// A low one, its mouth rolled down around what is in it. 0.68 x 0.34 x 0.68 m.
    public static void ShortSack(this MeshBuilder b, Paint cloth, Paint goods)
    {
        int sides = b.Coarse ? 10 : 20;
        // The foot begins at -.02, so the .008 wave in Settled cannot lift it off the floor.
        b.Vessel(sides, [(-.02f, .27f, cloth.Tint(.55f)), (.03f, .315f, cloth.Tint(.84f)), (.09f, .33f, cloth.Tint(1.02f)),
            (.15f, .315f, cloth), (.19f, .285f, cloth.Tint(.7f))], Settled, tone: at => 1 + .12f * MathF.Sin(MathF.Atan2(at.X, at.Z) * 9));
        b.Vessel(sides, [(.18f, .275f, cloth.Tint(.75f)), (.195f, .3f, cloth.Tint(1.1f)), (.23f, .305f, cloth.Tint(1.25f)), (.255f, .285f, cloth.Tint(1.3f)),
            (.24f, .25f, cloth.Tint(.8f))], Settled);
        b.Vessel(sides, [(.235f, .265f, goods.Tint(.78f)), (.28f, .19f, goods), (.32f, .09f, goods.Tint(1.12f)), (.335f, 0, goods.Tint(1.2f))], Settled);

        static Vector3 Settled(Vector3 at)
        {
            // Five soft bulges touch just the body between 0 and .17; foot, roll and goods keep
            // the plain outline.
            float turn = MathF.Atan2(at.X, at.Z), wide = 1 + .03f * MathF.Sin(turn * 2 + 1) + (at.Y is > 0 and < .17f ? .02f * MathF.Sin(turn * 5) : 0);
            return new(at.X * wide, at.Y + .008f * MathF.Sin(turn * 3), at.Z * wide);
        }
    }

    // Of wood, left in the heap and half full.
    static void Scoop(MeshBuilder b, Paint goods)
    {
        // Set near the heap's top at 1.115; the placement lasts until the method returns.
        using var _ = b.Place(.02f, 1.11f, -.1f, 35, -28);
        Paint wood = Palette.Wood.Tint(.8f), rim = Palette.Wood.Tint(1.05f), hollow = Palette.WoodDark.Tint(.8f);
        b.Paint = wood;
        b.Bar(new(0, .02f, -.08f), new(0, .02f, -.3f), .02f, .026f, 6, closed: true);
        // One profile runs up the outside, over the rim, down into the hollow and across the goods
        // to the centre.
        b.Vessel(12, [(-.05f, 0, wood), (-.045f, .05f, wood), (0, .086f, wood), (.045f, .1f, rim), (.045f, .082f, rim), (.045f, .082f, hollow), (.012f, .07f, hollow),
            (.012f, .07f, goods.Tint(.8f)), (.042f, .03f, goods.Tint(1.05f)), (.046f, 0, goods.Tint(1.1f))]);
    }
}
