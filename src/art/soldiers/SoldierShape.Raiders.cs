using System;
using System.Numerics;

namespace Art;

/// What only raiders wear. Each face is one large shape that is told from afar: a jaw, a single eye, a horn. The giant is built of plates.
sealed partial class SoldierShape
{
    static readonly Paint ivory = new(0xF0E6D0, .25f), rust = new(0x7C2A20, .35f, Grain.Scratches, .9f);

    /// A jaw of iron over his own: it bites from below, with two tusks.
    void IronJaw()
    {
        var iron = o.Armour.Tint(1.15f);
        In(iron).Loft([new(1.522f, .052f, .07f, 0, .052f, 2.6f), new(1.546f, .084f, .108f, 0, .044f, 3), new(1.596f, .094f, .118f, 0, .032f, 3.2f)],
            Near ? 20 : 10, .006f);
        Tusks(.068f, 1.584f, .116f, .056f, .022f);        // they end below the eyes
        if (!Near) return;
        In(rubber).Loft([new(1.594f, .083f, .108f, 0, .028f, 3.2f), new(1.612f, .08f, .104f, 0, .022f, 3)], 20, .002f);       // the dark of the mouth
        foreach (int side in sides) Knob(iron.Tint(1.4f), skull, side * 92, 1.606f, .034f, .03f);                 // its joint
    }

    /// They stand on the lower jaw and lean outwards.
    void Tusks(float aside, float y, float ahead, float length, float thick)
    {
        if (detail >= Detail.Distant) return;
        foreach (int side in sides)
        {
            Vector3 root = new(side * aside, y, ahead), bend = root + new Vector3(side * .012f, length * .5f, .014f);
            Strand(ivory, 9, new(root, thick), new(bend, thick * .8f), new(bend + new Vector3(side * .002f, length * .5f, -.004f), .002f));
        }
    }

    /// One great eye in a ring fills the hood; below it is what he breathes through.
    void OneEye()
    {
        const float Height = 1.668f;
        Knob(rubber, skull, Front, 1.584f, .044f, .034f, 14);                                           // mouthpiece
        using var ahead = b.Place(0, Height, .092f, 0, 90);
        In(o.Armour.Tint(1.7f)).Cylinder(0, .034f, .08f, .07f, 22, .01f);                               // ring
        if (Near) In(rubber).Cylinder(.02f, .038f, .06f, .058f, 22, .002f);
        In(o.Lens).Ball(0, .03f, 0, .052f, .026f, .052f, Near ? 20 : 12);
    }

    /// Half a car's wing over one shoulder, with spikes.
    void ScrapShoulder(Bone arm, float outside)
    {
        b.Skin = _ => new((int)Bone.Chest, (int)arm, .7f);
        var guard = Rounded(shoulderGuard);
        using (b.Place(Matrix4x4.CreateScale(1.08f, 1, 1.08f)))
        {
            Patch(rust, guard, outside, 128, [1.355f, 1.36f, 1.42f], [1.512f], .03f);
            Patch(signal, guard, outside, 124, [1.352f, 1.357f, 1.41f], [1.376f, 1.381f, 1.434f], .036f);       // his colour along its rim
            if (detail < Detail.Distant) Patch(o.Armour.Tint(1.5f), guard, outside, 104, [1.25f, 1.265f, 1.32f], [1.365f], .022f);
            if (detail < Detail.Distant) Spikes(guard, outside);
        }
        Along(arm);
    }

