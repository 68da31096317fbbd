using System.Numerics;

namespace Game;

// Behind tall cover my player sees past both edges. If he shoots at what is past the one where he does not stand, he goes there first.
public sealed partial class CharacterHuman
{
    const float AtCrossHair = 5, Nearest = 3;                   // degrees, metres
    const float StrikesCover = 2.6f, NoticesIt = .15f, StaysAtEdge = 1.5f, GoesAtOnce = .3f;        // metres; seconds

    CoverSide? edgeToTake;
    bool crosses;
    float strikesCover, loweredAt = float.MinValue, crossedAt = float.MinValue;

    public bool CrossesToFire => crosses && underWay;

    bool MayCross => IsMine && !bMercenaryAIControlled && IsAtCorner && !bInverseWP && currentWeapon != null;

    // While he runs there the trigger waits.
    bool CrossToFire()
    {
        if (CrossesToFire) return true;
        if (!MayCross || eMovingState != EMovingState.CoverMove) return false;
        var weapon = currentWeapon!;
        var enemy = EnemyInSights(weapon);
        var target = enemy != null ? enemy.GetAimTarget(0) : weapon.vFireDest;
        edgeToTake = waypointCurrent!.EdgeFor(this, BerthAt(waypointCurrent), target, Clock.Now < loweredAt + GoesAtOnce);
        if (edgeToTake == null) return false;
        crossedAt = Clock.Now;
        MoveTo(waypointCurrent);
        edgeToTake = null;
        return CrossesToFire;
    }

    // His enemy has run on behind it. He lowers the weapon, and the trigger that is still held takes him across.
    bool HasCoverInTheWay(Weapon weapon, float seconds)
    {
        var enemy = IsMine && bEnableFire && aimsAtScenery && Flat(weapon.vFireDest - position).Length() < StrikesCover ? EnemyInSights(weapon) : null;
        strikesCover = enemy != null ? strikesCover + seconds : 0;
        if (enemy == null || strikesCover <= NoticesIt || !MayCross || Clock.Now <= crossedAt + StaysAtEdge
            || waypointCurrent!.EdgeFor(this, BerthAt(waypointCurrent), enemy.GetAimTarget(0), true) == null) return false;
        loweredAt = Clock.Now;
        return true;
    }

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
