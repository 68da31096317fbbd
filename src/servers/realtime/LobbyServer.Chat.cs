/*
 * Carries the lobby's talk: chat by channel, whispers, news of friends coming online, finds and
 * timed announcements. Handlers read a visitor's packet, check its claims against the accounts or
 * the cards, and build an answer with Write, which the following Send calls deliver, to several
 * visitors if need be. Visitors in the lobby are in present, and those in away count as online but
 * cannot be written to here. Announcements stay in notices, so that TellNotices can repeat those
 * still running to somebody who comes later.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.RegularExpressions;
using Game;
using static Game.WYUSER_CHATSERVER_PROTOCOL;
using static Game.WYUSER_LOBBYSERVER_PROTOCOL;

namespace Servers;

// Talk, whispers, friends' presence and announcements.
public sealed partial class LobbyServer
{
    const string InMatch = "_INGAME_WHISPER_";      // the client's word for a player who cannot read now
    const int LongestText = 300, CalendarMilliseconds = 30_000;

    readonly List<(uint Index, long From, long Until, string Text)> notices = [];
    long calendarRead;

    /// <summary>
    /// Longer text is shortened, not refused.
    /// </summary>
    static string Cut(string text) => text.Length > LongestText ? text[..LongestText] : text;

    /// What a player says, as one line without colour marks: with them he could pass for the system, or write invisibly.
    public static string Spoken(string text) => ColourMark().Replace(Cut(text).ReplaceLineEndings(" "), "($1)");

    /// <summary>
    /// Six to eight hex digits in square brackets: "[FF0000]hi" becomes "(FF0000)hi", while "[abc]"
    /// stays as it is.
    /// </summary>
    [GeneratedRegex(@"\[([0-9A-Fa-f]{6,8})\]")]
    private static partial Regex ColourMark();

    static void WriteSpeaker(Packet packet, PlayerCard from, string text)
    {
        packet.Write(from.Nick);
        packet.Write(text);
        packet.Write((ushort)from.Level);
        packet.Write(from.ProfileId);
    }

    void Chat(Visitor peer, Packet packet)
    {
        const byte All = 1, Clan = 2, Party = 3;
        packet.Read(out byte channel);
        packet.Read(out string text);
        // Clans are compared by the cards, so these are brought up to date first.
        if (channel == Clan) RefreshAll();
        var line = Write();
        line.Write(channel);
        WriteSpeaker(line, peer.Card!, Spoken(text));
        // Clan 0 and a null party mean none; without those checks all who have none would hear
        // each other as one group. An unknown channel reaches nobody.
        foreach (var other in Everybody)
            if (channel == All || channel == Clan && peer.Card!.Clan != 0 && other.Card!.Clan == peer.Card.Clan
                || channel == Party && peer.Party != null && other.Party == peer.Party)
                Send((ushort)WY_CHAT_MSG_ACK, other);
    }

    // Without an answer the client says that the player is not there.
    void Whisper(Visitor peer, Packet packet)
    {
        packet.Read(out string name);
        packet.Read(out string text);
        text = Spoken(text);
        RefreshAll();
        var target = Everybody.FirstOrDefault(other => IsCalled(other.Card!));
        // As an answer only: elsewhere it would open a window on the other's screen.
        if (text == InMatch && (target == null || !peer.Whispered.Remove(target.Card!.Usn))) return;
        // Looked for only when nobody in the lobby has that name.
        var absent = target == null ? away.Values.FirstOrDefault(player => IsCalled(player.Card)) : null;
        if (target == null && absent == null) return;
        if (target != null)
        {
            // Remembers that the target may answer this sender with the InMatch word. The answer
            // uses the entry up, so each needs a new whisper before it.
            if (text != InMatch) target.Whispered.Add(peer.Card!.Usn);
            WriteSpeaker(Write(), peer.Card!, text);
            Send((ushort)WY_CHAT_WHISPER_ACK, target);
        }
        var done = Write();
        // The name as its card spells it, since the sender may have typed it in other case.
        done.Write(target?.Card!.Nick ?? absent!.Card.Nick);
        done.Write(text);
        Send((ushort)WY_CHAT_WHISPER_SUCCESS_ACK, peer);
        if (absent == null) return;
        // The absent player does not get the text; the sender gets the InMatch word in his name,
        // as if his client had answered.
        WriteSpeaker(Write(), absent.Card, InMatch);
        Send((ushort)WY_CHAT_WHISPER_ACK, peer);

        bool IsCalled(PlayerCard card) => card.Nick.Equals(name, StringComparison.OrdinalIgnoreCase);
    }

    bool IsOnline(long usn) => present.ContainsKey(usn) || away.ContainsKey(usn);

    void ListFriends(Visitor peer, Packet packet)
    {
        var online = new List<long>();
        packet.Read(out byte count);
        // The count comes from the client, so reading also stops where the data ends.
        for (int i = 0; i < count && packet.IsRemainData(); i++)
        {
            packet.Read(out long usn);
            // Numbers that the accounts do not know as friends are skipped, so nobody can ask
            // after strangers.
            if (!accounts.AreFriends(peer.Card!.Usn, usn)) continue;
            peer.Friends.Add(usn);
            if (IsOnline(usn)) online.Add(usn);
        }
        var answer = Write();
        // Fits a byte, as no more can be online than the byte read above allowed.
        answer.Write((byte)online.Count);
        foreach (long usn in online) answer.Write(usn);
        Send(peer, WY_FRIEND_ONLINE_ACK);
    }

    // Both sides hear of each other: a friendship has just begun.
    void AddFriend(Visitor peer, Packet packet)
    {
        packet.Read(out long usn);
        if (!accounts.AreFriends(peer.Card!.Usn, usn)) return;
        peer.Friends.Add(usn);
        if (IsOnline(usn)) TellOnline(peer, usn);
        // A friend who is away counts as online for the asker, but has no visitor here to tell.
        if (!present.TryGetValue(usn, out var friend)) return;
        friend.Friends.Add(peer.Card.Usn);
        TellOnline(friend, peer.Card.Usn);
    }

    /// <summary>
    /// The same message as the answer of ListFriends, with a list of one.
    /// </summary>
    void TellOnline(Visitor to, long usn)
    {
        var packet = Write();
        packet.Write((byte)1);
        packet.Write(usn);
        Send(to, WY_FRIEND_ONLINE_ACK);
    }

    /// <summary>
    /// Ends it on this visitor's side only; the other's list stays.
    /// </summary>
    static void DropFriend(Visitor peer, Packet packet)
    {
        packet.Read(out long usn);
        peer.Friends.Remove(usn);
    }

    void TellFind(Visitor peer, Packet packet)
    {
        packet.Read(out string item);
        packet.Read(out byte level);
        packet.Read(out byte how);
        // Only an item that he owns is announced; the level and the manner are passed on as the
        // client gave them.
        if (!accounts.Owns(peer.Card!.Usn, item)) return;
        var told = Write();
        told.Write(peer.Card!.Nick);
        told.Write(item);
        told.Write(level);
        told.Write(how);
        foreach (var other in Everybody) Send(other, WY_ITEM_GET_ANNOUNCEMENT_ACK);
    }

    /// Shows a line in all lobbies for so long, also to those who come later.
    public void Announce(string text, TimeSpan duration)
    {
        lock (Gate)
        {
            long now = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
            // Numbers run from 1 by the length of the list, so they stay unique only while nothing
            // is removed from it. Times are Unix seconds, and part of a second is dropped.
            notices.Add(((uint)notices.Count + 1, now, now + (long)duration.TotalSeconds, text));
            foreach (var peer in Everybody) Tell(peer, notices[^1]);
        }
    }

    // Looks into the calendar now and then, and when somebody comes.
    void AnnounceWhatRuns()
    {
        calendarRead = Now;
        long now = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
        // The text of such a notice is the bare id, by which one still running is recognised; so
        // reading the calendar again does not announce it twice.
        foreach (var (id, left) in accounts.Announcements)
            if (!notices.Exists(notice => notice.Text == id.ToString() && notice.Until >= now)) Announce(id.ToString(), left);
    }

    void TellNotices(Visitor peer)
    {
        // Expired notices stay in the list and are passed over here.
        foreach (var notice in notices)
            if (notice.Until > DateTimeOffset.UtcNow.ToUnixTimeSeconds()) Tell(peer, notice);
    }

    void Tell(Visitor peer, (uint Index, long From, long Until, string Text) notice)
    {
        var packet = Write();
        packet.Write(notice.Index);
        packet.Write(notice.From);
        packet.Write(notice.Until);
        packet.Write(notice.Text);
        packet.Write((byte)0);
        Send(peer, WY_ANNOUNCEMENT_NOTICE);
    }
}
