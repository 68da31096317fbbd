using System;
using System.ComponentModel;
using System.Diagnostics;
using System.Threading;

namespace Engine;

/// The program on a desktop computer, with a window or without: runs the frames at their rate until it is to end.
public sealed class DesktopApplication : IApplication
{
    const float HurriedFrame = 1 / 50f;

    volatile bool ending;

    /// For long scripted runs: frames of one length follow each other as fast as they can, and only those that are saved are drawn.
    public static bool Hurries { get; set; }

    /// Frames that take longer count as so many seconds: the game then slows down, where it would leap.
    public static float LongestFrame { get; set; } = float.MaxValue;

    /// Whether the frames ended because the game is to start anew.
    public bool Restarts { get; private set; }

    public void Quit() => ending = true;

    public void Restart() => ending = Restarts = true;

    public void Open(Uri address)
    {
        // No command line is put together: the address is one argument, and its kind was checked.
        var start = OperatingSystem.IsWindows() ? new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true }
            : new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [address.AbsoluteUri]);
        try
        {
            Process.Start(start)?.Dispose();
        }
        catch (Exception e) when (e is Win32Exception or InvalidOperationException)
        {
            Log.Warn($"Nothing here opens links: {e.Message}");
        }
    }

    /// Runs until the player or the game ends it.
    public void Run()
    {
        App.Host = this;
        ending = Restarts = false;
        long last = Stopwatch.GetTimestamp(), due = last;
        while (!ending)
        {
            if (!Hurries) due = WaitUntil(due + Stopwatch.Frequency / Math.Max(1, Clock.FrameRate));
            Poll();
            long now = Stopwatch.GetTimestamp();
            Loop.Step(Hurries ? HurriedFrame : MathF.Min((now - last) / (float)Stopwatch.Frequency, LongestFrame));
            last = now;
        }
        App.TellQuitting();
    }

    /// Hands the game what the player has done with the devices and the window.
    public void Poll()
    {
        Window.Poll();
        ending |= Window.CloseRequested;
        App.TellPaused(Window.IsMinimised);
    }

    /// Returns the moment from which the next frame counts: the one that was due, or now after a long frame.
    long WaitUntil(long due)
    {
        long spin = Stopwatch.Frequency / 500;
        if (Stopwatch.GetTimestamp() < due) Window.Show();
        while (due - Stopwatch.GetTimestamp() > spin)
        {
            Thread.Sleep(1);
            Poll();     // so that no tap between two frames is lost
        }
        while (Stopwatch.GetTimestamp() < due) Thread.SpinWait(20);
        long now = Stopwatch.GetTimestamp();
        return now - due > Stopwatch.Frequency / 10 ? now : due;
    }
}
