/*
 * Copies object trees, records and single values in depth. Tree first builds all bare objects and
 * components, linking each source to its copy through Twin, and only then copies the fields, so
 * that Value can exchange a reference to any part of the tree for its twin. Record and Value reach
 * each other through DataType.Copy when data is nested. The Twin links sit on the sources
 * themselves and are cleared before Tree ends, also when it fails.
 */
using System;
using System.Collections;

namespace Engine;

/// Deep copies. References inside a copied tree point into the copy; assets, templates and what lies outside stay shared.
static class Copier
{
    internal static SceneObject Tree(SceneObject source, SceneObject? parent, bool template = false, string? name = null)
    {
        var sources = Rented<SceneObject>.Take();
        try
        {
            var copy = Objects(source, null, template, name ?? source.Name + "(Clone)", sources);
            foreach (var o in sources)
                foreach (var component in o.components) component.data.Copy(component, component.Twin!);
            if (parent != null) copy.Hang(parent);   // only now: it may hang within its own source
            return copy;
        }
        finally
        {
            // A Twin left behind would make later copies of other trees point into this one.
            foreach (var o in sources)
            {
                o.Twin = null;
                foreach (var component in o.components) component.Twin = null;
            }
            Rented<SceneObject>.Return(sources);
        }
    }

    static SceneObject Objects(SceneObject source, SceneObject? parent, bool template, string name,
        System.Collections.Generic.List<SceneObject> sources)
    {
        var copy = source.CopyBare(name, parent, template);
        source.Twin = copy;
        sources.Add(source);
        foreach (var component in source.components)
        {
            var twin = (Component)component.data.Make();
            twin.Join(copy, component.data);
            twin.Name = component.Name;
            component.Twin = twin;
        }
        // Children get their copies under the new parent and keep their names; only the top one is
        // renamed.
        foreach (var child in source.children) Objects(child, copy, template, child.Name, sources);
        return copy;
    }

    internal static object Record(object source)
    {
        var type = DataType.Of(source.GetType());
        var copy = type.Make();
        type.Copy(source, copy);
        return copy;
    }

    internal static object? Value(object? value)
    {
        switch (value)
        {
            case null: return null;
            case EngineObject thing: return thing.Twin == null ? thing : thing.Twin;
            case string: return value;
            case Array array:
                var items = (Array)array.Clone();
                // Clone has already copied primitive elements. Others, such as references and
                // nested records, still point at the source's items and are replaced one by one.
                if (!array.GetType().GetElementType()!.IsPrimitive)
                    for (int i = 0; i < items.Length; i++) items.SetValue(Value(items.GetValue(i)), i);
                return items;
            case IList list:
                var copy = (IList)Activator.CreateInstance(value.GetType())!;
                foreach (var item in list) copy.Add(Value(item));
                return copy;
        }
        // A boxed int or an enum value comes back as it is.
        return value.GetType().IsDefined(typeof(StoredAttribute), false) ? Record(value) : value;
    }
}
