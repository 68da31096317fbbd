/*
 * Appends attendance rows to two separate lists, in call order and with duplicates kept.
 */
namespace Game;

// The attendance calendars.
public sealed partial class QZManager
{
    public void SetAttendanceInfo(AttendanceInfo data) => _attendanceInfo.Add(data);
    public void SetAttendanceContinueInfo(AttendanceInfo data) => _attendanceContinueInfo.Add(data);
}
