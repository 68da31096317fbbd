using System;

namespace Servers;

/// Something free that a player may take so many times a day, each time after a wait.
sealed record Coupon(int Item, int Daily, TimeSpan Wait, Column Left, Column Taken)
{
    static readonly Coupon weapon = Of(0, 3, 60, "ad_weapon_coupon"), boost = Of(0, 4, 10, "ad_boost_coupon");

    /// The free boxes, and what comes after an advert.
    public static readonly Coupon[] All =
    [
        Of(5505, 5, 15, "normal_gacha_coupon"), Of(5506, 1, 24 * 60, "jewel_gacha_coupon"),
        Of(5521, 3, 60, "low_adv_gacha_coupon"), Of(5522, 1, 60, "high_adv_gacha_coupon"),
        Of(5701, 5, 10, "ad_gold_coupon"), Of(5801, 3, 60, "ad_jewel_coupon"), weapon, boost,
    ];

    static Coupon Of(int item, int daily, int minutes, string name) =>
        new(item, daily, TimeSpan.FromMinutes(minutes), new(name), new(name + "_date"));

    /// Boosts that the shop sells by the day; an advert brings an hour.
    public static bool IsBoost(int item) => item is 20005 or 20105;

    /// The one for an item. Both boosts share theirs, and so do the lent weapons.
    public static Coupon For(int item) => IsBoost(item) ? boost : Array.Find(All, coupon => coupon.Item == item) ?? weapon;
}
