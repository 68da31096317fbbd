using System.Collections.Generic;
using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Draws what the cameras see: bodies' shadows into the map of the sun, then scenery, bodies, sky and effects into a picture of
/// its own, then glow and beams at an eighth of the size, and all of it toned onto the screen.
/// </summary>
sealed partial class WorldDrawer
{
    static WorldDrawer? current;
    static int window = -1;

    // What stands in the scenery's place while there is none.
    static readonly Daylight plainDay = new(Vector3.Normalize(new(.4f, .8f, -.5f)),
        new(2.4f, 2.2f, 1.9f), new(.6f, .8f, 1.1f), new(.9f, 1, 1.1f), new(.35f, .32f, .3f));
    static readonly Vector3 plainHaze = new(.35f, .45f, .52f), plainHazeToSun = new(1, .8f, .5f);

    readonly uint brushwork = WorldTextures.LoadBrushwork();
    readonly uint cardPicture = WorldTextures.LoadCards();
    readonly uint noVertices = Rlgl.LoadVertexArray();
    readonly Dictionary<string, WorldPrograms> allPrograms = [];     // one set for each quality that was asked for
    readonly List<Camera> cameras = [];
    WorldPrograms programs;
    Camera? prepared;       // see PrepareFirst

    WorldDrawer()
    {
        WorldTextures.LoadGrain(GrainSlot);
        programs = ProgramsFor(Quality.Features);
    }

    internal static void Install()
    {
        Window.Ahead = PrepareLayer;
        Window.OnDraw(ScreenLayer.World, DrawLayer);
        if (Window.IsOpen) WorldTextures.Begin();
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
        AimCameras();
        programs = ProgramsFor(Quality.Features);
        var scenery = Drawables.Sceneries.Count > 0 ? Drawables.Sceneries[0] : null;
        if (scenery != null) scenery.Prepare();
        Atmosphere? air = Atmosphere.Current;
        if (!AllRest())
        {
            Enter();
            PrepareSun(scenery, air == null ? plainDay : air.Day);
            if (cameras.Exists(static camera => camera.Backdrop == Backdrop.Sky)) PaintSky(air);
            Gather();
            PrepareFirst();
            DrawShadows();
            Leave();
        }
        return cameras.Exists(static camera => camera.Target == null && Place(camera) == new PixelBox(0, 0, Window.Width, Window.Height));
    }

    /// What the first picture needs before its scene is drawn: a software renderer still fills the last picture meanwhile.
    void PrepareFirst()
    {
        prepared = cameras.Find(static camera => !camera.Orthographic && IsDue(camera));
        if (prepared != null && Rests(prepared)) prepared = null;
        if (prepared != null) Choose(prepared);
        FindHidden();       // after it: whoever stands behind what has just been left out is seen
        if (prepared == null) return;
        DrawShapes(prepared, TargetsFor(prepared));
        cards.Fill(prepared.Aimed, prepared.LayerMask, leftOut);
    }

    /// Before the scene is begun, as a change of target in its midst makes a software renderer put away and fetch all of it.
    void DrawShapes(Camera camera, CameraTargets to)
    {
        DrawMasks(camera.Aimed, camera.LayerMask, to);
        DrawSideMask(camera.Aimed, camera.LayerMask, to);
    }

    /// Lists them by depth. Sorted by hand: equal ones keep their order, and there is no garbage.
    void AimCameras()
    {
        cameras.Clear();
        foreach (var camera in Drawables.Cameras)
        {
            camera.Aim();
            int place = cameras.Count;
            while (place > 0 && camera.Depth < cameras[place - 1].Depth) place--;
            cameras.Insert(place, camera);
        }
    }

    WorldPrograms ProgramsFor(string features) =>
        allPrograms.TryGetValue(features, out var known) ? known : allPrograms[features] = new(features);

    void Draw()
    {
        Enter();
        for (int first = 0, end; first < cameras.Count; first = end)
        {
            end = first + 1;
            while (end < cameras.Count && AddsTo(cameras[first], cameras[end])) end++;
            if (!IsDue(cameras[first])) continue;
            cameras[first].RenewedIn = Clock.Frame;
            if (cameras[first].Orthographic) DrawMap(first, end);
            else DrawPicture(first, end);
        }
        Leave();
    }

    bool AllRest()
    {
        foreach (var camera in cameras) if (!Rests(camera)) return false;
        return true;
    }

    /// Whether a camera needs nothing new of the world: its last picture is there to be shown again, or it is a map, which needs only signs.
    bool Rests(Camera camera) => camera.Still
        && (camera.Orthographic || TargetsFor(camera) is var last && last.Drawn == camera && last.Glows == Quality.Glows);

    static bool AddsTo(Camera first, Camera later) =>
        later.Backdrop == Backdrop.Nothing && later.Target == first.Target && later.Viewport == first.Viewport;

