using System.Collections.Generic;
using System.Linq;
using Game;

namespace Figures;

/// Who is left of his side so soon, and before so many, that he has no fair chance.
sealed class Deserted
{
    const float Soon = 40;          // seconds
    const int TooMany = 3;

    readonly HashSet<CharacterHuman> left = [];

    public int Count => left.Count;
    public bool Holds(CharacterHuman soldier) => left.Contains(soldier);

    /// Once a frame of a round that runs.
    public void Look(DemolitionMode mode, CharacterHuman[] soldiers)
    {
        if (mode.Time.Elapsed > Soon) return;
        foreach (var side in soldiers.Where(one => !one.IsDead()).GroupBy(one => one.TeamID))
            if (side.Count() == 1 && soldiers.Count(one => one.TeamID != side.Key && !one.IsDead()) >= TooMany) left.Add(side.First());
    }
}
