using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// What smoke hides.
sealed partial class Cards
{
    /// What can hide somebody: from which cover on, and the share of its radius that does.
    const float ThinSmoke = .25f, SmokeHides = .6f, GasHides = .4f;
    readonly List<(Vector3 Middle, float Radius, float Cover)> smoke = [];

    /// How much of a figure the smoke before it hides: of its head, its middle and its legs.
    public float HowClouded(in Bounds figure)
    {
        if (smoke.Count == 0) return 0;
        var (middle, third) = (figure.Centre, new Vector3(0, figure.Size.Y / 3, 0));
        return (Clouded(middle + third) + Clouded(middle) + Clouded(middle - third)) / 3;
    }

    float Clouded(Vector3 point)
    {
        float away = Vector3.Distance(point, eye), seen = 1;
        var way = (point - eye) / MathF.Max(away, .01f);
        foreach (var (middle, radius, cover) in smoke)
        {
            float along = Vector3.Dot(middle - eye, way);
            if (along > 0 && along < away && Vector3.DistanceSquared(middle, eye + way * along) < radius * radius) seen *= 1 - cover;
        }
        return 1 - seen;
    }
}
