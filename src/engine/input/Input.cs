using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// What the player does with mouse, keys and fingers, as one picture a frame. The window feeds it; a script may as well.
public static partial class Input
{
    const byte IsHeld = 1, WentDown = 2, WentUp = 4;

    static readonly byte[] keys = new byte[Enum.GetValues<Key>().Length];
    static readonly bool[] fed = new bool[keys.Length];   // as reported last, whoever may see it
    static readonly List<InputEvent> events = new(64);
    static readonly List<Typing> typing = new(64), typed = new(64);
    static Touch[] touches = new Touch[16];
    static int touchCount;
    static Vector2 mouse;
    static EngineObject? typist;
    static bool backTaken;
    static readonly bool reset = Statics.OnReset(Reset);

    /// Where the mouse or the last finger is, in pixels of the virtual screen from the lower left.
    public static Vector2 Pointer { get; private set; }

    /// How far the mouse went in this frame, in its own steps, so that aiming is the same in every window size; the only news
    /// of a captured one.
    public static Vector2 MouseMoved { get; private set; }

    /// How far the wheel turned in this frame, in notches; up is positive.
    public static float Wheel { get; private set; }

    /// The fingers on the screen, and those that left it in this frame.
    public static ReadOnlySpan<Touch> Touches => touches.AsSpan(0, touchCount);

    /// Whether the mouse is hidden and held fast, so that it only turns the view.
    public static bool MouseCaptured { get; set; }

    /// The text field that takes all keys, so that none reaches the game.
    public static EngineObject? TextFocus { get; set; }

    /// What was typed in this frame, in its order, for the holder of the text focus.
    public static ReadOnlySpan<Typing> Typed => typist != null && typist == TextFocus ? CollectionsMarshal.AsSpan(typed) : default;

    /// Whether the key went down in this frame.
    public static bool Down(Key key) => (keys[(int)key] & WentDown) != 0 && !(backTaken && key == Key.Escape);

    /// Whether the key is held, also if it was only tapped between two frames.
    public static bool Held(Key key) => (keys[(int)key] & IsHeld) != 0;

    /// Whether the key was let go in this frame.
    public static bool Up(Key key) => (keys[(int)key] & WentUp) != 0;

    /// Whether the back key was pressed in this frame; true for the first who asks, and the press is then used up.
    public static bool TakeBack()
    {
        if (!Down(Key.Escape)) return false;
        backTaken = true;
        return true;
    }

    /// Finds a finger by its id.
    public static bool FindTouch(int id, out Touch touch)
    {
        for (int i = 0; i < touchCount; i++)
        {
            if (touches[i].Id != id) continue;
            touch = touches[i];
            return true;
        }
        touch = default;
        return false;
    }

    /// Reports a key or a mouse button. The report counts from the next frame on, as all do.
    public static void FeedKey(Key key, bool down)
    {
        events.Add(new InputEvent { Kind = InputKind.Key, Key = key, Down = down });
        fed[(int)key] = down;
        if (down) FeedRepeat(key);
    }

    /// Reports the left button going down for the second time of a double click.
    public static void FeedSecondClick() =>
        events.Add(new InputEvent { Kind = InputKind.Key, Key = Key.MouseLeft, Down = true, Second = true });

    /// Reports that a held key writes or edits once more.
    public static void FeedRepeat(Key key)
    {
        bool control = Fed(Key.LeftControl, Key.RightControl) || Fed(Key.LeftSuper, Key.RightSuper);
        if (control && key is < Key.LeftShift or > Key.RightSuper || Edits(key))
            typing.Add(new Typing(0, key, Fed(Key.LeftShift, Key.RightShift), control));
    }

    /// Reports written characters.
    public static void FeedText(string text)
    {
        foreach (var character in text.EnumerateRunes()) FeedCharacter(character.Value);
    }

    /// Reports one written character.
    public static void FeedCharacter(int character) => typing.Add(new Typing(character, Key.None, Fed(Key.LeftShift, Key.RightShift)));

    /// Reports where the free mouse is.
    public static void FeedPointer(Vector2 position) => events.Add(new InputEvent { Kind = InputKind.Pointer, At = position });

    /// Reports how far the mouse went, captured or not.
    public static void FeedMouse(Vector2 way) => events.Add(new InputEvent { Kind = InputKind.Mouse, At = way });

    /// Reports the wheel.
    public static void FeedWheel(float notches) => events.Add(new InputEvent { Kind = InputKind.Wheel, At = new Vector2(0, notches) });

    /// Reports a finger: where it is, and whether it is on the screen. The ids start at 1; 0 is the mouse.
    public static void FeedTouch(int id, Vector2 position, bool down) =>
        events.Add(new InputEvent { Kind = InputKind.Touch, Id = id, At = position, Down = down });

    internal static void Install()
    {
        Assets.Register(".keys", file => new KeyBindings(file));
        Bindings = Assets.Get<KeyBindings>(BindingsFile);
        Loop.On(Phase.Input, Advance);
    }

