using System.Collections.Generic;
using System.Numerics;

namespace Art;

/// The head, and what sits on it.
static partial class SoldierShape
{
    static void Head(MeshBuilder b, Outfit o)
    {
        // Drawn at natural size, then set on the shoulders a little larger and lower: the face is what people look at.
        using var bigger = b.Place(0, -.148f, -.002f, scale: 1.08f);
        On(b, Bone.Head);
        bool covered = o.Head is Headgear.Hood or Headgear.Visor;
        float brow = o.Slim ? .7f : 1;
        b.Paint = covered ? o.Vest : o.Skin;
        b.Loft([new(1.5f, .055f, .058f, 0, -.002f), new(1.545f, .054f, .06f, 0, 0), new(1.565f, .058f, .074f, 0, .014f), new(1.59f, .067f, .088f, 0, .016f, 2.3f), new(1.635f, .076f, .096f, 0, .008f, 2.3f),
            new(1.69f, .081f, .1f, 0, .002f, 2.2f), new(1.74f, .078f, .096f, 0, 0), new(1.78f, .06f, .075f, 0, -.004f), new(1.805f, .03f, .035f, 0, -.006f), new(1.81f, 0, 0, 0, -.006f)], 16, closeStart: false);
        if (!covered)
        {
            b.Ball(0, 1.648f, .108f, .0125f, .024f, .017f, 8);   // nose
            b.Box(0, 1.584f, .088f, .058f * brow, .034f, .03f, .014f);   // chin
            foreach (int s in new[] { -1, 1 }) b.Ball(s * .082f, 1.652f, .0f, .012f, .028f, .019f, 8);   // ears
            b.Paint = o.Slim ? new(0xA0503C, .3f) : new(0x3A2A20, .1f);
            b.Box(0, 1.612f, .1f, .05f * brow, .012f, .012f, .004f);   // mouth, or the shade of a moustache
            b.Paint = o.Hair.Tint(.8f);
            foreach (int s in new[] { -1, 1 }) using (b.Place(s * .03f, 1.697f, .095f, s * 14, 0, s * 7)) b.Box(0, 0, 0, .036f, .01f * brow, .014f, .004f);
            if (o.Beard) Beard(b, o);
            if (!o.Glasses && o.Head != Headgear.Helmet) Eyes(b);
        }
        if (o.Scarf)
        {
            b.Skin = p => Skeleton.Joint(Bone.Head, Bone.Chest, 1.53f, p.Y, .04f);
            b.Paint = o.Accent with { Grain = Grain.Cloth, Gloss = .05f };
            b.Loft([new(1.44f, .12f, .115f, 0, .01f), new(1.46f, .135f, .13f, 0, .01f), new(1.5f, .118f, .122f, 0, .012f), new(1.525f, .122f, .125f, 0, .012f), new(1.56f, .1f, .112f, 0, .01f), new(1.575f, .085f, .095f, 0, .01f)], 14, closeStart: false, closeEnd: false);
            On(b, Bone.Head);
        }
        switch (o.Head)
        {
            case Headgear.Helmet: Helmet(b, o); Goggles(b, o, 1.655f); break;
            case Headgear.Cap: Cap(b, o); Headset(b); break;
            case Headgear.Beret: Hair(b, o, 1.72f); Beret(b, o); break;
            case Headgear.Hair: Hair(b, o, 1.83f); Headset(b); break;
            case Headgear.Tail: Hair(b, o, 1.83f); Tail(b, o); break;
            case Headgear.Hood: HoodAndMask(b, o); break;
            case Headgear.Visor: FullVisor(b, o); break;
        }
        if (o.Glasses && !covered) Glasses(b);
    }

