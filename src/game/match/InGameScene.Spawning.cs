/*
 * Turns a factory record into an actor and makes it part of the running battle. Both SpawnActor
 * overloads end in _SpawnActor; SpawnActorwithAI takes the same steps but sets up the health
 * display and the AI in between. Enlist then does what both ways share. It works on _gameinfo, so
 * Initialize must have set that field before anything spawns.
 */
using System.Numerics;

namespace Game;

// Every actor that the level has not brought enters the battle here. An `actorID` of -1 asks for a new one, an `ownerID` of -1 means
// nobody's. The answer is none when the record makes no actor.
public sealed partial class InGameScene
{
    public enum ControllerType { PlayerInput, AIInput, NetInput, MercenaryInput }

    /// <summary>
    /// A record that does not implement IActorSpawnInterface becomes null in the cast, and the
    /// answer is then null.
    /// </summary>
    public GameActor? SpawnActor(int actorID, int ownerID, uint netID, int teamID, int Level, int starPoint,
        ovFactoryItemBase? factoryItem, Vector3 spawnpos, Quaternion spawnrot) =>
        _SpawnActor(actorID, ownerID, netID, teamID, Level, starPoint, factoryItem as IActorSpawnInterface, spawnpos, spawnrot);

    public GameActor? SpawnActor(int actorID, int ownerID, uint netID, int teamID, int Level, int starPoint,
        NetPackageUIDType netPackageUID, Vector3 spawnpos, Quaternion spawnrot)
    {
        var record = Tables.GetNetPackageItem(netPackageUID);
        return SpawnActor(actorID, ownerID, netID, teamID, Level, starPoint, record, spawnpos, spawnrot);
    }

    public GameActor? _SpawnActor(int actorID, int ownerID, uint netID, int teamID, int Level, int starPoint,
        IActorSpawnInterface? actorSpawnInterface, Vector3 spawnpos, Quaternion spawnrot)
    {
        if (actorSpawnInterface == null) return null;
        // Drawn only once there is a record, though an ID is used up even when Create then gives
        // nothing.
        actorID = OrNew(actorID);
        var actor = actorSpawnInterface.Create(actorID, ownerID, netID, Level, starPoint, spawnpos, spawnrot);
        if (actor != null) Enlist(actor, actorID, ownerID, teamID, actorSpawnInterface);
        return actor;
    }

    public GameActor? SpawnActorwithAI(int actorID, int ownerID, uint netID, int teamID, int Level, int starPoint,
        IActorSpawnInterface? actorSpawnInterface, Vector3 spawnpos, Quaternion spawnrot, SceneObject? aiControllerTemplate)
    {
        if (actorSpawnInterface == null) return null;
        actorID = OrNew(actorID);
        var actor = actorSpawnInterface.Create(actorID, ownerID, netID, Level, starPoint, spawnpos, spawnrot);
        if (actor == null) return null;
        actor.InitHpUI("Target", false);
        // Comes before Enlist, which looks at the character's Controller. An actor that is no
        // GameCharacter is passed on as null.
        ovActorFactoryItemBase.SetupAICharacter(actor as GameCharacter, aiControllerTemplate);
        Enlist(actor, actorID, ownerID, teamID, actorSpawnInterface);
        return actor;
    }

    /// <summary>
    /// Without a player or a seat to make an ID, -1 stays -1.
    /// </summary>
    int OrNew(int actorID) => actorID != -1 ? actorID : Registry.MyPlayer?.SeatInfo?.MakeUniqueID() ?? -1;

    void Enlist(GameActor actor, int actorID, int ownerID, int teamID, IActorSpawnInterface record)
    {
        _gameinfo.AddToActosMap(actorID, actor);
        // An owner ID that finds no actor leaves the actor without an owner, and iOwnerActorID at
        // -1.
        if (ownerID != -1) SetOwner(actor, _gameinfo.GetActor(ownerID));
        actor.RecalcStatus();
        if (Util.IsPVPModePlay() && actor is GameCharacter { Controller: SummonDroneAIController })
        {
            // Read before the owner is cleared below: a drone spawned with teamID 0 whose owner is
            // in team 2 joins team 2.
            if (actor.OwnerActor != null) teamID = actor.OwnerActor.TeamID;     // among players a drone fights in its own name
            SetOwner(actor, null);
        }
        // When no team has this ID, SetTeam is not called.
        if (_gameinfo.GetTeam(teamID) is { } team) actor.SetTeam(team);
        var inventory = actor.Object.Get<InventoryManager>();
        if (inventory != null && record.GetDefaultInventory() is { } things) inventory.ApplyActorInventory(things);
        actor.PostSpawned();
    }

    /// <summary>
    /// Sets both fields together, so that the ID always matches the reference.
    /// </summary>
    static void SetOwner(GameActor actor, GameActor? owner) =>
        (actor.OwnerActor, actor.iOwnerActorID) = (owner, owner != null ? owner.iActorID : -1);
}
