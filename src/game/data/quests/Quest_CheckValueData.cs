namespace Game;

// Counts for quests that ask for this value: a kind of game, a level, an item.
public sealed class Quest_CheckValueData : Quest_Data
{
    public int clearValue;

    public Quest_CheckValueData(ENewCondition condition, int addCount, int clearValue, eMissionLayer missionLayer)
        : base(condition, addCount, missionLayer, clearValue)
    {
        this.clearValue = clearValue;
        SetKey();
    }

    public override void SetKey() => Key = $"{condition}{clearValue}";
}
