namespace Game;

// How long the name of a player or a clan may be. Clients ask first; servers decide by the same rule.
public static class NameRule
{
    public const int Shortest = 2, Longest = 8;

    public static bool HasGoodLength(string name) => name.Length is >= Shortest and <= Longest;

    // What to offer in place of a name that is taken: one like it, which hardly anybody has.
    public static string Like(string name)
    {
        const int LeastNumber = 10, MostNumber = 99, Digits = 2;
        return name[..Math.Min(name.Length, Longest - Digits)] + Chance.Effects.Range(LeastNumber, MostNumber + 1);
    }
}
