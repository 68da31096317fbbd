using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Game;

namespace Figures;

/// How much the beginnings of a match's rounds are alike: who, away from home, has stood or run there at the same second of the round before.
sealed class Openings
{
    const float SamePlace = 3, Home = 8;        // metres
    static readonly float[] seconds = [5, 10, 15];

    readonly record struct Sight(CharacterHuman Who, int Second, Vector3 Where);

    readonly List<Sight> before = [], now = [];
    int next;

    public List<double> Same { get; } = [];         // of the living of every later round: 1 for whoever was there himself
    public List<double> Alike { get; } = [];        // and for whoever stands where one of his side was

    /// Once a frame of a round that runs.
    public void Look(DemolitionMode mode, IEnumerable<CharacterHuman> soldiers)
    {
        if (next == seconds.Length || mode.Time.Elapsed < seconds[next]) return;
        foreach (var soldier in soldiers.Where(one => !one.IsDead() && one.IsAIPlayerActor() && !IsAtHome(one))) now.Add(new(soldier, next, soldier.position));
        next++;
    }

    public void EndRound()
    {
        foreach (var sight in now.Where(_ => before.Count > 0))
        {
            var there = before.FindAll(old => old.Second == sight.Second && Vector3.Distance(old.Where, sight.Where) < SamePlace);
            Same.Add(there.Exists(old => old.Who == sight.Who) ? 1 : 0);
            Alike.Add(there.Exists(old => old.Who.IsSameTeam(sight.Who)) ? 1 : 0);
        }
        if (Figure.Setting("TELL", 0) > 0) Tell();
        before.Clear();
        before.AddRange(now);
        now.Clear();
        next = 0;
    }

    static bool IsAtHome(CharacterHuman soldier) => soldier.plrStart is var start && start != null && Vector3.Distance(start.position, soldier.position) < Home;

    void Tell()
    {
        foreach (var one in now.GroupBy(sight => sight.Who).OrderBy(one => one.Key.TeamID))
            System.Console.WriteLine($"    {one.Key.TeamID} {one.Key.Nickname,-10} " + string.Join("  ", one.Select(sight => $"{sight.Where.X,5:0},{sight.Where.Z,4:0}")));
        System.Console.WriteLine();
    }

    public override string ToString() => $"{Share(Same):0} % where he was, {Share(Alike):0} % where one of his side was";

    static double Share(List<double> list) => 100 * list.DefaultIfEmpty(0).Average();
}
