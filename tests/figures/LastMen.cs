using System.Collections.Generic;
using System.Linq;
using Engine;
using Game;

namespace Figures;

/// How often a round's attackers have begun to plant, and what becomes of whoever is the last of his side while the bomb burns.
sealed class LastMen
{
    int against, before;        // the enemies whom the last attacker and the last defender had
    float left, nearest = float.PositiveInfinity;       // seconds of the fuse when the defender was alone; how near he came
    bool tried;
    CharacterHuman? planter;
    int begun;

    /// Once a frame.
    public void Look(DemolitionMode mode, IEnumerable<CharacterHuman> soldiers)
    {
        var bomb = mode.BurningBomb;
        var worker = bomb == null ? soldiers.FirstOrDefault(one => one.WorksBomb) : null;
        if (worker != null && worker != planter) begun++;
        planter = worker;
        if (bomb == null || mode.playState != DemolitionMode.eGameState.RoundStart) return;
        var living = soldiers.Where(one => !one.IsDead()).ToList();
        var (attackers, defenders) = (living.FindAll(Util.IsOffenceTeam), living.FindAll(Util.IsDefenceTeam));
        if (attackers.Count == 1 && against == 0) against = defenders.Count;
        if (defenders.Count != 1) return;
        if (before == 0) (before, left) = (attackers.Count, mode.CountdownTime);
        tried |= defenders[0].WorksBomb;
        nearest = System.MathF.Min(nearest, System.Numerics.Vector3.Distance(defenders[0].position, bomb.Object.Position));
    }

    public override string ToString() => $" ({begun} began to plant)" + (against > 0 ? $", last attacker against {against}" : "")
        + (before > 0 ? $", last defender against {before} with {left:0} s left {(tried ? "tried" : $"came within {nearest:0} m")}" : "");
}
