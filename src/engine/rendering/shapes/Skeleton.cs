using System.Numerics;

namespace Engine;

/// <summary>
/// How the bones of a kind of body hang together. At rest the body stands on the origin, looks along z, and no bone is turned
/// at all: so a shape is built simply where it sits, and a joint's angle is exactly what the word says.
/// </summary>
public sealed class Skeleton(string[] names, int[] parents, Vector3[] rest, float flesh)
{
    public int Count => names.Length;

    /// What the bones' objects are called. A hit box tells its part of the body from such a name.
    public string[] Names => names;

    /// Where each bone begins at rest.
    public Vector3[] Rest => rest;

    /// How far the body reaches beyond its bones.
    public float Flesh => flesh;

    /// How many parts of a mesh hang on it loosely. They are counted after the bones, and no clip moves them: see Puppet.PoseLoose.
    public int Loose { get; init; }

    /// Objects on its bones that other things hang on.
    public Socket[] Sockets { get; init; } = [];

    public readonly record struct Socket(string Name, int Bone, Matrix4x4 Place);

    /// Where a bone sits on its parent at rest.
    public Vector3 Offset(int bone) => bone == 0 ? rest[0] : rest[bone] - rest[parents[bone]];

    /// Finds the bones below an object, and makes those that its template left out.
    public SceneObject[] Build(SceneObject body)
    {
        var root = Found(body, "Root", body, default);
        var bones = new SceneObject[Count];
        for (int i = 0; i < Count; i++) bones[i] = Found(body, names[i], i == 0 ? root : bones[parents[i]], Offset(i));
        foreach (var (name, bone, place) in Sockets)
        {
            if (body.Descendant(name) != null) continue;
            var turn = Quaternion.CreateFromRotationMatrix(place);
            _ = new SceneObject(name, bones[bone]) { LocalPosition = place.Translation, LocalRotation = turn };
        }
        return bones;
    }

    static SceneObject Found(SceneObject body, string name, SceneObject parent, Vector3 offset)
    {
        var found = body.Descendant(name);
        return found != null ? found : new SceneObject(name, parent) { LocalPosition = offset };
    }
}
