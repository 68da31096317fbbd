/*
 * Adds cells of a given kind to the grid and fills them with the caller's data. Each method asks
 * Add for its cell and leaves off when it gets null. Party and ranking cells are given Init before
 * SetItem.
 */
namespace Game;

// The cells of the lists round a match: skills, parties, rankings and rewards.
public sealed partial class LobbyGrid
{
    public void AddSkillItem(ovItemInfo item, Skill_Tab tab)
    {
        // The var pattern matches null as well, so it is the second test that guards SetItem.
        if (Add<SkillItem>() is var cell && cell != null) cell.SetItem(item, tab);
    }

    public void AddMoneyShopItem(ovItemInfo itemcode)
    {
        if (Add<MoneyShopItem>() is var cell && cell != null) cell.SetItem(itemcode);
    }

    public void AddRewardItem(ItemInven item)
    {
        if (Add<FuncItem>() is var cell && cell != null) cell.SetItem(item);
    }

    /// <summary>
    /// Hands the cell back, or null when none was made, so callers must check it. A null item is
    /// passed on to the cell as it is.
    /// </summary>
    public PartyItem? AddPartyInfoItem(PartyMemberInfo? item)
    {
        var cell = Add<PartyItem>();
        if (cell == null) return null;
        cell.Init();
        cell.SetItem(item);
        return cell;
    }

    public void AddRankingUserInfoItem(RankingUserInfo item, bool bRankMatch)
    {
        var cell = Add<RankingItem>();
        if (cell == null) return;
        cell.Init();
        cell.SetItem(item, bRankMatch);
    }

    public void AddRankingRewardInfoItem(eRankTier tier, int languageTable_Index, EMoneyType rewardType, int rewardCount)
    {
        var cell = Add<RankingRewardInfoItem>();
        if (cell == null) return;
        cell.Init();
        cell.SetItem(tier, languageTable_Index, rewardType, rewardCount);
    }
}
