using System;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Art;

/// What he has on his back: whoever plays him sees it all the time. It is one large shape with one sign in his side's colour, and the
/// second weapon is slung aslant below that sign.
sealed partial class SoldierShape
{
    void OnBack()
    {
        OnSpine();
        if (o.Cloak) Cloak();
        else if (o.LifeJacket || o.Overalls || o.Feathers) return;        // they have the sign on them
        else Carried();
    }

    /// Hard things hang from his shoulders and do not bend with his back.
    void Carried()
    {
        On(Bone.Chest);
        if (o.Frame) ShoulderFrame();
        if (o.Spade && detail <= Detail.Far) Spade();
        if (o.Rockets && detail <= Detail.Far) Rockets();
        if (o.Giant) Boiler();
        else if (o.Engine) Engine();
        else if (o.Dome) Dome();
        else if (o.Vials) MedicinePack();
        else if (o.Pack && o.Quilted) Daypack();
        else if (o.Pack) Backpack();
        else if (o.Radio) RadioSet();
        else if (o.Tanks) Tanks();
        else if (o.Tube) Tube();
        else if (o.Bedroll) Bedroll();
        else if (o.HeavyArmour) BackPlate(o.Armour, .255f);
        else if (o.Loot) Loot();
        else if (o.Blade) Blade();
        else if (o.Cape) Cape();
        else if (!o.Mantle && !o.Fangs) BackPlate(o.Gear, .255f);
    }

    /// <summary>A shape that is seen from behind, the same on both sides, with rounded corners.</summary>
    /// <param name="behind">How far behind his spine its outer face is.</param>
    /// <param name="half">The corners of its right half, upwards.</param>
    void Slab(Paint paint, float behind, float thick, float bevel, float round, params ReadOnlySpan<Vector2> half)
    {
        Span<Vector2> corners = stackalloc Vector2[half.Length * 2];
        int count = 0;
        foreach (var corner in half) corners[count++] = corner;
        for (int i = half.Length - 1; i >= 0; i--) if (half[i].X > 0) corners[count++] = half[i] with { X = -half[i].X };
        corners = corners[..count];
        using var turned = b.Place(MeshBuilder.Frame(Vector3.UnitZ, Vector3.UnitY, Vector3.UnitX, new(0, 0, thick / 2 - behind)));
        int first = b.Vertices.Count;
        In(paint).Plate(Near && round > 0 ? Rounded(corners, round) : corners, thick, bevel);
        for (int i = first; i < b.Vertices.Count; i++)
        {
            var vertex = b.Vertices[i];
            if (vertex.Normal.Z > -.99f) continue;
            Vector3 filled = new(vertex.Position.X * 2.6f, (vertex.Position.Y - 1.28f) * 1.6f, -1);      // it takes light as if it bulged
            b.Vertices[i] = vertex with { Normal = Vector3.Normalize(filled) };
        }
    }

    /// Each corner becomes an arc, so fine that it shades as a curve.
    Vector2[] Rounded(ReadOnlySpan<Vector2> corners, float radius)
    {
        int points = Close ? 4 : 3;
        var round = new Vector2[corners.Length * points];
        for (int i = 0; i < corners.Length; i++)
        {
            Vector2 at = corners[i], before = corners[(i + corners.Length - 1) % corners.Length] - at, after = corners[(i + 1) % corners.Length] - at;
            float reach = MathF.Min(radius, MathF.Min(before.Length(), after.Length()) * .48f);
            Vector2 from = at + Vector2.Normalize(before) * reach, to = at + Vector2.Normalize(after) * reach;
            for (int p = 0; p < points; p++)
            {
                float t = p / (points - 1f);
                round[i * points + p] = Vector2.Lerp(Vector2.Lerp(from, at, t), Vector2.Lerp(at, to, t), t);
            }
        }
        return round;
    }

