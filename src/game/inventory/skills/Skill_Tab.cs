/*
 * Shows which skills and boosts go into the next match. The choice of skills lives in the static
 * SkillChoice, which the tab loads, changes, reads and saves. Init brings in the data and
 * RefreshUI draws it; a press on a SkillItem arrives at ClickSkillBtn, one on a slot at
 * OnClick_EquipSlot, and both redraw the slots. Boosts are not chosen: Tick works them out from
 * end times in the inventory, writes them to useBonusDataList and has the covers drawn from there.
 * Created must have run before anything is drawn, because it looks up the parts of the slots.
 */
namespace Game;

// The skills that a mode allows, the two of them that the player takes along, and the two boosts that a film brings.
public sealed class Skill_Tab : Component
{
    public struct UseSkillData()
    {
        public string itemCode = "";        // empty: the slot is free
        public int skillCount;              // uses in the match
        public bool bPracticeSkill;

        /// <summary>
        /// Tests for null as well as "", because the elements of a new or cleared array skip the
        /// field initialiser and hold null.
        /// </summary>
        public readonly bool IsFree => string.IsNullOrEmpty(itemCode);

        public void Init() => SetData("", 0);
        public void SetData(string code, int count) => (itemCode, skillCount, bPracticeSkill) = (code, count, Util.IsPracticeSkill(code));
    }

    public struct UseBonusData
    {
        public bool disabledBtn;            // the boost runs

        public void Init() => disabledBtn = false;
        public void SetData(bool CheckBtn) => disabledBtn = CheckBtn;
    }

    [Stored]
    public sealed class UI_SkillEquipData : ControlHelper
    {
        [RunTime] public Sprite itemIcon;
        [RunTime] public Label itemCount;

        public override void Init() => (itemIcon, itemCount) = (Part<Sprite>("Equip/ItemIcon"), Part<Label>("Equip/ItemCount"));
        public void Clear() => itemIcon.SpriteName = itemCount.Text = "";
    }

    [Stored]
    public sealed class UI_BonusData : ControlHelper
    {
        [RunTime] public Sprite disableBtn;
        [RunTime] public Label left, wait;
        [RunTime] public SceneObject gain;

        int shownMinutes;

        public override void Init()
        {
            (disableBtn, left) = (Part<Sprite>("DisabledBtn"), Part<Label>("DisabledBtn/Left"));
            (wait, gain) = (Part<Label>("Waits/Left"), Part("Gain"));
        }

        // How long the boost still runs.
        public void ShowLeft(TimeSpan time)
        {
            // Rounds up, so the last seconds still read as one minute: 61.2 minutes give 62, and
            // 0.3 gives 1.
            int minutes = (int)Math.Ceiling(time.TotalMinutes);
            // Called on each tick while the boost runs, but the text is built anew only when the
            // whole minute changes.
            if (minutes == shownMinutes) return;
            shownMinutes = minutes;
            left.Text = Util.GetTimeToString(TimeSpan.FromMinutes(minutes), 2, 2);
        }

        // One that does not run may have to wait for the next advert, or for tomorrow.
        public void ShowWait(bool runs)
        {
            // A slot shows one of three things: the cover while the boost runs, the wait while no
            // advert is ready, or else the gain. A running boost therefore hides both of the
            // others.
            bool waits = !runs && !Coupons.AdBoost.IsReady;
            wait.Object.Parent!.Active = waits;
            gain.Active = !runs && !waits;
            if (waits) wait.Text = Coupons.AdBoost.WhenNext;
        }

        public void Clear() => disableBtn.Object.Active = false;
    }

    const int Slots = SkillChoice.Slots, SlotsText = 25535, FullText = 28770;

    /// <summary>
    /// The position is the slot: index 0 here belongs to element 0 of useBonusDataList and of
    /// uiBonusEquipSlot, and a press on that slot looks up the same code.
    /// </summary>
    static readonly string[] boosts = ["FZ020105", "FZ020005"];       // experience, gold

