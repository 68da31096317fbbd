/*
 * Ranks the drawing quality upward; Option compares the values and stores them as numbers.
 */
namespace Game;

public enum eGraphicQuality
{
    Low = 0,
    NormalLow = 1,
    Nomal = 2,
    NormalHigh = 3,
    High = 4,
}
