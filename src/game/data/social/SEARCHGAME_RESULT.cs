namespace Game;

// What the lobby server says to a search for a match.
public enum SEARCHGAME_RESULT
{
    SR_SUCCESS = 0,
    SR_REGISTER_MATCHING = 1,
    SR_FAIL = 2,
    SR_NOT_HOST = 3,
    SR_INVALID_MEMBER = 4,
    SR_INVALID_PARAMETER = 5,
    SR_CONDITION = 6,
    SR_STAMINA = 7,
    SR_LEVEL = 8,
    SR_RANK = 9,
    SR_TIME = 10,
    SR_INVALID_LOBBYMANAGER = 11,
    SR_INVALID_USER = 12,
    SR_NOT_FOUND_GAMESVR = 13,
}
