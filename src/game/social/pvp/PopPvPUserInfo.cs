/*
 * Shows one player's rank and his figures in a chosen mode, in a window that serves the player
 * himself as well as others. EnterPopUp picks the mode, fills the drop-down and draws what the
 * records hold with the blind up; then UserInfo_Req runs Fetch, which redraws with the blind down.
 * The static records PvP_MyInfo and PvP_UserInfo carry the data. PvP_UserInfo must say who is
 * meant before the window opens, and closing clears it.
 */
namespace Game;

// Somebody's rank and how he has done in a mode. The opener fills PvP_UserInfo with who he is; the window fetches the rest.
public sealed partial class PopPvPUserInfo : PopUpPage
{
    [Stored]
    public sealed class UI_BasicInfo : ControlHelper
    {
        [RunTime] public Label title;
        [RunTime] public SceneObject blind;

        public override void Init() => (title, blind) = (Part<Label>("Bg/Title"), Part("Blind"));
    }

    [Stored]
    public sealed class UI_UserInfo : ControlHelper
    {
        [RunTime] public Sprite faceIcon, mainIcon, subIcon;
        [RunTime] public Label ranking, ranking_Percent, rank_Curr_Text, exp_point_text, exp_point;
        [RunTime] public Label playCount, winRate, kill_death, headshot, assist, shownMode;
        [RunTime] public DropDown popupList;

        public override void Init()
        {
            (faceIcon, mainIcon) = (Who<Sprite>("Face_Icon"), Who<Sprite>("Rank/Rank_Curr_Icon"));
            (subIcon, rank_Curr_Text) = (Who<Sprite>("Rank/Rank_Curr_Icon/Sub_Rank"), Who<Label>("Rank/Rank_Curr_Txt"));
            (ranking, ranking_Percent) = (Who<Label>("Ranking/Ranking_Txt"), Who<Label>("Ranking/Ranking_Percent_Txt"));
            (exp_point_text, exp_point) = (Who<Label>("Exp/_Txt"), Who<Label>("Exp/Exp_Txt"));
            (playCount, winRate, kill_death) = (Figure("PlayCount"), Figure("WinRate"), Figure("KillDeath"));
            (headshot, assist) = (Figure("Headshot"), Figure("Assist"));
            (popupList, shownMode) = (Part<DropDown>("Common/Info_2/PopupList"), Part<Label>("Common/Info_2/PopupList/Label"));
        }

        T Who<T>(string path) where T : Component => Part<T>("Common/Info_1/" + path);
        Label Figure(string name) => Part<Label>($"Common/Info_2/{name}_Txt/_Txt");
    }

    const int MyTitleText = 211, OthersTitleText = 7061;
    /// <summary>
    /// The drop-down covers this run of enum values, and an entry's index is read as the distance
    /// from FirstListed. Changing either end moves what ListModes and OnChange_GameMode mean by an
    /// index.
    /// </summary>
    const eGameMode FirstListed = eGameMode.Normal_Individual_DeathMatch_Mode, LastListed = eGameMode.Normal_Team_DeathMatch_Mode;

    [Stored] public UI_BasicInfo uiBasicInfo = new();
    [Stored] public UI_UserInfo uiUserInfo = new();

    public bool IsMyInfo;
    public eGameMode CurrSelectedGameMode;

    /// <summary>
    /// Both records are set before the click, because EnterPopUp asks PvP_UserInfo whose window
    /// this is, while the figures are then drawn from PvP_MyInfo.
    /// </summary>
    public static void OpenMine()
    {
        PvP_MyInfo.InitMyInfo();
        PvP_UserInfo.InitMyInfo();
        PopUps.PopUpClick(EPopUpMenu.POP_PvP_UserInfo);
    }

    protected override void Created()
    {
        uiBasicInfo.Init();
        uiUserInfo.Init();
    }

    public override void EnterPopUp()
    {
        IsMyInfo = PvP_UserInfo.IsMyInfo();
        var mode = Registry.ModeInfo == null ? FirstListed : (eGameMode)Registry.ModeInfo.iFactoryIndex;
        // The AI and training modes give way to the first listed one, as does a lobby without a
        // mode.
        CurrSelectedGameMode = mode is eGameMode.Normal_Individual_AI_Mode or eGameMode.Training_Mode ? FirstListed : mode;
        ListModes();
        RefreshUI(true);
        UserInfo_Req();
    }

