namespace Game;

// How the match stands, and what wins it.
public sealed class UIWnd_Score : UIWndBase
{
    const int LastRound = 5, OrdinalsText = 28497, AheadText = 28498, EvenText = 28848, OneKillText = 28849, KillsText = 28850, YouText = 29015;
    const int AttackRoundText = 28942, DefenceRoundText = 28943;

    // One of the two layouts; each has only its own widgets.
    [Stored]
    public sealed class UI_ScoreInfo : ControlHelper
    {
        public Sprite uiScore_10, uiScore_01, uiGoalScore_10, uiGoalScore_01;
        public Label uiScore_Red, uiScore_Blue;
        public SceneObject left, right;         // the plates; mine and that of the best of the others, or red and blue
        public SceneObject? deathmatchMode, demolitionMode;
        public Sprite? uiRound;
        public Label? uiTurn;                   // who attacks does so in all rounds

        public override void Init()
        {
            (uiScore_10, uiScore_01) = (Part<Sprite>("Mine/Kills/Score_10"), Part<Sprite>("Mine/Kills/Score_01"));
            (uiScore_Red, uiScore_Blue) = (Part<Label>("Red/Score"), Part<Label>("Blue/Score"));
            (deathmatchMode, demolitionMode) = (Part("DeathmatchMode"), Part("DemolitionMode"));
            (left, right) = deathmatchMode == null ? (Part("Mine"), Part("Best")) : (Part("Red"), Part("Blue"));
            (uiTurn, uiRound) = (Part<Label>("DemolitionMode/Word"), Part<Sprite>("DemolitionMode/Round"));
            string goal = deathmatchMode != null ? "DeathmatchMode/GoalScore" : "Goal/Score";
            (uiGoalScore_10, uiGoalScore_01) = (Part<Sprite>(goal + "_10"), Part<Sprite>(goal + "_01"));
            if (deathmatchMode != null) deathmatchMode.Active = !Util.IsDemolitionModePlay();
            if (demolitionMode != null) demolitionMode.Active = Util.IsDemolitionModePlay();
            mainGO.Active = false;
        }
    }

    [Stored] public UI_ScoreInfo[] uiScoreInfo = [];        // alone, in teams

    [Stored] public SceneObject objMostKills;               // stands for the goal that teams do not reach any more
    [Stored] public Label rival, best, bestName;            // alone against all: my place, or my side's task, and the kills and name of the best of the others
    [Stored] public Label myName;                           // with my place
    [Stored] public SceneObject leads;                      // his crown, while he does

    int shownPlace;
    float placedAt = float.PositiveInfinity;
    int mineLeft = int.MaxValue, othersLeft = int.MaxValue;      // kills to the goal

    UI_ScoreInfo currScoreInfo => uiScoreInfo[Util.IsTeamPlay() ? 1 : 0];

    public override void Init()
    {
        foreach (var layout in uiScoreInfo) layout.Init();
        currScoreInfo.mainGO.Active = true;
    }

    public void SetScore(int scoreA, int scoreB)
    {
        if (Util.IsTeamPlay())
        {
            (currScoreInfo.uiScore_Red.Text, currScoreInfo.uiScore_Blue.Text) = (scoreA.ToString(), scoreB.ToString());
            return;
        }
        Digits.Write([currScoreInfo.uiScore_01, currScoreInfo.uiScore_10], scoreA, EImageFontSize.Timer);
        currScoreInfo.uiScore_10.Object.Active = scoreA > 9;
    }

    // To whatever is news. What is missing to the next place is read when mine has changed; later my plate tells it.
    public void GiveWay(bool gives)
    {
        const float TimeToRead = 4;     // seconds
        rival.Object.Parent!.Get<Panel>()!.Alpha = gives || Util.IsIndividualPlay() && Clock.Now > placedAt + TimeToRead ? 0 : 1;
    }

    // The plate of whoever is about to win beats, at the last kill twice as fast.
    public void Beat(int mineLeft, int othersLeft) => (this.mineLeft, this.othersLeft) = (mineLeft, othersLeft);

    void BeatPlates()
    {
        var layout = currScoreInfo;
        var (mine, others) = !Util.IsTeamPlay() || TeamTint.IsMySide((int)ETeam.Red) ? (layout.left, layout.right) : (layout.right, layout.left);
        mine.LocalScale = new(SizeFor(mineLeft));
        others.LocalScale = new(SizeFor(othersLeft));
    }

