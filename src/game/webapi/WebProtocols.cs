using static Game.eErrorCode;

namespace Game;

// The calls that the web service understands, one family a file.
// Each returns a task for the caller to start; its frame is in WebProtocols.Frame.cs.
public sealed partial class WebProtocols : Presenter, IInitializer
{
    public delegate void OnProtocolComplete(bool isSuccess);

    const int _MAX_REQUEST_COUNT = 3;

    WebProcessor _processor;
    string _version = "", _itemVersion = "";
    eErrorCode errorCode = SUCCESS;

    // What the version server said last.
    public string Version => _version;
    public string ItemVersion => _itemVersion;

    // Why the last call failed that takes notes of it; screens choose their message by it.
    public eErrorCode ErrorCode => errorCode;

    public void Initialize() => _processor = WebLine;

    public void ClearErrorCode() => errorCode = SUCCESS;
    public void SetErrorCode() => errorCode = _processor.RecvInfo.logicErrorCode;
    public void EndProtocol() => _processor.EndRequest();
}

// Where the player has got weapons from.
public enum WeaponCountType
{
    Gacha = 0,
    Mail = 1,
    GameResult = 2,
}
