namespace Game;

// How much of a level's task is left.
public sealed class TaskLine : Component
{
    const float Pace = .25f;

    [Stored] public SceneObject plate;
    [Stored] public Label words;

    float wait;
    (int Text, int Left) shown;

    protected override void Created() => plate.Active = false;

    protected override void Tick()
    {
        if ((wait -= Clock.Delta) > 0) return;
        wait = Pace;
        var count = LevelCount.Current;
        plate.Active = count != null;
        if (count == null || shown == (count.textId, count.Left)) return;
        shown = (count.textId, count.Left);
        words.Text = Text(shown.Text, UIUtil.BBColor(shown.Left.ToString(), GLOBAL.UI.BB_NICKNAME));
        plate.RestartTweens();
    }
}
