/*
 * Reads the boxes once from the list "Boxes" into a table by item number, and opens them for
 * players. Open picks an entry, by weight or as the player's first, turns it into the items it may
 * stand for, and gives one of these at random through the call. The table is only read after that;
 * what a player has claimed is kept in the database.
 */
using System;
using System.Collections.Generic;
using Game;

namespace Servers;

/// A box with a surprise.
sealed class Box
{
    /// A grade stands for any weapon or cartridge of that worth.
    public readonly record struct Thing(int Weight, string Code, int Grade, int Least, int Most)
    {
        /// All that it may be.
        public List<ovItemInfo> Items(ServerContent content)
        {
            var items = new List<ovItemInfo>();
            // Without a grade the code is a prefix, so a shortened one stands for every item that
            // begins with it.
            string begin = Grade == 0 ? Code : Code == "weapon" ? "A" : "RR6";
            foreach (var item in content.All<ovItemInfo>())
                if (item.itemcode.StartsWith(begin, StringComparison.Ordinal)
                    && (Grade == 0 || item.buy_limit == Grade && item.usetype == EDurationType.E)) items.Add(item);
            return items;
        }
    }

    static readonly Dictionary<int, Box> boxes = Read();

    int weight, number;
    Thing? first;

    public List<Thing> Things { get; } = [];

    /// The box of an item, or none.
    public static Box? Of(int item) => boxes.GetValueOrDefault(item);

    static Dictionary<int, Box> Read()
    {
        var read = new Dictionary<int, Box>();
        Box box = new();
        foreach (string[] words in Lists.Read("Boxes"))
        {
            if (words[0] == "box")
            {
                box = new() { number = int.Parse(words[1]) };
                // All numbers on the line share one box, and the first of them names its claim: a
                // first opening under one number counts for the others too.
                for (int i = 1; i < words.Length; i++) read[int.Parse(words[i])] = box;
                continue;
            }
            bool isFirst = words[0] == "first";
            // Five words mean that a grade stands between code and counts. The first gift has no
            // weight, as it is kept out of the draw.
            var thing = new Thing(isFirst ? 0 : int.Parse(words[0]), words[1],
                words.Length == 5 ? int.Parse(words[2]) : 0, int.Parse(words[^2]), int.Parse(words[^1]));
            if (isFirst)
            {
                box.first = thing;
                continue;
            }
            box.Things.Add(thing);
            box.weight += thing.Weight;
        }
        return read;
    }

    /// Gives the player one thing out of it.
    public Gift Open(Call call, long usn)
    {
        // The row goes in only once per player and box, so a count of 0 means that he has had his
        // first gift.
        bool isFirst = first != null && call.Run($"insert or ignore into claims values ({usn}, {"box " + number}, {call.Now})") > 0;
        var thing = isFirst ? first!.Value : Draw();
        var items = thing.Code == "weapon" ? OpenedWeapons(call, usn, thing) : thing.Items(call.Content);
        if (isFirst) items = NewTo(call, usn, items);
        return call.Give(usn, items[Random.Shared.Next(items.Count)], Random.Shared.Next(thing.Least, thing.Most + 1));
    }

    Thing Draw()
    {
        // With weights 3 and 5, a draw of 4 leaves 1 after the first entry and falls below zero at
        // the second, which is taken.
        int draw = Random.Shared.Next(weight), at = 0;
        while ((draw -= Things[at].Weight) >= 0) at++;
        return Things[at];
    }

    // What he does not have yet, if there is any.
    static List<ovItemInfo> NewTo(Call call, long usn, List<ovItemInfo> items)
    {
        var held = call.All($"select itemcode from weapons where usn = {usn}", row => row.GetString(0));
        var fresh = items.FindAll(item => !held.Contains(item.itemcode));
        return fresh.Count > 0 ? fresh : items;
    }

    // Who has opened no weapon of that grade yet gets one of the best grade that he has.
    static List<ovItemInfo> OpenedWeapons(Call call, long usn, Thing thing)
    {
        long step = Math.Max(1, call.Get<long>($"select UnlockIndex from accounts where usn = {usn}"));
        // A weapon without a lock entry counts as out of reach.
        var opened = thing.Items(call.Content)
            .FindAll(weapon => call.Content.Locks.GetValueOrDefault(weapon.itemcode, int.MaxValue) <= step);
        return opened.Count > 0 || thing.Grade == 1 ? opened : OpenedWeapons(call, usn, thing with { Grade = thing.Grade - 1 });
    }
}