    /// A broad angle that points up: the sign of all who fight for pay, in their side's colour.
    void Chevron(float behind, float top, float wide, float broad)
    {
        const float Deep = .12f, Slope = .62f, Rim = .013f;
        using var _ = b.Place(slung && !o.HasSides ? .022f : 0, 0, 0);      // beside the second weapon
        if (Near) Angle(o.Vest, behind, Rim);
        Angle(signal, behind + .004f, 0);

        void Angle(Paint paint, float behind, float rim)
        {
            float side = wide + rim, high = top + rim * 1.2f, low = top - broad - rim * 1.2f;
            Slab(paint, behind, Deep, 0, 0, new(0, low), new(side, low - side * Slope), new(side, high - side * Slope), new(0, high));
        }
    }

    /// The same sign on cloth; a little aside of a second weapon, as nothing stands between them there.
    void ChevronOn(Form cloth, float top, float half = 25, float padding = 0)
    {
        const float Broad = .056f, Slope = .052f, Rim = .013f;
        float aside = slung ? 21 : 0;
        if (padding > 0) Patch(o.Vest.Tint(.6f), cloth, Back - aside, half + 8,
            [top - Broad - Rim * 2, top - Broad - Slope - Rim * 2], [top + Rim * 2, top - Slope + Rim * 2], padding);
        cloth = cloth.Raised(padding);
        if (Near) Patch(o.Vest.Tint(.8f), cloth, Back - aside, half + 4, [top - Broad - Rim, top - Broad - Slope - Rim], [top + Rim, top - Slope + Rim], .004f);
        Patch(signal, cloth.Raised(.009f), Back - aside, half, [top - Broad, top - Broad - Slope], [top, top - Slope], .004f);
    }

    /// One large round sack with a lid, below the shoulders: they, the neck and the arms are what shows from behind that this is a man.
    void Backpack()
    {
        Slab(o.Gear, .266f, .15f, .04f, .055f, new(.082f, 1.115f), new(.122f, 1.165f), new(.128f, 1.36f), new(.098f, 1.44f));
        Slab(o.Gear.Tint(1.34f), .28f, .168f, .026f, .03f, new(0, 1.372f), new(.134f, 1.39f), new(.128f, 1.432f), new(.092f, 1.462f));     // lid
        Chevron(.272f, 1.35f, .078f, .058f);
        if (!Near) return;
        Slab(o.Gear.Tint(.8f), .29f, .06f, .018f, .024f, new(.066f, 1.122f), new(.08f, 1.15f), new(.08f, 1.2f));     // pocket
        Slab(o.Gear.Tint(1.2f), .296f, .06f, .013f, .012f, new(0, 1.176f), new(.084f, 1.19f), new(.084f, 1.216f));     // its flap
        foreach (int side in sides)         // what shuts the lid
        {
            In(o.Vest.Tint(.8f)).Box(side * .105f, 1.276f, -.264f, .019f, .23f, .022f, .003f);
            In(metal.Tint(1.15f)).Box(side * .105f, 1.352f, -.277f, .032f, .024f, .016f, .004f);
        }
        Bottle(-.148f);
    }

    /// In a pocket at the side that no weapon is on.
    void Bottle(float aside)
    {
        using var _ = b.Place(aside, 0, -.2f);
        In(metal.Tint(1.1f)).Loft([new(1.2f, .032f, .032f), new(1.335f, .032f, .032f), new(1.362f, .018f, .018f)], 13, 0, false, false);
        In(stripe).Loft([new(1.358f, .021f, .021f), new(1.39f, .021f, .021f)], 12, 0, closeStart: false);     // cap
        In(o.Gear.Tint(.74f)).Loft([new(1.135f, .026f, .026f), new(1.15f, .04f, .04f), new(1.262f, .042f, .042f)], 13, 0, closeEnd: false);   // pocket
        In(o.Gear.Tint(1.2f)).Loft([new(1.25f, .045f, .045f), new(1.272f, .045f, .045f)], 13, 0, false, false);     // its hem
    }

