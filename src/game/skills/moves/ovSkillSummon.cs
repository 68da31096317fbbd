/*
 * Spawns the monsters listed in spawnInfo, either when the skill is entered or when an animation
 * event with their name comes in. InitSkill looks up each entry's record beforehand, and
 * SpawnSummon does nothing for an entry without one. A spawned monster gets its team, level and
 * damage bonus, and Instruct sets its AI to patrol two way points or to lie in ambush.
 * CollectBundleInfos and OnLoad prepare the same monsters ahead of the match and look them up by
 * index, so they do not depend on InitSkill.
 */
using System.Numerics;

namespace Game;

// Brings monsters into the match beside the owner. They live on by themselves.
[Stored]
public sealed class ovSkillSummon : ovSkillInfo, ILoadProjectileInterface
{
    public const string OwnPoints = "MoveGroup";            // the way points that a monster brings along

    public SummonSpawnInfo[] spawnInfo = [];
    public bool disableDamagePower;                         // the owner's bonus for items is not passed on
    [Refer(typeof(ovProjectileInfo))] public int SummonUseProjectileIndex;

    public int[] GetProjectileIndex() => [SummonUseProjectileIndex];

    public override void CollectBundleInfos(HashSet<string> bundles)
    {
        base.CollectBundleInfos(bundles);
        foreach (var monster in Monsters())
        {
            // The monster's own skills are followed too, so that what they need is collected
            // together with the summoner's bundles.
            monster.CollectBundleInfos(bundles);
            foreach (int key in monster.SkillIndices)
                if (GameFactory.Find<ovSkillInfo>(key) is var skill && skill != null) skill.CollectBundleInfos(bundles);
        }
    }

    public override void OnLoad()
    {
        base.OnLoad();
        foreach (var monster in Monsters()) monster.OnLoad();
    }

    IEnumerable<ovMonsterInfo> Monsters()
    {
        // Indices that find no monster are skipped. A monster named by two entries is returned
        // twice.
        foreach (var summon in spawnInfo)
            if (GameFactory.Find<ovMonsterInfo>(summon.ifactoryIndex) is var monster && monster != null) yield return monster;
    }

    public override void InitSkill(GameCharacter owner)
    {
        base.InitSkill(owner);
        // A record that is already set is kept; an index that finds nothing leaves it null.
        foreach (var summon in spawnInfo)
            if (summon.factoryItem == null) summon.factoryItem = GameFactory.Find<ovMonsterInfo>(summon.ifactoryIndex);
    }

    public override void EnterSkill(SkillParam param)
    {
        base.EnterSkill(param);
        // An entry that starts by itself and also has a matching event name spawns at both
        // moments.
        foreach (var summon in spawnInfo)
            if (summon.bAutoStartEnter) SpawnSummon(summon);
        if (ownerCharacter is CharacterHuman human) human.SubClearAnimatorTransition();
    }

    public override void OnAnimEvent(string eventName)
    {
        base.OnAnimEvent(eventName);
        foreach (var summon in spawnInfo)
            if (summon.eventName == eventName) SpawnSummon(summon);
    }

    /// <summary>
    /// Gives up quietly when the entry or its record is missing, when the record cannot spawn an
    /// actor, or outside an InGameScene. The owner's id is handed to SpawnActor, but the link to
    /// the owner is cut again at the end, after the bonus and the net id have been taken from him.
    /// </summary>
    public void SpawnSummon(SummonSpawnInfo? summon)
    {
        var record = summon?.factoryItem;
        if (summon == null || record is not IActorSpawnInterface || Core.ScenePresenter is not InGameScene scene) return;
        var owner = ownerCharacter;
        var actor = scene.SpawnActor(NextActorID(), owner.iActorID, 0, summon.iTeamID, summon.Level, 0, record.netPackageID,
            SpawnPosition(summon), owner.Object.LocalRotation);
        if (actor == null) return;
        actor.netpackageuid = record.netPackageID;
        if (actor is GameCharacter character) Instruct(character, summon);
        // Added on top of what the monster's status already holds, so it must run once per spawn.
        if (actor.Status is { } status) status.DamageAdd += DamageBonus;
        if (Util.IsMultiPlay()) actor.uNetId = owner.uNetId;
        (actor.OwnerActor, actor.iOwnerActorID) = (null, -1);
    }

