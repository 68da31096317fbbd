/*
 * Samples, ten times a second, whether each living soldier of the computer faces at least one of
 * the enemies near him. `Look` picks the soldiers, `Follow` adds to the sums, and `ToString` turns
 * them into shares of the time with an enemy near.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Game;

namespace Figures;

/// How much of the time in which an enemy is near and in sight the computer's soldiers show him their side or back.
sealed class Heed
{
    const float Near = 8, Aside = 60, Often = .1f;      // metres, degrees, seconds

    float lookedAt, near, runs, rests;

    /// Once a frame.
    public void Look()
    {
        // Each sample counts as a tenth of a second, however much later than that the frame comes.
        if (Clock.Now < lookedAt + Often) return;
        lookedAt = Clock.Now;
        var soldiers = Scene.All<CharacterHuman>().Where(one => !one.IsDead() && one.CanBeHurt).ToList();
        foreach (var one in soldiers)
            if (one.Controller is MercenaryAIController mind) Follow(one, mind, soldiers);
    }

    void Follow(CharacterHuman one, MercenaryAIController mind, List<CharacterHuman> all)
    {
        var enemies = all.FindAll(enemy => enemy != one && (Util.IsIndividualPlay() || enemy.TeamID != one.TeamID)
            && Vector3.Distance(enemy.position, one.position) < Near && !mind.CheckTargetCollision(enemy, false));
        if (enemies.Count == 0) return;
        near += Often;
        // One enemy within 60 degrees to either side is enough. Height is taken out, so that an
        // enemy on a stair above is not taken for one aside.
        if (enemies.Exists(enemy => Vectors.Angle((enemy.position - one.position) with { Y = 0 }, one.forward with { Y = 0 }) < Aside)) return;
        if (one.IsMoving()) runs += Often;
        else rests += Often;
    }

    public override string ToString() => $"{near:0} s with an enemy near and in sight, of these {100 * runs / System.MathF.Max(1, near):0} % on the run past him "
        + $"and {100 * rests / System.MathF.Max(1, near):0} % at a stand without facing him";
}
