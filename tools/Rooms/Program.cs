/*
 * Counts how often a name in one room of the client stands for something declared in another. The
 * sources are bound as one compilation with the libraries, then searched in parallel into one bag
 * of uses. Four arguments print the places where the third uses the fourth; otherwise the bag is
 * counted into a table whose rows use its columns.
 */
using System;
using System.Collections.Concurrent;
using System.IO;
using System.Linq;
using System.Reflection;
using System.Threading.Tasks;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Rules;

// Which room of the client uses which, and how often. With the names of two rooms: where the first one uses the second.
string game = Path.GetFullPath(args[0]), assemblies = Path.GetFullPath(args[1]);
var options = new CSharpParseOptions(LanguageVersion.Latest);
var trees = Directory.EnumerateFiles(game, "*.cs", SearchOption.AllDirectories)
    .Where(file => Rooms.FloorOf(Rooms.Of(file)) != Rooms.Nowhere).AsParallel()
    .Select(file => CSharpSyntaxTree.ParseText(File.ReadAllText(file), options, file)).ToArray();
// Names that do not bind are passed over in silence, so a library missing here lowers the counts.
var libraries = Directory.EnumerateFiles(Path.GetDirectoryName(typeof(object).Assembly.Location)!, "*.dll")
    .Concat(Directory.EnumerateFiles(assemblies, "*.dll")).Where(IsManaged).Select(file => MetadataReference.CreateFromFile(file));
var client = CSharpCompilation.Create("Game", trees, libraries, new(OutputKind.DynamicallyLinkedLibrary, allowUnsafe: true));

var uses = new ConcurrentBag<(string From, string To, string Place)>();
Parallel.ForEach(trees, tree =>
{
    var model = client.GetSemanticModel(tree);
    string from = Rooms.Of(tree.FilePath);
    foreach (var name in tree.GetRoot().DescendantNodes(static node => node is not AttributeListSyntax).OfType<SimpleNameSyntax>())
        if (model.GetSymbolInfo(name).Symbol is { } symbol && Rooms.Of(symbol) is { } to && to != from)
            uses.Add((from, to, $"{Path.GetRelativePath(game, tree.FilePath)}:{name.GetLocation().GetLineSpan().StartLinePosition.Line + 1} {name}"));
});

if (args.Length == 4)
{
    foreach (var (_, _, place) in uses.Where(use => use.From == args[2] && use.To == args[3]).OrderBy(use => use.Place)) Console.WriteLine(place);
    return;
}
var counts = uses.CountBy(use => (use.From, use.To)).ToDictionary();
// The top floor comes first in rows and columns alike, so a number left of a row's own floor is a
// use upward. The root has no row or column here, though its uses are in the bag.
string[] rooms = [.. Rooms.Floors.Reverse().SelectMany(floor => floor)];
Console.WriteLine("uses".PadRight(13) + string.Concat(rooms.Select(room => room[..Math.Min(6, room.Length)].PadLeft(7))));
foreach (var floor in Rooms.Floors.Reverse())
{
    Console.WriteLine();
    foreach (string from in floor)
        Console.WriteLine(from.PadRight(13) + string.Concat(rooms.Select(to => $"{(counts.TryGetValue((from, to), out int n) ? n : "·")}".PadLeft(7))));
}

// GetAssemblyName throws on native libraries, which may lie among the managed ones. Game.dll is
// left out because its types come from the sources, and would otherwise be there twice.
static bool IsManaged(string file)
{
    try
    {
        return Path.GetFileName(file) != "Game.dll" && AssemblyName.GetAssemblyName(file) != null;
    }
    catch (BadImageFormatException)
    {
        return false;
    }
}
