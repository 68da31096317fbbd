using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>
/// The map of the sun: how far its light gets. Scenery is drawn into it once. Bodies are drawn into the same map, so that every pixel
/// needs only one look; before each frame the places where they stood get the scenery's depth back from a copy.
/// </summary>
sealed partial class WorldDrawer
{
    const int SunPixelsWithoutScenery = 2048;
    const float LowSun = .4f;       // the sine of its height

    /// Metres along the sun's rays that the map can tell apart; more for a level that is larger.
    const float SunDepth = 256;

    /// Metres along the rays over which shade sets in behind what throws it. A ledge as thin as a pixel of the map would
    /// else throw a row of dots.
    const float ShadeSetsIn = .1f;

    /// What the shaders multiply a difference of depths with, to get the share of shade.
    public const float ShadePerDepth = SunDepth / ShadeSetsIn;

    GpuTarget sunMap = GpuTarget.OfDepth(1), sunKept = GpuTarget.OfDepth(1);     // the first frame gives them their size
    Matrix4x4 sunUnit;              // from the world to the map, all axes 0 to 1
    Daylight day;
    SceneryLook? look;
    Scenery? sunScenery;
    int sunVersion = -1;
    uint groundLight;
    Vector4 groundArea;
    Bounds sunArea;
    readonly List<PixelBox> touched = [];

    void PrepareSun(Scenery? scenery, in Daylight newDay)
    {
        int version = scenery == null ? 0 : scenery.Version;
        var newLook = scenery == null ? null : scenery.Look;
        bool same = sunVersion == version && ReferenceEquals(sunScenery, scenery) && newDay == day && newLook == look;
        if (same && (look != null || sunArea.Contains(cameras[0].Aimed.Eye))) return;
        SizeSunMaps(scenery == null ? SunPixelsWithoutScenery : scenery.SunPixels);
        if (newLook != look || groundLight == 0) TakeGround(newLook);
        (sunVersion, sunScenery, day, look) = (version, scenery, newDay, newLook);
        sunArea = look != null ? new Bounds(scenery!.From, scenery.To).Grow(1) : Bounds.Around(cameras[0].Aimed.Eye, new(60, 40, 60));
        sunUnit = SeenFromSun(sunArea);
        DrawSceneryDepth(sunMap);
        DrawSceneryDepth(sunKept);
        touched.Clear();
    }

    void SizeSunMaps(int size)
    {
        if (sunMap.Width == size) return;
        sunMap.Free();
        sunKept.Free();
        (sunMap, sunKept) = (GpuTarget.OfDepth(size), GpuTarget.OfDepth(size));
    }

    /// Slides every point along the sun's rays down to the ground, and takes that for its place in the map; or, when the sun is low,
    /// to a wall that it shines on. Edges that run that way along the world's axes, as those of roofs and crates do, then lie along
    /// the map's pixels: their shadows have no steps.
    Matrix4x4 SeenFromSun(in Bounds area)
    {
        var sun = day.ToSun;
        var onto = sun.Y > LowSun ? Vector3.UnitY
            : MathF.Abs(sun.X) > MathF.Abs(sun.Z) ? Vector3.UnitX * MathF.Sign(sun.X) : Vector3.UnitZ * MathF.Sign(sun.Z);
        var along = onto.Y > 0 ? Vector3.UnitZ : Vector3.UnitY;
        Vector3 across = Slid(Vector3.Cross(onto, along)), up = Slid(along);
        var view = new Matrix4x4(
            across.X, up.X, -sun.X, 0,
            across.Y, up.Y, -sun.Y, 0,
            across.Z, up.Z, -sun.Z, 0,
            0, 0, 0, 1);
        var box = area.Transform(view);
        var low = box.Min - new Vector3(0, 0, 20);
        var size = box.Max - low;
        size.Z = MathF.Max(size.Z, SunDepth);
        return view * Matrix4x4.CreateTranslation(-low) * Matrix4x4.CreateScale(Vector3.One / size);

        Vector3 Slid(Vector3 axis) => axis - onto * (Vector3.Dot(axis, sun) / Vector3.Dot(onto, sun));
    }

    void DrawSceneryDepth(GpuTarget map)
    {
        map.Begin();
        Rlgl.ClearScreenBuffers();
        if (look == null) return;
        UseForSun(programs.Depth);
        // Its rim stays empty: what lies beyond the map looks there, and is in the sun.
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(1, 1, map.Width - 2, map.Width - 2);
        foreach (var list in (ReadOnlySpan<List<SceneryBlock>>)[look.Blocks, look.Hidden, look.Ground])
            foreach (var block in list)
                foreach (var mesh in block.Near) GpuMesh.Draw(mesh.Mesh);
        Rlgl.DisableScissorTest();
    }

    void TakeGround(SceneryLook? from)
    {
        if (groundLight != 0) Rlgl.UnloadTexture(groundLight);
        var picture = from == null ? new GroundPicture([0x80FFFFFF], 1, 1, default) : from.GroundPicture;
        groundLight = GpuPicture.Load(MemoryMarshal.AsBytes(picture.Pixels.AsSpan()), picture.Width, picture.Height, picture.Copies);
        GpuPicture.Smooth(groundLight, clamp: true);
        if (picture.Copies > 1) GpuPicture.Filter(groundLight, Rlgl.TEXTURE_FILTER_LINEAR_MIP_NEAREST, Rlgl.TEXTURE_FILTER_LINEAR);
        groundArea = picture.Area;
    }

    void UseForSun(GpuProgram program)
    {
        program.Use();
        program.Set("viewProjection", sunUnit * Matrix4x4.CreateScale(2) * Matrix4x4.CreateTranslation(-1, -1, -1));
    }

    void DrawShadows()
    {
        sunMap.Begin();
        if (touched.Count > 0) RestoreTouched();
        bool begun = false;
        foreach (ref readonly var body in Bodies)
        {
            if (!body.CastsShadow || body.Outline == null || !ShadowSeen(body.Bounds)) continue;
            if (!begun) UseForSun(programs.DepthBody);
            begun = true;
            programs.DepthBody.Set("bones", body.Pose);
            GpuMesh.Draw(body.Outline);
            Touch(body.Bounds.Transform(sunUnit));
        }
    }

    void RestoreTouched()
    {
        programs.Restore.Use();
        programs.Restore.SetTexture("kept", 0, sunKept.Depth);
        GpuCalls.ReplaceDepth(true);
        Rlgl.EnableScissorTest();
        foreach (var (x, y, width, height) in touched)
        {
            Rlgl.Scissor(x, y, width, height);
            Cover(programs.Restore);
        }
        Rlgl.DisableScissorTest();
        GpuCalls.ReplaceDepth(false);
        touched.Clear();
    }

    /// Notes a place of the map that has to be put right before the next frame; what is carried mostly lies in its bearer's.
    void Touch(in Bounds onMap)
    {
        Vector3 low = onMap.Min * sunMap.Width, high = onMap.Max * sunMap.Width;
        var place = new PixelBox((int)low.X - 1, (int)low.Y - 1, (int)(high.X - low.X) + 3, (int)(high.Y - low.Y) + 3);
        foreach (var noted in touched) if (noted.Contains(place)) return;
        touched.Add(place);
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