    /// A box with a flap, low enough for a pony tail to swing above it.
    void Daypack()
    {
        In(o.Gear).Box(0, 1.243f, -.196f, .232f, .286f, .15f, .03f);
        In(o.Gear.Tint(1.3f)).Box(0, 1.376f, -.2f, .25f, .056f, .17f, .02f);                              // flap
        if (Near) In(o.Gear.Tint(.74f)).Box(0, 1.15f, -.262f, .18f, .084f, .05f, .016f);                  // pocket
        Chevron(.274f, 1.347f, .07f, .05f);
        if (!Near) return;
        foreach (int side in sides)
        {
            In(o.Vest.Tint(.8f)).Box(side * .095f, 1.262f, -.268f, .016f, .2f, .016f, 0);                 // what shuts the flap
            In(metal.Tint(1.15f)).Box(side * .095f, 1.335f, -.279f, .028f, .022f, .014f, 0);
        }
        OnSpine();
        foreach (int side in sides)
            Strap(o.Gear.Tint(1.3f), body.Raised(.036f), .018f, (side * 46, 1.16f), (side * 44, 1.3f), (side * 47, 1.42f), (side * 64, 1.488f), (side * 112, 1.492f),
                (side * 146, 1.42f), (side * 152, 1.36f));
    }

    /// A white box with a red lid, a bottle of what she heals with at its side, and a stretcher rolled up below.
    void MedicinePack()
    {
        In(o.Gear).Box(0, 1.262f, -.196f, .236f, .25f, .15f, .03f);
        In(stripe).Box(0, 1.392f, -.198f, .25f, .058f, .166f, .022f);                                     // lid
        Chevron(.274f, 1.347f, .07f, .05f);
        if (detail > Detail.Far) return;
        using (b.Place(0, 1.088f, -.196f, 0, 0, 90)) In(stripe).Loft([new(-.11f, .05f, .05f), new(.2f, .05f, .05f)], 15, .012f);     // stretcher
        if (!Near) return;
        using (b.Place(0, 1.088f, -.196f, 0, 0, 90)) In(wood).Cylinder(-.125f, .235f, .016f, sides: 8);     // its poles
        using var aside = b.Place(-.165f, 0, -.2f);
        In(serum).Loft([new(1.19f, .041f, .041f), new(1.36f, .041f, .041f)], 13, 0, false, false);
        In(metal).Loft([new(1.165f, .03f, .03f), new(1.175f, .046f, .046f), new(1.2f, .046f, .046f)], 13, 0);
        b.Loft([new(1.345f, .046f, .046f), new(1.375f, .046f, .046f), new(1.41f, .02f, .02f)], 13, 0);
    }

    static readonly Paint wood = new(0x8A5A30, .12f), serum = new(0x5CE08C, .5f, Glow: .35f);

    /// Stuck behind his plate, its blade down: who stands his ground digs in first.
    void Spade()
    {
        using var leaning = b.Place(-.125f, 1.2f, -.272f, 0, 0, 12);
        In(wood).Bar(new(0, -.14f, 0), new(0, .32f, 0), .0155f, .0155f, Close ? 9 : 6);
        b.Bar(new(-.055f, .325f, 0), new(.055f, .325f, 0), .0155f, .0155f, Close ? 9 : 6, true);                       // handle
        (b.Paint, b.Edge) = (metal.Tint(.8f), metal.Tint(1.35f));
        foreach (int side in sides)         // a dished blade: its halves meet in a ridge
            using (b.Place(0, -.2f, -.012f, side * 24))
            using (b.Place(MeshBuilder.Frame(Vector3.UnitZ, Vector3.UnitY, Vector3.UnitX)))
                b.Plate([new(0, -.16f), new(side * .064f, -.1f), new(side * .09f, .01f), new(side * .086f, .09f), new(0, .1f)], .018f, .006f);
        if (Near) In(metal.Tint(1.1f)).Bar(new(0, -.25f, -.02f), new(0, -.06f, -.012f), .008f, .021f, Close ? 10 : 6);      // its socket
        b.Edge = null;
        if (!Near) return;
        foreach (float y in (float[])[-.03f, .13f])         // two loops of leather with their buckles
        {
            In(o.Leather.Tint(1.3f)).Box(.022f, y, .004f, .096f, .027f, .048f, .006f);
            In(brass).Box(.048f, y, -.021f, .022f, .034f, .01f, .003f);
        }
    }

