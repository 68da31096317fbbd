/*
 * Builds a small quest engine for tests: Quest writes down quests and their progress, Open hands
 * them to the engine, and Count tells what a deed would send. Quest and Open return the table, so
 * calls can be chained, with Open after the last Quest.
 */
namespace Game.Tests;

/// The quest engine with normal quests that a test writes down; a quest's progress begins where the test says.
public sealed class QuestTable : IDisposable
{
    public readonly Session Session = new();
    public readonly MissionProc_Normal Manager;
    readonly List<ovQuestInfo> quests = [];

    public User User => Session.User;

    public QuestTable()
    {
        new SceneObject("MissionCore").Add<MissionCore>();
        Manager = (MissionProc_Normal)MissionCore.Get(eMissionManager.Mission);
    }

    /// <summary>
    /// Adds the quest to the table and the player's progress to his data, both under the same key.
    /// A quest whose done reaches its goal counts as cleared; over is passed on separately.
    /// </summary>
    public QuestTable Quest(int key, ENewCondition what, int goal, int next = 0, eAccrueType accrue = eAccrueType.AllAccrue,
        string value = "", EQuestType type = EQuestType.Score, int done = 0, bool over = false)
    {
        var quest = DataAsset.Create<ovQuestInfo>();
        (quest.iFactoryIndex, quest.eNewClearCondition, quest.iClearCount, quest.iNextQuestIndex) = (key, what, goal, next);
        (quest.eAccrueType, quest.strClearValue, quest.eQuestType, quest.strClearCondition) = (accrue, value, type, "Q" + key);
        quests.Add(quest);
        User.missiondata.Add(new(key, done, done >= goal, over, true));
        return this;
    }

    /// Takes the quests into use.
    public QuestTable Open()
    {
        // The list is copied here, so a quest written down later would be missing from the
        // engine's table.
        Session.Table<ovQuestInfoFactory>([.. quests]);
        Manager.CreateDataList();
        return this;
    }

    /// What the server would hear: "quest+amount", each quest by its key.
    public string Count(params Quest_Data[] deeds) => Told(Manager.GetQuestInfo(deeds));

    /// <summary>
    /// The message is a flat list of key and amount in turn: [7, 2] becomes "7+2", and an empty
    /// list an empty text.
    /// </summary>
    public static string Told(List<int> message)
    {
        var pairs = new List<string>();
        for (int i = 0; i < message.Count; i += 2) pairs.Add($"{message[i]}+{message[i + 1]}");
        return string.Join(' ', pairs);
    }

    public static Quest_Data Did(ENewCondition what, int count, int value = 0) =>
        new Quest_CheckValueData(what, count, value, eMissionLayer.ALL);

    public void Dispose() => Session.Dispose();
}
