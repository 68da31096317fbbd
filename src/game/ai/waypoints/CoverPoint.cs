/*
 * Answers the events of the level: Activate and DeActivate open and close the point, ActionControl
 * takes away its safe zone, and Rush_Mercenary opens it and sends the living mercenaries of the
 * first team there.
 */
namespace Game;

// A way point behind cover. The level's script can open and close it.
public partial class CoverPoint : WayPoint
{
    [Stored] public RotatorConstraint cameraConstraint = new();

    public override void OnActorEvent(ActorEvent acEvent)
    {
        base.OnActorEvent(acEvent);
        switch (acEvent.eEventID)
        {
            case EActorEvent.Activate or EActorEvent.DeActivate:
                Usable = acEvent.eEventID == EActorEvent.Activate;
                // Comes after Usable is set, so that the check finds the new state.
                if (Registry.MyCharacter is CharacterHuman me && me != null) me.MoveGUICheck();
                break;
            case EActorEvent.ActionControl when acEvent.intVar1 is 0 or 1:
                safeZone = false;
                break;
            case EActorEvent.Rush_Mercenary:
                Usable = true;
                CallSquad();
                break;
        }
    }

    void CallSquad()
    {
        var match = GetGameInfo();
        if (match == null) return;
        // Only team 0 is called, and of it only those whose controller is a MercenaryAIController
        // or derived from it.
        foreach (var actor in match.teamInfos[0].actorPlayers)
            if (actor != null && !actor.IsDead() && actor is GameCharacter { Controller: MercenaryAIController mate }) mate.Rush(this);
    }
}
