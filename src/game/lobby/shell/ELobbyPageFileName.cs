namespace Game;

// The template of each lobby page in the bundle "Lobby", by the value of its ELobbyPage.
public enum ELobbyPageFileName
{
    None_1 = 0,
    Main_Inven = 1,
    Main_Warehouse = 2,
    None_2 = 3,
    Main_Market = 4,
    _Single_Chapter = 5,
    _Single_Act = 6,
    _Single_Start = 7,
    Multi_Mode = 8,
    Multi_PvP = 9,
    _Multi_Coop = 10,
    _Multi_Special = 11,
    Multi_Start = 12,
    MainWeaponInven = 13,
    MainCharacterInven = 14,
    _Single_WorldMap = 15,
    MainWeaponDisassemble = 16,
    Main_Friend = 17,
    Main_FriendInfo = 18,
    Main_Clan = 19,
    None_3 = 20,
    Multi_PvP_Party = 21,
}
