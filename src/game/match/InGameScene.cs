using static Game.WYUSER_GAMESERVER_PROTOCOL;

namespace Game;

// Runs a battle level, from its loading to the way back into the lobby.
public sealed partial class InGameScene : BaseScene
{
    public override bool IsMatch => true;

    const int WaitingText = 7120, LostText = 10027, LostAdviceText = 10028, LeavingText = 10045, NotLoadedText = 39990;
    const float OnlineStartDelay = 4, LocalStartDelay = 1;
    const float PracticeHealth = 500, PracticeBotHealth = 160;

    public static bool IsServerDisconnected;                // the line to the game server broke during the match
    static readonly bool reset = Statics.OnReset(() => IsServerDisconnected = false);

    public Mode? GameMode { get; set; }                     // none while the level loads, and in a stage play
    public InGameManager IngameManager { get; private set; }
    public GameEffect IngameEffect { get; set; }
    public AmbienceSound _AmbSound;

    GameInfo _gameinfo;
    GameActorEventHandler? _actorEventHandler;
    SoundManager? _sm;
    UserTokenChecker? _UserTokenChecker;
    bool isLoaded;

    // None in any other scene.
    public static InGameScene? Current => Core.ScenePresenter as InGameScene;

    public static bool IsNetworked => Util.IsMultiPlay() && !Util.IsNotConnectPlay();
    static GameUI? Hud => GameUI.instance;

    public override void Initialize()
    {
        base.Initialize();
        var services = Element!.Presenter;
        IngameManager = services.AddTo<InGameManager>(Object);
        services.Initialize();
        if (IngameManager.InGameInfo == null || Registry.MyPlayer == null)
        {
            GiveUp(Registry.MyPlayer == null ? "The player is not in the battle's room." : "The battle has no record or no GameInfo.");
            return;
        }
        _gameinfo = IngameManager.InGameInfo;
        IngameEffect = services.Add<GameEffect>(Object);
        isReceiveGameEndNotice = false;
        Run(_StartGame(services.Add<LoadingInGame>(Object)));
        PrepareSounds(services);
        WatchSession();
        Core.Process.Resume();
        PrepareGraphics();
        Registry.prevGuestNick = "";
        if (IsNetworked && !Util.IsGameEngineDev()) Run(OnNetworkDisconnected());
    }

    void PrepareSounds(Presenters services)
    {
        _sm = Core.Presenter.Get<SoundManager>();
        if (_sm != null)
        {
            if (_sm.ObjectSoundMgr != null) _sm.ObjectSoundMgr.Load();
            _sm.OnEffectSound(false);
        }
        _AmbSound = services.Add<AmbienceSound>(Object);
        UISound = services.Add<UISound>(Object);
    }

    void WatchSession()
    {
        if (DeveloperScene.IsInUse) return;     // nobody has logged in
        _UserTokenChecker = Object.Add<UserTokenChecker>();
        _UserTokenChecker.Run(_UserTokenChecker.Start_UserTokenChecker());
    }

    static void PrepareGraphics()
    {
        var air = Scene.First<Atmosphere>();
        Options.ResetGraphic();
        Boxes.End_LoadWaitUI();
        Options.SetSceneFog(air != null && air.Hazy);
    }

    protected override void Started() =>
        Registry.TrainingInfo.modeType = Util.IsTrainingModePlay() ? eModeType.Training : eModeType.None;

    public override void Release() => Registry.Reset();

    protected override void Tick()
    {
        if (!Core.Process.Enable || !isLoaded) return;
        _ProcessTCPMessage();
        OnUpdateCoopGameTriggerCheck();
    }

    Steps _StartGame(LoadingInGame loader)
    {
        if (IsNetworked) Run(SayThatHeLoads());
        while (!loader.LoadCompleted) yield return Wait.Frame;
        loader.Destroy();
        _SetMode();
        LoadComplete();
        isLoaded = true;
        if (_sm != null)
        {
            _sm.OnEffectSound(true);
            _sm.OnBGMSound(true);
        }
        if (IsNetworked) yield return Wait.For(ReportLoaded());
        else if (Util.IsMultiPlay() || Util.IsTrainingModePlay()) yield return Wait.For(StartAlone());
    }

    // Or the others would begin without him.
    Steps SayThatHeLoads()
    {
        while (!isLoaded || !Registry.IsMultiGamePlayStart)
        {
            _ProcessAliveCheckAck();
            yield return Wait.Seconds(1);
        }
    }

    // Play begins when the game server has heard from everybody.
    Steps ReportLoaded()
    {
        Registry.IsMultiGamePlayStart = false;
        ShowNotice(Text(WaitingText));
        yield return Wait.Seconds(OnlineStartDelay);
        if (Registry.MyCharacter != null) NetUtil.OnSendPacket((ushort)WY_GAMELOAD_COMPLETE_REQ, Registry.MyCharacter.fHealth_s);
    }

