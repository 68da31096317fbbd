namespace Engine;

/// A way of writing. Size is the height of a line, slant leans the letters, grow makes them fatter by so much on each side.
/// Headings are written in the game's own letters.
public readonly record struct TextStyle(float Size, bool Bold = true, float Slant = 0, float Spacing = 0, float Grow = 0,
    bool IsHeading = false)
{
    /// The eight ways of writing; every text on every screen is one of them.
    public static readonly TextStyle Note = new(16), Body = new(18, Bold: false, Grow: .2f), Label = new(18), Button = new(21),
        Value = new(24, Spacing: .2f), Title = new(30, Slant: Theme.Lean, Grow: .35f, Spacing: .6f, IsHeading: true),
        Big = new(44, Slant: Theme.Lean, Grow: .6f, Spacing: 1, IsHeading: true),
        Banner = new(76, Slant: Theme.Lean, Grow: 1.2f, Spacing: 2, IsHeading: true);

    /// The style of that name; false for an unknown one.
    public static bool TryFind(string name, out TextStyle style)
    {
        TextStyle? found = name switch
        {
            "Note" => Note, "Body" => Body, "Label" => Label, "Button" => Button, "Value" => Value, "Title" => Title, "Big" => Big,
            "Banner" => Banner,
            _ => null,
        };
        style = found ?? Body;
        return found != null;
    }

    /// The same writing in another size, with everything in proportion.
    public TextStyle Sized(float size) =>
        size == Size ? this : this with { Size = size, Spacing = Spacing * size / Size, Grow = Grow * size / Size };
}
