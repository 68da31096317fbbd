using System.Numerics;

namespace Game;

// Bends a chain of joints until its last one reaches a target, by cyclic coordinate descent: one joint after the other
// turns the chain's end towards it.
[Order(Order.Default, Order.PoseFix)]
public sealed class IKSolver : Component
{
    public const float IK_POS_THRESH = .125f;       // the square of a distance that is near enough
    public const int MAX_IK_TRIES = 20;

    [Stored]
    public sealed class JointEntity
    {
        public SceneObject Joint;
        public AngleRestriction AngleRestrictionRange = new();
        [RunTime] public Quaternion _initialRotation = Quaternion.Identity;
    }

    // Degrees, for the axes that are switched on.
    [Stored]
    public sealed class AngleRestriction
    {
        public bool xAxis, yAxis, zAxis;
        public float xMin = -180, xMax = 180, yMin = -180, yMax = 180, zMin = -180, zMax = 180;
    }

    [Stored] public bool IsActive = true;
    [Stored] public SceneObject? Target;            // without one, the solver's own object
    [Stored] public List<JointEntity> JointEntities = [];       // from the root to the end
    [Stored] public bool IsDamping;
    [Stored] public float DampingMax = .5f;         // radians a step

    protected override void Started()
    {
        if (Target == null) Target = Object;
        foreach (var entity in JointEntities) entity._initialRotation = entity.Joint.LocalRotation;
    }

    protected override void LateTick()
    {
        if (IsActive) Solve();
    }

    public void Solve()
    {
        if (JointEntities.Count == 0 || Target == null) return;
        for (int step = 0; step <= MAX_IK_TRIES; step++)
        {
            var end = JointEntities[^1].Joint.Position;
            TurnTowards(JointEntities[^(1 + step % JointEntities.Count)], end, Target.Position);
            if (Vector3.DistanceSquared(end, Target.Position) <= IK_POS_THRESH) return;
        }
    }

    void TurnTowards(JointEntity entity, Vector3 end, Vector3 target)
    {
        var joint = entity.Joint;
        Vector3 toEnd = Vectors.Normalise(end - joint.Position), toTarget = Vectors.Normalise(target - joint.Position);
        float cosine = Vector3.Dot(toEnd, toTarget);
        if (cosine >= .99999f) return;
        float angle = MathF.Acos(MathF.Max(cosine, -1));
        if (IsDamping) angle = MathF.Min(angle, DampingMax);
        joint.Turn(Vector3.Cross(toEnd, toTarget), float.RadiansToDegrees(angle), own: false);
        CheckAngleRestrictions(entity);
    }

    public static void CheckAngleRestrictions(JointEntity entity)
    {
        var range = entity.AngleRestrictionRange;
        var angles = entity.Joint.LocalEuler;
        entity.Joint.LocalEuler = new(
            range.xAxis ? Held(angles.X, range.xMin, range.xMax) : angles.X,
            range.yAxis ? Held(angles.Y, range.yMin, range.yMax) : angles.Y,
            range.zAxis ? Held(angles.Z, range.zMin, range.zMax) : angles.Z);

        static float Held(float angle, float least, float most) => MathF.Min(MathF.Max(Rotations.Signed(angle), least), most);
    }

    public void ResetJoints()
    {
        foreach (var entity in JointEntities) entity.Joint.LocalRotation = entity._initialRotation;
    }
}
