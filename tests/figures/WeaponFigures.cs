using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Game;
using Game.Tests;

namespace Figures;

/// How long each gun of the shop takes to kill a soldier, trigger held, with recoil and reload: with a steady aim at the body, with every
/// second shot missing, as players shoot, and two soldiers who stand together. The whole table is printed with the figures, in this order.
static class WeaponFigures
{
    const float TooLong = 20, Rest = 3, Endless = 1_000_000, Together = 1.2f;
    const int Trials = 6, Near = 3;     // up to the third distance few shots stray
    const double AsGood = 1.02;         // nobody feels less

    // Where fights happen: half of all hits lie between 8 and 17 m.
    static readonly float[] metres = [4, 8, 12, 17, 25];

    enum Aim { Steady, MissingHalf, AtTwo }

    /// Seconds to a kill by aim and distance. Its weight slows who carries it.
    sealed record Gun(string Code, int Grade, float Weight, float Points, double[] Seconds)
    {
        // The models of a line differ in the last but one digit.
        public string Line => Code[..^2];
    }

    // WEAPONS="AR00401 AR00501" measures those alone, for whoever tunes them.
    static readonly string? wanted = Environment.GetEnvironmentVariable("WEAPONS");
    static readonly Lazy<List<Gun>> guns = new(() => [.. Codes().Where(code => wanted == null || wanted.Contains(code)).Select(Measure)]);

    public static readonly Figure[] All =
    [
        new("weapons.never.best", "guns that are nowhere the fastest of their price and weight", NeverBest, Long: true, Most: 0),
        new("weapons.best.share", "% of the situations for one gun of a price",
            () => guns.Value.Max(gun => 100.0 * FastestIn(gun, other => true) / gun.Seconds.Length), Long: true, Most: 50),
        new("weapons.grade.gain", "% of what the shop promises for a higher grade, at the least", () => Gains().Min(), Long: true, Least: 80),
    ];

    static double NeverBest()
    {
        var never = guns.Value.FindAll(gun => FastestIn(gun, other => other.Weight <= gun.Weight) == 0);
        never.ForEach(gun => System.Console.Error.WriteLine($"  {gun.Code} is nowhere the best choice."));
        return never.Count;
    }

    // In how many situations no such rival of the same price kills sooner.
    static int FastestIn(Gun gun, Predicate<Gun> isRival)
    {
        var rivals = guns.Value.FindAll(other => other.Grade == gun.Grade && isRival(other));
        return gun.Seconds.Where((seconds, place) =>
            seconds < TooLong && rivals.TrueForAll(rival => seconds <= AsGood * rival.Seconds[place])).Count();
    }

    // Kills a minute with a steady aim against combat points, from each model to the next of its line.
    static IEnumerable<double> Gains() => guns.Value.GroupBy(gun => gun.Line).SelectMany(line =>
        line.OrderBy(gun => gun.Grade).ToArray() is var models ? models.Zip(models.Skip(1), (plain, better) =>
            100 * (plain.Seconds[..Near].Sum() / better.Seconds[..Near].Sum() - 1) / (better.Points / plain.Points - 1)) : []);

    static string[] Codes()
    {
        DataType.Know(typeof(Core).Assembly);
        return [.. new Servers.ServerContent(BuiltIn.PackedFolder).All<ovShopInfo>().Where(row => row.strItemCode.StartsWith('A')
            && row.iSellPrice > 0).Select(row => row.strItemCode).Append(FiringRange.Kestrel).Append(FiringRange.Heron).Order()];
    }

    static Gun Measure(string code)
    {
        using var range = new FiringRange(code);
        range.Put(range.OtherEnemy, 30, -30);
        range.Put(range.Mate, -30, -30);
        var info = Util.ItemCodeToFactoryItem<ovWeaponInfo>(code)!;
        var seconds = Enum.GetValues<Aim>().SelectMany(aim =>
            metres.Select(distance => Enumerable.Range(0, Trials).Average(_ => SecondsToKill(range, distance, aim))));
        var gun = new Gun(code, GameFactory.FindItem(code)!.buy_limit, info.weightRatio, QZManager.GetShopWeaponAttPoint(code, 1), [.. seconds]);
        var rows = gun.Seconds.Chunk(metres.Length).Select(row => string.Concat(row.Select(time => time.ToString("0.00").PadLeft(6))));
        System.Console.WriteLine($"  {code} {info.WeaponName,-11} grade {gun.Grade}:{string.Join(" |", rows)}");
        return gun;
    }

    static double SecondsToKill(FiringRange range, float distance, Aim aim)
    {
        var (gun, enemy) = (range.Gun, range.Enemy);
        float full = enemy.Status!.MaxHealth, reload = 0, time = 0;
        int shots = 0, aimed = 0;
        CharacterHuman[] targets = aim == Aim.AtTwo ? [enemy, range.OtherEnemy] : [enemy];
        for (int i = 0; i < targets.Length; i++) range.Put(targets[i], i * Together, distance).InitHealth(Endless);
        gun.iRemainAmmun = gun.iAmmunRound;
        range.Match.Play(Rest);
        for (int i = 0; i < Rest / LocalMatch.Step; i++) gun.RecoilRoutine();
        while (time < TooLong && Array.FindIndex(targets, one => Endless - one.fHealth_s < full) is >= 0 and var next)
        {
            int rounds = gun.iRemainAmmun;
            bool misses = aim == Aim.MissingHalf && shots % 2 == 0;
            var aside = misses ? 3 * Vector3.UnitY : Vector3.Zero;
            (gun.vFireFrom, gun.vFireDest) = (new(0, 1.4f, .8f), FiringRange.Chest(targets[next]) + aside);
            if (reload > 0)
            {
                reload -= LocalMatch.Step;
                if (reload <= 0) gun.Reload();
            }
            else if (rounds == 0) reload = gun.reloadSpeed;
            else if (!gun.InFireState) gun.StartFire();
            range.Match.Frames();
            time += LocalMatch.Step;
            if (gun.iRemainAmmun < rounds)
            {
                gun.RecoilOccur();
                shots++;
                if (!misses) aimed++;
            }
            gun.RecoilRoutine();
        }
        gun.StopFire();
        if (aimed == 1) time += gun.reloadSpeed;        // until he is a danger again
        foreach (var target in targets) target.InitHealth(full);
        range.Put(range.OtherEnemy, 30, -30);
        return time;
    }
}
