using System;
using System.Numerics;

namespace Art;

/// Arms and hands.
sealed partial class SoldierShape
{
    /// Around the bones, as they hang: one taper from the shoulder to the cuff.
    static readonly Form sleeve = new(12,
    [
        new(.9f, .039f, .041f),                 // cuff
        new(.96f, .05f, .053f),
        new(1.065f, .06f, .064f),               // forearm
        new(1.15f, .057f, .067f, 0, -.01f),     // elbow
        new(1.24f, .062f, .07f, 0, -.002f),
        new(1.365f, .068f, .079f),              // upper arm
        new(1.425f, .08f, .088f),               // shoulder
        new(1.465f, .068f, .076f),
        new(1.49f, .038f, .044f),
        new(1.502f, 0, 0),
    ]);

    /// Two creases run from the inside of the elbow.
    static readonly Form foldedSleeve = sleeve.Folded(.033f, 1.43f, new(0, 1.185f, .035f, .008f, .03f), new(10, 1.115f, -.035f, .008f, .03f));

    /// The sleeve of a shirt, above the armband.
    static readonly Form shortSleeve = sleeve with { Rings = [new(1.335f, .067f, .075f), new(1.38f, .072f, .081f), .. sleeve.Rings[6..]] };

    static readonly Form bareArm = new(12,
    [
        new(.89f, .033f, .037f),                // wrist
        new(.97f, .042f, .045f),
        new(1.065f, .055f, .058f),              // forearm
        new(1.15f, .05f, .06f, 0, -.01f),       // elbow
        new(1.22f, .054f, .061f, 0, -.002f),
        new(1.29f, .06f, .069f),                // upper arm
        new(1.37f, .06f, .066f),
    ]);

    /// A player sees his own soldier's arms from behind all the time: at that distance they are rounder than the rest.
    Form Rounded(Form arm) => detail == Detail.Near ? arm with { Sides = 16 } : arm;

    void Arm(int side)
    {
        Form sleeve = Rounded(SoldierShape.sleeve), bareArm = Rounded(SoldierShape.bareArm);
        Bone arm = OnSide(Bone.ArmL, side);
        float outside = side * Right, plate = o.HeavyArmour ? .026f : .018f;
        using var hanging = AroundArm(side);
        Along(arm);
        var forearm = o.Sleeveless ? bareArm : sleeve;
        if (o.Sleeveless)
        {
            Bare(o.Cloth, Rounded(shortSleeve));
            if (Close) Band(o.Cloth.Tint(.7f), Rounded(shortSleeve), [1.335f], [1.36f], .005f);                            // its hem
        }
        else if (!Near) Bare(o.Cloth, sleeve);
        else (Close ? foldedSleeve : sleeve).BuildExactly(In(o.Cloth));
        if (o.Sleeveless) Bare(o.Skin, bareArm);                                                                // arm
        if (o.HeavyArmour) Pauldron(arm, outside);
        else if (!o.Mantle && o.Plates) Patch(o.Armour, sleeve, outside, 105, [1.36f, 1.37f, 1.42f], [Top], plate);  // shoulder plate
        Along(arm);
        if (o.Mantle) Patch(signal, sleeve, outside, 180, [Near ? 1.19f : 1.17f], [1.235f], .009f);     // armband, below the mantle
        else if (o.Poncho) Patch(signal, sleeve, outside, 180, [Near ? 1.03f : 1.02f], [1.085f], .009f);     // below the poncho
        else if (!o.HeavyArmour)
            Patch(signal, o.Sleeveless ? bareArm : sleeve, outside, 180, [Near ? 1.25f : 1.22f], [Near ? 1.288f : 1.295f], .006f);      // armband
        if (o.Spikes && !o.HeavyArmour) Spikes(sleeve, outside);
        if (!Near) return;
        if (o.Plates && !o.Sleeveless || o.HeavyArmour) Patch(o.Armour, forearm, outside, 70, [.96f], [1.075f, 1.05f], plate * .7f);      // bracer
        if (!o.Sleeveless) Band(o.Cloth.Tint(.7f), sleeve, [.935f], [.972f], .008f);                     // cuff
        Band(o.Leather, forearm, [.895f], [.935f], .007f);                                              // the glove's cuff
    }

    /// What follows bends at the elbow, and its upper end stays with the trunk a little: a raised arm grows out of the shoulder.
    void Along(Bone arm) => b.Skin = p => p.Y < 1.3f
        ? Rig.Joint(arm, arm + 1, 1.145f, p.Y, .045f) : new((int)arm, (int)Bone.Chest, Math.Clamp((p.Y - 1.34f) / .14f, 0, 1) * .7f);

    static readonly Form shoulderGuard = new(12,
    [
        new(1.25f, .082f, .094f),
        new(1.34f, .1f, .112f),
        new(1.43f, .108f, .118f),
        new(1.495f, .094f, .102f),
        new(1.53f, .054f, .06f),
        new(1.542f, 0, 0),                      // top
    ]);

