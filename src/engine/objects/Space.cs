namespace Engine;

/// Whose axes an offset or a turn is given in.
public enum Space { World, Self }
