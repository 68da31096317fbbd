/*
 * Tells match kinds apart; Util treats having no current mode as None.
 */
namespace Game;

public enum eMatchType
{
    None = 0,
    NormalMatch = 1,
    RankMatch = 2,
    AIMatch = 3,
    Count = 4,
}
