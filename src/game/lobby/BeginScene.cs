namespace Game;

// Runs the start level: intro, patch and log-in.
public sealed partial class BeginScene : BaseScene;
