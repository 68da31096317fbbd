using System.Collections.Generic;
using System.Linq;
using Game;

namespace Figures;

/// What a player who has fallen watches until the round ends: who is left, where, and what he does.
sealed class WatchedRound
{
    const float Often = 2;          // seconds

    readonly List<string> story = [];
    float toldAt;

    /// Once a frame in which he is dead.
    public void Look(DemolitionMode mode, IEnumerable<CharacterHuman> soldiers)
    {
        if (mode.Time.Elapsed < toldAt + Often) return;
        toldAt = mode.Time.Elapsed;
        string fuse = mode.CountdownTime > 0 ? $", {mode.CountdownTime:0} s of the fuse left" : "";
        story.Add($"{toldAt:0}{fuse}: {string.Join(", ", soldiers.Where(one => !one.IsDead()).OrderBy(one => one.TeamID).Select(Tell))}");
    }

    static string Tell(CharacterHuman one)
    {
        string does = one.WorksBomb ? "works" : one.IsMoving() ? "runs" : one.eActionState == EActionState.Fire ? "fires" : "rests";
        return $"{(Util.IsOffenceTeam(one) ? "attacker" : "defender")} {one.Nickname} {does} at {one.position.X:0} {one.position.Z:0} with {one.fHealth_s:0}";
    }

    public override string ToString() => string.Concat(story.Select(line => "\n      " + line));
}
