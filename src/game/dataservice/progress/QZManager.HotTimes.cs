/*
 * Picks the running bonuses out of the registry's list by time and by kind, where the kind follows
 * from the range of stage_id. GetProcessingHotTime does the filtering; FIndProcessingHotTime
 * chooses one of its results for a stage, and GetBuffInfo joins them with the buff items in the
 * inventory. It answers null instead of an empty list, so callers must allow for that.
 */
namespace Game;

// Which bonuses run now, and for what.
public sealed partial class QZManager
{
    public Steps Read_Hot_Time(OnWebNetworkComplete onComplete) => Ask(_protocol.Read_Hot_Time, onComplete);

    /// <summary>
    /// The arms are tried from the top, so 0 and 100 must stand before the range that contains
    /// them: 150 gives ActPlayEvent, 2500 COOPMode and 4000 None.
    /// </summary>
    public static EHotTimeType GetHotTimeType(int hotTimeId) => hotTimeId switch
    {
        0 => EHotTimeType.ALL,
        100 => EHotTimeType.PVEMode,
        < 2000 => EHotTimeType.ActPlayEvent,
        < 3000 => EHotTimeType.COOPMode,
        < 4000 => EHotTimeType.PVPMode,
        _ => EHotTimeType.None,
    };

    // Those of the kinds that run, by their start; none when there is none.
    public static List<stHotTime>? GetProcessingHotTime(params EHotTimeType[] EventType)
    {
        if (GameRegistry.Current is not { hotTimeList.Count: > 0 } registry || EventType.Length == 0) return null;
        var now = registry.nowTime;
        bool all = EventType.Contains(EHotTimeType.ALL);
        var running = registry.hotTimeList.FindAll(hotTime => hotTime.startdate <= now && now <= hotTime.enddate
            && (all || GetHotTimeType(hotTime.stage_id) is var type && (type == EHotTimeType.ALL || EventType.Contains(type))));
        if (running.Count == 0) return null;
        // FindAll has made a new list, so sorting leaves the registry's own order alone.
        running.Sort((a, b) => a.startdate.CompareTo(b.startdate));
        return running;
    }

    // The one that counts for a stage: its own, else one of its kind, else one for all.
    public static stHotTime? FIndProcessingHotTime(int eventIndex)
    {
        var type = GetHotTimeType(eventIndex);
        var running = type == EHotTimeType.ActPlayEvent ? GetProcessingHotTime(type, EHotTimeType.PVEMode) : GetProcessingHotTime(type);
        // For stage 1500 a running 1600 is passed over, since acts do not share a bonus by kind;
        // 100 or 0 can still serve. For stage 2100 a running 2500 does count.
        return running?.Find(hotTime => hotTime.stage_id == eventIndex)
            ?? running?.Find(hotTime => type != EHotTimeType.ActPlayEvent && GetHotTimeType(hotTime.stage_id) == type)
            ?? running?.Find(hotTime => hotTime.stage_id is 0 or 100 or >= 2000);
    }

    public static bool IsPossibleHotTime(stHotTime item)
    {
        var now = GameRegistry.ServerNow;
        return item.startdate <= now && now <= item.enddate && (item.up_exp > 100 || item.up_gold > 100);
    }

    public static stBuffInfo GetBuffInfo()
    {
        var list = new List<stBuffData>();
        var deviceNow = Clock.Local;
        // These have passed the registry's clock; here the end must also lie ahead by the device's
        // clock.
        foreach (var hotTime in GetProcessingHotTime(EHotTimeType.ALL) ?? [])
            if (hotTime.enddate > deviceNow)
                list.Add(
                    new(EHotTimeType.EventBuff, hotTime.startdate, hotTime.enddate, hotTime.up_count, hotTime.up_gold, hotTime.up_exp));
        foreach (var item in GameRegistry.Current?.User.ItemInvenData ?? [])
        {
            var now = GameRegistry.ServerNow;
            if (now < item.startdate_datetime || now > item.endDate_dateTime || !Util.IsBuffItem(item.itemCode)) continue;
            // The two single numbers must come before the range: 20005 is below 20101 too, and
            // would otherwise give 100 gold instead of 30.
            var (gold, exp) = item.factoryIndex switch { 20005 => (30, 0), 20105 => (0, 30), < 20101 => (100, 0), _ => (0, 100) };
            list.Add(new(EHotTimeType.ItemBuff, item.startdate_datetime, item.endDate_dateTime, 0, gold, exp));
        }
        return new(list);
    }
}
