using System;
using System.Numerics;
using static Art.PolarKit;

namespace Art;

/// Where the crew lives and works. All fronts face -z.
static class PolarBuildings
{
    const float Stilts = 4.2f, ModuleHeight = 3.6f, ModuleDepth = 6, HangarRadius = 8.5f, HangarHeight = 8, HangarDepth = 11;

    /// A panelled hut with a door in front, lit windows, and a thick roof of snow.
    public static void Hut(MeshBuilder b, Paint paint, Vector3 size, string mark)
    {
        float eave = size.Y - .1f;
        b.Paint = paint;
        b.Block(0, 0, 0, size.X - .04f, eave, size.Z - .04f, .03f);                         // walls
        b.Slab(White, 0, eave - .04f, 0, size.X + .1f, .14f, size.Z + .1f);                 // roof
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
            {
                var (width, wall) = turn % 180 == 0 ? (size.X, -size.Z / 2 + .02f) : (size.Z, -size.X / 2 + .02f);
                b.Slab(White, width / 2 - .05f, 0, wall + .03f, .11f, eave, .11f);          // corner post
                b.Patch(paint.Tint(.66f), 0, 0, wall - .008f, width - .2f, .42f);           // skirting
                for (float y = .7f; y < eave - .1f; y += b.Coarse ? .6f : .3f)
                    b.Patch(paint.Tint(.74f), 0, y, wall - .006f, width - .2f, .03f);       // seams
                if (turn % 180 == 0) b.Icicles(0, eave - .03f, wall - .05f, width, .4f);
                if (turn == 0) HutDoor(b, wall, width, mark);
                else if (width > 2)
                {
                    HutWindow(b, 0, wall, mark.Length + turn / 90);
                    b.Decal(Snow, wall - .014f, [new(.1f - width / 2, .1f), new(.1f - width / 2, .95f),
                        new(.3f - width / 2, .62f), new(.75f - width / 2, .46f), new(1 - width / 2, .1f)]);     // snow that the wind has thrown
                }
            }
        b.SnowCap(0, size.Y, 0, size.X + .16f, size.Z + .16f, .28f, 9);
        b.SnowDrift(0, .15f, size.X + 1.4f, size.Z + 1.3f, .5f);
        b.Paint = Palette.Steel;
        using var stovepipe = b.Place(-size.X * .28f, size.Y, size.Z * .15f);
        b.Cylinder(0, .8f, .07f, sides: 6);                                                 // stovepipe
        b.Cylinder(.8f, .92f, .15f, .02f, 6);                                               // its cowl
    }

    static void HutDoor(MeshBuilder b, float wall, float width, string mark)
    {
        float door = -width / 2 + .68f, window = width / 2 - .68f;
        b.Pane(Navy, door, .15f, wall, .72f, 1.75f);                        // door
        b.Spot(Alloy, door, 1.5f, wall - .04f, .17f, 16);                   // porthole's ring
        b.Spot(Warm, door, 1.5f, wall - .05f, .12f, 14);
        b.Patch(Alloy, door, .2f, wall - .04f, .66f, .26f);                 // kick plate
        b.Patch(Navy.Tint(.75f), door, .58f, wall - .036f, .5f, .6f);       // sunk panel
        foreach (float hinge in (float[])[.45f, 1.02f, 1.62f]) b.Slab(Alloy, door - .33f, hinge, wall - .05f, .12f, .07f, .03f);
        b.Slab(Palette.Steel, door, 0, wall - .2f, .86f, .12f, .4f);        // step
        foreach (int side in LeftAndRight)
            b.Decal(Snow, wall - .045f, [new(door - side * .36f, .16f), new(door - side * .36f, .62f), new(door - side * .26f, .3f), new(door - side * .1f, .17f)]);
        b.Slab(Warm, door, 2, wall - .07f, .3f, .1f, .12f);                 // lamp
        b.Slab(Palette.Steel, door, 2.1f, wall - .09f, .38f, .04f, .2f);    // its shade
        b.Slab(Alloy, door + .25f, .92f, wall - .05f, .05f, .24f, .05f);    // handle
        HutWindow(b, window, wall, mark.Length);
        if (mark != "") b.Words(White, mark, window, .96f, wall - .015f, .14f);
    }

