using System.Runtime.CompilerServices;
using static Game.eErrorCode;
using Reply = Game.WebProcessor.JSResult;

namespace Game;

// What all calls share. A call names what it sends, who is told, and how its reply is read:
//
//     public Steps GetWeaponInfo(long usn, OnProtocolComplete onComplete) =>
//         Call(new(PROTOCOL_WEAPONINFO) { usn }, onComplete, Rows(Me.SetWeaponInvenData));
//
// Call keeps the code of a failure in ErrorCode and logs it, Packet logs only what could not be sent, Silent does neither.
public sealed partial class WebProtocols
{
    // In a call's completion: whether the request went out at all.
    bool WasAsked => ErrorCode != ERR_CANT_USE_NETWORK;

    // A label stands in the log in place of the call's name, the second one when the server was asked. An expected refusal is not logged.
    Steps Call(ParamList query, OnProtocolComplete onComplete, Action<Reply>? read = null, eErrorCode expected = SUCCESS,
        bool keepsCode = true,
        string? label = null, string? failed = null, [CallerMemberName] string name = "")
    {
        bool ok = false;
        var code = SUCCESS;
        label ??= $"_{name}()";
        if (keepsCode) ClearErrorCode();
        yield return Run(Exchange(query.Protocol, query, false, () => Note(label), done =>
        {
            ok = done;
            if (ok) Read(query.Protocol, read);
            else Note(_processor.RecvInfo.logicErrorCode == expected ? "" : failed ?? label);
            code = _processor.RecvInfo.logicErrorCode;
        }));
        Tell(onComplete, ok, code, keepsCode);

        void Note(string line)
        {
            var error = code = _processor.RecvInfo.logicErrorCode;
            if (keepsCode) SetErrorCode();
            if (line != "") Log.Warn(line + (error == ERR_CANT_USE_NETWORK ? " - Can't use network" : $" - Error Code: {error}"));
        }
    }

    Steps Silent(ParamList query, OnProtocolComplete onComplete, Action<Reply>? read = null) =>
        Call(query, onComplete, read, keepsCode: false, label: "");

    Steps Packet(ParamList query, OnProtocolComplete onComplete, Action<Reply>? read = null, bool ignoreOverMax = false)
    {
        bool ok = false;
        var code = SUCCESS;
        yield return Wait.For(OnSend_Packet(query.Protocol, query, ignoreOverMax, done =>
        {
            ok = done;
            code = _processor.RecvInfo.logicErrorCode;
            if (ok && code == SUCCESS) Read(query.Protocol, read);
        }));
        Tell(onComplete, ok, code, !ok);
    }

    // Another call may have had the engine since: whoever is told finds the code of his own.
    void Tell(OnProtocolComplete onComplete, bool ok, eErrorCode code, bool keepsCode)
    {
        _processor.SetErrorCode(code);
        if (keepsCode && !ok) SetErrorCode();
        onComplete(ok);
    }

    // Tells the handler while the reply can be read. With bIgnoreOverMax it hears of a success in any case, and the code in
    // RecvInfo tells the truth.
    public Steps OnSend_Packet(eProtocol protocol, List<string>? paramList, bool bIgnoreOverMax, OnProtocolComplete onComplete)
    {
        ClearErrorCode();
        yield return Run(Exchange(protocol, paramList, bIgnoreOverMax, () =>
        {
            SetErrorCode();
            Log.Warn(errorCode == ERR_CANT_USE_NETWORK ? $"WebProtocols [{protocol}] - Can't use network"
                : $"WebProtocols.ReadyRequest [{protocol}]  - Error Code: {errorCode}");
            onComplete(false);
        }, ok =>
        {
            if (!ok && !bIgnoreOverMax) SetErrorCode();
            onComplete(ok || bIgnoreOverMax);
        }));
    }

    // From taking the engine to giving it back. Runs on this service, so that it ends properly when whoever asked has gone meanwhile.
    Steps Exchange(eProtocol protocol, List<string>? paramList, bool ignoreOverMax, Action refused, Action<bool> answered)
    {
        bool ok = false;
        yield return Wait.For(_processor.ReadyRequest(protocol, paramList, done => ok = done));
        if (!ok)
        {
            refused();
            yield break;
        }
        try
        {
            yield return Wait.For(ignoreOverMax
                ? _processor.Request_IgnoreOverMax(_MAX_REQUEST_COUNT, Take) : _processor.Request(_MAX_REQUEST_COUNT, Take));
            answered(ok);
        }
        finally
        {
            EndProtocol();
        }

        void Take(bool done) => ok = done;
    }

    void Read(eProtocol protocol, Action<Reply>? read)
    {
        try
        {
            read?.Invoke(_processor.RecvInfo.result);
        }
        catch (Exception e)
        {
            Unreadable(protocol, e);
        }
    }

    // Never with the content: replies hold what only the player may know.
    static void Unreadable(eProtocol protocol, Exception e) => Log.Warn($"Unreadable reply\nProtocol: {protocol}\n{e.GetType().Name}");

    // Reads a reply after leaving a line in the log that the call went well.
    static Action<Reply> Noted(string success, Action<Reply>? read = null) => reply =>
    {
        Log.Write(success);
        read?.Invoke(reply);
    };

    // Row after row, up to so many; one that cannot be read does not harm the others.
    Action<Reply> Rows(Action<Reply, int> read, int most = int.MaxValue) => reply =>
    {
        for (int i = 0; i < reply.GetIndexLength() && i < most; i++)
        {
            try
            {
                read(reply, i);
            }
            catch (Exception e)
            {
                Unreadable(_processor.RecvInfo.protocol, e);
            }
        }
    };

    // A record of each row for whoever takes it, up to so many rows; those that cannot be read are left out.
    void Each<T>(Reply reply, Action<T> take, int most = int.MaxValue) where T : IReplyRow, new() => Rows((_, i) =>
    {
        var record = new T();
        if (record.SetData(reply, i)) take(record);
    }, most)(reply);

    // The records of a reply in place of what the list held.
    Action<Reply> Into<T>(List<T> list, int most = int.MaxValue) where T : IReplyRow, new() => reply =>
    {
        list.Clear();
        Each<T>(reply, list.Add, most);
    };

    // Tells the quest engine, if there is one.
    internal static void Report(params Quest_Data[] progress)
    {
        if (MissionCore.instance != null) MissionCore.UpdateQuestInfo(progress);
    }

    // Ends when the progress is saved.
    internal static Steps ReportAndWait(params Quest_Data[] progress)
    {
        if (MissionCore.instance != null) yield return Wait.For(MissionCore.UpdateQuestInfo_Coroutine(progress));
    }

    // For what cannot be asked at all: tells so in the frame in which it starts.
    static Steps Refuse(OnProtocolComplete onComplete)
    {
        onComplete(false);
        yield break;
    }

    static void Ignore(bool isSuccess) { }

    // The account numbers of a list of players, parted by commas.
    public static string MakeUsnList(List<stFriendInfo> flist) => string.Join(',', flist.ConvertAll(friend => friend.usn));
}
