/*
 * Checks the helpers for collections and JSON: random draws, maps of lists, and answers that are
 * no object.
 */
using System.Linq;

namespace Game.Tests;

public sealed class CollectionTests
{
    [Fact]
    public void A_draw_takes_nothing_twice_and_no_more_than_there_is()
    {
        using var world = new World();
        int[] cards = [.. Enumerable.Range(0, 30)];
        int[] drawn = [.. cards.RandomValue(40)];
        // A draw in the old order would fail here, but among 30! orders that practically does not
        // happen.
        Assert.NotEqual(cards, drawn);
        Assert.Equal(cards, drawn.Order());
        Assert.Contains(cards.RandomValue(), cards);
    }

    [Fact]
    public void To_ask_a_map_of_lists_for_a_pair_makes_its_key()
    {
        var map = new MultiDictionary<string, int>();
        map.Add("a", 1);
        map.Add("a", 1);
        // The tuple is evaluated from left to right: ContainsPair finds nothing but leaves an
        // empty list under "b", so the same question then gets another answer.
        Assert.Equal((false, false, true), (map.ContainsKey("b"), map.ContainsPair("b", 1), map.ContainsKey("b")));
        Assert.Equal([1, 1], map["a"]);
    }

    [Theory, InlineData("""{"id":1,"name":"x"}""", "id name"), InlineData("[1]", ""), InlineData("{", ""), InlineData(null, "")]
    public void A_platforms_answer_has_members_only_if_it_is_an_object(string? text, string members) =>
        Assert.Equal(members, string.Join(' ', Json.Read(text).Keys));
}
