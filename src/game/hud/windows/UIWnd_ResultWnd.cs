namespace Game;

// After a match: won or lost, who did what, and what it has brought.
public sealed partial class UIWnd_ResultWnd : UIWnd_ScoreBoardWnd
{
    public const float INPUT_DELAY_TIME = 2;        // at least, so that a last shot does not close the window
    const int VictoryText = 9126, MatchOverText = 9127, PracticeText = 28421, PlaceText = 28499, KillsText = 28400;
    const int NextMatchText = 28875, AgainText = 5077;

    [Stored]
    public sealed class UI_ResultTitle : ControlHelper
    {
        public SceneObject[] title = [];            // by eResult

        public override void Init() => title = [Part("Win"), Part("Lose"), Part("Draw")];

        public void Show(eResult result)
        {
            mainGO.Active = true;
            for (int i = 0; i < title.Length; i++) title[i].Active = i == (int)result;
        }
    }

    [Stored]
    public sealed class UI_Winner : ControlHelper
    {
        [RunTime] public Sprite figure;
        [RunTime] public Label name, kills;

        public override void Init() => (figure, name, kills) = (Part<Sprite>("Figure"), Part<Label>("Name"), Part<Label>("Kills"));

        /// `cheer`: the clip in whose last moment he stands there.
        public void Show(Player player, string cheer)
        {
            (name.Text, kills.Text, figure.SpriteName) = (player.ShownName, "", "");
            if (player.GameCharacter is not CharacterHuman soldier) return;
            kills.Text = $"{Text(KillsText)}  {soldier.kill}";
            figure.SpriteName = $"Figure/{SkinOf(soldier)}/{WeaponOf(soldier)}/{cheer}";
            figure.PaintAhead();        // the finish shot leaves time for it
        }

        static string SkinOf(CharacterHuman soldier) => soldier.Object.InChildren<Soldier>(true) is var body && body != null ? body.Skin : "";

        static string WeaponOf(CharacterHuman soldier) =>
            soldier.currentWeapon is var weapon && weapon != null && Armoury.Of(weapon.Object) is { } kind ? kind.Name : "";
    }

    [Stored]
    public sealed class UI_Rewards : ControlHelper
    {
        public SceneObject scoreGo;
        public Label score, gold, exp;

        public override void Init()
        {
            (scoreGo, score) = (Part("Score"), Part<Label>("Score/Score_Txt"));
            (gold, exp) = (Part<Label>("Gold/Gold_Txt"), Part<Label>("Exp/Exp_Txt"));
        }
    }

    [Stored] public UI_ResultTitle uiResultTitle = new();
    [Stored] public UI_Rewards uiRewards = new();
    [Stored] public SceneObject objNoRewards;       // stands in their place where a match pays nothing
    [Stored] public Label uiNoRewards;
    [Stored] public Button exit_bt;
    [Stored] public SceneObject objTwoWays;         // in place of the one: out, or once more
    [Stored] public Button[] uiTwoWays = [];
    [Stored] public Label uiOnceMore;
    [Stored] public Label result_TitleText;
    [Stored] public Label uiDeed;                   // the best that I have done

    [Stored] public SceneObject objCrown;           // nobody wears it without a kill
    [Stored] public SceneObject objBest;            // the best of my side, or of all who fought alone
    [Stored] public UI_Winner[] uiWinners = [];
    [Stored] public LevelProgress uiProgress;
    [Stored] public Sprite uiMap;                   // the place of the match, behind it all; soft, since fighters run through it

    float delayTime, opensAt = INPUT_DELAY_TIME;
    Button? chosen;         // the way out that he has pressed
    int levelBefore, expBefore;

    // The end of a match fetches the account too, and its answer may be here before this window starts.
    protected override void Created()
    {
        (levelBefore, expBefore) = (Me.Level, Me.UserEXP);
        base.Created();
    }

