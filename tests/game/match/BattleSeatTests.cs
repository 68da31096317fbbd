/*
 * Covers the seats of a battle, the room that fills them and the counts kept for each weapon. A
 * seat gives its owner a range of actor ids; the room seats the squad from the lobby, then a
 * friend; the report is checked by itself. The expected ids are exact, so a change in how they are
 * computed shows here.
 */
namespace Game.Tests;

public class BattleSeatTests
{
    [Fact]
    public void Every_seat_hands_out_ids_of_its_own()
    {
        var table = new BattleSeatTable();
        var seat = table.PossessSeat(3, 77)!;
        Assert.Equal((77u, 402_653_182), (seat.uOwnerID, seat.PlayerActorID));
        // Seat 3 is taken, and 0 and 15 lie outside the valid range, which ends at 14.
        Assert.True(table.PossessSeat(3, 78) == null && table.PossessSeat(0, 78) == null && table.PossessSeat(15, 78) == null);
        table.ReturnSeat(77);
        // ReturnSeat goes by owner, not by seat. Seat 1 is offered first, and the returned one
        // joins the end of the free list.
        Assert.Equal((1, 3), (table.GetFreeSeatIndex(), table.FreeSeats[^1].iSeatIndex));
        var first = table.PossessSeat(1, 5)!;
        // Seat 1 counts from 134,217,728 (2 to the 27th): slot 0 takes +1, made ids begin at +9
        // and go up by one, and slot 6 is out of range and gives -1.
        Assert.Equal((134_217_737, 134_217_738, 134_217_729, -1),
            (first.MakeUniqueID(), first.MakeUniqueID(), first.EquipActorID(0), first.EquipActorID(6)));
        Assert.Equal(2_013_265_904, table.PossessSeat(14, 6)!.iMaxIndex);
    }

    [Fact]
    public void The_squad_sits_down_in_order_and_a_hired_friend_brings_his_armour()
    {
        using var session = new Session().Table<ovModeInfoFactory>(new ovModeInfo { iFactoryIndex = 1, maxUser = 10 })
            .Table<ovArmorInfoFactory>(new ovArmorInfo { iFactoryIndex = 11 });
        var registry = session.Registry;
        registry.SetGameMode(1);
        session.User.NickName = "Kim";
        session.User.lSelectedCharacterISN = 22;
        for (int i = 0; i < 3; i++)
            registry.NewLobbyPlayer(11 * (i + 1))
                .SetCharacterInvenData(
                    Session.Reply($$"""{"isn":{{11 * (i + 1)}},"itemcode":"CZ0000{{i + 1}}","helmet_isn":5,"helmet_itemcode":"DH00011"}"""),
                    0);
        registry.SetLobbyPlayer(UserSlotType.Master, 11);
        registry.SetLobbyPlayer(UserSlotType.Mercenary1, 22);

        var room = registry.BattleRoom;
        room.CreatePlayerSingle(registry.GetLobbyPlayers(), 0, 1, false);
        room.CreatePlayerSingle_Friend(registry.GetLobbyPlayer(33), "Lee", 0);
        Assert.Equal([(1u, 1, "Kim", false), (2u, 2, "Kim", true), (3u, 3, "Lee", true)],
            room.Players.ConvertAll(player => (player.NetID, player.SeatInfo!.iSeatIndex, player.NickName, player.IsAI)));
        // All three name a helmet, but the user's inventory is empty, so the player wears none;
        // the friend's armour comes without that inventory.
        Assert.Equal((0, 1, 0),
            (room.Players[0].EquippedArmor.Length, room.Players[2].EquippedArmor.Length, session.User.ItemInvenData.Count));

        Assert.True(room.EnterPlayer(registry.GetLobbyPlayer(UserSlotType.Master)!));
        // The user has selected character 22, so he plays CZ00002 although the master slot holds
        // 11.
        Assert.Equal(("CZ00002", "CZ00001", true),
            (registry.MyPlayer!.CharInven!.itemcode, registry.GetLobbyPlayer(11)!.GetCharacterItemCode(), Util.IsHost()));
        room.SetHost(3);
        room.SetHost(404);
        Assert.Equal((3u, false), (room.HostID, Util.IsHost()));
        // Id 1 is already in the room: the same player comes back, with the clan filled in.
        Assert.Same(room.Players[0], room.CreatePlayerMulti(1, "x", false, 0, 1, 1, 0, 0, "Wolves", "1_1_1_1"));
        Assert.Equal("Wolves", room.Players[0].clanName);
    }

    [Fact]
    public void Weapons_count_what_was_done_with_them()
    {
        var report = new GunScoreReport();
        report.Init(new(new()) { EquippedWeapon = [new() { itemcode = "AR00501" }, new() { itemcode = "AS01101" }] });
        report.SetValue(501, eData.headShot, 1, eData.kill, 1);
        report.SetValue(-1, eData.kill, 2);
        report.SetValue(501, eData.assist);
        report.SetValue(404, eData.kill, 9);
        // Here -1 reaches 501, the first weapon equipped, so its 2 kills join the 1 counted
        // before. An assist without a number adds nothing, and the 9 kills of 404, which he
        // doesn't carry, show up in neither weapon.
        Assert.Equal((3, 1, 0, 0),
            (report.GetValue(501, eData.kill), report.GetValue(-1, eData.headShot),
                report.GetValue(501, eData.assist), report.GetValue(1101, eData.kill)));
    }
}
