using System;
using System.Numerics;

namespace Engine;

/// Small fast cores (grenades). The solver stops them at the surface, so that they pass through no thin wall, but that
/// eats the bounce: they are thrown back here, with the exact speed.
sealed partial class Solid
{
    const float Slowest = .5f;   // slower touches stay with the solver, which lets things roll and rest
    const float DeepestTouch = .01f;

    Vector3 flight, rebound, start, hitPoint, hitNormal;
    float radius;
    bool hit;

    internal bool IsFast => isFree && Body!.Fast;

    /// The share of its speed that a thing keeps when it bounces off.
    internal float Bounce { get; private set; }

    void Aim()
    {
        radius = colliders.Count > 0 ? colliders[0].Thickness / 2 : 0;
        flight = rebound = (Vector3)Core.Velocity + (Core.AffectedByGravity ? Physics.Gravity * Clock.StepDelta : default);
        start = Core.Position;
        hit = false;
    }

    /// Turns the flight back at a surface; gives the speed of the hit.
    internal float Reflect(Vector3 point, Vector3 normal, Solid other)
    {
        float speed = -Vector3.Dot(rebound, normal);
        if (speed < Slowest) return MathF.Max(0, -Vector3.Dot(flight, normal));
        rebound += (1 + MathF.Max(Bounce, other.Bounce)) * speed * normal;
        (hit, hitPoint, hitNormal) = (true, point, normal);
        return speed;
    }

    void Rebound()
    {
        if (!hit)
        {
            // A core that begins right at a surface can slip through: one look back along its way.
            var way = (Vector3)Core.Position - start;
            float length = way.Length();
            if (length < radius || colliders.Count == 0 || !Physics.RayAsItStands(start, way, out var wall, length, ~0, this)) return;
            Core.Position = wall.Point + wall.Normal * (radius + .001f);
            float speed = Reflect(wall.Point, wall.Normal, wall.Collider.Solid!);
            Contacts.Add(colliders[0], wall, speed);
            if (!hit) return;
        }
        float depth = radius - Vector3.Dot((Vector3)Core.Position - hitPoint, hitNormal);
        if (depth > DeepestTouch) Core.Position += hitNormal * depth;
        Core.Velocity = rebound;
    }
}
