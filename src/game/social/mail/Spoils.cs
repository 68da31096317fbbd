using System.Numerics;

namespace Game;

// Sets what the player has received: the best piece large at the left, and the rest in even rows beside it, all as large as there is room.
public sealed class Spoils : Grid
{
    const float Room = 1180, OneRow = 1.4f, TwoRows = 1.06f;        // what the band holds, and its scales
    const float BesideOneRow = 1.7f, BesideTwoRows = 2.4f;             // the best piece

    public override void Reposition()
    {
        var cells = new List<SceneObject>();
        PopMailRewardItem? best = null;
        foreach (var child in Object.Children)
        {
            if (!child.Active) continue;
            cells.Add(child);
            var cell = child.Get<PopMailRewardItem>()!;
            if (best == null || cell.Worth > best.Worth) best = cell;
        }
        if (best == null) return;
        cells.Remove(best.Object);

        int rows = cells.Count > 4 ? 2 : 1, most = (cells.Count + rows - 1) / rows;
        float large = rows == 1 ? BesideOneRow : BesideTwoRows, width = (large + most) * CellWidth;
        float all = MathF.Min(rows == 1 ? OneRow : TwoRows, Room / width);
        Put(best.Object, new(large * CellWidth / 2 - width / 2, 0), large);
        for (int i = 0; i < cells.Count; i++)
        {
            int row = i / most, inRow = Math.Min(most, cells.Count - row * most);
            float middle = large * CellWidth / 2, x = (i % most - (inRow - 1) / 2f) * CellWidth;
            Put(cells[i], new(middle + x, ((rows - 1) / 2f - row) * CellHeight), 1);
        }

        void Put(SceneObject cell, Vector2 at, float scale)
        {
            var item = cell.Get<PopMailRewardItem>()!;
            cell.LocalPosition = new(at * all, 0);
            item.Resize(scale * all);
            item.ShowAsBest(scale > 1);
        }
    }
}
