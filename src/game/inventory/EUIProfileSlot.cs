namespace Game;

// Whose profile a widget shows; None leaves it to the widget.
public enum EUIProfileSlot
{
    User = 0,
    Character = 1,
    Mercenary1 = 2,
    Mercenary2 = 3,
    None = 4,
}
