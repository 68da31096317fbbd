using System;

namespace Servers;

// What a player is given, and what is taken from him.
public sealed partial class Call
{
    const string Grenade = "KZ200001";

    /// A serial number for something that can be owned.
    public long NewSerial() => Get<long>($"update counters set value = value + 1 where name = 'isn' returning value");

    /// A new player begins with a soldier, a mercenary, three weapons and some grenades.
    public long NewAccount()
    {
        long usn = Get<long>($"insert into accounts (last_login_date) values ('') returning usn");
        foreach (string code in (ReadOnlySpan<string>)["CZ00001", "CY00101"]) GiveCharacter(usn, code);
        foreach (string code in (ReadOnlySpan<string>)["AR00501", "AS01101", "AS01101"]) GiveWeapon(usn, code, 1);
        GiveItem(usn, Grenade, 30);
        return usn;
    }

    public long GiveCharacter(long usn, string code)
    {
        long isn = NewSerial();
        Run($"insert into characters (isn, usn, itemcode) values ({isn}, {usn}, {code})");
        return isn;
    }

    public long GiveWeapon(long usn, string code, int stars)
    {
        long isn = NewSerial();
        Run($"insert into weapons (isn, usn, itemcode, gun_star) values ({isn}, {usn}, {code}, {Math.Max(1, stars)})");
        return isn;
    }

    /// Adds to what the player has of the item already.
    public long GiveItem(long usn, string code, int count)
    {
        long isn = Get<long>($"update items set use_cnt = use_cnt + {count} where usn = {usn} and itemcode = {code} returning isn");
        if (isn != 0) return isn;
        isn = NewSerial();
        Run($"insert into items (isn, usn, itemcode, use_cnt, startdate) values ({isn}, {usn}, {code}, {count}, {Now})");
        return isn;
    }
}
