using System;
using System.Collections.Generic;

namespace Engine;

/// Steps all running tasks once a frame, in the order of their start.
static class Tasks
{
    static readonly List<RunningTask> tasks = [], last = [];
    static readonly Dictionary<Type, string> names = [];
    static readonly bool reset = Statics.OnReset(() => { tasks.Clear(); last.Clear(); });

    internal static RunningTask Run(Component owner, Steps steps, bool late)
    {
        var task = new RunningTask(owner, steps);
        if (owner == null || !owner.TakesTasks)
        {
            Log.Warn($"{task.Name} was to run on {(owner == null ? "a destroyed object" : $"'{owner.Object.Name}', which is hidden")}.");
            task.Stop();
            return task;
        }
        owner.Own(task);
        Begin(task, late ? last : tasks);
        return task;
    }

    /// A task of nobody; it ends by itself.
    internal static void RunFree(Steps steps) => Begin(new(null, steps), tasks);

    static void Begin(RunningTask task, List<RunningTask> list)
    {
        list.Add(task);
        task.Advance();
    }

    internal static void Pass()
    {
        Pass(tasks);
        Pass(last);
    }

    static void Pass(List<RunningTask> list)
    {
        for (int i = 0; i < list.Count; i++)   // grows while tasks start tasks
            if (list[i] is { Ended: false } task && task.WaitFrame < Clock.Frame && task.Ready()) task.Advance();
        int kept = 0;
        for (int i = 0; i < list.Count; i++) if (!list[i].Ended) list[kept++] = list[i];
        list.RemoveRange(kept, list.Count - kept);
    }

    internal static void FrameEnd()
    {
        var due = Rented<RunningTask>.Take();   // who comes to wait now waits for the next frame's end
        foreach (var task in tasks) if (task.AtFrameEnd) due.Add(task);
        foreach (var task in last) if (task.AtFrameEnd) due.Add(task);
        foreach (var task in due) if (task.AtFrameEnd) task.Advance();
        Rented<RunningTask>.Return(due);
    }

    /// "Login" for the iterator type that the compiler calls "<Login>d__7".
    internal static string MethodName(Type iterator)
    {
        if (names.TryGetValue(iterator, out var name)) return name;
        int from = iterator.Name.IndexOf('<') + 1, to = iterator.Name.IndexOf('>');
        return names[iterator] = to > from ? iterator.Name[from..to] : iterator.Name;
    }
}
