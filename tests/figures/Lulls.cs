using System.Linq;
using Engine;
using Game;

namespace Figures;

/// How long nothing happens in a round about a bomb: nobody is hit, and nobody at work on a bomb.
sealed class Lulls
{
    const float Between = .1f;      // seconds, between two looks

    float lookedAt = Clock.Now, busyAt = Clock.Now, health, endedAt;

    public float Longest { get; private set; }          // in a row
    public float LongestOverBomb { get; private set; }  // while it burned
    public float IdleOverBomb { get; private set; }     // all together

    /// Once a frame of a round that runs.
    public void Look(DemolitionMode mode, CharacterHuman[] soldiers)
    {
        float since = Clock.Now - lookedAt, left = soldiers.Sum(one => one.fHealth_s);
        if (since < Between) return;
        lookedAt = Clock.Now;
        bool happens = left < health || soldiers.Any(one => one.WorksBomb), burns = mode.IsAlreadyBombInstalled();
        health = left;
        if (happens) busyAt = Clock.Now;
        else if (burns) IdleOverBomb += since;
        float lull = Clock.Now - busyAt;
        if (lull > Longest) (Longest, endedAt) = (lull, mode.Time.Elapsed);
        if (burns) LongestOverBomb = System.MathF.Max(LongestOverBomb, lull);
    }

    public override string ToString() => $", lull {Longest:0} until {endedAt:0}" + (IdleOverBomb > 0 ? $", over the bomb {LongestOverBomb:0} of {IdleOverBomb:0}" : "");
}
