using System;
using System.Numerics;
using System.Runtime.InteropServices;
using static Art.RepairKit;

namespace Art;

/// What the press leaves of cars: each flat and short, and still to be known by its nose, its wheels and what is left of its roof.
static class RepairCrushed
{
    const float Flat = .6f, Sill = .2f, Belt = .8f, Waist = .75f;     // metres: how high one is then; where its doors and its cabin begin before

    // Years in the sun and the rain have taken the colour out of them.
    static readonly uint[] cars = [0x487488, 0xC89038, 0xA8543C, 0xC0B494, 0x5C8468];

    /// On a pallet.
    public static void Loose(MeshBuilder b, Vector3 size, int seed)
    {
        const float pallet = .1f;
        b.Slab(Palette.Wood, 0, .05f, 0, size.X, pallet - .05f, size.Z);
        foreach (int side in LeftAndRight) b.Slab(Palette.WoodDark, side * size.X * .4f, 0, 0, .16f, .05f, size.Z - .02f);
        using (b.Place(0, pallet, 0)) Build(b, size with { Y = size.Y - pallet }, seed);
    }

    /// One on the other. They fill their box.
    public static void Build(MeshBuilder b, Vector3 size, int seed)
    {
        int count = (int)MathF.Round(size.Y / Flat);
        float high = size.Y / count;
        for (int i = 0; i < count; i++)
            using (b.Place(0, i * high, 0, i % 2 * 180))
            {
                var paint = Mint with { Rgb = cars[(seed + i * 2) % cars.Length], Gloss = .35f, Grain = Grain.Rust, Rough = .7f };
                if (b.Coarse) Plain(b, size with { Y = high }, paint);
                else Pressed(b, size with { Y = high }, paint, seed + i * 2, isCovered: i < count - 1);
                Underneath(b, size with { Y = high }, isCarried: i > 0);
            }
    }

    // Its floor lies on the next one's roof, its sump and its tank on boot and bonnet: nobody sees through between the two.
    static void Underneath(MeshBuilder b, Vector3 size, bool isCarried)
    {
        Paint pan = Rust.Tint(.62f), iron = Zinc.Tint(.8f);
        b.Slab(pan, 0, size.Y * .015f, 0, size.X * .86f, size.Y * .14f, size.Z * .7f);
        if (!isCarried) return;
        b.Slab(iron, size.X * .3f, size.Y * -.22f, 0, size.X * .26f, size.Y * .25f, size.Z * .5f);
        b.Slab(Rust.Tint(.9f), size.X * -.31f, size.Y * -.2f, 0, size.X * .25f, size.Y * .23f, size.Z * .56f);
        if (b.Coarse) return;
        b.Paint = iron;
        foreach (int end in LeftAndRight) b.Bar(new(end * size.X * .32f, size.Y * .08f, size.Z * -.4f),
            new(end * size.X * .32f, size.Y * .08f, size.Z * .4f), .028f, sides: 5);
        b.Paint = Rust;
        b.Bar(new(size.X * -.49f, size.Y * -.01f, size.Z * .3f), new(size.X * .3f, size.Y * -.01f, size.Z * .3f), .024f, sides: 6, closed: true);   // exhaust
    }

    // Its outline: how broad it is from tail to nose, and how high its shoulders lie, in shares of its box.
    static readonly (float Along, float Wide, float High)[] stations =
        [(-1, .84f, .66f), (-.9f, .98f, .82f), (-.3f, .95f, .84f), (.4f, .95f, .84f), (.9f, .95f, .8f), (1, .78f, .62f)];

