using System;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Engine;

/// Records, lists and maps to JSON text and back; a record's members are its public fields, by name and in their order.
public static class JsonRecord
{
    static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,   // the files stay readable in every language
        NumberHandling = JsonNumberHandling.AllowReadingFromString | JsonNumberHandling.AllowNamedFloatingPointLiterals,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { FieldsOnly } },
    };

    /// Reads a record: missing members keep their defaults, unknown ones are ignored. False when the text cannot be read as one.
    public static bool Read<T>(string? text, out T record) where T : class
    {
        record = null!;
        try
        {
            if (!string.IsNullOrEmpty(text)) record = JsonSerializer.Deserialize<T>(text, options)!;
        }
        catch (Exception e) when (e is JsonException or NotSupportedException or ArgumentException or InvalidOperationException) { }
        return record != null;
    }

    /// The value as JSON on one line.
    public static string Write(object? value) => JsonSerializer.Serialize(value, options);

    static void FieldsOnly(JsonTypeInfo type)
    {
        for (var i = type.Properties.Count - 1; i >= 0; i--)
            if (type.Properties[i].AttributeProvider is System.Reflection.PropertyInfo) type.Properties.RemoveAt(i);
    }
}
