/*
 * Shows a card for each mode and leads from there to the page that belongs to it. Created prepares
 * the cards, and EnterPage clears the current mode, opens or closes the cards and redraws the
 * ranked one. RefreshUI_RankMatch can be called again with a result code, which decides whether
 * that card stays open. A season reset overrides the code, since CheckSeasonReset is asked first
 * and ends the redraw.
 */
namespace Game;

// The choice of a mode, a card for each.
public sealed class MultiMode : LobbyPage
{
    [Stored]
    public sealed class UI_MultiModeInfo : ControlHelper
    {
        [RunTime] public Button button;
        [RunTime] public SceneObject on, off;

        // Only the card of ranked matches has these.
        [RunTime] public SceneObject? off_UnablePlay, off_SeasonReset, event_Tag;
        [RunTime] public Label? season_RemainTime, seasonReset_Minute, tier_Score;
        [RunTime] public Sprite? tier_Icon;

        public override void Init()
        {
            (button, on, off) = (mainGO.Get<Button>()!, Part("Bg/On"), Part("Bg/Off"));
            (off_UnablePlay, off_SeasonReset, event_Tag) = (off.Find("UnablePlay"), off.Find("SeasonReset"), on.Find("Tag_Event"));
            season_RemainTime = GetUIControl<Label>(on, "Time_Txt");
            seasonReset_Minute = GetUIControl<Label>(off_SeasonReset, "Time_Txt");
            tier_Icon = GetUIControl<Sprite>(on, "Score/Tier_Icon");
            tier_Score = GetUIControl<Label>(on, "Score/Score_Txt");
        }

        /// <summary>
        /// The button and the two faces change together, so that a card that looks closed cannot be
        /// pressed.
        /// </summary>
        public void Switch(bool open) => (button.Enabled, on.Active, off.Active) = (open, open, !open);
    }

    const int MinutesLeftText = 9158;

    public static MultiMode? instance => Only<MultiMode>.Live;

    public static string day_text => Text(9060) + " ";
    public static string hour_text => Text(9061) + " ";
    public static string min_text => Text(9062);

    // The first download brings the levels of team battles and of the training.
    public static bool HasContent => ContentStage.Installed >= 1;

    [Stored] public SceneObject objTutorial;
    [Stored] public SceneObject firstMatch;                         // marks what a new player is to try
    [Stored] public UI_MultiModeInfo[] uiMultiModeInfo = [];        // from mode 1 on; a mode without a card has an empty entry

    protected override void Created()
    {
        Only<MultiMode>.Offer(this);
        pageOpen = true;
        foreach (var card in uiMultiModeInfo)
            if (card.mainGO != null) card.Init();
        objTutorial.Active = !LobbyPlayGuide.WasSeen(LobbyPlayGuide.TutorialType.Mode);
    }

    public override void EnterPage()
    {
        Ad_Banner.ShowHidden();
        base.EnterPage();
        Registry.SetGameMode((int)eGameMode.None);
        CheckEnableMode();
        RefreshUI_RankMatch(CEP_RESULT.SUCCESS);
        firstMatch.Active = PopPvPUserInfo.PvP_MyInfo.Played == 0;
        Lobby.SwapOutSniperRifle();
    }

    /// <summary>
    /// Modes count from 1 and the array from 0, so mode 1 has entry 0. A mode below 1 or beyond the
    /// last entry throws.
    /// </summary>
    public UI_MultiModeInfo GetUI_MultiModeInfo(eGameMode gameMode) => uiMultiModeInfo[(int)gameMode - 1];

    public void CheckEnableMode()
    {
        // Only these two cards depend on the download. Without it both are closed, and the other
        // cards are left as they are.
        GetUI_MultiModeInfo(eGameMode.Normal_Team_DeathMatch_Mode).Switch(HasContent);
        GetUI_MultiModeInfo(eGameMode.Training_Mode).Switch(HasContent);
    }

    public void RefreshUI_RankMatch(CEP_RESULT errorCode)
    {
        var card = GetUI_MultiModeInfo(eGameMode.Rank_Team_DeathMatch_Mode);
        card.event_Tag.Show(Registry.isHotTimeList.GetValueOrDefault(EHotTimeType.PVPMode));
        // Emptied before the early returns below, or a card that is then closed would keep the
        // remaining time of an earlier redraw.
        card.season_RemainTime.Show("");
        if (CheckSeasonReset(card)) return;
        // FAILED_Not_SeasonTime leaves the card open like SUCCESS, and any other code closes it.
        bool open = errorCode is CEP_RESULT.SUCCESS or CEP_RESULT.FAILED_Not_SeasonTime;
        card.Switch(open);
        if (!open) return;
        // If no remaining time can be told, the label stays empty from above, while the tier and
        // the score are still shown.
        if (Util.GetPvPSeasonRemainTime(out int days, out int hours, out int minutes))
            card.season_RemainTime.Show($"{days}{day_text}{hours}{hour_text}{minutes}{min_text}");
        card.tier_Icon.Show(UIUtil.GetCurrRankTierIcon(Me.EloPointPVP, PopPvPUserInfo.PvP_MyInfo.EloRankingPVP));
        card.tier_Score.Show($"{Me.EloPointPVP.Written()} PT");
    }

    /// <summary>
    /// Returns true while the reset runs, with the card closed and the minutes shown. Otherwise it
    /// opens the card and already sets UnablePlay on the hidden closed face, so that the right sign
    /// is there if RefreshUI_RankMatch closes the card next.
    /// </summary>
    public bool CheckSeasonReset(UI_MultiModeInfo uiModeInfo)
    {
        bool resetting = Data.SeasonResetProgress == ESeasonResetStep.InProgress;
        uiModeInfo.Switch(!resetting);
        uiModeInfo.off_UnablePlay.Show(!resetting);
        uiModeInfo.off_SeasonReset.Show(resetting);
        if (!resetting) return false;
        bool timeLeft = Util.GetPvPSeasonRemainTime(out int days, out int hours, out int minutes);
        // Days and hours are turned into minutes: 1 day, 2 hours and 5 minutes give (24 + 2) * 60
        // + 5 = 1565. When no time is left to tell, it says 1.
        uiModeInfo.seasonReset_Minute.Show(Text(MinutesLeftText, timeLeft ? (days * 24 + hours) * 60 + minutes : 1));
        return true;
    }

    // The mode travels as the page's gateway.
    [Handler]
    public void ChangeTargetModePage(ELobbyPage pageEnum, int modeInfoIndex)
    {
        Ad_Banner.HideShown();
        if (pageEnum == ELobbyPage.MultiPVP && Util.CheckSeasonResetTime(false)) return;
        // The party's record is set up before the page changes, because the room draws itself from
        // that record as soon as it is entered.
        if (pageEnum == ELobbyPage.MultiPVP_Party) Util.InitPartyInfo();
        Lobby.ChangeTargetPage(pageEnum, modeInfoIndex);
    }

    [Handler] public void OnClick_Training() => Lobby.AskForTheWay();

    public void TrainingGameStart()
    {
        Ad_Banner.HideShown();
        Lobby.StartTraining();
    }
}
