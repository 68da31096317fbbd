namespace Game;

// Marks fields that hold ids of the language table.
public enum TextId;
