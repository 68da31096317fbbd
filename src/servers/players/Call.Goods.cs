using System;
using System.Collections.Generic;
using System.Globalization;
using Game;
using static Game.eErrorCode;

namespace Servers;

// What players are given, and what they pay.
public sealed partial class Call
{
    const int MostFriendPoints = 10000;

    /// The item's record; what the tables do not know cannot be traded.
    public ovItemInfo Item(int number)
    {
        var item = content.Find<ovItemInfo>(number);
        Need(item != null);
        return item!;
    }

    public ovItemInfo Item(string code)
    {
        var item = Item(Util.GetFactoryIndexFromItemCode(code));
        Need(item.itemcode == code);
        return item;
    }

    /// The rank that the player's level gives.
    public int Rank(long usn) => content.RankAt(Get<long>($"select exp from accounts where usn = {usn}"));

    /// A serial number for something that can be owned.
    long NewSerial() => Get<long>($"update counters set value = value + 1 where name = 'isn' returning value");

    /// A new player begins with a soldier, a mercenary, three weapons, some grenades and a little money.
    /// The daily gift and the first week begin tomorrow: today he has enough to look at.
    public long NewAccount()
    {
        long usn = Get<long>($"insert into accounts (gold, jewel, reg_date, free_give_date) values (40000, 50, {now}, {now}) returning usn");
        foreach (string code in (ReadOnlySpan<string>)["CZ00001", "CY00031"]) GiveCharacter(usn, code, "");
        foreach (string code in (ReadOnlySpan<string>)[QZManager.StarterRifle, QZManager.StarterSniper, QZManager.StarterSniper]) GiveWeapon(usn, Item(code), "");
        GiveItem(usn, "KZ200001", 30);
        Refill(usn);
        return usn;
    }

    /// His first mail has something for every page of the inventory. The material is enough to raise a weapon once.
    /// All but the last, a weapon of his choice, are taken a page at a time: with the day's gift there are two pages.
    public void Welcome(long usn)
    {
        ReadOnlySpan<(string Code, int Count)> gifts =
            [("CZ00003", 1), ("CY00032", 1), ("TK05201", 20), ("TK05202", 20), ("EW05301", 10), ("FU07005", 1)];
        foreach (var (code, count) in gifts) Post(usn, Item(code), count, "운영자 아이템 지급");
    }

    /// Whatever it is: money goes to the account, weapons and soldiers come one by one, things to use are counted.
    /// Of something that is lent, the count is the hours.
    public Gift Give(long usn, ovItemInfo item, int count)
    {
        string code = item.itemcode;
        bool lent = item.usetype == EDurationType.P;
        long isn = 0;
        int worth = count * Math.Max(1, item.addsp);
        switch (code[..2])
        {
            case "FG": Run($"update accounts set gold = gold + {worth} where usn = {usn}"); break;
            case "FJ": Run($"update accounts set jewel = jewel + {worth} where usn = {usn}"); break;
            case "FE": Run($"update accounts set exp = exp + {worth} where usn = {usn}"); break;
            case "FH": Run($"update accounts set friend_point = min({MostFriendPoints}, friend_point + {worth}) where usn = {usn}"); break;
            case "GN": Run($"update accounts set clan_coin = clan_coin + {worth} where usn = {usn}"); break;
            case "FD" or "FV": break;       // a resurrection is used at once
            case "FP" or "FU" or "FT" or "RR" when item.part_type != "C":
                Post(usn, item, count, "운영자 아이템 지급");
                break;     // opened from the mailbox
            case ['A', _] when lent: isn = LendWeapon(usn, item, count); break;
            case ['A', _]: for (int i = 0; i < count; i++) isn = GiveWeapon(usn, item, ""); break;
            case ['C', _] when lent: isn = GiveCharacter(usn, code, Hours(count)); break;
            case ['C', _]: isn = GiveCharacter(usn, code, ""); break;
            case "RR": isn = GiveCartridge(usn, code); break;
            default: isn = lent ? Lend(usn, code, count) : GiveItem(usn, code, count); break;
        }
        return new(isn, code, item.itemtype, count, item.buy_limit);
    }

