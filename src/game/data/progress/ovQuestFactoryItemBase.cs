/*
 * Gives quests of different kinds one set of properties, with neutral defaults that derived
 * classes override from their stored fields. ClearValue is the raw text of what is asked;
 * ClearValues cuts it up and iClearValue takes the numbers out of it. Created runs the base's step
 * first and then sets the translated name.
 */
using System.Globalization;

namespace Game;

// A quest of any kind.
public abstract class ovQuestFactoryItemBase : ovFactoryItemBase, IQuestFactoryInfo
{
    public virtual EQuestType QuestType => EQuestType.None;
    public virtual ECheckInterval CheckInterval => ECheckInterval.None;
    public virtual string QuestNameLanguageTable => "";
    public virtual string QuestName { get; set; } = "";
    public virtual ENewCondition ClearCondition => ENewCondition.None;
    public virtual string ClearValue => "";
    public virtual int ClearCount => 0;
    public virtual eAccrueType AccrueType => eAccrueType.AllAccrue;
    public virtual int MoveLocation => 0;
    public virtual string RewardItemCode => "";
    public virtual int RewardItemNumber => 0;
    public virtual int NextQuestIndex => 0;

    /// <summary>
    /// Spaces go before the cut, so "3, 5" gives "3" and "5". An empty text gives one empty entry,
    /// not an empty list. The list is built anew at each reading.
    /// </summary>
    public List<string> ClearValues => [.. ClearValue.Replace(" ", "").Split(',')];

    // Those that are numbers.
    public List<int> iClearValue
    {
        get
        {
            var numbers = new List<int>();
            // Entries that do not parse are left out, so places can shift against ClearValues:
            // "3,x,5" gives 3 and 5.
            foreach (string value in ClearValues)
                if (int.TryParse(value, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number)) numbers.Add(number);
            return numbers;
        }
    }

    protected override void Created()
    {
        base.Created();
        // An empty translation leaves the stored name alone. The assignment goes to the override's
        // setter where a derived class has one.
        if (Text(QuestNameLanguageTable) is { Length: > 0 } name) QuestName = name;
    }
}

// What the quest engine asks of every kind of quest.
public interface IQuestFactoryInfo
{
    EQuestType QuestType { get; }
    ECheckInterval CheckInterval { get; }
    string QuestNameLanguageTable { get; }
    string QuestName { get; set; }
    ENewCondition ClearCondition { get; }
    string ClearValue { get; }
    int ClearCount { get; }
    eAccrueType AccrueType { get; }
    int MoveLocation { get; }
    string RewardItemCode { get; }
    int RewardItemNumber { get; }
    int NextQuestIndex { get; }
}
