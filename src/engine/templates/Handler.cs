/*
 * Wraps one method so that it can be called with loosely typed values. Takes tests a single value
 * and converts it; Invoke then runs the method, through a compiled delegate for up to one
 * parameter and through reflection for more. Steps that the method returns are handed to Run on
 * the target, which must then be a Component. The compiled way converts nothing, so a single value
 * has to pass Takes first.
 */
using System;
using System.Reflection;
using System.Reflection.Emit;

namespace Engine;

/// A method that can be called by name. One that makes steps has them run on its component.
sealed class Handler(MethodInfo method)
{
    readonly ParameterInfo[] parameters = method.GetParameters();
    Action<object, object?>? call;   // compiled at the first call

    internal int Count => parameters.Length;
    internal Type Parameter(int index) => parameters[index].ParameterType;

    /// <summary>
    /// Compares parameter types only; DataType keeps one list per method name, so the names are
    /// equal already.
    /// </summary>
    internal bool Overrides(MethodInfo inherited)
    {
        var theirs = inherited.GetParameters();
        if (theirs.Length != parameters.Length) return false;
        for (int i = 0; i < theirs.Length; i++) if (theirs[i].ParameterType != parameters[i].ParameterType) return false;
        return true;
    }

    /// Whether the method can be called with this one value, or without any; numbers and names fit enumerations.
    internal bool Takes(object? value, out object? converted)
    {
        converted = value;
        // A method without parameters fits any value, which the compiled call then ignores.
        if (parameters.Length == 0) return true;
        if (parameters.Length > 1) return false;
        var type = parameters[0].ParameterType;
        // Unboxing null into a value type would throw, so null fits reference types only.
        if (value == null) return !type.IsValueType;
        if (type.IsInstanceOfType(value)) return true;
        if (type.IsEnum && value is int number) { converted = Enum.ToObject(type, number); return true; }
        if (type.IsEnum && value is string name && Enum.TryParse(type, name, out converted)) return true;
        if (type == typeof(float) && value is int whole) { converted = (float)whole; return true; }
        return false;
    }

    internal void Invoke(object target, object? argument)
    {
        if (parameters.Length > 1) throw new ArgumentException($"{method.Name} takes {parameters.Length} values.");
        (call ??= Compile())(target, argument);
    }

    internal void Invoke(object target, object?[] arguments)
    {
        // Reflection would wrap what the method throws; DoNotWrapExceptions lets it through
        // unchanged, as the compiled call does.
        if (arguments.Length < 2) Invoke(target, arguments.Length == 0 ? null : arguments[0]);
        else if (method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null) is Steps steps) Start(steps, target);
    }

    static void Start(Steps steps, object target) => ((Component)target).Run(steps);

    Action<object, object?> Compile()
    {
        // The last argument skips visibility checks, so that private handlers can be called too.
        var body = new DynamicMethod(method.Name, null, [typeof(object), typeof(object)], typeof(Handler).Module, true);
        var il = body.GetILGenerator();
        il.Emit(OpCodes.Ldarg_0);
        il.Emit(OpCodes.Castclass, method.DeclaringType!);
        if (parameters.Length == 1)
        {
            il.Emit(OpCodes.Ldarg_1);
            il.Emit(OpCodes.Unbox_Any, parameters[0].ParameterType);
        }
        // A virtual call runs the target's own override even if this is the base method.
        il.Emit(OpCodes.Callvirt, method);
        // The stack must be empty at Ret: Start takes the Steps, and any other result is popped.
        if (method.ReturnType == typeof(Steps))
        {
            il.Emit(OpCodes.Ldarg_0);
            il.Emit(OpCodes.Call, ((Action<Steps, object>)Start).Method);
        }
        else if (method.ReturnType != typeof(void)) il.Emit(OpCodes.Pop);
        il.Emit(OpCodes.Ret);
        return body.CreateDelegate<Action<object, object?>>();
    }
}