    /// <summary>
    /// Must stay an array: SetData changes the struct in its place, whereas the indexer of a List
    /// would hand out a copy and lose the change.
    /// </summary>
    readonly UseBonusData[] useBonusDataList = new UseBonusData[Slots];

    [Stored] public UI_SkillEquipData[] uiSkillEquipSlot = [];
    [Stored] public UI_BonusData[] uiBonusEquipSlot = [];
    [Stored] public CellList uiScrollView = new();
    [Stored] public Label uiFull;       // the heading of the slots; for a moment it says how to empty one

    [Stored] public SceneObject objBoosts, objPractice;     // a match that pays nothing has no use for boosts, and says so

    /// <summary>
    /// The first is the real time at which the full message ends, with 0 for no message; the second
    /// is the seconds since the waits were last drawn.
    /// </summary>
    float saysFullUntil, sinceWaits;

    /// <summary>
    /// Hands out the array of SkillChoice itself, so a caller that writes to it changes the
    /// player's choice.
    /// </summary>
    public UseSkillData[] GetSkillData() => SkillChoice.All;
    public UseBonusData[] GetBonusData() => useBonusDataList;

    public bool IsInEquipSlot(string itemcode) => SkillChoice.SlotOf(itemcode) >= 0;
    public bool IsEquipSlotFull() => SkillChoice.IsFull;
    public bool IsEquipSlotEmpty() => SkillChoice.IsEmpty;
    public bool IsEquipSkillCanUse() => SkillChoice.IsUsable;

    protected override void Created()
    {
        foreach (var slot in uiSkillEquipSlot) slot.Init();
        foreach (var slot in uiBonusEquipSlot) slot.Init();
        uiScrollView.Init();
    }

    public void Init()
    {
        InitSkillData();
        InitBonusData();
    }

    public void InitSkillData() => SkillChoice.Load();
    /// <summary>
    /// Sets each boost to not running; the next Tick finds the running ones again from the
    /// inventory.
    /// </summary>
    public void InitBonusData() => Array.Clear(useBonusDataList);
    public void InitSkillSlot(int n) => SkillChoice.Free(n);

    public void RefreshUI()
    {
        // Comes first, so that the uses are counted afresh before the list and the slots are
        // drawn.
        UpdateLocalSkillData();
        RefreshUI_SkillInvenList();
        RefreshUI_SkillSlot();
        RefreshUI_BonusSlot();
        ShowWaits();
        objPractice.Active = Util.IsNotConnectPlay();
        objBoosts.Active = !objPractice.Active;
    }

    public void UpdateLocalSkillData() => SkillChoice.Recount();

    public void RefreshUI_SkillInvenList()
    {
        var items = new List<ovItemInfo>();
        // Without a mode the list is empty, and allowed codes that the catalogue does not know are
        // left out.
        foreach (var allowed in Registry.ModeInfo == null ? [] : Registry.ModeInfo.limitItemList)
            if (GameFactory.FindItem(allowed.ItemCode) is var item && item != null) items.Add(item);
        var cells = uiScrollView.lobbyGrid.Object.AllInChildren<SkillItem>();
        // The cells are kept only if they match in number and, place by place, in code. Four cells
        // for the same four skills are refilled; a fifth skill, or another order, has the whole
        // list built again.
        if (cells.Count == items.Count && items.TrueForAll(item => cells[items.IndexOf(item)].strItemCode == item.itemcode))
            for (int i = 0; i < cells.Count; i++) cells[i].SetItem(items[i], this);         // after a purchase the list stays where it is
        else
            uiScrollView.Fill(grid => items.ForEach(item => grid.AddSkillItem(item, this)));
    }

    public void RefreshUI_SkillSlot()
    {
        // Once a slot is free the message no longer holds, so it goes before its time is up.
        if (saysFullUntil > 0 && !SkillChoice.IsFull) SayFull(false);
        for (int i = 0; i < Slots; i++)
        {
            var (slot, skill) = (uiSkillEquipSlot[i], SkillChoice.All[i]);
            // Wipes the icon first, because a slot without a known item sets none below and would
            // go on showing the last one.
            slot.Clear();
            if (GameFactory.FindItem(skill.itemCode) is var item && item != null) slot.itemIcon.SpriteName = item.itemimage;
            slot.mainGO.Find("Free").Show(skill.IsFree);
        }
    }

