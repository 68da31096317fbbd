using System;
using System.Numerics;

namespace Engine;

/// The holes that shots leave in walls: the last of them, for some seconds, or until the wall moves or is gone.
public sealed class ShotMarks : Renderer, IHasCards
{
    const int Most = 64;
    const float Stays = 15, Fading = 2, Cover = .92f;       // seconds
    const float Dark = .3f;                                 // of what it struck
    const float Lift = .008f, LiftByDistance = .0015f, SeenFrom = 32;       // metres: so much before its wall

    readonly record struct Mark(SceneObject On, Vector3 Stood, Vector3 At, Vector3 Normal, float Radius, Vector3 Ink, float Until);

    readonly Mark[] marks = new Mark[Most];
    int next;

    public void Add(SceneObject on, Vector3 at, Vector3 normal, float radius, Vector3 ink)
    {
        marks[next] = new(on, on.Position, at, normal, radius, ink, Clock.Now + Stays);
        next = (next + 1) % Most;
    }

    void IHasCards.Show(Cards cards)
    {
        for (int i = 0; i < Most; i++)
        {
            ref var mark = ref marks[i];
            float left = mark.Until - Clock.Now, far = Vector3.Distance(mark.At, cards.Eye);
            if (left <= 0 || far > SeenFrom) continue;
            if (mark.On == null || !mark.On.ActiveInTree || mark.On.Position != mark.Stood)
            {
                mark = default;
                continue;
            }
            float cover = Cover * MathF.Min(1, left / Fading);
            var at = mark.At + mark.Normal * (Lift + far * LiftByDistance);
            cards.Against(at, mark.Normal, mark.Radius, CardShape.Scorch, mark.Ink * (Dark * cover), cover, turn: i);
        }
    }

    protected override Bounds OwnBounds => new(Object.Position, Object.Position);
}
