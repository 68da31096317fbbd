using System;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Art;

/// The lobby's hangar: dark walls with strips of light, and openings in the roof for the sun.
public static class HangarKit
{
    /// A thing that keeps its small parts however far away it stands: this hall is seen from one place, by whoever has time to look.
    public static Action<MeshBuilder, ShapeOptions> Whole(string shape) => (b, options) =>
    {
        var near = Shapes.Limits(shape, Detail.Near);
        near.At = b.At;
        Shapes.Build(near, shape, options);
        int first = b.Vertices.Count;
        b.Vertices.AddRange(near.Vertices);
        foreach (int corner in near.Indices) b.Indices.Add(first + corner);
    };

    /// A low disc with a ring of light, for whoever is looked at.
    public static void Plinth(MeshBuilder b)
    {
        b.Paint = new(0x1C2A34, .3f);
        b.Cylinder(0, .11f, .72f, .69f, 64, .012f);                                                                 // disc
        b.Paint = new(0x36444E, .3f);
        b.Cylinder(.1f, .14f, .645f, sides: 64, bevel: .008f);                                                      // top, up to the ring: in a joint a shadow would end
        b.Paint = new(0x58D8FF, 0, Glow: .4f);
        b.Loft([new(.105f, .684f, .684f), new(.128f, .679f, .679f), new(.132f, .642f, .642f), new(.105f, .637f, .637f)], 64, 0, false, false);      // ring of light
    }

    /// The wall behind a weapon, from the middle of its light outwards: metres and colours. It is brighter than dark steel and darker than ivory.
    static readonly (float Out, uint Rgb)[] halo =
        [(0, 0x8CC6D2), (.5f, 0x7CB8C8), (1, 0x5C9CB2), (1.02f, 0x3F7C96), (1.5f, 0x2C5F78), (2.4f, 0x193E52), (4, 0x0D222F), (14, 0x0A1822)];

    /// Without a grade, then from common to legendary.
    static readonly uint[] hues = [0x4FA8C4, 0x3FB98C, 0x3D93FF, 0xA56BFF, 0xFFA02E];

    /// Where the light on that wall is brightest, and how far behind the weapon it stands.
    static readonly Vector3 haloPlace = new(0, .36f, 3.25f);

    /// <summary>
    /// Hides the hangar while a weapon is looked at. A turntable covers the plinth; behind it a wall has a large soft light, before which
    /// every weapon stands out. It runs on over the floor: from where the camera stands no edge is seen between them.
    /// </summary>
    /// <param name="grade">The weapon's, whose colour the light takes on.</param>
    /// <param name="kind">Its class: the wall tells what such a weapon is for.</param>
    public static void GunStage(MeshBuilder b, int grade, string kind)
    {
        const int Sides = 72;
        const float Floor = .045f;        // above the water, too
        Vector3 eye = new(0, .7f, -4.8f);
        uint hue = hues[Math.Clamp(grade, 0, hues.Length - 1)];
        for (int ring = 0; ring + 1 < halo.Length; ring++)
            for (int side = 0; side < Sides; side++)
                b.Quad(OnWall(ring, side), OnWall(ring + 1, side), OnWall(ring + 1, side + 1), OnWall(ring, side + 1));
        Emblem();
        foreach (ref var corner in CollectionsMarshal.AsSpan(b.Vertices)) corner.Normal = Vector3.UnitZ;      // no sun and no lamp falls on it

        b.Paint = new(0x10161C, .4f);
        b.Cylinder(0, .165f, 1.3f, 1.28f, 72, .012f);                                   // turntable
        b.Paint = new(0x1B252E, .6f);
        b.Cylinder(.165f, .175f, 1.08f, sides: 72, bevel: .006f);                       // its top
        b.Paint = new(0xC07828, 0, Glow: .1f);
        // A warm line in it, raised a little: flat, its far side would be thinner than a pixel.
        b.Loft([new(.18f, .987f, .987f), new(.186f, .985f, .985f), new(.186f, .964f, .964f), new(.18f, .962f, .962f)], 72,
            closeStart: false, closeEnd: false);
        Reflect();
        b.Paint = new(0x58D8FF, 0, Glow: .3f);
        b.Loft([new(.1f, 1.296f, 1.296f), new(.118f, 1.294f, 1.294f)], 72, closeStart: false, closeEnd: false);    // line of light

        // Its top is polished: the light on the wall lies on it as a soft pool, below the weapon.
        void Reflect()
        {
            const int Rings = 5, Around = 36;
            const float Radius = .95f, Height = .184f, Share = .55f;
            for (int ring = 0; ring <= Rings; ring++)
                for (int i = 0; i <= Around; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / Around);
                    var at = new Vector2(sin, cos) * (Radius * ring / Rings);
                    float light = MathF.Exp(-at.X * at.X / .3f - MathF.Pow(at.Y - .2f, 2) / .4f) * (1 - MathF.Pow(ring / (float)Rings, 4));
                    b.Paint = new Paint(0x1B252E, .6f).Mixed(new(Towards(hue, 0x4E8DA6), .6f), Share * light);
                    int made = b.Add(new(at.X, Height, at.Y), Vector3.UnitY, at);
                    if (ring > 0 && i > 0) b.Quad(made - Around - 1, made - Around - 2, made - 1, made);
                }
        }

