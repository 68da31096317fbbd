using System.Linq;

namespace Game;

// The window of the normal quests: a tab for each kind, and one for what opens next.
public sealed class Pop_Mission : PopUpPage
{
    const int DailyCounting = 99, WeeklyCounting = 10099;       // they count the others, and stand above the list
    const int LastUnlockStep = 48;

    [Stored] public Toggle[] uiSlotToggle = [];                 // these three by EQuestType
    [Stored] public Listing[] uiScrollView = [];
    [Stored] public SceneObject[] newMark = [];
    [Stored] public MissionItem countMission;

    public readonly Dictionary<EQuestType, List<st_MissionData>> data = [];
    public EQuestType currentkey = EQuestType.None;

    public static Pop_Mission? instance => Only<Pop_Mission>.Live;
    static Mission_BaseManager Manager => MissionCore.Get(eMissionManager.Mission);

    protected override void Created()
    {
        Only<Pop_Mission>.Offer(this);
        bPopUpOpen = true;
    }

    public override void EnterPopUp()
    {
        UnlockPop_Control.Instance.GetUnLockTable(Me.UserUnlockIndex > LastUnlockStep ? 1 : Me.UserUnlockIndex, XML_TYPE.Mission);
        currentkey = EQuestType.Daily;
        Util.InitRadioBtnControl(uiSlotToggle, 0, false);
        if (MissionCore.instance == null) return;
        MissionCore.instance.isRewarding = false;
        UpdatePage();
        Run(GetInfo());
    }

    public Steps GetInfo() => Manager.Refresh(true, null);

    public void UpdatePage()
    {
        RefreshhData();
        ReflashItem();
    }

    // What can be claimed comes first.
    public void RefreshhData()
    {
        foreach (var rows in data.Values) rows.Clear();
        foreach (var row in Manager.nowList.Select(Manager.GetMissionData).OfType<st_MissionData>().OrderBy(row => !row.clear_f))
        {
            var quest = GameFactory.Find<ovQuestInfo>(row.mission_Key);
            if (!row.view_f || quest == null || quest.QuestType == EQuestType.None) continue;
            if (row.mission_Key is not (DailyCounting or WeeklyCounting)) RowsOf(quest.QuestType).Add(row);
        }
        for (int tab = 0; tab < newMark.Length; tab++) newMark[tab].Active = RowsOf((EQuestType)tab).Exists(row => row.clear_f && !row.end_f);
    }

    List<st_MissionData> RowsOf(EQuestType type) => data.TryGetValue(type, out var rows) ? rows : data[type] = [];

    public void ReflashItem()
    {
        if ((int)currentkey >= uiScrollView.Length) return;
        for (int tab = 0; tab < uiScrollView.Length; tab++) uiScrollView[tab].Object.Active = tab == (int)currentkey;
        var list = uiScrollView[(int)currentkey];
        if (currentkey == EQuestType.UnLock)
            list.Show(UnlockPop_Control.UnLockMissionTable, (UnLock_MissionItem cell, UnLockTableInfo row) => cell.SetItem(row));
        else list.Show(RowsOf(currentkey), (MissionItem cell, st_MissionData row) => cell.SetItem(row));
        DrawCountingMission();
    }

    [Handler]
    public void ChangeGrid()
    {
        int tab = Array.FindLastIndex(uiSlotToggle, toggle => toggle.Value);
        var type = tab < 0 ? EQuestType.None : (EQuestType)tab;
        if (type != currentkey) ReserItem(type);
    }

    public void ReserItem(EQuestType type)
    {
        currentkey = type;
        ReflashItem();
    }

    public void DrawCountingMission()
    {
        countMission.Object.Active = currentkey is EQuestType.Daily or EQuestType.Weekly;
        int key = currentkey == EQuestType.Daily ? DailyCounting : WeeklyCounting;
        if (countMission.Object.Active) countMission.SetItem(Me.missiondata.Find(row => row.mission_Key == key));
    }

    public void RewardMission(st_MissionData row)
    {
        if (MissionCore.instance == null || MissionCore.instance.isRewarding) return;
        MissionCore.Reward(eMissionManager.Mission, row.mission_Key, null);
        MissionCore.UpdateQuestInfo();
        UpdatePage();
    }

    public void Click_QuickMove(int key)
    {
        var quest = GameFactory.Find<ovQuestInfo>(key);
        if (quest != null) Lobby.QuickMovePage(quest.MoveLocation);
    }

    [Handler] public void ServiceMsg() => Say(112);

    public override void ClosePopUp()
    {
        if (MissionCore.instance != null)
        {
            Manager.CheckNewMark();
            MissionCore.instance.isRewarding = false;
        }
        foreach (var mark in newMark) mark.Active = false;
        base.ClosePopUp();
    }
}
