using System;

namespace Servers;

/// A season of the ranking: a quarter of a year, numbered from the first of 2024.
public readonly record struct Season(int Number, DateTime Start, DateTime End)
{
    public static Season At(DateTime date)
    {
        int quarter = (date.Month - 1) / 3;
        var start = new DateTime(date.Year, quarter * 3 + 1, 1);
        return new((date.Year - 2024) * 4 + quarter + 1, start, start.AddMonths(3));
    }
}
