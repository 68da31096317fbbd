using System.Collections.Generic;
using System.Linq;
using Game;
using static Game.DemolitionMode.eRoundResult;
using static Game.GLOBAL.INGAME;

namespace Servers;

/// The rounds of a demolition as the server sees them. The host's client judges them, but a round counts only when its reason has been seen
/// here too: nobody is booked a loss on the host's word alone.
sealed class DemolitionRounds(IReadOnlyCollection<Combatant> all, float seconds, long now)
{
    const float Grace = 3;              // seconds by which the host's clock may be ahead
    const float LeastBombWork = DEMMODE_BOMB_INTERACTION_TIME - 1;

    readonly int[] won = new int[MAX_TEAM];
    long roundSince = now, plantedAt, dueSince = now;
    bool isOpen = true, isStarted = true, isPlanted, isDefused, mayPlant, mayDefuse;

    static bool HasPassed(long since, long now, float seconds) => now - since >= seconds * 1000;

    public void Begin(long now)
    {
        (roundSince, dueSince, isOpen) = (now, now, true);
        isStarted = isPlanted = isDefused = mayPlant = mayDefuse = false;
    }

    /// Everybody may move.
    public void Start() => isStarted = true;

    /// The next step could have been told for so many seconds, and the match stands still without it.
    public bool IsOverdue(float patience, long now)
    {
        if (!IsDue(now)) dueSince = now;
        return HasPassed(dueSince, now, patience);
    }

    bool IsDue(long now) => !isOpen || !isStarted || isDefused || IsOut(ETeam.Red) || IsOut(ETeam.Blue)
        || isPlanted && HasPassed(plantedAt, now, DEMMODE_BOMB_COUNTDOWN_TIME) || HasPassed(roundSince, now, DEMMODE_ROUND_TIME);

    /// Another one has to tell it from now on.
    public void WaitAnew(long now) => dueSince = now;

    /// Somebody has worked on a bomb.
    public void Work(Combatant one, long now)
    {
        if (!one.Alive) return;
        if (one.Team == (byte)ETeam.Red) mayPlant = true;
        else mayDefuse |= isPlanted && HasPassed(plantedAt, now, LeastBombWork);
    }

    public bool Plant(long now)
    {
        if (!mayPlant || isPlanted) return false;
        (isPlanted, plantedAt) = (true, now);
        return true;
    }

    public bool Defuse() => isDefused |= mayDefuse;

    public bool End(byte winner, DemolitionMode.eRoundResult reason, long now)
    {
        if (!isOpen || !Holds((ETeam)winner, reason, now)) return false;
        (isOpen, dueSince) = (false, now);
        won[winner]++;
        return true;
    }

    bool Holds(ETeam winner, DemolitionMode.eRoundResult reason, long now) => (winner, reason) switch
    {
        (ETeam.Red, AllDeath) => IsOut(ETeam.Blue),
        (ETeam.Blue, AllDeath) => IsOut(ETeam.Red),
        (ETeam.Red, BombExplosion) => isPlanted && HasPassed(plantedAt, now, DEMMODE_BOMB_COUNTDOWN_TIME - Grace),
        (ETeam.Blue, BombDefused) => isDefused,
        (ETeam.Blue, TimeOver) => HasPassed(roundSince, now, seconds - Grace),
        _ => false,
    };

    bool IsOut(ETeam team) => !all.Any(one => one.Team == (byte)team && one.Alive);

    /// Until the next round nobody falls any more: whoever has defused the bomb is not to lie dead beside it.
    public bool IsDecided => !isOpen || isDefused;

    public int LeadOf(byte team) => won[team] - won[1 - team];

    public bool HasWon(byte team) => team < won.Length && won[team] >= DEMMODE_ROUND_WIN;
}
