using System.Numerics;

namespace Game;

// What the attacking skills share.
public partial class ovSkillInfo
{
    protected float ItemDamagePower => ownerCharacter.Status?.ItemDamagePower ?? 0;

    // As they are now: a hit may change the team's own list.
    protected GameActor[] Enemies() => ownerCharacter.teamInfo != null ? [.. ownerCharacter.teamInfo.enemies] : [];

    protected DamageInfoStruct Damage(DamageInfoStruct? definition, EDamageType type)
    {
        SetupDamageInfo(DamageBuffer, definition).eDamageType = type;
        return DamageBuffer;
    }

    // A hit with the body.
    protected void Strike(GameActor target, DamageInfoStruct? definition, EHitBox part)
    {
        var normal = Vectors.Normalise(ownerCharacter.position - target.position);
        var damage = Damage(definition, EDamageType.MeleeImpact);
        ownerCharacter.ExecuteAttackGameCharacter(target, damage, target.position, normal, part, null, "", false);
    }

    protected void Enlist(Projectile projectile)
    {
        if (ownerCharacter.teamInfo != null) projectile.SetTeam(ownerCharacter.teamInfo);
    }

    // Takes a projectile from its pool and makes it the owner's.
    protected Projectile? TakeProjectile(ovProjectileInfo record, Vector3 position, Vector3 direction)
    {
        var taken = Resources.Spawn(record.objPrefabName, position, Rotations.Look(direction));
        var projectile = taken != null ? taken.Get<Projectile>() : null;
        if (projectile == null) return null;
        projectile.Initialize(true, record.objPrefabName);
        (projectile.OwnerActor, projectile.netpackageuid) = (ownerCharacter, record.netPackageID);
        return projectile;
    }
}
