using System;
using System.Collections.Generic;
using System.Numerics;

namespace Art;

static partial class BrokenIce
{
    static readonly Paint skin = new(0x1C3460, 0, Glow: .1f), belly = skin with { Rgb = 0x2C6088 }, gape = skin with { Rgb = 0x5C2038 },
        tooth = skin with { Rgb = 0xD4ECE4, Glow = .16f }, halo = skin with { Rgb = 0x5CC0B8, Glow = .2f }, lantern = new(0xFFD070, 0, Glow: .5f),
        veil = skin with { Rgb = 0x309CC4, Glow = .14f }, flaw = skin with { Rgb = 0xB4DCE8, Glow = .16f };

    /// Metres: its middle in the block, and how far each thing lies over what it is painted on.
    const float FishX = -.12f, FishY = 1.42f, Proud = .0042f;

    /// What lies before all the others.
    const int Before = 4;

    /// So far it reaches past the edge of a plane, for no ice to show between its parts.
    const float Into = .014f;

    // A deep-sea fish with a lamp before its mouth, swimming to the left: flat shapes, and how many others each lies over.
    static readonly (Paint Paint, int Over, Vector2[] Shape)[] fish =
    [
        (skin, 0, [new(.54f, .09f), new(.54f, 0), new(.8f, 0), new(.92f, .34f)]),
        (skin, 0, [new(.54f, 0), new(.54f, -.09f), new(.92f, -.3f), new(.8f, 0)]),     // tail
        (skin, 0, [new(-.1f, .44f), new(.06f, .68f), new(.34f, .58f), new(.3f, .28f)]),                                                                   // back fin
        (skin, 1, Rounded(new(-.7f, .14f), new(-.5f, .34f), new(-.24f, .48f), new(.02f, .49f), new(.28f, .35f), new(.56f, .1f),
            new(.56f, -.1f), new(.3f, -.35f), new(.02f, -.5f), new(-.3f, -.52f), new(-.62f, -.4f), new(-.78f, -.16f))),
        (belly, 2, [new(.3f, -.34f), new(.02f, -.48f), new(-.3f, -.5f), new(-.6f, -.38f), new(-.2f, -.3f), new(.1f, -.28f)]),
        (gape, 2, [new(-.71f, .13f), new(-.24f, -.06f), new(-.3f, -.16f), new(-.77f, -.16f)]),
        (belly, 2, [new(-.06f, -.04f), new(.2f, .1f), new(.24f, -.16f)]),                                                                                  // side fin
        (tooth, 3, [new(-.66f, .12f), new(-.56f, .08f), new(-.62f, -.05f)]), (tooth, 3, [new(-.52f, .07f), new(-.43f, .03f), new(-.47f, -.07f)]),
        (tooth, 3, [new(-.39f, .01f), new(-.31f, -.02f), new(-.35f, -.09f)]), (tooth, 3, [new(-.74f, -.17f), new(-.65f, -.17f), new(-.71f, -.02f)]),
        (tooth, 3, [new(-.59f, -.17f), new(-.5f, -.17f), new(-.55f, -.07f)]),
        (tooth, 2, Round(-.38f, .22f, .11f)), (skin.Tint(.4f), 3, Round(-.41f, .21f, .05f)),                                                                  // eye
        (skin, 0, [new(-.28f, .42f), new(-.24f, .44f), new(-.46f, .72f), new(-.49f, .69f)]),
        (skin, 0, [new(-.49f, .69f), new(-.46f, .72f), new(-.78f, .7f), new(-.77f, .67f)]),
        (halo, 2, Round(-.84f, .6f, .17f)), (lantern, 3, Round(-.84f, .6f, .08f)),
    ];

    static readonly (Paint Paint, int Over, Vector2[] Shape)[] shoal = Shoal(), lost = Lost(), salmon = Salmon();