    /// The giant's helmet has a horn on its brow, and a jaw of steel that hangs on two bolts.
    void HornedJaw()
    {
        if (detail != Detail.Shadow) In(rubber).Loft([new(1.53f, .088f, .1f, 0, .008f, 2.6f), new(1.64f, .104f, .122f, 0, .004f, 2.6f)],
            Near ? 18 : 10, .004f);       // the dark behind it
        (b.Paint, b.Edge) = (o.Armour, o.Armour.Tint(1.55f));
        using (b.Place(0, 1.566f, .084f, 0, 8)) b.Box(0, 0, 0, .2f, .08f, .15f, .014f, 1.16f, 1.14f);
        b.Edge = null;
        Tusks(.08f, 1.6f, .146f, .09f, .025f);
        In(ivory).Bar(new(0, 1.728f, .088f), new(0, 1.818f, .24f), .044f, .003f, 12);
        if (!Near) return;
        foreach (int side in sides)
        {
            Film(shell, new(0xFFE08A, 0, Glow: .9f), side * .016f, side * .056f, 4, t => 1.652f + .015f * t,
                t => 1.66f + .032f * MathF.Sqrt(t) - .006f * t * t, .013f);                                       // angry eyes
            Knob(o.Gear.Tint(1.6f), shell, side * 90, 1.614f, .044f, .03f, 17);
            Knob(metal, shell, side * 90, 1.614f, .017f, .038f, 6);
        }
    }

    /// A plate of the giant's: thick, with bare edges, and a bolt in each corner of its front.
    void Armoured(float x, float y, float z, float width, float height, float depth, float taper = 1)
    {
        (b.Paint, b.Edge) = (o.Armour, o.Armour.Tint(1.55f));
        b.Box(x, y, z, width, height, depth, .016f, taper, taper);
        b.Edge = null;
        if (!Near) return;
        foreach (int side in sides)
            foreach (int up in sides)
                In(o.Gear.Tint(1.5f)).Box(x + side * (width / 2 - .034f) * (up > 0 ? taper : 1), y + up * (height / 2 - .03f),
                    z + depth / 2 * (up > 0 ? taper : 1) + .002f, .022f, .022f, .014f, .005f);
    }

    /// Where the giant's paint has come off, ragged and down to the iron.
    void Chip(Form on, float bearing, float half, float y, float high, float lift)
    {
        if (Near) Patch(primer, on, bearing, half, [y + high * .2f, y, y + high * .45f], [y + high, y + high * .6f, y + high * .75f], lift);
    }

    static readonly Paint primer = new(0x5A4C3C, .2f, Grain.Scratches, .6f);

    static readonly Paint mud = new(0x5A4632, .04f, Grain.Cloth, .7f);

    static readonly Form barrel = new(20,
    [
        new(1.08f, .16f, .126f, 0, .006f, 2.6f), new(1.2f, .182f, .144f, 0, .01f, 2.6f), new(1.34f, .21f, .166f, 0, .008f, 2.6f),
        new(1.44f, .2f, .152f, 0, -.004f, 2.6f), new(1.49f, .15f, .122f, 0, -.012f, 2.4f),
    ]);

    /// The giant's trunk: black cloth and iron, a shield that fits his chest, and a collar that his head sits in.
    void Cuirass()
    {
        OnSpine();
        Bare(o.Gear, barrel);
        Patch(o.Armour.Tint(1.55f), barrel, Front, 66, [1.1f, 1.17f, 1.25f, 1.3f], [1.445f, 1.462f, 1.47f, 1.44f], .03f);       // its bare edge
        Patch(o.Armour, barrel, Front, 59, [1.126f, 1.192f, 1.268f, 1.318f], [1.428f, 1.445f, 1.452f, 1.424f], .042f);
        if (Near)
        {
            Patch(signal, barrel, Front, 12, [1.21f, 1.3f], [1.39f, 1.3f], .05f);                       // his colour on it
            Patch(o.Armour.Tint(.62f), barrel, Front, 56, [1.128f, 1.194f, 1.27f, 1.322f], [1.166f, 1.214f, 1.31f, 1.334f], .0445f);      // grease along its lower edge
            foreach (var (bearing, half, y, high) in ((float, float, float, float)[])
                [(-38, 10, 1.418f, .034f), (31, 14, 1.424f, .03f), (54, 6, 1.33f, .05f)])       // at its edges alone: elsewhere they would be the holes of a cheese
                Chip(barrel, bearing, half, y, high, .046f);
            Patch(o.Armour.Tint(.7f), barrel, -30, 13, [1.3f, 1.275f, 1.29f], [1.345f, 1.365f, 1.35f], .044f);      // a dent, and the light on its lower lip
            Patch(o.Armour.Tint(1.5f), barrel, -30, 12, [1.292f, 1.268f, 1.282f], [1.302f, 1.28f, 1.292f], .046f);
            foreach (int side in sides)
                foreach (var (bearing, y) in ((float, float)[])[(47, 1.405f), (45, 1.33f), (21, 1.215f)])
                    Knob(o.Gear.Tint(1.5f), barrel, side * bearing, y, .014f, .052f, 6);
        }
        In(o.Gear).Loft([new(1.46f, .15f, .142f, 0, -.012f), new(1.555f, .136f, .136f, 0, -.006f)], 18, .008f);                   // collar
    }

