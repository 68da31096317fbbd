namespace Game;

// Whatever takes part in a match.
public partial class GameActor : Component;
