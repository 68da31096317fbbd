/*
 * Checks when queued commands reach their listeners. Listen registers a callback that writes each
 * word with the number of the frame in which it ran, so one list shows order and time together.
 * Commands wait in a queue until Process is called, and the tests choose whether frames pass
 * before or after that call.
 */
namespace Game.Tests;

public class CommandQueueTests
{
    sealed class Say(string word) : Command { public string Word => word; }
    sealed class Unheard : Command;

    readonly List<string> said = [];

    void Listen() => CommandRegister.AddCallback<Say>(c => said.Add($"{((Say)c).Word} {Clock.Frame}"));

    [Fact]
    public void Commands_run_in_their_order_when_they_are_due()
    {
        using var world = new World();
        Listen();
        var queue = new CommandQueue();
        world.Frames();
        // A whole number delays by frames, a fraction by seconds. Pushed in frame 1, "next" is due
        // in frame 2; .05 s is passed after three frames of .02 s, in frame 4. Unheard has no
        // listener and must not hold up the others.
        queue.Push(new Say("next"), 1);
        queue.Push(new Unheard());
        queue.Push(new Say("a"));
        queue.Push(new Say("b"), 0);
        queue.Push(new Say("after a moment"), .05f);   // frames are .02 s
        for (int i = 0; i < 4; i++) { queue.Process(); world.Frames(); }
        Assert.Equal(["a 1", "b 1", "next 2", "after a moment 4"], said);
    }

    [Fact]
    public void Time_that_stands_still_holds_back_seconds_but_not_frames()
    {
        using var world = new World();
        Listen();
        var queue = new CommandQueue();
        // At scale 0 the clock gains no seconds, so .01 s never runs out here, while the frame
        // number still rises.
        Clock.SetScale("pause", 0);
        queue.Push(new Say("seconds"), .01f);
        queue.Push(new Say("frames"), 1);
        for (int i = 0; i < 5; i++) { world.Frames(); queue.Process(); }
        Assert.Equal(["frames 1"], said);
    }

    [Fact]
    public void A_command_without_delay_behind_a_long_wait_comes_one_frame_late_but_comes()
    {
        using var world = new World();
        Listen();
        var queue = new CommandQueue();
        queue.Push(new Say("patience"), 100);
        queue.Process();
        queue.Push(new Say("now"));
        // This call yields nothing although "now" has no delay; the next one runs it. No frame
        // passes in between, hence the 0.
        queue.Process();
        Assert.Empty(said);
        queue.Process();
        Assert.Equal(["now 0"], said);
    }

    [Fact]
    public void A_command_that_fails_is_logged_and_the_others_run()
    {
        using var world = new World();
        CommandRegister.AddCallback<Unheard>(_ => throw new InvalidOperationException("broken command"));
        Listen();
        // Listening twice is meant: both callbacks run, so one command gives two entries.
        Listen();
        var queue = new CommandQueue();
        queue.Push(new Unheard());
        queue.Push(new Say("still here"));
        queue.Process();
        Assert.Equal(["still here 0", "still here 0"], said);
        Assert.Single(world.Problems);
        CommandRegister.RemoveCallbackAll();
        queue.Push(new Say("nobody hears"));
        queue.Process(0);
        queue.Process(1);
        Assert.Equal(2, said.Count);
    }
}
