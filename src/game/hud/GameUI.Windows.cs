namespace Game;

// The windows that this mode of play uses. What is told to any other is dropped.
public sealed partial class GameUI
{
    [Stored] public UIWnd_SimpleNotice uiNews;      // by the clock; the notice below it is left for what he should do

    readonly Dictionary<eUIWndType, UIWndBase> uiWndList = [];

    void RegisterWindows()
    {
        uiWndList.Clear();
        uiNews.CreateNow();
        uiNews.Initialize();
        foreach (var window in Object.AllInChildren<UIWndBase>())
        {
            if (window.wndType == eUIWndType.Unknown || uiWndList.ContainsKey(window.wndType)) continue;
            if (window.CheckUsing()) window.CreateNow();        // it may be filled before it is first shown
            window.Initialize();
            if (window.IsUsing) uiWndList[window.wndType] = window;
        }
    }

    public bool HasFuse => GetUIWnd(eUIWndType.DemModeCountdown) is UIWndBase fuse && fuse.IsVisible();

    public bool HasNews => uiNews.IsVisible();

    bool IsOpening => objFunctional.Find("Start")!.Active;

    // Below the clock one line is read at a time: why a key was refused, or the call that opens the play; then
    // what the match orders, then news, then a lesson. What decides the match comes before all but his life. News waits
    // for great praise.
    public bool HasTheWord(UIWnd_SimpleNotice line)
    {
        if (bGamePause || controller.IsRefusing || IsOpening) return false;
        if (HasNews && uiNews.IsCall && Plight.Plan == Lead.Plans.Fight) return line == uiNews;
        if (IsAlarmed) return false;
        return line == uiNews ? !HasNotice || said != null : !HasNews || said == null;
    }

    void ArrangeLines()
    {
        uiNews.Place();
        var notice = GetUIWnd(eUIWndType.SimpleNotice) as UIWnd_SimpleNotice;
        if (notice != null) KeepOneHint(notice);
        bool isTaken = controller.IsRefusing || uiNews.IsRead || notice != null && notice.IsRead && notice.IsBelowClock;
        if (GetUIWnd(eUIWndType.Score) is UIWnd_Score score) score.GiveWay(isTaken || objNext.Active && Util.IsIndividualPlay());
        KeepOneLine();
        if (!LooksThroughScope && !Device.Current.Handheld) KeepRefusalClear();
    }

    // The operator speaks to the left of the middle.
    void KeepRefusalClear()
    {
        var line = controller.objNoCover;
        bool isSpeaking = TutorialUI.instance is TutorialUI level && level.objOperator.ActiveInTree;
        line.LocalPosition = line.LocalPosition with { X = isSpeaking ? line.Get<Sprite>()!.Size.X / 2 : 0 };
    }

    public UIWndBase? GetUIWnd(eUIWndType wndType) => uiWndList.GetValueOrDefault(wndType);

    public static bool IsShowResultWnd() =>
        instance != null && instance.GetUIWnd(eUIWndType.ResultWnd) is UIWndBase window && window.IsVisible();

    public void UIWnd_SetHP(float currentHP, float fullHP)
    {
        if (GetUIWnd(eUIWndType.HpBar) is UIWnd_HpBar bar) bar.SetHP(currentHP, fullHP);
    }

    public void UIWnd_SetTime(float time)
    {
        if (GetUIWnd(eUIWndType.Timer) is UIWnd_Timer timer) timer.SetTime(time);
    }

    public void UIWnd_SetGoalScore(int goalScore)
    {
        if (GetUIWnd(eUIWndType.Score) is UIWnd_Score score) score.SetGoalScore(goalScore);
    }

    // Who fights alone is shown his own kills instead.
    public void UIWnd_SetScore(int teamScoreA, int teamScoreB)
    {
        if (GetUIWnd(eUIWndType.Score) is UIWnd_Score score)
        {
            if (Util.IsTeamPlay()) score.SetScore(teamScoreA, teamScoreB);
            else if (Util.IsIndividualPlay())
            {
                score.SetScore(MySoldier is CharacterHuman me ? me.kill : 0, 0);
                score.ShowPlace();
            }
        }
        if (GetUIWnd(eUIWndType.ScoreBoardWnd) is UIWnd_ScoreBoardWnd board) board.RefreshUI();
        RenewStanding();
        if (Util.GetGameMode<VersusMode>() is VersusMode mode) TellRace(teamScoreA, teamScoreB, mode.GoalScore);
    }

