/*
 * Runs a level-up from the choice of materials to the celebration, while subclasses say what is
 * raised and how its levels and stats are read. InitOption reads the subject, keeps its standing
 * in before and empties the pile; changes to the pile lead to Visualizing, which computes after
 * and redraws the panel. Upgrade hands SendAndShow and Finish to the errand. The gauge runs from
 * before to after, so before has to stay as it is until Finish calls InitOption again.
 */
namespace Game;

// Raises a weapon or a soldier with materials and gold: a preview, one request for each kind of material, then the gauge runs up.
public abstract class LevelUpTab : Component
{
    public const int TopLevelText = 7089, LentText = 7161;
    const float GaugeSeconds = 2;

    // Where the subject stands, or would stand. `Caption` is the level as it is written.
    protected readonly record struct Standing(int Level, int Percent, string Caption, string[] Stats)
    {
        /// <summary>
        /// Level 3 at 40 per cent is 3.4, so the way across several levels is one subtraction.
        /// </summary>
        public float Position => Level + Percent * .01f;
    }

    protected readonly record struct Subject(long Isn, string Code, bool bMaxLevel, bool bLimitTimeItem, int LeftExp);

    [Stored] public LevelUpPanel panel;

    public readonly MaterialPile pile = new();
    public bool bAutoLevelUp;
    protected Subject subject;
    Standing before, after;
    readonly Errand errand = new();

    public bool bUpgrading => errand.Busy;

    protected abstract (string ItemType, string PartType) Material { get; }
    protected abstract Subject ReadSubject();
    protected abstract Standing Now();
    protected abstract Standing With(int addedExp);
    protected abstract string[] StatsOn(int level);
    protected abstract Quest_Data[] Progress(int newLevel);
    protected virtual void LevelGained() { }

    public void Init()
    {
        InitOption();
        LinkBtn();
    }

    void LinkBtn()
    {
        for (int i = 0; i < panel.InventorySlotData.Length; i++) panel.InventorySlotData[i].Link(RegistLevelUpItem, i);
        for (int i = 0; i < panel.LevelUpSlotData.Length; i++) panel.LevelUpSlotData[i].Link(ReleaseLevelUpItem, i);
    }

    // Takes stock anew, but remembers where the subject stood: the gauge starts there. During a level-up the chosen material is spent.
    public void UpdateInfo()
    {
        if (bUpgrading) pile.MakeInvenItemList(Material.ItemType, Material.PartType);
        else pile.Restock(Material.ItemType, Material.PartType);
        Visualizing();
    }

    public void FxReset()
    {
        panel.objLevelUpFx.Active = panel.objFinishFx.Active = false;
        panel.HideGained();
    }

    public virtual void RegistLevelUpItem(int slotindex)
    {
        if (!subject.bMaxLevel) pile.Put(slotindex, 1);
        Visualizing();
    }

    public void ReleaseLevelUpItem(int slotindex)
    {
        pile.TakeBack(slotindex, 1);
        Visualizing();
    }

    [Handler]
    public void AutoLevelUpBtn()
    {
        // The toggle rebuilds everything through InitOption, which would overwrite before in the
        // middle of the animation.
        if (bUpgrading) return;
        bAutoLevelUp = !bAutoLevelUp;
        InitOption();
    }

    void InitOption()
    {
        (subject, before) = (ReadSubject(), Now());
        panel.now.Show(before.Caption, before.Stats, before.Percent * .01f);
        pile.MakeInvenItemList(Material.ItemType, Material.PartType);
        // Set before AutoLevelUpSystem, since AutoRegister fills the pile up to iLeftExp, counting
        // from the iCuExp that MakeInvenItemList has just put back to 0.
        pile.iLeftExp = subject.LeftExp;
        AutoLevelUpSystem();
        Visualizing();
    }

    void AutoLevelUpSystem()
    {
        panel.uiAutoLevelToggle.Value = bAutoLevelUp;
        if (bAutoLevelUp && !subject.bMaxLevel) pile.AutoRegister();
    }

    protected void Visualizing()
    {
        if (pile.InvenItemList.Count > MaterialPile.MostKinds) return;
        RealTimeUpdate();
        panel.Show(pile, after.Level > before.Level);
    }