    public Gift Give(long usn, string code, int count) => Give(usn, Item(code), count);

    string Hours(int count) => now.AddHours(count).ToString(Database.DateForm, CultureInfo.InvariantCulture);

    // A new soldier has learned what the player's own has: he costs much, and is not to be the weaker one.
    long GiveCharacter(long usn, string code, string end)
    {
        long isn = NewSerial();
        Run($"""
            insert into characters (isn, usn, itemcode, enddate, exp, c_level)
            select {isn}, {usn}, {code}, {end}, coalesce(max(exp), 0), coalesce(max(c_level), 1) from characters
            where {code} like 'CZ%' and isn = (select c_isn from accounts where usn = {usn})
            """);
        return isn;
    }

    /// The stars that a weapon comes with, whatever its source: they tell its grade.
    public static int StarsOf(ovItemInfo weapon) => weapon.buy_limit >= 4 ? 6 : Math.Max(1, weapon.buy_limit);

    long GiveWeapon(long usn, ovItemInfo weapon, string end)
    {
        long isn = NewSerial();
        Run($"""
            insert into weapons (isn, usn, itemcode, gun_star, enddate) values ({isn}, {usn}, {weapon.itemcode}, {StarsOf(weapon)}, {end})
            """);
        return isn;
    }

    // The code's last digits are set, grade and level: RR60 2 3 1.
    long GiveCartridge(long usn, string code)
    {
        long isn = NewSerial();
        string options = string.Join(',', Random.Shared.Next(1, 9), Random.Shared.Next(9, 17));
        Run($"""
            insert into cartridges (isn, usn, itemcode, cset_no, cgrade, clevel, coption)
            values ({isn}, {usn}, {code}, {code[^3] - '0'}, {code[^2] - '0'}, {code[^1] - '0'}, {options})
            """);
        return isn;
    }

    // Time that is left counts on.
    long LendWeapon(long usn, ovItemInfo weapon, int hours)
    {
        long isn = Get<long>($"""
            update weapons set enddate = datetime(enddate, {hours + " hours"})
            where usn = {usn} and itemcode = {weapon.itemcode} and enddate > {now} returning isn
            """);
        return isn != 0 ? isn : GiveWeapon(usn, weapon, Hours(hours));
    }

    /// Adds to what the player has of the item already.
    long GiveItem(long usn, string code, int count)
    {
        long isn = Get<long>($"update items set use_cnt = use_cnt + {count} where usn = {usn} and itemcode = {code} returning isn");
        if (isn != 0) return isn;
        isn = NewSerial();
        Run($"insert into items (isn, usn, itemcode, use_cnt, startdate) values ({isn}, {usn}, {code}, {count}, {now})");
        return isn;
    }

    // Time that is left counts on.
    long Lend(long usn, string code, int hours)
    {
        long isn = Get<long>($"select isn from items where usn = {usn} and itemcode = {code}");
        if (isn == 0) Run($"""
            insert into items (isn, usn, itemcode, use_cnt, startdate, enddate)
            values ({isn = NewSerial()}, {usn}, {code}, 1, {now}, {now.AddHours(hours)})
            """);
        else Run($"""
            update items set startdate = iif(enddate > {now}, startdate, {now}),
            enddate = datetime(max(enddate, {now}), {hours + " hours"}) where isn = {isn}
            """);
        return isn;
    }

    /// What was lent goes a day after its time, unless somebody still carries it: the client tells the player first.
    public void TakeBackLent(long usn)
    {
        var gone = now.AddDays(-1);
        Run($"""
            delete from weapons where usn = {usn} and enddate <> '' and enddate < {gone} and isn not in (select a_isn from equipment
            where usn = {usn} union select b_isn from equipment where usn = {usn})
            """);
        Run($"""
            delete from characters where usn = {usn} and enddate <> '' and enddate < {gone} and isn not in (select c_isn from equipment
            where usn = {usn}) and isn <> (select c_isn from accounts where usn = {usn})
            """);
    }

