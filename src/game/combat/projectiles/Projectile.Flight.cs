using System.Numerics;

namespace Game;

// A frame of its flight, and what it meets on the way.
public partial class Projectile
{
    const float HomingRate = 180 / MathF.PI;        // degrees a second, whatever its speed
    const float PastFriend = .001f;

    [Stored] public ScrewTypeInfo screwTypeInfo = new();
    public int moveCheckLayerMask = Layers.Mask("CharacterHitBox", "LevelObject", "Floor");
    public int attackObjectSpawnedcount;            // a skill's corkscrews turn left and right by turns
    public Vector3 prevPosition;

    bool HasArrived => useMissileType.pathTween != null && useMissileType.pathTween.bArrive;

    void FireStep()
    {
        if (eProjectileType is EProjectileType.Bomb or EProjectileType.None)
        {
            Log.Warn($"{Object.Name} does not fly: its type is {eProjectileType}.");
            return;
        }
        if (eProjectileType != EProjectileType.Grenade) AttachTracer();
        ChangeProjStep(EProjectileStep.Moving);
        if (!IsScrew) return;
        bool reversed = FliesInArc ? Chance.Game.Range(0, 10) % 2 == 0 : attackObjectSpawnedcount % 2 == 1;
        screwTypeInfo.Begin(Object, reversed);
    }

    void MoveStep(float timeDelta)
    {
        Move(timeDelta);
        LineCollision(prevPosition, position);
        if (IsUnderWay && (HasArrived || fLimitTime < 0 || fLimitDistance < 0)) BurstHere();
        if (arcSimul != null) arcSimul.CheckArcSimul(position);
        prevPosition = position;
    }

    // Missiles and shells are carried by their path mover, grenades by the physics.
    void Move(float timeDelta)
    {
        switch (eProjectileType)
        {
            case EProjectileType.UnLockType:
                Object.Forward = vDirection;
                Object.Position += vDirection * Spend(timeDelta);
                break;
            case EProjectileType.LockType:
                var aim = acTarget != null ? acTarget.position : lockTargetPosition;
                Object.Forward = Vectors.TurnTowards(Object.Forward, aim - position, HomingRate * timeDelta);
                Object.Position += Object.Forward * Spend(timeDelta);
                break;
            case EProjectileType.ScrewType:
                screwTypeInfo.screwTypeMovePosition += vDirection * Spend(timeDelta);
                Object.Position = screwTypeInfo.screwTypeMovePosition + screwTypeInfo.Turn();
                break;
            case EProjectileType.ScrewTypeFree or EProjectileType.ScrewTypeCanon when useMissileType.pathTween != null:
                Object.Position = useMissileType.pathTween.screwTypeMovePosition + screwTypeInfo.Turn();
                Object.Forward = useMissileType.pathTween.screwTypeMoveForward;
                (screwTypeInfo.screwRight, screwTypeInfo.screwUp) = (Object.Right, Object.Up);
                break;
        }
    }

    // The metres of this frame, which are taken from what is left.
    float Spend(float timeDelta)
    {
        fLimitTime -= timeDelta;
        fLimitDistance -= fSpeed * timeDelta;
        return fSpeed * timeDelta;
    }

    // A friend on the way does not hide the wall behind him.
    void LineCollision(Vector3 origin, Vector3 dest)
    {
        if (eCollisionType == EProjectileCollisionType.Timer) return;
        var direction = Vectors.Normalise(dest - origin);
        for (float left = Vector3.Distance(origin, dest); Physics.Ray(origin, direction, out var hit, left, moveCheckLayerMask);)
        {
            if (Collide(hit)) return;
            origin = hit.Point + direction * PastFriend;
            left -= hit.Distance + PastFriend;
        }
    }

    // False when it flies on through.
    bool Collide(in RayHit hit)
    {
        if (eCollisionType == EProjectileCollisionType.Bouncing) _CollisionBounce(hit.Surface);
        else if (!OnCollideExplode(hit.Object, out var actor)) return false;
        else
        {
            Object.Position = hit.Point;
            Burst(hit.Point, hit.Normal, actor);
            UseFlameBullet(hit);
        }
        return true;
    }

    void _CollisionBounce(Surface? surface)
    {
        if (surface != null && rbProj != null) rbProj.Velocity *= surface.Bounce;
        if (arcSimul != null) arcSimul.Hide();
    }

    // Whether touching the object sets it off: the world and enemies do, its own side does not.
    public bool OnCollideExplode(SceneObject struck, out GameActor? actor)
    {
        actor = null;
        if (eProjectileStep is EProjectileStep.Fire or EProjectileStep.Explosion) return false;
        if (struck.Layer == GameRayCheckLayer.CharacterHitBoxLayer) actor = HitBox.ActorAt(struck, out _);
        else if (struck.Layer == GameRayCheckLayer.CharacterLayer) actor = toActor(struck);
        else if (struck.Layer == GameRayCheckLayer.ProjectileHitBoxLayer && struck.Get<Projectile>() is var other && other != null)
            actor = other.OwnerActor;
        return actor == null || actor != OwnerActor && !IsSameTeam(actor);
    }

    public bool GrenadeCheckByLayer(int layer) =>
        layer == GameRayCheckLayer.GroundLayer || layer == GameRayCheckLayer.CharacterHitBoxLayer
            || layer == GameRayCheckLayer.CharacterLayer;
}

// A corkscrew around the line of flight.
[Stored]
public sealed class ScrewTypeInfo
{
    public float screwTypeCircleSpeed = 15;                                     // radians a second
    public float screwTypeCircleSize = .1f, screwTypeCircleSizeMax = .5f;       // the radius at first, and at most
    public float screwTypeCircleGrowSpeed = .01f;                               // in a frame

    [RunTime] public float screwCircleSize;
    [RunTime] public Vector3 screwTypeMovePosition;                             // on the line
    [RunTime] public Vector3 screwRight, screwUp;
    [RunTime] public float screwDirection = 1;

    public void Begin(SceneObject flying, bool reversed)
    {
        (screwTypeMovePosition, screwRight, screwUp) = (flying.Position, flying.Right, flying.Up);
        (screwCircleSize, screwDirection) = (screwTypeCircleSize, reversed ? -1 : 1);
    }

    // Where it is in this frame, seen from the line. All that are launched together turn in step.
    public Vector3 Turn()
    {
        screwCircleSize = MathF.Min(screwCircleSize + screwTypeCircleGrowSpeed, screwTypeCircleSizeMax);
        var (sin, cos) = MathF.SinCos(Clock.Now * screwTypeCircleSpeed);
        return (screwRight * (sin * screwDirection) + screwUp * cos) * screwCircleSize;
    }
}