    // It looks out of the block's end at whoever passes, with its head up.
    static (Paint, int, Vector2[])[] Salmon()
    {
        Paint back = skin with { Rgb = 0x9C4430, Glow = .12f }, side = skin with { Rgb = 0xD8784C, Glow = .15f }, under = skin with { Rgb = 0xE8C09C, Glow = .16f };
        var at = new Vector2(0, .12f);
        const float size = .36f, turn = 68;
        const int gill = 8;
        // From tail to mouth: how far its back and its belly are from its middle.
        ReadOnlySpan<(float X, float Up, float Down)> body = [(-.76f, .09f, -.09f), (-.64f, .125f, -.12f), (-.5f, .19f, -.18f), (-.34f, .255f, -.24f),
            (-.16f, .31f, -.3f), (.02f, .345f, -.335f), (.2f, .36f, -.355f), (.36f, .35f, -.35f), (.47f, .325f, -.335f), (.6f, .27f, -.295f), (.72f, .205f, -.24f),
            (.82f, .135f, -.175f), (.89f, .07f, -.12f), (.93f, -.01f, -.06f)];
        // It is round: dark where it turns away, light where it bulges.
        // Ice blurs what lies in it: its outline has half of the ice's colour.
        ReadOnlySpan<(float From, Paint Paint)> bands = [(0, back.Tint(.72f).Towards(veil, .55f)), (.1f, back.Towards(veil, .2f)),
            (.22f, back.Towards(side, .5f)), (.33f, side), (.45f, side.Tint(1.14f)),
            (.56f, side.Towards(under, .5f)), (.67f, under), (.86f, under.Tint(.8f).Towards(veil, .5f)), (1, under)];
        List<(Paint, int, Vector2[])> parts = [];
        Fin(back.Tint(.9f), 0, new(-.66f, 0), new(-1.14f, .42f), new(-1.04f, .2f), new(-.98f, 0), new(-1.04f, -.2f), new(-1.14f, -.42f));        // tail
        Fin(back, 0, new(.3f, .28f), new(.1f, .55f), new(-.05f, .54f), new(-.16f, .46f), new(-.22f, .26f));
        Fin(back, 0, new(-.42f, .18f), new(-.56f, .3f), new(-.6f, .16f));
        Fin(side.Tint(.8f), 0, new(-.12f, -.26f), new(-.26f, -.5f), new(-.38f, -.44f), new(-.42f, -.18f));
        for (int ring = 1; ring < body.Length; ring++)
            for (int band = 1; band < bands.Length; band++)
            {
                var (from, paint) = bands[band - 1];
                float to = bands[band].From;
                Part(paint.Tint(ring > gill ? 1.1f : 1), 1, On(body[ring - 1], from), On(body[ring], from), On(body[ring], to), On(body[ring - 1], to));
                // Its cheek ends in a curve, and throws a little shade behind it.
                if (ring == gill && band is > 1 and < 8)
                {
                    Vector2 high = On(body[gill], from), low = On(body[gill], to), broad = new(.035f, 0);
                    Part(back.Tint(.55f), 2, high - broad, high, low, low - broad);
                }
            }
        foreach (var (x, y, radius) in (ReadOnlySpan<(float, float, float)>)[(.3f, .25f, .024f), (.14f, .27f, .03f), (.2f, .17f, .02f),
            (-.02f, .2f, .026f), (-.14f, .24f, .022f), (-.26f, .16f, .024f), (-.4f, .17f, .018f), (.05f, .1f, .018f)])
            Part(back.Tint(.6f), 2, Round(x, y, radius));
        Part(back.Tint(.5f), 2, new(.925f, -.035f), new(.84f, -.075f), new(.785f, -.07f), new(.84f, -.1f), new(.92f, -.065f));                       // mouth
        Fin(side.Tint(.85f), 2, new(.36f, -.14f), new(.12f, -.16f), new(.08f, -.24f), new(.14f, -.3f));
        Part(under.Tint(1.1f), 2, Round(.7f, .07f, .07f));
        Part(skin.Tint(.4f), 3, Round(.71f, .07f, .045f));
        return [.. parts];

        void Part(Paint paint, int over, params Vector2[] shape) => parts.Add((paint, over, Placed(at, size, turn, shape)));

        // At its cheek a line from back to belly is bent towards its tail; to both ends it gets straight.
        static Vector2 On((float X, float Up, float Down) ring, float share)
        {
            float bent = .085f * Math.Clamp(1 - MathF.Abs(ring.X - .47f) / .46f, 0, 1), away = share * 2 - 1;
            return new(ring.X - bent * (1 - away * away), float.Lerp(ring.Up, ring.Down, share));
        }

        // Between its rays it is thinner.
        void Fin(Paint paint, int over, Vector2 root, params ReadOnlySpan<Vector2> edge)
        {
            for (int ray = 1; ray < edge.Length; ray++)
                parts.Add((paint.Tint(ray % 2 == 0 ? .86f : 1.08f).Towards(veil, .4f), over, Placed(at, size, turn, root, edge[ray - 1], edge[ray])));
        }
    }

