using System;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Art;

/// Arms and hands.
sealed partial class SoldierShape
{
    /// Around the bones, as they hang: a round shoulder about its joint, so that it stays one however the arm is raised, and from there
    /// one line to the cuff.
    static readonly Form sleeve = new(12,
    [
        new(.9f, .034f, .036f),                 // cuff
        new(.965f, .044f, .047f),
        new(1.06f, .056f, .061f, 0, .002f),     // forearm
        new(1.11f, .058f, .065f, 0, -.003f),
        new(1.15f, .055f, .065f, 0, -.01f),     // elbow, its point behind
        new(1.205f, .056f, .064f, 0, -.004f),
        new(1.26f, .061f, .07f),
        new(1.33f, .069f, .079f),               // upper arm
        new(1.395f, .0745f, .085f),             // shoulder
        new(1.432f, .067f, .076f),
        new(1.463f, .046f, .053f),
        new(1.483f, 0, 0),
    ]);

    /// Under what lies on the shoulders: what comes through at the shoulder is thin, and has its colour.
    static readonly Form coveredSleeve = sleeve with
    {
        Rings = [.. sleeve.Rings[..7], new(1.32f, .054f, .062f), new(1.38f, .052f, .058f), new(1.41f, .036f, .042f), new(1.42f, 0, 0)],
    };

    /// Two folds in the crook of the elbow, which run out beside it, three large ones round the upper arm with full cloth between, and one
    /// above the cuff. Its point is smooth.
    static readonly Bump[] sleeveCreases =
    [
        new(30, 1.192f, 84, .021f, -.011f), new(30, 1.108f, 80, .022f, -.011f), new(60, 1, 80, .02f, -.007f),
        new(140, 1.228f, 76, .021f, -.01f), new(70, 1.318f, 96, .022f, -.0125f), new(150, 1.366f, 88, .022f, -.0125f), new(40, 1.408f, 70, .02f, -.009f),
        new(100, 1.345f, 90, .02f, .005f), new(60, 1.385f, 80, .02f, .004f),
    ];

    static readonly (float Y, float Front, float Behind)[] sleeveGathers =
        [(.9f, .6f, .6f), (1, .7f, .7f), (1.08f, .6f, .3f), (1.145f, .95f, .3f), (1.24f, .8f, .5f), (1.34f, .6f, .6f), (1.42f, .3f, .3f)];

    static readonly Form finestSleeve = (sleeve with { Sides = 12, Bumps = sleeveCreases, Softness = .004f, Lift = -.003f }).Flowing(.0145f, 1.3f).Flowing(.026f, Top),
        finerSleeve = (finestSleeve with { Rings = sleeve.Rings, Sides = 18 }).Flowing(.0165f, Top);

    /// Some steps away: the same with three large folds, below and above the armband.
    static readonly Form foldedSleeve = sleeve with
    {
        Rings = [.. sleeve.Rings[..5], new(1.196f, .057f, .066f, 0, -.004f), new(1.22f, .0525f, .0605f), new(1.25f, .0595f, .0682f), new(1.292f, .064f, .0733f),
            new(1.314f, .0605f, .0695f), new(1.342f, .0745f, .0845f), new(1.368f, .0685f, .078f), new(1.396f, .0765f, .087f), .. sleeve.Rings[9..]],
    };

    /// Where they lie, and from which bearing one sees each deepest.
    static readonly (float Y, float Bearing)[] largeFolds = [(1.22f, 40), (1.314f, 150), (1.368f, 60)];

    Paint InLargeFolds(float bearing, float y, float outside)
    {
        foreach (var (at, deepest) in largeFolds)
            if (MathF.Abs(y - at) < .004f)
                return ClothAt(y).Tint(.78f - .2f * MathF.Cos(float.DegreesToRadians(bearing - MathF.Sign(outside) * deepest)));
        return ClothAt(y).Tint(1.05f);
    }

    /// From afar, where its folds are less than a pixel. The elbow stays: without its ring a bent arm would be a stick from shoulder to hand.
    static readonly Form plainSleeve = sleeve.Of(0, 2, 4, 7, 8, 11), plainestSleeve = sleeve.Of(0, 4, 8, 11), sleeveInShadow = sleeve.Of(0, 4, 9);

