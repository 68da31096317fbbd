using System;
using System.Numerics;

namespace Art;

/// <summary>
/// The soldier: about seven and a half heads high, with big boots, gloves and shoulders so that he reads from far away.
/// Cloth parts are lofts that bend with two bones; hard parts are bevelled boxes and plates on one bone each.
/// </summary>
static partial class SoldierShape
{
    static readonly Paint rubber = new(0x1E2125, .2f), metal = new(0x8F999D, .7f, Grain.Scratches, .4f);

    public static MeshBuilder Build(Outfit o, Detail detail = Detail.Close)
    {
        var b = detail switch
        {
            Detail.Close => new MeshBuilder(),
            Detail.Near => new MeshBuilder { Roundness = .74f, MinBevel = .0125f, MinSize = .015f },
            Detail.Far => new MeshBuilder { Roundness = .42f, MinBevel = .039f, MinSize = .055f },
            _ => new MeshBuilder { Roundness = .25f, MinBevel = 1, MinSize = .13f },
        };
        float slim = o.Slim ? .88f : 1;
        using (b.Place(Matrix4x4.CreateScale(slim, 1, slim)))
        {
            Trunk(b, o);
            Gear(b, o);
        }
        Head(b, o);
        foreach (int s in new[] { -1, 1 }) { Arm(b, o, s); Leg(b, o, s); }
        return b;
    }

    static void On(MeshBuilder b, Bone bone) => b.Skin = _ => new((int)bone);
    static Bone Side(Bone left, int s) => s < 0 ? left : left + 3;

    static void Trunk(MeshBuilder b, Outfit o)
    {
        b.Skin = p => p.Y < 1.14f ? Skeleton.Joint(Bone.Spine, Bone.Hips, 1.05f, p.Y, .07f) : Skeleton.Joint(Bone.Chest, Bone.Spine, 1.22f, p.Y, .07f);
        b.Paint = o.Cloth;
        b.Loft([new(1.0f, .168f, .124f, Square: 2.5f), new(1.06f, .165f, .122f, Square: 2.5f), new(1.08f, .158f, .116f, Square: 2.5f),
            new(1.15f, .164f, .12f, Square: 2.5f), new(1.25f, .182f, .132f, Square: 2.5f), new(1.35f, .2f, .138f, 0, -.004f, 2.5f), new(1.42f, .2f, .128f, 0, -.01f, 2.4f),
            new(1.465f, .172f, .108f, 0, -.016f, 2.2f), new(1.495f, .118f, .09f, 0, -.016f), new(1.52f, .082f, .074f, 0, -.01f)], 18, closeStart: false, closeEnd: false);
        b.Loft([new(1.48f, .1f, .092f, 0, -.004f), new(1.5f, .098f, .094f, 0, -.002f), new(1.545f, .088f, .09f, 0, .002f), new(1.55f, .08f, .082f, 0, .002f)], 14, closeStart: false, closeEnd: false); // collar
        b.Paint = o.Trousers;
        b.Loft([new(.86f, .06f, .07f), new(.875f, .14f, .105f, Square: 2.4f), new(.94f, .174f, .13f, Square: 2.5f), new(1.01f, .172f, .128f, Square: 2.5f)], 18, closeStart: false, closeEnd: false);

        // Carrier: a shell a finger thicker than the chest, a front and a back plate on it.
        b.Paint = o.Vest;
        b.Loft([new(1.085f, .165f, .126f, Square: 2.8f), new(1.09f, .176f, .136f, Square: 2.8f), new(1.2f, .19f, .146f, Square: 2.8f), new(1.3f, .205f, .152f, Square: 2.8f),
            new(1.33f, .208f, .152f, Square: 2.8f), new(1.345f, .196f, .142f, Square: 2.8f)], 18, closeStart: false, closeEnd: false);
        On(b, Bone.Chest);
        using (b.Place(0, 1.29f, .137f, 0, -4)) b.Box(0, 0, 0, .29f, .27f, .05f, .02f, .8f);
        using (b.Place(0, 1.29f, -.148f, 0, 4)) b.Box(0, 0, 0, .30f, .29f, .045f, .02f, .82f);
        foreach (int s in new[] { -1, 1 })                                                                       // shoulder straps
        {
            b.Paint = o.Vest.Tint(1.15f);
            b.Hose([new(s * .095f, 1.4f, .145f), new(s * .112f, 1.475f, .085f), new(s * .118f, 1.492f, 0), new(s * .112f, 1.475f, -.09f), new(s * .1f, 1.4f, -.15f)], .022f, 6, 3);
        }

        // Belt with buckle.
        On(b, Bone.Hips);
        b.Paint = o.Leather;
        b.Loft([new(.965f, .178f, .134f, Square: 2.6f), new(.97f, .183f, .139f, Square: 2.6f), new(1.015f, .18f, .136f, Square: 2.6f), new(1.02f, .175f, .131f, Square: 2.6f)], 16, closeStart: false, closeEnd: false);
        b.Paint = metal;
        b.Box(0, .992f, .14f, .055f, .04f, .016f, .006f);
    }

