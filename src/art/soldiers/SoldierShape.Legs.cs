using System;
using System.Numerics;

namespace Art;

/// Legs and boots.
sealed partial class SoldierShape
{
    /// Around the bones, as they stand: a strong thigh, a narrow knee, a calf, and two folds that hang over the boot.
    static readonly Form leg = new(14,
    [
        new(.225f, .056f, .062f, 0, -.012f),        // tucked into the boot
        new(.237f, .084f, .093f, 0, -.012f),
        new(.262f, .093f, .103f, 0, -.012f),        // hanging over it
        new(.288f, .083f, .094f, 0, -.012f),
        new(.316f, .074f, .086f, 0, -.014f),
        new(.345f, .072f, .086f, 0, -.018f),
        new(.42f, .079f, .1f, 0, -.028f),           // calf
        new(.49f, .064f, .074f, 0, -.004f),
        new(.535f, .067f, .08f, 0, .01f),           // knee
        new(.7f, .091f, .104f, 0, .006f),
        new(.8f, .102f, .117f),                     // thigh
        new(.87f, .097f, .117f, 0, -.002f, 2.3f),
        new(.94f, .082f, .114f, 0, -.004f, 2.3f),
        new(.99f, .055f, .085f),                    // hip
    ]);

    /// A plate on the shin: it lies on the cloth's folds, and goes round the calf.
    static readonly Form greave = new(10,
    [
        new(.24f, .087f, .102f, 0, -.012f), new(.3f, .081f, .1f, 0, -.014f), new(.36f, .075f, .098f, 0, -.018f), new(.42f, .079f, .104f, 0, -.024f),
        new(.46f, .069f, .092f, 0, -.012f),
    ]);

    /// Working trousers: straight down over the boot's shaft.
    static readonly Form straightLeg = leg with
    {
        Rings =
        [
            new(.196f, .078f, .084f, 0, -.01f), new(.2f, .088f, .097f, 0, -.01f), new(.235f, .089f, .1f, 0, -.012f), new(.28f, .086f, .099f, 0, -.013f),
            new(.316f, .085f, .098f, 0, -.015f), new(.345f, .085f, .099f, 0, -.017f), new(.42f, .086f, .103f, 0, -.022f), new(.49f, .08f, .092f, 0, -.002f),
            new(.535f, .083f, .096f, 0, .009f), new(.7f, .101f, .12f, 0, .005f), .. leg.Rings[10..]
        ]
    };

    /// So much cloth that it billows over the wraps around the calf.
    static readonly Form baggyLeg = leg with
    {
        Rings =
        [
            new(.225f, .062f, .068f, 0, -.012f), new(.25f, .068f, .076f, 0, -.013f), new(.3f, .069f, .08f, 0, -.015f), new(.352f, .073f, .086f, 0, -.018f),
            new(.36f, .09f, .104f, 0, -.018f), new(.385f, .112f, .128f, 0, -.016f), new(.42f, .118f, .134f, 0, -.012f), new(.48f, .116f, .131f, 0, -.002f),
            new(.545f, .112f, .126f, 0, .004f), new(.7f, .114f, .13f, 0, .004f), new(.8f, .112f, .134f), .. leg.Rings[11..]
        ]
    };

    /// Riding breeches: wide at the thigh, tight from the knee down.
    static readonly Form breechesLeg = leg with
    {
        Rings =
        [
            new(.225f, .056f, .062f, 0, -.012f), new(.26f, .058f, .064f, 0, -.012f), new(.3f, .06f, .068f, 0, -.014f), new(.34f, .064f, .074f, 0, -.017f),
            new(.38f, .07f, .084f, 0, -.02f), new(.41f, .073f, .089f, 0, -.022f), new(.44f, .074f, .088f, 0, -.016f), new(.5f, .069f, .08f, 0, .002f),
            new(.55f, .074f, .086f, 0, .01f), new(.66f, .112f, .112f, 0, .004f), new(.76f, .128f, .128f), new(.86f, .11f, .126f, 0, -.002f, 2.3f), .. leg.Rings[12..]
        ]
    };

    /// In high boots nothing hangs.
    static readonly Form tuckedLeg = leg with
    {
        Rings =
        [
            new(.225f, .056f, .062f, 0, -.012f), new(.26f, .058f, .064f, 0, -.012f), new(.3f, .06f, .068f, 0, -.014f), new(.34f, .064f, .074f, 0, -.017f),
            new(.38f, .07f, .084f, 0, -.02f), new(.41f, .074f, .09f, 0, -.022f), new(.44f, .074f, .089f, 0, -.016f), .. leg.Rings[7..]
        ]
    };