    static readonly Form quiltedSleeve = sleeve.Puffed(3, .94f, 1.42f, .013f);

    /// The sleeve of a shirt, above the armband.
    static readonly Form shortSleeve = sleeve with { Rings = [new(1.335f, .067f, .075f), new(1.38f, .072f, .081f), .. sleeve.Rings[8..]] };

    static readonly Form bareArm = new(12,
    [
        new(.89f, .031f, .034f),                // wrist
        new(.96f, .038f, .041f),
        new(1.07f, .06f, .063f, 0, .003f),      // forearm
        new(1.12f, .053f, .058f, 0, -.002f),
        new(1.16f, .045f, .054f, 0, -.01f),     // elbow
        new(1.22f, .05f, .058f),
        new(1.29f, .061f, .072f, 0, .003f),     // upper arm
        new(1.37f, .06f, .068f),
    ]);

    /// A player sees his own soldier's arms from behind all the time: at that distance they are rounder than the rest.
    Form Rounded(Form arm) => detail == Detail.Near ? arm with { Sides = 16 } : arm;

    void Arm(int side)
    {
        bool isCovered = Near && IsCovered;
        Form sleeve = Rounded(o.Quilted && Near ? quiltedSleeve : isCovered ? coveredSleeve : SoldierShape.sleeve), bareArm = Rounded(SoldierShape.bareArm);
        Bone arm = OnSide(Bone.ArmL, side);
        float outside = side * Right, plate = o.HeavyArmour ? .026f : .018f, hem = detail == Detail.Near ? .0095f : .006f;       // thick enough for an edge
        if (Near && !Fine && !isCovered && !o.HeavyArmour) Yoke(arm, side);
        using var hanging = AroundArm(side);
        Along(arm);
        var forearm = o.Sleeveless ? bareArm : sleeve;
        if (o.Sleeveless)
        {
            Bare(upper, Rounded(shortSleeve));
            if (Close) Band(o.Cloth.Tint(.7f), Rounded(shortSleeve), [1.335f], [1.36f], .005f);                            // its hem
        }
        else if (o.Quilted && Near) sleeve.BuildExactly(b, (_, y) => InSeam(y, .94f, 1.42f, 3) ? seam : y > 1.26f ? ClothAt(y).Tint(.66f) : ClothAt(y));
        else if (!Near) AsFar(plainSleeve, plainestSleeve, sleeveInShadow).BuildExactly(b, (_, y) => ClothAt(y));
        else if (isCovered) sleeve.BuildExactly(b, (_, y) => y < 1.21f || o.Mantle ? o.Cloth : o.Gear);
        else if (Close) (Fine ? finestSleeve : finerSleeve).BuildExactly(b, (bearing, y) => Folded(ClothAt(y), sleeveGathers, sleeveCreases, bearing, y));
        else Rounded(foldedSleeve).BuildExactly(b, (bearing, y) => Folded(InLargeFolds(bearing, y, outside), sleeveGathers, bearing, y));
        if (o.Sleeveless) Bare(o.Skin, bareArm);                                                                // arm
        if (o.Giant)
        {
            SteelArm(arm, side);
            return;
        }
        if (o.HeavyArmour) Pauldron(arm, outside);
        else if (o.Cloak && greatcoat) Epaulette(arm, outside);
        else if (!o.Mantle && o.Plates)
        {
            b.Skin = _ => new((int)arm, (int)Bone.Chest, .2f);          // steel does not bend with the cloth below
            if (!Near) Patch(o.Armour, sleeve, outside, 92, [1.335f, 1.345f, 1.4f], [1.478f], plate * 1.3f);
            else
            {
                var round = sleeve with { Sides = 22 };         // for both: a coarser rim would cut through the plate
                Patch(o.Armour, round, outside, 84, [1.362f, 1.366f, 1.404f], [1.468f, 1.466f, 1.45f], .027f);
                Patch(darkArmour.Tint(.55f), round.Raised(.027f), outside, 86, [1.358f, 1.362f, 1.4f], [1.38f, 1.384f, 1.418f], .008f);        // its rim
                if (!o.Spikes)          // a ring painted on it
                    Patch(o.Gear with { Grain = o.Armour.Grain }, round.Raised(.0255f), outside, 84, [1.397f, 1.4f, 1.427f], [1.417f, 1.419f, 1.437f], .003f);
                if (Close && !o.Spikes) Bolts(sleeve.Raised(.027f), outside, 1.401f);
            }
        }

        Along(arm);
        if (o.Mantle) Patch(signal, sleeve, outside, 180, [Near ? 1.19f : 1.17f], [1.235f], .009f);     // armband, below the mantle
        else if (o.Poncho) Patch(signal, sleeve, outside, 180, [Near ? 1.03f : 1.02f], [1.085f], .009f);     // below the poncho
        else if (greatcoat && !o.HeavyArmour)           // an officer's rings, on the cuff
            foreach (float y in Near ? (float[])[.992f, 1.03f] : [.99f]) Patch(signal, sleeve, outside, 180, [y], [y + (Near ? .02f : .06f)], .008f);
        else if (!o.HeavyArmour)
            Patch(signal, o.Sleeveless ? bareArm : o.Quilted ? Rounded(plainSleeve).Raised(.012f) : sleeve, outside, 180, [Near ? 1.25f : 1.22f],
                [Near ? 1.288f : 1.295f], hem);      // armband
        if (o.Spikes && !o.HeavyArmour) Spikes(sleeve, outside);
        if (o.Scrap && side < 0) ScrapShoulder(arm, outside);
        if (!Near) return;
        Elbow(arm, o.Sleeveless);
        if (o.Plates && !o.Sleeveless && !greatcoat || o.HeavyArmour) Patch(lowerArmour, forearm, outside, 70, [.96f], [1.075f, 1.05f], plate * .7f);      // bracer
        if (!o.Sleeveless) Band(o.Cloth.Tint(.7f), sleeve, [.935f], [.972f], .008f);                     // cuff
        if (Close && isCovered && !o.Sleeveless && !o.Quilted)       // where the elbow gathers the cloth
        {
            Fold(o.Cloth, sleeve, outside * .4f, 66, 1.178f, .026f, .014f);
            Fold(o.Cloth, sleeve, outside * .6f, 62, 1.108f, -.024f, .014f);
        }
        float cuff = o.HeavyArmour || o.Plates && !o.Sleeveless && !greatcoat ? .945f : .988f;      // below a bracer it is short
        Band(o.Gloves.Tint(.94f), forearm, [.886f], [cuff], .0095f);                                    // the glove's cuff
        if (Fine) Band(o.Gloves.Tint(.66f), forearm.Raised(.009f), [cuff - .011f], [cuff + .002f], .004f);       // and its hem
        if (!Fine) return;
        Band(o.Gloves.Tint(.62f), forearm.Raised(.009f), [.903f], [.92f], .003f);                        // its strap
        Pouch(metal, forearm.Raised(.012f), outside * .55f, .9115f, .02f, .021f, .003f, .002f);            // and buckle
        Stitches(o.Gloves, forearm.Raised(.0075f), (-180, .938f), (-90, .938f), (0, .938f), (90, .938f), (180, .938f));
    }

