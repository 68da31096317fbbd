namespace Game.Tests;

public class ReplyTableTests
{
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
        Assert.Equal(("", "", false, '\0'), (reply.GetValue("a", 5), reply.GetValue("A", 0), reply.ContainsKey("a", -1), reply.GetValue<char>("b", 1)));
        Assert.Equal("""[{"a":"1","b":"x","c":""},{"a":"2"}]""", reply.Serialize());
        reply.Clear();
        Assert.Equal((2, ""), (reply.GetIndexLength(), reply.GetValue("a", 0)));
    }

    [Fact]
    public void One_bad_row_costs_itself_alone_and_its_content_stays_out_of_the_log()
    {
        using var session = new Session();
        var reply = Session.Reply("""
            {"isn":1,"itemcode":"KZ200001","startdate":"20260101000000"},
            {"isn":2,"itemcode":"KZ200002","startdate":"secret"},
            {"isn":3,"itemcode":"KZxx","startdate":"20260101000000"},
            {"isn":4,"itemcode":"FZ020005","startdate":"20260101000000","enddate":"20260201120000","use_cnt":3}
            """);
        var items = new List<ItemInven>();
        reply.ReadRows(items);
        Assert.Equal([1, 4], items.ConvertAll(item => item.isn));
        Assert.Equal((20005, new DateTime(2026, 2, 1, 12, 0, 0), 3), (items[1].factoryIndex, items[1].endDate_dateTime, items[1].use_cnt));
        Assert.Equal(2, session.Problems.Count);
        Assert.DoesNotContain(session.Problems, problem => problem.Contains("secret"));
    }
}
