namespace Game;

// What the level scripts and the drones will bring.
public partial class ActorSpawner : GameActor
{
    [Stored] public ActorSpawnInfo[] spawninfos = [];
}

[Stored]
public partial class ActorSpawnInfo
{
    [RunTime] public ovFactoryItemBase? factoryItem;
}

public partial class GameTrigger
{
    public enum ETriggerEventReceiverType { specific, players, monsters, boss, bornFromSpawner }

    public void OnNoticeSpawnGameItemBox(uint receiverIndex) { }
}

public partial class InteractiveObject : GameActor
{
    [Stored] public int uniqueID;
    public ovInteractiveInfo? Info;

    public void SetInfo() { }
    public void Setup(int level) { }
    public void Explosion(int piecesIndex, uint attackID) { }
}

public partial class SummonDroneAIController : AIController;

public sealed partial class CutSceneControl
{
    public bool IsCutscenePlaying() => false;
}


