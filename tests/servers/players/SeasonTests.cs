/*
 * Checks Season.At on three days: a quarter starts on its first Monday, so 2027-01-03 still
 * belongs to season 12, and End is already the next season's start.
 */
namespace Servers.Tests;

public class SeasonTests
{
    [Theory]
    [InlineData("2024-01-01", 1, "2024-01-01"), InlineData("2027-01-03", 12, "2026-10-05"), InlineData("2027-01-04", 13, "2027-01-04")]
    public void A_season_begins_with_the_first_week_of_its_quarter(string day, int number, string start)
    {
        var season = Season.At(DateTime.Parse(day).AddHours(13));
        Assert.Equal((number, DateTime.Parse(start)), (season.Number, season.Start));
        Assert.Equal(season.End, Season.At(season.End).Start);
    }
}
