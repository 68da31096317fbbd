/*
 * Checks how a store row decides which mark to show, what a reduced price comes to and how many
 * purchases are left, without opening a window.
 */
namespace Game.Tests;

public sealed class StoreEventTests : IDisposable
{
    readonly Session session = new Session().WithTexts();

    public void Dispose() => session.Dispose();

    [Fact]
    public void A_window_of_sale_goes_before_a_discount_and_a_bonus_unless_it_has_no_mark()
    {
        var row = new stStoreInfo { sell_start_date = Session.Now.AddDays(-1), sell_end_date = Session.Now.AddHours(36), discount_rate = 15,
            add_gold = 500, add_jewel = 30 };
        // The 36 hours left are shown as one whole day, and the bonus mark names the 30 jewels
        // rather than the 500 gold.
        Assert.Equal((eMarketEventStyle.Limit, "1d", "+30"),
            (row.TopStyle(), row.MarkText(eMarketEventStyle.Limit), row.MarkText(eMarketEventStyle.Bonus)));
        // The filter passes over the sale window, which would otherwise win, so the next accepted
        // style is found.
        Assert.Equal(eMarketEventStyle.Bonus, row.TopStyle(style => style == eMarketEventStyle.Bonus));
        Assert.Equal(eMarketEventStyle.None, new stStoreInfo().TopStyle());
    }

    /// <summary>
    /// 15 percent off 1 leaves 0.85, which is cut to 0 and shown as Free.
    /// </summary>
    [Theory, InlineData(1000, 15, "850"), InlineData(1, 15, "Free"), InlineData(24000, 0, "24,000")]
    public void A_reduced_price_is_cut_to_a_whole_number(float price, int rate, string shown) =>
        Assert.Equal(shown, StoreEvents.PriceText(new stStoreInfo { price = price, discount_rate = rate }.DiscountedPrice()));

    [Fact]
    public void The_limit_of_a_period_goes_before_that_of_a_day_and_never_falls_below_none()
    {
        session.Registry.dailyBuyInfo.Add(new() { itemId = 7, between_buy_count = 5, day_buy_count = 1, upt_datetime = Session.Now });
        // Five bought against a limit of 3 would give -2, which is held at 0. The daily limit of 9
        // counts when no period limit is set, and one bought today leaves 8.
        Assert.Equal((0, 3), new stStoreInfo { itemid = 7, between_buy_limit = 3, day_buy_limit = 9 }.Purchases());
        Assert.Equal((8, 9), new stStoreInfo { itemid = 7, day_buy_limit = 9 }.Purchases());
    }
}
