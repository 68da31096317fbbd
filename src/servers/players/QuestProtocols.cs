/*
 * Answers calls for missions, event missions and dispatches straight from the caller's own rows,
 * and lets three others pass without an answer.
 */
using static Game.eErrorCode;
using static Game.eProtocol;

namespace Servers;

/// Quests, events, attendance and dispatches.
static class QuestProtocols
{
    /// <summary>
    /// The continued attendance fails each time with ERR_NO_DATA, as its condition is the constant
    /// false.
    /// </summary>
    public static readonly Protocols All = new()
    {
        [PROTOCOL_LOAD_MISSION_INFO] = call => call.Rows($"select mission_no, clear_count, clear_f, end_f from missions where usn = {call.Me}"),
        [PROTOCOL_EVENT_MISSION_LIST] = Protocols.Nothing,
        [PROTOCOL_EVENT_MISSION_INFO] = call => call.Rows($"select * from event_missions where usn = {call.Me}"),
        [PROTOCOL_ATTENDANCE_INFO] = Protocols.Nothing,
        [PROTOCOL_ATTENDANCE_CONTINUE_INFO] = call => Call.Need(false, ERR_NO_DATA),
        [PROTOCOL_SENDTROOP_GETLIST] = call => call.Rows($"select * from dispatches where usn = {call.Me} order by slot_no"),
        [PROTOCOL_READ_HOT_TIME] = Protocols.Nothing,
    };
}
