using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using System.Text.RegularExpressions;
using Engine;
using Game;

namespace Pack;

/// A class relies on every stored object or component that it does not mark with `?`, so its template must name them all.
public sealed partial class WidgetCheck(IEnumerable<AssetFile> templates)
{
    readonly NullabilityInfoContext marks = new();

    // What others build on may leave something to them; it is checked as a part of theirs.
    readonly HashSet<string> used = [.. templates.SelectMany(file => Use().Matches(file.Text)).Select(use => use.Groups[1].Value)];

    [GeneratedRegex(" use=[\"']([^\"']+)")]
    private static partial Regex Use();

    public IEnumerable<string> Problems(AssetFile file, SceneObject template) => IsUsed(file.Name) ? [] :
        from component in template.AllInChildren<Component>()
        where component.GetType().Assembly == typeof(Core).Assembly
        from field in DataType.Of(component.GetType()).Fields
        where IsNeeded(field) && field.Info.GetValue(component) == null
        select $"{component.GetType().Name} on '{component.Object.Name}' needs its '{field.Name}' (or a ? on the field, if it may lack).";

    // A template of the same bundle is named without it.
    bool IsUsed(string name) => used.Contains(name) || used.Contains(name[(name.IndexOf('/') + 1)..]);

    bool IsNeeded(StoredField field) => (field.Type == typeof(SceneObject) || field.Type.IsSubclassOf(typeof(Component)))
        && marks.Create(field.Info).ReadState == NullabilityState.NotNull;
}
