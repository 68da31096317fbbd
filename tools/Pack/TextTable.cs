/*
 * Turns the lists of texts in the built-in content into one XML table that takes their place. Join
 * takes the lists out of the bundle, has Read check their lines and fill one dictionary, and hands
 * that to Write, which returns the bytes. As the lists share the dictionary, an id may occur only
 * once over all of them; as it is sorted, the order of the files does not change that of the
 * nodes.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text;
using System.Text.RegularExpressions;
using System.Xml;
using Engine;

namespace Pack;

/// Joins the lists of texts into the one table that the game reads. "content/BuiltIn/ETC/Texts/README.md" tells their form.
public static partial class TextTable
{
    const string Table = "ETC/LanguageTableENG", Lists = "ETC/Texts/";

    /// In the order of the lists' columns.
    static readonly string[] languages = ["strStandardString", "strLanguageString",
        "strSpanishString", "strPortugalString", "strRussianString"];

    public static void Join(ContentTree content)
    {
        var lists = content.BuiltIn.Files.FindAll(file => file.Name.StartsWith(Lists, StringComparison.Ordinal));
        if (lists.Count == 0) return;
        // Everything under the folder goes, though only the .tsv files are read, so notes beside
        // the lists stay out of the bundle too.
        content.BuiltIn.Files.RemoveAll(lists.Contains);
        var texts = new SortedDictionary<int, string[]>();
        foreach (var list in lists.Where(file => file.Path.EndsWith(".tsv", StringComparison.Ordinal))) Read(content, list, texts);
        var table = Write(texts);
        content.BuiltIn.Files.Add(new(Table, Path.ChangeExtension(lists[0].Path, ".txt"), () => table));
    }

    static void Read(ContentTree content, AssetFile file, SortedDictionary<int, string[]> texts)
    {
        var lines = file.Text.Split('\n');
        for (var i = 0; i < lines.Length; i++)
        {
            if (lines[i].Length == 0 || lines[i][0] == '#') continue;
            var cells = lines[i].Split('\t');
            // The first test that fails ends the chain, and such a line adds nothing to texts.
            // Edges are tested before \s becomes a space, so a text that must begin or end with a
            // space writes it as \s.
            if (!int.TryParse(cells[0], out var id) || id <= 0 || cells.Length != languages.Length + 1)
                Fail($"Expected an id and {languages.Length} texts, parted by tabs.");
            else if (cells.Any(cell => cell.Trim() != cell || cell == ""))
                Fail($"Text {id} is missing in a language, or has a space at its edge.");
            else if (Array.Exists(cells[2..], cell => Places(cell) != Places(cells[1])))
                Fail($"Text {id} does not have the same places to fill in all languages.");
            else if (!texts.TryAdd(id, Array.ConvertAll(cells[1..], cell => cell.Replace("\\n", "\n").Replace("\\s", " "))))
                Fail($"There are two texts {id}.");

            void Fail(string message) => content.Fail(file.Path, i + 1, message);
        }
    }

    /// <summary>
    /// Order and repeats do not count, but the format inside the braces does: "{1} of {0}, {0}"
    /// gives "{0} {1}", while "{0:N0}" differs from "{0}".
    /// </summary>
    static string Places(string text) => string.Join(' ', Place().Matches(text).Select(place => place.Value).Distinct().Order());

    static byte[] Write(SortedDictionary<int, string[]> texts)
    {
        var table = new MemoryStream();
        // The writer holds text back until it is disposed, so this block has to end before
        // ToArray.
        using (var xml = XmlWriter.Create(table, new() { Encoding = new UTF8Encoding(false), Indent = true, IndentChars = "" }))
        {
            xml.WriteStartElement("Texts");
            foreach (var (id, words) in texts)
            {
                xml.WriteStartElement("Node");
                xml.WriteElementString("iFactoryIndex", id.ToString());
                for (var i = 0; i < words.Length; i++) xml.WriteElementString(languages[i], words[i]);
                xml.WriteEndElement();
            }
            xml.WriteEndElement();
        }
        return table.ToArray();
    }

    [GeneratedRegex(@"\{\d+[^}]*\}")]
    private static partial Regex Place();
}
