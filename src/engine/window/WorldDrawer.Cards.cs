/*
 * Gathers the visible effects' cards into one vertex array and draws them with a single call,
 * blended over the solid scene. DrawCards makes its vertex buffer at first need, refills it for
 * each view and afterwards restores the blending, culling and depth state.
 */
using System;
using Raylib_cs;

namespace Engine;

/// Effects: cards that face the camera, after everything solid.
sealed unsafe partial class WorldDrawer
{
    const int MostCards = 2048;
    readonly Cards cards = new();
    readonly CardVertex[] cardVertices = new CardVertex[MostCards * 6];
    uint cardArray, cardBuffer;

    void DrawCards(in CameraView view)
    {
        cards.Begin(view);
        foreach (var renderer in Drawables.Renderers)
            if (renderer.Visible && renderer is IHasCards effect) effect.Show(cards);
        if (cards.Count == 0) return;
        if (cardArray == 0) NewBuffer();
        int count = cards.Write(cardVertices);
        // Colours arrive already multiplied by their shape: source + destination * (1 - cover).
        // (Changing the mode makes the library reset its shader: it has to come first.)
        Rlgl.SetBlendFactorsSeparate(Rlgl.ONE, Rlgl.ONE_MINUS_SRC_ALPHA, Rlgl.ZERO, Rlgl.ONE, Rlgl.FUNC_ADD, Rlgl.FUNC_ADD);
        // The separate factors for alpha, zero and one, leave the target's own alpha as it was.
        Rlgl.SetBlendMode(BlendMode.CustomSeparate);
        Rlgl.EnableColorBlend();
        // The depth test stays on, so solid things hide cards, but cards do not hide one another
        // through the depth buffer.
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        programs.Cards.Use();
        programs.Cards.Set("viewProjection", view.Clip);
        programs.Cards.SetTexture("cards", 0, cardPicture);
        // Write's count is in vertices, so only the filled head of the array is uploaded and
        // drawn.
        fixed (CardVertex* v = cardVertices) Rlgl.UpdateVertexBuffer(cardBuffer, v, count * CardVertex.Size, 0);
        Rlgl.EnableVertexArray(cardArray);
        Rlgl.DrawVertexArray(0, count);
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.DisableColorBlend();
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthMask();
    }

    void NewBuffer()
    {
        cardArray = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(cardArray);
        cardBuffer = Rlgl.LoadVertexBuffer(null, cardVertices.Length * CardVertex.Size, true);
        // Three floats at byte 0, four bytes scaled to 0..1 at 12, two floats at 16: offsets and
        // types must match CardVertex.
        Rlgl.SetVertexAttribute(0, 3, Rlgl.FLOAT, false, CardVertex.Size, 0); Rlgl.EnableVertexAttribute(0);
        Rlgl.SetVertexAttribute(2, 4, Rlgl.UNSIGNED_BYTE, true, CardVertex.Size, 12); Rlgl.EnableVertexAttribute(2);
        Rlgl.SetVertexAttribute(3, 2, Rlgl.FLOAT, false, CardVertex.Size, 16); Rlgl.EnableVertexAttribute(3);
    }
}
