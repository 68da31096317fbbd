/*
 * Draws one tiny triangle with the programs of the current quality, first the unblended ones, then
 * those that blend. DrawView calls it in the midst of a picture, when scenery is shown and the set
 * is not yet marked Warm. That mark belongs to the set, so another quality warms up its own.
 */
using System;
using Raylib_cs;

namespace Engine;

/// Drivers finish a program when it first draws, which takes several frames' time. That must not be at the first shot or the first
/// death: so each draws a speck beforehand, blended as it will be.
sealed partial class WorldDrawer
{
    void WarmUp(in CameraView view, CameraTargets to)
    {
        programs.Warm = true;
        // Three vertices left at their defaults lie on one point, so the triangle covers no area.
        var speck = new Mesh(new Vertex[3], [0, 1, 2]);
        // Lamps make separate programs: one body, four scenery and two ground sets would take 21
        // draws.
        foreach (var lit in (LitPrograms[])[programs.Body, .. programs.Scenery, .. programs.Ground])
            foreach (var program in (ReadOnlySpan<GpuProgram>)[lit.Plain, lit.WithLamp, lit.WithLamps])
            {
                UseLit(program, view, null);
                GpuMesh.Draw(speck);
            }

        UseLit(programs.Dissolving, view, null);
        GpuMesh.Draw(speck);

        UseOutline(view, programs.Outline);
        GpuMesh.Draw(speck);
        UseOutline(view, programs.VeiledDepth);
        GpuMesh.Draw(speck);
        UseOutline(view, programs.OpenedDepth);
        GpuMesh.Draw(speck);

        BlendOver();
        programs.Silhouette.Use();
        GpuMesh.Draw(speck);
        // The next two are drawn with blending and depth writes both on.
        Rlgl.EnableDepthMask();
        UseLit(programs.Veiled, view, null);
        GpuMesh.Draw(speck);
        UseLit(programs.Glass, view, null);
        GpuMesh.Draw(speck);
        foreach (var program in (ReadOnlySpan<GpuProgram>)[programs.Changed, programs.Opened])
        {
            UseLit(program, view, null);
            program.SetTexture("overlay", 3, Clouds);
            GpuMesh.Draw(speck);
        }
        programs.Water.Use();
        GpuMesh.Draw(speck);
        BlendOver(hidesAir: true);
        programs.Side.Use();
        programs.Side.SetTexture("mask", 0, to.SideMask.Color);
        GpuMesh.Draw(speck);
        foreach (var card in programs.Cards)
        {
            card.Use();
            card.SetTexture("picture", 0, cardPicture);
            GpuMesh.Draw(speck);
        }
        // DrawView goes on with solid scenery, which must not blend.
        BlendNot();
        speck.DestroyNow();
    }
}
