/*
 * Checks where a soldier's barrel points when he rests, loads, ducks, fires round a corner or
 * changes weapons near a wall. The tests between walls use a Duel with boxes in its scenery, and
 * Stand puts him at the origin, so that the muzzle's X is its distance to the side. The tests in
 * cover use a LocalMatch and cast a ray along the gun, from butt to muzzle, to find whether
 * something of the ground layer is in between. Most measure frame by frame, since a barrel may
 * pass through a wall only on its way from one pose to the next.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

public sealed class RaisedMuzzleTests
{
    const float Wall = .6f;         // metres to his sides: to one he holds his barrel
    static readonly float outward = float.RadiansToDegrees(CharacterHuman.FiringOutward);       // or his barrel would be a dot in the picture

    /// Ready, or loading, he keeps his barrel out of what he stands at; to shoot he points it where he aims.
    [Theory, InlineData("AR00501"), InlineData("AS01101")]
    public void No_barrel_is_in_a_wall_until_he_aims(string weapon)
    {
        // The same weapon without walls has to reach beyond .6, or staying within it later would
        // prove nothing.
        using (var open = new Duel(weapon: weapon)) Assert.True(Muzzle(Stand(open)) > Wall, "The wall is too far away to try.");
        // Each box is .2 thick with its middle at .7, so its inner face is at .6 on either side of
        // him.
        using var duel = new Duel(weapon: weapon, scenery: $"""
            <Object layer="LevelObject"><BoxCollider size="0.2 3 8" centre="{Wall + .1f} 1.5 0" /></Object>
            <Object layer="LevelObject"><BoxCollider size="0.2 3 8" centre="{-Wall - .1f} 1.5 0" /></Object>
            """);
        var match = Stand(duel);
        Assert.InRange(Muzzle(match), 0, Wall);
        Assert.InRange(Steepness(match), -30, 35);          // beside him, not upright before his head
        // With one round gone there is something to load.
        match.Me.currentWeapon!.iRemainAmmun--;
        match.Me.Reload();
        // While he moves his hands the muzzle may go 3 cm further. That he still reloads after
        // these 60 frames, as the next check asks, shows that they all belong to the loading.
        for (int frame = 0; frame < 60; frame++, match.Frames()) Assert.InRange(Muzzle(match), 0, Wall + .03f);
        Assert.True(match.Me.IsReloading);
        match.Until(() => !match.Me.IsReloading);
        Input.FeedKey(Key.MouseLeft, true);
        match.Until(() => match.Me.eActionState == EActionState.Fire);
        match.Play(.5f);
        // With the trigger held for half a second the barrel must point ahead along Z again, but
        // for the angle he holds it outward and 6 degrees more.
        Assert.InRange(Vectors.Angle(match.Me.currentWeapon!.Object.Forward, Vector3.UnitZ), 0, 6 + outward);
    }

    /// He turns it before he is down, and has it on the cross-hair again with his first shot.
    [Fact]
    public void Who_ducks_behind_cover_takes_his_barrel_along()
    {
        using var match = new LocalMatch(LocalMatch.Desert, plan: new() { Bots = 1 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var cover = Scene.All<MultyCoverPoint>().First(point => LevelPlan.NameOf(point) == "North/A1");
        match.Me.WarpToWaypoint(cover);
        match.Me.SetCoverType();
        // He looks 50 degrees aside from the cover's forward direction, and the barrel is compared
        // with this view at his first shot.
        match.Me.rViewRotation.FromLookDirection(Vector3.Transform(cover.forward, Rotations.About(Vector3.UnitY, -50)), Vector3.UnitY);
        match.Play(1);
        int rounds = match.Me.currentWeapon!.iRemainAmmun;
        Input.FeedKey(Key.MouseLeft, true);
        // Waits for exactly one round less, so the angle is taken in the frame of the first shot
        // and not after he has had time to correct it.
        match.Until(() => match.Me.currentWeapon.iRemainAmmun == rounds - 1);
        var gun = match.Me.currentWeapon.Object;
        Assert.InRange(Vectors.Angle(gun.Forward, match.Me.GetViewDirection()), 0, 6 + outward);
        Input.FeedKey(Key.MouseLeft, false);
        match.Until(() => match.Me.eActionState != EActionState.Fire);
        // Begins as soon as he leaves the Fire state, so the 40 frames cover his way down and not
        // only the pose he ends in.
        for (int frame = 0; frame < 40; frame++, match.Frames())
        {
            Vector3 butt = gun.ToWorld(Armoury.Of(gun)!.Butt), barrel = gun.ToWorld(Armoury.Of(gun)!.Muzzle) - butt;
            // The ray is just as long as the gun, so a wall beyond the muzzle doesn't count.
            Assert.False(Physics.Ray(butt, barrel, out _, barrel.Length(), GameRayCheckLayer.GroundLayerMask), $"In frame {frame} it is in his cover.");
        }
    }

    /// He is seen to step past the corner for it.
    [Fact]
    public void Who_fires_round_a_corner_has_his_barrel_outside_it()
    {
        using var match = new LocalMatch(plan: new() { Bots = 1 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var seen = SeenBody.Of(match.Me);
        int free = 0;
        foreach (var corner in Scene.All<MultyCoverPoint>().Where(point => point.IsCorner).Take(6).ToList())
        {
            // Turns his view 10 degrees to one side or the other, depending on which side the
            // cover lies.
            float towardsWall = corner.coverDirection == EWayPointCoverDirectionStyle.Left ? 10 : -10;
            match.Me.WarpToWaypoint(corner);
            match.Me.SetCoverType();
            match.Me.rViewRotation.FromLookDirection(Vector3.Transform(corner.forward, Rotations.About(Vector3.UnitY, towardsWall)), Vector3.UnitY);
            match.Me.InverseWayPointRoutine(match.Me.GetViewDirection());
            GameCamera.Current!.InitCameraPos();
            match.Play(1);
            match.Me.currentWeapon!.Reload();
            Input.FeedKey(Key.MouseLeft, true);
            match.Play(.4f);
            var eye = GameCamera.Current.Object;
            // Only a corner with 8 m free before the camera is measured; at the others the frame
            // loop doesn't run at all.
            bool isFree = !Physics.Ray(eye.Position, eye.Forward, out _, 8, GameRayCheckLayer.GroundLayerMask);       // or he shoots at his cover
            if (isFree) free++;
            for (int frame = 0; isFree && frame < 30; frame++, match.Frames())
            {
                var (butt, muzzle) = seen.Gun;
                bool isInWall = Physics.Ray(butt, muzzle - butt, out var wall, Vector3.Distance(butt, muzzle), GameRayCheckLayer.GroundLayerMask);
                Assert.False(isInWall, $"{LevelPlan.NameOf(corner)}, frame {frame}: {Vector3.Distance(wall.Point, muzzle):0.00} m");
            }
            Input.FeedKey(Key.MouseLeft, false);
            match.Play(1);
        }
        // At least half of the six corners must have been free, or the test could pass without
        // having looked at a barrel.
        Assert.InRange(free, 3, 6);
    }

    /// Lowered before a wall it would hang at his knee, and nobody sees a hand on it.
    [Fact]
    public void Who_changes_weapons_as_he_runs_along_a_wall_does_not_hang_them_at_his_knee()
    {
        // The box is 16 long in X and its near face is at .6 in Z, so he runs along it to the
        // point named Right.
        using var duel = new Duel(scenery: """<Object layer="LevelObject"><BoxCollider size="16 3 0.2" centre="0 1.5 0.7" /></Object>""");
        var match = Stand(duel);
        match.Me.MoveTo(Scene.All<MultyCoverPoint>().First(point => point.Object.Name == "Right"));
        match.Until(() => match.Me.IsMoving());
        match.Hold(Key.C);
        match.Until(() => match.Me.eActionState == EActionState.ChangeWeapon);
        // Starts at 90, the steepest there is. If the loop never ran, the 90 would remain and fail
        // the upper limit of 80.
        float lowest = 90;
        for (int frame = 0; frame < 60 && match.Me.IsMoving() && match.Me.eActionState == EActionState.ChangeWeapon; frame++, match.Frames())
            lowest = MathF.Min(lowest, Steepness(match));
        Assert.InRange(lowest, -35, 80);
    }

    /// <summary>
    /// Muzzle relies on this place: X is the distance to his side only while he stands at X = 0.
    /// The second played lets him come to rest before anything is measured.
    /// </summary>
    static LocalMatch Stand(Duel duel)
    {
        var match = duel.Quiet();
        match.Me.WarpPosition(default);
        match.Me.rViewRotation = Rotator.zero;
        match.Play(1);
        return match;
    }

    /// <summary>
    /// The Y of a direction of length one is the sine of its angle to the ground: .5 gives 30
    /// degrees, and a minus means the barrel points down.
    /// </summary>
    static float Steepness(LocalMatch match) => MathF.Asin(match.Me.currentWeapon!.Object.Forward.Y) * 180 / MathF.PI;

    static float Muzzle(LocalMatch match)
    {
        var gun = match.Me.currentWeapon!.Object;
        return MathF.Abs(gun.ToWorld(Armoury.Of(gun)!.Muzzle).X);
    }
}
