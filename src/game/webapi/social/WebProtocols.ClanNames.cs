/*
 * Fetches the player's clan points, and the clan names and marks of others. One protocol serves
 * two ends: with false it is read for the player's points, with true for a friend's clan. AddTo
 * asks about a whole list in one request and hands each row to the player it belongs to.
 */
using static Game.eProtocol;

namespace Game;

// What is known of clans outside their own pages: the player's points, and the names that others bear.
public sealed partial class WebProtocols
{
    static MyClanSubInfo ClanSide => ClanUtil.myClanSubInfo;

    public Steps GetMyClanInfo_Simple(OnProtocolComplete onComplete) =>
        Packet(new(PROTOCOL_CLAN_MYCLAN_NAME) { Me.USN, false }, onComplete, TakePoints);

    static void TakePoints(WebProcessor.JSResult reply)
    {
        ClanSide.clanCoin = reply.GetValue<long>("clan_coin", 0);
        ClanSide.daily_AidPoint = reply.GetValue<uint>("aid_point_daily", 0);
        ClanSide.week_AidPoint = reply.GetValue<uint>("aid_point_weekly", 0);
        ClanSide.season_AidPoint = reply.GetValue<uint>("aid_point_season", 0);
        // The key is spelt as the server sends it. A count above the maximum is cut to the
        // maximum; a lower one stays.
        ClanSide.shopRefreshCount = Math.Min(reply.GetValue<int>("reflesh_count", 0), GLOBAL.CLAN.MAX_CLANSHOP_REFRESH_COUNT);
    }

    Steps _GetFriendUserInfo_Clan(User user, OnProtocolComplete onComplete)
    {
        // Emptied at the call itself, so a failed request leaves no name rather than an old one.
        user.clanName = user.clanMark = "";
        return Packet(new(PROTOCOL_CLAN_MYCLAN_NAME) { user.USN, true }, onComplete,
            reply => (user.clanName, user.clanMark) = (reply.GetValue("clan_name", 0), reply.GetValue("clan_mark", 0)));
    }

    /// <summary>
    /// Writes into the friends of the tab's own list, so whoever shows that list sees the clans
    /// without copying.
    /// </summary>
    public Steps GetClanSimpleInfos_ForFriends(FriendTab tab, OnProtocolComplete onComplete) =>
        AddTo(PROTOCOL_CLAN_SIMPLE_INFOS, Me.friendData[tab], friend => friend.usn,
            (friend, reply, i) => friend.SetClanData(reply, i), onComplete);

    // Asks for more about the players of a list. Without players there is nothing to ask, which is a failure.
    Steps AddTo<T>(eProtocol protocol, List<T> list, Func<T, long> usn,
        Action<T, WebProcessor.JSResult, int> read, OnProtocolComplete onComplete) where T : class =>
        list.Count == 0 ? Refuse(onComplete)
            : Packet(new(protocol) { string.Join(',', list.ConvertAll(player => usn(player))) }, onComplete, Rows((reply, i) =>
        {
            // Matched by usn and not by position: after asking for "7,9", a first row for 9 still
            // reaches player 9. A row for somebody no longer in the list is dropped.
            long asked = reply.GetValue<long>("usn", i);
            if (list.Find(player => usn(player) == asked) is { } found) read(found, reply, i);
        }));
}
