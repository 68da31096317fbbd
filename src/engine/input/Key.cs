namespace Engine;

/// A key of the keyboard, by its place on a US layout, or a button of the mouse.
public enum Key
{
    None,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    Space, Enter, Tab, Backspace, Escape, Delete, Insert,
    Left, Right, Up, Down, Home, End, PageUp, PageDown,
    BackQuote, Minus, Equal, LeftBracket, RightBracket, Backslash, Semicolon, Quote, Comma, Period, Slash,
    LeftShift, RightShift, LeftControl, RightControl, LeftAlt, RightAlt, LeftSuper, RightSuper, CapsLock, Menu,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Pad0, Pad1, Pad2, Pad3, Pad4, Pad5, Pad6, Pad7, Pad8, Pad9, PadPeriod, PadSlash, PadStar, PadMinus, PadPlus, PadEnter,
    MouseLeft, MouseRight, MouseMiddle, MouseBack, MouseForward,
}
