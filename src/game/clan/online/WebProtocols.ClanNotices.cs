/*
 * Requests that read the clan's notices and history and change its notices, settings and name.
 * Reading needs a valid clan, and changing a notice or setting needs a role; otherwise Refuse
 * answers and no packet is sent. Texts that the player has typed go through ParamList.Typed.
 */
using static Game.eProtocol;

namespace Game;

// The clan's notices, its history and its settings.
public sealed partial class WebProtocols
{
    const int Introduction = 4;     // the one setting that is a text of the player's

    /// <summary>
    /// Admins may change this notice, whereas the main notice and the settings are the master's
    /// alone.
    /// </summary>
    public Steps GetClanChangeNotice(string msg, OnProtocolComplete onComplete) => !IsMasterOrAdmin ? Refuse(onComplete)
        : Packet(new(PROTOCOL_CLAN_CHANGE_NOTICE) { Clan.clid, Me.USN, ParamList.Typed(msg) }, onComplete);

    public Steps GetClanChangeMainNotice(string msg, OnProtocolComplete onComplete) => !IsMaster ? Refuse(onComplete)
        : Packet(new(PROTOCOL_CLAN_CHANGE_MAIN_NOTICE) { Clan.clid, Me.USN, ParamList.Typed(msg) }, onComplete);

    /// <summary>
    /// The value is always passed as a string, but only the introduction is wrapped as typed text.
    /// </summary>
    public Steps GetClanChangeSetting(int type, string value, OnProtocolComplete onComplete) => !IsMaster ? Refuse(onComplete)
        : Packet(new(PROTOCOL_CLAN_CHANGE_SETTING)
            { Clan.clid, Me.USN, type, type == Introduction ? ParamList.Typed(value) : new(value) }, onComplete);

    // The newest first, of those that the server names first.
    public Steps GetClanNoticeReq(OnProtocolComplete onComplete)
    {
        var notices = PopClan_Noticeboard_Sub1Page.noticeList;
        return !Clan.IsValid() ? Refuse(onComplete) : List(new(PROTOCOL_CLAN_NOTICE_REQ) { Clan.clid }, notices, onComplete, reply =>
        {
            Into(notices, GLOBAL.CLAN.MAX_NOTICE_COUNT)(reply);
            // Comparing b with a puts the latest date first.
            notices.Sort((a, b) => b.reg_Date.CompareTo(a.reg_Date));
        });
    }

    /// <summary>
    /// The limit is applied before the sort, so it keeps the first rows of the reply, not the
    /// latest by date.
    /// </summary>
    public Steps GetClanHistoryReq(OnProtocolComplete onComplete)
    {
        var history = PopClan_Noticeboard_Sub2Page.historyList;
        return !Clan.IsValid() ? Refuse(onComplete) : List(new(PROTOCOL_CLAN_HISTORY_REQ) { Clan.clid }, history, onComplete, reply =>
        {
            Into(history, GLOBAL.CLAN.MAX_HISTORY_COUNT)(reply);
            history.Sort((a, b) => b.reg_Date.CompareTo(a.reg_Date));
        });
    }

    /// <summary>
    /// Leaves Clan.clanName as it is; GetMyClanName is what reads the name anew.
    /// </summary>
    public Steps ChangeClanName(long usn, string itemcode, long isn, string name, OnProtocolComplete onComplete) =>
        Packet(new(PROTOCOL_CHANGE_CLANNAME) { usn, itemcode, isn, ParamList.Typed(name) }, onComplete);
}
