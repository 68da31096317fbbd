namespace Game;

// Runs a battle level.
public sealed partial class InGameScene : BaseScene;
