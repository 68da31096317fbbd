using System.Diagnostics;
using System.Threading;

namespace Play.Tests;

/// A small window for tests of what the desktop does to it. The mouse lies in its middle.
static class ManagedWindow
{
    public static void InAWindow(Action<WindowManager> steps)
    {
        const string Title = "Managed";
        Window.Open(Title, 320, 180);
        try
        {
            using var manager = new WindowManager(Title);
            manager.Point(160, 90);
            Window.Poll();
            steps(manager);
        }
        finally { Window.Close(); }
    }

    /// Plays frames until something holds.
    public static void Until(Func<bool> condition, [System.Runtime.CompilerServices.CallerArgumentExpression("condition")] string what = "")
    {
        for (var patience = Stopwatch.StartNew(); !condition(); Thread.Sleep(1))
        {
            Assert.True(patience.Elapsed.TotalSeconds < 60, $"Waited in vain for {what}.");
            Window.Poll();
            Loop.Step();
        }
    }
}
