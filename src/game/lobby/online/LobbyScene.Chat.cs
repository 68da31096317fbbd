/*
 * Sends chat lines and whispers and hands incoming ones to Data.SetChattingMsg, or to the lobby if
 * they are the party's. A whisper sets _isChatWhiperReq, which _ChatWhisperSuccessAck clears.
 * WatchWhisper adds up frame time and has to be called every frame; if no success arrives in time,
 * it tells the player and stops waiting.
 */
using static Game.CHAT_GROUP_TYPE;
using static Game.WYUSER_CHATSERVER_PROTOCOL;

namespace Game;

// Talk and whispers. The server counts its channels from 1, the screens theirs from 0; the party's has one number for both.
public sealed partial class LobbyScene
{
    const float WhisperSeconds = 1;
    const string InMatch = "_INGAME_WHISPER_";      // what the line of a player in a match answers
    const int NotDeliveredText = 10030;

    bool _isChatWhiperReq;                          // a whisper waits for its answer
    float _ChatWhiperWaitAccumTime;
    string _whiperTargetUserName = "";

    public void RequestChatMessage(byte type, string text) => _RequestChatMessage(type, text);

    static void _RequestChatMessage(byte type, string text)
    {
        // Party lines leave before the cheat check and the channel shift.
        if (type == (byte)CGT_PARTY)
        {
            NetUtil.OnSend_WY_CHAT_MSG_REQ(type, text);
            return;
        }
        GameCheat.EnterCheat(text);
        // Channels below CGT_WHISPER go out one higher, so the screen's 0 is sent as 1; the others
        // keep their number.
        NetUtil.OnSendPacket((ushort)WY_CHAT_MSG_REQ, type < (byte)CGT_WHISPER ? (byte)(type + 1) : type, text);
    }

    void _ChatMsgAct(Packet packet)
    {
        packet.Read(out byte channel);
        packet.Read(out string nickname);
        packet.Read(out string text);
        packet.Read(out ushort level);
        packet.Read(out uint profile);
        if (channel != (byte)CGT_PARTY)
        {
            // The way back from the server's count: 1 becomes 0 and 2 becomes 1, while other
            // channels pass unchanged.
            Data.SetChattingMsg(channel is 1 or 2 ? channel - 1 : channel, nickname, text, level, profile);
            return;
        }
        var lobby = LobbyUI.instance;
        if (lobby != null) lobby.OnRecv_Chat_MultiParty(nickname, text);
    }

    public void RequestChatWhisper(string targetUserName, string msg)
    {
        // Only one whisper is watched at a time: a new one replaces the name and starts the wait
        // again from 0.
        NetUtil.OnSendPacket((ushort)WY_CHAT_WHISPER_REQ, targetUserName, msg);
        (_whiperTargetUserName, _isChatWhiperReq, _ChatWhiperWaitAccumTime) = (targetUserName, true, 0);
    }

    // Silence means that there is nobody of that name.
    void WatchWhisper()
    {
        if (!_isChatWhiperReq) return;
        _ChatWhiperWaitAccumTime += Clock.Delta;
        if (_ChatWhiperWaitAccumTime <= WhisperSeconds) return;
        Boxes.Popup_Messagebox($"{_whiperTargetUserName}\n{Text(NotDeliveredText)}\n{Text(10031)}");
        // Cleared so that the box appears once and not in each following frame.
        _isChatWhiperReq = false;
    }

    void _ChatWhisperSuccessAck(Packet packet)
    {
        packet.Read(out string target);
        packet.Read(out string text);
        _isChatWhiperReq = false;
        // The player's own whisper is listed under the name of its target, with text 8018 in
        // front. The answer carries no level or profile, so 1 is passed for both.
        Data.SetChattingMsg((int)CGT_WHISPER, target, Text(8018) + text, 1, 1);
    }

    void _ChatWhisperAct(Packet packet)
    {
        packet.Read(out string nickname);
        packet.Read(out string text);
        packet.Read(out ushort level);
        packet.Read(out uint profile);
        // This text is a signal and not talk: it becomes a box saying that the whisper was not
        // delivered, and does not enter the chat.
        if (text == InMatch) Boxes.Popup_Messagebox($"{nickname}\n{Text(NotDeliveredText)}\n{Text(10032)}");
        else Data.SetChattingMsg((int)CGT_WHISPER, nickname, text, level, profile);
    }

    public void RequestHeartbeat() => NetUtil.OnSendPacket((ushort)WY_CHAT_HEARTBEAT_REQ, (byte)0);
}
