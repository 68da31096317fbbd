using Game;

namespace WholeClient.Tests;

/// What the servers have in their books of a player and his matches.
sealed record Earnings(long Exp, long Gold, long Decided, long Booked, long Unpaid)
{
    public static Earnings Of(OnlinePlayer player)
    {
        return new(Read("exp", "accounts"), Read("gold", "accounts"), Read("count(outcome)", "matches"),
            Read("total(win_count + lose_count + draw_count)", "plays"), Read("total(outcome is not null and paid = 'N')", "matches"));

        long Read(string what, string table) =>
            OnlinePlayer.Stored($"select cast({what} as integer) from {table} where usn = {player.User.USN}");
    }

    /// After one match at most, whose result has shown so much experience.
    public void CheckSince(Earnings before, User me, int shownExp)
    {
        Assert.True(Unpaid == 0 && Booked == Decided, $"A match that was decided is not in the books, or twice: {this}");
        Assert.True((me.UserEXP, me.GOLD) == (Exp, Gold), $"The lobby shows {me.UserEXP} and {me.GOLD} of {this}");
        Assert.True(Gold >= before.Gold && Exp >= before.Exp, $"{before} became {this}");
        if (shownExp > 0 || Decided == before.Decided) Assert.Equal(before.Exp + shownExp, Exp);
    }
}
