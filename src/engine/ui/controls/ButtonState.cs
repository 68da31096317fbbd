namespace Engine;

/// What a control shows of the mouse and the fingers.
public enum ButtonState { Normal, Hover, Pressed, Disabled }
