using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Art;

/// <summary>
/// The soldier: about six heads high, with big boots, gloves and shoulders so that he reads from far away.
/// Trunk, limbs and head are forms; what he wears is laid on them and bends with them. Here are the words that the parts are said in.
/// </summary>
sealed partial class SoldierShape(MeshBuilder b, Outfit o, Detail detail, bool slung)
{
    const float Front = 0, Right = 90, Back = 180, AllRound = 180;      // bearings on a form
    const float Top = 9;                                                // a hem above every form

    static readonly Paint rubber = new(0x26292E, .2f), metal = new(0x8F999D, .6f, Grain.Scratches, .4f);
    static readonly int[] sides = [-1, 1];

    readonly Paint webbing = o.Vest.Tint(1.22f), canvas = o.Trousers.Tint(1.15f), darkArmour = Undyed(o.Armour.Tint(.72f));

    /// Hats, and sleeves above the armband; plates below the shoulders.
    readonly Paint upper = ForSide(o.Cloth, o), lowerArmour = Undyed(o.Armour);

    /// Hoods and turbans. Above a dyed cape or poncho they keep their colour, or he would be one spot behind cover, where no more of him shows.
    readonly Paint hood = o.Poncho || o.Feathers ? o.Cloth : ForSide(o.Cloth, o);

    /// What tells his side; as a small lamp it shows in the deepest shade. All else on him keeps its colours.
    readonly Paint signal = (o.HeavyArmour && detail == Detail.Close ? Enamelled(o.Accent)
        : (detail == Detail.Close ? o.Accent.Tint(.8f) : o.Accent) with { Grain = Grain.Worn, Rough = .2f }) with { Side = SideMark.Livery, Glow = .06f };

    /// On armour: a strip of enamelled steel. White would burn out in a lamp's light.
    readonly Paint inlay = Enamelled(o.Accent);

    static Paint Enamelled(Paint accent) => ((accent.Rgb >> 8 & 255) > 0xD0 ? accent.Tint(.78f) : accent) with { Grain = Grain.Scratches, Rough = .2f, Gloss = .2f, Glow = 0 };

    /// On a stage, how far his head is turned past whom he looks at, in radians: from the front alone a face is flat.
    public const float Glance = .15f;

    /// Whether somebody only looks at him: he has in his hand what he would put away for a fight.
    public bool OnStage { get; init; }

    /// Whether his left hand may rest: it is not needed on a short gun's grip.
    public bool HasHandFree { get; init; }

    /// His right palm lies on the end of a weapon that stands beside him.
    public bool RestsOnMuzzle { get; init; }

    /// Whether parts count that are only seen from a few steps away, and those that are only seen in a portrait.
    bool Near => detail <= Detail.Near;
    bool Close => detail == Detail.Close;

    /// Whether somebody looks at him alone: in the lobby, the shop and on his portrait. What only shows there costs a match nothing.
    bool Fine => b.Roundness > 1;

    /// Head and shoulders.
    public static ModelPicture Portrait(Outfit outfit)
    {
        float wide = outfit.HeavyArmour ? .54f : .45f, aside = outfit.Head == Headgear.Tail ? -.02f : .022f;     // room for the tail
        return new(Build, new(-.4f, .05f, 1), -Vector3.UnitX, .77f, smallUpTo: 60, new(-wide / 2 - aside, 1.885f - wide, wide, wide), new(-.6f, .5f, .62f));

        MeshBuilder Build(bool fine)
        {
            var detail = fine ? Detail.Close : Detail.Near;
            var builder = Builder(detail, fine);
            new SoldierShape(builder, OfStuffs(outfit), detail, false) { Gaze = -.0052f }.UpperHalf();
            Grade(builder);
            return builder;
        }
    }

