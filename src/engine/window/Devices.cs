using System;
using System.Numerics;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Engine;

/// Hands the window's mouse and keyboard to Input. May be read several times a frame: what was tapped in between is then seen.
static class Devices
{
    const float DoubleClickTime = .35f, DoubleClickReach = 6;      // seconds, pixels

    static readonly Key[] keys = KeyTable();
    static readonly bool[] held = new bool[keys.Length];
    static readonly (MouseButton Button, Key Key)[] buttons =
    [
        (MouseButton.Left, Key.MouseLeft), (MouseButton.Right, Key.MouseRight), (MouseButton.Middle, Key.MouseMiddle),
        (MouseButton.Back, Key.MouseBack), (MouseButton.Forward, Key.MouseForward),
    ];
    static readonly bool[] pressed = new bool[buttons.Length];
    static Vector2 pointer;
    static (double Until, Vector2 At) firstClick;
    static bool captured, focused;

    /// Forgets what was held in an earlier window.
    public static void Start()
    {
        Array.Clear(held);
        Array.Clear(pressed);
        pointer = new Vector2(float.NaN);
        captured = focused = false;
        firstClick = default;
        ButtonQueue.Start();
    }

    /// Call after each poll of the library.
    public static void Read()
    {
        ReadMouse();
        ReadFocus();
        ReadKeys();
        while (ReadCharacter()) { }
    }

    static bool ReadCharacter()
    {
        int character = GetCharPressed();
        if (character != 0) Input.FeedCharacter(character);
        return character != 0;
    }

    // Keys and characters come in two queues. Taking a character with each key that writes one keeps their order, so that
    // in a slow frame Enter or Backspace does not overtake the letters before it.
    static bool Writes(KeyboardKey key) => key is < KeyboardKey.Escape or >= KeyboardKey.Kp0 and < KeyboardKey.KpEnter
        && !held[(int)KeyboardKey.LeftControl] && !held[(int)KeyboardKey.RightControl];

    static void ReadMouse()
    {
        bool switched = captured != Input.MouseCaptured;
        if (switched)
        {
            captured = Input.MouseCaptured;
            if (captured) DisableCursor(); else EnableCursor();
        }
        Vector2 way = GetMouseDelta(), position = GetMousePosition();
        if (way != default && !switched) Input.FeedMouse(new Vector2(way.X, -way.Y)); // switching makes the pointer leap
        if (position != pointer && !captured)
        {
            pointer = position;
            Input.FeedPointer(Window.ToScreen(position));
        }
        if (GetMouseWheelMoveV().Y is var notches && notches != 0) Input.FeedWheel(notches);
        if (!ButtonQueue.Works) SampleButtons();
        while (ButtonQueue.TryTake(out var change)) FeedButton(change.Button, change.Down);
    }

    // A button that is let go over another program is told to that one. The library lets the keys go by itself.
    static void ReadFocus()
    {
        bool hadFocus = focused;
        focused = IsWindowFocused();
        if (focused || !hadFocus) return;
        foreach (var (_, key) in buttons) Input.FeedKey(key, false);
    }

    static void SampleButtons()
    {
        for (int i = 0; i < buttons.Length; i++)
        {
            bool down = IsMouseButtonDown(buttons[i].Button);
            if (down == pressed[i]) continue;
            pressed[i] = down;
            FeedButton(buttons[i].Key, down);
        }
    }

    static void FeedButton(Key button, bool down)
    {
        if (down && button == Key.MouseLeft && !captured && IsSecondClick()) Input.FeedSecondClick();
        else Input.FeedKey(button, down);
    }

    // A third click is a first one again.
    static bool IsSecondClick()
    {
        bool second = GetTime() < firstClick.Until && Vector2.Distance(pointer, firstClick.At) < DoubleClickReach;
        firstClick = second ? default : (GetTime() + DoubleClickTime, pointer);
        return second;
    }

