using System;

namespace Engine;

/// A clip whose time is a parameter: the height of an aim, the opening of a door.
sealed class FollowMotion(int parameter, float from, float to, ClipMotion motion) : Motion
{
    public override float Length(float[] values) => motion.Length(values);
    public override ClipMotion Leading(float[] values) => motion;
    public override void Add(Pose pose, float[] values, float time, float weight) =>
        motion.Add(pose, values, Math.Clamp((values[parameter] - from) / (to - from), 0, .99999f), weight);
}
