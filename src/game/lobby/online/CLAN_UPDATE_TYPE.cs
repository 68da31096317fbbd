/*
 * Numbers clan events within one byte; explicit values let names be added or reordered without
 * shifting the others.
 */
namespace Game;

// What has happened in a clan.
public enum CLAN_UPDATE_TYPE : byte
{
    CUT_UNKNOWN = 0,
    CUT_JOIN = 1,
    CUT_LEAVE = 2,
    CUT_MASTER_CHANGED = 3,
    CUT_ADMIN1_CHANGED = 4,
    CUT_ADMIN2_CHANGED = 5,
    CUT_ADMIN3_CHANGED = 6,
    CUT_KICK = 7,
    CUT_LOGIN = 8,
    CUT_LOGOUT = 9,
    CUT_TIER_UPGRADE = 10,
    CUT_CREATE = 11,
    CUT_BREAKOUT = 12,
    CUT_CLANMARK_CHANGED = 100,
}
