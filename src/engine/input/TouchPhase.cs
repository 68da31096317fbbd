namespace Engine;

/// What a finger did in this frame.
public enum TouchPhase { Began, Moved, Still, Ended, Cancelled }
