namespace Game;

// A place where players enter a match. It needs an actor id and a team of its own: the loader then gives it to that team.
public sealed class PlayerStart : GameActor, IComparable<PlayerStart>
{
    [Stored] public int Order;
    [Stored] public WayPoint? waypointToMove;           // where he runs first
    [Stored] public UserSlotType SlotType;              // which member of a squad it is meant for
    [Stored] public bool DisableRotateCamera;
    [Stored] public PlayerStart[] subInfo = [];         // where the start moves as the act goes on
    [Stored] public bool thisIsChildInformation;        // only a later place of another start
    public int childInfoIndex;

    public override void SetTeam(TeamInfo team)
    {
        if (thisIsChildInformation) return;
        base.SetTeam(team);
        team.AddPlayerStart(this);
    }

    public int CompareTo(PlayerStart? other) => other == null ? -1 : Order.CompareTo(other.Order);

    // Moves on to the next of its later places, while there is one.
    public void SetChildInfomation()
    {
        if (childInfoIndex >= subInfo.Length || subInfo[childInfoIndex] == null) return;
        var next = subInfo[childInfoIndex++];
        Object.Position = next.Object.Position;
        Object.LocalRotation = next.Object.LocalRotation;
        (waypointToMove, DisableRotateCamera) = (next.waypointToMove, next.DisableRotateCamera);
        (Order, TeamID, SlotType) = (next.Order, next.TeamID, next.SlotType);
    }
}
