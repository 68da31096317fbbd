/*
 * Plays matches on each map and asks of each press of the trigger whether the view drifted by
 * itself. In each frame QuickHand feeds the input, the loop takes a step, and SlipWatch looks at
 * the outcome; that order lets the watch see the input and the camera of the same frame. SlipWatch
 * picks an enemy when a press begins, follows the spot where he was, and judges once the watch
 * ends. QuickHand also plays for other figures.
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

/// How often the view takes the cross-hair off an enemy whom the player has chosen: from the moment in which he presses the trigger an enemy
/// who stands still moves in the picture by what the mouse turns, and by nothing else. SEEDS asks for more matches.
static class SlipFigures
{
    const float Step = .02f, Longest = 240;
    static readonly int seeds = Figure.Setting("SEEDS", 2);

    /// <summary>
    /// Slips and presses are added up over the seeds before the division, so each press weighs the
    /// same, whichever match it is from.
    /// </summary>
    public static IEnumerable<Figure> All => PvpLevels.All().Select(map => new Figure($"slips.{map.Level}", "% of the presses take the view off an enemy who stands still",
        () => Enumerable.Range(1, seeds).Select(seed => Play(map.Level, seed)).Aggregate((a, b) => (a.Slips + b.Slips, a.Presses + b.Presses)) is var (slips, presses)
            ? 100.0 * slips / presses : 0, Long: true) { Most = 2 });

    static (int Slips, int Presses) Play(string level, int seed)
    {
        MatchFigures.OpenMatch(window: false, level, new() { Difficulty = eDifficulty.Easy, Seconds = Longest }, seed);
        var (me, mode, watch) = ((CharacterHuman)GameRegistry.Current!.MyCharacter!, InGameScene.Current!.GameMode!, new SlipWatch());
        var player = new QuickHand();
        while (mode.GameResult == eResult.None)
        {
            player.Act(me);
            Loop.Step(Step);
            watch.Look(me);
        }
        System.Console.WriteLine($"  {level} {seed}: {watch}");
        MatchFigures.End();
        return (watch.Slips, watch.Presses);
    }
}

sealed class SlipWatch
{
    const float Near = 6, Off = 2.5f, Watched = 1.2f, Least = .25f;     // degrees from the cross-hair, and off his place in the picture; seconds
    const float Strayed = .2f, Chosen = 8;      // metres; degrees: who turns so far means somebody else

    readonly List<string> slips = [];
    CharacterHuman? enemy;
    Vector3 place, foot;
    Vector2 before, turned;
    float pressedAt, most;
    string at = "", way = "";
    bool wasPressed;

    public int Slips => slips.Count;
    public int Presses { get; private set; }

    public void Look(CharacterHuman me)
    {
        bool pressed = Input.Held(Key.MouseLeft) && !me.IsDead() && !me.AwaitsStart;
        // Only a fresh press starts a watch, and only while none is running. Holding the trigger
        // after a watch has ended starts no other.
        if (pressed && !wasPressed && enemy == null) Begin(me);
        else if (enemy != null) Follow(me, pressed);
        wasPressed = pressed;
    }

    void Begin(CharacterHuman me)
    {
        var camera = Camera.Main!.Object;
        // Shrinks with each better find, so the enemy closest to the cross-hair wins: of 5, 3 and
        // 4 degrees, the one at 3.
        float least = Near;
        foreach (var one in me.VisibleEnemies)
            if (one.OpenPart(camera.Position) is { } part && Vectors.Angle(part - camera.Position, camera.Forward) is var off && off < least)
                (enemy, place, least) = (one, part, off);
        // A press with nobody within six degrees was not meant for an enemy and is not counted.
        if (enemy == null) return;
        (foot, before, turned, pressedAt, most, way) = (enemy.position, Offset(), default, Clock.Now, 0, "");
        at = $"{LevelPlan.NameOf(me.waypointCurrent!)}{(me.IsMoving() ? " on the run" : "")}, {Vector3.Distance(place, me.position):0} m";
    }

    /// <summary>
    /// How far the cross-hair is from the remembered spot, not from the enemy as he is now. Begin
    /// must have set the spot first. The vertical part changes its sign to match the mouse.
    /// </summary>
    Vector2 Offset()
    {
        var camera = Camera.Main!.Object;
        var seen = Rotations.ToEuler(Rotations.Look(place - camera.Position)) - Rotations.ToEuler(Rotations.Look(camera.Forward));
        return new(Rotations.Signed(seen.Y), -Rotations.Signed(seen.X));
    }

    void Follow(CharacterHuman me, bool pressed)
    {
        turned += new Vector2(Input.Axis("Mouse X"), Input.Axis("Mouse Y"));
        // What the mouse did is added back, and what remains the view did alone. If the spot was 3
        // degrees to the right and the mouse turns 2 towards it, 1 - 3 + 2 leaves 0.
        var off = Offset() - before + turned;
        // Only sideways drift counts, less 45 % of the player's own turn: 4 degrees of drift with
        // 2 turned give 3.1, which is a slip, while 3 degrees give 2.1, which is not.
        most = MathF.Max(most, MathF.Abs(off.X) - .45f * MathF.Abs(turned.X));
        // The trace for the report; a minus behind a number marks a frame in which he was not
        // firing.
        way += $" {off.X:0.0}{(me.eActionState == EActionState.Fire ? "" : "-")}";
        // The watch goes on only while all of this holds. Release, death, a step aside, a large
        // turn or the end of the time closes it.
        if (pressed && !enemy!.IsDead() && Vector3.Distance(enemy.position, foot) < Strayed && turned.Length() < Chosen && Clock.Now < pressedAt + Watched) return;
        // A watch of a quarter of a second or less tells too little, and counts neither as a press
        // nor as a slip.
        if (Clock.Now > pressedAt + Least)
        {
            Presses++;
            if (most > Off) slips.Add($"{most:0.0} degrees: {at}:{way}");
        }
        enemy = null;
    }

    public override string ToString() => $"{Slips} of {Presses}\n    {string.Join("\n    ", slips)}";
}

/// Turns at once by what he sees, presses at once, and corrects three times a second.
sealed class QuickHand
{
    static readonly Key[] ways = [Key.W, Key.D, Key.W, Key.A, Key.S, Key.W];
    const float Look = .3f, Burst = 1.5f, Pause = .7f, Dull = 5;
    CharacterHuman? mark;
    Vector2 left;
    int frames, moves;
    float looksAt, firesUntil, sawAt;
    Key? key;

    /// <summary>
    /// Call it once a frame before the loop's step. A turn under way comes first, then the end of a
    /// burst, then the next look around.
    /// </summary>
    public void Act(CharacterHuman me)
    {
        // A walking key is held for one frame only, and let go at the next call.
        if (key is { } down) Input.FeedKey(down, false);
        key = null;
        if (me.IsDead()) { Input.FeedKey(Key.MouseLeft, false); firesUntil = 0; return; }
        if (frames > 0)
        {
            frames--;
            // Three frames in a row each feed a third of the turn.
            Input.FeedMouse(left * 10 / 3);
            // Once the turn is done a burst begins, unless one is still running; then the turn was
            // a mere correction and the burst keeps its end.
            if (frames == 0 && firesUntil < Clock.Now) (firesUntil, looksAt) = (Clock.Now + Burst, Clock.Now + Look);
            if (frames == 0) Input.FeedKey(Key.MouseLeft, true);
            return;
        }
        // Zero stands for no burst, so the pause is set once and not in every frame.
        if (firesUntil > 0 && Clock.Now > firesUntil) { Input.FeedKey(Key.MouseLeft, false); firesUntil = 0; looksAt = Clock.Now + Pause; }
        if (Clock.Now < looksAt) return;
        var camera = Camera.Main!.Object;
        looksAt = Clock.Now + Look;
        var last = mark;
        mark = null;
        // Nobody counts from 60 m on. The last target's distance is halved so that he is not
        // dropped lightly: at 30 m he counts as 15 and beats a new one at 20.
        float least = 60;
        foreach (var one in me.VisibleEnemies)
            if (one.OpenPart(camera.Position) != null && Vector3.Distance(one.position, me.position) * (one == last ? .5f : 1) is var away && away < least) (mark, least) = (one, away);
        if (mark != null)
        {
            var way = Rotations.ToEuler(Rotations.Look(mark.OpenPart(camera.Position)!.Value - camera.Position)) - Rotations.ToEuler(Rotations.Look(camera.Forward));
            (left, frames, sawAt) = (new(Rotations.Signed(way.Y), -Rotations.Signed(way.X)), 3, Clock.Now);
        }
        else if (Clock.Now > sawAt + Dull) { sawAt = Clock.Now; key = ways[moves++ % ways.Length]; Input.FeedKey(key.Value, true); }
    }
}
