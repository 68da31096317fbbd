using System.Collections.Generic;

namespace Engine;

/// One of the things that a layer of an animator can be doing.
sealed class GraphState(string layer, string name, Motion? motion, float speed)
{
    public readonly string Name = name;
    public readonly int Hash = Animator.Hash(name), FullHash = Animator.Hash(layer + "." + name);
    public readonly Motion? Motion = motion;
    public readonly float Speed = speed;
    public readonly List<ClipEvent> Events = [];

    /// Ways out, in the order in which they are tried.
    public readonly List<Passage> Passages = [];
}
