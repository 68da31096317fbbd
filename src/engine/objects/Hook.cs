/*
 * Keeps the components with per-frame and physics-step hooks in one list per hook and calls them
 * in turn. Component.SwitchHooks enters or removes a component through Switch and queues it
 * through AwaitStart; a walk in Run passes over it until Starts has started it. Each list is split
 * into groups by ascending order number, and within a group the component switched on first runs
 * first. Removal only leaves a null, which Close squeezes out after the group's walk.
 */
using System;
using System.Collections.Generic;
using System.Runtime.CompilerServices;

namespace Engine;

/// Which hooks a component type overrides.
[Flags]
enum Hooks { None = 0, Created = 1, Started = 2, PhysicsStep = 4, Tick = 8, LateTick = 16, Drawn = 32, Destroyed = 64, DrawTools = 128 }

/// One number for each of the five lists below: a component's place there, or the last walk that has called it.
[InlineArray(5)]
struct HookSlots { int first; }

/// The lists of components whose hooks run every frame, each in the order of its numbers.
sealed class Hook(Hooks hook, int slot, Action<Component> call)
{
    readonly Hooks kind = hook;
    static readonly Hook
        steps = new(Hooks.PhysicsStep, 0, Component.CallPhysicsStep),
        ticks = new(Hooks.Tick, 1, Component.CallTick),
        lateTicks = new(Hooks.LateTick, 2, Component.CallLateTick),
        drawn = new(Hooks.Drawn, 3, Component.CallDrawn),
        tools = new(Hooks.DrawTools, 4, Component.CallDrawTools);
    static readonly List<Component> starting = [];
    static readonly bool reset =
        Statics.OnReset(() => { starting.Clear(); foreach (var h in (Hook[])[steps, ticks, lateTicks, drawn, tools]) h.groups = []; });

    sealed class Group(int order)
    {
        public readonly int Order = order;
        public readonly List<Component?> Items = [];
        public int Holes;
    }

    Group[] groups = [];   // replaced when one is added, so that a walk may go on
    int walk;

    internal static void PhysicsSteps() => steps.Run();
    internal static void Ticks() => ticks.Run();
    internal static void LateTicks() => lateTicks.Run();
    internal static void AfterDrawing() => drawn.Run();
    internal static void DrawTools() => tools.Run();

    /// <summary>
    /// Must be called only when the state really changes, as SwitchHooks ensures: a second Add
    /// would leave an entry that no slot points to.
    /// </summary>
    internal static void Switch(Component c, bool on)
    {
        foreach (var h in (ReadOnlySpan<Hook>)[steps, ticks, lateTicks, drawn, tools])
            if ((c.data.Hooks & h.kind) != 0)
                if (on) h.Add(c); else h.Remove(c);
    }

    internal static void AwaitStart(Component c)
    {
        if (c.awaitsStart) return;
        c.awaitsStart = true;
        starting.Add(c);
    }

    internal static void Starts()
    {
        int kept = 0, count = starting.Count;
        for (int i = 0; i < starting.Count; i++)
        {
            var c = starting[i];
            // Entries queued during this pass, or created in this frame, stay for a later one.
            // They move to the front, and since kept never exceeds i, no unread entry is
            // overwritten.
            if (i >= count || c.createdFrame >= Clock.Frame) { starting[kept++] = c; continue; }
            // Cleared before the start, so that a hidden component dropped here can be queued
            // again by AwaitStart.
            c.awaitsStart = false;
            if (c == null || !c.Object.ActiveInTree) continue;   // asked again when it is shown
            try { c.Start(); } catch (Exception e) { Log.Error(e); }
        }
        starting.RemoveRange(kept, starting.Count - kept);
    }

    void Add(Component c)
    {
        int order = kind == Hooks.LateTick ? c.data.LateOrder : c.data.Order;
        var group = Array.Find(groups, g => g.Order == order);
        if (group == null)
        {
            groups = [.. groups, group = new(order)];
            Array.Sort(groups, (a, b) => a.Order.CompareTo(b.Order));
        }
        c.slots[slot] = group.Items.Count;
        group.Items.Add(c);
    }

    void Remove(Component c)
    {
        int order = kind == Hooks.LateTick ? c.data.LateOrder : c.data.Order;
        // A null instead of RemoveAt keeps the other components' slots right and lets a running
        // walk skip nobody.
        foreach (var group in groups)
            if (group.Order == order) { group.Items[c.slots[slot]] = null; group.Holes++; }
    }

    void Run()
    {
        walk++;
        foreach (var group in groups)
        {
            var items = group.Items;
            for (int i = 0; i < items.Count; i++)
            {
                var c = items[i];
                if (c == null || !c.started || c.runs[slot] == walk) continue;   // who was switched off and on stands in the list again
                c.runs[slot] = walk;
                try { call(c); } catch (Exception e) { Log.Error(e); }
            }
            // With 17 holes this closes a group of up to 67 entries; one of 100 needs 26.
            if (group.Holes > 16 && group.Holes * 4 > items.Count) Close(group);
        }
    }

    void Close(Group group)
    {
        int kept = 0;
        // Moves the living forward in their order and renews their slots, which Remove relies on.
        for (int i = 0; i < group.Items.Count; i++)
            if (group.Items[i] is var c && c != null) { c.slots[slot] = kept; group.Items[kept++] = c; }
        group.Items.RemoveRange(kept, group.Items.Count - kept);
        group.Holes = 0;
    }
}
