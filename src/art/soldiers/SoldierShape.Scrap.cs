using System;

namespace Art;

/// What raiders make of what others threw away.
sealed partial class SoldierShape
{
    /// A broad cloth before and behind, in the one colour that tells from afar what sort of raider he is.
    void Rags()
    {
        b.Skin = p => new((int)Bone.Hips, (int)(p.X < 0 ? Bone.ThighL : Bone.ThighR), Math.Clamp((1 - p.Y) / .22f, 0, 1) * Math.Clamp(MathF.Abs(p.X) / .12f, 0, 1) * .92f);
        Drape(o.Gear, skirts.Raised(.025f), -27, 27, 1.01f, [.74f, .6f, .54f, .64f], folds: .018f);
        if (detail == Detail.Shadow) return;
        Drape(o.Gear, skirts.Raised(.02f), 150, 210, 1.01f, [.72f, .56f, .66f], folds: .018f);
        if (detail > Detail.Far) return;
        OnSpine();
        if (o.Poncho) b.Skin = OnArms;
        Painted(o.Poncho ? blanket.Raised(.007f) : body.Raised(.043f));
    }

    /// A mask of sheet iron over mouth and chin, with painted teeth.
    void IronJaw()
    {
        Patch(darkArmour, skull, Front, 74, [1.552f, 1.562f, 1.575f], [1.636f, 1.628f, 1.645f], .02f);
        if (!Near) return;
        for (int tooth = -2; tooth <= 2; tooth++)
        {
            float x = tooth * .019f;
            Film(skull, chalk, x - .0085f, x + .0085f, 2, t => 1.592f + .012f * (1 - Side(t)), _ => 1.617f, .026f);
        }
    }

    /// A boiler on his back, which makes him stoop, with two sooty pipes behind his shoulders.
    void Hump()
    {
        On(Bone.Chest);
        Paint soot = new(0x2C2826, .1f, Grain.Scratches, .8f);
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
            float top = side < 0 ? 1.7f : 1.62f;
            In(soot).Bar(new(side * .12f, 1.46f, -.04f), new(side * .17f, top - .07f, -.08f), .034f, .034f, Near ? 8 : 4);
            if (Near) b.Bar(new(side * .17f, top - .07f, -.08f), new(side * .2f, top, -.13f), .04f, .046f, 8, true);      // its mouth
        }
        if (!Near) return;
        foreach (float y in (float[])[1.22f, 1.4f]) In(soot).Loft([new(y, .194f, .129f), new(y + .03f, .21f, .144f)], 14);     // hoops
        In(signal).Box(0, 1.32f, -.128f, .1f, .03f, .012f, .003f);                                          // colour, seen from behind
    }

    static readonly Paint chalk = new(0xE4DCC8, .05f, Grain.Scratches, .9f);

    /// A shark's teeth across the chest, by hand: one bold sign that all raiders share, and that is read across a yard.
    void Painted(Form on)
    {
        var teeth = o.Poncho ? rubber : chalk;      // on pale cloth in black
        for (int tooth = -2; tooth <= 2; tooth++)
        {
            float x = tooth * .068f;
            Film(on, teeth, x - .033f, x + .033f, 2, t => 1.29f + .095f * Side(t), _ => 1.39f, .002f);
            if (tooth < 2) Film(on, teeth, x + .003f, x + .065f, 2, _ => 1.185f, t => 1.285f - .095f * Side(t), .002f);
        }
    }

    /// Half a tyre on the right shoulder, with nails through it.
    void Tyre()
    {
        const int Right = 1;
        var arm = OnSide(Bone.ArmL, Right);
        using var hanging = AroundArm(Right);
        b.Skin = _ => new((int)Bone.Chest, (int)arm, .7f);
        Patch(rubber.Tint(1.3f), shoulderGuard, SoldierShape.Right, 116, [1.33f, 1.3f, 1.35f], [Top], .045f);
        if (Near)
            foreach (float y in (float[])[1.37f, 1.42f]) Patch(rubber.Tint(.6f), shoulderGuard, SoldierShape.Right, 100, [y], [y + .014f], .051f);      // its tread
        if (detail >= Detail.Distant) return;
        foreach (float bearing in (float[])[-52, 0, 52])
            using (b.Place(MeshBuilder.Turn(0, 90) * shoulderGuard.Frame(SoldierShape.Right + bearing, 1.47f)))
                In(metal).Cylinder(.03f, .16f, .026f, .002f, 5, 0);                                    // nail
    }
}
