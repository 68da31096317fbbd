/*
 * Sends the lobby server invitations, answers, whispers and boasts that it must refuse, drop or
 * cut down, and checks what the clients then hear. Invite and Accept write the two halves of the
 * party handshake; Accept takes the party's number out of the invitation, so an Invite to that
 * guest has to come first. Since silence cannot be heard, several tests send a permitted message
 * last and look at what arrived before it.
 */
using System.Linq;
using Game;
using static Game.PARTY_BATTLE_START_RESULT;
using static Game.PARTY_INVITE_RESULT;
using static Game.WYUSER_CHATSERVER_PROTOCOL;
using static Game.WYUSER_LOBBYSERVER_PROTOCOL;

namespace Servers.Tests;

// A party's master or member says what the game never would.
public sealed partial class LobbyServerTests
{
    /// <summary>
    /// AI team deathmatch can be started on TeamMap but is refused on OpenMap, and the tests below
    /// rest on this difference.
    /// </summary>
    const ushort OpenMap = 3003, TeamMap = 3012;

    /// <summary>
    /// Only sends and does not wait for an answer, so a caller that depends on the result must hear
    /// it for itself.
    /// </summary>
    static void Invite(WireClient master, long usn, eGameMode mode, ushort map) => master.Say(WY_PARTY_INVITE_REQ, packet =>
    {
        packet.Write([(byte)mode, 5, 0]);
        packet.Write(map);
        packet.Write(usn);
        packet.Write("player" + usn);
        Record(packet, master.Usn);
    });

    /// <summary>
    /// The leading 0 accepts, where a refusal sends PIR_REFUSE. The record says isReady = 1, so the
    /// master can start without a separate ready request from this guest.
    /// </summary>
    static void Accept(WireClient guest, WireClient master, string gun = "")
    {
        guest.Hear(WY_PARTY_RESPONSE_ACK).Read(out uint party);
        guest.Say(WY_PARTY_RESPONSE_REQ, packet =>
        {
            packet.Write((byte)0);
            packet.Write(party);
            packet.Write(master.Usn);
            packet.Write("");
            new PartyMemberInfo { gunItemCode = gun, isReady = 1 }.Write(packet);
        });
    }

    /// <summary>
    /// Each case breaks one half of the rule: the first has a map that fits team play but a mode
    /// that is not against the computer, the second such a mode with a map that does not fit it.
    /// </summary>
    [Theory, InlineData(eGameMode.Rank_Team_DeathMatch_Mode, TeamMap), InlineData(eGameMode.AI_Team_DeathMatch_Mode, OpenMap)]
    public void A_party_chooses_only_a_map_of_its_mode_and_only_against_the_computer(eGameMode mode, ushort map)
    {
        var (master, _) = (Join(1), Join(2));
        Invite(master, 2, mode, map);
        master.Say(WY_PARTY_START_BATTLE_REQ);
        Assert.Equal((int)PBSR_INVALID_MAP, Byte(master.Hear(WY_PARTY_START_BATTLE_ACK)));
    }

    [Fact]
    public void A_party_plays_what_its_members_were_invited_to()
    {
        var (master, member) = (Join(1), Join(2));
        Invite(master, 2, eGameMode.AI_Team_DeathMatch_Mode, TeamMap);
        Accept(member, master);
        // Waits until the server has taken the acceptance in; the next invitation comes on another
        // line and could otherwise overtake it.
        Members(master);
        // Player 50 never joins. The invitation only tries to slip another mode and map under the
        // party just before the start.
        Invite(master, 50, eGameMode.AI_Individual_DeathMatch_Mode, OpenMap);
        master.Say(WY_PARTY_START_BATTLE_REQ);
        var found = member.Hear(WY_SEARCHGAME_PVP_ACK);
        Byte(found);
        found.Read(out ushort map);
        Assert.Equal(TeamMap, map);
    }

