using System.Numerics;
using Raylib_cs;

namespace Engine;

/// Maps, which are what cameras without perspective see: flat signs alone. They need neither light nor depth, lens
/// or smoothing, and are drawn at once to where they belong.
sealed partial class WorldDrawer
{
    void DrawMap(int first, int end)
    {
        var place = Place(cameras[first]);
        Begin(TargetOf(cameras[first]), place);
        Rlgl.DisableDepthTest();
        Rlgl.EnableScissorTest();
        place.DrawOnlyHere();
        Clear(cameras[first]);
        for (int i = first; i < end; i++) DrawSigns(cameras[i]);
        Rlgl.DisableScissorTest();
        Rlgl.EnableDepthTest();
    }

    static void Clear(Camera map)
    {
        if (map.Backdrop == Backdrop.Nothing) return;
        var c = Vivid(new(map.Color.R, map.Color.G, map.Color.B)) * 255;
        Rlgl.ClearColor((byte)c.X, (byte)c.Y, (byte)c.Z, (byte)(map.Color.A * 255));
        Rlgl.ClearScreenBuffers();
        Rlgl.ClearColor(0, 0, 0, 255);
    }

    /// As sign.frag makes the colours that lie on it.
    static Vector3 Vivid(Vector3 c)
    {
        c += c * (Vector3.One - c) * (c - new Vector3(DarkensBelow)) * Contrast;
        return Vector3.Clamp(Vector3.Lerp(new(c.Y), c, Vividness), Vector3.Zero, Vector3.One);
    }

    void DrawSigns(Camera map)
    {
        signs.Fill(map.Aimed, map.LayerMask, leftOut);
        if (signs.Runs.Count == 0) return;
        BlendOver();
        Rlgl.DisableBackfaceCulling();
        signs.Use();
        foreach (var run in signs.Runs) Draw(run, programs.Signs, map.Aimed);
        BlendNot();
        Rlgl.EnableBackfaceCulling();
    }
}
