namespace Game;

// The last match, and the acts that the player has played.
public sealed partial class QZManager
{
    public GamePlayID? GamePlayID => _playid;               // of the match that the player plays or has played; null before the first
    public void InitializeGamePlayID() => _playid = new();

    public void ClearActPlayInfo() => _actplayinfo.Clear();
    public void SetActPlayInfo(ActPlayInfo data) => _actplayinfo[data.play_type] = data;
    public ActPlayInfo? GetActPlayInfo(int playtype) => _actplayinfo.GetValueOrDefault(playtype);
    public void SaveCrtActPlayIndex(int value) => iCurrentAct = value;
    public ActPlayInfo? GetCrtActPlayInfo() => GetActPlayInfo(iCurrentAct);

    public void ClearStarCount() => _starCountList.Clear();
    public void SetStarCount(StarCountData data) => _starCountList.Add(data);
    public int GetActStarPoint(int battleindex) => _starCountList.Find(star => star.game_type == battleindex)?.clear_rate ?? 0;

    public void SetActStep(bool set) => bActStep = set;
    public bool GetActStep() => bActStep;
    public void SetNextStep(bool set) => bNextStep = set;
    public bool GetNextStep() => bNextStep;

    public void SaveClearRate(int rate) => iClearRate = rate;
    public int GetClearRate() => iClearRate;
}