    static void HutWindow(MeshBuilder b, float x, float wall, int room)
    {
        b.Room(room, x, 1.3f, wall, .66f, .5f);                 // window
        b.Patch(White, x, 1.3f, wall - .05f, .03f, .5f);        // its bar
        b.Slab(Snow, x, 1.2f, wall - .04f, .82f, .08f, .1f);    // snow on the sill
    }

    /// Three modules on stilts, 38 m from end to end; the middle one has an upper floor and carries the radome.
    public static void Station(MeshBuilder b, string name)
    {
        foreach (int side in LeftAndRight)
        {
            using (b.Place(side * 13.2f, 0, 0)) Module(b, Azure, 10.4f);
            b.Slab(Palette.Steel, side * 7.4f, Stilts + .6f, 0, 2, 2.4f, 2.6f);     // gangway
            b.Room(side + 1, side * 7.4f, Stilts + 1.7f, -1.3f, .7f, .7f);           // its window
            foreach (int end in LeftAndRight)
                b.Room(end + side + 2, end * 4.4f + side * .45f, Stilts + ModuleHeight + .9f, -2.5f, .7f, .8f);   // upstairs
        }
        Module(b, Flame, 13.6f);
        using (b.Place(0, Stilts + ModuleHeight, 0))
        {
            b.Paint = White;
            b.Block(0, 0, 0, 11, 2.5f, 5, .3f);                                     // upper floor
            b.Words(Navy, name, 0, 1.4f, -2.52f, .95f);
            b.Patch(Flame, 0, .25f, -2.51f, 10.2f, .22f);                           // stripe
            b.Railing(Yolk, new(-6.4f, 0, -2.6f), new(6.4f, 0, -2.6f));
            b.SnowCap(0, 2.5f, 0, 10.8f, 4.8f, .35f);
            b.Paint = Navy;
            b.Cylinder(2.5f, 3.7f, 2.1f, sides: 12);                                // radome's foot
            using (b.Place(0, 6.1f, 0)) Radome(b, 3.4f);
        }
        using (b.Place(-14, Stilts + ModuleHeight, 0)) Dish(b);
        Stairs(b);
    }

    static void Module(MeshBuilder b, Paint paint, float length)
    {
        const float front = -ModuleDepth / 2, top = Stilts + ModuleHeight;
        b.Paint = paint;
        Vector2[] section =
        [
            new(front + 1, Stilts), new(front, Stilts + 1), new(front, top - .6f), new(front + .6f, top),
            new(-front - .6f, top), new(-front, top - .6f), new(-front, Stilts + 1), new(-front - 1, Stilts),
        ];
        b.Plate(section, length, .22f);                                                                                         // hull
        b.Patch(White, 0, Stilts + 1.1f, front - .02f, length - .5f, .2f);                                                      // stripe
        for (float x = 1.6f - length / 2; x < length / 2 - .5f; x += 1.6f)
        {
            b.Patch(paint.Tint(.66f), x, Stilts + 1.3f, front - .01f, .05f, ModuleHeight - 2.1f);                               // seam
            using (b.Place(x, Stilts + 1, front, 0, -45)) b.Patch(paint.Tint(.66f), 0, -1.3f, -.01f, .05f, 1.2f);               // and below
        }
        b.Slab(Alloy, 0, Stilts - .3f, 0, length - 2, .3f, 1.6f);                                                               // service duct
        b.Slab(Warm, 0, Stilts - .36f, -.5f, 2, .08f, .3f);                                                                     // lamp below it
        b.Slab(Snow, 0, top - .62f, front - .02f, length - .3f, .1f, .16f);                                                     // snow on the gutter
        int windows = (int)(length / 1.7f);
        for (int i = 0; i < windows; i++)
        {
            float x = (i - (windows - 1) / 2f) * 1.6f;
            if (i % 4 == 2) b.Pane(Glass, x, Stilts + 1.75f, front, 1, .8f);                                                    // nobody is in
            else b.Room(i + windows, x, Stilts + 1.75f, front, 1, .8f);
        }
        b.SnowCap(0, top, 0, length - .2f, ModuleDepth - 1.1f, .45f);
        foreach (int side in LeftAndRight)
        {
            float x = side * (length / 2 - 1.6f);
            b.Paint = Alloy;
            foreach (int row in LeftAndRight) b.Bar(new(x, 0, row * 1.9f), new(x, Stilts + .2f, row * 1.7f), .3f);              // stilts
            b.Strut(new(x, 1, -1.85f), new(x - side * 2.4f, Stilts, -1.7f), .1f);                                               // brace
            b.SnowDrift(x, -1.6f, 4, 3.4f, .8f);
        }
    }

