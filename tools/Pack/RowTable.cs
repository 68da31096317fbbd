/*
 * Rewrites the tab-parted tables of the built-in bundle as XML, where each cell becomes an element
 * named after its column. The outer Convert picks the files and replaces them in the bundle's own
 * list; the inner one builds a new file in memory and leaves the source on disk alone.
 */
using System;
using System.IO;
using System.Text;
using System.Xml;
using Engine;

namespace Pack;

/// Makes the small tables of "ETC" (columns parted by tabs, named in the first line) into the form that the game reads: a node a row.
public static class RowTable
{
    const string Folder = "ETC/", Extension = ".tsv";

    public static void Convert(ContentTree content)
    {
        var files = content.BuiltIn.Files;
        // The last slash must be the one that ends the folder's name: "ETC/a" is taken, "ETC/b/a"
        // is not.
        for (var i = 0; i < files.Count; i++)
            if (files[i].Name.StartsWith(Folder, StringComparison.Ordinal) && files[i].Name.LastIndexOf('/') == Folder.Length - 1
                && files[i].Path.EndsWith(Extension, StringComparison.Ordinal))
                files[i] = Convert(content, files[i]);
    }

    static AssetFile Convert(ContentTree content, AssetFile file)
    {
        var table = new MemoryStream();
        string[]? columns = null;
        using (var xml = XmlWriter.Create(table, new() { Encoding = new UTF8Encoding(false), Indent = true, IndentChars = "" }))
        {
            xml.WriteStartElement("Rows");
            var lines = file.Text.Split('\n');
            for (var line = 0; line < lines.Length; line++)
            {
                // Skipped before the columns are known, so remarks may stand above the heading.
                // They still count in the line number of an error.
                if (lines[line].Length == 0 || lines[line][0] == '#') continue;
                var cells = lines[line].Split('\t');
                if (columns == null) columns = cells;
                else if (cells.Length != columns.Length)
                    content.Fail(file.Path, line + 1, $"There are {cells.Length} cells for {columns.Length} columns.");
                else
                {
                    xml.WriteStartElement("Node");
                    for (var i = 0; i < cells.Length; i++) xml.WriteElementString(columns[i], cells[i]);
                    xml.WriteEndElement();
                }
            }
            xml.WriteEndElement();
        }
        // Taken after the writer is disposed, which writes out what it still holds. The name
        // stays, so lookups by name go on working, while the path gets the new extension.
        var bytes = table.ToArray();
        return new(file.Name, Path.ChangeExtension(file.Path, ".txt"), () => bytes);
    }
}
