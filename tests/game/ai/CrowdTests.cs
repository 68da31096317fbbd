/*
 * Plays matches on four levels and fails if two living soldiers stay inside each other for more
 * than half a second. RashPlayer drives the player's soldier at the nearest enemy, so that bodies
 * do come close. In each step he acts first, then the match advances, then the pairs are checked;
 * a dictionary remembers since when a pair has overlapped.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// Nobody rests in another's body: then one sees neither, and hits nobody.
public sealed class CrowdTests
{
    const float Longest = .5f, Apart = .95f, MatesApart = .7f;        // seconds; metres

    [Theory, InlineData(LocalMatch.Warehouse), InlineData("3vs3_freighter"), InlineData("3vs3_whitenight"), InlineData("ffa_Foundry")]
    public void Enemies_keep_apart_also_when_a_player_runs_to_the_cover_where_one_is(string level)
    {
        using var match = new LocalMatch(level, seed: 2);
        var rash = new RashPlayer(match);
        var since = new Dictionary<(CharacterHuman, CharacterHuman), float>();
        // Plays at least 120 s, and goes on up to 300 s while he has made ten runs or fewer, since
        // the check after the loop demands more than ten.
        for (float now = 0; now < 120 || rash.Runs <= 10 && now < 300; now += LocalMatch.Step)
        {
            rash.Play(now);
            match.Frames();
            foreach (var one in match.Soldiers)
                foreach (var other in match.Soldiers)
                {
                    // The order of seats lets each pair through once and keeps a soldier from
                    // being compared with himself.
                    if (one.playerSeatIndex >= other.playerSeatIndex) continue;
                    // Parting forgets the start time. TryAdd succeeds on the first step of an
                    // overlap and fails on later ones, which then reach the comparison: an overlap
                    // first seen at 10 s fails the test once it is past 10.5 s.
                    if (!AreInEachOther(one, other)) since.Remove((one, other));
                    else if (since.TryAdd((one, other), now)) continue;
                    else if (now > since[(one, other)] + Longest) Assert.Fail($"{now:0} s: {Tell(one)}, {Tell(other)}");
                }
        }
        Assert.True(rash.Runs > 10, "He has not come near anybody.");
        Assert.Empty(match.Problems);
    }

    static bool AreInEachOther(CharacterHuman one, CharacterHuman other)
    {
        // Compares where the bodies are with their Aside offsets added. Two who both move may pass
        // through each other, and a metre of height separates them. At .8 m two enemies are too
        // close, two mates are not.
        var way = one.position + one.Aside - other.position - other.Aside;
        return !one.IsDead() && !other.IsDead() && !(one.IsMoving() && other.IsMoving())
            && MathF.Abs(way.Y) < 1 && (way with { Y = 0 }).Length() < (one.IsSameTeam(other) ? MatesApart : Apart);
    }

    static string Tell(CharacterHuman soldier) =>
        $"{soldier.Nickname} at {soldier.position:0.0} + {soldier.Aside:0.0}, {soldier.eMovingState}, {soldier.eActionState}, {soldier.HidingSide}";

    // He runs to the nearest enemy from cover to cover, shoots only when he is there, and does not fall.
    sealed class RashPlayer(LocalMatch match)
    {
        const float UponHim = 4;       // metres

        readonly CharacterHuman me = match.Me;
        float next;
        bool fires;

        public int Runs { get; private set; }

        public void Play(float now)
        {
            me.fHealth_s = me.Status!.MaxHealth;
            var here = me.waypointCurrent;
            // While he waits, the key keeps the state last fed to it, so a press lasts the full
            // second until `next`, and the release is followed by .3 s of rest.
            if (now < next || here == null || !me.bFirstMoveArrived || me.IsMoving()) return;
            var enemy = match.Bots.Where(bot => !bot.IsDead() && !bot.IsSameTeam(me)).MinBy(bot => Vector3.Distance(bot.position, me.position));
            if (fires) (fires, next) = (false, now + .3f);
            else if (enemy != null && Vector3.Distance(enemy.position, me.position) < UponHim)
            {
                me.RotateViewLookAt(enemy.GetAimTarget(0), false, false);
                (fires, next) = (true, now + 1);
            }
            else if (enemy != null) RunTowards(enemy.position, here, now);
            Input.FeedKey(Key.MouseLeft, fires);
        }

        void RunTowards(Vector3 place, WayPoint here, float now)
        {
            // Sorts the linked points by their distance from the enemy and drops those for which
            // SlotTo gives no number. The first key left leads nearest to him, even if that is no
            // nearer than here.
            int[] keys = [.. here.LinkWayPoints().OrderBy(point => Vector3.Distance(point.position, place)).Select(me.SlotTo).OfType<int>()];
            if (keys.Length == 0) return;
            me.OnInput(EInputCommand.Move, new() { iValue = keys[0] });
            (Runs, next) = (Runs + 1, now + .6f);
        }
    }
}
