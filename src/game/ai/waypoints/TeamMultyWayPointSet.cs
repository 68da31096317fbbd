namespace Game;

// Keeps my soldier off the other team's points, once the match is under way.
public sealed class TeamMultyWayPointSet : Component
{
    const float Delay = 5;

}
