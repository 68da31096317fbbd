/*
 * Changes what the player already owns: it trains soldiers and weapons, gives weapons stars, takes
 * them apart, mounts and merges cartridges, and uses up or sells items. The table All leads each
 * protocol to a handler, which reads its numbered arguments from the call. Handlers for weapons
 * and cartridges first prove ownership through OwnWeapon or NeedCartridge, because many later
 * statements name a row by its isn alone. Records from the game's content then set the price, the
 * conditions and the yield. Experience is what counts, and the stored level is derived from it, so
 * the two must be written together.
 */
using System;
using System.Collections.Generic;
using Game;
using static Game.eErrorCode;
using static Game.eProtocol;

namespace Servers;

/// Things made better, taken apart, used up and sold.
static class WorkshopProtocols
{
    /// <summary>
    /// Paid for each level above the first: a weapon of level 5 brings 4 * 20000 = 80000 on top of
    /// its resell_price.
    /// </summary>
    public const int PricePerLevel = 20000;

    public static readonly Protocols All = new()
    {
        [PROTOCOL_REINFORCE_WEAPON] = Train,
        [PROTOCOL_WEAPON_EVOLUTION_INFO] = Protocols.Nothing,       // the client's own table tells it
        [PROTOCOL_WEAPON_EVOLUTION] = Evolve,
        [PROTOCOL_WEAPON_DISASSEMBLE_INFO] = call => OwnWeapon(call, call.Me, call.Long(3), call.Raw(4)),
        [PROTOCOL_WEAPON_DISASSEMBLE] = TakeApart,
        [PROTOCOL_WEAPON_EXTRACTION] = Extract,
        [PROTOCOL_EQUIP_CARTRIDGE_TO_WEAPON] = Mount,
        [PROTOCOL_CARTRIDGE_UPGRADE] = MergeCartridges,
        [PROTOCOL_CARTRIDGE_EVOLUTION] = EvolveCartridge,
        [PROTOCOL_CARTRIDGE_SELL] = SellCartridge,
        [PROTOCOL_ITEM_SALE] = call => Sell(call, 1),
        [PROTOCOL_ITEM_SALE_COUNT] = call => Sell(call, call.Number(5)),
        [PROTOCOL_USE_ITEM] = Use,
    };

    // Matches against bots bring nothing, and cost nothing.
    static void Use(Call call)
    {
        if (MatchKind.Of((eGameMode)call.Number(3)).Match != eMatchType.AIMatch)
            call.Spend(call.Me, call.Raw(4), call.Long(5), call.Number(6));
    }

    /// <summary>
    /// End is empty for a weapon that is owned for good. Stars and Exp are as they were when read,
    /// and do not follow later updates.
    /// </summary>
    readonly record struct Weapon(long Isn, int Number, long Exp, int Stars, string End);

    static Weapon OwnWeapon(Call call, long me, long isn, string code)
    {
        // The isn, the player and the code must all fit one row, so a code sent by the client can
        // be relied on afterwards to choose records and prices. Whether the weapon has an end date
        // is left to the callers.
        var found = call.All($"select exp, gun_star, enddate from weapons where isn = {isn} and usn = {me} and itemcode = {code}",
            row => new Weapon(isn, Util.GetFactoryIndexFromItemCode(code), row.GetInt64(0), row.GetInt32(1), row.GetString(2)));
        Call.Need(found.Count > 0);
        return found[0];
    }

    // Material raises a weapon or a soldier; its record says how far, and for how much gold.
    static void Train(Call call)
    {
        (long me, string code, long isn, int count) = (call.Me, call.Raw(3), call.Long(4), call.Number(7));
        var material = call.Item(call.Raw(5));
        bool soldier = code.StartsWith('C');
        // The material must suit the target: a soldier takes only E with W, a weapon only T with
        // K.
        Call.Need((material.itemtype, material.part_type) == (soldier ? ("E", "W") : ("T", "K")));
        call.Spend(me, material.itemcode, call.Long(6), count);
        call.Pay(me, ESellType.G, material.addsp * count);
        // Widened before multiplying, since the product may exceed an int: 50,000 * 50,000 is
        // 2,500,000,000.
        long gain = (long)material.addexp * count;
        if (soldier)
        {
            // The update proves ownership by itself: it changes no row when the soldier is another
            // player's, has another code or has an end date.
            Call.Need(call.Run(
                $"update characters set exp = exp + {gain} where isn = {isn} and usn = {me} and itemcode = {code} and enddate = ''") > 0);
            SetLevel(call, isn);
        }
        else
        {
            // Must stand before Gain, which asks for neither the owner nor the end date.
            Call.Need(OwnWeapon(call, me, isn, code).End == "");
            Gain(call, isn, gain);
        }
    }

