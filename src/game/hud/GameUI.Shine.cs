using System.Numerics;

namespace Game;

// Whom he sees is not lost behind one of us: his line is seen on whoever stands before him, and a mate's own line is faint there.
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
        Vector3 eye = Camera.Main!.Object.Position, way = (Chest(foe) - eye) with { Y = 0 }, his = (one.HeadPosition - eye) with { Y = 0 };
        float along = Vector3.Dot(his, way) / MathF.Max(way.LengthSquared(), .01f);
        if (along is <= 0 or >= 1 || Vector3.Distance(way * along, his) > HeldAside) return;
        if (one == MySoldier) one.Object.AllInChildren(yielding);       // his rifle is close to the eye
        else yielding.Add(one.BodyRenderer!);
        foreach (var part in yielding) part.Yields = true;
    }
}