    static readonly Form bareLeg = new(12,
    [
        new(.225f, .052f, .057f, 0, -.012f),
        new(.3f, .053f, .06f, 0, -.014f),
        new(.4f, .071f, .084f, 0, -.02f),           // calf
        new(.47f, .058f, .065f, 0, -.004f),
        new(.52f, .064f, .072f, 0, .01f),           // knee
        new(.57f, .066f, .074f, 0, .008f),
        new(.66f, .074f, .084f, 0, .004f),
    ]);

    /// From near it has a kneecap between two hollows, a shin, and a calf in two halves.
    static readonly Form finestLeg = (bareLeg with
    {
        Sides = 16, Softness = .006f,
        Bumps =
        [
            new(0, .535f, 34, .034f, .009f), new(0, .492f, 26, .02f, .005f), new(46, .53f, 24, .034f, -.006f), new(0, .37f, 16, .12f, .005f),
            new(34, .37f, 22, .1f, -.003f), new(132, .405f, 34, .07f, .007f), new(180, .4f, 18, .08f, -.005f), new(180, .53f, 36, .025f, -.005f),
            new(24, .6f, 20, .035f, .005f),
        ],
    }).Flowing(.015f, 1);

    /// Shut round the leg: one sees into them from below.
    static readonly Form shorts = leg with
    {
        Rings = [new(.574f, .06f, .068f, 0, .008f), new(.575f, .1f, .112f, 0, .006f), new(.66f, .102f, .116f, 0, .006f), .. leg.Rings[10..]]
    };

    static readonly Form boot = new(16,
    [
        new(.031f, .067f, .15f, 0, .044f, 2.8f),    // flush with the sole: a ledge there would be a row of bright dots
        new(.04f, .063f, .144f, 0, .044f, 2.8f),
        new(.066f, .062f, .141f, 0, .044f, 2.8f),   // toe
        new(.092f, .058f, .124f, 0, .031f, 2.6f),
        new(.112f, .057f, .095f, 0, .007f, 2.4f),   // instep
        new(.15f, .058f, .074f, 0, -.008f, 2.2f),   // ankle
        new(.25f, .067f, .074f, 0, -.012f),
    ]);

    /// Below trousers that hang over it.
    static readonly Form lowBoot = boot with { Rings = [.. boot.Rings[..6], new(.25f, .058f, .068f, 0, -.012f)] };

    static readonly Ring[] sole = [new(.004f, .071f, .154f, 0, .044f, 2.9f), new(.027f, .073f, .156f, 0, .044f, 2.9f), new(.04f, .064f, .146f, 0, .044f, 2.8f)];

    /// With few corners the two would cross in teeth: here it ends where the boot begins.
    static readonly Ring[] plainSole = [new(.004f, .071f, .154f, 0, .044f, 2.8f), new(.032f, .0672f, .1502f, 0, .044f, 2.8f)];

    /// Trousers are of two cloths, and below the belt, too, something has his colour.
    readonly Paint second = o.Trousers.Tint(.52f), stripe = o.Accent with { Glow = 0 };

    /// How his trousers are cut.
    readonly Form trousers = UnderCoat(o, o.Cut switch
    {
        Cut.Straight => straightLeg,
        Cut.Baggy => baggyLeg,
        Cut.Breeches => breechesLeg,
        _ => o.HighBoots || o.Giant ? tuckedLeg : leg,
    });

    /// A coat lies close to the thighs, which would come through.
    static Form UnderCoat(Outfit o, Form leg) => !o.Coat ? leg : leg with
    {
        Rings = Array.ConvertAll(leg.Rings, ring => ring.Y is > .6f and < .95f ? ring with { Rx = ring.Rx * .91f, Rz = ring.Rz * .93f } : ring)
    };

    /// <summary>A fold: a crescent of shade with a clean edge, painted on a limb.</summary>
    /// <param name="rise">How much higher its ends are than its middle.</param>
    void Fold(Paint cloth, Form on, float bearing, float half, float y, float rise, float thick = .02f) =>
        Patch(cloth.Tint(.78f), on, bearing, half, [y, y + rise * .36f, y + rise],
            [y + thick, y + thick * .72f + rise * .36f, y + thick * .1f + rise], .005f);

