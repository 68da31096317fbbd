/*
 * Finds the setter behind a name and keeps it: Find splits the name at its first dot, and Make
 * emits a small method that casts the component and writes the float, so that reflection is needed
 * only when a name is first asked for.
 */
using System;
using System.Collections.Generic;
using System.Reflection;
using System.Reflection.Emit;

namespace Engine;

/// Numbers of components that clips can change, by name: "Lamp.Intensity".
static class Numbers
{
    internal readonly record struct Access(Type Type, Action<Component, float> Set);

    static readonly Dictionary<string, Access?> known = [];

    /// A public property or field, or a stored one; null when there is none that holds a float.
    public static Access? Find(string name)
    {
        if (known.TryGetValue(name, out var access)) return access;
        int dot = name.IndexOf('.');
        if (dot > 0 && DataType.Named(name[..dot]) is { } type) access = Make(type, name[(dot + 1)..]);
        // A null is kept as well, so an unknown name is not searched for again.
        return known[name] = access;
    }

    static Access? Make(Type type, string name)
    {
        const BindingFlags any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.FlattenHierarchy;
        var setter = type.GetProperty(name, any) is { } property && property.PropertyType == typeof(float) ? property.GetSetMethod() : null;
        var field = type.GetField(name, any) ?? DataType.Of(type).Field(name)?.Info;
        if (setter == null && field?.FieldType != typeof(float)) return null;
        // The last argument skips the visibility checks, as a stored field need not be public.
        var method = new DynamicMethod(name, null, [typeof(Component), typeof(float)], typeof(Numbers).Module, true);
        var il = method.GetILGenerator();
        il.Emit(OpCodes.Ldarg_0);
        il.Emit(OpCodes.Castclass, type);
        il.Emit(OpCodes.Ldarg_1);
        // A public float setter goes before a field of the same name.
        if (setter != null) il.Emit(OpCodes.Callvirt, setter); else il.Emit(OpCodes.Stfld, field!);
        il.Emit(OpCodes.Ret);
        return new(type, method.CreateDelegate<Action<Component, float>>());
    }
}
