/*
 * Tries out, in a real level, pairs of cover points with the player at one and a motionless enemy
 * at the other, and answers the share of enemies lost when he turns to them and fires. Play runs
 * one try after another: set up, check that the enemy is in the picture, turn, fire, pause, and
 * note the stage at which he was lost. Time passes mostly through Stay, which puts the enemy back
 * at his place and plays on. The three kinds of Hand differ in how the turn is made and whether a
 * burst goes before it.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Game;
using Game.Tests;

namespace Figures;

/// How often a player at his cover loses an enemy who stands still: he sees him in the picture past some edge, turns to him by 5 to 40 degrees, presses,
/// and then something hides that one or catches most of the bullets, or hides him before the next burst.
/// He turns and presses when his view rests, or in one go, or he fires already.
static class MeantFigures
{
    enum Hand { Calm, Quick, Firing }

    const int Settles = 35, Turning = 8, Flick = 3, Search = 15, Rest = 4, Burst = 30, Pause = 50, Shown = 12;        // pictures
    const float Nearest = 5, Farthest = 35, Follows = 6;  // metres; of the way that is left, a second
    /// <summary>
    /// Degrees by which he first looks past the enemy, 8 to 40 to either side, mixed so that
    /// neighbouring tries differ.
    /// </summary>
    static readonly int[] turns = [8, -15, 25, -35, 40, -8, 15, -25, 35, -40];

    public static IEnumerable<Figure> All => PvpLevels.All().SelectMany(map => new[]
    {
        new Figure($"meant.{map.Level}", "% of the enemies to whom he turns are lost to it", () => Play(map.Level, Hand.Calm), Long: true) { Most = 10 },
        new Figure($"meant.quick.{map.Level}", "% of them are if he presses at once", () => Play(map.Level, Hand.Quick), Long: true) { Most = 10 },
        new Figure($"meant.firing.{map.Level}", "% of them are if he fires already", () => Play(map.Level, Hand.Firing), Long: true) { Most = 10 },
    });

    static double Play(string level, Hand hand)
    {
        // One opponent, and five hours of match, so that it doesn't run out during the tries.
        using var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 18000 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, enemy, eye) = (match.Me, match.Bots[0], GameCamera.Current!.Object);
        me.bGodMode = enemy.bGodMode = true;
        var points = Scene.All<MultyCoverPoint>().ToList();
        var lost = new List<string>();
        // Declared outside the loops because Stay reads it: it has to hold the enemy's place
        // before the first picture of a try.
        Vector3 place = default;
        int tries = 0, picked = 0, bare = 0;
        foreach (var point in points)
            foreach (var his in points)
            {
                place = his.position;
                // A point paired with itself lies at distance 0 and drops out here as well.
                if (Vector3.Distance(place, point.position) is < Nearest or > Farthest) continue;
                // Every other pair is tried. The first is skipped, the second leaves tries at 2
                // and takes turns[1], -15; the fourth takes turns[2], 25; after ten tries the
                // angles start over.
                if (tries++ % 2 == 0) continue;
                int turn = turns[tries / 2 % turns.Length];
                me.WarpToWaypoint(point);
                me.SetCoverType();
                // The direction to the enemy, laid level and then turned about the vertical by the
                // chosen angle.
                me.rViewRotation.FromLookDirection(Vector3.Transform((place - point.position) with { Y = 0 }, Rotations.About(Vector3.UnitY, turn)), Vector3.UnitY);
                me.InverseWayPointRoutine(me.GetViewDirection());
                GameCamera.Current!.InitCameraPos();
                for (int i = 0; i < Settles; i++) Stay();
                // Only an enemy of whom some part is open to the lens, in front of it and not at
                // the very side of the picture, makes a try. From here on he counts in picked, by
                // which the result is divided.
                if (enemy.OpenPart(eye.Position) is not { } part || Camera.Main!.WorldToViewport(part) is not { Z: > 0, X: > .03f and < .97f }) continue;
                picked++;
                // Seen by the lens but not from the eye height of the standing player: counted for
                // the printed line only.
                if (enemy.OpenPart(me.position + Vector3.UnitY * CharacterHuman.StandingEye) == null) bare++;
                if (hand == Hand.Firing)
                {
                    Input.FeedKey(Key.MouseLeft, true);
                    for (int i = 0; i < Burst; i++) Stay();
                    // If the burst itself has hidden the enemy there is nobody to turn to, so the
                    // try ends without a loss. The button is let go first, or the next try would
                    // begin firing.
                    if (enemy.OpenPart(eye.Position) is not { } still)
                    {
                        Input.FeedKey(Key.MouseLeft, false);
                        match.Play(.2f);
                        continue;
                    }
                    part = still;
                }
                if (hand == Hand.Calm)
                {
                    // Each picture takes 1/left of the way still to go, which makes an even turn:
                    // of 40 degrees 40/8 = 5, then 35/7 = 5, and so on. After the 8 pictures he
                    // goes on for up to 15 more while the enemy is hidden.
                    for (int left = Turning; left > -Search && (left > 0 || enemy.OpenPart(eye.Position) == null); left--) Turn(part, System.Math.Max(1, left));
                    for (int i = 0; i < Rest; i++) Turn(part, 1);
                }
                else for (int left = Flick; left > -Rest; left--) Turn(part, System.Math.Max(1, left));
                string where = $"{LevelPlan.NameOf(point)}{(me.IsAtCorner ? " corner" : "")} to {LevelPlan.NameOf(his)}, {Vector3.Distance(place, me.position):0} m, turned by {turn}";
                // Only the calm hand looks before he presses; the others fire in any case and are
                // judged after the burst.
                bool isSeen = hand != Hand.Calm || enemy.OpenPart(eye.Position) != null;
                if (!isSeen) lost.Add($"turning: {where}, {What()}");
                if (!isSeen) continue;
                var gun = me.currentWeapon!;
                // A full magazine, so that before is the count from which the shots are told.
                gun.Reload();
                int shots = 0, close = 0, before = gun.iRemainAmmun;
                Input.FeedKey(Key.MouseLeft, true);
                for (int i = 0; i < Burst; i++)
                {
                    // Turn divides by its second argument, so the inverse makes it cover just the
                    // share that Closing gives for this picture.
                    if (enemy.OpenPart(eye.Position) is { } open) Turn(open, 1 / Clock.Closing(Follows));
                    else Stay();
                    // A shot is known by the changed count of rounds; pictures without one are not
                    // judged.
                    if (gun.iRemainAmmun == before) continue;
                    (before, shots) = (gun.iRemainAmmun, shots + 1);
                    // The bullet struck scenery more than a metre nearer than the enemy, so it was
                    // caught on the way.
                    if (me.StruckScenery is { } struck && Vector3.Distance(struck, eye.Position) < Vector3.Distance(place, eye.Position) - 1) close++;
                }
                // Hidden at the end of the burst comes first; otherwise more than half the shots
                // must have been caught: 6 of 10 are a loss, 5 are not.
                if (enemy.OpenPart(eye.Position) == null) lost.Add($"risen: {where}, {What()}");
                else if (2 * close > shots) lost.Add($"struck: {where}, {What()}");
                Input.FeedKey(Key.MouseLeft, false);
                // Taken before the pause, so that an enemy already lost as risen isn't booked
                // again.
                bool wasSeen = enemy.OpenPart(eye.Position) != null;
                for (int i = 0; i < Pause; i++) Stay();
                if (wasSeen && enemy.OpenPart(eye.Position) == null) lost.Add($"between bursts: {where}, {What()}");
            }
        foreach (var one in lost.Take(Figure.Setting("SHOWN", Shown))) System.Console.WriteLine("    " + one);
        // The kinds are grouped by the word before the colon, so each entry in lost has to begin
        // that way.
        System.Console.WriteLine($"  {level}: {lost.Count} of {picked}: {string.Join(", ", lost.GroupBy(one => one.Split(':')[0]).Select(kind => $"{kind.Count()} {kind.Key}"))}; {bare} not seen from where he stands");
        return 100.0 * lost.Count / picked;

        void Stay()
        {
            enemy.WarpPosition(place);
            match.Frames();
        }

        // At what he sees of him now.
        void Turn(Vector3 part, float left)
        {
            // Follows whatever part is open now; while none is, it keeps to the one it was given.
            part = enemy.OpenPart(eye.Position) ?? part;
            var way = Rotations.ToEuler(Rotations.Look(part - eye.Position)) - Rotations.ToEuler(Rotations.Look(eye.Forward));
            me.RotateAxis(Rotations.Signed(way.X) / left, Rotations.Signed(way.Y) / left);
            me.InverseWayPointRoutine(me.GetViewDirection());
            Stay();
        }

        string What() => $"eye {Vector3.Transform(eye.Position - me.position, Quaternion.Inverse(Rotations.Look(eye.Forward with { Y = 0 }))):0.0}{Way()}";

        // From the lens to the nearest place from which he would be seen.
        string Way()
        {
            // Tries a grid of shifts around the lens, in its own axes. The length is compared
            // first, so the costly look is taken only for places nearer than the best so far. If
            // none within 2.5 m would do, the text stays empty.
            const float Farthest = 2.5f, Stride = .1f;
            var (least, found) = (Farthest, "");
            for (float x = -Farthest; x < Farthest; x += Stride)
                for (float y = -.5f; y < Farthest; y += Stride)
                    for (float z = 0; z < 1.5f; z += .3f)
                        if (new Vector3(x, y, z) is var way && way.Length() < least && enemy.OpenPart(eye.Position + Vector3.Transform(way, eye.Rotation)) != null)
                            (least, found) = (way.Length(), $", to see him {way:0.0}");
            return found;
        }
    }
}