        int OnWall(int ring, int side)
        {
            var (sin, cos) = MathF.SinCos(side * MathF.Tau / Sides);
            var (far, rgb) = halo[ring];
            b.Paint = new(Towards(hue, rgb), 0, Glow: .2f);
            var at = haloPlace + new Vector3(cos, sin, 0) * far;
            if (at.Y < Floor) at = Vector3.Lerp(eye, at, (eye.Y - Floor) / (eye.Y - at.Y));
            return b.Add(at, new(0, .5f, -1), new(cos * far, sin * far));
        }

        // Faint, and only around the light: the weapon lies before that.
        void Emblem()
        {
            switch (kind)
            {
                case "AR":      // quick strokes
                    for (int i = 0; i < 3; i++)
                        foreach (int s in LeftAndRight)
                            Stroke(new(s * (1.3f + i * .34f) - .16f, -.7f), new(s * (1.3f + i * .34f) + .16f, .7f), .2f - i * .05f, 0x4E8DA6 - (uint)i * 0x060C0E);
                    break;
                case "AS":      // a reticle
                    Ring(1.24f, .045f);
                    Ring(1.72f, .025f);
                    for (int i = 0; i < 4; i++) Ray(i * MathF.PI / 2, 1.12f, 1.9f, .02f, .02f);
                    for (int i = 0; i < 24; i++) Ray(i * MathF.PI / 12, 1.66f, 1.72f, .012f, .012f);
                    break;
                case "AM":      // a belt of cartridges
                    for (int i = 0; i < 3; i++)
                        foreach (int s in LeftAndRight) Cartridge(s * (1.34f + i * .36f));
                    break;
                case "AK":      // a blast
                    for (int i = 0; i < 16; i++) Beam((i + .5f) * MathF.PI / 8);
                    break;
            }
        }

        void Ring(float radius, float width)
        {
            for (int i = 0; i < Sides; i++) Patch(0x5A9AB2, On(i, radius), On(i, radius + width), On(i + 1, radius + width), On(i + 1, radius));
        }

        static Vector2 On(int side, float radius) => MathF.SinCos(side * MathF.Tau / Sides) is var (sin, cos) ? new(cos * radius, sin * radius) : default;

        void Ray(float angle, float from, float to, float near, float far)
        {
            var (sin, cos) = MathF.SinCos(angle);
            Vector2 way = new(cos, sin), aside = new(-sin, cos);
            Patch(0x4E8DA6, way * from - aside * near, way * to - aside * far, way * to + aside * far, way * from + aside * near);
        }

        // From the middle of the light to beyond what the camera sees, everywhere a little brighter than the wall.
        void Beam(float angle)
        {
            const float Half = .095f, Brighter = 1.4f;
            for (int ring = 0; ring + 2 < halo.Length; ring++) b.Quad(Corner(ring, -Half), Corner(ring + 1, -Half), Corner(ring + 1, Half), Corner(ring, Half));

            int Corner(int ring, float off)
            {
                var (sin, cos) = MathF.SinCos(angle + off);
                b.Paint = new Paint(Towards(hue, halo[ring].Rgb), 0, Glow: .2f).Tint(Brighter);
                return Before(new Vector2(cos, sin) * halo[ring].Out);
            }
        }

        void Stroke(Vector2 foot, Vector2 top, float width, uint rgb) =>
            Patch(rgb, foot, foot with { X = foot.X + width }, top with { X = top.X + width }, top);

