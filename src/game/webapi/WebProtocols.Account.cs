/*
 * Turns each call into a query for Ask, Call or Silent, which send it once the returned steps are
 * run. The reader of a reply runs only on success and before the callback, so it leaves what it
 * finds in locals that the callback passes on. AccountLoadForAccountLink sends the same protocol
 * as Account_Link, with a fourth parameter.
 */
using static Game.eErrorCode;
using static Game.eProtocol;

namespace Game;

// Platform accounts linked to the player's account, and its deletion.
public sealed partial class WebProtocols
{
    // Hears the account that the platform account belongs to already (0 for none), and whether the player has linked another
    // one of that platform.
    public Steps Account_Link(long usn, string accountType, string key, Action<bool, long, bool> onComplete)
    {
        // Stays 0 on a refusal, also when the code says that another account of the platform is
        // linked.
        long owner = 0;
        yield return Wait.For(Ask(new(PROTOCOL_ACCOUNT_LINK) { usn, accountType, key },
            answer => onComplete(answer.Ok, owner, answer.Code == ERR_ALREADY_USN_CONNECT_SAME_PLATFORM),
            reply => owner = reply.GetValue<long>("usn", 0), keepsCode: false, label: ""));
    }

    public Steps AccountLoadForAccountLink(string key, eLoginType platformType, OnProtocolComplete onComplete)
    {
        // Any log-in type but Facebook is sent as Google.
        var current = Me.LoginType == eLoginType.TYPE_FACEBOOK ? eLoginType.TYPE_FACEBOOK : eLoginType.TYPE_GOOGLE;
        return Silent(new(PROTOCOL_ACCOUNT_LINK)
            { Me.USN, PluginManager.GetPlatformCode(platformType), key, PluginManager.GetPlatformCode(current) }, onComplete);
    }

    public Steps GetUserInfoForAccountLink(long usn, Action<bool, string, int> onComplete)
    {
        string nick = "";
        int level = 0;
        // Unlike its neighbours this keeps a failure in ErrorCode; the callback then hears an
        // empty name and level 0.
        yield return Wait.For(Call(new(PROTOCOL_USERINFO) { usn, Data.iSeason_number }, ok => onComplete(ok, nick, level), reply =>
        {
            nick = reply.GetValue("nick", 0);
            level = QZManager.GetLevelFromExp(EExpType.User, reply.GetValue<int>("exp", 0));
        }));
    }

    public Steps Request_DropOut(long usn, OnProtocolComplete onComplete) => Silent(new(PROTOCOL_REQUEST_DROP_OUT) { usn }, onComplete);
    public Steps Cancel_DropOut(long usn, OnProtocolComplete onComplete) => Silent(new(PROTOCOL_CANCEL_DROP_OUT) { usn }, onComplete);
}
