namespace Game;

// The widgets of a level-up: what is and what will be, the materials held and those put in, and the price.
public sealed class LevelUpPanel : Component
{
    [Stored]
    public sealed class Column
    {
        public Label uiLevel;
        public Label[] uiStats = [];
        public Gauge uiGage;

        public void Show(string level, string[] stats, float share)
        {
            uiLevel.Text = level;
            uiGage.Begin(share);
            for (int i = 0; i < uiStats.Length; i++) uiStats[i].Text = stats[i];
        }

        // Green is what differs from the other column.
        public void MarkGains(Column before)
        {
            Mark(uiLevel, before.uiLevel);
            for (int i = 0; i < uiStats.Length; i++) Mark(uiStats[i], before.uiStats[i]);

            static void Mark(Label next, Label now) => next.Color = next.Text == now.Text ? Theme.Mist : Theme.Leaf;
        }
    }

    [Stored] public Column now = new(), preview = new();
    [Stored] public Label[] uiAhead = [];       // level and values that the next level brings
    [Stored] public Label uiPercent, uiGold, uiLeft, uiLost, uiUpgradeWord;
    [Stored] public Sprite uiUpgrade;
    [Stored] public MaterialSlot[] InventorySlotData = [], LevelUpSlotData = [];
    [Stored] public SceneObject objNoneLeft, objNoMaterial, objInMail, objLevelUpFx, objFinishFx, objGained, objRaised;
    [Stored] public SceneObject[] objMaterials = [];           // make room for the celebration
    [Stored] public Label uiGained, uiRaised, uiGains;       // a part of a level is told in a line, a whole one celebrated
    [Stored] public Toggle uiAutoLevelToggle;

    const int LostText = 23103;
    const float GainedSeconds = 6;

    float gainedUntil;

    // The button invites him only to what he can pay, reaches another level and costs him no gun.
    public void Show(MaterialPile pile, bool raises)
    {
        for (int i = 0; i < InventorySlotData.Length; i++) InventorySlotData[i].Show(pile.InvenItemList, i, true);
        for (int i = 0; i < LevelUpSlotData.Length; i++) LevelUpSlotData[i].Show(pile.UsingItemList, i, false);
        if (pile.UsingItemList.Count > 0) HideGained();
        objNoneLeft.Active = !pile.InvenItemList.Exists(kind => kind.maxcount > 0);
        (objNoMaterial.Active, objInMail.Active) = (!pile.WaitsInMail, pile.WaitsInMail);
        if (objNoneLeft.Active) foreach (var slot in InventorySlotData) slot.Object.Active = false;
        uiGold.Text = pile.iGold.Written();
        uiGold.Color = pile.iGold > Me.GOLD ? Theme.Ember : Theme.Paper;
        long left = Me.GOLD - pile.iGold;
        var lost = pile.iGold > 0 && left >= 0 ? GunInReach.LostBy(pile.iGold) : null;
        uiLost.Text = lost is var (gun, price) ? Text(LostText, left.Written(), gun, price.Written()) : Money.Warning(Money.Gold, pile.iGold);
        uiLeft.Text = pile.iGold > 0 && left >= 0 && lost == null ? Money.LeftAfter(Money.Gold, pile.iGold) : "";
        bool isWorthIt = raises && left >= 0 && lost == null;
        (uiUpgrade.SpriteName, uiUpgradeWord.Color) = isWorthIt ? ("Button_Go", Theme.Umber) : ("Button_Plain", Theme.Paper);
    }

    [Handler] public void OpenMail() => PopUps.PopUpClick(EPopUpMenu.POP_Mail);

    // Until the chosen materials reach the next level, what that brings stands in place of what stays as it is.
    public void ShowAhead(string[]? next)
    {
        Choose(uiAhead[0], now.uiLevel, preview.uiLevel, next?[0]);
        for (int i = 0; i < now.uiStats.Length; i++) Choose(uiAhead[i + 1], now.uiStats[i], preview.uiStats[i], next?[i + 1]);

        static void Choose(Label ahead, Label asIs, Label chosen, string? text)
        {
            ahead.Text = text ?? "";
            bool changes = (text ?? chosen.Text) != asIs.Text;
            (ahead.Object.Active, chosen.Object.Active) = (text != null && changes, text == null && changes);
            ahead.Object.Parent!.Find("Arrow")!.Active = changes;
        }
    }

    // The button says what he pays for: a level, or so many per cent of one.
    public void ShowWord(int percent)
    {
        const int LevelText = 23077, PartText = 23099;
        uiUpgradeWord.iLanguageTableIndex = percent > 0 ? 0 : LevelText;
        uiUpgradeWord.Text = percent > 0 ? Text(PartText, percent) : Text(LevelText);
    }

    // What the level-up has brought, for a few seconds: the columns tell of the next one already.
    public void ShowPart(string level, int before, int now) => Show(objGained, uiGained, $"{CaptionOf(this.now.uiLevel)} {level}: {before}% → {now}%");

    public void ShowRaised(string level, string[] before, string[] now)
    {
        var lines = new List<string>();
        for (int i = 0; i < before.Length; i++)
            if (before[i] != now[i]) lines.Add($"{CaptionOf(this.now.uiStats[i])}  {before[i]} → {UIUtil.BBColor(now[i], GLOBAL.UI.BB_HIGHLIGHT)}");
        uiRaised.Text = level;
        Show(objRaised, uiGains, string.Join('\n', lines));
    }

    static string CaptionOf(Label value) => value.Object.Parent!.Find("Caption")!.Get<Label>()!.Text;

    void Show(SceneObject shown, Label label, string text)
    {
        HideGained();
        label.Text = text;
        (gainedUntil, shown.Active) = (Clock.Now + GainedSeconds, true);
        foreach (var row in objMaterials) row.Active = !objRaised.Active;
    }

    public void HideGained()
    {
        objGained.Active = objRaised.Active = false;
        foreach (var row in objMaterials) row.Active = true;
    }

    [Handler] public void HideRaised() => HideGained();

    public static void Play(SceneObject effect)
    {
        effect.Active = true;
        effect.Get<Particles>()!.Restart();
    }

    protected override void Tick()
    {
        HideSpent(objLevelUpFx);
        HideSpent(objFinishFx);
        if (Clock.Now >= gainedUntil) HideGained();
    }

    static void HideSpent(SceneObject effect)
    {
        if (effect.Active && !effect.Get<Particles>()!.Alive) effect.Active = false;
    }
}