    /// <param name="slung">Whether he has a second weapon on his back.</param>
    public static MeshBuilder Build(Outfit outfit, Detail detail = Detail.Close, bool slung = false, bool onStage = false, bool hasHandFree = false,
        bool restsOnMuzzle = false)
    {
        var builder = Builder(detail, onStage);
        float gaze = onStage ? -Glance * .03f : detail == Detail.Close ? -.0024f : 0;      // from near he is seen a little from his left
        var worn = OfStuffs(ForSides(onStage ? FromNear(outfit) : outfit with { Skin = Mild(outfit.Skin) }));
        new SoldierShape(builder, worn, detail, slung) { Gaze = gaze, OnStage = onStage, HasHandFree = hasHandFree, RestsOnMuzzle = restsOnMuzzle }.Whole();
        Grade(builder);
        if (outfit.Giant) Weather.Wear(builder, .1f, 1.3f);         // as the machines beside him, or his steel would be a toy's
        return builder;
    }

    /// Painted lighter towards the head, which one shall look at, and darker towards the boots, on which he stands.
    static void Grade(MeshBuilder mesh)
    {
        foreach (ref var v in CollectionsMarshal.AsSpan(mesh.Vertices))
        {
            float light = v.Position.Y < .9f ? float.Lerp(.7f, .96f, v.Position.Y / .9f) : float.Lerp(.96f, 1.08f, MathF.Min((v.Position.Y - .9f) / .5f, 1));
            v = v.Tint(light);
        }
    }

    /// Helmet and shoulders, or what covers them, are in his side's colour while he fights for one: by them he is told from afar, whatever
    /// skin he has. All else stays as it is, or he would be a spot of that colour. Raiders are known by their outline.
    static Outfit ForSides(Outfit outfit)
    {
        bool hidesShoulders = outfit.Poncho || outfit.Feathers || outfit.Mantle;
        return outfit with { Armour = ForSide(outfit.Armour, outfit), Gear = hidesShoulders ? ForSide(outfit.Gear, outfit) : outfit.Gear };
    }

    /// Skins say colours, and this what each is made of if they don't: the light falls on cloth, leather and skin in different ways.
    static Outfit OfStuffs(Outfit outfit) => outfit with
    {
        Cloth = Woven(outfit.Cloth), Trousers = Woven(outfit.Trousers), Vest = Woven(outfit.Vest),
        Gear = outfit is { Engine: false, Tanks: false, Radio: false, Dome: false, Tube: false, Rockets: false, Vials: false, Giant: false } ? Woven(outfit.Gear) : outfit.Gear,
        Leather = outfit.Giant ? outfit.Leather : Hide(outfit.Leather), Gloves = Hide(outfit.Gloves) with { Rough = .25f },
        Skin = outfit.Skin with { Grain = Grain.Skin, Rough = 0 },
    };
    static Paint Woven(Paint paint) => paint.Grain switch
    {
        Grain.None => paint with { Grain = Grain.Worn, Rough = .25f },
        Grain.Worn => paint with { Rough = MathF.Min(paint.Rough, .35f) },       // more would hide the folds
        _ => paint,
    };
    static Paint Hide(Paint paint) => paint with { Grain = Grain.Leather, Rough = .6f, Gloss = MathF.Min(paint.Gloss, .12f) };

    /// Creases that are painted on cloth would show their pixels on a stage. There he has modelled ones, and its lamps tell matt cloth from
    /// bright plates and warm skin.
    static Outfit FromNear(Outfit outfit) => outfit with
    {
        Cloth = Calm(outfit.Cloth), Trousers = Calm(outfit.Trousers), Vest = Calm(outfit.Vest), Gear = Calm(outfit.Gear), Gloves = Calm(outfit.Gloves.Tint(.86f)),
        Armour = Lamplit(outfit.Armour) with { Gloss = MathF.Min(outfit.Armour.Gloss, .4f) },
        Skin = Mild(outfit.Skin) with { Gloss = 0 },
    };

    /// A stage's lamps and the sun are warm: in their light skin would be orange.
    static Paint Mild(Paint skin)
    {
        float red = skin.Rgb >> 16 & 255, green = skin.Rgb >> 8 & 255, blue = skin.Rgb & 255;
        return skin with { Rgb = (uint)(red * 1.02f) << 16 | (uint)float.Lerp(green, red, .05f) << 8 | (uint)float.Lerp(blue, red, .115f) };
    }

