/*
 * Builds the mesh of a whole soldier from an outfit, modelled in the rest pose of Skeleton, so
 * heights and offsets here have to agree with Skeleton.Rest. One MeshBuilder is passed from part
 * to part and gathers the geometry. Its Skin, which ties points to bones, and its Paint are
 * running state: they hold for all that is drawn until something replaces them, so the order of
 * statements inside a part matters. Placements opened with using nest, and end with their scope.
 * The side s is -1 for left and 1 for right, and mirrors a part by multiplying x.
 */
using System;
using System.Numerics;

namespace Engine;

/// <summary>
/// The soldier: about seven and a half heads high, with big boots, gloves and shoulders so that he reads from far away.
/// Cloth parts are lofts that bend with two bones; hard parts are bevelled boxes and plates on one bone each.
/// </summary>
static class SoldierShape
{
    /// <summary>
    /// These two materials do not come from the outfit, so straps, soles, buckle and headset look
    /// alike on every skin.
    /// </summary>
    static readonly Paint rubber = new(0x1E2125, .2f), metal = new(0x8F999D, .7f, Grain.Scratches, .4f);

    /// <summary>
    /// Returns the filled builder. The big parts may change places, since each sets its own skin
    /// and paint before it draws.
    /// </summary>
    public static MeshBuilder Build(Outfit o, Detail detail = Detail.Close)
    {
        // From case to case Roundness falls while MinBevel and MinSize rise. The limits are tuned
        // to the bevels used below: .0125 lies between the .012 and .014 of many small boxes, and
        // .039 just under the .04 of the backpack. Whoever changes a bevel near such a limit may
        // change how a coarser soldier looks.
        var b = detail switch
        {
            Detail.Close => new MeshBuilder(),
            Detail.Near => new MeshBuilder { Roundness = .74f, MinBevel = .0125f, MinSize = .015f },
            Detail.Far => new MeshBuilder { Roundness = .42f, MinBevel = .039f, MinSize = .055f },
            _ => new MeshBuilder { Roundness = .25f, MinBevel = 1, MinSize = .13f },
        };
        Trunk(b, o);
        Gear(b, o);
        Head(b, o);
        foreach (int s in new[] { -1, 1 }) { Arm(b, o, s); Leg(b, o, s); }
        return b;
    }

    /// <summary>
    /// Gives all following points wholly to one bone, with no blend, so that hard parts stay stiff
    /// when a joint bends. It lasts until Skin is set again.
    /// </summary>
    static void On(MeshBuilder b, Bone bone) => b.Skin = _ => new((int)bone);
    /// <summary>
    /// Relies on the order of the Bone enum, where each right limb bone comes three after its left
    /// twin: ArmL is 4 and ArmR 7, ThighL is 10 and ThighR 13.
    /// </summary>
    static Bone Side(Bone left, int s) => s < 0 ? left : left + 3;

    // ---------------------------------------------------------------- body

