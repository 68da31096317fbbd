using static Game.eErrorCode;
using static Game.eProtocol;

namespace Game;

// The player's account row and his stars.
public sealed partial class WebProtocols
{
    // The level counts for quests, also when the row could not be fetched.
    public Steps GetUserInfo(long usn, OnProtocolComplete onComplete) => Ask(new(PROTOCOL_USERINFO) { usn, Data.iSeason_number }, answer =>
    {
        if (answer.WasAsked) ShowAccount();
        Report(new Quest_CheckValueData(ENewCondition.PVP_Rank, 1,
            QZManager.GetLevelFromExp(EExpType.User, Me.UserEXP), eMissionLayer.ALL));
        onComplete(answer.Ok);
    }, Me.SetUserData);

    static partial void ShowAccount();

    public Steps GetUserGameInfo(long usn, OnProtocolComplete onComplete) => Call(new(PROTOCOL_USER_GAMEINFO) { usn }, onComplete);

    // An account without stars is no failure.
    public Steps GetStarCountInfo(long usn, OnProtocolComplete onComplete) => Ask(new(PROTOCOL_STARCOUNTINFO) { usn }, answer =>
    {
        bool none = answer.Code == ERR_NO_DATA;
        if (none) ClearErrorCode();
        onComplete(answer.Ok || none);
    }, reply =>
    {
        Data.ClearStarCount();
        Each<StarCountData>(reply, Data.SetStarCount);
    }, expected: ERR_NO_DATA);
}
