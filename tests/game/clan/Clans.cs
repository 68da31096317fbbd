/*
 * Checks on one clan how posts follow names, how a mark is parsed and written, and how the
 * player's own clan is copied.
 */
namespace Game.Tests;

public class Clans
{
    [Fact]
    public void Posts_belong_to_names_and_nobody_is_no_name()
    {
        using var session = new Session();
        var clan = new ClanInfo();
        Assert.False(clan.IsClanMaster("") || clan.IsClanAdmin("") || clan.IsClanMaster());
        // The x is no number and reads as 0, so the mark comes back as 4_7_0_14.
        clan.SetDataEx(Session.Reply("""{"clanid":9,"master_nick":"Kim","admin_nick_02":"Lee","join_members":50,"clan_mark":"4_7_x_14"}"""), 0);
        Assert.True(clan.IsClanAdmin("Lee", eClanPosition.Admin2) && !clan.IsClanAdmin("Lee", eClanPosition.Admin1) && !clan.IsClanAdmin("Kim", eClanPosition.Master));
        // Promoting Lee empties his old post, and the count of 50 stays put despite the increase.
        clan.SetMaster("Lee");
        clan.IncreaseMemberCount();
        Assert.Equal((true, "", 50, "4_7_0_14"), (clan.IsClanMaster("Lee"), clan.admin2Name, clan.memberCount, clan.clanMarkInfo.ConvertToString()));

        ClanUtil.myClan.CopyFrom(clan);
        // Clearing the source shows that the copy holds a mark of its own.
        clan.clanMarkInfo.Init();
        Assert.Equal((true, "4_7_0_14"), (ClanUtil.IsMyClan(9), ClanUtil.myClan.clanMarkInfo.ConvertToString()));
        Assert.Equal(("Icon_ClanF05", "Icon_ClanB10", Color.White), (ClanUtil.GetMarkSprite(eClanMarkType.Mark1, 4), ClanUtil.GetMarkSprite(eClanMarkType.Mark2, 9), ClanUtil.GetMarkColor(eClanMarkType.Mark1, 15)));
    }
}
