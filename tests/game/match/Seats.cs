/*
 * Checks the bookkeeping of a battle without loading one: which seats and actor ids are handed
 * out, and how a weapon's score is added up.
 */
namespace Game.Tests;

public class Seats
{
    [Fact]
    public void Every_seat_hands_out_ids_of_its_own()
    {
        var table = new BattleSeatTable();
        var seat = table.PossessSeat(3, 77)!;
        Assert.Equal((77u, 402_653_182), (seat.uOwnerID, seat.PlayerActorID));
        Assert.True(table.PossessSeat(3, 78) == null && table.PossessSeat(0, 78) == null && table.PossessSeat(15, 78) == null);
        table.ReturnSeat(77);
        // A returned seat goes to the end of the free ones, so seat 1 is next and not seat 3.
        Assert.Equal((1, 3), (table.GetFreeSeatIndex(), table.FreeSeats[^1].iSeatIndex));
        var first = table.PossessSeat(1, 5)!;
        // Ids go in steps of 2^27 = 134,217,728 per seat: weapon 0 of seat 1 is 2^27 + 1, its
        // first unique id 2^27 + 9.
        Assert.Equal((134_217_737, 134_217_738, 134_217_729, -1), (first.MakeUniqueID(), first.MakeUniqueID(), first.EquipActorID(0), first.EquipActorID(6)));
        Assert.Equal(2_013_265_904, table.PossessSeat(14, 6)!.iMaxIndex);
    }

    [Fact]
    public void Weapons_count_what_was_done_with_them()
    {
        var report = new GunScoreReport();
        report.Init(new(new()) { EquippedWeapon = [new() { itemcode = "AR00501" }, new() { itemcode = "AS01101" }] });
        report.SetValue(501, eData.headShot, 1, eData.kill, 1);
        // Values are added up, and -1 reaches weapon 501 here: 1 + 2 = 3 kills.
        report.SetValue(-1, eData.kill, 2);
        report.SetValue(501, eData.assist);
        report.SetValue(404, eData.kill, 9);
        Assert.Equal((3, 1, 0, 0), (report.GetValue(501, eData.kill), report.GetValue(-1, eData.headShot), report.GetValue(501, eData.assist), report.GetValue(1101, eData.kill)));
    }
}