    // Herrings on their way up, each a little behind the one before.
    static (Paint, int, Vector2[])[] Shoal()
    {
        Paint back = skin with { Rgb = 0x143C70 }, side = skin with { Rgb = 0xB8DCDC, Glow = .16f };
        var parts = new List<(Paint, int, Vector2[])>();
        for (int i = 0; i < 11; i++)
        {
            float along = i / 10f, size = .17f + i * 3 % 4 * .025f, turn = 150 - along * 80 + i * 5 % 3 * 9;
            Vector2 at = new(.42f - .75f * along + .16f * (i % 3 - 1), -.55f + 1.5f * along * along + .17f * (i * 2 % 3 - 1));
            parts.Add((back, 0, Placed(at, size, turn, new(-.7f, 0), new(-1.15f, .3f), new(-1.15f, -.3f))));
            parts.Add((back, 1, Placed(at, size, turn, new(-.8f, 0), new(-.3f, .26f), new(.3f, .29f), new(.8f, .12f),
                new(1, 0), new(.8f, -.14f), new(.3f, -.3f), new(-.3f, -.25f))));
            parts.Add((side, 2, Placed(at, size, turn, new(-.7f, -.02f), new(.62f, -.02f), new(.74f, -.13f), new(.3f, -.26f), new(-.3f, -.21f))));
            parts.Add((tooth, 2, Placed(at, size, turn, new(.68f, .02f), new(.74f, .09f), new(.81f, .02f), new(.74f, -.01f))));
        }
        return [.. parts];
    }

    // What the ship's people have lost: an ice axe, and a bottle with a letter that nobody has read.
    static (Paint, int, Vector2[])[] Lost()
    {
        Paint ash = skin with { Rgb = 0xA06838 }, steel = skin with { Rgb = 0x50667C }, glass = skin with { Rgb = 0x2C7848 }, paper = tooth with { Rgb = 0xE0D0A4 },
            cork = skin with { Rgb = 0xB07C48 };
        Vector2 axe = new(.04f, .42f), bottle = new(.1f, -.42f);
        const float axeSize = .5f, axeTurn = -34, bottleSize = .36f, bottleTurn = 62;
        List<(Paint, int, Vector2[])> parts = [.. Split(new(.3f, .74f), new(-.22f, -.02f)), .. Split(new(-.12f, -.26f), new(.26f, -.66f))];
        Round(ash, 1, axe, axeSize, axeTurn, (-1, .055f), (.8f, .065f));
        Round(steel, 2, axe, axeSize, axeTurn, (-1.2f, .01f), (-.94f, .06f));
        // Its pick and its blade are ground to a ridge: light lies on what looks up.
        foreach (var (light, outline) in (ReadOnlySpan<(float, Vector2[])>)
            [(1.5f, [new(-.04f, .92f), new(0, .82f), new(-.38f, .74f), new(-.78f, .42f), new(-.4f, .82f)]),
            (.7f, [new(0, .82f), new(.04f, .72f), new(-.36f, .66f), new(-.78f, .42f), new(-.38f, .74f)]),
            (1.35f, [new(-.05f, .92f), new(.32f, .96f), new(.34f, .84f), new(-.04f, .82f)]), (.62f, [new(-.04f, .82f), new(.34f, .84f), new(.36f, .66f), new(-.03f, .72f)])])
            parts.Add((steel.Tint(light), 3, Placed(axe, axeSize, axeTurn, outline)));
        Round(glass, 1, bottle, bottleSize, bottleTurn, (-.82f, .26f), (-.74f, .31f), (.16f, .32f), (.46f, .12f), (.84f, .1f));
        Round(paper.Towards(glass, .35f), 2, bottle, bottleSize, bottleTurn, (-.62f, .17f), (.12f, .17f));
        Round(steel, 3, bottle, bottleSize, bottleTurn, (-.3f, .18f), (-.22f, .18f));
        Round(cork, 2, bottle, bottleSize, bottleTurn, (.8f, .08f), (1, .095f));
        return [.. parts];

        // From end to end so far up and so broad: in strips, the one that looks up in the light, and those at its edges half ice already.
        void Round(Paint paint, int over, Vector2 at, float size, float degrees, params ReadOnlySpan<(float Up, float Half)> outline)
        {
            ReadOnlySpan<(float From, float To, float Light, float Ice)> strips =
                [(-1.1f, -.4f, .68f, .3f), (-.4f, .3f, .9f, 0), (.3f, 1.1f, 1.35f, .1f)];
            float upwards = degrees > 0 ? 1 : -1;
            for (int i = 1; i < outline.Length; i++)
                foreach (var (from, to, light, ice) in strips)
                {
                    var ((low, narrow), (high, wide)) = (outline[i - 1], outline[i]);
                    parts.Add((paint.Tint(light).Towards(veil, ice), over, Placed(at, size, degrees,
                        new(upwards * from * narrow, low), new(upwards * to * narrow, low), new(upwards * to * wide, high), new(upwards * from * wide, high))));
                }
        }
    }

