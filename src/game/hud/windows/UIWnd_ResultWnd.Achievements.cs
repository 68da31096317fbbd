namespace Game;

// What I have achieved in the match comes one after the other beside the result, and the last of it stays to be read. Whoever wants to leave
// does so as soon as all has come.
public sealed partial class UIWnd_ResultWnd
{
    const float AchievementPause = .5f, ReadingSeconds = 2;
    const int GoldText = 375;

    [Stored]
    public sealed class UI_Achievements_Popup : ControlHelper
    {
        public Label title, desc;
        public Sprite backgroundImage;

        public override void Init()
        {
            (title, desc) = (Part<Label>("Info/Title_Txt"), Part<Label>("Info/Desc_Txt"));
            backgroundImage = Part<Sprite>("Bg/BackgroundImage");
        }

        // Gold comes only for matches that pay.
        public void Show(ovAchievements achievement, bool pays)
        {
            mainGO.Active = true;
            backgroundImage.SpriteName = achievement.backgroundImage;
            title.Text = $"[i][u]{achievement.strRepresentName}[-]";
            string what = Text(achievement.strDescriptionLanguageTable);
            string gold = pays ? $"\n(+{achievement.rewardItemCount.Written()}{Text(GoldText)})" : "";
            desc.Text = what == "" ? achievement.strDescription : what + gold;
        }
    }

    [Stored] public UI_Achievements_Popup uiAchievements_Popup = new();

    bool isLeaving;             // he has pressed while some were still to come

    Steps _CheckOpenAchievementUI()
    {
        var waiting = GameReport.achievementsList;
        waiting.RemoveAll(achievement => !achievement.bCompleted);
        var card = uiAchievements_Popup.mainGO;
        while (!IsSeen) yield return Wait.Frame;
        while (waiting.Count > 0)
        {
            for (float read = 0; card.Active && !isLeaving && read < ReadingSeconds; read += Clock.RealDelta) yield return Wait.Frame;
            yield return Wait.RealSeconds(AchievementPause);
            card.Active = false;        // so that the next one springs up
            uiAchievements_Popup.Show(waiting[0], pays: !objNoRewards.Active);
            waiting.RemoveAt(0);
        }
        if (isLeaving) Leave();
    }

    [Handler]
    public void OnClick_CloseAchievementUI()
    {
        uiAchievements_Popup.mainGO.Active = false;
        Stop(nameof(_CheckOpenAchievementUI));
        Run(_CheckOpenAchievementUI());
    }
}
