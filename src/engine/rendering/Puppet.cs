using System.Numerics;

namespace Engine;

/// A body whose mesh follows bones. The bones are ordinary objects below it: animation turns them, other things hang on them.
public abstract class Puppet : Renderer
{
    SceneObject[]? bones;
    readonly Matrix4x4[] pose;
    readonly MeshStore.Entry?[] meshes = new MeshStore.Entry?[5];

    /// The finest detail that it is ever shown in. Close is for a body that fills the picture.
    [Stored("detail")] public Detail Finest = Detail.Near;

    protected Puppet() => pose = new Matrix4x4[Skeleton.Count + Skeleton.Loose];

    /// How its bones hang together.
    public abstract Skeleton Skeleton { get; }

    /// The objects that are its bones, in the skeleton's order. Those that its template left out are made.
    public SceneObject[] Bones => bones ??= Skeleton.Build(Object);

    protected abstract MeshStore.Entry Order(Detail detail);

    /// To be called when it looks different from now on.
    protected void Redress() => System.Array.Clear(meshes);

    internal Mesh? MeshAt(Detail detail) => (meshes[(int)detail] ??= Order(detail)).Mesh;

    /// Whether it is there as fine as it is ever shown. Whoever asks has it built.
    public bool IsFinished => MeshAt(Finest) != null;

    /// From the mesh at rest to the world, a bone each.
    internal Matrix4x4[] Pose()
    {
        var all = Bones;
        for (int i = 0; i < all.Length; i++)
        {
            var m = all[i].Matrix;
            m.Translation = Vector3.Transform(-Skeleton.Rest[i], m);
            pose[i] = m;
        }
        PoseLoose(pose);
        return pose;
    }

    /// Says, after all bones, where its loose parts are.
    protected virtual void PoseLoose(Matrix4x4[] pose) { }

    protected override Bounds OwnBounds
    {
        get
        {
            var bounds = Bounds.Empty;
            foreach (var bone in Bones) bounds = bounds.Join(bone.Position);
            return bounds.Grow(Skeleton.Flesh);
        }
    }

    protected override void Created() => _ = Bones;
}