    /// Where cloth gathers: at the groin, from the hollow of the knee to both sides of it, and once over the boot. Thigh and shin between them are smooth.
    static readonly Bump[] legCreases =
    [
        new(30, .88f, 70, .026f, -.011f, -.03f),
        new(140, .575f, 76, .024f, -.0115f, -.03f), new(150, .505f, 84, .024f, -.0115f, -.012f),
        new(120, .31f, 96, .021f, -.0095f, -.012f),
    ];

    /// A limb's cloth from near: its creases are hollows, so that what lies on it clears them.
    static Form Creased(Form cloth, Bump[] creases, float upTo, int sides = 14) =>
        (cloth with { Sides = sides, Bumps = creases, Softness = .005f, Lift = -.003f }).Finer(.028f, upTo);

    /// How deep the folds of trousers are in front and behind: most over the boots, behind the knee and at the groin.
    static readonly (float Y, float Front, float Behind)[] legGathers =
    [
        (.2f, .8f, .8f), (.32f, .9f, .9f), (.38f, .15f, .2f), (.45f, .15f, .3f), (.52f, .4f, .93f), (.6f, .3f, .6f),
        (.68f, .15f, .15f), (.76f, .15f, .15f), (.84f, .93f, .4f), (.95f, .6f, .3f),
    ];

    /// Cloth with folds as deep as a limb gathers it there. A picture has them: see Grain.Worn.
    static Paint Folded(Paint cloth, ReadOnlySpan<(float Y, float Front, float Behind)> gathers, float bearing, float y)
    {
        if (cloth.Grain != Grain.Worn) return cloth;
        int i = 0;
        while (i + 2 < gathers.Length && y > gathers[i + 1].Y) i++;
        var (low, high) = (gathers[i], gathers[i + 1]);
        float t = Math.Clamp((y - low.Y) / (high.Y - low.Y), 0, 1), behind = .5f - .5f * MathF.Cos(float.DegreesToRadians(bearing));
        return cloth with { Rough = float.Lerp(float.Lerp(low.Front, high.Front, t), float.Lerp(low.Behind, high.Behind, t), behind) };
    }

    /// The same from near, where its creases are hollows too.
    static Paint Folded(Paint cloth, ReadOnlySpan<(float Y, float Front, float Behind)> gathers, Bump[] creases, float bearing, float y)
    {
        const float Deepest = .005f;
        float deep = 0;
        foreach (var crease in creases) deep += crease.At(bearing, y);
        return Folded(cloth.Tint(1.05f + MathF.Max(deep, -Deepest) * 27), gathers, bearing, y);
    }

    void Folds(int side)
    {
        if (Fine && !o.Coat)        // the pocket's edge, sewn twice
        {
            Strap(o.Trousers.Tint(.6f), trousers.Raised(.002f), .0035f, (side * 30, .965f), (side * 42, .915f), (side * 60, .875f), (side * 84, .855f));
            Stitches(o.Trousers, trousers.Raised(.001f), (side * 26, .95f), (side * 38, .9f), (side * 58, .86f), (side * 84, .84f));
        }
        if (Close && o.Cut != Cut.Breeches && !o.HeavyArmour && !o.Broad)
            Strap(o.Trousers.Tint(.62f), trousers.Raised(.0035f), .0045f, (side * 84, .9f), (side * 86, .74f), (side * 88, .6f), (side * 88, .5f),
                (side * 88, o.HighBoots ? .44f : .3f));         // seam
    }

    /// Of what high boots hide only the end is left.
    Form InBoots(Form leg) => o.HighBoots ? leg with { Rings = [leg.Rings[0], .. leg.Rings[4..]] } : leg;

