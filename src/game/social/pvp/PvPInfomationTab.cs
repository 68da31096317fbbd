/*
 * Draws the lobby's mode, the way from the player's rank to the next one, and his wins, kills and
 * headshots in that kind of game. Init finds the widgets and then calls RefreshUI, which reads
 * Registry.ModeInfo, Me and PopPvPUserInfo.PvP_MyInfo and sends no request itself; it has to be
 * called again after they change. Ranked play shows leagues and points, other play levels and
 * experience, both in the same old and new widgets, so each way must overwrite what the other
 * left.
 */
using static Game.PvPUserInfo.eDataType;

namespace Game;

// The chosen mode, the player's way to his next rank, and how he has done in that mode.
public sealed class PvPInfomationTab : Component
{
    [Stored]
    public sealed class UI_MyInfo : ControlHelper
    {
        [RunTime] public SceneObject maxRank, notMaxRank;
        [RunTime] public Label modeTitle, modeTitle_sub, oldRankName, newRankName, rankArrowText;
        [RunTime] public Sprite modePicture, oldRankIcon, oldSubRankIcon, newRankIcon, newSubRankIcon, rankArrow;
        [RunTime] public Label win_rate, win_rate2, kill_death, kill_death2, headshot, headshot2;

        public override void Init()
        {
            (modeTitle, modeTitle_sub) = (Part<Label>("GameMode/Title_Txt"), Part<Label>("GameMode/Title_Sub_Txt"));
            modePicture = Part<Sprite>("Picture");
            (maxRank, notMaxRank) = (Part("Rank/MaxRank"), Part("Rank/Not_MaxRank"));
            (oldRankName, oldRankIcon, oldSubRankIcon) = Rank("Old");
            (newRankName, newRankIcon, newSubRankIcon) = Rank("New");
            (rankArrow, rankArrowText) = (Part<Sprite>("Rank/Not_MaxRank/Arrow/Arrow"), Part<Label>("Rank/Not_MaxRank/Arrow/Arrow_Text"));
            (win_rate, win_rate2) = Figure("Win_Rate");
            (kill_death, kill_death2) = Figure("Kill_Death");
            (headshot, headshot2) = Figure("Headshot_Rate");
        }

        (Label, Sprite, Sprite) Rank(string age)
        {
            // For "Old" the name is at Rank/Not_MaxRank/OldRank/OldRankName, the icon beside it at
            // OldRankIcon, and the sub-rank below that icon at Old_SubRank. Renaming an object in
            // the layout breaks this pattern.
            string path = $"Rank/Not_MaxRank/{age}Rank/{age}Rank";
            return (Part<Label>(path + "Name"), Part<Sprite>(path + "Icon"), Part<Sprite>($"{path}Icon/{age}_SubRank"));
        }

        (Label, Label) Figure(string name) => (Part<Label>($"LeagueData/{name}/{name}_Txt"), Part<Label>($"LeagueData/{name}/{name}_Txt2"));
    }

    const int RanksText = 25546, LeaguesText = 25547;

    [Stored] public UI_MyInfo uiMyInfo = new();
    /// <summary>
    /// One sprite serves as a tall gauge filled by experience and as a thin, full arrow between
    /// leagues.
    /// </summary>
    const float GaugeHeight = 16, ArrowHeight = 4;

    [Stored] Label classesTitle;
    [Stored] SceneObject figures, noFigures;        // the latter for who has not played this mode yet
    [Stored] Label leagueGoal;          // the points that the next league takes

    public void Init()
    {
        // The widgets must be found first, as RefreshUI writes to them at once.
        uiMyInfo.Init();
        RefreshUI();
    }

    public void RefreshUI()
    {
        ShowMode();
        ShowRank();
        ShowFigures();
        classesTitle.Text = Text(Util.IsRankMatchPlay() ? LeaguesText : RanksText);
    }

    void ShowMode()
    {
        var mode = Registry.ModeInfo;
        // Without a mode the title and picture keep what they showed before.
        if (mode == null) return;
        uiMyInfo.modeTitle.Text = Text(mode.strRepresentNameLanguageTable);
        uiMyInfo.modeTitle_sub.Text = Text(mode.strDescriptionLanguageTable);
        uiMyInfo.modePicture.SpriteName = "Mode_wide" + mode.iFactoryIndex;
    }

