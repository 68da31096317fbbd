using System;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Threading;

namespace Engine;

/// Code is compiled when it first runs, which then takes its time. This does it before, on a thread of its own.
public static class CodeAhead
{
    const BindingFlags All = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    static int begun;

    /// Compiles these assemblies, the first time that it is called.
    public static void Compile(params Assembly[] assemblies)
    {
        if (Interlocked.Exchange(ref begun, 1) != 0) return;
        new Thread(() =>
        {
            foreach (var assembly in assemblies)
                foreach (var type in assembly.GetTypes())
                    if (!type.ContainsGenericParameters) Compile(type);
        }) { IsBackground = true, Priority = ThreadPriority.Lowest }.Start();
    }

    static void Compile(Type type)
    {
        foreach (var method in type.GetMethods(All)) Compile(method);
        foreach (var constructor in type.GetConstructors(All & ~BindingFlags.Static)) Compile(constructor);
    }

    static void Compile(MethodBase method)
    {
        if (method.IsAbstract || method.ContainsGenericParameters || method.GetMethodBody() == null) return;
        try { RuntimeHelpers.PrepareMethod(method.MethodHandle); }
        catch (Exception) { }       // whoever calls it is told
    }
}
