using System.Numerics;
using Raylib_cs;

namespace Engine;

/// Whoever scenery hides, if he is to be seen all the same: in one even tone with a thin light edge.
sealed partial class WorldDrawer
{
    /// All of them, as if nothing stood before them: parts that lie over each other count once.
    void DrawMasks(in CameraView view, LayerSet layers, CameraTargets to)
    {
        GpuProgram? flat = null;
        foreach (ref readonly var body in Bodies)
        {
            if (body.Of.Silhouette.A <= 0 || !body.IsSeen(view, layers)) continue;
            var mesh = MeshFor(body, view);
            if (mesh == null) continue;
            if (flat == null)
            {
                to.Mask.Begin();
                Rlgl.ClearScreenBuffers();
                flat = UseOutline(view, programs.Outline);
                flat.Set("tint", Vector4.One);
                flat.Set("outline", 0f);
                flat.Set("feet", float.MinValue);
            }
            flat.Set("bones", body.Pose);
            GpuMesh.Draw(mesh);
        }
    }

    bool SeesSilhouettes(in CameraView view, LayerSet layers)
    {
        foreach (ref readonly var body in Bodies)
            if (body.Of.Silhouette.A > 0 && body.IsSeen(view, layers)) return true;
        return false;
    }

    /// After the scenery and before the bodies, which then cover what can be seen of him.
    void DrawSilhouettes(in CameraView view, LayerSet layers, CameraTargets to)
    {
        foreach (ref readonly var body in Bodies)
            if (body.Of.Silhouette.A > 0 && body.IsSeen(view, layers)) LayOver(body, view, to);
    }

    /// Wherever the scenery is nearer than his far side.
    void LayOver(in Body body, in CameraView view, CameraTargets to)
    {
        BlendOver();
        GpuCalls.OnlyWhereHidden(true);
        var color = body.Of.Silhouette;
        programs.Silhouette.Use();
        programs.Silhouette.Set("tint", new Vector4(color.G, color.R, color.B, color.A));
        programs.Silhouette.Set("texel", to.Mask.Texel);
        programs.Silhouette.SetTexture("mask", 0, to.Mask.Color);
        var (x, y, width, height) = view.Place(body.Bounds, to.Scene.Width, to.Scene.Height);
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(x, y, width, height);
        Cover(programs.Silhouette, view.DepthAt(body.Bounds.Centre + view.Forward * (body.Bounds.Size.X + body.Bounds.Size.Z) / 4));
        Rlgl.DisableScissorTest();
        GpuCalls.OnlyWhereHidden(false);
        BlendNot();
    }
}
