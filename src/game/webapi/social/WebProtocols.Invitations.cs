/*
 * Reports messenger invitations to the server, claims their rewards and asks for their counts,
 * with one request per call.
 */
using static Game.eProtocol;

namespace Game;

// Friends invited through the messenger.
public sealed partial class WebProtocols
{
    /// <summary>
    /// '&amp;' separates the fields of a query string, so a uuid that holds one is refused.
    /// </summary>
    public Steps KakaoAddInviteCount(long usn, string uuid, OnProtocolComplete onComplete) =>
        uuid.Contains('&') ? Refuse(onComplete) : Packet(new(PROTOCOL_KAKAO_ADD_INVITE_COUNT) { usn, uuid }, onComplete);

    public Steps KakaoRewardInvite(long usn, int index, OnProtocolComplete onComplete) =>
        Packet(new(PROTOCOL_KAKAO_REWARD_INVITE) { usn, index }, onComplete);
    public Steps GetKakaoInviteCountList(long usn, OnProtocolComplete onComplete) =>
        Packet(new(PROTOCOL_GET_KAKAO_INVITE_LIST) { usn }, onComplete);
}
