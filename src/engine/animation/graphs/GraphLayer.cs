using System.Collections.Generic;

namespace Engine;

/// A layer of an animator: its states, and which parts it moves.
sealed class GraphLayer(string name)
{
    public readonly string Name = name;
    public readonly List<GraphState> States = [];
    /// The parts that it moves, each with all below it; none: all.
    public readonly List<string> Below = [];
    /// What it plays is added to the layers before it instead of taking their place.
    public bool Adds;
    public float Weight = 1;

    public GraphState? Find(int hash)
    {
        foreach (var state in States) if (state.Hash == hash || state.FullHash == hash) return state;
        return null;
    }
}
