/*
 * Requests for clan rankings, aid rewards, the clan shop, donations and attendance. Each method
 * returns steps that the caller has to start; the replies are written into shared static state
 * such as Clan, ClanSide and the pop-ups' lists, and onComplete tells the caller how it went.
 */
using static Game.eProtocol;

namespace Game;

// How clans stand, and what the player gives to his and gets from it.
public sealed partial class WebProtocols
{
    const int AidReward = 5811;     // the item that quests ask for

    public Steps GetClanRanking(eClanRankingType clanRankingType, OnProtocolComplete onComplete)
    {
        var clans = PopClan_RankInfo.clanRankingList;
        return List(new(PROTOCOL_CLAN_RANKING) { (int)clanRankingType }, clans, onComplete, reply =>
        {
            Into(clans, GLOBAL.CLAN.MAX_CLAN_RANKING)(reply);
            // Rows without a rank of at least 1 are dropped before sorting, or they would stand at
            // the top: ranks 3, 0, 1 become 1, 3.
            clans.RemoveAll(clan => clan.ranking < 1);
            clans.Sort((a, b) => a.ranking.CompareTo(b.ranking));
        });
    }

    /// <summary>
    /// Needs Clan.clid to be known already. It overwrites only the ranking fields of the player's
    /// clan.
    /// </summary>
    public Steps GetMyClanRanking(eClanRankingType clanRankingType, OnProtocolComplete onComplete) =>
        Packet(new(PROTOCOL_CLAN_MYCLAN_RANKING) { Clan.clid, (int)clanRankingType }, onComplete, reply =>
        {
            Clan.ranking = reply.GetValue<int>("crank", 0);
            Clan.ranking_AidPoint = reply.GetValue<uint>("cexp", 0);
            Clan.ranking_SeasonAidPoint = reply.GetValue<uint>("tier_point", 0);
        });

    /// <summary>
    /// The packet's result is kept in ok and handed on only after the quest report has ended, so
    /// the caller does not continue while that is under way.
    /// </summary>
    public Steps ClanAidReward(OnProtocolComplete onComplete)
    {
        bool ok = false;
        yield return Wait.For(Packet(new(PROTOCOL_CLAN_AID_REWARD) { Me.USN }, done => ok = done, reply =>
        {
            ClanSide.clanRewardCount = reply.GetValue<int>("aid_give_cnt", 0);
            TakeCoins(reply);
        }));
        // Has to follow the packet, whose reply sets the count that is reported here.
        yield return Wait.For(ReportAndWait(
            new Quest_CheckValueData(ENewCondition.Get_Item, ClanSide.clanRewardCount, AidReward, eMissionLayer.ALL)));
        onComplete(ok);
    }

    static void TakeCoins(WebProcessor.JSResult reply) => ClanSide.clanCoin = reply.GetValue<long>("clan_coin", 0);

    /// <summary>
    /// The reply carries the new balance of clan coins, which replaces the old one; nothing is
    /// subtracted here.
    /// </summary>
    public Steps ClanShopBuyItem(int itemId, int count, OnProtocolComplete onComplete) =>
        Packet(new(PROTOCOL_CLAN_CLANSHOP_BUY_ITEM) { Me.USN, itemId, count }, onComplete, TakeCoins);

    /// <summary>
    /// Also the second half of a refresh: ClanShopRefresh empties this same list and reads nothing
    /// into it, so this request must follow to fill it.
    /// </summary>
    public Steps ClanShopList(OnProtocolComplete onComplete) =>
        List(new(PROTOCOL_CLAN_CLANSHOP_LIST) { Me.USN }, PopClan_Market.clanShopItemList,
            onComplete, Into(PopClan_Market.clanShopItemList));

    // The new stock is another request.
    public Steps ClanShopRefresh(OnProtocolComplete onComplete) =>
        List(new(PROTOCOL_CLAN_CLANSHOP_REFRESH) { Me.USN }, PopClan_Market.clanShopItemList, onComplete, _ => { });

    public Steps ClanDonation(int n, OnProtocolComplete onComplete) => Packet(new(PROTOCOL_CLAN_DONATION) { Me.USN, n }, onComplete);

    // The caller reads the reply out of RecvInfo.
    public Steps GetClanAttendance(OnProtocolComplete onComplete) =>
        Packet(new(PROTOCOL_CLAN_ATTENDANCE) { Clan.clid, Me.USN, ClanSide.clanSeasonNo }, onComplete);
}
