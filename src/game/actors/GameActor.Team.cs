namespace Game;

public partial class GameActor
{
    public int TeamID = -1;             // see ETeam; -1 while it has none

    public int GetTeamID() => TeamID;
}
