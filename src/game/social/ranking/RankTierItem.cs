/*
 * Draws one row of the league list by turning its index into a table key, counted down from the
 * highest, and marks the league that POP_RankTier.MyTier names.
 */
namespace Game;

// A league: what it takes, and the points with which its players begin the next season.
public sealed class RankTierItem : JX_ScrollObject
{
    const int TopPlacesText = 7150;

    [Stored] public Label uiTierName, uiPT, uiResetPoint;
    [Stored] public Sprite uiTierIcon;
    [Stored] public SceneObject objSelect;

    public override void Draw(object? data, poolingInfo drawData)
    {
        // With 8 leagues, index 0 is key 7 and index 7 key 0.
        var tier = GameFactory.Find<ovTierInfo>(GameFactory.Count<ovTierInfo>() - drawData.dataIndex - 1);
        if (tier == null) return;
        string points = tier.iTierPT > 0 ? $"{tier.iTierPT.Written()} PT" : "", place = tier.iRanking > 0 ? Text(TopPlacesText, tier.iRanking) : "";
        // A league may ask for points, a place or both; trimming removes the line break that a
        // missing half leaves at either end.
        uiPT.Text = $"{points}\n{place}".Trim('\n');
        (uiTierName.Text, uiTierIcon.SpriteName) = (Text(tier.strRepresentNameLanguageTable), tier.strTierIcon);
        uiResetPoint.Text = tier.iResetPoint.Written();
        objSelect.Active = tier.eTier == POP_RankTier.MyTier;
    }
}
