using System.Numerics;

namespace Game;

// Draws behind a blade the way that it has just cut through the air, while it is so fast that the eye would miss it.
[Stored, Needs(typeof(Ribbon))]
public sealed class Swipe : Component
{
    const float Fast = 13, Placed = 90;      // metres a second: from the latter on it has not moved, but was put elsewhere
    const float Step = 1 / 60f;             // seconds from point to point
    const int Points = 12;

    readonly Vector3[] way = new Vector3[Points];
    Ribbon trail;
    Vector3 before;
    float since;

    protected override void Created() => trail = Object.Get<Ribbon>()!;

    protected override void LateTick()
    {
        if ((since += Clock.Delta) < Step) return;
        var here = Object.Position;
        bool cuts = Vector3.Distance(here, before) / since is > Fast and < Placed, isGone = way[0] == way[^1];
        if (cuts && isGone) Array.Fill(way, before);
        (before, since) = (here, 0);
        if (!cuts && isGone) return;
        Array.Copy(way, 1, way, 0, Points - 1);
        if (cuts) way[^1] = here;           // else its end catches up
        trail.SetPoints(way);
    }
}
