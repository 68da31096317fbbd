using System;
using System.Collections.Generic;
using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>
/// The map of the sun: how far its light gets. Scenery is drawn into it once. Bodies are drawn into the same map, so that every pixel
/// needs only one look; before each frame the places where they stood get the scenery's depth back from a copy.
/// </summary>
sealed partial class WorldDrawer
{
    GpuTarget sunMap = null!, sunKept = null!;
    Matrix4x4 sunUnit;              // from the world to the map, all axes 0 to 1
    Daylight day;
    SceneryLook? look;
    Scenery? sunScenery;
    int sunVersion = -1;
    uint groundLight;
    Vector4 groundArea;
    Bounds sunArea;
    readonly List<(int X, int Y, int Width, int Height)> touched = [];

    void PrepareSun(Scenery? scenery, in Daylight newDay)
    {
        int version = scenery == null ? 0 : scenery.Version;
        var newLook = scenery == null ? null : scenery.Look;
        if (sunVersion == version && ReferenceEquals(sunScenery, scenery) && newDay == day
            && newLook == look && (look != null || sunArea.Contains(cameras[0].Aimed.Eye))) return;
        int size = scenery == null ? 2048 : scenery.SunPixels;
        if (sunMap == null || sunMap.Width != size)
        {
            sunMap?.Free();
            sunKept?.Free();
            sunMap = new(size, size, false, true, true);
            sunKept = new(size, size, false, true, true);
        }
        if (newLook != look || groundLight == 0) TakeGround(newLook);
        (sunVersion, sunScenery, day, look) = (version, scenery, newDay, newLook);
        sunArea = look != null ? new Bounds(scenery!.From, scenery.To).Grow(1) : Bounds.Around(cameras[0].Aimed.Eye, new(60, 40, 60));

        // Upright along the level: wastes least of the map.
        var view = Matrix4x4.CreateLookAtLeftHanded(Vector3.Zero, -day.ToSun, Vector3.UnitZ);
        var box = sunArea.Transform(view);
        var low = box.Min - new Vector3(0, 0, 20);
        sunUnit = view * Matrix4x4.CreateTranslation(-low) * Matrix4x4.CreateScale(Vector3.One / (box.Max - low));
        foreach (var map in (ReadOnlySpan<GpuTarget>)[sunMap, sunKept])
        {
            map.Begin();
            Rlgl.ClearScreenBuffers();
            if (look == null) continue;
            programs.Depth.Use();
            programs.Depth.Set("viewProjection", UnitToClip(sunUnit));
            foreach (var list in (ReadOnlySpan<List<SceneryBlock>>)[look.Blocks, look.Hidden, look.Ground])
                foreach (var block in list)
                    foreach (var mesh in block.Near) GpuMesh.Draw(mesh.Mesh);
        }
        touched.Clear();
    }

    unsafe void TakeGround(SceneryLook? from)
    {
        if (groundLight != 0) Rlgl.UnloadTexture(groundLight);
        var picture = from == null ? new GroundPicture([0x80FFFFFF], 1, 1, default) : from.GroundPicture;
        fixed (uint* pixels = picture.Pixels) groundLight = Rlgl.LoadTexture(pixels,
            picture.Width, picture.Height, PixelFormat.UncompressedR8G8B8A8, 1);
        GpuTarget.Smooth(groundLight, true);
        groundArea = picture.Area;
    }

    static Matrix4x4 UnitToClip(in Matrix4x4 unit) => unit * Matrix4x4.CreateScale(2) * Matrix4x4.CreateTranslation(-1, -1, -1);

    void DrawShadows()
    {
        sunMap.Begin();
        if (touched.Count > 0)
        {
            Rlgl.EnableVertexArray(nothing);
            programs.Restore.Use();
            programs.Restore.Set("depth", 0f);
            programs.Restore.SetTexture("kept", 0, sunKept.Depth);
            GpuCalls.ReplaceDepth(true);
            Rlgl.EnableScissorTest();
            foreach (var (x, y, width, height) in touched)
            {
                Rlgl.Scissor(x, y, width, height);
                Rlgl.DrawVertexArray(0, 3);
            }
            Rlgl.DisableScissorTest();
            GpuCalls.ReplaceDepth(false);
            touched.Clear();
        }
        bool used = false;
        for (int i = 0; i < bodyCount; i++)
        {
            ref var body = ref bodies[i];
            if (!body.CastsShadow || body.Outline == null || !ShadowSeen(body.Bounds)) continue;
            if (!used)
            {
                programs.DepthBody.Use();
                programs.DepthBody.Set("viewProjection", UnitToClip(sunUnit));
                used = true;
            }
            programs.DepthBody.Set("bones", body.Pose);
            GpuMesh.Draw(body.Outline);
            var box = body.Bounds.Transform(sunUnit);
            Vector2 low = new Vector2(box.Min.X, box.Min.Y) * sunMap.Width, high = new Vector2(box.Max.X, box.Max.Y) * sunMap.Width;
            Touch((int)low.X - 1, (int)low.Y - 1, (int)(high.X - low.X) + 3, (int)(high.Y - low.Y) + 3);
        }
    }

    /// Notes a place that has to be put right before the next frame; what is carried mostly lies in its bearer's.
    void Touch(int x, int y, int width, int height)
    {
        foreach (var t in touched) if (x >= t.X && y >= t.Y && x + width <= t.X + t.Width && y + height <= t.Y + t.Height) return;
        touched.Add((x, y, width, height));
    }

    /// Whether a shadow could fall on anything that a camera sees.
    bool ShadowSeen(in Bounds body)
    {
        if (!body.Meets(sunArea)) return false;
        var thrown = new Bounds(body.Min - day.ToSun * 12, body.Max - day.ToSun * 12).Join(body);
        foreach (var camera in cameras) if (camera.Aimed.Sees(thrown)) return true;
        return false;
    }
}
