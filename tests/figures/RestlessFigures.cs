using System;
using System.Diagnostics;
using System.Linq;
using Engine;
using WholeClient.Tests;

namespace Figures;

/// How many evenings of a restless player go wrong; each has all modes. SEEDS says how many evenings, SEED which is the first.
static class RestlessFigures
{
    const string Title = "Restless";

    static readonly int first = Setting("SEED", 1), seeds = Setting("SEEDS", 3);

    public static readonly Figure[] All =
    [
        Faults("alone", () => Seeds.Count(seed => GoesWrong(seed, () => new(seed)))),
        Faults("two", () => Seeds.Count(seed => GoesWrong(seed, () => new(seed, withGuest: true)))),
        Faults("act", () => Seeds.Count(seed => GoesWrong(seed, () => new(seed), only: RestlessEvening.Act))),
        Faults("window", InAWindow),
    ];

    static int[] Seeds => [.. Enumerable.Range(first, seeds)];

    static int Setting(string name, int usual) => int.TryParse(Environment.GetEnvironmentVariable(name), out int wanted) ? wanted : usual;

    static Figure Faults(string name, Func<double> count) => new($"restless.{name}", "faults", count, Long: true, Most: 0);

    // Three seeds in a row meet every mode at every frame rate.
    static bool GoesWrong(int seed, Func<RestlessEvening> begin, bool briefly = false, Game.eGameMode? only = null)
    {
        var modes = only is { } one ? [one, one, one] : RestlessEvening.Modes;
        var (rates, dice) = (RestlessEvening.FrameRates, new Random(seed));
        using var evening = begin();
        try
        {
            foreach (int i in Enumerable.Range(0, modes.Length).OrderBy(_ => dice.Next()).Take(briefly ? 3 : modes.Length))
            {
                bool isLong = modes[i] is RestlessEvening.Act or Game.eGameMode.Normal_Team_Demolition_Mode;       // no clock ends these
                if (briefly) evening.Play(modes[i], rates[0], seconds: 10);
                else evening.Play(modes[i], rates[(seed + i) % rates.Length], dice.Next(10, isLong ? 300 : 60));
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

    // The game draws on a screen of a fixed size, so only here does a new size of the window change anything.
    static double InAWindow()
    {
        var dice = new Random(first);
        Window.Open(Title, Screen.Width / 4, Screen.Height / 4);
        try { return GoesWrong(first, () => new(first) { Meanwhile = Meddle }, briefly: true) ? 1 : 0; }
        finally { Window.Close(); }

        void Meddle()
        {
            if (dice.Next(20) == 0)
                Process.Start("xdotool", $"search --name {Title} windowsize {dice.Next(1, 700)} {dice.Next(1, 400)}").WaitForExit();
            Window.Poll();
        }
    }
}