    /// Soldiers and weapons also learn in matches and on dispatches.
    public static void Gain(Call call, long isn, long exp)
    {
        // The order matters: the experience is added, read back as a total, and the level is
        // looked up from that total. The caller vouches that the weapon is the player's.
        call.Run($"update weapons set exp = exp + {exp} where isn = {isn}");
        long weaponExp = call.Get<long>($"select exp from weapons where isn = {isn}");
        call.Run($"update weapons set level = {call.Content.Level(EExpType.Gun1Grade, weaponExp)} where isn = {isn}");
    }

    /// <summary>
    /// Unlike Gain, this adds nothing. The caller has to store the new experience first, or the
    /// level stays behind it.
    /// </summary>
    public static void SetLevel(Call call, long soldier)
    {
        long soldierExp = call.Get<long>($"select exp from characters where isn = {soldier}");
        call.Run($"update characters set c_level = {call.Content.Level(EExpType.Character1, soldierExp)} where isn = {soldier}");
    }

    // A star more, for gold and other weapons.
    static void Evolve(Call call)
    {
        long me = call.Me;
        var weapon = OwnWeapon(call, me, call.Long(3), call.Raw(4));
        ovWeaponEvolutionData? step = null;
        foreach (var record in call.Content.All<ovWeaponEvolutionData>())
            if (record.itemid == weapon.Number && record.gun_star == weapon.Stars) step = record;
        // The record must fit the weapon's present number of stars, so where none exists the
        // weapon can rise no further. The level is worked out from the experience and not read
        // from the row.
        Call.Need(step != null && weapon.End == "" && call.Content.Level(EExpType.Gun1Grade, weapon.Exp) >= step.limit_level);
        call.Pay(me, ESellType.G, step!.evolve_cost);
        long pass = call.Long(8);
        for (int i = 0; i < step.use_count; i++)
        {
            // Arguments 5 to 7 may name weapons, and 8 names the pass, so without i < 3 the pass
            // would be taken for a fourth weapon. Each place that is 0, or lies beyond the third,
            // costs one pass: with a use_count of 4 and one weapon named, three passes go.
            if (i < 3 && call.Long(5 + i) is > 0 and var isn) UseUpWeapon(call, me, isn, weapon.Isn, step);
            else
            {
                // Get returns an empty string when the player has no such item, and the next check
                // refuses that.
                string code = call.Get<string>($"select itemcode from items where isn = {pass} and usn = {me}");
                Call.Need(code != "" && Util.GetFactoryIndexFromItemCode(code) is var number
                    && (number == step.all_pass_itemid || number == step.all_pass_itemid2));
                call.Spend(me, code, pass, 1);
            }
        }
        call.Run($"update weapons set gun_star = gun_star + 1 where isn = {weapon.Isn}");
        call.Rows($"select isn v_isn, itemcode v_itemcode, gun_star vgun_star from weapons where isn = {weapon.Isn}");
    }

    static void UseUpWeapon(Call call, long me, long isn, long keep, ovWeaponEvolutionData step)
    {
        // Otherwise the weapon that is to be improved could be deleted as its own material.
        Call.Need(isn != keep);
        string code = call.Get<string>(
            $"select itemcode from weapons where isn = {isn} and usn = {me} and gun_star >= {step.use_gun_star} and enddate = ''");
        Armourer.NeedSpare(call, me, isn, code);
        Call.Need(code != "" && Util.GetFactoryIndexFromItemCode(code) == step.use_itemid);
        // Deleted at once, so that the same weapon named in two places is not found the second
        // time, and the call is refused.
        call.Run($"delete from weapons where isn = {isn}");
    }

    static void TakeApart(Call call)
    {
        long me = call.Me;
        var weapon = OwnWeapon(call, me, call.Long(3), call.Raw(4));
        Armourer.NeedSpare(call, me, weapon.Isn, call.Raw(4));
        foreach (var record in call.Content.All<ovWeaponDisassembleData>())
        {
            if (record.itemid != weapon.Number || record.gun_star != weapon.Stars) continue;
            // Only checked once a record fits, so a weapon with an end date gets this error here,
            // but ERR_UNKNOWN_DATA when there is no record for it.
            Call.Need(weapon.End == "", ERR_NODATA_DISASSEMBLEINFO);
            call.Pay(me, ESellType.G, record.use_cost);
            call.Run($"delete from weapons where isn = {weapon.Isn}");
            Return(call, me, (record.give_itemid_01, record.give_cnt_01),
                (record.give_itemid_02, record.give_cnt_02), (record.give_itemid_03, record.give_cnt_03));
            return;
        }
        throw new Refusal(ERR_UNKNOWN_DATA);
    }