    static Paint Calm(Paint paint) => paint.Grain == Grain.Worn ? Lamplit(paint) with { Rough = paint.Rough * .6f, Gloss = 0 } : Lamplit(paint);

    /// White that still shows its form where several lamps shine at it.
    static Paint Lamplit(Paint paint)
    {
        const float Most = 0xC2;
        float brightest = Math.Max(paint.Rgb >> 16 & 255, Math.Max(paint.Rgb >> 8 & 255, paint.Rgb & 255)), least = Math.Min(paint.Rgb >> 8 & 255, paint.Rgb & 255);
        return least < 0x90 || brightest <= Most ? paint : paint.Tint(Most / brightest);
    }

    /// Cloth that no joint creases.
    static Paint Smooth(Paint paint) => paint with { Grain = Grain.Worn, Rough = .2f };

    static Paint ForSide(Paint paint, Outfit outfit) => outfit.Fangs ? paint : paint with { Side = SideMark.Dyed };
    static Paint Undyed(Paint paint) => paint with { Side = SideMark.None };

    static MeshBuilder Builder(Detail detail, bool fine) => detail switch
    {
        Detail.Close => new() { Roundness = fine ? 2.1f : 1 },
        Detail.Near => new() { Roundness = .6f, MinBevel = .0125f, MinSize = .0115f },
        Detail.Far => new() { Roundness = .5f, MinBevel = .039f, MinSize = .055f },
        Detail.Distant => new() { Roundness = .4f, MinBevel = 1, MinSize = .09f },
        _ => new() { Roundness = .3f, MinBevel = 1, MinSize = .11f },
    };

    void Whole()
    {
        UpperHalf();
        using (Around(Bone.Hips, Girth(.91f, 1.12f)))
        {
            Belt();
            if (o.Coat) Coat();
            if (o.Brush && detail <= Detail.Far) Brush();
            if (Near && o.Satchel) Sling();
        }
        if (Near && slung) WeaponCase();
        foreach (int side in sides)
        {
            Hand(side);
            Leg(side);
            Boot(side);
        }
    }

    void UpperHalf()
    {
        using (Around(Bone.Hips, Girth(.91f, 1.12f)))
        {
            Trunk();
            if (o.Mantle) Mantle();
            if (o.Feathers) Feathers();
            if (o.Poncho) Poncho();
            if (o.Collar) FurCollar();
            OnBack();
        }
        Head();
        foreach (int side in sides) Arm(side);
    }

    static Bone OnSide(Bone left, int side) => side < 0 ? left : Rig.Opposite(left);

    /// Whose limbs fill his hit boxes already. All others have large hands and boots, and strong arms.
    bool Bulky => o.Broad || o.HeavyArmour || o.Fangs;

    /// How thick a part of the body is for his build.
    float Girth(float slim, float broad, float usual = 1) => o.Slim ? slim : o.Broad ? broad : usual;

    /// What follows hangs around an arm's bones. Narrow shoulders bring the upper arm nearer to the trunk, broad ones keep it off;
    /// the wrist is where everybody's is.
    MeshBuilder.Scope AroundArm(int side)
    {
        const float Wrist = .93f, Shoulder = 1.45f;
        float girth = Girth(.9f, 1.25f, Bulky ? 1.03f : 1.1f) * (o.Giant ? 1.16f : 1);
        float off = side * (o.Giant ? .055f : Girth(-.016f, .014f, Bulky ? 0 : .01f)) / (Shoulder - Wrist);
        var shape = Matrix4x4.CreateScale(girth, 1, girth);
        (shape.M21, shape.M41) = (off, -off * Wrist);
        return b.Place(shape * Matrix4x4.CreateTranslation(Rig.Rest[(int)OnSide(Bone.ArmL, side)] with { Y = 0 }));
    }

    /// What follows stands around the upright line through a bone, thicker or thinner than it is written.
    MeshBuilder.Scope Around(Bone bone, float girth)
    {
        var (wide, deep) = !o.Giant ? (1, 1) : bone == Bone.Hips ? (1.2f, 1.12f) : (1.08f, 1.12f);
        return b.Place(Matrix4x4.CreateScale(girth * wide, 1, girth * deep) * Matrix4x4.CreateTranslation(Rig.Rest[(int)bone] with { Y = 0 }));
    }

