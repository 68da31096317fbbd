/*
 * Reads the player's own clan, the lists of clans he can choose from, and the clans of ranked
 * players. His own clan takes two steps: GetMyClanName learns the name and the daily state, then
 * GetMyClanInfo searches by that name for the full record. The lists go through List, which
 * empties the static list of a page before the request and lets a reader fill it from the reply.
 */
using static Game.eProtocol;

namespace Game;

// The player's clan, the lists of clans, and the clans of other players.
public sealed partial class WebProtocols
{
    static ClanInfo Clan => ClanUtil.myClan;

    // A refusal says that the player has no clan. A lost answer says nothing.
    public Steps GetMyClanName(OnProtocolComplete onComplete) => Packet(new(PROTOCOL_CLAN_MYCLAN_NAME) { Me.USN, false },
        ok =>
        {
            if (!ok && !ClanUtil.HadNoAnswer) Clan.Init();
            onComplete(ok);
        },
        reply =>
        {
            var today = Clock.Local.Date;
            // The 0 is a row of the reply, as i is in the readers of lists below.
            string name = reply.GetValue("clan_name", 0);
            // Another name means another clan, so what is known of the old one is cleared first
            // and the new name is written into the empty record.
            if (name != Clan.clanName) Clan.Init();
            Clan.clanName = name;
            TakePoints(reply);
            ClanSide.clanSeasonNo = reply.GetValue<int>("clan_season_no", 0);
            ClanSide.clanRewardCount = reply.GetValue<int>("aid_give_cnt", 0);
            ClanSide.bAttendanceChecked = Date("last_daily_check_date").Date == today;
            // Compares days, not hours: a shop last refreshed yesterday at 23:59 is due at
            // midnight. Attendance uses the same day the other way round.
            ClanSide.bNeedShopRefresh = Date("reflesh_date").Date != today;
            ClanSide.nextClanSeasonDate = Date("next_season_startdate");

            DateTime Date(string key) => UIUtil.StringToDateTime(reply.GetValue(key, 0));
        });

    /// <summary>
    /// Needs the name from GetMyClanName; with an empty one it refuses. Only the first row of the
    /// answer is used.
    /// </summary>
    public Steps GetMyClanInfo(OnProtocolComplete onComplete) => Clan.clanName == "" ? Refuse(onComplete)
        : Packet(new(PROTOCOL_CLAN_SEARCH_LIST) { ParamList.Typed(Clan.clanName), true }, onComplete, reply => Clan.SetDataEx(reply, 0));

    public Steps GetClanRecommandList(OnProtocolComplete onComplete) =>
        List(new(PROTOCOL_CLAN_RECOMMAND_LIST) { Me.USN }, MainClan_ListPage.clanList, onComplete, reply =>
    {
        Into(MainClan_ListPage.clanList, GLOBAL.CLAN.MAX_RECOMMAND_CLAN_COUNT)(reply);
        // Closed clans go after the limit has been applied, so the list can end up shorter: ten
        // rows with two closed ones leave eight.
        MainClan_ListPage.clanList.RemoveAll(clan => clan.joinType == (int)eClanJoinType.Closed);
    });

    public Steps GetClanSearchList(string keyword, OnProtocolComplete onComplete) =>
        List(new(PROTOCOL_CLAN_SEARCH_LIST) { ParamList.Typed(keyword), false }, MainClan_ListPage.clanList, onComplete, Rows((reply, i) =>
        {
            var clan = new ClanInfo();
            // A row that SetDataEx turns down is left out of the list.
            if (clan.SetDataEx(reply, i)) MainClan_ListPage.clanList.Add(clan);
        }, GLOBAL.CLAN.MAX_SEARCH_CLAN_COUNT));

    public Steps GetClanJoinList(OnProtocolComplete onComplete) =>
        List(new(PROTOCOL_CLAN_JOIN_LIST) { Me.USN }, MainClan_ListPage.clanList, onComplete,
            Into(MainClan_ListPage.clanList, GLOBAL.CLAN.MAX_JOINREQ_CLAN_COUNT));

    /// <summary>
    /// Leaves the names found in checkClanNameList. An empty list means that a name is free only if
    /// the request succeeded, since the list is emptied beforehand as well.
    /// </summary>
    public Steps GetClanCheckClanName(string clanName, OnProtocolComplete onComplete) =>
        List(new(PROTOCOL_CLAN_SEARCH_LIST) { ParamList.Typed(clanName), true },
            PopClan_ChangeMark.checkClanNameList, onComplete, Rows((reply, i) =>
        {
            if (reply.GetValue("clan_name", i) is { Length: > 0 } name) PopClan_ChangeMark.checkClanNameList.Add(name);
        }));

    // A list that is empty until its reply has come.
    Steps List<T>(ParamList query, List<T> list, OnProtocolComplete onComplete, Action<WebProcessor.JSResult> read)
    {
        // As this is an iterator, the list is emptied when the steps begin to run, not when the
        // method is called.
        list.Clear();
        yield return Wait.For(Packet(query, onComplete, read));
    }

    /// <summary>
    /// Adds clan details to the players already in the ranking, matched by usn; the ranking must
    /// have been read before.
    /// </summary>
    public Steps GetClanSimpleInfos_ForRankingTop100(OnProtocolComplete onComplete) =>
        AddTo(PROTOCOL_CLAN_SIMPLE_INFOS, QZManager.rankingTop100_List, player => player.usn,
            (player, reply, i) => player.SetDataEx(reply, i), onComplete);
}
