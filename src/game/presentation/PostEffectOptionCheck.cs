namespace Game;

// Switches the effects that the game's camera lays over the picture. They run while it is enabled.
public sealed partial class PostEffectOptionCheck : Component;
