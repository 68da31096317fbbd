namespace Game;

public sealed partial class GameUI
{
    [Stored] public SceneObject? objCombo;      // carries the ComboUI

    // The page that tells how the match ended.
    public void ShowResultPage(bool bShow, bool bWin) { }
}
