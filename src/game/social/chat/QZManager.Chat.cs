namespace Game;

// Lines of the chat, on their way to all places that show them.
public sealed partial class QZManager
{
    public void SetChattingMsg(int type, string id, string text, int level, long profileid)
    {
        if (type == (int)CHAT_GROUP_TYPE.CGT_NORMAL && Core.Singleton.Get<Option>() is { Chatting: false }) return;
        text = ProhibitWordFilter.ModifyProhibitWord(text, ProhibitWordFilter.EFilterType.Chat);
        var lobby = LobbyUI.instance;
        if (lobby != null) lobby.MiniChat.AddSimpleChatData(type, id, text);
        if (PopChat.instance == null) MakeChat();
        var chat = PopChat.instance;
        if (chat != null) chat.SetChattingMsg(type, id, text, level, profileid);
        var clan = MainClan.instance;
        if (type == (int)CHAT_GROUP_TYPE.CGT_CLAN && clan != null) clan.OnRecv_Chat(id, text);
    }

    // Lines gather in the chat before the player first opens it.
    static void MakeChat()
    {
        var popups = GlobalUI.instance;
        if (popups == null) return;
        popups.PopUpClick(EPopUpMenu.POP_Chat);
        popups.PopUpClose(EPopUpMenu.POP_Chat);
    }
}
