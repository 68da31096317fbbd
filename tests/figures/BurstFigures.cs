/*
 * Measures how many bursts at an enemy already seen are wasted, by letting EagerHand play matches
 * on each level. EagerHand.Act runs before every step and goes through phases told apart by two
 * fields: without a mark it chooses one, with a mark and pressedAt at 0 it turns, with pressedAt
 * set it fires and watches. End closes whichever phase is running, books the burst if shots were
 * fired, and starts a pause. The counts live on across matches, while Rest clears the phase
 * between them.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Game;
using Game.Tests;

namespace Figures;

/// How often a player in a match sees an enemy, turns to him and presses, and then fires into something within arm's reach, or has that one hidden from him
/// although he has not gone. SEEDS asks for more matches.
static class BurstFigures
{
    const float Step = .02f, Longest = 240;

    public static IEnumerable<Figure> All => PvpLevels.All().Select(map => new Figure($"bursts.{map.Level}", "% of the bursts at an enemy he has seen are wasted",
        () => Play(map.Level), Long: true) { Most = 5 });

    static double Play(string level)
    {
        // One hand serves all seeds, so the percentage is over all bursts together and not an
        // average of matches.
        var hand = new EagerHand();
        for (int seed = 1; seed <= Figure.Setting("SEEDS", 2); seed++)
        {
            MatchFigures.OpenMatch(window: false, level, new() { Difficulty = PVPBotDeathMatchTab.eDifficulty.Easy, Seconds = Longest }, seed);
            var (me, mode) = ((CharacterHuman)GameRegistry.Current!.MyCharacter!, InGameScene.Current!.GameMode!);
            while (mode.GameResult == eResult.None)
            {
                hand.Act(me);
                Loop.Step(Step);
                // Health under 300 is filled up again after the step, so wounds don't add up to a
                // death that would cut the bursts short.
                if (!me.IsDead() && me.fHealth_s < 300) me.InitHealth();
            }
            MatchFigures.End();
            hand.Rest();
        }
        System.Console.WriteLine($"  {level}: {hand}");
        // Without any burst the result is 0.
        return 100.0 * hand.Wasted / System.Math.Max(1, hand.Bursts);
    }
}

/// Turns to the nearest enemy in his picture, presses as soon as his view rests, and keeps the cross-hair on him as well as a hand can.
sealed class EagerHand
{
    const float Still = .1f, Patience = 1, Burst = 1.1f, Pause = .5f, Dull = 4, Follows = 6, Later = .5f, OnTarget = .3f;       // seconds, a second, degrees
    const float CloseBy = 3, Margin = .04f;         // metres; of the picture
    const int FirstShots = 3;
    static readonly Key[] ways = [Key.W, Key.D, Key.W, Key.A, Key.S, Key.W];

    readonly List<string> wasted = [];
    CharacterHuman? mark;
    /// <summary>
    /// The eye's place when the mark was chosen, and the point aimed at. An enemy still open from
    /// pickedFrom has not gone, so whatever hides him now came with the turn of the view.
    /// </summary>
    Vector3 pickedFrom, part;
    float pickedAt, stillSince, pressedAt, restsUntil, sawAt;
    /// <summary>
    /// The ammunition at the last look, by whose fall a shot is noticed; then the shots of this
    /// burst, those that struck close by, and the position in the round of walking keys.
    /// </summary>
    int before, shots, close, moves;
    int unwarned, alarms;
    bool isLost, isWarned;          // by the red cross, as he presses
    string what = "";
    Key? key;

    public int Bursts { get; private set; }
    public int Wasted => wasted.Count;

    /// <summary>
    /// Forgets the mark and the times, which belong to the match just ended; the wasted bursts and
    /// the counts stay.
    /// </summary>
    public void Rest() => (mark, pressedAt, restsUntil, sawAt, key) = (null, 0, 0, 0, null);

    public void Act(CharacterHuman me)
    {
        // A walking key is held from one call to the next, thus for a single step.
        if (key is { } down) Input.FeedKey(down, false);
        key = null;
        Input.FeedMouse(default);
        // While he is dead this ends anew at each call and moves restsUntil along, so he also
        // waits for Pause after he is back.
        if (me.IsDead() || mark != null && mark.IsDead() || pressedAt > 0 && Clock.Now > pressedAt + Burst) { End(); return; }
        if (me.AwaitsStart || Clock.Now < restsUntil) return;
        var camera = Camera.Main!.Object;
        if (mark == null)
        {
            Choose(me, camera.Position);
            return;
        }
        // If the mark can't be seen from the camera, the part visible from the first place is
        // aimed at, and failing that the last one known, so the view doesn't jump.
        part = mark.OpenPart(camera.Position) ?? mark.OpenPart(pickedFrom) ?? part;
        var turn = Turn(camera, part);
        if (pressedAt > 0)
        {
            // During the burst only a part of the remaining angle is fed at each step, so the aim
            // lags behind a running enemy.
            Input.FeedMouse(turn * 10 * Clock.Closing(Follows));
            Watch(me, camera);
            return;
        }
        // The moment moves on as long as the view is more than .3 degrees off, so it ends up as
        // the time since when the aim has rested.
        if (turn.Length() > OnTarget) stillSince = Clock.Now;
        Input.FeedMouse(Vector2.Clamp(turn, new(-9), new(9)) * 10);
        // Presses after .1 s of rest, or 1 s after the choice even if the aim never rests. Chosen
        // at 10.0 and on target from 10.3, he presses at about 10.4; with a mark that keeps
        // running, at 11.0.
        if (Clock.Now < stillSince + Still && Clock.Now < pickedAt + Patience) return;
        // An enemy who has ducked or left, or a soldier on the move, ends the try before the
        // press. As pressedAt is still 0, End books nothing.
        if (me.IsMoving() || mark.OpenPart(pickedFrom) == null) { End(); return; }
        (pressedAt, shots, close, isLost, before) = (Clock.Now, 0, 0, false, me.currentWeapon!.iRemainAmmun);
        what += mark.OpenPart(camera.Position) == null ? $" lost as he turned {From(me, camera)}" : $" pressed {From(me, camera)}";
        // Read before the button goes down, since it is to tell whether the red cross warned him
        // ahead of the first shot.
        isWarned = DynamicUI.instance!.objBlocked.Active;
        Input.FeedKey(Key.MouseLeft, true);
    }

    void End()
    {
        // Tries that were given up and presses without a shot don't count as bursts.
        if (pressedAt > 0 && shots > 0)
        {
            Bursts++;
            // Compares the warning with what happened: close strikes without a red cross, and on
            // the next line a red cross without close strikes.
            if (close > 0 && !isWarned) unwarned++;
            if (close == 0 && isWarned) alarms++;
            if (close > 0 || isLost) wasted.Add($"{(close > 0 ? $"{close} close " : "")}{(isLost ? "lost " : "")}{what}");
        }
        Input.FeedKey(Key.MouseLeft, false);
        (pressedAt, mark, restsUntil) = (0, null, Clock.Now + Pause);
    }

    void Choose(CharacterHuman me, Vector3 eye)
    {
        // Both the farthest distance allowed and the nearest found so far: the first enemy has to
        // be nearer than 45 m, each further one nearer than the last taken.
        float least = 45;
        if (!me.IsMoving())
            foreach (var one in me.VisibleEnemies)
                if (one.OpenPart(eye) is { } seen && Camera.Main!.WorldToViewport(seen) is { Z: > 0, X: > Margin and < 1 - Margin, Y: > Margin and < 1 - Margin }
                    && Vector3.Distance(one.position, me.position) is var away && away < least) (mark, least, part) = (one, away, seen);
        if (mark != null)
        {
            (pickedFrom, pickedAt, stillSince, sawAt) = (eye, Clock.Now, Clock.Now, Clock.Now);
            var turn = Turn(Camera.Main!.Object, part);
            what = $"{LevelPlan.NameOf(me.waypointCurrent!)}{(me.IsAtCorner ? " corner" : "")}{(me.HasBackToCover ? " back" : "")} {least:0} m, turned {turn.X:0}, picked {From(me, Camera.Main!.Object)}";
        }
        else if (Clock.Now > sawAt + Dull)
        {
            (sawAt, key) = (Clock.Now, ways[moves++ % ways.Length]);
            // Act lifts the key at its next call. With sawAt set to now, the next key follows only
            // after another 4 s without a mark.
            Input.FeedKey(key.Value, true);
        }
    }

    /// <summary>
    /// Where the camera is relative to the soldier, turned into the camera's level heading, so that
    /// the same shoulder reads alike whichever way he looks.
    /// </summary>
    static string From(CharacterHuman me, SceneObject camera) =>
        $"{Vector3.Transform(camera.Position - me.position, Quaternion.Inverse(Rotations.Look(camera.Forward with { Y = 0 }))):0.0}";

    static Vector2 Turn(SceneObject camera, Vector3 place)
    {
        // The difference of two headings, in degrees: X is the turn about the upright axis, Y the
        // tilt with its sign reversed, as the mouse is fed.
        var way = Rotations.ToEuler(Rotations.Look(place - camera.Position)) - Rotations.ToEuler(Rotations.Look(camera.Forward));
        return new(Rotations.Signed(way.Y), -Rotations.Signed(way.X));
    }

    // Who has gone or ducked is lost to anybody: only one counts who would still be seen from where the camera was.
    void Watch(CharacterHuman me, SceneObject camera)
    {
        if (me.currentWeapon is var gun && gun != null && gun.iRemainAmmun < before)
        {
            before = gun.iRemainAmmun;
            // Only the first three shots are judged, by the level distance from the soldier and
            // not from the camera, and only while the mark could still be seen from the first
            // place.
            if (++shots <= FirstShots && me.StruckScenery is { } struck && ((struck - me.position) with { Y = 0 }).Length() < CloseBy && mark!.OpenPart(pickedFrom) != null)
            {
                close++;
                what += $" struck {((struck - me.position) with { Y = 0 }).Length():0.0} m from {From(me, camera)}";
            }
        }
        // The view is judged once it has settled, in a short window: for a press at 10.00 between
        // 10.50 and 10.55, which is two or three steps.
        if (isLost || Clock.Now < pressedAt + Later || Clock.Now > pressedAt + Later + .05f) return;
        if (mark!.OpenPart(camera.Position) == null && mark.OpenPart(pickedFrom) != null)
        {
            isLost = true;
            what += $" hidden from {From(me, camera)}";
        }
    }

    public override string ToString() => $"{Wasted} of {Bursts}, {unwarned} into a cover without a red cross before, {alarms} with one past it\n    {string.Join("\n    ", wasted)}";
}