    // Wins the material back and leaves the weapon as new.
    static void Extract(Call call)
    {
        long me = call.Me;
        var weapon = OwnWeapon(call, me, call.Long(3), call.Raw(4));
        Call.Need(weapon.End == "");
        // Here the level chooses the record, and not the stars as in TakeApart.
        int level = call.Content.Level(EExpType.Gun1Grade, weapon.Exp);
        foreach (var record in call.Content.All<ovWeaponExtractionData>())
        {
            if (record.itemid != weapon.Number || record.item_level != level) continue;
            call.Pay(me, ESellType.G, record.use_cost);
            // Experience and level go back together, for Gain would otherwise build on the old
            // total. Stars and mounted cartridges stay.
            call.Run($"update weapons set exp = 0, level = 1 where isn = {weapon.Isn}");
            Return(call, me, (record.give_itemid_01, record.give_cnt_01),
                (record.give_itemid_02, record.give_cnt_02), (record.give_itemid_03, record.give_cnt_03),
                (record.give_itemid_04, record.give_cnt_04), (record.give_itemid_05, record.give_cnt_05));
            return;
        }
        throw new Refusal(ERR_UNKNOWN_DATA);
    }

    static void Return(Call call, long me, params ReadOnlySpan<(int Item, int Count)> parts)
    {
        foreach (var (item, count) in parts)
        {
            // Records have a fixed number of places; one with no item or a count of 0 is empty and
            // gives no row.
            if (item == 0 || count == 0) continue;
            var gift = call.Give(me, call.Item(item), count);
            call.Row(("isn", gift.Isn), ("itemcode", gift.Code), ("give_cnt", gift.Count));
        }
    }

    // A cartridge sits in one place only.
    static void Mount(Call call)
    {
        long me = call.Me;
        var weapon = OwnWeapon(call, me, call.Long(4), call.Raw(3));
        // Emptied before the checks: NeedLoose searches this weapon too, and would refuse any
        // cartridge that merely stays or changes its place.
        call.Run($"""
            update weapons set cartridge_isn_01 = 0, cartridge_isn_02 = 0, cartridge_isn_03 = 0, cartridge_isn_04 = 0, cartridge_isn_05 = 0,
                cartridge_isn_06 = 0 where isn = {weapon.Isn}
            """);
        // The new places are written only at the end, so the database cannot show a cartridge
        // named twice in this call; the set does.
        var mounted = new HashSet<long>();
        // Arguments 5 to 10 belong to the columns 01 to 06 in that order. A 0 leaves the place
        // empty.
        for (int slot = 5; slot <= 10; slot++)
        {
            if (call.Long(slot) is not (not 0 and var isn)) continue;
            NeedCartridge(call, me, isn);
            NeedLoose(call, me, isn);
            Call.Need(mounted.Add(isn));
        }
        call.Run($"""
            update weapons set cartridge_isn_01 = {call.Long(5)}, cartridge_isn_02 = {call.Long(6)}, cartridge_isn_03 = {call.Long(7)},
                cartridge_isn_04 = {call.Long(8)}, cartridge_isn_05 = {call.Long(9)}, cartridge_isn_06 = {call.Long(10)}
                where isn = {weapon.Isn}
            """);
    }

    /// <summary>
    /// Looks through all six places of each of the player's weapons.
    /// </summary>
    static void NeedLoose(Call call, long me, long cartridge) =>
        Call.Need(call.Get<long>($"""
            select count(*) from weapons where usn = {me} and {cartridge} in (cartridge_isn_01, cartridge_isn_02, cartridge_isn_03,
                cartridge_isn_04, cartridge_isn_05, cartridge_isn_06)
            """) == 0, ERR_DISPATCH_USING_WEAPON);

    static ovCartridgeTableInfo NeedCartridge(Call call, long me, long isn)
    {
        // Set, grade and level make up the record's key: set 12, grade 3 and level 4 give 1234.
        // This works only while grade and level have one digit each. A cartridge that is not the
        // player's yields 0, and a key without a record is refused.
        long key = call.Get<long>($"select cset_no * 100 + cgrade * 10 + clevel from cartridges where isn = {isn} and usn = {me}");
        var record = call.Content.Find<ovCartridgeTableInfo>((int)key);
        Call.Need(record != null);
        return record!;
    }

