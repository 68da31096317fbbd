using System;
using Game;

namespace Servers;

/// A player's character, armour, weapons and skills as they travel: for each a serial number, a code, and some numbers.
public static class Loadout
{
    public const int LongestCode = 16;
    const int Number = sizeof(uint);
    const uint PlainHealth = 100, PlainLevel = 10;

    static readonly int[] NumbersOfItem = [3, 1, 1, 1, 1, 1, 6, 6, 1, 1, 1];

    // What the computer's players are and carry, by their seats: things that a beginner can have too.
    static readonly string[] Soldiers = ["CZ00001", "CZ00002", "CZ00003", "CZ00004"];
    static readonly string[] Rifles = ["AR00501", "AR00301", "AR00601", "AR00401", "AR00511"];
    static readonly string[] SniperRifles = ["AS01101", "AS01001", "AS01011"];

    /// Others read records one after another: one that is too short or too long would shift all that follow.
    public static bool IsWhole(ReadOnlySpan<byte> record)
    {
        foreach (int numbers in NumbersOfItem)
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

    /// Among snipers nobody can change his weapon, so that one comes first.
    public static byte[] OfComputer(int seat, int exp, eModeType mode)
    {
        var (rifle, sniperRifle) = (Rifles[(seat - 1) % Rifles.Length], SniperRifles[(seat - 1) % SniperRifles.Length]);
        var packet = new Packet();
        packet.SetBufferForSending(256);
        Item(Soldiers[(seat - 1) % Soldiers.Length], (uint)exp, PlainHealth, PlainLevel);
        for (int armour = 0; armour < 5; armour++) Item("", 0);
        Weapon(mode == eModeType.Sniper ? sniperRifle : rifle);
        Weapon(sniperRifle);
        for (int skill = 0; skill < 3; skill++) Item("", 0);
        byte[] record = packet.StreamBuffer.ToArray();
        packet.Release();
        return record;

        void Weapon(string code) => Item(code, 0, 1, 1, 1, 1, 1);       // no experience, five parts of level 1

        void Item(string code, params ReadOnlySpan<uint> numbers)
        {
            packet.Write(0u);
            packet.Write(code);
            foreach (uint number in numbers) packet.Write(number);
        }
    }
}
