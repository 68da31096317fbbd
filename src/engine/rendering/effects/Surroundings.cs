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

    const int PlacesAcross = 24;
    const float PlaceSize = .25f, Kerb = .3f;       // metres: what rises more from the floor is a thing that stands there

    enum Place : byte { Unknown, Free, Taken }

    readonly Place[] places = new Place[PlacesAcross * PlacesAcross];
    LayerSet solid;

    readonly record struct Wall(Vector3 Point, Vector3 Normal);

    readonly Wall[] walls = new Wall[Ways * (Ways + 1)];
    int count;
    Vector3 middle;

    public void Ask(Vector3 place, LayerSet solid)
    {
        count = 0;
        this.solid = solid;
        Array.Clear(places);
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

    /// Whether nothing stands on the floor there, such as a crate. Each place is looked at once, from above.
    public bool IsFree(Vector3 at)
    {
        int x = (int)MathF.Floor((at.X - middle.X) / PlaceSize) + PlacesAcross / 2, z = (int)MathF.Floor((at.Z - middle.Z) / PlaceSize) + PlacesAcross / 2;
        if (x is < 0 or >= PlacesAcross || z is < 0 or >= PlacesAcross) return true;
        ref var known = ref places[z * PlacesAcross + x];
        if (known == Place.Unknown)
        {
            var above = middle + new Vector3(x + .5f - PlacesAcross / 2, 0, z + .5f - PlacesAcross / 2) * PlaceSize;
            known = Physics.Ray(above, -Vector3.UnitY, out _, ChestHeight - Kerb, solid) ? Place.Taken : Place.Free;
        }
        return known == Place.Free;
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
