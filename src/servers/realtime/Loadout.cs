using System;
using System.Collections.Generic;
using System.Linq;
using Game;

namespace Servers;

/// A player's character, armour, weapons and skills as they travel: for each a serial number, a code, and some numbers.
public static class Loadout
{
    public const int LongestCode = 16, FirstWeapon = 6, Weapons = 2;
    const int Number = sizeof(uint);
    const uint PlainHealth = 100, PlainLevel = 10;

    static readonly int[] numbersOfItem = [3, 1, 1, 1, 1, 1, 6, 6, 1, 1, 1];

    static readonly string[] soldiers = ["CZ00001", "CZ00003", "CZ00006", "CZ00007", "CZ00008", "CZ00009", "CZ00010", "CZ00021", "CZ00022",
        "CZ00002", "CZ00004", "CZ00005"];

    // What the computer's players carry, in the order in which it opens. Nobody goes to a match with a pistol for his first gun.
    static readonly string[] rifles = ["AR00501", "AR00601", "AR01201", "AR00511", "AR00701", "AR00801", "AR00611",
        "AR01211", "AR00521", "AR00711", "AR00811", "AR00901", "AR00531", "AR00911"];
    static readonly string[] sniperRifles = ["AS01101", "AS01111", "AS01001", "AS01601", "AS01011", "AS01021"];
    const int Choice = 5;

    /// Others read records one after another: one that is too short or too long would shift all that follow.
    public static bool IsWhole(ReadOnlySpan<byte> record)
    {
        foreach (int numbers in numbersOfItem)
        {
            int code = record.Length > Number ? record[Number..].IndexOf((byte)0) : -1;
            int length = Number + code + 1 + numbers * Number;
            if (code is < 0 or > LongestCode || length > record.Length) return false;
            record = record[length..];
        }
        return record.IsEmpty;
    }

    /// The codes of all items, in a record that is whole: first that of the soldier.
    public static string[] CodesOf(ReadOnlySpan<byte> record)
    {
        string[] codes = new string[numbersOfItem.Length];
        for (int item = 0; item < codes.Length; item++)
        {
            int length = record[Number..].IndexOf((byte)0);
            codes[item] = iuConverter.DecodeString(record.Slice(Number, length));
            record = record[(Number + length + 1 + numbersOfItem[item] * Number)..];
        }
        return codes;
    }

    /// A soldier whom nobody of these is: if there is one, such as somebody with so much experience can be, else the one that opens next.
    /// The number picks one of several.
    public static string OtherSoldier(IReadOnlyCollection<string> taken, int exp, long number, IAccounts accounts)
    {
        string[] free = Array.FindAll(soldiers, code => !taken.Contains(code));
        string[] open = Array.FindAll(free, code => accounts.IsOpenAt(exp, code));
        if (open.Length == 0) open = free[..1];
        return open[number % open.Length];
    }

    /// Only weapons that a player with so much experience can have. Among snipers nobody can change his, so that one comes first.
    public static byte[] OfComputer(int seat, int exp, eModeType mode, IAccounts accounts, string soldier = "CZ00001")
    {
        var (rifle, sniperRifle) = (Newest(rifles), Newest(sniperRifles));
        var packet = new Packet();
        packet.SetBufferForSending(256);
        Item(soldier, (uint)exp, PlainHealth, PlainLevel);
        for (int armour = 0; armour < 5; armour++) Item("", 0);
        Weapon(mode == eModeType.Sniper ? sniperRifle : rifle);
        Weapon(sniperRifle);
        for (int skill = 0; skill < 3; skill++) Item("", 0);
        byte[] record = packet.StreamBuffer.ToArray();
        packet.Release();
        return record;

        // One of the last that have opened, by the seat.
        string Newest(string[] all)
        {
            string[] open = Array.FindAll(all, code => accounts.IsOpenAt(exp, code));
            return open[^(1 + (seat - 1) % Math.Min(open.Length, Choice))];
        }

        void Weapon(string code) => Item(code, 0, 1, 1, 1, 1, 1);       // no experience, five parts of level 1

        void Item(string code, params ReadOnlySpan<uint> numbers)
        {
            packet.Write(0u);
            packet.Write(code);
            foreach (uint number in numbers) packet.Write(number);
        }
    }
}
