/*
 * Keeps the players of a match in one list, which the lookups search from the front, giving the
 * first match or null. SortPlayerByKDA reorders that same list, so a player's place in it can
 * change.
 */
namespace Game;

// Who takes part in a match, and where. Every match has a new one.
public sealed partial class BattleRoom
{
    readonly BattleSeatTable seats = new();

    public List<Player> Players { get; } = [];
    public ovBattleInfo? OVBattleInfo { get; set; }
    public uint HostID { get; set; }
    public int AverageLevel { get; set; }
    public ushort AverageRank { get; set; }

    /// <summary>
    /// Leaves OVBattleInfo as it is.
    /// </summary>
    public void Init()
    {
        Players.Clear();
        seats.Init();
        HostID = 0;
        AverageLevel = 0;
        AverageRank = 0;
    }

    public Player? GetPlayer(uint netid) => Players.Find(player => player.NetID == netid);
    public Player? GetPlayer(UserSlotType type) => Players.Find(player => player.SlotType == type);
    public Player? GetPlayer(string nickName) => Players.Find(player => player.NickName == nickName);

    // The team, or all others.
    public Player[] GetPlayers(int teamID, bool myteam) => [.. Players.FindAll(player => player.TeamID == teamID == myteam)];

    /// <summary>
    /// Sets the flag of each player anew, so a former host loses his. HostID changes only on a
    /// match, so the host must be in Players first.
    /// </summary>
    public void SetHost(uint uHostID)
    {
        foreach (var player in Players)
        {
            player.IsHost = player.NetID == uHostID;
            if (player.IsHost) HostID = uHostID;
        }
    }
}
