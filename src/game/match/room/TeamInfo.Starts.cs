using System.Numerics;

namespace Game;

// Where the team's players appear.
public sealed partial class TeamInfo
{
    const int SeatsOfATeam = 5;

    // Where all are enemies nobody comes back upon one, least of all upon who has just shot him, and sooner out of their sight than in it.
    const float UponHim = 12, UponHisVictim = 16, Eye = 1.4f;       // metres
    const double Grudge = 8;                                        // seconds since he hurt him
    const float DangerUponHim = 1000, DangerInSight = 200, ShareBehindWall = .3f;

    // Nor does he see the same place each time, or where he has just lost a fight, if another is about as safe.
    const int Remembered = 3;
    const float Stale = 250, StaleBefore = 500, ByHisFall = 15;     // the latter in metres

    // Others within the radius make a start less safe; the one chosen last rests for some seconds.
    readonly record struct SafetyRule(float Radius, float LockSeconds, bool MatesOnly);
    static SafetyRule FreeForAll => new(Radius: 30, LockSeconds: 10, MatesOnly: false);
    static SafetyRule Teams => new(Radius: 10, LockSeconds: 5, MatesOnly: true);

    public readonly List<PlayerStart> playerStarts = [];        // by their order
    public int lastUsedPlayerStart;

    readonly Dictionary<Player, List<int>> lastStarts = [];
    readonly int[] recentResurrectIndex = new int[GLOBAL.INGAME.MAX_TEAM];
    readonly DateTime[] recentResurrectTime = new DateTime[GLOBAL.INGAME.MAX_TEAM];

    // The middle of its starts.
    public Vector3 Home
    {
        get
        {
            Vector3 sum = default;
            foreach (var start in playerStarts) sum += start.Object.Position;
            return playerStarts.Count > 0 ? sum / playerStarts.Count : default;
        }
    }

    public void AddPlayerStart(PlayerStart start)
    {
        if (playerStarts.Contains(start)) return;
        playerStarts.Insert(playerStarts.FindLastIndex(other => other.CompareTo(start) <= 0) + 1, start);
    }

    public PlayerStart? GetPlayerStart(int n) => (uint)n < (uint)playerStarts.Count ? playerStarts[n] : null;

    // Those of that kind in turn; the first of all when there is no such one.
    public PlayerStart? GetPlayerStart(UserSlotType type)
    {
        for (int tries = 0; tries < playerStarts.Count; tries++)
        {
            int place = lastUsedPlayerStart % playerStarts.Count;
            lastUsedPlayerStart = place + 1;
            if (playerStarts[place].SlotType == type) return playerStarts[place];
        }
        return GetPlayerStart(0);
    }

    // Among those of that kind, or among all when there is no such one.
    public PlayerStart? GetClosestPlayerStart(Vector3 position, UserSlotType type)
    {
        bool any = !playerStarts.Exists(start => start.SlotType == type);
        PlayerStart? closest = null;
        float least = float.PositiveInfinity;
        foreach (var start in playerStarts)
        {
            float distance = Vector3.DistanceSquared(start.Object.Position, position);
            if ((any || start.SlotType == type) && distance < least) (closest, least) = (start, distance);
        }
        return closest;
    }

    // Seats count from 1; in team play the second team sits from 6 on.
    public PlayerStart? GetPlayerStart_MultiPlayGameStart(int seatIndex) =>
        GetPlayerStart(seatIndex - 1 - (Util.IsTeamPlay() && seatIndex > SeatsOfATeam ? SeatsOfATeam : 0));

    public byte GetPlayerStartIndex_FFA_Safezone(Player respawnPlayer) => Safest(respawnPlayer, FreeForAll, 0);

    public byte GetPlayerStartIndex_Team_Random(Player respawnPlayer) =>
        (uint)respawnPlayer.TeamID < GLOBAL.INGAME.MAX_TEAM ? Safest(respawnPlayer, Teams, respawnPlayer.TeamID) : (byte)0;

