/*
 * Pairs a map's ID with whether it is the chosen one.
 */
namespace Game;

public sealed class stSendTroopMapData
{
    public int MapID;
    public bool isSelect;
}
