/*
 * Answers the client's calls about the shop and carries out what the player buys there. The table
 * All leads each protocol to a handler: some only tell rows, while the others find an Offer, pass
 * it to Charge and then hand over the goods as an item, as draws from a box or as the contents of
 * a package. Charge decides whether the purchase is allowed, takes the money or a coupon, and has
 * it booked. HasEnough reads from the table purchases what Book wrote there, which is how the
 * limit of a sale holds from one call to the next.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Game;
using static Game.eErrorCode;
using static Game.eProtocol;

namespace Servers;

/// What is sold, and what the player has bought.
static class ShopProtocols
{
    const string MoreSlots = "FZ010001";        // each opens one more slot for dispatches
    const string Jewels = "FJ05801";
    const int MostMoreSlots = 2, MatchesBeforeOffers = 3;

    /// <summary>
    /// Stands for no end, both in the rows for the client and in purchases.between_date. There it
    /// keeps a count from running out, as the queries compare that date with the present.
    /// </summary>
    static readonly DateTime never = new(2099, 12, 31);

    /// <summary>
    /// Six words are read from each line, and the first must be a whole number. TellOffers divides
    /// by the number of lines, so the list must not be empty.
    /// </summary>
    static readonly List<string[]> offers = Lists.Read("Offers");

    public static readonly Protocols All = new()
    {
        [PROTOCOL_ITEM_RESEARCH] = TellStore,
        [PROTOCOL_GET_STORELIST] = TellStore,
        [PROTOCOL_LOAD_POPUP_SHOP_ITEMS] = TellOffers,
        [PROTOCOL_GET_DAILY_BUY_INFO] = TellPurchases,
        [PROTOCOL_GET_ITEM_HISTORY] = call => call.Rows($"select * from history where usn = {call.Me}"),

        [PROTOCOL_BUYITEM] = call => call.Row(Buy(call, call.Number(3), call.Number(4))),
        [PROTOCOL_PULLOUT_ITEMMATERIAL] = call => Draw(call, call.Number(4), 1),
        [PROTOCOL_PULLOUT_MULTI_ITEMMATERIAL] = call => Draw(call, call.Number(4), Math.Clamp(call.Number(5), 1, 10)),
        [PROTOCOL_PULLOUT_MULTI] = call => Draw(call, call.Number(4), 1),
        [PROTOCOL_BUY_CARTRIDGES] = call => Draw(call, call.Number(5), 1),
        [PROTOCOL_BUY_PACKAGE] = BuyPackage,
    };

    // The client takes the first row of an item whose dates hold. So a sale ends at midnight and the next begins, also unasked.
    static void TellStore(Call call)
    {
        foreach (var row in call.Content.All<ovShopInfo>())
        {
            // Up to three rows go out for one shop row: today's sale, tomorrow's and the ordinary
            // one. The ordinary one has to come last, or it would hide the sales.
            foreach (var day in (ReadOnlySpan<DateTime>)[call.Now.Date, call.Now.Date.AddDays(1)])
                if (Sale.On(day, row.strItemCode) is { } sale) TellRow(call, row, sale, day);
            // A rare thing gets no ordinary row, so the client sees it only with a sale.
            if (!Sale.IsRare(row.strItemCode)) TellRow(call, row, null, default);
        }
    }

    // A start of the sale marks an offer as limited. Without an end the client takes a daily limit for reached.
    static void TellRow(Call call, ovShopInfo row, Sale? sale, DateTime day)
    {
        int item = Util.GetFactoryIndexFromItemCode(row.strItemCode);
        // A sale without a limit keeps the row's own selling dates; its day then shows only in the
        // between_buy dates.
        bool limited = sale is { Limit: > 0 };
        call.Row(("itemid", item), ("effect", row.iItemCount), ("selltype", Offer.MoneyOf(row)), ("price", (double)row.iSellPrice),
            ("sell_start_date", limited ? day : row.strSaleStartDate),
            ("sell_end_date", limited ? Sale.End(day) : row.strSaleEndDate == "" ? never : row.strSaleEndDate),
            ("between_buy_start", sale == null ? "" : day), ("between_buy_end", sale == null ? "" : Sale.End(day)),
            ("between_buy_limit", row.strItemCode == MoreSlots ? MostMoreSlots : sale?.Limit ?? 0),
            ("discount_rate", Offer.DiscountOf(row, sale)), ("add_gold", sale?.Gold ?? 0), ("add_jewel", sale?.Jewels ?? 0),
            ("day_buy_limit", row.isAdItem ? Coupon.For(item).Daily : 0), ("market_code", GLOBAL.MARKET.USING_MARKET_CODE));
    }

    /// <summary>
    /// A count whose period is over is told as 0, though the table still holds the old number until
    /// the next purchase lets Book start again at 1.
    /// </summary>
    static void TellPurchases(Call call) => call.Rows($"""
        select usn, itemid, day_buy_count, upt_datetime, iif(between_date < {call.Now}, 0, between_buy_count) between_buy_count
        from purchases where usn = {call.Me}
        """);

    // One is enough for an evening, and none is wanted by somebody who does not know the game yet.
    static void TellOffers(Call call)
    {
        bool knowsTheGame = call.Get<long>($"select count(*) from matches where usn = {call.Asker} and outcome is not null") >= MatchesBeforeOffers;
        // The day's number picks the line, so the offer stays the same until midnight. With 7
        // lines, day 739000 leaves a remainder of 3 and takes the fourth.
        string[] words = offers[DateOnly.FromDateTime(call.Now).DayNumber % offers.Count];
        call.Row(("itemid", words[0]), ("view_type", words[1]), ("view_rate", words[2]),
            ("view_limit_jewel", words[3]), ("view_interval_time", words[4]), ("view_interval_time_buy", words[5]),
            ("image_url", OfferPictures.AddressOf(call.Caller.Host, int.Parse(words[0]))), ("valid_f", knowsTheGame));
    }

    static Gift Buy(Call call, int item, int count)
    {
        var offer = Offer.Find(call, item, count);
        // Has to come before the giving: HasEnough looks at what the player owns, and a soldier
        // already handed over would count as owned before.
        Charge(call, offer);
        // The count of a box is that of its draws: one box of ten, not ten of them.
        return call.Give(call.Me, offer.Item, Box.Of(item) == null ? offer.Count : offer.Count / Contents(call, offer.Item));
    }

    // The price, or a coupon when the thing is free.
    static void Charge(Call call, Offer offer)
    {
        long me = call.Me;
        Call.Need(call.HasUnlocked(me, offer.Item.itemcode));
        // Asked before any payment and before Book, which would otherwise count this purchase
        // against its own limit.
        Call.Need(!HasEnough(call, offer), ERR_OVER_SAIL_COUNT);
        if (offer.Free)
        {
            call.Refill(me);
            var coupon = Coupon.For(offer.Item.iFactoryIndex);
            // One statement both checks and takes the coupon; no changed row means that none is
            // left or the wait is not over. With a wait of ten minutes, at 12:00 the last one must
            // have been taken by 11:50.
            Call.Need(call.Run($"""
                update accounts set {coupon.Left} = {coupon.Left} - 1, {coupon.Taken} = {call.Now}
                where usn = {me} and {coupon.Left} > 0 and {coupon.Taken} <= {call.Now - coupon.Wait}
                """) > 0, ERR_OVER_SAIL_COUNT);
        }
        else call.Pay(me, offer.Money, offer.Price);
        // The extras of a sale are credited after the payment, so they cannot help to pay for it.
        // They come with a free offer too.
        if (offer.Sale is { } sale)
            call.Run($"update accounts set gold = gold + {sale.Gold}, jewel = jewel + {sale.Jewels} where usn = {me}");
        Book(call, offer);
    }

    // A soldier is owned once, and what is limited is bought so often.
    static bool HasEnough(Call call, Offer offer)
    {
        var (me, code) = (call.Me, offer.Item.itemcode);
        // What the player has and what he is buying count together: 1 + 1 = 2 is allowed, 2 + 1 =
        // 3 is too many. Without any row the sum is null, which Get turns into 0.
        if (code == MoreSlots)
            return call.Get<long>($"select sum(use_cnt) from items where usn = {me} and itemcode = {code}") + offer.Count > MostMoreSlots;
        if (IsOwnedSoldier(call, offer.Item)) return true;
        // Only a count whose period still runs matters; otherwise no row is found and Get returns
        // 0. At a limit of 3, the third purchase still passes with a count of 2, and the fourth is
        // refused.
        return offer.Sale is { Limit: > 0 and var limit } && limit <= call.Get<long>($"""
            select between_buy_count from purchases where usn = {me} and itemid = {offer.Item.iFactoryIndex} and between_date >= {call.Now}
            """);
    }

    /// <summary>
    /// Only a soldier without an end date counts as owned. One held for a period does not stand in
    /// the way of buying him for good.
    /// </summary>
    static bool IsOwnedSoldier(Call call, ovItemInfo item) => item.itemtype == "C" && item.usetype != EDurationType.P
        && call.Get<long>($"select count(*) from characters where usn = {call.Me} and itemcode = {item.itemcode} and enddate = ''") > 0;

    static void Book(Call call, Offer offer)
    {
        var (me, id, periodEnd) = (call.Me, offer.Item.iFactoryIndex, offer.Sale is { Limit: > 0 } ? Sale.End(call.Now) : never);
        // The first purchase starts both counts at 1. Later ones raise the day's count only on the
        // same date, and the period's count only until between_date has passed. SQLite reads the
        // old row in all these expressions, so setting upt_datetime does not disturb the
        // comparison with it.
        call.Run($"""
            insert into purchases values ({me}, {id}, 1, {call.Now}, 1, {periodEnd})
            on conflict do update set day_buy_count = iif(date(upt_datetime) = date({call.Now}), day_buy_count + 1, 1),
            upt_datetime = {call.Now},
                between_buy_count = iif(between_date < {call.Now}, 1, between_buy_count + 1), between_date = {periodEnd}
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
            // Each box is charged on its own, so coupons and limits are checked and booked for
            // each. Three boxes of ten make three purchases and 30 draws, which begin only when
            // all are paid.
            var offer = Offer.Find(call, box, Contents(call, call.Item(box)));
            Charge(call, offer);
            draws += offer.Count;
        }
        for (int i = 0; i < draws; i++) call.Row(contents!.Open(call, call.Me));
    }

    /// How many draws a box holds.
    public static int Contents(Call call, ovItemInfo box) => RowOf(call, box) is var row && row != null ? row.iItemCount : 1;

    /// <summary>
    /// Without a shop row the price is 0; a fraction is cut off.
    /// </summary>
    static int PriceOf(Call call, ovItemInfo item) => RowOf(call, item) is var row && row != null ? (int)row.iSellPrice : 0;

    static ovShopInfo? RowOf(Call call, ovItemInfo item) =>
        call.Content.All<ovShopInfo>().FirstOrDefault(row => row.strItemCode == item.itemcode);

    static void BuyPackage(Call call)
    {
        var offer = Offer.Find(call, call.Number(3), call.Number(4));
        Charge(call, offer);
        Unpack(call, offer.Item);
    }

    /// Gives all that lies in a package. For a soldier whom the player has already, it brings half his price.
    public static void Unpack(Call call, ovItemInfo package)
    {
        var record = call.Content.Package(package.iFactoryIndex);
        Call.Need(record != null);
        foreach (var thing in record!.PackageData)
        {
            var item = call.Item(thing.itemcode);
            // Ownership is asked anew for each thing, just before it is given. A soldier priced at
            // 501 brings 501 / 2 = 250. Things held for a period are counted in units of time: 2
            // pieces with a usetime of 7 give 14.
            var gift = IsOwnedSoldier(call, item) ? call.Give(call.Me, Jewels, PriceOf(call, item) / 2)
                : call.Give(call.Me, item, item.usetype == EDurationType.P ? thing.count * item.usetime : thing.count);
            call.Row(("usn", call.Me), ("itemcode", gift.Code), ("use_cnt", gift.Count), ("isn", gift.Isn), ("endate", ""));
        }
    }
}
