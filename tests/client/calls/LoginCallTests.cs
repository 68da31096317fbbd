/*
 * Logs a new player in, checks his first weapons and soldiers, then starts the client anew and
 * expects the same account, which no longer counts as new.
 */
using System.Diagnostics;
using Game;

namespace WholeClient.Tests;

public class LoginCallTests : ClientOnServers
{
    [Fact]
    public void A_new_player_gets_into_the_lobby_and_finds_all_as_he_left_it()
    {
        Assert.Equal((eLoginState.LoginComplete, true), LogIn());
        Assert.True(Me.LogInInfo.new_f);
        Assert.Equal(["AR00501", "AS01101", "AS01101"], Me.WeaponInvenData.ConvertAll(weapon => weapon.itemcode));
        var soldier = Registry.GetLobbyPlayer(UserSlotType.Master)!;
        Assert.Equal("CZ00001", soldier.GetCharacterItemCode());
        Assert.Equal("AR00501", soldier.EquipData.a_itemcode);
        Assert.StartsWith("CY", Registry.GetLobbyPlayer(UserSlotType.Mercenary1)!.GetCharacterItemCode());
        Assert.Empty(client.Problems);
        long usn = Me.USN;

        // The second log-in has to lead back to the first account: the same usn, new_f now false,
        // and the same rifle in hand.
        Restart();
        Assert.Equal((eLoginState.LoginComplete, true), LogIn());
        Assert.Equal((usn, false), (Me.USN, Me.LogInInfo.new_f));
        Assert.Equal("AR00501", Registry.GetLobbyPlayer(UserSlotType.Master)!.EquipData.a_itemcode);
        Assert.Empty(client.Problems);
    }
}
