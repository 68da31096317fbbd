using System.Numerics;

namespace Engine;

/// Takes the colour out of the picture. A component of the camera's object; works while it is on.
public sealed class GreyView : Component
{
    /// How much of it: 1 is all.
    [Stored("strength")] public float Strength = 1;

    /// The middle of somebody who keeps his colours, and is red where something hides him. He needs a silhouette.
    public Vector3? Spared;
}
