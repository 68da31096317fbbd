using System;
using System.Linq;
using WholeClient.Tests;

namespace Figures;

/// How many evenings of a restless player go wrong. SEEDS says how many evenings, SEED which is the first.
/// Three seeds in a row meet every round at every frame rate, and once by touch; nine meet each frame rate by touch.
static class RestlessFigures
{
    static readonly int first = Figure.Setting("SEED", 1), seeds = Figure.Setting("SEEDS", 3);

    public static readonly Figure[] All =
    [
        Faults("alone", seed => GoesWrong(seed, [.. Round.Matches, .. Round.Scripted])),
        Faults("two", seed => GoesWrong(seed, [.. Round.Matches.Where(round => round.IsOnline), .. Round.OfAParty], withGuest: true)),
        Faults("scripts", seed => GoesWrong(seed, Round.Scripted)),
        Faults("window", InAWindow),
    ];

    static Figure Faults(string name, Func<int, bool> goesWrong) =>
        new($"restless.{name}", "faults", () => Enumerable.Range(first, seeds).Count(goesWrong), Long: true, Most: 0);

    static bool InAWindow(int seed)
    {
        using var desk = new WindowDesk();
        return GoesWrong(seed, [.. Round.Matches, .. Round.Scripted, Round.OfAParty[seed % Round.OfAParty.Length]], withGuest: true, desk);
    }

    static bool GoesWrong(int seed, Round[] rounds, bool withGuest = false, Desk? desk = null)
    {
        var (rates, dice) = (RestlessEvening.FrameRates, new Random(seed));
        using var evening = new RestlessEvening(seed, withGuest, desk);
        try
        {
            foreach (int i in Enumerable.Range(0, rounds.Length).OrderBy(_ => dice.Next()))
            {
                int seconds = dice.Next(10, rounds[i].HasNoClock && desk == null ? 300 : 60), turn = seed + i;
                evening.Play(rounds[i], rates[turn % rates.Length], seconds, byTouch: (turn + (seed - 1) / 3 + i / 3) % 3 == 0);
                Console.Error.WriteLine($"  Seed {seed}: {evening.Story}");
            }
            return false;
        }
        catch (Exception fault)
        {
            Console.Error.WriteLine($"  Seed {seed} goes wrong: {evening.Story}\n{fault}");
            return true;
        }
    }
}
