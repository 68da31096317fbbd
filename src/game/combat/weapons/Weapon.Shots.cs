/*
 * Carries out a weapon's shots, as instant pellets or as a spawned projectile. Fire chooses
 * between InstantFire and SpawnProjectile by the fire type. InstantFire tests one ray per pellet
 * and hands what it meets to Strike, which sorts bodies from level objects by layer. All hits of
 * the weapon share the one dmgInfo, so a change made for one of them lasts until it is undone.
 * SpawnProjectile needs projectileInfo, whose pool _LoadProjectile registers when the weapon
 * starts.
 */
using System.Numerics;

namespace Game;

// Where a shot goes, and what it does there.
public partial class Weapon
{
    const float WidestShotCosine = .173f;       // 80 degrees

    [Stored] public GameActor? fireTargetActor;             // its projectiles home on it
    public int iProjectileIndex = -1;
    public ovProjectileInfo? projectileInfo;
    public int rayLayerMask = GameRayCheckLayer.DefaulWeaponInstantHitMask;
    public int rayLevelLayerMask = GameRayCheckLayer.GroundLayerMask;
    public bool bNoDamage;                                  // for cut scenes: tracers only

    public Vector3 InstantFireHitPoint { get; set; }        // of the last pellet that hit; zero for none

    public Vector3 GetBulletSpawnPosition() => trFireStart != null ? trFireStart.Position : vFireFrom;

    public override void SetupAttackerParam(ref DamageInstance inst) =>
        (inst.attackerTop, inst.attackerWeapon, inst.attackerProjectile) = (GetTopAttacker(), this, null);

    public virtual void InstantFire(Vector3 fireFrom, Vector3 fireTo)
    {
        Vector3 muzzle = GetBulletSpawnPosition(), aim = Vectors.Normalise(fireTo - fireFrom);
        // Used only for pellets that meet nothing: with a destination 30 away, the tracer ends 30
        // from fireFrom along the strayed direction, not at fMaxRange.
        float length = Vector3.Distance(fireFrom, fireTo);
        InstantFireHitPoint = default;
        bool strikesSomebody = false;
        for (int pellet = 0; pellet < iBulletPerShot; pellet++)
        {
            // Strays from the same aim each time, so the deviations of several pellets don't add
            // up.
            var direction = AdjustFireDirection(aim);
            if (!bNoDamage && HitScan.Meets(OwnerActor, fireFrom, direction, out var hit, fMaxRange, rayLayerMask))
            {
                _SpawnBullet(muzzle, hit.Point, direction);
                strikesSomebody |= hit.Layer == GameRayCheckLayer.CharacterHitBoxLayer;
                // A pellet caught by a team-mate leaves the point of an earlier pellet in place.
                if (Strike(hit)) InstantFireHitPoint = hit.Point;
            }
            else _SpawnBullet(muzzle, fireFrom + direction * length, direction);
        }
        // The hit box of a team-mate counts as somebody too, but a wall or a projectile doesn't.
        // Without the test of bNoDamage each shot of a cut scene would be a miss, as no ray is
        // cast then.
        if (bMyWeapon && !bNoDamage && !strikesSomebody) GameUI.NoteMiss(fireFrom, aim);
        PostFireAndEffect(muzzle);
    }

    // My own shots spread with the recoil, so that the first one goes where I aim. A shotgun always spreads.
    public virtual Vector3 AdjustFireDirection(Vector3 baseFireDirection)
    {
        // recoilSpreadAngle comes from the Spread channel in RecoilRoutine; weapons of others
        // don't use it and keep to fSpreadAngle.
        return HitScan.Stray(baseFireDirection, bMyWeapon && eType != EWeaponType.Shotgun ? recoilSpreadAngle : fSpreadAngle);
    }

    // False when a team-mate has caught the pellet.
    bool Strike(in RayHit hit)
    {
        if (hit.Layer == GameRayCheckLayer.CharacterHitBoxLayer || hit.Layer == GameRayCheckLayer.ProjectileHitBoxLayer)
            return StrikeBody(hit);
        // A hit on any other layer has no effect here, yet still returns true and so sets
        // InstantFireHitPoint.
        if (hit.Layer == GameRayCheckLayer.LevelObjectLayer || hit.Layer == GameRayCheckLayer.GroundLayer) StrikeLevel(hit);
        return true;
    }