    void RealTimeUpdate()
    {
        after = With(pile.iCuExp);
        // From level 3 at 40 per cent, reaching 3 at 70 fills the gauge to 70 and the button
        // offers 30; reaching 5 at 10 fills it to 100.
        int filled = subject.bMaxLevel || after.Level > before.Level ? 100 : after.Percent;     // the way to the next level, not what is left over beyond it
        panel.preview.Show(after.Caption, after.Stats, filled * .01f);
        panel.preview.MarkGains(panel.now);
        int next = before.Level + 1;
        bool isShort = !subject.bMaxLevel && after.Level < next;
        panel.ShowAhead(isShort ? [next.ToString(), .. StatsOn(next)] : null);
        panel.ShowWord(isShort ? after.Percent - before.Percent : 0);
        panel.uiPercent.Text = filled + "%";
        panel.now.uiGage.Object.Active = before.Level >= after.Level;
    }

    // Tells the player what is lacking.
    protected bool CanUpgrade()
    {
        // Missing material is told before missing gold; 0 means that nothing is lacking.
        int lack = pile.UsingItemList.Count == 0 ? 154 : UIUtil.CheckUserCash(1, pile.iGold) != UIUtil.Affordable ? 123 : 0;
        if (lack != 0) Refuse(lack);
        return lack == 0;
    }

    protected void Upgrade() => errand.Start(SendAndShow, Finish);

    Steps SendAndShow(QZManager.OnWebNetworkComplete done)
    {
        // A copy, because UpdateInfo can clear the list while a request is awaited, and a list
        // changed during its enumeration throws.
        foreach (var kind in pile.UsingItemList.ToArray())
        {
            bool ok = false;
            yield return Wait.For(Data.UpgradeWeapon(RequestFor(kind), sent => ok = sent));
            // The first failure skips the remaining kinds, the quest report and the animation.
            if (!ok) yield break;
        }
        // Now() reads the level after the requests; before still holds the old one.
        WebProtocols.Report(Progress(Now().Level));
        RefreshLobby();
        yield return Wait.For(PlayFx());
        done(true);
    }

    /// <summary>
    /// The gold is for all pieces of the kind: 3 pieces at 200 each spend 600.
    /// </summary>
    UpgradeInfoData RequestFor(MaterialPile.VirtualData kind) => new()
    {
        strMasterItemCode = subject.Code, uMasterIsn = subject.Isn,
        strSubItemCode = kind.itemcode, uSubIsn = kind.isn, iSubCount = kind.count, iSpendGold = kind.count * kind.gold,
    };

    // As long for any distance.
    Steps PlayFx()
    {
        errand.HideRing();
        LevelUpPanel.Play(panel.objLevelUpFx);
        Util.PlaySound(Cue.GaugeRuns, UISound.Trigger.Custom);
        Util.PlaySound(Cue.Enchant, UISound.Trigger.Custom);
        panel.now.uiGage.Object.Active = true;
        panel.preview.uiGage.Begin(0);
        // From 3.4 to 5.1 in 2 seconds makes .85 levels a second. Without any distance the speed
        // is 0 and the loop is skipped; a tab hidden meanwhile ends it early.
        float speed = (after.Position - before.Position) / GaugeSeconds;
        int shown = before.Level;
        for (float at = before.Position; speed > 0 && at < after.Position && Object.ActiveInTree; at += speed * Clock.Delta)
        {
            // At 4.25 the caption is 4 and the gauge a quarter full. The stats are read again only
            // when the whole level changes.
            int level = Math.Min((int)at, after.Level);
            if (level != shown) panel.now.Show((shown = level).ToString(), StatsOn(level), 0);
            panel.now.uiGage.Begin(at - level);
            yield return Wait.Frame;
        }
        Util.StopSound(Cue.GaugeRuns);
        LevelUpPanel.Play(panel.objFinishFx);
        if (after.Level > before.Level) LevelGained();
        else Util.PlaySound(Cue.Enchant, UISound.Trigger.Custom);
    }

    static void RefreshLobby()
    {
        Lobby.MatchingUserInfo();
        Lobby.UpdatePage();
    }

    // What was sent before a failure has counted, so the page is drawn anew then, too.
    void Finish(bool ok)
    {
        if (!ok) RefreshLobby();
        // Kept aside because InitOption overwrites before, and the gain is told from the
        // difference between the two.
        var begun = before;
        InitOption();
        if (ok && before.Level > begun.Level) panel.ShowRaised(before.Caption, begun.Stats, before.Stats);
        else if (ok) panel.ShowPart(before.Caption, begun.Percent, before.Percent);
        else Refuse(LobbyUI.NotSavedText);
    }
}