    /// Sends a thing by mail. The client knows the titles of such mails and translates them.
    public void Post(long usn, ovItemInfo item, int count, string title, string message = "", long sender = 0, string nick = "GM") =>
        Run($"""
            insert into mail (usn, send_usn, send_nick, title, message, give_itemid, gm_f, give_count, regdate, enddate)
            values ({usn}, {sender}, {nick}, {title}, {message}, {item.iFactoryIndex}, {sender == 0}, {count}, {now}, {now.AddDays(30)})
            """);

    public void Pay(long usn, ESellType money, int price)
    {
        if (price == 0) return;
        Need(price > 0);
        var (paid, lack) = money switch
        {
            ESellType.G => (Run($"update accounts set gold = gold - {price} where usn = {usn} and gold >= {price}"), ERR_LACK_GOLD),
            ESellType.J => (Run($"update accounts set jewel = jewel - {price} where usn = {usn} and jewel >= {price}"), ERR_LACK_JEWELRY),
            ESellType.F => (Run($"update accounts set friend_point = friend_point - {price} where usn = {usn} and friend_point >= {price}"),
                ERR_CLEARPOINT),
            _ => (Run($"update accounts set cash = cash - {price} where usn = {usn} and cash >= {price}"), ERR_LACK_CASH),
        };
        Need(paid > 0, lack);
        if (money == ESellType.J) RaiseVip(usn, price);
    }

    // Every jewel that is spent counts. The gifts of each level that it reaches come by mail.
    void RaiseVip(long usn, int jewels)
    {
        long total = Get<long>($"update accounts set total_jewel = total_jewel + {jewels} where usn = {usn} returning total_jewel");
        long had = Get<long>($"select vip_level from accounts where usn = {usn}");
        foreach (var level in content.All<ovVIPInfo>())
        {
            if (level.iFactoryIndex <= had || level.iTotalPoint > total) continue;
            Run($"update accounts set vip_level = {level.iFactoryIndex} where usn = {usn}");
            foreach (var gift in level.OnceReward) Post(usn, Item(gift.itemcode), gift.count, "VIP 등급 달성 보상");
        }
    }

    /// Takes so many of an item out of the player's hands.
    public void Spend(long usn, string code, long isn, int count)
    {
        Need(count > 0);
        Need(Run($"""
            update items set use_cnt = use_cnt - {count} where isn = {isn} and usn = {usn} and itemcode = {code} and use_cnt >= {count}
            """) > 0, ERR_1ST_USEITEM);
    }

    /// Whether the day of such a date, of the player's own or another's, has passed.
    public bool IsNewDay(string date) => string.CompareOrdinal(date, now.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture)) < 0;

    /// Whether the player has come far enough to buy or carry the thing.
    public bool HasUnlocked(long usn, string itemcode) =>
        Get<long>($"select UnlockIndex from accounts where usn = {usn}") >= Content.Locks.GetValueOrDefault(itemcode);

    /// With a new day all coupons are back.
    public void Refill(long usn)
    {
        if (!IsNewDay(Get<string>($"select coupon_date from accounts where usn = {usn}"))) return;
        foreach (var coupon in Coupon.All) Run($"update accounts set {coupon.Left} = {coupon.Daily} where usn = {usn}");
        Run($"update accounts set coupon_date = {now}, del_cnt = 0 where usn = {usn}");
    }

    /// Answers with what was given.
    public void Row(Gift gift) =>
        Row(("isn", gift.Isn), ("itemcode", gift.Code), ("itemtype", gift.Type), ("use_cnt", gift.Count), ("cgrade", gift.Grade));
}
