/*
 * Stores which weapons, cartridges and skills a player's characters carry, and which character the
 * account uses. Equip checks the character, the seat and the weapons before it replaces the
 * equipment row; Wear shares its check of the character through NeedAtHand. Soldiers and weapons
 * listed in dispatches are refused, so what is away cannot be carried at the same time. The item
 * codes in the rows are looked up from the player's own stock and not taken from the request.
 */
using static Game.eErrorCode;
using static Game.eProtocol;

namespace Servers;

/// What each character carries into a match. Only what is the player's own can be carried.
static class EquipmentProtocols
{
    public static readonly Protocols All = new()
    {
        [PROTOCOL_EQUIPINFO] = call => call.Rows($"select * from equipment where usn = {call.Anybody} order by helper_f, slot_no"),
        [PROTOCOL_SKILL_EQUIPINFO] = call => call.Rows($"select * from skills where usn = {call.Me}"),
        [PROTOCOL_SAVE_EQUIP] = Equip,
        [PROTOCOL_SAVE_SKILL_EQUIP] = EquipSkills,
        [PROTOCOL_SAVE_SKIN] = Wear,
    };

    static void Wear(Call call)
    {
        (long me, long character) = (call.Me, call.Long(3));
        NeedAtHand(call, me, character);
        call.Run($"update accounts set c_isn = {character} where usn = {me}");
    }

    static void NeedAtHand(Call call, long me, long character)
    {
        // Ownership comes first, so a character of somebody else fails here and not with the error
        // for one who is away.
        Call.Need(call.Get<string>($"select itemcode from characters where isn = {character} and usn = {me}") != "");
        Call.Need(call.Get<long>($"select count(*) from dispatches where usn = {me} and char_isn = {character}") == 0,
            ERR_DISPATCH_USING_CHARACTER);
    }

    static void Equip(Call call)
    {
        (long me, int slot, long a, long b, long character) = (call.Me, call.Number(3), call.Long(5), call.Long(7), call.Long(14));
        bool helper = call.Flag(15);
        NeedAtHand(call, me, character);
        // A helper in seat 1 or 2 who comes without a first weapon gets one from Armourer; this
        // must precede the checks, which then see the weapon that is saved.
        if (a == 0 && helper && slot is 1 or 2) a = Armourer.ForSeat(call, me, slot);
        Call.Need(a != 0 || helper);
        // One weapon cannot fill both places, but a helper may have both empty.
        Call.Need(a != b || a == 0);
        // The player's own character sits in slot 0. A helper sits in 1 or 2, or has a row whose
        // slot is his own isn: helper 7001 may use slot 7001 but not 7002.
        Call.Need(helper ? slot is 1 or 2 || slot == character : slot == 0);
        Call.Need(call.Get<long>($"select count(*) from dispatches where usn = {me} and arms_isn in ({a}, {b})") == 0,
            ERR_DISPATCH_USING_WEAPON);
        Armourer.NeedWithin(call, me, slot, character, a, b);
        // The codes are looked up while the statement is being built, so a weapon that fails its
        // check stops the request before anything is replaced.
        call.Run($"""
            insert or replace into equipment
            values ({me}, {slot}, {WeaponCode(a)}, {a}, {WeaponCode(b)}, {b}, {call.Number(8)}, {call.Number(9)},
                {CartridgeCode(call.Long(12))}, {CartridgeCode(call.Long(13))}, {call.Long(12)}, {call.Long(13)}, {character}, {helper})
            """);
        if (slot <= Armourer.LastSlot) Armourer.Settle(call, me);

        string WeaponCode(long isn) => isn == 0 ? "" : UsableWeapon(call, me, isn);
        string CartridgeCode(long isn) =>
            isn == 0 ? "" : Own(call.Get<string>($"select itemcode from cartridges where isn = {isn} and usn = {me}"));
    }

    // A gift may come before its step of unlocks. What is carried already stays, or no later change could be saved.
    static string UsableWeapon(Call call, long me, long isn)
    {
        string code = Own(call.Get<string>($"select itemcode from weapons where isn = {isn} and usn = {me}"));
        // Being carried already spares a weapon the test of unlocks, not the one of ownership
        // above.
        bool isCarried = call.Get<long>($"select count(*) from equipment where usn = {me} and {isn} in (a_isn, b_isn)") > 0;
        Call.Need(isCarried || call.HasUnlocked(me, code));
        return code;
    }

    static string Own(string code)
    {
        Call.Need(code != "");
        return code;
    }

    // Also such as are used up or have yet to be bought: what goes into a match is counted there.
    static void EquipSkills(Call call)
    {
        (long me, int mode) = (call.Me, call.Number(3));
        Call.Need(mode is >= 0 and <= byte.MaxValue);
        // Fields 4, 6 and 8 hold the item codes, each followed by its number in 5, 7 and 9. An
        // empty code leaves its place free; any other must be an item of type "K".
        for (int slot = 4; slot <= 8; slot += 2)
            if (call.Raw(slot) is { Length: > 0 } code) Call.Need(call.Item(code).itemtype == "K");
        call.Run($"""
            insert or replace into skills values ({me}, {mode}, {call.Raw(4)}, {call.Long(5)}, {call.Raw(6)}, {call.Long(7)},
                {call.Raw(8)}, {call.Long(9)})
            """);
    }
}
