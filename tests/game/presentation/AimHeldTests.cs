using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// At every cover of every map: whom the player aims at as he presses the trigger.
public sealed class AimHeldTests
{
    const float Chest = 1.3f, Most = .1f;       // metres: where he aims, and how far from it he may be once he stands

    static GameCamera View => GameCamera.Current!;

    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void While_he_reloads_and_rises_and_the_camera_moves_the_cross_hair_stays_on_his_enemy(string level)
    {
        using var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 18000, Weapons = ["AK02301", "AK02301"] });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, enemy, lost) = (match.Me, match.Bots[0], new List<string>());
        enemy.bGodMode = true;
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
            foreach (var place in FightViewTests.Enemies(point.position).Where(place => Vectors.Angle(place - point.position, point.forward) < 60))
            {
                me.WarpToWaypoint(point);
                me.SetCoverType();
                me.rViewRotation.FromLookDirection((place - point.position) with { Y = 0 }, Vector3.UnitY);
                View.InitCameraPos();
                var target = place + Vector3.UnitY * Chest;
                for (int i = 0; i < 50; i++)
                {
                    me.rViewRotation.FromLookDirection(me.GetViewDirection() + Vectors.Normalise(target - View.Object.Position) - View.Object.Forward, Vector3.UnitY);
                    enemy.WarpPosition(place);
                    match.Frames();
                }
                var before = Beside();
                Input.FeedKey(Key.MouseLeft, true);
                match.Until(() => me.eActionState != EActionState.Reload);
                match.Play(1);
                float moved = Vector2.Distance(Beside(), before);
                me.currentWeapon!.Reload();
                Input.FeedKey(Key.MouseLeft, false);
                match.Play(.2f);
                if (moved > Most) lost.Add($"{moved:0.00} m: {LevelPlan.NameOf(point)} at {Vector3.Distance(place, point.position):0} m");

                Vector2 Beside()
                {
                    var seen = Vector3.Transform(target - View.Object.Position, Quaternion.Inverse(View.Object.Rotation));
                    return new(seen.X, seen.Y);
                }
            }
        Assert.True(lost.Count == 0, string.Join('\n', lost));
    }

    /// A post or a corner half-way that did not hide him before.
    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void Whom_he_had_at_the_cross_hair_nothing_hides_once_he_has_risen(string level)
    {
        const float Skin = .3f, AShot = 1.5f, Most = .07f;         // metres; a shot begins so far before the lens; share of all aims
        using var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 18000 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, enemy, aims, hidden) = (match.Me, match.Bots[0], 0, new List<string>());
        enemy.bGodMode = true;
        var points = Scene.All<MultyCoverPoint>().ToList();
        foreach (var point in points)
            foreach (var his in points.Where(one => Vector3.Distance(one.position, point.position) is > 6 and < 26).Where((_, i) => i % 3 == 0))
            {
                me.WarpToWaypoint(point);
                me.SetCoverType();
                me.rViewRotation.FromLookDirection((his.position - point.position) with { Y = 0 }, Vector3.UnitY);
                me.InverseWayPointRoutine(me.GetViewDirection());
                View.InitCameraPos();
                enemy.WarpToWaypoint(his);
                enemy.SetCoverType();
                match.Play(.5f);
                for (int i = 0; i < 25 && enemy.OpenPart(View.Object.Position) is { } part; i++)
                {
                    me.rViewRotation.FromLookDirection(me.GetViewDirection() + Vectors.Normalise(part - View.Object.Position) - View.Object.Forward, Vector3.UnitY);
                    match.Frames();
                }
                if (me.AimedAt != enemy) continue;
                aims++;
                var target = me.currentWeapon!.vFireDest;
                Input.FeedKey(Key.MouseLeft, true);
                match.Play(.2f);
                match.Until(() => !me.IsMoving());          // he may fire from the other edge of his cover
                match.Play(.6f);
                var way = target - View.Object.Position;
                var from = View.Object.Position + Vectors.Normalise(way) * AShot;
                if (me.AimedAt != enemy && Physics.Ray(from, way, out var hit, way.Length() - AShot - Skin, GameRayCheckLayer.ShotStopperMask))
                    hidden.Add($"{LevelPlan.NameOf(point)} to {LevelPlan.NameOf(his)}: {hit.Distance + AShot:0.0} of {way.Length():0.0} m");
                Input.FeedKey(Key.MouseLeft, false);
                me.currentWeapon.Reload();
                match.Play(.3f);
            }
        Assert.True(hidden.Count <= Most * aims, $"{hidden.Count} of {aims}\n{string.Join('\n', hidden)}");
    }

    /// Barrels, crates, the ground: whatever lies under the cross-hair as he ducks, beyond his own cover.
    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void What_lies_under_the_cross_hair_is_what_he_hits_once_he_has_risen(string level)
    {
        const float OwnCover = 3, MostDegrees = 2;      // metres from him
        using var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 18000, Weapons = ["AK02301", "AK02301"] });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        match.Bots[0].WarpPosition(-50 * Vector3.UnitY);
        var (me, lost) = (match.Me, new List<string>());
        foreach (var point in Scene.All<MultyCoverPoint>().Where((_, i) => i % 3 == 0).ToList())
            foreach (var (pitch, yaw) in (ReadOnlySpan<(float, float)>)[(4, -30), (9, 0), (14, 30), (6, 15)])
            {
                me.WarpToWaypoint(point);
                me.SetCoverType();
                var way = Vector3.Transform(point.forward with { Y = 0 }, Rotations.About(Vector3.UnitY, yaw));
                me.rViewRotation.FromLookDirection(Vector3.Normalize(way) - Vector3.UnitY * MathF.Tan(float.DegreesToRadians(pitch)), Vector3.UnitY);
                View.InitCameraPos();
                match.Play(1);
                var target = me.currentWeapon!.vFireDest;
                if (((target - me.position) with { Y = 0 }).Length() < OwnCover) continue;
                Input.FeedKey(Key.MouseLeft, true);
                match.Play(1);
                float off = Vectors.Angle(target - View.Object.Position, View.Object.Forward);
                me.currentWeapon.Reload();
                Input.FeedKey(Key.MouseLeft, false);
                match.Play(.2f);
                if (off > MostDegrees)
                    lost.Add($"{off:0.0} degrees: {LevelPlan.NameOf(point)} at {Vector3.Distance(target, me.position):0.0} m, {pitch} down, {yaw} aside");
            }
        Assert.True(lost.Count == 0, string.Join('\n', lost));
    }
}