    /// What follows moves with this bone alone.
    void On(Bone bone) => b.Skin = _ => new((int)bone);

    /// What follows bends at a height, over `soft` metres to each side.
    void Between(Bone upper, Bone lower, float joint, float soft) => b.Skin = p => Rig.Joint(upper, lower, joint, p.Y, soft);

    MeshBuilder In(Paint paint)
    {
        b.Paint = paint;
        return b;
    }

    void Bare(Paint paint, Form form) => form.Build(In(paint));

    Form AsFar(Form far, Form distant, Form shadow) => detail == Detail.Far ? far : detail == Detail.Distant ? distant : shadow;

    void Exact(Paint paint, Form form)
    {
        if (Near) form.BuildExactly(In(paint)); else Bare(paint, form);
    }

    void Patch(Paint paint, Form on, float bearing, float half, ReadOnlySpan<float> low, ReadOnlySpan<float> high, float thick) =>
        on.Patch(In(paint), bearing, half, low, high, thick);

    /// A patch all round; its hems go from the front to the back.
    void Band(Paint paint, Form on, ReadOnlySpan<float> low, ReadOnlySpan<float> high, float thick) =>
        Patch(paint, on, Front, AllRound, low, high, thick);

    /// A box that stands out of a form by `depth`.
    void Pouch(Paint paint, Form on, float bearing, float y, float width, float height, float depth, float bevel = .012f)
    {
        const float Sunk = .012f;
        using (b.Place(on.Frame(bearing, y))) In(paint).Box(0, 0, (depth - Sunk) / 2, width, height, depth + Sunk, bevel);
    }

    /// A round thing that stands out of a form by `depth`.
    void Knob(Paint paint, Form on, float bearing, float y, float radius, float depth, int round = 12, float sunk = .01f)
    {
        using (b.Place(MeshBuilder.Turn(0, 90) * on.Frame(bearing, y))) In(paint).Cylinder(-sunk, depth, radius, radius * .9f, round, .005f);
    }

    /// A seam's thread, in and out of the cloth through places on it.
    void Stitches(Paint cloth, Form on, params ReadOnlySpan<(float Bearing, float Y)> way)
    {
        const float Apart = .0185f, Long = .0078f, Half = .0015f;
        if (!Close) return;
        b.Paint = cloth.Mixed(new(0xE8E0CC), .26f) with { Grain = Grain.None };
        for (int i = 1; i < way.Length; i++)
        {
            var (from, to) = (way[i - 1], way[i]);
            float far = Vector3.Distance(on.Frame(from.Bearing, from.Y).Translation, on.Frame((from.Bearing + to.Bearing) / 2, (from.Y + to.Y) / 2).Translation) * 2;
            int count = Math.Max(1, (int)(far / Apart));
            for (int s = 0; s < count; s++)
            {
                float t = (s + .5f) / count;
                var place = on.Frame(float.Lerp(from.Bearing, to.Bearing, t), float.Lerp(from.Y, to.Y, t));
                var ahead = on.Frame(float.Lerp(from.Bearing, to.Bearing, t + .02f), float.Lerp(from.Y, to.Y, t + .02f)).Translation - place.Translation;
                Vector3 outwards = new(place.M31, place.M32, place.M33), along = Vector3.Normalize(ahead), aside = Vector3.Cross(outwards, along) * Half;
                along *= Long;
                var at = place.Translation + outwards * .0026f;
                int made = b.Add(at - along - aside, outwards, default);
                b.Add(at + along - aside, outwards, default);
                b.Add(at + along + aside, outwards, default);
                b.Add(at - along + aside, outwards, default);
                b.Quad(made, made + 1, made + 2, made + 3);
            }
        }
    }

