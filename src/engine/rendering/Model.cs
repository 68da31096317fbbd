using System.Numerics;

namespace Engine;

/// <summary>
/// Shows a shape by name: &lt;Model shape="Goods/Crate" size="1.2 1.2 1.2" /&gt;. Below an object with Scenery, models that stay where they
/// are get the level's baked light; one that is moved, hidden or painted over later is drawn by itself from then on.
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

    internal bool Moves => moves;

    /// Drawn without light, in its material's picture.
    internal bool IsFlat => !Plain && SharedMaterial is var m && m != null && m.Shader!.Look == Look.Flat;

    /// Whether the scenery shows it.
    internal bool InScenery;

    internal Matrix4x4[] Pose()
    {
        pose[0] = Object.Matrix;
        return pose;
    }

    void Forget() => System.Array.Clear(meshes);

    /// Its mesh, or none while that is being built.
    internal Mesh? MeshAt(Detail detail)
    {
        var entry = meshes[(int)detail] ??= Order(shape, Options, detail);
        return entry.Mesh;
    }

    static MeshStore.Entry Order(string shape, ShapeOptions options, Detail detail) => MeshStore.Order((shape, options, detail), () =>
    {
        var builder = Shapes.Limits(shape, detail);
        Shapes.Build(builder, shape, options);
        if (detail != Detail.Shadow && !Shapes.IsBackdrop(shape))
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
