/*
 * Checks how a MaterialPile moves pieces between the inventory and the chosen list, both by itself
 * and slot by slot, and what experience and gold that comes to.
 */
using System.Linq;

namespace Game.Tests;

public class MaterialPileTests
{
    /// <summary>
    /// Builds kinds named a, b, c and so on, with three pieces of each at a price of 7.
    /// </summary>
    static MaterialPile Pile(int need, params int[] expPerPiece)
    {
        var pile = new MaterialPile { iLeftExp = need };
        for (int i = 0; i < expPerPiece.Length; i++) pile.InvenItemList.Add(new(i, $"{(char)('a' + i)}", 7, expPerPiece[i], "", 3, 3));
        return pile;
    }

    static string Used(MaterialPile pile) => string.Join(' ', pile.UsingItemList.Select(kind => kind.itemcode + kind.count));

    /// <summary>
    /// With 10, 50 and 10 a piece, a need of 35 takes three of a and one of c, 40 in all. A need of
    /// 111 uses up both for 60 and takes two of b for the other 51.
    /// </summary>
    [Theory]
    [InlineData(0, "")]
    [InlineData(35, "a3 c1")]
    [InlineData(111, "a3 c3 b2")]
    [InlineData(9999, "a3 c3 b3")]
    public void By_itself_it_takes_the_poorest_material_first_and_no_more_than_the_top_level_needs(int need, string used)
    {
        var pile = Pile(need, 10, 50, 10);
        pile.AutoRegister();
        Assert.Equal((used, 7 * pile.UsingItemList.Sum(kind => kind.count)), (Used(pile), pile.iGold));
    }

    [Fact]
    public void Pieces_go_in_and_come_back_and_none_is_lost()
    {
        var pile = Pile(1000, 1, 1, 1, 1, 1, 1);
        // The sixth kind finds no room beside five others, the fourth piece of a does not exist,
        // and slot 9 is empty.
        foreach (int slot in (int[])[0, 1, 2, 3, 4, 5, 0, 0, 0, 9]) pile.Put(slot, 1);
        Assert.Equal("a3 b1 c1 d1 e1", Used(pile));
        pile.TakeBack(1, 1);
        pile.TakeBack(0, int.MaxValue);
        // Three pieces stay in use, so 15 of the 18 are back in the inventory. The request for
        // int.MaxValue has returned just the three that were there.
        Assert.Equal(("c1 d1 e1", 3, 15), (Used(pile), pile.iCuExp, pile.InvenItemList.Sum(kind => kind.count)));
    }
}