    void Leg(int side)
    {
        Bone thigh = OnSide(Bone.ThighL, side), shin = thigh + 1;
        Vector2 other = side < 0 ? default : new(.2f, .11f);        // folds than those of the other leg
        using var standing = Around(thigh, Girth(.92f, 1.17f, 1.05f));
        b.Skin = p => p.Y > .75f ? Rig.Joint(Bone.Hips, thigh, .9f, p.Y, .09f) : Rig.Joint(thigh, shin, .52f, p.Y, .06f);
        if (o.Shorts)
        {
            if (Close) finestLeg.BuildExactly(In(o.Skin)); else Bare(o.Skin, bareLeg);
            if (Close) Creased(shorts, legCreases, .95f, Fine ? 22 : 16).BuildExactly(b, (bearing, y) => Folded(o.Trousers, legGathers, legCreases, bearing, y));
            else if (Near) (shorts with { Sides = 17 }).BuildExactly(b, (bearing, y) => Folded(o.Trousers, legGathers, bearing, y));
            else Bare(o.Trousers, shorts);
            if (Near) Band(o.Trousers.Tint(1.3f), shorts, [.578f], [.612f], .011f);                       // turned up
        }
        else if (!Near) AsFar(trousers.Of(0, 2, 6, 8, 10, 12, 13), trousers.Of(2, 8, 10, 12), trousers.Of(2, 8, 12)).BuildExactly(In(o.Trousers));
        else if (Close)
            (Creased(InBoots(trousers), legCreases, .95f) with { Pattern = other }).BuildExactly(b, (bearing, y) => Folded(o.Trousers, legGathers, legCreases, bearing, y));
        else (InBoots(trousers) with { Sides = 17, Pattern = other }).BuildExactly(b, (bearing, y) => Folded(o.Trousers, legGathers, bearing, y));
        if (o.Shorts) Band(o.Trousers.Tint(1.3f), bareLeg, [.24f], [.31f], .016f);                          // sock
        if (o.HighBoots) Band(o.Leather, trousers, [.235f], [.425f, .42f, .4f], .012f);    // the boot's shaft
        if (o.Giant)
        {
            SteelLeg(thigh, shin, side);
            return;
        }
        if (o.HeavyArmour) LegPlates(side);
        if (o.HeavyArmour && Close)         // what holds them
        {
            Band(rubber.Tint(1.3f), trousers, [.345f], [.369f], .008f);
            if (!o.Coat && side < 0) Band(rubber.Tint(1.3f), trousers, [.7f], [.724f], .008f);       // on the other one is the holster
        }
        if (o.Frame)
        {
            var bends = b.Skin;
            LegFrame(side, thigh, shin);
            b.Skin = bends;
        }
        if (!o.Coat && !o.Fangs && !o.ToolBelt && !o.Frame && side > 0) Holster();
        var bending = b.Skin;
        b.Skin = _ => new((int)shin, (int)thigh, .12f);         // halfway between them a folded leg would swallow it
        if (o.Plates && !greatcoat && detail <= Detail.Far)             // knee pad
        {
            if (Close) In(darkArmour.Tint(.6f)).Ball(0, .543f, .06f, .061f, .066f, .042f, Fine ? 16 : 11, 2.6f);           // its rim
            In(lowerArmour.Tint(Close ? .88f : .78f));
            if (Close) b.Ball(0, .543f, .066f, .05f, .055f, .046f, 16, 2.5f);
            else using (b.Place(0, .543f, o.Cut == Cut.Plain ? .056f : .071f, 0, 90))         // round from the front, however few its corners are
                b.Loft([new(0, .058f, .058f, Square: 2.6f), new(.035f, .056f, .056f, Square: 2.6f), new(.054f, .036f, .036f, Square: 2.4f)], Near ? 17 : 11, 0, closeStart: false);
        }
        b.Skin = bending;
        if (!Near) return;
        On(shin);       // fills out the knee of whoever squats, where the leg folds flat
        if (o.Shorts) In(o.Skin).Ball(0, .522f, .006f, Close ? .055f : .06f, .06f, Close ? .054f : .062f, Close ? 10 : 7);
        else In(o.Trousers).Ball(0, .522f, .008f, .065f, .073f, .074f, Fine ? 6 : Close ? 10 : 7);
        b.Skin = bending;
        if (Close && o.Plates && !greatcoat && !o.HeavyArmour) Band(o.Vest.Tint(1.15f), trousers, [.508f], [.532f], .007f);     // the pad's strap
        if (o.HeavyArmour)
        {
            Patch(signal, greave.Raised(.0125f), Front, 70, [.382f], [.402f], .004f);       // the greave's stripe
            if (!o.Coat && !o.Frame && !o.Engine) Patch(darkArmour, trousers.Raised(.0145f), side * 24, 32, [.685f], [.77f], .005f);     // inlay
        }
        if (!o.Coat && side < 0 && !o.HeavyArmour && !o.ToolBelt) ThighPocket(o.Shorts ? shorts : trousers, -108, o.Shorts ? .64f : .592f);
        if (o.Shorts) return;
        if (o.Cut == Cut.Straight) Band(o.Trousers.Tint(1.25f), trousers, [.198f], [.232f], Close ? .006f : .0095f);        // turned up
        Folds(side);
        if (!o.Coat) Patch(o.Trousers.Tint(.66f), trousers, Back + side * 7, 36, [.685f], [.85f], .006f);     // the seat, of stronger cloth
        if (!o.Plates && !o.Dome) Patch(second, trousers, Front, 42, [o.HighBoots ? .45f : .42f], [.61f, .605f, .59f], .006f);     // stronger cloth
        else if (o.Plates && !o.HeavyArmour && !greatcoat)          // the same round a knee pad, sewn on
        {
            Patch(o.Trousers.Tint(.6f), trousers, Front, 50, [o.HighBoots ? .45f : .395f], [.675f, .672f, .65f], .006f);
            Stitches(o.Trousers.Tint(.6f), trousers.Raised(.0065f), (-46, .41f), (-46, .645f), (-24, .66f), (0, .664f), (24, .66f), (46, .645f), (46, .41f));
        }
    }

