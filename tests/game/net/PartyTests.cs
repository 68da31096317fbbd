/*
 * Checks how the client keeps its party and clan data in step with server messages. A test feeds
 * scripted messages through Tell, then looks at what the client sent back, taken from line, or at
 * what the registry and ClanUtil now hold. Join builds a party through the same message path and
 * empties the line afterwards. The own player carries number 1234 throughout.
 */
using static Game.PARTY_INVITE_RESULT;
using static Game.Tests.ScriptedLine;

namespace Game.Tests;

public sealed class PartyTests : LobbyTest
{
    PartyInviteInfo Party => registry.PartyInviteInfo;

    public PartyTests() => LogIn();

    /// <summary>
    /// The values of one member in the order they travel. Their static types matter: Body picks the
    /// width to write from the runtime type, so an int in place of a uint, byte or long may shift
    /// all that follows.
    /// </summary>
    static object[] Member(long usn, string name, byte ready = 0) =>
        [usn, name, "CZ00001", 100u, 1000u, 1u, "AR00501", (byte)2, ready, (byte)0, "", ""];

    /// <summary>
    /// Puts the own player and the others into party 7. The others are numbered by position from 1,
    /// so Anna is 1 and Berta 2, and the byte before the members counts the own player too.
    /// </summary>
    void Join(params (string Name, byte Ready)[] others)
    {
        Tell(40019, 7u, 1234L, "", (byte)6, (byte)5, (byte)0, (ushort)4);
        var list = new List<object> { 7u, 1234L, (byte)(others.Length + 1) };
        list.AddRange(Member(1234, "me"));
        for (int i = 0; i < others.Length; i++) list.AddRange(Member(i + 1, others[i].Name, others[i].Ready));
        Tell(40021, [.. list]);
        line.Take();
    }

    [Fact]
    public void The_ready_button_turns_the_mark_over()
    {
        NetUtil.OnSend_WY_PARTY_READY_BATTLE_REQ(255);      // in no party yet
        Join(("Anna", 0));
        // 255 asks for the opposite of the present mark: 0 gives 1, and once 40025 has set the own
        // mark to 1 it gives 0. A plain 1 is sent as it stands.
        NetUtil.OnSend_WY_PARTY_READY_BATTLE_REQ(255);
        Tell(40025, 1234L, (byte)1);
        NetUtil.OnSend_WY_PARTY_READY_BATTLE_REQ(255);
        NetUtil.OnSend_WY_PARTY_READY_BATTLE_REQ(1);
        Assert.Equal([Message(40024, (byte)1), Message(40024, (byte)0), Message(40024, (byte)1)], line.Take());
    }

    [Theory]
    [InlineData(false, PIR_UNABLE)]
    [InlineData(true, PIR_UNABLE)]
    public void An_invitation_never_costs_the_party_one_is_in(bool inParty, PARTY_INVITE_RESULT answer)
    {
        if (inParty) Join(("Anna", 0));
        Tell(40018, 9u, 55L, "Berta", (byte)6, (byte)5, (byte)0, (ushort)4);       // the lobby's pages are not there yet
        // Only the beginning is compared, as the answer may carry further values after the own
        // number.
        Assert.StartsWith(Message(40017, (byte)answer, 9u, 55L, "Berta", 1234L), Assert.Single(line.Take()));
        Assert.Equal(inParty ? (2, 7u) : (0, 0u), (Party.partyMemberList.Count, Party.PartyID));
    }

    [Fact]
    public void Whoever_invites_a_player_in_a_match_is_told_that_he_is_in_one()
    {
        Core.SetCurrentScenePresenter(new SceneObject("Match").Add<InGameScene>());
        Tell(40018, 9u, 55L, "Berta", (byte)6, (byte)5, (byte)0, (ushort)4);
        Assert.StartsWith(Message(40017, (byte)PIR_UNABLE_READY_TO_PLAY, 9u, 55L, "Berta", 1234L), Assert.Single(line.Take()));
    }

    [Fact]
    public void Members_change_and_leave()
    {
        Join(("Anna", 0), ("Berta", 1));
        // The record's first value is cut off and replaced by the number to look up: 1 finds Anna,
        // 99 finds nobody and must not add a member.
        Tell(40030, [1L, .. Member(0, "Anna", 1)[1..]]);
        Assert.True(Party.GetPartyMember("Anna")!.IsReady());
        Tell(40030, [99L, .. Member(0, "nobody")[1..]]);
        Tell(40033, 2L);
        Assert.False(Party.IsRoomMaster());
        Tell(40023, 2L);
        // Three joined and Berta left, which leaves two. A wrongly added 99 would show here as a
        // third.
        Assert.Equal(2, Party.partyMemberList.Count);
        Tell(40023, 1234L);
        Assert.False(Party.bInParty_onServer);
        Assert.Empty(Party.partyMemberList);
    }

    [Fact]
    public void Clan_news_keep_the_clan_up_to_date()
    {
        var clan = ClanUtil.myClan;
        (clan.clid, clan.memberCount, clan.admin1Name) = (7, 50, "Anna");
        News(1, "Carla", CLAN_UPDATE_TYPE.CUT_JOIN, 7, (byte)1);
        Assert.Equal(50, clan.memberCount);
        News(2, "Anna", CLAN_UPDATE_TYPE.CUT_ADMIN2_CHANGED, 7);
        News(2, "Anna", CLAN_UPDATE_TYPE.CUT_ADMIN3_CHANGED, 8);       // another clan
        // Anna's new post empties her old one, and the news about clan 8 changes nothing.
        Assert.Equal(("", "Anna", ""), (clan.admin1Name, clan.admin2Name, clan.admin3Name));
        News(1234, "me", CLAN_UPDATE_TYPE.CUT_LEAVE, 7);
        News(1234, "me", CLAN_UPDATE_TYPE.CUT_LOGIN, 7);
        News(2, "Anna", CLAN_UPDATE_TYPE.CUT_KICK, 7);
        Assert.Equal((49, ""), (clan.memberCount, clan.admin2Name));
        // Carla came online by joining, while the own log in is not listed.
        Assert.Equal([1L], ClanUtil.myMemberOnlineList.Keys);
        Tell(40037, 8u, (byte)1, 5L);
        Assert.Equal([1L], ClanUtil.myMemberOnlineList.Keys);
        // The list for clan 7 replaces the old one: Carla's 1 disappears, 5 comes in and the own
        // 1234 is left out.
        Tell(40037, 7u, (byte)2, 5L, 1234L);
        Assert.Equal([5L], ClanUtil.myMemberOnlineList.Keys);

        void News(long usn, string name, CLAN_UPDATE_TYPE what, uint id, params object[] more) =>
            Tell(40036, [usn, name, (byte)what, id, "", "", .. more]);
    }
}
