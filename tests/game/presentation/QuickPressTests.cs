/*
 * Measures how far an enemy who stands still slips sideways in the picture during a burst fired
 * right after a quick turn. Each test opens a level, brings the player to many places and calls
 * Press, which aims, fires and notes what went wrong in slips and high. AssertFew then compares
 * the notes with the number of presses. That number also chooses the variants, so a press that is
 * given up does not use up its variant.
 */
using System;
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// The player turns to an enemy who stands still and presses the trigger at once, from many places of every map: from then on that enemy keeps his
/// place in the picture.
public sealed class QuickPressTests
{
    /// <summary>
    /// In degrees: the sideways drift allowed in a burst, and how far off the aim may be for a
    /// press to count at all.
    /// </summary>
    const float MostDegrees = 2.5f, AtCrossHair = 8;
    const int Burst = 60;       // pictures

    readonly List<string> slips = [], high = [];
    LocalMatch match = null!;
    int presses;

    static SceneObject Eye => GameCamera.Current!.Object;
    CharacterHuman Me => match.Me;
    CharacterHuman Enemy => match.Bots[0];

    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void On_the_run_also_past_things_close_by(string level)
    {
        using (match = Open(level))
            foreach (var (point, goal) in Ways())
            {
                // Out of the way far below the level, so that the enemy neither blocks the run nor
                // draws the view before the press.
                Enemy.WarpPosition(-50 * Vector3.UnitY);
                FightViewTests.Stand(match, point, goal.position - point.position);
                match.Play(.4f);
                match.Hold(Key.W);
                // The press comes after .15, .33, .51, .69 or .87 of the way, by the count of
                // presses so far.
                float way = Vector3.Distance(goal.position, point.position) * (.15f + presses % 5 * .18f);
                for (int i = 0; i < 250 && Me.IsMoving() && Vector3.Distance(Me.position, point.position) < way; i++) match.Frames();
                var places = FightViewTests.Enemies(Me.position);
                if (Me.IsMoving() && places.Count > 0) Press(places[presses % places.Count], $"{LevelPlan.NameOf(point)} to {LevelPlan.NameOf(goal)}");
            }
        AssertFew(.015f);
    }

    /// There he is seen over the shoulder, and not from above.
    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void At_arms_length(string level)
    {
        int tries = 0;
        using (match = Open(level))
            foreach (var (point, _) in Ways().Concat(Ways()))       // the second time he stands elsewhere beside each
            {
                // Eight sides and five distances from 1 to 2.6 metres share no factor, so 40 tries
                // pass before a pair returns. The count goes up here even if no place is found.
                float turn = tries % 8 * 45 - 180, away = 1 + tries++ % 5 * .4f;
                if (SteadyEyeTests.PlaceBeside(point, turn, away) is not { } place) continue;
                Enemy.WarpPosition(place);
                // He first faces up to 80 degrees past the enemy, to either side, so that Press
                // has something to turn.
                FightViewTests.Stand(match, point, Vector3.Transform(place - point.position, Rotations.About(Vector3.UnitY, tries * 37 % 160 - 80)));
                match.Play(.8f);
                Press(place, $"{LevelPlan.NameOf(point)}, {turn} degrees aside, {away:0.0} m", highest: 2.8f);
            }
        AssertFew(.04f);
        Assert.True(high.Count <= .02f * presses, $"From above {high.Count} times of {presses}:\n{string.Join('\n', high.OrderDescending())}");
    }

    static LocalMatch Open(string level)
    {
        var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 18000, Weapons = ["AK02301", "AK02301"] });
        match.PauseBots();
        // Both tests place him by hand, so the walk with which he enters must be over first.
        match.Until(() => match.Me.bFirstMoveArrived);
        match.Me.bGodMode = match.Bots[0].bGodMode = true;
        return match;
    }

    static List<(MultyCoverPoint Point, MultyCoverPoint Goal)> Ways() =>
        [.. Scene.All<MultyCoverPoint>().SelectMany(point => point.LinkWayPoints().OfType<MultyCoverPoint>().Select(goal => (point, goal)))];

    void Press(Vector3 place, string where, float highest = float.PositiveInfinity)
    {
        Enemy.WarpPosition(place);
        match.Frames();
        var target = Seen();
        // The turn takes 3, 7 or 11 frames. Each frame covers 1 / left of what remains, so the
        // last one takes all of it; aim and target are read anew since the camera moves along.
        for (int left = 3 + presses % 3 * 4; left > 0; left--, match.Frames())
        {
            target = Seen();
            var off = Off();
            Me.RotateAxis(-off.Y / left, off.X / left);
            Me.InverseWayPointRoutine(Me.GetViewDirection());
        }
        var before = Off();
        // An enemy who is covered, or still over 8 degrees off, says nothing about the burst, so
        // the try is left uncounted.
        if (Enemy.OpenPart(Eye.Position) == null || before.Length() > AtCrossHair) return;
        presses++;
        float most = 0, height = 0;
        Input.FeedKey(Key.MouseLeft, true);
        for (int i = 0; i < Burst; i++)
        {
            match.Frames();
            // Only the sideways part is compared; the target stays the point last seen while
            // aiming, so the change comes from the camera.
            most = MathF.Max(most, MathF.Abs(Off().X - before.X));
            height = MathF.Max(height, Eye.Position.Y - Me.position.Y);
        }
        Input.FeedKey(Key.MouseLeft, false);
        Me.currentWeapon!.Reload();
        match.Play(.3f);
        if (most > MostDegrees) slips.Add($"{most:00.0} degrees: {where}");
        if (height > highest) high.Add($"{height:0.0} m: {where}");

        // If no part of him is open to the lens, a point 1.25 metres above his place serves as the
        // aim.
        Vector3 Seen() => Enemy.OpenPart(Eye.Position) ?? place + Vector3.UnitY * 1.25f;

        Vector2 Off()
        {
            var way = Rotations.ToEuler(Rotations.Look(target - Eye.Position)) - Rotations.ToEuler(Rotations.Look(Eye.Forward));
            // Right and up are positive. Pitch grows downwards, hence the minus; Signed keeps a
            // step over the end of the circle from looking like a whole turn.
            return new(Rotations.Signed(way.Y), -Rotations.Signed(way.X));
        }
    }

    void AssertFew(float share) =>
        Assert.True(presses > 30 && slips.Count <= share * presses, $"{slips.Count} of {presses}:\n{string.Join('\n', slips.OrderDescending())}");
}
