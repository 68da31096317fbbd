using System;
using System.Collections.Generic;
using System.Numerics;

namespace Art;

/// What hangs or lies over the rest and changes his outline: coat, mantle, leaves, a fur collar.
sealed partial class SoldierShape
{
    static readonly Form skirts = new(16,
    [
        new(.47f, .242f, .22f, 0, -.02f, 2.2f),        // hem
        new(.62f, .235f, .204f, 0, -.014f, 2.3f),
        new(.8f, .23f, .184f, 0, -.006f, 2.4f),
        new(.95f, .214f, .162f, 0, -.002f, 2.5f),
        new(1.05f, .191f, .147f, Square: 2.5f),         // over the belt
    ]);

    static readonly Form slimSkirts = skirts with { Rings = [.. skirts.Rings[..3], new(.95f, .206f, .154f, 0, -.002f, 2.5f), new(1.05f, .169f, .13f, Square: 2.4f)] };

    static readonly Form cape = new(16,
    [
        new(1.14f, .288f, .214f, 0, -.004f, 2.3f),      // hem
        new(1.27f, .282f, .208f, 0, -.004f, 2.3f),
        new(1.39f, .276f, .192f, 0, -.008f, 2.2f),
        new(1.46f, .232f, .164f, 0, -.01f),             // shoulders
        new(1.51f, .142f, .13f, 0, -.01f),
        new(1.55f, .1f, .105f, 0, -.01f),               // neck
    ]);

    /// One that reaches over the knees.
    readonly bool greatcoat = o.Coat && !o.Short;

    /// Shut at the belt, open below, and its hem rises a little behind; each half follows its leg, and between them the cloth hangs from the hips.
    void Coat()
    {
        var skirts = o.Slim ? slimSkirts : SoldierShape.skirts;
        b.Skin = WithLegs;
        if (o.Short) Drape(o.Cloth, skirts, 2, 358, 1.04f, [.68f, .675f, .67f, .672f, .68f, .694f, .708f, .694f, .68f, .672f, .67f, .675f, .68f],
            parted: 6, folds: .022f, (.045f, 0, stripe));
        else Drape(o.Cloth, skirts, 2, 358, 1.04f, [.56f, .5f, .48f, .475f, .49f, .52f, .555f, .52f, .49f, .475f, .48f, .5f, .56f], parted: 12, folds: .03f,
            (.045f, 0, o.Fangs ? o.Cloth : stripe));
        if (!Near) return;
        if (o.Short)
            foreach (int side in sides)
            {
                Pouch(o.Cloth.Tint(.8f), skirts, side * 44, .85f, .12f, .12f, .024f, .01f);             // pocket
                Pouch(o.Cloth.Tint(1.2f), skirts, side * 44, .9f, .126f, .038f, .032f, .006f);          // its flap
            }
        Band(o.Short ? o.Vest.Tint(.7f) : o.Leather, skirts, [1, 1, 1.005f], [1.05f, 1.05f, 1.055f], .008f);       // belt
        Pouch(metal, skirts, Front, 1.026f, .06f, .044f, .016f, .006f);                                 // buckle
        if (o.Short) return;
        Pouch(o.Leather.Tint(1.5f), skirts, 132, .985f, .088f, .1f, .044f);                             // what one sees of it from behind
        Pouch(o.Leather.Tint(1.1f), skirts, 132, 1.014f, .094f, .046f, .05f);                           // its flap
    }

    /// How cloth below the belt hangs from hips and legs.
    static BoneBlend WithLegs(Vector3 p)
    {
        // Behind it begins lower, or a raised knee would draw it into the seat.
        float follows = float.Lerp(Math.Clamp((.9f - p.Y) / .25f, 0, 1) * .78f, Math.Clamp((1.02f - p.Y) / .22f, 0, 1) * .95f,
            Math.Clamp(p.Z / .14f + 1, 0, 1));
        float beside = Math.Clamp(MathF.Abs(p.X) / .16f, 0, 1);
        // The tail hangs from both legs, but below the seat, or whoever runs would come through: when he kneels it comes to lie under him,
        // and not in the ground.
        if (p.Z < 0 && p.Y < .74f && beside < .7f) return new((int)Bone.ThighL, (int)Bone.ThighR, .5f + p.X / .32f);
        return new((int)Bone.Hips, (int)(p.X < 0 ? Bone.ThighL : Bone.ThighR), follows * beside * (2 - beside));
    }

