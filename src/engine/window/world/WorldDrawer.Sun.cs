using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>
/// The map of the sun: how far its light gets, as sunmap.glsl describes it. Scenery is drawn once, and kept. Bodies are laid over it in
/// the map that everything reads, so that every pixel needs only one look: before each frame, where they stand and where they stood.
/// </summary>
sealed partial class WorldDrawer
{
    const int SunPixels = 2048;
    const float LowSun = .4f;       // the sine of its height

    /// Metres along the sun's rays that the map can tell apart; more for a level that is larger.
    const float SunDepth = 256;

    /// Metres along the rays over which shade sets in behind what throws it. A ledge as thin as a pixel of the map would
    /// else throw a row of dots.
    const float ShadeSetsIn = .1f;

    /// What the shaders multiply a difference of depths with, to get the share of shade.
    public const float ShadePerDepth = SunDepth / ShadeSetsIn;

    /// The depths that the map is made of: twice as fine ones of a quarter of the scenery at a time, later those of the bodies. These are
    /// no finer than the map: a software renderer looks through all of a target, however little is drawn.
    readonly GpuTarget sunDepths = GpuTarget.OfDepth(SunPixels);
    readonly GpuTarget sunMap = GpuTarget.OfNumbers(SunPixels), sunKept = GpuTarget.OfNumbers(SunPixels);
    Matrix4x4 sunUnit;              // from the world to the map, all axes 0 to 1
    Matrix4x4 sunPlaces;            // the same in its pixels; and how far to the side of the way along which the sun throws things
    Vector2 sunThrows;              // that way
    Daylight day;
    SceneryLook? look;
    Scenery? sunScenery;
    int sunVersion = -1;
    uint groundLight;
    Vector4 groundArea;
    Bounds sunArea;
    List<ShadePlace> shaded = [], shadedBefore = [];
    readonly List<ShadePlace> anew = [];
    readonly List<int> casting = [];

    void PrepareSun(Scenery? scenery, in Daylight newDay)
    {
        int version = scenery == null ? 0 : scenery.Version;
        var newLook = scenery == null ? null : scenery.Look;
        bool same = ReferenceEquals(sunScenery, scenery) && newDay == day && newLook == look;
        if (same && sunVersion == version && (look != null || sunArea.Contains(cameras[0].Aimed.Eye))) return;
        var changed = scenery == null ? Bounds.Empty : scenery.TakeChanged();
        if (same && look != null)
        {
            sunVersion = version;
            if (!changed.IsEmpty) DrawSunScenery(OnSunMap(changed));
            return;
        }
        if (newLook != look || groundLight == 0) TakeGround(newLook);
        (sunVersion, sunScenery, day, look) = (version, scenery, newDay, newLook);
        sunArea = look != null ? new Bounds(scenery!.From, scenery.To).Grow(1) : Bounds.Around(cameras[0].Aimed.Eye, new(60, 40, 60));
        sunUnit = SeenFromSun(sunArea);
        (sunThrows, sunPlaces) = Throws(sunUnit);
        shaded.Clear();
        DrawSunScenery(new(0, 0, SunPixels, SunPixels));
    }

    /// Slides every point along the sun's rays down to the ground, and takes that for its place in the map; or, when the sun is low,
    /// to a wall that it shines on. Edges that run that way along the world's axes, as those of roofs and crates do, then lie along
    /// the map's pixels: their shadows are the sharpest.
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

    /// The way along which the sun throws things in the map, and from the world to the map's pixels: to the right, upwards, and to the
    /// side of that way. Of the world's axes it is the one that was slid, and the only one that is slanted there.
    static (Vector2, Matrix4x4) Throws(in Matrix4x4 unit)
    {
        var way = Vector2.UnitX;
        foreach (var axis in (ReadOnlySpan<Vector2>)[new(unit.M11, unit.M12), new(unit.M21, unit.M22), new(unit.M31, unit.M32)])
            if (MathF.Min(MathF.Abs(axis.X), MathF.Abs(axis.Y)) > 1e-6f) way = Vector2.Normalize(axis);
        return (way, unit * Matrix4x4.CreateScale(SunPixels) * new Matrix4x4(1, 0, -way.Y, 0, 0, 1, way.X, 0, 0, 0, 0, 0, 0, 0, 0, 1));
    }

    /// A part of it, as when a crate has gone. The map's quarters follow one another, as the finer depths are of one alone.
    void DrawSunScenery(in PixelBox part)
    {
        int half = SunPixels / 2;
        Rlgl.EnableScissorTest();
        for (int column = 0; column < 2; column++)
            for (int row = 0; row < 2; row++)
            {
                var here = part.Cut(new(column * half, row * half, half, half));
                if (here.Width <= 0 || here.Height <= 0) continue;
                sunDepths.Begin();
                (here with { X = here.X - column * half, Y = here.Y - row * half }).DrawOnlyHere(finer: 2, margin: 2);
                GpuCalls.ClearDepth();
                DrawSceneryDepths(here, Matrix4x4.CreateScale(4, 4, 2) * Matrix4x4.CreateTranslation(-1 - 2 * column, -1 - 2 * row, -1));
                sunKept.Begin();
                here.DrawOnlyHere();
                programs.SunScenery.Use();
                programs.SunScenery.Set("first", new Vector2(column, row) * half);
                programs.SunScenery.SetTexture("depths", 0, sunDepths.Depth);
                CoverAll(programs.SunScenery);
            }
        Rlgl.DisableScissorTest();
        shaded.Add(new(part, float.MinValue, float.MaxValue));
    }

