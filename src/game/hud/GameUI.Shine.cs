using System.Numerics;

namespace Game;

// Whom he sees is not lost behind one of us: his line is seen on whoever stands before him, and a mate's own line is faint there.
public sealed partial class GameUI
{
    const float HeldAside = .75f;       // metres from his middle that his weapon may hide, or his line disturb

    readonly List<Renderer> yielding = [], mine = [];       // the latter: all of my soldier, with what he bears
    (CharacterHuman?, Weapon?) mineOf;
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
        YieldIfBefore(me!, foe);
        foreach (var actor in me!.teamInfo?.actorPlayers ?? [])
            if (actor is CharacterHuman mate && mate != me && StandsInView(mate, Camera.Main!)) YieldIfBefore(mate, foe);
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

    void YieldIfBefore(CharacterHuman one, CharacterHuman foe)
    {
        if (Passing(one, Chest(foe)) is not { } aside || (aside with { Y = 0 }).Length() > HeldAside) return;
        if (one != MySoldier) Yield(one.BodyRenderer!);
        else foreach (var part in PartsOf(one)) Yield(part);        // his rifle is close to the eye
    }

    void Yield(Renderer part)
    {
        part.Yields = true;
        yielding.Add(part);
    }

    List<Renderer> PartsOf(CharacterHuman me)
    {
        if (mineOf == (me, me.currentWeapon)) return mine;
        mineOf = (me, me.currentWeapon);
        mine.Clear();
        me.Object.AllInChildren(mine);
        return mine;
    }
}
