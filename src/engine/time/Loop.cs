using System;
using System.Collections.Concurrent;
using System.Collections.Generic;

namespace Engine;

/// The parts of a frame, in their order.
public enum Phase
{
    /// Devices are read.
    Input,
    /// Once per physics step, after the components' own hooks: bodies move, contacts are told.
    Physics,
    /// Before the per-frame hooks.
    Tick,
    /// Animators take their parameters, tell their events and pose the bones.
    Animate,
    /// What follows the bones is put in its place.
    Follow,
    /// After the late hooks: what is drawn is made ready.
    Prepare,
    /// Cameras draw.
    Draw,
    /// What lies above the cameras' picture: overlays, interface, developer tools.
    DrawOver,
    /// The frame is shown.
    Present
}

/// The frame: who runs when. Everything here happens on one thread.
public static class Loop
{
    static readonly List<Action>[] work = Array.ConvertAll(Enum.GetValues<Phase>(), _ => new List<Action>());
    static readonly ConcurrentQueue<Action> posted = new();
    static readonly bool reset = Statics.OnReset(() =>
    {
        posted.Clear();
        foreach (var list in work) list.Clear();
        (installed, thread) = (false, 0);
    });
    static readonly Action changeLevel = Level.Change;
    static bool installed;
    static int thread;

    /// Whether the caller runs on the game's thread.
    public static bool IsThisThread => thread == 0 || thread == Environment.CurrentManagedThreadId;

    /// Adds a module's work to a part of every frame.
    public static void On(Phase phase, Action action) => work[(int)phase].Add(action);

    /// Has something done on the game's thread, before the next frame's hooks. For replies from other threads.
    public static void Post(Action action) => posted.Enqueue(action);

    /// Readies the modules, if that has not happened yet.
    public static void Install()
    {
        if (installed) return;
        installed = true;
        Modules.Install();
    }

    /// One frame that took so many seconds.
    public static void Step(float seconds = 1 / 60f)
    {
        thread = Environment.CurrentManagedThreadId;
        Install();
        Clock.Advance(seconds);
        Do(Phase.Input);
        while (Clock.TakeStep())
        {
            Hook.PhysicsSteps();
            Do(Phase.Physics);
        }
        Hook.Starts();
        for (int i = posted.Count; i > 0 && posted.TryDequeue(out var answer); i--) Guard(answer);
        Do(Phase.Tick);
        Hook.Ticks();
        Tasks.Pass();
        Do(Phase.Animate);
        Do(Phase.Follow);
        Hook.LateTicks();
        Do(Phase.Prepare);
        Do(Phase.Draw);
        Hook.AfterDrawing();
        Do(Phase.DrawOver);
        Do(Phase.Present);
        Tasks.FrameEnd();
        Destruction.Sweep();
        Guard(changeLevel);
    }

    static void Do(Phase phase)
    {
        var list = work[(int)phase];
        for (int i = 0; i < list.Count; i++) Guard(list[i]);
    }

    static void Guard(Action action)
    {
        try { action(); } catch (Exception e) { Log.Error(e); }
    }
}
