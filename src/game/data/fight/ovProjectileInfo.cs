/*
 * Describes a projectile by its damage, base status, template object and the bundles of its
 * effects. The base class loads the template from the Skills category, and this class adds the
 * effect bundles to those that the base reports.
 */
namespace Game;

// What a weapon or a skill launches.
[Stored]
public sealed partial class ovProjectileInfo : ovActorFactoryItemBase
{
    public string strProjectileName = "";
    [Refer(typeof(Bundle))] public string[] effectBundlename = ["", "", "", "", ""];
    public DamageInfoStruct damageInfo = new();
    public Status BaseStatus = new();

    protected override ResourceManager.ResourceCategory Category => ResourceManager.ResourceCategory.Skills;
    /// <summary>
    /// The same object as objPrefab, so it is null until OnLoad has found one.
    /// </summary>
    public SceneObject? ProjectilePrefab => objPrefab;

    public override void CollectBundleInfos(HashSet<string> bundles)
    {
        // Unused slots hold an empty name and are skipped; a bundle named twice is kept once by
        // the set.
        foreach (string name in effectBundlename)
            if (name != "") bundles.Add(name);
        // Without this call the template's own bundle would be missing from the set.
        base.CollectBundleInfos(bundles);
    }
}

[FactoryMenu("Projectile", 140000)]
public sealed class ovProjectileInfoFactory() : ovFactory<ovProjectileInfo>("ProjectileFactory");
