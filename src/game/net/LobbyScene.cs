namespace Game;

// Runs the lobby and its connection.
public sealed partial class LobbyScene : BaseScene;
