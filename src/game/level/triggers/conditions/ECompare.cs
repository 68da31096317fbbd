/*
 * Turns a comparison chosen as data into a test: Holds puts the measured value on the left and the
 * reference on the right, so Less with 3 and 5 is true.
 */
namespace Game;

public enum ECompare { Greater, GreaterEqual, Equal, Less, LessEqual }

static class Comparisons
{
    public static bool Holds(this ECompare compare, float value, float reference) => compare switch
    {
        ECompare.Greater => value > reference,
        ECompare.GreaterEqual => value >= reference,
        ECompare.Equal => value == reference,
        ECompare.Less => value < reference,
        ECompare.LessEqual => value <= reference,
        _ => false,
    };
}
