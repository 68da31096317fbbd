/*
 * Logs a player in and checks through IAccounts that the account is found by number, alone or with
 * its key, while a wrong key or a different number gives null.
 */
using Game;

namespace Servers.Tests;

public class Accounts : Online
{
    [Fact]
    public void The_other_servers_know_who_has_logged_in()
    {
        LogIn();
        IAccounts accounts = servers.Players;
        Assert.Equal((Me.USN, 1), (accounts.Find(Me.USN, Me.AuthKey)!.Usn, accounts.Find(Me.USN)!.Level));
        Assert.Null(accounts.Find(Me.USN, "guess"));
        Assert.Null(accounts.Find(Me.USN + 1, Me.AuthKey));
        Assert.Equal(("Maren", "Kestrels", true), (accounts.Find(1)!.Nick, accounts.Find(1)!.ClanName, accounts.Find(1)!.LeadsClan));
        Assert.False(accounts.AreFriends(Me.USN, 1));
    }
}
