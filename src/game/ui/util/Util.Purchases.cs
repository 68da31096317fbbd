namespace Game;

// What the shop would refuse is refused here, before the server is asked.
public static partial class Util
{
    const int CanBuy = 1, DailyLimit = -1, PeriodLimit = -2, NotOnSale = -3, NotInPeriod = -4;

    public static bool IsCanBuyItem(string itemCode, int count) => IsCanBuyItem(Data.GetStoreInfo(itemCode, count));

    // Tells the player why not.
    public static bool IsCanBuyItem(stStoreInfo? info)
    {
        if (info == null) return false;
        int result = CheckCanBuyItem(info);
        ProcessCheckBuyError(result);
        return result >= 0;
    }

    public static int CheckCanBuyItem(stStoreInfo info) =>
        CheckBuyitemDate(info) is < 1 and var refusal ? refusal : CheckBuyItemCount(info);

    // A period for a limited number counts alone; without one the dates of the sale do.
    public static int CheckBuyitemDate(stStoreInfo info) => info.InPeriod() switch
    {
        true => CanBuy,
        false => NotInPeriod,
        null => info.InSale() == false ? NotOnSale : CanBuy,
    };

    public static int CheckBuyItemCount(stStoreInfo info)
    {
        var registry = Registry;
        if (info.between_buy_limit >= 1)
            return info.between_buy_limit > registry.GetBetweenBuyingItemCount(info.itemid, info.between_buy_end) ? CanBuy : PeriodLimit;
        if (info.day_buy_limit < 1) return CanBuy;
        return registry.nowTime <= info.sell_end_date && info.day_buy_limit > registry.GetDailyBuyingItemCount(info.itemid)
            ? CanBuy : DailyLimit;
    }

    public static void ProcessCheckBuyError(int result)
    {
        switch (result)
        {
            case NotInPeriod or NotOnSale: UIUtil.ShowMessage(7092); break;
            case PeriodLimit: UIUtil.ShowMessage(7091); break;
            case DailyLimit: UIUtil.ShowMessage(7090); break;
        }
    }
}
