/*
 * Numbers the events of a clan's history; Count is their number, no event.
 */
namespace Game;

public enum eClanHistoryEvent
{
    Master_Changed = 0,
    Admin_Changed = 1,
    Join = 2,
    Leave = 3,
    Kick = 4,
    Tier_Upgrade = 5,
    Admin1_Changed = 6,
    Admin2_Changed = 7,
    Admin3_Changed = 8,
    Count = 9,
}
