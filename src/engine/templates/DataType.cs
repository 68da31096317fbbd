/*
 * Works out by reflection which fields of a type are stored, which methods are handlers and which
 * hooks a component overrides, and keeps the result in a table behind Of. Know fills a second
 * table, from simple names to component and data asset types, which Named and All read under the
 * same lock. TemplateReader uses the result to make and fill objects, Copier to copy them, and
 * Call runs a handler by its name.
 */
using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Reflection;

namespace Engine;

/// What templates, copies and the frame need to know of a type; worked out once.
public sealed class DataType
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Type, DataType> known = new();
    static readonly Dictionary<string, Type> named = new(StringComparer.Ordinal);
    static readonly HashSet<Assembly> assemblies = [];

    public readonly Type Type;
    public readonly StoredField[] Fields;
    internal readonly Hooks Hooks;
    internal readonly int Order = Engine.Order.Default, LateOrder = Engine.Order.Default;
    internal readonly Type[] Needs = [];
    readonly Dictionary<string, List<Handler>> handlers = new(StringComparer.Ordinal);
    Action<object, object>? copyPlain;

    /// <summary>
    /// Two threads may both build the entry for a type, but GetOrAdd keeps one and returns it to
    /// both.
    /// </summary>
    public static DataType Of(Type type) => known.GetOrAdd(type, t => new(t));

    /// Makes the component and record types of an assembly known by name.
    public static void Know(Assembly assembly)
    {
        lock (named)
        {
            // Named and All come here on each call; after the first scan of an assembly they
            // return at once.
            if (!assemblies.Add(assembly)) return;
            foreach (var type in assembly.GetTypes())
                if (!type.IsAbstract && !type.IsGenericType
                    && (type.IsSubclassOf(typeof(Component)) || type.IsSubclassOf(typeof(DataAsset))))
                    if (!named.TryAdd(type.Name, type))
                        throw new InvalidOperationException($"{named[type.Name]} and {type} share a simple name.");
        }
    }

    /// The component or data asset type of that simple name, or none.
    public static Type? Named(string name)
    {
        Know(typeof(DataType).Assembly);
        lock (named) return named.GetValueOrDefault(name);
    }

    /// All types that templates can name.
    public static IReadOnlyCollection<Type> All { get { Know(typeof(DataType).Assembly); lock (named) return [.. named.Values]; } }

    DataType(Type type)
    {
        Type = type;
        var fields = new List<StoredField>();
        for (var t = type; t != null && t != typeof(EngineObject) && t != typeof(object); t = t.BaseType)
        {
            bool whole = t.IsDefined(typeof(StoredAttribute), false);
            // Restarts for each base type, so that base fields end up in front: a base with a and
            // b and a derived type with c give a, b, c.
            int at = 0;
            foreach (var field in t.GetFields(Own))
                if (field.GetCustomAttribute<StoredAttribute>() is { } mark) fields.Insert(at++, new(field, mark.Name ?? field.Name));
                else if (whole && field.IsPublic && !field.IsInitOnly && !field.IsDefined(typeof(RunTimeAttribute)))
                    fields.Insert(at++, new(field, field.Name));
            // IsDefined also sees the mark on an overridden method, so an override counts without
            // repeating it.
            foreach (var method in t.GetMethods(Own))
                if (method.IsDefined(typeof(HandlerAttribute)))
                {
                    if (!handlers.TryGetValue(method.Name, out var list)) handlers[method.Name] = list = [];
                    // The walk runs from the derived type to its bases, so a method that is
                    // already listed keeps out a base method with the same parameters.
                    if (!list.Exists(h => h.Overrides(method))) list.Add(new(method));
                }
        }
        Fields = [.. fields];
        // What follows concerns components only; other types keep no hooks, the default order and
        // no needs.
        if (!type.IsSubclassOf(typeof(Component))) return;
        foreach (var (name, hook) in hookNames)
            if (type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public,
                [])!.DeclaringType != typeof(Component)) Hooks |= hook;
        if (type.GetCustomAttribute<OrderAttribute>() is { } order) (Order, LateOrder) = (order.Tick, order.Late);
        if (type.GetCustomAttribute<NeedsAttribute>() is { } needs) Needs = needs.Types;
    }

    /// <summary>
    /// Each name must be a method without parameters that Component itself declares, because the
    /// constructor uses what GetMethod finds without a null check.
    /// </summary>
    static readonly (string, Hooks)[] hookNames =
    [
        ("Created", Hooks.Created), ("Started", Hooks.Started), ("PhysicsStep", Hooks.PhysicsStep), ("Tick", Hooks.Tick),
        ("LateTick", Hooks.LateTick),
        ("Drawn", Hooks.Drawn), ("DrawTools", Hooks.DrawTools), ("Destroyed", Hooks.Destroyed)
    ];

    /// <summary>
    /// The constructor without parameters may be private. A value type comes back boxed.
    /// </summary>
    public object Make() => Activator.CreateInstance(Type, true)!;

    /// <summary>
    /// Case matters, and of two fields with one name the base type's is found.
    /// </summary>
    public StoredField? Field(string name)
    {
        foreach (var field in Fields) if (field.Name == name) return field;
        return null;
    }

    internal IReadOnlyList<Handler> Handlers(string name) => handlers.GetValueOrDefault(name) ?? (IReadOnlyList<Handler>)[];

    /// <summary>
    /// Prefers a handler whose parameter count fits the argument: with Show() and Show(int), 3 goes
    /// to Show(int) and null to Show(), in whichever order they are listed. False means that
    /// nothing was called; a handler that throws is logged and still gives true.
    /// </summary>
    internal bool Call(object target, string name, object? argument)
    {
        if (!handlers.TryGetValue(name, out var list)) return false;
        Handler? best = null;
        object? value = null;
        foreach (var handler in list)
            if ((best == null || handler.Count == (argument == null ? 0 : 1)) && handler.Takes(argument, out var converted))
                (best, value) = (handler, converted);
        if (best == null) return false;
        try { best.Invoke(target, value); } catch (Exception e) { Log.Error(e); }
        return true;
    }

    /// <summary>
    /// Both objects must be of this type. Plain fields go through the method compiled at the first
    /// copy, the others through Copier.Value, which copies nested data and exchanges twins.
    /// </summary>
    internal void Copy(object from, object to)
    {
        (copyPlain ??= StoredField.PlainCopier(this))(from, to);
        foreach (var field in Fields) if (!field.Plain) field.Info.SetValue(to, Copier.Value(field.Info.GetValue(from)));
    }
}
