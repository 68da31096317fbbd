using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// At every point of every map: how much of the picture is taken by what stands between the lens and the soldier.
public sealed class CameraRoomTests
{
    const float Near = 2.5f, Most = .25f;           // metres; a share of the picture
    static readonly int walls = Layers.Mask("Floor", "LevelObject");

    static GameCamera View => GameCamera.Current!;

    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void No_wall_fills_the_view_of_one_who_rests_shoots_or_runs(string level)
    {
        using var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 18000 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, still, onTheRun) = (match.Me, new List<(float Share, string Where)>(), new List<(float Share, string Where)>());
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
        {
            foreach (int turn in (int[])[0, 45, -45])
            {
                Stand(point, Vector3.Transform(point.forward, Rotations.About(Vector3.UnitY, turn)));
                match.Play(1.2f);
                still.Add((NearShare(), $"{LevelPlan.NameOf(point)}, turned by {turn}"));
                Input.FeedKey(Key.MouseLeft, true);
                match.Play(.8f);
                still.Add((NearShare(), $"{LevelPlan.NameOf(point)}, turned by {turn}, firing"));
                Input.FeedKey(Key.MouseLeft, false);
                match.Play(.8f);
            }
            foreach (var goal in point.LinkWayPoints().OfType<MultyCoverPoint>().ToList())
            {
                Stand(point, goal.position - point.position);
                match.Play(.6f);
                match.Hold(Key.W);
                for (int i = 0; me.IsMoving() && i < 60; i++, match.Frames(5))
                    onTheRun.Add((NearShare(), $"{LevelPlan.NameOf(point)} to {LevelPlan.NameOf(goal)} after {i * .1f:0.0} s"));
            }
        }
        Assert.True(Filled(still) <= .03f, Worst(still));
        Assert.True(Filled(onTheRun) <= .15f, Worst(onTheRun));

        void Stand(MultyCoverPoint point, Vector3 view)
        {
            me.WarpToWaypoint(point);
            me.SetCoverType();
            me.rViewRotation.FromLookDirection(view with { Y = 0 }, Vector3.UnitY);
            me.InverseWayPointRoutine(me.GetViewDirection());
            View.InitCameraPos();
        }
    }

    static float Filled(List<(float Share, string Where)> views) => views.Count(view => view.Share > Most) / (float)views.Count;

    static string Worst(List<(float Share, string Where)> views) =>
        string.Join('\n', views.OrderByDescending(view => view.Share).Take(30).Select(view => $"{view.Share:0.00} {view.Where}"));

    static float NearShare()
    {
        const int Columns = 16, Rows = 9;
        float high = MathF.Tan(float.DegreesToRadians(View.cameraComp.FieldOfView / 2)), wide = high * Columns / Rows;
        int near = 0;
        for (int column = 0; column < Columns; column++)
            for (int row = 0; row < Rows; row++)
            {
                Vector3 way = new(wide * ((column + .5f) * 2 / Columns - 1), high * ((row + .5f) * 2 / Rows - 1), 1);
                bool isBarred = Physics.Ray(View.Object.Position, Vector3.Transform(way, View.Object.Rotation), out var hit, Near * way.Length(), walls);
                if (isBarred && hit.Point.Y > View.characterTarget!.position.Y + .1f) near++;
            }
        return near / (float)(Columns * Rows);
    }
}
