namespace Game;

// Whatever is placed in a level or spawned into a match: characters, weapons, way points, triggers.
public partial class GameActor : Component, iActorEventHandleInterface
{
    public uint uNetId = uint.MaxValue;
    [Stored] public int iActorID = -1;
    [Stored] public int iFactoryIndex = -1;     // the data record that it was made from
    public int iOwnerActorID = -1;
    public NetPackageUIDType? netpackageuid;
    public GameActor? OwnerActor;               // a weapon's character, a projectile's weapon, a summon's summoner
    [Stored] public int iLevel = 1;
    [Stored] public float fAcceleration = 10;   // of a character's agent
    public string strMonsterIcon = "";

    bool hasStarted;

    public InGameScene? inGameScene => InGameScene.Current;     // none in other scenes; a level's actors are there before it
    public string objectTag => Object.Tag;
    public bool compareObjectTag(string tag) => Object.Tag == tag;

    public static GameActor? toActor(SceneObject? obj) => toActor<GameActor>(obj);
    public static T? toActor<T>(SceneObject? obj) where T : class => obj == null ? null : obj.Get<T>();
    public static Component? toActor(SceneObject? obj, Type type) => obj == null ? null : obj.Get(type);

    public bool IsSameOrSubClass(Type basetype) => IsSameOrSubClass(basetype, GetType());
    public static bool IsSameOrSubClass(Type basetype, Type descendant) => basetype.IsAssignableFrom(descendant);

    // The life of an actor, in this order. Overrides call the base first.

    public virtual void AwakeActor() => MeasureBody();

    // The spawner has placed it, put it in a team and equipped it.
    public virtual void PostSpawned()
    {
        InitHealth();
        Object.CallBelow("SpawnCompleted");
    }

    // One frame after the start, so that everything made in the same frame stands.
    public virtual void StartActor() => FindSounds();

    public virtual void ActorTick(float timeDelta, float timeCurrent) { }

    public virtual void Restart() { }

    // Shown when its body is taken away.
    public virtual void DestroyEffect() { }

    public virtual void OnActorDestroy()
    {
        DestroyMarkers();
        if (GetGameInfo() is var match && match != null) match.RemoveActor(this);
    }

    protected override void Created() => AwakeActor();

    protected override void Started()
    {
        Run(StartNextFrame());
        SetHitBoxArray();
    }

    // Hiding the object ends the task. It then starts with its first tick, instead of staying off for good.
    Steps StartNextFrame()
    {
        Enabled = false;
        try { yield return Wait.Frame; }
        finally { Enabled = true; }
        StartOnce();
    }

    void StartOnce()
    {
        if (hasStarted) return;
        hasStarted = true;
        StartActor();
    }

    protected override void Tick()
    {
        StartOnce();
        ActorTick(Clock.Delta, Clock.Now);
    }

    protected override void Destroyed() => OnActorDestroy();

    public virtual void OnActorEvent(ActorEvent eventfromactor)
    {
        if (eventfromactor.eEventID == EActorEvent.HealthChanged) TakeHealth(eventfromactor.floatVar1);
    }

    // The bus hears it first, then the target. Events never leave this client.
    public void SendActorEvent(ActorEvent? eventObject, GameActor? targetActor, bool bBroadCast, bool bLocalOnly = false)
    {
        if (eventObject == null) return;
        eventObject.senderActor = this;
        if (bBroadCast) ActorEventListener.OnActorEvent(eventObject);
        if (targetActor != null) targetActor.OnActorEvent(eventObject);
    }

    public void SendActorEvent(EActorEvent eventCode) => ActorEventListener.OnActorEvent(eventCode);

    // None outside a match.
    public static GameInfo? GetGameInfo() => GameInfo.Current;

    public static LevelInfo? GetLevelInfo()
    {
        var match = GetGameInfo();
        if (match == null) return Scene.First<LevelInfo>();
        if (match.currentLevelInfo == null) match.currentLevelInfo = Scene.First<LevelInfo>();
        return match.currentLevelInfo;
    }
}

public enum ActorPlacable { Placable = 0, NotPlacable = 1 }

// Says whether a kind of actor may be placed in a level, or is only ever spawned.
[AttributeUsage(AttributeTargets.Class)]
public sealed class GameActorUsage(ActorPlacable flag) : Attribute
{
    public readonly ActorPlacable _placableflag = flag;
}