    /// Makes the frame's picture of what was fed since the last one.
    /// A key or finger changes once a frame at most, so that no tap is missed.
    static void Advance()
    {
        backTaken = false;
        MouseMoved = default;
        Wheel = 0;
        for (int i = 0; i < keys.Length; i++) keys[i] &= IsHeld;
        ForgetEndedTouches();

        typist = TextFocus;
        typed.Clear();
        typed.AddRange(typing);
        typing.Clear();
        if (typist != null) LetKeysGo();

        int kept = 0;
        for (int i = 0; i < events.Count; i++)
            if (!Apply(events[i])) events[kept++] = events[i];
        events.RemoveRange(kept, events.Count - kept);
        FollowMouse();
    }

    static bool Apply(in InputEvent e)
    {
        switch (e.Kind)
        {
            case InputKind.Key:
                ref byte state = ref keys[(int)e.Key];
                if ((state & (WentDown | WentUp)) != 0) return false;
                if (e.Second && !DoubleClick.Counts(Pointing.At(mouse))) return true;
                if (e.Down && (typist == null || e.Key >= Key.MouseLeft)) state |= (byte)((state & IsHeld) != 0 ? 0 : IsHeld | WentDown);
                else if (!e.Down && (state & IsHeld) != 0) state = WentUp;
                return true;
            case InputKind.Pointer:
                Pointer = mouse = e.At;
                return true;
            case InputKind.Mouse:
                MouseMoved += e.At;
                return true;
            case InputKind.Wheel:
                Wheel += e.At.Y;
                return true;
            default:
                Pointer = e.At;
                return ApplyTouch(e.Id, e.At, e.Down ? TouchPhase.Moved : TouchPhase.Ended);
        }
    }

    /// The held mouse button is touch 0 while the mouse is free.
    static void FollowMouse()
    {
        if (MouseCaptured) ApplyTouch(0, mouse, TouchPhase.Cancelled);
        else if (Down(Key.MouseLeft) || Held(Key.MouseLeft) && FindTouch(0, out _)) ApplyTouch(0, mouse, TouchPhase.Moved);
        else if (Up(Key.MouseLeft)) ApplyTouch(0, mouse, TouchPhase.Ended);
    }

    static bool ApplyTouch(int id, Vector2 position, TouchPhase phase)
    {
        bool ends = phase is TouchPhase.Ended or TouchPhase.Cancelled;
        for (int i = 0; i < touchCount; i++)
        {
            ref Touch touch = ref touches[i];
            if (touch.Id != id) continue;
            if (touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled) return ends;
            bool began = touch.Phase == TouchPhase.Began;
            if (began && ends) return false;
            if (!began) touch.Moved += position - touch.Position;
            touch.Position = position;
            if (!began) touch.Phase = ends ? phase : touch.Moved == default ? TouchPhase.Still : TouchPhase.Moved;
            return true;
        }
        if (ends) return true;
        if (touchCount == touches.Length) Array.Resize(ref touches, touchCount * 2);
        touches[touchCount++] = new Touch { Id = id, Position = position, Phase = TouchPhase.Began };
        return true;
    }

    static void ForgetEndedTouches()
    {
        int kept = 0;
        for (int i = 0; i < touchCount; i++)
        {
            if (touches[i].Phase is TouchPhase.Ended or TouchPhase.Cancelled) continue;
            touches[i].Phase = TouchPhase.Still;
            touches[i].Moved = default;
            touches[kept++] = touches[i];
        }
        touchCount = kept;
    }

    /// Whoever begins to type stops running.
    static void LetKeysGo()
    {
        for (int i = 0; i < (int)Key.MouseLeft; i++)
            if ((keys[i] & IsHeld) != 0) keys[i] = WentUp;
    }

    static bool Fed(Key left, Key right) => fed[(int)left] || fed[(int)right];

    static bool Edits(Key key) => key is Key.Enter or Key.PadEnter or Key.Tab or Key.Backspace or Key.Escape or Key.Delete
        or Key.Left or Key.Right or Key.Up or Key.Down or Key.Home or Key.End or Key.PageUp or Key.PageDown or Key.RightAlt;

    static void Reset()
    {
        Array.Clear(keys);
        Array.Clear(fed);
        events.Clear();
        typing.Clear();
        typed.Clear();
        touchCount = 0;
        typist = TextFocus = null;
        Bindings = null;
        backTaken = MouseCaptured = false;
        Pointer = MouseMoved = mouse = default;
        Wheel = 0;
    }
}

enum InputKind : byte { Key, Pointer, Mouse, Wheel, Touch }

/// Something that was fed to Input and waits for the next frame.
struct InputEvent
{
    public InputKind Kind;
    public Key Key;
    public bool Down, Second;
    public int Id;
    public Vector2 At;
}
