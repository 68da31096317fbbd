/*
 * Lists a player's mails, hands out what is in them, and mails a hired friend his pay. Whatever is
 * taken out goes through Take, which deletes the mail and passes its item and count to a function
 * that gives, opens, unpacks or lets the player choose. Mails past their enddate are left out by
 * each query, so they can be neither seen nor taken.
 */
using System;
using Game;
using static Game.eErrorCode;
using static Game.eProtocol;

namespace Servers;

/// The player's mailbox. What is in a mail is given once, and the mail is gone with it.
static class MailProtocols
{
    const int Gold = 5701;

    /// <summary>
    /// The mail's number is the sixth parameter for the gacha and the third elsewhere. The package
    /// entry returns 0 only because Take wants a result.
    /// </summary>
    public static readonly Protocols All = new()
    {
        [PROTOCOL_READ_MAIL_LIST] = List,
        [PROTOCOL_READ_MAIL_COUNT] = call =>
            call.Rows($"select count(*) mail_count from mail where usn = {call.Me} and enddate > {call.Now}"),
        [PROTOCOL_GET_MAIL_RESULT] = call => call.Row(Take(call, call.Long(3), (item, count) => call.Give(call.Me, item, count))),
        [PROTOCOL_MAIL_PULLOUT_GACHA] = call => Open(call, call.Long(6)),
        [PROTOCOL_MAIL_GET_CARTRIDGES] = call => Open(call, call.Long(3)),
        [PROTOCOL_MAIL_GET_PACKAGE] = call => Take(call, call.Long(3), (item, _) => { ShopProtocols.Unpack(call, item); return 0; }),
        [PROTOCOL_MAIL_ITEM_SELECT] = call => Take(call, call.Long(3), (box, _) => Choose(call, box, call.Number(4))),
        [PROTOCOL_MAIL_PULLOUT_MATERIAL] = TakeFirst,
        [PROTOCOL_SEND_MAIL] = PayHired,

        [PROTOCOL_ITEM_SELECT] = call =>    // the same box, out of the inventory
        {
            var box = call.Item(call.Number(3));
            // The request names only the item; which of the player's own stacks pays for it is
            // looked up here.
            call.Spend(call.Me, box.itemcode,
                call.Get<long>($"select isn from items where usn = {call.Me} and itemcode = {box.itemcode}"), 1);
            Choose(call, box, call.Number(4));
        },
    };

    static void List(Call call)
    {
        // Comes before the query, so that a mail posted by it is already in the list.
        ResidentFriends.SendMedals(call, call.Me);
        call.Rows($"select * from mail where usn = {call.Me} and enddate > {call.Now} order by regdate desc");
    }

    static T Take<T>(Call call, long seq, Func<ovItemInfo, int, T> give)
    {
        // Finding and claiming are one statement: a second request for the same mail finds no row.
        // Item and count come from the deleted row, never from the request.
        var mails = call.All($"""
            delete from mail where seq = {seq} and usn = {call.Me} and enddate > {call.Now} returning give_itemid, give_count
            """, row => (Item: row.GetInt32(0), Count: row.GetInt32(1)));
        // Unknown, expired, already taken or somebody else's: all are refused alike.
        Call.Need(mails.Count > 0);
        return give(call.Item(mails[0].Item), mails[0].Count);
    }

    static void Open(Call call, long seq) => Take(call, seq, (item, count) =>
    {
        var box = Box.Of(item.iFactoryIndex);
        Call.Need(box != null);
        // A mail of 2 boxes with 10 draws each makes 20 draws, and each one adds a row to the
        // answer.
        int draws = count * ShopProtocols.Contents(call, item);
        for (int i = 0; i < draws; i++) call.Row(box!.Open(call, call.Me));
        return draws;
    });

    static Gift Choose(Call call, ovItemInfo box, int wish)
    {
        // The wish is the factory index of a weapon, not its position in the list. Only weapons
        // listed for this very box qualify, and the table sets how many are given.
        foreach (var record in call.Content.All<ovWeaponSelectTable>())
            if (record.itemcode == box.itemcode)
                foreach (var weapon in record.TableData)
                    if (Util.GetFactoryIndexFromItemCode(weapon.itemcode) == wish) return call.Give(call.Me, weapon.itemcode, weapon.count);
        throw new Refusal(ERR_UNKNOWN_DATA);
    }

    static void TakeFirst(Call call)
    {
        // The oldest mail with that item goes first, though List shows the newest first. If there
        // is none, Take does the refusing.
        long seq = call.Get<long>($"""
            select seq from mail where usn = {call.Me} and give_itemid = {call.Number(3)} and enddate > {call.Now} order by regdate
            """);
        call.Row(Take(call, seq, (item, count) => call.Give(call.Me, item, count)));
    }

    // The one thing that players send each other: the pay of a friend who has just been hired. How much it is depends on the friend. What the
    // sender's client writes of it is not passed on: it could pass for a gift of the game's makers.
    static void PayHired(Call call)
    {
        (long friend, long me) = (call.Long(2), call.Player(3));
        // Turns the claim from 'Y' to 'N' and counts the rows in one step, so each hiring is paid
        // once, and only if it was open.
        Call.Need(call.Run($"update friends set pay = 'N' where usn = {me} and f_usn = {friend} and pay = 'Y'") > 0, ERR_NOT_RETAIN_FRIEND);
        var vip = call.Content.Find<ovVIPInfo>((int)call.Get<long>($"select vip_level from accounts where usn = {friend}"));
        // With fRetainGold at 0.5 this makes 150, and without a VIP record 100. Fractions are cut
        // off.
        int gold = (int)(((vip != null ? vip.fRetainGold : 0) + 1) * 100);
        string nick = call.Get<string>($"select nick from accounts where usn = {me}");
        call.Post(friend, call.Item(Gold), gold, MailInfo.HiredTitle, MailInfo.HiredMessage(gold), me, nick);
    }
}
