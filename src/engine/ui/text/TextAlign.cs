namespace Engine;

/// On which side the lines of a text are even; Auto follows the widget's pivot.
public enum TextAlign { Auto, Left, Centre, Right }
