/*
 * Shows a made-up row for each index in a recycled scroll view on the same object: Created sets
 * the draw callback, and Started gives the view its row count.
 */
namespace Game;

// Fills the long list of the widget page.
public sealed class SampleRows : Component
{
    static readonly string[] names = ["Falcon_07", "João_M", "별빛저격수", "Копьё",
        "Marta.K", "IronMoth", "Tundra", "바람개비", "Nine Lives", "Pebble"];

    [Stored] int count = 5000;

    protected override void Created() => Object.Get<JX_ScrollView>()!.draw_func = Draw;

    protected override void Started() => Object.Get<JX_ScrollView>()!.Init(count);

    static void Draw(JX_ScrollGrid grid, poolingInfo[] cells)
    {
        foreach (var cell in cells)
        {
            // The ten names repeat while the number goes on: dataIndex 16 shows 17 and names[6],
            // Tundra.
            cell.uiObj!.Find("Label")!.Get<Label>()!.Text = $"{cell.dataIndex + 1}   {names[cell.dataIndex % names.Length]}";
            // Scattered but repeatable values: dataIndex 2 gives 15838 % 9973 = 5865.
            cell.uiObj.Find("Value")!.Get<Label>()!.Text = (cell.dataIndex * 7919 % 9973).Written();
            cell.uiObj.Find("Edge")!.Get<Sprite>()!.Color = cell.dataIndex % 2 == 0 ? Theme.Sky : Theme.Ember;
        }
    }
}
