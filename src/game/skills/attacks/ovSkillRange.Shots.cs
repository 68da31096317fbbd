/*
 * Fires the bullets and projectiles. InstantFire settles the aim once, and FireRay then decides
 * each bullet on the spot with a ray and draws its tracer. SpawnProjectile goes through the tubes
 * in turn, and Launch gives each projectile its target, damage and flight data. Launch also counts
 * them in attackObjectSpawnedcount, which NextTarget and the ProjectileCount end condition read.
 */
using System.Numerics;

namespace Game;

// Bullets and projectiles.
public sealed partial class ovSkillRange
{
    public const string GunFire = "GunFire", MissileFire = "MissileFire";      // events for its sounds that no clip need tell

    static readonly LayerSet bodies = Layers.Mask("CharacterHitBox", "Projectile"), scenery = Layers.Mask("LevelObject", "Floor");

    public bool InstantFire(FireEvent fire)
    {
        var muzzle = fire.bulletStartTr;
        if (muzzle == null) return false;
        var from = muzzle.Position;
        // Changes the target of the skill itself, not just of this shot: a muzzle at (0,1,0)
        // facing (0,0,1) with a range of 50 gives (0,1,50).
        if (eTargetType == ESkillTargetType.WeaponDirection) SkillTargetPosition = from + muzzle.Forward * SkillMaxRange;
        var aim = Vectors.Normalise(SkillTargetPosition - from);
        ownerCharacter.OnSkillSoundEvent(GunFire);
        // Each bullet strays on its own from the same aim; a fireSpreadAngle of 5 is passed on as
        // 2.5.
        for (int i = 0; i < fire.BulletCountPerShot; i++) FireRay(fire, from, AdjustFireDirection(aim, fire.fireSpreadAngle / 2));
        return true;
    }

    public Vector3 AdjustFireDirection(Vector3 baseFireDirection, float angle) => HitScan.Stray(baseFireDirection, angle);

    void FireRay(FireEvent fire, Vector3 from, Vector3 direction)
    {
        bool struck = Physics.Ray(from, direction, out var hit, SkillMaxRange, fireRayMask);
        // HitBody has already dealt the damage when it returns true. On false the tracer and the
        // flash are skipped too; a body without an actor is treated like a team mate.
        if (struck && bodies.Has(hit.Layer) && !HitBody(fire, hit)) return;
        if (struck && scenery.Has(hit.Layer)) HitScenery(fire, hit);
        // A miss draws its tracer out to the full range.
        HitScan.ShowTracer(fire.bulletPrefab, from, struck ? hit.Point : from + direction * SkillMaxRange, direction, fire.BulletSpeed);
        MuzzleFlashStart(fire);
    }

    // False for one of the own side: that shot is not fired at all.
    bool HitBody(FireEvent fire, in RayHit hit)
    {
        var target = HitBox.ActorAt(hit.Object, out var box);
        if (target == null || ownerCharacter.IsSameTeam(target)) return false;
        Attack(target, box, hit, Damage(fire.damageInfo, EDamageType.Bullet));
        return true;
    }

    void Attack(GameActor target, HitBox? box, in RayHit hit, DamageInfoStruct damage) =>
        ownerCharacter.ExecuteAttackGameCharacter(target, damage, hit.Point, hit.Normal,
            HitBox.PartOf(box), box, HitBox.BoneOf(box), false);

    void HitScenery(FireEvent fire, in RayHit hit)
    {
        ownerCharacter.HitLevelObject(hit.Object, hit.Point, hit.Normal, DamageBuffer);
        HitScan.WearProp(ownerCharacter, hit, SetupDamageInfo(DamageBuffer, fire.damageInfo));
    }

    bool SpawnProjectile(FireEvent fire)
    {
        if (fire.projInfo == null) return false;
        for (int i = 0; i < fire.BulletCountPerShot; i++)
        {
            // Read the tube before GetBulletStart, which moves the index on; the other way round,
            // tube and start would belong to different bones. With three tubes and index 2, this
            // shot leaves the last tube and the index returns to 0.
            var tube = fire.CurrentBulletStartTransform();
            var start = fire.GetBulletStart();
            // A missing bone uses up its turn without a projectile.
            if (tube != null) Launch(fire, fire.projInfo, tube, start);
        }
        // From the next aiming on, SetTargetPosition asks for a random cover node.
        if (eTraceType == ETargetTraceType.TracecontinuousRandom) bTargetCoverNodeRandom = true;
        return true;
    }

    static void MuzzleFlashStart(FireEvent fire)
    {
        if (fire.muzzlePrefab != null && fire.muzzlePrefab.InChildren<Particles>() is var flash && flash != null) flash.Restart();
    }

    void Launch(FireEvent fire, ovProjectileInfo record, SceneObject tube, Vector3 start)
    {
        // Chosen for each projectile, so one volley can spread over several way points. The count
        // that NextTarget reads does not yet include this projectile.
        SkillTargetPosition = NextTarget(start, tube.Forward);
        var projectile = TakeProjectile(record, start, tube.Forward);
        if (projectile == null) return;
        projectile.SetBaseStatus(fire.BaseStatus);
        SetupDamageInfo(projectile.currentDamageInfo, fire.damageInfo);
        // Numbers run from 0; afterwards the field holds how many were launched in this use.
        projectile.attackObjectSpawnedcount = attackObjectSpawnedcount++;
        Enlist(projectile);                                 // before the launch, in which a bomb already bursts
        (projectile.bSafeZoneCheck, projectile.moveCheckLayerMask) = (fire.safeZoneCheck, fireRayMask);
        projectile.SetInfomationSkillRange(start, SkillTargetPosition, tube, fire.projectileHGT, fire.fireSpreadAngle, fire.spreadDistance,
            fire.BulletSpeed, SkillTargetActor);
        projectileComp.Add(projectile);
        ownerCharacter.OnSkillSoundEvent(MissileFire);
    }

    /// <summary>
    /// Under TargetCoverNodeSpecial the first projectile goes to the player's own way point, if he
    /// has one, and later ones go where GetWaypointPosition(true) says. Types not listed keep the
    /// present target.
    /// </summary>
    Vector3 NextTarget(Vector3 start, Vector3 ahead) => eTargetType switch
    {
        ESkillTargetType.WeaponDirection => start + ahead * SkillMaxRange,
        ESkillTargetType.TargetCoverNodeAll => GetWaypointPosition(false),
        ESkillTargetType.TargetCoverNodeSpecial when attackObjectSpawnedcount == 0 && playerWayPoint != null =>
            playerWayPoint.Object.Position,
        ESkillTargetType.TargetCoverNodeSpecial => GetWaypointPosition(true),
        _ => SkillTargetPosition,
    };
}
