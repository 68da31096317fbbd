/*
 * Creates actors from spawn entries and keeps account of them. A subclass supplies Entries, Create
 * and Release, and decides when to call SpawnWave, which takes the entries in order. SpawnActor
 * finds and loads the record, picks a place for each actor and notes the actor in both
 * collections; a character then passes through Prepare, which sets up its AI, its mount or bone
 * and its routes, and ends with Release. The order of entries matters, because carried and
 * attached characters go to the wave's first character, held in parentChar.
 */
namespace Game;

// Brings waves of actors into the level, and remembers them.
public abstract class Spawner : GameActor
{
    const int IdsOfASpawner = 1000, Redraws = 5;

    public readonly List<GameActor> spawnedList = [];       // the dead leave it only when it is counted
    readonly HashSet<int> everSpawned = [];                 // so that one condition's counting hides no death from another
    readonly ActorEvent tempEvent = new();
    GameCharacter? parentChar;      // the first of the wave
    /// <summary>
    /// Counts the ids made outside single play, also those whose creation fails. Spawner 7 gives
    /// 7001, 7002 and so on; its thousandth is 8000, just below the first of spawner 8, so a
    /// spawner has room for 1000.
    /// </summary>
    int ActorIDUniqueCount;

    public abstract ActorSpawnInfo[] Entries { get; }

    protected abstract GameActor? Create(InGameScene scene, ActorSpawnInfo info, int actorID, SceneObject place);

    // The character stands, and knows its ways.
    protected abstract void Release(GameCharacter character);

    public int GetRemainSpawned()
    {
        spawnedList.RemoveAll(static actor => actor == null || actor.IsDead());
        return spawnedList.Count;
    }

    /// <summary>
    /// Still true for the dead, since only spawnedList is pruned.
    /// </summary>
    public bool IsActorSpawnedFrom(GameActor? ac) => ac != null && everSpawned.Contains(ac.Id);

    protected void SpawnWave()
    {
        // Forgotten first, so that riders of this wave are not put on a character of the last one.
        parentChar = null;
        foreach (var info in Entries) SpawnActor(info);
    }

    public void SpawnActor(ActorSpawnInfo? info)
    {
        // An entry whose key finds no record, or one of another kind, is skipped and the wave goes
        // on.
        if (info == null || info.FindRecord() is not ovActorFactoryItemBase record || inGameScene == null) return;
        record.OnLoad();
        for (int i = 0; i < info.iSpawnCount; i++)
        {
            var actor = Create(inGameScene, info, NextActorID(), PlaceOf(info, i));
            if (actor == null) continue;
            actor.netpackageuid = record.netPackageID;
            spawnedList.Add(actor);
            everSpawned.Add(actor.Id);
            // A box ends its entry after one, whatever iSpawnCount says, and needs none of the
            // character's preparation.
            if (actor is GameItemBox) return;
            if (actor is GameCharacter character) Prepare(character, info);
        }
    }

    // Among several players every client must come to the same ids.
    int NextActorID() =>
        Util.IsSinglePlay() ? Registry.MyPlayer?.SeatInfo?.MakeUniqueID() ?? -1 : iActorID * IdsOfASpawner + ++ActorIDUniqueCount;

    /// <summary>
    /// Falls back on the spawner's own object when the policy names no point, the point is empty or
    /// the points run out. Under TargetTransform with 3 points and 5 actors, numbers 0 to 2 take
    /// their points, and 3 and 4 appear at the spawner.
    /// </summary>
    SceneObject PlaceOf(ActorSpawnInfo info, int number)
    {
        var points = info.trSpawnPositions;
        var point = info.eSpawnPolicy switch
        {
            EActorSpawnLocationPolicy.TargetTransform when number < points.Length => points[number],
            EActorSpawnLocationPolicy.Random when points.Length > 0 => points[DrawPoint(info)],
            _ => null,
        };
        return point != null ? point : Object;
    }

    // Seldom the same one twice.
    static int DrawPoint(ActorSpawnInfo info)
    {
        int count = info.trSpawnPositions.Length, drawn = Chance.Game.Range(0, count);
        // The limit on redraws lets the loop end when there is a single point, which can only
        // repeat. The last choice is kept in the entry, so it also counts from one wave to the
        // next.
        for (int i = 0; i < Redraws && drawn == info.iLastSelected; i++) drawn = Chance.Game.Range(0, count);
        return info.iLastSelected = drawn;
    }

