/*
 * Holds two lists of attendance days and works out from them what a reward claim must name. The
 * setters fill the lists, then SetAttendaceInfo and SetAttendaceContinueInfo derive the last
 * attended day, and the reward methods send it. A claim made before that step would send the older
 * values. The daily claim also counts towards a quest, as a second step after the request.
 */
namespace Game;

// The attendance calendars: the daily one, and that of an event. Read once a log-in.
public sealed partial class QZManager
{
    public void SetAttendanceInfo(AttendanceInfo data) => _attendanceInfo.Add(data);
    public void SetAttendanceInfo(int index, AttendanceInfo data) => _attendanceInfo[index] = data;
    /// <summary>
    /// The date is compared with attendance_count and is not a position in the list.
    /// </summary>
    public AttendanceInfo? GetAttendanceInfo(int date) => _attendanceInfo.Find(day => day.attendance_count == date);

    public void SetAttendanceContinueInfo(AttendanceInfo data) => _attendanceContinueInfo.Add(data);
    public void SetAttendanceContinueInfo(int index, AttendanceInfo data) => _attendanceContinueInfo[index] = data;
    public AttendanceInfo? GetAttendanceContinueInfo(int date) => _attendanceContinueInfo.Find(day => day.attendance_count == date);

    // Whether the event's calendar has a day left.
    public bool GetAttendanceContinueOpen() =>
        Me.attendance_event_no != 0 && (_attendanceContinueInfo.Exists(day => day.attended == 0) || IsLastGiftDue);

    /// <summary>
    /// An 'N' in the last entry keeps the event open even when no day is left unattended. An empty
    /// list does not match.
    /// </summary>
    bool IsLastGiftDue => _attendanceContinueInfo is [.., { end_f: 'N' }];

    // Works out how far the player has come. The last days only ever rise.
    public void SetAttendaceInfo()
    {
        // An empty calendar has no last entry to read, so the level stays as it was.
        if (_attendanceInfo.Count > 0) iUserAttendanceLevel = _attendanceInfo[^1].user_level;
        iLastAttendanceDate = LastDay(_attendanceInfo, iLastAttendanceDate);
    }

    public void SetAttendaceContinueInfo() => iLastAttendanceContinueDate = LastDay(_attendanceContinueInfo, iLastAttendanceContinueDate);

    static int LastDay(List<AttendanceInfo> calendar, int last)
    {
        // Starts from the day already known: with last at 3 and days 1, 2 and 5 attended the
        // result is 5, with last at 7 it stays 7.
        foreach (var day in calendar)
            if (day.attended == 1) last = Math.Max(last, day.attendance_count);
        return last;
    }

    // Claims the last attended day, and tells whether that went well.
    public Steps GetAttendanceReward(OnWebNetworkComplete onComplete) => InTurn(onComplete,
        [done => _protocol.GetAttendanceReward(Me.USN, iUserAttendanceLevel, iLastAttendanceDate, done),
            Count(new Quest_CountData(ENewCondition.Daily_Count, 1, eMissionLayer.ALL))]);

    /// <summary>
    /// The level sent here comes from the daily calendar; the event's calendar yields just the day.
    /// </summary>
    public Steps GetAttendanceContinueReward(OnWebNetworkComplete onComplete) =>
        GetAttendanceContinueReward(Me.attendance_event_no, iUserAttendanceLevel, iLastAttendanceContinueDate, onComplete);

    public Steps GetAttendanceContinueInfo(int event_no, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.GetAttendanceContinueInfo(Me.USN, event_no, done), onComplete, "Load_Stretch_Appearance() Error.");

    public Steps GetAttendanceContinueReward(int event_no, int user_level, int attendence_count, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.GetAttendanceContinueReward(Me.USN, event_no, user_level, attendence_count, done),
            onComplete, "Reward_Stretch_Attendence() Error.");
}
