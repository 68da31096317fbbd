/*
 * Describes one stored field and decides whether a copy may take over its value unchanged.
 * PlainCopier emits a single method that moves all such fields of a type, and DataType.Copy runs
 * it before it sends the remaining fields through Copier.Value.
 */
using System;
using System.Collections.Generic;
using System.Reflection;
using System.Reflection.Emit;

namespace Engine;

/// A field that templates set and copies carry.
public sealed class StoredField(FieldInfo info, string name)
{
    public readonly FieldInfo Info = info;
    public readonly string Name = name;
    public Type Type => Info.FieldType;

    /// Its value can be taken over as it stands.
    internal readonly bool Plain = IsPlain(info.FieldType);

    /// <summary>
    /// An int, a string or an enum is plain. Object and interface fields are not, because only the
    /// value at run time shows whether it needs a copy or a twin.
    /// </summary>
    static bool IsPlain(Type type) =>
        !typeof(Component).IsAssignableFrom(type) && type != typeof(SceneObject)
            && type != typeof(EngineObject) && type != typeof(object) && !type.IsInterface
        && !type.IsArray && !IsList(type) && !type.IsDefined(typeof(StoredAttribute), false);

    internal static bool IsList(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>);

    /// One compiled method that takes over all plain fields of a type.
    internal static Action<object, object> PlainCopier(DataType type)
    {
        var method = new DynamicMethod("copy", null, [typeof(object), typeof(object)], typeof(StoredField).Module, true);
        var il = method.GetILGenerator();
        // A struct arrives boxed, and Unbox gives the address inside the box, so the store changes
        // the caller's instance and not a copy on the stack.
        var cast = type.Type.IsValueType ? OpCodes.Unbox : OpCodes.Castclass;
        foreach (var field in type.Fields)
        {
            if (!field.Plain) continue;
            // Argument 1 is the copy and argument 0 the source: Stfld wants the receiving object
            // below the value.
            il.Emit(OpCodes.Ldarg_1);
            il.Emit(cast, type.Type);
            il.Emit(OpCodes.Ldarg_0);
            il.Emit(cast, type.Type);
            il.Emit(OpCodes.Ldfld, field.Info);
            il.Emit(OpCodes.Stfld, field.Info);
        }
        il.Emit(OpCodes.Ret);
        return method.CreateDelegate<Action<object, object>>();
    }
}
