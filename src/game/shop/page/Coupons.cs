namespace Game;

// Something that is free a few times a day, each time after a wait: a box, money, a lent weapon, a boost.
public sealed class Coupons(Func<int> state, Func<int> left, Func<string> countdown)
{
    public const float RefreshSeconds = .25f;       // for whoever shows a countdown

    const int ReadyText = 24003, NoneLeftText = 20112, WaitText = 20113, DoneText = 20114;

    public static readonly Coupons
        FreeGoldBox = new(() => Me.IsFreeGoldGacha(), () => Me.normal_gacha_coupon, () => Me.GetFreeGoldCountDown()),
        FreeJewelBox = new(() => Me.IsFreeJewelGacha(), () => Me.jewel_gacha_coupon, () => Me.GetFreeJewelCountDown()),
        AdGoldBox = new(() => Me.IsAdGoldGacha(), () => Me.gold_ad_gacha_coupon, () => Me.GetAdGoldGachaCountDown()),
        AdJewelBox = new(() => Me.IsAdJewelGacha(), () => Me.cash_ad_gacha_coupon, () => Me.GetAdJewelGachaCountDown()),
        AdGold = new(() => Me.IsAdGoldMoney(), () => Me.ad_gold_coupon, () => Me.GetAdGoldMoneyCountDown()),
        AdJewels = new(() => Me.IsAdJewelMoney(), () => Me.ad_jewel_coupon, () => Me.GetAdJewelMoneyCountDown()),
        AdBoost = new(() => Me.IsAdBoost(), () => Me.ad_boost_coupon, () => Me.GetAdBoostCountDown()),
        AdWeapon = new(() => Me.IsAdWeapon(), () => Me.ad_weapon_coupon, () => Me.GetAdWeaponCountDown());

    public bool IsReady => state() == 1;
    public bool IsWaiting => state() == 0;
    public int Left => left();
    public string Countdown => countdown();

    public string WhenNext => IsWaiting ? Countdown : Text(DoneText);

    // Why an advert cannot be seen now.
    public string Refusal => IsWaiting ? Text(WaitText, Countdown) : Text(NoneLeftText);

    public static void ShowAdvert() => Core.Presenter.Get<Ad_RewardVideo>()!.ShowVideoAd();

    // Either the time to wait or a word, and either the advert's button or its twin.
    public void Show(Label timer, Label word, SceneObject button, SceneObject disabledButton)
    {
        (timer.Object.Active, word.Object.Active) = (IsWaiting, !IsWaiting);
        (button.Active, disabledButton.Active) = (IsReady, !IsReady);
        if (IsWaiting) timer.Text = Countdown;
        else word.Text = Text(IsReady ? ReadyText : DoneText);
    }
}
