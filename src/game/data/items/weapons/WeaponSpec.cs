/*
 * Carries a weapon's values as ready text for the screens, beside the record, serial number and
 * end time behind them. The fields named weaponNext hold the same values as they would be after a
 * change, so both can be shown side by side. Most fields are filled by the caller; only Level and
 * remainTime are worked out on reading. As a struct it is copied on assignment, so a change to one
 * copy does not reach another.
 */
namespace Game;

// A weapon as the screens show it. An empty code marks an empty record.
public struct WeaponSpec
{
    public string weaponType = "", weaponTypeImage = "", weaponName = "", weaponImage = "";
    public string weaponDamage = "", weaponSpeed = "", weaponPiercing = "";
    public string weaponCriticalDamageRatio = "", weaponFinalDamageRatio = "", weaponCriRegist = "", weaponCritical = "";
    public string weaponMagazine = "", weaponAccuracy = "", weaponRecoilForce = "", weaponFireRate = "", weaponReloadSpeed = "";
    public string weaponRate = "", weaponChapter = "", weaponExp = "", weaponLevel = "";
    public int weaponGunStar;
    public string weaponSellType = "", weaponMoney = "";
    /// <summary>
    /// A reference: copies of the struct share this record.
    /// </summary>
    public ovWeaponInfo? weaponInfo;
    public long isn;
    public string itemcode = "";
    public bool maxLevel;
    public int weaponLevelGage, weaponLeftExp;
    public DateTime endUseTime;
    public bool isLimitedTime;

    // After what is about to be added.
    public string weaponNextDamage = "", weaponNextSpeed = "", weaponNextPiercing = "";
    public string weaponNextCriticalDamageRatio = "", weaponNextFinalDamageRatio = "", weaponNextCriRegist = "", weaponNextCritical = "";
    public string weaponNextMagazine = "", weaponNextAccuracy = "",
        weaponNextRecoilForce = "", weaponNextFireRate = "", weaponNextReloadSpeed = "";
    public string weaponNextExp = "", weaponNextLevel = "";
    public int weaponNextGunStar;
    public string weaponMaxLevel = "", weaponMaxDamage = "";
    public int weaponNextLevelGage, weaponNextLevelAllPercent, weaponNextLeftExp;

    public string skillIamge = "", skillName = "", skillLevel = "", skillDesc = "";
    public int weaponGrade;
    public int weaponCartSlot;
    /// <summary>
    /// Copies of the struct share this array too, so writing an element shows in all of them;
    /// assign a new array to change just one.
    /// </summary>
    public long[] weaponCartIsn = [];

    /// <summary>
    /// Needed for the initial values above to take effect. Only new WeaponSpec() runs them: default
    /// and the elements of a new array skip them and leave the texts null.
    /// </summary>
    public WeaponSpec() { }

    // 0 for an empty record.
    public readonly int Level => int.TryParse(weaponLevel, out int level) ? level : 0;

    /// <summary>
    /// Worked out anew on each reading from the server's time, so the text changes as time passes
    /// and should not be kept for long.
    /// </summary>
    public readonly string remainTime => Util.NowRemainDate(GameRegistry.ServerNow, endUseTime, 2, 2);
}
