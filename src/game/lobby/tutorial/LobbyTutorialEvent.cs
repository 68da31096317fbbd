namespace Game;

// Marks an object of the lobby's templates.
public sealed class LobbyTutorialEvent : Component;
