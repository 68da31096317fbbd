using static Game.CLAN_UPDATE_TYPE;
using static Game.eClanHistoryEvent;

namespace Game;

// What happens in the clan, as texts and as lines of its chat.
public static partial class ClanUtil
{
    public static string GetHistoryString(eClanHistoryEvent what, string value)
    {
        int text = what switch
        {
            Master_Changed => 5030,
            Admin1_Changed => 5031,
            Admin2_Changed => 5032,
            Admin3_Changed => 5033,
            Admin_Changed => 5034,
            Join => 5035,
            Leave => 5036,
            Kick => 5037,
            Tier_Upgrade => 5038,
            _ => 0,
        };
        return text == 0 ? "" : Text(text, value);
    }

    // An event with the name of whom it is about; or a whole text, for CUT_UNKNOWN.
    public static void SystemMessage(CLAN_UPDATE_TYPE type, string value)
    {
        if (value == "") return;
        string text = type == CUT_UNKNOWN ? value : GetHistoryString(type switch
        {
            CUT_JOIN => Join,
            CUT_LEAVE => Leave,
            CUT_KICK => Kick,
            CUT_MASTER_CHANGED => Master_Changed,
            CUT_ADMIN1_CHANGED => Admin1_Changed,
            CUT_ADMIN2_CHANGED => Admin2_Changed,
            CUT_ADMIN3_CHANGED => Admin3_Changed,
            _ => eClanHistoryEvent.Count,
        }, value);
        if (text == "") return;
        var page = MainClan.instance;
        if (page != null) page.OnRecv_SystemMessage(text);
        Chat(text);
    }

    // A line of the clan's channel. The chat is made for it, if it has never been open.
    static void Chat(string text)
    {
        const int clanChannel = 1;
        if (PopChat.instance == null && GlobalUI.instance != null)
        {
            PopUps.PopUpClick(EPopUpMenu.POP_Chat);
            GlobalUI.instance.PopUpClose(EPopUpMenu.POP_Chat);
        }
        if (PopChat.instance != null) PopChat.instance.SetChattingMsg(clanChannel, Text(5003), text, 1, 1);
    }

    public static void ClearChattingMessage()
    {
        var page = MainClan.instance;
        if (page != null) page.ClearChattingMessage();
    }
}
