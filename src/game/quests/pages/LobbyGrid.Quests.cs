/*
 * Fills a grid cell with a quest's progress through MissionItem.SetItem.
 */
namespace Game;

public sealed partial class LobbyGrid
{
    public void AddMissionItem(st_MissionData mdata) => Fill<MissionItem>(cell => cell.SetItem(mdata));
}