    // A ball of flat panels.
    static void Radome(MeshBuilder b, float radius)
    {
        const int rings = 8, sides = 14;
        var corners = new Vector3[rings, sides];
        for (int ring = 0; ring < rings; ring++)
            for (int side = 0; side < sides; side++)
            {
                var (up, outward) = MathF.SinCos(float.Lerp(-.9f, MathF.PI / 2, ring / (rings - 1f)));
                var (sin, cos) = MathF.SinCos((side + ring * .5f) * MathF.Tau / sides);
                corners[ring, side] = new Vector3(cos * outward, up, sin * outward) * radius;
            }
        b.Crag(corners, (_, normal) => White.Tint(1 + MathF.Sin(normal.X * 40 + normal.Y * 70) * .06f));
        b.Paint = new(0xFF4028, Glow: 1);
        b.Block(0, radius, 0, .22f, .3f, .22f, 0);      // beacon
    }

    static void Dish(MeshBuilder b)
    {
        b.Paint = Alloy;
        b.Cylinder(0, 2, .25f, sides: 6);                                                   // post
        using var aimed = b.Place(0, 2.1f, 0, -35, -62);
        b.Strut(Vector3.Zero, new(0, 1.7f, 0), .06f);                                       // feed
        b.Paint = White;
        b.Loft([new(-.1f, .2f, .2f), new(.2f, 1.1f, 1.1f), new(.6f, 1.7f, 1.7f)], 14);      // dish
    }

    static void Stairs(MeshBuilder b)
    {
        const int steps = 12;
        const float z = -3.5f, run = 5.5f, rise = Stilts + .4f;
        for (int i = 1; i <= steps; i++)
            b.Slab(Alloy, 1.6f + run * i / steps, rise * i / steps - .08f, z, .5f, .08f, 1.1f);     // steps
        b.Slab(Alloy, 7.5f, rise - .1f, -2.6f, 1.3f, .1f, 2.9f);                                    // landing
        b.Paint = Yolk;
        foreach (float up in (float[])[0, 1])
            b.Strut(new(1.6f, up, z - .55f), new(1.6f + run, rise + up, z - .55f), .06f);           // stringer and handrail
        for (int post = 0; post <= 3; post++)
            b.Block(1.6f + run * post / 3, rise * post / 3, z - .55f, .07f, 1, .07f, 0);            // posts
    }