    /// Fireworks, stuck behind her plate: they stand out over both shoulders.
    void Rockets()
    {
        int round = Close ? 14 : 7;
        foreach (var (x, high, lean, paint) in ((float, float, float, Paint)[])[(-.1f, .06f, 24, o.Lens), (-.04f, -.035f, 9, brass), (.1f, .03f, -26, brass)])
        {
            using var leaning = b.Place(x, 1.4f + high, -.19f, 0, 0, lean);
            In(o.Armour).Loft([new(-.06f, .036f, .036f), new(.15f, .036f, .036f)], round, 0, false, false);
            In(paint with { Glow = 0 }).Loft([new(.145f, .052f, .052f), new(.19f, .03f, .03f), new(.235f, .004f, .004f)], round, 0);     // its cone
            if (Near) In(stripe).Loft([new(.06f, .039f, .039f), new(.1f, .039f, .039f)], round, 0, false, false);
        }
    }

    /// From her belt in a bow to the side, in locks: each is broadest where it lies over the next one.
    static readonly Vector4[] brush =
    [
        new(-.07f, 1.03f, -.15f, .02f), new(-.085f, .985f, -.195f, .036f), new(-.11f, .925f, -.232f, .054f), new(-.145f, .85f, -.25f, .066f),
        new(-.185f, .77f, -.25f, .07f), new(-.222f, .695f, -.236f, .062f), new(-.25f, .63f, -.216f, .046f),
        new(-.276f, .575f, -.196f, .026f), new(-.3f, .54f, -.18f, .004f),
    ];

    /// A silver fox's, at her belt: one closed form, whose locks lie in rows over each other.
    void Brush()
    {
        b.Skin = p => new((int)Bone.Hips, (int)Bone.ThighL, Math.Clamp((.95f - p.Y) / .3f, 0, 1) * .3f);
        const float Dark = .66f;            // from here on its tip
        int locks = Close ? 6 : 5, around = locks * (Fine ? 6 : Close ? 4 : 2), rows = Fine ? 48 : Close ? 30 : Near ? 14 : 7, layers = Near ? 6 : 0;
        var hairs = o.Armour with { Grain = Grain.Cloth, Gloss = .02f };
        for (int row = 0; row <= rows; row++)
            for (int i = 0; i <= around; i++)
            {
                float along = row / (float)rows, turn = i / (float)around;
                var at = At(along, turn);
                var normal = Vector3.Cross(At(along, turn + .01f) - At(along, turn - .01f), At(MathF.Min(along + .01f, 1), turn) - At(along - .01f, turn));
                float lifted = Lifted(along, turn), tip = Smoothing.Step(Dark - .015f, Dark + .015f, along - .06f * Peak(turn));
                int made = In(hairs.Mixed(hairs.Tint(.36f), tip).Tint(.8f + .26f * lifted))
                    .Add(at, Vector3.Normalize(normal + new Vector3(0, 1e-6f, 0)), new(turn * .3f, along * .6f));
                if (row > 0 && i > 0) b.Quad(made, made - 1, made - around - 2, made - around - 1);
            }

        // How far a lock is above the one below it: most at its end, which is a point.
        float Lifted(float along, float turn)
        {
            if (layers == 0) return .8f;
            float place = along * layers - .55f * Peak(turn) + 4, lies = place - MathF.Floor(place);
            return lies < .86f ? lies / .86f : (1 - lies) / .14f;
        }

        // 1 in the middle of a lock, 0 between two.
        float Peak(float turn) => .5f - .5f * MathF.Cos(turn * locks * MathF.Tau);

        Vector3 At(float along, float turn)
        {
            float place = Math.Clamp(along, 0, 1) * (brush.Length - 1);
            int from = Math.Min((int)place, brush.Length - 2);
            Vector4 a = brush[Math.Max(from - 1, 0)], b = brush[from], c = brush[from + 1], d = brush[Math.Min(from + 2, brush.Length - 1)];
            var middle = Smoothing.Through(a.AsVector3(), b.AsVector3(), c.AsVector3(), d.AsVector3(), place - from);
            var across = Vector3.Normalize(Vector3.Cross((c - b).AsVector3(), Vector3.UnitZ));
            var ahead = Vector3.Normalize(Vector3.Cross(across, (c - b).AsVector3()));
            var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
            float thick = MathF.Max(Smoothing.Through(a.W, b.W, c.W, d.W, place - from), .002f);
            return middle + (across * cos + ahead * sin) * (thick * (1 + .13f * Lifted(along, turn)));
        }
    }

