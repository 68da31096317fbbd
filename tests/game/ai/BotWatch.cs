/*
 * Gathers figures on how AI-controlled soldiers behave while a match runs. Begin puts the
 * component on a new scene object; Created then lists the AI soldiers present at that moment,
 * counts the cover points and registers for Attacked events. On each LateTick, Follow compares a
 * listed soldier with his Trace and passes his stops at waypoints on to NoteStay. The public
 * shares and medians are worked out from these tallies when they are read.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Engine;

namespace Game.Tests;

/// Watches the match that allRuns, and keeps the figures that tell whether its bots fight well. Times are seconds since it came.
[Order(Order.Default, Order.Markers)]
sealed class BotWatch : Component, iActorEventHandleInterface
{
    sealed class Trace(CharacterHuman bot)
    {
        public readonly CharacterHuman Bot = bot;
        public float Born, LastActive, LastShot, Came, Left, LeftBefore;
        public bool Dead, Fought;
        public WayPoint? Here, Before;
    }

    readonly HashSet<WayPoint> visited = [];
    readonly List<float> lives = [], stays = [];
    List<Trace> traces = [];
    float began, lastKill;
    int points, shots, hits, allRuns, returns;

    public float Seconds => Clock.Now - began;
    public float FirstHit { get; private set; } = float.NaN;
    public float LongestLull { get; private set; }
    public float LongestIdle { get; private set; }
    public string Idler { get; private set; } = "";
    /// <summary>
    /// The upper median: of four lives it takes the third shortest. Until somebody has died, the
    /// whole time watched stands in for it.
    /// </summary>
    public float MedianLife => lives.Count > 0 ? lives.Order().ElementAt(lives.Count / 2) : Seconds;
    public float HitShare => hits / MathF.Max(1, shots);
    public float VisitedShare => visited.Count(point => point is CoverPoint) / (float)points;

    /// Of the runs: straight back to the cover that he has just left.
    public float ReturnShare => returns / MathF.Max(1, allRuns);

    /// At a cover from which he shoots.
    public float MedianStay => stays.Order().ElementAt(stays.Count / 2);

    public static BotWatch Begin() => new SceneObject("BotWatch").Add<BotWatch>();

    protected override void Created()
    {
        began = Clock.Now;
        points = Scene.All<CoverPoint>().Count;
        traces = [.. Scene.All<CharacterHuman>().Where(soldier => soldier.bMercenaryAIControlled).Select(bot => new Trace(bot))];
        ActorEventListener.RegisterListener(EActorEvent.Attacked, this);
    }

    public void OnActorEvent(ActorEvent hit)
    {
        if (hits++ == 0) FirstHit = Seconds;
    }

    protected override void LateTick()
    {
        foreach (var trace in traces) Follow(trace, trace.Bot);
        LongestLull = MathF.Max(LongestLull, Seconds - lastKill);
    }

    void Follow(Trace trace, CharacterHuman bot)
    {
        // Adds one life per death, on the tick when IsDead turns true. Born moves along while he
        // lies dead, so his next life is measured from the end of that.
        if (bot.IsDead() && !trace.Dead) lives.Add((lastKill = Seconds) - trace.Born);
        trace.Dead = bot.IsDead();
        if (trace.Dead) trace.Born = Seconds;

        // LastShot holds clock time, not seconds since the start, so that it compares with the
        // weapon's. Several shots between two ticks count as one.
        bool shot = bot.currentWeapon != null && bot.currentWeapon.fTimeLastShot > trace.LastShot
            && bot.currentWeapon.fTimeLastShot > began;
        if (shot) (shots, trace.LastShot) = (shots + 1, Clock.Now);
        if (shot || trace.Dead || bot.IsMoving() && bot.naviAgent != null && bot.naviAgent.Velocity != default) trace.LastActive = Seconds;
        if (bot.waypointCurrent != null) visited.Add(bot.waypointCurrent);
        trace.Fought |= shot;
        // Death forgets both points: the stay it cut short is not recorded, and the first stop
        // afterwards cannot count as a return.
        if (trace.Dead) trace.Here = trace.Before = null;
        else if (!bot.IsMoving() && bot.waypointCurrent != null) NoteStay(trace, bot.waypointCurrent);

        // The record moves only when it is beaten by more than a second, so the text is not
        // rebuilt on each idle tick.
        if (Seconds - trace.LastActive <= LongestIdle + 1) return;
        LongestIdle = Seconds - trace.LastActive;
        Idler = $"{bot.Nickname} at {bot.position:0.0} after {Seconds:0} s: {bot.eMovingState}, {bot.eActionState}";
    }

    void NoteStay(Trace trace, WayPoint here)
    {
        const float Soon = 8;
        if (here != trace.Here)
        {
            allRuns++;
            // If he left a point at 20 s and stands there again at 27 s, with one other stop
            // between, that is a return; at 28 s it is not.
            if (here == trace.Before && Seconds < trace.LeftBefore + Soon) returns++;
            if (trace.Here != null && trace.Fought) stays.Add(trace.Left - trace.Came);
            (trace.Before, trace.Here, trace.LeftBefore, trace.Came, trace.Fought) = (trace.Here, here, trace.Left, Seconds, false);
        }
        // Renewed on each tick that he stands here, so at the next point it still tells when he
        // was last seen at this one.
        trace.Left = Seconds;
    }
}
