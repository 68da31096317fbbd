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

    /// The same for one that does not come back. Everybody keeps what he began with, and what came into his empty hands.
    public static void NeedSpare(Call call, long me, long weapon, string code)
    {
        NeedFree(call, me, weapon);
        Call.Need(call.Get<string>($"select keep_f from weapons where isn = {weapon}") != "Y");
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
        return seats != 0 ? seats : FreeOrNew(call, me, QZManager.StarterSniper, besides: "");
    }

    static long FreeOrNew(Call call, long me, string starter, string besides)
    {
        var free = call.All($"""
            select isn, itemcode from weapons where usn = {me} and enddate = ''
                and isn not in (select a_isn from equipment where usn = {me} union select b_isn from equipment where usn = {me})
                and isn not in (select arms_isn from dispatches where usn = {me})
            order by itemcode <> {starter}, exp, isn
            """, row => (Isn: row.GetInt64(0), Code: row.GetString(1)));
        var found = free.FirstOrDefault(weapon => !AreOfOneClass(weapon.Code, besides) && call.HasUnlocked(me, weapon.Code));
        if (found.Isn != 0) return found.Isn;
        long given = call.Give(me, starter, 1).Isn;
        call.Run($"update weapons set keep_f = 'Y' where isn = {given}");
        return given;
    }

    static bool AreOfOneClass(string one, string other) => UIUtil.GetWeaponType(one) == UIUtil.GetWeaponType(other);

    /// At log-in, for accounts out of earlier versions: what two have in hand stays with the first, and what is missing comes back.
    public static void Mend(Call call, long me)
    {
        Settle(call, me);
        KeepLevels(call, me);
        call.Run($"""
            update weapons set a_level = max(a_level, 1), b_level = max(b_level, 1), c_level = max(c_level, 1), d_level = max(d_level, 1),
                e_level = max(e_level, 1) where usn = {me}
            """);
        call.Run($"""
            update characters set helmet_level = max(helmet_level, 1), body_level = max(body_level, 1), glove_level = max(glove_level, 1),
                pants_level = max(pants_level, 1), boots_level = max(boots_level, 1) where usn = {me}
            """);
        call.Run($"""
            update equipment as later set a_isn = 0, a_itemcode = '' where usn = {me} and exists (select * from equipment first
                where first.usn = {me} and first.slot_no < later.slot_no and later.a_isn in (first.a_isn, first.b_isn))
            """);
        call.Run($"""
            delete from equipment where usn = {me} and slot_no > {LastSlot} and (c_isn not in (select isn from characters where usn = {me})
                or a_isn not in (select isn from weapons where usn = {me} and (enddate = '' or enddate > {call.Now})))
            """);
        foreach (int slot in call.All($"select slot_no from equipment where usn = {me} and slot_no <= {LastSlot}", row => row.GetInt32(0)))
        {
            Fill(call, me, slot, "a", "b");
            if (slot == 0) Fill(call, me, slot, "b", "a");
        }
    }

    // When levels take more than they did, a weapon's experience is raised to what its level takes now.
    static void KeepLevels(Call call, long me)
    {
        foreach (var step in call.Content.Find<ovExpTableInfo>((int)EExpType.Gun1Grade)!.Table)
            call.Run($"update weapons set exp = {step.exp} where usn = {me} and level = {step.level} and exp < {step.exp}");
    }

    // What was lent for a time stays in his hand when that is over, until he takes up another: there is one, though a mercenary may have his own.
    static void Fill(Call call, long me, int slot, string hand, string otherHand)
    {
        bool isOver = slot == 0 && call.Get<long>($"""
            select count(*) from equipment join weapons on isn = {new Column(hand + "_isn")}
            where equipment.usn = {me} and slot_no = {slot} and enddate <> '' and enddate <= {call.Now}
            """) > 0;
        if (CodeIn(hand) != "" && !isOver) return;
        string besides = CodeIn(otherHand);
        string starter = slot == 0 && !AreOfOneClass(besides, QZManager.StarterRifle) ? QZManager.StarterRifle : QZManager.StarterSniper;
        long weapon = FreeOrNew(call, me, starter, besides);
        if (isOver) return;
        call.Run($"""
            update equipment set {new Column(hand + "_isn")} = {weapon},
                {new Column(hand + "_itemcode")} = (select itemcode from weapons where isn = {weapon}) where usn = {me} and slot_no = {slot}
            """);

        string CodeIn(string side) => call.Get<string>($"""
            select weapons.itemcode from equipment join weapons on isn = {new Column(side + "_isn")}
            where equipment.usn = {me} and slot_no = {slot}
            """);
    }
}
