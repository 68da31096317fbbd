/*
 * Separates solo from team play, by which GameReport also filters achievements.
 */
namespace Game;

public enum ePlayType
{
    None = 0,
    Individual = 1,
    Team = 2,
}
