using System.Numerics;

namespace Game;

public enum ThrowFaults { None, Blocked, TooClose }

// The skill's own time stands still meanwhile.
public sealed partial class ovSkillThrow
{
    const float RelayPatience = 2;                          // seconds that another player's target may come too late
    static readonly Vector3 pullOut = new(GameCharacter.ThrowBegins, 0, 0);

    public float awaitThrowTime = 3;                        // then it leaves the hand by itself
    [RunTime] public bool bThrowTargeting;
    float throwTargetingStartTime;
    bool isAimed;                                           // then it flies from where its line begins

    // This is another player's throw, and waits to be told his target.
    public bool bSyncThrowSkill { get; set; }

    public override ESkillUpdateResult UpdateSkill(float timeDelta)
    {
        if (instancedProj == null || ownerCharacter.IsDead()) StopAiming();
        if (!bThrowTargeting || instancedProj == null) return base.UpdateSkill(timeDelta);

        if (ownerCharacter.bHandFlip != isWeaponInLeft) ChangeHands(instancedProj);
        throwTargetingStartTime += timeDelta;
        if (bSyncThrowSkill) finalTargetPosition = SkillTargetPosition;
        else Aim(instancedProj);
        if (inputCommand == EInputCommand.Fire1 || !bSyncThrowSkill && throwTargetingStartTime > awaitThrowTime) LetGo();
        return CompleteWhen(bThrowTargeting && throwTargetingStartTime > awaitThrowTime + RelayPatience);
    }

    // With the target that a peer has sent.
    public bool ThrowSkill(Vector3 targetPos)
    {
        if (!bThrowTargeting) return false;
        (inputCommand, SkillTargetPosition) = (EInputCommand.Fire1, targetPos);
        ownerCharacter.RotateTo(Vectors.Normalise((targetPos - ownerCharacter.position) with { Y = 0 }), Vector3.UnitY, true);
        return true;
    }

    void BeginAiming()
    {
        (bThrowTargeting, throwTargetingStartTime) = (true, 0);
        Animate(false);
        Relay(pullOut);
    }

    void Aim(Grenade grenade)
    {
        const float AtLimit = .1f;        // metres
        var start = ownerCharacter.collisionCenter + ownerCharacter.Aside;
        var meant = PastOwnCover(grenade, ownerCharacter.GetSkillTargetPosition(SkillMaxRange));
        SkillTargetPosition = finalTargetPosition = OverTheEdge(grenade, Vectors.Towards(start, meant, SkillMaxRange));
        (grenade.vStartPos, grenade.vEndPos, grenade.MaxFlyDistance) = (grenade.LeavesHandAt(), SkillTargetPosition, SkillMaxRange);
        isAimed = true;
        grenade.SimulPreCalculate(ProjectileSpeed);
        // At the limit of his reach he aims into the air, and it goes off on the floor behind.
        bool isAtLimit = Vector3.Distance(ownerCharacter.AimLine.From, meant) > SkillMaxRange - AtLimit
            && ((grenade.Landing - start) with { Y = 0 }).Length() > ((SkillTargetPosition - start) with { Y = 0 }).Length();
        Fault = BurstsAtHisFeet ? ThrowFaults.TooClose : IsBlocked && !isAtLimit ? ThrowFaults.Blocked : ThrowFaults.None;
        if (ReachesEnemy) Fault = ThrowFaults.None;
        if (IsMine) grenade.ShowWorth(Fault == ThrowFaults.None);
    }

    // Why the throw that is shown is not worth it.
    public ThrowFaults Fault { get; private set; }

    // Nobody throws at the cover behind which he stands: the cross-hair on its top means what lies on that line beyond it. Else the ring would jump
    // to his feet as soon as the cross-hair leaves the ground behind.
    Vector3 PastOwnCover(Grenade grenade, Vector3 target)
    {
        const float Inside = .02f, Near = .9f;      // metres
        if (!IsMine || ownerCharacter.bMercenaryAIControlled || !IsOwnCover(target)) return target;
        var (way, end) = (ownerCharacter.AimLine.Way, target);
        float left = SkillMaxRange;
        while (IsOwnCover(end) && Physics.Ray(end + way * Inside, way, out var hit, left, GameRayCheckLayer.GroundLayerMask))
            (end, left) = (hit.Point, left - hit.Distance - Inside);
        return !IsOwnCover(end) && Vector3.Distance(grenade.LandingFromHand(end, ProjectileSpeed), end) < Near ? end : target;
    }

    bool IsOwnCover(Vector3 place)
    {
        const float Low = .3f;      // metres: a floor
        return place.Y > ownerCharacter.position.Y + Low && Vector3.Distance(place with { Y = 0 }, ownerCharacter.position with { Y = 0 }) < OwnCover;
    }

    const float OwnCover = 3.5f;        // metres: what stands farther off is the enemy's

