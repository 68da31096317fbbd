namespace Game;

public sealed partial class BattleRoom
{
    // The best first; those without a soldier, who have no place, before them, and who has left after all others.
    public void SortPlayerByKDA() => Players.Sort(CompareByKDA);

    public static int CompareByKDA(Player a, Player b)
    {
        var (first, second) = (a.GameCharacter as CharacterHuman, b.GameCharacter as CharacterHuman);
        if (first == null || second == null) return (first != null, a.NetID).CompareTo((second != null, b.NetID));
        if (first.IsEscaped != second.IsEscaped) return first.IsEscaped.CompareTo(second.IsEscaped);
        int order = second.Score.CompareTo(first.Score);
        return order != 0 ? order : string.CompareOrdinal(a.NickName, b.NickName);
    }
}
