using System;
using System.Numerics;

namespace Engine;

/// Turns a soldier's pose into bones: the trunk from its angles, arms and legs so that hands and feet arrive where they belong.
public sealed class PoseSolver
{
    readonly Matrix4x4[] turn = new Matrix4x4[Skeleton.Soldier.Count];
    readonly Vector3[] at = new Vector3[Skeleton.Soldier.Count];

    /// Where the weapon ended up, in the soldier's own space.
    public Matrix4x4 Weapon { get; private set; }

    /// A bone's place in the soldier's own space.
    public Matrix4x4 Place(Bone bone)
    {
        var m = turn[(int)bone];
        m.Translation = at[(int)bone];
        return m;
    }

    public void Solve(Pose pose, WeaponKind? weapon = null)
    {
        turn[0] = Turned(pose.HipsTurn);
        at[0] = pose.Hips;
        Follow(Bone.Spine, Turned(pose.SpineTurn));
        Follow(Bone.Chest, Turned(pose.ChestTurn));
        Follow(Bone.Head, Turned(pose.HeadTurn));
        Weapon = weapon == null ? Matrix4x4.Identity : pose.Weapon ?? Shouldered(pose, weapon);

        Arm(Bone.ArmR, pose.HandR, weapon?.GripHand, pose.ElbowR, 9);
        Arm(Bone.ArmL, pose.HandL, weapon?.SupportHand, pose.ElbowL, -9);
        Leg(Bone.ThighL, pose.FootL, pose.ToeL, pose.HeelL, pose.KneeL);
        Leg(Bone.ThighR, pose.FootR, pose.ToeR, pose.HeelR, pose.KneeR);
    }

    static Matrix4x4 Turned(Vector3 angles) => MeshBuilder.Turn(angles.X, angles.Y, angles.Z);

    /// Hangs a bone on its parent.
    void Follow(Bone bone, in Matrix4x4 own)
    {
        int i = (int)bone, parent = Skeleton.Soldier.Parents[i];
        turn[i] = own * turn[parent];
        at[i] = at[parent] + Vector3.TransformNormal(Skeleton.Soldier.Offset(i), turn[parent]);
    }

    /// Butt into the hollow of the right shoulder, barrel along the aim.
    Matrix4x4 Shouldered(Pose pose, WeaponKind weapon)
    {
        int chest = (int)Bone.Chest;
        var pocket = at[chest] + Vector3.TransformNormal(weapon.Shoulder - Skeleton.Soldier.Rest[chest], turn[chest]);
        var place = Facing(pose.Aim);
        place.Translation = pocket - Vector3.TransformNormal(weapon.Butt, place);
        return place;
    }

    void Arm(Bone arm, Vector3? free, Matrix4x4? hold, Vector3 elbow, float hanging)
    {
        Bone forearm = arm + 1, hand = arm + 2;
        if (free == null && hold == null)
        {
            Follow(arm, MeshBuilder.Turn(0, -6, hanging));
            Follow(forearm, MeshBuilder.Turn(0, -14));
            Follow(hand, Matrix4x4.Identity);
            return;
        }
        Follow(arm, Matrix4x4.Identity);
        var goal = free is { } wrist ? Matrix4x4.CreateTranslation(wrist) : hold!.Value * Weapon;
        Reach(arm, goal.Translation, Vector3.TransformNormal(elbow, turn[(int)Bone.Chest]), -1);
        goal.Translation = default;
        turn[(int)hand] = free == null ? goal : turn[(int)forearm];
    }

    void Leg(Bone thigh, Vector3 foot, float toe, float heel, Vector3 knee)
    {
        Follow(thigh, Matrix4x4.Identity);
        var sole = MeshBuilder.Turn(toe, heel);
        // The heel lifts around the ball of the foot.
        var ankle = foot + Vector3.TransformNormal(new(0, .1f, -.13f), sole) + Vector3.TransformNormal(new(0, 0, .13f), MeshBuilder.Turn(toe));
        Reach(thigh, ankle, Vector3.TransformNormal(knee, turn[0]), 1);
        turn[(int)thigh + 2] = sole;
    }

    /// Two bones towards a point: the law of cosines bends the middle joint, the pole says to which side.
    void Reach(Bone first, Vector3 target, Vector3 pole, int front)
    {
        int a = (int)first, b = a + 1, c = a + 2;
        float upper = Vector3.Distance(Skeleton.Soldier.Rest[a], Skeleton.Soldier.Rest[b]), lower = Vector3.Distance(Skeleton.Soldier.Rest[b], Skeleton.Soldier.Rest[c]);
        var way = target - at[a];
        float d = Math.Clamp(way.Length(), MathF.Abs(upper - lower) + .02f, upper + lower - .004f);
        way = Vector3.Normalize(way);
        pole = Vector3.Normalize(pole - way * Vector3.Dot(pole, way));
        float along = (upper * upper + d * d - lower * lower) / (2 * d);
        at[b] = at[a] + way * along + pole * MathF.Sqrt(MathF.Max(0, upper * upper - along * along));
        at[c] = at[a] + way * d;
        turn[a] = Hanging(at[b] - at[a], pole * front);
        turn[b] = Hanging(at[c] - at[b], pole * front);
    }

    /// The turn that takes a hanging limb to a direction, its front towards a side: knees bend forwards, elbows backwards.
    static Matrix4x4 Hanging(Vector3 down, Vector3 front)
    {
        var y = -Vector3.Normalize(down);
        var z = Vector3.Normalize(front - y * Vector3.Dot(front, y));
        return MeshBuilder.Frame(Vector3.Cross(y, z), y, z);
    }

    /// The turn whose z axis looks along a direction, upright.
    public static Matrix4x4 Facing(Vector3 direction)
    {
        var z = Vector3.Normalize(direction);
        var x = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, z));
        return MeshBuilder.Frame(x, Vector3.Cross(z, x), z);
    }
}
