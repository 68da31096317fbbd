namespace Engine;

/// Which way a scroll area lets its contents be moved.
public enum ScrollMovement { Horizontal, Vertical, Free, Custom }
