namespace Game;

// How each round has ended, and who has decided the match.
public partial class DemolitionMode
{
    /// `By`: who has defused the bomb, or planted the one that went off.
    public readonly record struct RoundEnd(ETeam Winner, eRoundResult How, Player? By);

    readonly List<RoundEnd> ended = [];

    public IReadOnlyList<RoundEnd> EndedRounds => ended;

    readonly Dictionary<Player, int> killsBefore = [];      // this round

    void NoteKills()
    {
        foreach (var player in Registry.BattleRoom.Players)
            if (player.GameCharacter is CharacterHuman soldier) killsBefore[player] = soldier.kill;
    }

    int KillsInRound(Player player) => player.GameCharacter is CharacterHuman soldier ? soldier.kill - killsBefore.GetValueOrDefault(player) : 0;

    // None if they are few, or somebody has more.
    int? MyMostKills
    {
        get
        {
            const int Several = 2;
            int mine = Registry.MyPlayer is { } me ? KillsInRound(me) : 0;
            return mine >= Several && !Registry.BattleRoom.Players.Exists(player => KillsInRound(player) > mine) ? mine : null;
        }
    }

    void NoteRoundEnd(ETeam winner, eRoundResult how)
    {
        var by = how switch { eRoundResult.BombDefused => Defuser, eRoundResult.BombExplosion => planter, _ => null };
        ended.Add(new(winner, how, by == null ? null : Registry.BattleRoom.Players.Find(player => player.GameCharacter == by)));
    }

    // Whoever has won and stands. The last shot is seen once more: he who fired it has no time to.
    static void LetCheer(ETeam winner, GameCharacter? busy, DemolitionBomb? blast = null)
    {
        foreach (var player in Registry.BattleRoom.Players)
            if (Stands(player, winner) && player.GameCharacter is CharacterHuman soldier && soldier != busy && (blast == null || !IsBeside(soldier, blast)))
                soldier.Cheer(isInBlast: blast != null && IsInBlast(soldier, blast));
    }

    // Somebody of the winners may have fallen after the last of the others: a picture of him would tell of a defeat.
    static bool EndedByFallOf(ETeam losers) => CharacterHuman.LastVictim is var victim && victim != null && victim.teamInfo?.iTeamID == (int)losers;

    // After the fallen one whoever felled him: nobody looks at a dead face for all of the film.
    Steps TurnToVictor(ETeam winner)
    {
        const float SeenFor = 2;        // seconds
        int round = ended.Count;
        yield return Wait.RealSeconds(SeenFor);
        if (playState == eGameState.RoundEnd && ended.Count == round && CutSceneControl.instance is var film && film != null
            && Decider(winner) is { GameCharacter: var victor } && victor != null) film.FlyRound(victor.Object, victor);
    }

    // The last film shows the one who has decided the match.
    void ShowVictors(ETeam winner)
    {
        LetCheer(winner, null);
        if (CutSceneControl.instance is not CutSceneControl film) return;
        var decider = Decider(winner);
        if ((decider ?? Registry.BattleRoom.Players.Find(player => Stands(player, winner))) is { } victor)
        {
            film.FlyRound(victor.GameCharacter!.Object, victor.GameCharacter);
            if (Hud != null && decider != null) Hud.TellDecider(decider);
        }
        else if (demolitionBombList.Length > 0) film.FlyRound(demolitionBombList[0].Object, null);
    }

    // I, if I was the best of all; else whoever has ended the last round by the bomb or by his shot. If he lives.
    Player? Decider(ETeam winner)
    {
        if (Registry.MyPlayer is { } me && Stands(me, winner) && IsBest(me)) return me;
        if (ended.Count == 0) return null;
        var decider = ended[^1].How == eRoundResult.AllDeath
            ? Registry.BattleRoom.Players.Find(player => player.GameCharacter == CharacterHuman.LastKiller) : ended[^1].By;
        return decider != null && Stands(decider, winner) ? decider : null;
    }

    static bool IsBest(Player one) => one.GameCharacter is CharacterHuman best && !Registry.BattleRoom.Players.Exists(other =>
        other != one && other.GameCharacter is CharacterHuman soldier && soldier != null && soldier.Score.CompareTo(best.Score) >= 0);

    static bool Stands(Player player, ETeam winner) => player.TeamID == (int)winner && Lives(player);
}
