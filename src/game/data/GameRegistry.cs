namespace Game;

// What the client knows of the session: the account, its characters, the room it plays in.
public sealed partial class GameRegistry;
