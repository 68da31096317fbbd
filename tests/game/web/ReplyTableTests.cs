/*
 * Checks how a reply becomes a table of texts and how its cells turn into numbers, characters and
 * records. Single cells are forgiving: what is missing or malformed reads as empty or 0. Records
 * are stricter, since SetData returns false for a row it cannot read, and ReadRows leaves such a
 * row out and goes on with the next.
 */
namespace Game.Tests;

public class ReplyTableTests
{
    /// <summary>
    /// The columns are int, long, uint and float. 99999999999 is beyond int and reads as 0 there
    /// instead of wrapping round, while long keeps it. Blanks around a number are allowed,
    /// thousands separators are not, and "NaN" gives 0 even as a float.
    /// </summary>
    [Theory]
    [InlineData("12", 12, 12, 12, 12)]
    [InlineData(" -3 ", -3, -3, 0, -3)]
    [InlineData("", 0, 0, 0, 0)]
    [InlineData("1.5", 0, 0, 0, 1.5)]
    [InlineData("99999999999", 0, 99999999999, 0, 99999999999f)]
    [InlineData("1,000", 0, 0, 0, 0)]
    [InlineData("NaN", 0, 0, 0, 0)]
    public void A_text_that_is_no_such_number_reads_as_0(string text, int whole, long big, uint positive, float broken)
    {
        var reply = new WebProcessor.JSResult(1);
        reply.Add("a", text, 0);
        Assert.Equal((whole, big, positive, broken),
            (reply.GetValue<int>("a", 0), reply.GetValue<long>("a", 0), reply.GetValue<uint>("a", 0), reply.GetValue<float>("a", 0)));
    }

    [Fact]
    public void Look_ups_outside_the_table_give_nothing()
    {
        var reply = Session.Reply("""{"a":1,"b":"x","c":null},{"a":"2"}""");
        Assert.Equal(("1", "x", "", "2"), (reply.GetValue("a", 0), reply.GetValue("b", 0), reply.GetValue("c", 0), reply.GetValue("a", 1)));
        // Row 5 and row -1 lie outside the table, "A" differs from "a" by case, and row 1 has no
        // "b". None of these throws.
        Assert.Equal(("", "", false, '\0'),
            (reply.GetValue("a", 5), reply.GetValue("A", 0), reply.ContainsKey("a", -1), reply.GetValue<char>("b", 1)));
        // Numbers come out as texts and null as an empty text, but a column that a row never had
        // is not added to it.
        Assert.Equal("""[{"a":"1","b":"x","c":""},{"a":"2"}]""", reply.Serialize());
        reply.Clear();
        // Clear empties the cells and keeps the count of rows, so a length of 2 does not mean that
        // there is content.
        Assert.Equal((2, ""), (reply.GetIndexLength(), reply.GetValue("a", 0)));
    }

    [Fact]
    public void One_bad_row_costs_itself_alone_and_its_content_stays_out_of_the_log()
    {
        using var session = new Session();
        // Row 2 fails by its date and row 3 by its item code; rows 1 and 4 around them must
        // survive.
        var reply = Session.Reply("""
            {"isn":1,"itemcode":"KZ200001","startdate":"20260101000000"},
            {"isn":2,"itemcode":"KZ200002","startdate":"secret"},
            {"isn":3,"itemcode":"KZxx","startdate":"20260101000000"},
            {"isn":4,"itemcode":"FZ020005","startdate":"20260101000000","enddate":"20260201120000","use_cnt":3}
            """);
        var items = new List<ItemInven>();
        reply.ReadRows(items);
        Assert.Equal([1, 4], items.ConvertAll(item => item.isn));
        // The index is the number behind the two letters: "FZ020005" gives 20005.
        Assert.Equal((20005, new DateTime(2026, 2, 1, 12, 0, 0), 3), (items[1].factoryIndex, items[1].endDate_dateTime, items[1].use_cnt));
        Assert.Equal(2, session.Problems.Count);
        Assert.DoesNotContain(session.Problems, problem => problem.Contains("secret"));
    }

    // Rows that our servers do not send.
    [Theory]
    [InlineData(typeof(stQRB_PushRewardInfo), """ "ExpireDT":"2026-03-10 오후 3:00:00" """, "expireDT", "03/10/2026 15:00:00")]
    [InlineData(typeof(stEventMissionInfo), """ "clear_value":4,"clear_date":"2026-03-10 12:00:00" """, "clear_count", "4")]
    [InlineData(typeof(stEventMissionInfo), """ "give_f":"NY","clear_date":"2026-03-10 12:00:00" """, "give_item_f", "True")]
    [InlineData(typeof(GunMissionData), """ "related_index":12,"mission_num":3 """, "mission_num", "3")]
    [InlineData(typeof(GunMissionData), """ "end_f":"Y" """, "give_item_f", "True")]
    [InlineData(typeof(NewCartridgeItem), """ "isn":5,"enddate":"" """, "isn", "5")]
    [InlineData(typeof(NewCartridgeItem), """ "isn":5,"enddate":"20260201120000" """, "enddate_datetime", "02/01/2026 12:00:00")]
    [InlineData(typeof(NewCartridgeItem), """ "isn":"five" """, "isn", null)]
    [InlineData(typeof(StarCountData), """ "last_play_datetime":"2026-03-10" """, "datetime", "2026-03-10")]
    [InlineData(typeof(GunRecordInfo), """ "kill":9,"death":4 """, "death", "0")]
    [InlineData(typeof(RewardGunMissionData), """ "give_point":30 """, "give_point", "30")]
    [InlineData(typeof(stItemHistoryInfo), """ "usn":99999999999 """, "usn", "99999999999")]
    [InlineData(typeof(stKakaoInviteCountInfo), """ "f_kakao_id":"k7","invite_date":"2026-03-10 12:00:00" """, "kakao_id", "k7")]
    [InlineData(typeof(stKakaoInviteCountInfo), """ "f_kakao_id":"k7","invite_date":"soon" """, "kakao_id", null)]
    [InlineData(typeof(PvPHistoryInfo), """ "lose_count":2 """, "lose_count", "2")]
    [InlineData(typeof(ActPlayInfo), """ "maxbuyplaytime":3 """, "maxbuyplaytime", "3")]
    public void A_row_fills_its_record_or_is_refused(Type record, string columns, string field, string? value)
    {
        using var session = new Session();
        // Created by its type and kept as one object, so that even a struct is filled and read in
        // the same box.
        var row = (IReplyRow)Activator.CreateInstance(record)!;
        bool read = row.SetData(Session.Reply($"{{{columns}}}"), 0);
        // Null stands for a refused row. The invariant format keeps dates such as 03/10/2026
        // 15:00:00 the same under any culture of the machine.
        Assert.Equal(value, read ? FormattableString.Invariant($"{record.GetField(field)!.GetValue(row)}") : null);
    }

    [Theory, InlineData("40", true), InlineData("4.5", false), InlineData(null, false)]
    public void An_accounts_score_is_read_strictly(string? hits, bool read)
    {
        using var session = new Session();
        var row = new Dictionary<string, string>();
        foreach (string column in "usn playtime kills assist heatshot head_hit chest_hit".Split(' ')) row[column] = "7";
        if (hits != null) row["hit_count"] = hits;
        var score = new UserScore();
        // The tuple is evaluated from left to right, so SetData runs before the fields are read. A
        // refused score is still partly filled: chest_hit is 7 while hit_count stays 0.
        Assert.Equal((read, 7, read ? 40 : 0), (score.SetData(row), score.chest_hit, score.hit_count));
    }
}