    /// From the neck into the upper arm: without it a raised arm would be a ball beside the trunk.
    void Yoke(Bone arm, int side)
    {
        b.Skin = p => new((int)Bone.Chest, (int)arm, .6f * Math.Clamp((MathF.Abs(p.X) - .11f) / .09f, 0, 1));
        float near = Girth(-.014f, .008f, 0);
        Strand(o.Quilted ? upper.Tint(.66f) : upper, 9, new(side * .07f, 1.442f, -.018f, .052f),
            new(side * (.13f + near), 1.426f, -.018f, .068f), new(side * (.195f + near), 1.402f, -.014f, .074f));
    }

    /// A bent arm's corner, which a sleeve alone would lose; who wears plates has one on it. It goes with the forearm: between two bones it would shrink.
    void Elbow(Bone arm, bool isBare)
    {
        On(arm + 1);
        int round = Fine ? 10 : Close ? 14 : 18;
        if (o.HeavyArmour || o.Plates && !o.Sleeveless && !greatcoat)
        {
            Vector3 joint = new(0, 1.147f, -.01f), outwards = Vector3.Normalize(new(0, .5f, -1)), up = Vector3.Normalize(new(0, 1, .5f));
            if (Fine) In(o.Cloth).Ball(joint.X, joint.Y, joint.Z, .0535f, .058f, .0635f, round);
            using var _ = b.Place(MeshBuilder.Frame(Vector3.Cross(up, outwards), up, outwards, joint));
            if (Close) In(darkArmour.Tint(.55f)).Ball(0, 0, .047f, .045f, .049f, .018f, 10, 2.6f);        // its rim
            In(lowerArmour).Ball(0, 0, .049f, .038f, .042f, .0245f, Near && !Close ? 8 : round, 2.6f);
        }
        else
        {
            if (Close) b.Skin = _ => new((int)arm + 1, (int)arm, .3f);      // its sleeve is round: there a corner would be a knob
            if (isBare) In(o.Skin).Ball(0, 1.15f, -.01f, .0455f, .05f, .0545f, round);
            else In(o.Cloth).Ball(0, 1.148f, -.01f, Close ? .0545f : .042f, .06f, .0645f, round);
        }
        Along(arm);
        if (o.HeavyArmour || o.Plates && !o.Sleeveless && !greatcoat)           // the pad's straps
            foreach (float y in Close ? (float[])[1.098f, 1.184f] : [1.1f]) Band(rubber.Tint(1.3f), sleeve, [y], [y + (Close ? .013f : .02f)], .007f);
    }

