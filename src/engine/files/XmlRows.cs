using System.Collections.Generic;
using System.IO;
using System.Xml;

namespace Engine;

/// Reads tables that are kept as XML: every element of one name is a row, its children are the columns.
public static class XmlRows
{
    /// The rows in document order, each with its columns (local name, inner text) in theirs; a malformed text throws
    /// XmlException at its fault.
    public static IEnumerable<List<(string Name, string Text)>> Read(string text, string element)
    {
        using var reader = XmlReader.Create(new StringReader(text),
            new() { DtdProcessing = DtdProcessing.Prohibit, IgnoreComments = true });
        while (reader.Read())
        {
            if (reader.NodeType != XmlNodeType.Element || reader.LocalName != element) continue;
            yield return Columns(reader);
        }
    }

    static List<(string, string)> Columns(XmlReader reader)
    {
        var columns = new List<(string, string)>();
        if (reader.IsEmptyElement) return columns;
        var depth = reader.Depth;
        reader.Read();
        while (reader.Depth > depth)
        {
            if (reader.NodeType == XmlNodeType.Element) columns.Add((reader.LocalName, InnerText(reader)));
            else reader.Read();
        }
        return columns;
    }

    /// The text of an element and all it holds; leaves the reader behind the element.
    static string InnerText(XmlReader reader)
    {
        using var inner = reader.ReadSubtree();
        var text = "";
        while (inner.Read())
            if (inner.NodeType is XmlNodeType.Text or XmlNodeType.CDATA or XmlNodeType.SignificantWhitespace) text += inner.Value;
        inner.Close();
        reader.Read();
        return text;
    }
}
