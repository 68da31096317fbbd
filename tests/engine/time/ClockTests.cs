using System;
using System.Linq;
using Xunit;

namespace Engine.Tests.Time;

public sealed class ClockTests
{
    /// Matches take their seed from the date: after any time in the lobby the same date gives the same match.
    [Fact]
    public void A_date_that_was_set_passes_alike_after_any_number_of_frames()
    {
        var date = new DateTime(2026, 3, 10, 12, 0, 7, DateTimeKind.Utc);
        var later = new long[300];
        for (int i = 0; i < later.Length; i++)
        {
            Loop.Step(.016f + i * .0003f);
            Clock.SetDate(date);
            Assert.Equal(date, Clock.Utc);
            for (int frame = 0; frame < 7; frame++) Loop.Step(.02f);
            later[i] = Clock.Utc.Ticks;
        }
        Assert.Single(later.Distinct());
    }
}
