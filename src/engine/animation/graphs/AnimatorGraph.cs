using System;
using System.Collections.Generic;
using System.Linq;

namespace Engine;

/// What an animator can do: parameters, and layers of states with the ways between them. Written in an .animator file.
public sealed class AnimatorGraph : EngineObject
{
    internal enum Kind { Bool, Float, Trigger }

    internal readonly Dictionary<string, (int Index, Kind Kind)> Parameters = new(StringComparer.Ordinal);
    internal readonly List<float> Usual = [];
    internal readonly List<GraphLayer> Layers = [];

    /// The moved parts of the object, and the changed numbers of its components.
    internal readonly List<string> Parts = [];
    internal readonly List<int> Kinds = [];      // of each part: a bit for each kind of track
    internal readonly List<(string Part, string Field)> Numbers = [];

    /// The names of all objects that its clips move.
    public IReadOnlyList<string> MovedParts => Parts;

    readonly List<ClipEvent> clipEvents = [];

    /// All that its clips and states tell.
    public IEnumerable<ClipEvent> Events => clipEvents.Concat(Layers.SelectMany(layer => layer.States).SelectMany(state => state.Events));

    public bool Tells(string value) => Events.Any(told => value.Equals(told.Value));

    internal int Part(string name)
    {
        int index = Parts.IndexOf(name);
        if (index >= 0) return index;
        Parts.Add(name);
        Kinds.Add(0);
        return Parts.Count - 1;
    }

    internal ClipMotion Tie(Clip clip, float length = 0)
    {
        clipEvents.AddRange(clip.Events);
        var parts = new int[clip.Tracks.Count];
        for (int i = 0; i < parts.Length; i++)
        {
            var track = clip.Tracks[i];
            if (track.Kind != TrackKind.Number) { Kinds[parts[i] = Part(track.Part)] |= 1 << (int)track.Kind; continue; }
            parts[i] = Numbers.IndexOf((track.Part, track.Field));
            if (parts[i] >= 0) continue;
            parts[i] = Numbers.Count;
            Numbers.Add((track.Part, track.Field));
        }
        return new(clip, parts, length > 0 ? length : clip.Length);
    }
}
