namespace Game;

// Prepares a new player's first training, and goes on to it. His first log-in leads here, and the range offers it again.
public sealed class TutorialScene : BaseScene
{
    public const string MOVIE_FILENAME = "QZM_Intro.mp4";
    const string Grenade = "KZ200001";
    const int BootCamp = 2, TutorialDone = 99999;

    public static bool IsShowMovie { get; set; }
    public static Visitors FollowsLogIn { get; set; }       // for whom it comes before the lobby
    static readonly bool reset = Statics.OnReset(() => (IsShowMovie, FollowsLogIn) = (false, Visitors.Nobody));

    public enum Visitors { Nobody, NewPlayers, Everybody }

    public override void Initialize()
    {
        base.Initialize();
        PlayTutorial();
    }

    protected override void LateTick() => Boxes.SetMsg_LoadWaitUI("", false);

    public void PlayTutorial()
    {
        Registry.SetGameMode((int)eGameMode.Training_Mode);
        Registry.BattleRoom = new() { OVBattleInfo = GameFactory.Find<ovBattleInfo>(BootCamp) };
        UIUtil.ShowLoadingUI(true);     // its picture and its tip are the map's and the mode's
        Run(_StartTutorialScene());
    }

    public Steps PlayTutorial_WithMovie()
    {
        yield return Wait.For(MoviePlayer.Play(MOVIE_FILENAME, MoviePlayer.ControlMode.Hidden, MoviePlayer.ScalingMode.AspectFill));
        PlayTutorial();
    }

    Steps _StartTutorialScene()
    {
        Data.SaveTutorialIndex(TutorialDone);
        yield return Wait.For(EquipSkill(Grenade, "", "", equipped =>
        {
            if (equipped) GameStart();
            else Core.PushCommand(new TransitionSceneCommand(nameof(SceneManager.Scene.Lobby)));
        }));
    }

    public Steps EquipSkill(string codeA, string codeB, string codeC, Action<bool> onComplete)
    {
        Registry.GetLobbyPlayer(UserSlotType.Master)?.InitUserItemSkill(Me, Registry.ModeInfo, forDev: false);
        return Data.SaveSkillEquipInfo(Util.GetSaveSkillIndex(), codeA, codeB, codeC, saved => onComplete(saved));
    }

    public void GameStart() => InGameScene.Enter(Registry.BattleRoom.OVBattleInfo!.strSceneName);
}
