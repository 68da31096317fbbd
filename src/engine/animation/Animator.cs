using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// Plays what a graph describes on the object and the parts below it. Names that the graph does not know do nothing.
/// Off: pose, time and events stand still, and go on from there.
public sealed partial class Animator : Component
{
    static readonly List<Animator?> playing = [];
    static readonly List<(float At, ClipEvent Told)> due = [];
    static readonly bool reset = Statics.OnReset(playing.Clear);

    [Stored] AnimatorGraph? graph;
    [Stored] float speed = 1;
    [Stored] bool rootMotion;

    bool bound, placed;        // the fields below are those of the graph; its parts are found
    float[] values = [], valuesBefore = [];       // before: as last shown
    bool[] used = [];
    LayerRun[] layers = [];

    /// How fast everything plays.
    public float Speed { get => speed; set => speed = MathF.Max(0, value); }

    /// Movements of the part "Root" carry the whole object instead.
    public bool RootMotion { get => rootMotion; set => rootMotion = value; }

    /// A further turn of the part "Root"; counts with root motion only.
    public Quaternion RootTurn = Quaternion.Identity;

    /// What it can do; another graph begins anew.
    public AnimatorGraph? Graph { get => graph; set { graph = value; bound = false; } }

    /// A number for a name of a state, for tests that run every frame. Only an empty name gives -1.
    public static int Hash(string? text)
    {
        if (string.IsNullOrEmpty(text)) return -1;
        uint hash = 2166136261;
        foreach (char c in text) hash = (hash ^ c) * 16777619;
        return hash is 0 or uint.MaxValue ? 1 : (int)hash;
    }

    public bool GetBool(string name) => Find(name, AnimatorGraph.Kind.Bool) is >= 0 and var i && values[i] > 0;
    public void SetBool(string name, bool value) { if (Find(name, AnimatorGraph.Kind.Bool) is >= 0 and var i) values[i] = value ? 1 : 0; }
    public float GetFloat(string name) => Find(name, AnimatorGraph.Kind.Float) is >= 0 and var i ? values[i] : 0;
    public void SetFloat(string name, float value)
    {
        if (float.IsFinite(value) && Find(name, AnimatorGraph.Kind.Float) is >= 0 and var i) values[i] = value;
    }
    /// Stays set until a way between states has used it.
    public void SetTrigger(string name) { if (Find(name, AnimatorGraph.Kind.Trigger) is >= 0 and var i) values[i] = 1; }
    public void ResetTrigger(string name) { if (Find(name, AnimatorGraph.Kind.Trigger) is >= 0 and var i) values[i] = 0; }

    int Find(string name, AnimatorGraph.Kind kind) =>
        Ready() && name != null && graph!.Parameters.TryGetValue(name, out var p) && p.Kind == kind ? p.Index : -1;

    public int LayerCount => Ready() ? layers.Length : 0;

    /// -1 when there is no layer of that name.
    public int LayerIndex(string name)
    {
        for (int i = 0; i < LayerCount; i++) if (layers[i].Layer.Name == name) return i;
        return -1;
    }

    public float GetWeight(int layer) => Layer(layer)?.Weight ?? 0;
    public void SetWeight(int layer, float weight) { if (Layer(layer) is { } run) run.Weight = Math.Clamp(weight, 0, 1); }

    /// What the layer does. A new state counts from the moment in which it is entered.
    public StateInfo State(int layer) => Layer(layer) is { } run ? new(run.State, run.Time) : default;

    /// Whether the layer is still on its way from one state to the next.
    public bool Changing(int layer) => Layer(layer)?.Changing > 0;

    /// Goes to a state within so many seconds.
    public void Go(string state, int layer = 0, float seconds = .15f) => Go(Hash(state), layer, seconds);

    public void Go(int hash, int layer = 0, float seconds = .15f)
    {
        if (Layer(layer) is { } run && run.Layer.Find(hash) is { } state) Enter(run, state, seconds);
    }

    /// Goes to a state within a part of its length.
    public void GoByPart(string state, int layer = 0, float part = .1f) => GoByPart(Hash(state), layer, part);
    public void GoByPart(int hash, int layer = 0, float part = .1f)
    {
        if (Layer(layer) is { } run && run.Layer.Find(hash) is { } state)
            Enter(run, state, part * (state.Motion?.Length(values) ?? 0) / state.Speed);
    }