    /// With fewer painted creases than elsewhere: an arm has its own folds.
    Paint ClothAt(float y)
    {
        var cloth = y < 1.28f ? o.Cloth : upper;
        return cloth with { Rough = MathF.Min(cloth.Rough, .4f) };
    }

    bool IsCovered => !o.HeavyArmour && (o.Poncho || o.Feathers || o.Mantle);

    /// What follows bends at the elbow, and its upper end stays with the trunk a little: a raised arm grows out of the shoulder.
    void Along(Bone arm) => b.Skin = p => p.Y < 1.3f
        ? Rig.Joint(arm, arm + 1, 1.145f, p.Y, .05f)
        : new((int)arm, (int)Bone.Chest, IsCovered ? Math.Clamp((p.Y - 1.34f) / .2f, 0, .7f) : .5f * Smoothing.Ease(Math.Clamp((p.Y - 1.35f) / .13f, 0, 1)));

    static readonly Form shoulderGuard = new(12,
    [
        new(1.25f, .078f, .088f),
        new(1.34f, .094f, .104f),
        new(1.43f, .102f, .111f),
        new(1.488f, .088f, .095f),
        new(1.518f, .052f, .057f),
        new(1.529f, 0, 0),                      // top
    ]);

    /// Where a cloak lies over the shoulders a plate would come through it.
    void Epaulette(Bone arm, float outside)
    {
        b.Skin = _ => new((int)arm, (int)Bone.Chest, .3f);
        float ahead = MathF.Sign(outside) * -8;
        Patch(signal, sleeve, outside + ahead, 58, [1.395f], [1.462f], .012f);
        if (Near) Patch(metal, sleeve, outside + ahead, 62, [1.382f], [1.4f], .016f);       // its braid
    }

    void Spikes(Form on, float outside)
    {
        foreach (float bearing in (float[])[-48, 0, 48])
            using (b.Place(MeshBuilder.Turn(0, 90) * on.Frame(outside + bearing, 1.455f))) In(metal).Cylinder(.015f, .115f, .029f, .002f, 6, 0);
    }

