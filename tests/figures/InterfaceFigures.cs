/*
 * Measures the interface in two ways on the same page of 300 widgets. The idle figures run whole
 * frames in a hidden window and take the time between two drawing callbacks, together with the
 * bytes allocated. The change figure has no window: it moves the page and calls
 * `Interface.Collect` directly, so it leaves out the drawing. Both start from reset statics and an
 * installed loop.
 */
using System;
using System.Diagnostics;
using System.Numerics;
using System.Threading;
using Engine;

namespace Figures;

/// What the interface costs.
static class InterfaceFigures
{
    /// A page in which nothing changes.
    static readonly Lazy<(double Milliseconds, double Bytes)> idle = new(() =>
    {
        // The callbacks below write `start` and `took` during `Loop.Step`, so `took` is read right
        // after the step.
        long start = 0;
        double took = 0;
        Open();
        Window.OnDraw(ScreenLayer.Overlay, () => start = Stopwatch.GetTimestamp());   // right before the interface
        Window.OnDraw(ScreenLayer.Immediate, () => took = Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        var times = new double[200];
        const int Round = 50;
        long least = long.MaxValue;   // of several rounds: the runtime now and then allocates a little of its own
        // The inner loop advances `i`, which gives four rounds of 50 frames.
        for (int i = 0; i < times.Length;)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int end = i + Round; i < end; i++) { Loop.Step(); times[i] = took; }
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        Window.Close();
        Array.Sort(times);
        // The median keeps single slow frames out. Bytes are those of the leanest round per frame:
        // 100 bytes in 50 frames would give 2, and the limit is 0.
        return (times[times.Length / 2], least / (double)Round);
    });

    public static readonly Figure[] All =
    [
        new("ui.idle.ms", "ms", () => idle.Value.Milliseconds, Most: .2),
        new("ui.idle.bytes", "B", () => idle.Value.Bytes, Most: 0),
        new("ui.change.ms", "ms", () =>   // all 300 widgets move in every frame
        {
            Statics.Reset();
            Loop.Install();
            var page = Page();
            var atlas = new PaintedAtlas(1);
            var runs = new System.Collections.Generic.List<PanelRun>();
            // Lets the atlas finish its pictures beforehand, so that painting them does not count
            // as the cost of a change.
            for (int i = 0; i < 20; i++) { Interface.Collect(atlas, Screen.Size, runs); atlas.Finish(); }
            int way = 0;
            for (var warm = Stopwatch.StartNew(); warm.ElapsedMilliseconds < 600;) Move();   // the compiler's second look comes late
            return Figure.Milliseconds(Move);

            void Move()
            {
                // The offset runs from 0 to 99 and starts over, so it differs from that of the
                // frame before in every call.
                page.LocalPosition = new(way++ % 100, 0, 0);
                Interface.Collect(atlas, Screen.Size, runs);
            }
        })
    ];

    static void Open()
    {
        Statics.Reset();
        Window.Open(hidden: true);
        Loop.Install();
        new SceneObject("Camera").Add<Camera>();   // the sky behind: what a frame's first drawing waits for is not the interface's
        Page();
        // Sleeps at least 300 ms in all, as the painting needs time and not just frames.
        for (int i = 0; i < 60; i++) { Loop.Step(); Thread.Sleep(5); }   // until all pictures are painted
    }

    /// 300 widgets: 60 rows of frame, picture, sign and two texts.
    internal static SceneObject Page(int rows = 60)
    {
        var page = new SceneObject("Page", new SceneObject("Root").Add<UIRoot>().Object);
        for (int i = 0; i < rows; i++)
        {
            var row = new SceneObject("Row", page) { LocalPosition = new(i % 4 * 300 - 450, i / 4 * 46 - 320, 0) };
            Sprite(row, "Cell_" + i % 6, 0, new(290, 42));
            // Child 0 is the frame just made; another child added before it would get the touch
            // area instead.
            row.Children[0].Add<TouchArea>();
            Sprite(row, i % 2 == 0 ? "Thing/Kestrel" : "Thing/Helmet", -110, new(60, 36));
            Sprite(row, "Sign/Star", 130, new(20, 20));
            Text(row, "Widget number " + i, -20, TextStyle.Label);
            Text(row, "12,450", 90, TextStyle.Note);
        }
        return page;
    }

    static void Sprite(SceneObject row, string name, float x, Vector2 size)
    {
        var sprite = new SceneObject(name, row) { LocalPosition = new(x, 0, 0) }.Add<Sprite>();
        sprite.SpriteName = name;
        sprite.Size = size;
    }

    static void Text(SceneObject row, string text, float x, TextStyle style)
    {
        var label = new SceneObject("Text", row) { LocalPosition = new(x, 0, 0) }.Add<Label>();
        label.Style = style;
        label.Text = text;
    }
}
