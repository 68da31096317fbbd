/*
 * Judges the lines of the display as they stand at the moment of the call. ExpectApart compares
 * the rectangles of the lines that are seen, and ExpectOne counts those that give the player an
 * order. Both ask IsSeen first, so a hidden line may lie anywhere. They look once and do not run
 * the game on, so a caller has to repeat them from frame to frame.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// What can be read in the middle and the upper part of the picture.
static class ReadLines
{
    static IEnumerable<SceneObject> All(GameUI hud) =>
    [
        hud.uiNews.Object, hud.GetUIWnd(eUIWndType.SimpleNotice)!.Object, hud.controller.objNoCover, hud.objNext, hud.uiKillMarkPlate.Object, hud.objCombo,
        hud.objMsgBoard, hud.objGreatBoard, hud.objFunctional.Find("Start")!,
        hud.Object.Find("Main/Demolition/Fuse")!, hud.Object.Find("Main/Demolition/Fuse/Task")!, hud.Object.Find("Main/Demolition/Fuse/Alarm")!,
        hud.Object.Find("Main/Top/Clock")!, hud.uiKiller.Object,
    ];

    /// Praise, the clock and the line of what to do aside, he is told one thing at a time.
    public static void ExpectOne(string when)
    {
        var hud = GameUI.instance!;
        SceneObject[] orders =
        [
            hud.uiNews.Object, hud.GetUIWnd(eUIWndType.SimpleNotice)!.Object, hud.controller.objNoCover,
            hud.Object.Find("Main/Demolition/Fuse/Task")!, hud.Object.Find("Main/Demolition/Fuse/Alarm")!,
        ];
        var read = Array.FindAll(orders, IsSeen);
        Assert.True(read.Length <= 1, $"{when}: {string.Join(" and ", read.Select(line => line.Parent!.Name + "/" + line.Name))} at once");
    }

    public static void ExpectApart(string when)
    {
        // Holds the lines already passed, so each new one is compared with those before it and
        // each pair is tested once.
        var seen = new List<(string Name, Vector3 Low, Vector3 High)>();
        foreach (var line in All(GameUI.instance!))
        {
            if (!IsSeen(line)) continue;
            // Locate gives the middle, so half the size is taken off and added. A line that is
            // seen has to carry a Widget, or its size cannot be had.
            var (middle, half) = (GameUI.UiRoot!.Locate(line), new Vector3(line.Get<Widget>()!.Size / 2, 0));
            var (low, high) = (middle - half, middle + half);
            // Two rectangles overlap only if they do so in both directions. The comparisons are
            // strict: one from 0 to 10 and one from 10 to 20 touch and still pass.
            foreach (var other in seen)
                Assert.False(low.X < other.High.X && other.Low.X < high.X && low.Y < other.High.Y && other.Low.Y < high.Y,
                    $"{when}: {line.Name} from {low} to {high} lies on {other.Name} from {other.Low} to {other.High}");
            seen.Add((line.Name, low, high));
        }
    }

    /// <summary>
    /// A line is hidden if it or anything above it is switched off or has a panel with alpha 0. One
    /// that is half faded still counts as seen.
    /// </summary>
    static bool IsSeen(SceneObject line)
    {
        for (SceneObject? at = line; at != null; at = at.Parent)
            if (!at.Active || at.Get<Panel>() is var panel && panel != null && panel.Alpha == 0) return false;
        return true;
    }
}
