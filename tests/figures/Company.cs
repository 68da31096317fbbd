using System.Linq;
using System.Numerics;
using Engine;
using Game;

namespace Figures;

/// How much of the time in which a player stays at a cover a mate of the computer's stands in it with him, and fills his picture.
sealed class Company(CharacterHuman me)
{
    const float Close = 2, AWhile = 2;      // metres, seconds

    float stays, shared, since, longest;
    int spells;

    /// Once a frame.
    public void Look()
    {
        if (me.IsDead() || me.IsMoving()) { since = 0; return; }
        stays += Clock.Delta;
        bool isShared = GameInfo.Current!.teamInfos.SelectMany(team => team.actorPlayers).OfType<CharacterHuman>()
            .Any(mate => mate != me && !mate.IsDead() && !mate.IsMoving() && mate.IsSameTeam(me) && Vector3.Distance(mate.position, me.position) < Close);
        if (!isShared) { since = 0; return; }
        shared += Clock.Delta;
        if (since < AWhile && since + Clock.Delta >= AWhile) spells++;
        since += Clock.Delta;
        longest = System.MathF.Max(longest, since);
    }

    public override string ToString() => $"; shared his cover for {100 * shared / System.MathF.Max(1, stays):0} % of {stays:0} s, {spells} times for more than {AWhile} s, at most {longest:0} s";
}
