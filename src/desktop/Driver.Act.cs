using System.Collections.Generic;
using Engine;
using Game;

namespace Desktop;

sealed partial class Driver
{
    static IEnumerator<float> Play(string path, float seconds)
    {
        using var player = new FairPlayer();
        for (double start = waited; Sight.Find(path).Count == 0;)
        {
            if (waited - start > seconds) throw new Failure($"The play did not come to \"{path}\".");
            player.Act();
            yield return 0;
        }
    }
}