    // The lobby's mode is named also when the list does not offer it.
    void ListModes()
    {
        var list = uiUserInfo.popupList;
        list.Clear();
        for (var mode = FirstListed; mode <= LastListed; mode++)
            if (NameOf(mode) is { Length: > 0 } name) list.Add(name);
        // A mode outside the listed range has no entry to select, so its name is written straight
        // onto the drop-down's label.
        if (CurrSelectedGameMode is >= FirstListed and <= LastListed) list.Index = CurrSelectedGameMode - FirstListed;
        else uiUserInfo.shownMode.Text = NameOf(CurrSelectedGameMode);
    }

    /// <summary>
    /// Gives an empty string for a mode that the tables lack, which ListModes takes as a reason to
    /// leave it out.
    /// </summary>
    static string NameOf(eGameMode key) =>
        GameFactory.Find<ovModeInfo>((int)key) is var mode && mode != null ? Text(mode.strRepresentNameLanguageTable) : "";

    public void UserInfo_Req()
    {
        // Without a player number there is nobody to ask about, so the window closes again.
        if (PvP_UserInfo.usn == 0) ClosePopUp();
        else Run(Fetch(PvP_UserInfo.usn));
    }

    Steps Fetch(long usn)
    {
        // Only another player's figures are requested; for the player himself PvP_MyInfo is drawn
        // as it stands. The results of both requests are ignored, so the blind goes away even when
        // one fails.
        if (!IsMyInfo) yield return Wait.For(Data.Get_PvPUserInfo(usn, static _ => { }));
        RefreshUI(false);
        // The place comes by a request of its own, hence the second redraw: until then the rank is
        // drawn with the place already in the record.
        yield return Wait.For(Protocols.GetPvP_TopleagueRanking(usn, static _ => { }));
        RefreshUI(false);
    }

    public void RefreshUI(bool bShowBlind)
    {
        RefreshUI_BasicInfo(bShowBlind);
        RefreshUI_UserInfo(bShowBlind);
    }

    public void RefreshUI_BasicInfo(bool bShowBlind)
    {
        uiBasicInfo.title.Text = IsMyInfo ? Text(MyTitleText) : Text(OthersTitleText, PvP_UserInfo.nickname);
        uiBasicInfo.blind.Active = bShowBlind;
    }

    public void RefreshUI_UserInfo(bool bShowBlind)
    {
        // Everything below reads one record, chosen by owner, and the figures in it are kept by
        // game type. A place below 1 means unranked and shows as a dash without a percentage.
        var (ui, record, type) = (uiUserInfo, IsMyInfo ? PvP_MyInfo : PvP_UserInfo, Util.GetGameTypeIndex(CurrSelectedGameMode));
        ui.faceIcon.SpriteName = UIUtil.GetCharIcon(record.characterIndex, "Slot");
        (ui.ranking.Text, ui.ranking_Percent.Text) =
            record.EloRankingPVP < 1 ? ("-", "") : (record.EloRankingPVP.Written(), $"({record.ranking_Percentage.Written("0.0")}%)");
        ui.playCount.Text = record.GetPlayCount(type).Written();
        ui.winRate.Text = record.GetWinRate(type);
        ui.kill_death.Text = record.GetKillDeathRate(type);
        ui.headshot.Text = record.GetHeadshotRate(type);
        ui.assist.Text = record.GetData(type, PvPUserInfo.eDataType.Assist).Written();
        // Whether league or level is shown follows the mode selected here, not the lobby's; a mode
        // missing from the tables counts as not ranked.
        bool ranked = GameFactory.Find<ovModeInfo>((int)CurrSelectedGameMode) is var mode
            && mode != null && mode.matchType == eMatchType.RankMatch;
        UIUtil.GetCurrRankTierAuto(ranked, record.level, record.exp, record.elo_point, record.EloRankingPVP,
            ui.mainIcon, ui.subIcon, ui.rank_Curr_Text, ui.exp_point_text, ui.exp_point, bShowBlind);
    }

    [Handler]
    public void OnChange_GameMode()
    {
        // A negative index means that no entry is selected, and the mode stays as it was.
        if (uiUserInfo.popupList.Index < 0) return;
        // Index 0 gives FirstListed and index 2 the second value after it. No request follows,
        // since the figures are read from the record already held.
        CurrSelectedGameMode = FirstListed + uiUserInfo.popupList.Index;
        RefreshUI_UserInfo(false);
    }

    public override void ClosePopUp()
    {
        Ad_Banner.ShowOnStartPages();
        CloseItself();
        PvP_UserInfo.Clear();
    }
}
