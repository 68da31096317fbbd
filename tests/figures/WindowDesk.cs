using System;
using System.Numerics;
using Engine;
using Play.Tests;
using WholeClient.Tests;

namespace Figures;

/// A desk with the real window on it: keys, mouse, focus and size reach the game through the X server, as a person's do.
/// Drawing is dear, so it is done after each change of the window, and now and then.
sealed class WindowDesk : Desk, IDisposable
{
    const string Title = "Restless";
    const int UsualWidth = Screen.Width / 2, UsualHeight = Screen.Height / 2;
    const int FramesAfterChange = 2, FramesBetweenPictures = 100;

    readonly DesktopApplication program = new();
    readonly WindowManager manager;
    int undrawn;

    public WindowDesk()
    {
        Window.Open(Title, UsualWidth, UsualHeight);
        manager = new(Title);
        DesktopApplication.Hurries = true;
    }

    public void Dispose()
    {
        LetGo();
        DesktopApplication.Hurries = false;
        manager.Dispose();
        Window.Close();
    }

    public override void BeforeFrame()
    {
        program.Poll();
        if (Game.LoadingUI.IsShow()) Scenery.Finish();      // the light takes the machine's time, not the game's
        if (--undrawn < -FramesAfterChange) undrawn = FramesBetweenPictures;
        DesktopApplication.Hurries = undrawn >= 0;
    }

    protected override void Send(Key key, bool down) => manager.Press(key, down);
    public override void MoveMouse(Vector2 way) => manager.MoveMouse((int)way.X, (int)-way.Y);

    public override void Point(Vector2 at) => manager.Point(
        Window.PictureX + (int)(at.X * Window.PictureScale), Window.PictureY + (int)((Screen.Height - at.Y) * Window.PictureScale));

    public override void Focus(bool onGame) => manager.Focus(onGame);

    public override void Minimise(bool away)
    {
        manager.Minimise(away);
        undrawn = 0;
    }

    public override void Resize(int width, int height)
    {
        manager.Resize(width, height);
        undrawn = 0;
    }

    public override void Tidy()
    {
        base.Tidy();
        Resize(UsualWidth, UsualHeight);
    }
}
