namespace Game;

// From the start of play on, raises a batch of characters, takes them away after a while, rests, and raises the next: targets.
public sealed class SimpleActorSpawner : Spawner
{
    [Stored] public SimpleActorSpawnInfo[] spawninfos = [];
    [Stored] public float fRespawnTime = 3, fLifeTime = 10;

    bool bStart;
    bool bRespawn;                  // a batch stands
    float fStartTime, fLifeEnd;     // how much of the rest has passed, and of the batch's life

    public override ActorSpawnInfo[] Entries => spawninfos;

    // "Respawn" tells that a target has fallen.
    public override void OnActorEvent(ActorEvent actorEvent)
    {
        base.OnActorEvent(actorEvent);
        if (actorEvent.eEventID == EActorEvent.GameStart) bStart = true;
        else if (actorEvent.eEventID == EActorEvent.Respawn && bRespawn) (fStartTime, fLifeEnd) = (0, fLifeTime);
    }

    public override void ActorTick(float timeDelta, float timeCurrent)
    {
        if (!bStart) return;
        if (bRespawn)
        {
            if ((fLifeEnd += timeDelta) >= fLifeTime) (fLifeEnd, bRespawn) = (0, false);
        }
        else if ((fStartTime += timeDelta) >= fRespawnTime)
        {
            fStartTime = 0;
            GetRemainSpawned();
            OnEvent();
        }
    }

    // Nothing is left to do for it: each actor is told its life time when it appears.
    public void UpdateRemainSpawnedTime() { }

    public void OnEvent()
    {
        if (bRespawn) return;
        SpawnWave();
        bRespawn = true;
    }

    protected override GameActor? Create(InGameScene scene, ActorSpawnInfo info, int actorID, SceneObject place) =>
        scene.SpawnActorwithAI(actorID, -1, uNetId, info.iTeamID, info.Level, 0, info.factoryItem as IActorSpawnInterface,
            place.Position, place.Rotation, (info as SimpleActorSpawnInfo)?.aiControllerPrefab);

    protected override void Release(GameCharacter character)
    {
        character.bGodMode = false;
        character.DeadProc(fLifeTime);
    }
}
