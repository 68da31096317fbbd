/*
 * Draws one row of the season's rewards, either for a place or for a league, with the kind and
 * amount of money it brings. PopRankingRewardInfo fills its rows and then calls ShowPlace on the
 * first ones, which changes their background and height; its StackRows reads Height to set the
 * rows below one another.
 */
namespace Game;

// A place or a league, and what it brings.
public sealed class RankingRewardInfoItem : Component
{
    [Stored]
    public sealed class UI_BasicInfo : ControlHelper
    {
        [RunTime] public SceneObject type_Tier, type_Ranking, reward_IconGold, reward_IconJewel;
        [RunTime] public Sprite tierIcon;
        [RunTime] public Label tierText, rankingText, reward_Count;

        public override void Init()
        {
            (type_Tier, type_Ranking) = (Part("Type/Type_Tier"), Part("Type/Type_Ranking"));
            (tierIcon, tierText) = (Part<Sprite>("Type/Type_Tier/Tier_Icon"), Part<Label>("Type/Type_Tier/Tier_Txt"));
            (rankingText, reward_Count) = (Part<Label>("Type/Type_Ranking/Ranking_Txt"), Part<Label>("Reward/Count_Txt"));
            (reward_IconGold, reward_IconJewel) = (Part("Reward/Icon_Gold"), Part("Reward/Icon_Jewel"));
        }
    }

    [Stored] public UI_BasicInfo uiBasicInfo = new();
    [Stored] public Widget[] places = [];       // what the first ones have behind them, and as high as their rows; the last is the others'
    [Stored] public SceneObject? mine;

    public float Height => Object.Get<Widget>()!.Height;

    public void Init() => uiBasicInfo.Init();

    // With a text the row is a place's.
    public void SetItem(eRankTier tier, int languageTable_Index, EMoneyType rewardType, int rewardCount)
    {
        // The text decides the kind: with an index above 0 the tier is ignored, which is why
        // places are passed with eRankTier.Count.
        var (ui, isPlace) = (uiBasicInfo, languageTable_Index > 0);
        // Count is no league, so without a text there is nothing to draw and the row stays
        // untouched.
        if (!isPlace && tier == eRankTier.Count) return;
        (ui.type_Ranking.Active, ui.type_Tier.Active) = (isPlace, !isPlace);
        if (isPlace) ui.rankingText.Text = Text(languageTable_Index);
        else (ui.tierIcon.SpriteName, ui.tierText.Text) = (UIUtil.GetTierIconString(tier), UIUtil.GetRankTierString(tier));
        // Any other kind of money leaves both icons as they are, though the amount is still
        // written.
        if (rewardType is EMoneyType.Gold or EMoneyType.Jewel)
            (ui.reward_IconGold.Active, ui.reward_IconJewel.Active) = (rewardType == EMoneyType.Gold, rewardType == EMoneyType.Jewel);
        ui.reward_Count.Text = rewardCount.Written();
    }

    // From 0 on.
    public void ShowPlace(int place)
    {
        // Places beyond the last background share it: with four of them, places 3, 4 and 5 all use
        // number 3. There must be at least one, or the index would be -1.
        int look = Math.Min(place, places.Length - 1);
        for (int i = 0; i < places.Length; i++) places[i].Object.Active = i == look;
        // The row takes its background's height, so this has to happen before the rows are
        // stacked.
        Object.Get<Widget>()!.Height = places[look].Height;
    }
}
