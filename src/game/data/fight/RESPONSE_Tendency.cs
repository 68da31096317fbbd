/*
 * AI_Status starts with normal, which is 1; 0 means defence.
 */
namespace Game;

public enum RESPONSE_Tendency
{
    defence = 0,
    normal = 1,
    attack = 2,
}
