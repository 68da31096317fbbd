namespace Game;

// Lets a dead soldier fall.
public sealed partial class PlayerRagdoll : Component;
