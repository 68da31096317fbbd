/*
 * Plays as many months as SEEDS asks for, three unless it is set, and takes every figure from the
 * same set. The months lie behind one Lazy, so the first figure that is read plays them and the
 * later ones reuse them. Play disposes of each month as it returns it, so a figure may only read
 * what the month has recorded.
 */
using System;
using System.Linq;
using Engine;

namespace Figures;

/// What the tables and the servers' pay make of a player's first month: the worst of several. The diaries are printed with the figures.
static class MonthFigures
{
    static readonly Lazy<Month[]> months = new(() =>
    {
        DataType.Know(typeof(Game.Core).Assembly);
        return [.. Enumerable.Range(1, Figure.Setting("SEEDS", 3)).Select(Play)];
    });

    public static readonly Figure[] All =
    [
        new("month.first.gun", "of its price in hand after the first mails", () => months.Value.Min(month => month.FirstGold), Long: true, Least: 1),
        new("month.evenings.without.news", "at most", () => months.Value.Max(LongestWait), Long: true, Most: 6),
        new("month.gold.held", "times the dearest gun", () => months.Value.Max(month => month.MostHeld), Long: true, Most: 3),
        new("month.rifle.done", "evening", () => months.Value.Min(month => month.TopLevelOn), Long: true, Least: 12),
        new("month.other.source", "times matches or daily quests", () => months.Value.Max(Others), Long: true, Most: 1),
    ];

    static Month Play(int seed)
    {
        System.Console.WriteLine($"  Month {seed}");
        using var month = new Month(seed);
        return month;
    }

    /// <summary>
    /// Openings on 1, 4 and 9 leave gaps of 3, 5 and, up to 30, 21: the result is 21.
    /// </summary>
    static double LongestWait(Month month) =>
        month.Opened.Append(30).Zip(month.Opened.Skip(1).Append(30), (one, next) => next - one).Max();

    /// <summary>
    /// With 800 from matches, 500 from daily quests and 400 from the best other source it is 400 /
    /// 500 = 0.8.
    /// </summary>
    static double Others(Month month) => month.Earned.Where(pair => pair.Key is not ("matches" or "Daily quests")).Max(pair => pair.Value)
        / (double)Math.Min(month.Earned["matches"], month.Earned["Daily quests"]);
}
