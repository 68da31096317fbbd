/*
 * Judges the covers a player runs to by how many enemies would see the whole of him there. Look
 * must be called once a frame, because it finds starts and stops by comparing with the previous
 * frame. SetOff records the outlook for the goal as a run begins, and Arrive compares it with what
 * holds at the end and sorts the fault. A second check follows if he stays for Later seconds.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Game;
using Game.Tests;

namespace Figures;

/// How often the player's run ends where an enemy sees the whole of him kneel, and whether that was so from the start.
sealed class Arrivals(CharacterHuman me)
{
    const float Later = 3;              // seconds
    static readonly bool tells = Figure.Setting("TELL", 0) > 0;

    enum Fault { OtherSideAtStart, OtherSideNow, NoSideAtStart, NoSideNow }

    readonly Dictionary<string, int> places = [];
    readonly int[] faults = new int[4];
    bool ran;
    WayPoint? goal;
    string told = "";
    int seersAtStart, leastAtStart;
    string enemiesAtStart = "";
    float arrivedAt = float.PositiveInfinity;

    public int Count { get; private set; }
    public int Open { get; private set; }               // an enemy sees the whole of him as he arrives
    public int OpenLater { get; private set; }          // he has stayed, and one does now
    public int OpenInVain { get; private set; }         // of these: another side of his cover would hide him

    public float Lost { get; private set; }             // health, between two covers
    float health;

    /// Once a frame.
    public void Look()
    {
        bool runs = me.IsMoving();
        // Only losses since a frame in which he ran are added; healing counts as nothing.
        if (ran) Lost += MathF.Max(0, health - me.fHealth_s);
        health = me.IsDead() ? 0 : me.fHealth_s;
        // A new goal in the middle of a run counts as setting off again, so the stored outlook
        // belongs to the latest goal. Stopping anywhere but at the goal is no arrival.
        if (runs && (!ran || me.waypointTo != goal)) SetOff();
        else if (!runs && ran && !me.IsDead() && !me.bNotWayPoint && me.waypointCurrent == goal) Arrive();
        // Infinity switches the later check off, so it happens only if he stays put and lives, and
        // once for each arrival.
        if (runs || me.IsDead()) arrivedAt = float.PositiveInfinity;
        if (Clock.Now > arrivedAt + Later)
        {
            bool isOpen = Seeing(me.HidingPlace) > 0;
            if (isOpen) OpenLater++;
            if (isOpen && Least(me.waypointCurrent!) == 0) OpenInVain++;
            arrivedAt = float.PositiveInfinity;
        }
        // Must come last, as the tests above need the previous frame's value.
        ran = runs;
    }

    void SetOff()
    {
        goal = me.waypointTo;
        if (goal == null) return;
        told = $"{GameUI.instance!.Advice} {GameUI.instance.lead.Aim}";
        seersAtStart = Seeing(goal.HidingPlace(me.HidingSide));
        leastAtStart = Least(goal);
        enemiesAtStart = Enemies();
    }

    void Arrive()
    {
        Count++;
        arrivedAt = Clock.Now;
        if (Seeing(me.HidingPlace) == 0) return;
        Open++;
        // If a side would hide him now, the fault is OtherSide, otherwise NoSide. The start is
        // blamed only if the same held then: with no seers at the start, one seer now and a hidden
        // side free, it is OtherSideNow.
        var fault = Least(goal!) == 0 ? seersAtStart > 0 && leastAtStart == 0 ? Fault.OtherSideAtStart : Fault.OtherSideNow
            : leastAtStart > 0 ? Fault.NoSideAtStart : Fault.NoSideNow;
        faults[(int)fault]++;
        string place = $"{LevelPlan.NameOf(goal!)} {me.HidingSide}";
        places[place] = places.GetValueOrDefault(place) + 1;
        if (tells) System.Console.WriteLine($"    {Clock.Now:0} s {place} at {me.position:0}, {told}, {fault}: {enemiesAtStart} -> {Enemies()}");
    }

    /// <summary>
    /// The fewest seers over the sides he may stop on; 0 means that one hides him, or that he may
    /// stop on none.
    /// </summary>
    int Least(WayPoint point) => WayPoint.Sides.Where(side => point.MayStopOn(side, me)).Select(side => Seeing(point.HidingPlace(side))).DefaultIfEmpty(0).Min();

    int Seeing(Vector3 place) => Scene.All<CharacterHuman>().Count(enemy => Exposure.SeesWhole(enemy, me, place));

    string Enemies() => string.Join(' ', Scene.All<CharacterHuman>()
        .Where(enemy => enemy != me && enemy.CanBeSeen && !me.IsSameTeam(enemy) && Vector3.Distance(enemy.position, me.position) < CharacterHuman.FarthestShooter)
        .Select(enemy => $"{enemy.position:0}{(Exposure.SeesWhole(enemy, me, me.HidingPlace) ? "!" : "")}"));

    /// <summary>
    /// Only the six places with the most open arrivals are listed.
    /// </summary>
    public override string ToString() => FormattableString.Invariant($"{Count} arrivals, {Open} in the open, {OpenLater} {Later} s later, {OpenInVain} of them needlessly, {Lost:0} health lost on the run")
        + $" ({string.Join(", ", faults.Select((count, fault) => $"{(Fault)fault} {count}"))})"
        + string.Concat(places.OrderByDescending(one => one.Value).Take(6).Select(one => $"\n    {one.Key}: {one.Value}"));
}