    /// His arm: two plates round the shoulder with a horn, and a gauntlet.
    void SteelArm(Bone arm, int side)
    {
        b.Skin = _ => new((int)Bone.Chest, (int)arm, .7f);
        var guard = Rounded(shoulderGuard);
        Patch(o.Armour, guard, side * 90, 124, [1.375f, 1.38f, 1.42f], [Top], .026f);
        Chip(guard, side * 62, 10, 1.374f, .024f, .0285f);
        Chip(guard, side * 118, 8, 1.378f, .02f, .0285f);
        if (detail < Detail.Distant) In(ivory).Bar(new(side * .06f, 1.5f, 0), new(side * .15f, 1.66f, .01f), .036f, .003f, 8);      // horn
        Along(arm);
        Patch(o.Gear.Tint(1.3f), guard, side * 90, 104, [1.262f, 1.285f, 1.33f], [1.385f], .014f);
        Patch(signal, guard, side * 90, 60, [Near ? 1.29f : 1.262f], [1.325f], Near ? .022f : .034f);           // his colour on the lower one
        On(arm + 1);
        In(o.Gear).Loft([new(.915f, .054f, .057f, Square: 3), new(1.08f, .084f, .088f, Square: 3)], Near ? 14 : 8, .006f);           // gauntlet
        using (b.Place(side * .05f, 1.01f, 0, side * 90)) Armoured(0, 0, 0, .135f, .16f, .07f);
    }

    static readonly Form ironShin = new(16, [new(.2f, .1f, .112f, 0, -.01f, 3), new(.45f, .088f, .1f, 0, -.012f, 3)]);

    /// His leg: iron up to the knee, a greave that straps hold round it, and a cap on the knee.
    void SteelShin(Bone shin)
    {
        On(shin);
        In(o.Gear).Loft(ironShin.Rings, Near ? 16 : 10, .008f);
        Patch(o.Armour, ironShin, Front, 88, [.215f, .222f, .25f], [.44f, .425f, .385f], .026f);
        if (detail != Detail.Shadow) In(o.Armour).Ball(0, .515f, .045f, .094f, .08f, .085f, Near ? 16 : detail <= Detail.Far ? 8 : 5, 2.6f);
        if (!Near) return;
        foreach (float y in (float[])[.272f, .348f]) Patch(o.Leather.Tint(.8f), ironShin, Back, 96, [y], [y + .032f], .012f);
        var greave = ironShin.Raised(.026f);
        Patch(mud, greave, Front, 84, [.216f, .224f, .252f], [.262f, .286f, .27f, .3f], .002f);             // he has waded through the yard
        Chip(greave, -26, 12, .412f, .024f, .002f);
        Patch(darkArmour, greave, Front, 60, [.242f], [.262f], .005f);                                      // its rim
        foreach (int side in sides) Patch(darkArmour, greave, side * 50, 5, [.36f], [.376f], .008f);        // rivets of the straps
        foreach (var (bearing, y) in ((float, float)[])[(-18, .3f), (12, .345f), (20, .328f)])
            Patch(o.Armour.Tint(1.7f), greave, bearing, 14, [y, y + .012f], [y + .007f, y + .016f], .003f);     // scratches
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