    public override void Init()
    {
        base.Init();
        uiResultTitle.Init();
        uiRewards.Init();
        foreach (var winner in uiWinners) winner.Init();
        foreach (var fighter in uiSquad) fighter.Init();
        foreach (var round in uiRounds) round.Init();
        uiAchievements_Popup.Init();
        objNoRewards.Active = Util.IsNotConnectPlay() || Util.IsSinglePlay();
        uiRewards.mainGO.Active = !objNoRewards.Active;
        uiNoRewards.Text = Text(PracticeText);
        OfferOnceMore(!Util.IsSinglePlay() && !Util.IsInParty_onServer());      // a party starts together, in its room
        var map = Util.IsSinglePlay() ? null : Util.GetCurrBattleInfo();
        uiMap.SpriteName = map != null && map.loadingImageName.Length > 0 ? "Soft/" + map.loadingImageName[0] : "";
    }

    protected override void Activated() => UpdateScore();

    protected override void Started()
    {
        Run(_CheckOpenAchievementUI());
        if (!DeveloperScene.IsInUse) Run(_UpdateResultPage());      // a developer's match has no account
    }

    // By the real clock: the finish shot may still slow the game down. Who still shoots has not seen the page yet: it stays until he has let go for a
    // moment, but not for ever.
    protected override void Tick()
    {
        const float Calm = 1, Longest = 4, Frame = .1f;      // seconds; the first picture may take longer to come than anybody needs to read it
        if (!IsSeen) return;
        delayTime += MathF.Min(Clock.RealDelta, Frame);
        if (chosen == null)
        {
            if (!IsOpen && Input.Touches.Length > 0) opensAt = Math.Clamp(delayTime + Calm, opensAt, Longest);
            return;
        }
        if (chosen.State != ButtonState.Pressed) chosen.SetState(ButtonState.Pressed);
        if (IsOpen && !isLeaving) GoChosenWay();
    }

    bool IsSeen => Object.Get<Panel>() is not Panel { Alpha: <= 0 };

    // The page has been seen.
    bool IsOpen => delayTime > opensAt;

    // What is pressed too early stays down, and is done as soon as the page has been seen. Nobody reads as fast as a last shot comes.
    void Choose(Button way)
    {
        const float LastShot = .5f;     // seconds
        if (delayTime < LastShot) return;
        if (chosen != null) chosen.SetState(ButtonState.Normal);
        chosen = way;
        opensAt = INPUT_DELAY_TIME;
        if (IsOpen) GoChosenWay();
    }

    // A lost act begins anew where it stands; after a match the lobby looks for the next one.
    void GoChosenWay()
    {
        bool isOnceMore = chosen == uiTwoWays[^1];
        if (isOnceMore && Util.IsSinglePlay())
        {
            if (GameUI.instance != null) GameUI.instance.PlayActAgain();
            return;
        }
        Registry.IsNextMatchWanted = isOnceMore;
        Leave();
    }

    void OfferOnceMore(bool offered)
    {
        (exit_bt.Object.Active, objTwoWays.Active) = (!offered, offered);
        uiOnceMore.Text = Text(Util.IsSinglePlay() ? AgainText : NextMatchText);
    }

    public void UpdateResultPage(GameRewardData data)
    {
        Init();
        if (Util.IsIndividualPlay()) UpdateResultPage_Individual(data);
        else if (Util.IsTeamPlay() || Util.IsSinglePlay()) UpdateResultPage_Team(data);
    }

    // Nobody who fights alone is told of a defeat: the words in the one banner differ.
    public void UpdateResultPage_Individual(GameRewardData data)
    {
        UpdateScore();
        var result = Util.GetGameResult_FFA(Registry.MyPlayer!);
        uiResultTitle.Show(eResult.Win);
        int place = Registry.MyPlayer!.GameResultRanking;
        result_TitleText.Text = Text(result == eResult.Win ? VictoryText : MatchOverText);
        if (result == eResult.Win && place > 1) result_TitleText.Text += $" · {UIWnd_Score.Ordinal(place)}";      // the third has won, too
        TellDeed(otherwise: Text(PlaceText, place));
        ShowBest(Registry.BattleRoom.Players);
        PlayBGM(result);
        RefreshUI_Rewards(data);
    }

