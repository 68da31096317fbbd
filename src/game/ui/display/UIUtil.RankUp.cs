namespace Game;

public static partial class UIUtil
{
    // A higher level waits to be celebrated, together with those that he reaches before he has time for it.
    public static void CheckRankUp(int oldLevel, int newLevel)
    {
        if (newLevel <= oldLevel) return;
        if (!Data.IsRankUp) Data.RankUpFrom = oldLevel;
        Data.IsRankUp = true;
    }

    // `then` follows when the player has read it.
    public static void ShowRankUpUI(PopUpPage.ProcessAction? then = null)
    {
        var data = Core.Presenter.Get<QZManager>();
        if (data == null || !data.IsRankUp) return;
        data.IsRankUp = false;
        PopUps.PopUpClick(EPopUpMenu.POP_RankUP, then);
    }
}
