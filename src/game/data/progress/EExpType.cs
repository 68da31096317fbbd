namespace Game;

// The tables of experience, by their keys.
public enum EExpType
{
    User = 0,
    Character1 = 1,
    Gun1Grade = 11,
    None = 12,
}
