namespace Game;

// How long the name of a player or a clan may be. Clients ask first; servers decide by the same rule.
public static class NameRule
{
    public const int Shortest = 2, Longest = 8;

    public static bool HasGoodLength(string name) => name.Length is >= Shortest and <= Longest;

    // What to offer in place of a name that is taken: its letters with another number, which hardly anybody has.
    public static string Like(string name)
    {
        string word = name.TrimEnd("0123456789".ToCharArray());
        if (word.Length < Shortest) word = name;
        if (word.Length == Longest) word = word[..^1];
        var (least, most) = word.Length + 2 <= Longest ? (10, 99) : (2, 9);
        string offer;
        do offer = word + Chance.Effects.Range(least, most + 1);
        while (offer == name);
        return offer;
    }
}
