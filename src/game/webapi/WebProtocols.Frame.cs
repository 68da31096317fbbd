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
// Who needs to know more than whether it went well uses Ask, and hears the code with the answer.
public sealed partial class WebProtocols
{
    // What became of a call.
    readonly record struct Answer(bool Ok, eErrorCode Code)
    {
        public bool WasAsked => Code != ERR_CANT_USE_NETWORK;
    }

    Steps Call(ParamList query, OnProtocolComplete onComplete, Action<Reply>? read = null, eErrorCode expected = SUCCESS,
        bool keepsCode = true, string? label = null, string? failed = null, [CallerMemberName] string name = "") =>
        Ask(query, answer => onComplete(answer.Ok), read, expected, keepsCode, label, failed, name);

    Steps Silent(ParamList query, OnProtocolComplete onComplete, Action<Reply>? read = null) =>
        Call(query, onComplete, read, keepsCode: false, label: "");

    // A label stands in the log in place of the call's name, the second one when the server was asked. An expected refusal is not logged.
    Steps Ask(ParamList query, Action<Answer> onComplete, Action<Reply>? read = null, eErrorCode expected = SUCCESS,
        bool keepsCode = true, string? label = null, string? failed = null, [CallerMemberName] string name = "")
    {
        Answer answer = default;
        label ??= $"_{name}()";
        if (keepsCode) ClearErrorCode();
        yield return Run(Exchange(query.Protocol, query, false, given =>
        {
            answer = given;
            if (given.Ok) Read(query.Protocol, read);
            else if (!given.WasAsked) Note(label, " - Can't use network");
            else if (given.Code != expected) Note(failed ?? label, $" - Error Code: {given.Code}");
        }));
        Tell(onComplete, answer, keepsCode);

        static void Note(string call, string reason)
        {
            if (call != "") Log.Warn(call + reason);
        }
    }

    Steps Packet(ParamList query, OnProtocolComplete onComplete, Action<Reply>? read = null, bool ignoreOverMax = false) =>
        AskPacket(query, answer => onComplete(answer.Ok), read, ignoreOverMax);

    Steps AskPacket(ParamList query, Action<Answer> onComplete, Action<Reply>? read = null, bool ignoreOverMax = false)
    {
        Answer answer = default;
        yield return Wait.For(Send(query.Protocol, query, ignoreOverMax, given =>
        {
            answer = given;
            if (given is { Ok: true, Code: SUCCESS }) Read(query.Protocol, read);
        }));
        Tell(onComplete, answer, true);
    }

    // Another call may have had the engine since: whoever is told finds the code of his own there, too.
    void Tell(Action<Answer> onComplete, Answer answer, bool keepsCode)
    {
        _processor.SetErrorCode(answer.Code);
        if (keepsCode && !answer.Ok) errorCode = answer.Code;
        onComplete(answer);
    }

    // Tells the handler while the reply can be read. With bIgnoreOverMax it hears of a success in any case, and the code in
    // RecvInfo tells the truth.
    public Steps OnSend_Packet(eProtocol protocol, List<string>? paramList, bool bIgnoreOverMax, OnProtocolComplete onComplete) =>
        Send(protocol, paramList, bIgnoreOverMax, answer => onComplete(answer.Ok));

    Steps Send(eProtocol protocol, List<string>? paramList, bool ignoreOverMax, Action<Answer> handler)
    {
        ClearErrorCode();
        yield return Run(Exchange(protocol, paramList, ignoreOverMax, answer =>
        {
            if (!answer.WasAsked) Log.Warn($"WebProtocols [{protocol}] - Can't use network");
            bool passes = ignoreOverMax && answer.WasAsked;
            if (!answer.Ok && !passes) errorCode = answer.Code;
            handler(answer with { Ok = answer.Ok || passes });
        }));
    }

    // From taking the engine to giving it back. Runs on this service, so that it ends properly when whoever asked has gone meanwhile.
    Steps Exchange(eProtocol protocol, List<string>? paramList, bool ignoreOverMax, Action<Answer> answered)
    {
        bool ok = false;
        yield return Wait.For(_processor.ReadyRequest(protocol, paramList, Take));
        if (!ok)
        {
            answered(new(false, ERR_CANT_USE_NETWORK));
            yield break;
        }
        try
        {
            yield return Wait.For(ignoreOverMax
                ? _processor.Request_IgnoreOverMax(_MAX_REQUEST_COUNT, Take) : _processor.Request(_MAX_REQUEST_COUNT, Take));
            answered(new(ok, _processor.RecvInfo.logicErrorCode));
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

    // Tells the quest engine, if there is one, what the player has done.
    internal static partial void Report(params Quest_Data[] progress);

    // The same; ends when the progress is saved.
    internal static partial Steps ReportAndWait(params Quest_Data[] progress);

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
