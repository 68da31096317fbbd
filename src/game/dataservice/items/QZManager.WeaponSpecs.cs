/*
 * Builds WeaponSpec records, mostly ready-made texts, for owned weapons and for those on offer.
 * Begin fills what the tables say and leaves the record empty for an unknown code, so each builder
 * tests itemcode before going on. Own then adds the account's data, or Offer the shop's, and
 * FillStats writes the numbers of one level. For an owned weapon with added experience,
 * FillNextStats writes a second set for comparison. Begin must come first, because the other
 * helpers read weaponInfo and isLimitedTime from it.
 */
namespace Game;

// Weapons as the screens show them, out of the tables and the account.
public sealed partial class QZManager
{
    const int TopWeaponLevel = 5, MostGunStars = 8;

    // An owned weapon, and what becomes of it with so much more experience.
    public static WeaponSpec GetWeaponSpec(long isn, int addexp) => GetWeaponSpec(ShownUser, isn, addexp);

    /// <summary>
    /// With addexp 0 this describes the weapon as it is; PointLevel uses it that way. The account
    /// is a parameter, so a friend's weapon can be shown too.
    /// </summary>
    public static WeaponSpec GetWeaponSpec(User owner, long isn, int addexp)
    {
        var spec = Begin(owner.GetWeaponItemCodeFromIsn(isn), out var item);
        if (spec.itemcode == "") return spec;
        Own(ref spec, owner, isn);
        // The grade sets the number of cartridge slots: 0 or 1 gives two, 2 gives four, anything
        // else six. The item is not null here, as Begin keeps the code only when it found one.
        spec.weaponCartIsn = new long[spec.weaponCartSlot = item!.buy_limit switch { 0 or 1 => 2, 2 => 4, _ => 6 }];
        for (int i = 0; i < spec.weaponCartSlot; i++) spec.weaponCartIsn[i] = owner.GetWeaponCartridgeFromIsn(isn, i);

        var kind = spec.weaponInfo!.eExpType;
        // Only the level to come is capped; the present one is used as the experience table gives
        // it.
        int exp = owner.GetWeaponExpFromIsn(isn), level = GetLevelFromExp(kind, exp),
            next = Math.Min(GetLevelFromExp(kind, exp + addexp), TopWeaponLevel);
        spec.maxLevel = level >= TopWeaponLevel;
        spec.weaponRate = GetWeaponRatingFromLevel(level);
        spec.weaponLevel = spec.skillLevel = Text(level);
        // The preview of the next star stops at eight: 7 gives 8, and 8 stays 8.
        spec.weaponNextGunStar = Math.Min(spec.weaponGunStar + 1, MostGunStars);
        FillStats(ref spec, level);
        // On the top level both columns describe a finished weapon, so the comparison has no empty
        // fields.
        FillNextStats(ref spec, spec.maxLevel ? TopWeaponLevel : next);
        if (spec.maxLevel)
        {
            // The texts say MAX and the bar is full. The return below skips the remaining
            // experience fields, which keep their defaults.
            spec.weaponNextExp = spec.weaponNextLevel = "MAX";
            spec.weaponLevelGage = 100;
            return spec;
        }
        spec.weaponLevelGage = GetExpPercentFromExp(kind, exp);
        spec.weaponLeftExp = GetLeftExpFromExpTable(kind, exp, TopWeaponLevel - 1);
        spec.weaponNextExp = Text(exp + addexp);
        spec.weaponNextLevel = Text(next);
        // No level follows the top one, so its bar is shown full rather than worked out from the
        // experience.
        spec.weaponNextLevelGage = next == TopWeaponLevel ? 100 : GetExpPercentFromExp(kind, exp + addexp);
        // Each level gained counts as 100: from level 2 to level 4 with a bar of 30 gives 2 * 100
        // + 30 = 230.
        spec.weaponNextLevelAllPercent = (next - level) * 100 + spec.weaponNextLevelGage;
        spec.weaponNextLeftExp = GetLeftExpFromExpTable(kind, exp + addexp);
        return spec;
    }

