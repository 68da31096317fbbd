/*
 * Counts fallen targets and time on the range. SetStartTime clears the figures and starts a
 * count-down, at whose end BeginAnew opens the run; from then on SetTrainingDeathEvent and Tick
 * add to the figures while IsTimeStart holds, and SetStop breaks off a run or a count-down. The
 * run is timed by fRoundProgressTime, which is what the HUD shows, beside the base mode's own
 * clock.
 */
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

    // The tutorial uses the range without its runs against the clock.
    static bool IsLesson => TutorialExit.Current != null;

    public int GetKillCount() => iKillTargetCount;
    public float GetRoundProgressTime() => fRoundProgressTime;

    public override void Initialize()
    {
        base.Initialize();
        if (Hud == null) return;
        Hud.SetGameUI_TrainingModeGoalScore(TRAININGMODE_TARGET_COUNT);
        Hud.SetGameUI_ActiveControl(false, [EUIActiveType.Skill]);
        Hud.SetShowGameUI_TrainingModeScore(false);
        if (IsLesson) Hud.HideTrainingClock();
    }

    public override void GameStart()
    {
        base.GameStart();
        if (mIngameScene == null) return;
        mIngameScene.RegistEventListener();
        mIngameScene.StartEvent();
        BeginAnew(running: false);
    }

    void BeginAnew(bool running)
    {
        RoundResult = eResult.None;
        Time.Reset();
        if (!IsLesson) ShowStartUI();
        IsTimeStart = running;
        if (Hud != null) Hud.SetGameUI_TrainingStartButtonPress(!running);
    }

    public override void _GameEnd(eResult result)
    {
        if (Hud != null) Hud.ReSetGameUI_TrainingStartButton();
        RoundResult = mGameResult = result;
    }

    public override void CallbackTimeover()
    {
        // The base call stops the clock, which would otherwise report its end in every frame.
        base.CallbackTimeover();
        mGameResult = eResult.Lose;
    }

    public void SetStartTime()
    {
        // Comes before the new count-down is run, since it stops any that is under way.
        ClearScore(shown: true);
        if (Hud != null) Hud.SetGameUI_TrainingWaitingCount();
        Run(StartWaitTime());
    }

    Steps StartWaitTime()
    {
        yield return Wait.Seconds(CountdownSeconds);
        BeginAnew(running: true);
    }

    public void SetStop()
    {
        IsTimeStart = false;
        // This also stops a count-down, so no run can begin after the player has called it off.
        ClearScore(shown: false);
        if (Hud != null) Hud.SetGameUI_TrainingStartButtonPress(true);
    }

    void ClearScore(bool shown)
    {
        Stop(nameof(StartWaitTime));        // only the latest count-down leads to a run
        (iKillTargetCount, fRoundProgressTime) = (0, 0);
        if (Hud == null) return;
        Hud.SetGameUI_TrainingModeScore(0);
        Hud.SetShowGameUI_TrainingModeScore(shown);
    }

    // A target has fallen.
    public void SetTrainingDeathEvent()
    {
        if (!IsTimeStart) return;
        iKillTargetCount++;
        if (Hud == null) return;
        Hud.SetGameUI_TrainingModeScore(iKillTargetCount);
        // Tested for equality, so the twentieth target opens the popup and a twenty-first would
        // only raise the score.
        if (iKillTargetCount != TRAININGMODE_TARGET_COUNT) return;
        Hud.OnClick_Popup_TrainingClear();
        Hud.ReSetGameUI_TrainingStartButton();
    }

    // There are no teams here.
    public void UpdateScore(int teamScoreA, int teamScoreB) { }

    protected override void Tick()
    {
        // UpdateUI is left out on purpose of the display: the HUD gets the time run so far from
        // here, not the time remaining.
        BaseUpdate();
        if (IsTimeStart) fRoundProgressTime += Clock.Delta;
        if (!Util.IsTrainingModePlay() || Hud == null) return;
        // From 3600 seconds on the time is no longer shown, and the popup comes up instead.
        if (fRoundProgressTime < fMaxRoundPrgressTime) Hud.SetTime_TrainingMode(fRoundProgressTime);
        else Hud.OnClick_Popup_TrainingClear();
    }
}
