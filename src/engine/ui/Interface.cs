using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// All panels that are shown, in the order in which they cover each other.
public static class Interface
{
    static readonly List<Panel> shown = [], order = [], tops = [];
    internal static readonly List<LastPicture> Leaving = [];   // of panels that were hidden a moment ago
    static readonly List<Action<PaintedAtlas>> ahead = [];     // order pictures before they are shown
    static bool outOfOrder, waitsForAhead;
    static readonly PanelPainter painter = new();
    static readonly bool reset = Statics.OnReset(() =>
    {
        shown.Clear();
        order.Clear();
        tops.Clear();
        Leaving.Clear();
        ahead.Clear();
        waitsForAhead = false;
    });

    /// From back to front.
    internal static List<Panel> Panels
    {
        get
        {
            if (outOfOrder) Sort();
            return order;
        }
    }

    internal static void Install()
    {
        Assets.Register(".sprites", SpriteAtlas.Read);
        Assets.Register(".picture", PaintedTexture.Read);
        Assets.Register(".jpg", file => new Photo(file));
        Values.Register<PictureName>(static text => text == "" || SpriteAtlas.Find(null, text) != null ? new PictureName(text) : null);
        InterfaceBatch.Install();
        Tools.Install();
    }

    /// Copies a template as the parent's last child, at the parent's own place and on its layer. The copy keeps the plain name.
    public static SceneObject AddChild(SceneObject parent, SceneObject template)
    {
        var child = Copier.Tree(template, parent, false, template.Name);
        (child.LocalPosition, child.LocalRotation, child.LocalScale) = (default, Quaternion.Identity, Vector3.One);
        child.SetLayerBelow(parent.Layer);
        child.EnterScene();
        return child;
    }

    internal static void Add(Panel panel) { shown.Add(panel); Reorder(); }
    internal static void Remove(Panel panel) { shown.Remove(panel); Reorder(); }
    internal static void PaintAhead(Sprite sprite, bool atOnce)
    {
        ahead.Add(sprite.Order);
        waitsForAhead |= atOnce;
    }

    /// Has a picture painted that some sprite of that size will show.
    public static void PaintAhead(SpriteArt art, Vector2 size) => ahead.Add(atlas => atlas.Picture(art, size.X, size.Y));

    internal static void Reorder() => outOfOrder = true;

    static void Sort()
    {
        outOfOrder = false;
        order.Clear();
        tops.Clear();
        foreach (var panel in shown) panel.inner.Clear();
        int place = 0;
        foreach (var root in Scene.Roots) Number(root, ref place);
        foreach (var panel in shown)
        {
            var above = panel.Object.Parent == null ? null : panel.Object.Parent.InParents<Panel>();
            panel.outer = above != null && above.IsOn ? above : null;
            (panel.outer == null ? tops : panel.outer.inner).Add(panel);
        }
        Append(tops);
    }

    static void Number(SceneObject o, ref int place)
    {
        if (!o.ActiveInTree) return;
        if (o.Get<Panel>() is var panel && panel != null) panel.place = place++;
        foreach (var child in o.Children) Number(child, ref place);
    }

    static void Append(List<Panel> panels)
    {
        panels.Sort(Compare);
        foreach (var panel in panels)
        {
            order.Add(panel);
            Append(panel.inner);
        }
    }

    static int Compare(Panel a, Panel b)
    {
        int byRoot = RootOrder(a).CompareTo(RootOrder(b)), byDepth = a.Depth.CompareTo(b.Depth), byRaise = a.raised.CompareTo(b.raised);
        return byRoot != 0 ? byRoot : byDepth != 0 ? byDepth : byRaise != 0 ? byRaise : a.place.CompareTo(b.place);
    }

    static int RootOrder(Panel panel) => panel.Object.Get<UIRoot>() is var root && root != null ? root.DrawOrder : 0;

    /// Some picture of what is shown is still being made.
    public static bool Painting { get; private set; }

    /// Fills the list with what all panels draw, from back to front. View: from the virtual screen's middle to real pixels.
    public static void Collect(PaintedAtlas atlas, Vector2 size, List<PanelRun> runs)
    {
        runs.Clear();
        atlas.TakeIn();
        foreach (var order in ahead) order(atlas);
        ahead.Clear();
        if (waitsForAhead)
        {
            Refresh(atlas, size, runs);       // what is seen with it is painted, too
            atlas.Finish();
        }
        waitsForAhead = false;
        int generation = atlas.Generation;
        Refresh(atlas, size, runs);
        Painting = atlas.Busy;
        if (generation == atlas.Generation) { ShowLeaving(runs); return; }
        Leaving.Clear();
        Refresh(atlas, size, runs);   // the atlas ran full: all places in it are void, and this once the frame waits for new ones
        atlas.Finish();
        Refresh(atlas, size, runs);
    }

    static void ShowLeaving(List<PanelRun> runs)
    {
        for (int i = Leaving.Count - 1; i >= 0; i--)
            if (Leaving[i].Panel is var panel && panel != null && panel.IsOn || !Leaving[i].Next()) Leaving.RemoveAt(i);
        foreach (var picture in Leaving) runs.Add(picture.Shown);
    }

    static void Refresh(PaintedAtlas atlas, Vector2 size, List<PanelRun> runs)
    {
        runs.Clear();
        foreach (var panel in shown) panel.effects.Clear();
        foreach (var renderer in Drawables.Renderers)
            if (renderer is IHasCards effect && renderer.panel != null && renderer.Visible) renderer.panel.effects.Add(effect);
        foreach (var panel in Panels) runs.Add(panel.Refresh(painter, atlas, View(panel, size)));
        Tools.DrawWith(atlas);
        if (Tools.Run.Count > 0) runs.Add(Tools.Run);
    }

    /// From the world that a panel lives in to real pixels.
    internal static Matrix3x2 View(Panel panel, Vector2 size)
    {
        float pixels = size.Y / Screen.Height;
        var root = UIRoot.Of(panel.Object);
        if (root == null) return new(pixels, 0, 0, -pixels, size.X / 2, size.Y / 2);
        var m = root.Object.Matrix;
        Matrix3x2.Invert(new(m.M11, m.M12, m.M21, m.M22, m.M41, m.M42), out var toRoot);
        pixels *= root.Scale;
        return toRoot * new Matrix3x2(pixels, 0, 0, -pixels, size.X / 2, size.Y / 2);
    }
}
