using System;
using System.Numerics;

namespace Game;

// Where two would rest in each other, one steps aside until both can see and hit each other: the computer's soldier for a player, and else
// whoever has the later seat. The places of both are known on all screens, so that each finds the same without being told.
public sealed partial class CharacterHuman
{
    const float ComesNear = 3;                      // metres before its end he whom a run leads here is made room for
    const float PaceAside = 4;                      // metres a second

    Vector3 step, room;                             // both make up `aside`
    Vector3 roomWanted;
    float looksForRoomAt;

    bool LeavesRoomTo(CharacterHuman other) => other != this && other.Object.ActiveInTree && !other.IsDead() && other.RestsSoon
        && (IsPlayedByPerson != other.IsPlayedByPerson ? other.IsPlayedByPerson : other.playerSeatIndex < playerSeatIndex);

    bool RestsSoon => bFirstMoveArrived && (IsOnTheWay ? DistanceToGoal < ComesNear : !IsMoving());

    // Behind a corner a player's body goes to and fro.
    (Vector3 Start, Vector3 End) Ground =>
        IsOnTheWay ? (berthPlace, berthPlace)
        : IsPlayedByPerson && IsAtCorner && !bInverseWP ? (HidingPlace, position + waypointCurrent!.Outward(SideAt(waypointCurrent)) * FarthestOut)
        : (position + step + room, position + step + room);

    Vector3 RoomFor(Vector3 stepTaken)
    {
        const float Pause = .2f, Tolerated = .03f;
        if (!Util.IsPVPModePlay() || waypointCurrent == null || !RestsSoon) return roomWanted = default;
        var place = (IsOnTheWay ? berthPlace : position) + stepTaken;
        if (Lacking(place) <= 0) return roomWanted = default;
        if (Clock.Now < looksForRoomAt || roomWanted != default && Lacking(place + roomWanted) < Tolerated) return roomWanted;
        looksForRoomAt = Clock.Now + Pause;
        return roomWanted = FindRoom(place);
    }

    // Metres from the nearest whom he makes room for.
    float Lacking(Vector3 place)
    {
        float most = 0;
        foreach (var player in Registry.BattleRoom.Players)
        {
            if (player.GameCharacter is not CharacterHuman other || !LeavesRoomTo(other)) continue;
            var (start, end) = other.Ground;
            if (MathF.Abs(start.Y - place.Y) > 1) continue;
            Vector3 along = Flat(end - start), way = Flat(place - start);
            float part = along == default ? 0 : Math.Clamp(Vector3.Dot(way, along) / along.LengthSquared(), 0, 1);
            most = MathF.Max(most, WayPoint.RoomBetween(this, other) - (way - along * part).Length());
        }
        return most;
    }

    // Along his cover rather than out from behind it, and never into what stands there. To the left first: a player looks past his own right shoulder.
    Vector3 FindRoom(Vector3 place)
    {
        const float First = .15f, Farthest = 1.8f, Open = .8f;      // metres; what a place without cover costs
        Vector3 front = FrontOf(waypointCurrent!), right = Vector3.Cross(Vector3.UnitY, front);
        bool isCovered = WayPoint.IsCovered(place, front);
        var (best, least) = (default(Vector3), float.PositiveInfinity);
        foreach (var way in (ReadOnlySpan<Vector3>)[-right, right, -front, -right - front, right - front, front - right, right + front, front])
            for (float far = First; far <= Farthest; far += First)
            {
                var found = Vectors.Normalise(way) * far;
                float price = far + 10 * Lacking(place + found);
                if (price >= least || !WayPoint.CanStandAt(place + found, place)) continue;
                if (isCovered && !WayPoint.IsCovered(place + found, front)) price += Open;
                if (price < least) (best, least) = (found, price);
            }
        return best;
    }
}
