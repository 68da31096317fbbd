/*
 * Turns levels, parts, armor and grade into the point totals shown for weapons and characters.
 * Weapon points go through PointLevel, which settles level and grade factor; character points go
 * through DefPoint, once with the player's sources and once with the friend's. GetUserTotalPoint
 * joins both for a lobby player and cuts the sum to a whole number. Nothing is stored here, so
 * each call reads the account and lobby afresh.
 */
namespace Game;

// Combat points: the one number that the screens give weapons and characters.
public sealed partial class QZManager
{
    const float PointsPerLevel = 12.5f, PointsPerPart = 10;

    // 0 as level stands for the weapon's own.
    public static float GetWeaponAttPoint(long isn, int exlevel)
    {
        if (!PointLevel(isn, exlevel, out int level, out float grade)) return 0;
        float points = level * PointsPerLevel;
        // Level 3, grade 2 and five parts of level 2 give 3 * 12.5 + 5 * 10 * 2 = 137.5, times
        // 1.05 = 144.375.
        for (int i = 0; i < 5; i++) points += PointsPerPart * GetWeaponPartLevelFromIndex(isn, i);
        return grade * points;
    }

    // As if all parts had the weapon's level.
    public static float GetWeaponAttPointManualPart(long isn, int exlevel) =>
        PointLevel(isn, exlevel, out int level, out float grade) ? grade * (level * PointsPerLevel + 5 * PointsPerPart * level) : 0;

    /// <summary>
    /// False means that the tables do not know the weapon, and callers then answer 0. Level and
    /// grade are meaningful only after true.
    /// </summary>
    static bool PointLevel(long isn, int exlevel, out int level, out float grade)
    {
        (level, grade) = (exlevel, 1);
        var spec = GetWeaponSpec(isn, 0);
        if (spec.itemcode == "") return false;
        // Begin sets weaponInfo before itemcode, so it cannot be null once the check above has
        // passed.
        if (exlevel == 0) level = GetLevelFromExp(spec.weaponInfo!.eExpType, ShownUser.GetWeaponExpFromIsn(isn));
        grade = GradeFactor(spec.weaponGrade);
        return true;
    }

    public static float GetShopWeaponAttPoint(string itemcode, int level)
    {
        var item = GameFactory.FindItem(itemcode);
        // Parts count as level 1 whatever the weapon's level: level 1 and grade 4 give (12.5 + 50)
        // * 1.15 = 71.875. An item missing from the tables gets grade 0, hence factor 1.
        return GradeFactor(item == null ? 0 : item.buy_limit) * (level * PointsPerLevel + 5 * PointsPerPart);
    }

    /// <summary>
    /// Grades outside 2 to 4, 0 and 1 among them, leave the points unchanged.
    /// </summary>
    static float GradeFactor(int grade) => grade switch { 2 => 1.05f, 3 => 1.1f, 4 => 1.15f, _ => 1 };

    public static float GetCartridgeAttPoint(long isn) => 0;

    public static float GetCharacterDefPoint(LobbyPlayer? lPlayer, int factoryindex, UserSlotType user, int exlevel) =>
        DefPoint(Me, Registry.GetLobbyPlayer(UserSlotType.Master), lPlayer, user, exlevel, GetArmorLevelFromIndex);

    public static float GetFriendCharacterDefPoint(LobbyPlayer? lPlayer, int factoryindex, UserSlotType user, int exlevel) =>
        DefPoint(Registry.FriendUser, Registry.GetFriendLobbyPlayer(UserSlotType.Master),
            lPlayer, user, exlevel, GetFriendArmorLevelFromIndex);