    // One of the player's own weapons as it would be on another level.
    public static WeaponSpec GetWeaponSpecForExLevel(long isn, int exLevel, bool manualPart)
    {
        // Reads the player's own account even while a friend is shown, unlike GetWeaponSpec with
        // added experience.
        var spec = Begin(Me.GetWeaponItemCodeFromIsn(isn), out _);
        if (spec.itemcode == "") return spec;
        Own(ref spec, Me, isn);
        spec.weaponRate = GetWeaponRatingFromLevel(exLevel);
        spec.weaponLevel = spec.skillLevel = Text(exLevel);
        // Only the stats and rating follow the asked level; experience and stars, set by Own,
        // remain the real ones.
        FillStats(ref spec, exLevel);
        return spec;
    }

    // A weapon that nobody owns yet.
    public static WeaponSpec GetWeaponSpec(string itemcode)
    {
        var spec = Begin(itemcode, out _);
        if (spec.itemcode == "") return spec;
        Offer(ref spec);
        // Takes the base values straight from the weapon, not from a level's row, and fills only
        // damage and speed of the stats.
        spec.weaponDamage = Text((int)spec.weaponInfo!.DamageInfo.fAbsoluteDamage);
        spec.weaponSpeed = General(spec.weaponInfo.Status.FireRate * 60);
        return spec;
    }

    public static WeaponSpec GetWeaponSpecForExLevel(string itemcode, int exLevel)
    {
        var spec = Begin(itemcode, out _);
        if (spec.itemcode == "") return spec;
        Offer(ref spec);
        // The rating stays unset here, while the variant for an owned weapon fills it.
        spec.weaponLevel = spec.skillLevel = Text(exLevel);
        FillStats(ref spec, exLevel);
        return spec;
    }

    // While the lobby shows a friend, his things count.
    static User ShownUser => ShowsFriend() ? Registry.FriendUser : Me;
    internal static partial bool ShowsFriend();

    // What holds for every weapon of the code; an empty record when the tables do not know it.
    static WeaponSpec Begin(string itemcode, out ovItemInfo? item)
    {
        var spec = new WeaponSpec();
        var weapon = ItemCodeToFactoryItem<ovWeaponInfo>(itemcode);
        item = GameFactory.FindItem(itemcode);
        // Both tables must know the code. itemcode is set only after this test, which makes an
        // empty one the sign of an unknown weapon.
        if (weapon == null || item == null) return spec;
        spec.weaponInfo = weapon;
        spec.itemcode = itemcode;
        (spec.weaponType, spec.weaponTypeImage) = ParseWeaponType(GetItemtypeFromItemCode(itemcode)) switch
        {
            EWeaponType.Assault => ("돌격소총", "icon_ak47"),
            EWeaponType.Sniper => ("저격소총", "icon_ak47"),
            EWeaponType.Rocket => ("로켓포", "icon_ak47"),
            _ => ("", ""),
        };
        spec.weaponName = weapon.WeaponName;
        spec.weaponImage = item.spriteCode;
        // The item's buy_limit serves as grade, as chapter text and, for owned weapons, as the
        // measure of cartridge slots.
        spec.weaponGrade = item.buy_limit;
        spec.weaponChapter = Text(item.buy_limit);
        spec.isLimitedTime = item.usetype == EDurationType.P;
        var skill = GameFactory.Find<ovSkillInfo>(weapon.gunSkillInfo.skillFactoryIndex);
        // A weapon without a skill is still valid: itemcode is set, and only the skill fields keep
        // their defaults.
        if (skill == null) return spec;
        spec.skillIamge = Text(skill.iFactoryIndex);
        spec.skillName = Util.GetStringLanguageTable(skill.strRepresentNameLanguageTable);
        spec.skillDesc = Util.GetStringLanguageTable(skill.strDescriptionLanguageTable);
        return spec;
    }

    static void Own(ref WeaponSpec spec, User owner, long isn)
    {
        spec.isn = isn;
        spec.weaponExp = Text(owner.GetWeaponExpFromIsn(isn));
        // An owned weapon shows at least one star, even when the account says 0.
        spec.weaponGunStar = Math.Max(1, owner.GetWeaponGunStarFromIsn(isn));
        if (spec.isLimitedTime) spec.endUseTime = owner.GetWeaponFromIsn(isn).enddate;
    }

