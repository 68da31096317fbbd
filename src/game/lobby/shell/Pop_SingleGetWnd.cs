namespace Game;

// Shows what the player has received, one thing after another. A new weapon gets a pop-up of its own first.
// Who opens it adds the things, chooses the button and lets it begin: AddItem…, ShowButton, OpenUI.
public sealed class Pop_SingleGetWnd : PopUpPage
{
    public enum ItemType { Normal = 0, Cartridge = 1, Weapon = 2 }

    public sealed class MailRewardItem
    {
        public string itemcode = "";
        public int cnt;
        public int uiindex;             // its slot
        public ItemType itemtype;
        public long isn;
    }

    const int RewardsText = 21029;
    const int OpensMail = 2;            // the button's behaviour
    static readonly TimeSpan waitSecond = TimeSpan.FromMilliseconds(200);

    [Stored] public SceneObject[] objGetWndType = [];       // layouts; their children are the slots
    [Stored] public Button[] bt_ok = [];
    [Stored] public Label heading;

    public readonly List<MailRewardItem> data = [];
    public readonly List<PopMailRewardItem> ui = [];        // the slots of the layout in use
    public readonly List<int> showUIPool = [];              // still to be revealed

    Grid? objselectGrid;
    DateTime showTextTimer;
    bool canEvent = true;               // nothing has been revealed yet
    public int GetWndType, Btntype;
    public bool isOverlap;              // equal things share a slot
    bool bCheckFx;                      // the weapon's pop-up is open
    int stopIndex = -1;                 // what waits for it

    // Begins to show what has come all at once; the button is still to be shown. None where there are no pop-ups yet.
    public static Pop_SingleGetWnd? Open(int kind, params ReadOnlySpan<(string Code, int Count)> things)
    {
        PopUps.PopUpClick(EPopUpMenu.POP_SingleGetWnd, kind);
        if (PopUps.FindPopup(EPopUpMenu.POP_SingleGetWnd) is not Pop_SingleGetWnd window) return null;
        foreach (var (code, count) in things) window.AddItem(code, count, 0);
        window.OpenUI();
        return window;
    }

    // The same under a heading of its own, and at once with the button.
    public static void Present(int headingText, params ReadOnlySpan<(string Code, int Count)> things)
    {
        const int oneRow = 110, twoRows = 210, mostInARow = 5;
        var window = Open(things.Length <= mostInARow ? oneRow : twoRows, things);
        if (window == null) return;
        window.heading.Text = Text(headingText);
        window.ShowButton(0);
    }

    // The same for one thing. A gun has a window of its own, where it can be equipped.
    public static void PresentOne(int headingText, string code, int count)
    {
        if (Belongings.OwnsWeapon(code)) PopGetWeapon.Present(code, headingText);
        else Present(headingText, (code, count));
    }

    // Three digits: the layout counted from 1, the button's behaviour, and 1 to put equal things together.
    public override void EnterPopUp(int errcode)
    {
        showUIPool.Clear();
        heading.Text = Text(RewardsText);
        foreach (var slot in ui) slot.CloseUI();
        (canEvent, bCheckFx, stopIndex) = (true, false, -1);
        showTextTimer = Clock.Local + waitSecond;
        (GetWndType, Btntype, isOverlap) = (errcode / 100 - 1, errcode % 100 / 10, errcode % 10 == 1);

        ui.Clear();
        data.Clear();
        objselectGrid = null;
        PopMailRewardItem.ChangeObject(objGetWndType, GetWndType);
        if (GetWndType >= 0 && GetWndType < objGetWndType.Length) TakeSlots(objGetWndType[GetWndType]);
        ShowButton(-1);
    }

    void TakeSlots(SceneObject layout)
    {
        objselectGrid = layout.Get<Grid>();
        foreach (var child in layout.Children)
        {
            var slot = child.Get<PopMailRewardItem>();
            if (slot == null) continue;
            ui.Add(slot);
            slot.CloseUI();
            child.Active = false;
        }
    }