    static void Gear(MeshBuilder b, Outfit o)
    {
        // Three magazine pouches over the belly, a radio on the left chest.
        On(b, Bone.Spine);
        for (int i = -1; i <= 1; i++)
        {
            b.Paint = o.Vest.Tint(1.12f);
            using (b.Place(i * .088f, 1.135f, .158f - MathF.Abs(i) * .012f, i * 9)) { b.Box(0, 0, 0, .078f, .135f, .05f, .014f); b.Paint = o.Vest.Tint(.8f); b.Box(0, .05f, .006f, .08f, .05f, .052f, .012f); }
        }
        On(b, Bone.Chest);
        b.Paint = rubber;
        b.Box(-.105f, 1.33f, .165f, .05f, .1f, .035f, .009f);
        b.Bar(new(-.12f, 1.38f, .165f), new(-.125f, 1.5f, .15f), .005f, .004f, 5, true);
        b.Paint = o.Accent;
        b.Box(.085f, 1.365f, .163f, .075f, .032f, .012f, .004f);

        // Hip pouches, holster.
        On(b, Bone.Hips);
        b.Paint = o.Vest;
        b.Box(-.185f, .96f, -.02f, .06f, .12f, .12f, .018f);
        b.Box(.12f, .965f, -.145f, .11f, .1f, .055f, .018f);
        b.Box(-.06f, .965f, -.15f, .13f, .09f, .05f, .018f);
        On(b, Bone.ThighR);
        b.Paint = rubber;
        b.Box(.196f, .82f, .01f, .035f, .17f, .085f, .012f, 1, 1.15f);
        b.Box(.2f, .925f, -.02f, .03f, .07f, .045f, .01f);

        if (!o.Pack) return;
        // Backpack: body, lid, side pockets, bedroll, aerial.
        On(b, Bone.Chest);
        b.Paint = o.Vest.Tint(1.25f);
        using (b.Place(0, 1.275f, -.245f, 0, 3))
        {
            b.Box(0, 0, 0, .285f, .34f, .15f, .04f, .92f, .85f);
            b.Paint = o.Vest.Tint(1.05f);
            b.Box(0, -.045f, -.082f, .2f, .17f, .05f, .02f, .94f);
            b.Box(0, .15f, -.008f, .29f, .075f, .165f, .03f, .94f, .9f);
            foreach (int s in new[] { -1, 1 }) b.Box(s * .155f, -.055f, .005f, .05f, .17f, .1f, .018f);
            b.Paint = o.Accent;
            b.Box(0, .152f, -.094f, .1f, .028f, .012f, .004f);   // team colour, seen from behind
            b.Paint = rubber;
            foreach (int s in new[] { -1, 1 }) b.Box(s * .075f, .03f, -.083f, .02f, .26f, .03f, .006f);
            b.Paint = o.Cloth.Tint(1.2f);
            using (b.Place(0, -.205f, -.01f, 0, 0, 90)) b.Loft([new(-.2f, .04f, .04f), new(-.19f, .052f, .052f), new(.19f, .052f, .052f), new(.2f, .04f, .04f)], 12, .012f);
            b.Paint = rubber;
            foreach (int s in new[] { -1, 1 }) using (b.Place(s * .11f, -.205f, -.01f, 0, 0, 90)) b.Cylinder(-.011f, .011f, .055f, sides: 12, bevel: .003f);
            b.Bar(new(-.12f, .16f, .0f), new(-.15f, .5f, -.03f), .005f, .003f, 5, true);
        }
    }