    bool StrikeBody(in RayHit hit)
    {
        var target = HitBox.ActorAt(hit.Object, out var box);
        bool reflected = box != null && box.Reflects;
        // Comes before the team check, so the shield of a team-mate shows its effect although no
        // attack follows.
        if (reflected) ShowReflection(box!.material, hit);
        if (IsSameTeam(target)) return false;
        dmgInfo.eDamageType = EDamageType.Bullet;
        ExecuteAttack(target, dmgInfo, hit.Point, hit.Normal, HitBox.PartOf(box), box, HitBox.BoneOf(box), out _, reflected);
        return true;
    }

    void ShowReflection(Surface? material, in RayHit hit)
    {
        if (inGameScene == null) return;
        inGameScene.IngameEffect.SpawnEffect(material, hit.Point, hit.Normal);
        if (material != null && material.Name == "ShieldReflect") inGameScene.UISound.Play(Cue.ShieldReflects, hit.Point);
    }

    void StrikeLevel(in RayHit hit)
    {
        HitLevelObject(hit.Object, hit.Point, hit.Normal, dmgInfo);
        // Kept and put back because dmgInfo is reused: otherwise the guard-breaking value would
        // carry over to later shots. HitLevelObject has already run with the usual value.
        float usual = dmgInfo.fAbsoluteDamage;
        if (eType == EWeaponType.Sniper && OwnerActor != null && OwnerActor.Object.Tag == GameTags.Monster)
            dmgInfo.fAbsoluteDamage = GuardBreakingDamage;
        HitScan.WearProp(OwnerActor, hit, dmgInfo);
        dmgInfo.fAbsoluteDamage = usual;
    }

    void _LoadProjectile()
    {
        if (projectileInfo != null && projectileInfo.objPrefabName != "")
            Resources.RegistGameObjectPool(projectileInfo.objPrefabName, projectileInfo.ProjectilePrefab, null, 2, 1);
    }

    // Leaves from the muzzle, unless what is aimed at lies behind that. Start and destination are always the weapon's own.
    public void SpawnProjectile(Vector3 start, Vector3 destination, GameActor? traceTarget)
    {
        if (projectileInfo == null) return;
        Vector3 from = GetBulletSpawnPosition(), target = vFireDest;
        // A muzzle that pokes past the target would fire backwards. With vFireFrom at 0, the
        // target at 1 and the muzzle at 2 along one axis, the product is 1 * -1 = -1, so the shot
        // leaves from 0.
        if (Vector3.Dot(vFireDest - vFireFrom, target - from) < 0) from = vFireFrom;
        var projectile = toActor<Projectile>(Resources.Spawn(projectileInfo.objPrefabName, from, Rotations.Look(target - from)));
        if (projectile == null) return;

        projectile.Initialize(true, projectileInfo.objPrefabName);
        projectile.SetBaseStatus(projectileInfo.BaseStatus);
        projectile.OwnerActor = OwnerActor;
        projectile.currentDamageInfo = dmgInfo;
        projectile.SetInfomation(from, target, Object, fSpreadAngle, bulletSpeed, traceTarget);
        projectile.hasWeapon = true;
        // Without an owner the projectile still flies, but PostFire is not reached, so no round is
        // spent and no sound is played.
        if (OwnerActor == null) return;
        if (OwnerActor.teamInfo != null) projectile.SetTeam(OwnerActor.teamInfo);
        OwnerActor.NotifyShot();
        PostFire();
        if (bMyWeapon) Play2DSoundQZ(SoundTag.Fire);
        else PlaySoundQZ(SoundTag.Fire);
    }

    // Whether a point lies roughly in the direction of fire.
    public bool isValidShotTarget(Vector3 checkStart, Vector3 hitPosition) =>
        Vector3.Dot(Vectors.Normalise(vFireDest - vFireFrom), Vectors.Normalise(hitPosition - checkStart)) > WidestShotCosine;

    // Whether the level is in the way within a metre before or behind the origin.
    public bool CheckAICharacterUseWeaponByWall(Vector3 fireFrom, Vector3 fireDir, out RayHit hit) =>
        Physics.Ray(fireFrom - fireDir, fireDir, out hit, 2, rayLevelLayerMask);
}
