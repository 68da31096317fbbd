using System.Globalization;
using System.Text;
using static Game.eErrorCode;
using static Game.eProtocol;
using static Game.eReturnCode;

namespace Game;

// The form in which requests and replies travel.
public sealed partial class WebProcessor
{
    const int KeyCount = 10, NoKey = 99;

    readonly StringBuilder _query = new(256);
    string _lobbyServerURL = "";    // unknown until the version server has told it
    int _keyNo = NoKey;

    public string LobbyServerURL => _lobbyServerURL;

    public void SetServerURL() => _lobbyServerURL = $"http://{_status.result.GetValue("server_url", 0)}/USER/udata.aspx?";

    public void SetEncryptKey() =>
        _keyNo = _status.result.GetValue<int>("key_no", 0) is >= 1 and <= KeyCount and var number ? number : NoKey;

    // The key for the request in hand; empty when it travels in clear.
    public string GetEncryptKey() => KeyFor(_status.protocol);

    // The keys stand in the settings, the same ones as on the server. A missing one fails to encrypt: nothing goes out in clear by mistake.
    string KeyFor(eProtocol protocol) =>
        _keyNo == NoKey || protocol is PROTOCOL_CHECK_VERSION or PROTOCOL_INFORMATION_GAMESERVER
            ? "" : Settings.Get($"TransportKey.{_keyNo}", "missing");

    // Two questions go to the version server; null for all others.
    static string? VersionServerAddress(eProtocol protocol) => protocol switch
    {
        PROTOCOL_CHECK_VERSION => $"{VersionServer}version.aspx?u1=0&u2={Core.Presenter.Get<Versions>()!.ServerVersion}",
        PROTOCOL_INFORMATION_GAMESERVER => $"{VersionServer}version.aspx?u1=99&u2=3",
        _ => null,
    };

    static string VersionServer => Resources.GetVersionServerURL();

    // The web server's address with the query, in cipher when a key is in force. Never to be logged: it names the account and its token.
    public string MakeURL(eProtocol protocol, List<string> paramList)
    {
        _query.Clear();
        for (int i = 0; i < paramList.Count; i++) _query.Append(i == 0 ? "u" : "&u").Append(i + 1).Append('=').Append(paramList[i]);
        string key = KeyFor(protocol);
        if (key == "") return _lobbyServerURL + _query;
        try
        {
            return _lobbyServerURL + CryptoAES256.AES_encrypt(_query.ToString(), key);
        }
        catch (Exception e)
        {
            Log.Error($"Encrypt Error\nProtocol: {protocol}\n{e.Message}");
            return _lobbyServerURL;
        }
    }

    // The reply in clear; null when it cannot be deciphered.
    public string? Decipher(eProtocol protocol, string reply)
    {
        string key = KeyFor(protocol);
        try
        {
            return key == "" ? reply : CryptoAES256.AES_decrypt(reply, key);
        }
        catch (Exception e)
        {
            Log.Error($"Decrypt Error\nProtocol: {protocol}\n{e.Message}");
            return null;
        }
    }

    void _RecvResult(string text)
    {
        CountReply();
        if (ReadReply(_status.protocol, Decipher(_status.protocol, text), out var reply) is not SUCCESS and var unread)
        {
            Fail(unread);
            return;
        }
        var error = ErrorOf(reply["result"].Text);
        // A refusal names the word.
        if (error is SUCCESS or ERR_BAN_NICKNAME) _status.result.Fill(reply["rows"] is { IsArray: true } rows ? rows : default);
        if (error == SUCCESS)
        {
            (_status.code, _status.logicErrorCode) = (NR_Success, error);
            if (_status.requestCount > 1)
                Log.Write($"Complete Request\nProtocol: {_status.protocol}\nRequestCount: {_status.requestCount}");
            return;
        }
        cannotSave = error == ERR_INTERNAL_MYSQL;
        Fail(IsWorthAnotherTry(error) ? ERR_CLIENT_TIME_OUT : error);
    }

    // Whether the text is a reply at all.
    public static eErrorCode ReadReply(eProtocol protocol, string? text, out JsonTree reply)
    {
        if (!JsonTree.Read(text, out reply) || !reply.IsObject)
        {
            Log.Error($"The reply is not in the form that the client reads.\nProtocol: {protocol}\n");
            return ERR_JSON_READ_ERROR;
        }
        if (reply["result"].Text != "") return SUCCESS;
        Log.Error($"The reply holds no result.\nProtocol: {protocol}\n");
        return ERR_UNKNOWN_DATA;
    }

    // Whatever is above 0 means success.
    static eErrorCode ErrorOf(string result)
    {
        int number = int.TryParse(result, NumberStyles.Integer, CultureInfo.InvariantCulture, out int read) ? read : 0;
        return number > 0 ? SUCCESS : number < short.MinValue ? ERR_UNKNOWN : (eErrorCode)number;
    }

    // What a reply's result means for those who send by themselves; an empty one says nothing new.
    public static eErrorCode CheckResult(string result, eErrorCode before) =>
        result == "" ? before : ErrorOf(result) is var error && Enum.IsDefined(error) ? error : ERR_UNKNOWN;

    // A database that is busy, and lists that every account must have.
    bool IsWorthAnotherTry(eErrorCode error) => error == ERR_INTERNAL_MYSQL || error == ERR_NO_DATA && _status.protocol is
        PROTOCOL_USERINFO or PROTOCOL_CHARACTERINFO or PROTOCOL_LOAD_MISSION_INFO
        or PROTOCOL_SAVE_MISSION_RESULT or PROTOCOL_REWARD_MISSION or PROTOCOL_GET_MAIL_RESULT;
}