    [Fact]
    public void Only_friends_invite_once_at_a_time_and_a_no_holds_for_a_while()
    {
        // Player 20 is no friend of player 2, while player 1 is.
        var (stranger, friend, asked) = (Join(20), Join(1), Join(2));
        Assert.Equal(PIR_NO_FRIEND, Answer(stranger));
        for (int i = 0; i < 3; i++) Invite(friend, 2, eGameMode.Normal_Team_DeathMatch_Mode, 4);
        asked.Hear(WY_PARTY_RESPONSE_ACK).Read(out uint party);
        asked.Say(WY_PARTY_RESPONSE_REQ, packet =>
        {
            packet.Write((byte)PIR_REFUSE);
            packet.Write(party);
            packet.Write(friend.Usn);
            packet.Write("");
            Record(packet, 2);
        });
        // The first answer to the friend is the refusal, so the two repeated invitations were not
        // answered before it.
        Assert.Equal(PIR_REFUSE, (PARTY_INVITE_RESULT)Byte(friend.Hear(WY_PARTY_INVITE_ACK)));
        Assert.Equal(PIR_REFUSE, Answer(friend));
        friend.Say(WY_CHAT_WHISPER_REQ, packet => { packet.Write("player2"); packet.Write("psst"); });
        // The whisper marks the end: what is heard up to it holds no second invitation, so the
        // server gave the last refusal by itself.
        Assert.DoesNotContain((ushort)WY_PARTY_RESPONSE_ACK, asked.Until((ushort)WY_CHAT_WHISPER_ACK));

        static PARTY_INVITE_RESULT Answer(WireClient from)
        {
            Invite(from, 2, eGameMode.Normal_Team_DeathMatch_Mode, 4);
            return (PARTY_INVITE_RESULT)Byte(from.Hear(WY_PARTY_INVITE_ACK));
        }
    }

    [Fact]
    public void Nobody_boasts_of_what_he_does_not_have()
    {
        var (boaster, other) = (Join(1), Join(2));
        // The claim that must be dropped goes first. Had it been passed on, it would be heard
        // before AR00501.
        foreach (string code in (string[])["AM02801", "AR00501"])
            boaster.Say(WY_ITEM_GET_ANNOUNCEMENT_REQ, packet => { packet.Write(code); packet.Write([5, 1]); });
        var told = other.Hear(WY_ITEM_GET_ANNOUNCEMENT_ACK);
        told.Read(out string _);
        told.Read(out string shown);
        Assert.Equal("AR00501", shown);
    }

    [Fact]
    public void Invitations_that_are_taken_back_do_not_come_without_end()
    {
        var (friend, asked) = (Join(1), Join(2));
        // Leaving takes the invitation back, so the next one is no mere repeat. Of 20 rounds at
        // least 2 must get through, which shows that asking again is allowed, and at most 6, which
        // shows the limit.
        for (int i = 0; i < 20; i++)
        {
            Invite(friend, 2, eGameMode.Normal_Team_DeathMatch_Mode, 4);
            friend.Say(WY_PARTY_LEAVE_REQ);
        }
        friend.Say(WY_CHAT_WHISPER_REQ, packet => { packet.Write("player2"); packet.Write("psst"); });
        Assert.InRange(asked.Until((ushort)WY_CHAT_WHISPER_ACK).Count(id => id == (ushort)WY_PARTY_RESPONSE_ACK), 2, 6);
    }

    // The answer of a client whose player is in a match opens a window at the one who has whispered.
    [Fact]
    public void Nobody_says_that_he_is_in_a_match_unless_he_was_asked()
    {
        const string InMatch = "_INGAME_WHISPER_";
        var (one, other) = (Join(1), Join(2));
        Whisper(one, 2, InMatch);
        // Follows the unasked answer on the same line, so hearing "hello" first proves that the
        // other was dropped. It also makes player 1 somebody who has whispered, and so the same
        // answer passes in the other direction.
        Whisper(one, 2, "hello");
        Assert.Equal("hello", Heard(other));
        Whisper(other, 1, InMatch);
        Assert.Equal(InMatch, Heard(one));

        static void Whisper(WireClient from, long to, string text) =>
            from.Say(WY_CHAT_WHISPER_REQ, packet => { packet.Write("player" + to); packet.Write(text); });

        static string Heard(WireClient by)
        {
            var packet = by.Hear(WY_CHAT_WHISPER_ACK);
            packet.Read(out string _);
            packet.Read(out string text);
            return text;
        }
    }

    [Fact]
    public void Overlong_codes_are_not_passed_on()
    {
        var (master, member) = (Join(1), Join(2));
        Invite(master, 2, eGameMode.AI_Team_DeathMatch_Mode, TeamMap);
        // A notice of at most 200 bytes cannot hold the 700 letters, yet it must still arrive.
        Accept(member, master, gun: new('x', 700));
        Assert.InRange(master.Hear(WY_PARTY_MEMBER_LIST_NOTICE).DataSize, 1, 200);
    }
}
