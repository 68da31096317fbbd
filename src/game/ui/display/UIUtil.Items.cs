namespace Game;

// How items are shown: the names of their sprites, and their classes in words.
public static partial class UIUtil
{
    const string ClassIcon = "GunClassICON_C_";

    // A character's picture in one of its forms: "Slot", "Shop" and others. None for an unknown one.
    public static string GetCharIcon(int factoryIndex, string type) =>
        GameFactory.Find<ovItemInfo>(factoryIndex) is var info && info != null ? $"C_{type}_{info.spriteCode}" : "";
    public static string GetCharIcon(string? code, string type) =>
        GetCharIcon(Util.GetFactoryIndexFromItemCode(code), type) is { Length: > 0 } icon ? icon : $"C_{type}_1";

    // All of a soldier, with a gun in his hands; his face while no more is known of him.
    public static string GetFigure(string? code, string? gunCode)
    {
        const string Thing = "Thing/";
        var soldier = GameFactory.Find<ovCharacterInfo>(Util.GetFactoryIndexFromItemCode(code));
        if (soldier != null) soldier.OnLoad();
        var body = soldier == null || soldier.objPrefab == null ? null : soldier.objPrefab.Get<Art.Soldier>();
        string gun = GetGunIcon(gunCode, "");
        return body == null ? GetCharIcon(code, "Inven") : $"Figure/{body.Skin}/{(gun.StartsWith(Thing, StringComparison.Ordinal) ? gun[Thing.Length..] : "")}/WinCalm";
    }

    // Of what tables name as the ground of a thing.
    public static Color GradeColor(string ground) => ground switch
    {
        "Color_Green" => Theme.Grades[1],
        "Color_Blue" or "Color_Sky" => Theme.Grades[2],
        "Color_Purple" => Theme.Grades[3],
        "Color_Orange" => Theme.Grades[4],
        "Color_Yellow" => Theme.Signal,
        "Color_Red" => Theme.Ember,
        _ => Theme.Grades[0],
    };

    public static string GetGunIcon(int factoryIndex, string type) =>
        GameFactory.Find<ovItemInfo>(factoryIndex) is var info && info != null ? info.spriteCode + type : "";
    public static string GetGunName(int factoryIndex) =>
        GameFactory.Find<ovItemInfo>(factoryIndex) is var info && info != null ? info.strRepresentName : "";
    public static string GetGunIcon(string? code, string type) => GetGunIcon(Util.GetFactoryIndexFromItemCode(code), type);

    // The weapon's class counted from 1, as tabs and texts have it; 0 for what is no weapon.
    public static int GetWeaponType(string? code) =>
        QZManager.ParseWeaponType(QZManager.GetItemtypeFromItemCode(code ?? "")) is not EWeaponType.None and var type ? (int)type + 1 : 0;

    static int GetWeaponType(WeaponEnumType type) => GetWeaponType(type.ToString());

    static string CodeOf(int factoryIndex) => GameFactory.Find<ovItemInfo>(factoryIndex) is var info && info != null ? info.itemcode : "";

    public static int GetWeaponType(int factoryIndex) => GetWeaponType(CodeOf(factoryIndex));

    static string ClassText(int type) => type is >= 1 and <= 4 ? Text(type + 460) : "";
    public static string GetWeaponTypeToString(string? code) => ClassText(GetWeaponType(code));
    public static string GetWeaponTypeToString(WeaponEnumType type) => ClassText(GetWeaponType(type));
    public static string GetWeaponTypeToString(int factoryIndex) => ClassText(GetWeaponType(factoryIndex));

    public static string GetWeaponTypeIconName(string? code) => $"{ClassIcon}{GetWeaponType(code) - 1:00}";
    public static string GetWeaponTypeIconName(WeaponEnumType type) => $"{ClassIcon}{GetWeaponType(type) - 1:00}";
    public static string GetWeaponTypeIconName(int factoryIndex) =>
        CodeOf(factoryIndex) is { Length: > 0 } code ? GetWeaponTypeIconName(code) : "";

    // Weapons of one to eight stars have four colours.
    public static int GetWeaponGradeColorIndex(int star) => star switch { 2 => 1, >= 3 and <= 5 => 2, >= 6 and <= 8 => 3, _ => 0 };

    public static string GetWeaponGradeColorString(int star) => star switch
    {
        1 => "Color_Green",
        2 => "Color_Sky",
        >= 3 and <= 5 => "Color_Purple",
        >= 6 and <= 8 => "Color_Yellow",
        _ => "Color_Gray",
    };

    // Adds items to a list that names each kind once. An item of a new kind goes in itself, and then counts for all of its kind.
    public static void GetItemList(IEnumerable<ItemInven> items, List<ItemInven> target)
    {
        foreach (var item in items)
        {
            bool known = false;
            foreach (var entry in target)
            {
                if (entry.itemCode != item.itemCode) continue;
                entry.use_cnt += item.use_cnt;
                known = true;
            }
            if (!known) target.Add(item);
        }
    }

    static List<stSendTroopInfo> Dispatches => GameRegistry.Current?.User.sendTroopData ?? [];

    // The slot of the dispatch that has the weapon or the character with it; -1 for none.
    public static int GetDispatchSlotForWeapon(long isn) => Dispatches.Find(troop => troop.g_isn == isn)?.slotNum ?? -1;
    public static int GetDispatchSlotForCharacter(long isn) => Dispatches.Find(troop => troop.c_isn == isn)?.slotNum ?? -1;

    // The same for any weapon of that code; this is the place in the list, not the slot.
    public static int GetDispatchSlotForWeapon(string code) => GameRegistry.Current is not { } registry ? -1
        : Dispatches.FindIndex(troop =>
            registry.User.WeaponInvenData.Exists(weapon => weapon.isn == troop.g_isn && weapon.itemcode.Contains(code)));

    public static int GetDispatchSlotForCharacter(string code)
    {
        if (GameRegistry.Current is not { } registry) return -1;
        foreach (var player in registry.GetAllLobbyPlayers().Values)
            if (player.CharacterInvenData is { } character && character.itemcode.Contains(code)
                && Dispatches.FindIndex(troop => troop.c_isn == character.isn) is >= 0 and var place) return place;
        return -1;
    }
}
