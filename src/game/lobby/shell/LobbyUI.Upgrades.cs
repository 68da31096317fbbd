namespace Game;

// Whether the player's materials would bring something a level further.
public sealed partial class LobbyUI
{
    const int MostGunStars = 8;

    // The experience in all materials of a kind that he can pay for.
    static int MaterialExp(string itemType, string partType)
    {
        int sum = 0;
        long purse = Me.GOLD;
        foreach (var item in Me.ItemInvenData)
        {
            if (item.use_cnt <= 0) continue;
            var info = GameFactory.FindItem(item.itemCode);
            if (info == null || info.itemtype != itemType || info.part_type != partType) continue;
            int pieces = info.addsp_s > 0 ? (int)Math.Min(item.use_cnt, purse / info.addsp_s) : item.use_cnt;
            purse -= (long)pieces * info.addsp_s;
            sum += info.addexp_s * pieces;
        }
        return sum;
    }

    public bool GetEachSlotUpgradeCheck(UserSlotType type, EUIWeaponSlot slot) => CanUpgrade(type, slot, MaterialExp("T", "K"));

    static bool CanUpgrade(UserSlotType type, EUIWeaponSlot slot, int exp)
    {
        if (Registry.GetLobbyPlayer(type) is not { } player) return false;
        var spec = QZManager.GetWeaponSpec(player.GetEquippedWeaponISN(slot), exp);
        return !spec.isLimitedTime && int.TryParse(spec.weaponLevel, out int level) && int.TryParse(spec.weaponNextLevel, out int next) && level < next;
    }

    // No page raises a mercenary's.
    public bool WeaponUpgradeCheck()
    {
        int exp = MaterialExp("T", "K");
        return CanUpgrade(UserSlotType.Master, EUIWeaponSlot.SlotA, exp) || CanUpgrade(UserSlotType.Master, EUIWeaponSlot.SlotB, exp);
    }

    // The soldier whom the player shows.
    public bool SoldierUpgradeCheck()
    {
        if (Registry.GetLobbyPlayerWithSkin(UserSlotType.Master) is not { IsExpiry: false } soldier) return false;
        return LevelAt(soldier.PlayerEXP) < LevelAt(soldier.PlayerEXP + MaterialExp("E", "W"));

        static int LevelAt(int exp) => QZManager.GetLevelFromExp(EExpType.Character1, exp);
    }

    // A mark leads to an upgrade only while nothing better waits: gifts in his mail, or a gun that the upgrade would cost him.
    public static bool Recommends(bool upgrade) => upgrade && !HasGiftsInMail && GunInReach.LostBy(PriceOfUpgrades) == null;

    // Of using up all his materials.
    static long PriceOfUpgrades
    {
        get
        {
            long sum = 0;
            foreach (var item in Me.ItemInvenData)
                if (item.use_cnt > 0 && GameFactory.FindItem(item.itemCode) is var info && info != null && (info.itemtype, info.part_type) is ("T", "K") or ("E", "W"))
                    sum += (long)info.addsp_s * item.use_cnt;
            return sum;
        }
    }

    public bool InvenUpgradeCheck() => WeaponUpgradeCheck() || SoldierUpgradeCheck();

    // A mercenary never outgrows the account.
    public bool MercenaryEachSlotUpgradeCheck(UserSlotType usertype) =>
        CanUpgrade(usertype, MaterialExp("E", "W"), QZManager.GetLevelFromExp(EExpType.User, Me.UserEXP));

    public bool MercenaryUpgradeCheck()
    {
        int exp = MaterialExp("E", "W"), accountLevel = QZManager.GetLevelFromExp(EExpType.User, Me.UserEXP);
        return CanUpgrade(UserSlotType.Mercenary1, exp, accountLevel) || CanUpgrade(UserSlotType.Mercenary2, exp, accountLevel);
    }

    static bool CanUpgrade(UserSlotType mercenary, int exp, int accountLevel)
    {
        if (Registry.GetLobbyPlayer(mercenary) is not { } player) return false;
        int level = QZManager.GetLevelFromExp(EExpType.Character1, player.PlayerEXP);
        return level < accountLevel && level < QZManager.GetLevelFromExp(EExpType.Character1, player.PlayerEXP + exp);
    }

    // Whether the weapon can still gain a star.
    public bool WeaponEvolutionCheck(UserSlotType type, EUIWeaponSlot slot) =>
        Registry.GetLobbyPlayer(type) is { } player
            && QZManager.GetWeaponSpec(player.GetEquippedWeaponISN(slot), 0).weaponGunStar < MostGunStars;
}
