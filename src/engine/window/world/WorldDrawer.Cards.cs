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

    void DrawCards(in CameraView view, int layers, GpuTarget scene)
    {
        cards.Begin(view);
        foreach (var renderer in Drawables.Renderers)
            if (renderer.Visible && (layers >> renderer.Object.Layer & 1) != 0)
                if (renderer is IHasCards effect) { if (renderer.panel == null) effect.Show(cards); }
                else if (renderer is Model model && model.IsFlat && model.MeshAt(Detail.Close) is var mesh && mesh != null)
                {
                    cards.Use(model.SharedMaterial!);
                    cards.Flat(mesh!, model.Object.Matrix);
                }
        DevLines.Show(cards);
        int count = cards.Write(cardVertices, cardRuns);
        if (count == 0) return;
        if (cardArray == 0) NewBuffer();
        BlendOver();
        Rlgl.DisableBackfaceCulling();
        fixed (CardVertex* v = cardVertices) Rlgl.UpdateVertexBuffer(cardBuffer, v, count * CardVertex.Size, 0);
        Rlgl.EnableVertexArray(cardArray);
        foreach (var run in cardRuns)
            if (run.Soft && Quality.SoftEffects && view.Depths != default) DrawSoftly(run, view, scene);
            else Draw(run, programs.Cards, view);
        BlendNot();
        Rlgl.EnableBackfaceCulling();
    }

    void DrawSoftly(in Cards.Run run, in CameraView view, GpuTarget scene)
    {
        scene.BeginWithoutDepth();
        programs.SoftCards.Use();
        programs.SoftCards.Set("depths", view.Depths);
        programs.SoftCards.SetTexture("sceneDepth", 1, scene.Depth);
        Draw(run, programs.SoftCards, view);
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
        Rlgl.SetVertexAttribute(0, 3, Rlgl.FLOAT, false, CardVertex.Size, 0); Rlgl.EnableVertexAttribute(0);
        Rlgl.SetVertexAttribute(2, 4, Rlgl.UNSIGNED_BYTE, true, CardVertex.Size, 12); Rlgl.EnableVertexAttribute(2);
        Rlgl.SetVertexAttribute(3, 3, Rlgl.FLOAT, false, CardVertex.Size, 16); Rlgl.EnableVertexAttribute(3);
    }
}
