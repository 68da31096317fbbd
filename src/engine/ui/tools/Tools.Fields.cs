using System.Text;

namespace Engine;

public static partial class Tools
{
    sealed class Typist : EngineObject;

    static readonly Typist typist = new();
    static string focus = "";
    static bool fieldSeen;

    /// The name of the text field that takes the keys; none has it by itself.
    public static string Focus
    {
        get => focus;
        set
        {
            focus = value;
            fieldSeen = true;   // it may be drawn later
            if (value != "") Input.TextFocus = typist;
            else if (Input.TextFocus == typist) Input.TextFocus = null;
        }
    }

    /// Whether a key went down in this frame while a text field had the focus.
    public static bool FieldKey(Key key)
    {
        if (focus != "") foreach (var typed in Input.Typed) if (typed.Key == key) return true;
        return false;
    }

    /// One line to type in; gives back its text.
    public static string Field(string name, string text, float width)
    {
        var place = Take(new(width, FontSize + margin.Y * 2));
        if (Click(place, out _)) Focus = name;
        if (focus == name)
        {
            fieldSeen = true;
            if (Input.TextFocus == typist)
                foreach (var typed in Input.Typed)
                    if (typed.IsCharacter) text += new Rune(typed.Character).ToString();
                    else if (typed.Key == Key.Backspace && text != "") text = text[..^(char.IsLowSurrogate(text[^1]) ? 2 : 1)];
        }
        Fill(place, focus == name ? Theme.Ink : knob);
        Write(focus == name ? text + "|" : text, place.Inset(margin.Y));
        return text;
    }

    /// A field that is no longer drawn lets the keys go.
    static void LeaveField()
    {
        if (focus != "" && !fieldSeen) Focus = "";
        fieldSeen = false;
    }
}
