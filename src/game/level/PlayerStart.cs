namespace Game;

// A place where players enter a match.
public sealed class PlayerStart : Component;
