using System.Numerics;
using static Game.InView;

namespace Game;

// Whom he sees is not lost behind a mate: his line is seen on whoever stands before him, whose own line is faint there.
public sealed partial class GameUI
{
    const float HeldAside = .75f;       // metres from his middle that his weapon may hide, or his line disturb

    readonly List<Renderer> yielding = [], shining = [];

    void LetFoesShine(CharacterHuman? me)
    {
        foreach (var part in yielding) part.Yields = false;
        foreach (var body in shining) body.ShinesFrom = float.PositiveInfinity;
        yielding.Clear();
        shining.Clear();
        if (me == null || objZoomPanel.Active) return;
        var foe = InPlainView;
        if (foe == null) return;
        foreach (var mate in me.LivingMates)
            if (StandsInView(mate, Camera.Main!)) YieldIfBefore(mate, foe);
        if (yielding.Count > 0) Shine(foe, LowestInSight(foe));
    }

    void Shine(CharacterHuman foe, float from)
    {
        var body = foe.BodyRenderer;
        if (body == null) return;
        body.ShinesFrom = from;
        shining.Add(body);
    }

    // What scenery hides of him stays hidden.
    static float LowestInSight(CharacterHuman foe)
    {
        const float Step = .25f;
        float height = foe.position.Y + Step / 4;
        while (height < foe.HeadPosition.Y && !IsClear(foe.position with { Y = height })) height += Step;
        return height;
    }

    void YieldIfBefore(CharacterHuman mate, CharacterHuman foe)
    {
        if (Passing(mate, Chest(foe)) is not { } way || (way with { Y = 0 }).Length() >= HeldAside) return;
        var body = mate.BodyRenderer!;
        body.Yields = true;
        yielding.Add(body);
    }
}
