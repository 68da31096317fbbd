using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Game;

namespace Figures;

/// How the player comes to harm: where he was, whether he had the shooter in his picture, and whether he was told of him before.
sealed class Surprises(CharacterHuman me)
{
    const float Quiet = 3, Remembered = 3;          // seconds: without a hit, then the next is news; and so long a warning counts

    readonly Dictionary<GameCharacter, float> seesMeSince = [];
    readonly Dictionary<string, int> kinds = [];
    float health, hitAt = float.NegativeInfinity, toldAt = float.NegativeInfinity, lookedAt;

    public int Unseen { get; private set; }         // shooters out of his picture who hurt him after a quiet while
    public int Announced { get; private set; }      // of these

    /// Once a frame.
    public void Look()
    {
        var hud = GameUI.instance!;
        bool isHit = !(health <= 0) && me.fHealth_s < health, isNews = Clock.Now > hitAt + Quiet;
        health = me.fHealth_s;
        if (isHit) hitAt = Clock.Now;
        if (isHit && isNews && hud.uiAttackerDirMark.attacker is CharacterHuman foe && foe != null) Count(foe);
        if (hud.Advice == Advice.TurnRound || hud.objBeside.Active || hud.uiAttackerDirMark.IsUnderFire && Clock.Now > hitAt + Quiet) toldAt = Clock.Now;
        if (Clock.Now < lookedAt + .1f) return;
        lookedAt = Clock.Now;
        foreach (var other in Scene.All<CharacterHuman>())
            if (other == me) continue;
            else if (me.IsDead() || other.IsDead() || me.OpenPart(other.position + Vector3.UnitY * CharacterHuman.StandingEye) == null) seesMeSince.Remove(other);
            else seesMeSince.TryAdd(other, Clock.Now);
    }

    void Count(CharacterHuman foe)
    {
        var seen = Camera.Main!.WorldToScreen(foe.HeadPosition);
        bool inPicture = seen.Z > 0 && seen.X > 0 && seen.X < Screen.Width, told = Clock.Now < toldAt + Remembered;
        bool ducks = me.eMovingState == EMovingState.CoverMove && me.eActionState != EActionState.Fire;
        if (!inPicture) Unseen++;
        if (!inPicture && told) Announced++;
        float since = seesMeSince.TryGetValue(foe, out float at) ? Clock.Now - at : 0;
        string kind = $"{(me.IsMoving() ? "runs" : ducks ? "ducks" : "stands")} {(inPicture ? "seen" : told ? "told" : "surprised")}";
        kinds[kind] = kinds.GetValueOrDefault(kind) + 1;
        if (Figure.Setting("TELL", 0) > 0)
            System.Console.WriteLine($"    {Clock.Now:0.0} {kind}: {Vector3.Distance(foe.position, me.position):0} m, has seen him for {since:0.0} s, "
                + $"{GameUI.instance!.Advice}, health {me.fHealth_s:0}");
    }

    public override string ToString() => "first hits: " + string.Join(", ", kinds.OrderBy(kind => kind.Key).Select(kind => $"{kind.Key} {kind.Value}"));
}
