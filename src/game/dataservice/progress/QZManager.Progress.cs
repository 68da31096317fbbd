namespace Game;

// Boxes, stars and levels: where the tables tell what becomes of a weapon or a character.
public sealed partial class QZManager
{
    public static ovWeaponSelectTable? GetWeaponSelectTable(string itemcode) =>
        GameFactory.First<ovWeaponSelectTable>(row => row.itemcode == itemcode);

    // The keys that the server is told; 0 when there is no such row.
    public static int GetWeaponEvolutionDataFactoryIndex(int itemid, int gun_star) =>
        KeyOf(GameFactory.First<ovWeaponEvolutionData>(row => row.itemid == itemid && row.gun_star == gun_star));

    public static int GetWeaponDisassembleDataFactoryIndex(int itemid, int gun_star) =>
        KeyOf(GameFactory.First<ovWeaponDisassembleData>(row => row.itemid == itemid && row.gun_star == gun_star));

    public static int GetWeaponExtractionDataFactoryIndex(int itemid, int item_level) =>
        KeyOf(GameFactory.First<ovWeaponExtractionData>(row => row.itemid == itemid && row.item_level == item_level));

    static int KeyOf(ovFactoryItemBase? row) => row == null ? 0 : row.iFactoryIndex;

    // The number of the master's character.
    public static int GetCharacterFactoryIndex() =>
        GameRegistry.Current?.GetLobbyPlayer(UserSlotType.Master) is { } master
            ? GetFactoryIndexFromItemCode(master.GetCharacterItemCode()) : 0;

    // The level of the better mercenary.
    public static int GetMercLevel() => Math.Max(LevelOf(UserSlotType.Mercenary1), LevelOf(UserSlotType.Mercenary2));

    static int LevelOf(UserSlotType slot) =>
        GameRegistry.Current?.GetLobbyPlayer(slot) is { } player ? GetLevelFromExp(EExpType.Character1, player.PlayerEXP) : 0;
}
