using System.Numerics;

namespace Game;

// What a weapon or a skill launches.
[Stored]
public sealed class ovProjectileInfo : ovActorFactoryItemBase
{
    public string strProjectileName = "";
    [Refer(typeof(Bundle))] public string[] effectBundlename = ["", "", "", "", ""];
    public DamageInfoStruct damageInfo = new();
    public Status BaseStatus = new();

    protected override ResourceManager.ResourceCategory Category => ResourceManager.ResourceCategory.Skills;
    public SceneObject? ProjectilePrefab => objPrefab;

    public override void CollectBundleInfos(HashSet<string> bundles)
    {
        foreach (string name in effectBundlename)
            if (name != "") bundles.Add(name);
        base.CollectBundleInfos(bundles);
    }

    // The template takes the values itself, so that all that are made of it begin with them.
    public override void OnLoad()
    {
        base.OnLoad();
        var projectile = objPrefab == null ? null : objPrefab.Get<Projectile>();
        if (projectile != null) projectile.SetBaseStatus(BaseStatus);
    }

    public override GameActor? Create(int actorID, int ownerID, uint netID, int Level, int starPoint, Vector3 position, Quaternion rotation)
    {
        var projectile = Place<Projectile>(actorID, ownerID, netID, Level, position, rotation);
        if (projectile == null) return null;
        projectile.OwnerActor = GameInfo.FindActor(ownerID);
        projectile.SetBaseStatus(BaseStatus);
        projectile.SetDamageInfo(damageInfo);
        return projectile;
    }
}

[FactoryMenu("Projectile", 140000)]
public sealed class ovProjectileInfoFactory() : ovFactory<ovProjectileInfo>("ProjectileFactory");
