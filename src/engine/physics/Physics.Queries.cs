using System;
using System.Collections.Generic;
using System.Numerics;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.DataStructures;
using Jitter2.LinearMath;

namespace Engine;

/// Queries see every collider where its object stands now, also when it was moved a moment ago.
/// They miss triggers and whatever is hidden or switched off. A mask has one bit for each layer; see Layers.Mask.
public static partial class Physics
{
    const float Farthest = 1e5f;

    static readonly List<IDynamicTreeProxy> near = new(256);
    static readonly List<RayHit> swept = new(64);
    static readonly DynamicTree.RayCastFilterPre wanted = Wanted;
    static readonly DynamicTree.RayCastFilterPost outside = result => result.Lambda > 0;   // 0: the ray starts within the shape
    static readonly Comparison<RayHit> byDistance = (a, b) =>
        a.Distance != b.Distance ? a.Distance.CompareTo(b.Distance) : a.Collider.Id.CompareTo(b.Collider.Id);
    static int wantedMask;
    static Solid? asking;

    /// The nearest thing that a ray meets. A shape that it starts in does not count.
    public static bool Ray(Vector3 from, Vector3 direction, out RayHit hit, float length = float.PositiveInfinity, int mask = ~0)
    {
        Solid.Follow(mask);
        return RayAsItStands(from, direction, out hit, length, mask);
    }

    /// The same, but what was moved since the last question may still be seen at its old place.
    /// For a flying core in the middle of a step, which meets only what it can bump into.
    internal static bool RayAsItStands(Vector3 from, Vector3 direction, out RayHit hit, float length, int mask, Solid? flying = null)
    {
        hit = default;
        direction = Vectors.Normalise(direction);
        if (direction == default || !(length > 0)) return false;
        (wantedMask, asking) = (mask, flying);
        if (!World.DynamicTree.RayCast(from, direction, MathF.Min(length, Farthest), wanted,
            outside, out var proxy, out var normal, out float distance)) return false;
        hit = new(Owner((RigidBodyShape)proxy!), from + direction * distance, normal, distance);
        return true;
    }

    /// Everything that reaches into a ball, in a fixed order.
    public static void InSphere(Vector3 centre, float radius, int mask, List<Collider> found)
    {
        found.Clear();
        if (radius > 0) Overlaps(SupportPrimitives.CreateSphere(radius), centre, Quaternion.Identity, mask, found);
    }

    /// Everything that reaches into a box of that size, in a fixed order.
    public static void InBox(Vector3 centre, Vector3 size, Quaternion rotation, int mask, List<Collider> found)
    {
        found.Clear();
        Overlaps(SupportPrimitives.CreateBox(Vector3.Max(Vector3.Abs(size) / 2, new(1e-4f))), centre, rotation, mask, found);
    }

    /// Adds what overlaps a shape; the list stays sorted by id.
    internal static void Overlaps<T>(in T shape, Vector3 at, Quaternion rotation, int mask, List<Collider> found) where T : ISupportMappable
    {
        JVector position = at;
        JQuaternion turn = rotation;
        ShapeHelper.CalculateBoundingBox(shape, turn, position, out var box);
        Gather(box, mask);
        foreach (var proxy in near)
        {
            var other = (RigidBodyShape)proxy;
            var collider = Owner(other);
            int place = found.Count;
            while (place > 0 && found[place - 1].Id > collider.Id) place--;
            if (place > 0 && found[place - 1].Id == collider.Id) continue;
            if (NarrowPhase.Overlap(shape, other, turn, other.RigidBody.Orientation, position, other.RigidBody.Position))
                found.Insert(place, collider);
        }
    }

    /// Everything on some layers.
    internal static void Everything(int mask, List<Collider> found)
    {
        found.Clear();
        foreach (var body in World.RigidBodies)
            if (body.Tag is Solid solid && (mask >> solid.Layer & 1) != 0) solid.List(found);
    }

    /// The first thing that a capsule meets on its way; what it overlaps at the start comes first, at distance 0.
    public static bool SweepCapsule(Vector3 endA, Vector3 endB, float radius, Vector3 direction, float length, int mask, out RayHit hit)
    {
        SweepCapsule(endA, endB, radius, direction, length, mask, swept);
        hit = swept.Count > 0 ? swept[0] : default;
        return swept.Count > 0;
    }

    /// Everything that a capsule meets on its way, nearest first; what it overlaps at the start has distance 0.
    /// The capsule is given by the middles of its round ends.
    public static void SweepCapsule(Vector3 endA, Vector3 endB, float radius, Vector3 direction, float length, int mask, List<RayHit> hits)
    {
        hits.Clear();
        if (!(radius > 0)) return;
        length = Math.Clamp(length, 0, Farthest);
        var capsule = SupportPrimitives.CreateCapsule(radius, Vector3.Distance(endA, endB) / 2);
        JQuaternion turn = Rotations.Between(Vector3.UnitY, endB - endA);
        JVector middle = (endA + endB) / 2, way = Vectors.Normalise(direction) * length;
        ShapeHelper.CalculateBoundingBox(capsule, turn, middle, out var first);
        ShapeHelper.CalculateBoundingBox(capsule, turn, middle + way, out var last);
        Gather(JBoundingBox.CreateMerged(first, last), mask);
        foreach (var proxy in near)
        {
            var shape = (RigidBodyShape)proxy;
            if (!shape.Sweep(capsule, turn, middle, way, out _, out var point, out var normal, out float share) || share > 1) continue;
            var body = shape.RigidBody;
            if (share == 0)
                NarrowPhase.Collision(capsule, shape, turn, body.Orientation, middle, body.Position, out _, out point, out normal, out _);
            AddNearest(hits, new(Owner(shape), point, -(Vector3)normal, share * length));
        }
        hits.Sort(byDistance);
    }

    static void AddNearest(List<RayHit> hits, in RayHit hit)   // a mesh is met by many of its triangles
    {
        for (int i = 0; i < hits.Count; i++)
            if (hits[i].Collider == hit.Collider)
            {
                if (hit.Distance < hits[i].Distance) hits[i] = hit;
                return;
            }
        hits.Add(hit);
    }

    static bool Wanted(IDynamicTreeProxy proxy)
    {
        var solid = Of((RigidBodyShape)proxy);
        return (wantedMask >> solid.Layer & 1) != 0 && (asking == null || asking.Meets(solid));
    }

    struct Sink : ISink<IDynamicTreeProxy>
    {
        public readonly void Add(in IDynamicTreeProxy proxy) { if (Wanted(proxy)) near.Add(proxy); }
    }

    static void Gather(in JBoundingBox box, int mask)
    {
        Solid.Follow(mask);
        (wantedMask, asking) = (mask, null);
        near.Clear();
        var sink = new Sink();
        World.DynamicTree.Query(ref sink, box);
    }

    static Solid Of(RigidBodyShape shape) => (Solid)shape.RigidBody.Tag!;
    static Collider Owner(RigidBodyShape shape) => Of(shape).Owner(shape.ShapeId)!;
}