    /// In front it lies on a raised arm like a sleeve, behind it hangs from the shoulder. Between the two there is no step, which would tear.
    static BoneBlend OnArms(Vector3 p)
    {
        float lies = float.Lerp(.4f, 1, Math.Clamp((p.Z + .19f) / .11f, 0, 1));
        float lifted = Math.Clamp((MathF.Abs(p.X) - .1f) / .13f, 0, 1) * lies * Math.Clamp((1.5f - p.Y) / .08f, 0, 1);
        return new((int)Bone.Chest, (int)(p.X < 0 ? Bone.ArmL : Bone.ArmR), lifted);
    }

    /// Over both shoulders; it lifts with the arms.
    void Mantle()
    {
        b.Skin = OnArms;
        var cloth = o.Cloth.Tint(.86f);
        Drape(cloth, cape, -180, 180, 1.55f, [1.2f, 1.27f, 1.17f, 1.25f, 1.16f, 1.24f, 1.18f, 1.27f, 1.2f], folds: .014f);
        if (o.Leaves && detail < Detail.Shadow) foreach (float y in (float[])[1.19f, 1.27f, 1.35f, 1.43f])
            Tufts(cape, y, (Close ? 48 : 0, 112), Fine ? 34 : Near ? 17 : 7, Near ? .105f : .14f, o.Cloth.Tint(1.15f), o.Cloth.Tint(.8f), o.Accent.Tint(.8f), o.Cloth, o.Trousers);
        else if (Near) Band(cloth.Tint(.75f), cape, [1.285f], [1.31f], .004f);                          // a woven stripe
    }

    /// A blanket with a hole for the head: it hangs in a point before and behind him, and lies on his arms.
    void Poncho()
    {
        b.Skin = p => p.Y < 1.1f && MathF.Abs(p.X) < .2f ? new((int)Bone.Chest, (int)Bone.Hips, Math.Clamp((1.1f - p.Y) / .12f, 0, 1)) : OnArms(p);
        var cloth = o.Gear;
        float[] hem = [.86f, .98f, 1.1f, 1.17f, 1.19f, 1.17f, 1.11f, 1.05f, 1.01f, 1.05f, 1.11f, 1.17f, 1.19f, 1.17f, 1.1f, .98f, .86f];
        Drape(cloth, blanket, -180, 180, 1.55f, hem, 0, .02f, (.2f, .165f, o.Cloth), (.14f, .12f, o.Cloth), (.09f, .035f, signal));
        // It lies on the cloth, whose slope would cut it in steps.
        if (o.Scarf && Close)
            wound.BuildExactly(b, (bearing, y) =>
            {
                float slant = .008f * MathF.Sin(float.DegreesToRadians(bearing));
                return Felt.Tint(1.04f - .34f * MathF.Pow(MathF.Abs(MathF.Cos((y - 1.446f + slant) * 72)), 6));         // dark between its turns
            });
        else if (o.Scarf) Band(Felt, blanket, [1.425f, 1.44f, 1.455f, 1.445f, 1.435f], [1.535f], .04f);
    }

    /// A long scarf, wound three times.
    static readonly Form wound = new Form(34,
    [
        new(1.415f, .2f, .17f, 0, -.01f), new(1.43f, .224f, .2f, 0, -.01f), new(1.452f, .222f, .2f, 0, -.01f), new(1.468f, .192f, .176f, 0, -.01f),
        new(1.478f, .2f, .188f, 0, -.008f), new(1.496f, .19f, .184f, 0, -.008f), new(1.511f, .156f, .158f, 0, -.008f),
        new(1.521f, .162f, .168f, 0, -.004f), new(1.54f, .15f, .16f, 0, -.004f), new(1.555f, .11f, .12f, 0, -.006f),
    ]).Flowing(.006f, Top);

