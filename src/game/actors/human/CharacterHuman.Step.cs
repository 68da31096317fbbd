using System.Numerics;

namespace Game;

// His body stays at its way point, and so does his view. The figure, which is seen and hit, steps up to a bomb, and into the shelter
// of tall cover: from there it comes out only to shoot.
public sealed partial class CharacterHuman
{
    const float Pace = 2, PaceToFire = 10.5f, PaceToThrow = 6;       // metres a second: out before the weapon is up
    const float AwayFromWall = .9f;                 // with his back to it, to leave the camera room
    const float BarrelsRoom = .3f;                  // metres
    const float FarthestOut = .55f, FarthestBack = .9f, FarthestToThrow = 1.5f, StepOut = .1f;       // metres
    const float Lean = .33f;                        // metres
    const float AtWall = 30, AlongWall = 75, AwayFromIt = 115;      // degrees from his cover

    Vector3 aside, nextAside;       // from his body to the figure, and to where that goes

    public override Vector3 Aside => aside;
    public override Vector3 NextAside => nextAside;
    public override Vector3 FigureForward => rootTr != null ? rootTr.Forward : forward;
    public SceneObject? Figure => rootTr;

    // None unless he has his back to it.
    public Vector3 AwayFromLowCover =>
        HasBackToCover && !waypointCurrent!.IsCorner ? -FrontOf(waypointCurrent) : default;

    // From him to the cover that he stands at; none on the run.
    public Vector3 CoverAhead => IsMoving() || bNotWayPoint || waypointCurrent == null ? default : FrontOf(waypointCurrent);

    void StepAside(SceneObject figure)
    {
        looksAlongWall = IsAlongWall();
        var target = WayToBomb is { } bomb ? UpTo(bomb) : IsDead() ? step
            : HasBackToWall ? -FrontOf(waypointCurrent!) * AwayFromWall
            : ThrownFromCorner is var thrown && thrown != null ? StepToThrow(thrown)
            : IsSheltered ? waypointCurrent!.Shelter(SideAt(waypointCurrent)) : default;
        var free = WayToBomb != null || ThrownFromCorner != null ? default : IsDead() ? room : RoomFor(target);
        nextAside = target + free;
        if (target == default && free == default && aside == default) return;
        bool isPutDown = figureYaw == null;
        float pace = eActionState == EActionState.Fire ? PaceToFire : ThrownFromCorner != null ? PaceToThrow : Pace;
        step = isPutDown ? target : Vectors.Towards(step, target, pace * Clock.Delta);
        room = isPutDown ? free : Vectors.Towards(room, free, PaceAside * Clock.Delta);
        aside = step + room;
        figure.LocalPosition = Vector3.Transform(aside, Quaternion.Inverse(Object.Rotation));
        if (naviAgent != null) naviAgent.Aside = aside;
    }

    public ovSkillThrow? ThrownFromCorner => IsAtCorner && !bInverseWP && skillManager.currentSkill is ovSkillThrow { IsPlaying: true } thrown ? thrown : null;

    // So far past the corner that it flies clear of his cover. Until it has left his hand he does not step back.
    // The line of the throw begins where this leads him, even before he is there.
    Vector3 StepToThrow(ovSkillThrow thrown)
    {
        const float Clearance = .06f;       // metres: it must not graze the corner
        var outward = waypointCurrent!.Outward(SideAt(waypointCurrent));
        float taken = MathF.Max(0, Vector3.Dot(step, outward));
        for (int steps = (int)(taken / StepOut); steps * StepOut <= FarthestToThrow; steps++)
            if (!thrown.MeetsCover(outward * (steps * StepOut - Clearance))) return outward * MathF.Max(taken, steps * StepOut);
        return outward * taken;
    }

