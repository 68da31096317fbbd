using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text.Json;

namespace Engine;

/// A JSON text as a tree to walk freely: what is missing or of another kind reads as empty, never as an error.
public readonly struct JsonTree
{
    static readonly JsonDocumentOptions options = new() { AllowDuplicateProperties = false };

    readonly JsonElement node;

    JsonTree(JsonElement node) => this.node = node;

    /// Reads a text; false when it is no JSON, or names a member twice.
    public static bool Read(string? text, out JsonTree tree)
    {
        tree = default;
        try
        {
            if (string.IsNullOrEmpty(text)) return false;
            tree = new(JsonElement.Parse(text, options));
            return true;
        }
        catch (Exception e) when (e is JsonException or ArgumentException or InvalidOperationException)
        {
            return false;
        }
    }

    /// False for a member or item that the text does not have.
    public bool Exists => node.ValueKind != JsonValueKind.Undefined;

    public bool IsObject => node.ValueKind == JsonValueKind.Object;

    public bool IsArray => node.ValueKind == JsonValueKind.Array;

    public bool IsText => node.ValueKind == JsonValueKind.String;

    /// The number of members or items.
    public int Count => IsArray ? node.GetArrayLength() : IsObject ? node.GetPropertyCount() : 0;

    /// A member by its exact name.
    public JsonTree this[string name] => IsObject && node.TryGetProperty(name, out var member) ? new(member) : default;

    /// An item of an array.
    public JsonTree this[int index] => IsArray && index >= 0 && index < Count ? new(node[index]) : default;

    /// A text as it is, a number with the digits it was written with, an object or array as JSON; empty for null and nothing.
    public string Text => node.ValueKind switch
    {
        JsonValueKind.Undefined or JsonValueKind.Null => "",
        JsonValueKind.String => Safe(node, static n => n.GetString()!),
        _ => node.GetRawText(),
    };

    /// The value as a whole number, also when it is written as a text.
    public long Number(long otherwise = 0) =>
        long.TryParse(Text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : otherwise;

    /// The members in the order in which the text has them.
    public IEnumerable<(string Name, JsonTree Value)> Members
    {
        get
        {
            if (!IsObject) yield break;
            foreach (var member in node.EnumerateObject()) yield return (Safe(member, static m => m.Name), new(member.Value));
        }
    }

    /// The items of an array in their order.
    public IEnumerable<JsonTree> Items
    {
        get
        {
            if (!IsArray) yield break;
            foreach (var item in node.EnumerateArray()) yield return new(item);
        }
    }

    /// Escapes that stand for no character are found only when a text is taken out.
    static string Safe<T>(T source, Func<T, string> take)
    {
        try
        {
            return take(source);
        }
        catch (InvalidOperationException)
        {
            return "";
        }
    }
}
