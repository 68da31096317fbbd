using System;
using System.Linq;
using Engine;

namespace Figures;

/// What the tables and the servers' pay make of a player's first month. The diary is printed with the figures.
static class MonthFigures
{
    static readonly Lazy<Month> month = new(() =>
    {
        DataType.Know(typeof(Game.Core).Assembly);
        return new();
    });

    public static readonly Figure[] All =
    [
        new("month.evenings.without.news", "at most", () => month.Value.Opened.Append(30).Zip(month.Value.Opened.Skip(1).Append(30),
            (one, next) => next - one).Max(), Long: true, Most: 6),
        new("month.gold.held", "times the dearest gun", () => month.Value.MostHeld, Long: true, Most: 3),
        new("month.rifle.done", "evening", () => month.Value.TopLevelOn, Long: true, Least: 12),
        new("month.other.source", "times matches or daily quests", () => Others() / Math.Min(Earned("matches"), Earned("Daily quests")),
            Long: true, Most: 1),
    ];

    static double Earned(string source) => month.Value.Earned[source];

    static double Others() => month.Value.Earned.Where(pair => pair.Key is not ("matches" or "Daily quests")).Max(pair => pair.Value);
}
