using System.Globalization;

namespace Game;

// Decides what a deed counts for one quest. This one takes the reported amount; others compare what the quest asks for.
public class QuestBase(params ENewCondition[] conditions)
{
    public readonly List<ENewCondition> processType = [.. conditions];

    protected static readonly Dictionary<ECheckValueType, Func<eClearRange, ovQuestFactoryItemBase?, Quest_CheckValueData, bool>> calcProc =
        new()
    {
        [ECheckValueType.Equal_ClearValue] = Equal_ClearValue,
        [ECheckValueType.Over_ClearValue] = Over_ClearValue,
        [ECheckValueType.Greater_ClearValue] = Greater_ClearValue,
    };

    public void RegistProcessType(params ENewCondition[] conditions)
    {
        processType.Clear();
        processType.AddRange(conditions);
    }

    public bool ContainProcessType(ENewCondition condition) => processType.Contains(condition);

    // The record, if it is one that this calculator understands.
    public T? ConvertData<T>(Quest_Data? record) where T : Quest_Data =>
        record is T known && ContainProcessType(known.condition) ? known : null;

    // The deed tells a total: each stage of a chain takes what it lacks of it.
    public virtual bool TellsTotal => false;

    // Further deeds that this one stands for.
    public virtual IReadOnlyList<Quest_Data> NextChainCondition(ovQuestFactoryItemBase? questinfo, Quest_Data compareInfo) => [];

    // How much the deed counts. Without a quest, only the platform may want to know.
    public virtual int CalculationCount(ovQuestFactoryItemBase? questinfo, MissionData? missionData, Quest_Data compareInfo) =>
        Fits(questinfo, compareInfo) ? compareInfo.addCount : 0;

    // Whether the quest may take it: asked for every stage of a chain.
    public bool IsPossibleValue(ovQuestFactoryItemBase? questinfo, Quest_Data? compareInfo) => compareInfo == null
        ? questinfo == null
        : (questinfo == null || questinfo.ClearCondition == compareInfo.condition) && Fits(questinfo, compareInfo);

    protected virtual bool Fits(ovQuestFactoryItemBase? questinfo, Quest_Data compareInfo) => ContainProcessType(compareInfo.condition);

    // A quest that names no value, or a deed without one, fits everything.
    static bool FitsAll(ovQuestFactoryItemBase? questinfo, Quest_CheckValueData data) =>
        questinfo == null || questinfo.ClearValue is "" or "0" || data.clearValue == 0;

    public static bool Equal_ClearValue(eClearRange range, ovQuestFactoryItemBase? questinfo, Quest_CheckValueData data) =>
        FitsAll(questinfo, data) || questinfo!.ClearValues.Contains(data.clearValue.ToString(CultureInfo.InvariantCulture));

    public static bool Over_ClearValue(eClearRange range, ovQuestFactoryItemBase? questinfo, Quest_CheckValueData data) =>
        FitsAll(questinfo, data) || Reaches(range, questinfo!.iClearValue, data.clearValue);

    public static bool Greater_ClearValue(eClearRange range, ovQuestFactoryItemBase? questinfo, Quest_CheckValueData data) =>
        FitsAll(questinfo, data) || Reaches(range, questinfo!.iClearValue, data.clearValue - 1);

    // All of the wanted values, or the lowest.
    static bool Reaches(eClearRange range, List<int> wanted, int value) => range switch
    {
        eClearRange.ALL => wanted.TrueForAll(least => value >= least),
        eClearRange.ONCE => wanted.Exists(least => value >= least),
        _ => false,
    };

    // What both hold, each as often as it stands in both.
    public static List<T> Get_EqualList<T>(List<T> std, List<T> desc)
    {
        var left = new List<T>(std);
        return desc.FindAll(left.Remove);
    }
}
