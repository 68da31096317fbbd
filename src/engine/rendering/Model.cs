using System;
using System.Numerics;

namespace Engine;

/// <summary>
/// Shows a shape by name: &lt;Model shape="Goods/Crate" size="1.2 1.2 1.2" /&gt;. Below an object with Scenery, models that stay where they
/// are get the level's baked light; one without a shadow is drawn by itself, as is from then on one that is moved, hidden or painted over.
/// </summary>
public sealed class Model : Renderer
{
    [Stored] string shape = "", paint = "", mark = "";
    [Stored] Vector3 size;
    [Stored] int seed;

    /// Never part of the scenery: set it on what moves all the time.
    [Stored] bool moves;

    /// The finest detail that it is ever shown in.
    [Stored("detail")] public Detail Finest = Detail.Near;

    readonly Matrix4x4[] pose = new Matrix4x4[1];
    readonly MeshStore.Entry?[] meshes = new MeshStore.Entry?[5];

    /// The shape's name; see Shapes for all of them. What else it can be told: ShapeOptions.
    public string Shape { get => shape; set { shape = value; Forget(); } }
    public ShapeOptions Options
    {
        get => new(paint, mark, size, seed);
        set { (paint, mark, size, seed) = (value.Paint, value.Mark, value.Size, value.Seed); Forget(); }
    }

    /// Whether a scenery can show it. The light that is cast for one knows no thing without a shadow.
    internal bool IsStill => !moves && CastsShadow && Plain;

    /// Drawn without light, in its material's picture.
    internal bool IsFlat => !Plain && SharedMaterial is var m && m != null && m.Shader!.Look == Look.Flat;

    /// Whether the scenery shows it.
    internal bool InScenery;

    /// Its number in there; -1 elsewhere.
    internal int Piece = -1;

    internal Matrix4x4[] Pose()
    {
        pose[0] = Object.Matrix;
        return pose;
    }

    /// Builds ahead what it will soon look like, so that it does not vanish for a moment then.
    public void Expect(ShapeOptions options)
    {
        Order(shape, options, Finest);
        Order(shape, options, Detail.Shadow);
    }

    void Forget() => System.Array.Clear(meshes);

    /// Its mesh, or none while that is being built.
    internal Mesh? MeshAt(Detail detail)
    {
        var entry = meshes[(int)detail] ??= Order(shape, Options, detail);
        return entry.Mesh;
    }

    /// The corners of its coarse version, three for each triangle, as its object sees them.
    public Vector3[] Triangles => ModelTriangles.Of(this).Corners;

    /// The colour by which a player knows it.
    public Color SideColor => ModelTriangles.Of(this).SideColor;

    /// What colour it has where a shot strikes it, where that is known.
    public Vector3? ColorAt(Vector3 point)
    {
        var mesh = MeshAt(Detail.Near);
        if (mesh == null || !Matrix4x4.Invert(Object.Matrix, out var inward)) return null;
        var at = Vector3.Transform(point, inward);
        var around = new Bounds(at, at).Grow(SurfacePatch.Deep);
        float nearest = SurfacePatch.Deep;
        uint? found = null;
        for (int i = mesh.Near(0, around); i < mesh.Indices.Length; i = mesh.Near(i + 3, around))
        {
            ref var a = ref mesh.Vertices[mesh.Indices[i]];
            Vector3 b = mesh.Vertices[mesh.Indices[i + 1]].Position - a.Position, c = mesh.Vertices[mesh.Indices[i + 2]].Position - a.Position;
            Vector3 here = at - a.Position, normal = Vector3.Cross(b, c);
            float size = normal.LengthSquared(), off = MathF.Abs(Vector3.Dot(here, normal));
            if (size < 1e-12f || off * off >= nearest * nearest * size) continue;
            float alongB = Vector3.Dot(Vector3.Cross(here, c), normal), alongC = Vector3.Dot(Vector3.Cross(b, here), normal);
            if (alongB < 0 || alongC < 0 || alongB + alongC > size) continue;
            (nearest, found) = (off / MathF.Sqrt(size), a.Color);
        }
        return found is { } ink ? new Vector3(ink & 255, ink >> 8 & 255, ink >> 16 & 255) / 255 : null;
    }

