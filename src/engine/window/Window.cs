using System;
using System.IO;
using System.Numerics;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Engine;

/// The native window: opens, reads its devices, presents what the layers draw, closes.
/// <remarks>
/// A layer's drawer finds: no batch pending, the viewport set to <see cref="PictureX"/>…, culling on, depth test off, alpha blending,
/// and the library's own projection in window pixels from the upper left. It leaves all that as it found it.
/// </remarks>
public static partial class Window
{
    static readonly Action?[] drawers = new Action?[Enum.GetValues<ScreenLayer>().Length];
    static readonly bool reset = Statics.OnReset(() =>
    {
        Array.Clear(drawers);
        Ahead = null;
    });
    static string? screenshot;
    static bool unshown;    // a frame is drawn, but not on the screen yet
    static bool drawing;    // this frame: not while the window is put away

    /// Whether there is a window; without one nothing is drawn.
    public static bool IsOpen { get; private set; }

    /// Counts the windows from 1; what lies on the graphics card ends with its window.
    internal static int Opening { get; private set; }

    /// The window's size in real pixels.
    public static int Width { get; private set; } = Screen.Width;

    /// The window's size in real pixels.
    public static int Height { get; private set; } = Screen.Height;

    /// Real pixels for one pixel of the virtual screen.
    public static float PictureScale => MathF.Min(Width / (float)Screen.Width, Height / (float)Screen.Height);

    /// The part of the window that shows the virtual screen, in real pixels from the upper left; bars fill the rest.
    public static int PictureX => (Width - PictureWidth) / 2;

    /// See <see cref="PictureX"/>.
    public static int PictureY => (Height - PictureHeight) / 2;

    /// See <see cref="PictureX"/>.
    public static int PictureWidth => Math.Max(1, (int)MathF.Round(Screen.Width * PictureScale));

    /// See <see cref="PictureX"/>.
    public static int PictureHeight => Math.Max(1, (int)MathF.Round(Screen.Height * PictureScale));

    /// The same as the graphics card counts it.
    internal static PixelBox Picture => new(PictureX, Height - PictureY - PictureHeight, PictureWidth, PictureHeight);

    /// A point of the window (real pixels from the upper left) as a point of the virtual screen.
    public static Vector2 ToScreen(Vector2 point) =>
        new((point.X - PictureX) / PictureScale, Screen.Height - (point.Y - PictureY) / PictureScale);

    /// Adds to what a layer draws; drawers of one layer run in the order in which they were added.
    public static void OnDraw(ScreenLayer layer, Action draw) => drawers[(int)layer] += draw;

    /// Begins a frame in pictures of its own, while the window may still be busy with the one before.
    /// Answers whether the world is going to cover the whole window.
    internal static Func<bool>? Ahead { get; set; }

    /// Opens the window; throws MissingDevice where there is no display.
    public static void Open(string title = "Coverline", int width = Screen.Width, int height = Screen.Height, bool hidden = false)
    {
        if (IsOpen) throw new InvalidOperationException("The window is open.");
        Display.Check();
        Display.KeepHeap();
        Display.ThreadDriver();
        Display.ComposeKoreanOurselves();
        NativeLog.Open();
        InterfaceBatch.WarmUp();
        ConfigFlags flags = ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow;
        SetConfigFlags(hidden ? flags | ConfigFlags.HiddenWindow : flags);
        InitWindow(width, height, title);
        if (!IsWindowReady()) throw new MissingDevice("No window: the graphics driver offers no OpenGL 3.3.");
        // The library keeps the flags of an earlier window.
        if (!hidden && IsWindowState(ConfigFlags.HiddenWindow)) ClearWindowState(ConfigFlags.HiddenWindow);
        SetExitKey(KeyboardKey.Null);
        if (Icon != null) SetIcon(Icon());
        SetWindowMinSize(Screen.Width / 4, Screen.Height / 4);
        IsOpen = true;
        Opening++;
        CloseRequested = false;
        FullScreen = !hidden && !HasRoom();
        Devices.Start();
        Measure();
    }