    static void Arm(MeshBuilder b, Outfit o, int s)
    {
        Bone arm = Side(Bone.ArmL, s), fore = arm + 1, hand = arm + 2;
        float x = s * .205f, z = -.01f;
        b.Skin = p => Skeleton.Joint(arm, fore, 1.145f, p.Y, .045f);
        b.Paint = o.Cloth;
        float end = o.Sleeves ? .9f : 1.1f;
        float girth = o.Slim ? .9f : 1.08f;
        Ring R(float y, float rx, float rz, float dz = 0) => new(y, rx * girth, rz * girth, x, z + dz);
        b.Loft(o.Sleeves
            ? [R(1.492f, .02f, .025f), R(1.482f, .048f, .052f), R(1.445f, .068f, .072f), R(1.37f, .066f, .07f), R(1.28f, .059f, .063f), R(1.225f, .06f, .064f, -.002f), R(1.2f, .053f, .057f, -.002f), R(1.175f, .059f, .062f, -.003f), R(1.145f, .054f, .058f, -.004f), R(1.115f, .059f, .062f), R(1.09f, .054f, .057f),
               R(1.03f, .054f, .056f), R(.95f, .045f, .047f), R(.925f, .047f, .049f), R(end, .044f, .046f)]
            : [R(1.492f, .02f, .025f), R(1.482f, .048f, .052f), R(1.445f, .068f, .072f), R(1.37f, .066f, .07f), R(1.28f, .06f, .064f), R(1.2f, .057f, .06f), R(1.15f, .06f, .063f), R(1.145f, .063f, .066f), R(end, .061f, .064f), R(end, .05f, .052f)],
            12, closeEnd: false);
        if (!o.Sleeves)
        {
            b.Paint = o.Skin;
            b.Loft([R(1.15f, .045f, .05f), R(1.06f, .049f, .052f), R(.97f, .04f, .043f), R(.9f, .031f, .036f)], 12, closeStart: false, closeEnd: false);
        }

        // Shoulder plate in the team's colour, elbow pad.
        On(b, arm);
        b.Paint = o.Armour;
        using (b.Place(x + s * .04f, 1.41f, z, 0, 0, s * 10)) b.Box(0, 0, 0, .09f, o.HeavyArmour ? .2f : .15f, .165f, .034f, .8f, .82f);
        b.Paint = o.Accent;
        using (b.Place(x + s * .084f, 1.39f, z, 0, 0, s * 13)) b.Box(0, 0, 0, .014f, .055f, .1f, .006f);
        b.Paint = o.Armour.Tint(.85f);
        On(b, fore);
        b.Ball(x, 1.14f, z - .035f, .045f, .055f, .034f, 10, 2.6f);
        using (b.Place(x + s * .036f, 1.02f, z, 0, 0, s * -3)) b.Box(0, 0, 0, .06f, o.HeavyArmour ? .17f : .13f, .11f, .022f, 1.12f, 1.1f); // forearm guard

        // Glove: a loose fist that closes around whatever is held along its z axis.
        On(b, hand);
        b.Paint = o.Leather;
        b.Loft([new(.925f, .04f, .044f, x, z), new(.9f, .043f, .047f, x, z), new(.885f, .036f, .042f, x, z)], 10, closeStart: false, closeEnd: false);
        b.Box(x + s * .006f, .845f, z, .044f, .095f, .088f, .017f, .9f, .85f);
        b.Paint = o.Leather.Tint(.8f);
        b.Box(x + s * .03f, .832f, z, .012f, .045f, .078f, .005f);   // knuckle guard
        b.Paint = o.Leather.Tint(1.12f);
        for (int i = 0; i < 4; i++)
        {
            float fz = z - .033f + i * .022f;
            b.Box(x - s * .006f, .794f, fz, .052f, .024f, .02f, .008f);   // first joints, bent towards the palm
            b.Box(x - s * .036f, .812f, fz, .02f, .044f, .019f, .007f);
        }
        using (b.Place(x - s * .024f, .85f, z + .046f, 0, 20, s * 22)) b.Box(0, 0, 0, .022f, .06f, .024f, .009f); // thumb
    }

