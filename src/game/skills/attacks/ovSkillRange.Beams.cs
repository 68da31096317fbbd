/*
 * Runs the beams, slashes and rings of the skill. _SpawnRadiation wakes a beam when its event is
 * triggered, UpdateTargetPosition keeps it aimed, and RadiantFire sweeps a capsule along it at
 * each fire interval to burn the bodies inside. SpawnSlash and CircleSlash are reached through
 * FireOccur as well. The three return false when they could not fire, and the caller then tries
 * again at the next update. fire.radiation, set at the trigger, links these steps.
 */
using System.Numerics;

namespace Game;

// Beams, slashes and rings. A beam only shows and moves; the skill deals its damage.
public sealed partial class ovSkillRange
{
    const float SlashDepth = 1.5f, SlashHeight = 10, ChestHeight = .8f;
    static readonly int wallLayer = Layers.Number("LevelObject");

    /// <summary>
    /// Reused so that a sweep needs no new lists; RadiantFire clears both first. Thus burnt guards
    /// one sweep only, and the same body burns again at the next interval.
    /// </summary>
    readonly List<RayHit> beamHits = [];
    readonly List<SceneObject> burnt = [];

    /// <summary>
    /// KeepFiring does not terminate these two patterns when the duration runs out; their beams may
    /// finish the pass.
    /// </summary>
    static bool EndsByItself(RadiationHitGroupType pattern) =>
        pattern is RadiationHitGroupType.SpreadSideLineOnce or RadiationHitGroupType.SpreadFrontLine;

    /// <summary>
    /// True once a moving beam has gone inactive, which lets UpdateSkill complete the skill. A
    /// radiation event without a beam counts as swept too, so a missing prefab does not keep the
    /// skill waiting. OnePoint and FollowingTarget do not sweep and last until they are turned off.
    /// </summary>
    static bool HasSwept(FireEvent fire) =>
        fire.fireType == Weapon.EFireType.Radiation
        && fire.radiationHGT is not (RadiationHitGroupType.OnePoint or RadiationHitGroupType.FollowingTarget)
        && !_RadiationUpdate(fire);

    static bool _RadiationUpdate(FireEvent fire) => fire.radiation != null && fire.radiation.Active;

    void _SpawnRadiation(FireEvent fire)
    {
        var bone = fire.bulletStartTr;
        if (bone == null || fire.skillPrefab == null) return;
        fire.skillPrefab.Active = true;
        var beam = fire.radiation = fire.skillPrefab.Get<Radiation>();
        if (beam == null) return;
        beam.fireRayMask = fireRayMask;
        beam.SetBulletInfo(bone.Position, SkillTargetPosition, TowardsTarget(bone),
            fire.spreadDistance, fire.BulletSpeed, fire.radiationHGT);
        // Replaces the direction towards the target, just set, by the one in which the bone
        // points.
        if (eTargetType == ESkillTargetType.WeaponDirection) beam.UpdagteInfo(bone.Position, bone.Forward);
    }

    Vector3 TowardsTarget(SceneObject bone) => Vectors.Normalise(SkillTargetPosition - bone.Position);

    public override void UpdateTargetPosition(float timeDelta)
    {
        base.UpdateTargetPosition(timeDelta);
        foreach (var fire in fireEvents)
        {
            var (beam, bone) = (fire.radiation, fire.bulletStartTr);
            if (beam == null || bone == null) continue;
            // A beam aimed by the weapon follows its bone at every call. Others are aimed anew
            // only under Tracecontinuous, and otherwise keep the line they were given at the
            // start.
            if (eTargetType == ESkillTargetType.WeaponDirection) beam.UpdagteInfo(bone.Position, bone.Forward);
            else if (eTraceType == ETargetTraceType.Tracecontinuous) beam.UpdagteInfo(bone.Position, TowardsTarget(bone));
        }
    }

