namespace Game;

// Counts what players do. On a desktop computer nobody listens: it only writes what it would tell.
public static class Analytics
{
    // Whether there is a service; the answer may come on another thread.
    public static Action<Action<string?>> Check = Ready;

    static readonly bool reset = Statics.OnReset(() => Check = Ready);

    static void Ready(Action<string?> answer) => answer(null);

    // Once the service is known to be there.
    public static void Count(string name, string parameter, string value) => Check(problem =>
    {
        if (problem == null) Log.Write($"Analytics: {name}, {parameter} = {value}");
        else Log.Write($"Could not resolve all Firebase dependencies: {problem}");
    });
}