    /// Two plates over the shoulder; they lift with the arm, but not as far.
    void Pauldron(Bone arm, float outside)
    {
        b.Skin = _ => new((int)Bone.Chest, (int)arm, .7f);
        var shoulderGuard = Near ? SoldierShape.shoulderGuard with { Sides = 20 } : SoldierShape.shoulderGuard;       // a corner for each of its hem's
        float fits = o.Broad ? .86f : 1;        // it must not stand out far beyond where he can be hit
        float clear = MathF.Sign(outside) * (o.Broad ? .022f : .008f);      // of the carrier
        using var _ = b.Place(Matrix4x4.CreateScale(fits, 1, fits) * Matrix4x4.CreateTranslation(clear, 0, 0));
        // Upper plate: a cap, as one would see into a half from his other side. There a frame's beams hide it.
        Patch(o.Armour, shoulderGuard, outside, o.Frame ? 112 : 180, [1.345f, 1.345f, 1.358f, 1.392f, 1.436f, 1.459f, 1.472f], [Top], .022f);
        if (Near) Patch(signal, shoulderGuard, outside, 78, [1.352f, 1.354f, 1.384f], [1.382f, 1.384f, 1.41f], .034f);   // its rim
        else Patch(signal, shoulderGuard, outside, 84, [1.33f], [1.392f], .044f);
        if (o.Spikes) Spikes(shoulderGuard, outside);
        else if (Close) Bolts(shoulderGuard.Raised(.022f), outside, 1.431f);
        // Below all the way, else the sleeve comes through; above with the upper plate, or it would come through that.
        b.Skin = p => new((int)Bone.Chest, (int)arm, float.Lerp(1, .7f, Math.Clamp((p.Y - 1.3f) / .05f, 0, 1)));
        Patch(darkArmour, shoulderGuard, outside, 84, [1.268f, 1.277f, 1.297f], [1.36f], Near ? .012f : .02f);     // lower plate
    }

    /// What holds a shoulder's plate. Not above each other: that would be a face.
    void Bolts(Form plate, float outside, float y)
    {
        foreach (float off in (float[])[-62, 62]) Bolt(o.Armour, plate, outside + off, y);
    }

    readonly Paint palm = o.Gloves.Tint(Inside);

    /// At rest on a hip, a knee or a muzzle, or with one finger that points: it hangs down from its wrist, the palm to the body, the thumb ahead.
    void OpenHand(int side)
    {
        bool points = side < 0 && o.Stance == Stance.Point;
        using var _ = b.Place(Matrix4x4.CreateScale(Bulky ? 1.13f : 1.22f) * Matrix4x4.CreateTranslation(Rig.Rest[(int)OnSide(Bone.HandL, side)]));
        Wrist(default, Girth(.041f, .05f, .046f) / 1.22f * .9f);
        BackOfHand(default, At(.002f, -.083f, .001f), Vector3.UnitZ, .034f);
        for (int i = 0; i < 4; i++)       // side by side, the middle one longest
        {
            float z = .036f - i * .0242f, apart = (i - 1.5f) * -.005f, length = i switch { 0 => .92f, 3 => .78f, _ => 1 };
            if (points)
            {
                if (i == 0) Finger(At(-.004f, -.088f, z), At(-.003f, -.118f, z), At(-.001f, -.144f, z), At(.002f, -.168f, z));
                else Finger(At(-.005f, -.086f, z), At(-.003f, -.11f, z), At(.016f, -.118f, z), At(.033f, -.104f, z), At(.03f, -.082f, z));
                continue;
            }
            Finger(At(-.004f, -.088f, z), At(-.003f, -.088f - .03f * length, z + apart * .5f), At(.004f, -.088f - .056f * length, z + apart),
                At(.017f, -.088f - .078f * length, z + apart));
        }
        if (points) Finger(At(.012f, -.03f, .03f), At(.034f, -.056f, .036f), At(.046f, -.084f, .014f));
        else Finger(At(.006f, -.03f, .03f), At(.012f, -.054f, .06f), At(.02f, -.086f, .07f));

        Vector3 At(float x, float y, float z) => new(-side * x, y, z);
    }

    /// A hand is drawn around what it holds, in the weapon's own space, and from there taken to the hanging arm.
    void Hand(int side)
    {
        var bone = OnSide(Bone.HandL, side);
        if (Near) Glove(bone);
        if (side < 0 ? HasHandFree && o.RestsOpenHand : RestsOnMuzzle)
        {
            OpenHand(side);
            return;
        }
        Matrix4x4.Invert(side < 0 ? Rig.Support(default) : Rig.Grip, out var fromWeapon);
        using var held = b.Place(fromWeapon * Matrix4x4.CreateTranslation(Rig.Rest[(int)bone]));
        On(bone);
        float large = Bulky ? 1.13f : HandSize;
        using var _ = b.Place(0, 0, 0, scale: large);       // around what it holds: the wrist stays where the forearm ends
        var wrist = (side < 0 ? Rig.Support(default) : Rig.Grip).Translation / large;
        float thick = Girth(.041f, .05f, .046f) / large;
        if (Near) Wrist(wrist, thick * .8f);
        if (side < 0 && OnStage && o.Stance == Stance.Strap && o.Vials) Syringe();
        if (side < 0) HandUnderBarrel(wrist); else HandOnGrip(wrist, Near ? thick * .96f : .035f);
    }

