using System;
using System.Numerics;

namespace Engine;

/// Things with a material: ribbons, beams, whole meshes without light.
sealed partial class Cards
{
    uint ink;
    float clear;
    Vector4 place;      // offset and tiling of the texture

    /// The material of the bands and faces that follow.
    public void Use(Material material)
    {
        var colour = material.Color;
        var texture = material.Texture;
        ink = Pack(new Vector3(colour.R, colour.G, colour.B) * colour.A, material.Shader!.Blending == Blending.Add ? 0 : colour.A);
        Vector2 offset = material.GetOffset("_MainTex"), tiling = material.GetTiling("_MainTex");
        clear = material.GetFloat("_Clear");
        place = texture == null ? default : new(offset, tiling.X, tiling.Y);
        runs.Add(new(texture, texturedCount, 0, material.RenderQueue, Meets: clear > 0));
    }

    /// A stretch of a band that turns to the camera or lies level, from one share of the whole band to another.
    public void Band(Vector3 a, Vector3 b, float widthA, float widthB, float from, float to, bool isLevel = false)
    {
        var side = Vectors.Normalise(Vector3.Cross(b - a, isLevel ? Vector3.UnitY : (a + b) / 2 - eye)) / 2;
        Vector4 uv;
        if (runs[^1].Texture == null) { var (u0, u1) = Across(CardShape.Beam); uv = new(u0, 0, u1, 1); }
        else uv = new(from * place.Z + place.X, place.Y, to * place.Z + place.X, place.W + place.Y);
        Room(6);
        Quad(textured, texturedCount, a - side * widthA, b - side * widthB, b + side * widthB, a + side * widthA, ink, uv);
        Count(6);
    }

    /// A band whose pieces share their corners, so that a curve has no kinks; as wide at each point as is said there. If it fades, it does so towards its beginning.
    public void Curve(ReadOnlySpan<Vector3> way, ReadOnlySpan<float> widths, bool fades = false)
    {
        var (u0, u1) = Across(CardShape.Beam);
        Room(6 * way.Length);
        var before = Aside(0, way, widths);
        for (int i = 1; i < way.Length; i++)
        {
            var next = Aside(i, way, widths);
            Quad(textured, texturedCount, way[i - 1] - before, way[i] - next, way[i] + next, way[i - 1] + before, ink, new(u0, 0, u1, 1));
            if (fades)
                for (int k = 0; k < 6; k++)
                {
                    float along = (k is 1 or 2 or 4 ? i : i - 1) / (way.Length - 1f);
                    textured[texturedCount + k] = textured[texturedCount + k] with { Color = Thinned(ink, along * along) };
                }
            Count(6);
            before = next;
        }

        Vector3 Aside(int i, ReadOnlySpan<Vector3> way, ReadOnlySpan<float> widths) =>
            Vectors.Normalise(Vector3.Cross(way[Math.Min(i + 1, way.Length - 1)] - way[Math.Max(i - 1, 0)], way[i] - eye)) * (widths[i] / 2);
    }

    /// The beginning of the last band.
    public void Darken()
    {
        foreach (int corner in (ReadOnlySpan<int>)[6, 3, 1]) textured[texturedCount - corner] = textured[texturedCount - corner] with { Color = 0 };
    }

    /// A whole mesh without light, in its material's texture.
    public void Flat(Mesh mesh, in Matrix4x4 at)
    {
        Room(mesh.Indices.Length);
        for (int i = 0; i < mesh.Indices.Length; i++)
        {
            ref var v = ref mesh.Vertices[mesh.Indices[^(i + 1)]];      // what was added last lies over the rest
            var uv = runs[^1].Texture == null ? new Vector2((Across(CardShape.Plain).From + Across(CardShape.Plain).To) / 2, .5f)
                : v.Uv * new Vector2(place.Z, place.W) + new Vector2(place.X, place.Y);
            var corner = Vector3.Transform(v.Position, at);
            textured[texturedCount + i] = new(corner, clear > 0 ? Shell(corner, Vector3.TransformNormal(v.Normal, at)) : ink, uv);
        }
        Count(mesh.Indices.Length);
    }

    /// The colour of a shell where it faces so: its light is in a thin rim.
    uint Shell(Vector3 corner, Vector3 normal)
    {
        float facing = MathF.Abs(Vector3.Dot(Vectors.Normalise(normal), Vectors.Normalise(corner - eye)));
        return Thinned(ink, 1 - clear * (1 - MathF.Pow(1 - facing, 6)));
    }

    static uint Thinned(uint ink, float share)
    {
        return Part(0) | Part(8) | Part(16) | Part(24);

        uint Part(int from) => (uint)((ink >> from & 255) * share) << from;
    }

    void Room(int more)
    {
        while (texturedCount + more > textured.Length) Array.Resize(ref textured, textured.Length * 2);
    }

    void Count(int more)
    {
        texturedCount += more;
        runs[^1] = runs[^1] with { Count = runs[^1].Count + more };
    }
}
