namespace Game;

// The pause window. Only a player who is alone stops the game with it; a match against others, or bots, runs on behind it.
public sealed partial class GameUI
{
    const string PauseReason = "pause";

    [Stored] public SceneObject objPausePanel;      // carries the PauseState

    public bool bGamePause;
    public bool bDisablePause;                      // for the player; the program still pauses when it is put away

    // Death locks my input as well, and so do the wait for the others and each first run into cover, but none of them must keep me in the match.
    bool MayPauseByKey =>
        MySoldier is CharacterHuman me && (!me.bLockInput || me.IsDead() || WaitsForOthers || Util.IsMultiPlay() && me.IsHeldOnlyByRun)
        && !me.bCutsceneInputDisable && !WaitsForAnAnswer
        && (CutScenes == null || !CutScenes.IsCutscenePlaying());

    static bool WaitsForOthers => Util.IsMultiPlay() && !Util.IsNotConnectPlay() && !Registry.IsMultiGamePlayStart;

    void CheckBackKey()
    {
        if (!Input.Down(Key.Escape) || !bGamePause && !MayPauseByKey) return;
        Input.TakeBack();
        PauseBtnClick();
    }

    [Handler]
    public void PauseBtnClick()
    {
        if (bGamePause) ClosePauseState();
        else if (TutorialExit.Current != null) TutorialExit.Leave();
        else if (!bDisablePause) OpenPauseState();
    }

    public void OpenPauseState()
    {
        UIWnd_ShowScoreBoardWnd(false);
        Core.Process.Pause();
        objPausePanel.Get<PauseState>()!.EnterPause();
        bGamePause = true;
        GamePause(true);
    }

    public void ClosePauseState()
    {
        if (!objTutorial.Active) Core.Process.Resume();
        objPausePanel.RestartTweens();
        objPausePanel.Get<PauseState>()!.ClosePopup();
        Boxes.DeclineQuestion();
        bGamePause = false;
        GamePause(false);
    }

    public void GamePause(bool pause)
    {
        if (!Util.IsSinglePlay()) return;
        Clock.SetScale(PauseReason, pause ? 0 : null);
        if (Rules != null && Rules.Time != null) Rules.Time.Break = pause || CutScenes != null && CutScenes.HoldsTheClock;
    }
}