    static void Offer(ref WeaponSpec spec)
    {
        var offer = GetShopInfo(GetFactoryIndexFromItemCode(spec.itemcode));
        // Without a shop row the star count keeps its default; the weapon's other data still
        // shows.
        if (offer != null) spec.weaponGunStar = offer.iGunStar;
        var levels = spec.weaponInfo!.upgradeInfo;
        if (levels == null) return;
        // The top level is the number of rows in the upgrade table, so five rows give "5", and the
        // damage is asked for that same level. Without a table both fields stay unset.
        spec.weaponMaxLevel = Text(levels.lvDamageInfo.Length);
        spec.weaponMaxDamage = General(levels.GetDamageInfo(levels.lvDamageInfo.Length)?.fAbsoluteDamage ?? 0);
    }

    /// <summary>
    /// Needs weaponInfo in the record and overwrites the stat texts, so it can run on any record
    /// that Begin has filled.
    /// </summary>
    static void FillStats(ref WeaponSpec spec, int level)
    {
        // A level without a row of its own falls back to the weapon's base values, for status and
        // damage separately.
        var status = spec.weaponInfo!.GetSatus(level) ?? spec.weaponInfo.Status;
        var damage = spec.weaponInfo.GetDamageinfo(level) ?? spec.weaponInfo.DamageInfo;
        // The cast cuts the fraction off instead of rounding: 120.9 shows as 120.
        spec.weaponDamage = Text((int)damage.fAbsoluteDamage);
        spec.weaponSpeed = General(status.FireRate * 60);
        spec.weaponPiercing = Text(status.Piercing);
        // Ratios are stored as fractions: 0.25 becomes 25.0%. The critical chance below is stored
        // in tenths of a per cent instead, so 125 becomes 12.5%.
        spec.weaponCriticalDamageRatio = OneDecimal(status.CriticalDagmageRatio * 100) + "%";
        spec.weaponFinalDamageRatio = OneDecimal(status.FinalDamageRatio * 100) + "%";
        spec.weaponCriRegist = Text(status.CriResist);
        spec.weaponCritical = TwoDecimals(status.Critical / 10f) + "%";
        spec.weaponMagazine = Text(status.AmmoInMagazine);
        // Turns spread into accuracy, so that more spread gives a smaller number: a maxIncrease of
        // 0.35 shows as 1.65.
        spec.weaponAccuracy = TwoDecimals(2 - spec.weaponInfo.RecoilInfo.spreadRecoil.maxIncrease);
        spec.weaponRecoilForce = General(spec.weaponInfo.RecoilInfo.upRecoil.increaseForce);
        spec.weaponFireRate = OneDecimal(status.FireRate);
        spec.weaponReloadSpeed = TwoDecimals(status.ReloadSpeed);
    }

    static void FillNextStats(ref WeaponSpec spec, int level)
    {
        // Runs FillStats on a scratch record, so both columns share the same rules and formats and
        // the present stats stay untouched. A stat added to FillStats needs its own copy line here
        // to appear in the comparison.
        var next = new WeaponSpec { weaponInfo = spec.weaponInfo };
        FillStats(ref next, level);
        spec.weaponNextDamage = next.weaponDamage;
        spec.weaponNextSpeed = next.weaponSpeed;
        spec.weaponNextPiercing = next.weaponPiercing;
        spec.weaponNextCriticalDamageRatio = next.weaponCriticalDamageRatio;
        spec.weaponNextFinalDamageRatio = next.weaponFinalDamageRatio;
        spec.weaponNextCriRegist = next.weaponCriRegist;
        spec.weaponNextCritical = next.weaponCritical;
        spec.weaponNextMagazine = next.weaponMagazine;
        spec.weaponNextAccuracy = next.weaponAccuracy;
        spec.weaponNextRecoilForce = next.weaponRecoilForce;
        spec.weaponNextFireRate = next.weaponFireRate;
        spec.weaponNextReloadSpeed = next.weaponReloadSpeed;
    }

    static string Text(int number) => number.ToString();
    static string General(float number) => number.Written("G7");
    /// <summary>
    /// Keeps one decimal, so 3 shows as 3.0, whereas TwoDecimals drops idle zeros and shows 3.
    /// </summary>
    static string OneDecimal(float number) => number.Written("N1");
    static string TwoDecimals(float number) => number.Written("0.##");
}
