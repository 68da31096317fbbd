using System.Linq;
using Game;

namespace WholeClient.Tests;

/// A calm player who wants to be in the lobby: he answers what he is asked, and leaves the match. He presses only what a mouse can reach.
public sealed class WayHome(OnlinePlayer player) : Habit(player)
{
    static readonly string[] buttons =
        ["POP_OneButton/Button", "POP_TwoButton/Right", "Result/OK", "Result/Leave", "Pause/Leave", "Guide/Next", "Banners/Skip"];

    public static bool IsTalkedTo => Scene.First<DialogControl>() is DialogControl { bCheckStep: true };

    protected override IEnumerable<float> Moves()
    {
        Desk.Tidy();
        while (true)
        {
            yield return .3f;
            foreach (float pause in Next()) yield return pause;
        }
    }

    IEnumerable<float> Next()
    {
        if (buttons.Select(Reach).FirstOrDefault(area => area != null) is TouchArea button) return Click(button);
        if (Core.ScenePresenter is not InGameScene) return Sight.Find("POP_MatchMaking").Count > 0 ? Tap(Key.Escape) : [];
        return IsTalkedTo ? Tap(Key.MouseLeft).Concat(Tap(Key.Escape)) : Tap(Key.Escape);
    }

    /// The button of that name, if a click would meet it.
    public static TouchArea? Reach(string button) => Input.MouseCaptured ? null
        : Sight.Find(button).Select(one => one.Get<TouchArea>()).OfType<TouchArea>().FirstOrDefault(IsUncovered);
}
