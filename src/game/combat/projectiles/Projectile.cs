using System.Numerics;

namespace Game;

// What flies: a rocket, the shell of a launcher, a grenade. Once launched it runs by itself, until it is back in its pool.
public partial class Projectile : WeaponBase
{
    public enum EProjectileStep { Init = 0, Fire = 1, Moving = 2, Explosion = 3, None = 4 }
    public enum EProjectileCollisionType { Explode = 0, Bouncing = 1, Timer = 2 }

    protected const float LingerSeconds = 2;        // after the blast, for its effect to end

    [Stored] public EProjectileType eProjectileType;
    [Stored] public EProjectileCollisionType eCollisionType;
    [Stored] public float fSpeed = 10;
    [Stored] public float fRange = 3;                                   // of the blast
    [Stored] public float fLimitTime = 10, fLimitDistance = 100;        // what is left of a straight or homing flight
    [Stored] public ArcSimul? arcSimul;                                 // shows the way ahead
    public EProjectileStep eProjectileStep;
    public bool hasWeapon;                                              // a weapon fired it, not a skill
    public readonly DamageInfoStruct dmgInfo = new();

    protected Body? rbProj;
    float _originalSpeed, _originalRange, _originalLimitTime, _originalLimitDistance;
    string? _despawnKey;
    bool _isPooling;

    public DamageInfoStruct currentDamageInfo { get => dmgInfo; set => dmgInfo.CopyFrom(value); }

    public void SetDamageInfo(DamageInfoStruct? src) => dmgInfo.CopyFrom(src);

    public override void AwakeActor()
    {
        base.AwakeActor();
        rbProj = Object.Get<Body>();
        if (rbProj != null && eProjectileType is not (EProjectileType.Bomb or EProjectileType.None))
        {
            rbProj.Gravity = false;
            if (eProjectileType != EProjectileType.Grenade) rbProj.Frozen = Frozen.All;
        }
        (_originalSpeed, _originalRange, _originalLimitTime, _originalLimitDistance) = (fSpeed, fRange, fLimitTime, fLimitDistance);
        _LoadEffects();
        FindSounds();       // it may be launched, and burst, before it has started
    }

    // At its end it goes back to the pool of that name, or only hides.
    public virtual void Initialize(bool pooling, string? key) => (_isPooling, _despawnKey) = (pooling, key);

    public virtual void SetPosition(SceneObject? parent, Vector3 position, Quaternion rotation)
    {
        Object.SetParent(parent);
        Object.Place(position, rotation);
    }

    // Only one with a hit box can be shot down.
    public override void PostSpawned()
    {
        float health = fHealth_s;
        base.PostSpawned();
        fHealth_s = Object.Get<HitBox>() != null ? health : 0;
    }

    public override void OnActorEvent(ActorEvent eventfromactor)
    {
        base.OnActorEvent(eventfromactor);
        if (eventfromactor.eEventID == EActorEvent.HealthChanged && IsDead() && IsUnderWay) BurstHere();
    }

    bool IsUnderWay => eProjectileStep is EProjectileStep.Fire or EProjectileStep.Moving;

    public void ChangeProjStep(EProjectileStep step)
    {
        eProjectileStep = step;
        string? sound = step switch
        {
            EProjectileStep.Fire => SoundTag.Start,
            EProjectileStep.Moving => SoundTag.Launch,
            EProjectileStep.Explosion => SoundTag.Explode,
            _ => null,
        };
        if (sound != null) PlaySoundQZ(sound);
    }

    public override void ActorTick(float timeDelta, float timeCurrent)
    {
        switch (eProjectileStep)
        {
            case EProjectileStep.Fire: FireStep(); break;
            case EProjectileStep.Moving: MoveStep(timeDelta); break;
            case EProjectileStep.Explosion: ExplodeAndLinger(); break;
        }
    }

    void ExplodeAndLinger()
    {
        ExplosionStep();
        float wait = LingerSeconds;
        if (dotDamageInfo.bDotDamage)
        {
            wait += dotDamageInfo.dotDamageTime + (dotDamageInfo.bPoison ? dotDamageInfo.posionDuration : 0);
            DotDamageOccur();
        }
        Run(_Deactive(wait));
    }

    // Its other tasks end with it.
    protected Steps _Deactive(float waitTime)
    {
        yield return Wait.Seconds(waitTime);
        ClearProjectile();
        if (_isPooling) Resources.Despawn(_despawnKey, Object);
        else Object.Active = false;
    }

    // Ready for the next launch.
    public virtual void ClearProjectile()
    {
        HideEffects();
        ReleaseVictims();
        StopPath();
        ClearPreview();
        eProjectileStep = EProjectileStep.Init;
        Object.Place(Vector3.Zero, Quaternion.Identity);
        (fSpeed, fRange, fLimitTime, fLimitDistance) = (_originalSpeed, _originalRange, _originalLimitTime, _originalLimitDistance);
        (bExploded, vDirection) = (false, default);
    }

    protected void ClearPreview()
    {
        if (arcSimul != null) arcSimul.ClearArcSimul();
    }
}
