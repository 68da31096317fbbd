using System.Globalization;

namespace Game;

// A row of the unlock table: what opens with a step, and what the player must have reached.
public sealed class UnLockTableInfo
{
    public string Index = "", StartIndex = "", LastIndex = "";
    public string Type = "";                        // "Charactor", "Gun", "Mode" or "Map"
    public string name = "";
    public string FactoryName = "", ContentID = "";
    public string ConditionType = "", ConditionValue = "";

    // Experience, unless it asks for matches.
    public bool IsByMatches => ConditionType == "Match";

    public int Threshold => int.TryParse(ConditionValue, NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : 0;

    // The player's level that it asks for: whoever has it has enough.
    public int Level => IsByMatches ? 0 : Threshold == 0 ? 1 : QZManager.GetLevelFromExp(EExpType.User, Threshold - 1) + 1;

    // The condition in words: a number of matches, or a rank.
    public string ConditionText
    {
        get
        {
            if (IsByMatches) return Text(20083, ConditionValue);
            var rank = GameFactory.Find<ovRankInfo>(Level);
            return rank == null ? "" : $"{rank.strRepresentName} {Text(20106)}";
        }
    }
}
