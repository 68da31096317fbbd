using System;
using System.Numerics;

namespace Engine;

/// The bones of a soldier, in the order in which meshes count them.
public enum Bone { Hips, Spine, Chest, Head, ArmL, ForearmL, HandL, ArmR, ForearmR, HandR, ThighL, ShinL, FootL, ThighR, ShinR, FootR }

/// <summary>
/// Sixteen bones. At rest a soldier stands with hanging arms and no bone is turned at all, so a shape is built simply
/// where it sits on the body, and a joint's angle is exactly what the word says.
/// </summary>
public static class Skeleton
{
    public const int Count = 16;

    /// Where each bone begins at rest, on a soldier who stands on the origin and looks along z.
    public static readonly Vector3[] Rest =
    [
        new(0, .96f, 0), new(0, 1.08f, 0), new(0, 1.24f, 0), new(0, 1.53f, .01f),
        new(-.205f, 1.43f, -.01f), new(-.205f, 1.145f, -.01f), new(-.205f, .89f, -.01f),
        new(.205f, 1.43f, -.01f), new(.205f, 1.145f, -.01f), new(.205f, .89f, -.01f),
        new(-.1f, .93f, 0), new(-.1f, .52f, .01f), new(-.1f, .1f, -.01f),
        new(.1f, .93f, 0), new(.1f, .52f, .01f), new(.1f, .1f, -.01f),
    ];

    /// The bone that each one hangs on; the hips hang on the object named "Root".
    public static readonly Bone[] Parents =
    [
        Bone.Hips, Bone.Hips, Bone.Spine, Bone.Chest, Bone.Chest, Bone.ArmL, Bone.ForearmL, Bone.Chest, Bone.ArmR, Bone.ForearmR,
        Bone.Hips, Bone.ThighL, Bone.ShinL, Bone.Hips, Bone.ThighR, Bone.ShinR,
    ];

    /// What the bones' scene objects are called. A hit box tells its part of the body from such a name.
    public static readonly string[] Names =
    [
        "Bip001 Pelvis", "Bip001 Spine", "Bip001 Spine1", "Bip001 Head",
        "Bip001 L Arm", "Bip001 L ForeArm", "Bip001 L Hand", "Bip001 R Arm", "Bip001 R ForeArm", "Bip001 R Hand",
        "Bip001 L Thigh", "Bip001 L Calf", "Bip001 L Foot", "Bip001 R Thigh", "Bip001 R Calf", "Bip001 R Foot",
    ];

    /// The tip of the head, a child of the head; names and health bars hang there.
    public const string HeadTip = "Bip001 HeadNub";

    /// Where a bone sits on its parent at rest.
    public static Vector3 Offset(Bone bone) => bone == Bone.Hips ? Rest[0] : Rest[(int)bone] - Rest[(int)Parents[(int)bone]];

    /// Blends two bones across a joint at a height, over `soft` metres to each side.
    internal static BoneBlend Joint(Bone upper, Bone lower, float joint, float y, float soft = .05f) =>
        new((int)upper, (int)lower, Math.Clamp((joint + soft - y) / (2 * soft), 0, 1));

    /// Finds the bones below an object, and makes those that its template left out.
    public static SceneObject[] Build(SceneObject body)
    {
        var root = body.Descendant("Root") ? body.Descendant("Root")! : new SceneObject("Root", body);
        var bones = new SceneObject[Count];
        for (int i = 0; i < Count; i++)
        {
            var found = body.Descendant(Names[i]);
            if (found == null) found = new SceneObject(Names[i], i == 0 ? root : bones[(int)Parents[i]]) { LocalPosition = Offset((Bone)i) };
            bones[i] = found!;
        }
        if (body.Descendant(HeadTip) == null) new SceneObject(HeadTip, bones[(int)Bone.Head]) { LocalPosition = new(0, .3f, 0) };
        return bones;
    }
}
