namespace Game;

// Soldiers sent away for a reward.
public sealed partial class QZManager
{
    public Steps GetSendTroopList(OnWebNetworkComplete onComplete) =>
        Ask(_protocol.GetSendTroopList, onComplete, "GetSendTroopList() Error.");

    public Steps SetSendTroopInfo(int slot_no, int map_idx, long char_isn, long weapon_isn, OnWebNetworkComplete onComplete) =>
        InTurn(onComplete,
        [
            Logged("SetSendTroopInfo() Error.", done => _protocol.SetSendTroopInfo(Me.USN, slot_no, map_idx, char_isn, weapon_isn, done)),
            Logged("SetSendTroopInfo() -> GetSendTroopList() Error.", done => _protocol.GetSendTroopList(Me.USN, done)),
        ]);

    // The hours away count for the quests. A refused claim counts nothing: it can be tried again and again.
    public Steps RewardSendTroop(int slot_no, int map_idx, long char_isn, long weapon_isn, int gacha_no, bool pass_f,
        OnWebNetworkComplete onComplete)
    {
        bool ok = false;
        int hours = GameFactory.Find<ovSendTroopInfo>(map_idx) is var place && place != null ? place.iTimeCost / 60 : 0;
        yield return Run(Both());
        onComplete(ok);

        Steps Both()
        {
            yield return Wait.For(
                _protocol.RewardSendTroop(Me.USN, slot_no, map_idx, char_isn, weapon_isn, gacha_no, pass_f, done => ok = done));
            var away = new Quest_CountData(ENewCondition.TotalDispatchTime, hours, eMissionLayer.ALL);
            if (ok) yield return Wait.For(WebProtocols.ReportAndWait(away));
            else Log.Error("RewardSendTroop() Error.");
        }
    }

    // All that a dispatch may have changed, as far as it can be fetched.
    public Steps ReloadBelongings(OnWebNetworkComplete onComplete) =>
        InTurn(onComplete, [Anyway(Characters), Anyway(Weapons), Anyway(Items), Anyway(Profile)]);

    public bool CheckEndedSendTroop() => Me.sendTroopData.Exists(troop => troop.isActiveTroop && troop.Remaining_time < 1);

    // What the phone is to say when each of them is back.
    public List<LocalPushData> GetRemainDispatchTime()
    {
        var away = new List<LocalPushData>();
        for (int i = 0; i < Me.sendTroopData.Count; i++)
            if (Me.sendTroopData[i] is { Remaining_time: >= 1 and var seconds } troop
                && GameFactory.Find<ovSendTroopInfo>(troop.mapNum) is var place && place != null)
                away.Add(new(eLocalPushIDs.Dispatch_1 + i, $"{seconds}", Util.GetStringLanguageTable(place.iMapNameLanguageTable)));
        return away;
    }
}