    static float SizeFor(int left)
    {
        const float Swell = .1f, Rest = 1.2f;      // the latter in seconds
        if (left is <= 0 or > VersusMode.LastKills) return 1;
        float beat = Clock.Now / (left == 1 ? Rest / 2 : Rest) % 1;
        return 1 + Swell * (1 - beat) * (1 - beat);
    }

    protected override void Tick()
    {
        BeatPlates();
        if (currScoreInfo.deathmatchMode is not SceneObject goal || Util.GetGameMode<VersusMode>() is not VersusMode mode) return;
        const int TooLateText = 29187;
        if (mode.IsDecidedByTime && !objMostKills.Active && goal.Active) GameUI.instance!.uiNews.ShowMessage(Text(TooLateText, mode.GoalScore), 3, float.MaxValue);
        objMostKills.Active = mode.IsDecidedByTime;
        goal.Active = !objMostKills.Active;
    }

    // My place, and how many kills are missing to the next one up: an aim that is near. And how near the best of the others is to the goal.
    public void ShowPlace()
    {
        Util.UpdateScore_Individual();
        if (Registry.MyPlayer is not { GameCharacter: CharacterHuman me } player || me == null) return;
        var others = Registry.BattleRoom.Players.FindAll(other => other != player && other.GameCharacter is CharacterHuman soldier && soldier != null);
        ShowBest(player, others);
        rival.Object.Parent!.Active = others.Count > 0 && Math.Max(me.kill, KillsOf(others[0])) > 0;
        if (!rival.Object.Parent.Active) return;

        int place = Math.Min(player.GameResultRanking, others.Count + 1);       // somebody may have no soldier
        myName.Text = $"{Text(YouText)} · {Ordinal(place)}";
        string words;
        if (place == 1)
        {
            int ahead = me.kill - KillsOf(others[0]);
            words = ahead > 0 ? Text(AheadText, Ordinal(1), ahead) : Text(EvenText, Ordinal(1));
        }
        else
        {
            int goal = place - 1;
            var he = (CharacterHuman)others[goal - 1].GameCharacter!;
            int missing = he.kill - me.kill;
            if ((me.Score with { Kills = he.kill }).CompareTo(he.Score) < 0) missing++;
            words = missing > 1 ? Text(KillsText, Ordinal(place), Ordinal(goal), missing) : Text(OneKillText, Ordinal(place), Ordinal(goal));
        }
        rival.Text = words;
        rival.Object.Parent.Get<FitText>()!.Fit();      // else its plate opens a frame after the words
        rival.Color = place == 1 ? Theme.Leaf : Theme.Paper;
        if (place == shownPlace) return;
        rival.Object.Parent.RestartTweens();
        (shownPlace, placedAt) = (place, Clock.Now);
    }

    // None: it is known, or told elsewhere.
    public void ShowTask(string? words)
    {
        var plate = rival.Object.Parent!;
        if (plate.Active ? rival.Text == words : words == null) return;
        plate.Active = words != null;
        if (words == null) return;
        (rival.Text, rival.Color) = (words, Theme.Paper);
        plate.Get<FitText>()!.Fit();
    }

    void ShowBest(Player me, List<Player> others)
    {
        currScoreInfo.right.Active = others.Count > 0;
        if (others.Count == 0) return;
        (best.Text, bestName.Text) = (KillsOf(others[0]).ToString(), others[0].ShownName);
        leads.Active = me.GameResultRanking > 1;
    }

    static int KillsOf(Player player) => ((CharacterHuman)player.GameCharacter!).kill;

    public static string Ordinal(int place) => Text(OrdinalsText).Split(' ')[place - 1];

    public void SetGoalScore(int goalScore) =>
        Digits.Write([currScoreInfo.uiGoalScore_01, currScoreInfo.uiGoalScore_10], goalScore, EImageFontSize.Timer);

    public void SetRound(int round)
    {
        if (currScoreInfo.uiTurn != null) currScoreInfo.uiTurn.iLanguageTableIndex = Util.IsOffenceTeam() ? AttackRoundText : DefenceRoundText;
        if (currScoreInfo.uiRound != null) Digits.Write([currScoreInfo.uiRound], Math.Clamp(round, 0, LastRound), EImageFontSize.Timer);
    }
}
