using System;
using System.Collections.Generic;
using System.Numerics;
using System.Threading.Tasks;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Draws what the cameras see: bodies' shadows into the map of the sun, then scenery, bodies, sky and effects into a picture of
/// its own, then glow and beams at an eighth of the size, and all of it toned onto the screen.
/// </summary>
sealed partial class WorldDrawer
{
    static Task<byte[]>? grainData;
    static WorldDrawer? current;
    static int window = -1;

    readonly Dictionary<string, WorldPrograms> allPrograms = [];     // one set for each quality that was asked for
    WorldPrograms programs = null!;
    readonly uint grain = WorldTextures.LoadGrain((grainData ??= Task.Run(WorldTextures.Grain)).Result),
        cardPicture = WorldTextures.LoadCards(), nothing = Rlgl.LoadVertexArray();
    readonly Dictionary<(int, int), CameraTargets> targets = [];
    readonly List<Camera> cameras = [];

    // What stands in the scenery's place while there is none.
    static readonly Daylight plainDay = new(Vector3.Normalize(new(.4f, .8f, -.5f)),
        new(2.4f, 2.2f, 1.9f), new(.6f, .8f, 1.1f), new(.9f, 1, 1.1f), new(.35f, .32f, .3f));
    static readonly Vector3 plainHaze = new(.35f, .45f, .52f), plainHazeToSun = new(1, .8f, .5f);

    internal static void Install()
    {
        Window.Ahead = PrepareLayer;
        Window.OnDraw(ScreenLayer.World, DrawLayer);
        if (Window.IsOpen) grainData ??= Task.Run(WorldTextures.Grain);     // takes a while: begun before it is wanted
    }

    static bool PrepareLayer()
    {
        if (window != Window.Opening) (current, window) = (null, Window.Opening);
        Clean();
        return Drawables.Cameras.Count > 0 && (current ??= new()).Prepare();
    }

    static void DrawLayer()
    {
        if (Drawables.Cameras.Count > 0) current?.Draw();
    }

    static void Clean()
    {
        TextureCard.Sweep();
        lock (Drawables.Gone)
        {
            foreach (var thing in Drawables.Gone) thing.Free();
            Drawables.Gone.Clear();
        }
    }

    /// What all cameras share. Returns whether one of them will fill the window.
    bool Prepare()
    {
        cameras.Clear();
        foreach (var camera in Drawables.Cameras) { camera.Aim(); cameras.Add(camera); }
        for (int i = 1; i < cameras.Count; i++)     // stable, and without garbage
            for (int k = i; k > 0 && cameras[k].Depth < cameras[k - 1].Depth; k--)
                (cameras[k], cameras[k - 1]) = (cameras[k - 1], cameras[k]);

        if (!allPrograms.TryGetValue(Quality.Features, out programs!)) allPrograms[Quality.Features] = programs = new(Quality.Features);
        var scenery = Drawables.Sceneries.Count > 0 ? Drawables.Sceneries[0] : null;
        if (scenery != null) scenery.Prepare();
        Atmosphere? air = Atmosphere.Current;
        if (!AllRest())
        {
            Enter();
            PrepareSun(scenery, air == null ? plainDay : air.Day);
            if (cameras.Exists(static camera => camera.Backdrop == Backdrop.Sky)) PaintSky(air);
            Gather();
            DrawShadows();
            Leave();
        }
        return cameras.Exists(static camera => camera.Target == null && Place(camera) == (0, 0, Window.Width, Window.Height));
    }

    void Draw()
    {
        Enter();
        for (int i = 0; i < cameras.Count;) i = Draw(i, Atmosphere.Current);
        Leave();
        GpuCalls.Flush();       // the interface is prepared meanwhile
    }

    bool AllRest()
    {
        foreach (var camera in cameras) if (!Rests(camera)) return false;
        return true;
    }

    /// Whether a camera's last picture is there to be shown again.
    bool Rests(Camera camera) => camera.Still && TargetsFor(camera) is var last && last.Drawn == camera && last.Glows == Glows(camera);

    /// A map has no lens to catch the light.
    static bool Glows(Camera camera) => Quality.Glows && !camera.Orthographic;

    CameraTargets TargetsFor(Camera camera)
    {
        var place = Place(camera);
        float size = camera.Target == null ? Quality.PictureSize : 1;
        return TargetsFor((int)(place.Width * size), (int)(place.Height * size));
    }

    CameraTargets TargetsFor(int width, int height)
    {
        if (targets.TryGetValue((width, height), out var found)) return found;
        if (targets.Count > 6)      // the window has been resized again and again
        {
            foreach (var old in targets.Values) old.Free();
            targets.Clear();
        }
        return targets[(width, height)] = new(width, height);
    }