    void Spikes(Form on, float outside)
    {
        foreach (float bearing in (float[])[-48, 0, 48])
            using (b.Place(MeshBuilder.Turn(0, 90) * on.Frame(outside + bearing, 1.455f))) In(metal).Cylinder(.015f, .115f, .029f, .002f, 6, 0);
    }

    /// Two plates over the shoulder; they lift with the arm, but not as far.
    void Pauldron(Bone arm, float outside)
    {
        b.Skin = _ => new((int)Bone.Chest, (int)arm, .7f);
        var shoulderGuard = Rounded(SoldierShape.shoulderGuard);
        float fits = o.Broad ? .86f : 1;        // it must not stand out far beyond where he can be hit
        using var _ = b.Place(Matrix4x4.CreateScale(fits, 1, fits));
        Patch(o.Armour, shoulderGuard, outside, 112, [1.345f, 1.35f, 1.42f], [Top], .022f);             // upper plate
        Patch(darkArmour, shoulderGuard, outside, 84, [1.27f, 1.285f, 1.32f], [1.36f], Near ? .012f : .02f);     // lower plate
        if (Near) Patch(signal, shoulderGuard, outside, 78, [1.352f, 1.354f, 1.384f], [1.382f, 1.384f, 1.41f], .027f);   // its rim
        else Patch(signal, shoulderGuard, outside, 84, [1.33f], [1.392f], .044f);
        if (o.Spikes) Spikes(shoulderGuard, outside);
    }

    /// A hand is drawn around what it holds, in the weapon's own space, and from there taken to the hanging arm.
    void Hand(int side)
    {
        var bone = OnSide(Bone.HandL, side);
        Matrix4x4.Invert(side < 0 ? Rig.Support(default) : Rig.Grip, out var fromWeapon);
        using var held = b.Place(fromWeapon * Matrix4x4.CreateTranslation(Rig.Rest[(int)bone]));
        On(bone);
        using var large = b.Place(0, 0, 0, scale: 1.13f);
        if (side < 0) HandUnderBarrel(); else HandOnGrip();
    }

    /// Gloves leave the finger tips free, but for those who show no skin at all.
    Paint Tips => Masked ? o.Leather.Tint(1.5f) : o.Skin;

    /// The origin is the top of the grip.
    void HandOnGrip()
    {
        var wrist = Rig.Grip.Translation;
        Strand(o.Leather, 10, new(wrist - new Vector3(0, .005f, .018f), .033f), new(wrist, .036f), new(.024f, -.056f, -.05f, .034f));
        using (b.Place(.03f, -.054f, -.02f, 4, -8)) In(o.Leather).Ball(0, 0, 0, .024f, .05f, .058f, 9, 2.8f);     // palm
        if (!Near) return;
        Finger(new(.034f, -.02f, .01f), new(.034f, -.016f, .05f), new(.024f, -.022f, .076f), new(.004f, -.026f, .082f));      // on the trigger
        for (int i = 0; i < 3; i++)       // round the grip, which leans back
        {
            float y = -.046f - i * .0245f, z = .043f - i * .006f;
            Finger(new(.036f, y, z - .046f), new(.034f, y, z - .012f), new(.014f, y, z), new(-.022f, y, z - .006f));
        }
        Finger(new(.01f, -.036f, -.056f), new(-.022f, -.024f, -.042f), new(-.034f, -.018f, -.012f), new(-.034f, -.022f, .016f));    // thumb
    }

    /// The origin is the underside of the handguard.
    void HandUnderBarrel()
    {
        var wrist = Rig.Support(default).Translation;
        Strand(o.Leather, 10, new(wrist - new Vector3(.009f, .005f, .015f), .033f), new(wrist, .036f), new(-.03f, -.026f, -.045f, .034f));
        using (b.Place(-.004f, -.018f, -.008f, 12)) In(o.Leather).Ball(0, 0, 0, .046f, .025f, .06f, 9, 2.8f);    // palm
        if (!Near) return;
        for (float z = -.041f; z < .042f; z += .0265f)        // they close over the edge of the wood
            Finger(new(.008f, -.022f, z - .006f), new(.037f, -.015f, z), new(.044f, .01f, z + .004f), new(.03f, .033f, z + .005f));
        Finger(new(-.034f, -.016f, -.045f), new(-.042f, .004f, -.024f), new(-.038f, .016f, .004f), new(-.03f, .024f, .036f));      // thumb
    }

    /// The fingers of a hand lie side by side; only the last joint is bare.
    void Finger(Vector3 root, Vector3 knuckle, Vector3 joint, Vector3 tip)
    {
        var bare = Vector3.Lerp(joint, tip, .45f);
        Strand(o.Leather, 8, new(root, .0155f), new(knuckle, .0162f), new(joint, .0156f), new(bare, .0146f));
        Strand(Tips, 7, new(bare, .0132f), new(tip, .0118f));
    }
}
