using System.Collections.Generic;
using Raylib_cs;

namespace Engine;

/// Effects: cards that face the camera, after everything solid.
sealed unsafe partial class WorldDrawer
{
    readonly Cards cards = new();
    readonly CardVertex[] cardVertices = new CardVertex[Cards.Most * 6];
    readonly List<Cards.Run> cardRuns = [];
    uint cardArray, cardBuffer;

    void DrawCards(in CameraView view, GpuTarget scene)
    {
        BlendOver(hidesAir: true);
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableVertexArray(cardArray);
        foreach (var run in cardRuns)
            if (view.Depths != default && run.Meets) DrawByDepth(run, programs.Shells, view, scene);
            else if (view.Depths != default && run.Soft && Quality.SoftEffects) DrawByDepth(run, programs.SoftCards, view, scene);
            else Draw(run, programs.Cards[(int)run.Kind], view);
        BlendNot();
        Rlgl.EnableBackfaceCulling();
    }

    /// Hands all cards that a camera sees to the graphics card. Returns whether there are any.
    bool FillCards(in CameraView view, LayerSet layers)
    {
        cards.Begin(view);
        if (view.LeavesOutCut) cards.LeftOut.AddRange(leftOut);
        foreach (var renderer in Drawables.Renderers)
            if (renderer.Visible && renderer.Opacity > 0 && layers.Has(renderer.Object.Layer)) AddCards(renderer);
        DevLines.Show(cards);
        int count = cards.Write(cardVertices, cardRuns);
        if (count == 0) return false;
        if (cardArray == 0) NewBuffer();
        fixed (CardVertex* v = cardVertices) Rlgl.UpdateVertexBuffer(cardBuffer, v, count * CardVertex.Size, 0);
        return true;
    }

    void AddCards(Renderer renderer)
    {
        if (renderer is IHasCards effect)
        {
            if (renderer.panel == null) effect.Show(cards);
        }
        else if (renderer is Model { IsFlat: true } model && model.MeshAt(Detail.Close) is var mesh && mesh != null)
        {
            cards.Use(model.SharedMaterial!);
            cards.Flat(mesh, model.Object.Matrix);
        }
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

    void NewBuffer()
    {
        cardArray = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(cardArray);
        cardBuffer = Rlgl.LoadVertexBuffer(null, cardVertices.Length * CardVertex.Size, true);
        var layout = new VertexLayout(CardVertex.Size);
        layout.Floats(0, 3, 0);
        layout.ByteShares(2, 4, 12);
        layout.Floats(3, 4, 16);
        layout.Floats(4, 4, 32);
        layout.ByteShares(5, 4, 48);
    }
}