    void DrawSceneryDepths(in PixelBox part, in Matrix4x4 toQuarter)
    {
        if (look == null) return;
        programs.Depth.Use();
        programs.Depth.Set("viewProjection", sunUnit * toQuarter);
        foreach (var list in (ReadOnlySpan<List<SceneryBlock>>)[look.Blocks, look.Hidden, look.Ground])
            foreach (var block in list)
                if (OnSunMap(block.Bounds).Cut(part) is { Width: > 0, Height: > 0 })
                    foreach (var mesh in block.Near) GpuMesh.Draw(mesh.Mesh);
    }

    /// These maps have no depth of their own to test against.
    void CoverAll(GpuProgram program)
    {
        Rlgl.DisableDepthTest();
        Cover(program);
        Rlgl.EnableDepthTest();
    }

    void TakeGround(SceneryLook? from)
    {
        if (groundLight != 0) Rlgl.UnloadTexture(groundLight);
        uncovered.Clear();
        var picture = from?.GroundPicture ?? new([0], 1, 1, default);        // without scenery no ground is drawn either
        groundLight = GpuPicture.Load(MemoryMarshal.AsBytes(picture.Pixels.AsSpan()), picture.Width, picture.Height, picture.Copies);
        GpuPicture.Smooth(groundLight, clamp: true);
        if (picture.Copies > 1) GpuPicture.Filter(groundLight, Rlgl.TEXTURE_FILTER_LINEAR_MIP_NEAREST, Rlgl.TEXTURE_FILTER_LINEAR);
        groundArea = picture.Area;
    }

    void DrawShadows()
    {
        (shaded, shadedBefore) = (shadedBefore, shaded);
        shaded.Clear();
        anew.Clear();
        casting.Clear();
        for (int i = 0; i < bodyCount; i++)
        {
            ref readonly var body = ref bodies[i];
            if (!body.CastsShadow || body.ShadowHidden || body.Outline == null || !ShadowSeen(body.Bounds)) continue;
            casting.Add(i);
            var place = ShadedBy(body);
            shaded.Add(place);
            ShadePlace.Note(place, anew);
        }
        foreach (var place in shadedBefore) ShadePlace.Note(place, anew);
        if (anew.Count == 0) return;
        DrawSunBodies();
        LayOverScenery();
    }

    void DrawSunBodies()
    {
        sunDepths.Begin();
        Rlgl.EnableScissorTest();
        foreach (var place in anew)
        {
            place.Box.DrawOnlyHere(margin: 1);
            GpuCalls.ClearDepth();
        }
        Rlgl.DisableScissorTest();
        if (casting.Count == 0) return;
        programs.DepthBody.Use();
        const float Aside = -1 - 1f / SunPixels;        // by half a pixel: each pixel of the map is made of the four around its corner
        programs.DepthBody.Set("viewProjection", sunUnit * Matrix4x4.CreateScale(2) * Matrix4x4.CreateTranslation(Aside, Aside, -1));
        foreach (int i in casting)
        {
            programs.DepthBody.Set("bones", bodies[i].Pose);
            GpuMesh.Draw(bodies[i].Outline!);
        }
    }

    void LayOverScenery()
    {
        sunMap.Begin();
        programs.SunBodies.Use();
        programs.SunBodies.SetTexture("kept", 0, sunKept.Color);
        programs.SunBodies.SetTexture("depths", 1, sunDepths.Depth);
        Rlgl.EnableScissorTest();
        Rlgl.DisableDepthTest();
        Rlgl.EnableVertexArray(noVertices);
        programs.SunBodies.Set("throws", sunThrows);
        foreach (var place in anew)
        {
            place.Box.DrawOnlyHere();
            programs.SunBodies.Set("strip", place.Strip(sunThrows) / SunPixels * 2);
            Rlgl.DrawVertexArray(0, 6);
        }
        Rlgl.EnableDepthTest();
        Rlgl.DisableScissorTest();
    }

    /// The part of the map that something can darken.
    PixelBox OnSunMap(in Bounds thing) => ShadePlace.Around(thing.Transform(sunPlaces)).Box;

    /// The same for a body as it stands.
    ShadePlace ShadedBy(in Body body) => ShadePlace.Around(Extent(body, sunPlaces));

    /// Whether a shadow could fall on anything that a camera sees.
    bool ShadowSeen(in Bounds body)
    {
        if (!body.Meets(sunArea)) return false;
        foreach (var camera in cameras) if (!camera.Orthographic && camera.Aimed.Sees(body, day.ToSun * -12)) return true;
        return false;
    }
}
