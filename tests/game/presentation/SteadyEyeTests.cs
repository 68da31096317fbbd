/*
 * Plays local matches frame by frame and measures what camera and cross-hair do as the player
 * fires from cover. The four tests share one course: start a LocalMatch, pause the bots, wait
 * until his first move has arrived, then stand him at one cover after another, turn him with AimAt
 * or TurnBy, feed the mouse key and step frames while measuring. Bad cases are gathered as text,
 * and only their share of the counted presses is judged at the end. A least number of presses is
 * asked for too, so that a level where nearly every case is skipped fails instead of passing
 * unseen.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// At every cover of every map the player lays the cross-hair on a place where enemies stand, and presses the trigger.
public sealed class SteadyEyeTests
{
    static GameCamera View => GameCamera.Current!;

    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void Rising_to_fire_moves_neither_the_cross_hair_nor_the_camera_across_its_line(string level)
    {
        const float MostDegrees = 2, MostMetres = .4f, Few = .12f;        // the latter of all presses: he may just have turned round, see below
        using var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 18000, Weapons = ["AK02301", "AK02301"] });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, enemy, presses, moved) = (match.Me, match.Bots[0], 0, new List<string>());
        enemy.bGodMode = true;
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
            foreach (var place in FightViewTests.Enemies(point.position).Take(3))
            {
                // The way from the cover to the enemy's place is the direction he is to face. It
                // is passed at its full length, not normalised.
                FightViewTests.Stand(match, point, place - point.position);
                enemy.WarpPosition(place);
                match.Play(.6f);
                match.Until(() => !me.IsMoving());          // he may prefer another side of his cover
                AimAt(match, enemy);
                // Aiming may have sent him to another side of his cover. While he walks the camera
                // moves for that reason, so the case is dropped before it counts as a press.
                if (me.IsMoving()) continue;
                // All three are taken before the key goes down: where the camera is, its line of
                // sight, and the point he would hit. Later frames are compared with these, so
                // reading them after the press would hide the first jump.
                Vector3 eye = View.Object.Position, ahead = View.Object.Forward, target = me.currentWeapon!.vFireDest;
                Input.FeedKey(Key.MouseLeft, true);
                var (degrees, across) = (0f, 0f);
                // Ten samples, five frames apart, cover 50 frames of firing. The worst of them
                // counts, so a jump that comes back again is still found if a sample meets it.
                for (int i = 0; i < 10; i++)
                {
                    match.Frames(5);
                    degrees = MathF.Max(degrees, Vectors.Angle(target - View.Object.Position, View.Object.Forward));
                    // The length of the cross product with a unit vector is the distance from the
                    // line through the old eye. A camera that slides 1 m straight ahead scores 0;
                    // one that goes .5 m sideways or upwards scores .5 and is too far.
                    across = MathF.Max(across, Vector3.Cross(View.Object.Position - eye, ahead).Length());
                }
                Input.FeedKey(Key.MouseLeft, false);
                // He has just spent rounds. The reload and the short wait come after the release,
                // so that the next cover does not begin in the middle of a burst.
                me.currentWeapon.Reload();
                match.Play(.2f);
                presses++;
                if (degrees > MostDegrees || across > MostMetres)
                    moved.Add($"{degrees:0.0} degrees, {across:0.00} m: {LevelPlan.NameOf(point)} at {Vector3.Distance(place, point.position):0} m");
            }
        // With 50 presses up to 6 may be bad. Exactly 40 presses are not enough, however good they
        // were.
        Assert.True(presses > 40 && moved.Count <= Few * presses, $"{moved.Count} of {presses}:\n{string.Join('\n', moved)}");
    }

    /// The camera may be on its way to the other shoulder then. It stays on the nearer one, not above his head.
    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void Who_turns_quickly_and_presses_at_once_sees_the_same_throughout_his_burst(string level)
    {
        const int Turning = 10, Burst = 50, Passing = 15;       // pictures; meanwhile the camera passes his head, if it is behind it
        const float Chest = 1.3f, OwnCover = 4, MostMetres = .4f, BesideHead = .25f;
        const float Few = .1f, FewBehind = .16f;     // shares of all presses: past an edge close by he would see nothing
        using var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 18000 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        // The bot is put 50 m below the origin, out of the way: this test aims at bare places, and
        // nobody should stand in the line of fire.
        match.Bots[0].WarpPosition(-50 * Vector3.UnitY);
        var (me, tries, presses, moved, behind) = (match.Me, 0, 0, new List<string>(), new List<string>());
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
            foreach (var place in FightViewTests.Enemies(point.position).Take(2))
            {
                // Pairs of tries share an angle and differ in sign: 40, -40, 60, -60 and so on to
                // 120, -120, then from the start again. The left factor reads tries before the
                // right one raises it, so swapping the factors would break the pairs.
                float turned = (40 + tries / 2 % 5 * 20) * (tries++ % 2 == 0 ? 1 : -1);
                FightViewTests.Stand(match, point, Vector3.Transform(place - point.position, Rotations.About(Vector3.UnitY, turned)));
                match.Play(.6f);
                match.Until(() => !me.IsMoving());
                for (int left = Turning; left > 0; left--, match.Frames())
                {
                    // The way is worked out afresh in each frame, because the camera moves while
                    // he turns and the direction to the same chest changes with it.
                    Vector3 forward = View.Object.Forward, way = place + Vector3.UnitY * Chest - View.Object.Position;
                    // Turns by 1/10 of what is left, then 1/9 of the new rest, and in the last
                    // frame by all of it. That gives about equal steps and ends on the target even
                    // though the camera has moved meanwhile.
                    TurnBy(me, Vector3.Transform(forward, Quaternion.Slerp(Quaternion.Identity, Rotations.Between(forward, way), 1f / left)) - forward);
                }
                // A bullet that would end within 4 m of him strikes his own cover. Such a case
                // tells nothing about a burst at a distant place, so it is not counted.
                if (me.IsMoving() || Vector3.Distance(me.currentWeapon!.vFireDest, me.position) < OwnCover) continue;
                Input.FeedKey(Key.MouseLeft, true);
                match.Frames(Passing);
                // The reference is taken only after 15 frames of firing, when the camera may have
                // finished changing shoulders. What it does before that is left out of the
                // measure.
                Vector3 eye = View.Object.Position, right = View.Object.Right;
                float aside = 0;
                // Frames 15 to 49, measured only along the camera's right as it was at frame 15.
                // Recoil upwards or a move forwards does not count here.
                for (int i = Passing; i < Burst; i++, match.Frames()) aside = MathF.Max(aside, MathF.Abs(Vector3.Dot(View.Object.Position - eye, right)));
                // Taken once, at the end of the burst and with the key still down: how far his
                // head lies to the left or right of the camera's middle. Near 0 the camera is
                // right behind his head.
                float beside = MathF.Abs(Vector3.Dot(me.HeadPosition - View.Object.Position, View.Object.Right));
                Input.FeedKey(Key.MouseLeft, false);
                me.currentWeapon.Reload();
                match.Play(.2f);
                presses++;
                string where = $"{LevelPlan.NameOf(point)}, turned by {turned}, at {Vector3.Distance(place, point.position):0} m";
                if (aside > MostMetres) moved.Add($"{aside:0.00} m: {where}");
                if (beside < BesideHead) behind.Add($"{beside:0.00} m beside his head: {where}");
            }
        // The two faults have budgets of their own, and one press may spend from both. Of 50
        // presses 8 may end behind his head, and 5 may slide aside.
        Assert.True(behind.Count <= FewBehind * presses, $"{behind.Count} of {presses}:\n{string.Join('\n', behind)}");
        Assert.True(presses > 30 && moved.Count <= Few * presses, $"{moved.Count} of {presses}:\n{string.Join('\n', moved)}");
    }

    /// Enemies at the same cover or just beside it, on all sides.
    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void An_enemy_at_arms_length_is_hit_by_the_first_bullets(string level)
    {
        const int Burst = 3;
        const float Few = .03f;
        using var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 18000 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, enemy, tries, bursts, missed) = (match.Me, match.Bots[0], 0, 0, new List<string>());
        enemy.bGodMode = true;
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
            for (int i = 0; i < 4; i++)
            {
                // Eight directions from -180 to 135 degrees and five distances from 1 to 3.8 m. As
                // 8 and 5 have no common factor, 40 tries go through all pairs. Only the second
                // expression raises tries, so both belong to the same try.
                float turn = tries % 8 * 45 - 180, away = 1 + tries++ % 5 * .7f;
                // The try is already counted here, so a barred place does not make the next cover
                // repeat the same direction and distance.
                if (PlaceBeside(point, turn, away) is not { } place) continue;
                FightViewTests.Stand(match, point, place - point.position);
                enemy.WarpPosition(place);
                match.Play(.6f);
                match.Until(() => !me.IsMoving());
                AimAt(match, enemy);
                // He must have the enemy under his aim before he fires. The test asks whether the
                // burst keeps him there, not whether he could be found.
                if (me.AimedAt != enemy) continue;
                var (gun, shots, hits) = (me.currentWeapon!, 0, 0);
                Input.FeedKey(Key.MouseLeft, true);
                // A shot is noticed by the number of rounds changing within a frame. After a frame
                // without one, continue still runs the loop's last part, which reads the count
                // again. The loop ends only after three such changes, so the magazine must hold
                // three rounds.
                for (int left = gun.iRemainAmmun; shots < Burst; left = gun.iRemainAmmun)
                {
                    match.Frames();
                    if (gun.iRemainAmmun == left) continue;
                    shots++;
                    // A hit means that his aim rests on the enemy right after the frame of the
                    // shot. The enemy's health is not looked at; he is in god mode, so that he
                    // lasts through all covers.
                    if (me.AimedAt == enemy) hits++;
                }
                Input.FeedKey(Key.MouseLeft, false);
                gun.Reload();
                match.Play(.2f);
                bursts++;
                if (hits < Burst) missed.Add($"{hits} hits: {LevelPlan.NameOf(point)}, {turn} degrees aside, {away:0.0} m");
            }
        Assert.True(bursts > 40 && missed.Count <= Few * bursts, $"{missed.Count} of {bursts}:\n{string.Join('\n', missed)}");
    }

    /// The camera is still on its way then.
    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void Who_turns_quickly_and_presses_at_once_keeps_an_enemy_at_arms_length_under_the_cross_hair(string level)
    {
        const int Turning = 10, UntilHeFires = 3;       // pictures
        const float MostDegrees = 1, Few = .1f;
        using var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 18000 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, enemy, tries, presses, lost) = (match.Me, match.Bots[0], 0, 0, new List<string>());
        enemy.bGodMode = true;
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
            for (int i = 0; i < 3; i++)
            {
                // One number drives three cycles, and only the last expression raises it. Try 7
                // gives a turn of -120, a distance of 2.9 m, and a start turned away by -100
                // degrees. Moving the increment forward would mix two tries.
                float turn = tries % 6 * 60 - 180, away = 1.5f + tries % 5 * .7f, turned = (40 + tries / 2 % 5 * 20) * (tries++ % 2 == 0 ? 1 : -1);
                if (PlaceBeside(point, turn, away) is not { } place) continue;
                enemy.WarpPosition(place);
                FightViewTests.Stand(match, point, Vector3.Transform(place - point.position, Rotations.About(Vector3.UnitY, turned)));
                match.Play(.6f);
                match.Until(() => !me.IsMoving());
                // Ten frames of turning, then up to ten more, but only as long as the enemy is not
                // yet under his aim. The && binds before the ||, so the first ten are run in any
                // case.
                for (int left = Turning; left > 0 || left > -Turning && me.AimedAt != enemy; left--, match.Frames())
                {
                    var ahead = View.Object.Forward;
                    // Looks for a part of the enemy that is open to the camera from where it is
                    // now. If there is none, it falls back on his aim target, so there is always a
                    // direction to turn to.
                    var way = Vectors.Normalise((enemy.OpenPart(View.Object.Position) ?? enemy.GetAimTarget(0)) - View.Object.Position);
                    // From left = 1 on the share is 1, so the extra frames each make up the whole
                    // difference. Without Math.Max it would divide by zero at left = 0 and turn
                    // him away below that.
                    TurnBy(me, Vectors.Normalise(Vector3.Lerp(ahead, way, 1f / Math.Max(left, 1))) - ahead);
                }
                // Fixed before the press. Off then measures the cross-hair against this one point,
                // also when later bullets would land elsewhere.
                var target = me.currentWeapon!.vFireDest;
                if (me.AimedAt != enemy || Off() > MostDegrees) continue;       // over an edge he fires past the cross-hair
                Input.FeedKey(Key.MouseLeft, true);
                float worst = 0;
                // Only the first three frames are watched, one by one, for it is the jump between
                // press and shot that matters here.
                for (int frame = 0; frame < UntilHeFires; frame++)
                {
                    match.Frames();
                    worst = MathF.Max(worst, Off());
                }
                Input.FeedKey(Key.MouseLeft, false);
                me.currentWeapon.Reload();
                match.Play(.2f);
                presses++;
                if (worst > MostDegrees) lost.Add($"{worst:0.0} degrees: {LevelPlan.NameOf(point)}, turned by {turned}, {away:0.0} m");

                // Captures target, and reads the camera at each call, so it serves for the check
                // before the press as well as for each frame after it.
                float Off() => Vectors.Angle(target - View.Object.Position, View.Object.Forward);
            }
        Assert.True(presses > 20 && lost.Count <= Few * presses, $"{lost.Count} of {presses}:\n{string.Join('\n', lost)}");
    }

    // On the ground, with nothing in between.
    internal static Vector3? PlaceBeside(MultyCoverPoint point, float turn, float away)
    {
        // Returns the floor point at the given angle and distance from the cover, or null where no
        // one could stand in plain reach. Callers skip the try on null.
        const float Waist = .5f, Head = 1.5f, Body = .3f;
        // The height is taken out of the cover's direction before it is turned, so the place lies
        // level with the cover and the distance is measured along the ground.
        var way = Vector3.Transform(Vectors.Normalise(point.forward with { Y = 0 }), Rotations.About(Vector3.UnitY, turn));
        var place = point.position + way * away;
        // A body-sized capsule is swept from the place back to the cover. It begins at waist
        // height, so low obstacles do not bar the way.
        bool isBarred = Physics.SweepCapsule(place + Vector3.UnitY * Waist, place + Vector3.UnitY * Head, Body, -way, away, GameRayCheckLayer.GroundLayerMask, out _);
        // The ray starts 1 m above the place and is 1.5 m long, so it finds floor up to 1 m higher
        // or .5 m lower than the cover point. Beyond that the result is null.
        return !isBarred && Physics.Ray(place + Vector3.UnitY, -Vector3.UnitY, out var floor, Head, GameRayCheckLayer.GroundLayerMask) ? floor.Point : null;
    }

    static void AimAt(LocalMatch match, CharacterHuman enemy)
    {
        const float Chest = 1.3f;
        // Each turn moves the camera, and with it the direction to the enemy, so a single turn
        // would leave him a little off. Forty small corrections close in on it, and the wait
        // afterwards lets the camera settle.
        for (int i = 0; i < 40; i++, match.Frames())
            TurnBy(match.Me, Vectors.Normalise((enemy.OpenPart(View.Object.Position) ?? enemy.position + Vector3.UnitY * Chest) - View.Object.Position)
                - View.Object.Forward);
        match.Play(.3f);
    }

    /// <summary>
    /// Takes a difference of directions, not a direction: wanted minus the camera's present one. It
    /// is added to his own view direction, since that is what can be set, while the tests know only
    /// where the camera should look.
    /// </summary>
    static void TurnBy(CharacterHuman me, Vector3 way)
    {
        me.rViewRotation.FromLookDirection(me.GetViewDirection() + way, Vector3.UnitY);
        // Must come after the rotation is set, as it is given the direction that results from it.
        me.InverseWayPointRoutine(me.GetViewDirection());
    }
}
