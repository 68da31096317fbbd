using System;
using System.Collections.Generic;
using System.Numerics;
using System.Threading;
using Raylib_cs;

namespace Engine;

/// Draws all widgets in as few calls as their textures allow, as a rule in one. What has not changed since the last frame
/// is still on the graphics card and costs nothing; an interface that has come to rest is kept as one picture.
sealed class InterfaceBatch
{
    const int Rest = 5;     // frames without a change before the interface counts as at rest

    static readonly List<PanelRun> runs = [];
    static readonly PanelRun cover = new();     // one quad over everything, with the kept picture
    static readonly Texture kept = new();
    static InterfaceBatch? current;

    readonly int window = Window.Opening;       // graphics objects end with their window, so each new one needs its own
    readonly GpuProgram plain = Load(""), masked = Load("#define MASKED\n");
    readonly InterfaceAtlas atlas = new();
    readonly InterfaceQuads quads = new();
    int restingFor;

    InterfaceBatch() => kept.graphicsId = PanelPainter.SoftShapes.graphicsId = 0;

    static GpuProgram Load(string switches) => new("#version 330\n" + switches, "interface.vert", "interface.frag");

    internal static void Install() => Window.OnDraw(ScreenLayer.Interface, DrawLayer);

    /// Opens the fonts and runs the painting code once, on another thread, while the window is being made.
    internal static void WarmUp() => ThreadPool.QueueUserWorkItem(static _ =>
    {
        var atlas = new PaintedAtlas(1);
        var painter = new PanelPainter();
        painter.Begin(new PanelRun(), atlas, ClipBox.Everywhere, 1, Matrix3x2.Identity);
        painter.Place(SceneObject.NewTemplate("WarmUp"));
        foreach (var style in (TextStyle[])[TextStyle.Body, TextStyle.Title]) painter.Letter(style, 'a', default, Color.White, Color.White);
        foreach (string name in (string[])["Panel", "Button_Go"])
        {
            painter.Sprite(Sprites.Find(name)!, new(default, new(30)), Color.White);
            atlas.Finish();
            painter.Sprite(Sprites.Find(name)!, new(default, new(30)), Color.White);
        }
    });

    static void DrawLayer()
    {
        if (Interface.Panels.Count == 0 && !Tools.Shown) return;
        if (current == null || current.window != Window.Opening) current = new();
        current.Draw();
    }

    void Draw()
    {
        atlas.FollowScale();
        Interface.Collect(atlas.Painted, new(Window.PictureWidth, Window.PictureHeight), runs);
        atlas.WritePatches();
        AddCover();
        bool changed = quads.Send(runs) || quads.Calls.Length > 2;      // what a camera shows changes by itself
        restingFor = changed ? 0 : restingFor + 1;
        if (restingFor == Rest) Keep();
        Draw(restingFor >= Rest ? quads.Calls[^1..] : quads.Calls[..^1]);
    }

    void Draw(ReadOnlySpan<InterfaceQuads.Call> calls)
    {
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.DisableBackfaceCulling();
        quads.Begin();
        GpuProgram? inUse = null;
        foreach (var call in calls)
        {
            var program = call.Mask == null ? plain : masked;
            if (program != inUse) Use(inUse = program);
            if (call.Mask != null) CutTo(call.Mask, call.Texture!.upsideDown);
            program.Set("stretch", call.Texture == null ? atlas.Stretch : 1);
            Rlgl.EnableTexture(call.Texture == null ? atlas.Picture : PictureOf(call.Texture));
            quads.Draw(call);
        }
        Rlgl.DisableVertexArray();
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    static uint PictureOf(Texture texture)
    {
        if (texture == PanelPainter.SoftShapes && texture.graphicsId == 0) texture.graphicsId = WorldTextures.LoadCards();
        return texture.graphicsId;
    }

    static void Use(GpuProgram program)
    {
        program.Use();
        program.Set("size", new Vector2(Window.PictureWidth, Window.PictureHeight));
        Rlgl.ActiveTextureSlot(0);
    }

    void CutTo(Texture mask, bool upsideDown)
    {
        masked.Set("maskRows", upsideDown == mask.upsideDown ? Vector2.UnitY : new Vector2(1, -1));
        masked.SetTexture("mask", 1, mask.graphicsId);
        Rlgl.ActiveTextureSlot(0);
    }

    /// The last quad: the kept picture, as large as the screen.
    static void AddCover()
    {
        runs.Add(cover);
        int width = Window.PictureWidth, height = Window.PictureHeight;
        if (cover.Count > 0 && kept.Width == width && kept.Height == height) return;
        if (kept.graphicsId != 0) Rlgl.UnloadTexture(kept.graphicsId);
        (kept.graphicsId, kept.Width, kept.Height) = (0, width, height);
        cover.Clear();
        cover.stretches.Add(new(0, kept));
        var corners = cover.Add(4);
        for (int i = 0; i < 4; i++)
        {
            bool right = i is 1 or 2, low = i >= 2;
            corners[i] = new()
            {
                X = right ? width : 0, Y = low ? height : 0, U = right ? ushort.MaxValue : (ushort)0, V = low ? (ushort)0 : ushort.MaxValue,
                Colour = uint.MaxValue, ClipLeft = -1, ClipTop = -1, ClipRight = width + 1, ClipBottom = height + 1,
            };
        }
        cover.Version++;
    }

    /// Draws everything once into a picture, which then stands for it.
    void Keep()
    {
        GpuCalls.Finish();
        if (kept.graphicsId == 0) kept.graphicsId = GpuPicture.Load([], kept.Width, kept.Height);
        uint shown = Rlgl.GetActiveFramebuffer(), frame = GpuPicture.Frame(kept.graphicsId);
        Rlgl.EnableFramebuffer(frame);
        Rlgl.Viewport(0, 0, kept.Width, kept.Height);
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
        Draw(quads.Calls[..^1]);
        Rlgl.EnableFramebuffer(shown);
        Window.Picture.DrawHere();
        Rlgl.UnloadFramebuffer(frame);
    }
}
