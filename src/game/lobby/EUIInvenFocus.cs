namespace Game;

// Whose equipment the inventory edits.
public enum EUIInvenFocus
{
    Master = 0,
    Mercenary1 = 1,
    Mercenary2 = 2,
}
