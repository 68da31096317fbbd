/*
 * Keeps the interface's corners in one array and mirrors them on the graphics card, where
 * neighbouring quads with the same texture and mask share a call. Each frame Draw collects the
 * panels' runs, uploads new patches of the atlas, adds a covering quad as the last run, and lets
 * Send upload what changed and list the calls anew. After five quiet frames Keep paints those
 * calls into a texture, and from then on only the covering quad is drawn. The graphics objects
 * belong to one opening of the window, so MakeReady must come before the other steps when
 * Window.Opening has changed.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Threading;
using Raylib_cs;

namespace Engine;

/// Draws all widgets in as few calls as their textures allow, as a rule in one. What has not changed since the last frame
/// is still on the graphics card and costs nothing; an interface that has come to rest is kept as one picture.
static unsafe partial class InterfaceBatch
{
    const int QuadsInCall = 16384;   // as many as short indices reach
    const int Rest = 5;              // frames without a change before the interface counts as at rest
    const int FirstRows = 512;       // the texture starts low and grows: a large one takes long to make

    /// <summary>
    /// Place arrives as n / 65535 and is scaled to n / 65536, so a stored 32768 means exactly one
    /// half. Inside holds the distances to the four clip edges, divided by the softness in pixels:
    /// one pixel inside an edge of softness 4 gives a quarter of the ink. The lower bound of 1e-3
    /// avoids a division by zero and makes softness 0 a hard edge.
    /// </summary>
    const string VertexShader = """
        #version 330
        layout(location = 0) in vec2 position;
        layout(location = 1) in vec2 place;
        layout(location = 2) in vec4 colour;
        layout(location = 3) in vec4 clip;
        layout(location = 4) in vec4 softness;
        uniform vec2 size;
        uniform float stretch;
        out vec2 texel;
        out vec4 ink, inside;
        void main() {
            texel = place * (65535.0 / 65536.0) * vec2(1.0, stretch);
            ink = colour;
            inside = vec4(position - clip.xy, clip.zw - position) / max(softness * 255.0, vec4(1e-3));
            gl_Position = vec4(position.x / size.x * 2.0 - 1.0, 1.0 - position.y / size.y * 2.0, 0, 1);
        }
        """;

    /// <summary>
    /// The factor is applied to all four channels, not to alpha alone, because the blending in Draw
    /// expects premultiplied colours. Outside the clip box the smallest distance is negative and
    /// clamps to nothing.
    /// </summary>
    const string FragmentShader = """
        #version 330
        in vec2 texel;
        in vec4 ink, inside;
        uniform sampler2D picture;
        out vec4 pixel;
        #ifdef MASKED
        uniform sampler2D mask;
        uniform vec2 maskRows;   // where its first row lies, and which way the others follow
        #endif
        void main() {
            pixel = texture(picture, texel) * ink * clamp(min(min(inside.x, inside.y), min(inside.z, inside.w)), 0.0, 1.0);
        #ifdef MASKED
            pixel *= texture(mask, vec2(texel.x, maskRows.x + texel.y * maskRows.y)).a;
        #endif
        }
        """;

    /// <summary>
    /// From and To count quads, To excluded. A null Texture stands for the atlas. Others are held
    /// as objects, not as ids, since the id may be made or replaced after the call was listed.
    /// </summary>
    readonly record struct Call(int From, int To, Texture? Texture, Texture? Mask);

    readonly record struct Program(uint Id, int Size, int Stretch, int Mask, int MaskRows);

    static readonly List<PanelRun> runs = [];
    /// <summary>
    /// What each run was when its corners were last copied into vertices, in the same order. Send
    /// compares against it, so it must be emptied whenever the card's copy is lost.
    /// </summary>
    static readonly List<(PanelRun Run, int Version, int Count)> sent = [];
    static readonly List<Call> calls = [];
    /// <summary>
    /// Corners of runs that did not change stay here from earlier frames, so Send may upload a
    /// range that spans them.
    /// </summary>
    static InterfaceVertex[] vertices = new InterfaceVertex[4096];
    static PaintedAtlas? atlas;
    static Program plain, masked;
    static uint texture, array, buffer, indices;

    static readonly PanelRun cover = new();   // one quad over everything, with the kept picture
    static readonly Texture kept = new();
    static int restingFor;

    /// <summary>
    /// The atlas texture's height, the vertex buffer's capacity in corners, the window opening the
    /// objects were made for, and the chunk the vertex array points to, with -1 for none.
    /// </summary>
    static int rows, room, opening, chunkInUse;
    static float newScale;
    static int newScaleFor;

    internal static void Install() => Window.OnDraw(ScreenLayer.Interface, Draw);

    /// Opens the fonts and runs the painting code once, on another thread, while the window is being made.
    internal static void WarmUp() => ThreadPool.QueueUserWorkItem(static _ =>
    {
        // Atlas, painter and run are this thread's own and are dropped afterwards, so the drawing
        // thread's atlas and runs are not touched.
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

    static void Draw()
    {
        if (Interface.Panels.Count == 0 && !Tools.Shown) return;
        if (opening != Window.Opening) MakeReady();
        KeepScale();
        Interface.Collect(atlas!, new(Window.PictureWidth, Window.PictureHeight), runs);
        WritePatches();
        Cover();
        // Send has to run first, as it rebuilds calls. The cover is one call, so a count above 2
        // means that the interface itself needs at least two, and then it is never taken to be at
        // rest.
        restingFor = Send() || calls.Count > 2 ? 0 : restingFor + 1;   // what a camera shows changes by itself
        if (restingFor == Rest) Keep();
        // The last call is the cover. It is drawn alone at rest and left out otherwise.
        if (restingFor >= Rest) Draw(calls.Count - 1, calls.Count);
        else Draw(0, calls.Count - 1);
    }

    static void Draw(int first, int last)
    {
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableVertexArray(array);
        Program program = default;
        for (int i = first; i < last; i++)
        {
            var call = calls[i];
            var wanted = call.Mask == null ? plain : masked;
            if (program != wanted) Use(program = wanted);
            if (call.Mask != null) CutTo(call.Mask, call.Texture!.upsideDown);
            // Atlas places are fractions of the full PaintedAtlas.Size, while the texture may have
            // fewer rows. With v = y / Size the product is y / rows, so corners stay valid when
            // the texture grows.
            float stretch = call.Texture == null ? PaintedAtlas.Size / (float)rows : 1;
            Rlgl.SetUniform(program.Stretch, &stretch, (int)ShaderUniformDataType.Float, 1);
            if (call.Texture == PanelPainter.SoftShapes && call.Texture.graphicsId == 0)
                call.Texture.graphicsId = WorldTextures.LoadCards();
            Rlgl.EnableTexture(call.Texture == null ? texture : call.Texture.graphicsId);
            // A call that crosses a chunk's end is split. Quads 16000 to 17000 become 16000 to
            // 16384 in chunk 0 and 16384 to 17000 in chunk 1, where the index offset starts at 0
            // again.
            for (int from = call.From; from < call.To;)
            {
                int chunk = from / QuadsInCall, to = Math.Min(call.To, (chunk + 1) * QuadsInCall);
                PointTo(chunk);
                Rlgl.DrawVertexArrayElements((from - chunk * QuadsInCall) * 6, (to - from) * 6, null);
                from = to;
            }
        }
        Rlgl.DisableVertexArray();
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    /// <summary>
    /// Uniforms go to the program that is enabled, so the size is set after EnableShader and again
    /// at each change of program.
    /// </summary>
    static void Use(in Program program)
    {
        Rlgl.EnableShader(program.Id);
        var size = new Vector2(Window.PictureWidth, Window.PictureHeight);
        Rlgl.SetUniform(program.Size, &size, (int)ShaderUniformDataType.Vec2, 1);
        Rlgl.ActiveTextureSlot(0);
    }

    static void CutTo(Texture mask, bool upsideDown)
    {
        int slot = 1;
        // If picture and mask are stored with opposite row orders, the mask is read at 1 - y: a
        // texel at 0.25 looks at 0.75.
        var maskRows = upsideDown == mask.upsideDown ? Vector2.UnitY : new(1, -1);
        Rlgl.SetUniform(masked.Mask, &slot, (int)ShaderUniformDataType.Int, 1);
        Rlgl.SetUniform(masked.MaskRows, &maskRows, (int)ShaderUniformDataType.Vec2, 1);
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(mask.graphicsId);
        // Back to slot 0, or the picture that Draw binds next would replace the mask.
        Rlgl.ActiveTextureSlot(0);
    }

    /// The last quad: the kept picture, as large as the screen.
    static void Cover()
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
            // Corners run clockwise from the top left: 0 top left, 1 top right, 2 bottom right, 3
            // bottom left. V is 0 at the bottom because a picture drawn through a framebuffer has
            // its lowest row first.
            bool right = i is 1 or 2, low = i >= 2;
            corners[i] = new()
            {
                X = right ? width : 0, Y = low ? height : 0, U = right ? ushort.MaxValue : (ushort)0, V = low ? (ushort)0 : ushort.MaxValue,
                Colour = uint.MaxValue, ClipLeft = -1, ClipTop = -1, ClipRight = width + 1, ClipBottom = height + 1,
            };
        }
        // The count stays at 4, so only the version tells Send of the new size. That sets
        // restingFor back to 0, and the cover is not shown before Keep has painted the new
        // picture.
        cover.Version++;
    }

    /// Draws everything once into a picture, which then stands for it.
    static void Keep()
    {
        GpuCalls.Finish();
        if (kept.graphicsId == 0) kept.graphicsId = Rlgl.LoadTexture(null, kept.Width, kept.Height, PixelFormat.UncompressedR8G8B8A8, 1);
        uint shown = Rlgl.GetActiveFramebuffer(), frame = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(frame, kept.graphicsId, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.EnableFramebuffer(frame);
        Rlgl.Viewport(0, 0, kept.Width, kept.Height);
        // Starts fully transparent, so that blending premultiplied colours into it gives a picture
        // that can later be laid over the scene with the same blending.
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
        Draw(0, calls.Count - 1);
        Rlgl.EnableFramebuffer(shown);
        // The viewport counts from the window's bottom, PictureY from its top. In a window 1080
        // high, a picture 800 high at 100 starts at 1080 - 100 - 800 = 180.
        Rlgl.Viewport(Window.PictureX, Window.Height - Window.PictureY - kept.Height, kept.Width, kept.Height);
        Rlgl.UnloadFramebuffer(frame);
    }

    /// Graphics objects end with their window, so each new one needs its own.
    static void MakeReady()
    {
        opening = Window.Opening;
        // With nothing noted as sent, the next Send copies every run; with room at 0 it makes a
        // new buffer without unloading the one that went with the old window.
        sent.Clear();
        calls.Clear();
        room = 0;
        plain = Load("");
        masked = Load("#define MASKED\n");
        // Only the ids are forgotten, not unloaded: Cover would otherwise unload an id of the
        // earlier window. Both textures are made again when they are needed.
        kept.graphicsId = 0;
        PanelPainter.SoftShapes.graphicsId = 0;
        texture = MakeTexture(rows = FirstRows);
        atlas = new(Window.PictureScale);

        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        var corners = new ushort[QuadsInCall * 6];
        ReadOnlySpan<int> order = [0, 3, 1, 1, 3, 2];
        // Two triangles for each quad: quad 1 gets 4, 7, 5 and 5, 7, 6. The last quad reaches
        // 16383 * 4 + 3 = 65535, the largest ushort.
        for (int i = 0; i < corners.Length; i++) corners[i] = (ushort)(i / 6 * 4 + order[i % 6]);
        fixed (ushort* data = corners) indices = Rlgl.LoadVertexBufferElement(data, corners.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    static Program Load(string switches)
    {
        // GLSL wants #version before anything else, so the switch goes in after that line. The
        // plain program lacks the mask uniforms, and CutTo sets only those of the masked one.
        var shader = Raylib.LoadShaderFromMemory(VertexShader, FragmentShader.Replace("#version 330\n", "#version 330\n" + switches));
        int Place(string name) => Raylib.GetShaderLocation(shader, name);
        return new(shader.Id, Place("size"), Place("stretch"), Place("mask"), Place("maskRows"));
    }

    static uint MakeTexture(int height)
    {
        uint made = Rlgl.LoadTexture(null, PaintedAtlas.Size, height, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.TextureParameters(made, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(made, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        return made;
    }

    [LibraryImport("raylib")]   // the package declares it without its parameters
    private static partial void rlBlitFramebuffer(int fromX, int fromY, int fromWidth, int fromHeight, int toX, int toY, int toWidth,
        int toHeight, int mask);

    /// Takes a texture twice as high, with what is on the old one.
    static void Grow()
    {
        const int reading = 0x8CA8, drawing = 0x8CA9, colours = 0x4000;
        uint larger = MakeTexture(rows * 2), shown = Rlgl.GetActiveFramebuffer(),
            from = Rlgl.LoadFramebuffer(), to = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(from, texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.FramebufferAttach(to, larger, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.BindFramebuffer(reading, from);
        Rlgl.BindFramebuffer(drawing, to);
        // The old rows keep their position, so patches already written need not be sent again.
        rlBlitFramebuffer(0, 0, PaintedAtlas.Size, rows, 0, 0, PaintedAtlas.Size, rows, colours);
        Rlgl.EnableFramebuffer(shown);
        Rlgl.UnloadFramebuffer(from);
        Rlgl.UnloadFramebuffer(to);
        Rlgl.UnloadTexture(texture);
        (texture, rows) = (larger, rows * 2);
    }

    /// Pictures are painted for the window's size; while that changes, the old ones are stretched.
    static void KeepScale()
    {
        float scale = Window.PictureScale;
        if (scale == atlas!.Scale) return;
        // Counts frames in which the new scale held still. It starts at 0 on the first frame of a
        // scale, so the atlas is replaced on the eleventh, and dragging the window's edge does not
        // repaint everything at each step.
        newScaleFor = scale == newScale ? newScaleFor + 1 : 0;
        newScale = scale;
        if (newScaleFor >= 10) atlas = new(scale);
    }

    static void WritePatches()
    {
        while (atlas!.TryTakePatch(out var patch))
            fixed (byte* pixels = patch.Pixels)
            {
                while (patch.Y + patch.Height > rows) Grow();
                Rlgl.UpdateTexture(texture, patch.X, patch.Y, patch.Width, patch.Height, PixelFormat.UncompressedR8G8B8A8, pixels);
            }
    }

    /// Brings the corners on the graphics card up to date; false if they were.
    static bool Send()
    {
        int at = 0, from = int.MaxValue, to = 0;
        bool shifted = false;
        for (int i = 0; i < runs.Count; i++)
        {
            var run = runs[i];
            var now = (run, run.Version, run.Count);
            if (shifted || i >= sent.Count || sent[i] != now)
            {
                if (i >= sent.Count) sent.Add(default);
                // A run of another length moves all that follow, so those are copied too. With
                // runs of 8, 12 and 4 corners, a second run grown to 16 sends corners 8 to 28; a
                // mere new version sends 8 to 20.
                shifted |= sent[i].Count != run.Count;
                sent[i] = now;
                if (at + run.Count > vertices.Length) Array.Resize(ref vertices, Math.Max(vertices.Length * 2, at + run.Count));
                run.Vertices.CopyTo(vertices.AsSpan(at));
                (from, to) = (Math.Min(from, at), at + run.Count);
            }
            at += run.Count;
        }
        bool fewer = sent.Count > runs.Count;
        if (fewer) sent.RemoveRange(runs.Count, sent.Count - runs.Count);
        // Runs that dropped off the end leave no corners to send, but the calls must still be
        // listed anew.
        if (from == int.MaxValue && !fewer) return false;

        if (at > room)
        {
            if (room > 0) Rlgl.UnloadVertexBuffer(buffer);
            // The new buffer is empty, so all corners are sent, not just the changed ones. The
            // chunk is forgotten because the vertex array's pointers still name the old buffer.
            room = vertices.Length;
            (from, to, chunkInUse) = (0, at, -1);
            Rlgl.EnableVertexArray(array);
            buffer = Rlgl.LoadVertexBuffer(null, room * sizeof(InterfaceVertex), true);
            Rlgl.DisableVertexArray();
        }
        if (from < to) fixed (InterfaceVertex* data = &vertices[from]) Rlgl.UpdateVertexBuffer(buffer,
            data, (to - from) * sizeof(InterfaceVertex), from * sizeof(InterfaceVertex));
        ListCalls();
        return true;
    }

    static void ListCalls()
    {
        calls.Clear();
        int at = 0;
        foreach (var run in runs)
        {
            for (int i = 0; i < run.stretches.Count; i++)
            {
                int from = (at + run.stretches[i].From) / 4,
                    to = (at + (i + 1 < run.stretches.Count ? run.stretches[i + 1].From : run.Count)) / 4;
                var (_, picture, mask) = run.stretches[i];
                if (from == to) continue;
                // Only neighbours are joined, even across runs, since reordering would change what
                // lies on top. Quads 0 to 2 and 2 to 5 with the same texture and mask become 0 to
                // 5.
                if (calls.Count > 0 && ReferenceEquals(calls[^1].Texture, picture) && ReferenceEquals(calls[^1].Mask, mask))
                    calls[^1] = calls[^1] with { To = to };
                else calls.Add(new(from, to, picture, mask));
            }
            at += run.Count;
        }
    }

    /// Short indices reach only so far: later corners are counted from further on.
    static void PointTo(int chunk)
    {
        // The vertex array remembers its pointers, so they are set only when the chunk or the
        // buffer changes. It has to be enabled by the caller.
        if (chunk == chunkInUse) return;
        chunkInUse = chunk;
        int size = sizeof(InterfaceVertex), start = chunk * QuadsInCall * 4 * size;
        Rlgl.EnableVertexBuffer(buffer);
        Attribute(0, 2, Rlgl.FLOAT, false, 0);
        Attribute(1, 2, 0x1403, true, 8);   // unsigned short
        Attribute(2, 4, Rlgl.UNSIGNED_BYTE, true, 12);
        Attribute(3, 4, Rlgl.FLOAT, false, 16);
        Attribute(4, 4, Rlgl.UNSIGNED_BYTE, true, 32);

        void Attribute(uint index, int count, int type, bool share, int offset)
        {
            // The offsets must match the field layout of InterfaceVertex and the locations in the
            // vertex shader. With share set, whole numbers reach the shader as 0 to 1.
            Rlgl.SetVertexAttribute(index, count, type, share, size, start + offset);
            Rlgl.EnableVertexAttribute(index);
        }
    }
}
