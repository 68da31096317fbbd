namespace Game;

// Prepares the first match of a new player.
public sealed partial class TutorialScene : BaseScene;
