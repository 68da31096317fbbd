namespace Game;

// What I have achieved in the match is shown one by one, before the result can be left. Each goes by itself; a press only hurries it.
public sealed partial class UIWnd_ResultWnd
{
    const float ResultSeconds = 2, AchievementPause = .5f, AchievementSeconds = 2.4f;     // first of all the result itself is read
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

    Steps _CheckOpenAchievementUI(float pause)
    {
        var waiting = GameReport.achievementsList;
        waiting.RemoveAll(achievement => !achievement.bCompleted);
        uiAchievements_Popup.mainGO.Active = false;
        while (waiting.Count > 0)
        {
            yield return Wait.RealSeconds(pause);
            pause = AchievementPause;
            uiAchievements_Popup.Show(waiting[0], pays: !objNoRewards.Active);
            waiting.RemoveAt(0);
            yield return Wait.RealSeconds(AchievementSeconds);
            uiAchievements_Popup.mainGO.Active = false;
        }
    }

    [Handler]
    public void OnClick_CloseAchievementUI()
    {
        Stop(nameof(_CheckOpenAchievementUI));
        Run(_CheckOpenAchievementUI(AchievementPause));
    }
}
