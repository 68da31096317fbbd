using Raylib_cs;

namespace Engine;

/// The player's own soldier hides no foe: he is open where one stands behind him, with a margin for that one's line. What is behind both of
/// them hides the foe as ever, as only the soldier leaves his place in the picture free.
sealed partial class WorldDrawer
{
    const float Nearest = -1, Farthest = 1;

    /// From the foe's line to the edge of the opening, in heights of the picture.
    const float OpeningMargin = .014f;

    /// Marks those that do, and tells whether there are any.
    bool OpenBodies(in CameraView view, LayerSet layers, bool hasMask)
    {
        bool isAnyoneBehind = hasMask && sided.Exists(static one => one.IsBehindOpening), any = false;
        for (int i = 0; i < bodyCount; i++)
        {
            ref var body = ref bodies[i];
            body.Opened = isAnyoneBehind && body.Of.Opens && !body.Veiled && body.IsSeen(view, layers);
            any |= body.Opened;
        }
        return any;
    }

    /// Before all else. First the openings are as near as anything can be, so that nothing of him is drawn there, and then as far away.
    void DrawOpenedBodies(in CameraView view, LayerSet layers, Atmosphere? air, CameraTargets to)
    {
        FillOpenings(to, Nearest);
        DrawBodies(view, layers, air, near: true, opened: true);
        DrawBodies(view, layers, air, near: false, opened: true);
        GpuCalls.OverAll(true);
        FillOpenings(to, Farthest);
        GpuCalls.OverAll(false);
    }

    void FillOpenings(CameraTargets to, float depth)
    {
        Rlgl.ColorMask(false, false, false, false);
        Rlgl.EnableScissorTest();
        programs.Opening.Use();
        programs.Opening.SetTexture("mask", 0, to.SideMask.Color);
        foreach (var foe in sided)
        {
            if (!foe.IsBehindOpening) continue;
            programs.Opening.Set("channel", InMask(foe));
            programs.Opening.Set("reach", to.SideMask.Texel * foe.Opening);
            int below = (int)foe.Opening;       // the edge of what hides the rest of him
            var (x, y, width, height) = foe.Shines!.Value;
            new PixelBox(x, y - below, width, height + below).DrawOnlyHere();
            Cover(programs.Opening, depth);
        }
        Rlgl.DisableScissorTest();
        Rlgl.ColorMask(true, true, true, true);
    }
}
