namespace Game;

// The way into a match. Training and bots need no server; all other matches begin with a search.
public sealed partial class LobbyUI
{
    const int UnarmedMercenaryText = 7084, NoMatchText = 171;

    [Stored] public PopWaysIn waysIn;

    readonly Errand launch = new(EPopUpMenu.POP_Stop);

    // From the first request until the loading picture has given way to the match.
    public bool IsLaunching => launch.Busy || LoadingUI.IsShow();

    [Handler]
    public void OnClick_Training()
    {
        if (!_CheckInPlayPage()) return;
        if (MultiMode.HasContent) AskForTheWay();
        else Click_DownLoadUnlock();
    }

    // The act or the range: asked before the level is loaded for it.
    public void AskForTheWay()
    {
        if (!IsLaunching) PopUps.PopUpClick(waysIn);
    }

    public void StartTraining()
    {
        if (IsLaunching) return;
        Registry.SetGameMode((int)eGameMode.Training_Mode);
        SingleGameLaunchingProcess();
    }

    public bool IsReadyForGameStart() =>
        Registry.GetLobbyPlayer(UserSlotType.Mercenary1) is not { } mercenary || mercenary.GetEquippedWeaponISN(EUIWeaponSlot.SlotA) != 0;

    public void SingleGameLaunchingProcess()
    {
        if (!IsReadyForGameStart()) Refuse(UnarmedMercenaryText);
        else if (!IsLaunching) launch.Start(SingleGameStart());
    }

    public Steps SingleGameStart()
    {
        yield return Wait.For(Data.GetUserInfo(static _ => { }));
        if (Core.ScenePresenter is not LobbyScene scene) yield break;
        if (Util.IsTrainingModePlay()) scene.StartTraningMode();
        else
        {
            Data.IsNeedTutorial |= Util.IsBeforeFirstMatch();
            scene.StartSingleGame();
        }
    }

    public void MultiGameLaunchingProcess()
    {
        if (Core.Singleton.Get<GameNet>()?.TCP?.IsConnected() == true) launch.Start(MultiSearchRequest());
        else Boxes.Popup_RetryConnect_LobbyServer();
    }

    // A party's match may be found before the player has his game id: the lobby server's messages wait until he has.
    public Steps MultiSearchRequest()
    {
        if (Core.ScenePresenter is not LobbyScene scene) yield break;
        LobbyScene.IsWaitRecvPacket = true;
        try
        {
            bool hasId = false;
            yield return Wait.For(Protocols.GetGameID(Me.USN, Util.GetGameTypeIndex(), ok => hasId = ok));
            if (!hasId)
            {
                Refuse(NoMatchText);
                yield break;
            }
            yield return Wait.For(Data.GetUserInfo(static _ => { }));
            PopUps.PopUpClick(EPopUpMenu.POP_MatchMaking);
            scene.StartGameMatch();
        }
        finally
        {
            LobbyScene.IsWaitRecvPacket = false;
        }
    }

    public bool IsInPvPPage()
    {
        var before = prevLobbyPage == null ? ELobbyPage.None : prevLobbyPage.pageName;
        return (GetCurrentPage(), before) is (ELobbyPage.MultiPVP or ELobbyPage.MultiPVP_Party, _)
            or (ELobbyPage.MultiStart, ELobbyPage.MultiPVP_Party)
            or (ELobbyPage.Inventory, ELobbyPage.MultiPVP or ELobbyPage.MultiPVP_Party);
    }

    // Names an act of the story, or its chapter.
    public string BattleInfoToString(int act, bool isAct)
    {
        const int LastNormalAct = 508, Chapters = 5, ActText = 25590, ChapterText = 25591;
        var difficulty = act <= LastNormalAct ? PVPBotDeathMatchTab.eDifficulty.Normal : PVPBotDeathMatchTab.eDifficulty.Hard;
        int chapter = act % 500 / 100 is > 0 and var number ? number : Chapters;
        return Text(isAct ? ActText : ChapterText, PVPBotDeathMatchTab.NameOf(difficulty), chapter, act % 100);
    }
}
