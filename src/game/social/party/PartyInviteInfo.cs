namespace Game;

// The invitation that waits for the player's answer, then the party that he belongs to.
public sealed class PartyInviteInfo
{
    public long from_usn { get; set; }
    public string from_nickname { get; set; } = "";
    public long to_usn { get; set; }                // whom the player has invited, until the server has the invitation
    public uint PartyID { get; set; }
    public long RoomMasterUSN { get; set; }
    public byte gameModeIndex { get; set; }
    public byte maxUserCount { get; set; }
    public byte GameLevel { get; set; }
    public ushort modeInfoIndex { get; set; }       // the map's number in a bot deathmatch
    public readonly List<PartyMemberInfo> partyMemberList = [];
    public bool bInParty_onServer { get; set; }     // else the party is the player's own idea

    // The mode byte stays: the next message brings it anew.
    public void Init()
    {
        from_usn = to_usn = RoomMasterUSN = 0;
        from_nickname = "";
        PartyID = 0;
        maxUserCount = GameLevel = 0;
        modeInfoIndex = 0;
        partyMemberList.Clear();
        bInParty_onServer = false;
    }

    public PartyMemberInfo? GetPartyMember(long usn) => partyMemberList.Find(member => member.usn == usn);
    public PartyMemberInfo? GetPartyMember(string nickname) => partyMemberList.Find(member => member.nickname == nickname);

    public bool IsRoomMaster(long usn) => usn == RoomMasterUSN;
    public bool IsRoomMaster() => RoomMasterUSN != 0 && GameRegistry.Current?.User.USN == RoomMasterUSN;

    public void SetRoomMaster(bool bRoomMaster) => RoomMasterUSN = bRoomMaster ? GameRegistry.Current?.User.USN ?? 0 : 0;
}
