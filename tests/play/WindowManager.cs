/*
 * Acts on the game's window from outside, over its own connection to the X server, so that focus,
 * size, keys and mouse reach the game as they would from a desktop and a person. The constructor
 * finds the window by its title and makes a second one that stands for another program. Every
 * public action ends in XSync, so the server has dealt with it on return, but the game learns of
 * it only when it next reads its events.
 */
using System;
using System.Diagnostics;
using System.Runtime.InteropServices;
using Engine;

namespace Play.Tests;

/// The tests' screen has no window manager and nobody who sits at it: this does the part of both, for the window of that title.
/// The window hears of it from the X server, a little later. It is put into the screen's upper left corner.
sealed class WindowManager : IDisposable
{
    const string X11 = "libX11.so.6", XTest = "libXtst.so.6";
    /// <summary>
    /// Values from X11. Normal and Iconic are states for WM_STATE.
    /// </summary>
    const int Normal = 1, Iconic = 3, RevertToPointer = 1;

    /// <summary>
    /// Opened before the constructor's body runs. The null name makes Xlib take the display from
    /// DISPLAY.
    /// </summary>
    readonly nint display = XOpenDisplay(0), game, other;

    public WindowManager(string title)
    {
        using var search = Process.Start(new ProcessStartInfo("xdotool", ["search", "--name", title]) { RedirectStandardOutput = true })!;
        // Only the first match counts, and the window must be open by now: without a match there
        // is no line to read and Parse throws.
        game = nint.Parse(search.StandardOutput.ReadLine()!);
        other = XCreateSimpleWindow(display, XDefaultRootWindow(display), 0, 0, Screen.Width, Screen.Height, 0, 0, 0);
        XMoveWindow(display, game, 0, 0);
        Focus(true);
    }

    public void Dispose()
    {
        // As a window, 1 means PointerRoot: the focus goes to whatever lies under the pointer, no
        // longer to a window of this connection.
        XSetInputFocus(display, RevertToPointer, RevertToPointer, 0);
        XCloseDisplay(display);
    }

    /// Without the focus the game lies behind another program's window, which gets keys and mouse.
    public void Focus(bool onGame)
    {
        // X refuses the focus to a window that is not viewable, so the other one is mapped first.
        // On the way back the game gets the focus before the other goes, so that it does not
        // revert to the pointer in between.
        if (!onGame) XMapRaised(display, other);
        XSetInputFocus(display, onGame ? game : other, RevertToPointer, 0);
        if (onGame) XUnmapWindow(display, other);
        XSync(display, 0);
    }

    public void Minimise(bool away)
    {
        nint state = XInternAtom(display, "WM_STATE", 0);
        // Without a window manager, this property is what tells the game. Format 32 takes C longs,
        // hence the nint array: the state, then no icon window. Mode 0 replaces the old value.
        XChangeProperty(display, game, state, state, 32, 0, [away ? Iconic : Normal, 0], 2);
        Focus(!away);
    }

    public void Resize(int width, int height)
    {
        XResizeWindow(display, game, width, height);
        XSync(display, 0);
    }

    public void Press(Key key, bool down)
    {
        // Relies on the mouse buttons standing last in Key. X counts left, middle and right as 1,
        // 2 and 3.
        if (key >= Key.MouseLeft) XTestFakeButtonEvent(display, key switch { Key.MouseLeft => 1, Key.MouseMiddle => 2, _ => 3 }, down, 0);
        else XTestFakeKeyEvent(display, XKeysymToKeycode(display, XStringToKeysym(NameOf(key))), down, 0);
        XSync(display, 0);
    }

    public void Tap(Key key)
    {
        Press(key, true);
        Press(key, false);
    }

    /// In real pixels from the upper left.
    public void Point(int x, int y)
    {
        XTestFakeMotionEvent(display, -1, x, y, 0);
        XSync(display, 0);
    }

    public void MoveMouse(int right, int down)
    {
        XTestFakeRelativeMotionEvent(display, right, down, 0);
        XSync(display, 0);
    }

    /// <summary>
    /// X has its own names for keys. Letters are called the same in Key, and a digit is its
    /// distance from Digit0, so Digit7 gives "7".
    /// </summary>
    static string NameOf(Key key) => key switch
    {
        >= Key.Digit0 and <= Key.Digit9 => $"{key - Key.Digit0}",
        Key.Space => "space",
        Key.Enter => "Return",
        Key.Backspace => "BackSpace",
        Key.LeftControl => "Control_L",
        _ => key.ToString(),
    };

    [DllImport(X11)] static extern nint XOpenDisplay(nint name);
    [DllImport(X11)] static extern void XCloseDisplay(nint display);
    [DllImport(X11)] static extern void XSync(nint display, int discard);
    [DllImport(X11)] static extern nint XDefaultRootWindow(nint display);
    [DllImport(X11)] static extern nint XInternAtom(nint display, string name, int onlyIfKnown);
    [DllImport(X11)] static extern nint XStringToKeysym(string name);
    [DllImport(X11)] static extern byte XKeysymToKeycode(nint display, nint symbol);
    [DllImport(X11)] static extern void XMapRaised(nint display, nint window);
    [DllImport(X11)] static extern void XUnmapWindow(nint display, nint window);
    [DllImport(X11)] static extern void XMoveWindow(nint display, nint window, int x, int y);
    [DllImport(X11)] static extern void XResizeWindow(nint display, nint window, int width, int height);
    [DllImport(X11)] static extern void XSetInputFocus(nint display, nint window, int revertTo, nint time);
    [DllImport(X11)]
    static extern nint XCreateSimpleWindow(nint display, nint parent, int x, int y, int width, int height, int edge, nint ink, nint paper);
    [DllImport(X11)]
    static extern void XChangeProperty(nint display, nint window, nint property, nint type, int format, int mode, nint[] data, int count);
    [DllImport(XTest)] static extern void XTestFakeKeyEvent(nint display, int code, bool down, nint delay);
    [DllImport(XTest)] static extern void XTestFakeButtonEvent(nint display, int button, bool down, nint delay);
    [DllImport(XTest)] static extern void XTestFakeMotionEvent(nint display, int screen, int x, int y, nint delay);
    [DllImport(XTest)] static extern void XTestFakeRelativeMotionEvent(nint display, int x, int y, nint delay);
}
