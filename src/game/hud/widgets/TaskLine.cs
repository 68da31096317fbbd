namespace Game;

// How much of a level's task is left: how many are to fall, or how much there still is of the one thing that is to be destroyed.
public sealed class TaskLine : Component
{
    const float Pace = .25f;

    [Stored] public SceneObject plate;
    [Stored] public Label words;

    float wait;
    (int Text, int Left, int Percent) shown;

    protected override void Created() => plate.Active = false;

    protected override void Tick()
    {
        if ((wait -= Clock.Delta) > 0) return;
        wait = Pace;
        var count = LevelCount.Current;
        plate.Active = count != null;
        if (count == null) return;
        var now = (count.textId, count.Left, count.Percent);
        if (shown == now) return;
        bool isOnlyWorn = (shown.Text, shown.Left) == (count.textId, count.Left);
        shown = now;
        words.Text = Text(shown.Text, UIUtil.BBColor(shown.Left.ToString(), GLOBAL.UI.BB_NICKNAME))
            + (shown.Percent > 0 ? "  " + UIUtil.BBColor(shown.Percent + " %", GLOBAL.UI.BB_NICKNAME) : "");
        if (!isOnlyWorn) plate.RestartTweens();
    }
}