    /// Draws a camera, and with it those after it that only add to its picture. Returns the number of the next one.
    int Draw(int number, Atmosphere? air)
    {
        var camera = cameras[number];
        if (camera.Orthographic) air = null;        // no haze lies over a map
        int end = number + 1;
        while (end < cameras.Count && cameras[end].Backdrop == Backdrop.Nothing
            && cameras[end].Target == camera.Target && cameras[end].Viewport == camera.Viewport) end++;
        var place = Place(camera);
        if (place.Width < 8 || place.Height < 8
            || (camera.EveryFrames > 1 && Clock.Frame % camera.EveryFrames != 0
            && camera.Target != null && camera.Target.graphicsId != 0)) return end;

        var to = TargetsFor(camera);
        if (Rests(camera))
        {
            Rlgl.DisableDepthTest();
            Finish(camera, to, TargetOf(camera), place, air);
            Rlgl.EnableDepthTest();
            return end;
        }
        (to.Drawn, to.Glows) = (camera, Glows(camera));
        to.Scene.Begin();
        Wipe(camera);
        for (int i = number; i < end; i++)
        {
            if (i > number) GpuCalls.ClearDepth();
            Draw(cameras[i], cameras[i].Backdrop == Backdrop.Sky, air, to.Scene);
        }
        Rlgl.DisableDepthTest();
        if (to.Glows) DrawGlow(to, camera.Aimed, air);
        Finish(camera, to, TargetOf(camera), place, air);
        Rlgl.EnableDepthTest();
        return end;
    }

    static void Wipe(Camera camera)
    {
        if (camera.Backdrop == Backdrop.Sky)
        {
            GpuCalls.ClearDepth();      // the sky fills whatever stays empty
            return;
        }
        // Green first: see lit.frag.
        if (camera.Backdrop == Backdrop.Color)
            Rlgl.ClearColor((byte)(camera.Color.G * 255), (byte)(camera.Color.R * 255), (byte)(camera.Color.B * 255), 0);
        Rlgl.ClearScreenBuffers();
        Rlgl.ClearColor(0, 0, 0, 255);
    }

    /// Where a camera's picture belongs: in the window's pixels from the lower left, or in its texture's.
    static (int X, int Y, int Width, int Height) Place(Camera camera)
    {
        var v = camera.Viewport;
        if (camera.Target != null)
            return ((int)(v.X * camera.Target.Width), (int)(v.Y * camera.Target.Height), camera.PixelWidth, camera.PixelHeight);
        return (Window.PictureX + (int)(v.X * Window.PictureWidth),
            Window.Height - Window.PictureY - Window.PictureHeight + (int)(v.Y * Window.PictureHeight),
            (int)(v.Width * Window.PictureWidth), (int)(v.Height * Window.PictureHeight));
    }

    readonly List<(Texture Texture, GpuTarget Target)> drawnTextures = [];

    GpuTarget? TargetOf(Camera camera)
    {
        for (int i = drawnTextures.Count - 1; i >= 0; i--)
            if (drawnTextures[i].Texture == null) { drawnTextures[i].Target.Free(); drawnTextures.RemoveAt(i); }
        if (camera.Target == null) return null;
        foreach (var (texture, target) in drawnTextures) if (texture == camera.Target) return target;
        var made = new GpuTarget(camera.Target.Width, camera.Target.Height, true, false);
        (camera.Target.graphicsId, camera.Target.upsideDown) = (made.Color, true);
        drawnTextures.Add((camera.Target, made));
        return made;
    }

    void Draw(Camera camera, bool sky, Atmosphere? air, GpuTarget scene)
    {
        // The flushes let a software renderer fill the large faces while the many small ones are prepared: a fifth of the frame's time.
        ref readonly var view = ref camera.Aimed;
        ChooseLamps(view);
        bool scenery = look != null && camera.LayerMask.Has(sunScenery!.Object.Layer);
        if (scenery && !programs.Warm) WarmUp(view);
        if (scenery) DrawScenery(view, air);
        DrawBodies(view, camera.LayerMask, air);
        if (scenery) DrawGround(view, air);
        if (sky) DrawSky(view);
        DrawVeiled(view, camera.LayerMask, air);
        DrawCards(view, camera.LayerMask, scene);
    }

    static Vector3 Tint(Color c) => new Vector3(c.R, c.G, c.B) * (255 / 128f);

    /// Goes on with the program in use if it suits what lies in the box.
    GpuProgram UseLit(LitPrograms lit, in Bounds box, GpuProgram? inUse, in CameraView view, Atmosphere? air)
    {
        var program = lit.For(LampReaches(box));
        if (program != inUse) UseLit(program, view, air);
        return program;
    }