    /// An arched shelter for the plane, its door ajar. The front wall stands at z = 0.
    public static void Hangar(MeshBuilder b, string name)
    {
        Arch(b, Pine.Towards(White, .45f), 0, .4f, 1);                                          // front wall
        Arch(b, Yolk, -.1f, .2f, 1.05f, hollow: .94f);                                          // its rim
        Arch(b, Snow, -.5f, HangarDepth, 1.12f, hollow: 1.02f);                                 // snow on the roof
        b.Patch(Navy, 0, 0, -.03f, 11.6f, 4.9f);                                                // door frame
        Workshop(b, -.06f);
        foreach (int side in LeftAndRight)
        {
            for (int leaf = 0; leaf < 4; leaf++)
            {
                float x = side * (1.45f + leaf * 1.15f);
                var sheet = White.Tint(.98f - leaf % 2 * .08f);
                b.Slab(sheet, x, 0, -.2f, 1.12f, 4.6f, .16f);                                   // leaf
                for (int fold = -1; fold <= 1; fold++) b.Patch(sheet.Tint(.86f), x + fold * .34f, .5f, -.285f, .1f, 1.75f);
                b.Patch(sheet.Tint(.72f), x, 0, -.285f, 1.1f, .4f);                             // kicked and frozen
                b.Room(leaf + 3 + side, x, 3.3f, -.28f, .7f, .5f);                              // its pane
            }
            using (b.Place(side * .99f, .4f, -.29f, 0, 0, 90)) Markings.Hazard(b, 4, .16f, .3f);
            b.Patch(Pine, side * 3.17f, 2.3f, -.3f, 4.56f, .45f);                               // stripe
            b.SnowDrift(side * 8.4f, -.6f, 5.5f, 4, 1.1f);
        }
        b.Slab(Palette.Steel, 0, 4.6f, -.25f, 12, .25f, .4f);                                   // doors' rail
        b.Icicles(0, 4.62f, -.42f, 11.6f, 1);
        b.Words(Navy, name, 0, 5.9f, -.03f, .85f);
    }

    // What shows between the doors: a lamp, an engine on its stand, a bench.
    static void Workshop(MeshBuilder b, float z)
    {
        const float half = .9f, height = 4.6f;
        ReadOnlySpan<(float Up, Paint Paint)> glow = [(0, Warm), (1.1f, Dusk.Towards(Warm, .5f)), (3.2f, Warm), (height, Dusk)];
        int before = 0;
        foreach (var (up, paint) in glow)
        {
            b.Paint = paint;
            int here = b.Add(new(-half, up, z), -Vector3.UnitZ, default);
            b.Add(new(half, up, z), -Vector3.UnitZ, default);
            if (up > 0) b.Quad(before, before + 1, here + 1, here);
            before = here;
        }
        z -= .01f;
        b.Patch(Shade, .1f, 3.3f, z, .03f, 1.3f);                                               // lamp's cord
        b.Decal(Shade, z - .005f, [new(-.16f, 3.1f), new(.36f, 3.1f), new(.2f, 3.34f), new(0, 3.34f)]);
        b.Patch(Shade, -.5f, .2f, z, .7f, .09f);                                                // stand
        foreach (float x in (float[])[-.8f, -.22f]) b.Patch(Shade, x, 0, z, .07f, 1.1f);
        b.Spot(Shade, -.5f, 1.35f, z, .42f, 12);                                                // engine
        b.Spot(Dusk.Tint(.8f), -.5f, 1.35f, z - .006f, .17f, 8);
        b.Patch(Shade, .58f, .85f, z, .64f, .09f);                                              // bench
        b.Patch(Shade, .8f, 0, z, .08f, .85f);
        b.Patch(Shade, .5f, .94f, z, .22f, .26f);
        b.Patch(Shade, .66f, 1.9f, z, .48f, .07f);                                              // shelf
        foreach (float x in (float[])[.5f, .66f, .8f]) b.Patch(Shade, x, 1.97f, z, .1f, .12f + x * .2f);
    }

    // A half ellipse drawn out along z: filled, or a band down to `hollow`.
    static void Arch(MeshBuilder b, Paint paint, float z, float depth, float scale, float hollow = 0)
    {
        const int corners = 13;
        var outline = new Vector2[hollow > 0 ? 2 * corners : corners];
        for (int i = 0; i < corners; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / (corners - 1));
            var unit = new Vector2(cos * HangarRadius, sin * HangarHeight);
            outline[i] = unit * scale;
            if (hollow > 0) outline[^(i + 1)] = unit * hollow;
        }
        b.Paint = paint;
        using (b.Place(0, 0, z + depth / 2, 90)) b.Plate(outline, depth, .06f);
    }
}
