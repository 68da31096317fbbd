namespace Game;

// The shooting range. The player starts a run when he likes, and it lasts until twenty targets have fallen.
public sealed class TrainingMode : Mode
{
    public const int TRAININGMODE_TARGET_COUNT = 20;
    const float fMaxRoundPrgressTime = 3600, CountdownSeconds = 3;

    int iKillTargetCount;
    float fRoundProgressTime;

    public eResult RoundResult { get; private set; } = eResult.None;
    public bool IsTimeStart { get; private set; }       // a run is under way

    public int GetKillCount() => iKillTargetCount;
    public float GetRoundProgressTime() => fRoundProgressTime;

    public override void Initialize() { }

    public override void GameStart() { }

    void BeginAnew(bool running) { }

    public override void _GameEnd(eResult result) { }

    public override void CallbackTimeover()
    {
        base.CallbackTimeover();
        mGameResult = eResult.Lose;
    }

    public void SetStartTime() { }

    Steps StartWaitTime()
    {
        yield return Wait.Seconds(CountdownSeconds);
        BeginAnew(running: true);
    }

    public void SetStop() { }

    void ClearScore(bool shown) { }

    // A target has fallen.
    public void SetTrainingDeathEvent() { }

    // There are no teams here.
    public void UpdateScore(int teamScoreA, int teamScoreB) { }

    protected override void Tick() { }
}
