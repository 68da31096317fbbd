namespace Game;

// The short way to write the usual entry of the spawner on its object; it comes before those that are written out.
// The templates in "Script" open its fields.
[Stored]
public sealed class SpawnMark : Component
{
    public int monster = -1, box = -1;
    public int count = 1, level = 1;
    public EActorSpawnLocationPolicy place = EActorSpawnLocationPolicy.TargetTransform;     // the points are the object's children
    public AIWayPointGroup? roams;
    public EReferenceMoveStateType moves = EReferenceMoveStateType.MultyMove;

    public ActorSpawnInfo Entry() => box != -1 ? new() { itemBox = true, ifactoryIndex = box } : new()
    {
        iTeamID = TeamInfo.TeamMonster,
        ifactoryIndex = monster,
        Level = level,
        iSpawnCount = count,
        eSpawnPolicy = place,
        trSpawnPositions = [.. Object.Children],
        waypointGroup = roams,
        eReferenceMoveStateType = moves,
    };

    protected override void Created()
    {
        if (Object.Get<ActorSpawner>() is ActorSpawner spawner) spawner.spawninfos = [Entry(), .. spawner.spawninfos];
    }
}