    // The master grows with the account, the others by themselves.
    static float DefPoint(User owner, LobbyPlayer? master, LobbyPlayer? lPlayer, UserSlotType user, int exlevel, Func<long, int, int> armor)
    {
        bool isMaster = user == UserSlotType.Master;
        // The master's armor is looked up by the character in his equipment, the others' by their
        // own inventory record. Where that is missing the number is 0.
        long isn = isMaster ? master?.EquipData.c_isn ?? 0 : lPlayer?.CharacterInvenData?.isn ?? 0;
        int points = 15 * (exlevel != 0
            ? exlevel : GetLevelFromExp(EExpType.Character1, isMaster ? owner.UserEXP : lPlayer?.PlayerEXP ?? 0));
        // Each armor level adds one point beside 15 per character level: level 4 with five pieces
        // of level 2 gives (60 + 10) * 3 = 210.
        for (int i = 0; i < 5; i++) points += armor(isn, i);
        return points * 3;
    }

    /// <summary>
    /// The same sum as DefPoint with five armor pieces on the character's level: (15 + 5) * 3 = 60
    /// per level. Change both together.
    /// </summary>
    public static float GetShopCharacterDefPoint(int factoryindex, int level) => level * 60;

    // The points of a lobby player. An empty slot has none.
    public static int GetUserTotalPoint(UserSlotType utype, EPointType ptype, EUIWeaponSlot slot)
    {
        if (Registry.GetLobbyPlayer(utype) is not { } player) return 0;
        // The cast drops the fraction after adding, so two weapons of 144.375 and 71.875 points
        // give 216, not 215.
        return (int)(ptype switch
        {
            EPointType.Weapon => Weapons(slot),
            EPointType.Character => Character(),
            EPointType.All => Weapons(EUIWeaponSlot.None) + Character(),
            _ => 0,
        });

        float Character() => GetCharacterDefPoint(player, GetFactoryIndexFromItemCode(player.GetCharacterItemCode()), utype, 0);

        // None stands for both weapons together, not for an empty hand.
        float Weapons(EUIWeaponSlot slot) => slot switch
        {
            EUIWeaponSlot.SlotA => GetWeaponAttPoint(player.EquipData.a_isn, 0),
            EUIWeaponSlot.SlotB => GetWeaponAttPoint(player.EquipData.b_isn, 0),
            EUIWeaponSlot.None => GetWeaponAttPoint(player.EquipData.a_isn, 0) + GetWeaponAttPoint(player.EquipData.b_isn, 0),
            _ => 0,
        };
    }

    /// <summary>
    /// With a level given, the parts are taken to have that level too; with 0, their real levels
    /// count. Kinds other than Weapon give 0.
    /// </summary>
    public static int GetUserTotalPoint(UserSlotType utype, EPointType ptype, long isn, int exLevel) =>
        ptype != EPointType.Weapon ? 0 : (int)(exLevel != 0 ? GetWeaponAttPointManualPart(isn, exLevel) : GetWeaponAttPoint(isn, 0));

    public static int GetWeaponPartLevelFromIndex(long isn, int index)
    {
        var part = Me.GetWeaponFromIsn(isn).part;
        return index switch { 0 => part.a_level, 1 => part.b_level, 2 => part.c_level, 3 => part.d_level, 4 => part.e_level, _ => 0 };
    }

    public static int GetArmorLevelFromIndex(long isn, int index) => ArmorLevel(Registry.GetLobbyPlayer(isn), index);
    public static int GetFriendArmorLevelFromIndex(long isn, int index) => ArmorLevel(Registry.GetFriendLobbyPlayer(isn), index);

    static int ArmorLevel(LobbyPlayer? player, int index)
    {
        // A missing player, inventory record or armor counts as level 0, so DefPoint still returns
        // the points of the level.
        if (player?.CharacterInvenData?.armor is not { } armor) return 0;
        return index switch
        {
            0 => armor.helmet_level,
            1 => armor.body_level,
            2 => armor.glove_level,
            3 => armor.pants_level,
            4 => armor.boots_level,
            _ => 0,
        };
    }

    /// <summary>
    /// Whole-number division makes bands of five, shifted by one: levels 0 to 3 give LV_D, 4 to 8
    /// LV_C, 9 to 13 LV_B.
    /// </summary>
    public static string GetWeaponRatingFromLevel(int level) =>
        ((level + 1) / 5) switch { 0 => "LV_D", 1 => "LV_C", 2 => "LV_B", 3 => "LV_A", 4 => "LV_S", _ => "D" };
}
