using System;
using System.Diagnostics;
using System.Globalization;

namespace Figures;

/// One measured figure: printed as "name value unit". What lies outside its goal is also told on the error output.
sealed record Figure(string Name, string Unit, Func<double> Measure, bool Long = false, double Least = double.MinValue,
    double Most = double.MaxValue)
{
    public void Print()
    {
        double value = Measure();
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{Name} {value:0.###} {Unit}"));
        if (value < Least) Console.Error.WriteLine(string.Create(CultureInfo.InvariantCulture, $"  {Name} should be {Least} or more."));
        if (value > Most) Console.Error.WriteLine(string.Create(CultureInfo.InvariantCulture, $"  {Name} should be {Most} or less."));
    }

    /// A number from the environment.
    public static int Setting(string name, int usual) =>
        int.TryParse(Environment.GetEnvironmentVariable(name), out int wanted) ? wanted : usual;

    /// The median time of one call in milliseconds, after a warm-up.
    public static double Milliseconds(Action work, int rounds = 200)
    {
        for (int i = 0; i < 30; i++) work();
        var times = new double[rounds];
        for (int i = 0; i < rounds; i++)
        {
            long start = Stopwatch.GetTimestamp();
            work();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        return times[rounds / 2];
    }

    /// What one call allocates on this thread in steady state.
    public static double Bytes(Action work, int rounds = 200)
    {
        for (int i = 0; i < 60; i++) work();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < rounds; i++) work();
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)rounds;
    }
}
