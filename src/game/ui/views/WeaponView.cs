namespace Game;

// Shows a weapon. Its stats are damage, weight, accuracy, critical hits, reload, recoil, rate of fire and magazine, in this order.
public sealed class WeaponView : ItemView
{
    const int GrowingText = 24044, RatingText = 24119, CloseText = 24116;       // the latter by GunRange

    [Stored] public Sprite? uiWeaponClass, uiWeaponChapter, uiWeaponRating;
    [Stored] public Label? uiWeaponClassName, uiSkillLevel, uiRange;
    [Stored] public ItemGradeMark? stars;
    [Stored] public SceneObject[] objWeaponGrade = [];     // one for each colour of gun stars

    [Stored] public StatRow[] uiStrengths = [];            // on a card only these: damage, rate of fire and magazine

    public WeaponSpec Weapon { get; private set; } = new();

    // An empty record empties the view. A lock and points are the caller's to show.
    public void Show(WeaponSpec weapon)
    {
        Weapon = weapon;
        bool known = weapon.itemcode != "";
        ShowGround(weapon.itemcode);
        uiImage.Show(known ? weapon.weaponImage + "_m" : "");
        uiName.Show(weapon.weaponName);
        uiLevel.Show(LevelText(weapon.weaponLevel));
        points.Show("");
        uiWeaponClass.Show(known ? UIUtil.GetWeaponTypeIconName(weapon.itemcode) : "");
        uiWeaponClassName.Show(UIUtil.GetWeaponTypeToString(weapon.itemcode));
        uiRange.Show(weapon.weaponInfo is var info && info != null ? Text(CloseText + (int)info.Range) : "");
        uiWeaponChapter.Show(known ? "Chapter_" + weapon.weaponChapter : "");
        uiWeaponRating.Show(weapon.weaponRate);
        if (stars != null) stars.SetGrade(weapon.weaponGrade);
        objWeaponGrade.ShowOnly(UIUtil.GetWeaponGradeColorIndex(weapon.weaponGunStar));
        ShowSkill(weapon.skillIamge, weapon.skillName, weapon.skillDesc);
        uiSkillLevel.Show(LevelText(weapon.skillLevel));
        ShowExperience(int.TryParse(weapon.weaponExp, out int exp) ? QZManager.GetExpPercentFromExp(EExpType.Gun1Grade, exp) : null);
        ShowEnd(weapon.isLimitedTime && weapon.isn != 0 ? weapon.endUseTime : null);
        ShowLock(null);
        StatRow.Show(uiOption, StatsOf(weapon));
    }

    // One that he does not have yet: as he would get it, and what it can become.
    public void Show(WeaponSpec first, WeaponSpec top)
    {
        Show(top);
        if (top.itemcode == "") return;
        uiLevel.Show(Text(GrowingText, LevelText(first.weaponLevel), top.weaponLevel));
        uiSkillLevel.Show(Text(GrowingText, LevelText(first.skillLevel), top.skillLevel));
        string[] stats = StatsOf(first);
        for (int i = 0; i < uiOption.Length; i++) uiOption[i].ShowFirst(stats[i]);
    }

    public void ShowStrengths(WeaponSpec weapon) =>
        StatRow.Show(uiStrengths, weapon.weaponDamage, weapon.weaponFireRate, weapon.weaponMagazine);

    // Combat points of one that he does not have yet. Named: beside its damage they are another number.
    public void ShowOfferedPoints(WeaponSpec weapon)
    {
        points.Show(Text(RatingText, On(1), On(int.TryParse(weapon.weaponMaxLevel, out int top) ? top : 1)));

        string On(int level) => ((int)QZManager.GetShopWeaponAttPoint(weapon.itemcode, level)).Written();
    }

    static string[] StatsOf(WeaponSpec weapon) =>
    [
        weapon.weaponDamage, weapon.itemcode == "" ? "" : weapon.weaponInfo!.weightRatio.Written("0.##"), weapon.weaponAccuracy,
        weapon.weaponCritical, weapon.weaponReloadSpeed, weapon.weaponRecoilForce, weapon.weaponFireRate, weapon.weaponMagazine,
    ];

}