    static readonly Form blanket = new(18,
    [
        new(.8f, .325f, .236f, 0, .004f, 2.2f),         // hem
        new(1.1f, .325f, .214f, 0, 0, 2.2f),
        new(1.27f, .306f, .206f, 0, -.002f, 2.2f),
        new(1.39f, .284f, .2f, 0, -.006f, 2.2f),
        new(1.46f, .232f, .166f, 0, -.01f),             // shoulders
        new(1.51f, .142f, .13f, 0, -.01f),
        new(1.55f, .1f, .105f, 0, -.01f),               // neck
    ]);

    /// <summary>Leaves or locks that stand off a form, at about one height.</summary>
    /// <param name="bare">Degrees from the front between which there are none on either side: on an aiming arm they would be splinters.</param>
    void Tufts(Form on, float y, (float From, float To) bare, int count, float size, params ReadOnlySpan<Paint> paints)
    {
        for (int i = 0; i < count; i++)
        {
            float uneven = MathF.Sin(i * 2.4f + y * 40);
            float off = MathF.Abs(MathF.IEEERemainder(i * 360f / count + y * 170, 360));
            if (off >= bare.From && off < bare.To) continue;
            using var place = b.Place(MeshBuilder.Turn(0, -17 + uneven * 12, uneven * 26) * on.Frame(i * 360f / count + y * 170, y + uneven * .02f));
            float half = size * .25f, bent = size * .14f;
            if (Fine) Leaf(paints[i % paints.Length], size, uneven);
            else foreach (int face in sides)
            {
                In(paints[i % paints.Length].Tint(face < 0 ? .6f : 1) with { Gloss = .05f });
                int made = b.Add(new(0, size * .35f, .004f), new(0, 0, face), default);
                b.Add(new(-half, -size * .1f, bent), new(-.4f, 0, face), default);
                b.Add(new(0, -size * .75f, bent * .4f), new(0, 0, face), default);
                b.Add(new(half, -size * .1f, bent), new(.4f, 0, face), default);
                b.Quad(made, made + 1, made + 2, made + 3);
            }
        }
    }

    /// From near: two halves beside a pale rib, hollow between them, and its tip turned up. Light shines through to its lower side.
    void Leaf(Paint paint, float size, float uneven)
    {
        const int Rows = 7;
        ReadOnlySpan<(float Aside, float Up, float Tint)> across =
            [(-1, .22f, .92f), (-.5f, .1f, 1), (-.09f, 0, .84f), (0, .03f, 1.45f), (.09f, 0, .78f), (.5f, .1f, .86f), (1, .22f, .74f)];
        foreach (int face in sides)
            for (int row = 0; row <= Rows; row++)
            {
                float t = row / (float)Rows, bent = size * (.1f + .3f * (t - .4f) * (t - .4f));
                float half = size * .27f * MathF.Pow(MathF.Max(0, MathF.Sin(MathF.Pow(t, .8f) * MathF.PI)), .8f);
                foreach (var (aside, up, tint) in across)
                {
                    b.Paint = paint.Tint(tint * (face < 0 ? 1.15f : 1) * (.86f + .3f * t + .08f * uneven)) with { Gloss = .08f };
                    int made = b.Add(new(aside * half, size * (.35f - 1.1f * t), bent + up * half), new Vector3(-aside * .5f, .25f, 1) * face, default);
                    if (row == 0 || aside == -1) continue;
                    if (face > 0) b.Quad(made, made - across.Length, made - across.Length - 1, made - 1);
                    else b.Quad(made, made - 1, made - across.Length - 1, made - across.Length);
                }
            }
    }

