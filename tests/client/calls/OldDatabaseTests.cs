/*
 * Turns the database into one of another version while the servers are stopped, and expects the
 * old player to keep his account and a new one to be added.
 */
namespace WholeClient.Tests;

public class OldDatabaseTests : ClientOnServers
{
    [Fact]
    public void A_players_file_of_another_version_goes_on()
    {
        LogIn();
        Have(gold: 77);
        long usn = Me.USN;
        StopServers();
        // The views go first, because SQLite refuses to drop a column that a view still uses. Then
        // one column is missing from each table, one is unknown, and the version number is 1.
        Change("""
            drop view clan_rows; drop view member_rows; drop view player_rows; drop view cards;
            alter table accounts drop column vip_level;
            alter table accounts add column forgotten text;
            alter table matches drop column outcome;
            pragma user_version = 1;
            """);
        StartServersAgain();
        Restart();
        LogIn();
        Assert.Equal((usn, 77, 0), (Me.USN, Me.GOLD, Me.VIP_Level));
        Restart();
        LogIn("device-2");
        Assert.Equal(usn + 1, Me.USN);
    }
}