        // From its rim over the case, with a bright band, to a round nose; all lean as they fly past, or they would be a fence.
        void Cartridge(float x)
        {
            const int Steps = 6;
            const float Half = .1f, Band = .02f, Neck = .16f, Tip = .36f, Lean = .34f;
            Slice(0x5A9AB2, -.42f, Half * 1.14f, -.37f, Half * 1.14f);
            Slice(0x4488A0, -.37f, Half * .86f, -.33f, Half * .86f);
            Slice(0x4E8DA6, -.33f, Half, Band, Half);
            Slice(0x84BCCC, Band, Half, Band + .05f, Half);
            Slice(0x4E8DA6, Band + .05f, Half, Neck, Half * .9f);
            for (int i = 0; i < Steps; i++) Slice(0x6AA8BE, float.Lerp(Neck, Tip, i / (float)Steps), Bow(i), float.Lerp(Neck, Tip, (i + 1f) / Steps), Bow(i + 1));

            static float Bow(int step) => Half * .9f * MathF.Sqrt(1 - MathF.Pow(step / (float)Steps, 2));

            void Slice(uint rgb, float foot, float below, float top, float above) =>
                Patch(rgb, new(x - below + foot * Lean, foot), new(x + below + foot * Lean, foot), new(x + above + top * Lean, top), new(x - above + top * Lean, top));
        }

        // Well before the wall, where that has not yet bent to become the floor.
        int Before(Vector2 onWall) => b.Add(Vector3.Lerp(eye, haloPlace + new Vector3(onWall, 0), .82f), new(0, .5f, -1), onWall);

