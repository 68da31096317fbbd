/*
 * Answers Activate with one wave: SpawnWave in the base class calls back Create for each actor and
 * Release once a character is prepared. A further Activate adds another wave, whether or not the
 * last one still lives.
 */
namespace Game;

// Spawns a wave of monsters, or a box, each time that it is activated.
public sealed class ActorSpawner : Spawner
{
    [Stored] public ActorSpawnInfo[] spawninfos = [];

    public override ActorSpawnInfo[] Entries => spawninfos;

    public override void OnActorEvent(ActorEvent actorEvent)
    {
        base.OnActorEvent(actorEvent);
        if (actorEvent.eEventID == EActorEvent.Activate) OnEvent();
    }

    public void OnEvent() => SpawnWave();

    protected override GameActor? Create(InGameScene scene, ActorSpawnInfo info, int actorID, SceneObject place) =>
        scene.SpawnActor(actorID, -1, uNetId, info.iTeamID, info.Level, 0, info.factoryItem, place.Position, place.Rotation);

    protected override void Release(GameCharacter character)
    {
        if (character is CharacterHuman human) MecenaryStart(human);
    }
}