    /// <summary>
    /// Gives -1 when there is no player of one's own or he has no seat.
    /// </summary>
    static int NextActorID() => Registry.MyPlayer?.SeatInfo?.MakeUniqueID() ?? -1;

    /// <summary>
    /// With an ability value of 10 and an item power of 5 the bonus is 15, or 10 when
    /// disableDamagePower is set.
    /// </summary>
    float DamageBonus => GetAbilityValue(SkillAbility.ESkillAbilityType.Damage) + (disableDamagePower ? 0 : ItemDamagePower);

    Vector3 SpawnPosition(SummonSpawnInfo summon)
    {
        var owner = ownerCharacter;
        // This direction decides just the sideways axis; the distance ahead is measured along
        // owner.forward in either case.
        var ahead = summon.bUseSpawnDir && owner.Controller != null ? owner.Controller.fowardDirOrigin : owner.forward;
        // The cross product with the up axis is level even when the owner looks up or down, but
        // then shorter than 1, hence the normalising. Facing +Z gives +X, so an owner at (10, 0,
        // 5) with relativePos (2, 1, 3) spawns at (12, 1, 8).
        var right = Vectors.Normalise(Vector3.Cross(Vector3.UnitY, ahead));
        return owner.position + right * summon.relativePos.X + Vector3.UnitY * summon.relativePos.Y + owner.forward * summon.relativePos.Z;
    }

    void Instruct(GameCharacter character, SummonSpawnInfo summon)
    {
        character.GamePlayerStatus = ePlayerStatus.AI;
        // Without an AIController the monster keeps its AI status but gets no way points and no
        // move state.
        if (character.Controller is not AIController ai) return;
        ai.currentWayPointGroup = MakeWayPointGroup(character, summon);
        // Ambush has a further effect: ovSkillMoveTo refuses PathPositions moves to a monster in
        // that state.
        ai.currentReferenceMoveStateType =
            ai.currentWayPointGroup != null ? EReferenceMoveStateType.StepMove : EReferenceMoveStateType.Ambush;
        ai.summonCalledCharacter = ownerCharacter;
    }

    // Lays the monster's two way points ahead of the owner and behind him, and leaves them there.
    public AIWayPointGroup? MakeWayPointGroup(GameCharacter character, SummonSpawnInfo summon)
    {
        var holder = character.Object.Find(OwnPoints);
        if (holder == null) return null;
        // Detached from the monster first, since as its children the points would move along with
        // it.
        holder.SetParent(null);
        var group = holder.Get<AIWayPointGroup>();
        // With fewer than two points, or a missing one, the group is returned with its points
        // where they are. A null group makes Instruct choose the ambush.
        if (group == null || group.WayPointTransforms is not [var first, var second, ..] || first == null || second == null) return group;
        var middle = ownerCharacter.position + summon.relativePos;
        // With the middle at Z 10, the owner facing +Z and aheadDistance 4, the points lie at Z 14
        // and Z 6.
        first.Position = middle + ownerCharacter.forward * summon.aheadDistance;
        second.Position = middle - ownerCharacter.forward * summon.aheadDistance;
        return group;
    }
}

[Stored]
public sealed class SummonSpawnInfo
{
    public string eventName = "";
    public bool bAutoStartEnter;
    public int iTeamID;
    [Refer(typeof(ovMonsterInfo))] public int ifactoryIndex;
    /// <summary>
    /// Filled by InitSkill from ifactoryIndex; while it is null the entry spawns nothing.
    /// </summary>
    [RunTime] public ovFactoryItemBase? factoryItem;
    public int Level;
    public Vector3 relativePos;                             // to the right, up, ahead
    public bool bUseSpawnDir;                               // right as the owner stood at first
    public float aheadDistance;                             // half the length of its patrol
}
