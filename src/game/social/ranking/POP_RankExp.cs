/*
 * Sizes the scroll list to the number of ranks and starts it near the player's own.
 */
namespace Game;

// All ranks, the highest first, opened at the player's own.
public sealed class POP_RankExp : PopUpPage
{
    const int RowsAbove = 4;

    [Stored] public JX_ScrollView scrollview;

    public int itemsize;

    public override void EnterPopUp()
    {
        Ad_Banner.HideShown();
        itemsize = GameFactory.Count<ovRankInfo>();
        scrollview.Init(itemsize);
        // With 100 ranks and level 30, his row is 70 and the list is asked for row 66; near the
        // top the result is held at 0.
        scrollview.RefreshForIndex(0, Math.Max(itemsize - Me.Level - RowsAbove, 0));
    }

    public override void ClosePopUp()
    {
        Ad_Banner.ShowOnStartPages();
        CloseItself();
    }
}