    /// On shin and thigh: they go round the leg.
    void LegPlates(int side)
    {
        if (!Near)
        {
            Patch(lowerArmour, leg, Front, 60, [.26f], [.42f], .016f);
            if (!o.Coat) Patch(lowerArmour, leg, side * 20, 45, [.63f, .66f], [.82f], .024f);
            return;
        }
        Patch(lowerArmour, greave, Front, 80, [.258f, .262f, .3f], [.442f, .436f, .405f], .0125f);
        if (!o.Coat) Patch(lowerArmour, trousers, side * 24, 56, [.628f, .636f, .67f], [.82f, .812f, .765f], .0145f);
    }

    /// On the thigh that carries no weapon, sewn on: it bends with the cloth.
    void ThighPocket(Form on, float bearing, float low)
    {
        Patch(canvas, on, bearing, 42, [low], [.74f], .019f);
        Patch(canvas.Tint(1.25f), on, bearing, 45, [.692f, .688f], [.748f], .027f);                    // flap
        if (Close) Patch(o.Leather, on.Raised(.027f), bearing, 7, [.682f], [.714f], .005f);             // its buckle
    }

    void Holster()
    {
        if (!Near) return;
        Band(o.Vest, trousers, [.725f], [.757f], Close ? .007f : .013f);                                                     // thigh strap
        Patch(o.Vest, trousers, Right, 26, [.7f], [.85f], .01f);                                             // pad
        Patch(o.Vest, trousers, Right, 9, [.85f], [.97f], .008f);                                            // hanger
        using var outside = b.Place(.114f, .77f, .005f, 0, 6);
        In(o.Leather).Plate([new(-.005f, -.1f), new(.035f, -.1f), new(.042f, .05f), new(-.045f, .05f), new(-.04f, -.005f)], .046f, .012f);
        In(metal.Tint(.55f)).Box(0, .07f, .018f, .028f, .07f, .034f, .006f);                            // the pistol's slide
        using (b.Place(0, .078f, -.03f, 0, 14)) In(rubber).Box(0, 0, 0, .028f, .036f, .085f, .008f);    // its grip
    }

    void Boot(int side)
    {
        var foot = OnSide(Bone.FootL, side);
        using var standing = Around(OnSide(Bone.ThighL, side), Bulky ? Girth(.9f, 1.12f) : Girth(1.02f, 1.12f, 1.16f));
        Between(foot - 1, foot, .16f, .045f);
        var hide = o.Giant ? lowerArmour : o.Leather with { Gloss = .05f };     // his are of steel; in polish the horizon would be a ring round each toe
        Exact(hide, o.Cut == Cut.Straight ? lowBoot : boot);      // upper
        if (detail == Detail.Shadow) return;
        In(rubber.Tint(1.5f)).Loft(Close ? sole : plainSole, boot.Sides, .005f, closeStart: Near, closeEnd: false);     // sole
        if (!Near) return;
        if (o.Giant) Patch(o.Gear, boot, Front, 62, [.03f], [.1f, .094f, .075f], .014f);                // toe cap
        if (o.Cut != Cut.Straight) Band(hide.Tint(.75f), boot, [.205f], [.24f], .0095f);                 // cuff
        Patch(rubber.Tint(1.5f), boot, Back, 58, [.034f], [.1f, .082f, .05f], .0095f);                    // the heel's guard
        if (!o.Giant) Band(hide.Tint(1.6f), boot, [.142f], [.166f], .0095f);                                // a strap round the ankle
        if (!Close) return;
        Patch(hide.Tint(.7f) with { Grain = Grain.None }, boot, Front, 48, [.03f], [.096f, .09f, .07f], .011f);                // toe cap
        foreach (float y in (float[])[.116f, .142f, .174f])
            Pouch(canvas, boot, Front, y, .052f, .01f, .005f, .003f);                                   // lace
    }
}