    /// Whether what is seen of it from close by is there. Whoever asks has it built.
    public bool IsBuilt => MeshAt(Detail.Near) != null;

    /// Whether it is there as fine as it is ever shown. Whoever asks has it built.
    public bool IsFinished => MeshAt(Finest) != null;

    /// How high that lies below a point, so many metres down at most.
    public float? TopBelow(Vector3 point, float reach) => First(point, -Vector3.UnitY * reach) is { } top ? point.Y - top.Share * reach : null;

    /// The colour and the kind of what a shot strikes there, where that is known. What is solid is a plain box: shutters stand out of it, an arch lies deep in it.
    public (Vector3 Color, Grain Grain)? StruckAt(Vector3 point, Vector3 normal)
    {
        const float Before = .3f, Behind = .4f;
        if (First(point + normal * Before, -normal * (Before + Behind)) is not { Corner: { Color: var ink, Baked: var baked } }) return null;
        return (new Vector3(ink & 255, ink >> 8 & 255, ink >> 16 & 255) / 255, baked >> 24 == 0 ? Grain.None : (Grain)(baked >> 28));
    }

    /// What lies first on a way, and at which share of that.
    (float Share, Vertex Corner)? First(Vector3 point, Vector3 way)
    {
        var mesh = MeshAt(Detail.Near);
        if (mesh == null || !Matrix4x4.Invert(Object.Matrix, out var inward)) return null;
        Vector3 from = Vector3.Transform(point, inward), on = Vector3.TransformNormal(way, inward);
        var around = new Bounds(from, from).Join(from + on);
        (float Share, Vertex Corner)? found = null;
        for (int i = mesh.Near(0, around); i < mesh.Indices.Length; i = mesh.Near(i + 3, around))
        {
            ref var corner = ref mesh.Vertices[mesh.Indices[i]];
            var a = corner.Position;
            Vector3 b = mesh.Vertices[mesh.Indices[i + 1]].Position - a, c = mesh.Vertices[mesh.Indices[i + 2]].Position - a;
            Vector3 normal = Vector3.Cross(b, c), aside = Vector3.Cross(from - a, on);
            float steep = -Vector3.Dot(on, normal);
            if (MathF.Abs(steep) < 1e-9f) continue;
            float alongB = Vector3.Dot(c, aside) / steep, alongC = -Vector3.Dot(b, aside) / steep, share = Vector3.Dot(from - a, normal) / steep;
            if (alongB >= 0 && alongC >= 0 && alongB + alongC <= 1 && share is >= 0 and <= 1 && !(share >= found?.Share)) found = (share, corner);
        }
        return found;
    }

    static MeshStore.Entry Order(string shape, ShapeOptions options, Detail detail) => MeshStore.Order((shape, options, detail), () =>
    {
        var builder = Shapes.Limits(shape, detail);
        Shapes.Build(builder, shape, options);
        if (Shapes.IsBackdrop(shape)) builder.Gather();
        else if (detail != Detail.Shadow)
        {
            var around = Bounds.Empty;
            foreach (var v in builder.Vertices) around = around.Join(v.Position);
            float reach = Shapes.IsHandheld(shape) ? .12f : around.Size.Y * .25f;
            LightBake.Occlude(builder, [Matrix4x4.Identity], reach);
        }
        return builder;
    });

    static readonly Material scenery = Material.Common(Shader.Scenery, "Scenery");
    protected override Material? Usual => scenery;

    protected override Bounds OwnBounds =>
        MeshAt(Detail.Shadow) is var mesh && mesh != null ? mesh.Bounds.Transform(Object.Matrix) : new(Object.Position, Object.Position);
}
