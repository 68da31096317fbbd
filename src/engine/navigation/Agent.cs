using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// Walks its object over the level, around walls. It reports nothing: ask it how far it has come.
[Order(Order.Agents)]
public sealed class Agent : Component
{
    const float TurnSpeed = 360;   // degrees per second
    const float Ahead = 1.6f, Foresight = .5f;   // metres and seconds: how far it looks for others
    const float Room = .95f, Sharpest = 1.5f;    // how much room it leaves them, and how much it turns for that

    static readonly List<Agent> all = [];
    static readonly List<Vector3> asked = [];       // the corners of a way that nobody goes
    static readonly bool reset = Statics.OnReset(all.Clear);
    static readonly int ground = Layers.Mask("Floor", "LevelObject");

    /// Metres per second, and per second squared.
    [Stored("speed")] public float Speed = 3.5f;
    [Stored("acceleration")] public float Acceleration = 8;

    /// How far from the goal it is content.
    [Stored("stoppingDistance")] public float StoppingDistance;

    /// Whether it turns the object to where it walks.
    [Stored("turnsBody")] public bool TurnsBody = true;

    /// Whether it moves the object; if not, it waits.
    [Stored("movesObject")] public bool MovesObject = true;

    /// 0: walks through others. Else those who avoid one another step aside.
    [Stored("avoidance")] public int Avoidance;

    /// From its object to where its body is: others keep clear of that.
    public Vector3 Aside;

    readonly List<Vector3> corners = [];
    int next;   // the corner that it walks to
    float pace;
    bool halted, swerved;

    /// Finds now where people can stand in the level, which would else hold up the frame of the first walk.
    public static void SurveyLevel() => _ = WalkGrid.Current;

    public Vector3 Velocity { get; private set; }
    public bool HasPath => next < corners.Count;

    /// Ways are found within the call, so this is never so.
    public bool PathPending => false;

    /// Where it is going; its own place without a path.
    public Vector3 Destination => HasPath ? corners[^1] : Object.Position;

    /// Along the way that is left; 0 without a path.
    public float RemainingDistance
    {
        get
        {
            if (!HasPath) return 0;
            float sum = Flat(corners[next] - Object.Position).Length();
            for (int i = next + 1; i < corners.Count; i++) sum += Vector3.Distance(corners[i - 1], corners[i]);
            return sum;
        }
    }

    /// Sets off for a place, or for the closest one that can be reached. False while off, or where nobody can stand.
    public bool GoTo(Vector3 place)
    {
        if (!IsOn) return false;
        WalkGrid.Current.Find(Object.Position, place, corners);
        halted = false;
        next = 1;
        if (HasPath) return true;
        DropPath();
        return false;
    }

    /// The corners of the way to a place, the agent's own first; false if there is no such way. Nobody moves.
    public bool FindPath(Vector3 place, List<Vector3> found)
    {
        if (WalkGrid.Current.Find(Object.Position, place, found)) return true;
        found.Clear();
        return false;
    }

    /// How long that way is; infinite if there is none.
    public float WayTo(Vector3 place) => WayBetween(Object.Position, place);

    /// Whether one can stand at a place, and walk there from another.
    public static bool AreJoined(Vector3 from, Vector3 to) => WalkGrid.Current.AreJoined(from, to);

    public static float WayBetween(Vector3 from, Vector3 to)
    {
        if (!WalkGrid.Current.Find(from, to, asked)) return float.PositiveInfinity;
        float way = 0;
        for (int i = 1; i < asked.Count; i++) way += Vector3.Distance(asked[i - 1], asked[i]);
        return way;
    }

    /// Stands still at once and keeps its path for Resume.
    public void Halt()
    {
        halted = true;
        Stand();
    }

    public void Resume() => halted = false;

    public void DropPath()
    {
        corners.Clear();
        next = 0;
        Stand();
    }

    /// Puts the object anywhere, also off the level, without a path.
    public void Warp(Vector3 place)
    {
        DropPath();
        Object.Position = place;
    }

