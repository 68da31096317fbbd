using System.Numerics;

namespace Game;

public enum EGrenadeType { Bomb = 0, Flash = 1, Flame = 2, EMP = 3, Gas = 4, TimerGrenade = 5, Smoke = 6, Heal = 7, None = 8 }

// What is thrown: the physics flies it, and it goes off when it lands, by its fuse, or when it has come too far.
public sealed partial class Grenade : Projectile
{
    const float MarkLift = .2f;

    [Stored] public EGrenadeType eGrenadeType = EGrenadeType.None;
    [Stored] public float deActiveTime = 3;         // the fuse; after it has gone off, the seconds until it is cleared
    [Stored] public float MaxFlyDistance = 5;       // along the ground
    public Vector3 vStartPos, vEndPos;
    public Vector3? Obstacle { get; private set; }  // what stops the throw that is shown
    public Vector3 Landing { get; private set; }    // where that goes off
    public bool bActive;                            // in flight
    public float fElapsedTime;

    Renderer? _renderer;
    readonly List<Renderer> ring = [];
    readonly List<Collider> passed = [];            // the bodies of its own side

    public Collider? ColliderObj { get; private set; }

    public override void AwakeActor()
    {
        eProjectileType = EProjectileType.Grenade;
        base.AwakeActor();
        _renderer = Object.Get<Renderer>();
        ColliderObj = Object.Get<Collider>();
        _flashBang = Object.Get<FlashBangEffect>();
    }

    public override void Initialize(bool pooling, string? key)
    {
        base.Initialize(pooling, key);
        SetPresent(seen: true, solid: true);
    }

    void SetPresent(bool seen, bool solid)
    {
        if (_renderer != null) _renderer.Visible = seen;
        if (ColliderObj != null) ColliderObj.Enabled = solid;
    }

    public override void SetPosition(SceneObject? parent, Vector3 position, Quaternion rotation)
    {
        base.SetPosition(parent, position, rotation);
        vStartPos = position;
    }

    // Shows the throw from vStartPos to vEndPos, and answers the velocity that it takes.
    public Vector3 SimulPreCalculate(float speed)
    {
        float seconds = FlightTime(vStartPos, vEndPos, speed);
        var velocity = CalculateForce(vStartPos, vEndPos, seconds);
        if (!GameUI.ShowsMarks) return velocity;
        (Obstacle, Landing) = Foresee(vStartPos, vEndPos, speed, toTheEnd: true);
        if (arcSimul != null)
        {
            arcSimul.SetArcSimul(vStartPos, vEndPos, velocity, seconds);
            arcSimul.StopAt(Obstacle);
        }
        _SpawnAreaEffect();
        return velocity;
    }

    // The line and the ring at its end are white for who aims it, which is seen on all floors, or red with a bar across where this throw is not worth it.
    public void ShowWorth(bool isGood)
    {
        var colour = isGood ? Theme.Paper : Theme.Ember;
        if (arcSimul != null) arcSimul.Dye(colour);
        if (AreaEffect == null) return;
        if (ring.Count == 0)
        {
            AreaEffect.AllInChildren(ring, true);
            ring.RemoveAll(part => part.Object.Name == "Rim");
        }
        foreach (var part in ring) part.Material!.Color = colour with { A = part.Material.Color.A };
        AreaEffect.Find("Good")!.Active = isGood;
        AreaEffect.Find("Bad")!.Active = !isGood;
    }

    // Aimed at a wall, the mark lies at its foot: in the air it would pass through the eye and fill the screen.
    void _SpawnAreaEffect()
    {
        const float MarkDrop = 6;
        if (AreaEffect == null) return;
        Effects.ShowAt(AreaEffect, (OnFloor(Landing, MarkDrop) ?? Landing) + Vector3.UnitY * MarkLift, Rotations.Look(Vector3.UnitY));
        AreaEffect.LocalScale = new(fRange, fRange, 0);
    }

    // The throw.
    public override void SetInfomation(Vector3 startPos, Vector3 targetPos, SceneObject? parentTr, float SpreadAngle, float speed,
        GameActor? targetActor)
    {
        (vStartPos, vEndPos, fSpeed) = (startPos, targetPos, speed);
        _PreCalculate();
        bActive = true;
        AttachTracer();
        ChangeProjStep(EProjectileStep.Moving);
    }

