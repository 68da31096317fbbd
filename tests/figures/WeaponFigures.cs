using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Game;
using Game.Tests;

namespace Figures;

/// How long each gun of the shop takes to kill a soldier: steady aim at the body, trigger held, with recoil and reload; and once with every
/// second shot missing, as players shoot. The whole table is printed with the figures.
static class WeaponFigures
{
    const float TooLong = 20, Rest = 3, Endless = 1_000_000;
    const int Trials = 6, Near = 3;

    // Where fights happen: half of all hits lie between 8 and 17 m.
    static readonly float[] metres = [4, 8, 12, 17, 25];
    const float Usual = 8;

    sealed record Gun(string Code, int Grade, double[] Seconds, double Missing)
    {
        // The models of a line differ in the last but one digit.
        public string Line => Code[..^2];
    }

    // WEAPONS="AR00401 AR00501" measures those alone, for whoever tunes them.
    static readonly string? wanted = Environment.GetEnvironmentVariable("WEAPONS");
    static readonly Lazy<List<Gun>> guns = new(() => [.. Codes().Where(code => wanted == null || wanted.Contains(code)).Select(Measure)]);

    public static readonly Figure[] All =
    [
        new("weapons.best.at", "distances for one line", () => Best().GroupBy(line => line).Max(line => line.Count()), Long: true,
            Most: metres.Length - 1),
        new("weapons.grade.gain", "% sooner with the next grade, at the least, up to 12 m", () => Gains().Min(), Long: true, Least: 2),
    ];

    static IEnumerable<string> Best() =>
        metres.Select((_, place) => guns.Value.Where(gun => gun.Grade <= 2).MinBy(gun => gun.Seconds[place])!.Line);

    static IEnumerable<double> Gains() => guns.Value.GroupBy(gun => gun.Line).SelectMany(line =>
        line.OrderBy(gun => gun.Grade).ToArray() is var models ? models.Zip(models.Skip(1), (plain, better) =>
            100 * (1 - better.Seconds[..Near].Average() / plain.Seconds[..Near].Average())) : []);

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
        var gun = new Gun(code, GameFactory.FindItem(code)!.buy_limit,
            Array.ConvertAll(metres, distance => Enumerable.Range(0, Trials).Average(_ => SecondsToKill(range, distance))),
            Enumerable.Range(0, Trials).Average(_ => SecondsToKill(range, Usual, misses: true)));
        System.Console.WriteLine(FormattableString.Invariant($"  {code} {info.WeaponName,-10} grade {gun.Grade}: ")
            + string.Join("  ", metres.Zip(gun.Seconds, (distance, seconds) => FormattableString.Invariant($"{distance} m {seconds:0.0} s")))
            + FormattableString.Invariant($"  missing half {gun.Missing:0.0} s"));
        return gun;
    }

    static double SecondsToKill(FiringRange range, float distance, bool misses = false)
    {
        var (gun, enemy) = (range.Gun, range.Enemy);
        float full = enemy.Status!.MaxHealth, reload = 0, time = 0;
        enemy.InitHealth(Endless);
        range.Put(enemy, 0, distance);
        gun.iRemainAmmun = gun.iAmmunRound;
        range.Match.Play(Rest);
        for (int i = 0; i < Rest / LocalMatch.Step; i++) gun.RecoilRoutine();
        for (float before = enemy.fHealth_s; before - enemy.fHealth_s < full && time < TooLong; time += LocalMatch.Step)
        {
            int rounds = gun.iRemainAmmun;
            var aside = misses && rounds % 2 == 0 ? 3 * Vector3.UnitY : Vector3.Zero;
            (gun.vFireFrom, gun.vFireDest) = (new(0, 1.4f, .8f), FiringRange.Chest(enemy) + aside);
            if (reload > 0)
            {
                reload -= LocalMatch.Step;
                if (reload <= 0) gun.Reload();
            }
            else if (rounds == 0) reload = gun.reloadSpeed;
            else if (!gun.InFireState) gun.StartFire();
            range.Match.Frames();
            if (gun.iRemainAmmun < rounds) gun.RecoilOccur();
            gun.RecoilRoutine();
        }
        gun.StopFire();
        enemy.InitHealth(full);
        return time;
    }
}
