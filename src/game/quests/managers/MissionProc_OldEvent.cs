/*
 * Gives the older event quests their rows and their table, so that the base manager can count
 * them, while its server steps end at once.
 */
namespace Game;

// The quests of the older kind of event. None runs: they count, but nothing is saved or paid.
public sealed class MissionProc_OldEvent() : Mission_BaseManager(eMissionManager.OldEventMission, eMissionLayer.OldEventMission)
{
    protected override IReadOnlyList<MissionData> Records => Me.EventMission;
    public override ovQuestFactoryItemBase? GetMissionFactoryItem(int key) => GameFactory.Find<ovQuestEvent>(key);
    public override ovFactoryBase? GetFactoryItems() => Tables.GetFactoryItems<ovQuestEvent>();

    public override int AddTempMissionData(MissionData data)
    {
        // Stored first, so that Records holds the row when the base method runs.
        Me.EventMission.Add(new(data));
        return base.AddTempMissionData(data);
    }

    /// <summary>
    /// Ends without invoking onComplete, as the two methods below do; only waiting for the Steps
    /// tells that it is over.
    /// </summary>
    public override Steps Reward(int mission_key, Action<bool>? onComplete) { yield break; }
    public override Steps SaveMission(List<int> save_data, Action<bool>? onComplete) { yield break; }
    public override Steps Refresh(bool refresh_UI, Action<bool>? onComplete) { yield break; }
    public override void CheckNewMark() { }
}
