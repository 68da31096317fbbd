namespace Engine;

/// One thing typed: a character, or a key that edits. For whatever holds the text focus.
public readonly record struct Typing(int Character, Key Key, bool Shift = false, bool Control = false)
{
    /// Whether it is a character to be written.
    public bool IsCharacter => Character != 0;
}
