using System;
using System.Collections.Generic;
using System.Numerics;

namespace Art;

static partial class BrokenIce
{
    static readonly Paint skin = new(0x1C3460, 0, Glow: .1f), belly = skin with { Rgb = 0x2C6088 }, gape = skin with { Rgb = 0x5C2038 },
        tooth = skin with { Rgb = 0xD4ECE4, Glow = .16f }, halo = skin with { Rgb = 0x5CC0B8, Glow = .2f }, lantern = new(0xFFD070, 0, Glow: .5f),
        veil = skin with { Rgb = 0x309CC4, Glow = .14f };

    /// Metres: its middle in the block, and how far each thing lies over what it is painted on.
    const float FishX = -.12f, FishY = 1.42f, Proud = .0042f;

    /// So far it reaches past the edge of a plane, for no ice to show between its parts.
    const float Into = .014f;

    // A deep-sea fish with a lamp before its mouth, swimming to the left: flat shapes, and how many others each lies over.
    static readonly (Paint Paint, int Over, Vector2[] Shape)[] fish =
    [
        (skin, 0, [new(.54f, .09f), new(.54f, 0), new(.8f, 0), new(.92f, .34f)]),
        (skin, 0, [new(.54f, 0), new(.54f, -.09f), new(.92f, -.3f), new(.8f, 0)]),     // tail
        (skin, 0, [new(-.1f, .44f), new(.06f, .68f), new(.34f, .58f), new(.3f, .28f)]),                                                                   // back fin
        (skin, 1, [new(-.7f, .14f), new(-.5f, .34f), new(-.24f, .46f), new(.02f, .47f), new(.28f, .34f), new(.56f, .1f), new(.56f, -.1f), new(.3f, -.34f),
            new(.02f, -.48f), new(-.3f, -.5f), new(-.6f, -.38f), new(-.76f, -.16f)]),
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

    // What one sees of it through that plane, which bends its light: in the next plane the fish goes on a little aside.
    static void Fish(MeshBuilder b, List<Vector3> outline)
    {
        var normal = NormalOf(outline);
        if (MathF.Abs(normal.Z) < .5f) return;
        var middle = Extent(outline).Middle;
        bool isSunny = Vector3.Dot(Vector3.TransformNormal(normal, b.At), PolarDistance.ToSun) > 0;
        for (int i = 0; i < fish.Length; i++)
        {
            var part = new List<Vector3>();
            foreach (var corner in fish[i].Shape)
            {
                float x = corner.X + FishX - normal.X * .4f, y = corner.Y + FishY - normal.Y * .4f;
                part.Add(new(x, y, middle.Z - (normal.X * (x - middle.X) + normal.Y * (y - middle.Y)) / normal.Z));
            }
            if (normal.Z < 0) part.Reverse();
            for (int side = 0; side < outline.Count; side++)
            {
                Vector3 corner = outline[side], outward = Vector3.Cross(outline[(side + 1) % outline.Count] - corner, normal);
                if (Vector3.Dot(outward, middle - corner) > 0) outward = -outward;
                part = Below(Cut.Through(corner + Vector3.Normalize(outward) * Into, outward), part);
            }
            int first = b.Vertices.Count;
            foreach (var corner in part)
            {
                // Its tail lies deeper in the ice than its head, and where the sun falls on that one sees less far into it.
                b.Paint = fish[i].Paint.Towards(veil, Math.Clamp(.3f + .36f * (corner.X - FishX) - .24f * (corner.Y - FishY) + (isSunny ? .22f : 0), 0, .8f));
                b.Add(corner + normal * (.0195f + fish[i].Over * Proud), normal, default);
            }
            for (int corner = 2; corner < part.Count; corner++) b.Triangle(first, first + corner - 1, first + corner);
        }
    }
}
