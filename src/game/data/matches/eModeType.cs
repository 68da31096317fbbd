/*
 * Names the rules of play that Util's mode checks compare against.
 */
namespace Game;

public enum eModeType
{
    None = 0,
    Training = 1,
    DeathMatch = 2,
    Demolition = 3,
    Sniper = 4,
}
