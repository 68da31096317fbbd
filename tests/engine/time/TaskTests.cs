/*
 * Checks when tasks, written as iterators, take their steps and how they end. Worker holds the
 * iterators under test and notes their progress in its list Did, which the tests compare after
 * stepping a world by a number of frames. Run carries a task to its first wait at once; later
 * steps come with the frames. Tasks belong to the component they were run on, so stopping, hiding
 * or destroying that one ends them and closes their finally blocks from the inside out. An
 * exception ends the task it came from and leaves others running.
 */
using System.Collections.Generic;
using Xunit;

namespace Engine.Tests.Time;

public class TaskTests
{
    sealed class Worker : Component
    {
        public readonly List<string> Did = [];

        /// <summary>
        /// The children run on the other component, yet write into this worker's Did, because the
        /// iterator is made here.
        /// </summary>
        public Steps Parent(Component other)
        {
            Did.Add("begin");
            yield return other.Run(Child(2));
            Did.Add("child ended");
            yield return other.Run(Child(0));
            Did.Add("at once");
        }

        public Steps Child(int frames)
        {
            for (int i = 0; i < frames; i++) yield return Wait.Frame;
            Did.Add("child");
        }

        public Steps Forever()
        {
            // Waits for an inner iterator within the same task, so that closing the task has two
            // levels to unwind.
            try { yield return Wait.For(Inner()); } finally { Did.Add("outer closed"); }
        }

        Steps Inner()
        {
            try { while (true) yield return Wait.Seconds(1); } finally { Did.Add("inner closed"); }
        }

        public Steps HidesItself()
        {
            yield return Wait.Frame;
            // Hiding ends the task only at its next wait: the rest of the step still runs.
            Object.Active = false;
            Did.Add("still here");
            yield return Wait.Frame;
            Did.Add("never");
        }

        public Steps Fails()
        {
            yield return Wait.Frame;
            throw new System.Exception("failed");
        }

        public Steps Timer()
        {
            yield return Wait.Seconds(0);
            Did.Add($"zero {Clock.Frame}");
            yield return Wait.Seconds(.1f);
            Did.Add($"tenth {Clock.Frame}");
            yield return Wait.FrameEnd;
            Did.Add($"end {Clock.Frame}");
        }
    }

    static Worker Make(string name) => new SceneObject(name).Add<Worker>();

    [Fact]
    public void A_waiter_goes_on_in_the_step_in_which_its_child_ends()
    {
        using var world = new World();
        Worker a = Make("a"), b = Make("b");
        var task = a.Run(a.Parent(b));
        Assert.Equal(["begin"], a.Did);
        // Child(2) ends in the second frame. The waiter goes on in that same step, and Child(0),
        // which never waits, ends within it too.
        world.Frames(2);
        Assert.Equal(["begin", "child", "child ended", "child", "at once"], a.Did);
        Assert.True(task.Ended && !task.Broken);
    }

    [Fact]
    public void Stopping_closes_every_level_and_hiding_ends_tasks_for_good()
    {
        using var world = new World();
        var a = Make("a");
        a.Run(a.Forever());
        a.Stop(nameof(Worker.Forever));
        Assert.Equal(["inner closed", "outer closed"], a.Did);
        a.Did.Clear();
        a.Run(a.HidesItself());
        world.Frames(1);
        // Being shown again does not revive the task, so "never" is not heard.
        a.Object.Active = true;
        world.Frames(3);
        Assert.Equal(["still here"], a.Did);
        a.Object.Active = false;
        // On a hidden object a task counts as broken from the start, even one without a wait.
        Assert.True(a.Run(a.Child(0)) is { Ended: true, Broken: true });
    }

    [Fact]
    public void A_failed_child_frees_its_waiter()
    {
        using var world = new World();
        Worker a = Make("a"), b = Make("b");
        RunningTask child = b.Run(b.Fails());
        bool went = false;
        // Reads Broken after the wait, which shows both that the waiter was freed and that it can
        // see the failure.
        Steps Waiter() { yield return child; went = child.Broken; }
        a.Run(Waiter());
        world.Frames(2);
        Assert.True(went);
    }

    [Fact]
    public void Seconds_follow_the_games_speed_and_frames_do_not()
    {
        using var world = new World();
        var a = Make("a");
        a.Run(a.Timer());
        world.Frames(1);
        // With 0 and .5 both set no game time passes, though frames are still counted: ten of them
        // lead from 1 to 11.
        Clock.SetScale("pause", 0);
        Clock.SetScale("slow", .5f);
        world.Frames(10);
        // Null takes the pause away and leaves .5, so .1 s needs ten frames of .01 s: 11 + 10 =
        // 21. The wait for the frame's end stays within 21.
        Clock.SetScale("pause", null);
        world.Frames(12);                    // 0.02 s each at half speed
        Assert.Equal(["zero 1", "tenth 21", "end 21"], a.Did);
    }

    [Fact]
    public void Who_is_hidden_stopped_or_marked_takes_no_further_step_when_a_child_ends()
    {
        using var world = new World();
        var went = new List<string>();
        Steps Waiter(string name, Worker on) { yield return on.Run(on.Forever()); went.Add(name); }
        Steps Frame(string name) { while (true) { yield return Wait.Frame; went.Add(name); } }
        Worker hidden = Make("hidden"), stopped = Make("stopped"), marked = Make("marked");
        foreach (var worker in (Worker[])[hidden, stopped, marked]) worker.Run(Waiter(worker.Object.Name, worker));
        hidden.Object.Active = false;
        stopped.StopAll();
        marked.Run(Frame("marked"));
        // Only marks the object, which is still valid on the next line and goes during the frames.
        // Its tasks must take no step in between.
        marked.Object.Destroy();
        Assert.True(marked);
        world.Frames(2);
        Assert.Empty(went);
        Assert.Equal(["inner closed", "outer closed"], marked.Did);
    }

    /// <summary>
    /// Throws when asked whether it is done, so the failure arises in the wait and not in the
    /// iterator.
    /// </summary>
    sealed class Faulty : IOperation { public bool Done => throw new System.Exception("faulty"); }

    [Fact]
    public void A_wait_that_fails_ends_its_task_alone()
    {
        using var world = new World();
        var a = Make("a");
        Steps Waits() { yield return Wait.For(new Faulty()); }
        var bad = a.Run(Waits());
        // A second task on the same worker has to outlive the failure of the first.
        a.Run(a.Child(2));
        world.Frames(3);
        Assert.True(bad.Broken && bad.Ended);
        Assert.Equal(["child"], a.Did);
        Assert.Single(world.Problems);
    }
}