    static void ReadKeys()
    {
        for (int i = 0; i < keys.Length; i++)
        {
            if (!held[i]) continue;
            if (!IsKeyDown((KeyboardKey)i)) Feed(i, false);
            else if (IsKeyPressedRepeat((KeyboardKey)i)) Input.FeedRepeat(keys[i]);
        }
        for (int code = GetKeyPressed(); code != 0; code = GetKeyPressed()) // holds taps that IsKeyDown never shows
        {
            if (Writes((KeyboardKey)code)) ReadCharacter();
            if ((uint)code >= keys.Length || keys[code] == Key.None) continue;
            if (held[code]) Feed(code, false);
            Feed(code, true);   // if it is up again already, the next frame tells: until then Control holds for the key after it
        }
    }

    static void Feed(int code, bool down)
    {
        held[code] = down;
        Input.FeedKey(keys[code], down);
        if (down && (keys[code] == Key.F11 || keys[code] == Key.Enter && IsKeyDown(KeyboardKey.LeftAlt)))
            Window.FullScreen = !Window.FullScreen;
    }

    static Key[] KeyTable()
    {
        var table = new Key[400];
        for (int i = 0; i < 26; i++) table[(int)KeyboardKey.A + i] = Key.A + i;
        for (int i = 0; i < 10; i++)
        {
            table[(int)KeyboardKey.Zero + i] = Key.Digit0 + i;
            table[(int)KeyboardKey.Kp0 + i] = Key.Pad0 + i;
        }
        for (int i = 0; i < 12; i++) table[(int)KeyboardKey.F1 + i] = Key.F1 + i;
        ReadOnlySpan<(KeyboardKey Code, Key Key)> others =
        [
            (KeyboardKey.Space, Key.Space), (KeyboardKey.Enter, Key.Enter), (KeyboardKey.Tab, Key.Tab),
            (KeyboardKey.Backspace, Key.Backspace), (KeyboardKey.Escape, Key.Escape), (KeyboardKey.Delete, Key.Delete),
            (KeyboardKey.Insert, Key.Insert),
            (KeyboardKey.Left, Key.Left), (KeyboardKey.Right, Key.Right), (KeyboardKey.Up, Key.Up), (KeyboardKey.Down, Key.Down),
            (KeyboardKey.Home, Key.Home), (KeyboardKey.End, Key.End), (KeyboardKey.PageUp, Key.PageUp),
            (KeyboardKey.PageDown, Key.PageDown),
            (KeyboardKey.Grave, Key.BackQuote), (KeyboardKey.Minus, Key.Minus), (KeyboardKey.Equal, Key.Equal),
            (KeyboardKey.LeftBracket, Key.LeftBracket), (KeyboardKey.RightBracket, Key.RightBracket),
            (KeyboardKey.Backslash, Key.Backslash), (KeyboardKey.Semicolon, Key.Semicolon), (KeyboardKey.Apostrophe, Key.Quote),
            (KeyboardKey.Comma, Key.Comma), (KeyboardKey.Period, Key.Period), (KeyboardKey.Slash, Key.Slash),
            (KeyboardKey.LeftShift, Key.LeftShift), (KeyboardKey.RightShift, Key.RightShift), (KeyboardKey.LeftControl, Key.LeftControl),
            (KeyboardKey.RightControl, Key.RightControl), (KeyboardKey.LeftAlt, Key.LeftAlt), (KeyboardKey.RightAlt, Key.RightAlt),
            (KeyboardKey.LeftSuper, Key.LeftSuper), (KeyboardKey.RightSuper, Key.RightSuper), (KeyboardKey.CapsLock, Key.CapsLock),
            (KeyboardKey.KeyboardMenu, Key.Menu),
            (KeyboardKey.KpDecimal, Key.PadPeriod), (KeyboardKey.KpDivide, Key.PadSlash), (KeyboardKey.KpMultiply, Key.PadStar),
            (KeyboardKey.KpSubtract, Key.PadMinus), (KeyboardKey.KpAdd, Key.PadPlus), (KeyboardKey.KpEnter, Key.PadEnter),
        ];
        foreach (var (code, key) in others) table[(int)code] = key;
        return table;
    }
}
