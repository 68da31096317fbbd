using Raylib_cs;

namespace Engine;

/// The text that was copied last: the computer's with a window, the program's own without.
public static class Clipboard
{
    static string own = "";
    static readonly bool reset = Statics.OnReset(() => own = "");

    /// The copied text; setting it copies.
    public static string Text
    {
        get => Window.IsOpen ? Raylib.GetClipboardText_() ?? "" : own;
        set
        {
            own = value;
            if (Window.IsOpen) Raylib.SetClipboardText(value);
        }
    }
}
