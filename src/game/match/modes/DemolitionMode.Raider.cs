using System.Numerics;

namespace Game;

// Whoever defuses a bomb needs four seconds, and most of his enemies are farther off than that: they are warned as he comes up to it.
public partial class DemolitionMode
{
    const float BetweenLooks = .2f, StaysKnown = 1;     // seconds
    const float AboutToKneel = 1;       // metres: a step more than his arms reach

    float nextLookAtBomb, raiderSeenAt;

    // He is at the burning bomb, or one of its guards sees him run up to it.
    public CharacterHuman? Raider { get; private set; }

    void LookForRaider()
    {
        var bomb = playState != eGameState.RoundStart || IsPastDefusing ? null : BurningBomb;
        if (bomb == null || Raider != null && (Raider.IsDead() || Clock.Now > raiderSeenAt + StaysKnown)) Raider = null;
        if (bomb == null || Clock.Now < nextLookAtBomb) return;
        nextLookAtBomb = Clock.Now + BetweenLooks;
        var next = bomb.Worker != null ? bomb.Worker : FindRaider(bomb);
        if (next != null) (Raider, raiderSeenAt) = (next, Clock.Now);
    }

    static CharacterHuman? FindRaider(DemolitionBomb bomb)
    {
        foreach (var player in Registry.BattleRoom.Players)
            if (player.GameCharacter is CharacterHuman { CanBeSeen: true } soldier && Util.IsDefenceTeam(player) && ComesTo(bomb, soldier) && IsSeen(soldier)) return soldier;
        return null;
    }

    static bool ComesTo(DemolitionBomb bomb, CharacterHuman soldier) => CharacterHuman.Reaches(soldier.position, bomb, -AboutToKneel)
        || soldier.IsMoving() && soldier.waypointTo is var goal && goal != null && CharacterHuman.Reaches(goal.position, bomb);

    static bool IsSeen(CharacterHuman soldier)
    {
        foreach (var guard in soldier.VisibleEnemies)
            if (guard.HasBeforeHim(soldier)) return true;
        return false;
    }
}
