using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// The holes that shots and claws leave in walls: the last of them, for some seconds, or until the wall moves or is gone.
public sealed class ShotMarks : Renderer, IHasCards
{
    const int Most = 64;
    const float Stays = 15, Fading = 2, Cover = .94f;       // seconds
    const float Lift = .004f, LiftByDistance = .0015f, SeenFrom = 32;       // metres: so much before its wall
    const float Smallest = .72f, Largest = 1.2f, Askew = .3f;       // no two are alike
    const float Golden = .618f;

    readonly record struct Mark(SceneObject On, int Piece, Vector3 Stood, Vector3 Normal, float Radius, float Turn, CardShape Shape, Vector3 Ink,
        float Until);

    readonly Mark[] marks = new Mark[Most];
    readonly Vector3[] corners = new Vector3[Most * SurfacePatch.Corners], lifted = new Vector3[SurfacePatch.Corners];
    int next, made;

    // A model's form is built when the first shot asks for it: that shot's mark follows.
    readonly record struct Awaited(Model Struck, Vector3 At, Vector3 Normal, float Radius, CardShape Shape, Vector3 Ink);
    readonly List<Awaited> awaited = [];

    /// On what is seen of a model where a shot has struck it, and no further than that goes. The ink is that of the rim.
    public void Add(Model struck, Vector3 at, Vector3 normal, float radius, CardShape shape, Vector3 ink)
    {
        if (!struck.IsBuilt)
        {
            if (awaited.Count < Most) awaited.Add(new(struck, at, normal, radius, shape, ink));
            return;
        }
        float chance = ++made * Golden % 1, other = made * Golden * Golden * 7 % 1;
        radius *= float.Lerp(Smallest, Largest, chance);
        if (!SurfacePatch.Find(struck, at, ref normal, radius, corners.AsSpan(next * SurfacePatch.Corners, SurfacePatch.Corners))) return;
        // Splinters follow the boards, which mostly lie level.
        float turn = shape == CardShape.Claws ? (other - .5f) * Askew : shape == CardShape.Splinters ? (other - .5f) * Askew + made % 2 * MathF.PI : other * MathF.Tau;
        marks[next] = new(struck.Object, struck.Piece, struck.Object.Position, normal, radius, turn, shape, ink, Clock.Now + Stays);
        next = (next + 1) % Most;
    }

    protected override void Tick()
    {
        for (int i = awaited.Count - 1; i >= 0; i--)
        {
            var (struck, at, normal, radius, shape, ink) = awaited[i];
            if (struck != null && !struck.IsBuilt) continue;
            awaited.RemoveAt(i);
            if (struck != null) Add(struck, at, normal, radius, shape, ink);
        }
    }

    void IHasCards.Show(Cards cards)
    {
        for (int i = 0; i < Most; i++)
        {
            ref var mark = ref marks[i];
            var patch = corners.AsSpan(i * SurfacePatch.Corners, SurfacePatch.Corners);
            float left = mark.Until - Clock.Now, far = Vector3.Distance(patch[0], cards.Eye);
            if (left <= 0 || far > SeenFrom) continue;
            if (mark.On == null || !mark.On.ActiveInTree || mark.On.Position != mark.Stood)
            {
                mark = default;
                continue;
            }
            if (cards.LeftOut.Contains(mark.Piece)) continue;       // it would hang in the air
            float cover = Cover * MathF.Min(1, left / Fading);
            for (int k = 0; k < patch.Length; k++) lifted[k] = patch[k] + mark.Normal * (Lift + far * LiftByDistance);
            cards.Against(lifted, mark.Normal, mark.Radius, mark.Shape, mark.Ink * cover, cover, mark.Turn);
        }
    }

    protected override Bounds OwnBounds => new(Object.Position, Object.Position);
}
