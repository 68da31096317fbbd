using System;
using System.Numerics;

namespace Engine;

/// <summary>
/// How the bones of a kind of body hang together. At rest the body stands on the origin, looks along z, and no bone is turned
/// at all: so a shape is built simply where it sits, and a joint's angle is exactly what the word says.
/// </summary>
public sealed class Skeleton(string[] names, int[] parents, Vector3[] rest, float flesh)
{
    /// Where names and health bars hang, a child of the soldier's head.
    public const string HeadTip = "Bip001 HeadNub";

    public int Count => names.Length;

    /// What the bones' objects are called. A hit box tells its part of the body from such a name.
    public string[] Names => names;

    /// Where each bone begins at rest.
    public Vector3[] Rest => rest;

    /// How far the body reaches beyond its bones.
    public float Flesh => flesh;

    /// Sixteen bones; see Rig.
    public static readonly Skeleton Soldier = new(Rig.Names, Array.ConvertAll(Enum.GetValues<Bone>(), b => (int)Rig.Parent(b)), Rig.Rest, .38f);

    /// Where a bone sits on its parent at rest.
    public Vector3 Offset(int bone) => bone == 0 ? rest[0] : rest[bone] - rest[parents[bone]];

    /// Finds the bones below an object, and makes those that its template left out.
    public SceneObject[] Build(SceneObject body)
    {
        var root = Found(body, "Root", body, default);
        var bones = new SceneObject[Count];
        for (int i = 0; i < Count; i++) bones[i] = Found(body, names[i], i == 0 ? root : bones[parents[i]], Offset(i));
        if (this != Soldier) return bones;
        Found(body, HeadTip, bones[(int)Bone.Head], new(0, .3f, 0));
        Armed(body, Rig.WeaponR, bones[(int)Bone.HandR], true);
        Armed(body, Rig.WeaponL, bones[(int)Bone.HandL], false);
        return bones;
    }

    /// The object on a hand that carries a weapon, turned so that the hand closes around its grip.
    static void Armed(SceneObject body, string name, SceneObject hand, bool right)
    {
        if (body.Descendant(name) != null) return;
        var held = Rig.Held(right);
        _ = new SceneObject(name, hand) { LocalPosition = held.Translation, LocalRotation = Quaternion.CreateFromRotationMatrix(held) };
    }

    static SceneObject Found(SceneObject body, string name, SceneObject parent, Vector3 offset)
    {
        var found = body.Descendant(name);
        return found != null ? found : new SceneObject(name, parent) { LocalPosition = offset };
    }

    /// Blends two bones of a soldier across a joint at a height, over `soft` metres to each side.
    public static BoneBlend Joint(Bone upper, Bone lower, float joint, float y, float soft = .05f) =>
        new((int)upper, (int)lower, Math.Clamp((joint + soft - y) / (2 * soft), 0, 1));
}
