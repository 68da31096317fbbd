/*
 * Checks the figures shown for a weapon, owned or in the shop, and the combat points worked out
 * from it. The constructor fills one session with a weapon of six levels, its item, shop and
 * experience records, and two owned copies with the numbers 7 and 8. The tests then only read,
 * through the static QZManager. xUnit builds a new instance for each test and disposes it
 * afterwards, so no test sees the session of another.
 */
namespace Game.Tests;

/// Weapons as the screens show them, and combat points.
public sealed class WeaponRecordTests : IDisposable
{
    readonly Session session = new();

    public WeaponRecordTests()
    {
        // Element 0 belongs to level 1, so level 4 reads element 3.
        var levels = new ovWeaponLevelData { lvDamageInfo = new DamageInfoStruct[6], lvStatus = new WeaponStatus[6] };
        for (int i = 0; i < 6; i++)
        {
            // Damage rises by 10 a level, which shows in a result which level was read. The .9
            // reveals whether a figure is cut or rounded.
            levels.lvDamageInfo[i] = new() { fAbsoluteDamage = 100.9f + 10 * i };
            levels.lvStatus[i] = new() { FireRate = 8.5f, Critical = 105 + i,
                AmmoInMagazine = 30, CriticalDagmageRatio = .5f, ReloadSpeed = 2.25f };
        }
        var weapon = new ovWeaponInfo { iFactoryIndex = 501, ItemCode = "AR00501", WeaponName = "Kestrel",
            eExpType = EExpType.Gun1Grade, upgradeInfo = levels, DamageInfo = levels.lvDamageInfo[0], Status = levels.lvStatus[0] };
        weapon.RecoilInfo.spreadRecoil.maxIncrease = .75f;
        session.Table<ovWeaponInfoFactory>(weapon)
            .Table<ovItemInfoFactory>(new ovItemInfo { iFactoryIndex = 501, itemcode = "AR00501", spriteCode = "AR_005", buy_limit = 3 })
            .Table<ovShopInfoFactory>(new ovShopInfo { strItemCode = "AR00501", iGunStar = 2 })
            .Table<ovExpTableInfoFactory>(new ovExpTableInfo { iFactoryIndex = 11,
                Table = Array.ConvertAll([0, 100, 300, 600, 1000], exp => new ovExpTableInfo.TableInfo { exp = exp,
                    level = exp == 0 ? 1 : exp == 100 ? 2 : exp == 300 ? 3 : exp == 600 ? 4 : 5 }) });
        // The 0 picks the first row, weapon 7; the next call sets weapon 8.
        session.User.SetWeaponInvenData(
            Session.Reply("""{"isn":7,"itemcode":"AR00501","exp":700,"a_level":1,"c_level":2,"e_level":1,"gun_star":8,"cartridge_isn_02":9},{"isn":8,"itemcode":"AR00501","exp":1000}"""), 0);
        session.User.SetWeaponInvenData(Session.Reply("""{"isn":8,"itemcode":"AR00501","exp":1000}"""), 0);
    }

