using System.Collections;
using System.Reflection;
using System.Text;

namespace Game.Tests;

/// Finds what a game leaves in static fields of the client after everything was put back: each class must see to its own.
static class Leftovers
{
    static readonly string[] kept = ["PacketWriter._pool", "QZManager.digitNames", "ovFactoryItemBase.runTimeFields",
        "DynamicUI.tenths", "DynamicText.written", "DamageCalculator.attack"];   // spare buffers, and what is worked out once
    static Dictionary<FieldInfo, string>? clean;

    /// To be called before the first game of the process.
    public static void Begin() => clean ??= Look();

    public static void Check()
    {
        var old = clean!;
        clean = Look();     // one test tells of it, the next ones go on
        foreach (var (field, now) in clean)
            if (old.TryGetValue(field, out var before) && now != before)
                Assert.Fail($"{field.DeclaringType}.{field.Name} outlives the game: {before} became {now}");
    }

    static Dictionary<FieldInfo, string> Look()
    {
        var found = new Dictionary<FieldInfo, string>();
        foreach (var type in typeof(Core).Assembly.GetTypes())
            if (!type.ContainsGenericParameters && !type.Name.StartsWith('<'))
                foreach (var field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
                    if (!field.IsLiteral && !kept.Contains($"{type.Name}.{field.Name}")) found[field] = Describe(field.GetValue(null), 2);
        return found;
    }

    static string Describe(object? value, int depth)
    {
        var type = value?.GetType();
        if (value == null || type!.IsPrimitive || type.IsEnum || value is string or DateTime) return $"{value}";
        if (value is string[] texts) return string.Join(", ", texts);
        if (value is ICollection list) return $"{type.Name} of {list.Count}";
        if (depth == 0 || type.Assembly != typeof(Core).Assembly) return type.Name;
        var text = new StringBuilder(type.Name);
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
            text.Append($" {field.Name}={Describe(field.GetValue(value), depth - 1)}");
        return text.ToString();
    }
}
