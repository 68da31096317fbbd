using System;
using System.Numerics;

namespace Art;

/// Hats that only one soldier wears: each is told by its outline from where the helmets are one round dot.
sealed partial class SoldierShape
{
    /// An old soldier's steel hat: a low bowl over a broad brim that slopes down all round, and the face free below it.
    void SteelHat()
    {
        var steel = o.Armour.Tint(.6f);
        using var tilted = b.Place(0, 1.732f, -.004f, 0, -3);
        In(steel.Tint(.86f)).Loft([new(-.022f, .16f, .184f), new(-.014f, .163f, .187f), new(.012f, .118f, .138f), new(.024f, .104f, .122f)], 22, 0);      // brim
        In(steel).Loft([new(.014f, .108f, .127f), new(.046f, .1f, .118f), new(.07f, .08f, .097f, 0, -.002f), new(.086f, .048f, .062f, 0, -.004f),
            new(.091f, 0, 0, 0, -.005f)], 20, 0, closeStart: false);                                            // bowl
        if (!Near) return;
        In(o.Accent).Loft([new(.02f, .1115f, .1305f), new(.034f, .1095f, .128f)], 20, 0, false, false);         // ribbon
    }

    /// A gunner's winter hat: a tall crown, fur turned up over the brow, and flaps that stand off over the ears.
    void FurHat()
    {
        var fur = o.Gear with { Gloss = .02f, Grain = Grain.Cloth, Rough = .9f };
        In(upper.Tint(.9f)).Loft([new(1.7f, .1f, .118f), new(1.745f, .106f, .124f), new(1.79f, .1f, .116f), new(1.806f, .074f, .088f), new(1.81f, 0, 0)], 16, 0,
            closeStart: false);
        using (b.Place(0, 1.744f, .108f, 0, -9)) In(fur).Ball(0, 0, 0, .098f, .038f, .03f, Close ? 11 : 9, 3);       // turned up
        In(fur).Loft([new(1.69f, .1f, .118f), new(1.7f, .118f, .136f), new(1.726f, .12f, .138f), new(1.738f, .1f, .118f)], 16, 0, false, false);      // its rim
        foreach (int side in sides)
            using (b.Place(side * .116f, 1.672f, -.012f, 0, 0, side * 15)) In(fur).Ball(0, 0, 0, .021f, .068f, .056f, Close ? 9 : 8, 2.8f);            // flaps
        if (!Near) return;
        using (b.Place(0, 1.747f, .137f, 0, -9)) In(metal).Ball(0, 0, 0, .017f, .017f, .006f, 7);              // badge
    }

    static readonly Form curl = new(12, [new(-.04f, .044f, .044f), new(-.004f, .064f, .063f), new(.036f, .046f, .045f), new(.055f, 0, 0)]);

    /// Curls that stand round the head like a cloud, kept off the brow by a broad band.
    void Curls()
    {
        if (!Near)
        {
            In(hair).Ball(0, 1.738f, -.03f, .126f, .096f, .116f, 9);
            return;
        }
        In(hair.Tint(.72f)).Ball(0, 1.721f, -.036f, .116f, .09f, .106f, 7);
        for (int ring = 0; ring < 3; ring++)
        {
            int count = Close ? ring == 2 ? 3 : 6 : 5 - ring * 2 + ring / 2;         // in a match fewer and larger: they must stay round
            float rise = float.DegreesToRadians(ring == 0 ? -14 : ring == 1 ? 28 : 66);
            for (int i = 0; i < count; i++)
            {
                float around = ring == 0 ? float.DegreesToRadians(72 + i * 216f / (count - 1)) : (i + ring * .5f) * MathF.Tau / count;
                var (aside, ahead) = MathF.SinCos(around);
                var (up, level) = MathF.SinCos(rise);
                float hangs = ring == 0 ? .03f * MathF.Max(0, -ahead) : 0;
                var at = new Vector3(aside * level * .098f, 1.728f + up * (Close ? .064f : .057f) - hangs, -.03f + ahead * level * .086f);
                var paint = hair.Tint((i + ring) % 2 == 0 ? 1.1f : .94f);
                if (Close) In(paint).Ball(at.X, at.Y, at.Z, .053f, .047f, .051f, 8);
                else using (b.Place(at.X, at.Y, at.Z)) Exact(paint, curl);
            }
        }
        Patch(Felt, skull, Front, 100, [1.722f, 1.719f, 1.7f], [1.752f, 1.75f, 1.732f], .016f);
    }
}
