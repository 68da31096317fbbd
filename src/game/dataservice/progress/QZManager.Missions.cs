/*
 * Passes the loading, saving and claiming of quests to the server, and books the weapon results of
 * a match. SaveGunScoreAndMission walks through the equipped weapons and hands each one with an
 * item code to _SaveGunScoreAndMission. That method saves up to three records per weapon and
 * reports each to the quests, one request after the other. The records are fetched again once,
 * when the weapons are done.
 */
namespace Game;

// Quests: what the quest engine loads, saves and claims.
public sealed partial class QZManager
{
    public Steps LoadMission(long usn, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.LoadMissionResult(usn, done), onComplete, "LoadMission() Error.");

    public Steps SaveMission(long usn, string clear_value, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.SaveMissionResult(usn, clear_value, done), onComplete, "SaveMission() Error.");

    public Steps RewardMission(long usn, int mission_no, Action<bool, st_MissionRewardData[]> onComplete)
    {
        (bool ok, st_MissionRewardData[] rewards) = (false, []);
        // The callback only stores the answer; it is handed on after the request has ended.
        // Without a callback the caller gets false and an empty array.
        yield return Run(_protocol.RewardMission(usn, mission_no, (done, given) => (ok, rewards) = (done, given)));
        if (!ok) Log.Error("RewardMission() Error.");
        onComplete(ok, rewards);
    }

    // What a reward may have changed. Each part is fetched whatever became of the others.
    public Steps GetRewarded(OnWebNetworkComplete onComplete) => InTurn(onComplete, [Anyway(Items), Anyway(Characters), Anyway(Profile)]);

    // After a match: what was done with each of the player's weapons counts for the weapon's own record,
    // for that of its class and for that of all weapons.
    public Steps SaveGunScoreAndMission(GameSaveData data)
    {
        if (Registry.MyPlayer is not { } me) yield break;
        foreach (var weapon in me.EquippedWeapon)
            if (weapon.itemcode != "") yield return Wait.For(_SaveGunScoreAndMission(weapon.itemcode, data));
        yield return Wait.For(_protocol.GetGunRecordInfo(Me.USN, Ignore));
    }

    Steps _SaveGunScoreAndMission(string equipedItemCode, GameSaveData data)
    {
        int index = Util.GetFactoryIndexFromItemCode(equipedItemCode);
        // A weapon without a table row gets -1 as the index of its own record; the class and the
        // total are looked up all the same.
        int own = GameFactory.Find<ovWeaponInfo>(index) is var gun && gun != null ? gun.gunRecordIndex : -1;
        ovGunRecordInfo?[] records = [First(row => row.iFactoryIndex == own),
            First(row => equipedItemCode.StartsWith($"{row.guntype}", StringComparison.Ordinal)),
            First(row => row.title_info.ToUpperInvariant() == "ALL")];
        foreach (var record in records)
        {
            if (record == null) continue;
            // Read by the weapon's index, not the record's: 5 kills and 2 headshots go as 5 and 2
            // into each record found.
            int kills = Of(eData.kill), headshots = Of(eData.headShot);
            // A clear_rate of 1 sets the first flag, 2 the second, and another value neither.
            // Deaths come from the match as a whole, the other counts from the weapon.
            yield return Wait.For(_protocol.SaveGunRecord(Me.USN, record.title_info,
                data.clear_rate == 1 ? 1 : 0, data.clear_rate == 2 ? 1 : 0, kills, data.death, Of(eData.assist), headshots, Ignore));
            yield return Wait.For(WebProtocols.ReportAndWait(Did(ENewCondition.IngamePlay, 1),
                Did(ENewCondition.KillCount, kills), Did(ENewCondition.HeadShotCount, headshots)));

            Quest_Data Did(ENewCondition what, int count) =>
                new Quest_CheckValueData(what, count, record.iFactoryIndex, eMissionLayer.GunMission);
        }

        int Of(eData counter) => Registry.gunScoreReport.GetValue(index, counter);
        static ovGunRecordInfo? First(Predicate<ovGunRecordInfo> fits) => GameFactory.First(fits);
    }
}