    static void Plain(MeshBuilder b, Vector3 size, Paint paint)
    {
        const float sill = .13f, wheel = .26f;
        var half = size / 2;
        foreach (int side in LeftAndRight)
        {
            for (int i = 1; i < stations.Length; i++)
            {
                b.Paint = paint;
                b.Quad(Corner(i - 1, sill, 1, 0), Corner(i, sill, 1, 0), Corner(i, 1, 1, .4f), Corner(i - 1, 1, 1, .4f));
                b.Quad(Corner(i - 1, 1, 1, 1), Corner(i, 1, 1, 1), Corner(i, 1.12f, 0, 1), Corner(i - 1, 1.12f, 0, 1));
            }
            foreach (int end in LeftAndRight)
                using (b.Place(end * half.X * .63f, size.Y * (wheel + .02f), 0, side > 0 ? 180 : 0))
                {
                    b.Spot(Tread, 0, 0, -half.Z - .01f, size.Y * wheel, 9);
                    b.Spot(Zinc.Tint(1.15f), 0, 0, -half.Z - .02f, size.Y * wheel * .55f, 6);
                }

            int Corner(int station, float up, float outward, float rise)
            {
                var (along, wide, high) = stations[station];
                return b.Add(new(along * half.X, (up < 1 ? up : high * up) * size.Y, side * wide * half.Z * outward), new(along * along * along, rise, side * outward), default);
            }
        }
        b.Slab(Hollow.Tint(1.3f), -half.X * .1f, size.Y * .82f, 0, half.X * 1.1f, size.Y * .1f, size.Z * .84f);           // what is left of its windows
        b.Slab(paint.Tint(1.1f), -half.X * .12f, size.Y * .92f, 0, half.X * .9f, size.Y * .08f, size.Z * .78f);
        foreach (int end in LeftAndRight)
            using (b.Place(end * half.X, 0, 0, end * -90))
            {
                b.Patch(paint.Tint(.6f), 0, size.Y * sill, -.005f, size.Z * .8f, size.Y * .42f);
                b.Patch(Zinc.Tint(1.3f), 0, size.Y * .2f, -.02f, size.Z * .94f, size.Y * .12f);
                foreach (int side in LeftAndRight) b.Patch(end > 0 ? Ivory.Tint(1.1f) : Rust, side * size.Z * .33f, size.Y * .38f, -.02f, size.Z * .13f, size.Y * .17f);
            }
    }

    static void Pressed(MeshBuilder b, Vector3 size, Paint paint, int seed, bool isCovered)
    {
        int first = b.Vertices.Count;
        var outer = b.At;
        b.At = Matrix4x4.Identity;
        RepairCar.Shut(b, paint, seed, isCovered);
        b.At = outer;
        foreach (ref var vertex in CollectionsMarshal.AsSpan(b.Vertices)[first..])
        {
            var at = vertex.Position;
            // What is left of its cabin tells what it was; the next one lies on that.
            float up = at.Y < Sill ? at.Y * .5f : at.Y < Belt ? float.Lerp(Sill * .5f, Waist, (at.Y - Sill) / (Belt - Sill))
                : Waist + (at.Y - Belt) * (isCovered ? .66f : .46f);
            float crumple = MathF.Sin(at.X * 5.3f + seed) * MathF.Sin(at.Z * 4.1f + at.Y * 3 + seed * 2);
            at = new(at.X / 4.2f * size.X, (up + crumple * .1f * up) * size.Y, at.Z / 1.8f * size.Z * (1 - .05f * MathF.Abs(crumple)));
            vertex.Position = Vector3.Transform(at, outer);
            vertex.Normal = Vector3.Normalize(Vector3.TransformNormal(vertex.Normal + new Vector3(MathF.Cos(at.X * 9 + seed) * .3f, 0, 0), outer));
        }
        if (seed % 8 is not (2 or 3)) return;
        // Somebody needed a door: one sees the seat and the wheel. One make is broader than the others.
        using var _ = b.Place(size.X * .06f, 0, -size.Z * (seed % 3 == 1 ? .496f : .466f));
        float low = size.Y * .16f, high = size.Y * (Waist - .05f), half = size.X * .105f;
        Paint leather = new(0x8C5838, .1f), dark = Hollow.Tint(.55f), floor = new(0x4C4038, .1f);
        b.Blend(-Vector3.UnitZ, (new(-half, low, 0), floor), (new(half * .9f, low, 0), floor), (new(half, high, 0), dark), (new(-half * .94f, high, 0), dark));
        b.Decal(leather.Tint(.75f), -.006f, [new(-half * .84f, low + .07f), new(-half * .36f, low + .07f), new(-half * .54f, high - .05f), new(-half * .62f, high - .02f),
            new(-half * .86f, high - .02f), new(-half * .92f, high - .05f)]);
        b.Decal(leather, -.012f,
            [new(-half * .8f, low + .03f), new(half * .2f, low + .03f), new(half * .28f, low + .07f), new(half * .22f, low + .1f), new(-half * .7f, low + .1f)]);
        b.Decal(Zinc, -.006f, [new(half * .56f, high - .13f), new(half * .63f, high - .12f), new(half * .42f, high - .02f), new(half * .35f, high - .03f)]);
    }
}
