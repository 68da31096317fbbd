using System.Numerics;

namespace Game;

// In a team match he keeps out of a player's sights: he neither runs to a place close before the cross-hair nor stops there to shoot,
// and makes room if the player has turned his sights on him. Nor does he share a player's cover: there he would fill the middle of his picture.
public partial class MercenaryAIController
{
    const float MakesRoomAfter = 1;     // seconds

    float clearAt;                      // when last he was in nobody's sights

    // Asked at every look round.
    bool HasBlockedMate()
    {
        if (!IsInSightsOfMate(Body.position) && !IsInCoverOfMate(Body.position)) clearAt = Clock.Now;
        return Clock.Now > clearAt + MakesRoomAfter;
    }

    // Or where a player is about to take cover. At a bomb there is room for whoever plants or defuses it.
    bool IsInCoverOfMate(Vector3 place)
    {
        const float Room = 2.2f;        // metres
        if (!bPvP_Play || !Util.IsTeamPlay() || takesBomb && IsAtSite(place)) return false;
        foreach (var mate in Body.LivingMates)
            if (mate.IsPlayedByPerson && mate.Claims(place, Room)) return true;
        return false;
    }

    bool IsAtSite(Vector3 place)
    {
        foreach (var bomb in Sites)
            if (bomb != null && CharacterHuman.Reaches(place, bomb)) return true;
        return false;
    }

    bool IsInSightsOfMate(Vector3 place)
    {
        if (!bPvP_Play || !Util.IsTeamPlay()) return false;
        foreach (var mate in Body.LivingMates)
            if (mate.IsPlayedByPerson && !mate.IsMoving() && IsInSights(mate, place)) return true;
        return false;
    }

    // The camera looks over his shoulder.
    static bool IsInSights(CharacterHuman player, Vector3 place)
    {
        const float CloseBy = 4, InLine = .6f, Aside = .75f, SameFloor = 1.2f;        // metres
        var view = Vectors.Normalise(player.GetViewDirection() with { Y = 0 });
        var aside = Vector3.Cross(Vector3.UnitY, view) * (player.bHandFlip ? -Aside : Aside);
        var way = place - player.position;
        float ahead = Vector3.Dot(way, view);
        return MathF.Abs(way.Y) < SameFloor && ahead is > -.2f and < CloseBy && (way with { Y = 0 } - view * ahead - aside).Length() < InLine;
    }
}
