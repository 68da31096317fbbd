using System;
using System.Collections.Generic;
using System.Linq;
using Engine;

namespace Game.Tests;

/// Watches the match that runs, and keeps the figures that tell whether its bots fight well. Times are seconds since it came.
[Order(Order.Default, Order.Markers)]
sealed class BotWatch : Component, iActorEventHandleInterface
{
    sealed class Trace(CharacterHuman bot)
    {
        public readonly CharacterHuman Bot = bot;
        public float Born, LastActive, LastShot;
        public bool Dead;
    }

    readonly HashSet<WayPoint> visited = [];
    readonly List<float> lives = [];
    List<Trace> traces = [];
    float began, lastKill;
    int points, shots, hits;

    public float Seconds => Clock.Now - began;
    public float FirstHit { get; private set; } = float.NaN;
    public float LongestLull { get; private set; }
    public float LongestIdle { get; private set; }
    public string Idler { get; private set; } = "";
    public float MedianLife => lives.Count > 0 ? lives.Order().ElementAt(lives.Count / 2) : Seconds;
    public float HitShare => hits / MathF.Max(1, shots);
    public float VisitedShare => visited.Count(point => point is CoverPoint) / (float)points;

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
        if (bot.IsDead() && !trace.Dead) lives.Add((lastKill = Seconds) - trace.Born);
        trace.Dead = bot.IsDead();
        if (trace.Dead) trace.Born = Seconds;

        bool shot = bot.currentWeapon != null && bot.currentWeapon.fTimeLastShot > trace.LastShot
            && bot.currentWeapon.fTimeLastShot > began;
        if (shot) (shots, trace.LastShot) = (shots + 1, Clock.Now);
        if (shot || trace.Dead || bot.IsMoving() && bot.naviAgent != null && bot.naviAgent.Velocity != default) trace.LastActive = Seconds;
        if (bot.waypointCurrent != null) visited.Add(bot.waypointCurrent);

        if (Seconds - trace.LastActive <= LongestIdle + 1) return;
        LongestIdle = Seconds - trace.LastActive;
        Idler = $"{bot.Nickname} at {bot.position:0.0} after {Seconds:0} s: {bot.eMovingState}, {bot.eActionState}";
    }
}
