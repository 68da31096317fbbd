namespace Game;

// The bytes of an emblem: the shapes of its two layers and their colours.
public enum eClanMarkType
{
    Mark1 = 0,
    Mark1_Color = 1,
    Mark2 = 2,
    Mark2_Color = 3,
    Count = 4,
}
