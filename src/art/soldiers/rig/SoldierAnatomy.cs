using System;
using System.Numerics;

namespace Art;

/// The soldier's body as clips and animators know it.
sealed class SoldierAnatomy : Anatomy
{
    public override Skeleton Skeleton => Rig.Skeleton;

    public override PosePart[] Parts => BodyPose.Parts;

    public override Vector3 Solve(ReadOnlySpan<float> pose, Span<Quaternion> turns) => BodyPose.Solve(pose, turns);

    public override void Step(Stride stride, float[] pose, float time, float length) => new Gait(stride).Step(pose, time, length);

    public override string Opposite(string bone) =>
        Array.IndexOf(Rig.Names, bone) is >= 0 and var known ? Rig.Names[(int)Rig.Opposite((Bone)known)] : bone;

    /// The arms are short for the long guns: the shoulder comes forward, as a rifleman's does.
    public override float Give(Limb limb) => limb is Limb.LeftHand or Limb.RightHand ? .13f : 0;

    /// Elbows hang beside the ribs.
    public override Vector3? Bend(Limb limb) => limb switch
    {
        Limb.LeftHand => new(-.55f, -1, -.25f), Limb.RightHand => new(.55f, -1, -.25f), _ => null
    };

    public override int EndOf(Limb limb) => (int)(limb switch
    {
        Limb.LeftFoot => Bone.FootL,
        Limb.RightFoot => Bone.FootR,
        Limb.LeftHand => Bone.HandL,
        _ => Bone.HandR,
    });
}
