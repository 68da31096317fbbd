/*
 * The kinds of kick; Count, the number of them, is Recoil's default.
 */
namespace Game;

public enum RecoilType
{
    Up = 0,
    Side = 1,
    Back = 2,
    Spread = 3,
    Count = 4,
}
