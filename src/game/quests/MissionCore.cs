namespace Game;

// The quest engine: whatever the player does comes here and counts for his quests.
public sealed partial class MissionCore : Component
{
    // None before the start-up has made it.
    public static MissionCore? instance { get; private set; }
    static readonly bool reset = Statics.OnReset(() => instance = null);

    // Starts the update and returns at once.
    public static void UpdateQuestInfo(params Quest_Data[] data) { }

    // The same, to be waited for.
    public static Steps UpdateQuestInfo_Coroutine(params Quest_Data[] data) { yield break; }
}
