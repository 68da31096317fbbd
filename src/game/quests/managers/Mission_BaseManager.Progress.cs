namespace Game;

// How deeds become progress. The player sees it at once; the server's numbers replace it with the next refresh.
public abstract partial class Mission_BaseManager
{
    const int LevelQuests = 500, LastLevelQuest = 600;      // those between open with the level in their number

    // The older manager counts more plainly: a record replaces its equal, nothing follows from one, and every stage is told
    // whatever the level.
    protected virtual bool CountsPlainly => false;

    // Counts the records, and answers what the server must hear: pairs of a quest and what was added to it.
    public virtual List<int> GetQuestInfo(params Quest_Data[] records)
    {
        var message = new List<int>();
        if (isProcessingUpdate)
        {
            AddDataProc(records);
            return message;
        }
        bool recounted = false;
        isProcessingUpdate = true;
        try
        {
            if (nowDataMap.Count == 0) return message;
            dataProc.AddRange(records);
            for (int i = 0; i < dataProc.Count; i++)        // grows meanwhile
            {
                if (!CountsPlainly && (dataProc[i].missionLayer & layer) == 0) continue;
                if (!questProc.TryGetValue(dataProc[i].condition, out var calculator)) continue;
                CreateMessageValue(dataProc[i], i + 1, calculator, message);
                if (recounted || i < dataProc.Count - 1) continue;
                recounted = true;
                dataProc.Add(new Quest_CycleDaysData(EQuestType.Daily, procType, eMissionLayer.ALL));
                dataProc.Add(new Quest_CycleDaysData(EQuestType.Weekly, procType, eMissionLayer.ALL));
            }
        }
        finally
        {
            dataProc.Clear();
            isProcessingUpdate = false;
        }
        return message;
    }

    // Keeps the records for the next update, those of one key as one.
    public void AddDataProc(params Quest_Data[]? records) => AddDataProc(records ?? [], 0);

    // The managers share the records, so a sum is a new one.
    void AddDataProc(IReadOnlyList<Quest_Data> records, int from)
    {
        foreach (var record in records)
        {
            if (CountsPlainly) dataProc.RemoveAll(known => known.condition == record.condition && known.Equal(record));
            int same = !CountsPlainly && from < dataProc.Count ? dataProc.FindIndex(from, known => known.Key == record.Key) : -1;
            if (same >= 0) dataProc[same] = dataProc[same].Plus(record.addCount);
            else dataProc.Add(record);
        }
    }

    // One record for all quests that ask for such deeds. What follows from it is counted later in the same update.
    void CreateMessageValue(Quest_Data record, int next, QuestBase calculator, List<int> message)
    {
        var following = new Dictionary<string, Quest_Data>();
        if (nowDataMap.TryGetValue(record.condition, out var quests))
        {
            for (int i = 0; i < quests.Count; i++)          // grows meanwhile
            {
                var progress = GetMissionData(quests[i]);
                if (progress == null || !firstQuest.Contains(progress.mission_Key)) continue;
                var quest = GetMissionFactoryItem(progress.mission_Key);
                if (quest == null || quest.ClearCondition != record.condition) continue;
                int count = calculator.TellsTotal ? record.addCount : calculator.CalculationCount(quest, progress, record);
                foreach (var data in calculator.NextChainCondition(quest, record)) following.TryAdd(data.Key, data);
                if (count > 0) MakeMessage(record, quest, count, message);
            }
        }
        else
        {
            calculator.CalculationCount(null, null, record);        // some tell the platform of it
            foreach (var data in calculator.NextChainCondition(null, record)) following.TryAdd(data.Key, data);
        }
        if (!CountsPlainly) AddDataProc([.. following.Values], next);
    }

    // Walks along a chain and gives each stage its part: all of it to all open ones, or one after the other, or all to the first.
    void MakeMessage(Quest_Data record, ovQuestFactoryItemBase head, int count, List<int> message)
    {
        var condition = head.ClearCondition;
        var calculator = questProc[condition];
        var seen = new HashSet<int>();
        ovQuestFactoryItemBase? before = null, next;
        for (var stage = head; stage != null && count > 0 && seen.Add(stage.iFactoryIndex); (before, stage) = (stage, next))
        {
            int key = stage.iFactoryIndex;
            if (!CountsPlainly && Me.Level + LevelQuests < key && key < LastLevelQuest) return;
            bool repeats = stage.NextQuestIndex == key;
            if (repeats && before != null && FindNow(before.iFactoryIndex) is not { end_f: true }) return;
            var progress = FindNow(key) ?? Open(stage);
            if (progress == null) return;
            next = GetNextQuestLink(stage);
            if (progress.clear_f || progress.end_f || !calculator.IsPossibleValue(stage, record))
            {
                if (next != null && next.ClearCondition != condition) return;
                continue;
            }

            int part = calculator.TellsTotal ? calculator.CalculationCount(stage, progress, record) : count;
            if (stage.AccrueType == eAccrueType.LevelAccrue)
            {
                part = Math.Clamp(stage.ClearCount - progress.clear_count, 0, count);       // the server may tell of more than the goal
                count -= part;
            }
            if (part > 0 || CountsPlainly) Add(message, key, part);
            progress.clear_count += part;
            progress.clear_f = progress.clear_count >= stage.ClearCount;
            if (repeats || stage.AccrueType == eAccrueType.NoneAccrue) return;
        }
    }

    // One pair a quest: some families send each by itself.
    static void Add(List<int> message, int quest, int part)
    {
        for (int i = 0; i < message.Count; i += 2)
            if (message[i] == quest)
            {
                message[i + 1] += part;
                return;
            }
        message.AddRange([quest, part]);
    }

    MissionData? FindNow(int key)
    {
        foreach (int index in nowList)
            if (GetMissionData(index) is { } progress && progress.mission_Key == key) return progress;
        return null;
    }

    MissionData? Open(ovQuestFactoryItemBase quest)
    {
        int index = nowList[AddTempMissionData(new(quest.iFactoryIndex, 0, false, false, true))];
        AddToMap(quest.ClearCondition, index);
        return GetMissionData(index);
    }
}