    /// <summary>
    /// Returns the record of the cartridge it has deleted, as the callers still need its values.
    /// Once deleted, the same cartridge cannot be counted again in a later place. A keep of 0 means
    /// that there is none to spare.
    /// </summary>
    static ovCartridgeTableInfo UseUpCartridge(Call call, long me, long isn, long keep)
    {
        Call.Need(isn != keep);
        var record = NeedCartridge(call, me, isn);
        NeedLoose(call, me, isn);
        call.Run($"delete from cartridges where isn = {isn}");
        return record;
    }

    // Up to five others go into one. A level's record says from how much experience it counts.
    static void MergeCartridges(Call call)
    {
        (long me, long isn) = (call.Me, call.Long(3));
        var record = NeedCartridge(call, me, isn);
        // Paid once, at the rate of the level before merging, however many cartridges go in.
        call.Pay(me, ESellType.G, record.UpgradePrice);
        long exp = call.Get<long>($"select cexp from cartridges where isn = {isn}");
        // A cartridge that is used up brings the RawExp of its record; experience it had gathered
        // itself is not carried over.
        for (int slot = 5; slot <= 9; slot++)
            if (call.Long(slot) is not 0 and var other) exp += UseUpCartridge(call, me, other, isn).RawExp;
        int level = record.Level;
        // Climbs several levels if the total allows, and ends where it falls short or no further
        // record exists. If levels 2, 3 and 4 ask for 100, 300 and 600, a total of 350 leads from
        // level 1 to 3. Nothing is subtracted on the way.
        while (call.Content.Find<ovCartridgeTableInfo>(record.SetNo * 100 + record.Grade * 10 + level + 1) is var next
            && next != null && exp >= next.UpgradeExp) level++;
        call.Run($"update cartridges set cexp = {exp}, clevel = {level} where isn = {isn}");
    }

    // Two of the same grade make it one of the next.
    static void EvolveCartridge(Call call)
    {
        (long me, long isn) = (call.Me, call.Long(3));
        var record = NeedCartridge(call, me, isn);
        // The key of level 1 in the next grade: from set 12, grade 3 it is 1241. No such record
        // means the highest grade, which is refused before anything is paid or used up.
        var better = call.Content.Find<ovCartridgeTableInfo>(record.SetNo * 100 + (record.Grade + 1) * 10 + 1);
        Call.Need(better != null);
        call.Pay(me, ESellType.G, record.UpgradePrice);
        // Both places must name a cartridge, as none is skipped here; a higher grade is accepted
        // as well. The one that is kept may stay mounted, since only those used up have to be
        // loose.
        for (int slot = 5; slot <= 6; slot++) Call.Need(UseUpCartridge(call, me, call.Long(slot), isn).Grade >= record.Grade);
        call.Run($"update cartridges set itemcode = {better!.Itemcode}, cgrade = {better.Grade}, clevel = 1, cexp = 0 where isn = {isn}");
        call.Rows($"select * from cartridges where isn = {isn}");
    }

    static void SellCartridge(Call call)
    {
        long me = call.Me;
        // The price comes from the record of the cartridge's set, grade and level, so a better one
        // can bring more.
        Reward(call, me, UseUpCartridge(call, me, call.Long(3), 0).ReSalePrice);
    }

    // Weapons go one at a time, for more the better they have become.
    static void Sell(Call call, int count)
    {
        (long me, string code, long isn) = (call.Me, call.Raw(3), call.Long(4));
        var item = call.Item(code);
        // Items of type A are rows of their own in weapons, so the count is not used for them;
        // other things are stacks from which Spend takes the count.
        if (item.itemtype == "A")
        {
            var weapon = OwnWeapon(call, me, isn, code);
            Call.Need(weapon.End == "");
            Armourer.NeedSpare(call, me, isn, code);
            call.Run($"delete from weapons where isn = {isn}");
            Reward(call, me, item.resell_price + (call.Content.Level(EExpType.Gun1Grade, weapon.Exp) - 1) * PricePerLevel);
        }
        else
        {
            call.Spend(me, code, isn, count);
            Reward(call, me, item.resell_price * count);
        }
    }

    /// <summary>
    /// Adds the gold without any check, so the callers first remove what it is paid for.
    /// </summary>
    static void Reward(Call call, long me, int gold) => call.Run($"update accounts set gold = gold + {gold} where usn = {me}");
}