    /// What he has taken so far: a sack as large as himself, from which things stick out over his shoulders.
    void Loot()
    {
        Paint sack = new(0x94805E, .05f, Grain.Worn, .45f);
        const int Columns = 20;
        const float Folds = .24f;
        int first = b.Vertices.Count;
        using var behind = b.Place(0, 1.39f, -.285f, 0, -10, 0, 1.16f);
        if (Near)
            In(sack).Loft([new(-.262f, .03f, .02f), new(-.25f, .1f, .07f), new(-.218f, .158f, .112f), new(-.16f, .204f, .146f), new(-.085f, .228f, .166f), new(0, .23f, .167f),
                new(.075f, .212f, .153f), new(.14f, .176f, .126f), new(.187f, .13f, .097f), new(.22f, .08f, .067f), new(.24f, .06f, .052f), new(.262f, .084f, .07f),
                new(.3f, .112f, .09f)], Columns, 0);
        else In(sack).Loft([new(-.25f, .07f, .05f), new(-.2f, .17f, .12f), new(-.06f, .225f, .165f), new(.08f, .215f, .155f), new(.19f, .14f, .1f), new(.235f, .06f, .05f),
            new(.285f, .1f, .08f)], 8, 0);
        // Gathered by the cord: every other column lies in a fold, and all of them run down.
        foreach (ref var v in CollectionsMarshal.AsSpan(b.Vertices)[first..])
            v = v.Tint(1 - Folds * Math.Clamp((v.Position.Y - 1.36f) * 4, 0, 1) * MathF.Cos(MathF.Atan2(v.Position.X, v.Position.Z + .285f) * Columns / 2))
                with { Uv = new(v.Uv.Y, v.Uv.X) };
        if (detail > Detail.Far) return;
        In(stripe).Loft([new(.215f, .068f, .058f), new(.25f, .068f, .058f)], 9, 0, false, false);              // cord
        In(brass).Bar(new(.13f, .1f, .02f), new(.27f, .36f, -.02f), .02f, .02f, 7, true);                       // a candlestick
        b.Bar(new(.262f, .335f, -.018f), new(.28f, .375f, -.022f), .05f, .04f, 8, true);
        In(metal).Bar(new(-.14f, .1f, .02f), new(-.27f, .33f, 0), .018f, .018f, 6, true);                       // a spanner
        b.Bar(new(-.262f, .31f, 0), new(-.31f, .36f, 0), .042f, .03f, 6, true);
    }

    static readonly Vector2[] toothed =
    [
        new(.07f, -.42f), new(.075f, .3f), new(-.03f, .3f), new(-.08f, .18f), new(-.04f, .13f),
        new(-.09f, 0), new(-.045f, -.05f), new(-.095f, -.18f), new(-.05f, -.23f), new(-.09f, -.36f),
    ];