    void Prepare(GameCharacter character, ActorSpawnInfo info)
    {
        if (character.Controller is AIController brain) Instruct(brain, character, info);
        character.GamePlayerStatus = ePlayerStatus.AI;
        if (parentChar == null) parentChar = character;
        if (info.eSpawnPolicy == EActorSpawnLocationPolicy.Carry) Mount(character, parentChar, info.attachBone);
        // Attaching takes the place of the routes: such a character is sent no waypoint groups.
        // The wave's first character is left out, as it would be hung on itself.
        if (info.eSpawnPolicy != EActorSpawnLocationPolicy.Attach) GiveRoutes(character, info);
        else if (character != parentChar) AttachCharacter(parentChar.Object, info.attachBone, character.Object);
        Release(character);
    }

    static void Instruct(AIController brain, GameCharacter character, ActorSpawnInfo info)
    {
        (brain.currentReferenceMoveStateType, brain.connectTrigger) = (info.eReferenceMoveStateType, info.connectTrigger);
        (brain.bSpawnMovingRoute, brain.spawnMoveingRouteSkillIndex) = (info.bSpawnMovingRoute, info.skillIndex);
        (brain.spawnMoveSpeed, brain.tempUseValueBySpawner) = (info.moveSpeed, info.tempUseValue);
        character.skillManager.skillSuccessValue = info.skillSuccessValue;
        if (!info.newTargetPriorityEnable || brain.targetPriorities is not { } own) return;
        // Overwrites the brain's own array in place and keeps its length. Given 4 priorities, an
        // array of 3 takes the first three, and one of 6 keeps its last two.
        Array.Copy(info.targetPriorities, own, Math.Min(own.Length, info.targetPriorities.Length));
    }

    static void Mount(GameCharacter rider, GameCharacter carrier, string boneName)
    {
        var bone = FindBonePosition(carrier.Object, boneName);
        // Tested before either side is changed, so without the bone or an AI controller the rider
        // is not marked as carried and keeps its navigation.
        if (bone == null || rider.Controller is not AIController brain) return;
        (brain.bCarried, brain.carryTr) = (true, bone);
        if (rider.naviAgent != null) rider.naviAgent.Enabled = false;
        carrier.bCarryParent = true;
        carrier.carryChar.Add(rider);
    }

    void GiveRoutes(GameCharacter character, ActorSpawnInfo info)
    {
        // One event object serves all characters of this spawner, so what the last one was sent is
        // cleared first, and a receiver cannot keep the object itself for later.
        tempEvent.Clear();
        (tempEvent.eEventID, tempEvent.actorVar1, tempEvent.actorVar2) =
            (EActorEvent.AIWayPointGroup, info.waypointGroup, info.spawnMovingRoute);
        SendActorEvent(tempEvent, character, false);
        character.iFactoryIndex = info.ifactoryIndex;
    }

    public static SceneObject? FindBonePosition(SceneObject? targetObj, string boneName) =>
        targetObj == null || boneName == "" ? null : targetObj.Descendant(boneName);

    public static void AttachCharacter(SceneObject? targetObj, string boneName, SceneObject attachObject)
    {
        // Without the bone the object keeps the parent it has.
        if (FindBonePosition(targetObj, boneName) is SceneObject bone) attachObject.SetParent(bone, Keep.Nothing);
    }

    // Makes an enemy of a soldier who fights as the player's mercenaries do.
    public static void MecenaryStart(CharacterHuman human)
    {
        human.InitSkill();
        // Skills are set up for any human, but one with another kind of controller keeps the
        // input, slot type and status he came with.
        if (human.Controller is not MercenaryAIController brain || GameEngine.instance == null) return;
        brain.aiControllerType = AIControllerType.ENEMY_MERCENARY_AI;
        human.GameInput = GameEngine.instance.CreateGameInput(brain.Object, true);
        if (human.GameInput != null) human.GameInput.Enabled = true;
        brain.InitialCommandControl();
        (human.userSlotType, human.GamePlayerStatus) = (UserSlotType.AI_Player, ePlayerStatus.AI);
    }
}
