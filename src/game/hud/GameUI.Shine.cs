using System.Numerics;
using static Game.InView;

namespace Game;

// Whom he sees is not lost behind a mate: his line is seen on whoever stands before him, whose own line is faint there. My own soldier is open
// where an enemy in sight is behind him.
public sealed partial class GameUI
{
    const float HeldAside = .75f;       // metres from his middle that his weapon may hide, or his line disturb
    const float MineAside = 1.3f;       // the same of my own, with all that the enemy is broad

    const float Flicker = .25f;         // seconds: so long a part of him stays open that something hides, as a post that he passes

    readonly List<Renderer> yielding = [], shining = [], mine = [];
    readonly Dictionary<CharacterHuman, (float Height, float At)> openFrom = [];        // above his feet, and when it was seen

    void LetFoesShine(CharacterHuman? me)
    {
        foreach (var part in yielding) part.Yields = false;
        foreach (var part in mine) part.Opens = false;
        foreach (var body in shining) body.ShinesFrom = float.PositiveInfinity;
        yielding.Clear();
        mine.Clear();
        shining.Clear();
        if (me == null || objZoomPanel.Active) return;
        var foe = InPlainView;
        if (foe != null)
        {
            foreach (var mate in me.LivingMates)
                if (StandsInView(mate, Camera.Main!)) YieldIfBefore(mate, foe);
            if (yielding.Count > 0) Shine(foe, LowestInSight(foe));
        }
        foreach (var enemy in me.VisibleEnemies)
            if (IsBefore(me, enemy, MineAside)) Shine(enemy, enemy.position.Y + OpenFrom(me, enemy));
        if (shining.Count == 0) return;
        me.Object.AllInChildren(mine);
        foreach (var part in mine) part.Opens = true;
    }

    float OpenFrom(CharacterHuman me, CharacterHuman enemy)
    {
        float now = ShowsAnything(me, enemy) ? LowestInSight(enemy) - enemy.position.Y : float.PositiveInfinity;
        if (openFrom.TryGetValue(enemy, out var last) && last.Height < now && Clock.Now < last.At + Flicker) return last.Height;
        openFrom[enemy] = (now, Clock.Now);
        return now;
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

    static bool IsBefore(CharacterHuman one, CharacterHuman foe, float aside) =>
        Passing(one, Chest(foe)) is { } way && (way with { Y = 0 }).Length() < aside;

    void YieldIfBefore(CharacterHuman mate, CharacterHuman foe)
    {
        if (!IsBefore(mate, foe, HeldAside)) return;
        var body = mate.BodyRenderer!;
        body.Yields = true;
        yielding.Add(body);
    }
}
