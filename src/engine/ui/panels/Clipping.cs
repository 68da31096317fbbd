namespace Engine;

/// How a panel ends at its edge.
public enum Clipping { None, Hard, Soft }