    [Fact]
    public void An_owned_weapon_shows_what_it_is_and_what_more_experience_brings()
    {
        // The 150 is experience to be added to the 700 that weapon 7 has.
        var spec = QZManager.GetWeaponSpec(7, 150);
        // Level 4 has 130.9 damage, cut to 130. Speed is the fire rate times 60, 8.5 * 60 = 510,
        // and a critical value of 108 reads as 10.8%.
        Assert.Equal(("Kestrel", "AR_005", "130", "510", "50.0%", "10.8%", "30", "1.25", "8.5", "2.25"),
            (spec.weaponName, spec.weaponImage, spec.weaponDamage,
            spec.weaponSpeed, spec.weaponCriticalDamageRatio, spec.weaponCritical, spec.weaponMagazine, spec.weaponAccuracy,
            spec.weaponFireRate, spec.weaponReloadSpeed));
        // Level 4 runs from 600 to 1000, so 700 stands at 100 / 400 = 25 percent with 300 to go.
        // The part levels 1 + 2 + 1 = 4 give the rating LV_C.
        Assert.Equal(("4", 25, 300, false, "LV_C", 8, 8),
            (spec.weaponLevel, spec.weaponLevelGage, spec.weaponLeftExp, spec.maxLevel,
                spec.weaponRate, spec.weaponGunStar, spec.weaponNextGunStar));
        // With 850 points the level remains 4, and 250 / 400 = 62.5 is cut to 62 percent.
        Assert.Equal(("850", "4", 62, 62, 150),
            (spec.weaponNextExp, spec.weaponNextLevel, spec.weaponNextLevelGage, spec.weaponNextLevelAllPercent, spec.weaponNextLeftExp));
        // Cartridge slots missing from the row read as 0, and the second keeps its place.
        Assert.Equal([0, 9, 0, 0, 0, 0], spec.weaponCartIsn);
        spec = QZManager.GetWeaponSpec(7, 5000);
        // Experience beyond the table stops at level 5. The overall percentage counts 100 for the
        // level gained and 100 for the full gauge.
        Assert.Equal(("5", 100, 200, "140"),
            (spec.weaponNextLevel, spec.weaponNextLevelGage, spec.weaponNextLevelAllPercent, spec.weaponNextDamage));
        // Weapon 8 already has the 1000 points of the last level, so further experience changes
        // nothing and the texts say MAX.
        spec = QZManager.GetWeaponSpec(8, 50);
        Assert.Equal((true, "MAX", "MAX", 100, 0, "140"),
            (spec.maxLevel, spec.weaponNextLevel, spec.weaponNextExp, spec.weaponLevelGage,
                spec.weaponNextLevelAllPercent, spec.weaponNextDamage));
        // An unknown number gives an empty record, not null.
        Assert.Equal("", QZManager.GetWeaponSpec(99, 0).itemcode);
    }

    [Fact]
    public void The_shop_shows_a_weapon_that_nobody_owns()
    {
        var spec = QZManager.GetWeaponSpec("AR00501");
        // The shop shows the first level, cut to 100, but keeps the decimal of the highest, 100.9
        // + 50 = 150.9. The star comes from the shop record and the level stays blank.
        Assert.Equal(("100", "510", "6", "150.9", 2, ""),
            (spec.weaponDamage, spec.weaponSpeed, spec.weaponMaxLevel, spec.weaponMaxDamage, spec.weaponGunStar, spec.weaponLevel));
        Assert.Equal(("120", "3"),
            (QZManager.GetWeaponSpecForExLevel("AR00501", 3).weaponDamage, QZManager.GetWeaponSpecForExLevel("AR00501", 3).skillLevel));
    }

    [Fact]
    public void Combat_points_count_levels_parts_and_grade()
    {
        Assert.Equal(99, QZManager.GetWeaponAttPoint(7, 0), .001f);
        // Five more in the second argument add 13.75 points, 2.75 for each.
        Assert.Equal(112.75f, QZManager.GetWeaponAttPoint(7, 5), .001f);
        Assert.Equal(206.25f, QZManager.GetWeaponAttPointManualPart(7, 3), .001f);
        Assert.Equal(96.25f, QZManager.GetShopWeaponAttPoint("AR00501", 3), .001f);
        Assert.Equal(0, QZManager.GetWeaponAttPoint(99, 0));
        // The total for the same weapon and argument is the 206.25 above without its fraction.
        Assert.Equal(206, QZManager.GetUserTotalPoint(UserSlotType.Master, EPointType.Weapon, 7, 3));
        Assert.Equal(0, QZManager.GetUserTotalPoint(UserSlotType.Master, EPointType.All, EUIWeaponSlot.None));      // nobody there
        // The numbers sit at the edges of the grades: 3 and 4 part D from C, 18 and 19 part A from
        // S. Above the range, 24 falls back to a plain "D".
        Assert.Equal(["LV_D", "LV_C", "LV_B", "LV_A", "LV_S", "D"],
            Array.ConvertAll([3, 4, 9, 18, 19, 24], QZManager.GetWeaponRatingFromLevel));
    }

    public void Dispose() => session.Dispose();
}
