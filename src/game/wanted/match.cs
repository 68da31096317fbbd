namespace Game;

// What the level scripts and the drones will bring.

public partial class SummonDroneAIController : AIController;
