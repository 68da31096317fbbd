/*
 * Accepts a deed when the quest it names, looked up by number in the manager of its own kind,
 * exists and has the type this condition was built with.
 */
namespace Game;

// Another quest of a certain type has been rewarded.
public sealed class Quest_AccrueMissionType(ENewCondition condition, EQuestType questType) : QuestBase(condition)
{
    protected override bool Fits(ovQuestFactoryItemBase? questinfo, Quest_Data compareInfo) =>
        ConvertData<Quest_AccrueCountMissionData>(compareInfo) is { } data
        && MissionCore.Get(data.missionProcType).GetMissionFactoryItem(data.missionNo) is var rewarded && rewarded != null
        && rewarded.QuestType == questType;
}
