namespace Game;

// What a row of the store says about its events and limits, at the server's time.
public static partial class StoreEvents
{
    const int Free = 7119, Days = 23001;
    public const int InAllText = 23003, DailyText = 23004;

    static readonly DateTime unset = new(1989, 1, 1);       // earlier dates stand for none

    public static bool Has(this stStoreInfo row, eMarketEventStyle style) => style switch
    {
        eMarketEventStyle.Limit => row.sell_start_date > unset,
        eMarketEventStyle.DisCount => row.discount_rate > 0,
        eMarketEventStyle.Bonus => row.add_gold > 0 || row.add_jewel > 0,
        _ => false,
    };

    // The first that the row has, of those that can be shown.
    public static eMarketEventStyle TopStyle(this stStoreInfo row, Predicate<eMarketEventStyle>? canShow = null)
    {
        for (var style = eMarketEventStyle.Limit; style <= eMarketEventStyle.Bonus; style++)
            if (row.Has(style) && (canShow == null || canShow(style))) return style;
        return eMarketEventStyle.None;
    }

    public static string MarkText(this stStoreInfo row, eMarketEventStyle style) => style switch
    {
        eMarketEventStyle.Limit => Text(Days, row.GetLimitDayCount()),
        eMarketEventStyle.Bonus => $"+{(row.add_jewel != 0 ? row.add_jewel : row.add_gold).Written()}",
        _ => "",
    };

    public static int GetLimitDayCount(this stStoreInfo row) =>
        row.InPeriod() == true || row.Has(eMarketEventStyle.Limit) ? Math.Max(0, (row.SaleEnd() - Registry.nowTime).Days) : 0;

    public static DateTime SaleEnd(this stStoreInfo row) => row.InPeriod() == true ? row.between_buy_end : row.sell_end_date;

    public static bool CountsDown(this stStoreInfo row) => row.InPeriod() == true || row.InSale() == true;

    // How often it can still be bought, and how often at most; no limit is 0.
    public static (int Left, int Limit) Purchases(this stStoreInfo row)
    {
        var (limit, bought) = row.between_buy_limit > 0
            ? (row.between_buy_limit, Registry.GetBetweenBuyingItemCount(row.itemid, row.between_buy_end))
            : row.day_buy_limit > 0 ? (row.day_buy_limit, Registry.GetDailyBuyingItemCount(row.itemid)) : (0, 0);
        return (Math.Max(0, limit - bought), limit);
    }

    // The rate is in per cent.
    public static float Reduced(float price, int rate) => price + price * (rate * -.01f);

    // As buttons show it, and as the server charges.
    public static int DiscountedPrice(this stStoreInfo row) => (int)Reduced(row.price, row.discount_rate);

    public static string PriceText(float price, string format = "#,##0.##") => price <= 0 ? Text(Free) : price.Written(format);

    // Whether the period for a limited number, and the sale itself, run now; null for a row that has none.
    public static bool? InPeriod(this stStoreInfo row) => IsNow(row.between_buy_start, row.between_buy_end);
    public static bool? InSale(this stStoreInfo row) => IsNow(row.sell_start_date, row.sell_end_date);

    static bool? IsNow(DateTime start, DateTime end) =>
        start <= unset ? null : start <= GameRegistry.ServerNow && GameRegistry.ServerNow <= end;
}
