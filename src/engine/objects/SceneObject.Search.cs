using System;
using System.Collections.Generic;

namespace Engine;

public sealed partial class SceneObject
{
    /// The first component of the type, subclass or interface on this object.
    public T? Get<T>() where T : class
    {
        foreach (var c in components) if (c is T found) return found;
        return null;
    }

    public Component? Get(Type type)
    {
        foreach (var c in components) if (type.IsInstanceOfType(c)) return c;
        return null;
    }

    /// Adds to the list all components of the type on this object, in their order.
    public void GetAll<T>(List<T> found) where T : class
    {
        foreach (var c in components) if (c is T match) found.Add(match);
    }

    public List<T> GetAll<T>() where T : class
    {
        var found = new List<T>();
        GetAll(found);
        return found;
    }
    public ReadOnlySpan<Component> Components => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(components);

    public T Add<T>() where T : Component => (T)Add(typeof(T));
    public T GetOrAdd<T>() where T : Component => Get<T>() is var found && found != null ? found : Add<T>();

    /// Adds a component, after those that it needs; its creation hook runs within this call when the object is shown.
    public Component Add(Type type)
    {
        var data = DataType.Of(type);
        foreach (var needed in data.Needs) if (Get(needed) == null) Add(needed);
        var component = (Component)data.Make();
        component.Join(this, data);
        if (inTree) { component.Create(); component.SwitchHooks(); }
        return component;
    }

    /// The nearest component of the type upward, this object included.
    public T? InParents<T>() where T : class
    {
        for (SceneObject? o = this; o != null; o = o.parent)
            if (o.Get<T>() is { } found) return found;
        return null;
    }

    /// The first component of the type downward, this object included; hidden objects are passed over unless asked for.
    public T? InChildren<T>(bool hidden = false) where T : class
    {
        if (!hidden && !(IsTemplate ? active : inTree)) return null;
        if (Get<T>() is { } found) return found;
        foreach (var child in children) if (child.InChildren<T>(hidden) is { } below) return below;
        return null;
    }

    /// All components of the type from this object down, depth first.
    public List<T> AllInChildren<T>(bool hidden = true) where T : class
    {
        var found = new List<T>();
        AllInChildren(found, hidden);
        return found;
    }

    public void AllInChildren<T>(List<T> found, bool hidden = true) where T : class
    {
        if (!hidden && !(IsTemplate ? active : inTree)) return;
        GetAll(found);
        foreach (var child in children) child.AllInChildren(found, hidden);
    }

    /// The object at a path of child names ("Body/Left_Bt"), shown or hidden, or none.
    public SceneObject? Find(string path)
    {
        var at = this;
        foreach (var part in path.AsSpan().Split('/'))
        {
            var name = path.AsSpan(part.Start.Value, part.End.Value - part.Start.Value);
            SceneObject? next = null;
            foreach (var child in at.children) if (name.SequenceEqual(child.Name)) { next = child; break; }
            if (next == null) return null;
            at = next;
        }
        return at;
    }

    /// This object or the first one below it with the name; each child is tested before its own children.
    public SceneObject? Descendant(string name, bool hidden = true)
    {
        if (Name == name && (hidden || inTree)) return this;
        return Below(name, hidden);
    }

    SceneObject? Below(string name, bool hidden)
    {
        foreach (var child in children)
        {
            if (!hidden && !child.inTree) continue;
            if (child.Name == name) return child;
            if (child.Below(name, hidden) is var found && found != null) return found;
        }
        return null;
    }

    /// Calls the handler of that name on every component that has one; true if any had.
    public bool Call(string handler, object? argument = null)
    {
        bool any = false;
        for (int i = 0; i < components.Count; i++) any |= components[i].Call(handler, argument);
        return any;
    }

    /// The same for this object and everything below it.
    public void CallBelow(string handler, object? argument = null)
    {
        Call(handler, argument);
        for (int i = 0; i < children.Count; i++) children[i].CallBelow(handler, argument);
    }
}
