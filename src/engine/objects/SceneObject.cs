using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// A thing in the scene: a place in the tree and in space, with components that give it looks and behaviour.
public sealed partial class SceneObject : EngineObject
{
    internal readonly List<SceneObject> children = [];
    internal readonly List<Component> components = [];
    SceneObject? parent;
    bool active = true, inTree, persistent, ending;

    /// What the object counts as ("Player", "WayPoint"); "Untagged" at first.
    public string Tag = "Untagged";

    int layer;

    /// The physics and drawing layer, 0 to 31.
    public int Layer
    {
        get => layer;
        set { if (layer != value) { layer = value; for (int i = 0; i < components.Count; i++) components[i].TellLayerChanged(); } }
    }

    /// A stored pattern for copies: it is not in the scene, and no hook ever runs on it.
    public bool IsTemplate { get; private set; }

    public SceneObject(string name = "Object", SceneObject? parent = null)
    {
        Name = name;
        if (parent == null) Scene.roots.Add(this);
        else
        {
            this.parent = parent;
            parent.children.Add(this);
            IsTemplate = parent.IsTemplate;
            layer = parent.layer;
        }
        inTree = !IsTemplate && (parent == null || parent.inTree);
    }

    SceneObject(string name, SceneObject? parent, bool template)   // joins the tree later, or never
    {
        Name = name;
        IsTemplate = template;
        this.parent = parent;
        if (parent != null) { parent.children.Add(this); layer = parent.layer; }
    }

    /// An object outside the scene, to be filled and copied.
    public static SceneObject NewTemplate(string name, SceneObject? parent = null) => new(name, parent, true);

    /// The object's own switch.
    public bool Active
    {
        get => active;
        set
        {
            if (active == value) return;
            active = value;
            Refresh();
        }
    }

    /// Whether the object and everything above it is active.
    public bool ActiveInTree => inTree;

    public SceneObject? Parent => parent == null ? null : parent;
    public SceneObject Root => parent == null ? this : parent.Root;
    public ChildList Children => new(children);

    /// The place among the parent's children; past the end counts as last.
    public int Index
    {
        get => Siblings.IndexOf(this);
        set
        {
            if (ending) return;
            var siblings = Siblings;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            TreeChanged();
        }
    }

    List<SceneObject> Siblings => parent == null ? Scene.roots : parent.children;

    /// Moves the object, with all below it, under another parent, or to the top with none.
    public void SetParent(SceneObject? next, Keep keep = Keep.World)
    {
        if (ending) return;
        if (next == parent && (next != null || !IsTemplate)) { if (keep == Keep.Nothing) ToOrigin(); return; }
        for (var o = next; o != null; o = o.parent)
            if (o == this) throw new ArgumentException($"{Name} cannot become a child of its own descendant {next!.Name}");
        Vector3 position = Position, scale = Scale;
        var rotation = Rotation;
        Siblings.Remove(this);
        parent = next == null ? null : next;
        Siblings.Add(this);
        MarkMoved();
        if (keep == Keep.World)
        {
            Position = position;
            Rotation = rotation;
            Scale = scale;
        }
        else if (keep == Keep.Nothing) ToOrigin();
        bool template = next != null && next.IsTemplate;
        if (template != IsTemplate) SetTemplate(template);
        TreeChanged();
        Refresh();
    }

    void ToOrigin() { LocalPosition = default; LocalRotation = Quaternion.Identity; }

    void SetTemplate(bool value)
    {
        IsTemplate = value;
        foreach (var child in children) child.SetTemplate(value);
    }

    void TreeChanged()
    {
        for (int i = 0; i < components.Count; i++) components[i].TellTreeChanged();
        for (int i = 0; i < children.Count; i++) children[i].TreeChanged();
    }

    /// Ends all children with this frame, but takes them out at once: what is laid out next does not count them.
    public void DestroyChildren()
    {
        foreach (var child in Children)
        {
            if (!child.inTree) child.active = false;   // nobody sees it for the first time now
            if (!IsTemplate) child.SetParent(null, Keep.Local);
            child.Destroy();
        }
    }

    /// Keeps the object, with all below it, when the level changes.
    public void KeepAcrossLevels() => Root.persistent = true;
    internal bool Persistent => persistent;

    /// Puts the object and everything below it on a layer.
    public void SetLayerBelow(int layer)
    {
        Layer = layer;
        foreach (var child in children) child.SetLayerBelow(layer);
    }

    /// Brings hooks in line with the switches, after a switch or the parent has changed.
    internal void Refresh()
    {
        bool now = active && !IsTemplate && !ending && (parent == null || parent.inTree);
        if (now == inTree) return;
        var touched = Rented<SceneObject>.Take();
        SetInTree(now, touched);
        if (now) Show(touched); else Hide(touched);
        Rented<SceneObject>.Return(touched);
    }

    /// Shows the roots of a level together, so that its first hook already finds all of them.
    internal static void ShowAll(SceneObject[] roots)
    {
        var shown = Rented<SceneObject>.Take();
        foreach (var root in roots) if (root.active) root.SetInTree(true, shown);
        Show(shown);
        Rented<SceneObject>.Return(shown);
    }

    void SetInTree(bool now, List<SceneObject> touched)
    {
        inTree = now;
        touched.Add(this);
        foreach (var child in children)
            if (child.active && child.inTree != now) child.SetInTree(now, touched);
    }

    static void Show(List<SceneObject> shown)
    {
        var all = Parts(shown);
        foreach (var c in all) if (c != null && c.Object.inTree) c.Create();   // hooks may hide, destroy or extend what is being shown
        foreach (var c in all) if (c != null && c.Object.inTree) c.SwitchHooks();
        Rented<Component>.Return(all);
    }

    static void Hide(List<SceneObject> hidden)
    {
        var all = Parts(hidden);
        foreach (var c in all)
        {
            if (c == null || c.Object.inTree) continue;
            c.StopAll();
            c.SwitchHooks();
        }
        Rented<Component>.Return(all);
    }

    static List<Component> Parts(List<SceneObject> objects)
    {
        var all = Rented<Component>.Take();
        foreach (var o in objects) all.AddRange(o.components);
        return all;
    }

    internal override void Annihilate()
    {
        if (ending) return;   // a hook below may ask for it again
        ending = true;
        active = false;
        Refresh();
        EndAll(children);
        EndAll(components);
        EndAll(children);   // what destroy hooks have put here
        Siblings.Remove(this);
        Solid?.End();
        base.Annihilate();
    }

    static void EndAll<T>(List<T> parts) where T : EngineObject
    {
        while (parts.Count > 0)
        {
            var last = parts[^1];
            last.Annihilate();
            // It is ending already, and has asked for this.
            if (parts.Count > 0 && ReferenceEquals(parts[^1], last)) parts.RemoveAt(parts.Count - 1);
        }
    }

    /// An exact but still lifeless copy of the object alone, without components and children.
    internal SceneObject CopyBare(string name, SceneObject? parent, bool template) => new(name, parent, template)
    {
        Tag = Tag, layer = layer, active = active,
        localPosition = localPosition, localRotation = localRotation, localScale = localScale, moved = true
    };

    internal void Hang(SceneObject under)
    {
        parent = under;
        under.children.Add(this);
    }

    internal void EnterScene()   // a finished copy: all objects and fields are there, now the hooks may run
    {
        if (parent == null) Scene.roots.Add(this);
        Refresh();
    }

    internal void BecomeRoot()
    {
        parent = null;
        Scene.roots.Add(this);
    }
}