    static void Helmet(MeshBuilder b, Outfit o)
    {
        using var above = b.Place(0, .02f, 0);   // free the eyes
        b.Paint = o.Armour;
        b.Loft([new(1.655f, .106f, .122f, 0, -.012f, 2.2f), new(1.66f, .112f, .129f, 0, -.012f, 2.2f), new(1.7f, .113f, .131f, 0, -.01f, 2.2f), new(1.75f, .109f, .127f, 0, -.008f, 2.15f), new(1.8f, .094f, .11f, 0, -.008f),
            new(1.835f, .066f, .078f, 0, -.01f), new(1.852f, .034f, .04f, 0, -.01f), new(1.857f, 0, 0, 0, -.01f)], 18, closeStart: false);
        b.Paint = o.Armour.Tint(.8f);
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
            using (b.Place(s * .098f, 1.648f, -.004f, 0, 0, 90)) b.Loft([new(-.02f, .042f, .046f), new(.02f, .042f, .046f)], 12, .012f);   // ear cups
            b.Hose([new(s * .088f, 1.66f, .03f), new(s * .074f, 1.6f, .05f), new(s * .03f, 1.562f, .075f)], .006f, 5, 3);   // chin strap
        }
        b.Hose([new(-.115f, 1.63f, .02f), new(-.11f, 1.6f, .07f), new(-.05f, 1.595f, .118f)], .005f, 5, 3);   // microphone
    }

    static void Goggles(MeshBuilder b, Outfit o, float y)
    {
        b.Paint = rubber;
        b.Loft([new(y - .03f, .082f, .106f, 0, .004f, 2.5f), new(y - .026f, .088f, .113f, 0, .004f, 2.5f), new(y + .026f, .09f, .114f, 0, .004f, 2.5f), new(y + .03f, .084f, .108f, 0, .004f, 2.5f)], 16, closeStart: false, closeEnd: false);
        b.Paint = o.Lens;
        foreach (int s in new[] { -1, 1 }) using (b.Place(s * .037f, y, .106f, s * 20)) b.Box(0, 0, 0, .062f, .04f, .02f, .008f);
    }

    static void Eyes(MeshBuilder b)
    {
        foreach (int s in new[] { -1, 1 })
            using (b.Place(s * .031f, 1.673f, .093f, s * 16))
            {
                b.Paint = new(0xE8E2D8, .6f); b.Ball(0, 0, 0, .0165f, .0095f, .008f, 8);
                b.Paint = new(0x2A2220, .9f); b.Ball(0, 0, .0045f, .0075f, .0085f, .0055f, 8);
            }
    }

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
        b.Paint = o.Accent with { Grain = Grain.Cloth, Gloss = .08f };
        b.Loft([new(1.7f, .088f, .106f, 0, 0, 2.2f), new(1.735f, .092f, .11f, 0, -.002f, 2.2f), new(1.785f, .086f, .102f, 0, -.004f, 2.2f), new(1.818f, .062f, .074f, 0, -.006f), new(1.832f, .03f, .034f, 0, -.006f), new(1.835f, 0, 0, 0, -.006f)], 16, closeStart: false);
        using (b.Place(0, 1.712f, .14f, 0, 10)) b.Box(0, 0, 0, .13f, .012f, .1f, .006f, .9f, .9f);
    }

    static void Headset(MeshBuilder b)
    {
        b.Paint = rubber;
        b.Hose([new(-.1f, 1.66f, 0), new(-.1f, 1.76f, 0), new(-.06f, 1.835f, 0), new(.06f, 1.835f, 0), new(.1f, 1.76f, 0), new(.1f, 1.66f, 0)], .009f, 6, 3);
        foreach (int s in new[] { -1, 1 }) using (b.Place(s * .096f, 1.65f, 0, 0, 0, 90)) b.Loft([new(-.018f, .036f, .042f), new(.018f, .036f, .042f)], 12, .01f);
        b.Hose([new(-.105f, 1.63f, .02f), new(-.1f, 1.602f, .07f), new(-.045f, 1.598f, .118f)], .005f, 5, 3);
    }

    static void Beard(MeshBuilder b, Outfit o)
    {
        b.Paint = o.Hair;
        b.Loft([new(1.555f, .03f, .03f, 0, .06f), new(1.565f, .056f, .052f, 0, .05f), new(1.595f, .073f, .064f, 0, .044f), new(1.63f, .08f, .05f, 0, .03f)], 12, closeEnd: false);
    }

    /// Hair from the nape over the crown; what a hat covers is left out.
    static void Hair(MeshBuilder b, Outfit o, float top)
    {
        b.Paint = o.Hair;
        var rings = new List<Ring>
        {
            new(1.6f, .062f, .06f, 0, -.03f, 2.2f), new(1.62f, .076f, .074f, 0, -.028f, 2.2f), new(1.66f, .087f, .088f, 0, -.022f, 2.2f), new(1.7f, .09f, .096f, 0, -.016f, 2.2f),
            new(1.735f, .091f, .106f, 0, -.002f, 2.2f), new(1.77f, .086f, .102f, 0, -.002f, 2.2f), new(1.805f, .066f, .08f, 0, -.004f), new(1.83f, .032f, .04f, 0, -.006f), new(1.835f, 0, 0, 0, -.006f),
        };
        rings.RemoveAll(r => r.Y > top + .01f);
        b.Loft(rings.ToArray(), 16);
        using (b.Place(.02f, 1.775f, .094f, 10, 24, 8)) b.Box(0, 0, 0, .11f, .05f, .04f, .018f, .8f);   // a lock over the brow
    }

    static void Tail(MeshBuilder b, Outfit o)
    {
        b.Paint = o.Accent;
        using (b.Place(0, 1.745f, -.118f, 0, 70)) b.Cylinder(-.012f, .014f, .03f, sides: 10, bevel: .004f);
        b.Skin = p => Skeleton.Joint(Bone.Head, Bone.Chest, 1.5f, p.Y, .08f);
        b.Paint = o.Hair;
        b.Hose([new(0, 1.75f, -.11f), new(0, 1.74f, -.17f), new(.006f, 1.66f, -.2f), new(-.004f, 1.56f, -.19f), new(.006f, 1.46f, -.2f)], .031f, 8, 4);
        On(b, Bone.Head);
    }

    static void Beret(MeshBuilder b, Outfit o)
    {
        b.Paint = o.Accent with { Grain = Grain.Cloth, Gloss = .06f };
        using (b.Place(0, 1.72f, 0, 0, 0, -8))
            b.Loft([new(-.012f, .089f, .107f, 0, 0, 2.2f), new(.015f, .095f, .112f, 0, 0, 2.2f), new(.045f, .125f, .132f, .012f, -.006f), new(.07f, .122f, .128f, .016f, -.008f), new(.09f, .085f, .09f, .016f, -.008f), new(.098f, 0, 0, .016f, -.008f)], 18, closeStart: false);
        b.Paint = metal;
        using (b.Place(.035f, 1.745f, .112f, 18)) b.Ball(0, 0, 0, .016f, .019f, .008f, 8);
    }

    static void HoodAndMask(MeshBuilder b, Outfit o)
    {
        b.Skin = p => Skeleton.Joint(Bone.Head, Bone.Chest, 1.53f, p.Y, .05f);
        b.Paint = o.Cloth;
        b.Loft([new(1.42f, .16f, .12f, 0, -.02f), new(1.48f, .128f, .118f, 0, -.02f), new(1.54f, .1f, .104f, 0, -.024f), new(1.6f, .106f, .108f, 0, -.024f, 2.2f), new(1.68f, .116f, .122f, 0, -.022f, 2.2f), new(1.76f, .112f, .12f, 0, -.02f, 2.2f),
            new(1.82f, .084f, .096f, 0, -.02f), new(1.86f, .04f, .05f, 0, -.03f), new(1.868f, 0, 0, 0, -.036f)], 16, closeStart: false);
        On(b, Bone.Head);
        b.Paint = rubber;   // gas mask
        b.Ball(0, 1.66f, .05f, .082f, .1f, .07f, 14, 2.3f);
        using (b.Place(0, 1.585f, .118f, 0, 70)) b.Loft([new(-.02f, .034f, .034f), new(.03f, .038f, .038f)], 12, .008f);
        foreach (int s in new[] { -1, 1 })
        {
            using (b.Place(s * .055f, 1.592f, .1f, s * 38, 70)) { b.Paint = metal.Tint(.7f); b.Loft([new(0, .028f, .028f), new(.035f, .03f, .03f)], 10, .006f); }
            b.Paint = o.Lens;
            using (b.Place(s * .036f, 1.678f, .1f, s * 18, 90)) b.Loft([new(0, .029f, .027f), new(.018f, .029f, .027f)], 12, .006f);
        }
    }

    static void FullVisor(MeshBuilder b, Outfit o)
    {
        b.Paint = o.Armour;
        b.Loft([new(1.54f, .07f, .075f, 0, .004f), new(1.56f, .092f, .1f, 0, .006f, 2.4f), new(1.6f, .108f, .124f, 0, .004f, 2.6f), new(1.68f, .114f, .132f, 0, 0, 2.5f), new(1.76f, .11f, .126f, 0, -.004f, 2.3f), new(1.815f, .088f, .1f, 0, -.008f),
            new(1.848f, .05f, .058f, 0, -.01f), new(1.858f, 0, 0, 0, -.01f)], 18, closeStart: false);
        b.Paint = o.Lens;
        foreach (int s in new[] { -1, 1 }) using (b.Place(s * .043f, 1.69f, .117f, s * 24, 0, s * 6)) b.Box(0, 0, 0, .082f, .04f, .03f, .01f);
        b.Paint = rubber;
        using (b.Place(0, 1.6f, .122f, 0, 14)) b.Box(0, 0, 0, .085f, .06f, .03f, .012f, .8f);
        foreach (int s in new[] { -1, 1 }) using (b.Place(s * .112f, 1.65f, -.01f, 0, 0, 90)) b.Loft([new(-.014f, .04f, .045f), new(.014f, .04f, .045f)], 12, .008f);
        b.Paint = o.Accent;
        b.Plate([new(-.12f, 1.78f), new(-.06f, 1.85f), new(.05f, 1.855f), new(.11f, 1.79f), new(.05f, 1.885f), new(-.07f, 1.885f), new(-.14f, 1.8f)], .018f, .004f); // crest
    }
}
