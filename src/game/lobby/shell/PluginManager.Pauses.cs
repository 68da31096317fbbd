namespace Game;

// What happens when the player puts the game away and comes back, and a new start within the program.
public sealed partial class PluginManager
{
    const int AwayText = 10016;

    static readonly TimeSpan longest = TimeSpan.FromMinutes(5);

    DateTime? _FocusOutTime;

    public void Paused(bool minimised) => OnApplicationPause(minimised);

    public void OnApplicationPause(bool pauseStatus)
    {
        if (!bGameStarted) return;
        if (pauseStatus)
        {
            _FocusOutTime = Clock.Local;
            AndroidLog($"_FocusOutTime: {_FocusOutTime}");
            Noti_OnPause();
            return;
        }
        bool tooLong = Clock.Local - _FocusOutTime > longest;
        _FocusOutTime = null;
        if (!Util.IsRelease() && !Util.IsFinalRelease()) return;
        if (tooLong) Boxes.Popup_Restart(Text(AwayText));
        else Noti_OnResume();
    }

    public void Noti_OnPause()
    {
        AndroidLog("Noti_OnPause");
        if (GameUI.instance == null) return;
        AndroidLog("Noti_OnPause() - Pause Game");
        GameUI.instance.OpenPauseState();
    }

    // In a match the pause window stays, and the player goes on from it; but a result or a cut scene must not wait behind it.
    public void Noti_OnResume()
    {
        AndroidLog("Noti_OnResume()");
        bool isCutScene = CutSceneControl.instance != null && CutSceneControl.instance.IsCutscenePlaying();
        if (GameUI.instance == null || !GameUI.IsShowResultWnd() && !isCutScene) return;
        AndroidLog("Noti_OnResume() - Resume Game");
        GameUI.instance.ClosePauseState();
    }

    public void RestartGame()
    {
        AndroidLog("RestartGame");
        if (Core.ScenePresenter is BeginScene start) start.DestoryObjs();
        App.Restart();
    }
}
