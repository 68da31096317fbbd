/*
 * Numbers the lobby pages from 0 without gaps.
 */
namespace Game;

public enum ELobbyPage
{
    MainLobby = 0,
    Inventory = 1,
    Warehouse = 2,
    Mission = 3,
    Market = 4,
    _SingleChapter = 5,
    _SingleAct = 6,
    _SingleStart = 7,
    MultiMode = 8,
    MultiPVP = 9,
    _MultiCoop = 10,
    _SpecialMode = 11,
    MultiStart = 12,
    MainWeaponInven = 13,
    MainCharacterInven = 14,
    _SingleWorldMap = 15,
    MainWeaponDisassemble = 16,
    MainFriend = 17,
    MainFriendInfo = 18,
    MainClan = 19,
    /// <summary>
    /// Not the last value: MultiPVP_Party follows, so a loop up to Count passes None as well.
    /// </summary>
    None = 20,
    MultiPVP_Party = 21,
    Count = 22,
}
