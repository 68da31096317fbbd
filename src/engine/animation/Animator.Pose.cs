using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

partial class Animator
{
    /// A part of the object: what it is at rest, what it shows, and the difference that is left from an earlier movement.
    /// The difference dies down like a damped spring, so that every change of mind starts from the pose and the speed of the moment.
    struct Part
    {
        public SceneObject? Object;
        public bool Moves, Turns, Grows;
        public Vector3 RestPlace, RestScale, Scale, Place, PlaceBefore, PlaceEarlier, PlaceLeft, PlaceSpeed;
        public Quaternion RestTurn, Turn, TurnBefore, TurnEarlier;   // before: a frame ago; earlier: two
        public Vector3 TurnLeft, TurnSpeed;   // axis times radians
        public float Smooth, Rate;            // seconds asked for; how fast the difference dies down
        public Vector3 PlaceFirst;            // of the new movement, whose own speed is known a frame later
        public Quaternion TurnFirst;
        public bool IsFirst;
    }

    static Pose mix = new(0, 0);

    readonly Dictionary<SceneObject, (Vector3 Place, Quaternion Turn, Vector3 Scale)> rests = [];
    Part[] parts = [];
    (Component? Component, Action<Component, float> Set)[] numbers = [];
    int root;
    float before;              // how long the last shown frame took
    int shown;                 // so many frames since the beginning
    bool strayed;              // it was off: a rag doll may have pulled the limbs out of their joints

    void Bind()
    {
        parts = new Part[graph!.Parts.Count];
        for (int i = 0; i < parts.Length; i++)
        {
            var part = Track.Find(Object, graph.Parts[i]);
            if (part == null) continue;
            if (!rests.TryGetValue(part, out var rest)) rests[part] = rest = (part.LocalPosition, part.LocalRotation, part.LocalScale);
            var kinds = graph.Kinds[i];
            parts[i] = new()
            {
                Object = part, RestPlace = rest.Place, RestTurn = rest.Turn, RestScale = rest.Scale,
                Moves = (kinds & 1 << (int)TrackKind.Place) != 0,
                Turns = (kinds & 1 << (int)TrackKind.Turn) != 0,
                Grows = (kinds & 1 << (int)TrackKind.Scale) != 0,
            };
        }
        root = graph.Parts.IndexOf("Root");
        numbers = [.. graph.Numbers.ConvertAll(n =>
        {
            var access = Numbers.Find(n.Field)!.Value;
            var home = Track.Find(Object, n.Part);
            return (home == null ? null : home.Get(access.Type), access.Set);
        })];
        foreach (var run in layers)
            run.Moves = Array.ConvertAll(parts, p => run.Layer.Below.Count == 0 || IsBelow(p.Object, run.Layer.Below));
        BindLimbs();
        shown = 0;
        placed = true;
    }

    bool IsBelow(SceneObject? part, List<string> tops)
    {
        for (; part != null && part != Object; part = part.Parent) if (tops.Contains(part.Name)) return true;
        return false;
    }

    /// The layer's parts go on from what they show, and reach their new movement in so many seconds.
    void Smooth(LayerRun run, float seconds)
    {
        if (!placed) return;
        for (int i = 0; i < run.Moves.Length; i++)
            if (run.Moves[i] && run.ShownWeight + run.Weight > 0) parts[i].Smooth = MathF.Max(seconds, .001f);
    }