    public void UIWnd_KillInfo(uint killerNetID, uint victimNetID, bool bHeadshot, string? notByGun = null)
    {
        if (GetUIWnd(eUIWndType.KillInfo) is UIWnd_KillInfo feed) feed.SetKillInfo(killerNetID, victimNetID, bHeadshot, notByGun);
        lastShot = killerNetID != victimNetID && Util.GetPlayer(killerNetID) is { } by && Util.GetPlayer(victimNetID) is { } fallen ? (by, fallen) : null;
        if (killerNetID != victimNetID && Util.GetPlayer(victimNetID) == Registry.MyPlayer && Util.GetPlayer(killerNetID) is { } killer)
            ShowKiller(killer);
        if (lastShot is not var (who, whom)) return;
        NoteRevenge(who, whom);
        NoteRival(who, whom);
        TellRun(who, whom);
    }

    public void UIWnd_ShowScoreBoardWnd(bool bShow)
    {
        if (GetUIWnd(eUIWndType.ScoreBoardWnd) is not UIWnd_ScoreBoardWnd board) return;
        board.SetVisible(bShow);
        board.RefreshUI();
        if (GetUIWnd(eUIWndType.KillInfo) is UIWnd_KillInfo feed) feed.SetVisible(!board.IsVisible());      // it lies there too
    }

    [Handler]
    public void UIWnd_ToggleScoreBoardWnd()
    {
        if (GetUIWnd(eUIWndType.ScoreBoardWnd) is UIWnd_ScoreBoardWnd board) UIWnd_ShowScoreBoardWnd(!board.IsVisible());
    }

    // The window learns who has won from UIWnd_UpdateResultWnd.
    public void UIWnd_ShowResultWnd(bool bShow, bool bWin)
    {
        if (GetUIWnd(eUIWndType.ResultWnd) is not UIWnd_ResultWnd result) return;
        result.SetVisible(bShow);
        if (!bShow) return;
        UIWnd_ShowScoreBoardWnd(false);
        Util.EnableMyPlayerInput(false);
    }

    public void UIWnd_UpdateResultWnd(GameRewardData data)
    {
        if (GetUIWnd(eUIWndType.ResultWnd) is UIWnd_ResultWnd result) result.UpdateResultPage(data);
    }

    // The largest float as the time lets it stay, and as the height keeps the usual one.
    public void UIWnd_ShowSimpleNotice(bool bShow, string msg, float showTime = float.MaxValue, float y = float.MaxValue)
    {
        if (GetUIWnd(eUIWndType.SimpleNotice) is not UIWnd_SimpleNotice notice) return;
        ForgetHelp(isReplaced: bShow);
        if (bShow) notice.ShowMessage(msg, showTime, y);
        else notice.SetVisible(false);
    }

    // News that name the seconds which are left.
    public void UIWnd_CountDown(int text, int seconds) => uiNews.CountDown(text, seconds);

    public void UIWnd_ShowGameOver(bool bShow, eResult result)
    {
        if (GetUIWnd(eUIWndType.GameOver) is not UIWnd_GameOver banner) return;
        if (bShow) banner.ShowGameOver((int)result);
        else banner.SetVisible(false);
    }

    public void UIWnd_ShowRoundResult(bool bShow, byte winTeam, DemolitionMode.eRoundResult result)
    {
        if (GetUIWnd(eUIWndType.DemModeRoundResult) is UIWnd_DemModeRoundResult banner)
            banner.ShowRoundResult(bShow, Util.IsWinTeam((ETeam)winTeam), result);
    }

    public void TellWhoDecided(DemolitionMode.RoundEnd round)
    {
        if (GetUIWnd(eUIWndType.DemModeRoundResult) is UIWnd_DemModeRoundResult banner) banner.ShowWhoDecided(round);
    }

    // The closing picture praises the last shot alone.
    public void TellMyKillsOfRound(int kills)
    {
        const int KillsText = 29026;
        if (GetUIWnd(eUIWndType.DemModeRoundResult) is UIWnd_DemModeRoundResult banner) banner.ShowFeat(Text(KillsText, kills));
    }

    public void UIWnd_SetRound(int round)
    {
        if (GetUIWnd(eUIWndType.Score) is UIWnd_Score score) score.SetRound(round);
    }

    public void UIWnd_ShowCountdown(bool bShow)
    {
        if (GetUIWnd(eUIWndType.DemModeCountdown) is UIWnd_DemModeCountdown fuse) fuse.SetVisible(bShow);
    }

    public void UIWnd_SetCountdownTime(float time)
    {
        if (GetUIWnd(eUIWndType.DemModeCountdown) is UIWnd_DemModeCountdown fuse && fuse.IsVisible()) fuse.SetTime(time);
    }
}
