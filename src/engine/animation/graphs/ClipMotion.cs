/*
 * Adds a clip's values at one time, each times a weight, to the sums of a Pose, and counts up the
 * weights beside them, so that several motions can share one pose. The sums are neither divided
 * nor normalized here. parts[i] is the place of track i in the graph's lists: among its numbers
 * for a number track, among its parts for the others.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// One clip, tied to the parts of a graph.
sealed class ClipMotion(Clip clip, int[] parts, float length) : Motion
{
    readonly Track[] tracks = [.. clip.Tracks];
    /// <summary>
    /// The clip's own seconds, for the curves of numbers; the length given to the motion may
    /// differ.
    /// </summary>
    readonly float clipLength = clip.Length;
    public readonly bool Loop = clip.Loop;
    public readonly IReadOnlyList<ClipEvent> Events = clip.Events;

    /// What moves a part, or null.
    public Track? Mover(string part) => Array.Find(tracks, t => t.Part == part && t.Kind == TrackKind.Place);

    public override float Length(float[] values) => length;
    public override ClipMotion Leading(float[] values) => this;

    public override void Add(Pose pose, float[] values, float time, float weight)
    {
        time = Loop ? time - MathF.Floor(time) : Math.Clamp(time, 0, 1);
        for (int i = 0; i < tracks.Length; i++)
        {
            var track = tracks[i];
            int part = parts[i];
            if (track.Kind == TrackKind.Turn)
            {
                var turn = track.TurnAt(time);
                ref var sum = ref pose.Turns[part];
                // A turn and its negative are the same rotation, so one that points away from the
                // sum is subtracted; otherwise the two would cancel each other out.
                sum += turn * (Quaternion.Dot(sum, turn) < 0 ? -weight : weight);
                pose.TurnWeights[part] += weight;
            }
            else if (track.Kind == TrackKind.Place)
            {
                pose.Places[part] += track.VectorAt(time) * weight;
                pose.PlaceWeights[part] += weight;
            }
            else if (track.Kind == TrackKind.Scale)
            {
                pose.Scales[part] += track.VectorAt(time) * weight;
                pose.ScaleWeights[part] += weight;
            }
            else { pose.Numbers[part] += track.Value!.At(time * clipLength) * weight; pose.NumberWeights[part] += weight; }
        }
    }
}
