using System;
using Game;

namespace Servers;

/// What the shop asks for a thing, out of the shop's table and the sales of the day.
readonly record struct Offer(ovItemInfo Item, int Count, ESellType Money, int Price, bool Free, Sale? Sale)
{
    // By the shop's numbers for kinds of money.
    static readonly ESellType[] monies = [ESellType.C, ESellType.G, ESellType.J, ESellType.C, ESellType.F];

    public static ESellType MoneyOf(ovShopInfo row) => monies[Math.Clamp(row.iSellType, 0, monies.Length - 1)];

    public static int DiscountOf(ovShopInfo row, Sale? sale) => Math.Max((int)row.fSaleRate, sale?.Discount ?? 0);

    /// The price after the discount, rounded as the client shows it.
    public static int PriceOf(ovShopInfo row, Sale? sale) =>
        new stStoreInfo { price = row.iSellPrice, discount_rate = DiscountOf(row, sale) }.DiscountedPrice();

    static bool IsOnSale(ovShopInfo row, DateTime now) =>
        (row.strSaleStartDate == "" || UIUtil.StringToDateTime(row.strSaleStartDate) <= now)
        && (row.strSaleEndDate == "" || now <= UIUtil.StringToDateTime(row.strSaleEndDate));

    /// The offer for so many pieces, or hours. Things to use are also sold by the piece, up to 100 at once.
    public static Offer Find(Call call, int number, int count)
    {
        var item = call.Item(number);
        var sale = Sale.On(call.Now, item.itemcode);
        Call.Need(sale != null || !Sale.IsRare(item.itemcode), eErrorCode.ERR_OVER_SAIL_DATE);
        ovShopInfo? single = null;
        foreach (var row in call.Content.All<ovShopInfo>())
        {
            if (row.strItemCode != item.itemcode || !IsOnSale(row, call.Now)) continue;
            if (row.iItemCount == count)
                return new(item, count, MoneyOf(row), PriceOf(row, sale), row.isAdItem || row.iSellPrice == 0, sale);
            if (row.iItemCount == 1 && row.iSellPrice > 0) single = row;
        }
        if (count == 1 && Coupon.IsBoost(number)) return new(item, count, ESellType.J, 0, true, null);
        Call.Need(single != null && count is > 1 and <= 100 && item.usetype == EDurationType.C, eErrorCode.ERR_OVER_SAIL_DATE);
        return new(item, count, MoneyOf(single!), PriceOf(single!, sale) * count, false, sale);
    }
}