    static void Trunk(MeshBuilder b, Outfit o)
    {
        // Two joints share one skin. The lower one blends from .98 to 1.12 and the upper from 1.15
        // to 1.29, so between them a point belongs to the spine alone. The switch at 1.14 lies in
        // that gap, where both formulas give the spine, and therefore leaves no crease. If a joint
        // moves or softens, the switch must stay within the gap.
        b.Skin = p => p.Y < 1.14f ? Skeleton.Joint(Bone.Spine, Bone.Hips, 1.05f, p.Y, .07f) : Skeleton.Joint(Bone.Chest, Bone.Spine, 1.22f, p.Y, .07f);
        b.Paint = o.Cloth;
        // Rings run upwards: height, half width, half depth, then the centre in x and z. Both ends
        // can stay open because other parts cover them: the belt hides the hem at 1.0, the collar
        // and neck the top at 1.52.
        b.Loft([new(1.0f, .168f, .124f, Square: 2.5f), new(1.06f, .165f, .122f, Square: 2.5f), new(1.08f, .158f, .116f, Square: 2.5f),
            new(1.15f, .164f, .12f, Square: 2.5f), new(1.25f, .182f, .132f, Square: 2.5f), new(1.35f, .2f, .138f, 0, -.004f, 2.5f), new(1.42f, .2f, .128f, 0, -.01f, 2.4f),
            new(1.465f, .172f, .108f, 0, -.016f, 2.2f), new(1.495f, .118f, .09f, 0, -.016f), new(1.52f, .082f, .074f, 0, -.01f)], 18, closeStart: false, closeEnd: false);
        b.Loft([new(1.48f, .1f, .092f, 0, -.004f), new(1.5f, .098f, .094f, 0, -.002f), new(1.545f, .088f, .09f, 0, .002f), new(1.55f, .08f, .082f, 0, .002f)], 14, closeStart: false, closeEnd: false); // collar
        b.Paint = o.Trousers;
        // The seat reaches up to 1.01 and so overlaps the jacket's hem by a centimetre, beneath
        // the belt. Below .98 it is all hips; the legs are lofts of their own that begin inside
        // it.
        b.Loft([new(.86f, .06f, .07f), new(.875f, .14f, .105f, Square: 2.4f), new(.94f, .174f, .13f, Square: 2.5f), new(1.01f, .172f, .128f, Square: 2.5f)], 18, closeStart: false, closeEnd: false);

        // Carrier: a shell a finger thicker than the chest, a front and a back plate on it.
        b.Paint = o.Vest;
        // Still drawn with the blended skin, so the shell bends with the belly. The narrower rings
        // right at both ends turn the edge inwards and make it look thick.
        b.Loft([new(1.085f, .165f, .126f, Square: 2.8f), new(1.09f, .176f, .136f, Square: 2.8f), new(1.2f, .19f, .146f, Square: 2.8f), new(1.3f, .205f, .152f, Square: 2.8f),
            new(1.33f, .208f, .152f, Square: 2.8f), new(1.345f, .196f, .142f, Square: 2.8f)], 18, closeStart: false, closeEnd: false);
        // The plates reach down to about 1.155, into the zone where the cloth bends between spine
        // and chest. On the chest bone alone they stay flat while the shell moves behind them.
        On(b, Bone.Chest);
        using (b.Place(0, 1.29f, .137f, 0, -4)) b.Box(0, 0, 0, .29f, .27f, .05f, .02f, .8f);
        using (b.Place(0, 1.29f, -.148f, 0, 4)) b.Box(0, 0, 0, .30f, .29f, .045f, .02f, .82f);
        foreach (int s in new[] { -1, 1 })                                                                       // shoulder straps
        {
            b.Paint = o.Vest.Tint(1.15f);
            // Runs from front to back over the shoulder. Its ends at height 1.4 lie inside the two
            // plates, whose tops are at about 1.43, so they are not seen.
            b.Hose([new(s * .095f, 1.4f, .145f), new(s * .112f, 1.475f, .085f), new(s * .118f, 1.492f, 0), new(s * .112f, 1.475f, -.09f), new(s * .1f, 1.4f, -.15f)], .022f, 6, 3);
        }

        // Belt with buckle.
        On(b, Bone.Hips);
        b.Paint = o.Leather;
        // Covers the seam between jacket and trousers, which overlap from 1.0 to 1.01. It stands
        // about a centimetre proud of the trousers, and less would let the cloth poke through.
        b.Loft([new(.965f, .178f, .134f, Square: 2.6f), new(.97f, .183f, .139f, Square: 2.6f), new(1.015f, .18f, .136f, Square: 2.6f), new(1.02f, .175f, .131f, Square: 2.6f)], 16, closeStart: false, closeEnd: false);
        b.Paint = metal;
        b.Box(0, .992f, .14f, .055f, .04f, .016f, .006f);
    }

