using System;
using System.IO;
using System.Linq;

namespace Game.Tests;

/// The levels that the table of maps names for matches between players.
static class PvpLevels
{
    const int FirstMap = 3002, FirstTeamMap = 3011, LastMap = 3020;

    public static object[][] Names => [.. All().Select(map => new object[] { map.Level })];      // as the cases of a test

    public static (string Level, bool Teams)[] All()
    {
        var rows = File.ReadLines(Path.Combine(Client.Content, "Scripts/Factories/BattleInfo.table"))
            .Where(line => line.Contains('|')).Select(line => line.Split('|', StringSplitOptions.TrimEntries)).ToList();
        int scene = Array.IndexOf(rows[0], "strSceneName");
        var maps = rows.Skip(1).Select(row => (Key: int.Parse(row[0]), Level: row[scene]));
        return [.. maps.Where(map => map.Key is >= FirstMap and <= LastMap).Select(map => (map.Level, map.Key >= FirstTeamMap)).Distinct()];
    }
}
