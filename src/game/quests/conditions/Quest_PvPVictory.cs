/*
 * Counts a victory from a plain count deed, which says nothing of the kind of game, and has
 * Quest_Victory report it to the leaderboard and achievements if the count is above zero.
 */
namespace Game;

// A victory over other players, whatever the kind of game.
public sealed class Quest_PvPVictory(ENewCondition condition) : QuestBase(condition)
{
    public override int CalculationCount(ovQuestFactoryItemBase? questinfo, MissionData? missionData, Quest_Data compareInfo)
    {
        int count = base.CalculationCount(questinfo, missionData, compareInfo);
        if (count > 0) Quest_Victory.InputGoogleQuest_PvP();
        return count;
    }

    protected override bool Fits(ovQuestFactoryItemBase? questinfo, Quest_Data compareInfo) =>
        ConvertData<Quest_CountData>(compareInfo) != null && Quest_Victory.IsWin;
}
