using System;

namespace Engine;

public enum LogKind { Error, Assert, Warning, Message, Exception }

/// What the program has to say about itself. Never write secrets here.
public static class Log
{
    /// Takes every line instead of the console: message, stack trace, kind.
    public static Action<string, string, LogKind>? Sink;
    static readonly bool reset = Statics.OnReset(() => Sink = null);

    public static void Write(string message) => Put(message, "", LogKind.Message);
    public static void Warn(string message) => Put(message, "", LogKind.Warning);
    public static void Error(string message) => Put(message, Environment.StackTrace, LogKind.Error);
    public static void Error(Exception problem) => Put($"{problem.GetType().Name}: {problem.Message}", problem.StackTrace ?? "", LogKind.Exception);

    static void Put(string message, string trace, LogKind kind)
    {
        if (Sink != null) { Sink(message, trace, kind); return; }
        var console = kind is LogKind.Message ? Console.Out : Console.Error;
        console.WriteLine(message);
        if (kind is LogKind.Exception) console.WriteLine(trace);
    }
}
