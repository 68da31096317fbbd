using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// Everything that is in the scene: making copies of templates, and finding objects.
public static class Scene
{
    internal static readonly List<SceneObject> roots = [];

    public static ChildList Roots => new(roots);

    /// Copies a template, or a live object, with all below it; the copy is in the scene and usable at once.
    public static SceneObject Create(SceneObject template, SceneObject? parent = null) => Enter(Copier.Tree(template, parent));

    /// Copies to a place in the world.
    public static SceneObject Create(SceneObject template, Vector3 position, Quaternion rotation, SceneObject? parent = null)
    {
        var copy = Copier.Tree(template, parent);
        copy.Place(position, rotation);
        return Enter(copy);
    }

    /// Copies the object that a component lives on, and answers the copy of that component.
    public static T Create<T>(T component, SceneObject? parent = null) where T : Component
    {
        var copy = Copier.Tree(component.Object, parent);
        var twin = copy.components[component.Object.components.IndexOf(component)];
        Enter(copy);
        return (T)twin;
    }

    static SceneObject Enter(SceneObject copy)
    {
        copy.EnterScene();
        return copy;
    }

    /// The first active object of that name, or none.
    public static SceneObject? Find(string name)
    {
        for (int i = 0; i < roots.Count; i++)
            if (roots[i].ActiveInTree && roots[i].Descendant(name, false) is var found && found != null) return found;
        return null;
    }

    /// The first object of that name, shown or hidden.
    public static SceneObject? FindAny(string name)
    {
        for (int i = 0; i < roots.Count; i++)
            if (roots[i].Descendant(name) is var found && found != null) return found;
        return null;
    }

    /// The object at a path from a root on ("GameCore/LanguageManager").
    public static SceneObject? FindPath(string path)
    {
        int cut = path.IndexOf('/');
        foreach (var root in roots)
            if (root.Name.AsSpan().SequenceEqual(cut < 0 ? path : path.AsSpan(0, cut)))
                if ((cut < 0 ? root : root.Find(path[(cut + 1)..])) is var found && found != null) return found;
        return null;
    }

    /// All active objects with the tag.
    public static List<SceneObject> WithTag(string tag)
    {
        var found = new List<SceneObject>();
        WithTag(tag, found);
        return found;
    }

    public static void WithTag(string tag, List<SceneObject> found)
    {
        foreach (var root in new ChildList(roots)) Collect(root, tag, found);
    }

    static void Collect(SceneObject o, string tag, List<SceneObject> found)
    {
        if (!o.ActiveInTree) return;
        if (o.Tag == tag) found.Add(o);
        foreach (var child in o.children) Collect(child, tag, found);
    }

    /// The first component of the type in the scene, or none.
    public static T? First<T>(bool hidden = false) where T : class
    {
        foreach (var root in new ChildList(roots)) if (root.InChildren<T>(hidden) is { } found) return found;
        return null;
    }

    /// All components of the type in the scene.
    public static List<T> All<T>(bool hidden = false) where T : class
    {
        var found = new List<T>();
        foreach (var root in new ChildList(roots)) root.AllInChildren(found, hidden);
        return found;
    }
}