    /// Not for a speck of a picture, nor for a still map or between the turns of a camera whose texture keeps its last one.
    static bool IsDue(Camera camera)
    {
        if (Place(camera) is { Width: < 8 } or { Height: < 8 }) return false;
        bool keeps = camera.Target != null && camera.Target.graphicsId != 0;
        if (keeps && camera.Still && camera.Orthographic) return false;
        return !keeps || Clock.Frame - camera.RenewedIn >= camera.EveryFrames;
    }

    /// Draws a camera, and with it those after it that only add to its picture.
    void DrawPicture(int first, int end)
    {
        var camera = cameras[first];
        var air = Atmosphere.Current;
        var to = TargetsFor(camera);
        bool anew = !Rests(camera);
        if (anew)
        {
            if (to.BeginNext(camera) is { } last) PrepareWater(camera, to, last);
            to.Glows = Quality.Glows;
            if (camera != prepared) DrawShapes(camera, to);
            JoinSideMask(to);
            to.InParts = Quality.SmoothsStage && GpuCalls.KnowsParts && SeesStage(camera);
            if (to.InParts) to.Scene.BeginInParts();
            else to.Scene.Begin();
            Wipe(camera);
            for (int i = first; i < end; i++)
            {
                if (i > first) GpuCalls.ClearDepth();
                DrawView(cameras[i], air, to);
            }
        }
        Rlgl.DisableDepthTest();
        if (anew && to.Glows) DrawGlow(to, camera.Aimed, air);
        Finish(camera, to, TargetOf(camera), air);
        Rlgl.EnableDepthTest();
    }

    bool SeesStage(Camera camera)
    {
        foreach (ref readonly var body in Bodies)
            if (body.Of.OnStage && !body.Veiled && body.IsSeen(camera.Aimed, camera.LayerMask)) return true;
        return false;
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
            Rlgl.ClearColor((byte)(camera.Color.G * 255), (byte)(camera.Color.R * 255), (byte)(camera.Color.B * 255), AllAir);
        Rlgl.ClearScreenBuffers();
        Rlgl.ClearColor(0, 0, 0, 255);
    }

    SceneryLook? SceneryFor(Camera camera) => sunScenery != null && camera.LayerMask.Has(sunScenery.Object.Layer) ? look : null;

    /// Which lamps and how much of the scenery are to be seen.
    void Choose(Camera camera)
    {
        ChooseLamps(camera.Aimed);
        if (SceneryFor(camera) is { } scenery) ChooseScenery(scenery, camera.Aimed);
    }

    void DrawView(Camera camera, Atmosphere? air, CameraTargets to)
    {
        ref readonly var view = ref camera.Aimed;
        if (camera != prepared) Choose(camera);
        var scenery = SceneryFor(camera);
        if (scenery != null && !programs.Warm) WarmUp(view, to);
        // What comes after that which hides it costs no shading. Near things in the shade come first: they need no sun, on whose map the
        // bodies' shadows are still being laid. The player's own soldier stands before the rest, most others and a sea behind it.
        bool showsHidden = SeesSilhouettes(view, camera.LayerMask);
        if (scenery != null) DrawScenery(scenery, view, air, to.Scene, near: true, sunny: false);
        if (!showsHidden) DrawBodies(view, camera.LayerMask, air, near: true);
        if (scenery != null)
        {
            DrawScenery(scenery, view, air, to.Scene, near: true, sunny: true);
            DrawScenery(scenery, view, air, to.Scene, near: false, sunny: true);
            DrawScenery(scenery, view, air, to.Scene, near: false, sunny: false);
        }
        if (showsHidden)
        {
            DrawSilhouettes(view, camera.LayerMask, to);
            DrawBodies(view, camera.LayerMask, air, near: true);
        }
        // As after each kind of scenery: a software renderer fills the ground while the figures are prepared, and those while the rest is.
        if (scenery != null)
        {
            DrawGround(scenery, view, air);
            DrawSunk(scenery, view, air, to.Scene);
        }
        to.Scene.Fill();
        DrawBodies(view, camera.LayerMask, air, near: false);
        to.Scene.Fill();
        DrawOutlines(view, camera.LayerMask);
        if (camera.Backdrop == Backdrop.Sky) DrawSky(view);
        to.Scene.JoinParts();
        if (scenery != null) DrawWater(scenery, view, to);
        if (camera != prepared) cards.Fill(view, camera.LayerMask, leftOut);        // smoke hides the lines, too
        if (camera == to.Drawn) DrawSides(view, to);
        DrawVeiled(view, camera.LayerMask, air, to.Scene);
        if (scenery != null) DrawDissolving(view, air);         // what is nearly gone hides nobody
        if (cards.Runs.Count > 0) DrawCards(view, to.Scene);
    }

    /// One triangle over the whole target, which the vertex shader makes from nothing. The program must be in use.
    void Cover(GpuProgram program, float depth = 0)
    {
        program.Set("depth", depth);
        Rlgl.EnableVertexArray(noVertices);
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
        for (int slot = 3; slot >= 0; slot--)
        {
            Rlgl.ActiveTextureSlot(slot);
            Rlgl.DisableTexture();
        }
        Window.Picture.DrawHere();
        Rlgl.DisableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.EnableColorBlend();
        Rlgl.EnableBackfaceCulling();
    }
}
