/*
 * Keeps the state of the current match and of the acts, and sends match results to the server.
 * SaveGamePlay runs three steps in a row: the record of the match, the weapon scores through
 * SaveGunScoreAndMission, and the report to the quests. RequestActPlayReset asks for a reset and
 * then reloads the acts and the profile. The small setters and getters only share fields with the
 * rest of the class.
 */
namespace Game;

// The last match, and the acts that the player has played.
public sealed partial class QZManager
{
    public GamePlayID? GamePlayID => _playid;               // of the match that the player plays or has played; null before the first
    public void InitializeGamePlayID() => _playid = new();

    public void ClearActPlayInfo() => _actplayinfo.Clear();
    /// <summary>
    /// Keyed by play_type, so a newer entry replaces the older one.
    /// </summary>
    public void SetActPlayInfo(ActPlayInfo data) => _actplayinfo[data.play_type] = data;
    public ActPlayInfo? GetActPlayInfo(int playtype) => _actplayinfo.GetValueOrDefault(playtype);
    public void SaveCrtActPlayIndex(int value) => iCurrentAct = value;
    public ActPlayInfo? GetCrtActPlayInfo() => GetActPlayInfo(iCurrentAct);

    public void ClearStarCount() => _starCountList.Clear();
    /// <summary>
    /// Adds without looking for an older entry, and GetActStarPoint takes the first match. Call
    /// ClearStarCount before filling the list again, or the old rate is still the one found.
    /// </summary>
    public void SetStarCount(StarCountData data) => _starCountList.Add(data);
    public int GetActStarPoint(int battleindex) => _starCountList.Find(star => star.game_type == battleindex)?.clear_rate ?? 0;

    public void SetActStep(bool set) => bActStep = set;
    public bool GetActStep() => bActStep;
    public void SetNextStep(bool set) => bNextStep = set;
    public bool GetNextStep() => bNextStep;

    public void SaveClearRate(int rate) => iClearRate = rate;
    public int GetClearRate() => iClearRate;

    // The match was played, whatever becomes of its record: the quests count it.
    public Steps SaveGamePlay(GameSaveData data, OnWebNetworkComplete onComplete)
    {
        // Set by the first step alone: the caller learns whether the match was recorded, but not
        // how the weapon scores or the quest report went, and hears it after all three.
        bool ok = false;
        yield return Run(Both());
        onComplete(ok);

        Steps Both()
        {
            yield return Wait.For(_protocol.SaveGamePlay(data, done => ok = done));
            if (!ok) Log.Error("SaveGamePlay() Error.");
            yield return Wait.For(SaveGunScoreAndMission(data));
            yield return Wait.For(WebProtocols.ReportAndWait(
                new Quest_CheckValueData(ENewCondition.IngamePlay, 1, Util.GetGameTypeIndex(), eMissionLayer.ALL)));
        }
    }

    /// <summary>
    /// The protocol takes these values in another order, with clearAuto and the buff items ahead of
    /// char_isn. Many neighbours have the same type, so a swapped pair would still compile.
    /// </summary>
    public Steps RequestGameResult(long usn, int gamePlayid, int gameTypeid, long char_isn,
        long m1_isn, long m2_isn, bool clearAuto, int win, int ranking, uint pvp_room_no,
        string buffitem_01, string buffitem_02, string buffitem_03, string buffitem_04,
        int add_gold, int aid_point, int kill_count, int assist_count, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.GetGameResult(usn, gamePlayid, gameTypeid, clearAuto, buffitem_01, buffitem_02, buffitem_03, buffitem_04,
                char_isn, m1_isn, m2_isn, win, ranking, pvp_room_no, add_gold, aid_point, kill_count, assist_count, done),
            onComplete, $"RequestGameResult() Error - GamePlayID: {gamePlayid} GameTypeID: {gameTypeid}");

    public Steps GetActPlayInfo()
    {
        // This is no iterator: the table is emptied at the call itself, before the returned steps
        // run.
        ClearActPlayInfo();
        return Ask(_protocol.GetActPlayInfo, Ignore, "_GetActPlayInfo() - _GetActPlayInfo() Error.");
    }

    // Tells how the purchase went; what it has changed is fetched in any case.
    public Steps RequestActPlayReset(int play_type, OnWebNetworkComplete onComplete)
    {
        // Kept apart from the chain's own result, which the last callback ignores. The assignment
        // inside done stores the answer and passes it on at once.
        bool bought = false;
        return InTurn(_ => onComplete(bought),
        [
            Anyway(Logged("RequestActPlayReset() Error.",
                done => _protocol.RequestActPlayReset(Me.USN, play_type, ok => done(bought = ok)))),
            Anyway(Logged(nameof(RequestActPlayReset), "_GetActPlayInfo", done => _protocol.GetActPlayInfo(Me.USN, done))),
            Anyway(Logged(nameof(RequestActPlayReset), "GetUserInfo", Profile)),
        ]);
    }
}
