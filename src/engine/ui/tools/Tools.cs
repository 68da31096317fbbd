using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>
/// Windows, texts and buttons for developers' tools, drawn anew in every frame by Component.DrawTools and lying above everything
/// else. What is drawn without a place lines up below what came before, or beside it in a row. Places are pixels of the virtual
/// screen from its upper left corner, or from that of the window or area around.
/// </summary>
public static partial class Tools
{
    /// What things line up in.
    struct Flow
    {
        public Area Room;
        public Vector2 Next;          // from the room's upper left
        public float Deepest, Tallest;
        public bool Row;
        public ClipBox Clip;
    }

    const float Gap = 4;

    static readonly Stack<Flow> outer = new();
    static readonly List<Area> covered = [], covering = [];   // by the last pass, and by this one
    static readonly PanelPainter painter = new();
    static readonly TextLayout layout = new();
    static Flow flow;
    static PaintedAtlas? atlas;
    static int control, pressed;    // each control has its number within the pass
    static bool down, wasDown, went, left, used;
    static Vector2 pointer, pointerBefore;
    static readonly bool reset = Statics.OnReset(Reset);

    /// What the last pass has drawn.
    internal static readonly PanelRun Run = new();

    /// Whether any tool was drawn in the last pass.
    internal static bool Shown => used;

    static float fontSize = 14;

    /// The size of the letters that follow.
    public static float FontSize { get => fontSize; set => fontSize = Math.Clamp(value, 6, 100); }

    /// On which side the texts that follow are even.
    public static TextAlign Align { get; set; } = TextAlign.Left;

    /// The colour of the texts that follow.
    public static Color Colour { get; set; } = Color.White;

    /// Whether a tool lies at a point of the virtual screen (from the lower left), so that nothing below is touched.
    public static bool Cover(Vector2 point)
    {
        foreach (var area in covered) if (Inside(area, new(point.X, Screen.Height - point.Y))) return true;
        return false;
    }

    internal static void Install() => Loop.On(Phase.Prepare, Pass);

    /// Drawn with the letters of the interface; without a window the tools work all the same.
    internal static void DrawWith(PaintedAtlas letters) => atlas = letters;

    static void Pass()
    {
        pointerBefore = pointer;
        pointer = new(Input.Pointer.X, Screen.Height - Input.Pointer.Y);
        (wasDown, down) = (down, Touched());
        (went, left) = (down && !wasDown, !down && wasDown);
        (control, FontSize, Align, Colour) = (0, 14, TextAlign.Left, Color.White);
        flow = new() { Room = new(0, 0, Screen.Width, Screen.Height), Clip = ClipBox.Everywhere };
        covering.Clear();
        used = false;
        if (atlas != null)
        {
            painter.Begin(Run, atlas, flow.Clip, 1, Matrix3x2.CreateScale(atlas.Scale, -atlas.Scale));
            painter.Place(Matrix3x2.Identity);
        }
        Hook.DrawTools();
        Run.Version++;
        if (!down) pressed = 0;
        covered.Clear();
        covered.AddRange(covering);
        LeaveField();
    }

    static bool Touched()
    {
        foreach (var touch in Input.Touches) if (touch.Phase is not (TouchPhase.Ended or TouchPhase.Cancelled)) return true;
        return false;
    }

    static bool Inside(Area area, Vector2 point) => point.X >= area.X && point.Y >= area.Y && point.X < area.Right && point.Y < area.Bottom;

    static void Reset()
    {
        outer.Clear();
        covered.Clear();
        covering.Clear();
        moves.Clear();
        Run.Clear();
        (atlas, pressed, down, used, focus, pointer) = (null, 0, false, false, "", default);
    }

    /// Takes the next free place of that size.
    static Area Take(Vector2 size)
    {
        used = true;
        var at = new Area(flow.Room.X + flow.Next.X, flow.Room.Y + flow.Next.Y, size.X, size.Y);
        if (flow.Row) (flow.Next.X, flow.Tallest) = (flow.Next.X + size.X + Gap, MathF.Max(flow.Tallest, size.Y));
        else flow.Next.Y += size.Y + Gap;
        flow.Deepest = MathF.Max(flow.Deepest, at.Bottom - flow.Room.Y);
        return at;
    }

    /// A place that was given within the room.
    static Area Put(Area area)
    {
        used = true;
        return area.Moved(flow.Room.X, flow.Room.Y);
    }

    /// What follows lies side by side until the row ends.
    public static void BeginRow() => (flow.Row, flow.Tallest) = (true, 0);

    public static void EndRow()
    {
        (flow.Row, flow.Next) = (false, new(0, flow.Next.Y + flow.Tallest + Gap));
    }

    /// What follows lies within a place of its own.
    public static void BeginArea(Area area)
    {
        area = Put(area);
        outer.Push(flow);
        flow = new() { Room = area, Clip = flow.Clip };
    }

    public static void EndArea() => flow = outer.Pop();

    /// What follows can be scrolled by the wheel; gives the position back, moved. `float.MaxValue` goes to the end.
    public static Vector2 BeginScroll(Area area, Vector2 position, float contents)
    {
        area = Put(area);
        if (Inside(area, pointer)) position.Y -= Input.Wheel * FontSize * 3;
        position.Y = Math.Clamp(position.Y, 0, MathF.Max(0, contents - area.H));
        outer.Push(flow);
        float k = atlas == null ? 1 : atlas.Scale;
        flow = new()
        {
            Room = area.Moved(-position.X, -position.Y),
            Clip = new ClipBox(area.X * k, area.Y * k, area.Right * k, area.Bottom * k, default).Within(flow.Clip),
        };
        painter.ClipTo(flow.Clip);
        return position;
    }

    /// Ends what scrolls; gives the height of its contents, for the next frame.
    public static float EndScroll()
    {
        float deepest = flow.Deepest;
        flow = outer.Pop();
        painter.ClipTo(flow.Clip);
        return deepest;
    }
}