    /// As wide as the cuff, whose end it fills however far the hand is bent.
    void Wrist(Vector3 at, float radius) => In(o.Gloves).Ball(at.X, at.Y, at.Z, radius, radius, radius, 7);

    /// The glove from its cuff down to the palm, in one piece that bends.
    void Glove(Bone hand)
    {
        var at = Rig.Rest[(int)hand];
        float thick = Girth(.041f, .05f, .046f);
        b.Skin = p => Rig.Joint(hand - 1, hand, at.Y, p.Y, .03f);
        using (b.Place(at.X, at.Y, at.Z))
            In(o.Gloves).Loft([new(.036f, thick, thick), new(.002f, thick * 1.03f, thick * 1.05f), new(-.014f, thick * 1.05f, thick * 1.08f),
                new(-.019f, thick * .8f, thick * .82f)], Close ? 13 : 12, 0, false, false);
        On(hand);
    }

    const float HandSize = 1.15f;

    static (float Y, float Z) OnGrip(int finger) => (-.05f - finger * .0245f, .0235f - finger * .005f);

    /// Where a finger touches the front of what the right hand holds, in the weapon's own space: the second one is 0.
    internal static Vector3 FrontOfGrip(int finger) => new Vector3(0, OnGrip(finger).Y, OnGrip(finger).Z + .003f) * HandSize;

    /// The origin is the top of the grip, which leans back.
    void HandOnGrip(Vector3 wrist, float thick)
    {
        if (Near) BackOfHand(wrist, new(.0385f, -.063f, -.036f), new(0, 1, .24f), thick, .84f);
        else
        {
            Strand(o.Gloves, 8, new(wrist, thick), new(.014f, -.062f, -.042f, .022f));
            using (b.Place(.024f, -.067f, -.028f, 10, -6)) In(o.Gloves).Ball(0, 0, 0, .0265f, .049f, .046f, 11, 2.7f);
            return;
        }
        bool isShut = HasHandFree && o.PlantsWeapon;        // round a barrel
        if (!isShut) Finger(new(.035f, -.028f, -.044f), new(.0465f, -.023f, -.02f), new(.046f, -.023f, .024f), new(.031f, -.031f, .058f), new(-.008f, -.035f, .074f));
        for (int i = isShut ? -1 : 0; i < 3; i++)       // the others lie along its side, go round its front and end on its other side
        {
            var (y, z) = OnGrip(i);
            ReadOnlySpan<Vector3> joints = [new(.034f, y + .003f, z - .06f), new(.0465f, y + .002f, z - .037f), new(.0445f, y, z + .002f),
                new(.014f, y - .003f, z + .0225f), new(-.0365f, y - .002f, z - .002f), new(-.0345f, y, z - .032f)];
            Finger(Close ? joints : [.. joints[..4], joints[5]]);
        }
        Strand(o.Gloves, Close ? 6 : 5, new(.006f, -.028f, -.074f, .024f), new(-.001f, -.058f, -.08f, .035f), new(.01f, -.089f, -.092f, .024f));       // the heel, behind it
        Finger(new(.008f, -.034f, -.074f), new(-.024f, -.026f, -.056f), new(-.037f, -.027f, -.018f), new(-.036f, -.031f, .016f));        // thumb, on its other side
    }

    /// From the wrist to the knuckles, where it is flat and broad: as much flatter as is said. These lie side by side along a row.
    void BackOfHand(Vector3 wrist, Vector3 knuckles, Vector3 row, float thick, float flat = 1)
    {
        var along = knuckles - wrist;
        float far = along.Length();
        along /= far;
        row = Vector3.Normalize(row - along * Vector3.Dot(row, along));
        using var _ = b.Place(MeshBuilder.Frame(Vector3.Cross(along, row), along, row, wrist));
        In(o.Gloves).Loft([new(-.014f, thick * .74f, thick * .74f), new(.2f * far, thick * .78f, thick * .84f), new(.58f * far, .028f, .044f, 0, 0, 2.4f),
            new(.89f * far, .0255f * flat, .0505f, 0, 0, 2.7f), new(1.07f * far, .0205f * flat, .049f, 0, 0, 2.7f),
            new(1.16f * far, .011f * flat, .044f, 0, 0, 2.7f)], Close ? 16 : 10, 0);
    }

