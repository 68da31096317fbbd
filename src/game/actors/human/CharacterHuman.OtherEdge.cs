using System.Numerics;

namespace Game;

// Behind tall cover my player sees past both edges. If he shoots at what is past the one where he does not stand, he goes there first.
public sealed partial class CharacterHuman
{
    const float AtCrossHair = 5, Nearest = 3;                   // degrees, metres
    const float StrikesCover = 2.6f, NoticesIt = .15f, StaysAtEdge = 1.5f, GoesAtOnce = .3f, OfLate = 2;        // metres; seconds

    Berth? edgeToTake;
    bool crosses;
    Berth? leftToHide;      // where he was until he went round his cover by himself
    float strikesCover, loweredAt = float.MinValue, crossedAt = float.MinValue;

    public bool CrossesToFire => crosses && underWay;

    bool MayCross => IsMine && !bMercenaryAIControlled && IsAtCorner && currentWeapon != null;

    // While he runs there the trigger waits.
    bool CrossToFire()
    {
        if (CrossesToFire && !MayFireOnWay)
        {
            GoBackToFire();
            return true;
        }
        crosses = false;
        return CrossTo(EdgeToFireFrom);
    }

    // He runs round his cover to hide, and not to shoot from there: as on any other run the trigger stops him, unless he would only strike that
    // cover, or what hides the enemy at the cross-hair from here.
    bool MayFireOnWay => leftToHide != null && !answersFromThere && currentWeapon != null
        && (!aimsAtScenery || Flat(currentWeapon.vFireDest - position).Length() > StrikesCover && !IsHiddenFromHere(EnemyInSights(currentWeapon)));

    bool IsHiddenFromHere(GameActor? enemy) => enemy != null && OpenTo(enemy, position + Vector3.UnitY * StandingEye) < Whole;

    public bool WouldCrossToFire => EdgeToFireFrom != null;

    CoverSide? EdgeToFireFrom
    {
        get
        {
            if (!MayCross || eMovingState != EMovingState.CoverMove) return null;
            var enemy = EnemyInSights(currentWeapon!);
            bool isBlocked = Clock.Now < loweredAt + GoesAtOnce;
            return enemy != null ? EdgeFor(enemy, isBlocked) : EdgeTowards(AimedPlace, isBlocked);
        }
    }

    // With nobody there he leans out on the side to which he looks.
    CoverSide? EdgeTowards(Vector3 place, bool isBlocked) => waypointCurrent!.EdgeFor(this, BerthAt(waypointCurrent), place, isBlocked);

    // The cross-hair may lie on his own cover: it means what is beyond.
    Vector3 AimedPlace
    {
        get
        {
            const float Beyond = 12;        // metres
            var (from, to) = (currentWeapon!.vFireFrom, currentWeapon.vFireDest);
            return Flat(to - position).Length() < StrikesCover ? from + Vectors.Normalise(to - from) * Beyond : to;
        }
    }

    // He was about to hide as the player pressed the trigger: whom he has at the cross-hair he shoots from where he saw him.
    void GoBackToFire()
    {
        if (leftToHide is not { } left || currentWeapon == null || EnemyInSights(currentWeapon) is not GameActor enemy) return;
        var point = berthPoint!;        // on the run his way point is the one that goes with him
        if (!Sees(berthTaken.Side) && (Sees(left.Side) || point.HasOtherEdge(left.Side) && Sees(left.Side ^ CoverSide.OtherEdge))) MoveRound(left);

        bool Sees(CoverSide side) => IsOpenFrom(point.EyeAt(side), enemy);
    }

    static bool IsOpenFrom(Vector3 eye, GameActor enemy) =>
        LineOfSight.IsFree(eye, enemy.position + Vector3.UnitY * StandingEye) || enemy is GameCharacter other && other.OpenPart(eye) != null;

    // From here a grenade would hit his own cover and fall at his feet.
    bool CrossToThrow() => MayCross && !bInverseWP && eMovingState == EMovingState.CoverMove && CrossTo(EdgeTowards(AimedPlace, isBlocked: false));

    bool CrossTo(Berth? edge)
    {
        if (edge == null) return false;
        crossedAt = Clock.Now;
        MoveRound(edge.Value);
        return CrossesToFire;
    }

    public void MoveRound(Berth berth)
    {
        leftToHide = null;
        edgeToTake = berth;
        MoveTo(IsOnVirtualWayPoint ? berthPoint : waypointCurrent);
        edgeToTake = null;
    }

    // His enemy has run on behind it. He lowers the weapon, and the trigger that is still held takes him across.
    bool HasCoverInTheWay(Weapon weapon, float seconds)
    {
        var enemy = IsMine && bEnableFire && aimsAtScenery && Flat(weapon.vFireDest - position).Length() < StrikesCover ? EnemyInSights(weapon) : null;
        strikesCover = enemy != null ? strikesCover + seconds : 0;
        if (enemy == null || strikesCover <= NoticesIt || !MayCross || Clock.Now <= crossedAt + StaysAtEdge
            || EdgeFor(enemy, true) == null) return false;
        loweredAt = Clock.Now;
        return true;
    }

    // From where he can hit him. If that is neither edge, the one past which he has just gone on, for he will rise behind a crate of his own.
    CoverSide? EdgeFor(GameActor enemy, bool isBlocked)
    {
        var (point, berth) = (waypointCurrent!, BerthAt(waypointCurrent!));
        int here = isBlocked ? 0 : OpenTo(enemy, point.EyeAt(berth.Side));
        if (here < Whole && point.OtherEdgeOf(this, berth) is { } other && OpenTo(enemy, point.EyeAt(other)) > here) return other;
        return here == 0 && WasAimedAt(enemy) ? point.EdgeFor(this, berth, enemy.GetAimTarget(0), isBlocked) : null;
    }

    const int Whole = 2;

    // His body, or at least some of him.
    static int OpenTo(GameActor enemy, Vector3 eye) =>
        LineOfSight.IsFreeToShoot(eye, enemy.GetAimTarget(0)) ? Whole : enemy is GameCharacter other && other.OpenPart(eye) != null ? 1 : 0;

    // He has just gone on behind it.
    bool WasAimedAt(GameActor enemy) => AimedAt == enemy || lastAimedAt == enemy && Clock.Now < aimedAtTime + OfLate;

    // Also one whom the cover hides: one goes on aiming at where he went.
    GameActor? EnemyInSights(Weapon weapon)
    {
        if (AimedAt != null) return AimedAt;
        Vector3 eye = weapon.vFireFrom, way = weapon.vFireDest - eye;
        var (found, least) = ((GameActor?)null, AtCrossHair);
        foreach (var enemy in teamInfo?.enemies ?? [])
        {
            if (enemy == null || !enemy.CanBeSeen) continue;
            var chest = enemy.GetAimTarget(0) - eye;
            float angle = Vectors.Angle(chest, way);
            if (angle < least && chest.Length() > Nearest) (found, least) = (enemy, angle);
        }
        return found;
    }
}
