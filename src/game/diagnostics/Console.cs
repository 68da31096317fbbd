using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Game;

// The developer console: what the game says, what it costs, and a few commands. Made when the root asks for it.
public static class Console
{
    public enum eLogMethod { All = 0, Selected = 1, None = 2 }

    static GUIConsole? _console;
    static ConsoleCommand? _command;
    static MemoryTracker? _memoryTrackter;
    static readonly List<Type> _selectedTypes = [];     // whose code may log under Selected
    static eLogMethod _logMethod;
    static readonly bool reset = Statics.OnReset(() =>
    {
        (_console, _command, _memoryTrackter, _logMethod, OnBreakAssert) = (null, null, null, eLogMethod.All, false);
        _selectedTypes.Clear();
    });

    public static bool OnBreakAssert { get; set; }      // a failed check first stops in the debugger

    public static GUIConsole? GUI => _console == null ? null : _console;
    public static ConsoleCommand? Command => _command == null ? null : _command;
    public static MemoryTracker? Memory => _memoryTrackter == null ? null : _memoryTrackter;

    public static void OnGUIConsole(SceneObject go)
    {
        _console = go.Add<GUIConsole>();
        float width = Math.Min(Screen.Width, 1280) * .6666f, height = Math.Min(Screen.Height, 720);
        _console.Add("", new(0, height * .6667f, width, height * .3333f));
        _command = go.Add<ConsoleCommand>();
        _memoryTrackter = go.Add<MemoryTracker>();
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    public static void Log(string message, EngineObject? context = null)
    {
        if (Passes()) Engine.Log.Write(Named(message, context));
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    public static void LogWarning(string message, EngineObject? context = null)
    {
        if (Passes()) Engine.Log.Warn(Named(message, context));
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    public static void LogError(string message, EngineObject? context = null)
    {
        if (Passes()) Engine.Log.Error(Named(message, context));
    }

    static string Named(string message, EngineObject? context) => context == null ? message : $"{message} ({context.Name})";

    public static void SettingLogMethod(eLogMethod logMethod) => _logMethod = logMethod;

    public static void IncludeLog<T>()
    {
        if (_logMethod == eLogMethod.Selected && !_selectedTypes.Contains(typeof(T))) _selectedTypes.Add(typeof(T));
    }

    // Whether the code that called this class may log. Code of tasks lies in types within the one that wrote it.
    [MethodImpl(MethodImplOptions.NoInlining)]
    static bool Passes()
    {
        if (_logMethod != eLogMethod.Selected) return _logMethod == eLogMethod.All;
        for (var type = new StackFrame(2).GetMethod()?.DeclaringType; type != null; type = type.DeclaringType)
            if (_selectedTypes.Contains(type)) return true;
        return false;
    }

    // A line that stays in the information box. One beyond the last is added.
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static void FixedLog(int index, string message)
    {
        if (!Passes() || _console == null) return;
        if (index < _console.GetFixedLogCount()) _console.ChangeFixedLog(index, message);
        else _console.AddFixedLog(message);
    }

    public static int NextFixedLogIndex() => _console == null ? -1 : _console.GetFixedLogCount();

    // For developers with a debugger; players never see it.
    public static void Assert(string? message)
    {
        if (!Debugger.IsAttached) return;
        if (OnBreakAssert) Debugger.Break();
        throw new InvalidOperationException(message ?? "");
    }
}
