using System.Globalization;

namespace Game;

// The window of the weapons' records: the categories, and of the chosen one its figures and missions.
public sealed class POP_GunRecord : PopUpPage
{
    [Stored] public Listing uiRecordScrollView;
    [Stored] public GunMissionItem[] missions = [];
    [Stored] public Label UI_Winning_Rate, UI_Winning_WinLose, UI_KDA_Rate, UI_KDA_KillDeath, UI_HeadShot_Rate, UI_HeadShot_HeadKillnoHeadKill;

    public readonly GunRecordMap gunRecord = new();
    public int selectIndex;

    public override void EnterPopUp()
    {
        selectIndex = 0;
        List([]);
        InitPage();
        Run(MissionCore.Get(eMissionManager.GunMission).Refresh(false, _ =>
        {
            gunRecord.Init();
            List(gunRecord.KeyInfo);
            if (gunRecord.KeyInfo.Count > 0) RefershPage(gunRecord.KeyInfo[0]);
        }));
    }

    void List(IReadOnlyList<int> keys) => uiRecordScrollView.Show(keys, (GunRecordItem cell, int key) => cell.Draw(key, key == selectIndex));

    public void InitPage()
    {
        UI_Winning_WinLose.Text = UI_KDA_KillDeath.Text = UI_HeadShot_HeadKillnoHeadKill.Text = "0/0";
        UI_Winning_Rate.Text = UI_KDA_Rate.Text = UI_HeadShot_Rate.Text = "0%";
        foreach (var row in missions) row.SetEmpty();
    }

    public void RefreshPage() => RefershPage(selectIndex);

    public void RefershPage(int key)
    {
        selectIndex = key;
        uiRecordScrollView.Redraw();
        if (Me.gunRecordInfo.Find(record => record.index == key) is not { } record) return;
        UI_Winning_WinLose.Text = $"{record.win}/{record.lose}";
        UI_Winning_Rate.Text = GetWinningRateFromValues(record.win, record.lose);
        UI_KDA_KillDeath.Text = $"{record.kill}/{record.death}";
        UI_KDA_Rate.Text = GetKDARateFromValues(record.kill, record.death);
        UI_HeadShot_HeadKillnoHeadKill.Text = $"{record.headshot}/{record.kill}";
        UI_HeadShot_Rate.Text = GetHeadShotFromValues(record.headshot, record.kill);
        var keys = gunRecord.missionMap.GetValueOrDefault(key, []);
        for (int i = 0; i < missions.Length; i++)
            if (i < keys.Count) missions[i].Set(keys[i]);
            else missions[i].SetEmpty();
    }

    public static string GetWinningRateFromValues(int win, int lose) => Figure(win, win + lose, 100) + "%";
    public static string GetKDARateFromValues(int kill, int death) => Figure(kill, death, 1);
    public static string GetHeadShotFromValues(int headshot, int kill) => Figure(headshot, kill, 100) + "%";

    static string Figure(float part, int whole, int scale) => (part / Math.Max(whole, 1) * scale).ToString("0.00", CultureInfo.InvariantCulture);

    // The categories in the order of the list, and the missions of each.
    public sealed class GunRecordMap
    {
        const int KeyLimit = 100;       // the table's keys have gaps, and two digits

        public readonly List<int> KeyInfo = [];
        public readonly Dictionary<int, List<int>> missionMap = [];

        public void Init()
        {
            if (KeyInfo.Count > 0) return;
            for (int key = 1; key < KeyLimit; key++)
            {
                if (GameFactory.Find<ovGunRecordInfo>(key) == null) continue;
                KeyInfo.Add(key);
                var keys = missionMap[key] = [];
                for (int mission = key * 100 + 1; GameFactory.Find<ovGunRecordMissionInfo>(mission) != null; mission++) keys.Add(mission);
            }
        }
    }
}
