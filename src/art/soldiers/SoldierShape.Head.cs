using System;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Art;

/// The head: its bones, and what is set on it.
sealed partial class SoldierShape
{
    static readonly Form plainSkull = new(20,
    [
        new(1.49f, .046f, .052f, 0, -.006f),            // neck
        new(1.548f, .046f, .054f, 0, -.004f),
        new(1.558f, .05f, .077f, 0, .017f),             // chin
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

    static readonly Form smoothSkull = (plainSkull with { Sides = 26 }).Flowing(.012f, Top);

    static readonly Bump lips = new(0, 1.5995f, 23, .0205f, .0085f);

    /// What one sees of every face from the side: a line that goes in and out, and a neck behind the jaw.
    static readonly Bump[] profile =
    [
        new(0, 1.68f, 13, .012f, -.0035f),              // root of the nose
        lips,
        new(0, 1.5835f, 24, .013f, -.0035f),            // below them
        new(116, 1.562f, 50, .044f, -.02f),             // behind the jaw
    ];

    /// Where the jaw ends, from the chin to behind the ear. Below it lies its shade.
    static readonly float[] jawline = [1.551f, 1.553f, 1.563f, 1.589f, 1.607f, 1.6f, 1.59f];

    static readonly Form broadSkull = new(20,
    [
        new(1.49f, .046f, .052f, 0, -.006f),            // neck
        new(1.545f, .045f, .054f, 0, -.004f),
        new(1.553f, .04f, .073f, 0, .017f),             // chin
        new(1.566f, .049f, .084f, 0, .016f, 2.1f),
        new(1.585f, .059f, .089f, 0, .013f, 2.2f),      // jaw
        new(1.607f, .067f, .093f, 0, .01f, 2.25f),      // mouth
        new(1.63f, .076f, .095f, 0, .007f, 2.3f),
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
            new(18, 1.695f, 28, .015f, .011f),          // brow
            new(23, 1.669f, 20, .019f, -.0075f),        // eye sockets
            new(44, 1.645f, 30, .034f, .007f),          // cheekbones
            new(52, 1.61f, 36, .036f, -.003f),          // below them
            new(0, 1.561f, 36, .036f, .0105f),          // chin
            new(56, 1.568f, 54, .05f, -.0018f),         // towards it
            new(76, 1.594f, 46, .042f, .005f),          // corners of the jaw
            .. profile,
        ],
    };

    /// Narrower below, with high cheekbones.
    static readonly Form fineSkull = broadSkull with
    {
        Bumps =
        [
            new(18, 1.696f, 26, .016f, .0022f),         // brow
            new(23, 1.668f, 20, .02f, -.007f),          // eye sockets
            new(44, 1.643f, 34, .036f, .0088f),         // cheekbones
            new(58, 1.606f, 34, .034f, -.0028f),        // below them
            new(84, 1.566f, 74, .056f, -.0065f),        // towards the chin
            new(62, 1.588f, 34, .03f, .0055f),          // corners of the jaw
            new(0, 1.563f, 24, .028f, .0085f),          // chin
            .. profile,
        ],
    };

    /// As wide below as above: a chin to lean on.
    static readonly Form squareSkull = broadSkull with
    {
        Bumps =
        [
            new(18, 1.692f, 30, .016f, .013f),          // brow
            .. broadSkull.Bumps[1..3],
            new(0, 1.5605f, 36, .035f, .0155f),         // chin
            new(66, 1.59f, 46, .044f, .0085f),          // corners of the jaw
            .. profile,
        ],
    };

    /// Full cheeks, a small chin, and no corners.
    static readonly Form roundSkull = broadSkull with
    {
        Bumps =
        [
            new(18, 1.696f, 26, .016f, .0022f),         // brow
            new(23, 1.669f, 20, .018f, -.0065f),        // eye sockets
            new(45, 1.631f, 40, .046f, .0122f),         // cheeks
            new(84, 1.572f, 74, .05f, .001f),           // towards the chin
            new(0, 1.564f, 18, .026f, .0075f),          // chin
            .. profile,
        ],
    };

    /// A heart: broad cheekbones over a small, pointed chin.
    static readonly Form pointedSkull = broadSkull with
    {
        Bumps =
        [
            new(18, 1.696f, 26, .016f, .0022f),         // brow
            new(23, 1.668f, 20, .02f, -.0065f),         // eye sockets
            new(45, 1.646f, 34, .036f, .0092f),         // cheekbones
            new(84, 1.566f, 74, .062f, -.0085f),        // towards the chin
            new(0, 1.563f, 20, .028f, .009f),           // chin
            .. profile,
        ],
    };

    /// Hollow cheeks between strong bones, and a long chin.
    static readonly Form oldSkull = broadSkull with
    {
        Bumps =
        [
            new(18, 1.693f, 28, .015f, .012f),          // brow
            new(23, 1.667f, 21, .02f, -.01f),           // eye sockets
            new(45, 1.648f, 25, .024f, .0095f),         // cheekbones
            new(54, 1.612f, 30, .032f, -.0095f),        // hollow cheeks
            new(0, 1.56f, 24, .034f, .0145f),           // chin
            new(66, 1.574f, 26, .018f, .009f),          // corners of the jaw
            .. profile,
        ],
    };

    /// From some steps away no more is left of them than this.
    static readonly Form farSkull = new(18, [plainSkull.Rings[1] with { Y = 1.532f }, .. plainSkull.Rings[2..]])
    {
        Bumps = [new(24, 1.665f, 20, .024f, -.006f), new(0, 1.564f, 26, .02f, .012f)],      // eye sockets, chin
    };
    static readonly Form fineFarSkull = farSkull with
    {
        Bumps = [new(24, 1.665f, 20, .024f, -.005f), new(80, 1.572f, 70, .06f, -.018f), new(0, 1.564f, 20, .02f, .012f)],
    };

    /// Full lips and a chin would push through a beard.
    static Form SkullOf(Outfit o) => !o.Beard ? BareSkullOf(o)
        : BareSkullOf(o) with { Bumps = Array.FindAll(BareSkullOf(o).Bumps, bump => bump != lips && bump is not { Bearing: 0, Y: < 1.57f }) };

    /// What is a face's own is drawn as boldly as a costume.
    static Form Bold(Form skull) => skull with
    {
        Bumps = Array.ConvertAll(skull.Bumps, bump => Array.IndexOf(profile, bump) >= 0 || bump.HalfHeight < .018f ? bump : bump with { Raised = bump.Raised * 1.15f })
    };

    static Form BareSkullOf(Outfit o) => o.Face switch
    {
        Art.Face.Broad => squareSkull,
        Art.Face.Narrow => fineSkull,
        Art.Face.Round => roundSkull,
        Art.Face.Old => oldSkull,
        Art.Face.Pointed => pointedSkull,
        _ => o.Slim ? fineSkull : o.Broad ? squareSkull : broadSkull,
    };

    /// A face has its bones only where it is seen.
    readonly Form skull = detail == Detail.Close && b.Roundness > 1 && o.Head == Headgear.Wrap ? smoothSkull
        : detail > Detail.Far || IsMasked(o) ? plainSkull
        : detail == Detail.Far ? o.Slim ? fineFarSkull : farSkull
        : detail == Detail.Close
            ? (OnNeck(Bold(SkullOf(o)), roundChin: b.Roundness > 1 && !o.Beard) with
                { Sides = 36, Softness = o.Slim ? .012f : .009f, Relief = o.Slim ? .7f : .94f, Jaw = (.02f, 1.62f) })
                .Flowing(.0085f, 1.73f) : OnNeck(SkullOf(o));

    /// It ends within a neck of its own.
    static Form OnNeck(Form skull, bool roundChin = false) => skull with
    {
        Rings = roundChin ? [new(1.537f, .03f, .036f, 0, -.014f), new(1.5385f, .033f, .05f, 0, .008f), new(1.542f, .0365f, .061f, 0, .0155f),
            new(1.548f, .04f, .069f, 0, .0195f), new(1.556f, .0435f, .077f, 0, .0195f), .. skull.Rings[3..]] : [new(1.543f, .034f, .036f, 0, -.014f), .. skull.Rings[2..]]
    };

    static readonly Form scarf = new(14,
    [
        new(1.455f, .11f, .125f, 0, -.006f),            // on the shoulders
        new(1.482f, .138f, .14f, 0, -.002f),
        new(1.505f, .126f, .128f, 0, -.004f),
        new(1.517f, .108f, .112f, 0, -.006f),           // fold
        new(1.534f, .112f, .12f, 0, -.006f),
        new(1.556f, .092f, .104f, 0, -.01f),
        new(1.56f, .05f, .06f, 0, -.006f),              // at the neck
    ]);

    static readonly Form fineScarf = (scarf with { Sides = 44 }).Flowing(.008f, Top);

    /// In ribs that run aslant round the neck, and dark where one turn lies on the other.
    Paint Knitted(float bearing, float y)
    {
        const int Ribs = 18;
        float rib = MathF.Cos(float.DegreesToRadians(bearing) * Ribs + (y - 1.5f) * 60), between = MathF.Max(0, 1 - MathF.Abs(y - 1.517f) / .01f);
        return Felt.Tint(1 + .13f * rib - .3f * between);
    }

    /// Where hair begins, from the brow to the nape. Under it the skull has its colour, or skin would show between coarse locks.
    static readonly float[] hairline = [1.748f, 1.738f, 1.705f, 1.668f, 1.61f, 1.594f, 1.588f];
    static readonly float[] shaven = [1.735f, 1.73f, 1.7f, 1.69f, 1.65f, 1.62f, 1.61f];
    readonly bool hasLocks = o.Head is Headgear.Hair or Headgear.Tail or Headgear.Bob or Headgear.Swept or Headgear.Knot
        or Headgear.Buns or Headgear.Curls;

    static readonly Form kerchief = new(14,
    [
        new(1.488f, .1f, .1f, 0, -.006f), new(1.504f, .102f, .11f, 0, -.004f), new(1.52f, .094f, .1f, 0, -.006f), new(1.536f, .097f, .107f, 0, -.006f),
        new(1.556f, .076f, .086f, 0, -.01f), new(1.564f, .058f, .068f, 0, -.012f),
    ]);

    /// Soft cloth round a neck: its folds come from behind and hang lowest in front.
    void Folds(Paint cloth, Form round)
    {
        const int Sides = 64, Rows = 20;
        var form = round.Flowing(.004f, Top);
        float low = form.Rings[0].Y, high = form.Rings[^1].Y;
        for (int r = 0; r <= Rows; r++)
            for (int s = 0; s <= Sides; s++)
            {
                float bearing = Ahead(s * 2f / Sides - 1), y = float.Lerp(low, high, r / (float)Rows);
                Vector3 up = At(bearing, y + .002f) - At(bearing, y - .002f), aside = At(bearing + 3, y) - At(bearing - 3, y), at = At(bearing, y);
                b.Paint = cloth.Tint(.78f + .34f * Ridge(bearing, y));
                int made = b.Add(at, Vector3.Normalize(Vector3.Cross(aside, up)), new(at.X, at.Y));
                if (r > 0 && s > 0) Cell(made, made - 1, made - Sides - 2, made - Sides - 1);
            }

        Vector3 At(float bearing, float y)
        {
            y = Math.Clamp(y, low, high);
            var at = form.Place(bearing, y);
            return at + Vector3.Normalize(at with { Y = 0 }) * (.01f * Ridge(bearing, y) - .004f);
        }

        static float Ridge(float bearing, float y)
        {
            float around = float.DegreesToRadians(bearing);
            float fold = (y - 1.49f) / .03f + 1.3f * MathF.Cos(around) + .16f * MathF.Sin(around * 3 + 1);
            return MathF.Pow(.5f + .5f * MathF.Sin(fold * MathF.Tau), .7f);
        }
    }

    /// Tied in the nape: whoever plays him has its knot before his eyes.
    void Kerchief()
    {
        var cloth = o.Gear.Tint(Fine ? .86f : 1.1f);         // a stage's lamps would burn it out
        using var lower = b.Place(0, Fine ? -.013f : 0, 0);         // from near one sees jaw and neck over it
        if (Fine) Folds(cloth, kerchief);
        else In(cloth).Loft(kerchief.Rings, Close ? 15 : 14, 0, closeStart: false, closeEnd: false);
        if (!Near) return;
        Strand(cloth.Tint(1.15f), 8, new(-.02f, 1.55f, -.098f, .014f), new(0, 1.548f, -.11f, .02f), new(.02f, 1.55f, -.098f, .014f));
        foreach (var (side, low) in ((int, float)[])[(-1, 0), (1, .014f)])
            foreach (int face in sides)
            {
                ReadOnlySpan<Vector4> way =         // the last number: half as broad
                    [new(.004f, 1.546f, -.112f, .009f), new(.02f, 1.535f, -.134f, .015f), new(.036f, 1.512f, -.145f, .02f), new(.05f, 1.482f, -.149f, .013f)];
                if (Fine) way = Flowing(way)[..^2];
                int columns = Fine ? 8 : 1;
                for (int i = 0; i < way.Length; i++)
                    for (int c = 0; c <= columns; c++)
                    {
                        float across = c * 2f / columns - 1, half = way[i].W * across;
                        var (wave, crest) = Fine ? MathF.SinCos(across * 4 + i * .3f) : default;       // it hangs in folds
                        b.Paint = cloth.Tint((face > 0 ? 1.05f : .62f) * (1 + .16f * crest));
                        int made = b.Add(new(side * (way[i].X + half * .35f), way[i].Y - low + half, way[i].Z - low - crest * way[i].W * .3f),
                            new(side * .3f, (.45f - wave) * face, -.8f * face), default);
                        if (i > 0 && c > 0) b.Quad(made - 1, made, made - columns - 1, made - columns - 2);
                    }
            }
    }

    static bool IsMasked(Outfit o) => o.Head is Headgear.Hood or Headgear.Beak or Headgear.Wrap or Headgear.Visor or Headgear.Porthole or Headgear.Bucket;

    bool Masked => IsMasked(o);

    /// Of the head itself nothing shows.
    bool Enclosed => o.Head is Headgear.Wrap or Headgear.Visor or Headgear.Porthole or Headgear.Bucket;

    void Head()
    {
        // Drawn at natural size, then set on the neck larger: the face is what people look at. Broader than tall, it leaves room for a neck.
        // The light ones are a few fingers shorter than the heavy ones, whose skeleton is the same.
        const float Crown = 1.794f;
        var size = Masked ? new Vector3(1.3f, 1.26f, 1.28f) : new Vector3(1.41f, 1.25f, 1.39f) * HeadBuild;     // masks are large by themselves
        float top = (Masked ? Girth(1.8334f, 1.8374f, 1.8194f) : Girth(1.8224f, 1.8364f, 1.8183f)) + (o.Collar ? .01f : 0);
        using var bigger = b.Place(Matrix4x4.CreateScale(size) * Matrix4x4.CreateTranslation(0, top - Crown * size.Y, -.002f));
        Between(Bone.Head, Bone.Chest, 1.51f, .03f);
        if (!Enclosed && !(Masked && detail == Detail.Shadow)) Bust();
        if (o.Kerchief && detail < Detail.Shadow) Kerchief();
        if (o.Scarf && Close && !o.Poncho && !o.Feathers) fineScarf.BuildExactly(b, Knitted);
        else if (o.Scarf) Bare(o.Feathers ? o.Gear.Tint(1.25f) : Felt, o.Poncho ? scarf.Of(4, 5) : Close ? fineScarf : scarf);     // it looks out between feathers
        if (!Masked) Face();
        if (o.Fangs && !Masked) IronJaw();
        if (hasLocks) On(Bone.Head);        // long hair would stretch between head and chest
        switch (o.Head)
        {
            case Headgear.Helmet: Helmet(); Goggles(); break;
            case Headgear.Cap: ShortHair(); Cap(); Headset(); break;
            case Headgear.Beret: ShortHair(); Beret(); break;
            case Headgear.Hair: FullHair(); Headset(); break;
            case Headgear.Tail: TiedHair(); break;
            case Headgear.Bob: Bob(); break;
            case Headgear.Swept: SweptHair(); break;
            case Headgear.Knot: Knot(); break;
            case Headgear.Crest: Crest(); break;
            case Headgear.Buns: Buns(); break;
            case Headgear.Brim: ShortHair(); BrimmedHat(); break;
            case Headgear.HardHat: ShortHair(); HardHat(); EarCups(); break;
            case Headgear.Beanie: ShortHair(); Beanie(); break;
            case Headgear.Hood: Hood(); GasMask(); break;
            case Headgear.Beak: Hood(); BeakedMask(); break;
            case Headgear.SteelHat: ShortHair(); SteelHat(); break;
            case Headgear.FurHat: ShortHair(); FurHat(); break;
            case Headgear.Curls: Curls(); break;
            case Headgear.Wrap: Wrap(); break;
            case Headgear.Flyer: FlyersCap(); break;
            case Headgear.Visor: ClosedHelmet(); break;
            case Headgear.Porthole: DiversHelmet(); break;
            case Headgear.Bucket: GreatHelm(); break;
        }
    }

    /// Heads differ in more than their bones.
    Vector3 HeadBuild => o.Face switch
    {
        Art.Face.Broad => new(1.06f, .985f, 1),
        Art.Face.Narrow => new(.925f, 1.045f, .98f),
        Art.Face.Round => new(1.04f, .955f, 1.01f),
        Art.Face.Old => new(.95f, 1.045f, 1),
        _ => o.Slim ? new(.975f, 1, 1) : Vector3.One,
    };

    void Bust()
    {
        if (!Masked && Near) Neck();
        if (Masked || detail > Detail.Far)
        {
            Exact(Masked ? rubber : o.Flushed(.3f).Tint(.86f), skull);
            return;
        }
        float upTo = o.Head switch          // a hat is above, or a cloud of curls
        {
            Headgear.Curls => 1.73f,
            Headgear.Helmet when Fine => 1.735f,
            Headgear.Crest => Top,
            _ => hasLocks ? Near ? Top : 1.76f : Near ? 1.76f : 1.73f,
        };
        if (Close) Sculpt(upTo); else skull.BuildExactly(b, Complexion, upTo: upTo);
    }

    /// Behind the jaw, as broad as the skull allows: one mostly sees a soldier from there. Below, his shirt must not show before it.
    void Neck()
    {
        float half = Girth(.062f, .079f, .073f);
        int first = b.Vertices.Count;
        In(o.Flushed(.25f).Tint(.86f)).Loft(Fine
            ? [new(1.47f, half * 1.62f, half * 1.24f, 0, -.018f), new(1.51f, half * 1.12f, half * 1.17f, 0, -.018f), new(1.54f, half * .96f, half * 1.07f, 0, -.016f),
                new(1.57f, half * .9f, half * .97f, 0, -.014f), new(1.6f, half * .78f, half * .86f, 0, -.012f), new(1.625f, half * .5f, half * .5f, 0, -.01f)]
            : [new(1.47f, half * 1.56f, half * 1.2f, 0, -.018f), new(1.535f, half, half * 1.09f, 0, -.017f), new(1.61f, half * .66f, half * .72f, 0, -.012f)],
            Close ? 15 : 20, 0, closeStart: false, closeEnd: false);
        foreach (ref var vertex in CollectionsMarshal.AsSpan(b.Vertices)[first..])          // the head's shade lies on it
            vertex = vertex.Tint(float.Lerp(1.08f, Fine ? float.Lerp(.86f, .58f, Smoothing.Step(-.03f, .03f, vertex.Position.Z)) : .83f,
                Math.Clamp((vertex.Position.Y - 1.5f) / .07f, 0, 1)));
        if (o.Kerchief || o.Scarf || o.Collar || o.Fangs || o.Broad || o.Cloak) return;
        Form nape = new(20, [new(1.47f, half * 1.56f, half * 1.2f, 0, -.018f), new(1.535f, half, half * 1.09f, 0, -.017f), new(1.57f, half * .86f, half * .92f, 0, -.015f)]);
        Patch(o.Cloth.Tint(.78f), nape, Back, 112, [1.472f], [1.54f, 1.532f, 1.512f, 1.476f], .011f);     // a collar that stands up behind
    }

    /// A face in a few large planes: light on cheekbones and brow, darker at the temples, below the cheeks and under the jaw.
    Paint Complexion(float bearing, float y)
    {
        float aside = MathF.Abs(MathF.IEEERemainder(bearing, 360));
        float grown = hasLocks ? Math.Clamp((y - Form.Hem(hairline, aside / 180) + (Close ? .008f : -.004f)) / (Close ? .02f : 1e-4f), 0, 1) : 0;
        if (grown == 1) return UnderHair();
        if (o.Head == Headgear.Crest && y > Form.Hem(shaven, aside / 180)) return OnSkin(stubble.Tint(.85f));
        float red = .1f + new Bump(44, 1.636f, 34, .032f, o.Slim ? .8f : .65f).At(bearing, y) + new Bump(0, 1.64f, 16, .022f, .7f).At(bearing, y);
        float hard = o.Slim ? .42f : .68f;
        float light = 1 + new Bump(42, 1.65f, 27, .03f, .14f * hard).At(bearing, y) + new Bump(0, 1.715f, 40, .026f, .08f).At(bearing, y)
            + new Bump(0, 1.567f, 20, .012f, .1f).At(bearing, y)                            // chin
            - new Bump(22, 1.677f, 26, .021f, .34f * hard).At(bearing, y)                   // eye sockets
            - new Bump(54, 1.609f, 30, .032f, .2f * hard).At(bearing, y)                    // below the cheekbones
            - new Bump(0, 1.586f, 18, .01f, .22f * hard).At(bearing, y)                     // under the lip
            - Math.Clamp((aside - 46) / 34, 0, 1) * .14f
            - Math.Clamp((Form.Hem(jawline, aside / 180) - y) * 80, 0, 1) * Math.Clamp((128 - aside) / 34, 0, 1) * .16f;
        var skin = o.Flushed(red).Tint(light);
        if (Close && !o.Slim && !o.Beard)        // shaved, today or some days ago
        {
            float beard = Smoothing.Step(1.626f, 1.594f, y) * Smoothing.Step(92, 56, aside);
            skin = skin.Tint(1 - .05f * beard).Mixed(o.Hair, (o.Stubble ? .34f : .09f) * beard);
        }
        return grown > 0 ? skin.Mixed(UnderHair(), grown) : skin;

        Paint UnderHair() => OnSkin(o.Head == Headgear.Knot && y < 1.725f ? stubble : hair.Tint(.6f));

        // Between two kinds of grain there would be a line of dots.
        Paint OnSkin(Paint paint) => paint with { Grain = o.Skin.Grain, Rough = o.Skin.Rough };
    }
}
