namespace Game;

// How a match ended, for the result screen.
public sealed class GameRewardData
{
    public int exp, gold;
    public byte winTeamID;
    public bool isWin;
    public byte userCount;
    public sGameResult[] gameResult = [];
    public readonly List<ItemInven> rewardItems = [];
}
