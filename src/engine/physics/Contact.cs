namespace Engine;

/// Where and how hard two bodies met.
public readonly struct Contact { }
