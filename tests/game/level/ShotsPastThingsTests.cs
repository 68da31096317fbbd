using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// What is drawn stops shots, and nothing else does: else a bullet ends in the air beside a thing, or a man is hit through it.
public sealed class ShotsPastThingsTests : IDisposable
{
    const float Farthest = 45, Depth = .8f, Gap = .1f;      // metres: between two points; between box and picture; beside a thing is still at it
    const float ShopFront = 2.5f;                           // metres: a shot into an open one may end where the room begins
    const int ShotsALine = 24;
    const float MostAtOneThing = .002f;                     // of all shots

    readonly Client client = new();

    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void A_shot_that_passes_a_thing_flies_on(string level)
    {
        client.Start(level);
        var (drawn, dice, points) = (Drawn(), new Random(1), Scene.All<WayPoint>());
        var wrong = new Dictionary<Vector3, int>();         // by what is met
        int shots = 0;
        foreach (var from in points)
            foreach (var to in points.Where(to => to != from && Vector3.Distance(from.position, to.position) < Farthest))
                for (int i = 0; i < ShotsALine; i++, shots++)
                {
                    var eye = from.Object.ToWorld(new(i % 2 == 0 ? .7f : -.7f, 1.7f, 0));
                    var aim = to.position + new Vector3(4 * dice.NextSingle() - 2, 2.2f * dice.NextSingle(), 4 * dice.NextSingle() - 2);
                    if (WrongThing(drawn, eye, Vector3.Normalize(aim - eye), Vector3.Distance(eye, aim)) is { } thing)
                        wrong[thing] = wrong.GetValueOrDefault(thing) + 1;
                }
        Assert.DoesNotContain(wrong, one => one.Value > MostAtOneThing * shots);
    }

    static RayScene Drawn()
    {
        var mesh = Shapes.Limits("", Detail.Near);
        foreach (var piece in Scene.All<Scenery>().SelectMany(scenery => scenery.Collect()))
            using (mesh.Place(piece.Place)) Shapes.Build(mesh, piece.Shape, piece.Options);
        return new(mesh);
    }

    // Where that stands which stops the shot though nothing is drawn there, or lets it through though something is.
    static Vector3? WrongThing(RayScene drawn, Vector3 eye, Vector3 way, float length)
    {
        var aside = Vector3.Normalize(Vector3.Cross(way, Vector3.UnitY));
        Vector3[] around = [Vector3.UnitY * Gap, -Vector3.UnitY * Gap, aside * Gap, -aside * Gap];
        bool stops = Physics.Ray(eye, way, out var hit, length, GameRayCheckLayer.GroundLayerMask);
        if (stops && hit.Object.InParents<InteractiveObject>() != null) return null;        // it comes and goes, and is not among what stands still
        float stopped = stops ? hit.Distance : length, seen = Seen(default);
        if (stopped + ShopFront < seen) return around.Any(beside => Seen(beside) < stopped + ShopFront) ? null : hit.Object.Position;
        return seen + Depth < stopped && around.All(beside => Seen(beside) < seen + Depth
            && !(Physics.Ray(eye + beside, way, out var other, length, GameRayCheckLayer.GroundLayerMask) && other.Distance < seen + Depth))
                ? Vector3.Round(eye + way * seen) : null;

        float Seen(Vector3 beside) => drawn.Cast(eye + beside, way, length, out var met) ? met.Distance : length;
    }

    public void Dispose() => client.Dispose();
}
