/*
 * Sends one request to the web server and turns its reply into an error code.
 * Start_MetaDataRegister is the way in: MakeURL builds the address, Request sends it and Take
 * reads the reply. They pass their state on in protocol, _url and logicErrorCode, so a component
 * can carry only one request at a time.
 */
using static Game.eErrorCode;
using static Game.eProtocol;

namespace Game;

// Tells the web server once where notices for this device can be sent, or its advertising id.
// It has a request of its own, so no web call waits for it.
public sealed class AndroidMetaDataRegister : Component
{
    public float TimeOut = 10;
    public eErrorCode logicErrorCode = SUCCESS;
    public eProtocol protocol;

    string _url = "";

    public bool CanUseNetwork() => WebLine.CanUseNetwork();

    /// <summary>
    /// Run to its end, it calls onComplete once: with false when no address could be made,
    /// otherwise with the outcome of the request.
    /// </summary>
    public Steps Start_MetaDataRegister(eProtocol p, Action<bool> onComplete)
    {
        protocol = p;
        if (!MakeURL())
        {
            onComplete(false);
            yield break;
        }
        yield return Wait.For(Request());
        if (logicErrorCode == SUCCESS) Log.Write("MetaData Register complete");
        onComplete(logicErrorCode == SUCCESS);
    }

    public bool MakeURL()
    {
        long usn = Me.USN;
        string id = Platform.GetADID();
        // Only these two protocols have values here; for another one MakeURL logs an error and
        // nothing is sent.
        ParamList? values = protocol switch
        {
            PROTOCOL_SAVE_ADID => new(protocol) { usn, id, id, 2 },
            PROTOCOL_SAVE_GCM_TOKEN => new(protocol) { usn, 'A', Platform.GetGcmToken(), PluginManager.PhoneNumber },
            _ => null,
        };
        if (values == null)
        {
            Log.Error($"AndroidMetaDataRegister Invalid Protocol: {protocol}");
            return false;
        }
        _url = WebLine.MakeURL(protocol, values);
        return _url != WebLine.LobbyServerURL;      // without a query it was not to be enciphered
    }

    public Steps Request()
    {
        // Failure is assumed first. No network, a time-out, an error or a text that cannot be
        // deciphered all leave ERR_WWW; only Take replaces it.
        logicErrorCode = ERR_WWW;
        if (!CanUseNetwork())
        {
            Log.Error("Request() Can't use network");
            yield break;
        }
        // Still null after the wait when the transfer handed over no reply, which is logged as a
        // time-out.
        IWebCall? reply = null;
        yield return Wait.For(WebProcessor.Transfer(_url, TimeOut, done => reply = done));
        if (reply == null) Log.Error("WWW Time out");
        else if (reply.Error != null || reply.Text == "")
            Log.Error($"WWW Failed: Error : {reply.Error ?? "Receive data is null"}\n == Web Protocol: {protocol}");
        else if (WebLine.Decipher(protocol, reply.Text) is { } text) Take(text);
    }

    void Take(string text)
    {
        // Two checks in order: whether the reply can be read at all, then what its "result" says.
        // The second needs the reply of the first, so a failure returns before it.
        logicErrorCode = WebProcessor.ReadReply(protocol, text, out var reply);
        if (logicErrorCode != SUCCESS) return;
        _CheckingError(reply["result"].Text);
        if (logicErrorCode == SUCCESS) Log.Write($"Protocol: {protocol} 성공");
        else Log.Error($"Protocol: {protocol}\nError code: {logicErrorCode}");
    }

    public void _CheckingError(string data) => logicErrorCode = WebProcessor.CheckResult(data, logicErrorCode);
}
