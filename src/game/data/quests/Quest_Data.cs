namespace Game;

// Something that the player has done. Says what and how much; which quests it counts for is the quest engine's affair.
public class Quest_Data
{
    public eMissionLayer missionLayer = eMissionLayer.ALL;
    public ENewCondition condition = ENewCondition.None;
    public object[] data = [];                  // what tells this record from others of its condition
    public int addCount;
    public string Key = "";                     // records of one key are summed

    public Quest_Data() { }

    public Quest_Data(ENewCondition condition, int addcount, eMissionLayer missionLayer, params object[] data)
    {
        this.condition = condition;
        addCount = addcount;
        this.missionLayer = missionLayer;
        this.data = data;
    }

    public virtual void SetKey() => Key = condition.ToString();

    // The same deed, done more often.
    public Quest_Data Plus(int count)
    {
        var sum = (Quest_Data)MemberwiseClone();
        sum.addCount += count;
        return sum;
    }

    public void RegistData(params object[] data) => this.data = data;

    public bool Equal(Quest_Data other) => Equal(this, other);

    public static bool Equal(Quest_Data std, Quest_Data desc)
    {
        if (std.condition != desc.condition || std.data.Length != desc.data.Length) return false;
        for (int i = 0; i < std.data.Length; i++)
            if (!Equals(std.data[i], desc.data[i])) return false;
        return true;
    }
}
