using static Game.eErrorCode;
using static Game.eProtocol;

namespace Game;

// Asks the web server again and again whether the session's token is still good. It has requests of its own, so no web call waits for it.
// A check without an answer counts as passed.
public sealed class UserTokenChecker : Component
{
    const float TimeOut = 10;

    public float CheckTerm_Sec = 59;
    public float Timer;             // real seconds since the last good check
    public bool Pause = true;       // a check is on its way, or none has passed yet
    public bool End;

    string _url = "";
    eErrorCode logicErrorCode = SUCCESS;

    public void SetEnd() => End = true;
    public bool CanUseNetwork() => WebLine.CanUseNetwork();

    // The first check goes out at once. The scene that owns the checker runs this.
    public Steps Start_UserTokenChecker()
    {
        CheckTerm_Sec = Platform.GetUserTokenCheckTerm_Sec();
        MakeRequestURL();
        while (!End)
        {
            Pause = true;
            yield return Wait.For(Request());
            if (!Passed()) yield break;
            Pause = false;
            Timer = 0;
            do
            {
                yield return Wait.Frame;
                Timer += Clock.RealDelta;
            }
            while (!End && (Timer < CheckTerm_Sec || Pause));
        }
    }

    // Tells the player when his session is over.
    bool Passed()
    {
        switch (logicErrorCode)
        {
            case SUCCESS: return true;
            case ERR_CLEAR_USER_TOKEN: Boxes.Popup_Restart($"{Text(10019)}\n{Text(10005)}"); return false;
            case ERR_INVALID_USER_TOKEN: Boxes.Popup_ErrorAndQuit($"{Text(10002)}\n{Text(10007)}"); return false;
            default: Boxes.Popup_ErrorAndQuit(Text(10015) + "(E61)"); return false;
        }
    }

    public void MakeRequestURL()
    {
        var user = Me;
        _url = WebLine.MakeURL(PROTOCOL_CHECK_USER_TOKEN,
            new ParamList(PROTOCOL_CHECK_USER_TOKEN) { user.USN, new Verbatim(user.AuthKey), new Verbatim(user.Tx_idx) });
    }

    public Steps Request()
    {
        if (!CanUseNetwork())
        {
            Log.Warn("Request() Can't use network");
            yield break;
        }
        IWebCall? reply = null;
        yield return Wait.For(WebProcessor.Transfer(_url, TimeOut, done => reply = done, aside: true));
        if (reply == null) Log.Warn("WWW Time out");
        else if (reply.Error != null || reply.Text == "")
            Log.Warn($"WebProcessor._Request() WWW Failed: Error : {reply.Error ?? "Receive data is null"} == Web Protocol : ");
        else if (WebLine.Decipher(PROTOCOL_CHECK_USER_TOKEN, reply.Text) is { } text) Take(text);
    }

    void Take(string text)
    {
        logicErrorCode = WebProcessor.ReadReply(PROTOCOL_CHECK_USER_TOKEN, text, out var reply);
        if (logicErrorCode != SUCCESS) return;
        _CheckingError(reply["result"].Text);
        if (logicErrorCode != SUCCESS)
            Log.Warn($"The reply's result is an error.\nProtocol: {PROTOCOL_CHECK_USER_TOKEN}\nError code: {logicErrorCode}");
    }

    public void _CheckingError(string data) => logicErrorCode = WebProcessor.CheckResult(data, logicErrorCode);
}
