/*
 * Follows one soldier and tallies three things: sudden losses of health, the cost of his runs, and
 * how many men had a share in his death. Look has to be called once a frame, since it compares the
 * present with what earlier calls stored. When a loss is large enough, Note sorts it by the men
 * and weapons found in his recorded blows. ToString puts the tallies into words.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Game;

namespace Figures;

/// How often the player loses most of his health before he could do anything, by how many, and by what.
sealed class SuddenHarm(CharacterHuman me)
{
    const float Most = .6f, Within = 1, Rest = 3;       // of his full health; seconds

    readonly List<(float At, float Health)> lately = [];
    readonly Dictionary<string, int> kinds = [];
    /// <summary>
    /// The last place stands for three or more, the first for deaths in which no one took a good
    /// share.
    /// </summary>
    readonly int[] killersAtOnce = new int[4];          // by how many took a good share of his last health
    float quietUntil;
    bool wasDead, ran;
    float healthAtStart, worstRun;                      // of a run between two covers
    int runs, dearRuns;

    public int Count { get; private set; }
    public int ByMany { get; private set; }             // of these, by more than one

    /// Once a frame.
    public void Look()
    {
        // Only the first frame of a death counts, so this comes before wasDead is renewed.
        if (me.IsDead() && !wasDead) killersAtOnce[System.Math.Min(killersAtOnce.Length - 1, MenWithAShare())]++;
        wasDead = me.IsDead();
        LookAtRun();
        float health = System.MathF.Max(0, me.fHealth_s);
        // Leaves the samples of the last second. The present one is added next, so Max always has
        // something to look at.
        lately.RemoveAll(one => Clock.Now > one.At + Within);
        lately.Add((Clock.Now, health));
        float before = lately.Max(one => one.Health);
        // With a full health of 100, a fall from 90 to 25 within the second is 65 and counts. Rest
        // must stay longer than Within, or the same fall would be counted again.
        if (me.CurrentStatus is not { } full || Clock.Now < quietUntil || before - health < Most * full.MaxHealth) return;
        quietUntil = Clock.Now + Rest;
        Note(before, health);
    }

    void LookAtRun()
    {
        const float Dear = .4f;         // of his full health
        // Hides the field of the same name, which is therefore written this.runs. Death ends a run
        // as standing still does.
        bool runs = me.IsMoving() && !me.IsDead();
        if (runs && !ran) (healthAtStart, this.runs) = (me.fHealth_s, this.runs + 1);
        // The last pattern always matches and only names the share lost: from 80 to 30 of 100 is
        // .5, a dear run. Health below zero is taken as zero.
        if (!runs && ran && me.CurrentStatus is { } full && (healthAtStart - System.MathF.Max(0, me.fHealth_s)) / full.MaxHealth is var lost)
        {
            worstRun = System.MathF.Max(worstRun, lost);
            if (lost > Dear) dearRuns++;
        }
        ran = runs;
    }

    void Note(float before, float now)
    {
        const float AFrame = .05f;
        // A little longer than the window, so that a blow at its very edge is still found.
        var blows = me.Harm.Blows.Where(blow => Clock.Now <= blow.At + Within + AFrame).ToList();
        // Blows without a known man count together as one.
        int men = blows.Select(blow => blow.By).Distinct().Count();
        Count++;
        if (men > 1) ByMany++;
        // Names are distinct and sorted, so the same mix of weapons gives the same key in whatever
        // order the blows fell.
        string kind = $"{men} men, {string.Join(" + ", blows.Select(blow => blow.IsOfBarrel ? "barrel" : GunOf(blow.By)).Distinct().Order())}";
        kinds[kind] = kinds.GetValueOrDefault(kind) + 1;
        if (Figure.Setting("TELL", 0) == 0) return;
        System.Console.WriteLine($"    {Clock.Now:0.0} from {before:0} to {now:0}, {(me.IsMoving() ? "runs" : me.eActionState)}: "
            + string.Join(", ", blows.Select(blow => $"{blow.By?.ShownName} {blow.Amount:0}{(blow.IsOfBarrel ? " by barrel" : "")}{DistanceTo(blow.By)}")));
    }

    int MenWithAShare()
    {
        const float Share = .15f, Last = 3;         // of his full health; seconds
        // Blows are summed for each man: of 100, one who took 10 and 6 counts, one who took
        // exactly 15 does not.
        return me.Harm.Blows.Where(blow => blow.At > Clock.Now - Last).GroupBy(blow => blow.By)
            .Count(one => one.Sum(blow => blow.Amount) > Share * me.CurrentStatus!.MaxHealth);
    }

    string DistanceTo(Player? by) =>
        by?.GameCharacter is var he && he != null ? $" {Vector3.Distance(he.position, me.position):0} m" : "";

    /// <summary>
    /// Names the weapon he holds now, which need not be the one he held when he struck.
    /// </summary>
    static string GunOf(Player? by) =>
        by?.GameCharacter is var he && he != null && he.currentWeapon is var gun && gun != null ? gun.eType.ToString() : "blow";

    /// <summary>
    /// The 40 % is Dear written out; change both together.
    /// </summary>
    public override string ToString() => $"{Count} times most of his health within {Within} s, {ByMany} by more than one ("
        + string.Join(", ", kinds.OrderByDescending(kind => kind.Value).Select(kind => $"{kind.Key}: {kind.Value}"))
        + $"), dead by so many at once: {string.Join(' ', killersAtOnce)}, "
        + $"{dearRuns} of {runs} runs took more than 40 % of his health, the worst {100 * worstRun:0} %";
}
