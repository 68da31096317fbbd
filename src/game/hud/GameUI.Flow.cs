using System.Numerics;

namespace Game;

// How a match begins and ends on the screen, and every way out of it.
public sealed partial class GameUI
{
    const float StartBannerTime = 2.2f;     // it has faded by then
    const int TutorialDone = 99999, LeaveQuestion = 10051, DefeatText = 184, GoText = 28408, AttackText = 29063, DefendText = 29064, SnipeText = 29065;

    [Stored] public SceneObject objTutorial;

    bool isExiting;

    static Mode? Rules => Util.GetGameMode<Mode>();
    static CutSceneControl? CutScenes => CutSceneControl.instance;

    // The very first match begins with the guide instead of the banner; not where others would play on meanwhile.
    public Steps ShowGameUI_Start()
    {
        if (Data.IsNeedTutorial && !InGameScene.IsNetworked)
        {
            Data.IsNeedTutorial = false;
            Data.SaveTutorialIndex(TutorialDone);
            ShowGameUI_Tutorial();
            yield break;
        }
        var banner = objFunctional.Find("Start")!;
        if (RangeGate.Current is var range && range != null)
        {
            if (!range.IsForRange) yield break;                             // the act's film opens it
            banner.Get<Label>()!.iLanguageTableIndex = GoText;              // nobody fights there
            banner.LocalPosition = Vector3.UnitY * 112;                     // below what the operator says
        }
        if (Rules is DemolitionMode)
        {
            banner.Get<Label>()!.iLanguageTableIndex = Util.IsOffenceTeam() ? AttackText : DefendText;
            banner.Find("Task")!.Get<Label>()!.Text = DemolitionMode.Task;
        }
        if (Util.IsSniperModePlay()) banner.Get<Label>()!.iLanguageTableIndex = SnipeText;
        bool isTaught = Rules is VersusMode && !KnowsTheGame;       // on a run he reads that he is to wait
        while (isTaught && MySoldier is CharacterHuman { bFirstMoveArrived: false }) yield return Wait.Frame;
        banner.Active = true;
        TellGoal();
        Util.PlaySound(Cue.Go, UISound.Trigger.Custom);
        for (float until = Clock.Now + StartBannerTime; Clock.Now < until && !(isTaught && MySoldier != null && MySoldier.IsMoving());) yield return Wait.Frame;
        if (banner != null) banner.Active = false;
    }

    public void ShowGameUI_Tutorial()
    {
        objTutorial.Active = true;
        objTutorial.Children[DragLayout].Active = Options.ControlType_Drag;
        objTutorial.Children[ButtonLayout].Active = !Options.ControlType_Drag;
        objTutorial.Get<IngamePlayGuideUI>()!.Open();
    }

    // The close-up that ends a match or a round.
    public void OnGameEnd_PlayEffect(SceneObject? target, Vector3 camPos, float lifeTime, bool bUseLastKill)
    {
        UIWnd_ShowScoreBoardWnd(false);
        UIWnd_ShowSimpleNotice(false, "");
        uiNews.SetVisible(false);
        CloseWhatHoldsThePlay();
        if (MySoldier is CharacterHuman me) me.HideIndicators();
        ShowOutcome();
        objMainPanel.Active = objGunSkillEffect.Active = false;
        if (CutScenes == null) return;
        const float BesideHim = 400;        // who is seen standing stands in the middle
        ShowFinishWord(true);
        LayFinishWord(BesideHim);
        var victim = CharacterHuman.LastVictim;
        GameCharacter? victor = null;
        if (bUseLastKill && victim != null && victim.IsDead())
        {
            if (FinishView.OfFallen(victim) is { } view)
            {
                (target, camPos, victor) = (victim.Object, view.Place, view.Victor);
                if (victor == null)
                    LayFinishWord(CharacterHuman.LastKiller is var killer && killer != null
                        ? FinishView.WordAside(camPos, FinishView.WhereHeLies(victim), killer.position) : 0);
            }
            TellLastShot();
            ShowLastShot(victim);
        }
        else if (ShowsKiller && !SpectatingHelper.IsSpectating && lastShot is var (_, fallen) && fallen == Registry.MyPlayer) TellLastShot();     // he has just fallen
        if (target == null && camPos == default) (target, camPos) = FinishView.OfSomebodyAlive();
        CutScenes.FinishShot(target, camPos, true, lifeTime, victor);
    }

    void LayFinishWord(float aside)
    {
        const float Edge = 620;
        foreach (var words in (ReadOnlySpan<Label>)[objFinish.Get<Label>()!, uiOutcome])
            words.Object.LocalPosition = words.Object.LocalPosition with { X = MathF.Min(aside, Edge - words.TextSize.X / 2) };
    }

