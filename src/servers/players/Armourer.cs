using System.Linq;
using Game;
using static Game.eErrorCode;

namespace Servers;

/// Who has which weapon in hand: none is in two hands, and whoever stands in a slot has one.
static class Armourer
{
    public const int LastSlot = 2;         // higher numbers are characters, each with the weapon that was put aside for him

    /// A weapon that is sold, sent away or taken apart is in nobody's hands.
    public static void NeedFree(Call call, long me, long weapon) => Call.Need(
        call.Get<long>($"select count(*) from equipment where usn = {me} and {weapon} in (a_isn, b_isn)") == 0
            && call.Get<long>($"select count(*) from dispatches where usn = {me} and arms_isn = {weapon}") == 0,
        ERR_DISPATCH_USING_WEAPON);

    /// The same for one that does not come back. Everybody keeps what he began with.
    public static void NeedSpare(Call call, long me, long weapon, string code)
    {
        NeedFree(call, me, weapon);
        Call.Need(call.Get<long>($"select count(*) from weapons where usn = {me} and itemcode = {code} and isn < {weapon}")
            >= QZManager.StartersOf(code));
    }

    /// A character only takes what is his own or nobody's.
    public static void NeedWithin(Call call, long me, int slot, long character, long a, long b) => Call.Need(
        call.Get<long>($"""
            select count(*) from equipment where usn = {me} and slot_no <> {slot} and c_isn <> {character}
                and (a_isn <> 0 and a_isn in ({a}, {b}) or b_isn <> 0 and b_isn in ({a}, {b}))
            """) == 0, ERR_DISPATCH_USING_WEAPON);

    /// Nothing lies aside any more for one who has come into a slot.
    public static void Settle(Call call, long me) => call.Run($"""
        delete from equipment where usn = {me} and slot_no > {LastSlot}
            and c_isn in (select c_isn from equipment where usn = {me} and slot_no <= {LastSlot})
        """);

    /// For a mercenary who comes with empty hands: the weapon of his seat, or else the least of the free ones.
    public static long ForSeat(Call call, long me, int slot)
    {
        long seats = call.Get<long>($"""
            select a_isn from equipment join weapons on isn = a_isn where equipment.usn = {me} and slot_no = {slot}
            """);
        return seats != 0 ? seats : FreeOrNew(call, me, QZManager.StarterSniper);
    }

    static long FreeOrNew(Call call, long me, string starter, string besides = "")
    {
        var free = call.All($"""
            select isn, itemcode from weapons where usn = {me} and enddate = ''
                and isn not in (select a_isn from equipment where usn = {me} union select b_isn from equipment where usn = {me})
                and isn not in (select arms_isn from dispatches where usn = {me})
            order by itemcode <> {starter}, exp, isn
            """, row => (Isn: row.GetInt64(0), Code: row.GetString(1)));
        var found = free.FirstOrDefault(weapon => UIUtil.GetWeaponType(weapon.Code) != UIUtil.GetWeaponType(besides)
            && call.HasUnlocked(me, weapon.Code));
        return found.Isn != 0 ? found.Isn : call.Give(me, starter, 1).Isn;
    }

    /// At log-in, for accounts that have lost a weapon from under somebody: what is missing comes back.
    public static void Mend(Call call, long me)
    {
        Settle(call, me);
        call.Run($"""
            delete from equipment where usn = {me} and slot_no > {LastSlot} and (c_isn not in (select isn from characters where usn = {me})
                or a_isn in (select isn from weapons where usn = {me} and enddate <> '' and enddate < {call.Now}))
            """);
        foreach (var (slot, a, b) in call.All($"""
            select slot_no, coalesce((select itemcode from weapons where isn = a_isn), ''),
                coalesce((select itemcode from weapons where isn = b_isn), '') from equipment where usn = {me} and slot_no <= {LastSlot}
            """, row => (row.GetInt32(0), row.GetString(1), row.GetString(2))))
        {
            if (a == "") Arm("a", slot == 0 ? QZManager.StarterRifle : QZManager.StarterSniper, besides: b);
            if (b == "" && slot == 0) Arm("b", QZManager.StarterSniper, besides: a == "" ? QZManager.StarterRifle : a);

            void Arm(string hand, string starter, string besides)
            {
                long weapon = FreeOrNew(call, me, starter, besides);
                string code = call.Get<string>($"select itemcode from weapons where isn = {weapon}");
                call.Run($"""
                    update equipment set {new Column(hand + "_isn")} = {weapon}, {new Column(hand + "_itemcode")} = {code}
                    where usn = {me} and slot_no = {slot}
                    """);
            }
        }
    }
}
