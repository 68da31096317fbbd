using System;
using System.Numerics;

namespace Art;

/// What only raiders wear. Each face is one large shape that is told from afar: a jaw, a single eye, a horn. The giant is built of plates.
sealed partial class SoldierShape
{
    static readonly Paint ivory = new(0xF0E6D0, .25f), rust = new(0x7C2A20, .12f, Grain.Rust, .9f);

    /// A jaw of iron over his own and his mouth: it bites from below, with two tusks. Above it one sees his eyes, from the side and from below too.
    void IronJaw()
    {
        Paint iron = new(0x8A560C, .2f, Grain.Rust, .95f);          // as yellow as the giant's
        In(iron).Loft([new(1.488f, .06f, .07f, 0, .042f, 2.6f), new(1.52f, .096f, .11f, 0, .034f, 3), new(1.608f, .104f, .12f, 0, .024f, 3.2f)],
            Near ? 20 : 10, .008f);
        Tusks(.096f, 1.584f, .1f, .074f, .026f);           // below his eyes
        const float Brow = 1.72f;
        Horns(.074f, Brow);
        if (!Near) return;
        Band(iron.Tint(.7f), skull, [Brow - .016f], [Brow + .016f], .008f);            // what the horns are riveted to
        foreach (int side in sides) Knob(iron, skull, side * 88, Brow, .046f, .02f, 14);
        In(rubber).Loft([new(1.606f, .092f, .11f, 0, .02f, 3.2f), new(1.616f, .086f, .104f, 0, .018f, 3)], 20, .002f);        // the dark of the mouth
        for (int i = -2; i <= 2; i++)
            using (b.Place(i * .036f, 1.618f, .146f - i * i * .007f, i * 14)) In(ivory).Box(0, 0, 0, .032f, i % 2 == 0 ? .04f : .03f, .022f, .004f, .3f, .5f);      // teeth
        foreach (int side in sides) Knob(o.Armour.Tint(1.6f), skull, side * 92, 1.596f, .036f, .044f);                 // its joint
    }

    /// From the sides of his head out and up, as his machines wear them.
    void Horns(float aside, float y)
    {
        if (detail == Detail.Shadow) return;
        foreach (int side in sides)
        {
            Vector3 root = new(side * aside, y, .01f);
            if (!Near)
            {
                In(ivory).Bar(root, root + new Vector3(side * .13f, .125f, .02f), .048f, .004f, 4);       // thinner ones are left out farther off
                continue;
            }
            Strand(ivory, 9, new(root, .036f), new(root + new Vector3(side * .066f, .008f, .01f), .034f), new(root + new Vector3(side * .116f, .034f, .017f), .028f),
                new(root + new Vector3(side * .145f, .076f, .02f), .018f), new(root + new Vector3(side * .15f, .13f, .017f), .002f));
        }
    }

