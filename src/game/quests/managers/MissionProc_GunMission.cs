/*
 * Ties the weapon record missions to their progress rows, their table and their server calls.
 * Reward drives a claim: _Reward asks the server and hands back the rows, then Reward counts the
 * claim, shows the first row and reads the mail. The pages stay untouched until isRewarding is
 * cleared.
 */
namespace Game;

// The missions of the weapons' records. A mission's key is its record's times 100, plus its number there.
public sealed class MissionProc_GunMission() : Mission_BaseManager(eMissionManager.GunMission, eMissionLayer.GunMission)
{
    const int RewardWindow = 100;

    protected override IReadOnlyList<MissionData> Records => Me.gunMissionData;
    public override ovQuestFactoryItemBase? GetMissionFactoryItem(int key) => GameFactory.Find<ovGunRecordMissionInfo>(key);
    public override ovFactoryBase? GetFactoryItems() => Tables.GetFactoryItems<ovGunRecordMissionInfo>();

    public override int AddTempMissionData(MissionData data)
    {
        // Added before the base method runs, so that Records already holds the row.
        Me.gunMissionData.Add(new(data));
        return base.AddTempMissionData(data);
    }

    /// <summary>
    /// No level, stage or date is asked for: a mission of this table is open as far as this test
    /// goes.
    /// </summary>
    public override bool CheckConditions(ovQuestFactoryItemBase factoryItem, MissionData? data) => factoryItem is ovGunRecordMissionInfo;

    public override Steps Refresh(bool refresh_UI, Action<bool>? onComplete) =>
        Reload(done => Web.GetGunMissionInfo(Me.USN, new(done)), refresh_UI, onComplete);

    public override Steps SaveMission(List<int> save_data, Action<bool>? onComplete) =>
        SaveEach(save_data, (key, number, count) => Web.SaveGunMission(Me.USN, key, number, count, static _ => { }), onComplete);

    public override Steps Reward(int mission_key, Action<bool>? onComplete)
    {
        isRewarding = true;
        // Null means refused, while an empty array means that the claim went through with nothing
        // to show. The callback therefore tests for null and not for the length.
        RewardGunMissionData[]? given = null;
        yield return Wait.For(_Reward(mission_key, rows => given = rows));
        if (given != null)
        {
            yield return Wait.For(CountReward(mission_key));        // a second time: so these claims count
            HideWait();
            if (given.Length > 0) ShowReward(RewardWindow, given[0].vitemcode, given[0].vgive_count);
            yield return Wait.For(Data.ReadMail(false, static _ => { }));
        }
        // Cleared before RefreshUI below, which would otherwise return without drawing the page.
        isRewarding = false;
        onComplete?.Invoke(given != null);
        RefreshUI();
    }

    // Tells what was given; null when the server refused.
    public Steps _Reward(int mission_key, Action<RewardGunMissionData[]?> onComplete)
    {
        ShowWait();
        (bool ok, RewardGunMissionData[] given) = (false, []);
        // The key is split for the server: 1203 becomes record 12 and number 3.
        yield return Wait.For(Web.RewardGunMission(Me.USN, mission_key / 100, mission_key % 100,
            (done, rows) => (ok, given) = (done, rows)));
        if (ok) yield return Wait.For(FollowReward(mission_key));
        else TellRefused();
        onComplete(ok ? given : null);
    }

    public override void CheckNewMark()
    {
        // Counts the open missions that are cleared and not over, so it is right only once the
        // list of open missions has been built.
        Me.gunMissionCnt = CountCleared();
        if (Lobby != null) Mark(Lobby.objNewGunMissionMark, Me.gunMissionCnt);
    }

    public override void RefreshUI()
    {
        if (!isRewarding && GlobalUI.instance != null && PopUps.FindPopup(EPopUpMenu.POP_GunRecord) is POP_GunRecord page && page.IsShow())
            page.RefreshPage();
    }
}
