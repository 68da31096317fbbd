using System;
using System.Collections.Generic;
using Game;

namespace Servers;

/// A box with a surprise.
sealed class Box
{
    // A grade stands for any weapon or cartridge of that worth.
    readonly record struct Thing(int Weight, string Code, int Grade, int Least, int Most);

    static readonly Dictionary<int, Box> boxes = Read();

    readonly List<Thing> things = [];
    int weight;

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
                box = new();
                for (int i = 1; i < words.Length; i++) read[int.Parse(words[i])] = box;
                continue;
            }
            var thing = new Thing(int.Parse(words[0]), words[1], words.Length == 5 ? int.Parse(words[2]) : 0, int.Parse(words[^2]), int.Parse(words[^1]));
            box.things.Add(thing);
            box.weight += thing.Weight;
        }
        return read;
    }

    /// Gives the player one thing out of it.
    public Gift Open(Call call, long usn)
    {
        int draw = Random.Shared.Next(weight), at = 0;
        while ((draw -= things[at].Weight) >= 0) at++;
        var thing = things[at];
        var item = thing.Grade == 0 ? call.Item(thing.Code) : Any(call.Content, thing.Code == "weapon" ? "A" : "RR6", thing.Grade);
        return call.Give(usn, item, Random.Shared.Next(thing.Least, thing.Most + 1));
    }

    static ovItemInfo Any(ServerContent content, string begin, int grade)
    {
        var all = new List<ovItemInfo>();
        foreach (var item in content.All<ovItemInfo>())
            if (item.itemcode.StartsWith(begin, StringComparison.Ordinal) && item.buy_limit == grade && item.usetype == EDurationType.E) all.Add(item);
        return all[Random.Shared.Next(all.Count)];
    }
}