    static void Leg(MeshBuilder b, Outfit o, int s)
    {
        Bone thigh = Side(Bone.ThighL, s), shin = thigh + 1, foot = thigh + 2;
        float x = s * .1f;
        b.Skin = p => p.Y > .75f ? Skeleton.Joint(Bone.Hips, thigh, .93f, p.Y, .05f) : Skeleton.Joint(thigh, shin, .52f, p.Y, .06f);
        b.Paint = o.Trousers;
        b.Loft([new(.985f, .06f, .085f, x * .85f, 0), new(.95f, .088f, .114f, x * .92f, -.002f, 2.2f), new(.88f, .1f, .12f, x * 1.02f, -.002f, 2.2f), new(.78f, .098f, .11f, x * 1.06f, 0), new(.67f, .088f, .097f, x * 1.06f, .004f),
            new(.6f, .084f, .094f, x, .006f), new(.57f, .078f, .086f, x, .01f), new(.52f, .078f, .085f, x, .012f), new(.47f, .078f, .084f, x, .004f), new(.44f, .083f, .092f, x, -.004f), new(.36f, .08f, .09f, x, -.01f),
            new(.29f, .077f, .084f, x, -.01f), new(.265f, .084f, .09f, x, -.01f), new(.225f, .084f, .09f, x, -.01f), new(.2f, .07f, .075f, x, -.01f), new(.19f, .05f, .055f, x, -.01f)],
            14, closeStart: false, closeEnd: false);
        On(b, thigh);
        b.Paint = o.Trousers.Tint(.85f);
        b.Paint = rubber;   // thigh strap
        b.Loft([new(.79f, .102f, .114f, x * 1.05f, 0), new(.815f, .103f, .116f, x * 1.05f, 0)], 12, closeStart: false, closeEnd: false);
        b.Paint = o.Vest;
        if (s < 0) b.Box(x + s * .1f, .74f, .0f, .035f, .15f, .125f, .014f);   // cargo pocket
        On(b, shin);
        b.Paint = o.Armour;   // knee pad and shin
        b.Ball(x, .515f, .072f, .066f, .082f, .042f, 12, 2.8f);
        b.Paint = o.Armour.Tint(.82f);
        b.Box(x, .515f, .108f, .056f, .06f, .018f, .008f);
        if (o.HeavyArmour) { b.Paint = o.Armour; using (b.Place(x, .34f, .066f, 0, 3)) b.Box(0, 0, 0, .1f, .2f, .04f, .018f, 1.12f); }
        b.Paint = rubber;
        foreach (float y in new[] { .475f, .555f }) b.Loft([new(y, .082f, .09f, x, .008f), new(y + .018f, .083f, .091f, x, .008f)], 12, closeStart: false, closeEnd: false);

        // Boot: shaft, rounded upper along z, thick sole.
        b.Skin = p => Skeleton.Joint(shin, foot, .13f, p.Y, .04f);
        b.Paint = o.Leather;
        b.Loft([new(.25f, .058f, .064f, x, -.012f), new(.245f, .064f, .07f, x, -.012f), new(.2f, .062f, .07f, x, -.012f), new(.13f, .055f, .07f, x, -.01f), new(.07f, .052f, .075f, x, -.005f)], 12, closeEnd: false);
        On(b, foot);
        using (b.Place(new Matrix4x4(1, 0, 0, 0, 0, 0, 1, 0, 0, -1, 0, 0, x, 0, 0, 1)))                            // loft along z: its own z is down
            b.Loft([new(-.095f, .03f, .03f, 0, -.07f), new(-.085f, .046f, .046f, 0, -.07f, 2.6f), new(-.02f, .05f, .056f, 0, -.075f, 2.6f), new(.06f, .052f, .046f, 0, -.066f, 2.6f), new(.12f, .057f, .042f, 0, -.06f, 2.6f), new(.17f, .05f, .035f, 0, -.055f, 2.6f), new(.192f, .028f, .02f, 0, -.05f)], 12);
        b.Paint = rubber;
        b.Block(x, 0, .048f, .12f, .034f, .3f, .012f, .96f, .97f);
        b.Block(x, 0, -.06f, .1f, .045f, .085f, .01f);
    }
}
