using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Game;

namespace Figures;

/// Whether the player could answer: had he seen who killed him, how long had he from the first harm, what was he told when somebody hit him
/// from out of the picture, and how soon did the first fight begin.
sealed class Ends : iActorEventHandleInterface
{
    const float Lately = 4, Quiet = 5, Short = 2;       // seconds: so long he counts as seen; without harm, and the next is news; too short to answer
    const float Well = .6f;                             // of his health: who has less may fall at once

    readonly CharacterHuman me;
    readonly Dictionary<CharacterHuman, float> seenAt = [];
    readonly Dictionary<string, int> orders = [];
    readonly List<float> times = [];                    // from the first harm to death
    readonly float began = Clock.Now;
    float health, hadAtFirst, firstHarm, lastHarm = float.NegativeInfinity, hitAt;
    bool wasDead, aimed;
    CharacterHuman? hitFrom;
    string told = "";

    public int Deaths { get; private set; }
    public int Unseen { get; private set; }             // by somebody who was not in the picture lately
    public int Sudden => times.Count(time => time < Short);
    public float FirstHit { get; private set; } = float.PositiveInfinity;

    public Ends(CharacterHuman me)
    {
        this.me = me;
        ActorEventListener.RegisterListener(EActorEvent.Attacked, this);
    }

    /// A hit on one of the computer's players.
    public void OnActorEvent(ActorEvent hit)
    {
        if (hit.instigator == me) FirstHit = MathF.Min(FirstHit, Clock.Now - began);
    }

    /// Once a frame.
    public void Look()
    {
        foreach (var other in Scene.All<CharacterHuman>())
            if (other != me && !other.IsDead() && InView.IsInSight(other)) seenAt[other] = Clock.Now;
        if (!wasDead && me.fHealth_s < health) NoteHarm();
        if (me.IsDead() && !wasDead) NoteDeath();
        LookAtOrder();
        (health, wasDead) = (me.fHealth_s, me.IsDead());
        told = $"{GameUI.instance!.Advice} {GameUI.instance.lead.Aim}, {(me.IsMoving() ? "runs" : me.eActionState)}";
    }

    static CharacterHuman? SoldierOf(Player? player) => player?.GameCharacter as CharacterHuman;

    CharacterHuman? LastShooter => me.Harm.Blows is [.., var blow] ? SoldierOf(blow.By) : null;

    bool HasSeen(CharacterHuman? foe) => foe != null && Clock.Now < seenAt.GetValueOrDefault(foe, float.NegativeInfinity) + Lately;

    void NoteHarm()
    {
        FirstHit = MathF.Min(FirstHit, Clock.Now - began);
        var foe = LastShooter;
        if (Clock.Now > lastHarm + Short && !me.IsMoving() && foe != null && !IsInPicture(foe))
            (hitFrom, hitAt, aimed) = (foe, Clock.Now, me.eActionState == EActionState.Fire);
        if (Clock.Now > lastHarm + Quiet) (firstHarm, hadAtFirst) = (Clock.Now, health / me.CurrentStatus!.MaxHealth);
        lastHarm = Clock.Now;
    }

    static bool IsInPicture(CharacterHuman foe) => Camera.Main!.WorldToScreen(foe.HeadPosition) is { Z: > 0, X: > 0 } seen && seen.X < Screen.Width;

    // To turn to him, or a way, which is to lead out of his sight.
    void LookAtOrder()
    {
        const float Reads = .5f, TooLate = 2.5f;        // seconds
        var foe = hitFrom;
        if (foe == null || Clock.Now < hitAt + Reads) return;
        var hud = GameUI.instance!;
        bool isAnswer = hud.Advice is Advice.Run or Advice.TurnRound or Advice.LookAside;
        if (!isAnswer && !me.IsDead() && Clock.Now < hitAt + TooLate) return;
        var way = hud.lead.RunsTo != null ? hud.lead.RunsTo : hud.lead.Next;
        bool leadsOut = way != null && Array.Exists(WayPoint.Sides, side => !foe.WouldSee(way.HidingPlace(side)));
        string order = $"{(aimed ? "aims" : "ducks")}: {hud.Advice}{(hud.Advice != Advice.Run ? "" : leadsOut ? " out of his sight" : " in his sight")}";
        orders[order] = orders.GetValueOrDefault(order) + 1;
        hitFrom = null;
    }

    void NoteDeath()
    {
        var killer = LastShooter;
        bool hasSeen = HasSeen(killer);
        Deaths++;
        if (!hasSeen) Unseen++;
        if (hadAtFirst > Well) times.Add(Clock.Now - firstHarm);
        lastHarm = float.NegativeInfinity;
        if (Figure.Setting("TELL", 0) == 0) return;
        float away = killer == null ? 0 : Vector3.Distance(killer.position, me.position);
        System.Console.WriteLine(FormattableString.Invariant(
            $"    {Clock.Now - began:0}: {(hasSeen ? "seen" : "unseen")} at {away:0} m, {100 * hadAtFirst:0} % in {Clock.Now - firstHarm:0.0} s, {told}; ")
            + string.Join(", ", me.Harm.Blows.GroupBy(blow => blow.By).Select(one =>
                $"{one.Key?.ShownName} {one.Sum(blow => blow.Amount):0}{(HasSeen(SoldierOf(one.Key)) ? "" : " unseen")}")));
    }

    public override string ToString() => FormattableString.Invariant($"first hit after {FirstHit:0} s; {Deaths} deaths, {Unseen} by somebody unseen, ")
        + FormattableString.Invariant($"{Sudden} within {Short} s of the first harm, {times.Order().ElementAtOrDefault(times.Count / 2):0.0} s in the middle; ")
        + "hit from out of the picture: " + string.Join(", ", orders.OrderByDescending(one => one.Value).Select(one => $"{one.Key} {one.Value}"));
}
