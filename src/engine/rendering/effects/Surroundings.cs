using System;
using System.Numerics;

namespace Engine;

/// The walls around an effect, found once by rays at the height of a man's chest: from its middle, and from where that leaves room, so that
/// corners are seen from both sides. A cloud keeps clear of them and thins out towards them, or they would cut it in a line.
sealed class Surroundings
{
    const int Ways = 8;
    const float ChestHeight = 1.5f, Reach = 4.5f, Halfway = .62f;
    const float Upright = .5f;                      // whose normal rises more is a floor or a roof
    const float Beside = .9f, Through = .4f;        // metres along a wall from where a ray struck it that surely belong to it
    const float Behind = .5f, Clear = .5f;          // in a cloud's radii: farther behind a wall it belongs to another room; how far its heart stays before one

    const float Narrow = .35f, SameFace = .2f;      // metres

    readonly record struct Wall(Vector3 Point, Vector3 Normal);

    readonly Wall[] walls = new Wall[Ways * (Ways + 1)];
    int count;
    Vector3 middle;

    public void Ask(Vector3 place, LayerSet solid)
    {
        count = 0;
        middle = place with { Y = place.Y + ChestHeight };
        for (int i = 0; i < Ways; i++)
        {
            var probe = middle + Way(i) * (Look(middle, i, solid) * Halfway);
            for (int k = 0; k < Ways; k++) Look(probe, k, solid);
        }
        int broad = 0;
        for (int i = 0; i < count; i++)
            if (IsBroad(i)) (walls[broad], walls[i]) = (walls[i], walls[broad++]);
        count = broad;
    }

    /// Whether another ray has struck the same face: a post or a pole is no wall.
    bool IsBroad(int i)
    {
        foreach (ref readonly var other in walls.AsSpan(0, count))
        {
            var way = other.Point - walls[i].Point;
            if (way.LengthSquared() is > Narrow * Narrow and < Reach * Reach && Vector3.Dot(other.Normal, walls[i].Normal) > .95f
                && MathF.Abs(Vector3.Dot(way, walls[i].Normal)) < SameFace) return true;
        }
        return false;
    }

    static Vector3 Way(int i)
    {
        var (z, x) = MathF.SinCos((i + .5f) * MathF.Tau / Ways);
        return new(x, 0, z);
    }

    float Look(Vector3 from, int way, LayerSet solid)
    {
        if (!Physics.Ray(from, Way(way), out var hit, Reach, solid)) return Reach;
        var normal = Vectors.Normalise(hit.Normal with { Y = 0 });
        if (MathF.Abs(hit.Normal.Y) < Upright && normal != default) walls[count++] = new(hit.Point, normal);
        return Vector3.Distance(hit.Point, from);
    }

    /// Moves a cloud out of the nearest wall, also out of one that it has flown into. Returns that wall's plane; farther away if the cloud may be
    /// beside its end, and none without one.
    public Plane? KeepClear(ref Vector3 at, float radius)
    {
        float nearest = radius, before = 0;
        var wall = default(Wall);
        for (int i = 0; i < count; i++)
        {
            var (point, normal) = walls[i];
            float here = Vector3.Dot(at - point, normal), start = Vector3.Dot(middle - point, normal);
            bool isThrough = here < 0 && start > 0;
            if (here < -radius * Behind && !isThrough) continue;
            var met = isThrough ? Vector3.Lerp(middle, at, start / (start - here)) : at - normal * here;
            float past = ((met - point) with { Y = 0 }).Length();
            float share = isThrough ? 2 - past / Through : 1 - MathF.Max(0, past - Beside) / radius, felt = float.Lerp(radius, here, MathF.Min(1, share));
            if (share > 0 && felt < nearest) (nearest, before, wall) = (felt, here, walls[i]);
        }
        if (wall.Normal == default) return null;
        at += wall.Normal * MathF.Max(0, radius * Clear - nearest);
        return new(wall.Normal, nearest - before - Vector3.Dot(wall.Point, wall.Normal));
    }
}
