/*
 * Gathers the cards of one camera's view and puts their corners on the graphics card. Fill
 * collects them in Cards, which writes the corners and lists them in Runs, then uploads what was
 * written; Use binds the vertex array for drawing. The array is 0 until a Fill has found a card,
 * so Fill comes first.
 */
using System.Collections.Generic;
using Raylib_cs;

namespace Engine;

/// Cards that one camera sees, on the graphics card.
sealed unsafe class CardSheet
{
    readonly Cards cards = new();
    readonly CardVertex[] corners = new CardVertex[Cards.Most * 6];
    uint array, buffer;

    public readonly List<Cards.Run> Runs = [];

    /// Gathers them anew, without the scenery's pieces that the camera leaves out.
    public void Fill(in CameraView view, LayerSet layers, List<int> leftOut)
    {
        cards.Begin(view);
        if (view.LeavesOutCut) cards.LeftOut.AddRange(leftOut);
        foreach (var renderer in Drawables.Renderers)
            if (renderer.Visible && renderer.Opacity > 0 && layers.Has(renderer.Object.Layer)) Add(renderer);
        DevLines.Show(cards);
        int count = cards.Write(corners, Runs);
        if (count == 0) return;
        // Made with the first card, as long as the corners array, so whatever fits there also fits
        // the buffer.
        if (array == 0) NewBuffer();
        fixed (CardVertex* first = corners) GpuCalls.WriteCorners(buffer, first, count * CardVertex.Size);
    }

    public void Use() => Rlgl.EnableVertexArray(array);

    /// See Cards.
    public float HowClouded(in Bounds room) => cards.HowClouded(room);

    void Add(Renderer renderer)
    {
        if (renderer is IHasCards effect)
        {
            // An effect that has a panel adds no cards here.
            if (renderer.panel == null) effect.Show(cards);
        }
        else if (renderer is Model { IsFlat: true } model && model.MeshAt(Detail.Close) is var mesh && mesh != null)
        {
            cards.Use(model.SharedMaterial!);
            cards.Flat(mesh, model.Object.Matrix);
        }
    }

    void NewBuffer()
    {
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        buffer = Rlgl.LoadVertexBuffer(null, corners.Length * CardVertex.Size, true);
        // Offsets must match CardVertex: three floats end at 12, four bytes at 16, four floats
        // each at 32 and 48, four bytes at 52.
        var layout = new VertexLayout(CardVertex.Size);
        layout.Floats(0, 3, 0);
        layout.ByteShares(2, 4, 12);
        layout.Floats(3, 4, 16);
        layout.Floats(4, 4, 32);
        layout.ByteShares(5, 4, 48);
    }
}
