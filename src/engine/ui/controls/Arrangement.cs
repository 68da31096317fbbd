namespace Engine;

/// How a grid sets its cells: into rows from left to right, into columns from top to bottom, or where they are, on whole cells.
public enum Arrangement { Rows, Columns, Snap }
