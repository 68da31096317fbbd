namespace Game;

// How each round has ended, and who has decided the match.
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

    // The winners who live cheer, and the last film shows the one who has decided it.
    void ShowVictors(ETeam winner)
    {
        foreach (var player in Registry.BattleRoom.Players)
            if (player.TeamID == (int)winner && Lives(player) && player.GameCharacter is CharacterHuman soldier) soldier.Cheer();
        if (CutSceneControl.instance is not CutSceneControl film) return;
        if (Decider(winner) is { } victor)
        {
            film.FlyRound(victor.GameCharacter!.Object, victor.GameCharacter);
            if (Hud != null) Hud.TellDecider(victor);
        }
        else if (demolitionBombList.Length > 0) film.FlyRound(demolitionBombList[0].Object, null);
    }

    // Whoever has ended the last round by the bomb or by his shot, or else one who has lived through it.
    Player? Decider(ETeam winner)
    {
        var players = Registry.BattleRoom.Players;
        return ended.Count > 0 && ended[^1].By is { } worker && Stands(worker) ? worker
            : players.Find(player => player.GameCharacter == CharacterHuman.LastKiller && Stands(player)) ?? players.Find(Stands);

        bool Stands(Player player) => player.TeamID == (int)winner && Lives(player);
    }
}
