namespace Game;

// The window of the weapons' records: the categories, and of the chosen one its figures and missions.
public sealed class POP_GunRecord : PopUpPage
{
    [Stored] public JX_ScrollView uiRecordScrollView;
    [Stored] public SceneObject objMissionList;             // its children are the rows of the missions
    [Stored] public SceneObject objRecord;                  // figures and missions; hidden while there are none
    [Stored] public UnusedGun unused;
    [Stored] public Label uiChosenTitle;
    [Stored] public Sprite uiChosenImage;
    [Stored] public Label UI_Winning_Rate, UI_Winning_WinLose;
    [Stored] public Label UI_KDA_Rate, UI_KDA_KillDeath;
    [Stored] public Label UI_HeadShot_Rate, UI_HeadShot_HeadKillnoHeadKill;

    public readonly GunRecordMap gunRecord = new();
    public int selectIndex;                                 // the key of the category that is shown; 0: none yet

    public override void EnterPopUp()
    {
        selectIndex = 0;
        uiRecordScrollView.Fill(0);
        InitPage();
        ShowHead();
        ShowMissions([]);
        Run(ShowCategories());
    }

    // The reload is the manager's task, so that it comes to its end also when the window is closed meanwhile.
    Steps ShowCategories()
    {
        var manager = MissionCore.Get(eMissionManager.GunMission);
        yield return manager.Run(manager.Refresh(false, null));
        gunRecord.Init();
        uiRecordScrollView.Fill(gunRecord.KeyInfo.Count, gunRecord);
        if (gunRecord.KeyInfo is [var first, ..]) RefershPage(first);
        else InitPage();
    }

    public void InitPage()
    {
        UI_Winning_WinLose.Text = UI_KDA_KillDeath.Text = UI_HeadShot_HeadKillnoHeadKill.Text = "0/0";
        UI_Winning_Rate.Text = UI_KDA_Rate.Text = UI_HeadShot_Rate.Text = "0%";
    }

    public void RefreshPage() => RefershPage(selectIndex);

    // Without a record of the player, figures and missions stay as they are.
    public void RefershPage(int key)
    {
        selectIndex = key;
        ShowHead();
        uiRecordScrollView.Refresh(false, gunRecord);
        if (RecordOf(key) is not { } record) return;
        ShowFigures(record);
        ShowMissions(gunRecord.MissionsOf(key));
    }

    static GunRecordInfo? RecordOf(int key) => Me.gunRecordInfo.Find(record => record.index == key);

    void ShowHead()
    {
        var category = GameFactory.Find<ovGunRecordInfo>(selectIndex);
        bool isKept = RecordOf(selectIndex) != null;
        (objRecord.Active, unused.Object.Active) = (isKept, !isKept && category != null);
        if (category == null) return;
        (uiChosenTitle.Text, uiChosenImage.SpriteName) = (category.Title, category.image);
        if (!isKept) unused.Show(category);
    }

    void ShowFigures(GunRecordInfo record)
    {
        UI_Winning_WinLose.Text = $"{record.win}/{record.lose}";
        UI_Winning_Rate.Text = GetWinningRateFromValues(record.win, record.lose);
        UI_KDA_KillDeath.Text = $"{record.kill}/{record.death}";
        UI_KDA_Rate.Text = GetKDARateFromValues(record.kill, record.death);
        UI_HeadShot_HeadKillnoHeadKill.Text = $"{record.headshot}/{record.kill}";
        UI_HeadShot_Rate.Text = GetHeadShotFromValues(record.headshot, record.kill);
    }

    void ShowMissions(List<int> keys)
    {
        for (int i = 0; i < objMissionList.Children.Count; i++)
        {
            var row = objMissionList.Children[i].Get<GunMissionItem>();
            if (row == null) continue;
            if (i < keys.Count) row.Set(keys[i]);
            else row.SetEmpty();
        }
    }

    public static string GetWinningRateFromValues(int win, int lose) => Figure(win, win + lose, 100) + "%";
    public static string GetKDARateFromValues(int kill, int death) => Figure(kill, death, 1);
    public static string GetHeadShotFromValues(int headshot, int kill) => Figure(headshot, kill, 100) + "%";

    static string Figure(float part, int whole, int scale) =>
        (part / Math.Max(whole, 1) * scale).Written("0.00");

    // The categories in the order of the list, and the missions of each in the order of their numbers.
    public sealed class GunRecordMap
    {
        public readonly List<int> KeyInfo = [];
        public readonly Dictionary<int, List<int>> missionMap = [];

        public List<int> MissionsOf(int key) => missionMap.GetValueOrDefault(key, []);

        public void Init()
        {
            InitKeyInfo();
            InitMissionMap();
        }

        // The table's keys are 1 to the number of its rows.
        public void InitKeyInfo()
        {
            if (KeyInfo.Count > 0) return;
            for (int key = 1; GameFactory.Find<ovGunRecordInfo>(key) != null; key++) KeyInfo.Add(key);
        }

        public void InitMissionMap()
        {
            var table = Tables.GetFactoryItems<ovGunRecordMissionInfo>();
            if (missionMap.Count > 0 || table == null) return;
            foreach (ovGunRecordMissionInfo mission in table)
            {
                if (!missionMap.TryGetValue(mission.related_index, out var keys)) missionMap[mission.related_index] = keys = [];
                keys.Add(mission.iFactoryIndex);
            }
            foreach (var keys in missionMap.Values) keys.Sort();
        }
    }
}
