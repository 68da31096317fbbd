/*
 * Offers two ranges, of which ALL is 0 and so the default.
 */
namespace Game;

public enum eClearRange
{
    ALL = 0,
    ONCE = 1,
}