    // Once more, for whoever did not look there: nobody is hurt by it.
    static void ShowLastShot(GameCharacter victim)
    {
        const float SeenFor = 1.5f;         // seconds, by the slowed clock
        var killer = CharacterHuman.LastKiller;
        if (killer == null || killer == victim || killer.IsDead() || killer.bSkillshot || killer.currentWeapon == null) return;
        killer.currentWeapon.ShowShot(victim.GetAimTarget(0));
        if (killer is CharacterHuman soldier) soldier.KeepAiming(SeenFor);
    }

    // Not after a round, of which a banner tells.
    public void ShowFinishWord(bool shown)
    {
        var round = GetUIWnd(eUIWndType.DemModeRoundResult);
        objFinish.Active = shown && (round == null || !round.IsVisible());
    }

    // Merely hidden, they would keep the player's input off in the next round.
    void CloseWhatHoldsThePlay()
    {
        bool wasGuiding = objTutorial.Active;
        objTutorial.Active = false;
        if (bGamePause) ClosePauseState();
        else if (wasGuiding) Core.Process.Resume();
    }

    // The last film of a match stays in the picture until its result comes.
    public void OnGameEnd_StopEffect(bool keepsPicture = false)
    {
        objMainPanel.Active = objGunSkillEffect.Active = true;
        uiLastShot.Object.Active = false;
        if (CutScenes != null) CutScenes.RestoreFinishShot(keepsPicture);
    }

    // Callers say bWin also after a defeat, to stop the play: only the mode knows the true result.
    public void ShowResultPage(bool bShow, bool bWin)
    {
        if (bWin) Core.Process.Pause();
        UIWnd_ShowResultWnd(bShow, false);
        Data.RecodePromotionID(Rules != null && Rules.mGameResult != eResult.None ? Rules.mGameResult == eResult.Win : bWin);
        if (bShow)
        {
            SetGameEnd(false);
            Run(BringResult(GetUIWnd(eUIWndType.ResultWnd)!.Object.Get<Panel>()!));
        }
        else ClearObj.Parent!.Active = true;
    }

    // The words of the finish stay until the page can come whole.
    Steps BringResult(Panel page)
    {
        const float Longest = 2;        // seconds
        page.Alpha = 0;
        float latest = Clock.RealNow + Longest;
        do yield return Wait.Frame;
        while (Interface.Painting && Clock.RealNow < latest);
        ClearObj.Parent!.Active = false;        // a finish shot may raise its banner only later
        page.Alpha = 1;
    }

    [Handler]
    public void ExitCutsceneBtnClick()
    {
        if (CutScenes != null) CutScenes.CutsceneExitButtonOn();
    }

    [Handler]
    public void OnClick_PopupMenuExit()
    {
        if (Util.IsTrainingModePlay()) ExitBtnClick_UserQuit(false);
        else Boxes.Popup_ExitGame(Question);
    }

    static string Question => Text(LeaveQuestion, "a4d2fc", "f51616", "a4d2fc") + (InGameScene.IsNetworked ? "\n" + Text(DefeatText) : "");

    // Who leaves out of the pause gives the match up, if the mode lets him.
    public void ExitBtnClick_UserQuit(bool bForcePause)
    {
        if (isExiting) return;
        bGamePause |= bForcePause;
        if (bGamePause && !GiveUp()) return;
        ClosePauseState();
        ExitBtnClick();
    }

    public void Exit_NetworkDisconnected()
    {
        if (isExiting || InGameScene.Current == null) return;
        Registry.IsNextMatchWanted = false;
        GiveUp();
        ExitBtnClick();
    }

    static bool GiveUp()
    {
        if (Rules != null && !Rules.GameEnd(eResult.Lose, true, false, false)) return false;
        Util.PauseAllAI();
        return true;
    }

    public void OnTutorialComplete(eResult result)
    {
        Data.SaveTutorialIndex(TutorialDone);
        Util.PauseAllAI();
        ClosePauseState();
        ExitBtnClick();
    }

    // However often it is asked for, the match is left once.
    [Handler]
    public void ExitBtnClick()
    {
        if (isExiting) return;
        isExiting = true;
        var advert = Core.Presenter.Get<Ad_InterstitialVideo>();
        if (advert != null) advert.ShowVideoAd();
        Run(ExitGame(advert));
    }

    Steps ExitGame(Ad_InterstitialVideo? advert)
    {
        while (advert != null && advert.PlayingVideoCheck) yield return Wait.Frame;
        objMainPanel.Active = false;
        Util.PlaySound(Cue.Click, UISound.Trigger.OnClick);
        if (InGameScene.Current != null) InGameScene.Current.Terminate();
    }
}
