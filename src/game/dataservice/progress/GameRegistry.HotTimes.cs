/*
 * Rebuilds the flags that tell which kinds of bonus run now, from the list that QZManager filters
 * by time.
 */
namespace Game;

public sealed partial class GameRegistry
{
    public void UpdateProcessingHotTime()
    {
        // Clearing comes first, so that an ended bonus goes off even when the next line returns.
        SetAll(false);
        if (QZManager.GetProcessingHotTime(EHotTimeType.ALL) is not { } running) return;
        foreach (var hotTime in running)
        {
            var type = QZManager.GetHotTimeType(hotTime.stage_id);
            if (type == EHotTimeType.ALL)
            {
                SetAll(true);
                return;
            }
            isHotTimeList[type] = true;
        }

        void SetAll(bool runs)
        {
            for (var type = EHotTimeType.ActPlayEvent; type <= EHotTimeType.ALL; type++) isHotTimeList[type] = runs;
        }
    }
}
