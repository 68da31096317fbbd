/*
 * Checks whether the cross-hair keeps to the enemy just after the trigger is pressed: when the
 * player has barely finished turning, when the enemy ducks or stands up, and when he runs out of
 * sight. A pass places both men, brings the lens round with TurnTo and goes on only if the player
 * stands still and AimedAt is the enemy. It then holds the key for some pictures, moves the enemy
 * where the case asks for it, releases the key and reloads. Passes that do not get so far are left
 * out of the counts, and the assertions want a least number of counted ones besides a small share
 * of failures.
 */
using System;
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// The player has turned to an enemy until the cross-hair lies on him, and presses, while the camera may still pass over his soldier's head:
/// the first burst strikes that enemy, whom nothing hides now that was not before him in the picture.
public sealed class AimOnceTests
{
    static SceneObject Eye => GameCamera.Current!.Object;

    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void Whom_he_aims_at_while_he_ducks_he_hits_as_he_rises(string level)
    {
        const int Turning = 8, Watched = 15;       // pictures
        const float Few = .05f;
        using var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 18000, Weapons = ["AK02301", "AK02301"] });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, enemy, tries, presses, lost) = (match.Me, match.Bots[0], 0, 0, new List<string>());
        me.bGodMode = enemy.bGodMode = true;
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
            foreach (var place in FightViewTests.Enemies(point.position).Take(4))
            {
                // Gives 20, 45, 70, 95 and 120 degrees, each to both sides, and begins again after
                // ten tries. Try 5: 5 / 2 is 2, so 20 + 50, and 5 is odd, so -70. tries is raised
                // in the second factor, after the first has used it.
                float turned = (20 + tries / 2 % 5 * 25) * (tries++ % 2 == 0 ? 1 : -1);
                FightViewTests.Stand(match, point, Vector3.Transform(place - point.position, Rotations.About(Vector3.UnitY, turned)));
                enemy.WarpPosition(place);
                match.Play(.8f);
                match.Until(() => !me.IsMoving());
                // Eight pictures of turning, then up to ten more while the enemy is not yet under
                // the cross-hair. TurnTo divides by its second argument, hence the lower bound of
                // 1.
                for (int left = Turning; left > 0 || left > -10 && me.AimedAt != enemy; left--, match.Frames()) TurnTo(enemy, Math.Max(left, 1));
                // The press comes 0, 6 or 12 pictures after the turn, and so at different moments
                // of the camera's way.
                match.Frames(tries % 3 * 6);
                if (me.IsMoving() || me.AimedAt != enemy) continue;
                // Kept from before the press, so that "aside" in the message is measured along the
                // picture in which he aimed.
                Vector3 eye = Eye.Position, target = me.currentWeapon!.vFireDest, right = Eye.Right;
                Input.FeedKey(Key.MouseLeft, true);
                match.Play(.35f);
                int aimed = 0;
                float off = 0;
                // Judged with the key still down. Only the number of pictures with AimedAt on the
                // enemy decides; off merely helps to explain a failure.
                for (int i = 0; i < Watched; i++, match.Frames())
                {
                    if (me.AimedAt == enemy) aimed++;
                    off = MathF.Max(off, Vectors.Angle(target - Eye.Position, Eye.Forward));
                }
                var moved = Eye.Position - eye;
                Input.FeedKey(Key.MouseLeft, false);
                me.currentWeapon.Reload();
                match.Play(.2f);
                presses++;
                // Watched / 2 is a whole-number division, 7: on the enemy in 7 pictures of 15 is
                // enough, in 6 is not.
                if (aimed < Watched / 2)
                    lost.Add($"{off:0.0} degrees, the eye went {Vector3.Dot(moved, right):0.0} m aside and {moved.Y:0.0} up: {LevelPlan.NameOf(point)}, "
                        + $"turned by {turned}, at {Vector3.Distance(place, point.position):0} m");
            }
        // Of 50 presses two may be lost, and 30 or fewer fail the test whatever they show.
        Assert.True(presses > 30 && lost.Count <= Few * presses, $"{lost.Count} of {presses}:\n{string.Join('\n', lost)}");
    }

    /// Rising takes time, in which an enemy may duck: shots over his head would look like the game's fault.
    [Fact]
    public void Who_ducks_or_stands_up_as_he_is_fired_at_stays_in_the_cross_hair()
    {
        const float Height = .7f, MostDegrees = 1.6f;      // twice that is his way
        const int Ducks = 12;       // pictures
        using var match = new LocalMatch("3vs3_whitenight", plan: new() { Bots = 1, Seconds = 18000, Weapons = ["AR00501", "AR00501"] });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, enemy, presses, lost) = (match.Me, match.Bots[0], 0, new List<string>());
        me.bGodMode = enemy.bGodMode = true;
        foreach (var point in Scene.All<MultyCoverPoint>().Take(20).ToList())
            foreach (var place in FightViewTests.Enemies(point.position).Take(2))
            {
                enemy.WarpPosition(place);
                FightViewTests.Stand(match, point, place - point.position);
                match.Play(.8f);
                match.Until(() => !me.IsMoving());
                for (int left = 10; left > 0; left--, match.Frames()) TurnTo(enemy, left);
                if (me.IsMoving() || me.AimedAt != enemy) continue;
                // presses is raised only here, so down and up alternate over the presses that
                // count. aimed is the error in pitch before the key goes down.
                float height = presses++ % 2 == 0 ? -Height : Height, aimed = OffChest();
                Input.FeedKey(Key.MouseLeft, true);
                // He covers the height evenly in 12 pictures, .35 m by the sixth, and Min keeps
                // him at its end for 12 more, in which the aim can catch up. The cast keeps i /
                // Ducks from being a whole-number division.
                for (int i = 1; i <= 2 * Ducks; i++, match.Frames()) enemy.WarpPosition(place + Vector3.UnitY * height * MathF.Min(1, (float)i / Ducks));
                // The change is judged, not the error itself: an aim that began .5 degrees off is
                // measured from there.
                float off = MathF.Abs(OffChest() - aimed);
                Input.FeedKey(Key.MouseLeft, false);
                me.currentWeapon!.Reload();
                match.Play(.3f);
                // If he can no longer be shot at from the lens, the angle is not held against the
                // aim, though the press stays in the count.
                if (off > MostDegrees && LineOfSight.IsFreeToShoot(Eye.Position, enemy.GetAimTarget(0)))
                    lost.Add($"{off:0.0} degrees: {LevelPlan.NameOf(point)} at {Vector3.Distance(place, point.position):0} m, {height:0.0} m");
            }
        Assert.True(presses > 10 && lost.Count <= .1f * presses, $"{lost.Count} of {presses}:\n{string.Join('\n', lost.OrderDescending())}");

        // X of the Euler angles is the pitch, so an error to the side does not count.
        float OffChest() => Rotations.Signed(Rotations.ToEuler(Rotations.Look(enemy.GetAimTarget(0) - Eye.Position)).X - Rotations.ToEuler(Rotations.Look(Eye.Forward)).X);
    }

    /// He is followed as long as he is seen: the cross-hair does not go on to what hides him.
    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void Who_runs_behind_a_corner_takes_the_cross_hair_no_farther_than_he_is_seen(string level)
    {
        const float Speed = 5.5f, MostDegrees = .5f;
        const int Run = 25;         // pictures
        using var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 18000, Weapons = ["AK02301", "AK02301"] });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, enemy, tries, runs, drawn) = (match.Me, match.Bots[0], 0, 0, new List<string>());
        me.bGodMode = enemy.bGodMode = true;
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
            foreach (var place in FightViewTests.Enemies(point.position).Take(3))
            {
                enemy.WarpPosition(place);
                FightViewTests.Stand(match, point, place - point.position);
                match.Play(.6f);
                match.Until(() => !me.IsMoving());
                for (int left = 10; left > 0; left--, match.Frames()) TurnTo(enemy, left);
                if (me.IsMoving() || me.AimedAt != enemy) continue;
                // A level direction square to the line between the two, to the other side at each
                // counted try.
                var across = Vectors.Normalise(Vector3.Cross(Vector3.UnitY, place - point.position)) * (tries++ % 2 == 0 ? 1 : -1);
                // Where the lens looked in the first picture without him; null as long as he has
                // been in sight.
                Vector3? lost = null;
                float most = 0;
                Input.FeedKey(Key.MouseLeft, true);
                for (int i = 1; i <= Run; i++)
                {
                    // Reckoned from place and not from where he stands, so that whatever the match
                    // does to his position cannot add up.
                    enemy.WarpPosition(place + across * (i * Speed * LocalMatch.Step));
                    match.Frames();
                    // Either his first or his last aim target is enough, so he is lost only when
                    // both are hidden.
                    bool isSeen = LineOfSight.IsFreeToShoot(Eye.Position, enemy.GetAimTarget(0))
                        || LineOfSight.IsFreeToShoot(Eye.Position, enemy.GetAimTarget(enemy.aimTargetTr.Length - 1));
                    if (isSeen && lost != null) break;          // past a post he is followed again
                    // While the player crosses to another edge his camera moves on his own
                    // account, so such pictures neither set lost nor add to most.
                    if (isSeen || me.CrossesToFire) continue;
                    // The first unseen picture sets this and gives 0 degrees; the later ones are
                    // measured against it.
                    lost ??= Eye.Forward;
                    // Both directions are laid level, so a change of pitch does not count.
                    most = MathF.Max(most, Vectors.Angle(lost.Value with { Y = 0 }, Eye.Forward with { Y = 0 }));
                }
                Input.FeedKey(Key.MouseLeft, false);
                me.currentWeapon!.Reload();
                enemy.WarpPosition(-50 * Vector3.UnitY);        // or he would look for a better side of his cover
                match.Play(1.5f);
                // An enemy who stayed in sight tells nothing here. The check comes after the
                // release and the reload, which are due in either case.
                if (lost == null) continue;
                runs++;
                if (most > MostDegrees) drawn.Add($"{most:0.0} degrees: {LevelPlan.NameOf(point)} at {Vector3.Distance(place, point.position):0} m");
            }
        Assert.True(runs > 5 && drawn.Count <= .1f * runs, $"{drawn.Count} of {runs}:\n{string.Join('\n', drawn.OrderDescending())}");
    }

    /// <summary>
    /// Turns the lens by 1 / left of the way still to go, so calls that count down to 1 arrive in
    /// about equal steps: 40 degrees with 4, 3, 2, 1 is about 10 each time. The last call takes the
    /// whole rest, even if enemy or camera has moved meanwhile. left must be at least 1.
    /// </summary>
    static void TurnTo(CharacterHuman enemy, int left)
    {
        var (me, ahead) = ((CharacterHuman)GameRegistry.Current!.MyCharacter!, Eye.Forward);
        // A part of him that is open to the lens comes first, and his first aim target only if
        // there is none.
        var way = Vectors.Normalise((enemy.OpenPart(Eye.Position) ?? enemy.GetAimTarget(0)) - Eye.Position);
        var by = Vectors.Normalise(Vector3.Lerp(ahead, way, 1f / left)) - ahead;
        // by is the change wanted of the lens. It is added to his view direction, because the two
        // need not point the same way.
        me.rViewRotation.FromLookDirection(me.GetViewDirection() + by, Vector3.UnitY);
        me.InverseWayPointRoutine(me.GetViewDirection());
    }
}
