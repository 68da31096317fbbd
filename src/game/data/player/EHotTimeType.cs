/*
 * Tells apart the kinds of hot time, as keys of GameRegistry.isHotTimeList.
 */
namespace Game;

public enum EHotTimeType
{
    ActPlayEvent = 0,
    PVEMode = 1,
    PVPMode = 2,
    COOPMode = 3,
    SpecialMode = 4,
    ALL = 5,
    None = 6,
    /// <summary>
    /// Equal to None, so a loop that stops here leaves out ItemBuff and EventBuff.
    /// </summary>
    Count = 6,
    ItemBuff = 7,
    EventBuff = 8,
}
