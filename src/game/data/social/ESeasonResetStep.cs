/*
 * Four numbered stages of a season reset, where an unset value reads as None.
 */
namespace Game;

public enum ESeasonResetStep
{
    None = 0,
    Ten_Minutes_Left = 1,
    InProgress = 2,
    Completed = 3,
}
