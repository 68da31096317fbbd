/*
 * Drives a match clock of 360 seconds one second at a time through the local function Pass, and
 * compares what it shows with the seconds that should have counted.
 */
namespace Game.Tests;

public sealed class MatchClockTests
{
    [Fact]
    public void The_clock_skips_breaks_follows_the_server_and_ignores_slow_motion()
    {
        using var world = new World();
        int rings = 0;
        var clock = new Mode.TimeCondition(360, () => rings++);
        Clock.SetScale("test", .3f);
        clock.Reset();
        Pass(100);
        clock.Break = true;
        Pass(50);
        clock.Break = false;
        Pass(10);
        Assert.Equal((110, 250), (clock.Elapsed, clock.Remain));

        // Only the 200 takes effect, as the 4000 exceeds the clock's 360 seconds; one second later
        // 199 remain.
        clock.SyncTime(200);
        clock.SyncTime(4000);
        Pass(1);
        Assert.Equal((199, 0), (clock.Remain, rings));
        world.Frames(1, 12);        // the machine has hung, and the server's word is read first
        clock.SyncTime(187);
        clock.Proc();
        Assert.Equal(187, clock.Remain);
        // 187 seconds reach zero and 51 run beyond it, by which time the callback has run twice.
        Pass(238);
        Assert.Equal(2, rings);

        void Pass(int seconds)
        {
            for (int i = 0; i < seconds; i++)
            {
                world.Frames(1, 1);
                clock.Proc();
            }
        }
    }
}
