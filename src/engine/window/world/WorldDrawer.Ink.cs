using System.Numerics;
using Raylib_cs;

namespace Engine;

/// The line round whoever is only looked at. He fills the picture, so it is worth a mask of his shape: a larger copy of him, which draws
/// the lines in a match, would be jagged.
sealed partial class WorldDrawer
{
    static readonly Vector4 ink = new(.05f, .065f, .1f, .92f);
    const float InkedHeight = 720;      // of a picture in which the line is two pixels broad

    /// Metres before his middle: what is nearer to the eye hides the line.
    const float InkAhead = 1;

    /// Pixels around his box that the line may need.
    const int InkMargin = 8;

    /// How deep soles stand in the floor.
    const float Sunk = .014f;

    bool SeesInked(Camera camera)
    {
        foreach (ref readonly var body in Bodies) if (IsInked(body, camera.Aimed, camera.LayerMask)) return true;
        return false;
    }

    /// Whether he is drawn in parts of pixels. A coarser picture smooths him and his line in its last step only.
    static bool SmoothsInked => Quality.SmoothsInked && GpuCalls.KnowsParts;

    static bool IsInked(in Body body, in CameraView view, LayerSet layers) => body.Of.Inked && !body.Veiled && body.IsSeen(view, layers);

    /// He and what he holds are one shape. Before the scene is begun: see DrawMasks.
    void DrawInkMask(in CameraView view, LayerSet layers, CameraTargets to)
    {
        if (SmoothsInked) to.InkMask.BeginInParts();
        else to.InkMask.Begin();
        var place = view.Place(AllInked(view, layers), to.InkMask.Width, to.InkMask.Height)
            .Grown(2 * InkMargin, to.InkMask.Width, to.InkMask.Height);         // the outermost line looks beyond itself
        Rlgl.EnableScissorTest();
        place.DrawOnlyHere();
        Rlgl.ClearScreenBuffers();
        var flat = UseOutline(view, programs.Outline);
        flat.Set("tint", Vector4.One);
        flat.Set("outline", 0f);
        foreach (ref readonly var body in Bodies)
        {
            if (!IsInked(body, view, layers)) continue;
            var mesh = MeshFor(body, view);
            if (mesh == null) continue;
            flat.Set("bones", body.Pose);
            flat.Set("feet", body.Of is Puppet ? body.Of.Object.Position.Y + Sunk : float.MinValue);
            GpuMesh.Draw(mesh);
        }
        Rlgl.DisableScissorTest();
        to.InkMask.JoinParts(place);
    }

    Bounds AllInked(in CameraView view, LayerSet layers)
    {
        var all = Bounds.Empty;
        foreach (ref readonly var body in Bodies) if (IsInked(body, view, layers)) all = all.Join(body.Bounds);
        return all;
    }

    void DrawInk(in CameraView view, LayerSet layers, CameraTargets to)
    {
        var all = AllInked(view, layers);
        BlendOver();
        programs.Ink.Use();
        programs.Ink.Set("tint", new Vector4(ink.Y, ink.X, ink.Z, ink.W));
        programs.Ink.Set("texel", to.InkMask.Texel * (to.Scene.Height / InkedHeight));
        programs.Ink.SetTexture("mask", 0, to.InkMask.Color);
        Rlgl.EnableScissorTest();
        view.Place(all, to.Scene.Width, to.Scene.Height).DrawOnlyHere(margin: InkMargin);
        Cover(programs.Ink, view.DepthAt(all.Centre - view.Forward * InkAhead));
        Rlgl.DisableScissorTest();
        BlendNot();
    }
}
