namespace Game;

// How each round has ended, for the page after the match.
public partial class DemolitionMode
{
    /// `By`: who has defused the bomb, or planted the one that went off.
    public readonly record struct RoundEnd(ETeam Winner, eRoundResult How, Player? By);

    readonly List<RoundEnd> ended = [];

    public IReadOnlyList<RoundEnd> EndedRounds => ended;

    void NoteRoundEnd(ETeam winner, eRoundResult how)
    {
        var by = how switch { eRoundResult.BombDefused => Defuser, eRoundResult.BombExplosion => planter, _ => null };
        ended.Add(new(winner, how, by == null ? null : Registry.BattleRoom.Players.Find(player => player.GameCharacter == by)));
    }
}
