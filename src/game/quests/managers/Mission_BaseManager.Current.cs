namespace Game;

// Which quests are open. Some stand alone; others follow one another in a chain, of which the player sees the first that is not over.
public abstract partial class Mission_BaseManager
{
    // None at the end of the chain, and for a quest that repeats itself.
    public ovQuestFactoryItemBase? GetNextQuestLink(ovQuestFactoryItemBase questinfo)
    {
        int next = questinfo.NextQuestIndex;
        return next is EndedMissionLink or NothingMissionLink || next == questinfo.iFactoryIndex ? null : GetMissionFactoryItem(next);
    }

    // The tables may be there only after the engine.
    void CreateFirstMission()
    {
        firstQuest.Clear();
        var table = GetFactoryItems();
        if (table == null) return;
        foreach (var quest in table) firstQuest.Add(quest.iFactoryIndex);
        foreach (var quest in table)
            if (GetNextQuestLink((ovQuestFactoryItemBase)quest) is var next && next != null) firstQuest.Remove(next.iFactoryIndex);
    }

    // Works out the open quests after the progress has been read anew.
    public void CreateDataList()
    {
        CreateFirstMission();
        var open = new List<int>();
        for (int i = 0; i < Records.Count; i++)
        {
            var progress = Records[i];
            if (!progress.view_f || !firstQuest.Contains(progress.mission_Key)) continue;
            var quest = GetMissionFactoryItem(progress.mission_Key);
            if (quest == null) continue;
            if (progress.clear_f && progress.clear_count < 1) progress.clear_count = quest.ClearCount;
            progress.clear_count = Math.Min(progress.clear_count, quest.ClearCount);
            if (quest.NextQuestIndex >= 1) OpenChain(quest, progress, open);
            else if (progress.end_f) progress.view_f = false;
            else if (CheckConditions(quest, progress)) open.Add(i);
        }
        RegistNowList(open);
    }

    void OpenChain(ovQuestFactoryItemBase head, MissionData headProgress, List<int> open)
    {
        bool isShown = false;
        foreach (int index in CheckQuest(head))
        {
            if (index < 0) return;
            var progress = Records[index];
            if (!progress.view_f) continue;
            progress.view_f = !isShown && !progress.end_f;
            isShown |= progress.view_f;
            if (CheckConditions(GetMissionFactoryItem(progress.mission_Key)!, headProgress)) open.Add(index);
        }
    }

    // The places of a chain's progress records; -1 for a quest without one. A chain that leads back into itself ends there.
    List<int> CheckQuest(ovQuestFactoryItemBase head)
    {
        var (chain, seen) = (new List<int>(), new HashSet<int>());
        for (ovQuestFactoryItemBase? quest = head; quest != null && quest.NextQuestIndex >= 1
            && seen.Add(quest.iFactoryIndex); quest = GetNextQuestLink(quest))
            chain.Add(IndexOf(quest.iFactoryIndex));
        return chain;
    }

    int IndexOf(int key)
    {
        for (int i = 0; i < Records.Count; i++)
            if (Records[i].mission_Key == key) return i;
        return -1;
    }

    void RegistNowList(List<int> open)
    {
        nowList.Clear();
        nowList.AddRange(open);
        nowDataMap.Clear();
        foreach (int index in open)
            if (GetMissionFactoryItem(Records[index].mission_Key) is var quest && quest != null) AddToMap(quest.ClearCondition, index);
    }

    void AddToMap(ENewCondition condition, int index)
    {
        if (!nowDataMap.TryGetValue(condition, out var quests)) nowDataMap[condition] = quests = [];
        quests.Add(index);
    }

    // How many rewards wait to be claimed.
    protected int CountCleared()
    {
        int cleared = 0;
        foreach (int index in nowList)
            if (GetMissionData(index) is { clear_f: true, end_f: false }) cleared++;
        return cleared;
    }
}