    Steps StartAlone()
    {
        yield return Wait.Seconds(LocalStartDelay);
        if (Util.IsMultiPlay() && !Util.IsBotDeathMatch()) GivePracticeHealth();
        StartPlay();
    }

    // The match that a beginner is sent to first is one that he wins.
    void GivePracticeHealth()
    {
        foreach (var player in Registry.BattleRoom.Players)
            if (player.GameCharacter != null)
                player.GameCharacter.InitHealth(player == Registry.MyPlayer ? PracticeHealth : PracticeBotHealth);
    }

    void StartPlay()
    {
        Registry.IsMultiGamePlayStart = true;       // first: the soldiers' first moves count only then
        ShowNotice("");
        if (GameMode != null) GameMode.GameStart();
    }

    static void ShowNotice(string text)
    {
        if (Hud != null) Hud.UIWnd_ShowSimpleNotice(text != "", text, float.MaxValue, float.MaxValue);
    }

    void _SetMode()
    {
        var home = new SceneObject("Mode", Object);
        GameMode = Util.IsDemolitionModePlay() ? home.Add<DemolitionMode>()
            : Util.IsTrainingModePlay() ? home.Add<TrainingMode>()
            : Util.IsIndividualPlay() ? home.Add<Versus1on1Mode>()
            : Util.IsTeamPlay() ? home.Add<Versus3on3Mode>()
            : null;
        if (GameMode == null) return;
        GameMode.AddTimeCondition(new Mode.TimeCondition(Registry.ModeInfo!.GamePlayTime, GameMode.CallbackTimeover));
        GameMode.Initialize();
    }

    // The mode has ended the match. One that the player has broken off (`bGamePause`) has no result to report.
    public void EndBattle(bool bGamePause, bool bTimeOver, bool bAllDeath)
    {
        Registry.IsMultiGamePlayStart = false;
        if (_gameinfo == null) return;
        foreach (var monster in (GameActor[])[.. _gameinfo.AllBoss(), .. _gameinfo.AllMonsters()])
            if (monster is GameCharacter character && character.Controller != null) character.Controller.StopAll();
        if (bGamePause && (Util.IsPVPModePlay() || Util.IsIndividualPlay() || Util.IsTeamPlay())) _ProcessGameResult(0, true, true);
    }

    // Leaves the match.
    public void Terminate(SceneManager.Scene next = SceneManager.Scene.Lobby)
    {
        Boxes.Start_LoadWaitUI(Text(LeavingText), false);
        TakeDown();
        if (DeveloperScene.IsInUse) App.Restart();
        else Core.PushCommand(new TransitionSceneCommand(next.ToString()));
    }

    // The same level anew, without a way through the lobby.
    public void PlayAgain()
    {
        TakeDown();
        UIUtil.ShowLoadingUI(true);
        Registry.BattleRoom = new() { OVBattleInfo = Room.OVBattleInfo };
        if (DeveloperScene.IsInUse) App.Restart();
        else Enter(Room.OVBattleInfo!.strSceneName);
    }

    void TakeDown()
    {
        StopAll();
        isLoaded = Registry.IsMultiGamePlayStart = false;
        if (GameMode != null) GameMode.Object.Destroy();
        IngameManager.EndBattle();
    }

    // Changes to a level and plays a match there. When that breaks off the lobby is still worth going back to.
    public static void Enter(string level)
    {
        var change = new TransitionSceneCommand(level) { IfBroken = GiveUp };
        change.CommandScript(nameof(SceneManager.Scene.InGame));
        Core.PushCommand(change);
    }

    // The match cannot be played: its level, a record or a template is missing or damaged. The player is told, in the lobby.
    public static void GiveUp(string reason)
    {
        Log.Error(reason);
        Core.Process.Unlock();
        UIUtil.ShowLoadingUI(false);
        if (DeveloperScene.IsInUse)
        {
            Boxes.End_LoadWaitUI();
            Boxes.Popup_ErrorAndQuit(Text(NotLoadedText));
            return;
        }
        if (Current != null) Current.Terminate();
        else Core.PushCommand(new TransitionSceneCommand(nameof(SceneManager.Scene.Lobby)));
        Boxes.Popup_Messagebox(Text(NotLoadedText));
    }

    // There is no way back into a match whose line has broken.
    Steps OnNetworkDisconnected()
    {
        do yield return Wait.Seconds(1);
        while (!IsServerDisconnected && !IsLineLost);
        IsServerDisconnected = false;
        Boxes.Popup_NetworkDisconnected($"{Text(LostText)}\n{Text(LostAdviceText)}");
    }

    // Once the end is told the server may hang up, also before the result is on the screen.
    bool IsLineLost => Util.IsMultiPlay() && Net.TCP?.IsConnected() != true && !isResultComing && !GameUI.IsShowResultWnd();
}
