using System.Diagnostics;
using System.Threading;
using static Game.eErrorCode;
using static Game.eProtocol;
using static Game.eReturnCode;

namespace Game;

// Sends web requests, one at a time: take the engine (ReadyRequest), send (Request), read RecvInfo, give the engine back (EndRequest).
public sealed partial class WebProcessor : Presenter
{
    public const float WEB_REQUEST_TIME_OUT = 20;

    const string ThisMachine = "http://127.0.0.1";
    const double FramePatience = 12;        // milliseconds
    const int RepliesOfALogIn = 25, LoadingText = 188, AlmostReadyText = 189;
    const int NoAnswerText = 10000, NotSavedText = 10054, DiskFullText = 10055;

    static long patientFrame;
    static double patience;                 // what is left of it in that frame

    static readonly string[] _loginTypes = ["D", "F", "K", "N", "G", "L", "D", "I"];    // by eLoginType

    // How requests travel. Tests put a script in its place.
    public static Func<string, IWebCall> Post = HttpCall.Post, PostAside = HttpCall.PostAside;
    static readonly bool reset =
        Statics.OnReset(() => (Post, PostAside, patientFrame, patience) = (HttpCall.Post, HttpCall.PostAside, 0, 0));

    RecvStatus _status = new();
    string _url = "";

    bool cannotSave;                        // what the server said last, in place of an answer

    public bool isProcWeb { get; private set; }     // a request is under way
    int replies;                            // since the program started

    public RecvStatus RecvInfo => _status;

    public void SetErrorCode(eErrorCode errorCode) => _status.logicErrorCode = errorCode;
    public bool CanUseNetwork() => Network.Reachable;
    public static string GetLoginType(eLoginType lType) => (uint)lType < (uint)_loginTypes.Length ? _loginTypes[(int)lType] : "D";

    public Steps ReadyRequest(eProtocol protocol, List<string>? paramList, Action<bool> onComplete)
    {
        if (!CanUseNetwork())
        {
            Log.Warn("Request() Can't use network");
            Fail(ERR_CANT_USE_NETWORK);
            onComplete(false);
            yield break;
        }
        while (isProcWeb) yield return Wait.Frame;
        _status.result.Clear();
        (_status.protocol, _status.requestCount, _status.code) = (protocol, 0, NR_Success);
        _url = VersionServerAddress(protocol) ?? MakeURL(protocol, paramList ?? []);
        isProcWeb = true;
        onComplete(true);
    }

    public void EndRequest() => isProcWeb = false;

    // Sends again what got no answer, up to so many times; after that only a new start helps.
    public Steps Request(int maxRequestCnt, Action<bool> onComplete) => Send(maxRequestCnt, false, onComplete);

    // The same, but the player is only told when there is no network at all.
    public Steps Request_IgnoreOverMax(int maxRequestCnt, Action<bool> onComplete) => Send(maxRequestCnt, true, onComplete);

    Steps Send(int maxRequestCnt, bool ignoreOverMax, Action<bool> onComplete)
    {
        bool ok = false;
        for (_status.requestCount = 1; ; _status.requestCount++)
        {
            yield return Wait.For(_Request(done => ok = done));
            if (_status.logicErrorCode is not (ERR_CLIENT_TIME_OUT or ERR_WWW or ERR_NULL_RESPONSE_DATA)) break;
            if (_status.requestCount >= maxRequestCnt)
            {
                GiveUp(ignoreOverMax);
                break;
            }
            (_status.code, _status.logicErrorCode) = (NR_Success, SUCCESS);
        }
        onComplete(ok);
    }

    void GiveUp(bool ignoreOverMax)
    {
        Log.Warn($"Request() got no answer after {_status.requestCount} tries. Check the connection.");
        if (CanUseNetwork())
        {
            Fail(ERR_OVER_MAX_REQUEST_COUNT);
            if (!ignoreOverMax) AskForRestart(" (E4)");
            return;
        }
        Log.Warn("Request() Can't use network");
        Fail(ERR_CANT_USE_NETWORK);
        AskForRestart(ignoreOverMax ? " (E6)" : " (E3)");
    }

    void AskForRestart(string reason) => Boxes.Popup_Restart(Trouble + reason);

    // Why no try succeeded, as the player is told. The game's own servers save on his disk.
    public string Trouble => !cannotSave ? Text(NoAnswerText) : Files.IsDiskFull ? Text(DiskFullText, Files.DataFolder) : Text(NotSavedText);

    // One attempt.
    public Steps _Request(Action<bool> onComplete)
    {
        if (_status.protocol is PROTOCOL_GUNMISSION_INFO or PROTOCOL_GUNRECORD_INFO)
        {
            _status.result.Init(0);     // no server keeps these
            SetErrorCode(SUCCESS);
            onComplete(true);
            yield break;
        }
        cannotSave = false;
        IWebCall? reply = null;
        yield return Wait.For(Transfer(_url, WEB_REQUEST_TIME_OUT, done => reply = done));
        if (reply == null)
        {
            Log.Warn($"WWW Time out\nProtocol: {_status.protocol}");
            Fail(ERR_CLIENT_TIME_OUT);
        }
        else if (reply.Error != null)
        {
            Log.Warn($"The transfer failed and is tried again.\nProtocol: {_status.protocol}\nResponse: {reply.Error}\n");
            Fail(ERR_WWW);
        }
        else if (reply.Text is var text && text == "")
        {
            Log.Warn($"The reply is empty.\nProtocol: {_status.protocol}");
            Fail(ERR_NULL_RESPONSE_DATA);
        }
        else _RecvResult(text);
        onComplete(_status.logicErrorCode == SUCCESS);
    }

    // Sends, and waits for an answer or an error; without either in time there is no reply. Uses real time: a paused game waits no longer.
    public static Steps Transfer(string url, float timeOut, Action<IWebCall?> onReply, bool aside = false)
    {
        var call = aside ? PostAside(url) : Post(url);
        try
        {
            if (url.StartsWith(ThisMachine, StringComparison.Ordinal)) WaitAMoment(call);
            float waited = 0;
            while (!call.Done && waited < timeOut)
            {
                yield return Wait.Frame;
                waited += Clock.RealDelta;
            }
            onReply(waited < timeOut ? call : null);
        }
        finally
        {
            call.Abandon();
        }
    }

    // The servers inside the program answer within a moment.
    // A row of calls would spend its time waiting for frames; so each frame grants some milliseconds.
    static void WaitAMoment(IWebCall call)
    {
        if (patientFrame != Clock.Frame) (patientFrame, patience) = (Clock.Frame, FramePatience);
        long start = Stopwatch.GetTimestamp();
        while (!call.Done && Stopwatch.GetElapsedTime(start).TotalMilliseconds < patience) Thread.Sleep(0);
        patience -= Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    // Tells on the wait overlay how far the log-in has come. Showing and hiding the overlay is the scenes' business.
    void CountReply()
    {
        if (++replies <= RepliesOfALogIn) Boxes.SetMsg_LoadWaitUI(LoadingText, $"({replies}/{RepliesOfALogIn})", false);
        else Boxes.SetMsg_LoadWaitUI(AlmostReadyText, "", false);
    }

    void Fail(eErrorCode error) => (_status.code, _status.logicErrorCode) = (NR_Error, error);
}

// How the way to the server went.
public enum eReturnCode
{
    NR_Failed = -1,
    NR_Error = 0,
    NR_Success = 1,
}
