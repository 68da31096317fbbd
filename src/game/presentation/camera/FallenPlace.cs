using System.Numerics;

namespace Game;

// Over one who has fallen the camera stands where both he and his killer's place are seen: high and far behind him if it can, and where cover
// or a roof would hide him, closer, higher or aside.
public sealed class FallenPlace
{
    readonly record struct Place(float Height, float Share, float Aside, float Price);      // metres above him; of the distance; metres

    static readonly Place[] places = All();      // the usual one first
    static readonly float[] columns = [-.8f, -.4f, 0, .4f, .8f], rows = [.15f, -.25f, -.7f];      // what of the picture is looked at, for each metre of depth

    const float PriceOfHeight = .08f, PriceOfCloseness = .12f, PriceOfSide = .08f;      // for each step away from the usual place
    const float WorthOfKiller = .5f, WorthOfPicture = 1, WorthMoving = .12f;
    const float Near = 2.5f, Clearance = .2f, OverBone = .1f, Ahead = .3f, ShareOfRoom = .9f;        // metres
    const float Rate = 3.5f, Fastest = 4;                                               // of the way that is left, a second; metres a second
    const int EveryBone = 3;

    int chosen, weighed;
    float height, share, aside, rise, step;

    // Of the distance that its setting asks for.
    public float Share => share;

    // Metres over the fallen.
    public float Height => height;

    public void Begin() => (chosen, weighed, height, share, aside, rise, step) = (0, 0, places[0].Height, 1, 0, 0, 0);

    // Where the view begins, from which it goes back.
    public Vector3 Over(GameCharacter fallen, Vector3 spine, Vector3 view, Vector3? killer, float distance, int walls)
    {
        Weigh(fallen, spine, view, killer, distance, walls);
        float part = Clock.Closing(Rate);
        var place = places[chosen];
        (height, share, aside) = (float.Lerp(height, place.Height, part), float.Lerp(share, place.Share, part), float.Lerp(aside, place.Aside, part));
        float most = Fastest * Clock.Delta;     // a wall that ends is no reason to leap
        var pivot = Pivot(fallen, spine, view, height, aside, walls, rise + most, step + most);
        (rise, step) = (pivot.Y - spine.Y, ((pivot - spine) with { Y = 0 }).Length());
        return pivot;
    }

    static Place[] All()
    {
        float[] heights = [2.1f, 2.8f, 3.5f], shares = [1, .65f, .4f], sides = [0, 1.2f, -1.2f];
        var all = new List<Place>();
        for (int up = 0; up < heights.Length; up++)
            for (int near = 0; near < shares.Length; near++)
                foreach (float side in sides)
                    all.Add(new(heights[up], shares[near], side, up * PriceOfHeight + near * PriceOfCloseness + (side == 0 ? 0 : PriceOfSide)));
        return [.. all];
    }

    // One more of them in each frame: together they take a few hundred rays.
    void Weigh(GameCharacter fallen, Vector3 spine, Vector3 view, Vector3? killer, float distance, int walls)
    {
        weighed = (weighed + 1) % places.Length;
        float most = Loss(places[chosen]) - WorthMoving;
        if (places[weighed].Price < most && Loss(places[weighed]) < most) chosen = weighed;

        float Loss(in Place place)
        {
            var pivot = Pivot(fallen, spine, view, place.Height, place.Aside, walls);
            var eye = pivot - view * (ShareOfRoom * Room(pivot, -view, distance * place.Share, walls));
            float loss = place.Price + Hidden(fallen, eye, view) + WorthOfPicture * Filled(eye, view, walls);
            return killer is { } shot && !LineOfSight.IsFree(eye, shot) ? loss + WorthOfKiller : loss;
        }
    }

    // Also below the lens or behind it, where the picture does not reach.
    static float Hidden(GameCharacter fallen, Vector3 eye, Vector3 view)
    {
        if (fallen.BodyRenderer is not Puppet figure) return !LineOfSight.IsFree(eye, fallen.HeadPosition) ? 1 : 0;
        var ahead = Vectors.Normalise(view with { Y = 0 });
        int hidden = 0, all = 0;
        for (int i = 0; i < figure.Bones.Length; i += EveryBone, all++)
        {
            var bone = figure.Bones[i].Position + Vector3.UnitY * OverBone;
            if (Vector3.Dot(bone - eye, ahead) < Ahead || !LineOfSight.IsFree(eye, bone)) hidden++;
        }
        return hidden / (float)all;
    }

    static float Filled(Vector3 eye, Vector3 view, int walls)
    {
        Vector3 right = Vectors.Normalise(Vector3.Cross(Vector3.UnitY, view)), above = Vector3.Cross(view, right);
        int filled = 0;
        foreach (float x in columns)
            foreach (float y in rows)
                if (Physics.Ray(eye, view + right * x + above * y, out _, Near, walls)) filled++;
        return filled / (float)(columns.Length * rows.Length);
    }

    static Vector3 Pivot(GameCharacter fallen, Vector3 spine, Vector3 view, float height, float aside, int walls,
        float mostRise = float.PositiveInfinity, float mostStep = float.PositiveInfinity)
    {
        float rise = Room(spine, Vector3.UnitY, MathF.Max(0, fallen.position.Y + height - spine.Y), walls);
        var top = spine + Vector3.UnitY * MathF.Min(rise, mostRise);
        var side = Vectors.Normalise(Vector3.Cross(Vector3.UnitY, view)) * MathF.Sign(aside);
        return aside == 0 ? top : top + side * MathF.Min(Room(top, side, MathF.Abs(aside), walls), mostStep);
    }

    static float Room(Vector3 from, Vector3 way, float length, int walls) =>
        CameraSide.Room(from, way, length, Clearance, walls);
}
