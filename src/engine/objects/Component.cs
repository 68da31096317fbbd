using System;
using System.Collections.Generic;

namespace Engine;

/// A part of a scene object that gives it looks or behaviour. Override a hook to have it called.
public abstract class Component : EngineObject
{
    internal DataType data;
    internal HookSlots slots, runs;
    [Stored] bool enabled = true;
    bool created, switchedOn, ending;
    internal bool started, awaitsStart;
    internal long createdFrame;
    List<RunningTask>? tasks;

    /// The object that the component lives on.
    public SceneObject Object { get; internal set; }

    /// Off: the per-frame, late and physics-step hooks rest. Tasks and calls go on.
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            if (created) try { EnabledChanged(); } catch (Exception e) { Log.Error(e); }
            SwitchHooks();
        }
    }

    /// Enabled, on an object that is shown.
    public bool IsOn => enabled && Object.ActiveInTree;

    /// Once, within the call that first shows the component; template values are in place.
    protected virtual void Created() { }
    /// Every time the component becomes active, within the call that switches.
    protected virtual void Activated() { }
    /// Every time it stops being active, within the call that switches.
    protected virtual void Deactivated() { }
    /// The component was enabled or disabled, whether it is shown or not; not called before its creation.
    protected virtual void EnabledChanged() { }
    /// Once, in a later frame than the one of creation and before the other frame hooks; also when not enabled.
    protected virtual void Started() { }
    /// Once per physics step.
    protected virtual void PhysicsStep() { }
    /// Once per frame, by the class's [Order].
    protected virtual void Tick() { }
    /// Once per frame after animation, by the class's [Order].
    protected virtual void LateTick() { }
    /// Once per frame after the cameras have drawn, also without a window.
    protected virtual void Drawn() { }
    /// When destruction takes effect.
    protected virtual void Destroyed() { }
    /// A collider has entered this object's trigger, or the other way round.
    protected virtual void TriggerEntered(Collider other) { }
    /// A collider has left this object's trigger, or was switched off inside it.
    protected virtual void TriggerLeft(Collider other) { }
    /// This object's body has met another.
    protected virtual void Touched(in Contact contact) { }
    /// Within the animator's pass for hands and feet.
    protected virtual void PoseHands(int layer) { }
    /// The place for developer tools, drawn several times a frame.
    protected virtual void DrawTools() { }
    /// The object moved to another place in the tree.
    protected virtual void TreeChanged() { }
    /// The object moved to another layer.
    protected virtual void LayerChanged() { }

    // How the modules reach the hooks.
    internal static readonly Action<Component> CallPhysicsStep = c => c.PhysicsStep(), CallTick = c =>
        c.Tick(), CallLateTick = c => c.LateTick(), CallDrawn = c => c.Drawn(),
        CallDrawTools = c => c.DrawTools();
    internal void Start() { started = true; if ((data.Hooks & Hooks.Started) != 0) Started(); }
    internal void TellEntered(Collider other) => TriggerEntered(other);
    internal void TellLeft(Collider other) => TriggerLeft(other);
    internal void TellTouched(in Contact contact) => Touched(contact);
    internal void TellPoseHands(int layer) { try { PoseHands(layer); } catch (Exception e) { Log.Error(e); } }
    internal void TellTreeChanged() { try { TreeChanged(); } catch (Exception e) { Log.Error(e); } }
    internal void TellLayerChanged() { try { LayerChanged(); } catch (Exception e) { Log.Error(e); } }

    /// Starts a task that belongs to this component's object; it runs up to its first wait within this call.
    public RunningTask Run(Steps steps) => Tasks.Run(this, steps, false);

    /// The same for a task that is stepped after all others of a frame.
    public RunningTask RunLast(Steps steps) => Tasks.Run(this, steps, true);

    /// Stops all running tasks made by the method of that name.
    public void Stop(string method) => StopTasks(method);

    public void StopAll() => StopTasks(null);

    void StopTasks(string? method)
    {
        if (tasks == null) return;
        // So that none goes on because another one ends.
        foreach (var task in tasks) if (method == null || task.Name == method) task.Broken = true;
        for (int i = tasks.Count - 1; i >= 0; i--) if (i < tasks.Count && tasks[i].Broken) tasks[i].Stop();
    }

    /// Calls something once, after so many seconds of game time.
    public RunningTask After(float seconds, Action call) => Run(CallLater(seconds, call));

    static Steps CallLater(float seconds, Action call)
    {
        yield return Wait.Seconds(seconds);
        call();
    }

    /// Calls this component's handler of that name; false if it has none.
    public bool Call(string handler, object? argument = null) => data.Call(this, handler, argument);

    /// Whether tasks can begin here.
    internal bool TakesTasks => !ending && Object.ActiveInTree;

    /// Whether tasks that have begun take further steps: not any more once the object is to end with this frame.
    internal bool StepsTasks
    {
        get
        {
            if (!TakesTasks || Marked) return false;
            if (Destruction.Pending) for (SceneObject? o = Object; o != null; o = o.Parent) if (o.Marked) return false;
            return true;
        }
    }

    internal void Own(RunningTask task) => (tasks ??= []).Add(task);
    internal void Disown(RunningTask task) => tasks?.Remove(task);

    internal void Join(SceneObject home, DataType type)
    {
        data = type;
        Object = home;
        home.components.Add(this);
    }

    internal void Create()
    {
        if (created) return;
        created = true;
        createdFrame = Clock.Frame;
        if ((data.Hooks & Hooks.Created) == 0) return;
        try { Created(); } catch (Exception e) { Log.Error(e); }
    }

    /// Brings the creation hook forward: in a level that is being built, the component may stand below the caller.
    public void CreateNow() { if (Object.ActiveInTree) Create(); }

    internal void SwitchHooks()
    {
        if (!created) return;
        bool shown = Object.ActiveInTree && !ending, on = shown && enabled;
        if (shown && !started) Hook.AwaitStart(this);
        if (on == switchedOn) return;
        switchedOn = on;
        Hook.Switch(this, on);
        try { if (on) Activated(); else Deactivated(); } catch (Exception e) { Log.Error(e); }
    }

    internal override void Annihilate()
    {
        if (ending) return;   // a hook below may ask for it again
        ending = true;
        enabled = false;
        SwitchHooks();
        StopAll();
        if (created && (data.Hooks & Hooks.Destroyed) != 0)
            try { Destroyed(); } catch (Exception e) { Log.Error(e); }
        Object.components.Remove(this);
        base.Annihilate();
    }
}
