using static Game.eErrorCode;
using static Game.eProtocol;

namespace Game;

// Where the servers are and what is current; whether an account or its token is known.
public sealed partial class WebProtocols
{
    // Succeeds with its second step: at the first run no season can be read without the address that the first step brings.
    public Steps CheckVersion(OnProtocolComplete onComplete)
    {
        yield return Wait.For(OnSend_Packet(PROTOCOL_CHECK_VERSION, null, false, ok =>
        {
            if (ok) Read(PROTOCOL_CHECK_VERSION, TakeVersion);
        }));
        yield return Wait.For(GetSeasonInfo(onComplete));
    }

    void TakeVersion(WebProcessor.JSResult reply)
    {
        _processor.SetEncryptKey();
        _processor.SetServerURL();
        Platform.SetUserTokenCheckTerm_Sec(reply.GetValue<int>("session_check_time", 0));
        _version = reply.GetValue("version_no", 0);
        _itemVersion = reply.GetValue("item_version_no", 0);
    }

    public Steps ResearchItem(string itemVersion, bool isSell, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_ITEM_RESEARCH) { isSell }, onComplete, reply => Core.Singleton.Get<SellItemList>()!.Save(itemVersion, reply));

    public Steps GetGameServerIPInfo(OnProtocolComplete onComplete) => Call(new(PROTOCOL_INFORMATION_GAMESERVER), onComplete, reply =>
    {
        var servers = new GameServerIP();
        servers.SetData(reply, 0);
        Data.SetGameServerIP(servers);
    });

    // When the friends of a tab were last there. Fails without a request when it has none.
    public Steps GetLastConnectDate(FriendTab tab, OnProtocolComplete onComplete)
    {
        var friends = Me.friendData[tab];
        if (friends.Count == 0)
        {
            onComplete(false);
            yield break;
        }
        yield return Wait.For(Packet(new(PROTOCOL_GET_LAST_CONNECT_DATE) { MakeUsnList(friends) }, onComplete, Rows((reply, i) =>
        {
            long usn = reply.GetValue<long>("usn", i);
            var date = UIUtil.StringToDateTime(reply.GetValue("last_login_date", i));
            foreach (var friend in friends)
                if (friend.usn == usn && friend.last_login_date < date) friend.last_login_date = date;
        })));
    }

    // The account's number is -1 when the server knows none.
    public Steps CheckPlatformUSN(eLoginType type, string id, Action<bool, long> onComplete)
    {
        long usn = -1;
        return Packet(new(PROTOCOL_CHECK_PLATFORM_USN) { WebProcessor.GetLoginType(Me.LoginType), id }, ok => onComplete(ok, usn),
            Rows((reply, i) => usn = reply.GetValue<long>("usn", i)));
    }

    public Steps Check_User_Token(string token, OnProtocolComplete onComplete) =>
        Ask(new(PROTOCOL_CHECK_USER_TOKEN) { Me.USN, new Verbatim(Me.AuthKey) }, answer =>
    {
        if (answer.Code == ERR_INVALID_USER_TOKEN) Boxes.Popup_ErrorAndQuit(Text(10002));
        onComplete(answer.Ok);
    }, keepsCode: false);
}
