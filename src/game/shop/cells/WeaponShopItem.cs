namespace Game;

// A weapon in the shop. One place of the list holds the weapon that is lent for an advert, another one every day.
public sealed class WeaponShopItem : AdvertCell
{
    static readonly string[] lentInTurn =
        ["AR02561", "AS03131", "AM02801", "AK03401", "AR02531", "AS03161", "AM02832", "AK03431", "AM02861"];

    [Stored] public WeaponView view;
    [Stored] public SceneObject Stock;          // the player has one
    [Stored] public Sprite uiPlayIcon;
    [Stored] public Label? uiRemainAdTimer;

    protected override Coupons? Advert => info != null && info.isAdItem ? Coupons.AdWeapon : null;

    bool IsOwned => Me.WeaponInvenData.Exists(weapon => weapon.itemcode.Contains(itemCode));

    // The table's own row takes the day's weapon: the purchase reads it from there.
    public override void SetItem(ovShopInfo row)
    {
        if (row.iSellNulber == BuyEventPriceUI.AdWeapon) row.strItemCode = LentOn(Me.dbTime.Day, Me.UserUnlockIndex);
        base.SetItem(row);
        if (Stock.Active && uieventController != null) uieventController.HideMarks();      // they have the same place
    }

    public static string LentOn(int dayOfMonth, int unlockIndex) =>
        lentInTurn[dayOfMonth % (unlockIndex switch { >= 11 and <= 15 => 4, >= 16 and <= 21 => 8, _ => lentInTurn.Length })];

    protected override void Fill(ovShopInfo row)
    {
        var weapon = QZManager.GetWeaponSpec(itemCode);
        view.Show(weapon);
        if (Util.IsExpiryItem(itemCode)) view.uiName.Show($"{weapon.weaponName} {GetRemainInfo(count)}");
        view.ShowStrengths(QZManager.GetWeaponSpecForExLevel(itemCode, 1));
        ShowLock(view, row);
        uiPlayIcon.Object.Active = row.isAdItem;
        Stock.Active = IsOwned && !row.isAdItem;
        if (Stock.Active && !Belongings.HasUseForAnother(itemCode)) OpenTerms(false);
        if (IsOwned && row.isAdItem) Me.CurrentPeriodGunInfo = Registry.GetBuyingInfo(factoryindex);
    }

    public static string GetRemainInfo(int hour) =>
        hour < 1 ? "" : $"({(hour > 23 ? hour / 24 + Text(7030) : "")}{(hour % 24 > 0 ? hour % 24 + Text(7031) : "")})";

    protected override void ShowAdvert()
    {
        base.ShowAdvert();
        if (uiRemainAdTimer == null) return;
        uiRemainAdTimer.Text = Coupons.AdWeapon.Countdown;
        uiRemainAdTimer.Object.Active = Advert is { IsReady: false } && IsOwned && uiRemainAdTimer.Text != "00:00:00";
    }

    [Handler] public void DetailViewBtnClick() => PopWeaponDetailView.OpenOffer(itemCode);
}
