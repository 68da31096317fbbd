namespace Game;

// Whether somebody may play ranked matches.
public enum CEP_RESULT
{
    SUCCESS = 0,
    FAILED = 1,
    FAILED_Not_SeasonTime = 2,
    FAILED_Not_Rank = 3,
    FAILED_ReadyToPlay = 4,
    FAILED_Busy = 5,
}
