/*
 * Checks how mail records are read from server replies, with their percent-encoded texts and with
 * values that do not parse. Single strings go straight to the decoder, while whole rows go through
 * Session.Reply and ReadRows into a list of MailInfo.
 */
namespace Game.Tests;

public class MailRecordTests
{
    /// <summary>
    /// A code may have one hex digit: %A is a line feed and %41 the letter A, while a plus stays a
    /// plus. In %ab the byte alone is no valid UTF-8, so the digits stay and only the sign is
    /// dropped.
    /// </summary>
    [Theory]
    [InlineData("%EC%BF%A0%ED%8F%B0", "쿠폰")]
    [InlineData("100%%", "100%")]
    [InlineData("%A%41+b", "\nA+b")]
    [InlineData("%ab", "ab")]
    [InlineData("%", "")]
    public void Names_and_texts_come_back_as_they_were_typed(string sent, string read) => Assert.Equal(read, MailInfo.DecodeUTF_8(sent));

    [Fact]
    public void What_the_client_encodes_it_can_read()
    {
        const string typed = "Zoë & 김\tпривет\n50% =#";
        Assert.Equal(typed, MailInfo.DecodeUTF_8(Util.encodeUTF_8(typed)));
        // Codes below 16 are written with one digit, a tab as %9 and not %09, so the decoder has
        // to accept both lengths.
        Assert.Equal("%61%9", Util.encodeUTF_8("a\t"));
    }

    // The client of whoever hires writes it in Korean.
    [Fact]
    public void A_hired_player_reads_it_in_his_own_language()
    {
        using var session = new Session();
        var mails = new List<MailInfo>();
        Session.Reply("{" + $"\"title\":\"{Util.encodeUTF_8(MailInfo.HiredTitle)}\",\"message\":\"{Util.encodeUTF_8("골드 120 획득 가능")}\",\"send_nick\":\"Maren\"" + "}").ReadRows(mails);
        // The known Korean title is replaced by text 7104, and the 120 is lifted out of the Korean
        // message into the {0} of text 7107.
        Assert.Equal((Util.GetStringLanguageTable(7104), Util.GetStringLanguageTable(7107).Replace("{0}", "120")),
            (mails[0].title, mails[0].message));
    }

    [Fact]
    public void A_mail_is_kept_whatever_its_dates_hold()
    {
        using var session = new Session();
        var mails = new List<MailInfo>();
        Session.Reply("""{"seq":5,"title":"Hello","gm_f":"y","regdate":"2026-03-10 오후 3:04:05","enddate":"never"}""").ReadRows(mails);
        var mail = Assert.Single(mails);
        // 오후 marks the afternoon, so 3:04:05 becomes 15:04:05. An end date that is no date becomes
        // the default and does not cost the mail its row.
        Assert.Equal(("Hello", false, new DateTime(2026, 3, 10, 15, 4, 5), default), (mail.title, mail.gm_f, mail.regdate, mail.enddate));
    }
}
