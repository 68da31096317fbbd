/*
 * Lists outcomes from 0, so Count equals the number of real results and None stays outside.
 */
namespace Game;

public enum eResult
{
    None = -1,
    Win = 0,
    Lose = 1,
    Draw = 2,
    Count = 3,
}
