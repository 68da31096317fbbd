using System;
using System.Collections.Generic;
using Game;
using static Game.eErrorCode;
using static Game.eProtocol;

namespace Servers;

/// What is sold, and what the player has bought.
static class ShopProtocols
{
    static readonly DateTime always = new(2024, 1, 1), never = new(2099, 12, 31);

    static readonly List<string[]> offers = Lists.Read("Offers");

    public static readonly Protocols All = new()
    {
        [PROTOCOL_ITEM_RESEARCH] = TellStore,
        [PROTOCOL_GET_STORELIST] = TellStore,
        [PROTOCOL_LOAD_POPUP_SHOP_ITEMS] = TellOffers,
        [PROTOCOL_GET_DAILY_BUY_INFO] = call => call.Rows($"select * from purchases where usn = {call.Me}"),
        [PROTOCOL_GET_ITEM_HISTORY] = call => call.Rows($"select * from history where usn = {call.Me}"),

        [PROTOCOL_BUYITEM] = call => call.Row(Buy(call, call.Number(3), call.Number(4))),
        [PROTOCOL_PULLOUT_ITEMMATERIAL] = call => Draw(call, call.Number(4), 1),
        [PROTOCOL_PULLOUT_MULTI_ITEMMATERIAL] = call => Draw(call, call.Number(4), Math.Clamp(call.Number(5), 1, 10)),
        [PROTOCOL_PULLOUT_MULTI] = call => Draw(call, call.Number(4), 1),
        [PROTOCOL_BUY_CARTRIDGES] = call => Draw(call, call.Number(5), 1),
        [PROTOCOL_BUY_PACKAGE] = BuyPackage,
    };

    // Every row of the shop's table is on sale; what is free comes with coupons.
    static void TellStore(Call call)
    {
        foreach (var row in call.Content.All<ovShopInfo>())
            call.Row(("itemid", Util.GetFactoryIndexFromItemCode(row.strItemCode)), ("effect", row.iItemCount), ("selltype", Offer.MoneyOf(row)), ("price", (double)row.iSellPrice),
                ("sell_start_date", row.strSaleStartDate == "" ? always : row.strSaleStartDate), ("sell_end_date", row.strSaleEndDate == "" ? never : row.strSaleEndDate),
                ("discount_rate", (int)row.fSaleRate), ("day_buy_limit", row.isAdItem ? Coupon.For(Util.GetFactoryIndexFromItemCode(row.strItemCode)).Daily : 0), ("market_code", GLOBAL.MARKET.USING_MARKET_CODE));
    }

    static void TellOffers(Call call)
    {
        foreach (string[] words in offers)
            call.Row(("itemid", words[0]), ("view_type", words[1]), ("view_rate", words[2]), ("view_limit_jewel", words[3]), ("view_interval_time", words[4]), ("view_interval_time_buy", words[5]),
                ("image_url", OfferPictures.AddressOf(call.Caller.Host, int.Parse(words[0]))), ("valid_f", true));
    }

    static Gift Buy(Call call, int item, int count)
    {
        var offer = Offer.Find(call, item, count);
        Charge(call, offer);
        return call.Give(call.Me, offer.Item, offer.Count, offer.Stars);
    }

    // The price, or a coupon when the thing is free.
    static void Charge(Call call, Offer offer)
    {
        long me = call.Me;
        Call.Need(call.Get<long>($"select UnlockIndex from accounts where usn = {me}") >= call.Content.Locks.GetValueOrDefault(offer.Item.itemcode));
        if (offer.Free)
        {
            call.Refill(me);
            var coupon = Coupon.For(offer.Item.iFactoryIndex);
            Call.Need(call.Run($"update accounts set {coupon.Left} = {coupon.Left} - 1, {coupon.Taken} = {call.Now} where usn = {me} and {coupon.Left} > 0 and {coupon.Taken} <= {call.Now - coupon.Wait}") > 0, ERR_OVER_SAIL_COUNT);
        }
        else call.Pay(me, offer.Money, offer.Price);
        int id = offer.Item.iFactoryIndex;
        call.Run($"""
            insert into purchases values ({me}, {id}, 1, {call.Now}, 1, {call.Now})
            on conflict do update set day_buy_count = iif(date(upt_datetime) = date({call.Now}), day_buy_count + 1, 1), upt_datetime = {call.Now}, between_buy_count = between_buy_count + 1
            """);
        call.Run($"insert into history values ({me}, {id}, {offer.Count}, 'B', 1) on conflict do update set buy_count = buy_count + 1");
    }

    // The shop sells a box with ten draws as one thing.
    static void Draw(Call call, int box, int times)
    {
        var contents = Box.Of(box);
        Call.Need(contents != null);
        int draws = 0;
        for (int i = 0; i < times; i++)
        {
            var offer = Offer.Find(call, box, Contents(call, call.Item(box)));
            Charge(call, offer);
            draws += offer.Count;
        }
        for (int i = 0; i < draws; i++) call.Row(contents!.Open(call, call.Me));
    }

    /// How many draws a box holds.
    public static int Contents(Call call, ovItemInfo box)
    {
        foreach (var row in call.Content.All<ovShopInfo>())
            if (row.strItemCode == box.itemcode) return row.iItemCount;
        return 1;
    }

    static void BuyPackage(Call call)
    {
        var offer = Offer.Find(call, call.Number(3), call.Number(4));
        Charge(call, offer);
        Unpack(call, offer.Item);
    }

    /// Gives all that lies in a package.
    public static void Unpack(Call call, ovItemInfo package)
    {
        var record = call.Content.Package(package.iFactoryIndex);
        Call.Need(record != null);
        foreach (var thing in record!.PackageData)
        {
            var item = call.Item(thing.itemcode);
            var gift = call.Give(call.Me, item, item.usetype == EDurationType.P ? thing.count * item.usetime : thing.count);
            call.Row(("usn", call.Me), ("itemcode", gift.Code), ("use_cnt", gift.Count), ("isn", gift.Isn), ("endate", ""));
        }
    }
}
