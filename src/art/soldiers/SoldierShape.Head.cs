using System;

namespace Art;

/// The head: face and hair.
sealed partial class SoldierShape
{
    static readonly Form plainSkull = new(20,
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

    static readonly Form broadSkull = new(20,
    [
        new(1.49f, .058f, .06f),                        // neck
        new(1.545f, .056f, .06f),
        new(1.556f, .054f, .075f, 0, .017f),            // chin
        new(1.57f, .063f, .084f, 0, .016f, 2.1f),
        new(1.588f, .07f, .089f, 0, .013f, 2.25f),      // jaw
        new(1.607f, .074f, .093f, 0, .01f, 2.3f),       // mouth
        new(1.63f, .077f, .095f, 0, .007f, 2.3f),
        new(1.65f, .081f, .098f, 0, .004f, 2.35f),      // cheeks
        new(1.67f, .082f, .1f, 0, .003f, 2.4f),         // eyes
        new(1.692f, .083f, .101f, 0, .002f, 2.4f),      // brow
        new(1.728f, .081f, .099f, 0, 0, 2.3f),
        new(1.757f, .07f, .087f, 0, -.002f, 2.1f),
        new(1.779f, .05f, .063f, 0, -.004f),
        new(1.79f, .026f, .032f, 0, -.005f),
        new(1.794f, 0, 0, 0, -.005f),                   // crown
    ])
    {
        Bumps =
        [
            new(18, 1.693f, 26, .016f, .005f),          // brow
            new(25, 1.669f, 17, .016f, -.008f),         // eye sockets
            new(46, 1.65f, 20, .018f, .006f),           // cheekbones
            new(50, 1.612f, 24, .026f, -.008f),         // below them
            new(0, 1.607f, 20, .02f, .005f),            // mouth
            new(0, 1.566f, 20, .016f, .008f),           // chin
            new(74, 1.585f, 24, .02f, .005f),           // corners of the jaw
        ],
    };

    /// Narrower below, with fuller cheeks.
    static readonly Form fineSkull = broadSkull with
    {
        Bumps =
        [
            new(18, 1.695f, 24, .014f, .002f),          // brow
            new(25, 1.67f, 17, .016f, -.007f),          // eye sockets
            new(42, 1.645f, 22, .022f, .006f),          // cheeks
            new(76, 1.576f, 74, .066f, -.015f),         // towards the chin
            new(0, 1.607f, 18, .018f, .005f),           // mouth
            new(0, 1.566f, 18, .016f, .009f),           // chin
        ],
    };

    /// A face has its bones only where it is seen.
    readonly Form skull = detail > Detail.Near || o.Head is Headgear.Hood or Headgear.Visor ? plainSkull : o.Slim ? fineSkull : broadSkull;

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

    static readonly Paint eyeWhite = new(0xDDD6CC, .2f), gleam = new(0xFFFFFF, .2f, Glow: .2f),
        pupil = new(0x2A2220, .4f), darkGlass = new(0x15181C, .9f);

    /// Light hair goes with light eyes.
    readonly Paint iris = new((o.Hair.Rgb >> 16 & 255) > 0x90 ? 0x2C6480u : (o.Skin.Rgb >> 16 & 255) > 0xC8 ? 0x46602Eu : 0x4E2E16u, .5f);

    /// Where hair begins, from the brow to the nape. Under it the skull has its colour, or skin would show between coarse locks.
    static readonly float[] hairline = [1.748f, 1.738f, 1.705f, 1.668f, 1.61f, 1.594f, 1.588f];
    readonly bool hasLocks = o.Head is Headgear.Hair or Headgear.Tail or Headgear.Buns;

    bool Masked => o.Head is Headgear.Hood or Headgear.Visor;

    void Head()
    {
        // Drawn at natural size, then set on the shoulders a little larger: the face is what people look at.
        using var bigger = b.Place(0, -.165f, -.002f, scale: 1.1f);
        Between(Bone.Head, Bone.Chest, 1.51f, .03f);
        if (o.Head != Headgear.Visor) Bust();
        if (o.Scarf) Bare(Felt, scarf);
        if (!Masked) Face();
        switch (o.Head)
        {
            case Headgear.Helmet: Helmet(); Goggles(); break;
            case Headgear.Cap: ShortHair(); Cap(); Headset(); break;
            case Headgear.Beret: ShortHair(); Beret(); break;
            case Headgear.Hair: FullHair(); Headset(); break;
            case Headgear.Tail: TiedHair(); break;
            case Headgear.Crest: Crest(); break;
            case Headgear.Buns: FullHair(); Buns(); break;
            case Headgear.Brim: ShortHair(); BrimmedHat(); break;
            case Headgear.HardHat: ShortHair(); HardHat(); EarCups(); break;
            case Headgear.Beanie: ShortHair(); Beanie(); break;
            case Headgear.Hood: Hood(); GasMask(); break;
            case Headgear.Visor: ClosedHelmet(); break;
        }
    }

    void Bust()
    {
        if (Masked || !Near) Exact(Masked ? rubber : o.Skin, skull);
        else skull.BuildExactly(b, Complexion, upTo: 1.76f);       // hair or a hat is above
    }

    /// Redder where the blood is near, darker under the brow and the jaw.
    Paint Complexion(float bearing, float y)
    {
        if (hasLocks && y > Form.Hem(hairline, MathF.Abs(MathF.IEEERemainder(bearing, 360)) / 180) + .012f) return hair.Tint(.7f);
        float red = new Bump(44, 1.638f, 42, .042f, .6f).At(bearing, y) + new Bump(0, 1.64f, 18, .024f, .5f).At(bearing, y);
        float shade = new Bump(24, 1.668f, 20, .016f, .16f).At(bearing, y) + Math.Clamp((1.566f - y) * 12, 0, .2f);
        if (!o.Slim) shade += new Bump(20, 1.58f, 70, .034f, .13f).At(bearing, y);        // shaven
        return o.Flushed(red).Tint(1 - shade);
    }

    void Face()
    {
        if (o.Beard) Patch(o.Hair, skull, Front, 80, [1.55f, 1.55f, 1.59f], [1.596f, 1.612f, 1.63f, 1.68f], .009f);       // beard
        if (detail == Detail.Far && o.Head != Headgear.Helmet)
            Patch(o.Glasses ? darkGlass : o.Skin.Tint(.45f), skull, Front, 62, [1.65f], [1.706f], .012f);       // eyes, as they look from afar
        if (!Near) return;
        bool goggles = o.Head == Headgear.Helmet;
        In(o.Flushed(.35f)).Loft(goggles ? nose[..3] : nose, 8, .002f, closeEnd: false);                          // nose
        if (Close && !goggles) foreach (int side in sides) In(o.Flushed(.5f)).Ball(side * .0115f, 1.635f, .104f, .0065f, .006f, .011f, 7);    // nostrils
        if (o.Beard) Patch(o.Hair, skull, Front, 24, [1.612f, 1.6f], [1.626f, 1.618f], .008f);                  // moustache
        else Lips();
        if (goggles) return;
        foreach (int side in sides)
        {
            Ear(side);
            Brow(side);
            if (o.Glasses) Glass(side); else Eye(side);
        }
    }

    void Lips()
    {
        var lip = o.Slim ? o.Flushed(1.5f).Tint(.8f) : o.Flushed(.45f).Tint(.76f);
        float half = o.Slim ? 14 : 17;
        if (!Close) Patch(lip.Tint(.85f), skull, Front, half, [1.597f, 1.605f], [1.612f, 1.609f], .002f);
        if (!Close) return;
        Patch(lip, skull, Front, half * .8f, [1.594f, 1.597f, 1.603f], [1.604f], .0045f);                       // lower lip
        Patch(lip.Tint(.82f), skull, Front, half, [1.606f, 1.605f], [1.6115f, 1.613f, 1.607f], .0035f);         // upper lip
        Patch(lip.Tint(.4f), skull, Front, half * 1.05f, [1.603f, 1.6035f], [1.6065f, 1.606f], .0025f);         // between them
    }

    void Ear(int side)
    {
        using var leaning = b.Place(side * .083f, 1.655f, -.002f, side * 16, -10);
        In(o.Flushed(.45f)).Ball(0, 0, 0, .01f, .027f, .018f, 9);
        if (Close) In(o.Flushed(.8f).Tint(.72f)).Ball(side * .006f, .003f, .003f, .0055f, .016f, .0095f, 7);      // its hollow
    }

    void Brow(int side)
    {
        using var slanted = b.Place(MeshBuilder.Turn(0, 0, side * 9) * skull.Frame(side * 23, 1.699f));
        In(o.Hair.Tint(.7f)).Box(0, 0, 0, .042f, o.Slim ? .007f : .011f, .009f, .003f);
    }

    void Eye(int side)
    {
        Patch(Close ? eyeWhite : eyeWhite.Tint(.8f), skull, side * 23, 13, [1.658f, 1.661f, 1.67f], [1.683f, 1.681f, 1.676f], .002f);        // white
        Patch(Close ? iris : pupil, skull, side * 21.5f, Close ? 6 : 8, [1.659f, 1.664f], [1.682f, 1.678f], .003f);         // iris
        Patch(pupil, skull, side * 23, 14.5f, [1.68f, 1.678f, 1.671f], [1.685f, 1.683f, 1.675f], .0042f);       // lashes
        if (!Close) return;
        Patch(pupil, skull, side * 21.5f, 3, [1.664f], [1.677f], .0052f);                                       // pupil
        Patch(gleam, skull, side * 21.5f - 2.4f, 1.5f, [1.6735f], [1.678f], .0064f);
        Patch(o.Flushed(.25f).Tint(.9f), skull, side * 23, 15, [1.684f, 1.682f, 1.674f], [1.691f, 1.689f, 1.679f], .0036f);      // lid
    }

    void Glass(int side)
    {
        Patch(darkGlass, skull, side * 26, 20, [1.65f, 1.658f], [1.685f], .009f);                               // glass
        Patch(rubber, skull, side * 44, 44, [1.675f], [1.685f], .007f);                                         // frame
    }
}
