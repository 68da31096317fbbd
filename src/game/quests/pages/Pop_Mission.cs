/*
 * Shows the quests in tabs and lets the player claim rewards. RefreshhData sorts the manager's
 * rows into data by quest type, and ReflashItem then puts the current tab's rows on screen, so
 * UpdatePage calls them in that order. The scroll views get their rows through Draw, which reads
 * the same lists by index. currentkey doubles as the index into the tab arrays.
 */
using System.Linq;

namespace Game;

// The window of the normal quests: a tab for each kind, and one for what opens next.
public sealed class Pop_Mission : PopUpPage
{
    const int DailyCounting = 99, WeeklyCounting = 10099;       // they count the others, and stand above the list
    const int LastUnlockStep = 48;
    const int NotYetText = 112;

    // The arrays are by EQuestType.
    [Stored] public Toggle[] uiSlotToggle = [];
    [Stored] public SceneObject[] pages = [], newMark = [];
    [Stored] public JX_ScrollView[] uiScrollView = [];
    [Stored] public JX_ScrollGrid[] objGrid = [];
    [Stored] public Label uiDailyAllClearText, uiWeeklyAllClearText;
    [Stored] public MissionItem countMission;

    public readonly Dictionary<EQuestType, List<st_MissionData>> data = [];
    public readonly List<EQuestType> key = [EQuestType.Daily, EQuestType.Weekly, EQuestType.Score, EQuestType.UnLock];
    public EQuestType currentkey = EQuestType.None;
    EQuestType listed = EQuestType.None;        // its list keeps its place when news of the quests come in

    public static Pop_Mission? instance => Only<Pop_Mission>.Live;
    static Mission_BaseManager Manager => MissionCore.Get(eMissionManager.Mission);
    static User user => Me;

    protected override void Created()
    {
        Only<Pop_Mission>.Offer(this);
        bPopUpOpen = true;
    }

    /// <summary>
    /// EnterPopUp goes back to the daily tab, so the window has to be opened before this is called,
    /// as UnlockItem.OnClick does.
    /// </summary>
    public void ShowUnlocks()
    {
        InitRadioBtnControl(uiSlotToggle, (int)EQuestType.UnLock);
        ReserItem(EQuestType.UnLock);
    }

    // What the client holds is shown at once, and what the server says when it has answered.
    public override void EnterPopUp()
    {
        // An index of 48 is passed on as it is, 49 or more becomes 1. The rows land in
        // UnLockMissionTable, which the unlock tab counts and draws, so this comes before any
        // drawing.
        UnlockPop_Control.Instance.GetUnLockTable(user.UserUnlockIndex > LastUnlockStep ? 1 : user.UserUnlockIndex, XML_TYPE.Mission);
        (currentkey, listed) = (EQuestType.Daily, EQuestType.None);
        // key is read by position here, so it needs an entry for each scroll view.
        for (int tab = 0; tab < uiScrollView.Length; tab++) uiScrollView[tab].RegisterValues(objGrid[(int)key[tab]], CreateUI, Draw);
        InitRadioBtnControl(uiSlotToggle, 0);
        if (MissionCore.instance == null) return;
        // RewardMission does nothing while this is set, so a flag left standing would block every
        // claim.
        MissionCore.instance.isRewarding = false;
        UpdatePage();
        Run(GetInfo());
    }

    public Steps GetInfo()
    {
        if (MissionCore.instance != null) yield return Manager.Run(Manager.Refresh(true, null));
    }

    public static void InitRadioBtnControl(Toggle[] toggles, int index)
    {
        if (toggles.Length == 0) Log.Write("InitRadioBtnControl() : toggle length is Zero");
        else Util.InitRadioBtnControl(toggles, index, false);
    }

    public void UpdatePage()
    {
        RefreshhData();
        ReflashItem();
    }

    // What can be claimed comes first, and marks its tab: the counting quests too, though no list shows them.
    public void RefreshhData()
    {
        foreach (var rows in data.Values) rows.Clear();
        // Keys without data are dropped by OfType. False sorts before true, so rows with clear_f
        // lead, and as the sort is stable the rest keep the order of nowList.
        foreach (var row in Manager.nowList.Select(Manager.GetMissionData).OfType<st_MissionData>().OrderBy(row => !row.clear_f))
        {
            var quest = GameFactory.Find<ovQuestInfo>(row.mission_Key);
            if (row.view_f && quest != null && quest.QuestType != EQuestType.None) RowsOf(quest.QuestType).Add(row);
        }
        for (int tab = 0; tab < newMark.Length; tab++) newMark[tab].Active = RowsOf((EQuestType)tab).Exists(row => row.clear_f);
        // Only after the marks are set: removed earlier, a counting quest that can be claimed
        // would not mark its tab.
        RowsOf(EQuestType.Daily).RemoveAll(row => row.mission_Key == DailyCounting);
        RowsOf(EQuestType.Weekly).RemoveAll(row => row.mission_Key == WeeklyCounting);
        // Judged after the removal, so the text also shows when the counting quest is the only one
        // left.
        uiDailyAllClearText.Object.Active = RowsOf(EQuestType.Daily).Count == 0;
        uiWeeklyAllClearText.Object.Active = RowsOf(EQuestType.Weekly).Count == 0;
    }