        void Patch(uint rgb, Vector2 one, Vector2 two, Vector2 three, Vector2 four)
        {
            b.Paint = new(Towards(hue, rgb), 0, Glow: .2f);
            b.Quad(Before(one), Before(two), Before(three), Before(four));
        }
    }

    /// As bright as before, but most of the way to another hue.
    static uint Towards(uint hue, uint rgb)
    {
        float share = (hue & 255) < 0x40 ? .95f : .6f;       // gold that is mixed with the wall's blue turns to mud
        float from = Brightness(rgb), to = Brightness(hue);
        uint mixed = 0;
        for (int shift = 0; shift <= 16; shift += 8)
            mixed |= (uint)Math.Clamp(float.Lerp(rgb >> shift & 255, (hue >> shift & 255) * from / to, share), 0, 255) << shift;
        return mixed;

        static float Brightness(uint rgb) => (rgb >> 16 & 255) * .3f + (rgb >> 8 & 255) * .59f + (rgb & 255) * .11f;
    }

    /// Where a weapon's rest stands on that turntable.
    public static readonly Vector3 GunPlace = new(0, .175f, 0);

    const float Rear = -8, GateAt = 20, Width = 22, Height = 9.5f;

    /// The evening behind the gate's windows from the horizon up: far from the setting sun, and around it.
    static readonly (uint Far, uint Near)[] evening =
        [(0x5C8088, 0xE0742C), (0x44707E, 0xC8502C), (0x345C78, 0x983C44), (0x28466A, 0x58345C), (0x20385C, 0x2C345C), (0x182A4C, 0x1A2C50), (0x142444, 0x142444)];

    const float Sill = 2.8f, PaneHeight = .95f;
    static readonly Vector2 sunset = new(4.75f, 3.75f);

    /// The harbour before that evening: middle, width and top of each part.
    static readonly (float X, float Width, float Top)[] skyline =
    [
        (-4.6f, 1.5f, 3.3f), (-3.3f, .9f, 3.7f), (-2.2f, 1.4f, 3.15f), (-.9f, .5f, 4.1f), (-.2f, 1.2f, 3.35f), (.9f, 1.1f, 3.1f), (1.7f, .16f, 4.9f), (1.95f, .12f, 4.6f),
        (2.1f, 1.2f, 3.4f), (3.2f, 1, 3.2f), (4.3f, 1.3f, 3.05f), (5.9f, .14f, 5.2f), (5.6f, 2.1f, 3.25f), (6.4f, .7f, 3.6f),
    ];

    /// Clouds over it: middle, lower edge, length and height.
    static readonly (float X, float Y, float Length, float Height)[] clouds =
    [
        (3.4f, 4.4f, 4.6f, .12f), (5.7f, 5.15f, 4, .15f), (1.9f, 5.75f, 5.4f, .2f), (-2.6f, 5.6f, 5, .15f), (-1.4f, 6.7f, 5.6f, .2f), (4.9f, 6.6f, 5, .24f),
    ];

    static readonly Paint stripLight = new(0x7FE0FF, 0, Glow: .12f);

    /// The hangar, from 8 m behind the origin to the shut gate 20 m before it. Behind the plinth only the evening in its windows is bright.
    public static void Hall(MeshBuilder b)
    {
        Roof(b);
        b.Paint = Palette.WallLow.Tint(.9f);
        foreach (int s in LeftAndRight) b.Block(s * Width / 2, 0, 6, .3f, Height, 28, 0);                       // side walls
        b.Block(0, 0, Rear, Width, Height, .3f, 0);                                                             // back wall
        for (float rib = -4; rib < GateAt; rib += 4)
        {
            b.Paint = Palette.Steel.Tint(.8f);
            foreach (int s in LeftAndRight) b.Block(s * (Width / 2 - .4f), 0, rib, .5f, Height, .5f, .03f);     // ribs
            using (b.Place(0, Height - 1.1f, rib + 1.8f)) Steelwork.Truss(b, Width, .9f);
            b.Paint = stripLight;
            foreach (int s in LeftAndRight) b.Block(s * (Width / 2 - .67f), 1.5f, rib, .04f, 4.5f, .1f, 0);     // strips of light
        }
        Gate(b);
        using (b.Place(-3.95f, 0, 17)) Bay(b);
    }

    /// Where the walker stands.
    static void Bay(MeshBuilder b)
    {
        b.Paint = Palette.Steel;
        b.Block(0, 0, 0, 4.8f, .3f, 4, .04f);
        using (b.Place(-2.3f, .04f, -2.01f)) Markings.Hazard(b, 4.6f, .2f, .25f);
    }

    /// A round opening lets the sun in on whoever stands on the plinth: all of him and his shadow.
    static void Roof(MeshBuilder b)
    {
        const int Sides = 64;
        const float X = -7.6f, Z = -5.55f, Half = 2.3f, Radius = 2.05f;
        b.Paint = Palette.SteelDark;
        Slab(-30, 30, -20, Z - Half);
        Slab(-30, X - Half, Z - Half, Z + Half);
        Slab(X + Half, 30, Z - Half, Z + Half);
        Slab(-30, 30, Z + Half, 30);
        for (int i = 0; i < Sides; i++)
            foreach (int facing in LeftAndRight)
            {
                int from = facing > 0 ? i : i + 1, to = facing > 0 ? i + 1 : i;
                b.Quad(On(from, Radius, facing), On(to, Radius, facing), On(to, 0, facing), On(from, 0, facing));
            }

        // On the opening's edge, or without a radius on the square around it.
        int On(int side, float radius, int facing)
        {
            var (sin, cos) = MathF.SinCos(side * MathF.Tau / Sides);
            float far = radius > 0 ? radius : Half / MathF.Max(MathF.Abs(sin), MathF.Abs(cos));
            return b.Add(new(X + cos * far, Height + (facing > 0 ? 0 : .05f), Z + sin * far), new(0, -facing, 0), new(cos * far, sin * far));
        }

        void Slab(float left, float right, float near, float far) =>
            b.Block((left + right) / 2, Height, (near + far) / 2, right - left, .3f, far - near, 0);
    }

    const int Lit = 16;

    static void Gate(MeshBuilder b)
    {
        b.Paint = Palette.WallLow;
        b.Block(0, 0, GateAt, Width, Height, .3f, 0);               // gate
        for (int i = 0; i <= Lit; i++)                              // the light on it: whoever stands before it is seen clearly
        {
            float x = (i * 2f / Lit - 1) * Width / 2, bright = MathF.Exp(-x * x / 40);
            int made = 0;
            foreach (float y in (float[])[.7f, 2.8f])
            {
                b.Paint = new Paint(y < 1 ? 0x4E686Eu : 0x34505Cu, 0, Glow: .035f).Tint(.25f + .75f * bright);
                made = b.Add(new(x, y, GateAt - .16f), -Vector3.UnitZ, new(x, y));
            }
            if (i > 0) b.Quad(made - 3, made - 1, made, made - 2);
        }
        b.Paint = new(0x22363E, .2f);
        for (float y = 1.05f; y < Sill - .1f; y += .35f) b.Block(0, y, GateAt - .17f, Width, .035f, .02f, 0);        // its slats
        for (int i = -3; i <= 3; i++)
        {
            float x = i * 3.2f + .6f;
            b.Paint = Palette.SteelDark;
            b.Block(x, 0, GateAt - .25f, .5f, Height, .3f, .03f);   // post
            b.Paint = stripLight;
            b.Block(x, 1.3f, GateAt - .42f, .07f, 3.4f, .04f, 0);   // strip of light
        }
        Evening(b);
        b.Paint = Palette.SteelDark;
        b.Block(0, 5, GateAt - .25f, Width, .4f, .36f, .03f);       // rail
        using (b.Place(-Width / 2, .25f, GateAt - .17f)) Markings.Hazard(b, Width, .45f, .4f);
    }

    /// Behind the gate's windows: the sun sets over a harbour, beside the hero, and the walker stands before the cool side of the sky.
    static void Evening(MeshBuilder b)
    {
        const float From = -5.6f, To = 6.8f, Step = .62f, Radius = .8f;
        float z = GateAt - .16f;
        int columns = (int)MathF.Round((To - From) / Step), rows = evening.Length;
        for (int column = 0; column <= columns; column++)
            for (int row = 0; row < rows; row++)
            {
                var at = new Vector2(From + column * Step, Sill + row * PaneHeight);
                int made = Sky(at, evening[row].Far, evening[row].Near, Nearness(at), .05f);
                if (column > 0 && row > 0) b.Quad(made - rows - 1, made - 1, made, made - rows);
            }
        z -= .01f;
        const int Sides = 40;
        for (int side = 0; side < Sides; side++)
            b.Triangle(Sky(sunset, 0xFFC060, glow: .16f), Sky(OnSun(side + 1), 0xFF9C40, glow: .16f), Sky(OnSun(side), 0xFF9C40, glow: .16f));
        z -= .01f;
        foreach (var cloud in clouds) Cloud(cloud.X, cloud.Y, cloud.Length, cloud.Height);
        z -= .01f;
        foreach (var (x, width, top) in skyline) Patch(x - width / 2, x + width / 2, Sill, top);
        Patch(4.9f, 6.75f, 4.95f, 5.05f);           // a crane's arm
        Patch(5.2f, 5.22f, 4.3f, 4.95f);
        Patch(5.08f, 5.34f, 4.14f, 4.3f);
        b.Paint = Palette.SteelDark;
        for (int row = 0; row <= rows; row++) b.Block(.6f, Sill - .04f + row * PaneHeight, GateAt - .2f, To - From, .07f, .06f, 0);

        // Long and flat, lit from below where the sun is near: its upper edge fades into the sky.
        void Cloud(float x, float y, float length, float height)
        {
            const int Steps = 14;
            int before = 0;
            for (int i = 0; i <= Steps; i++)
            {
                float share = i / (float)Steps, thick = MathF.Sin(share * MathF.PI) * (1 + .25f * MathF.Sin(share * 13 + x * 3));
                float at = x + (share - .5f) * length, nearness = Nearness(new(at, y));
                int here = Sky(new(at, y - .12f * height * thick), 0x4C7C94, 0xFFB468, nearness, .09f);
                Sky(new(at, y + height * thick * .5f), 0x34587C, 0xD0604C, nearness, .06f);
                Sky(new(at, y + height * thick), 0x28446C, 0x70385C, nearness, .05f);
                if (i > 0)
                    for (int row = 0; row < 2; row++) b.Quad(before + row, here + row, here + row + 1, before + row + 1);
                before = here;
            }
        }

        static Vector2 OnSun(int side) => sunset + Radius * new Vector2(MathF.Cos(side * MathF.Tau / Sides), MathF.Sin(side * MathF.Tau / Sides));

        void Patch(float left, float right, float foot, float top) => b.Quad(Dark(left, foot), Dark(right, foot), Dark(right, top), Dark(left, top));

        int Dark(float x, float y) => Sky(new(x, y), 0x1C3444, 0x402030, Nearness(new(x, y)), .04f);

        static float Nearness(Vector2 at) => MathF.Exp(-MathF.Pow((at.X - sunset.X) / 3.4f, 2));

        int Sky(Vector2 at, uint far, uint near = 0, float nearness = 0, float glow = 0)
        {
            b.Paint = new Paint(far, 0, Glow: glow).Mixed(new(near), nearness);
            return b.Add(new(at, z), -Vector3.UnitZ, at);
        }
    }
}
