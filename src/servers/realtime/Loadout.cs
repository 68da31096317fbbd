using System;
using Game;

namespace Servers;

/// A player's character, armour, weapons and skills as they travel: for each a serial number, a code, and some numbers.
public static class Loadout
{
    public const int LongestCode = 16;
    const int Number = sizeof(uint);
    const uint PlainHealth = 100, PlainLevel = 10;

    static readonly int[] numbersOfItem = [3, 1, 1, 1, 1, 1, 6, 6, 1, 1, 1];

    // What the computer's players are and carry, in the order in which it opens.
    static readonly string[] soldiers = ["CZ00001", "CZ00003", "CZ00006", "CZ00008", "CZ00010", "CZ00002", "CZ00004", "CZ00005"];
    static readonly string[] rifles = ["AR00501", "AR00301", "AR00601", "AR01201", "AR00511", "AR00701", "AR00801", "AR00401", "AR00611",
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

    /// The code of the first item, in a record that is whole.
    public static string SoldierOf(ReadOnlySpan<byte> record) =>
        iuConverter.DecodeString(record.Slice(Number, record[Number..].IndexOf((byte)0)));

    /// Only what a player of that rank can have. Among snipers nobody can change his weapon, so that one comes first.
    public static byte[] OfComputer(int seat, int exp, eModeType mode, IAccounts accounts)
    {
        var (rifle, sniperRifle) = (Newest(rifles), Newest(sniperRifles));
        var packet = new Packet();
        packet.SetBufferForSending(256);
        Item(Newest(soldiers), (uint)exp, PlainHealth, PlainLevel);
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
            string[] open = Array.FindAll(all, code => accounts.IsOpenToRankAt(exp, code));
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
