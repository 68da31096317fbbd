/*
 * Keeps a `Trace` for each of the computer's soldiers and counts the habits that betray them. Once
 * a frame `Look` passes the living to `Follow`, which looks at covers visited, shots fired,
 * standing and crowding. Most tests compare the clock with the last moment at which something was
 * otherwise, and flags in the trace let one long spell count once. `Note` raises a count and keeps
 * time, name and place for the report.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Game;

namespace Figures;

/// What gives the computer's soldiers away to whoever watches them: they stand about, run to and fro, shoot at walls, and crowd one place.
sealed class Manners
{
    const float LongStand = 10, ToAndFro = 15, Back = 8, Crowded = 2.5f, LongCrowd = 3, Moment = .5f;      // metres for a crowd, else seconds
    const int Crowd = 3;

    sealed class Trace
    {
        public readonly List<(WayPoint Point, float At)> Stops = [];
        /// <summary>
        /// `Busy` is when he last moved, shot or worked on a bomb, `Alone` when he last had no
        /// crowd about him. `Left` is when he last stood at his latest cover, `LeftBefore` the same
        /// for the cover before it.
        /// </summary>
        public float Busy = Clock.Now, Alone = Clock.Now, Shot, Saw, Left, LeftBefore;
        public bool Stood, Thronged;
    }

    readonly Dictionary<CharacterHuman, Trace> traces = [];
    readonly List<string> places = [];
    readonly List<float> stays = [];        // at a cover, in a fight
    int stands, returns, turns, runs, shots, blindShots, wildShots, crowds;

    /// Once a frame.
    public void Look()
    {
        var soldiers = Scene.All<CharacterHuman>().Where(one => !one.IsDead()).ToList();
        foreach (var one in soldiers)
            if (one.IsAIPlayerActor()) Follow(one, soldiers);
    }

    void Follow(CharacterHuman one, List<CharacterHuman> all)
    {
        if (!traces.TryGetValue(one, out var trace)) traces[one] = trace = new();
        LookAtRuns(one, trace);
        LookAtShots(one, trace, all);
        if (one.IsMoving() || one.WorksBomb) trace.Busy = Clock.Now;
        bool stands = Clock.Now > trace.Busy + LongStand;
        // Counts only as the spell begins; `Stood` must fall back to false before another one can
        // count.
        if (stands && !trace.Stood) Note(ref this.stands, "stands", one);
        trace.Stood = stands;
        // He is in the list himself at distance 0, so a crowd of three is he and two others.
        int mates = all.Count(other => IsMate(one, other) && Vector3.Distance(one.position, other.position) < Crowded);
        if (mates < Crowd) trace.Alone = Clock.Now;
        bool throngs = Clock.Now > trace.Alone + LongCrowd;
        if (throngs && !trace.Thronged) Note(ref crowds, "crowd", one);
        trace.Thronged = throngs;
    }

    /// <summary>
    /// When each plays for himself, everybody counts as a mate here, since a crowd looks the same.
    /// </summary>
    static bool IsMate(CharacterHuman one, CharacterHuman other) => Util.IsIndividualPlay() || one.TeamID == other.TeamID;

    // Back where he has just come from, and there again.
    void LookAtRuns(CharacterHuman one, Trace trace)
    {
        var here = one.waypointCurrent;
        if (one.IsMoving() || here == null) return;
        if (trace.Stops is [.., var (last, _)] && last == here)
        {
            // Renewed while he stands there, so that it holds the time of leaving once he is gone.
            trace.Left = Clock.Now;
            return;
        }
        // A stay counts if he had an enemy in sight after arriving: came at 20, saw one at 23,
        // left at 26 gives 6 s.
        if (trace.Stops is [.., var (_, came)] && trace.Saw > came) stays.Add(trace.Left - came);
        // Must come before the times are shifted below. Left A at 10, stood at B, back at A at 17:
        // 17 is under 10 + 8, so it counts.
        if (trace.Stops is [.., var (first, _), _] && first == here && Clock.Now < trace.LeftBefore + Back) Note(ref turns, "straight back", one);
        (trace.LeftBefore, trace.Left) = (trace.Left, Clock.Now);
        trace.Stops.Add((here, Clock.Now));
        runs++;
        // The new stop is in the list by now. A at 0, B at 4, A at 8 and B at 12 count, as 12 is
        // under 15.
        if (trace.Stops is [.., var (a, since), var (b, _), var (c, _), var (d, _)] && a == c && b == d && Clock.Now < since + ToAndFro)
            Note(ref returns, "to and fro", one);
    }

    void LookAtShots(CharacterHuman one, Trace trace, List<CharacterHuman> all)
    {
        // Noted only while he is firing, and before the shots are judged, so that an enemy seen in
        // this frame makes `Saw` equal to the clock.
        if (one.Controller is MercenaryAIController mind && one.eActionState == EActionState.Fire && all.Exists(enemy => enemy != one
            && (Util.IsIndividualPlay() || enemy.TeamID != one.TeamID) && !mind.CheckTargetCollision(enemy, false))) trace.Saw = Clock.Now;
        // `Shot` holds the time at which the last one was noticed, so a shot counts once, and
        // several between two looks count as one.
        if (one.currentWeapon == null || one.currentWeapon.fTimeLastShot <= trace.Shot) return;
        (trace.Shot, trace.Busy) = (Clock.Now, Clock.Now);
        shots++;
        if (trace.Saw < Clock.Now) blindShots++;
        // A part of the blind shots: with the enemy lost .3 s ago a shot is blind, after .6 s it
        // is wild as well.
        if (trace.Saw < Clock.Now - Moment) wildShots++;
    }

    void Note(ref int count, string what, CharacterHuman one)
    {
        count++;
        places.Add($"{what} {Clock.Now:0} {one.Nickname} {one.position:0}");
    }

    /// <summary>
    /// The stay is the median. The shares are whole numbers cut off, so 2 of 3 shots give 66 %, and
    /// no shots at all give 0.
    /// </summary>
    public override string ToString() => $"the computer's stood about {stands} times, ran to and fro {returns} times and straight back {turns} times in {runs} runs, "
        + $"stayed {(stays.Count > 0 ? stays.Order().ElementAt(stays.Count / 2) : 0):0.0} s at a cover in a fight, "
        + $"crowded {crowds} times, {100 * blindShots / System.Math.Max(1, shots)} % of their shots went where they saw nobody, "
        + $"{100 * wildShots / System.Math.Max(1, shots)} % where nobody had been for a moment ({string.Join(", ", places.Take(14))})";
}
