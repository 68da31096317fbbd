/*
 * Ties the training ground to the display: its button, its result popup, the run to the gate and
 * the score and clock windows. StartTrainingMode serves as start and stop in one, and the popup's
 * handlers then stop or restart the clock. Leaving for the tutorial and replaying an act share
 * isExiting, so whichever comes first shuts out the other. The window setters do nothing if
 * GetUIWnd finds no window of that kind.
 */
namespace Game;

// The training ground: runs against the clock.
public sealed partial class GameUI
{
    const int TrainingResultText = 5076;

    static TrainingMode? Training => Util.GetGameMode<TrainingMode>();

    [Handler]
    public void StartTrainingMode()
    {
        if (Training == null) return;
        if (Training.IsTimeStart) OnClick_Popup_TrainingClear();
        else Training.SetStartTime();
    }

    // From the range.
    [Handler]
    public void OnClick_Tutorial()
    {
        if (isExiting || InGameScene.Current == null) return;
        // Set before the scene is ended, so a second press returns at the check above.
        isExiting = true;
        InGameScene.Current.Terminate(SceneManager.Scene.Tutorial);
    }

    // Runs to the gate, wherever he stands.
    [Handler] public void OnClick_Gate() => RunToGate();

    public bool RunToGate()
    {
        // On false nothing has changed: the clock is stopped only once the run is certain to
        // begin.
        if (RangeGate.Current is not RangeGate gate || MySoldier is not CharacterHuman me || me.bLockInput) return false;
        if (Training != null) Training.SetStop();
        me.MoveToByCutscene(gate.point, bSlide: false);
        return true;
    }

    // After a lost act.
    public void PlayActAgain()
    {
        if (isExiting || InGameScene.Current == null) return;
        (isExiting, RangeGate.Chosen) = (true, RangeGate.Way.Act);
        InGameScene.Current.PlayAgain();
    }

    public void OnClick_Popup_TrainingClear()
    {
        if (Training == null) return;
        // Whole minutes and the seconds left over: 95.7 seconds are shown as 1 and 35.
        var time = TimeSpan.FromSeconds(Training.GetRoundProgressTime());
        Boxes.Popup_TrainingRetry(Text(TrainingResultText, time.Minutes, time.Seconds, Training.GetKillCount()));
        // Comes last, so time and kills are read while the run still counts.
        Training.SetStop();
    }

    public void OnClick_Popup_Training_Start()
    {
        if (Training != null) Training.SetStop();
    }

    public void OnClick_Popup_Training_Retry()
    {
        // Starts anew without asking IsTimeStart, unlike StartTrainingMode.
        if (Training != null) Training.SetStartTime();
    }

    public void SetGameUI_TrainingModeGoalScore(int goalScore) => UIWnd_SetGoalScore(goalScore);

    public void SetGameUI_TrainingModeScore(int iScore)
    {
        if (GetUIWnd(eUIWndType.Score) is UIWnd_Score score) score.SetScore(iScore, 0);
    }

    public void SetShowGameUI_TrainingModeScore(bool bShow)
    {
        if (GetUIWnd(eUIWndType.Score) is UIWnd_Score score) score.SetVisible(bShow);
    }

    public void HideTrainingClock()
    {
        if (GetUIWnd(eUIWndType.TrainingStart) is UIWndBase clock) clock.SetVisible(false);
    }

    public void SetGameUI_TrainingStartButtonPress(bool bStart)
    {
        if (GetUIWnd(eUIWndType.TrainingStart) is UIWnd_TrainingStart start) start.OnStartLabel(bStart);
    }

    public void ReSetGameUI_TrainingStartButton() => SetGameUI_TrainingStartButtonPress(true);

    public void SetGameUI_TrainingWaitingCount()
    {
        if (GetUIWnd(eUIWndType.TrainingStart) is UIWnd_TrainingStart start) start.SetStartCount();
    }

    public void SetTime_TrainingMode(float time)
    {
        if (GetUIWnd(eUIWndType.TrainingStart) is UIWnd_TrainingStart start) start.SetTime(time);
    }
}