    // The ice has split before what lies in it, and old air has stayed along that.
    static IEnumerable<(Paint, int, Vector2[])> Split(Vector2 from, Vector2 to)
    {
        const int parts = 3;
        Vector2 way = Vector2.Normalize(to - from), aside = new(-way.Y, way.X), before = from;
        for (int part = 1; part <= parts; part++)
        {
            float thick = .006f * (1 - part * .2f);
            var here = Vector2.Lerp(from, to, part / (float)parts) + aside * (part == parts ? 0 : part % 2 * .09f - .03f);
            yield return (flaw, Before, [before - aside * thick, before + aside * thick, here + aside * thick * .6f, here - aside * thick * .6f]);
            var air = Vector2.Lerp(before, here, .6f) + aside * (part % 2 == 0 ? .08f : -.07f);
            yield return (flaw, Before, Placed(air, .008f + part * .003f, 0, new(1, 0), new(.3f, .95f), new(-.8f, .6f), new(-.8f, -.6f), new(.3f, -.95f)));
            before = here;
        }
    }

    static Vector2[] Placed(Vector2 at, float size, float degrees, params Vector2[] shape)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return Array.ConvertAll(shape, corner => at + new Vector2(corner.X * cos - corner.Y * sin, corner.X * sin + corner.Y * cos) * size);
    }

    // Each corner is cut, so that none is left to see.
    static Vector2[] Rounded(params ReadOnlySpan<Vector2> corners)
    {
        var round = new Vector2[corners.Length * 2];
        for (int i = 0; i < corners.Length; i++)
        {
            Vector2 before = corners[(i + corners.Length - 1) % corners.Length], after = corners[(i + 1) % corners.Length];
            (round[i * 2], round[i * 2 + 1]) = (Vector2.Lerp(corners[i], before, .25f), Vector2.Lerp(corners[i], after, .25f));
        }
        return round;
    }

    static Vector2[] Round(float x, float y, float radius)
    {
        var corners = new Vector2[10];
        for (int i = 0; i < corners.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / corners.Length);
            corners[i] = new(x + cos * radius, y + sin * radius);
        }
        return corners;
    }

    // What one sees of it through that plane, which bends its light.
    static void Show(MeshBuilder b, IceFind find, List<Vector3> outline, Depths depths)
    {
        var normal = NormalOf(outline);
        bool isEnd = MathF.Abs(normal.Z) < .5f;         // of the block: one passes close to it
        if (isEnd && (find == IceFind.Fish || MathF.Abs(normal.X) < .6f)) return;
        var shapes = isEnd ? salmon : find switch { IceFind.Shoal => shoal, IceFind.Lost => lost, _ => fish };
        bool isSwimming = !isEnd && find != IceFind.Lost;         // fish lie over each other, and must not differ there
        float sunk = isEnd ? .46f : find == IceFind.Fish ? .2f : .3f;          // the others are small: one would look pasted on
        // A large one goes on a little aside in the next plane; a small one would be torn in two.
        float bent = find == IceFind.Fish ? .4f : .08f;
        var middle = Extent(outline).Middle;
        bool isSunny = Vector3.Dot(Vector3.TransformNormal(normal, b.At), PolarDistance.ToSun) > 0;
        bool isBlurred = !isEnd && find == IceFind.Fish;
        const int outlines = 4;         // the first of its shapes
        for (int i = 0; i < outlines && isBlurred; i++) Blur(i);
        for (int i = 0; i < shapes.Length; i++)
        {
            var part = OnPlane(shapes[i].Shape);
            int first = b.Vertices.Count;
            var (paint, over, _) = shapes[i];
            foreach (var corner in part) Add(corner, over + (isBlurred ? outlines : 0), over == Before ? paint : Seen(paint, corner));
            for (int corner = 2; corner < part.Count; corner++) b.Triangle(first, first + corner - 1, first + corner);
        }

        List<Vector3> OnPlane(ReadOnlySpan<Vector2> shape)
        {
            var part = new List<Vector3>();
            foreach (var corner in shape)
            {
                float x = corner.X + FishX - normal.X * bent, y = corner.Y + FishY - normal.Y * bent;
                if (isEnd) part.Add(new(middle.X - (normal.Z * (corner.X - middle.Z) + normal.Y * (y - middle.Y)) / normal.X, y, corner.X));
                else part.Add(new(x, y, middle.Z - (normal.X * (x - middle.X) + normal.Y * (y - middle.Y)) / normal.Z));
            }
            if (normal.Z < 0) part.Reverse();
            for (int side = 0; side < outline.Count; side++)
            {
                Vector3 corner = outline[side], outward = Vector3.Cross(outline[(side + 1) % outline.Count] - corner, normal);
                if (Vector3.Dot(outward, middle - corner) > 0) outward = -outward;
                part = Below(Cut.Through(corner + Vector3.Normalize(outward) * Into, outward), part);
            }
            return part;
        }

        // The ice before it has its cracks and its polish there too.
        void Add(Vector3 at, int over, Paint paint) =>
            Corner(b, at + normal * (.0195f + over * Proud), normal, paint with { Grain = edge.Grain, Rough = .6f, Gloss = edge.Gloss }, 0);

        // It takes on the colour of the ice before it: its tail lies deeper than its head, and where the sun falls on that ice it hides
        // what is small. A large one stays dark there.
        Paint Seen(Paint paint, Vector3 at)
        {
            float sunny = !isSunny ? 0 : isBlurred ? -.26f : .22f;
            float deep = sunk + .6f * Math.Clamp(.3f + .36f * (at.X - FishX) - .24f * (at.Y - FishY) + sunny, 0, .8f);
            return paint.Towards(isSwimming ? veil : depths.At(at, normal), deep);
        }

        // Ice is never quite clear: what lies deep in it has no edge, but fades.
        void Blur(int number)
        {
            const float reach = .13f;
            var shape = shapes[number].Shape;
            for (int i = 0; i < shape.Length; i++)
            {
                Vector2 from = shape[i], to = shape[(i + 1) % shape.Length];
                var part = OnPlane([from, to, Beyond(shape, to), Beyond(shape, from)]);
                if (part.Count < 3) continue;
                if (Vector3.Dot(Vector3.Cross(part[1] - part[0], part[2] - part[0]), normal) < 0) part.Reverse();
                int first = b.Vertices.Count;
                foreach (var corner in part)
                {
                    Vector2 at = new(corner.X - FishX + normal.X * bent, corner.Y - FishY + normal.Y * bent);
                    float away = float.MaxValue;
                    foreach (var other in shapes.AsSpan(0, outlines)) away = MathF.Min(away, Away(at, other.Shape));
                    Paint ice = depths.At(corner, normal), seen = Seen(skin, corner);
                    float share = Smoothing.Ease(MathF.Max(0, 1 - away / reach));
                    b.Paint = ice.Towards(seen, share) with { Glow = float.Lerp(ice.Glow, seen.Glow, share) };
                    Corner(b, corner + normal * (.0195f + number * Proud), normal, b.Paint, 0);
                }
                for (int corner = 2; corner < part.Count; corner++) b.Triangle(first, first + corner - 1, first + corner);
            }

            static Vector2 Beyond(Vector2[] shape, Vector2 corner) => corner + Vector2.Normalize(corner - Middle(shape)) * reach;
        }
    }

    static Vector2 Middle(ReadOnlySpan<Vector2> shape)
    {
        var sum = Vector2.Zero;
        foreach (var corner in shape) sum += corner;
        return sum / shape.Length;
    }

    static float Away(Vector2 at, ReadOnlySpan<Vector2> shape)
    {
        float least = float.MaxValue;
        for (int i = 0; i < shape.Length; i++)
        {
            Vector2 from = shape[i], way = shape[(i + 1) % shape.Length] - from;
            float along = Math.Clamp(Vector2.Dot(at - from, way) / MathF.Max(way.LengthSquared(), 1e-6f), 0, 1);
            least = MathF.Min(least, Vector2.Distance(at, from + way * along));
        }
        return least;
    }
}