    /// <summary>
    /// Hangs the equipment on the trunk and the right thigh. The pack comes last because the method
    /// returns early without one.
    /// </summary>
    static void Gear(MeshBuilder b, Outfit o)
    {
        // Three magazine pouches over the belly, a radio on the left chest.
        On(b, Bone.Spine);
        // The pouches fan around the belly: i = -1 gives x -.088, depth .146 and a yaw of -9
        // degrees, while the middle one sits at depth .158 and looks straight ahead. The second
        // box in each is its darker flap.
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
        // The holster hangs on the right thigh bone and swings with the leg. Leg leaves out the
        // cargo pocket on this side.
        b.Box(.196f, .82f, .01f, .035f, .17f, .085f, .012f, 1, 1.15f);
        b.Box(.2f, .925f, -.02f, .03f, .07f, .045f, .01f);

        // Nothing but the pack may follow this line, or it would vanish from soldiers without one.
        if (!o.Pack) return;
        // Backpack: body, lid, side pockets, bedroll, aerial.
        On(b, Bone.Chest);
        // The skin was last set to the right thigh, so the change to the chest just above is what
        // keeps the pack on the back.
        b.Paint = o.Vest.Tint(1.25f);
        // From here coordinates are relative to the middle of the pack. Its front face lies at
        // -.245 + .075 = -.17, right against the back plate, which ends at about -.1705; a thicker
        // plate needs the pack moved back too.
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
            // A loft grows along its own y axis; the roll of 90 degrees lays it across the back.
            // The straps that follow use the same turn and a radius of .055 against the roll's
            // .052, so they show on its surface.
            using (b.Place(0, -.205f, -.01f, 0, 0, 90)) b.Loft([new(-.2f, .04f, .04f), new(-.19f, .052f, .052f), new(.19f, .052f, .052f), new(.2f, .04f, .04f)], 12, .012f);
            b.Paint = rubber;
            foreach (int s in new[] { -1, 1 }) using (b.Place(s * .11f, -.205f, -.01f, 0, 0, 90)) b.Cylinder(-.011f, .011f, .055f, sides: 12, bevel: .003f);
            b.Bar(new(-.12f, .16f, .0f), new(-.15f, .5f, -.03f), .005f, .003f, 5, true);
        }
    }

    // ---------------------------------------------------------------- head

    static void Head(MeshBuilder b, Outfit o)
    {
        // Drawn at natural size, then set on the shoulders a little larger and lower: the face is what people look at.
        using var bigger = b.Place(0, -.148f, -.002f, scale: 1.08f);
        // The enlargement holds until this method returns, so the headgear methods called below
        // also work in the head's natural measures. The same goes for this skin, which most of
        // them use without setting it.
        On(b, Bone.Head);
        // Hood and visor hide the face, so the head takes the vest's paint and gets no nose, ears
        // or brows.
        bool covered = o.Head is Headgear.Hood or Headgear.Visor;
        b.Paint = covered ? o.Vest : o.SkinTone;
        // The neck stays open below because it ends inside the collar. At the top the last ring
        // has no radius and closes the skull in a point.
        b.Loft([new(1.5f, .055f, .058f, 0, -.002f), new(1.545f, .054f, .06f, 0, 0), new(1.565f, .058f, .074f, 0, .014f), new(1.59f, .067f, .088f, 0, .016f, 2.3f), new(1.635f, .076f, .096f, 0, .008f, 2.3f),
            new(1.69f, .081f, .1f, 0, .002f, 2.2f), new(1.74f, .078f, .096f, 0, 0), new(1.78f, .06f, .075f, 0, -.004f), new(1.805f, .03f, .035f, 0, -.006f), new(1.81f, 0, 0, 0, -.006f)], 16, closeStart: false);
        if (!covered)
        {
            b.Ball(0, 1.648f, .108f, .0125f, .024f, .017f, 8);   // nose
            b.Box(0, 1.584f, .088f, .058f, .034f, .03f, .014f);   // chin
            foreach (int s in new[] { -1, 1 }) b.Ball(s * .082f, 1.652f, .0f, .012f, .028f, .019f, 8);   // ears
            b.Paint = new(0x3A2A20, .1f);
            b.Box(0, 1.612f, .1f, .05f, .012f, .012f, .004f);   // mouth in the shade of a moustache
            // Mirroring in x reverses yaw and roll but not pitch. That is why s multiplies those
            // two angles here and in other paired parts, while a pitch is given without it.
            foreach (int s in new[] { -1, 1 }) using (b.Place(s * .03f, 1.697f, .095f, s * 14, 0, s * -5)) b.Box(0, 0, 0, .036f, .01f, .014f, .004f);
        }
        if (o.Scarf)
        {
            // Above 1.57 the scarf follows the head, below 1.49 the chest, and in between it
            // twists with both.
            b.Skin = p => Skeleton.Joint(Bone.Head, Bone.Chest, 1.53f, p.Y, .04f);
            b.Paint = o.Accent with { Grain = Grain.Cloth, Gloss = .05f };
            b.Loft([new(1.44f, .12f, .115f, 0, .01f), new(1.46f, .135f, .13f, 0, .01f), new(1.5f, .118f, .122f, 0, .012f), new(1.525f, .122f, .125f, 0, .012f), new(1.56f, .1f, .112f, 0, .01f), new(1.575f, .085f, .095f, 0, .01f)], 14, closeStart: false, closeEnd: false);
            // Goes back to the stiff head, since the headgear drawn next would otherwise inherit
            // the scarf's blend.
            On(b, Bone.Head);
        }
        // The headgear also decides what covers the eyes. A new kind needs a case here, or the
        // head stays bare, and a place in the test for covered if it hides the face.
        switch (o.Head)
        {
            case Headgear.Helmet: Helmet(b, o); Goggles(b, o, 1.655f); break;
            case Headgear.Cap: Cap(b, o); Glasses(b); break;
            case Headgear.Hood: HoodAndMask(b, o); break;
            case Headgear.Visor: FullVisor(b, o); break;
        }
    }

    static void Helmet(MeshBuilder b, Outfit o)
    {
        // The lift ends with this method, so the goggles drawn afterwards are not raised. The rim
        // then starts at 1.672 and overlaps the top of their band, at 1.685, by a little over a
        // centimetre.
        using var above = b.Place(0, .02f, 0);   // free the eyes
        b.Paint = o.Armour;
        b.Loft([new(1.655f, .106f, .122f, 0, -.012f, 2.2f), new(1.66f, .112f, .129f, 0, -.012f, 2.2f), new(1.7f, .113f, .131f, 0, -.01f, 2.2f), new(1.75f, .109f, .127f, 0, -.008f, 2.15f), new(1.8f, .094f, .11f, 0, -.008f),
            new(1.835f, .066f, .078f, 0, -.01f), new(1.852f, .034f, .04f, 0, -.01f), new(1.857f, 0, 0, 0, -.01f)], 18, closeStart: false);
        b.Paint = o.Armour.Tint(.8f);
        // Stands about 6 mm wider than the shell and forms a lip around its open lower edge.
        b.Loft([new(1.652f, .108f, .125f, 0, -.01f, 2.2f), new(1.655f, .118f, .138f, 0, -.008f, 2.2f), new(1.672f, .118f, .138f, 0, -.008f, 2.2f), new(1.68f, .111f, .129f, 0, -.01f, 2.2f)], 18, closeStart: false, closeEnd: false); // rim
        b.Paint = o.Accent;
        using (b.Place(0, 1.785f, -.112f, 0, -28)) b.Box(0, 0, 0, .08f, .034f, .02f, .006f);   // mark at the back
        b.Paint = rubber;
        b.Box(0, 1.775f, .1f, .05f, .05f, .036f, .008f);   // mount for night glasses
        foreach (int s in new[] { -1, 1 })
        {
            b.Paint = o.Vest;
            b.Box(s * .111f, 1.735f, -.012f, .012f, .024f, .1f, .005f);   // side rail
            b.Paint = rubber;
            // The cup reaches equally far to both sides of its own middle, so the same roll of 90
            // degrees serves left and right without s.
            using (b.Place(s * .098f, 1.648f, -.004f, 0, 0, 90)) b.Loft([new(-.02f, .042f, .046f), new(.02f, .042f, .046f)], 12, .012f);   // ear cups
            b.Hose([new(s * .088f, 1.66f, .03f), new(s * .074f, 1.6f, .05f), new(s * .03f, 1.562f, .075f)], .006f, 5, 3);   // chin strap
        }
        b.Hose([new(-.115f, 1.63f, .02f), new(-.11f, 1.6f, .07f), new(-.05f, 1.595f, .118f)], .005f, 5, 3);   // microphone
    }

    /// <summary>
    /// The height y is the middle of the band, which reaches .03 up and down from it. The lenses
    /// sit at the same height, turned outwards to follow the curve of the face.
    /// </summary>
    static void Goggles(MeshBuilder b, Outfit o, float y)
    {
        b.Paint = rubber;
        b.Loft([new(y - .03f, .082f, .106f, 0, .004f, 2.5f), new(y - .026f, .088f, .113f, 0, .004f, 2.5f), new(y + .026f, .09f, .114f, 0, .004f, 2.5f), new(y + .03f, .084f, .108f, 0, .004f, 2.5f)], 16, closeStart: false, closeEnd: false);
        b.Paint = o.Lens;
        foreach (int s in new[] { -1, 1 }) using (b.Place(s * .037f, y, .106f, s * 20)) b.Box(0, 0, 0, .062f, .04f, .02f, .008f);
    }

    /// <summary>
    /// Takes no outfit because the glass has a fixed dark paint: Outfit.Lens has no effect on a
    /// soldier with a cap.
    /// </summary>
    static void Glasses(MeshBuilder b)
    {
        b.Paint = new(0x15181C, .9f);
        foreach (int s in new[] { -1, 1 })
        {
            using (b.Place(s * .034f, 1.672f, .1f, s * 14)) b.Box(0, 0, 0, .056f, .036f, .012f, .006f);
            b.Bar(new(s * .062f, 1.68f, .09f), new(s * .084f, 1.675f, -.005f), .004f, sides: 4);
        }
        b.Box(0, 1.682f, .107f, .02f, .008f, .008f, .002f);
    }

    static void Cap(MeshBuilder b, Outfit o)
    {
        // Keeps the team's colour but swaps grain and gloss, so that the cap looks like fabric and
        // not like a painted badge.
        b.Paint = o.Accent with { Grain = Grain.Cloth, Gloss = .08f };
        b.Loft([new(1.7f, .088f, .106f, 0, 0, 2.2f), new(1.735f, .092f, .11f, 0, -.002f, 2.2f), new(1.785f, .086f, .102f, 0, -.004f, 2.2f), new(1.818f, .062f, .074f, 0, -.006f), new(1.832f, .03f, .034f, 0, -.006f), new(1.835f, 0, 0, 0, -.006f)], 16, closeStart: false);
        using (b.Place(0, 1.712f, .14f, 0, 10)) b.Box(0, 0, 0, .13f, .012f, .1f, .006f, .9f, .9f);
        b.Paint = rubber;   // headset over the cap
        // The band goes from ear to ear over the crown, and its ends at 1.66 vanish in the cups
        // centred at 1.65.
        b.Hose([new(-.1f, 1.66f, 0), new(-.1f, 1.76f, 0), new(-.06f, 1.835f, 0), new(.06f, 1.835f, 0), new(.1f, 1.76f, 0), new(.1f, 1.66f, 0)], .009f, 6, 3);
        foreach (int s in new[] { -1, 1 }) using (b.Place(s * .096f, 1.65f, 0, 0, 0, 90)) b.Loft([new(-.018f, .036f, .042f), new(.018f, .036f, .042f)], 12, .01f);
        b.Hose([new(-.105f, 1.63f, .02f), new(-.1f, 1.602f, .07f), new(-.045f, 1.598f, .118f)], .005f, 5, 3);
        b.Paint = new(0x5A4030, .1f, Grain.Cloth, .8f);   // beard
        // At the jaw the beard stands about .014 in front of the face. Its top ring has its front
        // at .08, behind the face at about .104, so there the hair runs back into the skin and the
        // open end does not show in front.
        b.Loft([new(1.555f, .03f, .03f, 0, .06f), new(1.565f, .056f, .052f, 0, .05f), new(1.595f, .073f, .064f, 0, .044f), new(1.63f, .08f, .05f, 0, .03f)], 12, closeEnd: false);
    }

    static void HoodAndMask(MeshBuilder b, Outfit o)
    {
        // The hood lies on the shoulders and covers the head, so it blends from chest to head
        // between 1.48 and 1.58. The mask after it is hard and goes back to the head bone.
        b.Skin = p => Skeleton.Joint(Bone.Head, Bone.Chest, 1.53f, p.Y, .05f);
        b.Paint = o.Cloth;
        b.Loft([new(1.42f, .16f, .12f, 0, -.02f), new(1.48f, .128f, .118f, 0, -.02f), new(1.54f, .1f, .104f, 0, -.024f), new(1.6f, .106f, .108f, 0, -.024f, 2.2f), new(1.68f, .116f, .122f, 0, -.022f, 2.2f), new(1.76f, .112f, .12f, 0, -.02f, 2.2f),
            new(1.82f, .084f, .096f, 0, -.02f), new(1.86f, .04f, .05f, 0, -.03f), new(1.868f, 0, 0, 0, -.036f)], 16, closeStart: false);
        On(b, Bone.Head);
        b.Paint = rubber;   // gas mask
        // The hood has no opening. The mask shows because its front at .12 pushes through the
        // cloth, which lies at about .1 there; set further back it would disappear.
        b.Ball(0, 1.66f, .05f, .082f, .1f, .07f, 14, 2.3f);
        using (b.Place(0, 1.585f, .118f, 0, 70)) b.Loft([new(-.02f, .034f, .034f), new(.03f, .038f, .038f)], 12, .008f);
        foreach (int s in new[] { -1, 1 })
        {
            // The pitch tips the loft's y axis forwards and the yaw spreads the two canisters to
            // the sides. They start at 0 and grow outwards from where they are placed.
            using (b.Place(s * .055f, 1.592f, .1f, s * 38, 70)) { b.Paint = metal.Tint(.7f); b.Loft([new(0, .028f, .028f), new(.035f, .03f, .03f)], 10, .006f); }
            b.Paint = o.Lens;
            using (b.Place(s * .036f, 1.678f, .1f, s * 18, 90)) b.Loft([new(0, .029f, .027f), new(.018f, .029f, .027f)], 12, .006f);
        }
    }

    static void FullVisor(MeshBuilder b, Outfit o)
    {
        b.Paint = o.Armour;
        // Encloses the whole head, with some three centimetres to spare at the sides, and closes
        // in a point like the helmet.
        b.Loft([new(1.54f, .07f, .075f, 0, .004f), new(1.56f, .092f, .1f, 0, .006f, 2.4f), new(1.6f, .108f, .124f, 0, .004f, 2.6f), new(1.68f, .114f, .132f, 0, 0, 2.5f), new(1.76f, .11f, .126f, 0, -.004f, 2.3f), new(1.815f, .088f, .1f, 0, -.008f),
            new(1.848f, .05f, .058f, 0, -.01f), new(1.858f, 0, 0, 0, -.01f)], 18, closeStart: false);
        b.Paint = o.Lens;
        foreach (int s in new[] { -1, 1 }) using (b.Place(s * .043f, 1.69f, .117f, s * 24, 0, s * 6)) b.Box(0, 0, 0, .082f, .04f, .03f, .01f);
        b.Paint = rubber;
        using (b.Place(0, 1.6f, .122f, 0, 14)) b.Box(0, 0, 0, .085f, .06f, .03f, .012f, .8f);
        foreach (int s in new[] { -1, 1 }) using (b.Place(s * .112f, 1.65f, -.01f, 0, 0, 90)) b.Loft([new(-.014f, .04f, .045f), new(.014f, .04f, .045f)], 12, .008f);
        b.Paint = o.Accent;
        // The outline goes along the lower edge and returns over the upper one. In the middle the
        // lower edge lies just below the shell's top at 1.858, so no gap opens, and the crest
        // rises .027 above it.
        b.Plate([new(-.12f, 1.78f), new(-.06f, 1.85f), new(.05f, 1.855f), new(.11f, 1.79f), new(.05f, 1.885f), new(-.07f, 1.885f), new(-.14f, 1.8f)], .018f, .004f); // crest
    }

    // ---------------------------------------------------------------- limbs

    static void Arm(MeshBuilder b, Outfit o, int s)
    {
        // The bones of a limb follow one another in the enum, so adding 1 and 2 gives forearm and
        // hand.
        Bone arm = Side(Bone.ArmL, s), fore = arm + 1, hand = arm + 2;
        // The same axis as the arm bones at rest; all three lie on it, so the limb bends around
        // its own middle.
        float x = s * .205f, z = -.01f;
        // Only the elbow blends. The shoulder end turns stiffly with the arm and reaches deep into
        // the jacket, which hides the gap when the arm is raised.
        b.Skin = p => Skeleton.Joint(arm, fore, 1.145f, p.Y, .045f);
        b.Paint = o.Cloth;
        float end = o.Sleeves ? .9f : 1.1f;
        // Sets a ring on the arm's axis and widens it by 8 percent: a radius of .068 in the tables
        // becomes about .073. The glove is given in true sizes and does not pass through here.
        Ring R(float y, float rx, float rz, float dz = 0) => new(y, rx * 1.08f, rz * 1.08f, x, z + dz);
        // The long sleeve swells and narrows around the elbow to make folds. The short one ends in
        // two rings at the same height, the second smaller, which turns the hem inwards and gives
        // it thickness.
        b.Loft(o.Sleeves
            ? [R(1.492f, .02f, .025f), R(1.482f, .048f, .052f), R(1.445f, .068f, .072f), R(1.37f, .066f, .07f), R(1.28f, .059f, .063f), R(1.225f, .06f, .064f, -.002f), R(1.2f, .053f, .057f, -.002f), R(1.175f, .059f, .062f, -.003f), R(1.145f, .054f, .058f, -.004f), R(1.115f, .059f, .062f), R(1.09f, .054f, .057f),
               R(1.03f, .054f, .056f), R(.95f, .045f, .047f), R(.925f, .047f, .049f), R(end, .044f, .046f)]
            : [R(1.492f, .02f, .025f), R(1.482f, .048f, .052f), R(1.445f, .068f, .072f), R(1.37f, .066f, .07f), R(1.28f, .06f, .064f), R(1.2f, .057f, .06f), R(1.15f, .06f, .063f), R(1.145f, .063f, .066f), R(end, .061f, .064f), R(end, .05f, .052f)],
            12, closeEnd: false);
        if (!o.Sleeves)
        {
            b.Paint = o.SkinTone;
            // The bare arm starts inside the short sleeve, at 1.15 against its hem at 1.1, and
            // ends inside the glove. The elbow's blend is still set, so both bend alike.
            b.Loft([R(1.15f, .045f, .05f), R(1.06f, .049f, .052f), R(.97f, .04f, .043f), R(.9f, .031f, .036f)], 12, closeStart: false, closeEnd: false);
        }

        // Shoulder plate in the team's colour, elbow pad.
        On(b, arm);
        b.Paint = o.Armour;
        // The box is centred, so heavy armour lengthens it by .025 upwards and downwards alike.
        using (b.Place(x + s * .04f, 1.41f, z, 0, 0, s * 10)) b.Box(0, 0, 0, .09f, o.HeavyArmour ? .2f : .15f, .165f, .034f, .8f, .82f);
        b.Paint = o.Accent;
        using (b.Place(x + s * .084f, 1.39f, z, 0, 0, s * 13)) b.Box(0, 0, 0, .014f, .055f, .1f, .006f);
        b.Paint = o.Armour.Tint(.85f);
        On(b, fore);
        // The elbow pad belongs to the forearm and sits behind the joint, so it turns with the
        // lower arm.
        b.Ball(x, 1.14f, z - .035f, .045f, .055f, .034f, 10, 2.6f);
        using (b.Place(x + s * .036f, 1.02f, z, 0, 0, s * -3)) b.Box(0, 0, 0, .06f, o.HeavyArmour ? .17f : .13f, .11f, .022f, 1.12f, 1.1f); // forearm guard

        // Glove: a loose fist that closes around whatever is held along its z axis.
        On(b, hand);
        b.Paint = o.Leather;
        // The cuff slips into the long sleeve, from .925 down to the sleeve's end at .9, so the
        // stiff hand can turn at the wrist without a visible gap.
        b.Loft([new(.925f, .04f, .044f, x, z), new(.9f, .043f, .047f, x, z), new(.885f, .036f, .042f, x, z)], 10, closeStart: false, closeEnd: false);
        b.Box(x + s * .006f, .845f, z, .044f, .095f, .088f, .017f, .9f, .85f);
        b.Paint = o.Leather.Tint(.8f);
        b.Box(x + s * .03f, .832f, z, .012f, .045f, .078f, .005f);   // knuckle guard
        b.Paint = o.Leather.Tint(1.12f);
        for (int i = 0; i < 4; i++)
        {
            // Spreads four fingers evenly around the hand's axis, at -.033, -.011, .011 and .033
            // from it. The palm faces the body, hence the minus before s in the boxes below.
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
        // The hip blends from .98 to .88 and the knee from .58 to .46. Between them everything is
        // thigh, so the switch at .75 cannot be seen.
        b.Skin = p => p.Y > .75f ? Skeleton.Joint(Bone.Hips, thigh, .93f, p.Y, .05f) : Skeleton.Joint(thigh, shin, .52f, p.Y, .06f);
        b.Paint = o.Trousers;
        // Rings run downwards here. Factors on x shape the leg: the top lies nearer the middle at
        // .085, the thigh further out at .106. Near the end the cloth swells over the boot's top
        // and then narrows to .05, less than the shaft's .062, so the open end is tucked inside
        // the boot.
        b.Loft([new(.985f, .06f, .085f, x * .85f, 0), new(.95f, .088f, .114f, x * .92f, -.002f, 2.2f), new(.88f, .1f, .12f, x * 1.02f, -.002f, 2.2f), new(.78f, .098f, .11f, x * 1.06f, 0), new(.67f, .088f, .097f, x * 1.06f, .004f),
            new(.6f, .084f, .094f, x, .006f), new(.57f, .078f, .086f, x, .01f), new(.52f, .078f, .085f, x, .012f), new(.47f, .078f, .084f, x, .004f), new(.44f, .083f, .092f, x, -.004f), new(.36f, .08f, .09f, x, -.01f),
            new(.29f, .077f, .084f, x, -.01f), new(.265f, .084f, .09f, x, -.01f), new(.225f, .084f, .09f, x, -.01f), new(.2f, .07f, .075f, x, -.01f), new(.19f, .05f, .055f, x, -.01f)],
            14, closeStart: false, closeEnd: false);
        On(b, thigh);
        b.Paint = o.Trousers.Tint(.85f);
        b.Paint = rubber;   // thigh strap
        b.Loft([new(.79f, .102f, .114f, x * 1.05f, 0), new(.815f, .103f, .116f, x * 1.05f, 0)], 12, closeStart: false, closeEnd: false);
        b.Paint = o.Vest;
        // On the left leg alone, because the right thigh carries the holster.
        if (s < 0) b.Box(x + s * .1f, .74f, .0f, .035f, .15f, .125f, .014f);   // cargo pocket
        On(b, shin);
        b.Paint = o.Armour;   // knee pad and shin
        // Knee pad, its straps and the shin plate all hang on the shin, so the pad stays in front
        // of the lower leg when he kneels.
        b.Ball(x, .515f, .072f, .066f, .082f, .042f, 12, 2.8f);
        b.Paint = o.Armour.Tint(.82f);
        b.Box(x, .515f, .108f, .056f, .06f, .018f, .008f);
        if (o.HeavyArmour) { b.Paint = o.Armour; using (b.Place(x, .34f, .066f, 0, 3)) b.Box(0, 0, 0, .1f, .2f, .04f, .018f, 1.12f); }
        b.Paint = rubber;
        foreach (float y in new[] { .475f, .555f }) b.Loft([new(y, .082f, .09f, x, .008f), new(y + .018f, .083f, .091f, x, .008f)], 12, closeStart: false, closeEnd: false);

        // Boot: shaft, rounded upper along z, thick sole.
        b.Skin = p => Skeleton.Joint(shin, foot, .13f, p.Y, .04f);
        b.Paint = o.Leather;
        // The shaft begins at .25 inside the trousers and blends to the foot around the ankle,
        // from .17 to .09. Its open lower end sinks into the upper.
        b.Loft([new(.25f, .058f, .064f, x, -.012f), new(.245f, .064f, .07f, x, -.012f), new(.2f, .062f, .07f, x, -.012f), new(.13f, .055f, .07f, x, -.01f), new(.07f, .052f, .075f, x, -.005f)], 12, closeEnd: false);
        On(b, foot);
        // A point (x, y, z) of the loft goes to (x, -z, y) beside the leg's axis. The ring at -.02
        // with centre -.075 and half depth .056 thus stands .02 behind the ankle's axis and spans
        // heights from .019 to .131. The matrix only turns and moves; it does not mirror.
        using (b.Place(new Matrix4x4(1, 0, 0, 0, 0, 0, 1, 0, 0, -1, 0, 0, x, 0, 0, 1)))                            // loft along z: its own z is down
            b.Loft([new(-.095f, .03f, .03f, 0, -.07f), new(-.085f, .046f, .046f, 0, -.07f, 2.6f), new(-.02f, .05f, .056f, 0, -.075f, 2.6f), new(.06f, .052f, .046f, 0, -.066f, 2.6f), new(.12f, .057f, .042f, 0, -.06f, 2.6f), new(.17f, .05f, .035f, 0, -.055f, 2.6f), new(.192f, .028f, .02f, 0, -.05f)], 12);
        b.Paint = rubber;
        // Sole and heel stand on height 0, the ground on which the soldier is placed. The sole
        // runs from about -.10 to .20 and so juts out a little beyond the upper at both ends.
        b.Block(x, 0, .048f, .12f, .034f, .3f, .012f, .96f, .97f);
        b.Block(x, 0, -.06f, .1f, .045f, .085f, .01f);
    }
}
