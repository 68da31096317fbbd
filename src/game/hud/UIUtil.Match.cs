namespace Game;

public static partial class UIUtil
{
    public static void ShowResultPage(bool bShow, bool bWin)
    {
        var hud = GameUI.instance;
        if (hud != null) hud.ShowResultPage(bShow, bWin);
    }
}
