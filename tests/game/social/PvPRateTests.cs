/*
 * Checks the rates and the experience flag that PvPUserInfo derives from the counts in a server
 * reply, which it stores by game mode number.
 */
namespace Game.Tests;

public class PvPRateTests
{
    /// <summary>
    /// Draws count as matches, so 1 win in 3 is 33.33%. Without deaths the kill rate is 0.00, even
    /// with 7 kills. A headshot in 4 kills makes 25.00%, while 0% and 100% carry no decimals.
    /// </summary>
    [Theory]
    [InlineData(10, 0, 0, 7, 0, 0, "100%", "0.00", "0%")]
    [InlineData(0, 5, 0, 5, 5, 5, "0%", "1.00", "100%")]
    [InlineData(1, 1, 1, 3, 2, 0, "33.33%", "1.50", "0%")]
    [InlineData(0, 0, 0, 4, 1, 1, "0%", "4.00", "25.00%")]
    public void Records_read_as_rates(int win, int lose, int draw, int kills, int deaths, int headshots, string wins,
        string killDeath, string heads)
    {
        var record = new PvPUserInfo();
        record.SetPvPInfoData(
            Session.Reply($$"""{"win_count":{{win}},"lose_count":{{lose}},"draw_count":{{draw}},"kill_count":{{kills}},"death_count":{{deaths}},"headshot":{{headshots}}}"""), 6003);
        Assert.Equal((wins, killDeath, heads), (record.GetWinRate(6003), record.GetKillDeathRate(6003), record.GetHeadshotRate(6003)));
        // A mode that has received no data reads as 0% and does not fail on a missing record.
        Assert.Equal("0%", record.GetWinRate(6004));
    }

    [Fact]
    public void Two_matches_of_any_kind_make_him_know_the_game()
    {
        var record = new PvPUserInfo();
        record.SetPvPInfoData(Session.Reply("""{"win_count":1,"kill_count":30}"""), 6003);
        Assert.False(record.KnowsTheGame);
        // One win in mode 6003 and one loss in 6004 add up to two matches; the 30 kills alone were
        // not enough.
        record.SetPvPInfoData(Session.Reply("""{"win_count":0,"lose_count":1}"""), 6004);
        Assert.True(record.KnowsTheGame);
    }
}
