using System;
using System.IO;
using System.Reflection;

namespace Engine;

/// What the program has to say about itself, from any thread. Never write secrets here.
public static class Log
{
    static readonly bool reset = Statics.OnReset(() =>
    {
        Sink = null;
        OnTerminal = true;
    });

    static bool telling;

    /// Hears every line, on the game's thread: message, stack trace, kind. There is one such listener at most.
    public static Action<string, string, LogKind>? Sink { get; set; }

    /// Whether lines are also written to the terminal that the program was started from.
    public static bool OnTerminal { get; set; } = true;

    /// Whether the terminal gets plain messages too. They mean nothing to a player: he sees only what is wrong.
    public static bool Verbose { get; set; }

    /// Tells what happens.
    public static void Write(string message) => Put(message, "", LogKind.Message);

    /// Tells of something that is wrong but does no harm.
    public static void Warn(string message) => Put(message, "", LogKind.Warning);

    /// Tells of a mistake, and where the program was.
    public static void Error(string message) => Put(message, Environment.StackTrace, LogKind.Error);

    /// Tells of an exception that was caught.
    public static void Error(Exception problem)
    {
        // What really went wrong.
        while (problem is TargetInvocationException or TypeInitializationException && problem.InnerException != null)
            problem = problem.InnerException;
        Put($"{problem.GetType().Name}: {problem.Message}", problem.StackTrace ?? "", LogKind.Exception);
    }

    static void Put(string message, string trace, LogKind kind)
    {
        if (OnTerminal && (Verbose || kind != LogKind.Message))
            Print(kind == LogKind.Exception ? message + Environment.NewLine + trace : message);
        if (Sink == null) return;
        if (Loop.IsThisThread) Tell(message, trace, kind);
        else Loop.Post(() => Tell(message, trace, kind));
    }

    /// A listener that fails, or has something to say itself, is not asked about that.
    static void Tell(string message, string trace, LogKind kind)
    {
        if (telling || Sink == null) return;
        telling = true;
        try { Sink(message, trace, kind); }
        catch (Exception e) { Print($"The log's listener failed: {e}"); }
        finally { telling = false; }
    }

    static void Print(string line)
    {
        try { Console.Error.WriteLine(line); }
        catch (IOException) { }   // it may go to a file on a full disk
    }
}
