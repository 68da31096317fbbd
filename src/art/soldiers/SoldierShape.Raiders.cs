using System;
using System.Numerics;

namespace Art;

/// What only raiders wear. All show a shark's teeth, as solid pieces; the giant among them is built of a few large ones.
sealed partial class SoldierShape
{
    static readonly Paint ivory = new(0xF0E6D0, .25f);

    /// A mask of sheet iron over mouth and chin.
    void IronJaw()
    {
        Patch(darkArmour, skull, Front, 74, [1.54f, 1.552f, 1.57f], [1.646f, 1.638f, 1.652f], .024f);
        Teeth(skull, 1.64f, 1.56f, .0175f, .031f);
    }

    /// Four from above, and three from below that reach between them.
    void Teeth(Form on, float above, float below, float half, float proud)
    {
        if (detail > Detail.Far) return;
        float length = (above - below) * .6f;
        for (int i = -3; i <= 3; i += 2) Tooth(on, i * half, half, above, above - length, proud);
        if (Near) for (int i = -2; i <= 2; i += 2) Tooth(on, i * half, half * .9f, below, below + length * .9f, proud);
    }

    void Tooth(Form on, float x, float half, float root, float tip, float proud)
    {
        Vector3 left = At(x - half, root, 1), right = At(x + half, root, 1), ridge = At(x, root, 1.45f), end = At(x, tip, 1.1f);
        Fang(left, right, ridge, end, At(x, root, 0));

        Vector3 At(float x, float y, float thick)
        {
            var (at, outwards) = on.Before(x, y);
            return at + outwards * (proud * thick);
        }
    }

    /// A pyramid on three corners of its root.
    void Fang(Vector3 left, Vector3 right, Vector3 ridge, Vector3 tip, Vector3 behind)
    {
        b.Paint = ivory;
        var middle = (left + right + ridge + tip + behind) / 5;
        Face(left, ridge, tip);
        Face(ridge, right, tip);
        Face(left, ridge, right);
        Face(left, behind, tip);
        Face(right, behind, tip);

        void Face(Vector3 p, Vector3 q, Vector3 r)
        {
            var normal = Vector3.Normalize(Vector3.Cross(q - p, r - p));
            if (Vector3.Dot(normal, p - middle) < 0) normal = -normal;
            int made = b.Add(p, normal, default);
            b.Add(q, normal, default);
            b.Add(r, normal, default);
            b.Triangle(made, made + 1, made + 2);
        }
    }

    /// Half a car's wing over one shoulder, with spikes.
    void ScrapShoulder(Bone arm, float outside)
    {
        b.Skin = _ => new((int)Bone.Chest, (int)arm, .7f);
        var guard = Rounded(shoulderGuard);
        using (b.Place(Matrix4x4.CreateScale(1.08f, 1, 1.08f)))
        {
            Patch(signal, guard, outside, 128, [1.355f, 1.36f, 1.42f], [1.512f], .03f);
            if (detail < Detail.Distant) Patch(o.Armour.Tint(1.5f), guard, outside, 104, [1.25f, 1.265f, 1.32f], [1.365f], .022f);
            if (detail < Detail.Distant) Spikes(guard, outside);
        }
        Along(arm);
    }

    /// The giant's trunk: one barrel of steel over black cloth, and a collar that his head sits in.
    void Cuirass()
    {
        OnSpine();
        In(o.Armour).Loft([new(1.15f, .172f, .136f, 0, .006f, 2.5f), new(1.2f, .196f, .156f, 0, .008f, 2.5f), new(1.34f, .224f, .178f, 0, .004f, 2.6f),
            new(1.43f, .218f, .166f, 0, -.006f, 2.5f), new(1.49f, .168f, .132f, 0, -.012f, 2.3f)], 20, .01f);
        In(o.Gear).Loft([new(1.13f, .174f, .138f, 0, .006f, 2.5f), new(1.165f, .186f, .148f, 0, .007f, 2.5f)], 20, .008f);       // its rim
        In(o.Gear).Loft([new(1.46f, .15f, .142f, 0, -.012f), new(1.555f, .136f, .136f, 0, -.006f)], 18, .008f);                   // collar
        if (!Near) return;
        foreach (int side in sides)         // two slots to breathe through
            using (b.Place(side * .062f, 1.3f, .182f, side * 10, -4)) In(rubber).Box(0, 0, 0, .066f, .03f, .016f, .005f);
    }

