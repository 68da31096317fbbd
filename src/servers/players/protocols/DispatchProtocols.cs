/*
 * Lets a player send a soldier with a weapon to a place for a fixed time and take both back with a
 * reward. Send checks the request and writes a row with the end time to dispatches, List shows
 * these rows, and Return removes one and pays out. While the row stands, its slot, place and
 * soldier are taken here, and EquipmentProtocols refuses the soldier and the weapon for a match.
 */
using System;
using Game;
using static Game.eErrorCode;
using static Game.eProtocol;

namespace Servers;

/// Soldiers sent away with a weapon: they are gone for the time of the place, and come back with experience and a find.
static class DispatchProtocols
{
    const int Slots = 3;
    const string MoreSlots = "FZ010001";
    const float JewelsPerMinute = 0.3f;         // for having them back at once

    public static readonly Protocols All = new()
    {
        [PROTOCOL_SENDTROOP_GETLIST] = List,
        [PROTOCOL_SENDTROOP_SETINFO] = Send,
        [PROTOCOL_SENDTROOP_REWARD] = Return,
    };

    static void List(Call call)
    {
        long me = call.Me;
        // The answer has one row per slot, so a free slot gets a row of zeros instead of being
        // left out.
        for (int slot = 1; slot <= Slots; slot++)
        {
            if (call.Get<long>($"select count(*) from dispatches where usn = {me} and slot_no = {slot}") > 0)
                call.Rows($"select * from dispatches where usn = {me} and slot_no = {slot}");
            else call.Row(("slot_no", slot), ("mercenary_idx", 0), ("char_isn", 0), ("arms_isn", 0), ("end_date", ""));
        }
    }

    static void Send(Call call)
    {
        (long me, int slot, int place, long soldier, long weapon) = (call.Me, call.Number(3), call.Number(4), call.Long(5), call.Long(6));
        var record = call.Content.Find<ovSendTroopInfo>(place);
        Call.Need(record != null);
        // One slot is open from the start and the use_cnt of MoreSlots adds to it: a sum of 1
        // opens slots 1 and 2, and a sum of 5 still stops at Slots.
        long open = 1 + call.Get<long>($"select sum(use_cnt) from items where usn = {me} and itemcode = {MoreSlots}");
        Call.Need(slot >= 1 && slot <= Math.Min(Slots, open));
        Call.Need(call.Get<long>(
            $"select count(*) from dispatches where usn = {me} and (slot_no = {slot} or mercenary_idx = {place})") == 0);
        Call.Need(call.Get<long>($"select count(*) from characters where isn = {soldier} and usn = {me} and enddate = ''") > 0);
        Call.Need(call.Get<long>($"select count(*) from weapons where isn = {weapon} and usn = {me} and enddate = ''") > 0);
        // A soldier in a helper's seat may go; one who is away, in an equipment row that is no
        // helper's, or chosen as the account's c_isn may not.
        Call.Need(call.Get<long>($"select count(*) from dispatches where usn = {me} and char_isn = {soldier}") == 0
            && call.Get<long>($"select count(*) from equipment where usn = {me} and c_isn = {soldier} and helper_f = 'N'") == 0
            && call.Get<long>($"select c_isn from accounts where usn = {me}") != soldier,
            ERR_DISPATCH_USING_CHARACTER);
        Armourer.NeedFree(call, me, weapon);
        call.Run($"insert into dispatches values ({me}, {slot}, {place}, {soldier}, {weapon}, {call.Now.AddMinutes(record!.iTimeCost)})");
    }

    static void Return(Call call)
    {
        (long me, int slot) = (call.Me, call.Number(3));
        // Deleting and reading in one statement means that a repeated request finds no row and
        // gets no second reward.
        var away = call.All(
            $"delete from dispatches where usn = {me} and slot_no = {slot} returning mercenary_idx, char_isn, arms_isn, end_date",
            row => (Place: row.GetInt32(0), Soldier: row.GetInt64(1),
                Weapon: row.GetInt64(2), End: UIUtil.StringToDateTime(row.GetString(3))));
        Call.Need(away.Count > 0);
        var (place, soldier, weapon, end) = away[0];
        if (end > call.Now)
        {
            Call.Need(call.Flag(8));
            // Rounded up, so a started jewel is paid in full: 25 minutes left make 7.5, which
            // costs 8.
            call.Pay(me, ESellType.J, (int)Math.Ceiling((end - call.Now).TotalMinutes * JewelsPerMinute));
        }
        var record = call.Content.Find<ovSendTroopInfo>(place);
        Call.Need(record != null);
        call.Run($"update characters set exp = exp + {record!.iCharacterExp} where isn = {soldier}");
        WorkshopProtocols.SetLevel(call, soldier);
        WorkshopProtocols.Gain(call, weapon, record.iGunExp);
        // A box decides by itself what comes out; iAddReward_count counts just for a plain item.
        var gift = Box.Of(record.iAddReward) is { } box ? box.Open(call, me)
            : call.Give(me, call.Item(record.iAddReward), record.iAddReward_count);
        call.Row(("itemid", Util.GetFactoryIndexFromItemCode(gift.Code)), ("give_count", gift.Count),
            ("give_char_exp", record.iCharacterExp), ("give_gun_exp", record.iGunExp));
    }
}
