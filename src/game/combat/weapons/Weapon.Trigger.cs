using System.Numerics;

namespace Game;

// When it fires.
public partial class Weapon
{
    public Vector3 vFireFrom, vFireDest;        // set by the owner
    public bool InFireState;
    public float remainInitFireDelay;           // gathered towards the next automatic shot
    public float fFireReactionTime = .3f;       // so long after a single shot the trigger still counts as held
    public float fTimeElapseLastShot = 999;
    public float fTimeLastShot;
    public bool bRadiationStart;
    public Radiation? radiationCom;

    // A copy's weapon follows messages; its rounds are counted by the client that decides for its soldier.
    bool IsRemote => ownerChar is CharacterHuman { IsCopy: true };

    static bool SwitchedOffByDeveloper => Resources.IsToggleEnableStart && !Resources.IsToggleEnable(ResourceManager.EToggleEnable.Skill);

    public virtual bool CanFire() => IsRemote || iRemainAmmun > 0 && (eShotMode == EShotMode.FullAuto || !IsCoolTime());
    public bool IsCoolTime() => Clock.Now - fTimeLastShot < fCoolTime;
    public float SecondsToNextShot => eShotMode == EShotMode.FullAuto ? 0 : MathF.Max(0, fTimeLastShot + fCoolTime - Clock.Now);
    public bool IsBetweenShots => SecondsToNextShot > 0;
    public bool IsFireHolding() => eShotMode == EShotMode.SingleShot && (InFireState || fTimeElapseLastShot < fFireReactionTime);

    // The first shot comes in this frame, after the animation.
    public bool StartFire()
    {
        if (!CanFire()) return false;
        if (InFireState) return true;
        InFireState = true;
        bPlayedFireSound = false;
        remainInitFireDelay = fFireInterval;
        return true;
    }

    public virtual void StopFire()
    {
        InFireState = false;
        StopRadiation();
        EndFireEffects();
    }

    void StopRadiation()
    {
        if (!bRadiationStart) return;
        if (radiationCom != null) radiationCom.Object.Destroy();
        (radiationCom, bRadiationStart) = (null, false);
    }

    protected override void LateTick()
    {
        fTimeElapseLastShot += Clock.Delta;
        GunLightEffect();
        if (InFireState) UpdateFire(Clock.Delta);
    }

    // At most one shot a frame; time that is left over counts towards the next.
    public void UpdateFire(float timeDelta)
    {
        if (eShotMode != EShotMode.FullAuto)
        {
            Fire();
            InFireState = false;
        }
        else if (!CanFire()) InFireState = false;
        else
        {
            if (remainInitFireDelay >= fFireInterval)
            {
                Fire();
                remainInitFireDelay -= fFireInterval;
            }
            remainInitFireDelay += timeDelta;
        }
    }

    public void Fire()
    {
        if (SwitchedOffByDeveloper) return;
        if (bMyWeapon && ownerChar is CharacterHuman me) me.FollowAimed(this);
        switch (eFireType)
        {
            case EFireType.InstantHit: InstantFire(vFireFrom, vFireDest); break;
            case EFireType.Projectile: SpawnProjectile(vFireFrom, vFireDest, fireTargetActor); break;
            case EFireType.Radiation: RadiationFire(vFireFrom, vFireDest); break;
        }
        if (bMyWeapon)
        {
            if (vibComp != null) vibComp.VibPlay(vibType);
        }
        else if (isAIcharWeapon && ownerChar != null) ownerChar.RotateAimDirection(Vectors.Normalise(vFireDest - vFireFrom));
    }

    // Beams belong to skills: a gun of that kind fires none by itself.
    public virtual void RadiationFire(Vector3 fireFrom, Vector3 fireTo) { }
    public void SpawnRadiation(Vector3 fireFrom, Vector3 fireTo) { }

    public void PostFire()
    {
        iRemainAmmun--;
        fTimeElapseLastShot = 0;
        fTimeLastShot = Clock.Now;
        ShowRound();
        Flash();
    }
}
