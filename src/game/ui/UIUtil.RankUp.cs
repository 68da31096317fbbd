/*
 * Carries a level rise from CheckRankUp to a later ShowRankUpUI by a flag in QZManager, cleared
 * before the popup opens so that it shows once.
 */
namespace Game;

public static partial class UIUtil
{
    // A higher level waits to be celebrated.
    public static void CheckRankUp(int oldLevel, int newLevel)
    {
        if (newLevel > oldLevel) Core.Presenter.Get<QZManager>()!.IsRankUp = true;
    }

    public static void ShowRankUpUI()
    {
        var data = Core.Presenter.Get<QZManager>();
        if (data == null || !data!.IsRankUp) return;
        data.IsRankUp = false;
        GlobalUI.instance!.PopUpClick(EPopUpMenu.POP_RankUP);
    }
}