    void Show(float seconds)
    {
        if (mix.Turns.Length < parts.Length || mix.Numbers.Length < numbers.Length)
            mix = new(Math.Max(mix.Turns.Length, parts.Length), Math.Max(mix.Numbers.Length, numbers.Length));
        for (int i = 0; i < parts.Length; i++)
        {
            ref var p = ref parts[i];
            (p.PlaceEarlier, p.TurnEarlier, p.PlaceBefore, p.TurnBefore) = (p.PlaceBefore, p.TurnBefore, p.Place, p.Turn);
            (p.Place, p.Turn, p.Scale) = (p.RestPlace, p.RestTurn, p.RestScale);
        }
        foreach (var run in layers)
        {
            if (run.State.Motion is { } motion)
            {
                if (motion.Choice(values) is var choice && choice != run.Choice)
                {
                    if (run.Choice != int.MinValue) Smooth(run, .25f);
                    run.Choice = choice;
                }
                else if (motion.Leaps(valuesBefore, values)) Smooth(run, .18f);
                if (MathF.Abs(run.Weight - run.ShownWeight) > .2f) Smooth(run, .18f);
                if (run.Weight > 0)
                {
                    mix.Clear();
                    motion.Add(mix, values, run.Time, 1);
                    mix.Settle();
                    Lay(run);
                }
            }
            run.ShownWeight = run.Weight;
        }
        values.CopyTo(valuesBefore, 0);
        if (rootMotion) CarryObject();
        for (int i = 0; i < parts.Length; i++)
        {
            ref var p = ref parts[i];
            if (p.Object == null || p.Object.Parent == null && p.Object != Object) continue;       // gone, or it has come loose
            if (p.Smooth > 0 || p.Rate > 0) Calm(ref p, seconds);
            if (p.Turns) p.Object!.LocalRotation = p.Turn;
            if (p.Moves || strayed && p.Object != Object) p.Object!.LocalPosition = p.Place;
            if (p.Grows) p.Object!.LocalScale = p.Scale;
        }
        strayed = false;
        if (seconds > 0) { before = seconds; shown++; }
    }

    /// Puts a layer's pose over those before it, or adds it to them.
    void Lay(LayerRun run)
    {
        float weight = run.Weight;
        bool adds = run.Layer.Adds;
        for (int i = 0; i < parts.Length; i++)
        {
            if (!run.Moves[i]) continue;
            ref var p = ref parts[i];
            if (mix.TurnWeights[i] > 0)
                p.Turn = adds ? p.Turn * Quaternion.Lerp(Quaternion.Identity, mix.Turns[i], weight)
                    : weight >= 1 ? mix.Turns[i] : Quaternion.Lerp(p.Turn, mix.Turns[i], weight);
            if (mix.PlaceWeights[i] > 0) p.Place = adds ? p.Place + mix.Places[i] * weight : Vector3.Lerp(p.Place, mix.Places[i], weight);
            if (mix.ScaleWeights[i] > 0)
                p.Scale = adds ? p.Scale * Vector3.Lerp(Vector3.One, mix.Scales[i], weight) : Vector3.Lerp(p.Scale, mix.Scales[i], weight);
        }
        for (int i = 0; i < numbers.Length; i++)
            if (mix.NumberWeights[i] > 0 && numbers[i].Component != null) numbers[i].Set(numbers[i].Component!, mix.Numbers[i]);
    }

    void Calm(ref Part p, float seconds)
    {
        if (p.Smooth > 0)
        {
            if (shown < 2 || p.Smooth <= .001f) { p.Smooth = p.Rate = 0; return; }
            p.TurnLeft = Rotations.ToVector(p.TurnBefore * Quaternion.Inverse(p.Turn));
            p.TurnSpeed = Slow(Rotations.ToVector(p.TurnBefore * Quaternion.Inverse(p.TurnEarlier)) / before, 12);
            p.PlaceLeft = p.PlaceBefore - p.Place;
            p.PlaceSpeed = Slow((p.PlaceBefore - p.PlaceEarlier) / before, 3);
            p.Rate = 5.8f / p.Smooth;          // 98 % are gone after the time asked for
            p.Smooth = 0;
            (p.PlaceFirst, p.TurnFirst, p.IsFirst) = (p.Place, p.Turn, true);
        }
        else if (p.IsFirst && seconds > 0)
        {
            // Else a leg that swings in both movements would swing with the speed of both.
            p.TurnSpeed -= Slow(Rotations.ToVector(p.Turn * Quaternion.Inverse(p.TurnFirst)) / seconds, 12);
            p.PlaceSpeed -= Slow((p.Place - p.PlaceFirst) / seconds, 3);
            p.IsFirst = false;
        }
        Vectors.DieDown(ref p.TurnLeft, ref p.TurnSpeed, p.Rate, seconds);
        Vectors.DieDown(ref p.PlaceLeft, ref p.PlaceSpeed, p.Rate, seconds);
        p.Turn = Quaternion.Normalize(Rotations.FromVector(p.TurnLeft) * p.Turn);
        p.Place += p.PlaceLeft;
        if (p.TurnLeft.LengthSquared() + p.PlaceLeft.LengthSquared() < 1e-7f) { p.Rate = 0; p.TurnSpeed = p.PlaceSpeed = default; }
    }

    static Vector3 Slow(Vector3 speed, float most) => speed.LengthSquared() > most * most ? Vector3.Normalize(speed) * most : speed;
}