    // Any of those without danger, else the least dangerous. Nobody comes back at one place each time, or where no way leads on, if he need not.
    byte Safest(Player player, SafetyRule rule, int slot)
    {
        if (playerStarts.Count == 0) return 0;
        if (!lastStarts.TryGetValue(player, out var known)) lastStarts[player] = known = rule.MatesOnly ? [] : [player.SeatIndex - 1];       // where he began
        int before = known.Count > 0 ? known[^1] : -1;
        bool locked = (Clock.Local - recentResurrectTime[slot]).TotalSeconds < rule.LockSeconds;
        Span<int> harmless = stackalloc int[playerStarts.Count];
        int count = 0, best = 0;
        float least = float.PositiveInfinity;
        for (int i = 0; i < playerStarts.Count; i++)
        {
            float danger = locked && i == recentResurrectIndex[slot] ? float.MaxValue : DangerAt(playerStarts[i], player, rule, least);
            if (danger == 0) harmless[count++] = i;
            else if (!rule.MatesOnly) danger += Staleness(i, known, player);
            if (danger < least) (best, least) = (i, danger);
        }
        if (Keep(harmless[..count], i => i != before) is > 0 and var others) count = others;
        if (Keep(harmless[..count], i => LeadsOn(playerStarts[i])) is > 0 and var open) count = open;
        if (count > 0) best = harmless[Chance.Game.Range(0, count)];
        known.Add(best);
        if (known.Count > Remembered) known.RemoveAt(0);
        (recentResurrectIndex[slot], recentResurrectTime[slot]) = (best, Clock.Local);
        return (byte)best;
    }

    float Staleness(int start, List<int> known, Player player)
    {
        float stale = known.Count > 0 && known[^1] == start ? StaleBefore : known.Contains(start) ? Stale : 0;
        return DistanceTo(player, playerStarts[start]) < ByHisFall ? MathF.Max(stale, Stale) : stale;
    }

    // Brings those to the front, and counts them.
    static int Keep(Span<int> starts, Predicate<int> wanted)
    {
        int kept = 0;
        for (int i = 0; i < starts.Length; i++)
            if (wanted(starts[i])) (starts[kept], starts[i]) = (starts[i], starts[kept++]);
        return kept;
    }

    static bool LeadsOn(PlayerStart start) => start.waypointToMove is var point && point != null && point.Link(EWayPointLinkDir.Forward) != null;

    // Who is near is known at once; who sees the start is looked for only until it is worse than the least dangerous so far.
    static float DangerAt(PlayerStart start, Player player, SafetyRule rule, float least)
    {
        float danger = 0;
        foreach (var other in Registry.BattleRoom.Players)
            if (Minds(other, player, rule)) danger += DangerFrom(other, player, rule, start);
        foreach (var other in Registry.BattleRoom.Players)
        {
            if (rule.MatesOnly || danger > least) return danger;
            if (Minds(other, player, rule) && Sees(other.GameCharacter!, start)) danger += DangerInSight + (1 - ShareBehindWall) * Nearness(other, rule, start);
        }
        return danger;
    }

    static bool Minds(Player other, Player player, SafetyRule rule) =>
        other != player && other.GameCharacter is var soldier && soldier != null && !soldier.IsDead() && (!rule.MatesOnly || other.TeamID == player.TeamID);

    // From somebody behind a wall.
    static float DangerFrom(Player other, Player player, SafetyRule rule, PlayerStart start)
    {
        if (rule.MatesOnly) return Nearness(other, rule, start);
        bool isUponHim = DistanceTo(other, start) < (HasShot(other, player) ? UponHisVictim : UponHim);
        return ShareBehindWall * Nearness(other, rule, start) + (isUponHim ? DangerUponHim : 0);
    }

    static float Nearness(Player other, SafetyRule rule, PlayerStart start) => MathF.Pow(MathF.Max(0, rule.Radius - DistanceTo(other, start)), 2);

    static float DistanceTo(Player other, PlayerStart start) => Vector3.Distance(start.Object.Position, other.GameCharacter!.Object.Position);

    static bool HasShot(Player killer, Player fallen) =>
        fallen.GameCharacter is var body && body != null && (Clock.Local - body.LastHurtBy(killer.NetID)).TotalSeconds < Grudge;

    static bool Sees(GameCharacter soldier, PlayerStart start) =>
        LineOfSight.IsFree(soldier.Object.Position + Vector3.UnitY * Eye, start.Object.Position + Vector3.UnitY * Eye);
}