    /// The origin is the underside of the handguard.
    void HandUnderBarrel(Vector3 wrist)
    {
        Strand(palm, 10, new(wrist, .035f), new(-.024f, -.022f, -.034f, .037f));
        using (b.Place(-.006f, -.009f, -.004f, 12))
            In(palm).Ball(0, 0, 0, .048f, .036f, .058f, 11, 3);         // palm: its upper half is in the wood, and fills the fist of an empty hand
        if (!Near) return;
        // They close over the edge of the wood, round a thin barrel, and to a fist if there is neither.
        for (float z = -.041f; z < .042f; z += .0265f)
        {
            ReadOnlySpan<Vector3> joints =
                [new(.008f, -.024f, z - .004f), new(.036f, -.018f, z), new(.044f, .008f, z + .002f), new(.034f, .028f, z + .002f), new(.006f, .03f, z)];
            Finger(joints[..(Close ? 5 : 4)]);
        }
        Finger(new(-.034f, -.02f, -.034f), new(-.05f, -.004f, -.018f), new(-.051f, .008f, .004f), new(-.043f, .013f, .022f));      // thumb, on the other side
    }

    /// In a medic's fist, needle up: nobody likes it, and everybody comes to her.
    void Syringe()
    {
        using var _ = b.Place(0, .014f, 0, 0, 90);
        In(new(0xD8ECF0, .8f)).Cylinder(-.085f, .09f, .022f);
        In(serum).Cylinder(-.06f, .075f, .0235f);
        In(metal).Cylinder(.088f, .1f, .012f);
        b.Cylinder(.1f, .165f, .0032f);
        b.Cylinder(-.125f, -.08f, .006f);
        In(o.Accent).Cylinder(-.135f, -.122f, .021f);
        b.Cylinder(-.09f, -.08f, .031f);
    }

    /// Lighter than the palm: what shows of it between them parts them even from some steps away.
    void Finger(params ReadOnlySpan<Vector3> joints)
    {
        if (Close)
        {
            JointedFinger(joints);
            return;
        }
        Span<Vector4> way = stackalloc Vector4[joints.Length];
        for (int i = 0; i < joints.Length; i++) way[i] = new(joints[i], i == joints.Length - 1 ? .0138f : .0164f);
        var skin = Strand(8, way, out int round);
        for (int i = (joints.Length > 4 ? 3 : 2) * round; i < skin.Length; i++) skin[i] = skin[i].Tint(Inside);
    }

    /// Slim between its joints, and thickest at the knuckle.
    void JointedFinger(ReadOnlySpan<Vector3> joints)
    {
        Span<Vector4> way = stackalloc Vector4[joints.Length + 1];
        for (int i = 0; i < joints.Length; i++)
            way[i < 2 ? i : i + 1] = new(joints[i], i == joints.Length - 1 ? .0124f : i == 1 ? .0168f : .0152f);
        way[2] = new((joints[1] + joints[2]) / 2, .0138f);
        var skin = Strand(7, way, out int round);
        int steps = Fine ? Steps : 1;
        for (int i = 0; i < skin.Length; i++)
        {
            float along = i / round / (float)steps;
            float light = Fine ? 1 + .1f * MathF.Cos((along - 1) * MathF.PI) : 1;        // lighter on its joints
            skin[i] = skin[i].Tint(along < 2.9f ? light : light * Inside);
        }
    }

    /// A glove's leather inside the hand, which reaches round the fingers' ends: by it one hand is told from the other that it lies in.
    const float Inside = .7f;

    Span<Vertex> Strand(int around, ReadOnlySpan<Vector4> way, out int round)
    {
        int first = b.Vertices.Count;
        round = Math.Max(4, (int)(around * b.Roundness));
        Strand(o.Gloves.Tint(1.06f), around, way);
        return CollectionsMarshal.AsSpan(b.Vertices)[first..];
    }
}