    public void AddItem(string itemCode, int itemcnt, long isn)
    {
        if (isOverlap && data.Find(reward => reward.itemcode == itemCode) is { } same)
        {
            same.cnt += itemcnt;
            return;
        }
        showUIPool.Add(data.Count);
        data.Add(new() { itemcode = itemCode, cnt = itemcnt, isn = isn, uiindex = data.Count, itemtype = GetItemType(itemCode) });
        for (int i = 0; i < ui.Count; i++)
        {
            if (i >= data.Count) ui[i].CloseUI();
            ui[i].Object.Active = i < data.Count;
        }
        if (data.Count <= ui.Count) ui[data.Count - 1].Appraise(GameFactory.FindItem(itemCode));
        if (objselectGrid != null) objselectGrid.Reposition();
    }

    public static ItemType GetItemType(string itemcode) =>
        itemcode.StartsWith("RR", StringComparison.Ordinal)
            ? ItemType.Cartridge : itemcode.StartsWith('A') ? ItemType.Weapon : ItemType.Normal;

    public void ShowButton(int index)
    {
        for (int i = 0; i < bt_ok.Length; i++) bt_ok[i].Object.Active = i == index;
    }

    public void OpenUI()
    {
        if (canEvent) RevealNext();
        else showUIPool.Add(FirstHidden());
    }

    int FirstHidden()
    {
        for (int i = 0; i < ui.Count; i++)
            if (ui[i].objActive != null && !ui[i].objActive!.Active) return i;
        return Math.Max(0, ui.Count - 1);
    }

    protected override void Tick()
    {
        if (!bCheckFx && !canEvent && Clock.Local >= showTextTimer) RevealNext();
        if (!bCheckFx && Input.Down(Key.Enter) && Array.Exists(bt_ok, static button => button.Object.ActiveInTree)) Click_OK();
    }

    void RevealNext()
    {
        if (showUIPool.Count == 0) return;
        int index = showUIPool[0];
        showUIPool.RemoveAt(0);
        if (index >= data.Count || index >= ui.Count) return;      // more things than slots: the rest is not shown
        var reward = data[index];
        if (reward.itemtype == ItemType.Cartridge) ui[index].SetCartridge(reward.isn);
        else ui[index].SetItem(reward.itemcode, reward.cnt);
        if (reward.itemtype == ItemType.Weapon) ShowWeapon(index, reward);
        else Reveal(index, data.Count > 1 ? Cue.Reward : Cue.OnlyReward);
    }

    void Reveal(int index, [Listed] string cue)
    {
        ui[index].ShowUI();
        canEvent = false;
        showTextTimer = Clock.Local + waitSecond;
        Util.PlaySound(cue, UISound.Trigger.Custom);
    }

    void ShowWeapon(int index, MailRewardItem reward)
    {
        if (LobbyUI.instance != null)
        {
            LobbyUI.instance.bIsJustResult = false;
            LobbyUI.instance.strNewItemcCode = reward.itemcode;
            LobbyUI.instance.iNewWeaponGunStar = QZManager.GetWeaponSpec(reward.isn, 0).weaponGunStar;
        }
        stopIndex = index;
        foreach (var slot in ui) slot.PauseLineEffect();
        bCheckFx = true;
        PopUps.PopUpClick(EPopUpMenu.POP_GetWeapon, GoOn);
        if (!PopUps.IsShow(EPopUpMenu.POP_GetWeapon)) GoOn();      // there is no such pop-up
    }

    // The weapon's pop-up has closed.
    void GoOn()
    {
        foreach (var slot in ui) slot.ResumeLineEffect();
        bCheckFx = false;
        if (stopIndex >= 0) Reveal(stopIndex, Cue.Reward);
        stopIndex = -1;
    }

    [Handler]
    public void Click_OK()
    {
        ClosePopUp();
        if (Btntype == OpensMail) PopUps.PopUpClick(EPopUpMenu.POP_Mail);
        UIUtil.ShowRankUpUI();
    }
}
