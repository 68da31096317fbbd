using System;
using System.Collections.Immutable;
using System.IO;
using System.Linq;
using Microsoft.CodeAnalysis;

namespace Rules;

/// The rooms of the client, that is, the folders of src/game, and the floors they stand on. A room uses those on its own floor and
/// below. The files that lie in src/game itself are the root: they put the house together, and everybody may use them.
static class Rooms
{
    public static readonly string[][] Floors =
    [
        ["core"],
        ["data"],
        ["ui", "sound", "scenes", "platform", "net", "web", "webapi", "dataservice"],
        ["match", "level", "actors", "ai", "combat", "skills", "hud", "presentation"],
        ["lobby", "inventory", "shop", "quests", "social", "clan"],
        ["diagnostics"],
    ];

    public const int Root = -1, Nowhere = -2;
    public const string Words = "Shared";       // the class whose words stand for what they return

    static readonly ImmutableDictionary<string, int> floors =
        Floors.SelectMany((rooms, floor) => rooms.Select(room => (room, floor))).ToImmutableDictionary(one => one.room, one => one.floor);

    /// The room of a file; "" for the root.
    public static string Of(string path)
    {
        path = path.Replace('\\', '/');
        int begin = path.LastIndexOf("/src/game/", StringComparison.Ordinal) + "/src/game/".Length;
        int end = path.IndexOf('/', begin);
        return end < 0 ? "" : path[begin..end];
    }

    public static int FloorOf(string room) => room == "" ? Root : floors.TryGetValue(room, out int floor) ? floor : Nowhere;

    /// Where a symbol of the client is to be found; null for those of others. A class in several rooms counts for the lowest,
    /// a partial method for where it is called for, an override for what it overrides.
    public static string? Of(ISymbol symbol)
    {
        symbol = symbol.OriginalDefinition;
        if (symbol is IMethodSymbol { ReducedFrom: { } extension }) symbol = extension;
        while (Overridden(symbol) is { DeclaringSyntaxReferences.Length: > 0 } first) symbol = first.OriginalDefinition;
        if (symbol is IPropertySymbol { ContainingType.Name: Words } word) symbol = word.Type;
        string? lowest = null;
        foreach (var part in symbol.DeclaringSyntaxReferences)
        {
            string path = part.SyntaxTree.FilePath, room = Of(path);
            int higher = lowest == null ? -1 : FloorOf(room) - FloorOf(lowest);
            if (higher < 0 || higher == 0 && Path.GetFileNameWithoutExtension(path) == symbol.Name) lowest = room;
        }
        return lowest;
    }

    static ISymbol? Overridden(ISymbol symbol) => symbol switch
    {
        IMethodSymbol method => method.OverriddenMethod,
        IPropertySymbol property => property.OverriddenProperty,
        _ => null
    };
}
