using Raylib_cs;

namespace Engine;

/// Effects: cards that face the camera, after everything solid.
sealed partial class WorldDrawer
{
    readonly CardSheet cards = new(), signs = new();        // of maps, which are drawn before a picture whose cards are there already

    void DrawCards(in CameraView view, GpuTarget scene)
    {
        BlendOver(hidesAir: true);
        Rlgl.DisableBackfaceCulling();
        cards.Use();
        foreach (var run in cards.Runs)
            if (view.Depths != default && run.Meets) DrawByDepth(run, programs.Shells, view, scene);
            else if (view.Depths != default && run.Soft && Quality.SoftEffects) DrawByDepth(run, programs.SoftCards, view, scene);
            else Draw(run, programs.Cards[(int)run.Kind], view);
        BlendNot();
        Rlgl.EnableBackfaceCulling();
    }

    /// These look up themselves how far off all that is solid is.
    void DrawByDepth(in Cards.Run run, GpuProgram program, in CameraView view, GpuTarget scene)
    {
        scene.BeginWithoutDepth();
        program.Use();
        program.Set("depths", view.Depths);
        program.SetTexture("sceneDepth", 1, scene.Depth);
        Draw(run, program, view);
        scene.Begin();
    }

    void Draw(in Cards.Run run, GpuProgram program, in CameraView view)
    {
        program.Use();
        program.Set("viewProjection", view.Clip);
        program.SetTexture("picture", 0, run.Texture == null ? cardPicture : TextureCard.Tiled(run.Texture));
        Rlgl.DrawVertexArray(run.From, run.Count);
    }
}
