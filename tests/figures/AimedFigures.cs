/*
 * Plays seeded bot matches and measures how far the line of aim has slipped off an enemy when the
 * first shots leave. Play lets StillHand act once before each step of the loop, until the match
 * has a result. The hand passes through phases kept in its fields: it looks for a mark, turns
 * until the aim has rested, presses, and then only watches until the burst is over. Past and
 * Presses add up over the match, and All turns them into a percentage.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Game;
using Game.Tests;
using static Game.PVPBotDeathMatchTab;

namespace Figures;

/// How often a player who has an enemy in the cross-hair, and then does nothing but press, no longer has him there as the first shots leave:
/// he rises, the camera changes its place, and the hand lies still. SEEDS asks for more matches.
static class AimedFigures
{
    const float Step = .02f, Longest = 240;
    static readonly int seeds = Figure.Setting("SEEDS", 2);

    /// <summary>
    /// Counts are summed over the seeds before dividing, so 2 of 40 and 3 of 60 give 5 %. Without
    /// any press the result is 0. At least one seed is needed, as Aggregate throws on an empty
    /// sequence.
    /// </summary>
    public static IEnumerable<Figure> All => PvpLevels.All().Select(map => new Figure($"aimed.{map.Level}", "% of the presses on an enemy in the cross-hair go past him",
        () => Enumerable.Range(1, seeds).Select(seed => Play(map.Level, seed)).Aggregate((a, b) => (a.Past + b.Past, a.Presses + b.Presses)) is var (past, presses)
            ? 100.0 * past / Math.Max(1, presses) : 0, Long: true) { Most = 5 });

    static (int Past, int Presses) Play(string level, int seed)
    {
        MatchFigures.OpenMatch(window: false, level, new() { Difficulty = eDifficulty.Easy, Seconds = Longest }, seed);
        var (me, mode, hand) = ((CharacterHuman)GameRegistry.Current!.MyCharacter!, InGameScene.Current!.GameMode!, new StillHand());
        while (mode.GameResult == eResult.None)
        {
            hand.Act(me);
            Loop.Step(Step);
            // Refilling his health after the step keeps him in the match, so that more presses can
            // be counted.
            if (!me.IsDead() && me.fHealth_s < 300) me.InitHealth();
        }
        System.Console.WriteLine($"  {level} {seed}: {hand}");
        MatchFigures.End();
        return (hand.Past, hand.Presses);
    }
}

/// Aims until the cross-hair rests on somebody, presses, and keeps the mouse still until the first shots are out.
sealed class StillHand
{
    const float Rest = .15f, Burst = .7f, Pause = .5f, Dull = 4, Patience = 1.5f, FirstShots = .35f;       // seconds
    const float Beside = .45f;      // metres from the part that was aimed at: a body's half width and a little
    static readonly Key[] ways = [Key.W, Key.D, Key.W, Key.A, Key.S, Key.W];

    readonly List<string> past = [];
    CharacterHuman? mark;
    Vector3 within, foot;
    /// <summary>
    /// A pressedAt above 0 means that a burst is being watched; 0 means that the hand is free to
    /// aim.
    /// </summary>
    float pressedAt, restsUntil, aimsSince, onSince, sawAt;
    int moves, shots, before;
    float worst;
    string from = "", trace = "";
    Key? key;

    public int Past => past.Count;
    public int Presses { get; private set; }

    public void Act(CharacterHuman me)
    {
        // A walking key is held for one step only: it is released here on the next call, before
        // anything can return.
        if (key is { } down) Input.FeedKey(down, false);
        key = null;
        if (pressedAt > 0) { Watch(me); return; }
        if (me.IsDead() || me.AwaitsStart || Clock.Now < restsUntil) return;
        var camera = Camera.Main!.Object;
        // A mark is given up when he dies, shows no part to the camera, or has been aimed at for
        // longer than Patience. Past this line a mark that is not null has an open part, which the
        // code below relies on.
        if (mark == null || mark.IsDead() || mark.OpenPart(camera.Position) == null || Clock.Now > aimsSince + Patience) Choose(me, camera.Position);
        if (mark == null)
        {
            // With nobody to aim at he waits Dull seconds, then taps the next key of ways, which
            // starts over after the last.
            if (Clock.Now <= sawAt + Dull) return;
            (sawAt, key) = (Clock.Now, ways[moves++ % ways.Length]);
            Input.FeedKey(key.Value, true);
            return;
        }
        var turn = Turn(camera, mark.OpenPart(camera.Position)!.Value);
        // The rest starts again while the aim is off by more than .3 or he moves. Corrections
        // between .15 and .3 go on without restarting it.
        if (turn.Length() > .3f || me.IsMoving()) onSince = Clock.Now;
        if (turn.Length() > .15f) Input.FeedMouse(Vector2.Clamp(turn, new(-6), new(6)) * 10);
        if (Clock.Now < onSince + Rest) return;
        // The mouse is stopped before the press. The place aimed at is then stored relative to the
        // mark's aim target, so that Watch can follow the same spot as he moves.
        Input.FeedMouse(default);
        (within, foot) = (mark.OpenPart(camera.Position)!.Value - mark.GetAimTarget(0), mark.GetAimTarget(0));
        (pressedAt, shots, before, worst, trace) = (Clock.Now, 0, me.currentWeapon!.iRemainAmmun, 0, "");
        from = $"{LevelPlan.NameOf(me.waypointCurrent!)}, {Vector3.Distance(mark.position, me.position):0} m";
        Input.FeedKey(Key.MouseLeft, true);
    }

    void Choose(CharacterHuman me, Vector3 eye)
    {
        (mark, var least) = (null, 45f);
        // Takes the nearest visible enemy with an open part, if closer than 45 m; otherwise mark
        // stays null and the next call looks again.
        foreach (var one in me.VisibleEnemies)
            if (one.OpenPart(eye) != null && Vector3.Distance(one.position, me.position) is var away && away < least) (mark, least) = (one, away);
        aimsSince = onSince = Clock.Now;
        if (mark != null) sawAt = Clock.Now;
    }

    static Vector2 Turn(SceneObject camera, Vector3 place)
    {
        var way = Rotations.ToEuler(Rotations.Look(place - camera.Position)) - Rotations.ToEuler(Rotations.Look(camera.Forward));
        return new(Rotations.Signed(way.Y), -Rotations.Signed(way.X));
    }

    void Watch(CharacterHuman me)
    {
        var camera = Camera.Main!.Object;
        bool isOver = me.IsDead() || mark == null || mark.IsDead() || Clock.Now > pressedAt + Burst;
        // A shot is noticed by the magazine getting emptier, so rounds that leave within one step
        // count as one.
        if (!isOver && me.currentWeapon is var gun && gun != null && gun.iRemainAmmun < before)
        {
            before = gun.iRemainAmmun;
            shots++;
            var way = mark!.GetAimTarget(0) + within - camera.Position;
            // Taking away the share along the view leaves the sideways miss: .5 m beside the line
            // at 20 m gives .5, which is more than Beside.
            var off = way - camera.Forward * Vector3.Dot(way, camera.Forward);
            float aside = Vector3.Dot(off, camera.Right), above = off.Y;
            trace += $" {aside:0.0}/{above:0.0}";
            // Later shots enter the trace but not the verdict, and neither does a mark who is
            // hidden by now.
            if (shots <= 3 && mark.OpenPart(camera.Position) != null) worst = MathF.Max(worst, off.Length());
        }
        if (!isOver) return;
        // A press that fired nothing is not counted at all.
        if (shots > 0 && mark != null)
        {
            Presses++;
            if (worst > Beside) past.Add($"{worst:0.0} m: {from}, he went {Vector3.Distance(mark.GetAimTarget(0), foot):0.0} m, {mark.GetAimTarget(0).Y - foot.Y:0.0} up{(mark.IsDead() ? ", killed" : "")}: right/up{trace}");
        }
        Input.FeedKey(Key.MouseLeft, false);
        (pressedAt, mark, restsUntil) = (0, null, Clock.Now + Pause);
    }

    public override string ToString() => $"{Past} of {Presses}\n    {string.Join("\n    ", past)}";
}
