/*
 * Shows the player's VIP standing and lets him leaf through the levels. The first EnterPopUp
 * builds the cells and reads the tables once; after that each opening refreshes the standing and
 * turns to the player's own level. Paging goes through SettingVipData, which limits the page and
 * refills the same cells. EffectsOf ties it together: the position of a value in its array selects
 * both the cell and the text.
 */
namespace Game;

// The player's VIP level, what each level brings, and the daily reward.
public sealed class PopVip : PopUpPage
{
    const int FirstEffectText = 24100, Rewards = 10;
    const int MaxText = 24030, ClaimedText = 24031, RefusedText = 24032;

    [Stored] public LobbyGrid Passivelobbygrid, OnceRewardlobbygrid;
    [Stored] public SceneObject PrevButton, NextButton, objNextVIP;
    [Stored] public Sprite uiVipNum;
    [Stored] public Label uiCurrentVIP, uiNextVIP, uiTotalPoint, uiUserPoint;
    [Stored] public Gauge uiCrtPrecent;

    public readonly List<VipPassiveItem> passiveItem = [];
    public readonly List<ContentLine> onceRewardItem = [];
    public int crtVipPage, vipCount;

    /// <summary>
    /// VIP levels that at least one quest asks for; EffectsOf turns membership into its last value.
    /// </summary>
    readonly HashSet<int> openVipQuest = [];
    readonly Errand errand = new();
    bool isInit;

    public override void EnterPopUp()
    {
        if (!isInit) Init();
        ShowStanding();
        SetCurrent();
    }

    void Init()
    {
        (isInit, vipCount) = (true, User.HighestVIPLevel);
        // Only the length of the array matters here: one cell for each effect. The values
        // themselves are not used, so it does no harm that openVipQuest is still empty.
        foreach (int _ in EffectsOf(Level(0))) passiveItem.Add(Passivelobbygrid.AddItem()!.Get<VipPassiveItem>()!);
        for (int i = 0; i < Rewards; i++) onceRewardItem.Add(OnceRewardlobbygrid.AddItem()!.Get<ContentLine>()!);
        var quests = new List<ovQuestInfo>();
        Tables.GetFactoryItems(quests);
        foreach (var quest in quests)
            if (quest.iVIPLevel > 0) openVipQuest.Add(quest.iVIPLevel);
    }

    static ovVIPInfo Level(int level) => GameFactory.Find<ovVIPInfo>(level)!;

    void ShowStanding()
    {
        // Both levels stop at vipCount, so at the top next equals level.
        int level = Math.Min(Me.VIP_Level, vipCount), next = Math.Min(level + 1, vipCount);
        var (from, to) = (Level(level).iTotalPoint, Level(next).iTotalPoint);
        bool atTop = level == vipCount;
        (uiCurrentVIP.Text, uiNextVIP.Text, objNextVIP.Active) = (level.ToString(), next.ToString(), !atTop);
        uiUserPoint.Text = atTop ? Text(MaxText) : $"{Me.total_jewel.Written()}/{to.Written()}";
        // The share of the way between two levels: with 100 and 300 points as bounds, 150 jewels
        // give 0.25. At the top both bounds are equal, and the fixed 1 avoids dividing by zero.
        uiCrtPrecent.Begin(atTop ? 1 : Math.Clamp((float)(Me.total_jewel - from) / (to - from), 0, 1));
    }

    public void SetCurrent() => SettingVipData(Me.VIP_Level);
    [Handler] public void PrevPage() => SettingVipData(crtVipPage - 1);
    [Handler] public void NextPage() => SettingVipData(crtVipPage + 1);

    void SettingVipData(int page)
    {
        // Page 0, for a player without a VIP level, becomes 1. The upper bound is applied last and
        // wins if vipCount is below 1, where Math.Clamp would throw.
        crtVipPage = Math.Min(Math.Max(page, 1), vipCount);
        (PrevButton.Active, NextButton.Active) = (crtVipPage > 1, crtVipPage < vipCount);
        var level = Level(crtVipPage);
        (uiVipNum.SpriteName, uiTotalPoint.Text) = ("Icon_VIP_n" + crtVipPage, level.iTotalPoint.Written());
        ShowEffects(EffectsOf(level));
        ShowRewards(level.OnceReward);
    }

    // In the order of their texts.
    int[] EffectsOf(ovVIPInfo level) =>
    [
        level.bOneStarClear ? 1 : 0, level.iDailyTicket, level.iDailyStamina, level.iDailyGold, (int)(level.fRetainGold * 100f),
        level.iMercSlot, level.bMultiClear ? 1 : 0, (int)(level.fPvPGold * 100f), level.iResetPveNormal, level.iResetPveHard,
        level.iSpecialModeCnt, (int)level.fRevivalCost, level.iFreeGoldCnt, (int)(level.fFreeCartridgeTime * 100f),
        openVipQuest.Contains(level.iFactoryIndex) ? 1 : 0,
    ];

    void ShowEffects(int[] values)
    {
        for (int i = 0, shown = 0; i < values.Length; i++)
        {
            // Effects without a positive value are hidden and take no number. Values 0, 3, 0, 5
            // show texts 24101 and 24103, numbered 1 and 2.
            passiveItem[i].Object.Active = values[i] > 0;
            if (values[i] <= 0) continue;
            passiveItem[i].uiText.Show(Text(FirstEffectText + i, values[i]));
            passiveItem[i].uiNum.Show((++shown).ToString());
        }
        Passivelobbygrid.Settle();
    }

    void ShowRewards(VIPOnceReward[] rewards)
    {
        // Cells past the level's rewards are hidden, since the page before may have filled them;
        // rewards past the last cell are not shown.
        for (int i = 0; i < onceRewardItem.Count; i++)
            if (i < rewards.Length) onceRewardItem[i].Show(rewards[i].itemcode, rewards[i].count);
            else onceRewardItem[i].Object.Active = false;
        OnceRewardlobbygrid.Settle();
    }

    // The server decides whether it is due.
    [Handler] public void Click_Reward() => errand.Start(Data.GetDailyVIPReward, ok => Say(ok, ClaimedText, RefusedText));
}
