using System;

namespace Servers;

/// A season of the ranking: a quarter of a year, numbered from the first of 2024. It begins on a Monday, so that no week lies in two of them
/// and has more points than its season.
public readonly record struct Season(int Number, DateTime Start, DateTime End)
{
    public static Season At(DateTime date)
    {
        int quarter = (date.Year - 2024) * 4 + (date.Month - 1) / 3;
        if (date < FirstMonday(quarter)) quarter--;
        return new(quarter + 1, FirstMonday(quarter), FirstMonday(quarter + 1));
    }

    static DateTime FirstMonday(int quarter)
    {
        var first = new DateTime(2024, 1, 1).AddMonths(quarter * 3);
        return first.AddDays((8 - (int)first.DayOfWeek) % 7);
    }
}