    LayerRun? Layer(int index) => Ready() && (uint)index < (uint)layers.Length ? layers[index] : null;

    /// Everything as in the beginning: parameters, states, weights and pose.
    public void Rebind() => bound = false;

    bool Ready()
    {
        if (graph == null) return false;
        if (bound) return true;
        bound = true;
        values = [.. graph.Usual];
        valuesBefore = [.. values];
        used = new bool[values.Length];
        layers = [.. graph.Layers.ConvertAll(l => new LayerRun(l))];
        placed = false;       // until the next frame, when the whole body is there
        return true;
    }

    protected override void Activated() => playing.Add(this);
    protected override void EnabledChanged() => strayed |= Enabled;

    protected override void Deactivated() { if (playing.IndexOf(this) is >= 0 and var i) playing[i] = null; }

    internal static void Play()
    {
        for (int i = 0; i < playing.Count; i++)
            if (playing[i] != null)
                try { playing[i]!.Advance(Clock.Delta); } catch (Exception e) { Log.Error(e); }
        playing.RemoveAll(static a => a == null);
    }

    void Advance(float seconds)
    {
        if (!Ready()) return;
        if (!placed) Bind();
        seconds *= speed;
        foreach (var run in layers) Choose(run);
        for (int i = 0; i < used.Length; i++) if (used[i]) { used[i] = false; values[i] = 0; }
        var now = layers;
        foreach (var run in now)
        {
            Advance(run, seconds);
            if (this == null || !bound || !ReferenceEquals(layers, now)) return;   // what was told has ended or restarted the animator
            if (!IsOn) break;
        }
        Show(seconds);
        PoseLimbs();
    }

    void Choose(LayerRun run)
    {
        foreach (var way in run.State.Passages)
        {
            if (!way.Open(values, run.Time)) continue;
            way.Use(used);
            if (!way.Anywhere || way.To != run.State) Enter(run, way.To, way.Seconds);
            return;
        }
    }

    void Enter(LayerRun run, GraphState state, float seconds)
    {
        run.State = state;
        run.Time = 0;
        run.Fresh = true;
        run.Entered++;
        run.Changing = seconds;
        run.Choice = state.Motion?.Choice(values) ?? 0;
        Smooth(run, seconds);
    }

    /// Lets time pass and tells what happens meanwhile, each event once for every pass.
    /// Whoever stops the animator in an event stops it there.
    void Advance(LayerRun run, float seconds)
    {
        run.Changing = MathF.Max(0, run.Changing - seconds);
        var state = run.State;
        float length = state.Motion?.Length(values) ?? 1, goal = run.Time + seconds * state.Speed / MathF.Max(length, .001f);
        if (seconds == 0) return;
        due.Clear();
        var clip = state.Motion?.Leading(values);
        if (clip != null) ClipEvent.Gather(due, clip.Events, run.Time, run.Fresh, goal, clip.Loop);
        ClipEvent.Gather(due, state.Events, run.Time, run.Fresh, goal, clip is { Loop: true });
        run.Fresh = false;
        int entered = run.Entered;
        for (int i = 0; i < due.Count; i++)
        {
            var (at, told) = due[i];
            if (!IsOn && run.Time < at) return;
            run.Time = at;
            Object.Call(told.Operation, told.Value);
            if (this == null || !bound || run.Entered != entered) return;
        }
        if (IsOn) run.Time = goal;
    }
}

/// What a layer of an animator is doing. Of a missing layer: nothing.
public readonly struct StateInfo
{
    readonly GraphState? state;

    /// Passes since the state began: 1 is the end of the first, and it goes on from there.
    public readonly float Time;

    internal StateInfo(GraphState state, float time) { this.state = state; Time = time; }

    /// The hash of "State"; 0 for nothing.
    public int Hash => state?.Hash ?? 0;

    /// Accepts the hash of "State" and of "Layer.State".
    public bool Is(int hash) => state != null && (state.Hash == hash || state.FullHash == hash);
    public bool Is(string name) => Is(Animator.Hash(name));
}