    public void UpdateResultPage_Team(GameRewardData data)
    {
        var result = Util.GetGameResult_Team(data.winTeamID, data.isWin);
        uiResultTitle.Show(result);
        result_TitleText.Text = Text(VictoryText);
        PlayBGM(result);
        // An act is not won by points, and its squad has counted for itself, all under the player's nickname.
        uiTeamScore.mainGO.Active = !Util.IsSinglePlay();
        if (LevelTask.Current is LevelTask act) TellStory(act, won: result == eResult.Win);
        if (!Util.IsSinglePlay()) TakeScores(data.gameResult);
        UpdateScore();
        // After an act the winner stands there himself.
        ShowBest(Util.IsSinglePlay() ? [] : Registry.BattleRoom.Players.FindAll(player => TeamTint.IsMySide(player.TeamID)), isLost: result == eResult.Lose);
        if (!Util.IsSinglePlay()) TellDeed();
        if (Util.GetGameMode<DemolitionMode>() is var demolition && demolition != null) TellRounds(demolition.EndedRounds);
        RefreshUI_Rewards(data);
    }

    static readonly string[] cheers = ["WinUp", "WinCalm", "LobbyFist"], afterDefeat = ["WinCalm", "LobbyFist", "LobbyEasy"];

    // They are in the order of their scores. Nobody throws up his arms after a defeat.
    void ShowBest(List<Player> winners, bool isLost = false)
    {
        int shown = Math.Min(winners.Count, uiWinners.Length);
        objBest.Active = shown > 0;
        objCrown.Active = shown > 0 && winners[0].GameCharacter is CharacterHuman { kill: > 0 };
        for (int i = 0; i < uiWinners.Length; i++)
        {
            uiWinners[i].mainGO.Active = i < shown;
            if (i < shown) uiWinners[i].Show(winners[i], (isLost ? afterDefeat : cheers)[i]);
        }
    }

    static void TakeScores(sGameResult[] lines)
    {
        foreach (var line in lines)
            if (Registry.BattleRoom.Players.Find(player => player.NickName == line.nickname)?.GameCharacter is CharacterHuman soldier)
                (soldier.kill, soldier.death, soldier.assist) = (line.kill, line.death, line.assist);
    }

    public void PlayBGM(eResult result)
    {
        if (Core.ScenePresenter is BaseScene scene && scene.UISound != null)
            scene.UISound.PlayCheckFlagBGM(result == eResult.Lose ? Cue.Lose : Cue.Win);
    }

    public void RefreshUI_Rewards(GameRewardData data)
    {
        uiRewards.scoreGo.Active = Util.IsRankMatchPlay();
        uiProgress.Object.Active = !uiRewards.scoreGo.Active;
        uiProgress.Show(expBefore, data.exp);
        ShowLeaguePoints();
        var bonus = QZManager.GetBuffInfo();
        uiRewards.gold.Text = Gained(_MakeRewardText(data.gold, bonus.goldPct, Registry.MyPlayer?.Report?.GetAddGolds() ?? 0));
        uiRewards.exp.Text = Gained(_MakeRewardText(data.exp, bonus.expPct, 0));
    }

    // With a plus before it nobody takes it for what he has now. The bonus is green, as it is in the lobby.
    static string Gained(string reward) =>
        reward.IndexOf(" +", StringComparison.Ordinal) is > 0 and var bonus ? $"+{reward[..bonus]}[63D471]{reward[bonus..]}[-]" : "+" + reward;

    void ShowLeaguePoints() => uiRewards.score.Text = Me.EloPointPVP.Written();

    // "100 +50": what a bonus has brought stands apart. What achievements have added has no bonus.
    public static string _MakeRewardText(int reward, int percent, int added)
    {
        if (percent <= 0) return reward.Written();
        long withBonus = reward - added, plain = withBonus * 100 / (100 + percent);
        return $"{(plain + added).Written()} +{(withBonus - plain).Written()}";
    }

    Steps _UpdateResultPage()
    {
        yield return Wait.For(Data.GetUserInfo(_ => PopPvPUserInfo.PvP_MyInfo.InitMyInfo()));
        UIUtil.CheckRankUp(levelBefore, Me.Level);
        ShowLeaguePoints();         // only now they count this match
    }

    [Handler] public void OnClick_Close() => Choose(objTwoWays.Active ? uiTwoWays[0] : exit_bt);
    [Handler] public void OnClick_Again() => Choose(uiTwoWays[^1]);

    void Leave()
    {
        isLeaving = true;
        if (GameReport.achievementsList.Count == 0 && GameUI.instance != null) GameUI.instance.ExitBtnClick();
    }
}
