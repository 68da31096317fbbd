using System.Numerics;

namespace Engine;

/// The top of an interface: its origin is the middle of the screen, y goes up, and the design size fills the screen.
/// Several may be shown at once; a higher order lies above.
[Order(Order.Interface), Needs(typeof(Panel))]
public class UIRoot : Component
{
    [Stored] public int manualWidth = Screen.Width, manualHeight = Screen.Height;
    [Stored] bool fitHeight = true;
    [Stored] int order;

    /// The design height fills the screen; otherwise the design width does.
    public bool FitHeight { get => fitHeight; set => fitHeight = value; }

    /// Its place among the roots.
    public int DrawOrder { get => order; set { order = value; Interface.Reorder(); } }

    /// Pixels of the virtual screen for one unit of the design.
    public float Scale => fitHeight ? Screen.Height / (float)manualHeight : Screen.Width / (float)manualWidth;

    /// The root that an object belongs to, or none.
    public static UIRoot? Of(SceneObject o) => o.InParents<UIRoot>();

    /// From a point of the virtual screen (counted from the lower left) to this root's measures.
    public Vector3 FromScreen(Vector2 point) => new((point - Screen.Size / 2) / Scale, 0);

    /// From this root's measures to the virtual screen.
    public Vector2 ToScreen(Vector3 local) => new Vector2(local.X, local.Y) * Scale + Screen.Size / 2;

    /// Where a widget of any root lies, in this root's measures.
    public Vector3 Locate(SceneObject widget) => FromScreen(WorldToScreen(widget, widget.Position));

    /// Where a point of the world that an interface object lives in appears on the virtual screen.
    public static Vector2 WorldToScreen(SceneObject near, Vector3 world) =>
        Of(near) is var root && root != null ? root.ToScreen(root.Object.ToLocal(world)) : new Vector2(world.X, world.Y) + Screen.Size / 2;

    /// The point of the world, on this root's plane, that appears at a point of the virtual screen.
    public Vector3 ScreenToWorld(Vector2 point) => Object.ToWorld(FromScreen(point));

    protected override void Tick() => Pointing.Update();

    protected override void Activated() => Interface.Reorder();
    protected override void Deactivated() => Interface.Reorder();
}
