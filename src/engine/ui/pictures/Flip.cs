namespace Engine;

/// Which way round a picture is drawn.
public enum Flip { None, Horizontal, Vertical, Both }
