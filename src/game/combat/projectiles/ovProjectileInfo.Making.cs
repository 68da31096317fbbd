using System.Numerics;

namespace Game;

public sealed partial class ovProjectileInfo
{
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
