/*
 * Adds splash damage to the holder's next shot. EnterSkill clears the hit points of the carried
 * weapons; UpdateSkill waits until the weapon in hand has a new one, then hurts the enemies around
 * it, shows the explosion and completes. A hit point of zero stands for no hit.
 */
using System.Numerics;

namespace Game;

// The next shot bursts where it hits.
[Stored]
public sealed class ovSkillPowerOneShot : ovSkillBuff
{
    static SceneObject? playExplosionEffect;                // one for all; it goes with the level
    static readonly bool reset = Statics.OnReset(() => playExplosionEffect = null);

    public float splashRange = 3, splashDamage_rate = 3;
    public SceneObject? explosionEffectPrefab;

    public override void InitSkill(GameCharacter owner)
    {
        base.InitSkill(owner);
        // The first skill with a prefab makes the copy, and later ones share it.
        if (explosionEffectPrefab != null && playExplosionEffect == null) playExplosionEffect = HiddenCopy(explosionEffectPrefab);
    }

    public override void EnterSkill(SkillParam param)
    {
        base.EnterSkill(param);
        // A hit left from before the buff would otherwise set off the burst on the first update.
        ForgetHits();
    }

    public override ESkillUpdateResult UpdateSkill(float timeDelta)
    {
        var weapon = ownerCharacter.currentWeapon;
        if (weapon == null) return base.UpdateSkill(timeDelta);
        if (Vectors.Same(weapon.InstantFireHitPoint, Vector3.Zero))
            return weapon.InFireState ? ESkillUpdateResult.Complete : base.UpdateSkill(timeDelta);      // a miss uses it up too
        Process_PowerOneShot(weapon, weapon.InstantFireHitPoint);
        ShowExplosion(weapon.InstantFireHitPoint);
        return ESkillUpdateResult.Complete;
    }

    public override void ExitSkill()
    {
        ForgetHits();
        base.ExitSkill();
    }

    void ForgetHits()
    {
        foreach (var weapon in CarriedWeapons()) weapon.InstantFireHitPoint = Vector3.Zero;
    }

    void Process_PowerOneShot(Weapon weapon, Vector3 point)
    {
        foreach (var enemy in Enemies())
        {
            // With a range of 3, an enemy exactly 3 away is still hit.
            if (!AutoAim.CanBePicked(enemy) || enemy.DistanceFromCenter(point) > splashRange) continue;
            // Works on a clone, so the splash rate and type do not stay on the weapon's own
            // damage.
            var damage = weapon.currentDamageInfo.Clone();
            (damage.powerOneShot_splashDamage_rate, damage.eDamageType) = (splashDamage_rate, EDamageType.ObjectExplosion);
            weapon.ExecuteAttack(enemy, damage, point, Vector3.UnitY, EHitBox.None, null, "", out _, false);
        }
    }

    static void ShowExplosion(Vector3 point)
    {
        if (playExplosionEffect == null) return;
        // Switched off first, so that an effect still on from an earlier shot starts anew.
        playExplosionEffect.Active = false;
        playExplosionEffect.Position = point;
        playExplosionEffect.Active = true;
    }
}
