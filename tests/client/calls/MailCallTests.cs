/*
 * Checks what a player gets out of his mailbox, by coupon and as a daily gift. The constructor
 * logs in, Post writes a mail straight into the database, and Mail reads the box through the
 * client to find it again. The tests then open it through Data or Calls and look at the items, the
 * gold or the refusal. Dates matter throughout, because the test clock stands at 10 March 2026 and
 * moves with Pass.
 */
using System.Linq;
using Game;
using static Game.eErrorCode;

namespace WholeClient.Tests;

public class MailCallTests : ClientOnServers
{
    public MailCallTests() => LogIn();

    /// <summary>
    /// Reads the box anew at each call, so a mail posted a moment ago is found. First throws when
    /// no mail holds the item, which fails the test.
    /// </summary>
    MailInfo Mail(int item)
    {
        Assert.True(Ask(done => Data.ReadMail(false, done)));
        return Me.MailDatas.Values.First(mail => mail.give_itemid == item);
    }

    /// <summary>
    /// The fixed dates let the mail run from two hours before the test's noon start until 9 April,
    /// 10:00.
    /// </summary>
    void Post(int item, int count) =>
        Change($"insert into mail (usn, title, give_itemid, give_count, regdate, enddate) values ({Me.USN}, 'for you', {item}, {count}, '2026-03-10 10:00:00', '2026-04-09 10:00:00')");

    [Fact]
    public void What_a_mail_holds_is_given_once()
    {
        Have(gold: 5);
        Post(5701, 250);
        long seq = Mail(5701).seq;
        Assert.True(Ask(done => Data.GetMailResult(seq, done)));
        Assert.Equal(("FG05701", 250), (Data.GetGachaItemInfo(0)!.itemCode, Data.GetGachaItemInfo(0)!.use_cnt));
        // Goes through Calls with the remembered seq, so that it is the server that has to refuse
        // the second opening.
        Refused(done => Calls.GetMailResult(Me.USN, seq, done));
        Reload();
        Assert.Equal(255, Me.GOLD);
        Post(511, 1);
        // 31 days after 10 March is 10 April, past the enddate of 9 April, so the unopened mail
        // must be gone from the list.
        Pass(TimeSpan.FromDays(31));
        Ask(done => Data.ReadMail(false, done));
        Assert.Empty(Me.MailDatas);
    }

    [Fact]
    public void Boxes_packages_and_choices_are_opened_from_the_mailbox()
    {
        Post(5501, 1);
        Post(5504, 1);
        Post(5551, 1);
        Post(8002, 1);
        Post(7002, 1);
        Assert.True(Ask(done => Data.PullOutGachaMail(5501, 5501, 1, Mail(5501).seq, done)));
        Assert.True(Data.GetGachaItemInfo(0) != null && Data.GetGachaItemInfo(1) == null);
        Assert.True(Ask(done => Data.PullOutGachaMail(5504, 5504, 1, Mail(5504).seq, done)));
        Assert.NotNull(Data.GetGachaItemInfo(9));
        Assert.True(Ask(done => Data.MailGetCartridgeItem(Mail(5551).seq, done)));
        Assert.StartsWith("RR60", Data.GetGachaItemInfo(0)!.itemCode);
        Assert.True(Ask(done => Data.GetPostPackage(Mail(8002).seq, done)));
        Assert.Equal("KZ200006", Data.GetPackageItemInfo(0)!.itemCode);

        long choice = Mail(7002).seq;
        // The refused choice must leave the mail usable, since the next line opens the same seq
        // with an item that is on offer.
        Assert.False(Ask(done => Calls.MailGetItemSelect(Me.USN, choice, 531, 1, done)));       // not one of these
        Assert.True(Ask(done => Calls.MailGetItemSelect(Me.USN, choice, 1601, 1, done)));
        Assert.True(Ask(done => Data.UpdateUserBatchProcess(done)));
        Assert.True(Ask(done => Data.ReadMail(false, done)));
        Assert.Contains(Me.WeaponInvenData, weapon => weapon.itemcode == "AS01601");
        Assert.DoesNotContain(Me.MailDatas.Values, mail => mail.give_itemid == 7002);
    }

    [Fact]
    public void Nobody_posts_himself_a_present()
    {
        Assert.False(Ask(done => Data.SendMail(Me.USN, "GM", "hello", "", 5801, true, 100000, done)));
        Assert.Equal(ERR_UNKNOWN_COUPON, Coupon("nonsense"));
        Assert.Equal(SUCCESS, Coupon("welcome"));
        // Capitals do not make another coupon: the code used as "welcome" counts as used when
        // typed as "WELCOME".
        Assert.Equal(ERR_USED_COUPON, Coupon("WELCOME"));
        Assert.Equal(1, Mail(5502).give_count);

        // Drops the second value of the answer and returns the error code that the call left
        // behind, so success and refusal can be compared alike.
        eErrorCode Coupon(string code)
        {
            Ask((WebProtocols.OnProtocolComplete done) => Calls.Reward_ConpunItem(Me.USN, code, (ok, _) => done(ok)));
            return Calls.ErrorCode;
        }
    }

    [Fact]
    public void Gifts_of_the_day_come_once_a_day()
    {
        Have();
        Assert.False(Ask(done => Data.Free_Get_Item(done)));        // they begin with the second day
        Pass(TimeSpan.FromDays(1));
        Assert.True(Ask(done => Data.Free_Get_Item(done)));
        Assert.False(Ask(done => Data.Free_Get_Item(done)));
        Assert.False(Ask(done => Data.Reward_DateItem(done)));
        // The last date lies on 11 March, the day the clock shows now, so the item counts as used
        // today and pays on 12 March.
        Change($"insert into items values (900000, {Me.USN}, 'FF009998', 1, '2026-03-01 00:00:00', '2026-03-31 00:00:00', '2026-03-11 01:00:00')");
        Assert.False(Ask(done => Data.Reward_DateItem(done)));
        Pass(TimeSpan.FromDays(1));
        Assert.True(Ask(done => Data.Reward_DateItem(done)));
        Assert.True(Ask(done => Data.Free_Get_Item(done)));
        Reload();
        // Have() began with no jewels, so 40 is the sum of two free gifts and one payment of the
        // dated item.
        Assert.Equal(40, Me.JEWEL);
    }
}