    /// His arm: a dome over the shoulder with one horn, and a gauntlet that widens to the elbow.
    void SteelArm(Bone arm, int side)
    {
        b.Skin = _ => new((int)Bone.Chest, (int)arm, .7f);
        In(o.Armour).Loft([new(1.335f, .108f, .118f), new(1.4f, .117f, .126f), new(1.47f, .108f, .115f), new(1.525f, .072f, .077f), new(1.545f, .03f, .032f),
            new(1.548f, 0, 0)], 20, .01f);
        In(signal).Loft([new(1.3f, .11f, .12f), new(1.345f, .115f, .125f)], 20, .008f);                  // its rim
        if (detail < Detail.Distant) In(ivory).Bar(new(side * .06f, 1.5f, 0), new(side * .125f, 1.62f, .01f), .03f, .003f, 8);      // horn
        On(arm + 1);
        In(o.Armour).Loft([new(.915f, .052f, .055f), new(.98f, .066f, .07f), new(1.07f, .089f, .094f)], Near ? 22 : 12, .004f);                   // gauntlet
        if (Near) In(o.Gear).Loft([new(1.055f, .092f, .097f), new(1.09f, .096f, .101f)], 24, .006f);
    }

    /// His leg: a boot of steel up to a round knee.
    void SteelShin(Bone shin)
    {
        On(shin);
        In(o.Armour).Loft([new(.2f, .104f, .118f, 0, -.01f, 2.4f), new(.24f, .11f, .124f, 0, -.01f, 2.4f), new(.43f, .096f, .11f, 0, -.012f, 2.3f)],
            Near ? 24 : 13, .004f);
        if (detail < Detail.Distant) In(o.Armour).Ball(0, .53f, .024f, .09f, .088f, .094f, 16);
        if (!Near) return;
        foreach (var (y, wide) in ((float, float)[])[(.195f, .118f), (.425f, .11f)])
            In(o.Gear).Loft([new(y, wide, wide + .014f, 0, -.01f, 2.4f), new(y + .035f, wide, wide + .014f, 0, -.01f, 2.4f)], 26, .006f);
    }

    /// A boiler on his back, with two sooty pipes behind his shoulders.
    void Boiler()
    {
        On(Bone.Chest);
        Paint soot = new(0x3A3638, .25f, Grain.Scratches, .5f);
        using var behind = b.Place(0, 0, -.2f);
        In(o.Gear);
        if (detail >= Detail.Distant)
        {
            b.Loft([new(1.16f, .17f, .1f), new(1.58f, .16f, .1f)], 5, closeStart: false);
            return;
        }
        b.Loft([new(1.12f, .09f, .05f), new(1.18f, .165f, .1f), new(1.42f, .2f, .135f), new(1.56f, .17f, .11f), new(1.62f, .08f, .05f)],
            Near ? 14 : 6, closeStart: false);
        foreach (int side in sides)
        {
            In(soot).Bar(new(side * .1f, 1.46f, -.05f), new(side * .13f, 1.72f, -.1f), .042f, .042f, Near ? 10 : 4, true);
            if (Near) b.Bar(new(side * .128f, 1.7f, -.096f), new(side * .134f, 1.75f, -.106f), .054f, .054f, 10, true);      // its mouth
        }
        if (!Near) return;
        foreach (float y in (float[])[1.22f, 1.4f]) In(soot).Loft([new(y, .194f, .129f), new(y + .03f, .21f, .144f)], 14);     // hoops
        In(signal).Box(0, 1.32f, -.128f, .1f, .03f, .012f, .003f);                                          // colour, seen from behind
    }
}
