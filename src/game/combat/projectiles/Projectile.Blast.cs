using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Game;

// Its blast: each enemy body within reach is hit once.
public partial class Projectile
{
    const float BeforeWall = .1f;       // a blast lies on what it struck, and would not see it from there
    static readonly int splashLayermask = Layers.Mask("CharacterHitBox");

    [Stored] public bool splashDamageEnable;                                    // weaker with distance, by the curve
    [Stored] public Curve splashDamageCurve = Curve.Line(0, 1, 1, 0);
    [Stored] public float coverDamagePercent = 1;                               // the share that gets behind cover
    [Stored] public float addExplosionForce = 1;                                // how it throws whom it kills
    [Stored] public ShakeInformation shakeInformation = new();
    [Stored] public DeBuffSpecial debuff = new();
    public bool bSafeZoneCheck;                                                 // spares who stands on a safe way point
    public bool bExploded;
    public Vector3 explosionPoint;

    readonly List<Collider> reached = [];
    readonly List<GameActor> victims = [];
    float? distanceToBody;              // from the blast to the one that it is hitting, unless his hit box or his place tells it

    EDamageType BlastType => eProjectileType == EProjectileType.Grenade ? EDamageType.Grenade : EDamageType.Rocket;

    // In single play nothing wards off what my player leaves behind or throws.
    protected bool IgnoresStats => Util.IsSinglePlay() && OwnerActor != null && OwnerActor.IsMyPlayerActor();

    public virtual bool IsImmuneDamage(GameActor? victimActor) => false;

    protected virtual void BurstHere() => Burst(position, Vector3.UnitY, null);

    void Burst(Vector3 point, Vector3 normal, GameActor? directHit)
    {
        StopPath();
        blastNormal = normal;
        ChangeProjStep(EProjectileStep.Explosion);
        ProjectileDamage(point, normal, directHit, false);
    }

    protected void ExplosionStep()
    {
        bExploded = true;
        eProjectileStep = EProjectileStep.None;
        ShowExplosion();
        ShakeCamera();
        ClearPreview();
    }

    void ShakeCamera()
    {
        var me = Registry.MyPlayer?.GameCharacter;
        if (me == null || Battle == null || Battle.currentGameCamera == null) return;
        float force = GetShakeValue(me.position);
        if (force > 0) Battle.currentGameCamera.StartShakeCamera(force, shakeInformation.shakeTime);
    }

    public float GetShakeValue(Vector3 p) =>
        shakeInformation.shakeForce * FallOff(shakeInformation.shakeCurve, Vector3.Distance(position, p), shakeInformation.shakeRange);

    static float FallOff(Curve curve, float distance, float range) => distance > range ? 0 : curve.At(range > 0 ? distance / range : 0);

    public void ProjectileDamage(Vector3 point, Vector3 normal, GameActor? directHitActor, bool bIgnoreStats)
    {
        FindVictims(point);
        if (victims.Count == 0 && IsAimed && OwnerActor != null && OwnerActor.IsMyPlayerActor()) GameUI.NoteBurst(point);
        foreach (var victim in victims)
        {
            if (IsImmuneDamage(victim) || bSafeZoneCheck && IsInSafeZone(victim)) continue;
            var box = GetClosetHitBox(victim, point, fRange, out float distance);
            bool direct = directHitActor != null && BodyOf(victim) == BodyOf(directHitActor);
            if (victim is not (CharacterHuman or ObjectCharacter { bSplitGuard: false })) distanceToBody = direct ? 0 : distance;
            Blast(victim, point, TakesBlastOnAPart(victim) ? box : null, direct, bIgnoreStats);
            distanceToBody = null;
        }
        BurstsInBlast.Strike(GetTopAttacker(), point, fRange, dmgInfo.fAbsoluteDamage);
    }

    // Fired from a weapon, or thrown.
    bool IsAimed => hasWeapon || eProjectileType == EProjectileType.Grenade;

    // Of a wall, a piece breaks. A machine's weak points and armour are a matter of shots.
    static bool TakesBlastOnAPart(GameActor victim) => victim is CharacterHuman or ObjectCharacter { bSplitGuard: true };

    // A drone that bursts beside somebody's head has not aimed at it.
    EHitBox PartStruck(HitBox? box) => HitBox.PartOf(box) is var part && part == EHitBox.Head && OwnerActor is CharacterBot ? EHitBox.Body : part;

    void Blast(GameActor victim, Vector3 point, HitBox? box, bool direct, bool ignoreStats)
    {
        if (box != null) box.bDirectProjectileHit = direct;
        var towardsBlast = Vectors.Normalise(point - victim.position);
        ExecuteAttack(victim, DamageAs(BlastType), point, towardsBlast, PartStruck(box), box, HitBox.BoneOf(box), out _, ignoreStats);
        if (box != null) box.bDirectProjectileHit = false;
    }

    static bool IsInSafeZone(GameActor actor) =>
        actor is CharacterHuman human && human.waypointCurrent != null && human.waypointCurrent.safeZone;

    // A copy of its damage. What is thrown gains the thrower's skill with such things.
    protected DamageInfoStruct DamageAs(EDamageType type)
    {
        var damage = dmgInfo.Clone();
        damage.eDamageType = type;
        if (type == EDamageType.Grenade && GetTopAttacker() is GameCharacter { Status: { } stats })
            damage.fAbsoluteDamage += stats.ItemDamagePower;
        return damage;
    }

