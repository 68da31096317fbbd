namespace Game;

// Who has killed me, the wait until I come back, and the way to buy it off.
public sealed partial class GameUI
{
    const int BackInText = 702, EndsFirstText = 703, KilledByText = 9106, WithText = 28995, BarrelText = 28996;
    const int ResurrectItem = 6121, VipResurrectItem = 6122, LastPlainVipLevel = 6;

    [Stored] public SceneObject objResurrectTimer, objResurrect_Bt;
    [Stored] public Label uiResurrect_Txt, uiKillerHealth;
    [Stored] public KillerCard uiKiller;
    [Stored] public Panel uiPad;                        // of no use to the dead
    [Stored] public Panel[] uiOfTheLiving = [];         // gone while I lie dead; then they are those of whom I watch

    bool bShowResurrectTimer;
    float updateResurrectTimer_Dealy;

    public bool ShowsKiller => uiKiller.Object.Active && uiKiller.Object.Get<Panel>()!.Alpha > 0;

    void InitResurrectTimer() => objResurrectTimer.Active = false;

    public void SetGameUI_ShowResurrectTimer() => (bShowResurrectTimer, objResurrect_Bt.Active) = (true, false);

    // It fades by itself.
    void ShowKiller(Player killer)
    {
        var he = killer.GameCharacter;
        uiKillerHealth.Text = he == null ? "" : MathF.Ceiling(Math.Max(he.fHealth_s, 0)).ToString();
        uiKiller.Show(killer, HasLostRun ? Text(LostRunText, killer.ShownName, MyLastRun) : Text(KilledByText, killer.ShownName), WhoElse(killer));
        if (Util.IsDemolitionModePlay()) KeepKillerInSight(uiKiller.Object);
        UIWnd_ShowSimpleNotice(false, "");
    }

    // Who does not come back within the round soon watches a mate. He may have looked away when he fell: the card stays, beside that one's health.
    static void KeepKillerInSight(SceneObject card)
    {
        const float Seconds = 10;
        card.Get<AlphaTween>()!.Delay = Seconds;
        card.LocalPosition = card.LocalPosition with { X = 0 };
    }

    // He alone did not take all of my health: else it would seem to have gone at one stroke.
    static string WhoElse(Player killer)
    {
        string names = MySoldier is CharacterHuman { Status: { } full } me ? WhoHurt(me, full.MaxHealth, killer) : "";
        return names == "" ? "" : Text(WithText, names);
    }

    static string WhoHurt(CharacterHuman me, float health, Player? killer = null)
    {
        const float WorthNaming = .2f;      // of the full health
        var (names, barrel) = me.Harm.TakenBeside(killer, health * WorthNaming);
        if (barrel) names.Add(Text(BarrelText));
        return string.Join(", ", names);
    }

    // Nor is he left to guess who it was if he has just escaped.
    void TellWhoNearlyKilledMe()
    {
        const int TakenByText = 29075;
        const float Sudden = 3, Most = .5f, Left = .35f;        // seconds; of the full health
        if (MySoldier is not CharacterHuman { Status: { MaxHealth: var health } } me || me.IsDead() || me.fHealth_s > health * Left) return;
        float taken = me.Harm.TakenWithin(Sudden);
        string names = taken > health * Most ? WhoHurt(me, health) : "";
        if (names != "") TellAboveHealth(Text(TakenByText, MathF.Round(taken), Label.Escape(names)), lost);
    }

    public void ShowResurrectTimerUI(bool bShow, int time)
    {
        if (!bShow) uiKiller.Object.Active = false;
        objResurrectTimer.Active = bShow && time >= 1;
        if (!objResurrectTimer.Active) return;
        bool comesBack = Util.GetGameMode<VersusMode>() is var mode && mode == null || time < mode.Time.Remain;
        uiResurrect_Txt.Text = comesBack ? $"{Text(BackInText)} {time}" : Text(EndsFirstText);
    }

    // Late in the frame, so that his last health never stands in the grey picture.
    void ShowWhatTheDeadNeed()
    {
        bool dead = MySoldier != null && MySoldier.IsDead();
        uiPad.Alpha = dead ? 0 : 1;
        foreach (var panel in uiOfTheLiving) panel.Alpha = dead && !SpectatingHelper.IsSpectating ? 0 : 1;
        if (!dead) return;
        HideHits();
        if (!SpectatingHelper.IsSpectating) HideItemBoxText();
    }

    void UpdateResurrectTimer()
    {
        if (!bShowResurrectTimer || (updateResurrectTimer_Dealy -= Clock.Delta) > 0) return;
        if (MySoldier != null && MySoldier.IsDead())
        {
            updateResurrectTimer_Dealy = 1;
            ShowResurrectTimerUI(true, (int)(MySoldier.GetResurrectRemainTime() + .5f));
            return;
        }
        (bShowResurrectTimer, updateResurrectTimer_Dealy) = (false, 0);
        ShowResurrectTimerUI(false, 0);
    }

    [Handler]
    public void OnClick_Resurrect()
    {
        objResurrect_Bt.Active = false;
        Run(BuyResurrection());
    }

    static Steps BuyResurrection()
    {
        bool bought = false;
        int item = Me.VIP_Level > LastPlainVipLevel ? VipResurrectItem : ResurrectItem;
        yield return Wait.For(Protocols.GetBuyItemInfo(Me.USN, item, 1, (ok, _) => bought = ok));
        if (!bought) yield break;
        QZManager.InstantlyResurrect();
        Me.JEWEL = Math.Max(Me.JEWEL - Util.GetResurrectPrice(), 0);
    }
}
