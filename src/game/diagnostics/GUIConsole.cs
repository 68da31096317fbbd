/*
 * Gathers log lines into windows and draws them over the game, beside a box with version, frame
 * rate, ping and fixed lines. While active it is the sink of Engine.Log: _HandleLog hands a line
 * to one window and marks that window for refresh. DrawTools later draws the box, the memory
 * figures and the windows, whose bodies come back through one shared callback.
 */
namespace Game;

// The console's box of information, its windows of log lines, and the switches of the resource manager.
public sealed partial class GUIConsole : Presenter, IQuitListener
{
    // A line of the log.
    public readonly record struct Log(string mMessage, string mStackTrace, LogKind mType);

    public const string Keyword = "SHOW_CONSOLE_LOG";      // of the switch that shows it to players

    static readonly Dictionary<LogKind, Color> _logTypeColors = new()
    {
        [LogKind.Assert] = Color.White,
        [LogKind.Error] = Theme.Ember,
        [LogKind.Exception] = Theme.Ember,
        [LogKind.Message] = Color.White,
        [LogKind.Warning] = Theme.Signal,
    };
    static readonly Color cyan = new(0, 1, 1);

    readonly List<ConsoleWindows> _consoleWindows = [];
    readonly List<string> _fixedLogs = [];
    ToggleEnableWindow? _toggleEnableWindow;
    bool isShowConsoleLog_ReleaseVer;
    const int _fontSize = 24;

    public bool Enable { get; set; }

    protected override void Created() => isShowConsoleLog_ReleaseVer = Util.IsMobileConfig(Keyword);
    protected override void Activated() => Engine.Log.Sink = _HandleLog;
    protected override void Deactivated() => Engine.Log.Sink = null;

    // The window for lines that hold the text; the empty one takes all.
    public ConsoleWindows Add(string content, Area rc)
    {
        // The windows share this callback, which finds its window by ID; two with the same ID
        // would both draw their bodies in one call.
        var window = new ConsoleWindows(content, rc, _ConsoleWindow);
        _consoleWindows.Add(window);
        return window;
    }

    public ConsoleWindows? Get(string content) => _consoleWindows.Find(window => window.ID == ConsoleWindows.IdOf(content));

    public void Del(string content)
    {
        if (Get(content) is not { } window) return;
        // Whoever called Add may still hold the window, so it is emptied as well as removed.
        window.Logs.Clear();
        _consoleWindows.Remove(window);
    }

    public void AddFixedLog(string message) => _fixedLogs.Add(message);
    public int GetFixedLogCount() => _fixedLogs.Count;

    public void ChangeFixedLog(int index, string message)
    {
        // As a uint, -1 becomes 4294967295, so one comparison turns away negative indexes and
        // those past the end.
        if ((uint)index < (uint)_fixedLogs.Count) _fixedLogs[index] = message;
    }

    public void DelFixedLog(int index)
    {
        // The lines behind it move down by one: once index 1 is gone, the line from 2 stands at 1,
        // and indexes that callers keep must follow.
        if ((uint)index < (uint)_fixedLogs.Count) _fixedLogs.RemoveAt(index);
    }

    // The newest window that wants a line gets it, without the window's own text.
    void _HandleLog(string message, string stackTrace, LogKind type)
    {
        // Searched from the end, so of two windows that match, the one added later takes the line;
        // a line that matches none is dropped.
        if (_consoleWindows.FindLast(window => message.Contains(window.Content, StringComparison.Ordinal)) is not { } taker) return;
        taker.Logs.Add(new(message[taker.Content.Length..], stackTrace, type));
        taker.Refresh = true;
    }

    protected override void DrawTools()
    {
        if (Util.IsRelease() && !isShowConsoleLog_ReleaseVer) return;
        if (Enable) DrawInformation();
        var memory = Console.Memory;
        // It has its own switch, and shows even while Enable is off.
        if (memory != null && memory.Enable) memory.Draw();
        if (Enable) foreach (var window in _consoleWindows) window.OnConsole();
        (_toggleEnableWindow ??= new()).Draw();
    }

    void DrawInformation()
    {
        var text = $"Client Version : {Core.Presenter.Get<Versions>()!.BuildVersion} Real Usn : {GameRegistry.Current?.User.USN}\n"
            + $"FPS : {Core.Process.FPS}\nPVP Ping : {Core.Singleton.Get<GameNet>()!.Latency}ms";
        foreach (string line in _fixedLogs) text += "\n" + line;
        (Tools.FontSize, Tools.Colour) = (_fontSize, cyan);
        Tools.Box(text);
        Tools.Colour = Color.White;
    }

    void _ConsoleWindow(int windowID)
    {
        foreach (var window in _consoleWindows)
            if (window.ID == windowID) window.DrawBody(_fontSize, _logTypeColors);
    }

    public void Quitting()
    {
        foreach (var window in _consoleWindows) window.Logs.Clear();
        _consoleWindows.Clear();
    }
}
