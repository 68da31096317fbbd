/*
 * Hands each request to Call without a reader, so a caller learns only whether it succeeded.
 * Values stored with SaveUserEventInfo therefore do not come back through GetUserEventInfo.
 */
using static Game.eProtocol;

namespace Game;

// The server's general records of events and notices. Only their acceptance counts.
public sealed partial class WebProtocols
{
    public Steps GetEventInfo(OnProtocolComplete onComplete) => Call(new(PROTOCOL_EVENTINFO), onComplete);
    public Steps GetUserEventInfo(long usn, int event_no, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_USEREVENTINFO) { usn, event_no }, onComplete);
    public Steps SaveUserEventInfo(long usn, int event_no, int val_01, int val_02, int val_03, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_SAVE_USEREVENT) { usn, event_no, val_01, val_02, val_03 }, onComplete);
    public Steps GetNoticeInfo(long usn, OnProtocolComplete onComplete) => Call(new(PROTOCOL_NOTICEINFO) { usn }, onComplete);
}
