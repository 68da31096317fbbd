/*
 * Samples about ten times a second how exposed the player is at rest, adding a fixed tenth of a
 * second to each total that applies. Look passes every call on to Arrivals, then skips samples
 * until he has settled, gathers the enemies who see both his foot and his head, and files the time
 * under his place and his plight. The keyless clock restarts whenever nobody sees him or the
 * display helps him, so Longest holds one unbroken spell while Keyless adds the spells up.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Game;

namespace Figures;

/// For how long the player kneels where an enemy sees the whole of him, and how much of that without a key that leads out of it.
sealed class Exposure(CharacterHuman me)
{
    const float Foot = .35f, Head = .9f, Settles = .8f, Often = .1f, Grace = .5f;       // metres, seconds

    readonly Dictionary<string, (float Seconds, float Keyless)> places = [], plights = [];
    float lookedAt, movedAt, keylessSince;

    public Arrivals Arrivals { get; } = new(me);

    public float AtRest { get; private set; }
    public float Seconds { get; private set; }
    public float Keyless { get; private set; }          // beyond the half second in which a key may come
    public float Longest { get; private set; }

    /// Once a frame.
    public void Look()
    {
        Arrivals.Look();
        if (Clock.Now < lookedAt + Often) return;
        lookedAt = Clock.Now;
        var hud = GameUI.instance!;
        // Each of these restarts the settling time, so a sample counts only after .8 s in which
        // none of them held.
        if (me.IsDead() || me.IsMoving() || !me.bFirstMoveArrived || !me.CanBeHurt) movedAt = Clock.Now;
        if (Clock.Now < movedAt + Settles)
        {
            keylessSince = Clock.Now;
            return;
        }
        AtRest += Often;
        var seers = Scene.All<CharacterHuman>().Where(SeesAllOfHim).ToList();
        if (seers.Count == 0) keylessSince = Clock.Now;
        else Seconds += Often;
        // The && binds first: a lead key up to TurnRound is enough by itself, but the advice to
        // look aside or shoot counts only while someone is upon him.
        bool isTold = hud.controller.LeadKey is <= ControlType.TurnRound || me.IsAnyoneUponHim && hud.Advice is Advice.LookAside or Advice.Shoot;
        if (isTold) keylessSince = Clock.Now;
        bool isKeyless = Clock.Now > keylessSince + Grace;
        if (seers.Count == 0) return;
        // Grace is still included here: 2 s seen without a key give about 2 s in Longest but only
        // about 1.5 s in Keyless.
        Longest = MathF.Max(Longest, Clock.Now - keylessSince);
        if (isKeyless) Keyless += Often;
        string does = me.eActionState == EActionState.Fire ? "fires" : "ducks";
        Note(places, $"{me.waypointCurrent!.Object.Name} {me.waypointCurrent.position:0} {(me.bNotWayPoint ? "between" : me.HidingSide)} {does}", isKeyless);
        Note(plights, $"{hud.Advice} {hud.lead.Aim}{(hud.lead.LeadsToOtherSide ? " round" : "")} {does} by {seers.Count}", isKeyless);
    }

    static void Note(Dictionary<string, (float Seconds, float Keyless)> notes, string what, bool isKeyless)
    {
        var (seconds, keyless) = notes.GetValueOrDefault(what);
        notes[what] = (seconds + Often, keyless + (isKeyless ? Often : 0));
    }

    // At a corner he hides beside his place.
    Vector3 Place => me.eActionState == EActionState.Fire ? me.position : me.HidingPlace;

    bool SeesAllOfHim(CharacterHuman enemy) => SeesWhole(enemy, me, Place);

    /// If he kneels there.
    public static bool SeesWhole(CharacterHuman enemy, CharacterHuman me, Vector3 place)
    {
        if (enemy == me || !enemy.CanBeSeen || me.IsSameTeam(enemy)) return false;
        var eye = enemy.position + Vector3.UnitY * CharacterHuman.StandingEye;
        // Both lines must be free, so cover that stops only the one to his foot is enough for him
        // not to be seen whole.
        return Vector3.Distance(eye, place) < CharacterHuman.FarthestShooter
            && LineOfSight.IsFree(eye, place + Vector3.UnitY * Foot) && LineOfSight.IsFree(eye, place + Vector3.UnitY * Head);
    }

    public override string ToString() =>
        FormattableString.Invariant($"{AtRest:0} s at rest, {Seconds:0} s seen whole, {Keyless:0} s of it without a key, {Longest:0.0} s at most")
        + Worst(places) + Worst(plights) + $"\n   {Arrivals}";

    static string Worst(Dictionary<string, (float Seconds, float Keyless)> notes) => string.Concat(notes.OrderByDescending(one => one.Value.Seconds).Take(8)
        .Select(one => FormattableString.Invariant($"\n    {one.Key}: {one.Value.Seconds:0.0} s, {one.Value.Keyless:0.0} s without a key")));
}
