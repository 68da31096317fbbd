using static Game.eErrorCode;
using static Game.eProtocol;

namespace Game;

// The player's name and settings, and how far he has come.
public sealed partial class WebProtocols
{
    // The callbacks of both hear the error code too, and the word if one was refused.
    public Steps SetNickName(long usn, string nick, Action<bool, int, string> onComplete) =>
        Ask(new(PROTOCOL_NICKNAME) { usn, ParamList.Typed(nick) }, answer => onComplete(answer.Ok, (int)answer.Code, RefusedWord));

    // The server takes this name as it stands, so what could add a parameter is refused here.
    public Steps ChangeNickName(long usn, string itemCode, long isn, string nick, Action<bool, int, string> onComplete) =>
        nick.Contains('&')
        ? Refuse(ok => onComplete(ok, (int)ERR_UNKNOWN_DATA, ""))
        : AskPacket(new(PROTOCOL_CHANGE_NICKNAME) { usn, itemCode, isn, new Verbatim(nick) },
            answer => onComplete(answer.Ok, (int)answer.Code, RefusedWord));

    string RefusedWord => _processor.RecvInfo is { logicErrorCode: ERR_BAN_NICKNAME, result: var reply } ? reply.GetValue("slang", 0) : "";

    // The options say what the player does not want to hear.
    public Steps SaveOption(OnProtocolComplete onComplete)
    {
        var option = Options;
        option.ApplyOption();
        int alarm = option.PushAlarm ? 0 : option.AtNightAlarm ? 2 : 3;
        yield return Wait.For(Setting_Alarm(alarm, alarm, option.KakaoProfile, option.KakaoMessage, onComplete));
    }

    public Steps Setting_Alarm(int bActiveSMS, int bActivePush, bool kakao_profile_f, bool kakao_message_f,
        OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_ALARM_SETTING) { Me.USN, bActiveSMS, bActivePush, kakao_profile_f, kakao_message_f },
            onComplete, keepsCode: false);

    public Steps _Setting_Alarm(bool bActiveSMS, bool bActivePush, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_ALARM_SETTING) { Me.USN, bActiveSMS ? 1 : 0, bActivePush ? 1 : 0 }, onComplete, keepsCode: false);

    public Steps SaveTutorialIndex(long usn, int index, OnProtocolComplete onComplete) =>
        Packet(new(PROTOCOL_SAVE_TUTORIALINDEX) { usn, index }, onComplete, _ => Me.TutorialScene = index);

    public Steps SaveModeOpenAlarm(long usn, int alarm, OnProtocolComplete onComplete) =>
        Packet(new(PROTOCOL_SAVE_MODE_OPEN_ALARM) { usn, alarm }, onComplete);

    // Sent and forgotten: these three always report success.
    public Steps Save_Review_Count(long usn, int cnt, OnProtocolComplete onComplete) =>
        Packet(new(PROTOCOL_SAVE_REVIEW_COUNT) { usn, cnt }, _ => onComplete(true));
    public Steps Save_UnLcok_Index(long usn, int index, OnProtocolComplete onComplete) =>
        Packet(new(PROTOCOL_UPDATE_USER_UNLOCKINDEX) { usn, index }, _ => onComplete(true));
    public Steps Save_Resources_Index(long usn, int index, OnProtocolComplete onComplete) =>
        Packet(new(PROTOCOL_UPDATE_RESOURCSEINDEX) { usn, index }, _ => onComplete(true));

    // The server knows the account without being told.
    public Steps Save_VipLevel(long usn, int viplevel, OnProtocolComplete onComplete) =>
        Silent(new(PROTOCOL_SAVE_VIPLEVEL) { viplevel }, onComplete);

    public Steps SaveGcmToken(long usn, string token, string phoneNumber, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_SAVE_GCM_TOKEN) { usn, "A", token, phoneNumber }, onComplete, keepsCode: false);

    public Steps Save_ADID(string adid, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_SAVE_ADID) { Me.USN, adid, WebProcessor.GetLoginType(Me.LoginType) }, onComplete, keepsCode: false);
}
