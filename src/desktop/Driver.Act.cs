using System.Collections.Generic;
using System.Diagnostics;
using Engine;
using Game;

namespace Desktop;

sealed partial class Driver
{
    static IEnumerator<float> Play(string path, float seconds)
    {
        using var player = new FairPlayer();
        for (long start = Stopwatch.GetTimestamp(); Sight.Find(path).Count == 0;)
        {
            if (Stopwatch.GetElapsedTime(start).TotalSeconds > seconds) throw new Failure($"The play did not come to \"{path}\".");
            player.Act();
            yield return 0;
        }
    }
}
