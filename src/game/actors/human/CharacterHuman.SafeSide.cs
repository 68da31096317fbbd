using System.Numerics;

namespace Game;

// An enemy may come up on the open side of his cover. When my player's soldier ducks there, he does it on another side.
public sealed partial class CharacterHuman
{
    const float TooCloseToHide = 5;         // metres
    const float BetweenBursts = .5f, LooksRound = .4f;      // seconds after his last shot; after he has turned round

    float ducksAt = float.PositiveInfinity;

    // He has just arrived, has turned round, has ceased fire, or has been hit where he hides.
    void DuckSoon(float seconds = 0) => ducksAt = Clock.Now + seconds;

    // As at the other edge, the trigger waits while he runs there.
    void DuckOnSafeSide()
    {
        if (Clock.Now < ducksAt) return;
        ducksAt = float.PositiveInfinity;
        bool isFree = IsMine && !bMercenaryAIControlled && !bLockInput && !IsDirected && !IsInSkill && !bTutorialNotMove;
        if (!isFree || !Util.IsPVPModePlay() || eMovingState != EMovingState.CoverMove || waypointCurrent != berthPoint || bNotWayPoint) return;
        int fewest = CountSeeing(waypointCurrent!.HidingPlace(berthTaken));
        if (fewest == 0 || IsAnyoneUponHim) return;
        CoverSide? safest = null;
        foreach (var side in WayPoint.Sides)
            if (side != berthTaken && waypointCurrent.MayGoRoundTo(side, this) && CountSeeing(waypointCurrent.HidingPlace(side)) is var seeing && seeing < fewest)
                (safest, fewest) = (side, seeing);
        if (safest == null) return;
        edgeToTake = safest;
        MoveTo(waypointCurrent);
        edgeToTake = null;
    }

    // From one side of his cover to another: that is no run on which he was sent.
    public bool GoesRound => IsMoving() && waypointTo == originMoveStartWayPoint;

    // Who is so close just follows him round it.
    bool IsAnyoneUponHim => NearestEnemy() is var enemy && enemy != null && Vector3.Distance(enemy.position, position) < TooCloseToHide;

    // Whoever runs there stops on the side that hides him, or goes round to it.
    public bool CanHideAt(WayPoint point)
    {
        foreach (var side in WayPoint.Sides)
            if (!IsSeenAt(point.HidingPlace(side)) && point.MayStopOn(side, this)) return true;
        return false;
    }

    // The enemies who would see him hide there, or with his head at another height; no more than is `enough`.
    public int CountSeeing(Vector3 place, float height = DuckedHead, int enough = int.MaxValue)
    {
        int count = 0;
        foreach (var player in Registry.BattleRoom.Players)
            if (count < enough && player.GameCharacter is CharacterHuman { CanBeSeen: true } other && !IsSameTeam(other) && other.WouldSee(place, height)) count++;
        return count;
    }

    public bool IsSeenAt(Vector3 place, float height = DuckedHead) => CountSeeing(place, height, enough: 1) > 0;

    // Where his body is when he ceases fire, and how high his head is then. Between two covers he stays upright.
    public Vector3 HidingPlace => bNotWayPoint || waypointCurrent != berthPoint || berthPoint == null ? position : berthPoint.HidingPlace(berthTaken);
    public float HidingHeight => bNotWayPoint ? StandingEye : DuckedHead;
}
