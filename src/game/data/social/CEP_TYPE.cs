namespace Game;

// What is looked at before somebody may play ranked matches.
[Flags]
public enum CEP_TYPE
{
    None = 0,
    Time = 4,
    Day = 8,
    Rank = 16,
    All = int.MaxValue,
}
