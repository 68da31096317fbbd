/*
 * Maps each command type to one combined delegate, which Command.Execute reaches through
 * InvokeCallback with its runtime type.
 */
namespace Game;

public delegate void CommandCallback(Command command);

// Who carries out which type of command.
public static class CommandRegister
{
    static readonly Dictionary<Type, CommandCallback> _callbacks = [];
    static readonly bool reset = Statics.OnReset(RemoveCallbackAll);

    public static void AddCallback<T>(CommandCallback callback) where T : Command => _callbacks[typeof(T)] = GetCallback<T>() + callback;

    public static void RemoveCallback<T>(CommandCallback callback) where T : Command
    {
        // Taking away the last callback leaves null, so the entry goes too.
        if (GetCallback<T>() - callback is { } rest) _callbacks[typeof(T)] = rest;
        else _callbacks.Remove(typeof(T));
    }

    public static void RemoveCallbackAll() => _callbacks.Clear();
    public static CommandCallback? GetCallback<T>() where T : Command => _callbacks.GetValueOrDefault(typeof(T));
    /// <summary>
    /// A callback for a base class is not found; without an entry the command is dropped silently.
    /// </summary>
    public static void InvokeCallback(Type type, Command command) => _callbacks.GetValueOrDefault(type)?.Invoke(command);
    /// <summary>
    /// Looks up T as the caller's compiler sees it, not the runtime type.
    /// </summary>
    public static void InvokeCallback<T>(T command) where T : Command => InvokeCallback(typeof(T), command);
}
