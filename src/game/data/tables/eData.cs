namespace Game;

// What is counted for each weapon in a match.
public enum eData
{
    kill = 0,
    assist = 1,
    headShot = 2,
    death = 3,
    Count = 4,
}
