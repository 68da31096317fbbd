namespace Game;

// How long the name of a player or a clan may be. Clients ask first; servers decide by the same rule.
public static class NameRule
{
    public const int Shortest = 2, Longest = 8;

    public static bool HasGoodLength(string name) => name.Length is >= Shortest and <= Longest;
}
