/*
 * Describes a destructible level object as data: its health and defence figures, and two effect
 * prefabs that are stored as a directory and a name. CollectBundleInfos reports the directories
 * that those names need, and OnLoad turns the names into templates, which the two prefab
 * properties hand out. Until a template has been found, its property gives null.
 */
using System.Numerics;

namespace Game;

// Something in a level that can be shot to pieces. It stands there from the start.
[Stored]
public sealed class ovInteractiveInfo : ovFactoryItemBase, IActorSpawnInterface
{
    [RunTime] public SceneObject? _explosionPrefab, _hitEffectPrefab;
    [Refer(typeof(SceneObject))] public string dirExplosionName = "";
    public string explosionPrefabName = "";
    [Refer(typeof(SceneObject))] public string dirHitEffectName = "";
    public string hitEffectPrefabName = "";
    public int health, healthPerLevel;
    public int defensivePower, defensivePowerPerLevel;
    public sInteractiveStatus[] status = [];

    public SceneObject? ExplosionPrefab => _explosionPrefab;
    public SceneObject? HitEffectPrefab => _hitEffectPrefab;

    public void CollectBundleInfos(HashSet<string> bundles)
    {
        // A directory is wanted only when the prefab in it is named too, and the set drops the
        // duplicate when both effects share one.
        if (explosionPrefabName != "" && dirExplosionName != "") bundles.Add(dirExplosionName);
        if (hitEffectPrefabName != "" && dirHitEffectName != "") bundles.Add(dirHitEffectName);
    }

    public override void OnLoad()
    {
        const ResourceManager.ResourceCategory effects = ResourceManager.ResourceCategory.Effects;
        // A template already held is kept, so loading again repeats only a search that found
        // nothing.
        if (_explosionPrefab == null)
            _explosionPrefab = ovActorFactoryItemBase.FindTemplate(dirExplosionName, explosionPrefabName, effects);
        if (_hitEffectPrefab == null)
            _hitEffectPrefab = ovActorFactoryItemBase.FindTemplate(dirHitEffectName, hitEffectPrefabName, effects);
    }

    /// <summary>
    /// This record spawns nothing, so whoever creates through the interface must accept null.
    /// </summary>
    public GameActor? Create(int actorID, int ownerID, uint netID, int Level, int starPoint, Vector3 position, Quaternion rotation) => null;
    public ActorInventoryInfo[]? GetDefaultInventory() => null;

    [Stored]
    public struct sInteractiveStatus
    {
        public int level, defensivePower, health;
    }
}

[FactoryMenu("Interactive Object Data", 270000)]
public sealed class ovInteractiveFactory() : ovFactory<ovInteractiveInfo>("InteractiveFactory");
