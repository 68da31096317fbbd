/*
 * Numbers the ways into a clan; Count is no way itself.
 */
namespace Game;

public enum eClanJoinType
{
    Closed = 0,
    Free = 1,
    Approval = 2,
    Count = 3,
}
