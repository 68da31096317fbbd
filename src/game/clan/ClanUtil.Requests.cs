using static Game.eErrorCode;

namespace Game;

// What surrounds a request to the clan server.
public static partial class ClanUtil
{
    // Each when it is open, in this order.
    static readonly EPopUpMenu[] popups =
    [
        EPopUpMenu.PopClan_Change_Mark, EPopUpMenu.PopClan_ClanSetting, EPopUpMenu.PopClan_MemberInfo,
        EPopUpMenu.PopClan_MemberManagement, EPopUpMenu.PopClan_Noticeboard, EPopUpMenu.PopClan_PopupAttend,
        EPopUpMenu.PopClan_PopupBreakup, EPopUpMenu.PopClan_PopupClanName, EPopUpMenu.PopClan_PopupMainNotice,
        EPopUpMenu.PopClan_PopupMenuJoin, EPopUpMenu.PopClan_PopupNotice, EPopUpMenu.PopClan_PopupReward,
        EPopUpMenu.PopClan_Market, EPopUpMenu.PopClan_RankingRewardInfo,
    ];

    // How the last request has ended.
    public static eErrorCode LastCode => WebLine.RecvInfo.logicErrorCode;
    public static WebProcessor.JSResult LastReply => WebLine.RecvInfo.result;

    // The last request has failed on its way: what the server thinks of it is not known.
    public static bool HadNoAnswer => LastCode is ERR_UNKNOWN_DATA or (<= ERR_CLIENT_TIME_OUT and >= ERR_NULL_RESPONSE_DATA);

    public static Errand NewErrand() => new(EPopUpMenu.PopClan_AlphaStop);

    // Says why the last request has failed; in these words, where its code has none.
    public static void SayRefusal(int text, params object[] args) => ParseErrCode(Text(text, args), SUCCESS);

    public static void ParseErrCode(eErrorCode errorCode) => ParseErrCode("", errorCode);

    // Says why a request was refused. SUCCESS stands for the code of the server's last reply.
    public static void ParseErrCode(string defaultMsg, eErrorCode errorCode)
    {
        if (errorCode == SUCCESS) errorCode = LastCode;
        string text = Text(TextOf(errorCode));
        Refuse(text != "" ? text : defaultMsg);
    }

    static int TextOf(eErrorCode code) => code switch
    {
        ERR_CLAN_ALREADY_JOIN_REQ => 5039,
        ERR_CLAN_DUPLICATE_CLANNAME => 9003,
        ERR_CLAN_BREAKOUT_MEMBER_EXIST => 9027,
        ERR_CLAN_BREAKOUT_NOT_MASTER or ERR_CLAN_NOT_MASTER_OR_ADMIN => 5040,
        ERR_CLAN_OVER_JOIN_COUNT => 5041,
        ERR_CLAN_MASTER_LEAVE_ERROR => 5042,
        ERR_CLAN_NOT_MEMBER => 5043,
        ERR_CLAN_NOT_JOIN => 5044,
        ERR_CLAN_MYCLAN_EXIST => 5045,
        ERR_CLAN_NOT_CREATE_GOLD => 123,
        >= ERR_CLAN_OVER_SHOP_BUY_COUNT and <= ERR_CLAN_NOT_CREATE_LEVEL => 5046 + (ERR_CLAN_NOT_CREATE_LEVEL - code),
        ERR_CLAN_BAN_CLANNAME => 9004,
        _ => 0,
    };

    // Keeps the player waiting while a request runs.
    public static void BlindUI(bool bShow)
    {
        if (GlobalUI.instance == null) return;
        if (bShow) PopUps.PopUpClick(EPopUpMenu.PopClan_AlphaStop);
        else PopUps.PopUpClose(EPopUpMenu.PopClan_AlphaStop);
    }

    public static void CloseAllPopups()
    {
        if (GlobalUI.instance == null) return;
        foreach (var pop in popups)
            if (PopUps.FindPopup(pop) is var page && page != null && page.IsShow()) page.ClosePopUp();
    }
}