    // A desktop wants to show the window's frame and a task bar as well, and cuts what is too large without telling the library.
    static bool HasRoom()
    {
        const int Frame = 100;
        int monitor = GetCurrentMonitor();
        return GetMonitorWidth(monitor) > GetScreenWidth() && GetMonitorHeight(monitor) >= GetScreenHeight() + Frame;
    }

    /// Paints the picture for the task bar; to be set before the window opens.
    public static Func<Artwork>? Icon { get; set; }

    static unsafe void SetIcon(Artwork art)
    {
        const PixelFormat Format = PixelFormat.UncompressedR8G8B8A8;
        fixed (byte* pixels = art.ToBytes())
            SetWindowIcon(new Image { Data = pixels, Width = art.Width, Height = art.Height, Mipmaps = 1, Format = Format });
    }

    /// Whether the player has asked to close the window.
    public static bool CloseRequested { get; private set; }

    /// Whether the player has put the window away.
    public static bool IsMinimised => IsOpen && IsWindowMinimized();

    /// Reads the devices, and what the player did to the window itself.
    public static void Poll()
    {
        if (!IsOpen) return;
        PollInputEvents();
        Devices.Read();
        if (WindowShouldClose()) CloseRequested = true; // it says so once
    }

    /// Closes the window; harmless when there is none.
    public static void Close()
    {
        if (!IsOpen) return;
        IsOpen = unshown = false;
        CloseWindow();
    }

    /// Saves the next drawn frame as a PNG, in the window's real size.
    public static void SaveScreenshot(string path) => screenshot = Path.GetFullPath(path);

    /// Covers the whole monitor without a frame, or goes back to the window's old place and size.
    public static bool FullScreen
    {
        get => IsOpen && IsWindowState(ConfigFlags.BorderlessWindowMode);
        set
        {
            if (IsOpen && value != FullScreen) ToggleBorderlessWindowed();
        }
    }

    internal static void Install()
    {
        Loop.On(Phase.Draw, () =>
        {
            drawing = IsOpen && !IsMinimised && (screenshot != null || !DesktopApplication.Hurries);
            if (drawing) Begin();
            else if (IsOpen) Scenery.PrepareUnseen();
            Draw(ScreenLayer.World);
        });
        Loop.On(Phase.DrawOver, () =>
        {
            for (var layer = ScreenLayer.Overlay; (int)layer < drawers.Length; layer++) Draw(layer);
        });
        Loop.On(Phase.Present, () =>
        {
            if (drawing && IsOpen) Present();
        });
    }

    static void Begin()
    {
        Measure();
        bool covered = Ahead?.Invoke() ?? false;
        Show();
        BeginDrawing();
        if (!covered) ClearBackground(Raylib_cs.Color.Black);
    }

    static void Draw(ScreenLayer layer)
    {
        if (!drawing || !IsOpen || drawers[(int)layer] is not { } draw) return;
        Rlgl.DrawRenderBatchActive();
        Picture.DrawHere();
        draw();
        Rlgl.DrawRenderBatchActive();
        Rlgl.Viewport(0, 0, Width, Height);
    }

    static void Present()
    {
        if (screenshot != null) TakeScreenshotNow(screenshot);
        GpuCalls.Flush();
        unshown = true;
    }

    /// Brings the last frame to the screen, as soon as it is finished. Whoever has time to spare calls this after a frame.
    /// Otherwise the next frame does, once it has played and begun to draw: a software renderer has filled the pixels meanwhile.
    public static void Show()
    {
        if (!unshown) return;
        unshown = false;
        SwapScreenBuffer(); // in place of EndDrawing, which would also wait, poll the devices and save a picture at F12
    }

    static void Measure()
    {
        Width = Math.Max(1, GetRenderWidth());
        Height = Math.Max(1, GetRenderHeight());
    }

    static unsafe void TakeScreenshotNow(string path)
    {
        screenshot = null;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        Image picture = new()
        {
            Data = Rlgl.ReadScreenPixels(Width, Height),
            Width = Width,
            Height = Height,
            Mipmaps = 1,
            Format = PixelFormat.UncompressedR8G8B8A8,
        };
        ExportImage(picture, path);
        UnloadImage(picture);
    }
}
