namespace Game;

// The rules of a match: its clock, its start and its end, and what becomes of the dead.
public abstract partial class Mode : Presenter
{
    public eResult mGameResult = eResult.None;      // for the player; none until the end
    protected InGameScene? mIngameScene;
    protected bool bInPlaying;

    public TimeCondition Time { get; private set; }
    public MissionCondition? Mission { get; private set; }
    public AnnihilationCondition? Annihilation { get; private set; }

    public eResult GameResult => mGameResult;
    public bool IsInPlay => bInPlaying;

    protected static GameUI? Hud => GameUI.instance;

    public T AddTimeCondition<T>(T condition) where T : TimeCondition => (T)(Time = condition);
    public T AddMissionCondition<T>(T condition) where T : MissionCondition => (T)(Mission = condition);
    public T AddAnnihilateCondition<T>(T condition) where T : AnnihilationCondition => (T)(Annihilation = condition);

    protected override void Started() => mIngameScene = InGameScene.Current;

    // Sets the HUD up, before play begins.
    public virtual void Initialize()
    {
        if (Hud != null) Hud.Initialize(Time.Remain);
    }

    public virtual void GameStart()
    {
        mIngameScene = InGameScene.Current;
        bInPlaying = true;
        _GameStart();
    }

    protected virtual void _GameStart() { }

    // The game server has told how it went.
    public virtual void _GameEnd(eResult result) { }

    // False when there is no match to end. `bGamePause`: nothing is reported to the servers.
    public virtual bool GameEnd(eResult result, bool bGamePause, bool bTimeOver, bool bAllDeath)
    {
        if (mIngameScene == null) return false;
        mGameResult = result;
        mIngameScene.EndBattle(bGamePause, false, false);
        bInPlaying = false;
        return true;
    }

    // Ends a match against bots, by its goal or by its clock, and shows the result. Only the first call counts.
    public void EndWithoutServer(eResult result)
    {
        if (!bInPlaying) return;
        _GameEnd(result);
        if (GameEnd(result, true, false, false)) mIngameScene!.ShowLocalResult(afterFinishShot: true);
    }

    public virtual void GamePause() => Time.Break = true;
    public virtual void GameResume() => Time.Break = false;

    public virtual void CallbackTimeover()
    {
        Time.Break = true;
        if (TriggerConditionPlayTimeCheck.instance != null) TriggerConditionPlayTimeCheck.instance.TimeOverOccur();
    }

    public virtual float GetBasicScore() => 0;

    protected override void Tick()
    {
        BaseUpdate();
        UpdateUI();
    }

    protected void BaseUpdate()
    {
        if (mIngameScene == null || !bInPlaying) return;
        TimeProc();
        MissionProc();
        AnnihilateProc();
        if (Util.IsHost()) Update_Host();
    }

    protected void TimeProc() => Time?.Proc();
    protected void MissionProc() => Mission?.Proc();
    protected void AnnihilateProc() => Annihilation?.Proc();

    protected virtual void Update_Host() { }

    protected virtual void UpdateUI()
    {
        if (Registry.IsMultiGamePlayStart && Hud != null) Hud.UIWnd_SetTime(Time.Remain);
    }

    protected void ShowStartUI()
    {
        if (Hud != null) Run(Hud.ShowGameUI_Start());
    }
}