    void Stand()
    {
        pace = 0;
        Velocity = default;
    }

    protected override void Activated() => all.Add(this);

    protected override void Deactivated()
    {
        all.Remove(this);
        DropPath();
    }

    protected override void Tick()
    {
        if (!HasPath || halted || !MovesObject) { Stand(); return; }
        float delta = Clock.Delta;
        if (delta == 0) return;
        float left = RemainingDistance - StoppingDistance;
        // Fast enough, and able to stop.
        pace = MathF.Min(MathF.Min(pace + Acceleration * delta, Speed), MathF.Sqrt(2 * Acceleration * MathF.Max(0, left)));
        var from = Object.Position;
        if (left <= MathF.Max(pace * delta, .01f))
        {
            if (StoppingDistance == 0) Object.Position = corners[^1];
            DropPath();
            return;
        }
        var to = Advance(from, pace * delta, left);
        Velocity = Flat(to - from) / delta;
        Object.Position = OnGround(from, to, delta);
        if (TurnsBody && Velocity != default)
            Object.Rotation = Rotations.Towards(Object.Rotation, Rotations.Look(Velocity), TurnSpeed * delta);
    }

    Vector3 Advance(Vector3 at, float step, float left)
    {
        while (true)
        {
            if (swerved && next + 1 < corners.Count && WalkGrid.Current.Clear(at, corners[next + 1])) next++;
            else if (swerved && next + 1 < corners.Count && !WalkGrid.Current.Clear(at, corners[next])) GoRound(at);
            var way = Flat(corners[next] - at);
            float length = way.Length();
            if (length > step || next == corners.Count - 1)
            {
                if (length < 1e-4f) return at;
                way /= length;
                var aside = Avoidance > 0 ? StepAside(at, way, left) : way;
                if (aside == way) return at + way * step;
                swerved = true;
                return at + aside * step;
            }
            at = corners[next++] with { Y = at.Y };
            step -= length;
            swerved = false;
        }
    }

    /// Whoever has stepped aside may have a wall before him now.
    void GoRound(Vector3 at)
    {
        var goal = corners[^1];
        WalkGrid.Current.Find(at, goal, corners);
        if (corners.Count < 2) corners.AddRange([at, goal]);
        next = 1;
        swerved = false;
    }

    /// The direction that passes those who stand or come in the way. It begins to turn as early as that takes, so that nobody leaps aside.
    Vector3 StepAside(Vector3 at, Vector3 way, float left)
    {
        Vector3 shift = default, right = new(way.Z, 0, -way.X);
        foreach (var other in all)
        {
            if (other.Avoidance == 0 || other == this) continue;
            var to = other.Object.Position + other.Aside - at;
            float ahead = Vector3.Dot(to, way), side = Vector3.Dot(to, right), closing = MathF.Max(.1f, pace - Vector3.Dot(other.Velocity, way));
            if (ahead <= 0 || ahead > MathF.Min(MathF.Max(Ahead, closing * Foresight), left) || MathF.Abs(side) > Room || MathF.Abs(to.Y) > 2) continue;
            float turn = (Room - MathF.Abs(side)) * closing / (ahead * MathF.Max(.1f, pace));
            shift += (side > 0 ? -right : right) * MathF.Min(Sharpest, turn);       // two who meet head on both go right
        }
        if (shift == default) return way;
        var turned = Vector3.Normalize(way + shift);
        return WalkGrid.Current.Clear(at, at + turned * .5f) ? turned : way;
    }

    /// Up and down stairs and slopes, without leaps.
    Vector3 OnGround(Vector3 from, Vector3 to, float delta)
    {
        if (!Physics.Ray(to + Vector3.UnitY, -Vector3.UnitY, out var floor, 3, ground)) return to;
        float most = MathF.Max(3, 1.5f * pace) * delta;
        return to with { Y = from.Y + Math.Clamp(floor.Point.Y - from.Y, -most, most) };
    }

    static Vector3 Flat(Vector3 v) => v with { Y = 0 };
}
