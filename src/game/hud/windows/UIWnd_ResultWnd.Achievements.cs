namespace Game;

// What I have achieved in the match comes quickly, one below the other, beside the result, and the last of it stays to be read. Whoever wants
// to leave does so as soon as all has come.
public sealed partial class UIWnd_ResultWnd
{
    const float AchievementPause = .5f, ReadingSeconds = 2.5f;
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
    [Stored] public UI_Achievements_Popup[] uiMoreAchievements = [];        // the places below it

    bool isLeaving;             // he has pressed while some were still to come

    UI_Achievements_Popup[] AchievementPlaces => [uiAchievements_Popup, .. uiMoreAchievements];

    // More than there are places for wait until those have been read.
    Steps _CheckOpenAchievementUI()
    {
        var waiting = GameReport.achievementsList;
        waiting.RemoveAll(achievement => !achievement.bCompleted);
        var places = AchievementPlaces;
        while (waiting.Count > 0)
        {
            bool isFull = Array.TrueForAll(places, place => place.mainGO.Active);
            for (float read = 0; isFull && !isLeaving && read < ReadingSeconds; read += Clock.RealDelta) yield return Wait.Frame;
            yield return Wait.RealSeconds(AchievementPause);
            if (isFull) HideAchievements();
            Array.Find(places, place => !place.mainGO.Active)!.Show(waiting[0], pays: !objNoRewards.Active);
            waiting.RemoveAt(0);
        }
        if (isLeaving) Leave();
    }

    void HideAchievements()
    {
        foreach (var place in AchievementPlaces) place.mainGO.Active = false;
    }

    [Handler]
    public void OnClick_CloseAchievementUI()
    {
        HideAchievements();
        Stop(nameof(_CheckOpenAchievementUI));
        Run(_CheckOpenAchievementUI());
    }
}
