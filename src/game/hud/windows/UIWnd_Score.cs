namespace Game;

// How the match stands, and what wins it.
public sealed class UIWnd_Score : UIWndBase
{
    const int LastRound = 5, LeaderText = 28497, FollowerText = 28498;

    // One of the two layouts; each has only its own widgets.
    [Stored]
    public sealed class UI_ScoreInfo : ControlHelper
    {
        public Sprite uiScore_10, uiScore_01, uiGoalScore_10, uiGoalScore_01;
        public Label uiScore_Red, uiScore_Blue;
        public SceneObject? deathmatchMode, demolitionMode;
        public Sprite? uiRound;

        public override void Init()
        {
            (uiScore_10, uiScore_01) = (Part<Sprite>("Score_10"), Part<Sprite>("Score_01"));
            (uiScore_Red, uiScore_Blue) = (Part<Label>("Score_Red"), Part<Label>("Score_Blue"));
            (deathmatchMode, demolitionMode) = (Part("DeathmatchMode"), Part("DemolitionMode"));
            uiRound = Part<Sprite>("DemolitionMode/Round");
            string goal = deathmatchMode != null ? "DeathmatchMode/GoalScore" : "GoalScore";
            (uiGoalScore_10, uiGoalScore_01) = (Part<Sprite>(goal + "_10"), Part<Sprite>(goal + "_01"));
            if (deathmatchMode != null) deathmatchMode.Active = !Util.IsDemolitionModePlay();
            if (demolitionMode != null) demolitionMode.Active = Util.IsDemolitionModePlay();
            mainGO.Active = false;
        }
    }

    [Stored] public UI_ScoreInfo[] uiScoreInfo = [];        // alone, in teams

    [Stored] public SceneObject objMostKills;               // stands for the goal that teams do not reach any more
    [Stored] public Label rival;                            // alone against all

    UI_ScoreInfo currScoreInfo => uiScoreInfo[Util.IsTeamPlay() ? 1 : 0];

    public override void Init()
    {
        foreach (var layout in uiScoreInfo) layout.Init();
        currScoreInfo.mainGO.Active = true;
    }

    public void SetScore(int scoreA, int scoreB)
    {
        if (Util.IsTeamPlay()) (currScoreInfo.uiScore_Red.Text, currScoreInfo.uiScore_Blue.Text) = (scoreA.ToString(), scoreB.ToString());
        else Digits.Write([currScoreInfo.uiScore_01, currScoreInfo.uiScore_10], scoreA, EImageFontSize.Timer);
    }

    // To whatever is news.
    public void GiveWay(bool gives) => rival.Object.Parent!.Get<Panel>()!.Alpha = gives ? 0 : 1;

    protected override void Tick()
    {
        if (currScoreInfo.deathmatchMode is not SceneObject goal || Util.GetGameMode<VersusMode>() is not VersusMode mode) return;
        objMostKills.Active = mode.IsDecidedByTime;
        goal.Active = !objMostKills.Active;
    }

    // The best of the others: by him the match ends, if not by me.
    public void ShowRival(int mine)
    {
        var (name, kills) = ("", 0);
        foreach (var player in Registry.BattleRoom.Players)
            if (player != Registry.MyPlayer && player.GameCharacter is CharacterHuman soldier && soldier != null && soldier.kill > kills)
                (name, kills) = (player.ShownName, soldier.kill);
        rival.Object.Parent!.Active = kills > 0;
        if (kills > 0) rival.Text = Text(kills < mine ? FollowerText : LeaderText, name, kills);
    }

    public void SetGoalScore(int goalScore) =>
        Digits.Write([currScoreInfo.uiGoalScore_01, currScoreInfo.uiGoalScore_10], goalScore, EImageFontSize.Timer);

    public void SetRound(int round)
    {
        if (currScoreInfo.uiRound != null) Digits.Write([currScoreInfo.uiRound], Math.Clamp(round, 0, LastRound), EImageFontSize.Timer);
    }
}