    public bool RadiantFire(FireEvent fire)
    {
        var beam = fire.radiation;
        if (beam == null || !beam.Active) return false;
        var (origin, direction) = (beam.FirePosition, beam.FireDirection);
        // A wall as the first thing struck blocks the whole sweep, but the shot still counts as
        // fired, so the interval starts over.
        if (beam.checkCollider && Physics.Ray(origin, direction, out var first, SkillMaxRange, fireRayMask) && first.Layer == wallLayer)
            return true;

        beamHits.Clear();
        burnt.Clear();
        var end = origin + direction * SkillMaxRange;
        Physics.SweepCapsule(origin, end, fire.fireSpreadAngle, direction, SkillMaxRange, fireRayMask, beamHits);
        foreach (var hit in beamHits) Burn(fire, hit);
        return true;
    }

    // Each body once, however many of its boxes the beam crosses.
    void Burn(FireEvent fire, in RayHit hit)
    {
        var box = hit.Object.Get<HitBox>();
        var target = box != null ? box.OwnerActor : null;
        if (target == null || target == ownerCharacter || ownerCharacter.IsSameTeam(target) || burnt.Contains(target.Object)) return;
        burnt.Add(target.Object);
        Attack(target, box, hit, Damage(fire.damageInfo, EDamageType.Radiant));
    }

    bool SpawnSlash(FireEvent fire)
    {
        if (fire.bulletPrefab == null || SkillTargetActor == null || fire.bulletStartTr == null) return false;
        var direction = Vectors.Normalise(SkillTargetActor.position - fire.bulletStartTr.Position);
        // With the target straight ahead along Z, direction is (0,0,1). A spreadDistance of 3 then
        // puts a SpreadSideLine slash 3 metres to the side, at X -3, and a SpreadFrontLine slash 3
        // metres nearer to the owner.
        var aside = fire.projectileHGT switch
        {
            ProjectileHitGroupType.SpreadSideLine => Vector3.Cross(direction, Vector3.UnitY),
            ProjectileHitGroupType.SpreadFrontLine => -direction with { Y = 0 },
            _ => Vector3.Zero,
        };
        var point = SkillTargetActor.position + Vectors.Normalise(aside) * fire.spreadDistance;
        var slash = Scene.Create(fire.bulletPrefab, point, fire.bulletPrefab.Rotation);
        if (slash.Get<Furrow>() is var furrow && furrow != null) furrow.Begin(fire.bulletStartTr.Position);
        if (slash.Get<AutoDestroy>() is var life && life != null) slash.Destroy(life.destroytime);
        ownerCharacter.ClawAt(point + Vector3.UnitY * ChestHeight, fire.bulletStartTr.Position);
        // The damage falls at once at this point; the object created above is only for show.
        SlashCollisionCheck(fire, point);
        return true;
    }

    void SlashCollisionCheck(FireEvent fire, Vector3 point)
    {
        // An upright capsule: around a point at height 0 it spans -1.5 to 10, so targets a little
        // below or well above are still reached. The sweep yields a single hit, so one slash hurts
        // one body at most.
        var (foot, top) = (point - Vector3.UnitY * SlashDepth, point + Vector3.UnitY * SlashHeight);
        if (!Physics.SweepCapsule(foot, top, fire.fireSpreadAngle, Vector3.UnitY, 1, fireRayMask, out RayHit hit)) return;
        var box = hit.Object.Get<HitBox>();
        var target = box != null ? box.OwnerActor : null;
        if (target == null || target.Object.Tag == GameTags.Guard || ownerCharacter.IsSameTeam(target)) return;
        Attack(target, box, hit, Damage(fire.damageInfo, EDamageType.Radiant));
    }

    bool CircleSlash(FireEvent fire)
    {
        if (fire.skillPrefab == null) return false;
        fire.skillPrefab.Active = true;
        var ring = fire.skillPrefab.Get<FireCircle>();
        if (ring != null) ring.InitialFireCircle(ownerCharacter, fire);
        // A prefab without a FireCircle counts as not fired, although it has been switched on.
        return ring != null;
    }
}