    // Whoever is not of the owner's side and has a hit box within reach.
    void FindVictims(Vector3 point)
    {
        explosionPoint = point;
        victims.Clear();
        Physics.InSphere(point, fRange, splashLayermask, reached);
        foreach (var collider in reached)
        {
            var actor = HitBox.ActorAt(collider.Object, out var box);
            if (box == null || actor == null || OwnerActor != null && OwnerActor.IsSameTeam(actor)) continue;
            if (!IsPartOfVictim(actor)) victims.Add(actor);
        }
    }

    // A boss and the actors that sit on him are one body.
    bool IsPartOfVictim(GameActor actor)
    {
        var body = BodyOf(actor);
        foreach (var victim in victims)
            if (BodyOf(victim) == body) return true;
        return false;
    }

    static GameActor BodyOf(GameActor actor)
    {
        var carrier = actor.Object.Parent != null ? actor.Object.Parent.InParents<GameCharacter>() : null;
        return carrier != null ? BodyOf(carrier) : actor;
    }

    public static HitBox? GetClosetHitBox(GameActor actor, Vector3 pos, float range) => GetClosetHitBox(actor, pos, range, out _);

    static HitBox? GetClosetHitBox(GameActor actor, Vector3 pos, float range, out float least)
    {
        HitBox? closest = null;
        least = float.MaxValue;
        foreach (var box in actor.hitBoxArray)
        {
            if (box == null || !box.Object.ActiveInTree) continue;
            foreach (var component in box.Object.Components)
                if (component is Collider collider && collider.Bounds.Distance(pos) is var distance && distance <= range
                    && distance < least)
                    (closest, least) = (box, distance);
        }
        return closest;
    }

    float GetSplashDamage(float damage, float distance, float range) => damage * FallOff(splashDamageCurve, distance, range);

    // What is left of a hit after the distance from the blast, and behind cover.
    public float SplashDamageAndCoverDamageCalcurate(GameActor hitActor, float damage, HitBox? hitBox)
    {
        if (splashDamageEnable) damage = GetSplashDamage(damage, DistanceTo(hitActor, hitBox), fRange);
        if (eProjectileType is EProjectileType.Grenade or EProjectileType.Bomb || hitActor is ObjectCharacter { bSplitGuard: true }) return damage;
        return IsCovered(hitActor.GetAimTarget(0)) ? damage * coverDamagePercent : damage;
    }

    float DistanceTo(GameActor victim, HitBox? box) =>
        box != null && box.bDirectProjectileHit ? 0
        : distanceToBody ?? Vector3.Distance(box != null ? box.Object.Position : victim.position, explosionPoint);

    bool IsCovered(Vector3 aim)
    {
        var direction = Vectors.Normalise(aim - explosionPoint);
        var origin = explosionPoint - direction * BeforeWall;
        return Physics.Ray(origin, direction, out _, Vector3.Distance(origin, aim), GameRayCheckLayer.GroundLayerMask);
    }

    public override void SetupAttackerParam(ref DamageInstance inst) =>
        (inst.attackerTop, inst.attackerWeapon, inst.attackerProjectile) = (GetTopAttacker(), OwnerActor, this);

    // True when the hit was settled here. One that no character has launched hurts nobody.
    public override bool ExecuteAttack(GameActor? target, DamageInfoStruct? damageinfo, Vector3 vHitPosition, Vector3 vHitNormal,
        EHitBox ehitbox, HitBox? hitboxcomp, string? bonename, [NotNullWhen(true)] out DamageInstance? damage, bool bIgnoreStats)
    {
        bool dealt = base.ExecuteAttack(target, damageinfo, vHitPosition, vHitNormal, ehitbox, hitboxcomp, bonename,
            out damage, bIgnoreStats);
        if (!dealt || target == null || damage == null || GetTopAttacker() is not GameCharacter attacker) return false;
        target.SpecialBuffExcute(debuff);
        Settle(attacker, target, damage);
        return IsLocalPlay;
    }

    // A hit without a place on the body.
    protected void Hurt(GameActor victim, DamageInfoStruct damage, Vector3 point, HitBox? box = null, bool ignoreStats = false) =>
        ExecuteAttack(victim, damage, point, Vector3.UnitY, EHitBox.None, box, "", out _, ignoreStats);

    // Reports a share of their full health for all enemies within reach, past the formula.
    public void AbsoluteDamage(Vector3 point)
    {
        FindVictims(point);
        if (GetTopAttacker() is not GameCharacter attacker) return;
        var hit = new DamageInstance { eDamageType = BlastType, Seed = Chance.Game.Range(0, 5000) };
        SetupAttackerParam(ref hit);
        foreach (var victim in victims)
        {
            if (victim is not GameCharacter { bGodMode: false } character || character.IsDead()) continue;
            hit.fDamageAmount = (character.Status?.MaxHealth ?? 0) * dmgInfo.damageRatioPerMaxHp;
            _ProcessAttacked_MultiPlay(attacker, character, hit);
        }
    }
}

// How a blast shakes the player's view.
[Stored]
public sealed class ShakeInformation
{
    public Curve shakeCurve = Curve.Line(0, 1, 1, 0);       // from the blast to the end of the range
    public float shakeForce = .1f;
    public float shakeRange = 5;
    public float shakeTime = 2;
}
