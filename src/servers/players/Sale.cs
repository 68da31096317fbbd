using System;
using System.Collections.Generic;
using System.Linq;

namespace Servers;

/// What is special about an item for one day: it costs less, brings more, or is sold then only.
sealed record Sale(string Code, int Discount = 0, int Gold = 0, int Jewels = 0, int Limit = 0)
{
    static readonly Sale[][] kinds = [.. Lists.Read("Sales").GroupBy(words => words[0], Read).Select(kind => kind.ToArray())];

    public static IEnumerable<Sale> All => kinds.SelectMany(kind => kind);

    public static Sale? On(DateTime day, string code) =>
        kinds.Select(kind => kind[DateOnly.FromDateTime(day).DayNumber % kind.Length]).FirstOrDefault(sale => sale.Code == code);

    /// Whether the item is sold on its own days only.
    public static bool IsRare(string code) => All.Any(sale => sale.Code == code && sale.Limit > 0);

    /// The last second of a day's sales.
    public static DateTime End(DateTime day) => day.Date.AddDays(1).AddSeconds(-1);

    static Sale Read(string[] words) => words[0] switch
    {
        "discount" => new(words[1], Discount: int.Parse(words[2])),
        "bonus" => new(words[1], Gold: int.Parse(words[2]), Jewels: int.Parse(words[3])),
        "limited" => new(words[1], Limit: int.Parse(words[2])),
        _ => throw new FormatException($"Sales.txt: \"{words[0]}\" is no kind of sale."),
    };
}
