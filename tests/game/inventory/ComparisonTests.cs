/*
 * Opens the comparison of two mercenaries from the inventory gallery and checks row by row which
 * bars are shown, how long they are and which side is marked.
 */
using System.Linq;

namespace Game.Tests;

public class ComparisonTests
{
    [Fact]
    public void Two_soldiers_bars_compare_them_and_what_neither_has_is_left_out()
    {
        using var stage = new PopUpStage(Client.Content);
        InventoryShow.All().Single(show => show.Name.EndsWith("Mercenary_Compared")).Open(stage);
        stage.Frames(3);
        var page = (PopCharacterChange)stage.Top;
        int shown = 0;
        foreach (var (left, right) in page.left.uiOption.Zip(page.right.uiOption))
        {
            // Both rows of a pair share one visibility: a value on one side is enough to show
            // both.
            Assert.Equal(!(left.IsNothing && right.IsNothing), left.Object.Active && right.Object.Active);
            if (!left.Object.Active) continue;
            shown++;
            float mine = BarOf(left), other = BarOf(right);
            // The greater value of a pair fills its bar and the other is drawn in proportion to
            // it.
            Assert.Equal(1, MathF.Max(mine, other), .001f);
            // Equal bars mark neither side.
            Assert.Equal((left.IsMarked, right.IsMarked), (mine > other, other > mine));
        }
        Assert.InRange(shown, 3, 7);

        static float BarOf(StatRow row) => row.Object.Find("Bar")!.Get<Gauge>()!.Value;
    }
}