    /// A saw from some mill, as long as his back, its teeth above his shoulder.
    void Blade()
    {
        if (detail == Detail.Shadow) return;
        using var leaning = b.Place(.03f, 1.4f, -.19f, 0, 0, 134, 1.1f);
        (b.Paint, b.Edge) = (new(0x6A6468, .4f, Grain.Rust, .7f), metal.Tint(1.3f));
        using (b.Place(MeshBuilder.Frame(Vector3.UnitZ, Vector3.UnitY, Vector3.UnitX, default)))
            b.Plate(Near ? toothed : [new(.07f, -.42f), new(.075f, .3f), new(-.06f, .25f), new(-.08f, -.36f)], .042f, .014f);
        if (Near)
            using (b.Place(MeshBuilder.Frame(Vector3.UnitZ, Vector3.UnitY, Vector3.UnitX, default)))
                foreach (float at in (float[])[-.16f, .1f]) In(o.Leather).Box(-.004f, at, 0, .19f, .05f, .06f, .01f);     // loops that hold it
        b.Edge = null;
        In(stripe).Bar(new(.03f, .28f, 0), new(.03f, .5f, 0), .03f, .026f, 7, true);
    }

    /// A hard shell, part of the armour or worn over a vest.
    void BackPlate(Paint paint, float behind)
    {
        Slab(paint, behind, .12f, .018f, .03f, new(.08f, 1.13f), new(.13f, 1.2f), new(.14f, 1.4f), new(.1f, 1.45f));
        Chevron(behind + .005f, 1.385f, .085f, .056f);
        if (!Near) return;
        Slab(paint.Tint(.72f), behind + .011f, .05f, .009f, .016f, new(.05f, 1.142f), new(.084f, 1.168f), new(.088f, 1.226f));     // a second plate below, with two slots
        foreach (float y in (float[])[1.175f, 1.2f]) In(paint.Tint(.3f)).Box(0, y, -behind - .0125f, .11f, .011f, .004f, 0);
        foreach (int side in sides) In(metal).Box(side * .112f, 1.395f, -behind - .002f, .026f, .03f, .012f, .004f);     // what it hangs from
        if (!Close) return;
        OnSpine();
        foreach (int side in sides)         // drawn tight round his ribs
            foreach (float y in (float[])[1.215f, 1.35f])
                Strap(o.Leather.Tint(1.3f), body.Raised(.021f), .016f, (side * 152, y), (side * 124, y), (side * 96, y - .006f));
        On(Bone.Chest);
    }

    void RadioSet()
    {
        Slab(o.Gear, .27f, .14f, .022f, .03f, new(.135f, 1.09f), new(.135f, 1.47f));
        Chevron(.275f, 1.4f, .088f, .058f);
        if (!Near) return;
        In(rubber).Bar(new(.11f, 1.42f, -.2f), new(.125f, 1.83f, -.22f), .007f, .004f, 5, true);                // aerial
        In(o.Gear.Tint(1.7f)).Box(0, 1.168f, -.268f, .21f, .096f, .022f, .005f);     // what he turns and reads there
        foreach (int side in sides)
            using (b.Place(MeshBuilder.Frame(-Vector3.UnitZ, Vector3.UnitY, Vector3.UnitX, new(side * .068f, 1.168f, -.278f))))
                In(metal).Cylinder(0, .018f, .021f, .018f, 12, .003f);
        In(o.Lens).Box(0, 1.178f, -.279f, .05f, .03f, .008f, .002f);
        In(rubber).Box(0, 1.15f, -.279f, .05f, .01f, .008f, 0);
        foreach (int side in sides) In(o.Vest.Tint(1.2f)).Box(side * .12f, 1.28f, -.206f, .04f, .03f, .146f, .005f);      // a belt round it
    }

