using System.Linq;

namespace Game;

// The party that the player belongs to, and the invitations that are open: the one that he has received, and those that he has sent.
public sealed class PartyInviteInfo
{
    public PartyInvitation? Received;
    public long from_usn => Received?.Inviter ?? 0;
    public string from_nickname => Received?.Nickname ?? "";

    public readonly List<long> Invited = [];        // who has not answered yet
    public long to_usn => Invited.LastOrDefault();

    public bool IsExpected;                         // he has said yes, or comes from a match: the server's next word leads him into the room
    public readonly List<string> Awaited = [];      // with whom he was in a party before the match, until he hears who is back

    public uint PartyID { get; set; }
    public long RoomMasterUSN { get; set; }
    public byte gameModeIndex { get; set; }
    public byte maxUserCount { get; set; }
    public byte GameLevel { get; set; }
    public ushort modeInfoIndex { get; set; }       // the map's number in a bot deathmatch
    public readonly List<PartyMemberInfo> partyMemberList = [];
    public bool bInParty_onServer { get; set; }     // else the party is the player's own idea

    // The party ends, and with it the invitations into it; not the one that the player has received, nor his way into another party.
    // The mode byte stays: the next message brings it anew.
    public void Init()
    {
        RoomMasterUSN = 0;
        PartyID = 0;
        maxUserCount = GameLevel = 0;
        modeInfoIndex = 0;
        partyMemberList.Clear();
        Invited.Clear();
        bInParty_onServer = false;
    }

    public PartyMemberInfo? GetPartyMember(long usn) => partyMemberList.Find(member => member.usn == usn);
    public PartyMemberInfo? GetPartyMember(string nickname) => partyMemberList.Find(member => member.nickname == nickname);

    public bool IsRoomMaster(long usn) => usn == RoomMasterUSN;
    public bool IsRoomMaster() => RoomMasterUSN != 0 && GameRegistry.Current?.User.USN == RoomMasterUSN;

    public void SetRoomMaster(bool bRoomMaster) => RoomMasterUSN = bRoomMaster ? GameRegistry.Current?.User.USN ?? 0 : 0;
}
