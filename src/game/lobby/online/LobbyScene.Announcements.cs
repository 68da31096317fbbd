/*
 * Keeps the server's timed notices and announces rare items. _AnnouncementNotice maintains
 * _noticeList, and the loop started by OnCheckStartAnnouncementNotice passes its entries to Show,
 * which writes them into the mini chat and the chat window. ItemGetAnnouncementReq reports an item
 * if it is rare enough, and _ItemGetAnnouncementAck turns an incoming report into a line of chat.
 */
using static Game.WYUSER_LOBBYSERVER_PROTOCOL;

namespace Game;

// What everybody in the lobby should know: the server's notices, and the rare things that players get.
public sealed partial class LobbyScene
{
    const float NoticeSeconds = 3;
    const int LuckText = 25080, RareText = 25081, LegendaryText = 25082, GotText = 25083, DrawnText = 25084, BoughtText = 25085;

    public NoticeInfo? GetAnnouncementNotice(uint noticeIndex) => _noticeList.Find(notice => notice.index == noticeIndex);
    /// <summary>
    /// Each call starts another endless loop, so one call is enough.
    /// </summary>
    public void OnCheckStartAnnouncementNotice() => Run(_UpdateAnnouncementNotice());

    void _AnnouncementNotice(Packet packet)
    {
        packet.Read(out uint index);
        packet.Read(out long from);
        packet.Read(out long until);
        packet.Read(out string message);
        packet.Read(out byte remove);
        var (start, end) = (Util.FromUnixTime(from), Util.FromUnixTime(until));
        // An ended notice is not stored. A removal with a past end stops here too, as the loop
        // clears out ended entries by itself.
        if (Clock.Local > end) return;
        var notice = GetAnnouncementNotice(index);
        if (notice != null && remove == 1)
        {
            _noticeList.Remove(notice);
            return;
        }
        // A known index is overwritten in place and so keeps its turn.
        if (notice == null) _noticeList.Add(notice = new());
        notice.SetData(index, start, end, message);
    }

    // Shows the notices in turn, again and again.
    Steps _UpdateAnnouncementNotice()
    {
        while (true)
        {
            // This wait also keeps the loop from spinning within one frame when no notice can be
            // shown. Two running notices appear after 3 and 6 seconds, and the first again after
            // 12.
            yield return Wait.Seconds(NoticeSeconds);
            _noticeList.RemoveAll(static notice => notice.endTime <= Clock.Local);
            // Packets may change the list during the wait inside, which would break a foreach; the
            // index is checked against the current count each time.
            for (int i = 0; i < _noticeList.Count; i++)
            {
                if (_noticeList[i].startTime > Clock.Local) continue;
                Show(_noticeList[i].msg);
                yield return Wait.Seconds(NoticeSeconds);
            }
        }
    }

    // The server does not know the player's language: in place of words it may name a text.
    static void Show(string message)
    {
        // A message "10005" is shown as text 10005, while one that is no whole number is shown as
        // it came.
        if (int.TryParse(message, out int id)) message = Text(id);
        var (lobby, chat) = (LobbyUI.instance, PopChat.instance);
        if (lobby != null) lobby.MiniChat.AddNotice(message);
        if (chat != null) chat.uiNotice.Text = message;
    }

    // A weapon's grade stands in its buy limit: 3 is rare, more is legendary.
    public void ItemGetAnnouncementReq(string itemCode, byte level, byte getType)
    {
        var item = GameFactory.Find<ovItemInfo>(QZManager.GetFactoryIndexFromItemCode(itemCode));
        // From level 5 any item is reported. Below that it takes type A, level 3 or 4 and a buy
        // limit above 3: at level 4 a limit of 4 passes, a limit of 3 does not.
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
        // The packet may name an item this device cannot find, or come while no lobby is there to
        // show it.
        if (item == null || lobby == null) return;
        string grade = item.itemtype != "A" || item.buy_limit < 3 ? "" : Text(item.buy_limit == 3 ? RareText : LegendaryText);
        string way = Text(how switch { 1 => DrawnText, 2 => BoughtText, _ => GotText });
        lobby.MiniChat.OnItemBroadCast(Text(LuckText, nickname, level, grade, item.strRepresentName, way));
    }
}
