/*
 * Loads two attendance calendars into Data and claims their rewards. Each loading method raises
 * its own flag and hands the rows to its own setter, so the calendars stay apart. The reward
 * methods read nothing from the reply.
 */
using static Game.eErrorCode;
using static Game.eProtocol;

namespace Game;

// The attendance calendars: the daily one, and that of an event. Read once a log-in, and never emptied.
public sealed partial class WebProtocols
{
    public Steps GetAttendanceInfo(long usn, OnProtocolComplete onComplete) =>
        Silent(new(PROTOCOL_ATTENDANCE_INFO) { usn }, onComplete, reply =>
    {
        // Set before the rows are read, so a reply without any raises it too.
        Data.bAttendanceFirst = true;
        Each<AttendanceInfo>(reply, Data.SetAttendanceInfo);
    });

    public Steps GetAttendanceReward(long usn, int userlevel, int attendcount, OnProtocolComplete onComplete) =>
        Silent(new(PROTOCOL_ATTENDANCE_REWARD) { usn, userlevel, attendcount }, onComplete);

    /// <summary>
    /// ERR_NO_DATA is an expected answer here, unlike for the daily calendar.
    /// </summary>
    public Steps GetAttendanceContinueInfo(long usn, int event_no, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_ATTENDANCE_CONTINUE_INFO) { usn, event_no }, onComplete, reply =>
    {
        Data.bAttendanceContinueFirst = true;
        Each<AttendanceInfo>(reply, Data.SetAttendanceContinueInfo);
    }, expected: ERR_NO_DATA, failed: "_Load_Stretch_Appearance");

    public Steps GetAttendanceContinueReward(long usn, int event_no, int user_level, int attendence_count, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_ATTENDANCE_CONTINUE_REWARD) { usn, event_no, user_level, attendence_count },
            onComplete, failed: "_GetAttendanceContinueReward");
}
