namespace Game;

public sealed partial class BattleRoom
{
    const int StillThere = 2_000_000_000, HasLeft = 1_000_000_000;

    // The best first; those without a soldier, who have no place, before them.
    public void SortPlayerByKDA() => Players.Sort(CompareByKDA);

    static int CompareByKDA(Player a, Player b)
    {
        var (first, second) = (ScoreOf(a), ScoreOf(b));
        if (first != second) return second.CompareTo(first);
        return first == double.MaxValue ? a.NetID.CompareTo(b.NetID) : string.CompareOrdinal(a.NickName, b.NickName);
    }

    // Whoever has stayed comes before those who left; then kills count, then deaths, then assists.
    static double ScoreOf(Player player) => player.GameCharacter is CharacterHuman soldier && soldier != null
        ? (soldier.IsEscaped ? HasLeft : StillThere) + soldier.kill * 1_000_000d - soldier.death * 1000 + soldier.assist
        : double.MaxValue;
}
