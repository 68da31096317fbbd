namespace Game;

public static partial class UIUtil
{
    // A level that he reaches before he first enters the lobby waits there, too, to be celebrated.
    public static void CheckRankUp(int oldLevel, int newLevel)
    {
        if (newLevel > oldLevel && Data.HeardOfLevel == 0) Data.HeardOfLevel = oldLevel;
    }

    public static void ShowRankUpUI()
    {
        if (Data.IsRankUp) PopUps.PopUpClick(EPopUpMenu.POP_RankUP);
    }
}
