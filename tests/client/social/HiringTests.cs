/*
 * Hires soldiers of other players and checks who stands in the hire list afterwards and with which
 * weapon the hired one fights. The constructor makes Maren a friend in the database and loads the
 * list, on which Hire depends for the account number.
 */
using System.Linq;
using Game;

namespace WholeClient.Tests;

/// Another player's soldier as a hired hand.
public sealed class HiringTests : PlayerOnServers
{
    static GlobalUI PopUps => GlobalUI.instance!;

    public HiringTests()
    {
        Visit("Falcon7");
        ClearTable();
        Change($"insert into friends (usn, f_usn) select {Me.USN}, usn from accounts where nick = 'Maren'");
        Change($"insert into friends (usn, f_usn) select usn, {Me.USN} from accounts where nick = 'Maren'");
        // The friendship was written past the client, so the flag is taken back before the list is
        // asked for.
        Data.isInitFriend = false;
        Assert.True(Ask(done => Data.GetHireList(done)));
    }

    /// <summary>
    /// The name must stand in the loaded list exactly once, or Single throws. The friend's details
    /// are fetched before he is hired.
    /// </summary>
    void Hire(string name)
    {
        long usn = Registry.hireList.Single(player => player.nick == name).usn;
        Assert.True(Ask(done => Data.__GetEmployFriendInfo(usn, name, done)));
        Assert.True(Ask(done => Data.RetainFriend(usn, done)));
    }

    [Fact]
    public void A_hired_friend_rests_afterwards_and_fights_with_his_own_gun()
    {
        string guest = Registry.guestNick;
        Assert.Equivalent((string[])["Maren", guest], Registry.hireList.Select(player => player.nick), strict: true);
        Hire("Maren");
        Assert.True(Ask(done => Data.GetHireList(done)));
        // Here the order counts, unlike above: whoever was just hired stands behind the guest.
        Assert.Equal([guest, "Maren"], Registry.hireList.Select(player => player.nick));
        Assert.False(Registry.isRetainGuest);

        var (room, friend) = (new BattleRoom(), Registry.GetFriendLobbyPlayer(Registry.EmployFriend_isn));
        room.CreatePlayerSingle_Friend(friend, "Maren", 0);
        var seated = room.GetPlayer(UserSlotType.Friend)!;
        Assert.Equal((true, friend!.EquipData.a_itemcode), (seated.IsAI, seated.EquippedWeapon[0].itemcode));
        // The weapon's own number is missing from the player's storage, so it is the friend's
        // piece and not one of his.
        Assert.DoesNotContain(Me.WeaponInvenData, weapon => weapon.isn == seated.EquippedWeapon[0].isn);
    }

    [Fact]
    public void A_hired_guest_is_asked_for_his_friendship_once_and_another_takes_his_place()
    {
        string guest = Registry.guestNick;
        Hire(guest);
        LobbyUI.instance!.ProcecssShowPopups();
        Press("POP_MessageStep/OK");
        client.Until(() => PopUps.IsShow(EPopUpMenu.POP_Message));
        Assert.True(Ask(done => Data.FriendList(FriendTab.RequestList, done)));
        Assert.Equal(guest, Assert.Single(Me.friendData[FriendTab.RequestList]).nick);

        ClearTable();
        LobbyUI.instance.ProcessAddFriend();
        Read("You have already sent a request.");

        Assert.True(Ask(done => Data.GetHireList(done)));
        // The new guest must be neither nobody, nor the old guest, nor Maren.
        Assert.DoesNotContain(Registry.guestNick, (string[])["", guest, "Maren"]);
    }
}