    /// Two bottles in one strap.
    void Tanks()
    {
        foreach (int side in sides)
            using (b.Place(side * .066f, 0, -.205f))
                In(o.Gear).Loft([new(1.08f, .03f, .03f), new(1.105f, .062f, .062f), new(1.46f, .062f, .062f), new(1.51f, .036f, .036f), new(1.55f, .03f, .03f)],
                    14, closeStart: false);
        Slab(o.Vest, .275f, .1f, .01f, .01f, new(.132f, 1.265f), new(.132f, 1.365f));
        Slab(signal, .28f, .1f, 0, 0, new(.1f, 1.295f), new(.1f, 1.335f));
    }

    /// For rockets or for maps.
    void Tube()
    {
        using var leaning = b.Place(-.02f, 1.3f, -.205f, 0, 0, -9);
        In(o.Gear).Loft([new(-.21f, .04f, .04f), new(-.195f, .058f, .058f), new(.16f, .058f, .058f)], 16, closeEnd: false);
        In(o.Vest.Tint(1.25f)).Loft([new(.13f, .064f, .064f), new(.185f, .064f, .064f), new(.205f, .046f, .046f)], 16);      // lid
        In(signal).Loft([new(.02f, .062f, .062f), new(.07f, .062f, .062f)], 16);
    }

    /// Across his shoulders, the sign below it.
    void Bedroll()
    {
        float behind = o.Poncho ? .265f : .225f;
        if (!o.Poncho)
        {
            OnSpine();
            ChevronOn(body.Raised(.034f), 1.35f);
            On(Bone.Chest);
        }
        using var lying = b.Place(0, 1.417f, -behind, 0, 0, 90);
        Form roll = new(16, [new(-.175f, .07f, .07f), new(.175f, .07f, .07f)]);
        In(o.Gear).Loft(roll.Rings, roll.Sides, .016f);
        foreach (int side in sides) Band(o.Poncho ? signal : o.Leather, roll, [side * .105f - .018f], [side * .105f + .018f], .006f);     // strap
    }

    static readonly Form shoulderCape = new(16,
    [
        new(1.1f, .242f, .19f, 0, -.01f, 2.5f),         // hem
        new(1.39f, .236f, .172f, 0, -.01f, 2.5f),
        new(1.46f, .21f, .142f, 0, -.012f, 2.2f),       // shoulders
        new(1.49f, .168f, .126f, 0, -.014f),
        new(1.515f, .114f, .104f, 0, -.014f),
    ]);

    /// Over the back of a coat.
    void Cape()
    {
        OnSpine();
        Drape(o.Gear, shoulderCape, 100, 260, 1.51f, [1.26f, 1.21f, 1.17f, 1.15f, 1.14f, 1.15f, 1.17f, 1.21f, 1.26f], 0, 0,
            Close ? [(.024f, 0, stripe)] : []);
        if (!o.Fangs) ChevronOn(shoulderCape, o.Collar ? 1.33f : 1.36f);
    }

    /// The second weapon is in a case, which is all that shows of it but for its stock and its muzzle.
    void WeaponCase()
    {
        On(Bone.Chest);
        using var slung = b.Place(o.Sheath * Matrix4x4.CreateTranslation(Rig.Rest[(int)Bone.Chest]));     // x points away from him, y to the sights
        const float Outside = .07f, Inside = -.045f, Thick = Outside - Inside;
        var hide = o.Leather.Tint(1.35f);
        b.Edge = hide.Mixed(new(0xF0E0C4), .3f);
        In(hide).Plate(Rounded([new(-.33f, -.115f), new(-.33f, .125f), new(.02f, .135f), new(.4f, .062f), new(.4f, -.052f), new(.02f, -.125f)], .05f),
            Thick, .022f, (Outside + Inside) / 2);
        b.Edge = null;
        foreach (float at in (float[])[-.235f, .13f])         // what holds it
            In(signal).Box(Outside - .004f, .004f, at, .03f, at < 0 ? .256f : .236f, .05f, .008f);
    }
}