    // So far past the corner that his barrel is not in it while he fires, or so far back if he aims at his own cover.
    public Vector3 OutOfCorner
    {
        get
        {
            if (!IsMine || !IsAtCorner || bInverseWP || IsDead() || eActionState != EActionState.Fire) return default;
            if (currentWeapon == null || heldKind == null) return default;
            var outward = waypointCurrent!.Outward(SideAt(waypointCurrent));
            Vector3 butt = currentWeapon.Object.ToWorld(heldKind.Butt), barrel = currentWeapon.Object.ToWorld(heldKind.Muzzle) - butt;
            if (!bEnableFire) (butt, barrel) = (butt - aside, GetViewDirection() * barrel.Length());        // or the first flash would be in there
            return StepTo(outward, FarthestOut) ?? StepTo(-FrontOf(waypointCurrent), FarthestBack) ?? default;

            Vector3? StepTo(Vector3 way, float farthest)
            {
                for (float step = 0; step <= farthest; step += StepOut)
                    if (!Physics.Ray(butt + way * (step - StepOut / 2), barrel, out _, barrel.Length() + StepOut, GameRayCheckLayer.GroundLayerMask))
                        return way * step;
                return null;
            }
        }
    }

    // Metres from his way point towards his weapon's side, where he fires from a corner.
    public float LeansOut => IsAtCorner && !bInverseWP && !IsDead() ? Lean : 0;

    // The others see him kneel where his hands reach the bomb, or as near as what stands between lets him.
    Vector3 UpTo(Vector3 bomb)
    {
        const float ArmsLength = .8f, Room = .35f, Knee = .4f;
        if (IsMine) return default;
        float way = Math.Max(0, bomb.Length() - ArmsLength);
        if (Physics.Ray(position + Vector3.UnitY * Knee, bomb, out var hit, way + Room, GameRayCheckLayer.GroundLayerMask))
            way = Math.Max(0, hit.Distance - Room);
        return Vectors.Normalise(bomb) * way;
    }

    // Not while he stops on his way between two places.
    public bool HasBackToCover => bInverseWP && waypointCurrent != null && !underWay && !bNotWayPoint && !LooksPastCover;

    // While he fires his body does not turn round with his view.
    bool LooksPastCover => IsMine && Vector3.Dot(GetViewDirection(), FrontOf(waypointCurrent!)) > 0;

    public bool IsAtCorner => waypointCurrent != null && waypointCurrent.IsCorner && !underWay && !bNotWayPoint;

    // Behind it, beside it or with his back to it: there he ducks.
    public bool IsAtLowCover => eMovingState == EMovingState.CoverMove && waypointCurrent != null && waypointCurrent.coverStyle == EWayPointCoverStyle.sit && !bNotWayPoint;

    // From low cover as he rests behind it: closer to it his barrel would lie along it, and not point where he looks.
    public Vector3 RoomForBarrel => IsAtLowCover && !bInverseWP && IsAtRest ? -FrontOf(waypointCurrent!) * BarrelsRoom : default;

    // Nothing shelters him then from whom he faces.
    public bool HasBackToWall => IsAtCorner && HasBackToCover && !looksAlongWall;

    // On the player's own screen either step would take him into the camera's way.
    bool looksAlongWall;

    // A step turns his view to whom he aims at, which is no reason for the next one: he would go to and fro.
    bool IsAlongWall()
    {
        const float Stays = 12;         // degrees more
        if (!IsMine || !IsAtCorner) return false;
        float more = looksAlongWall ? Stays : 0, angle = Vectors.Angle(Flat(GetViewDirection()), FrontOf(waypointCurrent!));
        return angle > AlongWall - more && angle < AwayFromIt + more;
    }

    // Then the lane past its edge is what there is to see.
    public bool LooksAtWall => IsAtCorner && !bInverseWP && Vectors.Angle(Flat(GetViewDirection()), FrontOf(waypointCurrent!)) < AtWall;

    // Not the computer's soldiers: each screen looks for their next enemies by itself, and would lose sight of others at other moments.
    bool IsSheltered => !bMercenaryAIControlled && IsAtCorner && eMovingState == EMovingState.CoverMove && !skillManager.IsInSkillState && !looksAlongWall
        && eActionState is EActionState.Idle or EActionState.Reload or EActionState.ChangeWeapon;
}
