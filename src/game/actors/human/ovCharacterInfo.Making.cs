/*
 * Places an actor for this record and, if that succeeds, makes it a player with the status of its
 * level and the AI status of level and star point.
 */
using System.Numerics;

namespace Game;

public sealed partial class ovCharacterInfo
{
    public override GameActor? Create(int actorID, int ownerID, uint netID, int Level, int starPoint, Vector3 position, Quaternion rotation)
    {
        var actor = Place<GameActor>(actorID, ownerID, netID, Level, position, rotation);
        if (actor == null) return null;
        actor.eActorRole = ActorRole.Player;
        actor.SetBaseStatus(GetStatus(Level));
        actor.SetBaseAI_Status(GetAI_Status(Level, starPoint));
        return actor;
    }
}