    public void RefreshUI_BonusSlot()
    {
        bool changed = false;
        for (int i = 0; i < Slots; i++)
        {
            var cover = uiBonusEquipSlot[i].disableBtn.Object;
            // Compares before the next line overwrites the cover; the other way round no change
            // would ever be seen.
            changed |= cover.Active != useBonusDataList[i].disabledBtn;
            cover.Active = useBonusDataList[i].disabledBtn;
        }
        if (changed) ShowWaits();       // at once: what a boost brings and how long it runs stand in the same place
    }

    void ShowWaits()
    {
        sinceWaits = 0;
        for (int i = 0; i < Slots; i++) uiBonusEquipSlot[i].ShowWait(useBonusDataList[i].disabledBtn);
    }

    protected override void Tick()
    {
        // The test for more than 0 keeps this from setting the heading again on each tick when no
        // message stands.
        if (saysFullUntil > 0 && Clock.RealNow > saysFullUntil) SayFull(false);
        foreach (var item in Me.ItemInvenData)
            if (Array.IndexOf(boosts, item.itemCode) is >= 0 and var boost)
            {
                // Time left of exactly zero still counts as running; below zero the flag drops,
                // and the text is left alone since the cover that holds it goes.
                var left = item.endDate_dateTime - Registry.nowTime;
                useBonusDataList[boost].SetData(left >= TimeSpan.Zero);
                if (left >= TimeSpan.Zero) uiBonusEquipSlot[boost].ShowLeft(left);
            }
        RefreshUI_BonusSlot();
        // Adds the time of this tick and compares in one step; ShowWaits sets the sum back to 0,
        // also when a boost has just started or ended.
        if ((sinceWaits += Clock.RealDelta) >= Coupons.RefreshSeconds) ShowWaits();
    }

    public void ClickSkillBtn(string itemCode)
    {
        SkillChoice.Toggle(itemCode);
        RefreshUI_SkillSlot();
    }

    // Both slots are taken: they show that one has to be emptied first.
    public void RefuseAnother()
    {
        Util.PlaySound(Cue.Refused, UISound.Trigger.Custom);
        foreach (var slot in uiSkillEquipSlot) slot.mainGO.RestartTweens();
        SayFull(true);
    }

    void SayFull(bool isFull)
    {
        const float Seconds = 4;
        // Measured on the real clock: called at 10 it stores 14, and the first Tick after that
        // puts the usual heading back.
        saysFullUntil = isFull ? Clock.RealNow + Seconds : 0;
        (uiFull.Text, uiFull.Color) = (Text(isFull ? FullText : SlotsText), isFull ? Theme.Signal : Theme.Mist);
    }

    [Handler]
    public void OnClick_EquipSlot(int n)
    {
        if (n >= Slots) return;
        InitSkillSlot(n);
        RefreshUI_SkillSlot();
        // Emptying a slot changes the marks in the list, too, but no cell is added or removed, so
        // each one only reads its mark again.
        foreach (var cell in uiScrollView.lobbyGrid.Object.AllInChildren<SkillItem>()) cell.InitSelectMark();      // the list stays where it is
    }

    [Handler]
    public void OnClick_AdEquipSlot(int n)
    {
        // The range is tested first, so that boosts[n] is not read outside the array; past this
        // line boost is a known item.
        if (n is < 0 or >= Slots || GameFactory.FindItem(boosts[n]) is var boost && boost == null) return;
        if (!Coupons.AdBoost.IsReady)
        {
            Refuse(Coupons.AdBoost.Refusal);
            return;
        }
        // Set before the advert is shown, so that Data already names the boost that was asked for.
        Data.SetBuyItemId(boost.iFactoryIndex);
        Coupons.ShowAdvert();
    }

    public Steps OnSend_EquipSkill(Action<bool> onComplete) => SkillChoice.Save(onComplete);
}
