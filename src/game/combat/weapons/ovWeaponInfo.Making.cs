/*
 * Builds a weapon from its record: Place makes the actor, then Create fills in its status,
 * projectile, damage, recoil and handling.
 */
using System.Numerics;

namespace Game;

public sealed partial class ovWeaponInfo
{
    public override GameActor? Create(int actorID, int ownerID, uint netID, int Level, int starPoint, Vector3 position, Quaternion rotation)
    {
        var weapon = Place<Weapon>(actorID, ownerID, netID, Level, position, rotation);
        if (weapon == null) return null;
        // Values for the level come first; the record's own Status serves when there are none.
        weapon.SetBaseStatus(GetSatus(Level) ?? Status);
        if (ProjectileInfo != null)
        {
            weapon.iProjectileIndex = iProjectileIndex;
            weapon.projectileInfo = ProjectileInfo;
        }
        weapon.SetDamageInfo(GetDamageinfo(Level) ?? DamageInfo);
        weapon.SetRecoilInfo(RecoilInfo);
        weapon.weightRatio = weightRatio;
        weapon.snipeFov = snipeFov;
        return weapon;
    }
}