    /// Their sign, painted on whatever plate there is: the eye of their machines.
    void PaintedEye(Form on, float bearing, float y, float size, float proud)
    {
        if (!Near) return;
        Knob(ivory, on, bearing, y, size, proud, 16);
        Knob(signal, on, bearing, y, size * .72f, proud + .002f, 14);
        using (b.Place(MeshBuilder.Turn(0, 90) * on.Frame(bearing, y))) In(rubber).Box(0, proud + .002f, 0, size * .3f, .006f, size * 1.3f, .001f);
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
        Knob(rubber, skull, Front, 1.566f, .056f, .06f, 14);                                            // mouthpiece
        Horns(.112f, 1.695f);
        using var ahead = b.Place(0, Height, Near ? .084f : .066f, 0, 90);
        In(o.Armour.Tint(1.7f)).Cylinder(0, .046f, .116f, .102f, Near ? 24 : 8, Near ? .014f : 0);                         // ring, wider than his head
        if (Near) In(rubber).Cylinder(.02f, .055f, .094f, .09f, 24, .002f);
        In(o.Lens).Ball(0, .044f, 0, .084f, .034f, .084f, Near ? 24 : 8);
        if (Near) In(rubber).Ball(0, .076f, 0, .016f, .008f, .046f, 10);                                // a slit, as his machines have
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
            PaintedEye(guard, outside * .42f, 1.43f, .04f, .036f);
        }
        Along(arm);
    }

    /// A piece of some bonnet, tied on under his belt of cartridges.
    void ScrapPlate()
    {
        Patch(rust, body, Front, 58, [1.16f, 1.2f, 1.18f], [1.405f, 1.39f, 1.36f], .034f);
        if (detail <= Detail.Far) PaintedEye(body, -26, 1.25f, .046f, .042f);
    }

    /// The giant's helmet has his family's face: one great eye under a lid that frowns, and a jaw of steel that hangs on two bolts.
    void HornedJaw()
    {
        if (detail != Detail.Shadow) In(rubber).Loft([new(1.53f, .088f, .1f, 0, .008f, 2.6f), new(1.64f, .104f, .122f, 0, .004f, 2.6f)],
            Near ? 18 : 10, .004f);       // the dark behind it
        (b.Paint, b.Edge) = (o.Armour, o.Armour.Tint(1.4f));
        using (b.Place(0, 1.562f, .084f, 0, 8)) b.Box(0, 0, 0, .2f, .076f, .15f, .016f, 1.16f, 1.14f);
        if (detail < Detail.Distant)
            foreach (int side in sides)
                using (b.Place(side * .05f, 1.724f, .112f, 0, 12, side * 17)) b.Box(0, 0, 0, .122f, .034f, .07f, .01f);      // lid
        b.Edge = null;
        Tusks(.084f, 1.598f, .146f, .09f, .025f);
        In(ivory).Bar(new(0, 1.754f, .08f), new(0, 1.832f, .206f), .036f, .003f, 12);
        MachineEye(1.666f, .112f, .048f);
        if (!Near) return;
        foreach (float x in (float[])[-.043f, -.0145f, .0145f, .043f])
            using (b.Place(x, 1.606f, .158f)) In(ivory).Box(0, 0, 0, .025f, .032f, .02f, .004f, .3f, .5f);      // teeth
        foreach (int side in sides)
        {
            Knob(o.Gear.Tint(1.6f), shell, side * 90, 1.614f, .044f, .03f, 17);
            Knob(metal, shell, side * 90, 1.614f, .017f, .038f, 6);
        }
    }

    /// The eye that all their machines have: a ring, fire in it, and a slit.
    void MachineEye(float y, float ahead, float radius)
    {
        if (detail == Detail.Shadow) return;
        using var _ = b.Place(0, y, ahead, 0, 90);
        int round = Close ? 24 : Near ? 30 : 10;
        In(o.Gear.Tint(.7f)).Cylinder(-.02f, .024f, radius * 1.16f, radius * 1.06f, round, .005f);
        In(new(0xFF3C0C, 0, Glow: .95f)).Ball(0, .02f, 0, radius * .94f, .014f, radius * .94f, round);
        if (!Near) return;
        In(new(0xFFC860, 0, Glow: .9f)).Ball(0, .026f, 0, radius * .5f, .013f, radius * .5f, round);
        In(rubber).Ball(0, .036f, 0, radius * .15f, .009f, radius * .56f, 12);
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

    /// So round that plates on it, and paint on these, never cross.
    static readonly Form barrel = new(44,
    [
        new(1.08f, .16f, .126f, 0, .006f, 2.6f), new(1.2f, .182f, .144f, 0, .01f, 2.6f), new(1.34f, .21f, .166f, 0, .008f, 2.6f),
        new(1.44f, .2f, .152f, 0, -.004f, 2.6f), new(1.49f, .15f, .122f, 0, -.012f, 2.4f),
    ]);

    /// A plate of the giant's round a limb or his trunk, with a rim along its lower hem.
    void Rimmed(Paint paint, Form on, float bearing, float half, ReadOnlySpan<float> low, ReadOnlySpan<float> high, float thick)
    {
        Patch(paint, Near ? on : on with { Sides = 14 }, bearing, half, low, high, thick);
        if (!Near) return;
        Span<float> foot = stackalloc float[low.Length], top = stackalloc float[low.Length];
        for (int i = 0; i < low.Length; i++) (foot[i], top[i]) = (low[i] - .003f, low[i] + .013f);
        Patch(paint.Tint(1.25f), on, bearing, half, foot, top, thick + .007f);
    }

    /// The giant's trunk: a breastplate of one piece, hoops that slide under it when he bends, and a collar that his head sits in.
    void Cuirass()
    {
        OnSpine();
        Bare(o.Gear, barrel with { Sides = 20 });
        On(Bone.Spine);
        if (detail <= Detail.Far)
        {
            Rimmed(o.Gear.Tint(1.2f), barrel, Front, 72, [1.075f, 1.08f, 1.1f], [1.2f], .018f);
            Rimmed(o.Armour.Tint(.8f), barrel, Front, 72, [1.15f, 1.16f, 1.185f], [1.28f], .032f);
        }
        On(Bone.Chest);
        Rimmed(o.Armour, barrel, Front, 72, [1.225f, 1.24f, 1.275f, 1.31f], [1.438f, 1.452f, 1.462f, 1.44f], .05f);
        if (Near)
        {
            Patch(darkArmour, barrel, Front, 40, [1.265f, 1.35f], [1.36f, 1.436f], .0545f);
            Patch(signal, barrel, Front, 35, [1.28f, 1.354f], [1.346f, 1.42f], .0585f);                       // his colour: the others' angle, upside down
            foreach (int side in sides)
                foreach (var (bearing, y) in ((float, float)[])[(60, 1.415f), (60, 1.335f)]) Knob(o.Gear.Tint(1.5f), barrel, side * bearing, y, .015f, .06f, 8);
        }
        In(o.Gear).Loft([new(1.46f, .15f, .142f, 0, -.012f), new(1.555f, .136f, .136f, 0, -.006f)], 18, .008f);                   // collar
    }

    /// His arm: two plates round the shoulder with a horn, and a gauntlet.
    void SteelArm(Bone arm, int side)
    {
        b.Skin = _ => new((int)Bone.Chest, (int)arm, .7f);
        var guard = shoulderGuard with { Sides = Near ? 26 : 12 };
        Rimmed(o.Armour, guard, side * 90, 124, [1.375f, 1.38f, 1.42f], [Top], .026f);
        if (detail < Detail.Shadow) In(ivory).Bar(new(side * .06f, 1.5f, 0), new(side * .15f, 1.66f, .01f), Near ? .036f : .048f, .003f, Near ? 10 : 7);      // horn
        Along(arm);
        Patch(o.Gear.Tint(1.3f), guard, side * 104, 84, [1.262f, 1.285f, 1.33f], [1.385f], .012f);
        Patch(signal, guard, side * 108, 46, [Near ? 1.29f : 1.262f], [1.325f], Near ? .018f : .034f);           // his colour on the lower one
        On(arm + 1);
        In(o.Gear).Loft([new(.915f, .054f, .057f, Square: 3), new(1.08f, .084f, .088f, Square: 3)], Near ? 14 : 8, .006f);           // gauntlet
        using (b.Place(side * .05f, 1.01f, 0, side * 90)) Armoured(0, 0, 0, .135f, .16f, .07f);
    }

    /// Forged to the leg: as narrow at the ankle and as full at the calf as that is.
    static readonly Form ironShin = new(24,
    [
        new(.2f, .074f, .086f, 0, -.012f, 2.4f), new(.26f, .073f, .084f, 0, -.013f, 2.4f), new(.34f, .08f, .092f, 0, -.017f, 2.4f),
        new(.41f, .086f, .102f, 0, -.02f, 2.4f), new(.448f, .078f, .092f, 0, -.012f, 2.4f),
    ]);
    static readonly Form ironThigh = new(24,
    [
        new(.58f, .08f, .094f, 0, .008f, 2.4f), new(.7f, .099f, .118f, 0, .006f, 2.4f), new(.8f, .111f, .134f, 0, 0, 2.4f), new(.9f, .108f, .132f, 0, 0, 2.4f),
    ]);

    /// His leg: plates over the thigh and hanging from the belt, a cap on the knee, and iron round the shin.
    void SteelLeg(Bone thigh, Bone shin, int side)
    {
        On(thigh);
        if (detail <= Detail.Far)
            Rimmed(o.Gear.Tint(1.2f), ironThigh, side * 28, 84, [.745f, .75f, .775f], [.875f, .875f, .86f], .022f);
        Rimmed(o.Armour, ironThigh, side * 28, 80, [.61f, .615f, .64f], [.8f], .01f);
        On(shin);
        In(o.Gear).Loft(ironShin.Rings, Near ? 16 : 10, .008f);
        Rimmed(o.Armour, ironShin, Front, 88, [.2f, .207f, .235f], [.462f, .435f, .385f], .014f);
        if (detail == Detail.Shadow) return;
        (b.Paint, b.Edge) = (o.Armour, o.Armour.Tint(1.4f));
        using (b.Place(0, .525f, .058f, 0, -6)) b.Box(0, 0, 0, .156f, .136f, .11f, .034f, .84f, .9f);
        b.Edge = null;
        if (!Near) return;
        Knob(o.Gear.Tint(1.5f), new(12, [new(.4f, .1f, .114f), new(.6f, .1f, .114f)]), Front, .525f, .026f, .012f, 12);
        foreach (float y in (float[])[.272f, .348f]) Patch(o.Leather.Tint(.8f), ironShin, Back, 96, [y], [y + .03f], .009f);
        Patch(signal, ironShin, Front, 60, [.33f, .345f], [.362f, .377f], .019f);
        foreach (int side2 in sides) Knob(o.Gear.Tint(1.5f), ironShin, side2 * 66, .29f, .013f, .024f, 8);        // rivets of the straps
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
