namespace Engine;

/// What a tween does at its end: rest, begin anew, or go back and forth.
public enum Repeat { Once, Again, BackAndForth }
