/*
 * Draws one row of the rank list by turning its index into a level, counted down from the highest,
 * and marks the player's own.
 */
namespace Game;

// A rank and the experience that it spans.
public sealed class RankExpItem : JX_ScrollObject
{
    [Stored] public Label uiRankName, uiExpRange;
    [Stored] public Sprite uiRankClass, uiRankSubClass;
    [Stored] public SceneObject objSelect;

    public override void Draw(object? data, poolingInfo drawData)
    {
        var levels = GameFactory.Find<ovExpTableInfo>((int)EExpType.User)!.Table;
        // With 100 levels, index 0 is level 100 and index 99 level 1; an index past that leaves
        // the row as it was.
        int level = levels.Length - drawData.dataIndex;
        if (level < 1) return;
        UIUtil.ShowRank(level, uiRankClass, uiRankSubClass, uiRankName);
        // The range runs from this level's entry to the next one's; the highest level has an open
        // end.
        uiExpRange.Text = levels[level - 1].exp.Written() + " ~ " + (level < levels.Length ? levels[level].exp.Written() : "");
        objSelect.Active = level == Me.Level;
    }
}
