/*
 * Names how a character moves, with Dead among the values; the default is Idle, not None.
 */
namespace Game;

public enum EMovingState
{
    Idle = 0,
    MoveWayPoint = 1,
    CoverMove = 2,
    Dead = 3,
    MoveToLocation = 4,
    None = 5,
}
