using System.Numerics;

namespace Game;

// The soldier on all screens but that of the client that decides for him. He runs as far as that one says, never less:
// a copy that stopped by itself would be shot at, and shoot, from a place where nobody stands.
public sealed partial class CharacterHuman
{
    Vector3? stopsAt;                               // short of his goal
    Vector3? frontTold;                             // which way he faces when he arrives

    bool HasReachedStop => stopsAt != null && IsNavAgentReach();

    // Out of cover, to fire or to use an item; the others are told where he comes to stand, and whom a bot fights.
    void LeaveCover()
    {
        movingstateParam.actorVar1 = Controller is MercenaryAIController ai ? ai.targetChar : null;
        movingstateParam.vecVar1 = underWay && waypointTo != null ? PlaceAt(waypointTo) : position;
        ChangeMoving(EMovingState.None, movingstateParam);
    }

    // His enemy has fallen, and he has taken on the next one.
    public void TellWhomHeFights()
    {
        if (eMovingState == EMovingState.None) LeaveCover();
    }

    public override void ChangeMovingByNet(EMovingState state, NetStateParam? param)
    {
        if (state == EMovingState.None && underWay && waypointTo != null) StopAt(param?.vecVar1 ?? position, PlaceAt(waypointTo));
        base.ChangeMovingByNet(state, param);
        if (state == EMovingState.CoverMove && param != null && param.vecVar1 != default) HearFront(param.vecVar1);
        if (state == EMovingState.None && param?.actorVar1 is GameCharacter enemy && Controller is MercenaryAIController ai) ai.TakeTarget(enemy);
    }

    // Where my player may look all round, nothing but his view says how he stands.
    NetStateParam? MyFrontAt(WayPoint goal) => IsMine && goal is MultyCoverPoint ? new() { vecVar1 = Flat(GetViewDirection()) } : null;

    // Nor does a cover say how he stands who has fired: the body stays as it was, or ends the turn that it had begun.
    NetStateParam? FrontAfterFire => IsCopy ? null
        : new() { vecVar1 = rtDesiredDirection.active ? Flat(rtDesiredDirection.toRotator.forward) : forward };

    // It may stand there already, or be on its last steps.
    void HearFront(Vector3 front)
    {
        if (underWay) frontTold = front;
        else FaceAtOnce(front);
    }

    void StopAt(Vector3 place, Vector3 goal)
    {
        if (naviAgent == null || Vector3.Distance(place, goal) < Arrived) return;
        if (naviAgent.GoTo(place)) (stopsAt, passesBox) = (place, false);
    }
}
