namespace Game;

// Who drives a character.
public enum ePlayerStatus
{
    None = 0,
    Mine = 1,
    Opponent = 2,       // another client's player
    AI = 3,
}
