namespace Game;

public enum ETeam
{
    Red = 0,            // the offence
    Blue = 1,           // the defence
    Monster = 2,
    Count = 3,
}
