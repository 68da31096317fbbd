using System;
using System.Numerics;
using static Art.Decals;

namespace Art;

/// The ground, with all that is painted on it, in the level's own measures: the depot's road runs north along x = 0.
static class DepotGround
{
    static readonly Paint
        asphalt = new(0x62686E, .6f, Grain.Plaster, .6f),
        apron = new(0x848A88, .5f, Grain.Plaster, .7f),
        ballast = new(0x6A6058, .2f, Grain.Plaster, .9f),
        turf = new(0x687848, .05f, Grain.Plaster, .8f),
        white = Palette.Cream.Tint(.9f),
        yellow = Palette.Yellow.Tint(.85f);

    /// Around its stands, which lie on z = 0.
    public static void Range(MeshBuilder b)
    {
        Area(b, apron, -14, -12, 13, 3);
        Area(b, turf, -14, 3, 13, 36);
        Mark(b, yellow, 0, 2.4f, 24, .25f);                                                 // firing line
        foreach (int z in (int[])[10, 18, 26]) Mark(b, white, 0, z, 23, .14f);              // distances
        foreach (float x in (float[])[-9, -3, 3, 9]) Mark(b, white, x, 16.5f, .1f, 27);     // lanes
    }

    public static void Depot(MeshBuilder b)
    {
        Area(b, apron, -13, -12, 24, 6);
        Area(b, asphalt, -13, 6, 24, 36);
        Area(b, asphalt, -24, 36, 24, 72);
        Area(b, apron, -24, 72, 24, 80);
        Area(b, ballast, -40, 80, 24, 90);
        Area(b, apron, -24, 90, 24, 140);
        b.Joints(apron.Tint(.6f), -13, -12, 24, 6, 3);
        Road(b);
        Square(b);
        Puddles(b);
        for (int z = 12; z < 70; z += 9) b.Drain(z % 2 == 0 ? 4.2f : -4.2f, z, 1.2f, 90);
    }

    static void Road(MeshBuilder b)
    {
        for (int z = 9; z < 70; z += 5) Mark(b, white, 0, z, .2f, 2.4f);                    // centre line
        foreach (int side in LeftAndRight)
            for (int z = 12; z < 72; z += 11) Mark(b, yellow, side * 3.4f, z, .16f, 11);    // edges
        for (float x = -2.7f; x < 3; x += .9f) Mark(b, white, x, 3.4f, .45f, 2.2f);         // crossing
        foreach (float x in (float[])[-11, -7, -3]) Lettering(b, yellow, ">", x, -2.6f, 1.2f);
        Lettering(b, white, "STOP", 0, 68, 1.3f);
    }

    static void Square(MeshBuilder b)
    {
        const int dashes = 20;
        for (int z = 96; z < 124; z += 6) Mark(b, apron.Tint(.7f), 0, z - 1, 36, .08f);                     // joints across
        for (int x = -15; x < 18; x += 6) Mark(b, apron.Tint(.7f), x, 107, .08f, 34);                       // joints along
        for (int dash = 0; dash < dashes; dash++)
            using (b.Place(0, .004f, 113, dash * 360f / dashes)) Mark(b, yellow, 0, 6.5f, 1.5f, .35f);      // landing circle
        Lettering(b, white, "7", 0, 113, 5);
    }

    static void Puddles(MeshBuilder b)
    {
        var chance = new Random(9);
        for (float z = 9; z < 122; z += 3.1f)
            b.Puddle(z is > 6 and < 72 ? asphalt : apron, chance.Next(-10, 11), z, .4f + chance.NextSingle() * .6f, chance);
    }

    static void Area(MeshBuilder b, Paint paint, float x0, float z0, float x1, float z1)
    {
        b.Paint = paint;
        b.Sheet(x0, z0, x1, z1, 0, 3);
    }

    /// A patch that lies flat, by its middle.
    public static void Mark(MeshBuilder b, Paint paint, float x, float z, float w, float d, float y = Coat)
    {
        b.Paint = paint;
        b.Sheet(x - w / 2, z - d / 2, x + w / 2, z + d / 2, y, 100);
    }

    static void Lettering(MeshBuilder b, Paint paint, string text, float x, float z, float height)
    {
        using (b.Place(x, Coat * 1.5f, z, 0, 90)) b.Words(paint, text, 0, 0, 0, height);
    }
}
