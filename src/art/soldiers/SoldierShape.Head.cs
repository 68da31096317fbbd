namespace Art;

/// The head: face and hair.
sealed partial class SoldierShape
{
    static readonly Form skull = new(20,
    [
        new(1.49f, .058f, .06f),                        // neck
        new(1.548f, .056f, .06f),
        new(1.558f, .058f, .077f, 0, .017f),            // chin
        new(1.578f, .066f, .087f, 0, .015f, 2.2f),      // jaw
        new(1.615f, .075f, .094f, 0, .009f, 2.3f),
        new(1.655f, .081f, .098f, 0, .004f, 2.4f),      // cheeks
        new(1.695f, .083f, .101f, 0, .002f, 2.4f),      // brow
        new(1.728f, .081f, .099f, 0, 0, 2.3f),
        new(1.757f, .07f, .087f, 0, -.002f, 2.1f),
        new(1.779f, .05f, .063f, 0, -.004f),
        new(1.79f, .026f, .032f, 0, -.005f),
        new(1.794f, 0, 0, 0, -.005f),                   // crown
    ]);

    static readonly Ring[] nose =
    [
        new(1.628f, .011f, .008f, 0, .103f),
        new(1.637f, .016f, .018f, 0, .103f),            // tip
        new(1.655f, .011f, .013f, 0, .101f),
        new(1.682f, .007f, .005f, 0, .099f),            // bridge
    ];

    static readonly Form scarf = new(14,
    [
        new(1.455f, .11f, .125f, 0, -.006f),            // on the shoulders
        new(1.49f, .142f, .148f, 0, -.006f),
        new(1.518f, .124f, .13f, 0, -.008f),            // fold
        new(1.54f, .13f, .136f, 0, -.01f),
        new(1.564f, .112f, .118f, 0, -.014f),
        new(1.57f, .05f, .06f, 0, -.006f),              // at the neck
    ]);

    static readonly Paint eyeWhite = new(0xDDD6CC, .2f), pupil = new(0x2A2220, .4f), darkGlass = new(0x15181C, .9f);

    bool Masked => o.Head is Headgear.Hood or Headgear.Visor;

    void Head()
    {
        // Drawn at natural size, then set on the shoulders a little larger: the face is what people look at.
        using var bigger = b.Place(0, -.165f, -.002f, scale: 1.1f);
        Between(Bone.Head, Bone.Chest, 1.51f, .03f);
        if (o.Head != Headgear.Visor) Exact(Masked ? rubber : o.Skin, skull);
        if (o.Scarf) Bare(Felt, scarf);
        if (!Masked) Face();
        switch (o.Head)
        {
            case Headgear.Helmet: Helmet(); Goggles(); break;
            case Headgear.Cap: ShortHair(); Cap(); Headset(); break;
            case Headgear.Beret: ShortHair(); Beret(); break;
            case Headgear.Hair: FullHair(); Headset(); break;
            case Headgear.Tail: FullHair(); PonyTail(); break;
            case Headgear.Hood: Hood(); GasMask(); break;
            case Headgear.Visor: ClosedHelmet(); break;
        }
    }

    void Face()
    {
        if (o.Beard) Patch(o.Hair, skull, Front, 80, [1.55f, 1.55f, 1.59f], [1.596f, 1.612f, 1.63f, 1.68f], .009f);       // beard
        if (!Near) return;
        bool goggles = o.Head == Headgear.Helmet;
        In(o.Skin).Loft(goggles ? nose[..3] : nose, 8, .002f, closeEnd: false);                                 // nose
        if (o.Beard) Patch(o.Hair, skull, Front, 24, [1.612f, 1.6f], [1.626f, 1.618f], .008f);                  // moustache
        else if (o.Slim) Patch(new(0xA85446, .3f), skull, Front, 15, [1.598f, 1.606f], [1.613f, 1.61f], .002f); // lips
        else Patch(o.Skin.Tint(.55f), skull, Front, 18, [1.602f, 1.601f], [1.608f, 1.604f], .002f);             // mouth
        if (goggles) return;
        foreach (int side in sides)
        {
            In(o.Skin).Ball(side * .082f, 1.655f, 0, .011f, .025f, .017f, 7);                                   // ear
            Brow(side);
            if (o.Glasses) Glass(side); else Eye(side);
        }
    }

    void Brow(int side)
    {
        using var slanted = b.Place(MeshBuilder.Turn(0, 0, side * 9) * skull.Frame(side * 23, 1.693f));
        In(o.Hair.Tint(.7f)).Box(0, 0, 0, .04f, o.Slim ? .006f : .01f, .009f, .003f);
    }

    void Eye(int side)
    {
        Patch(eyeWhite, skull, side * 23, 11, [1.664f, 1.67f], [1.679f, 1.675f], .002f);                        // white
        Patch(pupil, skull, side * 22, 4.6f, [1.665f], [1.679f], .003f);                                        // pupil
        Patch(pupil, skull, side * 23, 12.5f, [1.677f, 1.672f], [1.682f, 1.676f], .0036f);                      // lashes
    }

    void Glass(int side)
    {
        Patch(darkGlass, skull, side * 26, 20, [1.65f, 1.658f], [1.685f], .009f);                               // glass
        Patch(rubber, skull, side * 44, 44, [1.675f], [1.685f], .007f);                                         // frame
    }

    /// What shows under a hat.
    void ShortHair() => Patch(o.Hair, skull, Back, 118, [1.6f, 1.61f, 1.65f, 1.69f, 1.67f], [1.74f], .007f);

    void FullHair()
    {
        float nape = o.Slim ? 1.585f : 1.61f;
        Band(o.Hair, skull, [1.738f, 1.735f, 1.69f, 1.678f, nape + .02f, nape, nape], [Top], .012f);            // hair
        if (!Near) return;
        var hair = skull.Raised(.008f);
        Patch(o.Hair.Tint(1.12f), hair, 16, 40, [1.712f, 1.728f, 1.74f], [Top], .013f);                         // fringe
        Patch(o.Hair.Tint(.9f), hair, -52, 24, [o.Slim ? 1.67f : 1.715f, 1.725f], [Top], .009f);                // lock beyond the parting
    }

    void PonyTail()
    {
        Knob(livery, skull, Back, 1.735f, .026f, .032f);                                                      // tie
        Strand(o.Hair, 9,
            new(0, 1.74f, -.11f, .018f),
            new(0, 1.745f, -.15f, .03f),
            new(.002f, 1.71f, -.178f, .036f),
            new(.006f, 1.65f, -.178f, .033f),
            new(0, 1.59f, -.162f, .022f),
            new(-.008f, 1.545f, -.16f, .007f));
    }
}
