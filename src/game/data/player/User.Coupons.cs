/*
 * Tells for each kind of coupon whether its offer is open now and how long the wait still is. Both
 * answers come from a coupon count and a ready time in _data: State makes -1, 0 or 1 of them, and
 * the countdowns hold the ready time against nowTime. The lent weapon has no ready time of its own
 * there, so LoanEnd derives one from CurrentPeriodGunInfo. Nothing is cached, so an answer holds
 * only for the moment of the call.
 */
using System.Globalization;

namespace Game;

public sealed partial class User
{
    /// <summary>
    /// Shown once the time has come, but a wait of less than a second looks the same. Ask the
    /// state, not the text, whether an offer is open.
    /// </summary>
    const string Due = "00:00:00";

    static readonly TimeSpan WeaponMaxTime = TimeSpan.FromHours(1);     // how long a weapon is lent for an advert

    // The purchase that began the loan; none while no weapon is lent.
    public stDailyBuyInfo? CurrentPeriodGunInfo { get; set; }

    public int normal_gacha_coupon => _data.normal_gacha_coupon;
    public int jewel_gacha_coupon => _data.jewel_gacha_coupon;
    public int gold_ad_gacha_coupon => _data.gold_ad_gacha_coupon;
    public int cash_ad_gacha_coupon => _data.cash_ad_gacha_coupon;
    public int ad_weapon_coupon => _data.ad_weapon_coupon;
    public int ad_gold_coupon => _data.ad_gold_coupon;
    public int ad_jewel_coupon => _data.ad_jewel_coupon;
    public int ad_boost_coupon => _data.ad_boost_coupon;

    // -1: no coupon left; 0: not yet; 1: now.
    public int IsFreeGoldGacha() => State(normal_gacha_coupon, _data.normal_gacha_coupon_date);
    public int IsFreeJewelGacha() => State(jewel_gacha_coupon, _data.jewel_gacha_coupon_date);
    public int IsAdGoldGacha() => State(gold_ad_gacha_coupon, _data.gold_ad_gacha_coupon_date);
    public int IsAdJewelGacha() => State(cash_ad_gacha_coupon, _data.cash_ad_gacha_coupon_date);
    public int IsAdGoldMoney() => State(ad_gold_coupon, _data.ad_gold_coupon_date);
    public int IsAdJewelMoney() => State(ad_jewel_coupon, _data.ad_jewel_coupon_date);
    public int IsAdBoost() => State(ad_boost_coupon, _data.ad_boost_coupon_date);
    /// <summary>
    /// Without a loan LoanEnd lies far in the past, so the coupon count alone decides between -1
    /// and 1.
    /// </summary>
    public int IsAdWeapon() => State(ad_weapon_coupon, LoanEnd);
    /// <summary>
    /// Cartridges have no coupon of their own here: they share the count and the date of the jewel
    /// coupon, as does their countdown.
    /// </summary>
    public bool IsFreeCartridgeGacha() => IsFreeJewelGacha() == 1;
    /// <summary>
    /// Depends on the date alone; no coupon is counted.
    /// </summary>
    public bool IsFreeGiveTime() => _data.free_give_date <= nowTime;

    public string GetFreeGoldCountDown() => CountDown(_data.normal_gacha_coupon_date);
    public string GetFreeJewelCountDown() => LongCountDown(_data.jewel_gacha_coupon_date);
    public string GetAdGoldGachaCountDown() => CountDown(_data.gold_ad_gacha_coupon_date);
    public string GetAdJewelGachaCountDown() => CountDown(_data.cash_ad_gacha_coupon_date);
    public string GetAdGoldMoneyCountDown() => CountDown(_data.ad_gold_coupon_date);
    public string GetAdJewelMoneyCountDown() => CountDown(_data.ad_jewel_coupon_date);
    public string GetAdBoostCountDown() => CountDown(_data.ad_boost_coupon_date);
    public string GetAdWeaponCountDown() => CountDown(LoanEnd);
    public string GetFreeCartridgeCountDown() => LongCountDown(_data.jewel_gacha_coupon_date);
    public string GetFreeGiveTimeStr() => CountDown(_data.free_give_date);

    /// <summary>
    /// In whole seconds, cut down: 90.7 gives 90. A result of 0 means either no coupon or no more
    /// wait; IsFreeGoldGacha tells the two apart.
    /// </summary>
    public int GetGoldGachaFullTime() =>
        normal_gacha_coupon < 1 ? 0 : (int)Math.Max(0, (_data.normal_gacha_coupon_date - nowTime).TotalSeconds);

    /// <summary>
    /// A weapon lent at 10:15 is due at 11:15. With no loan this is the earliest DateTime there is,
    /// so its countdown shows Due.
    /// </summary>
    DateTime LoanEnd => CurrentPeriodGunInfo == null ? default : CurrentPeriodGunInfo.upt_datetime + WeaponMaxTime;

    /// <summary>
    /// The count is checked first, so without a coupon the answer is -1 even when the date has
    /// passed. The very moment of ready counts as open.
    /// </summary>
    int State(int coupons, DateTime ready) => coupons < 1 ? -1 : ready <= nowTime ? 1 : 0;

    // As a time of day: whole days are dropped.
    string CountDown(DateTime ready) =>
        ready - nowTime is var left && left > TimeSpan.Zero ? left.ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture) : Due;

    /// <summary>
    /// Counts whole days into the hours: a wait of one day, 2 hours, 5 minutes and 9 seconds reads
    /// 26:05:09, where CountDown would show 02:05:09.
    /// </summary>
    string LongCountDown(DateTime ready) =>
        ready - nowTime is var left && left > TimeSpan.Zero ? $"{(int)left.TotalHours:00}:{left.Minutes:00}:{left.Seconds:00}" : Due;
}
