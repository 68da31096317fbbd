namespace Game;

// The page from which matches begin: the player's record in the mode or the choices for a match against bots, and the skills that he
// takes along. Whatever leads away from it saves the skills first, and goes on also when that fails.
public sealed class MultiPvP : MultiBase
{
    public static MultiPvP? instance => Only<MultiPvP>.Live;

    [Stored] public SceneObject objPartyBtn, objSeasonRewardBtn, objTutorial;
    [Stored] public PvPInfomationTab PvpInfo;
    [Stored] public PVPBotDeathMatchTab PvpBotDeathMatch;
    [Stored] public Skill_Tab skillTab;

    readonly Errand saving = new(EPopUpMenu.POP_Stop);

    protected override void Created()
    {
        Only<MultiPvP>.Offer(this);
        pageOpen = true;
        InGameScene.GameEnd_IndexCheck();
        Lobby.TellNews();
        objTutorial.Active = !LobbyPlayGuide.WasSeen(LobbyPlayGuide.TutorialType.MultiPvp);
        if (objTutorial.Active) PvpBotDeathMatch.diffycult = PVPBotDeathMatchTab.eDifficulty.VeryEasy;      // his first match is one that he can win
    }

    public override void EnterPage(int gameMode)
    {
        Registry.SetGameMode(gameMode);
        EnterPage();
    }

    public override void EnterPage()
    {
        base.EnterPage();
        Ad_Banner.ShowHidden();
        PvpInfo.Object.Active = !Util.IsBotDeathMatch();
        PvpBotDeathMatch.Object.Active = Util.IsBotDeathMatch();
        PvpBotDeathMatch.Init();
        skillTab.Init();
        UpdatePage();
    }

    public override void UpdatePage()
    {
        RefreshUI();
        UpdateNewMark();
    }

    public void RefreshUI()
    {
        if (PvpInfo.Object.Active) PvpInfo.Init();
        skillTab.RefreshUI();
        objPartyBtn.Active = Util.IsBotDeathMatch() ? PvpBotDeathMatch.IsTeam : Util.IsTeamPlay();
        objSeasonRewardBtn.Active = Util.IsRankMatchPlay();
    }

    // The page is hidden in this frame, and a task of its own would end with that.
    public override void ClosePage() => Lobby.Run(skillTab.OnSend_EquipSkill(_ => base.ClosePage()));

    public override void OnGameStart()
    {
        if (saving.Busy || Lobby.IsLaunching) return;
        Ad_Banner.HideShown();
        if (!CheckEnableGameStart(true)) return;
        if (objTutorial.Active) objTutorial.Get<LobbyPlayGuide>()!.Close();
        if (Util.IsBotDeathMatch() && !Util.IsInParty_onServer())
        {
            PvpBotDeathMatch.ChooseMode();
            SaveSkills(Lobby.SingleGameLaunchingProcess);
        }
        else if (Util.IsTrainingModePlay() || Util.IsNotConnectPlay()) Lobby.SingleGameLaunchingProcess();
        else SaveSkills(Search);
    }

    static void Search()
    {
        Registry.prevStartRank = UIUtil.GetCurrRankIndex(Me.Level);
        Lobby.MultiGameLaunchingProcess();
    }

    [Handler]
    public void OnClick_PartyBtn()
    {
        if (Util.IsBotDeathMatch()) PvpBotDeathMatch.ChooseMode();
        SaveSkills(static () =>
        {
            Util.InitPartyInfo();
            Lobby.ChangeQueuePageLockPrev(ELobbyPage.MultiPVP_Party, ELobbyPage.MultiPVP, LobbyUI.INVALID_GATEWAY);
        });
    }

    // An accepted invitation may have led the player away meanwhile.
    void SaveSkills(Action then) => saving.Start(done => skillTab.OnSend_EquipSkill(ok => done(ok)), _ =>
    {
        if (Lobby.currentLobbyPage == this) then();
    });

    [Handler] public void PopupBtnClick(EPopUpMenu pop) => Lobby.PopupBtnClick(pop);
    [Handler] public void OnClick_SeasonRewardBtn() => PopUps.PopUpClick(EPopUpMenu.POP_Season_Reward);
}
