/*
 * Sizes the scroll list to the number of leagues and starts it near the player's own; RankTierItem
 * marks its row by the same MyTier.
 */
namespace Game;

// All leagues, the highest first, opened at the player's own.
public sealed class POP_RankTier : PopUpPage
{
    const int RowsAbove = 3;

    [Stored] public JX_ScrollView scrollview;

    public static eRankTier MyTier => UIUtil.GetCurrRankTier(PopPvPUserInfo.PvP_MyInfo.elo_point, PopPvPUserInfo.PvP_MyInfo.EloRankingPVP);

    public override void EnterPopUp()
    {
        int count = GameFactory.Count<ovTierInfo>();
        scrollview.Init(count);
        // With 8 leagues and tier 2, his row is 5 and the list is asked for row 3.
        scrollview.RefreshForIndex(0, Math.Max(count - (int)MyTier - RowsAbove, 0));
    }

    public override void ClosePopUp() => CloseItself();
}