    void ShowRank()
    {
        var ui = uiMyInfo;
        bool ranked = Util.IsRankMatchPlay();
        // The league depends on the place as well as on the points, so both go in. The result
        // matters only in ranked play.
        var league = UIUtil.GetCurrRankTier(Me.EloPointPVP, PopPvPUserInfo.PvP_MyInfo.EloRankingPVP);
        // The top is the Ranker league in ranked play and the highest level otherwise.
        bool atTop = ranked ? league == eRankTier.Ranker : Me.Level >= GLOBAL.MAX_USER_LEVEL;
        (ui.maxRank.Active, ui.notMaxRank.Active) = (atTop, !atTop);
        // Nobody at the top has a next rank, so the code below may safely ask for one more than
        // the current level or league.
        if (atTop) return;
        if (ranked) ShowLeague(league);
        else ShowLevel();
    }

    void ShowLevel()
    {
        var ui = uiMyInfo;
        UIUtil.ShowRank(Me.Level, ui.oldRankIcon, ui.oldSubRankIcon, ui.oldRankName);
        UIUtil.ShowRank(Me.Level + 1, ui.newRankIcon, ui.newSubRankIcon, ui.newRankName);
        // At 45 per cent the text is "45%", the fill .45 and the height that of the gauge. The
        // league goal is emptied here because ShowLeague may have left one.
        int percent = QZManager.GetExpPercentFromExp(EExpType.User, Me.UserEXP);
        (ui.rankArrowText.Text, ui.rankArrow.FillAmount, ui.rankArrow.Height, leagueGoal.Text) = ($"{percent}%", percent * .01f, GaugeHeight, "");
    }

    // Points move him between leagues, not between ranks.
    void ShowLeague(eRankTier tier)
    {
        var ui = uiMyInfo;
        Show(tier, ui.oldRankIcon, ui.oldSubRankIcon, ui.oldRankName);
        Show(tier + 1, ui.newRankIcon, ui.newSubRankIcon, ui.newRankName);
        (ui.rankArrowText.Text, ui.rankArrow.FillAmount, ui.rankArrow.Height) = ($"{Me.EloPointPVP.Written()} PT", 1, ArrowHeight);     // no gauge
        // The goal belongs to the league after this one. It stays empty when that league has no
        // row in the table or asks for no points.
        leagueGoal.Text = GameFactory.Find<ovTierInfo>((int)tier + 1) is var next && next != null && next.iTierPT > 0 ? $"{next.iTierPT.Written()} PT" : "";

        // The sub-rank sprite gets an empty name, since leagues have none and ShowLevel draws into
        // the same sprite.
        static void Show(eRankTier tier, Sprite icon, Sprite subIcon, Label name) =>
            (icon.SpriteName, subIcon.SpriteName, name.Text) = (UIUtil.GetTierIconString(tier), "", UIUtil.GetRankTierString(tier));
    }

    void ShowFigures()
    {
        var (ui, record, type) = (uiMyInfo, PopPvPUserInfo.PvP_MyInfo, Util.GetGameTypeIndex());
        (figures.Active, noFigures.Active) = (record.GetPlayCount(type) > 0, record.GetPlayCount(type) == 0);
        // Kills are used twice: as the part set against deaths, and as the whole from which
        // headshots are counted.
        int kills = record.GetData(type, Kill);
        (ui.win_rate.Text, ui.win_rate2.Text) = (record.GetWinRate(type), Of(record.GetData(type, Win), record.GetPlayCount(type)));
        (ui.kill_death.Text, ui.kill_death2.Text) = (record.GetKillDeathRate(type), Of(kills, record.GetData(type, Death)));
        (ui.headshot.Text, ui.headshot2.Text) = (record.GetHeadshotRate(type), Of(record.GetData(type, Headshot), kills));

        // Three wins in ten games read "3/10", the raw numbers beside the rate.
        static string Of(int part, int whole) => $"{part.Written()}/{whole.Written()}";
    }

    [Handler] public void OnClick_MyPvPInfo() => PopPvPUserInfo.OpenMine();

    /// <summary>
    /// Opens the table that matches the title set in RefreshUI; when the match is neither ranked
    /// nor normal, nothing opens.
    /// </summary>
    [Handler]
    public void OnClick_Classes()
    {
        if (Util.IsRankMatchPlay()) PopUps.PopUpClick(EPopUpMenu.POP_RankTier);
        else if (Util.IsNormalMatchPlay()) PopUps.PopUpClick(EPopUpMenu.POP_RankEXP);
    }
}
