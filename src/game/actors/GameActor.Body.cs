using System.Numerics;

namespace Game;

// Where the actor is, its bones, and where one aims at it.
public partial class GameActor
{
    const float GroundSearchDepth = 1000;

    [Stored] public SceneObject?[] aimTargetTr = [];
    public float fOffsetCollisionCenter;        // half the height of its collider

    public Vector3 position => Object.Position;
    public Quaternion rotation => Object.Rotation;
    public Vector3 forward => Object.Forward;
    public Vector3 right => Object.Right;
    public Vector3 up => Object.Up;
    public virtual Vector3 Aside => default;        // from the body to the figure that is seen
    public virtual Vector3 NextAside => Aside;      // where that is stepping to
    public virtual Vector3 FigureForward => forward;        // that figure

    public Vector3 collisionCenter => position + up * fOffsetCollisionCenter;

    void MeasureBody()
    {
        if (Object.Get<Collider>() is var body && body != null) fOffsetCollisionCenter = body.Bounds.Size.Y / 2;
    }

    public float DistanceFromCenter(Vector3 targetposition) => Vector3.Distance(targetposition, collisionCenter);

    // From the target toward this actor.
    public Vector3 lookAtDirection(GameActor target) => Vectors.Normalise(collisionCenter - target.collisionCenter);

    public virtual Vector3 AimFrom() => collisionCenter;

    // -1 draws one of the aim points.
    public Vector3 GetAimTarget(int index = -1)
    {
        if (index == -1 && aimTargetTr.Length > 0) index = Chance.Game.Range(0, aimTargetTr.Length);
        var point = (uint)index < (uint)aimTargetTr.Length ? aimTargetTr[index] : null;
        return point == null ? collisionCenter : point.Position;
    }

    // The floor straight below. The radius plays no part.
    public Vector3 GroundLocation(float radius = 0) => GroundLocation(position, radius);
    public Vector3 GroundLocation(Vector3 baseposition, float radius = 0) => GroundBelow(baseposition) ?? baseposition;

    public Vector3 GroundLocation(string? checkbonename, float radius = 0)
    {
        var bone = GetBoneTransform(checkbonename);
        return GroundBelow(bone == null ? position : bone.Position) ?? position;
    }

    static Vector3? GroundBelow(Vector3 from) =>
        Physics.Ray(from, -Vector3.UnitY, out var hit, GroundSearchDepth, GameRayCheckLayer.GroundLayerMask) ? hit.Point : null;

    public SceneObject? GetBoneTransform(string? boneName) => FindChildBoneRecursive(Object, boneName);

    public static SceneObject? FindChildBoneRecursive(SceneObject? tr, string? findBoneName) =>
        tr == null || string.IsNullOrEmpty(findBoneName) ? null : tr.Descendant(findBoneName);

    public List<SceneObject> FindChildrenWithName(string findname)
    {
        var found = new List<SceneObject>();
        Search(Object);
        return found;

        void Search(SceneObject place)
        {
            if (place.Name == findname) found.Add(place);
            foreach (var child in place.Children) Search(child);
        }
    }

    // Hangs this actor on a bone of the target.
    public void AttachTo(SceneObject? target, string? attachTargetName) => Hang(Object, FindChildBoneRecursive(target, attachTargetName));

    // Hangs the other on a bone of this actor.
    public void AttachObjectAt(SceneObject? other, string? attachTargetName) => Hang(other, GetBoneTransform(attachTargetName));

    static void Hang(SceneObject? thing, SceneObject? bone)
    {
        if (thing == null || bone == null) return;
        thing.SetParent(bone);
        (thing.LocalPosition, thing.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
    }

    // Brings a difference of two sets of angles to within half a turn.
    public static void NomalizeEuler(ref Vector3 eulerVec)
    {
        eulerVec = new(Near(eulerVec.X), Near(eulerVec.Y), Near(eulerVec.Z));

        static float Near(float angle) => angle > 180 ? angle - 360 : angle < -180 ? angle + 360 : angle;
    }
}
