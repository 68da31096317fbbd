/*
 * Pins down how text becomes values and back: dates, the sort order of names, JSON trees, JSON
 * records and XML rows. Each test hands literal text to a static reader or writer and compares the
 * result, so the tests share no state and need no order. Bad input is expected to give the default
 * date or a false return, not an exception.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Xunit;

namespace Engine.Tests;

public class TextFileTests
{
    /// <summary>
    /// Text that names no real date, such as one with month 13, gives default(DateTime), printed as
    /// 0001-01-01 00:00:00. The Korean or English half-day mark may stand before or after the time,
    /// and 12 in the morning has to become hour 0.
    /// </summary>
    [Theory]
    [InlineData("2019-09-25 15:12:33", "2019-09-25 15:12:33")]
    [InlineData("20190925151233", "2019-09-25 15:12:33")]
    [InlineData("20190925", "2019-09-25 00:00:00")]
    [InlineData("2019-09-25 오후 3:12:33", "2019-09-25 15:12:33")]
    [InlineData("2019-09-25 3:12:33 오후", "2019-09-25 15:12:33")]
    [InlineData("2019-09-25 오전 12:00:00", "2019-09-25 00:00:00")]
    [InlineData("09/25/2019 PM 03:12:33", "2019-09-25 15:12:33")]
    [InlineData("9/25/2019 3:12:33 am", "2019-09-25 03:12:33")]
    [InlineData("2019-13-25 15:12:33", "0001-01-01 00:00:00")]
    [InlineData("soon", "0001-01-01 00:00:00")]
    [InlineData(null, "0001-01-01 00:00:00")]
    public void Dates_are_read_in_every_form_the_servers_write(string? text, string date) =>
        Assert.Equal(date, Dates.Read(text).ToString("yyyy-MM-dd HH:mm:ss"));

    [Fact]
    public void A_date_comes_back_from_the_way_it_is_shown()
    {
        var date = new DateTime(2026, 12, 3, 21, 5, 9);
        // ToString() without a format follows the current culture, so Read has to take the form of
        // whatever culture the tests run under.
        Assert.Equal(date, Dates.Read(date.ToString()));
        Assert.Equal(default, Dates.Exact("2026-12-03"));
    }

    [Fact]
    public void Names_sort_without_regard_to_case_in_every_script() =>
        Assert.Equal(["anna", "Boris", "zoe", "Анна", "борис", "가람", "나무"],
            new[] { "나무", "борис", "zoe", "Boris", "가람", "Анна", "anna" }.OrderBy(name => name, TextOrder.Names));

    [Fact]
    public void A_json_tree_keeps_order_and_digits()
    {
        // The digits must come from the source text: 9007199254740993 is 2^53 + 1, which a double
        // cannot hold, and 1.50 would lose its zero. A lone surrogate in a value only empties that
        // value.
        Assert.True(JsonTree.Read("""{"result":"1","rows":[{"z":9007199254740993,"a":1.50,"n":null,"bad":"\ud800"}]}""", out var tree));
        Assert.Equal(["z=9007199254740993", "a=1.50", "n=", "bad="],
            tree["rows"][0].Members.Select(member => $"{member.Name}={member.Value.Text}"));
        Assert.Equal(1, tree["result"].Number());
        // A missing row or member gives a node that does not exist, so a chain of lookups needs no
        // checks between its steps.
        Assert.False(tree["rows"][7]["a"]["b"].Exists);
        foreach (var bad in new[] { null, "", "{", "{} x", "{\"a\":1,\"a\":2}", "\ud800", """{"\ud800":1}""" })
            Assert.False(JsonTree.Read(bad, out _));
    }

    /// <summary>
    /// Public fields alone are stored; the property and the private field are here to prove that
    /// they stay out.
    /// </summary>
    class Settings
    {
        public string gcmToken = "";
        public bool isNewInstall = true;
        public int lastLoginType = -1;
        public List<string> names = [];
        public int NotStored => 1;
        int hidden = 5;
    }

    [Fact]
    public void A_record_goes_to_json_and_back_by_its_fields()
    {
        Assert.Equal("""{"gcmToken":"가","isNewInstall":true,"lastLoginType":-1,"names":["x"]}""",
            JsonRecord.Write(new Settings { gcmToken = "가", names = ["x"] }));
        // Unknown names are skipped and absent fields keep their initial values, hence
        // isNewInstall is still true.
        Assert.True(JsonRecord.Read<Settings>("""{"lastLoginType":3,"unknown":{}}""", out var record));
        Assert.Equal((true, 3, ""), (record.isNewInstall, record.lastLoginType, record.gcmToken));
        foreach (var bad in new[] { "", "[]", "\0", "null", """{"lastLoginType":"x"}""" })
            Assert.False(JsonRecord.Read<Settings>(bad, out _));
    }

    [Fact]
    public void Xml_rows_come_in_order_with_the_text_of_their_columns()
    {
        var rows = XmlRows.Read(
            """<t xmlns:x="u"><Node><id>1</id><x:text>a &amp; <b>b</b></x:text><none/></Node> <Other><id>5</id></Other><Node/><Node><id>2</id></Node></t>""", "Node").ToList();
        Assert.Equal([("id", "1"), ("text", "a & b"), ("none", "")], rows[0]);
        Assert.Equal((3, 0, ("id", "2")), (rows.Count, rows[1].Count, rows[2][0]));
    }
}
