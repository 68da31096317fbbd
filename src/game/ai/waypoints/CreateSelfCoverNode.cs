/*
 * On creation it hangs cpObject under its own object, adds a CoverPoint to it and copies the
 * cover's style, direction and camera limits there once; later changes to these fields do not
 * reach the point.
 */
using System.Numerics;

namespace Game;

// Turns an object into a cover point without links that goes wherever this one goes.
[Stored]
public sealed class CreateSelfCoverNode : Component
{
    public float YawMin = -90, YawMax = 90, PitchMin = -50, PitchMax = 40, RollMin, RollMax;
    public SceneObject cpObject;
    public EWayPointCoverStyle coverStyle;
    public EWayPointCoverDirectionStyle coverDirection;

    protected override void Created()
    {
        cpObject.SetParent(Object);
        (cpObject.LocalPosition, cpObject.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        var point = cpObject.Add<CoverPoint>();
        // One empty link: whoever goes through the forward links has to expect null, as MayRunTo
        // does.
        point.LinkForward = [null];
        (point.coverStyle, point.coverDirection) = (coverStyle, coverDirection);
        point.cameraConstraint = new()
        {
            YawMin = YawMin, YawMax = YawMax,
            PitchMin = PitchMin, PitchMax = PitchMax,
            RollMin = RollMin, RollMax = RollMax,
        };
    }
}
