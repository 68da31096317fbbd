/*
 * Opens a small window in which a developer types a command. Tick flips its visibility, DrawTools
 * draws it while visible, and DrawBody hands the text to Submit on Enter and closes the window.
 * Submit switches the tools that Console holds.
 */
namespace Game;

// Takes the console's commands. F1 opens it.
public sealed class ConsoleCommand : Presenter
{
    const string _COMMAND_CONSOLE_WINDOWS = "cmd.c", _COMMAND_MEMORY_TRACKING = "cmd.mt", Input = "input";
    const int WindowId = 1001;

    /// <summary>
    /// These entries are only the help text and the window's height; a new command also needs its
    /// own test in Submit.
    /// </summary>
    readonly Dictionary<string, string> _commands = new()
    {
        ["Console development windows"] = _COMMAND_CONSOLE_WINDOWS,
        ["Memory tracking"] = _COMMAND_MEMORY_TRACKING,
    };
    /// <summary>
    /// Centres the window: a screen 1920 wide gives a width of 639 and a left edge of 640.
    /// </summary>
    readonly int _width = (int)(Screen.Width * .3333f), _x = (int)(Screen.Width * .5f - (int)(Screen.Width * .3333f) * .5f);
    bool _editControlVisible;
    string _editText = "";

    protected override void Tick()
    {
        if (Engine.Input.Down(Key.F1)) _editControlVisible = !_editControlVisible;
    }

    protected override void DrawTools()
    {
        if (!_editControlVisible) return;
        Tools.FontSize = 18;
        Tools.Window(WindowId, new(_x, 0, _width, 64 + 26 * _commands.Count), DrawBody, "Console command");
    }

    void DrawBody(int window)
    {
        bool entered = Tools.Focus == Input && Tools.FieldKey(Key.Enter);
        _editText = Tools.Field(Input, _editText, _width - 20);
        if (Tools.Focus == "") Tools.Focus = Input;
        foreach (var (description, command) in _commands) Tools.Label($"{command} : {description}");
        if (!entered) return;
        _editControlVisible = false;
        Submit(_editText);
        _editText = "";
    }

    public static void Submit(string command)
    {
        // The text must match exactly, and other text does nothing. Both tools are null until
        // Console.OnGUIConsole has run.
        var (console, memory) = (Console.GUI, Console.Memory);
        if (command == _COMMAND_CONSOLE_WINDOWS && console != null) console.Enable = !console.Enable;
        if (command == _COMMAND_MEMORY_TRACKING && memory != null) memory.Enable = !memory.Enable;
    }
}
