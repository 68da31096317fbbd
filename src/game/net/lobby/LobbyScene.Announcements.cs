/*
 * Keeps the server's timed notices, shows the current ones in turn in the mini chat and the chat
 * window, and reports rare item gains in both directions. Packets add, change or remove entries of
 * _noticeList, while the coroutine started by OnCheckStartAnnouncementNotice reads the same list
 * and drops what has ended. Item gains do not touch that list: one method filters and sends the
 * player's own, the other turns a broadcast into a chat line.
 */
using static Game.WYUSER_LOBBYSERVER_PROTOCOL;

namespace Game;

// What everybody in the lobby should know: the server's notices, and the rare things that players get.
public sealed partial class LobbyScene
{
    const float NoticeSeconds = 3;

    public NoticeInfo? GetAnnouncementNotice(uint noticeIndex) => _noticeList.Find(notice => notice.index == noticeIndex);
    public void OnCheckStartAnnouncementNotice() => Run(_UpdateAnnouncementNotice());

    void _AnnouncementNotice(Packet packet)
    {
        packet.Read(out uint index);
        packet.Read(out long from);
        packet.Read(out long until);
        packet.Read(out string message);
        packet.Read(out byte remove);
        var (start, end) = (Util.FromUnixTime(from), Util.FromUnixTime(until));
        if (Clock.Local > end) return;
        var notice = GetAnnouncementNotice(index);
        if (notice != null && remove == 1)
        {
            _noticeList.Remove(notice);
            return;
        }
        // A known index is overwritten in place, so a notice sent again does not show twice in a
        // round.
        if (notice == null) _noticeList.Add(notice = new());
        notice.SetData(index, start, end, message);
    }

    // Shows the notices in turn, again and again.
    Steps _UpdateAnnouncementNotice()
    {
        while (true)
        {
            // This wait stands outside the inner loop because an empty list, or one with only
            // future notices, would otherwise never yield and would hang the game.
            yield return Wait.Seconds(NoticeSeconds);
            _noticeList.RemoveAll(static notice => notice.endTime <= Clock.Local);
            // Packets can change the list during the wait below. An index survives that, where an
            // enumerator would throw; if an earlier entry is removed, one notice is skipped until
            // the next round.
            for (int i = 0; i < _noticeList.Count; i++)
            {
                if (_noticeList[i].startTime > Clock.Local) continue;
                Show(_noticeList[i].msg);
                yield return Wait.Seconds(NoticeSeconds);
            }
        }
    }

    static void Show(string message)
    {
        var (lobby, chat) = (LobbyUI.instance, PopChat.instance);
        if (lobby != null && lobby.MiniChat != null) lobby.MiniChat.AddNotice(message);
        if (chat != null && chat.uiNotice != null) chat.uiNotice.Text = message;
    }

    // A weapon's grade stands in its buy limit: 3 is rare, more is legendary.
    public void ItemGetAnnouncementReq(string itemCode, byte level, byte getType)
    {
        var item = GameFactory.Find<ovItemInfo>(QZManager.GetFactoryIndexFromItemCode(itemCode));
        // Level 5 and up passes for any item. Below that only type "A" from level 3 with a
        // buy_limit above 3 does: level 4 with buy_limit 4 is sent, with buy_limit 3 it is not.
        if (item == null || level < 5 && !(item.itemtype == "A" && level >= 3 && item.buy_limit > 3)) return;
        NetUtil.OnSendPacket((ushort)WY_ITEM_GET_ANNOUNCEMENT_REQ, itemCode, level, getType);
    }

    void _ItemGetAnnouncementAck(Packet packet)
    {
        packet.Read(out string nickname);
        packet.Read(out string code);
        packet.Read(out byte level);
        packet.Read(out byte how);
        var item = GameFactory.Find<ovItemInfo>(QZManager.GetFactoryIndexFromItemCode(code));
        var lobby = LobbyUI.instance;
        if (item == null || lobby == null || lobby.MiniChat == null) return;
        string grade = item.itemtype != "A" || item.buy_limit < 3 ? "" : item.buy_limit == 3 ? " 희귀" : " 전설";
        string way = how switch { 1 => "뽑기로 획득", 2 => "상점에서 구입", _ => "획득" };
        lobby.MiniChat.OnItemBroadCast($"[ffff00]{nickname}[ffffff] 님이 [9966FF]{level}성{grade} {item.strRepresentName}[ffffff] 를 [ffff00]{way} [ffffff]하였습니다.");
    }
}
