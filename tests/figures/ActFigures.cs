using System;
using System.Collections.Generic;
using System.Diagnostics;
using Engine;
using Game;

namespace Figures;

/// What the act costs, from the gate to its ending. It is played in a hurry, and one second in ten is drawn.
static class ActFigures
{
    const float Step = .02f, LongestAct = 720, LongestWay = 60;
    const int Period = 500, Drawn = 50;     // frames

    public static readonly Figure[] All = [new("act.fps", "fps", () => 1000 / MedianFrame(), Long: true, Least: 60)];

    static double MedianFrame()
    {
        var frames = new List<double>();
        PlayThrough(window: true, frame =>
        {
            DesktopApplication.Hurries = frame % Period >= Drawn;
            long start = Stopwatch.GetTimestamp();
            Loop.Step(Step);
            if (!DesktopApplication.Hurries) frames.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        });
        frames.Sort();
        return frames[frames.Count / 2];
    }

    /// From the gate to the ending; each call steps the game once.
    internal static void PlayThrough(bool window, Action<int> play)
    {
        MatchFigures.OpenLevel(window, MatchFigures.TrainingGround, null);
        EnterTheDepot();
        using (var player = new FairPlayer())
            for (int frame = 0; !GameUI.IsShowResultWnd() && frame * Step < LongestAct; frame++)
            {
                player.Act();
                Me.InitHealth();
                play(frame);
            }
        DesktopApplication.Hurries = false;
        MatchFigures.End();
    }

    static GameCharacter Me => GameRegistry.Current!.MyCharacter!;

    // As who has chosen it in the lobby: the range's gate brings him to the depot's.
    static void EnterTheDepot()
    {
        DesktopApplication.Hurries = true;
        Until(() => Me is CharacterHuman { bFirstMoveArrived: true, bLockInput: false });
        RangeGate.Current!.enter.StartTrigger();
        Until(() => LevelTask.Current != null);
    }

    static void Until(Func<bool> reached)
    {
        for (float played = 0; !reached(); played += Step)
        {
            if (played > LongestWay) throw new TimeoutException(Sight.Tree());
            Loop.Step(Step);
        }
    }
}