    /// <summary>
    /// Gives the live list, so adding or removing changes data itself. A type met for the first
    /// time gets an empty list and a place in key.
    /// </summary>
    List<st_MissionData> RowsOf(EQuestType type)
    {
        if (!key.Contains(type)) key.Add(type);
        return data.TryGetValue(type, out var rows) ? rows : data[type] = [];
    }

    public void ReflashUI() => ReflashItem();

    public void ReflashItem()
    {
        int tab = (int)currentkey;
        // currentkey stays set even when nothing is drawn, so a later call can still show that
        // tab.
        if (tab >= uiScrollView.Length || !IsShow()) return;
        pages.ShowOnly(tab);
        // The unlock rows come from the shared table, not from data.
        int rows = currentkey == EQuestType.UnLock ? UnlockPop_Control.UnLockMissionTable.Count : RowsOf(currentkey).Count;
        if (listed == currentkey) uiScrollView[tab].Refill(rows);
        else uiScrollView[tab].Fill(rows);
        listed = currentkey;
        DrawCountingMission();
    }

    [Handler]
    public void ChangeGrid()
    {
        int tab = Array.FindLastIndex(uiSlotToggle, toggle => toggle.Value);
        var type = tab < 0 ? EQuestType.None : (EQuestType)tab;
        if (type != currentkey) ReserItem(type);
    }

    /// <summary>
    /// Unlike ChangeGrid, this draws even when the type is already the current one.
    /// </summary>
    public void ReserItem(EQuestType type)
    {
        currentkey = type;
        ReflashItem();
    }

    // The tabs keep themselves.
    public void SetMissionTab() { }

    public void DrawCountingMission()
    {
        countMission.Object.Active = currentkey is EQuestType.Daily or EQuestType.Weekly;
        int quest = currentkey == EQuestType.Daily ? DailyCounting : WeeklyCounting;
        // Taken from the player's own rows, because RefreshhData has removed it from the lists.
        if (countMission.Object.Active) countMission.SetItem(user.missiondata.Find(row => row.mission_Key == quest));
    }

    public void CreateUI(JX_ScrollGrid grid, int count)
    {
        var maker = grid.Object.Get<LobbyGrid>();
        if (maker == null) return;
        for (int i = 0; i < count; i++) maker.AddItem();
    }

    public void Draw(JX_ScrollGrid grid, poolingInfo[] slots)
    {
        foreach (var slot in slots)
        {
            if (slot.uiObj == null) continue;
            var (unlock, quest) = (slot.uiObj.Get<UnLock_MissionItem>(), slot.uiObj.Get<MissionItem>());
            if (unlock != null) unlock.SetItem(UnlockPop_Control.UnLockMissionTable.ElementAtOrDefault(slot.dataIndex));
            else if (quest != null)
            {
                // The grid decides the list, not currentkey, so each grid draws its own rows
                // whichever tab is open.
                var rows = RowsOf(GetCategory(grid.Object));
                var row = rows.ElementAtOrDefault(slot.dataIndex);
                quest.SetItem(row);
                // The share done decides: 3 of 4 (0.75) goes before 8 of 20 (0.4).
                quest.ShowNearest(row != null && row == Nearest(rows));
            }
        }
    }

    // To its reward, among those that are still open; the first of several.
    static st_MissionData? Nearest(List<st_MissionData> rows) => rows.Where(row => !row.clear_f && !row.end_f)
        .MaxBy(row => (float)row.clear_count / Math.Max(GameFactory.Find<ovQuestInfo>(row.mission_Key)!.ClearCount, 1));

    /// <summary>
    /// An unknown grid gives None, whose list stays empty because RefreshhData files no quest under
    /// it.
    /// </summary>
    public EQuestType GetCategory(SceneObject gridObject) =>
        Array.FindIndex(objGrid, grid => grid.Object == gridObject) is >= 0 and var tab ? (EQuestType)tab : EQuestType.None;

    public void RewardMission(st_MissionData row)
    {
        if (MissionCore.instance == null || MissionCore.instance.isRewarding) return;
        MissionCore.Reward(eMissionManager.Mission, row.mission_Key, null);
        MissionCore.UpdateQuestInfo();
        UpdatePage();
    }

    /// <summary>
    /// Here key is a quest's number, not the list of types of that name.
    /// </summary>
    public void Click_QuickMove(int key)
    {
        var quest = GameFactory.Find<ovQuestInfo>(key);
        if (quest != null) Lobby.QuickMovePage(quest.MoveLocation);
    }

    [Handler] public void ServiceMsg() => Say(NotYetText);

    public override void ClosePopUp()
    {
        if (MissionCore.instance != null)
        {
            Manager.CheckNewMark();
            MissionCore.instance.isRewarding = false;
        }
        // The next opening sets the marks again through RefreshhData.
        foreach (var mark in newMark) mark.Active = false;
        base.ClosePopUp();
    }
}
