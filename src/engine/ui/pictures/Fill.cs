namespace Engine;

/// Where a sprite that is shown in part grows to.
public enum Fill { Right, Left, Up, Down, Clockwise, CounterClockwise }
