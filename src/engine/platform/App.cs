using System;

namespace Engine;

/// The running program, for the game: ending it, starting it anew, leaving it for a web page.
public static class App
{
    static readonly bool reset = Statics.OnReset(() =>
    {
        Host = null;
        Minimised = false;
        Arguments = [];
    });

    /// Who does what is asked for; without one, nothing happens.
    public static IApplication? Host { get; set; }

    /// Whether the player has put the game away.
    public static bool Minimised { get; private set; }

    /// Ends the program after this frame.
    public static void Quit() => Host?.Quit();

    /// Starts the game anew after this frame.
    public static void Restart() => Host?.Restart();

    /// What stood behind the program's name and means nothing to the program itself.
    public static string[] Arguments { get; set; } = [];

    /// Opens a web page in the browser. Addresses come from elsewhere: every other kind is refused, and false returned.
    public static bool OpenPage(string address) => Open(address, "http", "https");

    /// Opens the mail program with a letter, from a "mailto:" address.
    public static bool OpenMail(string address) => Open(address, "mailto", "mailto");

    static bool Open(string address, string kind, string otherKind)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme != kind && uri.Scheme != otherKind)
        {
            Log.Warn($"An address was not opened: it does not begin with \"{otherKind}:\".");
            return false;
        }
        Host?.Open(uri);
        return true;
    }

    /// Tells the components that the player has put the game away, or has come back.
    public static void TellPaused(bool minimised)
    {
        if (Minimised == minimised) return;
        Minimised = minimised;
        foreach (var listener in Scene.All<IPauseListener>()) Guard(() => listener.Paused(minimised));
    }

    /// Tells the components that the program ends.
    public static void TellQuitting()
    {
        foreach (var listener in Scene.All<IQuitListener>()) Guard(listener.Quitting);
    }

    static void Guard(Action call)
    {
        try
        {
            call();
        }
        catch (Exception e)
        {
            Log.Error(e);
        }
    }
}
