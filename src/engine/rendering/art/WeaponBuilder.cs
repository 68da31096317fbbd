using System;
using System.Numerics;

namespace Engine;

/// <summary>
/// Builds a weapon from its side view: outlines in the z (muzzle) / y (up) plane, given thickness and bevelled rims, plus a
/// few round parts. The origin is where the right hand's web meets the grip. Everything is about a fifth thicker than real.
/// </summary>
sealed class WeaponBuilder(MeshBuilder mesh, Paint body, Paint trim)
{
    public readonly MeshBuilder Mesh = mesh;
    public readonly Paint Body = body, Trim = trim;

    public static readonly Paint
        Gun = new(0x3A4047, .5f, Grain.Scratches, .45f),
        Dark = new(0x22262B, .4f, Grain.Scratches, .35f),
        Bright = new(0x8D979C, .75f, Grain.Scratches, .4f),
        Rubber = new(0x1B1D20, .15f),
        Glass = new(0x2C6E9E, 1f),
        Red = new(0xC8402E, .35f), Brass = new(0xD9A23C, .8f);

    public void Shape(Paint p, float thick, float bevel, params float[] zy)
    {
        Span<Vector2> o = stackalloc Vector2[zy.Length / 2];
        for (int i = 0; i < o.Length; i++) o[i] = new(zy[i * 2], zy[i * 2 + 1]);
        Mesh.Paint = p;
        Mesh.Plate(o, thick, bevel);
    }

    /// A round part along z.
    public void Tube(Paint p, float z0, float z1, float y, float r0, float r1 = -1, int sides = 12, float x = 0, float bevel = .003f)
    {
        Mesh.Paint = p;
        using (Mesh.Place(new Matrix4x4(1, 0, 0, 0, 0, 0, 1, 0, 0, -1, 0, 0, x, y, 0, 1))) Mesh.Cylinder(z0, z1, r0, r1, sides, bevel);
    }

    public void Part(Paint p, float x, float y, float z, float w, float h, float d, float bevel = .004f)
    {
        Mesh.Paint = p;
        Mesh.Box(x, y, z, w, h, d, bevel);
    }

    public void Grip(Paint p) => Shape(p, .036f, .009f, -.032f, .008f, .028f, .008f, .02f, -.03f, .004f, -.075f, -.004f, -.112f, -.056f, -.104f, -.048f, -.06f);

    public void Trigger()
    {
        Mesh.Paint = Dark;
        Mesh.Hose([new(0, .004f, .028f), new(0, -.022f, .036f), new(0, -.03f, .062f), new(0, -.02f, .088f), new(0, .004f, .094f)], .0045f, 5, 3);
        Shape(Bright, .008f, .002f, .05f, .006f, .06f, .006f, .054f, -.02f, .046f, -.016f);
    }

    public void Rail(float z0, float z1, float y)
    {
        Part(Dark, 0, y, (z0 + z1) / 2, .026f, .01f, z1 - z0, .002f);
        int n = (int)((z1 - z0) / .026f);
        for (int i = 0; i < n; i++) Part(Dark, 0, y + .007f, z0 + (i + .5f) * (z1 - z0) / n, .026f, .007f, .014f, 0);
    }
}