    /// The head of a bolt: a bright middle and a dark rim, painted.
    void Bolt(Paint plate, Form on, float bearing, float y)
    {
        const int Corners = 7;
        using var _ = b.Place(on.Frame(bearing, y));
        int middle = In(plate.Mixed(new(0xE4E6E0), .5f)).Add(new(0, .002f, .007f), Vector3.UnitZ, default);
        for (int i = 0; i < Corners; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Corners);
            In(plate.Tint(.42f)).Add(new(cos * .0105f, sin * .0105f, .003f), Vector3.Normalize(new(cos, sin, 1)), default);
        }
        for (int i = 0; i < Corners; i++) b.Triangle(middle, middle + 1 + i, middle + 1 + (i + 1) % Corners);
    }

    /// A flat band over a form, through places on it: bearing and height.
    void Strap(Paint paint, Form on, float half, params ReadOnlySpan<(float Bearing, float Y)> way)
    {
        if (Fine && half > .012f)
        {
            Webbing(paint, on, half, way);
            return;
        }
        var edges = paint with { Gloss = 0 };
        if (Near) way = Bent(way);
        for (int i = 0; i < way.Length; i++)
        {
            var place = on.Frame(way[i].Bearing, way[i].Y);
            var (before, after) = (way[Math.Max(i - 1, 0)], way[Math.Min(i + 1, way.Length - 1)]);
            var along = on.Frame(after.Bearing, after.Y).Translation - on.Frame(before.Bearing, before.Y).Translation;
            Vector3 outwards = new(place.M31, place.M32, place.M33), side = Vector3.Normalize(Vector3.Cross(along, outwards));
            int made = b.Vertices.Count;
            foreach (int edge in sides)
            {
                In(paint).Add(place.Translation + side * edge * half, outwards, new(edge * half, i * .05f));
                In(edges).Add(place.Translation + side * edge * half, side * edge + outwards * .3f, new(edge * half, i * .05f));
                b.Add(place.Translation + side * edge * (half + .004f) - outwards * .036f, side * edge, new(edge * half, i * .05f));
            }
            if (i == 0) continue;
            b.Quad(made, made + 3, made - 3, made - 6);
            for (int edge = 0; edge < 6; edge += 3) b.Quad(made + edge + 1, made + edge + 2, made + edge - 4, made + edge - 5);
        }
    }

    /// A woven band's half from its middle out: how far aside against its half breadth, how high, how far it looks aside, and its tint. A seam runs along its edge.
    static readonly (float Aside, float Up, float Away, float Tint)[] weave =
        [(0, .0012f, 0, 1.04f), (.6f, .001f, .08f, 1.02f), (.7f, -.0004f, 0, .7f), (.8f, .0008f, .2f, 1.06f), (1, -.002f, 1.4f, .86f), (1.06f, -.034f, 4, .6f)];

    /// The same from near: on one flowing line, with rounded edges, and its ends tucked in.
    void Webbing(Paint paint, Form on, float half, ReadOnlySpan<(float Bearing, float Y)> way)
    {
        const float Straight = 12, Sunk = .03f;
        var places = new List<(float Bearing, float Y, float Up)>();
        for (int i = 0; i + 1 < way.Length; i++)
        {
            Vector3 a = At(way[Math.Max(i - 1, 0)]), from = At(way[i]), to = At(way[i + 1]), d = At(way[Math.Min(i + 2, way.Length - 1)]);
            int steps = Math.Max(4, (int)MathF.Ceiling(MathF.Abs(to.X - from.X) / Straight));
            for (int s = i == 0 ? 0 : 1; s <= steps; s++)
            {
                var at = Smoothing.Through(a, from, to, d, s / (float)steps);
                places.Add((at.X, at.Y, 0));
            }
        }
        places.Insert(0, places[0] with { Up = -Sunk });
        places.Add(places[^1] with { Up = -Sunk });
        int row = weave.Length * 2 - 1;
        for (int i = 0; i < places.Count; i++)
        {
            var place = on.Frame(places[i].Bearing, places[i].Y);
            var (before, after) = (places[Math.Max(i - 2, 0)], places[Math.Min(i + 2, places.Count - 1)]);
            var along = on.Frame(after.Bearing, after.Y).Translation - on.Frame(before.Bearing, before.Y).Translation;
            Vector3 outwards = new(place.M31, place.M32, place.M33), side = Vector3.Normalize(Vector3.Cross(along, outwards));
            for (int c = 0; c < row; c++)
            {
                var (aside, up, away, tint) = weave[Math.Abs(c - weave.Length + 1)];
                int sign = Math.Sign(c - weave.Length + 1);
                int made = In(paint.Tint(tint)).Add(place.Translation + side * (sign * aside * half) + outwards * (up + places[i].Up),
                    Vector3.Normalize(outwards + side * (sign * away)), new(sign * aside * half, i * .02f));
                if (i > 0 && c > 0) b.Quad(made, made - row, made - row - 1, made - 1);
            }
        }

        static Vector3 At((float Bearing, float Y) place) => new(place.Bearing, place.Y, 0);
    }

    /// With more places on it where it goes far round: straight from one to the next it would sink into what it lies on.
    static (float Bearing, float Y)[] Bent(ReadOnlySpan<(float Bearing, float Y)> way)
    {
        const float Straight = 24;
        var bent = new List<(float, float)> { way[0] };
        for (int i = 1; i < way.Length; i++)
        {
            var (from, to) = (way[i - 1], way[i]);
            int steps = Math.Max(1, (int)MathF.Ceiling(MathF.Abs(to.Bearing - from.Bearing) / Straight));
            for (int s = 1; s <= steps; s++) bent.Add((float.Lerp(from.Bearing, to.Bearing, s / (float)steps), float.Lerp(from.Y, to.Y, s / (float)steps)));
        }
        return [.. bent];
    }

    /// A tube with a round tip through points, each with its radius as the fourth number.
    void Strand(Paint paint, int round, params ReadOnlySpan<Vector4> points)
    {
        if (points[1].W * 2 < b.MinSize) return;
        if (Fine) points = Flowing(points);
        b.Paint = paint;
        round = Math.Max(4, (int)(round * b.Roundness));
        Vector3 across = Vector3.Normalize(new(.5f, .6f, .7f)), along = default;
        for (int i = 0; i < points.Length; i++)
        {
            along = Vector3.Normalize((points[Math.Min(i + 1, points.Length - 1)] - points[Math.Max(i - 1, 0)]).AsVector3());
            across = Vector3.Normalize(across - along * Vector3.Dot(across, along));
            int row = b.Vertices.Count;
            for (int s = 0; s < round; s++)
            {
                var normal = Vector3.Transform(across, Quaternion.CreateFromAxisAngle(along, s * MathF.Tau / round));
                b.Add(points[i].AsVector3() + normal * points[i].W, normal, new(s * points[i].W, i * .03f));
            }
            for (int s = 0; s < round && i > 0; s++) b.Quad(row + s, row + (s + 1) % round, row - round + (s + 1) % round, row - round + s);
        }
        int tip = b.Add(points[^1].AsVector3() + along * points[^1].W * .45f, along, default);
        for (int s = 0; s < round; s++) b.Triangle(tip, tip - round + s, tip - round + (s + 1) % round);
    }

    /// From one of a strand's points to the next on a curve.
    const int Steps = 3;

    /// The same on a curve, and with a round tip.
    static Vector4[] Flowing(ReadOnlySpan<Vector4> points)
    {
        const int Tip = 3;
        var flowing = new Vector4[(points.Length - 1) * Steps + Tip];
        for (int i = 0; i <= (points.Length - 1) * Steps; i++)
        {
            int from = Math.Min(i / Steps, points.Length - 2);
            Vector4 a = points[Math.Max(from - 1, 0)], b = points[from], c = points[from + 1], d = points[Math.Min(from + 2, points.Length - 1)];
            float t = i / (float)Steps - from;
            flowing[i] = new(Smoothing.Through(a.AsVector3(), b.AsVector3(), c.AsVector3(), d.AsVector3(), t), Smoothing.Through(a.W, b.W, c.W, d.W, t));
        }
        Vector4 end = flowing[^Tip], before = flowing[^(Tip + 1)];
        var ahead = Vector3.Normalize((end - before).AsVector3()) * end.W;
        for (int i = 1; i < Tip; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 2 / Tip);
            flowing[^(Tip - i)] = new(end.AsVector3() + ahead * sin * .8f, end.W * cos);
        }
        return flowing;
    }
}
