namespace Game;

public enum EActorSpawnLocationPolicy
{
    SpawnerPoision,
    TargetTransform,    // the first at the first point, and so on
    Random,
    Attach,             // on a bone of the wave's first actor
    Carry,              // carried by it
}

// So many actors of one record, where they appear and how they behave.
[Stored]
public class ActorSpawnInfo
{
    public int iTeamID = -1;
    public int ifactoryIndex = -1;
    public bool itemBox;                        // the key is that of a box, not of a monster
    [RunTime] public ovFactoryItemBase? factoryItem;
    public int Level = -1;
    public int iSpawnCount = 1;

    public EActorSpawnLocationPolicy eSpawnPolicy;
    public SceneObject?[] trSpawnPositions = [];
    public string attachBone = "";
    [RunTime] public int iLastSelected = -1;

    public AIWayPointGroup? waypointGroup;
    public EReferenceMoveStateType eReferenceMoveStateType = EReferenceMoveStateType.MultyMove;
    public GameTrigger? connectTrigger;         // ends when the actor dies

    // The way into the level, walked with that skill at that speed.
    public bool bSpawnMovingRoute;
    public AIWayPointGroup? spawnMovingRoute;
    public int skillIndex = -1;
    public float moveSpeed = -1;

    public bool newTargetPriorityEnable;
    public TargetPriority[] targetPriorities = [new("Player"), new("TeamMate"), new("Boss"), new("Monster")];
    public int skillSuccessValue;
    public float tempUseValue;

    public virtual Type RecordType => itemBox ? typeof(ovGameItemBoxInfo) : typeof(ovMonsterInfo);

    public virtual ovFactoryItemBase? FindRecord() => factoryItem != null ? factoryItem
        : factoryItem = itemBox ? GameFactory.Find<ovGameItemBoxInfo>(ifactoryIndex) : GameFactory.Find<ovMonsterInfo>(ifactoryIndex);
}

// Its key names a character, which brings no controller of its own.
[Stored]
public sealed class SimpleActorSpawnInfo : ActorSpawnInfo
{
    public SceneObject? aiControllerPrefab;

    public override Type RecordType => typeof(ovCharacterInfo);

    public override ovFactoryItemBase? FindRecord() => factoryItem = GameFactory.Find<ovCharacterInfo>(ifactoryIndex);
}
