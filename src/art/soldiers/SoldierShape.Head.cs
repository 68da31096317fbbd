using System;

namespace Art;

/// The head: its bones, and what is set on it.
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
            new(18, 1.694f, 28, .016f, .0085f),         // brow
            new(23, 1.669f, 20, .019f, -.0075f),        // eye sockets
            new(46, 1.65f, 20, .018f, .0085f),          // cheekbones
            new(50, 1.612f, 24, .026f, -.01f),          // below them
            new(0, 1.607f, 20, .02f, .006f),            // mouth
            new(0, 1.566f, 26, .018f, .012f),           // chin
            new(72, 1.582f, 28, .024f, .011f),          // corners of the jaw
        ],
    };

    /// Narrower below, with fuller cheeks.
    static readonly Form fineSkull = broadSkull with
    {
        Bumps =
        [
            new(18, 1.695f, 24, .014f, .002f),          // brow
            new(23, 1.67f, 20, .019f, -.006f),          // eye sockets
            new(44, 1.648f, 20, .02f, .0085f),          // cheekbones
            new(80, 1.576f, 78, .07f, -.026f),          // towards the chin
            new(0, 1.607f, 18, .018f, .005f),           // mouth
            new(0, 1.566f, 18, .016f, .009f),           // chin
        ],
    };

    /// As wide below as above: a chin to lean on.
    static readonly Form squareSkull = broadSkull with
    {
        Bumps =
        [
            .. broadSkull.Bumps[..3],
            new(0, 1.607f, 20, .02f, .006f),            // mouth
            new(0, 1.57f, 34, .022f, .017f),            // chin
            new(68, 1.588f, 34, .032f, .021f),          // corners of the jaw
        ],
    };

    /// A face has its bones only where it is seen.
    readonly Form skull = detail > Detail.Near || o.Head is Headgear.Hood or Headgear.Visor ? plainSkull : o.Slim ? fineSkull : o.Broad ? squareSkull : broadSkull;

    static readonly Form scarf = new(14,
    [
        new(1.455f, .11f, .125f, 0, -.006f),            // on the shoulders
        new(1.49f, .142f, .148f, 0, -.006f),
        new(1.518f, .124f, .13f, 0, -.008f),            // fold
        new(1.54f, .13f, .136f, 0, -.01f),
        new(1.564f, .112f, .118f, 0, -.014f),
        new(1.57f, .05f, .06f, 0, -.006f),              // at the neck
    ]);

    /// Where hair begins, from the brow to the nape. Under it the skull has its colour, or skin would show between coarse locks.
    static readonly float[] hairline = [1.748f, 1.738f, 1.705f, 1.668f, 1.61f, 1.594f, 1.588f];
    readonly bool hasLocks = o.Head is Headgear.Hair or Headgear.Tail or Headgear.Buns;

    bool Masked => o.Head is Headgear.Hood or Headgear.Visor;

    void Head()
    {
        // Drawn at natural size, then set on the shoulders a little larger: the face is what people look at.
        // The light ones are a few fingers shorter than the heavy ones, whose skeleton is the same.
        using var bigger = b.Place(0, Girth(-.423f, -.366f, -.395f), -.002f, scale: Girth(1.24f, 1.22f, 1.23f));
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
        float red = new Bump(44, 1.636f, 40, .036f, .36f).At(bearing, y) + new Bump(0, 1.64f, 16, .022f, .35f).At(bearing, y);
        float shade = new Bump(24, 1.668f, 20, .016f, .16f).At(bearing, y) + Math.Clamp((1.566f - y) * 12, 0, .2f);
        if (!o.Slim) shade += new Bump(20, 1.58f, 70, .034f, .13f).At(bearing, y);        // shaven
        return o.Flushed(red).Tint(1 - shade);
    }
}
