using System.Numerics;
using static Game.InView;

namespace Game;

// Whom he sees is not lost behind a mate: his line is seen on whoever stands before him, whose own line is faint there. My own soldier stays
// clean: there the mark above the enemy is enough.
public sealed partial class GameUI
{
    const float HeldAside = .75f;       // metres from his middle that his weapon may hide, or his line disturb

    readonly List<Renderer> yielding = [];
    Renderer? shining;

    void LetFoeShine(CharacterHuman? me)
    {
        foreach (var part in yielding) part.Yields = false;
        yielding.Clear();
        var foe = me == null || objZoomPanel.Active ? null : InPlainView;
        var body = foe == null ? null : foe.BodyRenderer;
        if (shining != null) shining.ShinesFrom = float.PositiveInfinity;
        shining = body;
        if (foe == null || body == null) return;
        foreach (var mate in me!.LivingMates)
            if (StandsInView(mate, Camera.Main!)) YieldIfBefore(mate, foe);
        if (yielding.Count > 0) body.ShinesFrom = LowestInSight(foe);
    }

    // What scenery hides of him stays hidden.
    static float LowestInSight(CharacterHuman foe)
    {
        const float Step = .4f;
        float height = foe.position.Y + Step / 4;
        while (height < foe.HeadPosition.Y && !IsClear(foe.position with { Y = height })) height += Step;
        return height;
    }

    void YieldIfBefore(CharacterHuman mate, CharacterHuman foe)
    {
        if (Passing(mate, Chest(foe)) is not { } aside || (aside with { Y = 0 }).Length() > HeldAside) return;
        var body = mate.BodyRenderer!;
        body.Yields = true;
        yielding.Add(body);
    }
}