    // Who aims at the upper edge of barrels means what is behind it: thrown at them it would burst before them or come back.
    Vector3 OverTheEdge(Grenade grenade, Vector3 target)
    {
        const float Edge = .7f, Step = .5f, Farthest = 3.5f, Near = .9f;      // metres
        const float Touch = .3f, Steep = .4f;       // the latter is how much a face may lean
        var way = Vectors.Normalise((target - ownerCharacter.position) with { Y = 0 });
        bool isFace = Physics.Ray(target - way * Touch, way, out var face, 2 * Touch, GameRayCheckLayer.GroundLayerMask) && MathF.Abs(face.Normal.Y) < Steep;
        if (!isFace || Vector3.Distance(target, ownerCharacter.position) < grenade.fRange) return target;
        var above = target + Vector3.UnitY * Edge;
        if (Physics.Ray(above - way * Touch, way, out _, 2 * Touch, GameRayCheckLayer.GroundLayerMask)) return target;
        for (float ahead = Step; ahead <= Farthest; ahead += Step)
            if (Physics.Ray(above + way * ahead, -Vector3.UnitY, out var floor, Edge + Farthest, GameRayCheckLayer.GroundLayerMask)
                && floor.Point.Y < target.Y && Vector3.Distance(floor.Point, ownerCharacter.position) < SkillMaxRange
                && Vector3.Distance(grenade.LandingFromHand(floor.Point, ProjectileSpeed), floor.Point) < Near) return floor.Point;
        return target;
    }

    // Of the one in his hand.
    public Vector3? Landing => instancedProj != null ? instancedProj.Landing : null;

    public bool IsBlocked => instancedProj != null && instancedProj.Obstacle != null || BurstsAtHisFeet;

    bool ReachesEnemy
    {
        get
        {
            foreach (var enemy in ownerCharacter.VisibleEnemies)
                if (Vector3.Distance(enemy.position, instancedProj!.Landing) < instancedProj.fRange) return true;
            return false;
        }
    }

    public bool BurstsAtHisFeet => instancedProj != null && Vector3.Distance(instancedProj.Landing, ownerCharacter.position) < instancedProj.fRange;

    // Would it hit what he stands behind, if he threw it from so far beside his way point?
    public bool MeetsCover(Vector3 aside)
    {
        return instancedProj != null && instancedProj.ObstacleFromHand(aside, finalTargetPosition, ProjectileSpeed) is { } met
            && Vector3.Distance(met with { Y = 0 }, ownerCharacter.position with { Y = 0 }) < OwnCover;
    }

    // Where to aim for it to come down beside whose head is there: over his cover, on the ground behind it or on what he hides behind.
    public Vector3? AimFor(Vector3 head, Vector3 eye)
    {
        const int Tries = 9;
        const float Highest = .5f, Step = .3f, Farthest = 60, WellWithin = .7f;        // metres; the last of the blast's range
        if (grenades.Count == 0) return null;
        var (body, best, least) = (head - Vector3.UnitY, (Vector3?)null, grenades[0].fRange * WellWithin);
        for (int i = 0; i < Tries; i++)
        {
            var aim = head + Vector3.UnitY * (Highest - i * Step);
            var way = Vectors.Normalise(aim - eye);
            var seen = Physics.Ray(eye, way, out var hit, Farthest, GameRayCheckLayer.GroundLayerMask) ? hit.Point : eye + way * Farthest;
            var end = Vectors.Towards(ownerCharacter.collisionCenter, seen, SkillMaxRange);
            float away = Vector3.Distance(end, body);
            if (away < least && ObstacleTo(end) == null) (best, least) = (aim, away);
        }
        return best;

        // Once he holds it, from where he has stepped with it.
        Vector3? ObstacleTo(Vector3 end) => instancedProj != null
            ? instancedProj.ObstacleTo(instancedProj.LeavesHandAt(), end, ProjectileSpeed)
            : grenades[0].ObstacleTo(Grenade.HandOf(ownerCharacter, end), end, ProjectileSpeed);
    }

    // The animation runs on to the event that throws.
    void LetGo()
    {
        StopAiming();
        inputCommand = EInputCommand.None;
        ownerCharacter.HoldView(InputHold.Throw);
        if (!bSyncThrowSkill)
        {
            Relay(finalTargetPosition);
            UIJoystickre.isPressed_Normal = UIJoystickre.ForceThrowCheck = false;
        }
        bSyncThrowSkill = false;
    }

    void StopAiming()
    {
        if (!bThrowTargeting) return;
        bThrowTargeting = false;
        Animate(true);
        if (instancedProj != null && instancedProj.arcSimul != null) instancedProj.arcSimul.ClearArcSimul();
    }

    void Animate(bool on)
    {
        if (ownerCharacter.Animator != null) ownerCharacter.Animator.Enabled = on;
    }

    void Relay(Vector3 target)
    {
        if (Util.IsMultiPlay() && IsMine && ownerCharacter is CharacterHuman human) human._SendThrowInfo(iFactoryIndex, target);
    }
}
