/*
 * Runs the world layer from the cameras' list to the toned picture in the window. DrawLayer keeps
 * one drawer per opened window, frees discarded graphics objects and calls Draw, which sorts the
 * cameras, prepares the sun, poses the bodies and draws the shadows once for all cameras. Then
 * each camera fills its own targets with bodies, scenery, sky and cards, derives the glow from
 * them and is finished into its part of the window. Leave hands the state back to the library's 2D
 * drawing. Everything that touches the graphics card depends on the window's context.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using System.Threading.Tasks;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Draws what the cameras see: soldiers' shadows into the map of the sun, then scenery, bodies, sky and effects into a picture of
/// its own, then glow and beams at an eighth of the size, and all of it toned onto the screen.
/// </summary>
sealed partial class WorldDrawer
{
    const string Features = "GRAIN SUNMAP ACTORS GLOSS FOG SHAFTS SMOOTH BLOOM GRADE";
    const float PlainFrom = 9;      // metres from which scenery is drawn coarse, without grain and gloss

    /// <summary>
    /// Static, so that the grain is computed once and serves the drawers of later windows too.
    /// </summary>
    static Task<byte[]>? grainData;
    static WorldDrawer? current;
    /// <summary>
    /// Windows count from 1, so -1 matches none and the first DrawLayer takes note of the window.
    /// </summary>
    static int window = -1;

    readonly WorldPrograms programs = new(Features);
    /// <summary>
    /// Result waits if the grain is not finished. The empty vertex array serves passes that draw
    /// three vertices without any buffer.
    /// </summary>
    readonly uint grain = WorldTextures.LoadGrain((grainData ??= Task.Run(WorldTextures.Grain)).Result), cardPicture = WorldTextures.LoadCards(), nothing = Rlgl.LoadVertexArray();
    /// <summary>
    /// Cameras of equal size share one set, which works because each is finished into the window
    /// before the next begins.
    /// </summary>
    readonly Dictionary<(int, int), CameraTargets> targets = [];
    readonly List<Camera> cameras = [];

    // What stands in the scenery's place while there is none.
    static readonly Daylight plainDay = new(Vector3.Normalize(new(.4f, .8f, -.5f)), new(2.4f, 2.2f, 1.9f), new(.6f, .8f, 1.1f), new(.9f, 1, 1.1f), new(.35f, .32f, .3f));

    internal static void Install()
    {
        Window.OnDraw(ScreenLayer.World, DrawLayer);
        if (Window.IsOpen) grainData ??= Task.Run(WorldTextures.Grain);     // takes a while: begun before it is wanted
    }

    static void DrawLayer()
    {
        // The old drawer's textures and buffers ended with their window, so it is dropped without
        // being freed, and a new one is made when a camera needs it.
        if (window != Window.Opening) (current, window) = (null, Window.Opening);
        Clean();
        if (Drawables.Cameras.Count > 0) (current ??= new()).Draw();
    }

    /// <summary>
    /// Runs even when there is no camera, so discarded things do not pile up. The lock guards the
    /// list while it is walked and emptied.
    /// </summary>
    static void Clean()
    {
        TextureCard.Sweep();
        lock (Drawables.Gone)
        {
            foreach (var thing in Drawables.Gone) thing.Free();
            Drawables.Gone.Clear();
        }
    }

    void Draw()
    {
        cameras.Clear();
        foreach (var camera in Drawables.Cameras) { camera.Aim(); cameras.Add(camera); }
        // Insertion sort, lowest Depth first, so higher ones are drawn over lower ones. The strict
        // comparison keeps cameras of equal Depth in their listed order.
        for (int i = 1; i < cameras.Count; i++)     // stable, and without garbage
            for (int k = i; k > 0 && cameras[k].Depth < cameras[k - 1].Depth; k--) (cameras[k], cameras[k - 1]) = (cameras[k - 1], cameras[k]);

        var scenery = Drawables.Sceneries.Count > 0 ? Drawables.Sceneries[0] : null;
        if (scenery != null) scenery.Prepare();
        Atmosphere? air = Atmosphere.Current;
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableColorBlend();
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        // The order matters: Gather reads the day and the scenery's light, and the shadows need
        // the gathered bodies.
        PrepareSun(scenery, air == null ? plainDay : air!.Day);
        Gather();
        DrawShadows();
        foreach (var camera in cameras) Draw(camera, air);
        Leave();
    }

    CameraTargets TargetsFor(int width, int height)
    {
        if (!targets.TryGetValue((width, height), out var found)) targets[(width, height)] = found = new(width, height);
        return found;
    }

    void Draw(Camera camera, Atmosphere? air)
    {
        ref readonly var view = ref camera.Aimed;
        var place = camera.Viewport;
        // The viewport's Y counts from below. In a window 1000 high with a picture 800 high and
        // bars of 100, a place.Y of .5 gives 1000 - 100 - 800 + 400 = 500.
        int x = Window.PictureX + (int)(place.X * Window.PictureWidth), y = Window.Height - Window.PictureY - Window.PictureHeight + (int)(place.Y * Window.PictureHeight),
            width = (int)(place.Width * Window.PictureWidth), height = (int)(place.Height * Window.PictureHeight);
        // Below 8 pixels the glow targets, an eighth of the size, would be 0 wide or high.
        if (width < 8 || height < 8) return;
        var to = TargetsFor(width, height);
        to.Scene.Begin();
        Rlgl.ClearScreenBuffers();
        DrawBodies(view, camera.LayerMask, air);
        if (FLUSH) GpuCalls.Flush();
        DrawScenery(view, air);
        DrawSky(view, air);
        DrawCards(view, camera.LayerMask);
        // The glow and finishing passes cover their whole target and must not be tested against
        // depth; it is switched on again at the end for the next camera.
        Rlgl.DisableDepthTest();
        DrawGlow(to, view, air);

        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(x, y, width, height);
        var finish = programs.Finish;
        finish.Use();
        finish.Set("depth", 0f);
        finish.Set("texel", new Vector2(1f / width, 1f / height));
        finish.Set("bloom", air == null ? .6f : air!.Glow);
        finish.Set("shade", air == null ? Vector3.One : Tint(air!.DarkTint));
        finish.Set("bright", air == null ? Vector3.One : Tint(air!.BrightTint));
        finish.SetTexture("scene", 0, to.Scene.Colour);
        finish.SetTexture("glow", 1, to.GlowB.Colour);
        Rlgl.EnableVertexArray(nothing);
        Rlgl.DrawVertexArray(0, 3);
        Rlgl.EnableDepthTest();
    }

    /// <summary>
    /// A component of 128/255 becomes 1 and so changes nothing; darker ones lower, brighter ones
    /// raise, up to about 1.99.
    /// </summary>
    static Vector3 Tint(Color c) => new Vector3(c.R, c.G, c.B) * (255 / 128f);

    /// Everything that all solid things are lit by.
    void UseLit(GpuProgram program, in CameraView view, Atmosphere? air)
    {
        program.Use();
        program.Set("viewProjection", view.Clip);
        // The translation is applied first: it turns points measured from the eye into world
        // points before sunUnit maps them. DrawGlow passes sunUnit alone.
        program.Set("sunProjection", Matrix4x4.CreateTranslation(view.Eye) * sunUnit);
        program.Set("sunPixels", (float)sunMap.Width);
        program.Set("eye", view.Eye);
        program.Set("toSun", day.ToSun);
        program.Set("sun", day.Sun);
        SetAir(program, air);
        // Moves the offset by the eye, for points measured from it. With scale .01, offset .5 and
        // eye X 20 the offset becomes .7; a point 10 further on gives .8, just as world X 30 does
        // with the unmoved offset.
        program.Set("groundArea", groundArea + new Vector4(0, 0, view.Eye.X * groundArea.X, view.Eye.Z * groundArea.Y));
        program.SetTexture("grainMap", 0, grain);
        program.SetTexture("groundMap", 1, groundLight);
        program.SetTexture("sunMap", 2, sunMap.Depth);
    }

    static void SetAir(GpuProgram program, Atmosphere? air)
    {
        program.Set("fog", air == null ? new(.35f, .45f, .52f) : Daylight.Linear(air!.Haze));
        program.Set("fogSun", air == null ? new(1, .8f, .5f) : Daylight.Linear(air!.HazeToSun));
        // Zero density and fall stand for no haze.
        program.Set("fogShape", air == null || !air!.Hazy ? new Vector2(0, 0) : new(air.HazeDensity, air.HazeFall));
        program.Set("exposure", air == null ? 1 : air!.Exposure);
    }

    /// Scenery: near blocks before far ones; within that the sunny and the shady faces apart, as each kind has its own shader.
    void DrawScenery(in CameraView view, Atmosphere? air)
    {
        if (look == null) return;
        int count = 0;
        foreach (var block in look.Blocks)
            if (view.Sees(block.Bounds))
            {
                // Both arrays grow together, as the sort treats them as pairs of key and item.
                if (count == seen.Length) { Array.Resize(ref seen, count * 2); Array.Resize(ref distances, count * 2); }
                distances[count] = block.Bounds.Distance(view.Eye);
                seen[count++] = block;
            }
        // Sorts only the filled part; the rest holds blocks of earlier views. Near blocks first
        // lets the depth test reject what they hide.
        Array.Sort(distances, seen, 0, count);
        // Kinds 0 and 1 are near, 2 and 3 far; even ones are sunny, odd ones shady. The programs
        // in programs.Scenery must have the same order.
        for (int kind = 0; kind < 4; kind++)
        {
            if (FLUSH && kind > 0) GpuCalls.Flush();
            bool used = false, near = kind < 2, sunny = kind % 2 == 0;
            for (int i = 0; i < count; i++)
            {
                // Reads as (distance < 9) != near: a sunny block at 12 m is drawn in kind 2, and
                // one at exactly 9 m already counts as far.
                if (distances[i] < PlainFrom != near || seen[i].Sunny != sunny) continue;
                if (!used) UseLit(programs.Scenery[kind], view, air);
                used = true;
                foreach (var mesh in near ? seen[i].Near : seen[i].Far) GpuMesh.Draw(mesh.Mesh);
            }
        }
        if (FLUSH) GpuCalls.Flush();
        foreach (var block in look.Ground)      // last, as most of it is hidden
        {
            if (!view.Sees(block.Bounds)) continue;
            // Ground blocks are not grouped by light, so the shader is set up anew for each
            // visible one.
            UseLit(programs.Ground[block.Sunny ? 0 : 1], view, air);
            foreach (var mesh in block.Near) GpuMesh.Draw(mesh.Mesh);
        }
    }

    static readonly bool FLUSH = System.Environment.GetEnvironmentVariable("FLUSH") == "1";
    SceneryBlock[] seen = new SceneryBlock[64];
    float[] distances = new float[64];

    /// <summary>
    /// Comes after the solid things and passes a depth of 1, the far end of the range, while the
    /// passes without a depth test pass 0.
    /// </summary>
    void DrawSky(in CameraView view, Atmosphere? air)
    {
        Rlgl.EnableVertexArray(nothing);
        var sky = programs.Sky;
        sky.Use();
        sky.Set("depth", 1f);
        sky.Set("unproject", view.FromClip);
        sky.Set("eye", view.Eye);
        sky.Set("toSun", day.ToSun);
        sky.Set("sun", day.Sun);
        sky.Set("skyTop", air == null ? new(.1f, .3f, .6f) : Daylight.Linear(air!.SkyTop));
        sky.Set("skyLow", air == null ? new(.5f, .65f, .75f) : Daylight.Linear(air!.SkyLow));
        SetAir(sky, air);
        sky.SetTexture("grainMap", 0, grain);
        Rlgl.DrawVertexArray(0, 3);
    }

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
        glow.Set("shafts", new Vector2(air == null || !air!.Hazy ? 0 : air.Beams, 45));
        glow.Set("texel", new Vector2(1f / to.Scene.Width, 1f / to.Scene.Height));
        glow.SetTexture("scene", 0, to.Scene.Colour);
        glow.SetTexture("sceneDepth", 1, to.Scene.Depth);
        glow.SetTexture("sunMap", 2, sunMap.Depth);
        Rlgl.DrawVertexArray(0, 3);
        to.GlowB.Begin();
        var blur = programs.Blur;
        blur.Use();
        blur.Set("depth", 0f);
        // One pixel of the picture being read: for a scene 1600 wide, GlowA is 200 wide and the
        // step is 1/200.
        blur.Set("texel", new Vector2(1f / to.GlowA.Width, 1f / to.GlowA.Height));
        blur.SetTexture("scene", 0, to.GlowA.Colour);
        Rlgl.DrawVertexArray(0, 3);
    }

    /// Leaves everything as the library's own 2D drawing expects it.
    static void Leave()
    {
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.DisableFramebuffer();
        // Counts down so that slot 0 is the active one at the end, where the library binds its own
        // textures.
        for (int i = 3; i >= 0; i--) { Rlgl.ActiveTextureSlot(i); Rlgl.DisableTexture(); }
        Rlgl.Viewport(Window.PictureX, Window.Height - Window.PictureY - Window.PictureHeight, Window.PictureWidth, Window.PictureHeight);
        Rlgl.DisableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.EnableColorBlend();
        Rlgl.EnableBackfaceCulling();
    }
}

/// The pictures that a camera's view of one size passes through.
sealed class CameraTargets(int width, int height)
{
    /// <summary>
    /// Whole-number division: a width of 1283 gives 160. Both sides must be at least 8, which Draw
    /// checks beforehand.
    /// </summary>
    public readonly GpuTarget Scene = new(width, height, true, true, true), GlowA = new(width / 8, height / 8, true, false), GlowB = new(width / 8, height / 8, true, false);
}
