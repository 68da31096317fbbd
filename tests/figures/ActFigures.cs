using System.Collections.Generic;
using System.Diagnostics;
using Engine;
using Game;

namespace Figures;

/// What the act costs, from the range to its ending. It is played in a hurry, and one second in ten is drawn.
static class ActFigures
{
    const float Step = .02f, LongestAct = 720;
    const int Period = 500, Drawn = 50;     // frames

    public static readonly Figure[] All = [new("act.fps", "fps", () => 1000 / MedianFrame(), Long: true, Least: 60)];

    static double MedianFrame()
    {
        MatchFigures.OpenLevel(window: true, MatchFigures.TrainingGround, null);
        var frames = new List<double>();
        WalkToTheGate();
        using (var player = new FairPlayer())
            for (int frame = 0; !GameUI.IsShowResultWnd() && frame * Step < LongestAct; frame++)
            {
                DesktopApplication.Hurries = frame % Period >= Drawn;
                player.Act();
                Me.InitHealth();
                long start = Stopwatch.GetTimestamp();
                Loop.Step(Step);
                if (!DesktopApplication.Hurries) frames.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
        DesktopApplication.Hurries = false;
        MatchFigures.End();
        frames.Sort();
        return frames[frames.Count / 2];
    }

    static GameCharacter Me => GameRegistry.Current!.MyCharacter!;

    static void WalkToTheGate()
    {
        DesktopApplication.Hurries = true;
        Play(6);
        for (int link = 0; link < 3; link++)
        {
            Input.FeedKey(Key.D, true);
            Play(.2f);
            Input.FeedKey(Key.D, false);
            Play(4);
        }
    }

    static void Play(float seconds)
    {
        for (float played = 0; played < seconds; played += Step) Loop.Step(Step);
    }
}
