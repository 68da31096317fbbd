/*
 * Drives the real client calls for logging in, linking and deleting an account, then checks both
 * the client's data in Me and the servers' view through IAccounts. Steps build on each other
 * inside a test: Restart and a new LogIn come between them wherever the outcome has to survive a
 * fresh client, and Pass moves the time on.
 */
using Game;

namespace WholeClient.Tests;

public class AccountCallTests : ClientOnServers
{
    [Fact]
    public void The_other_servers_know_who_has_logged_in()
    {
        LogIn();
        IAccounts accounts = servers.Players;
        Assert.Equal((Me.USN, 1), (accounts.Find(Me.USN, Me.AuthKey)!.Usn, accounts.Find(Me.USN)!.Level));
        Assert.Null(accounts.Find(Me.USN, "guess"));
        // The right key with another player's number must fail too, so the pair is checked and not
        // the key alone.
        Assert.Null(accounts.Find(Me.USN + 1, Me.AuthKey));
        Assert.Equal(("Maren", "Kestrels", true), (accounts.Find(1)!.Nick, accounts.Find(1)!.ClanName, accounts.Find(1)!.LeadsClan));
        Assert.False(accounts.AreFriends(Me.USN, 1));
    }

    // An account of another service belongs to one player, and each player has one of a kind.
    [Fact]
    public void Who_links_an_account_learns_whose_it_is()
    {
        LogIn("device-2");
        long other = Me.USN;
        Assert.Equal((true, other, false), Link("F", "face-1"));
        Restart();
        LogIn();
        Assert.Equal((true, other, false), Link("F", "face-1"));
        Assert.Equal((true, Me.USN, false), Link("F", "face-2"));
        // The player already has face-2 of kind F, so a second one is turned down: no owner (0),
        // and the last value true.
        Assert.Equal((false, 0, true), Link("F", "face-3"));

        (bool, long, bool) Link(string kind, string id)
        {
            (bool, long, bool)? told = null;
            // The answer comes by callback, so the client is run until told is no longer null.
            Data.Run(Calls.Account_Link(Me.USN, kind, id, (ok, usn, already) => told = (ok, usn, already)));
            client.Until(() => told != null);
            return told!.Value;
        }
    }

    [Fact]
    public void A_deleted_account_can_be_kept_for_a_week()
    {
        LogIn();
        long usn = Me.USN;
        Have(gold: 100000, jewels: 1000);
        Assert.True(Ask(done => Calls.Request_DropOut(usn, done)));
        Pass(TimeSpan.FromDays(6));
        Restart();
        Assert.Equal(eLoginState.Error, LogIn().State);
        Assert.True(Ask(done => Calls.Cancel_DropOut(usn, done)));
        Restart();
        Assert.Equal(eLoginState.LoginComplete, LogIn().State);

        Assert.True(Ask(done => Calls.Request_DropOut(usn, done)));
        // This time he also leads a clan with himself as its only member, so the deletion has to
        // cope with that.
        Change($"insert into clans (clan_name, clan_mark, master, reg_date) values ('Mine', '1', {usn}, '2026-01-01'); insert into members select {usn}, max(clanid), '2026-01-01' from clans");
        Pass(TimeSpan.FromDays(7));
        Restart();
        Assert.Equal(eLoginState.LoginComplete, LogIn().State);
        Assert.True(Me.LogInInfo.new_f);
        // Seven days are too many where six were not: the same log-in now yields a new player with
        // another number.
        Assert.NotEqual(usn, Me.USN);
        Assert.Null(((IAccounts)servers.Players).Find(usn));
    }
}
