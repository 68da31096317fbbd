namespace Game;

// Whom I watch while I wait for the next round.
public sealed class UIWnd_DemModeSpectating : UIWndBase
{
    const int WatchingText = 9186;

    [Stored] public Label targetName;

    public void SetTargetName(string name) =>
        targetName.Text = $"{UIUtil.BBColor(Text(WatchingText), "ffffff")} {UIUtil.BBColor(Label.Escape(name), "e3a51a")}";

    [Handler] public void OnClick_PrevPlayer() => SpectatingHelper.WatchPrevPlayer();
    [Handler] public void OnClick_NextPlayer() => SpectatingHelper.WatchNextPlayer();
}