    void _PreCalculate()
    {
        var velocity = SimulPreCalculate(fSpeed);
        if (rbProj == null) return;
        Object.Place(vStartPos, Quaternion.Identity);
        PassOwnSide();
        (rbProj.Kinematic, rbProj.Gravity) = (false, true);
        (rbProj.Velocity, rbProj.AngularVelocity) = (velocity, Vector3.Zero);
    }

    // It starts within the thrower's body, and bounces off no team-mate.
    void PassOwnSide()
    {
        if (ColliderObj == null || OwnerActor == null) return;
        foreach (var collider in passed)
            if (collider != null) Physics.Ignore(ColliderObj, collider, false);
        passed.Clear();
        OwnerActor.Object.AllInChildren(passed);
        if (OwnerActor.teamInfo != null)
            foreach (var mate in OwnerActor.teamInfo.actorTeamMember)
                if (mate != null && mate is GameCharacter && mate != OwnerActor && OwnerActor.IsSameTeam(mate))
                    mate.Object.AllInChildren(passed);
        passed.Remove(ColliderObj);
        foreach (var collider in passed) Physics.Ignore(ColliderObj, collider);
    }

    public override void ActorTick(float timeDelta, float timeCurrent)
    {
        if (!bActive) return;
        bool tooFar = ((position - vStartPos) with { Y = 0 }).Length() > MaxFlyDistance;
        if (_Calculate(timeDelta) || tooFar) _StartExplosion(position, Vector3.UnitY);
        else if (arcSimul != null) arcSimul.CheckArcSimul(position);
    }

    // Burns the fuse; true when it is at its end.
    bool _Calculate(float timeDelta)
    {
        if (fElapsedTime > deActiveTime) return true;
        fElapsedTime += timeDelta;
        return false;
    }

    protected override void Touched(in Contact contact)
    {
        if (!bActive) return;
        var other = contact.Other.Object;
        bool onImpact = eCollisionType == EProjectileCollisionType.Explode;
        if (onImpact && other.Tag == GameTags.Target && OwnerActor is GameCharacter { bBoarding: true } && OwnerActor.IsMyPlayerActor())
            return;
        if (!onImpact || !GrenadeCheckByLayer(other.Layer) && other.Tag != GameTags.Guard) Bounce(contact.Other);
        else if (OnCollideExplode(other, out _)) _StartExplosion(contact.Point, contact.Normal);
        ClearPreview();
    }

    // On the floor it lies still, and warns.
    void Bounce(Collider off)
    {
        PlaySoundQZ(SoundTag.Bounce);
        if (off.Object.Layer == GameRayCheckLayer.GroundLayer)
        {
            SpawnWarningMark(position);
            _RigidbodyReset();
        }
        else if (off.Surface != null && rbProj != null) rbProj.Velocity /= 2;
    }

    public override void SpawnWarningMark(Vector3 warnPosition) => Effects.ShowOn(WarningEffect, Object);

    void _RigidbodyReset()
    {
        if (rbProj == null) return;
        rbProj.Velocity = rbProj.AngularVelocity = Vector3.Zero;
        (rbProj.Gravity, rbProj.Kinematic) = (false, true);
    }

    // It has been shot.
    protected override void BurstHere() => _StartExplosion(position, Vector3.UnitY);

    void _StartExplosion(Vector3 point, Vector3 normal)
    {
        if (bExploded) return;
        bActive = false;
        _RigidbodyReset();
        SetPresent(seen: eGrenadeType == EGrenadeType.Smoke, solid: false);
        GoOff(point, normal);
        ChangeProjStep(EProjectileStep.Explosion);
        ExplosionStep();
        Run(_Deactive(deActiveTime));
    }

    public override void ClearProjectile()
    {
        _RigidbodyReset();
        base.ClearProjectile();
        RemoveGasMarks();
        (bActive, fElapsedTime, vStartPos, vEndPos) = (false, 0, default, default);
        SetPresent(seen: false, solid: false);
        Object.SetParent(null, Keep.Nothing);
    }
}
