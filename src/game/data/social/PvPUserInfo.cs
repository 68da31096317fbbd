namespace Game;

// How one player does against others, by kind of game.
public sealed class PvPUserInfo
{
    public enum eDataType
    {
        Win = 0,
        Lose = 1,
        Draw = 2,
        Kill = 3,
        Death = 4,
        Assist = 5,
        Headshot = 6,
        Count = 7,
    }

    public static readonly string[] key = ["win_count", "lose_count", "draw_count", "kill_count", "death_count", "assist", "headshot"];
    public const int FirstMatches = 2, MatchesToPractise = 4;       // so long he is taught; the latter where he plays against bots
    public static int total_rank_count;                     // players who have a place
    static readonly bool reset = Statics.OnReset(() => total_rank_count = 0);

    public long usn;                                        // 0: an empty record
    public string nickname = "";
    public int characterIndex;
    public int level;
    public int EloRankingPVP;                               // 0: has no place
    public float ranking_Percentage;
    public int exp;
    public int elo_point;
    public readonly Dictionary<int, int[]> data = [];       // game type: a number for each eDataType

    public void Clear()
    {
        usn = 0;
        nickname = "";
        characterIndex = level = EloRankingPVP = exp = elo_point = 0;
        ranking_Percentage = 0;
        data.Clear();
    }

    public void Init(long usn, string nickname, int level, int exp, int elo_point, int characterIndex)
    {
        (this.usn, this.nickname, this.characterIndex) = (usn, nickname, characterIndex);
        (this.level, this.exp, this.elo_point) = (level, exp, elo_point);
    }

    // Leaves the record as it is while the player's character is not known.
    public void InitMyInfo()
    {
        if (GameRegistry.Current is not { } registry) return;
        var user = registry.User;
        if (registry.GetLobbyPlayer(user.lSelectedCharacterISN) is not { } player) return;
        int character = Util.GetFactoryIndexFromItemCode(player.GetCharacterItemCode());
        Init(user.USN, user.NickName, user.Level, user.UserEXP, user.EloPointPVP, character);
    }

    public bool IsMyInfo() => usn == GameRegistry.Current?.User.USN;

    public void SetPvPInfoData(WebProcessor.JSResult result, int gameType)
    {
        int[] counts = new int[key.Length];
        for (int i = 0; i < key.Length; i++) counts[i] = result.GetValue<int>(key[i], 0);
        data[gameType] = counts;
    }

    public void SetTopleagueRankingData(WebProcessor.JSResult result)
    {
        EloRankingPVP = result.GetValue<int>("user_rank_high", 0);
        total_rank_count = result.GetValue<int>("total_count", 0);
        ranking_Percentage = EloRankingPVP > 0 && total_rank_count > 0 ? (float)EloRankingPVP / total_rank_count * 100 : 0;
    }

    public int GetData(int gameType, eDataType type) =>
        data.TryGetValue(gameType, out var counts) && (uint)type < (uint)counts.Length ? counts[(int)type] : 0;

    public int GetPlayCount(int gameType) =>
        GetData(gameType, eDataType.Win) + GetData(gameType, eDataType.Lose) + GetData(gameType, eDataType.Draw);

    // Against others, of all kinds.
    public int Played
    {
        get
        {
            int played = 0;
            foreach (int gameType in data.Keys) played += GetPlayCount(gameType);
            return played;
        }
    }

    // So many for each of his deaths, in all kinds.
    public float KillsADeath
    {
        get
        {
            int kills = 0, deaths = 0;
            foreach (int gameType in data.Keys) (kills, deaths) = (kills + GetData(gameType, eDataType.Kill), deaths + GetData(gameType, eDataType.Death));
            return kills / MathF.Max(1, deaths);
        }
    }

    // He has his first matches behind him, and needs no more than reminders. Whoever goes to practise is taught for longer.
    public bool KnowsTheGame => Played >= (Util.IsNotConnectPlay() ? MatchesToPractise : FirstMatches);

    public string GetWinRate(int gameType) => Percent(GetData(gameType, eDataType.Win), GetPlayCount(gameType));

    public string GetKillDeathRate(int gameType)
    {
        int kills = GetData(gameType, eDataType.Kill), deaths = GetData(gameType, eDataType.Death);
        return Two(kills == 0 || deaths == 0 ? 0 : (float)kills / deaths);
    }

    public string GetHeadshotRate(int gameType) => Percent(GetData(gameType, eDataType.Headshot), GetData(gameType, eDataType.Kill));

    static string Percent(int part, int all) => part == 0 || all == 0 ? "0%" : part == all ? "100%" : Two((float)part / all * 100) + "%";

    static string Two(float value) => value.Written("0.00");
}