    /// Everything that all solid things are lit by.
    void UseLit(GpuProgram program, in CameraView view, Atmosphere? air)
    {
        program.Use();
        program.Set("viewProjection", view.Clip);
        program.Set("sunProjection", Matrix4x4.CreateTranslation(view.Eye) * sunUnit);
        program.Set("eye", view.Eye);
        program.Set("toSun", day.ToSun);
        program.Set("sun", day.Sun);
        SetAir(program, air);
        program.Set("groundArea", groundArea + new Vector4(0, 0, view.Eye.X * groundArea.X, view.Eye.Z * groundArea.Y));
        program.Set("lamps", lamps);
        program.SetTexture("grainMap", 0, grain);
        program.SetTexture("groundMap", 1, groundLight);
        program.SetTexture("sunMap", 2, sunMap.Depth);
    }

    static void SetAir(GpuProgram program, Atmosphere? air)
    {
        program.Set("fog", air == null ? plainHaze : Daylight.Linear(air.Haze));
        program.Set("fogSun", air == null ? plainHazeToSun : Daylight.Linear(air.HazeToSun));
        program.Set("fogShape", air == null || !air.Hazy ? new Vector2(0, 0) : new(air.HazeDensity, air.HazeFall));
        program.Set("exposure", air == null ? 1 : air.Exposure);
    }

    /// Scenery: near blocks before far ones; within that the sunny and the shady faces apart, as each kind has its own shader.
    void DrawScenery(in CameraView view, Atmosphere? air)
    {
        int count = 0;
        foreach (var block in look!.Blocks)
            if (view.Sees(block.Bounds))
            {
                if (count == seen.Length) { Array.Resize(ref seen, count * 2); Array.Resize(ref distances, count * 2); }
                distances[count] = block.Bounds.Distance(view.Eye) + (block.Remote ? 1000 : 0);
                seen[count++] = block;
            }
        Array.Sort(distances, seen, 0, count);
        for (int kind = 0; kind < 4; kind++)
        {
            GpuProgram? program = null;
            bool near = kind < 2, sunny = kind % 2 == 0;
            for (int i = 0; i < count; i++)
            {
                if (distances[i] < Quality.FineTo != near || seen[i].Sunny != sunny) continue;
                program = UseLit(programs.Scenery[kind], seen[i].Bounds, program, view, air);
                foreach (var mesh in near ? seen[i].Near : seen[i].Far) GpuMesh.Draw(mesh.Mesh);
            }
            if (program != null) GpuCalls.Flush();
        }
    }

    /// The ground comes last, as most of it is hidden.
    void DrawGround(in CameraView view, Atmosphere? air)
    {
        foreach (var block in look!.Ground)
        {
            if (!view.Sees(block.Bounds)) continue;
            UseLit(programs.Ground[block.Sunny ? 0 : 1], block.Bounds, null, view, air);
            foreach (var mesh in block.Near) GpuMesh.Draw(mesh.Mesh);
        }
    }

    SceneryBlock[] seen = new SceneryBlock[64];
    float[] distances = new float[64];

    /// What glows, and the sun's beams, at an eighth of the size; then blurred.
    void DrawGlow(CameraTargets to, in CameraView view, Atmosphere? air)
    {
        Rlgl.EnableVertexArray(nothing);
        to.GlowA.Begin();
        var glow = programs.Glow;
        glow.Use();
        glow.Set("depth", 0f);
        glow.Set("unproject", view.FromClip);
        glow.Set("sunProjection", sunUnit);
        glow.Set("eye", view.Eye);
        glow.Set("toSun", day.ToSun);
        glow.Set("sun", day.Sun);
        glow.Set("shafts", new Vector2(air == null || !air.Hazy ? 0 : air.Beams, 45));
        glow.Set("texel", new Vector2(1f / to.Scene.Width, 1f / to.Scene.Height));
        glow.SetTexture("scene", 0, to.Scene.Color);
        glow.SetTexture("sceneDepth", 1, to.Scene.Depth);
        glow.SetTexture("sunMap", 2, sunMap.Depth);
        Rlgl.DrawVertexArray(0, 3);
        to.GlowB.Begin();
        var blur = programs.Blur;
        blur.Use();
        blur.Set("depth", 0f);
        blur.Set("texel", new Vector2(1f / to.GlowA.Width, 1f / to.GlowA.Height));
        blur.SetTexture("scene", 0, to.GlowA.Color);
        Rlgl.DrawVertexArray(0, 3);
    }

    static void Enter()
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableColorBlend();
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
    }

    /// Leaves everything as the library's own 2D drawing expects it.
    static void Leave()
    {
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.DisableFramebuffer();
        for (int i = 3; i >= 0; i--) { Rlgl.ActiveTextureSlot(i); Rlgl.DisableTexture(); }
        Rlgl.Viewport(Window.PictureX, Window.Height - Window.PictureY - Window.PictureHeight, Window.PictureWidth, Window.PictureHeight);
        Rlgl.DisableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.EnableColorBlend();
        Rlgl.EnableBackfaceCulling();
    }
}
