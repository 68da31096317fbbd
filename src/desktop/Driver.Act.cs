/*
 * Two commands that Work steps once a frame: one switches hurrying, the other lets a FairPlayer
 * act until an object is found.
 */
using System.Collections.Generic;
using Engine;
using Game;

namespace Desktop;

sealed partial class Driver
{
    static IEnumerator<float> Hurry(string how) => how is "on" or "off"
        ? Feed(() => DesktopApplication.Hurries = how == "on")
        : throw new Failure("The hurry goes \"on\" or \"off\".");

    static IEnumerator<float> Play(string path, float seconds)
    {
        using var player = new FairPlayer();
        // Waited grows by at most .04 a frame, so with frames of .1 s a limit of 10 lasts about 25
        // real seconds.
        for (double start = waited; Sight.Find(path).Count == 0;)
        {
            if (waited - start > seconds) throw new Failure($"The play did not come to \"{path}\".");
            player.Act();
            yield return 0;
        }
    }
}
