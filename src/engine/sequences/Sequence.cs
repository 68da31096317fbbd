using System;
using System.Collections.Generic;

namespace Engine;

/// A cut scene: events on a line of frames, which pass with game time. The events are components on this object and below it:
///   <Object name="Ending">
///     <Sequence length="240" />
///     <Object name="Boss"> <Timeline target="@/Boss" /> <Shown from="0" to="200" /> <Acts from="30" state="Roar" /> </Object>
///   </Object>
public sealed class Sequence : Component
{
    /// In frames.
    [Stored("length")] public int Length = 1;
    /// Frames per second.
    [Stored("rate")] public float Rate = 30;

    readonly record struct Edge(int Frame, bool Begins, SequenceEvent Event);

    readonly List<SequenceEvent> events = [], running = [];
    readonly List<Edge> edges = [];       // where events begin and finish, in their order
    int next, round;
    double time;
    bool paused;

    /// Where the playhead is: from 0 up to the length, where it stays.
    public int Frame { get; private set; }

    /// Neither paused, stopped nor at its end.
    public bool Playing { get; private set; }

    /// From the first frame; what was still running is stopped.
    public void Play()
    {
        Stop();
        events.Clear();
        edges.Clear();
        Object.AllInChildren(events);
        foreach (var e in events)
        {
            if (e.Object.InParents<Sequence>() != this) continue;
            edges.Add(new(e.From, true, e));
            edges.Add(new(Math.Max(e.From, e.To) + 1, false, e));
        }
        // An event that follows another finds it finished.
        edges.Sort(static (a, b) => a.Frame != b.Frame ? a.Frame.CompareTo(b.Frame) : a.Begins != b.Begins
            ? a.Begins.CompareTo(b.Begins) : a.Event.Id.CompareTo(b.Event.Id));
        (time, next, Frame, Playing) = (0, 0, 0, true);
        Pass();
    }

    public void Pause()
    {
        if (!Playing) return;
        (Playing, paused) = (false, true);
        for (int i = 0; i < running.Count; i++) Tell(running[i], static e => e.TellPaused());
    }

    public void Resume()
    {
        if (!paused) return;
        (Playing, paused) = (true, false);
        for (int i = 0; i < running.Count; i++) Tell(running[i], static e => e.TellResumed());
        if (Frame == Length) Pass();      // now, or whoever sees it at its end would stop the events instead of letting them finish
    }

    /// Ends it where it is.
    public void Stop()
    {
        round++;
        Playing = paused = false;
        while (running.Count > 0)
        {
            var e = running[0];
            running.RemoveAt(0);
            Tell(e, static e => e.TellStopped());
        }
    }

    protected override void Tick()
    {
        if (!Playing || Clock.Delta == 0) return;
        time += Clock.Delta;
        Pass();
        for (int i = 0; i < running.Count && Playing; i++) Tell(running[i], static e => e.TellStep());
    }

    /// Carries the playhead on. Events that it leaps over begin and finish all the same; one that pauses the sequence holds it there.
    void Pass()
    {
        int goal = (int)Math.Min(Length, Math.Floor(time * Rate + 1e-4)), now = round;
        while (next < edges.Count && edges[next].Frame <= goal)
        {
            var edge = edges[next++];
            Frame = Math.Max(Frame, edge.Frame);
            if (edge.Begins) { running.Add(edge.Event); Tell(edge.Event, static e => e.TellBegun()); }
            else if (running.Remove(edge.Event)) Tell(edge.Event, static e => e.TellFinished());
            if (round != now) return;                                       // stopped or begun anew
            if (!Playing) { time = Frame / (double)Rate; return; }
        }
        Frame = goal;
        if (goal < Length) return;
        Playing = false;
        while (running.Count > 0 && round == now)
        {
            var e = running[0];
            running.RemoveAt(0);
            Tell(e, static e => e.TellFinished());
        }
    }

    static void Tell(SequenceEvent e, Action<SequenceEvent> call)
    {
        if (e == null) return;
        try { call(e); } catch (Exception error) { Log.Error(error); }
    }
}
