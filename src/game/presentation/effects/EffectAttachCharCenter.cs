/*
 * Looks up two bones of the owner once, in Started, so ownerActor must be set before that; each
 * Tick then moves the object to the pelvis, at the height of the ground.
 */
using System.Numerics;

namespace Game;

// Keeps an effect on the ground below a character's hips.
public sealed class EffectAttachCharCenter : Component
{
    const float Above = 5, Reach = 10;

    public GameActor? ownerActor;
    SceneObject? pelvis, Root;

    protected override void Started()
    {
        if (ownerActor == null) return;
        pelvis = ownerActor.GetBoneTransform("Bip001 Pelvis");
        Root = ownerActor.GetBoneTransform("Root");
    }

    protected override void Tick()
    {
        if (pelvis == null) return;
        var place = pelvis.Position;
        // The ray starts 5 above the hips and is 10 long, so it finds ground down to 5 below them.
        if (Physics.Ray(place + Vector3.UnitY * Above, -Vector3.UnitY, out var hit, Reach, 1 << GameRayCheckLayer.GroundLayer))
            place.Y = hit.Point.Y;
        else if (Root != null) place = Root.Position;
        Object.Position = place;
    }
}
