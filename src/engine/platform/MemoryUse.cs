using System;

namespace Engine;

/// What the program holds of the memory, in bytes.
public readonly record struct MemoryUse
{
    /// The collected heap, and what objects take of it.
    public long ManagedHeap { get; init; }
    public long ManagedUsed { get; init; }

    /// Everything that the program uses, and everything that it has reserved.
    public long Used { get; init; }
    public long Reserved { get; init; }

    /// Reserved, but not in use.
    public long Unused => Math.Max(0, Reserved - Used);
}
