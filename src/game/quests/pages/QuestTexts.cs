namespace Game;

static class QuestTexts
{
    // A quest whose table has nothing to add to its name tells how long it runs.
    public static string Description(ovMissionInfo quest) =>
        quest.strDescriptionLanguageTable is { Length: > 0 } own && own != quest.QuestNameLanguageTable ? Text(own) : Text(Term(quest));

    static int Term(ovMissionInfo quest) => quest.CheckInterval switch
    {
        ECheckInterval.Daily => 28710,
        ECheckInterval.Weekly => 28711,
        _ => quest.QuestType == EQuestType.Event ? 28713 : 28712,
    };
}
