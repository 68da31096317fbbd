/*
 * Ties the normal quests to the player's progress rows, the quest table and the server. Refresh
 * loads the rows, rebuilds the list of open quests and then updates the mark and the page.
 * SaveMission packs counted amounts into one text, sends it and starts a Refresh when the server
 * took it. Reward claims through _Reward and shows what was given. A derived class can choose
 * another layer and, through Keep, another place for new rows.
 */
using System.Globalization;
using System.Text;

namespace Game;

// Daily and weekly quests, and those that lead through the game.
public class MissionProc_Normal : Mission_BaseManager
{
    protected const int RewardWindow = 110;

    public MissionProc_Normal() : this(eMissionLayer.NormalMission) { }
    protected MissionProc_Normal(eMissionLayer layer) : base(eMissionManager.Mission, layer) { }

    protected override IReadOnlyList<MissionData> Records => Me.missiondata;
    public override ovQuestFactoryItemBase? GetMissionFactoryItem(int key) => GameFactory.Find<ovQuestInfo>(key);
    public override ovFactoryBase? GetFactoryItems() => Tables.GetFactoryItems<ovQuestInfo>();

    public override int AddTempMissionData(MissionData data)
    {
        Keep(new(data));
        return base.AddTempMissionData(data);
    }

    /// <summary>
    /// Decides where a newly opened quest's row is stored. An override must put it where Records
    /// finds it, since the base method runs right after.
    /// </summary>
    protected virtual void Keep(st_MissionData row) => Me.missiondata.Add(row);

    /// <summary>
    /// The VIP level is needed in every case, and the view condition comes on top. Chapter and Coop
    /// both compare the current stage, so a view value of 30 opens the quest from stage 30 on;
    /// other conditions ask nothing more.
    /// </summary>
    public override bool CheckConditions(ovQuestFactoryItemBase factoryItem, MissionData? data) =>
        factoryItem is ovQuestInfo quest && Me.VIP_Level >= quest.iVIPLevel && quest.eViewCondition switch
        {
            EViewCondition.Level => QZManager.GetLevelFromExp(EExpType.User, Me.UserEXP) >= quest.iViewValue,
            EViewCondition.chapter or EViewCondition.Coop => Me.CurrentStageID >= quest.iViewValue,
            _ => true,
        };

    public override Steps Refresh(bool refresh_UI, Action<bool>? onComplete)
    {
        bool ok = false;
        yield return Wait.For(Data.LoadMission(Me.USN, done => ok = done));
        yield return Wait.Frame;
        if (ok)
        {
            // Must come before CheckNewMark, which counts over the list of open quests that is
            // rebuilt here. After a failed load the old list stays as it was.
            CreateDataList();
            CheckNewMark();
            if (Pop_Mission.instance != null) Pop_Mission.instance.UpdatePage();
        }
        onComplete?.Invoke(ok);
    }

    /// <summary>
    /// With nothing to send, the server is not asked and the callback hears false.
    /// </summary>
    public override Steps SaveMission(List<int> save_data, Action<bool>? onComplete)
    {
        bool ok = false;
        string progress = CreateQuestStr(save_data);
        if (progress != "")
        {
            yield return Wait.For(Data.SaveMission(Me.USN, progress, done => ok = done));
            // Started but not waited for. Refresh takes at least a frame, so the mark below is
            // still counted from the old list; Refresh counts it again after a good load.
            if (ok) Run(Refresh(true, null));
            CheckNewMark();
        }
        onComplete?.Invoke(ok);
    }

    // Names and amounts, each followed by a comma. The server knows quests by the names of what they ask for; some share one.
    public static string CreateQuestStr(List<int> save_data)
    {
        // The list holds pairs of quest key and amount. An odd length cannot be paired, and the
        // empty text makes SaveMission send nothing.
        if (save_data.Count % 2 != 0) return "";
        var names = new List<string>();
        var amounts = new List<int>();
        for (int i = 0; i < save_data.Count; i += 2)
        {
            var quest = GameFactory.Find<ovQuestInfo>(save_data[i]);
            if (quest == null) continue;
            // Amounts under one name are added up: pairs whose quests ask for A, A and B with 2, 1
            // and 4 become "A,3,B,4,".
            int known = names.IndexOf(quest.strClearCondition);
            if (known >= 0) amounts[known] += save_data[i + 1];
            else
            {
                names.Add(quest.strClearCondition);
                amounts.Add(save_data[i + 1]);
            }
        }
        var text = new StringBuilder();
        // The invariant culture keeps the numbers in the same form whatever language the device
        // uses.
        for (int i = 0; i < names.Count; i++) text.Append(CultureInfo.InvariantCulture, $"{names[i]},{amounts[i]},");
        return text.ToString();
    }

    public override Steps Reward(int mission_key, Action<bool>? onComplete)
    {
        isRewarding = true;
        st_MissionRewardData[]? given = null;
        yield return Wait.For(_Reward(mission_key, rows => given = rows));
        if (given != null)
        {
            // The item's code comes from the quest table and only its count from the reply; a key
            // that the table lacks gives an empty code.
            string code = GetMissionFactoryItem(mission_key) is var quest && quest != null ? quest.RewardItemCode : "";
            HideWait();
            // A granted claim without rows opens no window, yet the callback still hears true.
            if (given.Length > 0) ShowReward(RewardWindow, code, given[0].vgive_count);
        }
        // Cleared before the callback, so that a RefreshUI called from there is not held back.
        isRewarding = false;
        onComplete?.Invoke(given != null);
    }

    // Tells what was given; null when the server refused.
    public Steps _Reward(int mission_key, Action<st_MissionRewardData[]?> onComplete)
    {
        ShowWait();
        (bool ok, st_MissionRewardData[] given) = (false, []);
        yield return Wait.For(Data.RewardMission(Me.USN, mission_key, (done, rows) => (ok, given) = (done, rows)));
        if (ok) yield return Wait.For(FollowReward(mission_key));
        else TellRefused();
        onComplete(ok ? given : null);
    }

    public override void CheckNewMark()
    {
        Me.missioncount = CountCleared();
        if (Lobby != null) Mark(Lobby.objNewMissionMark, Me.missioncount);
    }

    public override void RefreshUI()
    {
        if (!isRewarding && GlobalUI.instance != null && PopUps.currentPopUpPage is Pop_Mission page) page.UpdatePage();
    }
}
