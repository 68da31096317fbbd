using System.Numerics;

namespace Game;

// In a team match he keeps out of a player's sights: he neither runs to a place close before the cross-hair nor stops there to shoot,
// and makes room if the player has turned his sights on him.
public partial class MercenaryAIController
{
    const float MakesRoomAfter = 1;     // seconds

    float clearAt;                      // when last he was in nobody's sights

    // Asked at every look round.
    bool HasBlockedMate()
    {
        if (!IsInSightsOfMate(Body.position)) clearAt = Clock.Now;
        return Clock.Now > clearAt + MakesRoomAfter;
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
