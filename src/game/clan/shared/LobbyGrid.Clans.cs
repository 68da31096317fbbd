/*
 * Adds the clan's rows to the grid: each method names a cell type to Fill and hands it a callback
 * that puts the item into the cell. Clans and rankings pass a flag along with the item. A new kind
 * of row needs a cell with its own SetItem and a method like these.
 */
namespace Game;

// The cells of the clans' lists.
public sealed partial class LobbyGrid
{
    public void AddClanInfoItem(ClanInfo item, bool bJoinList) => Fill<ClanItem>(cell => cell.SetItem(item, bJoinList));
    public void AddClanMarkItem(ClanMarkSampleInfo item) => Fill<ClanMarkItem>(cell => cell.SetItem(item));
    public void AddClanMemberItem(ClanMemberInfo item) => Fill<ClanMemberInfoItem>(cell => cell.SetItem(item));
    public void AddBoardNoticeItem(ClanBoard_Notice item) => Fill<ClanBoard_NoticeItem>(cell => cell.SetItem(item));
    public void AddBoardHistoryItem(ClanBoard_History item) => Fill<ClanBoard_HistoryItem>(cell => cell.SetItem(item));
    public void AddBoardJoinReqItem(ClanMemberInfo item) => Fill<ClanBoard_JoinReqItem>(cell => cell.SetItem(item));
    public void AddClanRankingItem(ClanInfo item, bool bSeason) => Fill<ClanRankItem>(cell => cell.SetItem(item, bSeason));
    public void AddClanShopItem(ClanShopItemInfo item) => Fill<ClanShopItem>(cell => cell.SetItem(item));
}
