namespace Game;

// The register of a battle: every actor by its id, the three teams, the camera and the HUD.
public partial class GameInfo : GameActor
{
    const int OwnActorID = 1;

    [Stored] public SceneObject? playerControllerPrefab, gameCameraPrefab, vibrationPrefab;

    public readonly TeamInfo[] teamInfos = [new(TeamInfo.TeamPlayerRed), new(TeamInfo.TeamPlayerBlue), new(TeamInfo.TeamMonster)];
    public LevelInfo? currentLevelInfo;
    public GameCamera? currentGameCamera;
    public QZ_Vibration? vibrationComp;
    public GameUI? currentUI { get; set; }
    public int GoalEnemyKillCount { get; set; }
    public int EnemyKillCount { get; set; }

    readonly Dictionary<int, GameActor> _syncActors = [];
    readonly Dictionary<int, GameActor> _levelActors = [];      // those of them that the level brought
    readonly List<int> _destroyedlevelActors = [];

    // The battle that runs; none outside one.
    public static GameInfo? Current =>
        GameEngine.instance != null && GameEngine.instance.currentGameinfo != null ? GameEngine.instance.currentGameinfo : null;

    // An actor of the battle that runs.
    public static GameActor? FindActor(int actorID) => Current != null ? Current.GetActor(actorID) : null;

    public override void AwakeActor()
    {
        Object.KeepAcrossLevels();
        iActorID = OwnActorID;
        AddToActosMap(iActorID, this);
        ActorEventListener.Init();
    }

    public override void OnActorDestroy() { }

    public override void OnActorEvent(ActorEvent actorEvent)
    {
        if (actorEvent == null) return;
        base.OnActorEvent(actorEvent);
        GameActorEventHandler.PauseOrResume(actorEvent);
    }

    public GameActor? GetActor(int actorID) => _syncActors.TryGetValue(actorID, out var actor) && actor != null ? actor : null;

    // The first actor keeps an id.
    public void AddToActosMap(int actorID, GameActor actor) => _syncActors.TryAdd(actorID, actor);

    // Takes in what stands in the level with an id. It belongs to the host.
    public void PrepareLevelObjects(uint hostid)
    {
        foreach (var actor in Scene.All<GameActor>())
        {
            if (actor == this || actor.iActorID == -1) continue;
            AddToActosMap(actor.iActorID, actor);
            if (_levelActors.TryAdd(actor.iActorID, actor)) actor.uNetId = hostid;
            if (GetTeam(actor.TeamID) is not { } team) continue;
            actor.SetTeam(team);
            var link = actor.Object.Get<FactoryLinkerForPlaced>();
            if (link != null) link.Setup();
        }
    }

    public void RemoveActor(GameActor? actor)
    {
        if (ReferenceEquals(actor, null)) return;       // one that is being destroyed still counts
        if (actor.teamInfo is { } team) Leave(team, actor);
        int id = actor.iActorID;
        if (!ReferenceEquals(_syncActors.GetValueOrDefault(id), actor)) return;     // the id is another's
        _syncActors.Remove(id);
        if (_levelActors.Remove(id)) _destroyedlevelActors.Add(id);
    }

    // The battle is over: nothing of it stays, this object included.
    [Handler]
    public void Cleanup()
    {
        EnemyKillCount = 0;
        foreach (var actor in _syncActors.Values)
            if (actor != null) actor.Object.Destroy();
        _syncActors.Clear();
        foreach (var team in teamInfos) team.Clear();
        if (currentUI != null) currentUI.Object.Destroy();
        foreach (var camera in Scene.All<GameCamera>()) camera.Object.Destroy();
        foreach (var actor in Scene.All<GameActor>()) actor.Object.Destroy();
    }
}
