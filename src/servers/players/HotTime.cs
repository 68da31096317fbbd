using System;
using System.Collections.Generic;
using System.Globalization;

namespace Servers;

/// Hours of the week in which matches bring more.
sealed record HotTime(string Days, TimeSpan From, TimeSpan To, int Exp, int Gold, int Items, int Stage)
{
    static readonly List<HotTime> all = Lists.Read("HotTimes").ConvertAll(words => new HotTime(words[0], Time(words[1]), Time(words[2]), int.Parse(words[3]), int.Parse(words[4]), int.Parse(words[5]), int.Parse(words[6])));

    static TimeSpan Time(string text) => TimeSpan.Parse(text, CultureInfo.InvariantCulture);

    /// Those of the day.
    public static List<HotTime> On(DateTime date) => all.FindAll(hot => hot.Days.Contains(date.DayOfWeek.ToString()[..3], StringComparison.Ordinal));

    /// The one that runs, or none.
    public static HotTime? At(DateTime now) => On(now).Find(hot => hot.From <= now.TimeOfDay && now.TimeOfDay <= hot.To);
}
