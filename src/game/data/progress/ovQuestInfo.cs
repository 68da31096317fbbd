/*
 * Adds to the shared mission fields the quest that follows, the VIP level and the view condition
 * with its value. Only the following quest is passed on through IQuestFactoryInfo; the rest must
 * be read from this class.
 */
namespace Game;

[Stored]
public sealed class ovQuestInfo : ovMissionInfo
{
    [Refer(typeof(ovQuestInfo))] public int iNextQuestIndex;
    public int iVIPLevel;                       // offered from this level on
    public string strClearCondition = "";
    public EViewCondition eViewCondition = EViewCondition.None;
    public int iViewValue;                      // what eViewCondition asks for
    public int iPlaytime;

    public override int NextQuestIndex => iNextQuestIndex;
}

[FactoryMenu("Quest Info", 130000)]
public sealed class ovQuestInfoFactory() : ovFactory<ovQuestInfo>("QuestInfoFactory");
