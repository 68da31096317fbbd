namespace Game;

// An actor that levels place for the lens; it does nothing of its own.
public sealed class LensFxControl : GameActor;