    /// <summary>Hanging cloth, seen from both sides.</summary>
    /// <param name="from">Bearings on the form that it hangs around.</param>
    /// <param name="hem">Heights of its lower edge, evenly from one bearing to the other.</param>
    /// <param name="parted">How many degrees each side edge has gone back at the hem.</param>
    /// <param name="folds">How far its folds stand out at the hem, and in between fall back. Seen from near it has one for each two parts of the hem.</param>
    /// <param name="stripes">Woven into it along the hem: where each ends and begins, in metres above the hem, the highest first.</param>
    void Drape(Paint cloth, Form around, float from, float to, float top, float[] hem, float parted = 0, float folds = 0,
        params ReadOnlySpan<(float Top, float Foot, Paint Paint)> stripes)
    {
        if (!Near) stripes = default;
        float width = (around.Rings[0].Rx + around.Rings[0].Rz) * float.DegreesToRadians(MathF.Abs(to - from)) / 2;
        int each = Fine ? 6 : Near ? 2 : 1, columns = (hem.Length - 1) * each, plain = Fine ? 12 : Near ? 4 : 2;
        float closer = top - hem[0] > .7f && top > 1.5f ? 2 : 1;        // a long one bends over the shoulders, and hangs straight below
        // Each row: how far down the plain part, then how far above the hem, in which colour, and whether that one begins there.
        var rows = new List<(float Down, float Above, Paint Paint, bool Begins)>();
        float left = stripes.Length > 0 ? stripes[0].Top : 0;
        for (int r = 0; r <= plain; r++) rows.Add((MathF.Pow(r / (float)plain, closer), left, cloth, r == 0));
        foreach (var stripe in stripes)
        {
            if (stripe.Top < left)
            {
                rows.Add((1, left, cloth, true));
                rows.Add((1, stripe.Top, cloth, false));
            }
            rows.Add((1, stripe.Top, stripe.Paint, true));
            rows.Add((1, stripe.Foot, stripe.Paint, false));
            left = stripe.Foot;
        }
        if (left > 0)
        {
            rows.Add((1, left, cloth, true));
            rows.Add((1, 0, cloth, false));
        }
        foreach (int face in sides)
        {
            int first = b.Vertices.Count;
            for (int c = 0; c <= columns; c++)
            {
                float across = c / (float)columns, at = across * (hem.Length - 1);
                int part = Math.Min((int)at, hem.Length - 2);
                float low = !Fine ? float.Lerp(hem[part], hem[part + 1], at - part)
                    : Smoothing.Through(hem[Math.Max(part - 1, 0)], hem[part], hem[part + 1], hem[Math.Min(part + 2, hem.Length - 1)], at - part);
                for (int r = 0; r < rows.Count; r++)
                {
                    float y = float.Lerp(top, low + rows[r].Above, rows[r].Down), down = (top - y) / (top - low), gone = parted * MathF.Pow(down, .7f);
                    var place = around.Frame(float.Lerp(from + gone, to - gone, across), y);
                    Vector3 spot = place.Translation, aside = new(place.M11, place.M12, place.M13), outwards = new(place.M31, place.M32, place.M33);
                    float shade = face < 0 ? .6f : 1;
                    if (folds > 0 && Near)
                    {
                        var (sin, cos) = MathF.SinCos((at + 1) * MathF.PI);     // its edges turn inwards
                        spot += outwards * (cos * folds * down);
                        outwards = Vector3.Normalize(outwards + aside * (sin * folds * 36 * down));
                        shade *= (1 + (cos < 0 ? .42f : .12f) * cos * MathF.Sqrt(down)) * float.Lerp(1.14f, .88f, down);
                    }
                    b.Paint = Hanging((face < 0 ? cloth : rows[r].Paint).Tint(shade), down);
                    b.Add(spot, outwards * face, new(y, across * width));      // its folds run down
                    int made = first + c * rows.Count + r;
                    if (c > 0 && !rows[r].Begins) b.Quad(made, made - 1, made - rows.Count - 1, made - rows.Count);
                }
            }
        }
    }

    /// Cloth with the deeper folds the farther below its upper edge it hangs.
    static Paint Hanging(Paint cloth, float down) => cloth.Grain == Grain.Worn ? cloth with { Rough = float.Lerp(.2f, .6f, down) } : cloth;
}
