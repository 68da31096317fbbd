/*
 * Answers whether a point lies inside an actor's collider through one delegate, Inside. StartActor
 * picks the test that fits the kind of collider and stores the collider in the field which that
 * test reads. The tests therefore rely on SetupColliderCheck having run and chosen them.
 */
using System.Numerics;

namespace Game;

// An actor that knows whether a point lies inside its collider. The collider's own centre is not looked at.
public class ActorVolume : GameActor
{
    /// <summary>
    /// Until the actor starts, and when it has no collider, every point counts as outside.
    /// </summary>
    public Func<Vector3, bool> Inside = DefaultCheckInside;
    BoxCollider boxCollider;
    SphereCollider sphereCollider;
    CapsuleCollider capsuleCollider;
    Collider anyCollider;

    public override void StartActor()
    {
        base.StartActor();
        SetupColliderCheck();
    }

    public void SetupColliderCheck()
    {
        switch (Object.Get<Collider>())
        {
            case BoxCollider box: (boxCollider, Inside) = (box, BoxColliderCheckInside); break;
            case SphereCollider sphere: (sphereCollider, Inside) = (sphere, SphereColliderCheckInside); break;
            case CapsuleCollider capsule: (capsuleCollider, Inside) = (capsule, CapsuleColliderCheckInside); break;
            case Collider other: (anyCollider, Inside) = (other, BoundingBoxCheckInside); break;
            default: Inside = DefaultCheckInside; break;
        }
    }

    public static bool DefaultCheckInside(Vector3 point) => false;

    /// <summary>
    /// The point is taken into the object's own space, so the box can stay square to the axes
    /// however the object is turned.
    /// </summary>
    public bool BoxColliderCheckInside(Vector3 point) => Bounds.Around(Vector3.Zero, boxCollider.Size).Contains(Object.ToLocal(point));

    /// <summary>
    /// A point exactly on the surface is outside.
    /// </summary>
    public bool SphereColliderCheckInside(Vector3 point) => Vector3.Distance(position, point) < sphereCollider.Radius;

    // Taken as a cylinder of its whole height.
    public bool CapsuleColliderCheckInside(Vector3 point)
    {
        var axis = capsuleCollider.Direction switch { 0 => right, 1 => up, 2 => forward, _ => Vector3.Zero };
        var offset = point - position;
        float along = Vector3.Dot(axis, offset), radius = capsuleCollider.Radius;
        // Pythagoras gives the squared distance from the axis. With height 4 and radius 1, a point
        // 1.9 along and .9 aside passes: 1.9 <= 2 and 4.42 - 3.61 = .81 <= 1.
        return MathF.Abs(along) <= capsuleCollider.Height / 2 && offset.LengthSquared() - along * along <= radius * radius;
    }

    public bool BoundingBoxCheckInside(Vector3 point) => anyCollider.Bounds.Contains(point);
}
