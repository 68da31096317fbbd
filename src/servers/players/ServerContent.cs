using System;
using System.Collections.Generic;
using System.IO;
using System.Xml.Linq;
using Engine;
using Game;

namespace Servers;

/// The game's data tables as the servers read them: from the packed content and with objects of their own, so that they stay whatever
/// becomes of the client in the same program.
public sealed class ServerContent
{
    readonly Dictionary<Type, ovFactoryBase> tables = [];
    WordList forbidden = new("");

    /// What a step of the game needs to open, by the last number of the step: so much experience, or so many matches.
    public Dictionary<int, (bool IsByMatches, int Needed)> Openings { get; } = [];

    /// From which step on something is sold, by its item code.
    public Dictionary<string, int> Locks { get; } = [];

    /// How much experience something needs before it is sold, by its item code.
    public Dictionary<string, int> Needed { get; } = [];

    /// From the folder that the patch server serves.
    public ServerContent(string folder)
    {
        if (!Directory.Exists(folder)) return;
        foreach (string file in Directory.GetFiles(folder, "Factories" + Bundle.Extension, SearchOption.AllDirectories))
            ReadTables(Bundle.Unpack("Factories", File.ReadAllBytes(file)));
        if (Path.Combine(folder, "BuiltIn" + Bundle.Extension) is var builtIn && File.Exists(builtIn))
            ReadTexts(Bundle.Unpack("", File.ReadAllBytes(builtIn)));
    }

    // Only those that name no records of others.
    void ReadTables(IAssetSource source)
    {
        foreach (string name in (ReadOnlySpan<string>)["ItemInfo", "ShopInfo", "ItemPackageInfo", "WeaponSelectTable",
            "ExpTableInfo", "CharacterLevelData", "VIPInfo", "TierInfo", "RankInfo", "ModeInfo", "WeaponDisassembleData",
            "WeaponEvolutionData", "WeaponExtractionData", "CartridgeTableInfo", "Achievements", "QuestInfo",
                "EventMissionInfo", "QuestEvent", "SendTroopInfo", "InviteMission", "GunRecordMissionInfo", "GameItemBoxInfo"])
        {
            if (source.Find("Factories/" + name, ".table") is not { } file) continue;
            var table = TableReader.Read(file);
            table.BuildItemDictionary();
            tables[table.GetBaseTypeFactory()] = table;
        }
    }

    void ReadTexts(IAssetSource source)
    {
        if (source.Find("ETC/UnlockTable", ".txt") is { } table)
            foreach (var row in XElement.Parse(table.Text).Elements())
            {
                if (row.Element("UnlcokContentID") is not { Value: not "" }) continue;      // it only keeps its number
                (bool byMatches, int needed, string code) = (row.Element("UnlockConditionType")!.Value != "Exp",
                    (int)row.Element("UnlockConditionValue")!, row.Element("UnlcokContentID")!.Value);
                Openings[(int)row.Element("LastIndex")!] = (byMatches, needed);
                Locks[code] = (int)row.Element("UnlockIndex")!;
                if (!byMatches) Needed[code] = Locks[code] <= Schema.FirstStep ? 0 : needed;
            }
        forbidden = new(source.Find("ETC/Filter_Nick", ".txt")?.Text ?? "");
    }

    /// The record of that key, or none.
    public T? Find<T>(int key) where T : ovFactoryItemBase => tables.TryGetValue(typeof(T), out var table) ? (T?)table.GetItem(key) : null;

    /// All records in the table's order.
    public IEnumerable<T> All<T>() where T : ovFactoryItemBase
    {
        if (!tables.TryGetValue(typeof(T), out var table)) yield break;
        foreach (var record in table.listItems) yield return (T)record;
    }

    /// What lies in the package of that item, or none.
    public ovItemPackageInfo? Package(int item)
    {
        foreach (var record in All<ovItemPackageInfo>())
            if (Util.GetFactoryIndexFromItemCode(record.itemcode) == item) return record;
        return null;
    }

    /// The level that so much experience makes.
    public int Level(EExpType kind, long exp)
    {
        int level = 1;
        var table = Find<ovExpTableInfo>((int)kind);
        if (table != null)
            foreach (var row in table.Table)
                if (row.exp <= exp) level = row.level;
        return level;
    }

    /// Where that level begins; for one that is not there, the nearest.
    public int ExperienceOf(EExpType kind, int level)
    {
        var rows = Find<ovExpTableInfo>((int)kind) is var table && table != null ? table.Table : [];
        return rows.Length == 0 ? 0 : rows[Math.Clamp(level, 1, rows.Length) - 1].exp;
    }

    /// The rank that so much experience gives a player.
    public int RankAt(long exp) => Find<ovRankInfo>(Level(EExpType.User, exp)) is var rank && rank != null ? rank.rankIndex : 0;

    /// What a name holds that no name may hold; empty when it is fine.
    public string ForbiddenIn(string name) => forbidden.FindIn(name)?.Found ?? "";
}
