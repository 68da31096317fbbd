/*
 * Shows the icons of running events in a row, ordered by start date. RefreshOrderIcons asks the
 * function for each entry's type when its event began, and null means that it is not running. It
 * then switches the icons, sorts the list in place with Compare, carries that order over to the
 * scene objects and fits the widget's width to the icons shown.
 */
namespace Game;

// The row of events that run now, the oldest first.
public sealed class EventIconGrid : Component
{
    public enum EventDateTIme
    {
        Continuous_Attendance = 0,
        Event_Mission = 1,
        /// <summary>
        /// Not an event but the number of them; with fewer entries than this, RefreshOrderIcons
        /// does nothing.
        /// </summary>
        Count = 2,
    }

    [Stored]
    public sealed class stEventIconData
    {
        public SceneObject? eventIcon;
        public EventDateTIme eventType;
        [RunTime] public DateTime? startDateTime;
    }

    [Stored] public Grid uiGrid;
    [Stored] public List<stEventIconData> eventItemData = [];

    readonly Dictionary<EventDateTIme, GetStartDateTime> getDateTimeFunc = new()
    {
        [EventDateTIme.Continuous_Attendance] = Continuous_Attendance,
        [EventDateTIme.Event_Mission] = Event_Mission,
    };

    public static DateTime? Continuous_Attendance()
    {
        var first = Data.GetAttendanceContinueInfo(1);
        return first == null ? null : Within(first.startdate, first.enddate);
    }

    public static DateTime? Event_Mission()
    {
        var missions = Me.eventMissiondata;
        // The first mission alone decides, and its dates stand for the whole event.
        if (missions.Count == 0 || !Registry.eventMissionList.TryGetValue(missions[0].mission_Key, out var mission)) return null;
        return Within(mission.startDate, mission.endDate);
    }

    /// <summary>
    /// Both the first and the last moment count as running.
    /// </summary>
    static DateTime? Within(DateTime from, DateTime to) => Me.dbTime is var today && from <= today && today <= to ? from : null;

    public void RefreshOrderIcons()
    {
        if (eventItemData.Count < (int)EventDateTIme.Count) return;
        foreach (var item in eventItemData)
        {
            var start = getDateTimeFunc.GetValueOrDefault(item.eventType)?.Invoke();
            // An event that is over keeps its old date, which Compare ignores because it reads
            // dates only when both icons are shown.
            if (start != null) item.startDateTime = start;
            if (item.eventIcon != null) item.eventIcon.Active = start != null;
        }
        eventItemData.Sort(Compare);
        // Each icon is put in front of those already placed, so going backwards ends in list
        // order: for A, B, C the front becomes C, then B C, then A B C.
        for (int i = eventItemData.Count - 1; i >= 0; i--)
            if (eventItemData[i].eventIcon != null) eventItemData[i].eventIcon!.Index = 0;
        uiGrid.Reposition();
        var room = uiGrid.Object.Get<Widget>();
        if (room == null) return;
        // Three icons in cells 100 wide give 298; with none the widget is disabled.
        int shown = eventItemData.FindAll(static item => item.eventIcon != null && item.eventIcon.Active).Count;
        (room.Enabled, room.Width) = (shown > 0, shown * uiGrid.CellWidth - 2);
    }

    // Hidden ones come first.
    public static int Compare(stEventIconData a, stEventIconData b)
    {
        bool aShown = a.eventIcon != null && a.eventIcon.Active, bShown = b.eventIcon != null && b.eventIcon.Active;
        if (!aShown || !bShown) return aShown.CompareTo(bShown);
        int order = Nullable.Compare(a.startDateTime, b.startDateTime);
        // List.Sort does not keep equal entries in place, so type and then name settle ties and
        // icons do not swap between refreshes.
        if (order == 0) order = a.eventType.CompareTo(b.eventType);
        return order != 0 ? order : string.CompareOrdinal(a.eventIcon!.Name, b.eventIcon!.Name);
    }
}
